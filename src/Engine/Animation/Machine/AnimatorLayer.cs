namespace Vantrel.Engine.Animation;

/// <summary>A set of states of which one is current. Later layers lie over earlier ones.</summary>
public sealed class AnimatorLayer(string name)
{
    public string Name { get; } = name;

    /// <summary>The first one is where the layer starts.</summary>
    public required IReadOnlyList<AnimatorState> States { get; init; }
    /// <summary>Those from any state are asked first, then those of the current state, in this order.</summary>
    public IReadOnlyList<AnimatorTransition> Transitions { get; init; } = [];

    /// <summary>The seconds of a transition that names none.</summary>
    public float Blend { get; init; }
    public float Weight { get; init; } = 1;
    /// <summary>Adds what its motions change to the pose below, in place of taking it over.</summary>
    public bool Additive { get; init; }
    /// <summary>How much of each number of the pose the layer may take; none takes all. A masked layer never moves the figure along.</summary>
    public IReadOnlyList<float>? Mask { get; init; }
}
