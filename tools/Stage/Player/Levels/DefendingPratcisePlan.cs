namespace Vantrel.Stage.Player.Levels;

public sealed class DefendingPratcisePlan : LevelPlan
{
    public override void Win()
    {
        if (Age > 10) Hands.WinBall();
    }
    public override void Lose() => Hands.RunTo(new(60, 0, 50));
}
