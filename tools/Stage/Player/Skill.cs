using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>How well somebody plays who wants to win.</summary>
public sealed record Skill
{
    /// <summary>Frames from one look up to the next.</summary>
    public int Looks { get; private init; } = 1;
    /// <summary>Frames until his hands steer where his eyes want to.</summary>
    public int Late { get; private init; }
    /// <summary>How many degrees he runs beside his way.</summary>
    public float Sways { get; private init; }
    /// <summary>How far beside he aims, as a share of the distance: nobody hits exactly what he means.</summary>
    public float Scatter { get; private init; }
    /// <summary>How far he keeps away from red.</summary>
    public float Care { get; private init; } = 0.8f;
    /// <summary>Where he can, he sprints from this far up the pitch on.</summary>
    public float SprintsFrom { get; private init; } = -PitchSize.GoalLine;

    /// <summary>Does exactly what he wants to, at once: he finds out what is possible.</summary>
    public static readonly Skill Sure = new();
    public static readonly Skill Good = new() { Looks = 3, Late = 6, Sways = 6, Scatter = 0.06f, Care = 0.4f };
    public static readonly Skill Average = new() { Looks = 8, Late = 12, Sways = 16, Scatter = 0.12f, Care = 0.3f, SprintsFrom = 10 };
    public static readonly Skill Clumsy = new() { Looks = 14, Late = 18, Sways = 26, Scatter = 0.2f, Care = -0.2f, SprintsFrom = float.PositiveInfinity };

    public static Skill Named(string name) => name switch
    {
        "sure" => Sure,
        "good" => Good,
        "average" => Average,
        "clumsy" => Clumsy,
        _ => throw new ArgumentException($"Nobody plays \"{name}\"."),
    };
}
