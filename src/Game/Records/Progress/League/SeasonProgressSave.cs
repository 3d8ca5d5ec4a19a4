using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class SeasonProgressSave : ModeSave
{
    /// <summary>In table order.</summary>
    [JsonRequired] public SeasonProgressTeam[] Teams { get; set; } = [];
    /// <summary>The squad of the player's club.</summary>
    public TeamStats[] Stats { get; set; } = [];

    public override bool IsWhole => !Teams.Contains(null!) && !Stats.Contains(null!);
}
