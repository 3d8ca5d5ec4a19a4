namespace Vantrel.Kickvale;

/// <summary>What differs from scene to scene for players, goalkeepers and hands. A scene has one set of rules, and a single level may have its own.</summary>
public sealed record PlayRules
{
    public static PlayRules Free { get; } = new();
    public static PlayRules Match { get; } = new() { ControlFollowsBall = true, TricksTire = true, TeamsRunIn = true, KeysAimBy = 80 };
    public static PlayRules Level { get; } = new() { TeamsThink = false, AreaCountsAtPenalties = true, SwipedPenalty = 0.8f };

    /// <summary>After a long kick the human plays whoever is nearest to where it comes down.</summary>
    public bool ControlFollowsBall { get; init; }
    /// <summary>After a trick a player needs a pause for the next.</summary>
    public bool TricksTire { get; init; }
    /// <summary>New players stand where the teams come in, not where they play.</summary>
    public bool TeamsRunIn { get; init; }
    /// <summary>A team decides for itself what its players do. Else the scene tells each of them.</summary>
    public bool TeamsThink { get; init; } = true;
    /// <summary>A ball in his area brings a goalkeeper out even when a penalty is taken.</summary>
    public bool AreaCountsAtPenalties { get; init; }
    /// <summary>How much of a swipe's power a penalty gets.</summary>
    public float SwipedPenalty { get; init; } = 1;
    /// <summary>The power of a pass that is tapped.</summary>
    public float TappedPass { get; init; } = 1;
    /// <summary>The power of the slowest swipe.</summary>
    public float WeakestSwipe { get; init; } = 0.5f;
    /// <summary>
    /// Keys know eight ways. Near the goal a shot is meant for it, and aside for its corner: by how many degrees at most it is turned there.
    /// Levels teach to aim and help nobody.
    /// </summary>
    public float KeysAimBy { get; init; }
}
