/*
 * Shows a title above a line of text, next to an icon on a coloured tile. The texts are children,
 * while panel, tile and icon are painted, so their positions have to be kept in step by hand.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>News that come and go by themselves.</summary>
public sealed class Toast : RectTransform
{
    private readonly Icon _icon;
    private readonly SKColor _color;

    public Toast(Icon icon, SKColor color, Text title, Text text) : base("toast")
    {
        (_icon, _color) = (icon, color);
        (Width, Height) = (627, 102);
        Children =
        [
            new Column
            {
                // The left inset of 102 makes room for the painted tile, which spans 21 to 81 and
                // so has 21 free on both sides.
                Frame = Frame.Fill(102, 0, 24, 0), Spread = Spread.Center,
                Children = [new Label(title) { Style = Lettering.Strong }, new Label(text) { Style = Lettering.Small, Color = Palette.TextSoft }],
            },
        ];
    }

    protected override float Overflow => 75;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Control + 3, 0.97f);
        var sign = Area.Around(box.Left + 51, box.MidY, 60, 60);
        canvas.Fill(sign, 18, _color.Lighter(0.2f), _color);
        canvas.Icon(_icon, sign.MidX, sign.MidY, 33, Palette.Ink);
    }
}
