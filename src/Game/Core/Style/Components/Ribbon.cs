/*
 * Sizes itself to its text and leaves the drawing to the canvas, using the colour kept by the base
 * class.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A short word on a slanted slab: NEW, 2x, BEST VALUE.</summary>
public sealed class Ribbon : Graphic
{
    private readonly string _text;
    private readonly SKColor _ink;

    public Ribbon(string text, SKColor color, SKColor ink, float height = 36) : base("ribbon")
    {
        (_text, Color, _ink) = (text, color, ink);
        Height = height;
    }

    protected override float Overflow => 12;
    /// <summary>
    /// The offered width is ignored. At height 36 the text is measured at size 20.16, and 39.6 is
    /// added for the slab around it.
    /// </summary>
    protected override Vector2 Measure(float width) => new(TextPainter.Measure(_text, Lettering.Action.At(Height * 0.56f)) + Height * 1.1f, Height);
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Ribbon(0, 0, _text, Color, _ink, box.Height);
}
