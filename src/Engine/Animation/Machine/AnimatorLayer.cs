namespace Vantrel.Engine.Animation;

/// <summary>A set of states, one of which is current. Later layers are applied on top of earlier ones.</summary>
public sealed class AnimatorLayer(string name)
{
    public string Name { get; } = name;

    /// <summary>The layer starts in the first one.</summary>
    public required IReadOnlyList<AnimatorState> States { get; init; }
    /// <summary>Transitions from any state are checked first, then those of the current state, in this order.</summary>
    public IReadOnlyList<AnimatorTransition> Transitions { get; init; } = [];

    /// <summary>Default duration of a transition, in seconds.</summary>
    public float Blend { get; init; }
    public float Weight { get; init; } = 1;
    /// <summary>Adds the changes of its motions to the pose below instead of replacing it.</summary>
    public bool Additive { get; init; }
    /// <summary>How much of each pose value the layer affects; null means all of them fully. A masked layer never applies root motion.</summary>
    public IReadOnlyList<float>? Mask { get; init; }
}
