/*
 * Draws a button as a centred, underlined label that brightens under the pointer and gets a ring
 * when focused.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

public sealed class TextLink : Button
{
    private const float Line = 2.5f, High = 54, RingHigh = 34;

    public TextLink(Text text = default) : base("link")
    {
        Label = new(text, "label") { Style = Lettering.Strong, Frame = Frame.Fill(), Align = TextAlign.Center, Color = Palette.Energy };
        Height = High;
        Children = [Label];
    }

    public Label Label { get; }

    /// <summary>
    /// The width follows the text, with a margin of Space.M on either side; the offered width plays
    /// no part.
    /// </summary>
    protected override System.Numerics.Vector2 Measure(float width) => new(Label.PreferredWidth + Space.M * 2, High);
    protected override float Overflow => 12;
    protected override void Dress() => Label.Color = Palette.Energy.Lighter(0.5f * Hover);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var line = Area.Around(box.MidX, box.MidY + 17, Label.PreferredWidth, Line);
        // The underline takes the label's current colour, so both brighten together: its alpha is
        // 0.45 at Hover 0 and 1 at Hover 1.
        canvas.Fill(line, Line / 2, Label.Color.Alpha(0.45f + 0.55f * Hover));
        // Lower than what can be pressed, so that it stays clear of the text above.
        if (IsFocused) canvas.FocusRing(Area.Around(box.MidX, box.MidY + 4, box.Width, RingHigh), Radius.Chip);
    }
}
