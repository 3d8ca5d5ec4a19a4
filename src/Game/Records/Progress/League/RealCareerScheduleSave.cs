using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved fixtures of the real career.</summary>
public sealed class RealCareerScheduleSave : ProgressSave
{
    /// <summary>One per league, top league first.</summary>
    [JsonRequired] public RealCareerScheduler[] Schedulers { get; set; } = [];
    /// <summary>The player's own match of each round.</summary>
    [JsonRequired] public SeasonScheduleGame[] MyGames { get; set; } = [];

    public override bool IsWhole => Array.TrueForAll(Schedulers, static league => league is { IsWhole: true }) && !MyGames.Contains(null!);

    public RealCareerScheduler? GetSchedulerById(int leagueId) => Array.Find(Schedulers, scheduler => scheduler.LeagueId == leagueId);
}
