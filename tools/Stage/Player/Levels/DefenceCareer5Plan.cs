/*
 * Chases the ball from age 11; loses by running clear.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class DefenceCareer5Plan : LevelPlan
{
    public override void Win()
    {
        if (Age > 10) Hands.WinBall();
    }

    public override void Lose() => MakeRoom();
}
