using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class OneOnOneCareerPlan : LevelPlan
{
    private const float ShootsFrom = 26, Power = 0.45f, Sees = 26, Clear = 9;

    private static Vector3 Goal => Ground.One("enemyGoal").WorldPosition;

    /// <summary>Fetches the ball, runs round the opponent and shoots from near by.</summary>
    public override void Win()
    {
        if (Age < 5) return;
        if (!Me.HasBall) Hands.WinBall();
        else if (Vector3.Distance(Me.Position, Goal) < ShootsFrom) Hands.ShootAt(Goal, Power);
        else Hands.RunTo(Round());
    }

    private static Vector3 Round()
    {
        var opponent = GameBase.Current.TeamB!.Players[0]!.Position;
        bool isAhead = opponent.X > Me.Position.X && opponent.X - Me.Position.X < Sees && MathF.Abs(opponent.Z - Me.Position.Z) < Clear;
        return isAhead ? Me.Position + new Vector3(8, 0, opponent.Z > 0 ? -12 : 12) : Goal;
    }

    public override void Lose() => Hands.RunTo(new(0, 0, -60));
}
