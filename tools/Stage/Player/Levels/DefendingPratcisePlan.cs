namespace Vantrel.Stage.Player.Levels;

public sealed class DefendingPratcisePlan : LevelPlan
{
    public override void Win()
    {
        if (Age > 10) Hands.WinBall();
    }

    /// <summary>Makes room at once: whoever stands in the way is passed, and then his team-mate has the ball.</summary>
    public override void Lose() => Hands.RunTo(new(-40, 0, -60));
}
