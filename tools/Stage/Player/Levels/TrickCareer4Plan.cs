/*
 * Does a trick from 12 units before the first zone onwards, and shoots when that is done and the
 * move has ended.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class TrickCareer4Plan : TrickToGoalPlan
{
    protected override bool IsTime => Me.Position.X > Lane[0].Object.WorldPosition.X - 12;
    protected override bool MayShoot => !Me.Controller!.IsSpecialMove;

    protected override void Act(bool now)
    {
        if (now && !Me.Controller!.IsSpecialMove) Hands.Trick();
    }
}
