/*
 * Applies played or simulated fixtures to the rows of both clubs, while position, week and season
 * winner are read from the player's own table alone. Subclasses supply the tables, the lookup and
 * the sorting.
 */
namespace Vantrel.Kickvale;

/// <summary>The tables of a league mode and its simulated matches.</summary>
public abstract class LeagueProgress<TSave>(string saveFileName, string progressIndexKey, int version, string versionKey)
    : ContentProgress<TSave>(saveFileName, progressIndexKey, version, versionKey), ILeagueProgress where TSave : ModeSave, new()
{
    /// <summary>The table of the player's club.</summary>
    protected abstract SeasonProgressTeam[] MyTable { get; }

    public abstract SeasonProgressTeam? GetTeamById(int id);
    public abstract void Sort();

    public virtual int GetPosition(int id) => MyTable.PositionOf(id);
    /// <summary>
    /// The week about to be played: 3 matches played give 4, and a club outside this table gives 0.
    /// </summary>
    public int GetWeek(int id) => MyTable.RowOf(id) is { } team ? team.NumMatches + 1 : 0;
    public bool SeasonWon(int id) => MyTable.PositionOf(id) == 1;

    public bool ApplyGameResult(SeasonScheduleGame game, bool sort)
    {
        // Both rows are found before either changes, so no result is half applied.
        if (GetTeamById(game.HomeTeamId) is not { } home || GetTeamById(game.AwayTeamId) is not { } away) return false;
        home.ApplyGame(game);
        away.ApplyGame(game);
        if (sort) Sort();
        return true;
    }

    public virtual void AutoPlayGame(SeasonScheduleGame game)
    {
        Utils.AutoPlayGame(game.HomeTeamId, game.AwayTeamId, out int home, out int away);
        // Must come before applying, since the rows get the score only through the fixture.
        game.SetScore(home, away);
        ApplyGameResult(game, sort: false);
    }
}
