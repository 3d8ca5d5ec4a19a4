using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>An amount that the player owns, with its sign, and a plus that leads to more of it.</summary>
public sealed class Purse : Button
{
    private static readonly TextStyle s_amount = Lettering.Figures.At(27) with { Weight = FontWeight.Bold }, s_note = Lettering.Small.At(20) with { Even = true };
    private readonly SKColor _color;

    public Purse(RectTransform sign, SKColor color, string name) : base(name)
    {
        _color = color;
        Height = 60;
        Amount = new("", "amount") { Style = s_amount };
        Note = new("", "note") { Style = s_note, Color = Palette.TextFaint };
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(-3, 0, 9, 0), Spacing = Space.S, Across = Across.Center,
                Children = [sign, Amount, Note, new RectTransform { Grow = 1 }, new RectTransform("plus") { Width = 42 }],
            },
        ];
    }

    public Label Amount { get; }
    /// <summary>What is said behind the amount, such as the time until there is more.</summary>
    public Label Note { get; }

    protected override float Overflow => 6;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Well(box, box.Height / 2);
        var plus = Area.Around(box.Right - 30, box.MidY, 42, 42);
        canvas.Fill(plus, 21, _color.Lighter(0.25f + 0.3f * Hover), _color);
        canvas.Icon(Icon.Plus, plus.MidX, plus.MidY, 24, Palette.Ink);
        if (IsFocused) canvas.FocusRing(box, box.Height / 2);
    }
}
