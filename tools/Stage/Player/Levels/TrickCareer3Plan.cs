/*
 * Sprints within 10 units of the first zone until that is done, then shoots within 8 of the
 * second.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class TrickCareer3Plan : TrickToGoalPlan
{
    protected override bool IsTime => MathF.Abs(Me.Position.X - Lane[0].Object.WorldPosition.X) < 10;
    protected override bool MayShoot => MathF.Abs(Me.Position.X - Lane[1].Object.WorldPosition.X) < 8;
    protected override void Act(bool now) => Hands.Sprint(now);
}
