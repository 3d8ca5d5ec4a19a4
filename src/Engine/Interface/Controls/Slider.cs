using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>A value of up to 1, set by dragging or with the arrow keys.</summary>
public abstract class Slider : Control, IDragHandler
{
    private const float KeySteps = 20, Max = 1;
    private float _value, _min;

    protected Slider(string name = "") : base(name) { }

    public float Min { get => _min; set { _min = value; Value = _value; } }

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, _min, Max);
            if (_value == value) return;
            _value = value;
            Repaint();
            Changed.Raise(value);
        }
    }

    public Signal<float> Changed { get; } = new();
    /// <summary>The position between the limits, 0 to 1.</summary>
    public float Share { get => Geometry.InverseLerp(_min, Max, _value); set => Value = _min + (Max - _min) * Math.Clamp(value, 0, 1); }

    /// <summary>How far the ends of the track are inset from the box.</summary>
    protected virtual float Margin => LastSize.Y / 2;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    public void OnDrag(Pointer pointer) => Follow(pointer);

    private void Follow(Pointer pointer)
    {
        if (!Interactable) return;
        float from = -LastSize.X * Pivot.X + Margin, way = LastSize.X - Margin * 2;
        if (way > 0) Share = (pointer.In(this).X - from) / way;
    }

    protected internal override void Activate() { }

    protected internal override bool TakeArrow(Vector2 direction)
    {
        if (direction.X == 0) return false;
        Value += direction.X * (Max - _min) / KeySteps;
        return true;
    }
}
