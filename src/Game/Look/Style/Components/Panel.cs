using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The plain surface of lists, tables and information, with its content from the top down.</summary>
public class Panel : Column
{
    public Panel(string name = "") : base(name)
    {
        Padding = Space.L;
        Spacing = Space.M;
        CatchesPointer = true;
    }

    public float Corner { get; init; } = Radius.Card;

    protected override float Overflow => 75;
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Panel(box, Corner);
}
