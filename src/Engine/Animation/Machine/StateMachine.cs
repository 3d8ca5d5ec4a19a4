namespace Vantrel.Engine.Animation;

/// <summary>
/// How something moves and what makes it change: written once, shared by all animators that play it.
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

    /// <summary>What numbers a pose has where no motion says anything; all 0 by default.</summary>
    public PoseChange Rest { get; init; } = static pose => pose.Clear();
    /// <summary>Exchanges left and right.</summary>
    public PoseChange Mirror { get; init; } = static _ => { };
    /// <summary>The values with which an animator starts, where they are not 0.</summary>
    public IReadOnlyList<(AnimatorParameter Parameter, float Value)> Start { get; init; } = [];

    /// <summary>What the numbers of its clips mean, for a machine that moves objects and their looks.</summary>
    public AnimatedProperties? Properties { get; init; }

    /// <summary>All motions, each once, those inside mixes too: their names, lengths and events.</summary>
    public IReadOnlyList<Motion> Motions { get; private init; } = [];

    internal IReadOnlyList<LayerPlan> Plans => _plans;
    internal IReadOnlyList<TriggerParameter> Triggers { get; private init; } = [];

    private static IEnumerable<Motion> Leaves(Motion motion) => motion.Parts.Count == 0 ? [motion] : motion.Parts.SelectMany(Leaves);
}
