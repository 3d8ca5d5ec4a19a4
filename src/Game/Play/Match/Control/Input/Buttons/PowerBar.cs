using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows how hard the kick will be.</summary>
public sealed class PowerBar : RectTransform
{
    private float _power;
    private (float From, float To) _good;

    public PowerBar() : base("power") { }

    /// <summary>0 to 1.</summary>
    public float Power { get => _power; set { if (_power != value) { _power = value; Repaint(); } } }

    /// <summary>The powers with which the kick succeeds.</summary>
    public (float From, float To) Good { get => _good; set { if (_good != value) { _good = value; Repaint(); } } }

    protected override float Overflow => 24;
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.PowerBar(box, _power, _good.From, _good.To);
}
