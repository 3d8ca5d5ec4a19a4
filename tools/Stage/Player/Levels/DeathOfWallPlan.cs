/*
 * Steers past the nearest forbidden bar still ahead; once he is beyond its X, the next one is
 * picked.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Round the open end of each red bar.</summary>
public sealed class DeathOfWallPlan : RunPlan
{
    private const float Open = 14, Long = 100, LastThird = 25;

    public override void Win()
    {
        Hands.Sprint(Me.Position.X > LastThird);
        var bar = Zones("checkpoints").Where(zone => zone.Look == ZoneLook.Forbidden
            && zone.Trigger!.Size.X < Long && zone.Object.WorldPosition.X > Me.Position.X)
            .MinBy(zone => zone.Object.WorldPosition.X);
        // A bar at Z 5 sends him to Z -14, 12 beyond it.
        Dodge(bar == null ? new(Finish.X + 60, 0, Me.Position.Z) : new(bar.Object.WorldPosition.X + 12, 0, bar.Object.WorldPosition.Z > 0 ? -Open : Open));
    }
}
