using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>With each success the ball lies farther away and more to the side.</summary>
public sealed class ShootingCareer3 : DriftingTargetKick
{
    protected override float Speed => 3;

    protected override Vector3 Away => Math.Min(Pratcise.ActualObjectives, 2) switch
    {
        0 => new(0, 0, Chance.Range(-5f, 5)),
        1 => new(-2.5f, 0, Chance.Range(-15f, -5)),
        _ => new(-5, 0, Chance.Range(15f, 25)),
    };

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Hands.SetSwipeClampType(SwipeClampType.DownUp);
        Hands.SetShootMaxPower(0.75f);
    }
}
