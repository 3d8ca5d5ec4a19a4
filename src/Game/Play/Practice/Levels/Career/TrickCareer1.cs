/*
 * Supplies the lane's first-zone test, a special move, and its tap gesture.
 */
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The first trick.</summary>
internal sealed class TrickCareer1 : TrickToFinish
{
    protected override bool Acts => Moves.IsSpecialMove;
    protected override HandState Gesture => HandState.Tap;
}
