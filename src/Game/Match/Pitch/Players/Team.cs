using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One side on the pitch. Two teams are equal when they play the same side of the fixture.</summary>
public class Team : Component, IEquatable<Team>
{
    public TeamSide TeamSide { get; protected set; }
    public FieldSide FieldSide { get; protected set; }
    /// <summary>The goalkeeper first, then the field players; the last of them takes kick-offs and corners.</summary>
    public virtual IReadOnlyList<SoccerPlayer?> Players { get; protected set; } = [];
    /// <summary>The human plays this team.</summary>
    public bool IsPlayerControlled { get; set; }

    public bool Equals(Team? other) => other is not null && other.TeamSide == TeamSide;
    public override bool Equals(object? obj) => obj is Team other && Equals(other);
    public override int GetHashCode() => (int)TeamSide;
    public static bool operator ==(Team? left, Team? right) => left is null ? right is null : left.Equals(right);
    public static bool operator !=(Team? left, Team? right) => !(left == right);
}
