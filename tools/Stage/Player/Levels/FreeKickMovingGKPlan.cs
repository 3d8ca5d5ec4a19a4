/*
 * Scans the goal mouth in steps of 1 for the spot with most room beside wall and keeper, both
 * predicted ahead.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public class FreeKickMovingGKPlan : FreeKickPlan
{
    private const string Wall = "panaciPosition", Keeper = "gkPanak";
    private const float Post = 8, WallHalf = 3, Body = 1, Enough = 2;
    private const int Patience = 360;

    /// <summary>Aims past the wall and the keeper at the largest gap, and waits until there is one.</summary>
    public override void Win()
    {
        float wall = Later(Ground.One(Wall), 0.65f), keeper = Ground.Find(Keeper) is { } dummy ? Later(dummy, 1.15f) : 0;
        float share = (Ground.One(Wall).WorldPosition.X - Ball.Position.X) / (Goal - Ball.Position.X);
        (float most, float free) = (0, 0);
        for (float z = -Post; z <= Post; z++)
        {
            // The tighter clearance counts: with ball, wall and keeper at Z 0 and share 0.5, z 8
            // leaves min(7, 1) = 1.
            float room = Math.Min(MathF.Abs(z - keeper) - Body, MathF.Abs(float.Lerp(Ball.Position.Z, z, share) - wall) - WallHalf);
            if (room > most) (most, free) = (room, z);
        }
        // Past age 360 he kicks anyway, at the centre if no room was positive.
        if (most > Enough || Age > Patience) Kick(new(Goal, 3, free), 16, 0.55f);
    }
}
