using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Stores how fast the player was when an action began.</summary>
internal sealed class MomentumBehaviour : StateBehaviour
{
    public override void OnEnter(Animator animator, StateInfo state) => animator.Parameters[Momentum] = animator.Parameters[Pace];
}
