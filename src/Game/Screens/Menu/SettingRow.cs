/*
 * Shows a setting as one wide button with an icon, a text and a switch. The switch only displays
 * the state: it takes no input, and nothing in this class flips it, so whoever handles the row's
 * click has to set IsOn.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>An on/off setting. The whole row is clickable.</summary>
internal sealed class SettingRow : Button
{
    private readonly Switch _switch = new() { TakesInput = false };

    public SettingRow(Icon icon, Text text) : base(text)
    {
        Height = 96;
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.L, 0, Space.L, 0), Spacing = Space.L, Across = Across.Center,
                Children = [new IconImage(icon, 42) { Color = Palette.TextSoft }, new Label(text) { Style = Lettering.Lead, Grow = 1 }, _switch],
            },
        ];
    }

    public bool IsOn { get => _switch.IsOn; set => _switch.IsOn = value; }

    protected override float Overflow => 12;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Inlay(box);
        // The highlight has an alpha of 0.4 at full hover and 0.6 when pressed as well.
        if (Hover > 0) canvas.Fill(box, Radius.Control, Palette.Lifted.Alpha(0.4f * Hover + 0.2f * Press));
        if (IsFocused) canvas.FocusRing(box, Radius.Control);
    }
}
