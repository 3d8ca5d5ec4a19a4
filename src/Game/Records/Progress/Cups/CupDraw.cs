namespace Vantrel.Kickvale;

/// <summary>How the groups of a cup end and who meets whom after them. Only the player's own opponents are saved.</summary>
/// <param name="Groups">The best team of each stands first.</param>
/// <param name="Rounds">From the first to the final; the player's own matches are not played.</param>
public sealed record CupDraw(SeasonProgressTeam[][] Groups, List<SeasonScheduleGame[]> Rounds)
{
    public IEnumerable<int> OpponentsOf(int team) =>
        Rounds.Select(round => Array.Find(round, game => game.Has(team))).OfType<SeasonScheduleGame>().Select(game => game.HomeTeamId == team ? game.AwayTeamId : game.HomeTeamId);
}
