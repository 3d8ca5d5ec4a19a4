namespace Vantrel.Stage.Player.Levels;

public class TargetShootCareerPlan : FreeKickPlan
{
    /// <summary>Aims at the zone that is easiest to reach from the previous one.</summary>
    public override void Win()
    {
        if (Zones("checkpoints").Where(zone => zone.IntData == 1).MinBy(zone => zone.Object.WorldPosition.Y) is not { } zone) return;
        bool isHigh = zone.Object.WorldPosition.Y > 4;
        Kick(zone.Object.WorldPosition, isHigh ? 20 : 10, 0.45f, isHigh ? 9 : 11);
    }
}
