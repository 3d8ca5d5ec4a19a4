using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>A value between two limits, set by dragging or with the arrow keys.</summary>
public abstract class Slider : Control, IDragHandler
{
    private const float KeySteps = 20;
    private float _value, _min, _max = 1;

    protected Slider(string name = "") : base(name) { }

    public float Min { get => _min; set { _min = value; Value = _value; } }
    public bool WholeNumbers { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, _min, Math.Max(_min, _max));
            if (_value == value) return;
            _value = value;
            Repaint();
            Changed.Raise(value);
        }
    }

    public Signal<float> Changed { get; } = new();
    /// <summary>The position between the limits, 0 to 1.</summary>
    public float Share { get => Geometry.InverseLerp(_min, _max, _value); set => Value = _min + (_max - _min) * Math.Clamp(value, 0, 1); }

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
        Value += direction.X * (WholeNumbers ? Math.Max(1, MathF.Round((_max - _min) / KeySteps)) : (_max - _min) / KeySteps);
        return true;
    }
}
