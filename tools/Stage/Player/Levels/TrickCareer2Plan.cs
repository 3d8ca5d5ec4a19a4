/*
 * Sprints in the first zone or while taught; each other call turns sprinting off again.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class TrickCareer2Plan : TrickToFinishPlan
{
    protected override void Act() => Hands.Sprint(IsTaught || IsInFirst);
}
