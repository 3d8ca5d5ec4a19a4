using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>The kinds of states and transitions of which a footballer's layers are made.</summary>
internal static class Moves
{
    /// <summary>What every action tells, and takes along.</summary>
    public static readonly Func<StateBehaviour>[] Acting = [() => new MomentumBehaviour(), () => new AnimatorDispatcher()];

    public static float[] Masked(Func<BodyChannel, bool> takes) => [.. Enumerable.Range(0, BodyPose.Length).Select(i => takes((BodyChannel)i) ? 1f : 0)];

    public static AnimatorState Act(string name, string clip, bool mirrored = false, FloatParameter? startAt = null) => Make(name, BodyClips.Get(clip), mirrored, startAt);

    /// <summary>An action that turns him to where he passes, shoots or wants to go.</summary>
    public static AnimatorState Aimed(string name, string clip, FloatParameter angle, bool mirrored = false) =>
        Make(name, new AimedMotion(BodyClips.Get(clip), angle, mirrored), mirrored);

    private static AnimatorState Make(string name, Motion motion, bool mirrored, FloatParameter? startAt = null) => new(name, motion)
    {
        Mirrored = mirrored,
        SpeedBy = AnimationSpeed,
        StartAt = startAt,
        Behaviours = Acting,
    };

    public static AnimatorState Legs(string name, Motion motion, FloatParameter? startAt = null) => new(name, motion)
    {
        SpeedBy = AnimationSpeed,
        StartAt = startAt,
        Behaviours = [() => new LegBehaviour(), () => new AnimatorDispatcher()],
    };

    /// <summary>Whatever an action layer does, it can be made to drop it.</summary>
    public static IEnumerable<AnimatorTransition> Stopped() => [new("AnyState -> None", ForceStop) { Blend = 0.14f }, new("None -> None", ForceStop) { Blend = 0 }];

    public static IEnumerable<AnimatorTransition> Back(float after, float blend, params string[] states) =>
        states.Select(state => new AnimatorTransition($"{state} -> None") { After = after, Blend = blend });
}
