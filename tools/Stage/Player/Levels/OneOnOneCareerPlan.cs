using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class OneOnOneCareerPlan : LevelPlan
{
    private const float ShootsFrom = 26, Power = 0.45f, Sees = 26, Clear = 9, InLine = 2.5f;

    /// <summary>Allows for his own reaction time.</summary>
    private float Reach => 5 + 0.25f * Skill.Late;

    private static Vector3 Goal => Ground.One("enemyGoal").WorldPosition;

    /// <summary>Gets the ball, goes round the opponent, does a trick when he comes close, and shoots from near the goal.</summary>
    public override void Win()
    {
        if (Age < 5) return;
        if (!Me.HasBall)
        {
            Hands.Sprint(false);
            Hands.WinBall();
            return;
        }
        var opponent = GameBase.Current.TeamB!.Players[0]!.Position;
        bool isNear = Vector3.Distance(Me.Position, Goal) < ShootsFrom, isAhead = opponent.X > Me.Position.X;
        // In his own half he is not attacked.
        bool comes = isAhead && Me.Position.X > -1 && Vector3.Distance(opponent, Me.Position) < Reach;
        Hands.Sprint(!comes && !isNear && Me.Position.X > Math.Max(0, Skill.SprintsFrom));
        if (comes) Hands.Trick();
        // Keys shoot straight ahead.
        if (isNear && (Hands.Swipes || MathF.Abs(Me.Position.Z) < InLine)) Hands.ShootAt(Goal, Power);
        else Hands.RunTo(isNear ? Me.Position with { X = Me.Position.X + 3, Z = 0 } : Round(opponent));
    }

    private static Vector3 Round(Vector3 opponent)
    {
        bool isAhead = opponent.X > Me.Position.X && opponent.X - Me.Position.X < Sees && MathF.Abs(opponent.Z - Me.Position.Z) < Clear;
        return isAhead ? Me.Position + new Vector3(8, 0, opponent.Z > 0 ? -12 : 12) : Goal;
    }

    public override void Lose() => Hands.RunTo(new(0, 0, -60));
}
