using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>An element painted by code. Call <see cref="RectTransform.Repaint"/> to paint it again.</summary>
public class Art(Action<SKCanvas, SKRect> paint) : Graphic
{
    /// <summary>How far it may paint beyond its box.</summary>
    public float Reach { get; init; } = 48;

    protected internal override float Overflow => Reach;
    protected override Vector2 Measure(float width) => Vector2.Zero;
    protected internal override void Paint(SKCanvas canvas, SKRect box) => paint(canvas, box);
}
