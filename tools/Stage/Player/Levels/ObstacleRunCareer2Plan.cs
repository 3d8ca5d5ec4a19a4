using System.Numerics;

namespace Vantrel.Stage.Player.Levels;

public sealed class ObstacleRunCareer2Plan : ObstacleRunCareerPlan
{
    private const float OpenEnd = 10.5f;

    protected override IEnumerable<Vector3> Gaps =>
    [
        .. base.Gaps,
        .. Zones("goodCheckpoints").Select(Place),
        // A bar is open at the end farther from its middle.
        .. Zones("badCheckpoints").Where(static zone => zone.Panel != null).Select(Place).Select(static bar => bar with { Z = bar.Z > 0 ? -OpenEnd : OpenEnd }),
    ];
}
