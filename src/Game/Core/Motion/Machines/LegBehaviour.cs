using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Legs pick up speed and lose it again; they never jump from one to the other.</summary>
internal sealed class LegBehaviour : StateBehaviour
{
    private const float Seconds = 0.07f;

    public override void OnUpdate(Animator animator, StateInfo state)
    {
        var parameters = animator.Parameters;
        parameters.Damp(Pace, parameters[Speed], Seconds);
        parameters[StandsOnLeft] = parameters[Pace] > 0.2f && state.Time - MathF.Floor(state.Time) < 0.45f;
    }
}
