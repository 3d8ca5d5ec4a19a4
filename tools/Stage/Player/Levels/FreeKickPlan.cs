using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Kicks from a spot with the arrow, or with a swipe.</summary>
public abstract class FreeKickPlan : LevelPlan
{
    protected const float Goal = PitchSize.GoalLine;

    /// <summary>Aims at a place and kicks.</summary>
    /// <param name="frames">How long a swipe takes: the longer, the softer.</param>
    protected void Kick(Vector3 target, float elevation, float power, int frames = 16)
    {
        if (Age < 20 || Hands.IsBusy || PratciseGame.Instance!.Mode != PratciseGameMode.FreeKick) return;
        if (Game.Swipe)
        {
            if (Age % (78 + 2 * Skill.Late) == 20) Hands.Swipe(Ball.Position, target, frames);
            return;
        }
        if (Hands.Aim(target, elevation)) Hands.Shoot(power);
    }

    public override void Lose() => Kick(new(Goal, 4, Game.Swipe ? 30 : 0), 38, 1);
}
