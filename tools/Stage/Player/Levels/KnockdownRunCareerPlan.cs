/*
 * Runs at the nearest zone whose IntData is 1, chosen afresh on each call, and bends the route
 * round zones marked -1.
 */
using System.Numerics;

namespace Vantrel.Stage.Player.Levels;

public sealed class KnockdownRunCareerPlan : LevelPlan
{
    private const float Beside = 9;

    /// <summary>From each dummy to the nearest remaining one, avoiding the red areas.</summary>
    public override void Win()
    {
        if (Zones("panaci").Where(zone => zone.IntData == 1).MinBy(zone => Vector3.Distance(zone.Object.WorldPosition, Me.Position)) is not { } next) return;
        var goal = next.Object.WorldPosition;
        foreach (var red in Ground.Zones().Where(zone => zone.IntData == -1))
        {
            var place = red.Object.WorldPosition;
            var way = Vector3.Normalize((goal - Me.Position) with { Y = 0 });
            // How far along the way he passes closest to the area; a negative value means it is
            // behind him.
            float ahead = Vector3.Dot(place - Me.Position, way);
            var near = Me.Position + way * ahead;
            if (ahead > 0 && ahead < Vector3.Distance(goal, Me.Position) && Vector3.Distance(near, place with { Y = near.Y }) < Beside)
            {
                // The small Z offset gives Normalize a direction when the route crosses the exact
                // middle. The detour lies 9 * 1.2 = 10.8 units out.
                goal = place + Vector3.Normalize((near - place) with { Y = 0 } + new Vector3(0, 0, 0.01f)) * Beside * 1.2f;
            }
        }
        Hands.RunTo(goal);
    }

    public override void Lose() => Hands.RunTo(new(0, 0, 60));
}
