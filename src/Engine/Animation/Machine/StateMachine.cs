namespace Vantrel.Engine.Animation;

/// <summary>
/// How something moves and what makes it change: defined once and shared by all animators that play it.
/// <code>
/// new StateMachine
/// {
///     Layers =
///     [
///         new("Base")
///         {
///             States = [new("Idle", idle), new("Run", run) { SpeedBy = Pace }],
///             Transitions = [new("Idle -> Run", Speed > 0.1f), new("Run -> Idle", Speed &lt; 0.1f) { Blend = 0.2f }],
///         },
///     ],
/// }
/// </code>
/// </summary>
public sealed class StateMachine
{
    private readonly LayerPlan[] _plans = [];

    public required IReadOnlyList<AnimatorLayer> Layers
    {
        get;
        init
        {
            field = value;
            _plans = [.. value.Select(layer => new LayerPlan(layer))];
            Motions = [.. value.SelectMany(l => l.States).Where(s => s.Motion != null).SelectMany(s => Leaves(s.Motion!)).Distinct()];
            Triggers = [.. _plans.SelectMany(p => p.Triggers).Distinct()];
        }
    }

    /// <summary>Pose values that no motion sets; all 0 by default.</summary>
    public PoseChange Rest { get; init; } = static pose => pose.Clear();
    /// <summary>Swaps left and right.</summary>
    public PoseChange Mirror { get; init; } = static _ => { };
    /// <summary>Initial parameter values, where they are not 0.</summary>
    public IReadOnlyList<(AnimatorParameter Parameter, float Value)> Start { get; init; } = [];

    /// <summary>What the values of its clips mean, for a machine that animates properties of objects.</summary>
    public AnimatedProperties? Properties { get; init; }

    /// <summary>All motions without duplicates, including those inside blends, for their names, lengths and events.</summary>
    public IReadOnlyList<Motion> Motions { get; private init; } = [];

    internal IReadOnlyList<LayerPlan> Plans => _plans;
    internal IReadOnlyList<TriggerParameter> Triggers { get; private init; } = [];

    private static IEnumerable<Motion> Leaves(Motion motion) => motion.Parts.Count == 0 ? [motion] : motion.Parts.SelectMany(Leaves);
}
