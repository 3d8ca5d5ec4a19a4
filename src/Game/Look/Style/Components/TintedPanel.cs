using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A surface in the colour of a mode, with its content from the top down.</summary>
public class TintedPanel : Column
{
    private readonly SKColor _color;

    public TintedPanel(SKColor color, string name = "") : base(name)
    {
        _color = color;
        Padding = Space.L;
        Spacing = Space.M;
        CatchesPointer = true;
    }

    public float Corner { get; init; } = Radius.Window;

    protected override float Overflow => 60;
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Tinted(box, _color, Corner);
}
