using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Ai;

/// <summary>
/// A match sampled five times a second: positions along and across the pitch, the home team's eleven first, then the away team's, in
/// line-up order.
/// </summary>
/// <param name="User">The player whom the user controls, or -1.</param>
internal sealed record RecordedMoment(float Time, Vector3 Ball, int Owner, bool HomeIsLeft, Vector2[] Places, int User);

internal enum KickKind { Pass, Shot, Clearance, Tackle, Throw, Corner }

internal enum KickEnd { Open, Mate, Self, Opponent, Out, Goal, Keeper }

/// <summary>A kick and its outcome.</summary>
internal sealed class RecordedKick
{
    public required KickKind Kind { get; init; }
    public required float Time { get; init; }
    public required int Player { get; init; }
    public required Vector2 From { get; init; }
    public required Vector2 Target { get; init; }
    /// <summary>1 if the kicking team plays towards positive x.</summary>
    public required int Ahead { get; init; }
    /// <summary>Seconds since the last ball that led to a corner.</summary>
    public required float SinceCorner { get; init; }
    /// <summary>Seconds since a goalkeeper last parried the ball.</summary>
    public required float SinceParry { get; init; }
    public KickEnd End { get; set; }
    /// <summary>Only the goalkeeper was between him and the goal.</summary>
    public required bool IsClear { get; init; }
    /// <summary>An opponent took it right in front of the player it was meant for.</summary>
    public bool IsSnatched { get; set; }
    /// <summary>A goalkeeper parried it on its way.</summary>
    public bool IsParried { get; set; }
    public Vector2 Received { get; set; }
}

/// <summary>One player's time on the ball.</summary>
internal sealed class Spell
{
    public required int Player { get; init; }
    public required float Start { get; init; }
    public float End { get; set; }
    /// <summary>Play was stopped before it.</summary>
    public required bool IsRestart { get; init; }
    public int Team => Player / 11;
    public bool IsKeeper => Player % 11 == 0;
    public float Length => End - Start;
}

internal sealed class PlayRecord
{
    public List<RecordedMoment> Moments { get; } = [];
    public List<RecordedKick> Kicks { get; } = [];
    public List<Spell> Spells { get; } = [];
    public List<(float Time, Stoppage What)> Events { get; } = [];
    /// <summary>Home and away goals of each match.</summary>
    public List<(int Home, int Away)> Results { get; } = [];

    /// <summary>Appends another match.</summary>
    public void Add(PlayRecord match)
    {
        Moments.AddRange(match.Moments);
        Kicks.AddRange(match.Kicks);
        Spells.AddRange(match.Spells);
        Events.AddRange(match.Events);
        Results.AddRange(match.Results);
    }
}
