using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>The legs speed up and slow down gradually in every direction, without any jumps.</summary>
internal sealed class LegBehaviour : StateBehaviour
{
    private const float Seconds = 0.07f;

    public override void OnUpdate(Animator animator, StateInfo state)
    {
        var values = animator.Parameters;
        values.Damp(Pace, values[Speed], Seconds);
        var (ahead, aside) = values[Strafing] ? (0, values[ZDot]) : Split(values[Speed], values[XDot], Math.Clamp(values[ZDot], -1, 1));
        values.Damp(PaceAhead, ahead, Seconds);
        values.Damp(PaceAside, aside, Seconds);
        values[StandsOnLeft] = values[Pace] > 0.2f && state.Time - MathF.Floor(state.Time) < 0.45f;
    }

    /// <param name="forwards">Only its sign counts.</param>
    /// <param name="sideways">The share of his movement that goes to the right.</param>
    private static (float Ahead, float Aside) Split(float speed, float forwards, float sideways) =>
        (speed * MathF.CopySign(MathF.Sqrt(1 - sideways * sideways), forwards), speed * sideways);
}
