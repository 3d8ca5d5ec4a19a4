using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows how hard the kick will be.</summary>
public sealed class PowerBar : RectTransform
{
    private float _power;

    public PowerBar() : base("power") { }

    /// <summary>0 to 1.</summary>
    public float Power { get => _power; set { if (_power != value) { _power = value; Repaint(); } } }

    protected override float Overflow => 24;
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.PowerBar(box, _power);
}
