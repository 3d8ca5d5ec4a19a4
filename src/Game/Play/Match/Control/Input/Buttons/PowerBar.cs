using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows how hard the kick will be.</summary>
public sealed class PowerBar : RectTransform
{
    private float _power;
    private (float From, float To) _good;
    private bool _isBroken, _isHurried;

    public PowerBar() : base("power") { }

    /// <summary>0 to 1.</summary>
    public float Power { get => _power; set { if (_power != value) { _power = value; Repaint(); } } }

    /// <summary>The powers with which the kick succeeds.</summary>
    public (float From, float To) Good { get => _good; set { if (_good != value) { _good = value; Repaint(); } } }

    /// <summary>Whether the kick won't come any more, because he has lost the ball.</summary>
    public bool IsBroken { get => _isBroken; set { if (_isBroken != value) { _isBroken = value; Repaint(); } } }

    /// <summary>Whether the kick left before the user wanted, because of a tackle.</summary>
    public bool IsHurried { get => _isHurried; set { if (_isHurried != value) { _isHurried = value; Repaint(); } } }

    protected override float Overflow => 24;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_isBroken) canvas.BrokenBar(box, _power);
        else canvas.PowerBar(box, _power, _good.From, _good.To, _isHurried);
    }
}
