/*
 * Lays out and paints one hint as a pill: an optional "Hold", the key sign, an optional icon, then
 * the words. The owner sets Action and Stamina, in KeyRow once per frame, and the setters lay out
 * or repaint only on a change. Measure and Paint add up the same widths separately, so a change to
 * one needs the same change in the other.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows a key, or a button of the gamepad, and what it does now: "Hold K Tackle".</summary>
public sealed class KeyHint : Canvas, IReadable
{
    /// <summary>
    /// Words at either end keep End from the rounded edge, while a key sign that comes first needs
    /// only Edge.
    /// </summary>
    private const float Tall = 54, Edge = 9, Gap = 12, End = 24, Icons = 30, Bar = 5, BarEdge = 2;
    private static readonly TextStyle s_small = Lettering.Small.At(22) with { Weight = FontWeight.SemiBold };
    private static readonly Text s_hold = Loc.Get("control_hold"), s_tired = Loc.Get("control_tired");

    private string _sign = "";
    private bool _isPad;

    public KeyHint() : base("key hint")
    {
        (Height, Active, TakesPointer, TakesKeys) = (Tall, false, false, false);
    }

    /// <summary>Null while it isn't needed.</summary>
    public KeyAction? Action
    {
        get;
        set
        {
            // Without an action there is no button to look up, so the last sign stays.
            string sign = value == null ? _sign : PlayKeys.SignOf(value.Button);
            bool isPad = Controls.Now == PlayStyle.Gamepad;
            // The same action gets another sign when the user changes between keyboard and
            // gamepad, so comparing actions alone would leave the old key on show.
            if (field == value && sign == _sign && isPad == _isPad) return;
            (field, _sign, _isPad) = (value, sign, isPad);
            Active = value != null;
            Relayout();
            Repaint();
        }
    }

    /// <summary>
    /// For a sprint, how much of his stamina is left: a bar below the words, which stay readable. Once it is empty, the hint turns red and gives the
    /// reason, or the key would seem to be broken.
    /// </summary>
    public float Stamina
    {
        get;
        set
        {
            if (field == value) return;
            // Equal values have already returned, so this is true only on reaching or leaving
            // zero: 0.4 to 0 swaps the words and their width, 0.4 to 0.3 only shortens the bar.
            bool changesWords = field == 0 || value == 0;
            field = value;
            if (changesWords) Relayout();
            Repaint();
        }
    } = 1;

    private bool IsTired => Stamina == 0;
    private bool SaysHold => Action is { IsHeld: true } && !IsTired;
    /// <summary>
    /// Needs an action unless he is tired, so callers check for null first.
    /// </summary>
    private Text Words => IsTired ? s_tired : Action!.Label;

    string IReadable.Text => Action == null ? "" : $"{(SaysHold ? s_hold + " " : "")}{_sign} {Words}";

    protected override float Overflow => 8;

    /// <summary>
    /// With "Hold" 50 wide, this is 9 + 50 + 12 + 24 - 9 = 86: End, the word, Gap. Without it, only
    /// Edge.
    /// </summary>
    private float Before => Edge + (SaysHold ? TextPainter.Measure(s_hold, s_small) + Gap + End - Edge : 0);

    protected override Vector2 Measure(float width)
    {
        if (Action is not { } action) return default;
        return new(Before + KeyPainter.WidthOf(_sign, _isPad) + Gap + (action.Sign == null ? 0 : Icons)
            + TextPainter.Measure(Words, Lettering.Strong) + End, Tall);
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (Action is not { } action) return;
        canvas.Fill(box, Tall / 2, IsTired ? Palette.Danger.Shade(0.35f) : Palette.OnPitch);
        if (Stamina < 1)
        {
            var track = new SKRect(box.Left + End, box.Bottom - Bar - BarEdge, box.Right - End, box.Bottom - BarEdge);
            canvas.Fill(track, Bar / 2, Palette.Ink);
            canvas.Fill(track.TakeLeft(track.Width * Stamina), Bar / 2, MatchPainter.StaminaColor(Stamina));
        }
        if (SaysHold) canvas.Text(s_hold, new(box.Left + End, box.Top, box.Right, box.Bottom), s_small, Palette.TextSoft);
        float at = box.Left + Before, wide = KeyPainter.WidthOf(_sign, _isPad);
        canvas.KeySign(at + wide / 2, box.MidY - 2, _sign, _isPad);
        at += wide + Gap;
        if (action.Sign != null)
        {
            canvas.Icon(action.Sign, at + Icons / 2 - 3, box.MidY, Icons - 3, SKColors.White);
            at += Icons;
        }
        canvas.Text(Words, new(at, box.Top, box.Right, box.Bottom), Lettering.Strong, SKColors.White);
    }
}
