namespace Vantrel.Engine.Animation;

/// <summary>
/// A way from one state to another, named by both: "Idle -> Run", or "AnyState -> Fall", which may also cut a running change short.
/// It is taken as soon as all its conditions hold; without any, when the motion has ended.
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

    /// <summary>Not before this share of the motion's length has been played.</summary>
    public float After { get; init; }
    /// <summary>Seconds in which one pose flows into the other; none takes the layer's.</summary>
    public float? Blend { get; init; }
    /// <summary>Where the new motion starts, as a share of its length.</summary>
    public float StartAt { get; init; }
    /// <summary>From any state also back to the same one.</summary>
    public bool Restarts { get; init; }
}
