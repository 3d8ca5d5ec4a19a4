using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A soft shadow on the grass below something that leaves the ground: the higher it rises, the fainter.</summary>
public abstract class FollowShadow : Component
{
    private Vector3 _last = new(float.NaN);

    public float MaxHeight { get; init; } = 15;
    public float MinAlpha { get; init; } = 0.25f;
    public float DefaultY { get; init; } = 0.01f;
    /// <summary>How strong the shadow is now.</summary>
    public float Alpha { get; private set; } = 1;

    /// <summary>What casts it, if anything does now.</summary>
    protected abstract FieldObject? Caster { get; }

    protected override void OnLateFrame() => UpdatePosition();

    public void UpdatePosition()
    {
        if (MaxHeight < 1 || Caster is not { } caster) return;
        var at = caster.Position;
        Alpha = Geometry.Lerp(1, MinAlpha, at.Y / MaxHeight);
        var ground = at with { Y = DefaultY };
        if (ground == _last) return;
        _last = Object.WorldPosition = ground;
    }
}
