namespace Vantrel.Kickvale;

/// <summary>The emblems of all teams, small enough to be shown by the dozen.</summary>
public sealed class TeamLogoDatabase
{
    private readonly Dictionary<int, TeamLogo> _items;

    public TeamLogoDatabase(TeamDatabase teams) => _items = teams.AllTeams
        .Where(team => team.FlagWords.Length > 0)
        .ToDictionary(team => team.ID, team => new TeamLogo(team.ID, Heraldry.SmallSprite(team.FlagWords)));

    public IEnumerable<TeamLogo> AllItems => _items.Values;
    public TeamLogo? GetLogo(int teamId) => _items.GetValueOrDefault(teamId);
}
