/*
 * Lays out an icon beside a column with a faint name above a strong value. The name also serves as
 * the row's own name.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A small fact: icon, name and value.</summary>
public sealed class Fact : Inlay
{
    public Fact(Icon icon, SKColor color, Text label, Text value) : base(label)
    {
        Value = new(value, "value") { Style = Lettering.Strong };
        Children =
        [
            new IconImage(icon) { Color = color },
            new Column
            {
                Grow = 1, Spread = Spread.Center,
                Children = [new Label(label) { Style = Lettering.Label.At(18), Color = Palette.TextFaint }, Value],
            },
        ];
    }

    /// <summary>
    /// Exposed so that the owner can change the value later without rebuilding the row.
    /// </summary>
    public Label Value { get; }
}
