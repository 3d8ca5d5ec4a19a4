/*
 * Draws two pairs of button sign and icon, but only while one of the given fields is written in by
 * gamepad. A component added to the element checks the fields each frame and passes the result on
 * through a shared flag, which Paint reads. The element keeps its size while hidden.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>While a name is written with a gamepad: which button deletes a letter, and which one finishes.</summary>
public sealed class WritingKeys : RectTransform
{
    private const float Sign = 39, Picture = 33, Gap = 9, Between = 24;
    /// <summary>
    /// Two pairs of 81 and the space between them: 186. Paint advances by the same parts, 105 per
    /// pair.
    /// </summary>
    public const float Wide = 2 * (Sign + Gap + Picture) + Between;

    private bool _isShown;

    /// <param name="fields">For which fields.</param>
    public WritingKeys(params IReadOnlyList<TextField> fields) : base("writing keys")
    {
        (Width, Height) = (Wide, Sign);
        Add(new Follower(this, fields));
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (!_isShown) return;
        float x = box.Left;
        foreach (var (button, does) in ((Key, Icon)[])[(Key.PadWest, Icon.Erase), (Key.PadSouth, Icon.Check)])
        {
            canvas.KeySign(x + Sign / 2, box.MidY, KeyPainter.SignOf(button), isPad: true, Sign);
            canvas.Icon(does, x + Sign + Gap + Picture / 2, box.MidY, Picture, Palette.TextSoft);
            x += Sign + Gap + Picture + Between;
        }
    }

    private sealed class Follower(WritingKeys keys, IReadOnlyList<TextField> fields) : Component
    {
        protected override void OnFrame()
        {
            bool isShown = fields.Any(static field => field.IsByPad);
            // Repaints only when the state flips, not on every frame.
            if (isShown == keys._isShown) return;
            keys._isShown = isShown;
            keys.Repaint();
        }
    }
}
