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

    /// <summary>
    /// If the last file of the fixtures was damaged, they lack a match that the table has already counted. Playing it again would count it
    /// twice, so its result is taken from the table.
    /// </summary>
    protected override void OnSaveFileLoadSuccess()
    {
        if (NextGame is not { } next) return;
        int club = Array.TrueForAll(MyGames, game => game.Has(next.HomeTeamId)) ? next.HomeTeamId : next.AwayTeamId;
        var played = Array.FindAll(MyGames, static game => game.WasPlayed);
        if (Tables.GetTeamById(club) is not { } row || row.NumMatches != played.Length + 1) return;
        int own = row.GoalsForward - played.Sum(game => game.HomeTeamId == club ? game.HomeScore : game.AwayScore);
        int other = row.GoalsAgainst - played.Sum(game => game.HomeTeamId == club ? game.AwayScore : game.HomeScore);
        if (next.HomeTeamId == club) next.SetScore(own, other);
        else next.SetScore(other, own);
        // The table has counted these as well.
        foreach (var _ in OthersBetween(next, GetGameByRound(next.Round + 1), club)) { }
    }

    /// <summary>
    /// Everyone else's matches between two matches of the player, or up to his first one. Each counts as played once it has been returned.
    /// </summary>
    protected abstract IEnumerable<SeasonScheduleGame> OthersBetween(SeasonScheduleGame? from, SeasonScheduleGame? to, int myTeam);

    protected void PlayOthers(SeasonScheduleGame? from, SeasonScheduleGame? to, int myTeam)
    {
        foreach (var game in OthersBetween(from, to, myTeam)) Tables.AutoPlayGame(game);
    }

    /// <summary>The player's club has won its league.</summary>
    protected virtual void Win() => PlayResults.Reward = Result;

    protected virtual void AddFigures(SeasonScheduleGame game) { }

    protected void SaveAll()
    {
        SaveProgress();
        Tables.SaveProgress();
    }
}
