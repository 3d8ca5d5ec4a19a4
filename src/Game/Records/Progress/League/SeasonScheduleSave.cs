using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved fixtures of the season.</summary>
public sealed class SeasonScheduleSave : ProgressSave
{
    [JsonRequired] public SeasonScheduler Scheduler { get; set; } = new();
    /// <summary>The player's own match of each round.</summary>
    [JsonRequired] public SeasonScheduleGame[] Games { get; set; } = [];

    public override bool IsWhole => Scheduler.IsWhole && !Games.Contains(null!);
}
