/*
 * Puts the name and note at the bottom of a card and lets a delegate paint the picture above them,
 * so the hub decides what each button shows.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Opens a page of the real career from the hub: a name, a short description and a picture.</summary>
internal sealed class HubButton : Button
{
    private readonly Action<SKCanvas, SKRect> _picture;

    public HubButton(Text name, Text note, Action<SKCanvas, SKRect> picture, Action open) : base(name)
    {
        (_picture, Clicked) = (picture, open);
        Grow = 1;
        Children =
        [
            new Column
            {
                Frame = Frame.Fill(Space.L, 0, Space.L, Space.M), Spread = Spread.End,
                Children = [new Label(name) { Style = Lettering.Tile.At(31) }, new Label(note) { Style = Lettering.Small, Color = Palette.TextSoft }],
            },
        ];
    }

    protected override float Overflow => 75;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // Only the card's background rises with Hover; the picture and the focus ring keep to the
        // unmoved box.
        canvas.Panel(box.Move(0, -4 * Hover), Radius.Card);
        // The hub's painters place their shapes by fixed offsets for this 120 by 108 area, so
        // resizing it means adjusting them too.
        _picture(canvas, Area.Box(box.Right - 150, box.Top + 24, 120, 108));
        if (IsFocused) canvas.FocusRing(box, Radius.Card);
    }
}
