using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A soft shadow on the grass below an object that leaves the ground; the higher it rises, the fainter and larger the shadow.</summary>
public abstract class FollowShadow : Component
{
    private Vector3 _last = new(float.NaN);
    private Vector3? _size;

    public SKColor Color { get; init; } = SKColors.Black;
    public float MaxHeight { get; init; } = 15;
    public float MinAlpha { get; init; } = 0.25f;
    /// <summary>How many times as large it is at that height.</summary>
    public float Growth { get; init; } = 1;
    public float DefaultY { get; init; } = 0.01f;
    /// <summary>Current strength of the shadow.</summary>
    public float Alpha { get; private set; } = 1;

    /// <summary>The object that casts it, or null.</summary>
    protected abstract FieldObject? Caster { get; }

    protected override void OnLateFrame() => UpdatePosition();

    public void UpdatePosition()
    {
        if (MaxHeight < 1) return;
        var caster = Caster;
        if (Get<MeshRenderer>() is { } picture) picture.Enabled = caster is { Object.ActiveInTree: true };
        if (caster is null) return;
        var at = caster.Position;
        var ground = at with { Y = DefaultY };
        float alpha = Geometry.Lerp(1, MinAlpha, at.Y / MaxHeight);
        if (alpha != Alpha)
        {
            GroundMark.Tint(Object, Color.WithAlpha((byte)(255 * alpha)));
            _size ??= Object.Scale;
            Object.Scale = _size.Value * Geometry.Lerp(1, Growth, at.Y / MaxHeight);
        }
        Alpha = alpha;
        if (ground != _last) _last = Object.WorldPosition = ground;
    }
}
