/*
 * Makes sprinting the first zone's requirement.
 */
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The first sprint.</summary>
public sealed class TrickCareer2 : TrickToFinish
{
    protected override bool Acts => Moves.IsSprinting;
    protected override HandState Gesture => HandState.TapAndHold;

    protected override void Judge()
    {
        base.Judge();
        // A loose ball may still roll; once it stops, the run fails.
        if (!Ball.HasOwner && !Ball.IsMoving) Fail();
    }
}
