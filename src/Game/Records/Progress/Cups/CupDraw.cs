namespace Vantrel.Kickvale;

/// <summary>The outcome of a cup's groups and the fixtures that follow. Only the player's own opponents are saved.</summary>
/// <param name="Groups">Best team first.</param>
/// <param name="Rounds">From the first round to the final; the player's own matches are not simulated.</param>
public sealed record CupDraw(SeasonProgressTeam[][] Groups, List<SeasonScheduleGame[]> Rounds)
{
    public IEnumerable<int> OpponentsOf(int team) =>
        Rounds.Select(round => Array.Find(round, game => game.Has(team))).OfType<SeasonScheduleGame>()
            .Select(game => game.HomeTeamId == team ? game.AwayTeamId : game.HomeTeamId);
}
