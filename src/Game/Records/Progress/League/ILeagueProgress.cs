namespace Vantrel.Kickvale;

/// <summary>The tables of a league mode, as seen by its fixtures.</summary>
public interface ILeagueProgress : IContentProgress
{
    SeasonProgressTeam? GetTeamById(int id);
    bool SeasonWon(int id);
    void Sort();

    /// <summary>Adds a result for both clubs. Returns false and changes nothing if one of them is not in the table.</summary>
    bool ApplyGameResult(SeasonScheduleGame game, bool sort);
    /// <summary>Simulates a match. After simulating several, the caller sorts the table once.</summary>
    void AutoPlayGame(SeasonScheduleGame game);
}
