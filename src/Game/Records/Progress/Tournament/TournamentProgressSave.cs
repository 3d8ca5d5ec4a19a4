using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved record of the tournament.</summary>
public sealed class TournamentProgressSave : ModeSave
{
    /// <summary>Stage by stage; the winners of neighbouring ties meet in the next.</summary>
    [JsonRequired] public List<TournamentProgressMatch> Matches { get; set; } = [];
    /// <summary>The squad of the player's team.</summary>
    public TeamStats[] Stats { get; set; } = [];

    public override bool IsWhole => !Matches.Contains(null!) && !Stats.Contains(null!);
}
