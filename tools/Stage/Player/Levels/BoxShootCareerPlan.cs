/*
 * Calls Kick only in frames when no dummy is predicted near the line to the glowing crate; losing
 * is inherited.
 */
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class BoxShootCareerPlan : BowlingCareerPlan
{
    private const float Half = 1.8f, Takes = 1;

    /// <summary>At the glowing crate, as soon as no dummy will be in the way.</summary>
    public override void Win()
    {
        var crate = Find.Any<GlowingCrate>()!.Crate.Object.WorldPosition;
        bool isFree = true;
        foreach (var dummy in Ground.All("panaksTr"))
        {
            // With the crate at Z 6 and share 0.5, the line is at Z 3: a dummy expected at 4.5
            // blocks it.
            float share = (dummy.WorldPosition.X - Ball.Position.X) / (crate.X - Ball.Position.X);
            isFree &= MathF.Abs(Later(dummy, Takes) - crate.Z * share) > Half;
        }
        if (isFree) Kick(crate with { Y = Hands.Swipes ? 0 : crate.Y }, 6 + 2 * crate.Y, 0.7f, 10);
    }
}
