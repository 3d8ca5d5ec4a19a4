namespace Vantrel.Stage.Player.Levels;

public sealed class DefenceCareer1Plan : LevelPlan
{
    public override void Win()
    {
        if (Age > 10) Hands.WinBall();
    }

    public override void Lose()
    {
        // With gestures, the opponent doesn't move until he is chased.
        if (Hands.Swipes && Age is > 10 and < 30) Hands.WinBall();
        else Hands.Rest();
    }
}
