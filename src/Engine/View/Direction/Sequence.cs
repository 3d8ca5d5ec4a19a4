namespace Vantrel.Engine.View;

/// <summary>A short film: which virtual camera shows it from when, and what else happens.</summary>
public sealed record Sequence(float Length)
{
    public sealed record Shot(float From, GameObject Camera);
    public sealed record Cue(float At, Action Call);

    /// <summary>Sorted by time.</summary>
    public IReadOnlyList<Shot> Shots { get; init; } = [];
    public IReadOnlyList<Cue> Cues { get; init; } = [];
}
