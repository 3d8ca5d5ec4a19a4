using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Remembers how fast the player came into a movement.</summary>
internal sealed class MomentumBehaviour : StateBehaviour
{
    public override void OnEnter(Animator animator, StateInfo state) => animator.Parameters[Momentum] = animator.Parameters[Pace];
}
