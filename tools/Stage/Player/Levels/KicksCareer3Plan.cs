using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class KicksCareer3Plan : FreeKickPlan
{
    private static PratciseCheckpoint Zone => Zones("checkpoints").First(zone => zone.Object.Active);

    /// <summary>The softest kick comes to rest after 85 units, the hardest after 166.</summary>
    public override void Win()
    {
        var place = Zone.Object.WorldPosition;
        Kick(place, 25, (Vector3.Distance(place, Ball.Position) - 85) / 81, 21 - 3 * PratciseGame.Instance!.ActualObjectives);
    }

    public override void Lose() => Kick(new(60, 0, 40), 38, 1);
}
