/*
 * Keeps the season's table and the squad figures of the player's club in one save; until there is
 * a save, both read as empty. Results do not reorder the rows by themselves, so Sort has to follow
 * them.
 */
namespace Vantrel.Kickvale;

/// <summary>The table of a season: one league in which every pair of teams meets once.</summary>
public sealed class SeasonProgress() : LeagueProgress<SeasonProgressSave>(Core.SeasonSaveFileName, Core.SeasonProgressIndexKey, 3, Core.SeasonVersionKey)
{
    protected override string TeamKey => Core.SelectedSeasonTeamIDKey;
    protected override SeasonProgressTeam[] MyTable => Save?.Teams ?? [];
    protected override TeamStats[] Squads => Save?.Stats ?? [];

    public void Create(IEnumerable<int> clubs, int myTeam)
    {
        // Comes first, because the lines below write into Save.
        Create();
        Save!.Teams = [.. clubs.Select(club => new SeasonProgressTeam(club))];
        Save.Stats = [TeamStats.OfSquad(myTeam, GameType.Season)];
    }

    public override SeasonProgressTeam? GetTeamById(int id) => MyTable.RowOf(id);
    public override void Sort() => MyTable.SortTable(new SeasonProgressComparer());
}
