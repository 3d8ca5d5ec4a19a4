namespace Vantrel.Kickvale;

/// <summary>The tables of a league mode, as its fixtures see them.</summary>
public interface ILeagueProgress : IContentProgress
{
    SeasonProgressTeam? GetTeamById(int id);
    /// <summary>The club's place, counted from 1; 0 where it has none.</summary>
    int GetPosition(int id);
    /// <summary>The number of the club's next match; 0 where it is not in the player's league.</summary>
    int GetWeek(int id);
    bool SeasonWon(int id);
    void Sort();

    /// <summary>Counts a result for both clubs. Says no, and changes nothing, where one of them has no row.</summary>
    bool ApplyGameResult(SeasonScheduleGame game, bool sort);
    /// <summary>A match that nobody plays. Whoever lets many be played sorts once afterwards.</summary>
    void AutoPlayGame(SeasonScheduleGame game);
}
