using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Shows how much of something is available or done.</summary>
public sealed class ProgressBar : Graphic
{
    private float _value;

    public ProgressBar(float value = 0, SKColor? color = null) : base("progress")
    {
        _value = value;
        Color = color ?? Palette.Primary;
        Height = 18;
    }

    /// <summary>0 to 1.</summary>
    public float Value { get => _value; set { if (_value != value) { _value = value; Repaint(); } } }

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Progress(box, _value, Color);
}
