namespace Vantrel.Kickvale;

/// <summary>The tables of a league mode, as seen by its fixtures.</summary>
public interface ILeagueProgress : IContentProgress
{
    SeasonProgressTeam? GetTeamById(int id);
    /// <summary>The club's position, counted from 1; 0 if it has none.</summary>
    int GetPosition(int id);
    /// <summary>The number of the club's next match; 0 if it is not in the player's league.</summary>
    int GetWeek(int id);
    bool SeasonWon(int id);
    void Sort();

    /// <summary>Adds a result for both clubs. Returns false and changes nothing if one of them is not in the table.</summary>
    bool ApplyGameResult(SeasonScheduleGame game, bool sort);
    /// <summary>Simulates a match. After simulating several, the caller sorts the table once.</summary>
    void AutoPlayGame(SeasonScheduleGame game);
}
