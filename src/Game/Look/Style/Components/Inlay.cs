using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A field sunk into a panel, with its content side by side.</summary>
public class Inlay : Row
{
    public Inlay(string name = "") : base(name)
    {
        Padding = new(Space.L, Space.S);
        Spacing = Space.M;
    }

    public float Corner { get; init; } = Radius.Control;

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Inlay(box, Corner);
}
