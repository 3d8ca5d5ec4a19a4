namespace Vantrel.Engine.Animation;

/// <summary>
/// A transition between two states, named after both: "Idle -> Run", or "AnyState -> Fall", which can also interrupt a running transition.
/// It is taken as soon as all its conditions hold; without conditions, when the motion has ended.
/// </summary>
public sealed class AnimatorTransition
{
    public const string AnyState = "AnyState";
    private const string Arrow = " -> ";

    public AnimatorTransition(string name, params ReadOnlySpan<Condition> when)
    {
        int arrow = name.IndexOf(Arrow, StringComparison.Ordinal);
        if (arrow < 0) throw new ArgumentException($"A transition is named \"A{Arrow}B\", not \"{name}\".");
        (Name, From, To) = (name, name[..arrow], name[(arrow + Arrow.Length)..]);
        Hash = NameHash.Of(name);
        Conditions = [.. when];
        After = when.Length == 0 ? 1 : 0;
    }

    public string Name { get; }
    public int Hash { get; }
    public string From { get; }
    public string To { get; }
    public IReadOnlyList<Condition> When => Conditions;
    internal Condition[] Conditions { get; }

    /// <summary>The fraction of the motion's length that must have been played first.</summary>
    public float After { get; init; }
    /// <summary>Duration of the blend in seconds; null uses the layer's default.</summary>
    public float? Blend { get; init; }
    /// <summary>Where the new motion starts, as a fraction of its length.</summary>
    public float StartAt { get; init; }
    /// <summary>For transitions from any state: may also re-enter the current state.</summary>
    public bool Restarts { get; init; }
}
