namespace Vantrel.Kickvale;

/// <summary>The pyramid of the real career: ten leagues that the player's club climbs over many seasons.</summary>
public sealed partial class RealCareerProgress()
    : LeagueProgress<RealCareerProgressSave>(Core.RealCareerSaveFileName, Core.RealCareerProgressIndexKey, 1, Core.RealCareerVersionKey)
{
    protected override string TeamKey => Core.SelectedRealCareerTeamIDKey;
    protected override SeasonProgressTeam[] MyTable => Save?.MyLeague?.Teams ?? [];

    /// <summary>Creates the pyramid. The first clubs form the lowest league, where the player starts.</summary>
    public void Create(int maxLeagues, int teamsPerLeague, IEnumerable<int> clubs)
    {
        Create();
        Save!.MyLeagueId = maxLeagues;
        Save.Leagues = [.. clubs.Chunk(teamsPerLeague).Take(maxLeagues).Select((teams, i) => new RealCareerProgressLeague(maxLeagues - i, teams)).Reverse()];
        Save.SetupTeamStats();
        CreateSeasonObjectives();
    }

    public override SeasonProgressTeam? GetTeamById(int id) => Save?.GetTeamById(id);
    public override int GetPosition(int id) => Save?.GetPosition(id) ?? 0;
    protected override TeamStats[] Squads => Save?.Stats ?? [];
    public override void Sort() => Save?.SortAll();
}
