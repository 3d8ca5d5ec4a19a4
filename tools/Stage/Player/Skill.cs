using Vantrel.Kickvale;

namespace Vantrel.Stage.Player;

/// <summary>How well a scripted player plays when he tries to win.</summary>
public sealed record Skill
{
    /// <summary>Frames between looks.</summary>
    public int Looks { get; private init; } = 1;
    /// <summary>Reaction time, in frames.</summary>
    public int Late { get; private init; }
    /// <summary>Steering error, in degrees.</summary>
    public float Sways { get; private init; }
    /// <summary>Aiming error, as a fraction of the distance.</summary>
    public float Scatter { get; private init; }
    /// <summary>The distance kept from red things.</summary>
    public float Care { get; private init; } = 0.8f;
    /// <summary>Where sprinting is possible, he does so from this far up the pitch.</summary>
    public float SprintsFrom { get; private init; } = -PitchSize.GoalLine;

    /// <summary>At set pieces, he only does what the task says: he raises or lowers the arrow and holds the key as told.</summary>
    public bool Reads { get; private init; }

    /// <summary>He holds the shoot key for half a second, again and again, and never steers. Few levels may let him win.</summary>
    public bool OnlyPresses { get; private init; }

    /// <summary>No errors and no delay, to find out what is possible.</summary>
    public static readonly Skill Sure = new();
    public static readonly Skill Good = new() { Looks = 3, Late = 6, Sways = 6, Scatter = 0.06f, Care = 0.4f };
    public static readonly Skill Reader = Good with { Reads = true };
    public static readonly Skill Average = new() { Looks = 8, Late = 12, Sways = 16, Scatter = 0.12f, Care = 0.3f, SprintsFrom = 10 };
    public static readonly Skill Clumsy = new() { Looks = 14, Late = 18, Sways = 26, Scatter = 0.2f, Care = -0.2f, SprintsFrom = float.PositiveInfinity };

    public static readonly Skill Press = new() { OnlyPresses = true };

    public static Skill Named(string name) => name switch
    {
        "sure" => Sure,
        "good" => Good,
        "reader" => Reader,
        "average" => Average,
        "clumsy" => Clumsy,
        "press" => Press,
        _ => throw new ArgumentException($"There is no skill called \"{name}\"."),
    };
}
