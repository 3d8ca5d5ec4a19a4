/*
 * Tracks the goal's zones by their IntData: the series is cleared once none is Live, which also
 * holds for an empty list, and Wants claims live zones but leaves everything else to the base
 * rule.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Zones of the goal have to be hit until none is left.</summary>
internal abstract class GoalZones : ShotSeries
{
    protected const int Live = 1, Out = 2;

    protected PratciseCheckpoint[] Zones { get; private set; } = [];

    protected override float Shortest => 2.5f;
    protected override bool IsCleared => !Zones.Any(zone => zone.IntData == Live);

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Zones = Ground.Zones("checkpoints");
    }

    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { IntData: Live } ? true : base.Wants(thing, isSolid);
}
