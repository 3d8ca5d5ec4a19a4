/*
 * Measures and draws a slab whose size comes from its word and one height, so a new Text has to
 * both relayout and repaint.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A short word on a slanted slab: NEW, 2x, BEST VALUE.</summary>
public sealed class Ribbon : Graphic, IReadable
{
    private Text _text;
    private readonly SKColor _ink;
    private readonly float _height;

    public Ribbon(Text text, SKColor color, SKColor ink, float height = 36) : base("ribbon")
    {
        (_text, Color, _ink, _height) = (text, color, ink, height);
        Height = height;
    }

    public Text Text { get => _text; set { _text = value; Relayout(); Repaint(); } }
    string IReadable.Text => _text;

    protected override float Overflow => 12;
    /// <summary>
    /// Both the letter size and the extra width scale with the height: at 36 the text is 20.16 high
    /// and gets 39.6 of added width.
    /// </summary>
    protected override Vector2 Measure(float width) => new(TextPainter.Measure(_text, Lettering.Action.At(_height * 0.56f)) + _height * 1.1f, _height);
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Ribbon(0, 0, _text, Color, _ink, box.Height);
}
