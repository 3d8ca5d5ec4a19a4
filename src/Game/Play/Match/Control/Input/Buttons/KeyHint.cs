using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows a key, or a button of the gamepad, and what it does now: "Hold K Tackle".</summary>
public sealed class KeyHint : RectTransform, IReadable
{
    private const float Tall = 54, Edge = 9, Gap = 12, End = 24, Icons = 30, Bar = 5, BarEdge = 2;
    private static readonly TextStyle s_small = Lettering.Small.At(22) with { Weight = FontWeight.SemiBold };
    private static readonly Text s_hold = Loc.Get("control_hold");

    private string _sign = "";
    private bool _isPad;

    public KeyHint() : base("key hint")
    {
        Height = Tall;
        Active = false;
    }

    /// <summary>Null while it isn't needed.</summary>
    public KeyAction? Action
    {
        get;
        set
        {
            string sign = value == null ? _sign : PlayKeys.SignOf(value.Button);
            bool isPad = Controls.Now == PlayStyle.Gamepad;
            if (field == value && sign == _sign && isPad == _isPad) return;
            (field, _sign, _isPad) = (value, sign, isPad);
            Active = value != null;
            Relayout();
            Repaint();
        }
    }

    /// <summary>For a sprint, how much of his stamina is left: a bar below the words, which stay readable.</summary>
    public float Stamina { get; set { if (field != value) { field = value; Repaint(); } } } = 1;

    string IReadable.Text => Action is { } action ? $"{(action.IsHeld ? s_hold + " " : "")}{_sign} {action.Label}" : "";

    protected override float Overflow => 8;

    private float Before => Edge + (Action is { IsHeld: true } ? TextPainter.Measure(s_hold, s_small) + Gap + End - Edge : 0);

    protected override Vector2 Measure(float width)
    {
        if (Action is not { } action) return default;
        return new(Before + KeyPainter.WidthOf(_sign, _isPad) + Gap + (action.Sign == null ? 0 : Icons)
            + TextPainter.Measure(action.Label, Lettering.Strong) + End, Tall);
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (Action is not { } action) return;
        canvas.Fill(box, Tall / 2, Palette.Ink.Alpha(0.62f));
        if (Stamina < 1)
        {
            var track = new SKRect(box.Left + End, box.Bottom - Bar - BarEdge, box.Right - End, box.Bottom - BarEdge);
            canvas.Fill(track, Bar / 2, Palette.Ink);
            canvas.Fill(track.TakeLeft(track.Width * Stamina), Bar / 2, MatchPainter.StaminaColor(Stamina));
        }
        if (action.IsHeld) canvas.Text(s_hold, new(box.Left + End, box.Top, box.Right, box.Bottom), s_small, Palette.TextSoft);
        float at = box.Left + Before, wide = KeyPainter.WidthOf(_sign, _isPad);
        canvas.KeySign(at + wide / 2, box.MidY - 2, _sign, _isPad);
        at += wide + Gap;
        if (action.Sign != null)
        {
            canvas.Icon(action.Sign, at + Icons / 2 - 3, box.MidY, Icons - 3, SKColors.White);
            at += Icons;
        }
        canvas.Text(action.Label, new(at, box.Top, box.Right, box.Bottom), Lettering.Strong, SKColors.White);
    }
}
