/*
 * Plays both sides of a penalty, choosing by Me.Type on each call. As shooter he aims and kicks
 * when MayShoot allows it; as goalkeeper he dives once the ball moves, towards its path to win and
 * away from it to lose.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class PenaltyPratcisePlan : LevelPlan
{
    private const float Goal = PitchSize.GoalLine;

    private int _round;

    /// <summary>
    /// Counted up, not reset, so the corners alternate: round 1 goes to -9, round 2 to 9.
    /// </summary>
    public override void Begin() => _round++;

    public override void Win()
    {
        // A ball at X 40 with speed 30 reaches a keeper at 100 after 2 seconds, and he dives where
        // it will be then. Max keeps the divisor at 1 or more when the ball is slow or moving
        // away.
        if (Me.Type != FieldObjectType.Goalkeeper) Kick(new(Goal, 3, _round % 2 == 0 ? 9 : -9), 0.55f);
        else if (Ball.IsMoving) Hands.Dive(Ball.Position + Ball.Velocity * ((Me.Position.X - Ball.Position.X) / Math.Max(1, Ball.Velocity.X)));
    }

    public override void Lose()
    {
        if (Me.Type != FieldObjectType.Goalkeeper) Kick(new(Goal, 16, 0), 1, 38);
        else if (Ball.IsMoving) Hands.Dive(Me.Position + new Vector3(0, 0, Ball.Velocity.Z > 0 ? -10 : 10));
    }

    private void Kick(Vector3 target, float power, float elevation = 14)
    {
        if (Age < 20 || Hands.IsBusy || !PratciseGame.Instance!.MayShoot) return;
        if (Hands.Swipes)
        {
            if (Age % 90 == 20) Hands.Swipe(Ball.Position, target, 14);
            return;
        }
        (elevation, power) = AsTold(target, elevation, power);
        if (Hands.Aim(target, elevation)) Hands.Shoot(power);
    }
}
