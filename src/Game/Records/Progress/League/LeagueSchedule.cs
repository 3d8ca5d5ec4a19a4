namespace Vantrel.Kickvale;

/// <summary>
/// The player's fixtures of a season. Each result he brings in advances the league to his next match; table, fixtures and the notes for
/// the menu are saved atomically.
/// </summary>
public abstract class LeagueSchedule<TSave>(string saveFileName, string progressIndexKey, int version)
    : SavedProgress<TSave>(saveFileName, progressIndexKey, version) where TSave : ProgressSave, new()
{
    protected abstract SeasonScheduleGame[] MyGames { get; }
    protected abstract ILeagueProgress Tables { get; }
    /// <summary>The note left for the menu at the end of the season.</summary>
    protected abstract ResultType Result { get; }

    public int NumGames => MyGames.Length;
    /// <summary>The match of the last round has been played.</summary>
    public bool SeasonEnded => MyGames is [.., { WasPlayed: true }];

    /// <param name="round">Counted from 1.</param>
    public SeasonScheduleGame? GetGameByRound(int round) => MyGames.ElementAtOrDefault(round - 1);

    /// <summary>The first match not played yet.</summary>
    public SeasonScheduleGame? NextGame => MyGames.FirstOrDefault(game => !game.WasPlayed);

    /// <summary>Records the player's match and simulates the others up to his next one. Returns false and changes nothing if no such match is due.</summary>
    /// <param name="keepSides">The scores are those of the home and away teams, not of the player and his opponent.</param>
    public bool ContinueProgress(int round, int myTeam, int homeScore, int awayScore, bool keepSides) =>
        ContinueProgress(round, myTeam, homeScore, awayScore, keepSides, isSkip: false);

    /// <param name="isSkip">The match was not really played, so its players' figures have to be simulated.</param>
    public bool ContinueProgress(int round, int myTeam, int homeScore, int awayScore, bool keepSides, bool isSkip)
    {
        if (GetGameByRound(round) is not { WasPlayed: false } game || !game.Has(myTeam)) return false;
        var tables = Tables;
        if (tables.GetTeamById(game.HomeTeamId) == null || tables.GetTeamById(game.AwayTeamId) == null) return false;

        using var together = ProgressManager.Instance.Together();
        if (keepSides || game.HomeTeamId == myTeam) game.SetScore(homeScore, awayScore);
        else game.SetScore(awayScore, homeScore);
        tables.ApplyGameResult(game, sort: false);
        if (isSkip) AddFigures(game);
        PlayOthers(game, GetGameByRound(round + 1), myTeam);
        tables.Sort();
        if (GetGameByRound(round + 1) == null)
        {
            PlayResults.Finished = Result;
            if (tables.SeasonWon(myTeam)) Win();
        }
        SaveAll();
        return true;
    }

    /// <summary>Simulates everyone else's matches between two matches of the player, or up to his first one.</summary>
    protected abstract void PlayOthers(SeasonScheduleGame? from, SeasonScheduleGame? to, int myTeam);
    /// <summary>The player's club has won its league.</summary>
    protected virtual void Win() => PlayResults.Reward = Result;

    protected virtual void AddFigures(SeasonScheduleGame game) { }

    protected void SaveAll()
    {
        SaveProgress();
        Tables.SaveProgress();
    }
}
