/*
 * Does a trick in the first zone or while taught, unless one is already under way.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class TrickCareer1Plan : TrickToFinishPlan
{
    protected override void Act()
    {
        if ((IsTaught || IsInFirst) && !Me.Controller!.IsSpecialMove) Hands.Trick();
    }
}
