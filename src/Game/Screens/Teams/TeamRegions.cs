namespace Vantrel.Kickvale.UI;

/// <summary>Fills a grid with teams and lets the player page through their regions.</summary>
internal sealed class TeamRegions
{
    private readonly TeamGrid _grid;

    public TeamRegions(TeamGrid grid)
    {
        _grid = grid;
        grid.Region.Stepped.Add(by =>
        {
            MainMenu.Click();
            Region = Groups[(Array.IndexOf(Groups, Region) + by + Groups.Length) % Groups.Length];
            Show(0);
        });
    }

    public static TeamTypeFlag[] Groups { get; } = [TeamTypeFlag.Europe, TeamTypeFlag.America, TeamTypeFlag.Other];

    public TeamType Type { get; set; } = TeamType.Club;
    /// <summary>A region, or a cup with a fixed list of teams, which has no pages.</summary>
    public TeamTypeFlag Region { get; set; } = TeamTypeFlag.Europe;

    /// <summary>Opens the region of a team.</summary>
    public void Follow(TeamDefinition? team)
    {
        if (team != null) (Type, Region) = (team.Type, Groups.FirstOrDefault(team.HasType, Region));
    }

    /// <param name="chosen">If it is not in the list, the first team is selected.</param>
    public void Show(int chosen)
    {
        int at = Array.IndexOf(Groups, Region);
        _grid.Region.IsFixed = at < 0;
        _grid.Region.Place = (at, at < 0 ? 0 : Groups.Length);
        _grid.Region.Value.Text = Loc.Get(Region switch
        {
            TeamTypeFlag.Europe => "label_europe",
            TeamTypeFlag.America => "label_america",
            TeamTypeFlag.Copa => "gamemode_copa",
            TeamTypeFlag.LoC => "gamemode_loc",
            TeamTypeFlag.Euro => "gamemode_euro",
            TeamTypeFlag.Qatar => "gamemode_qatar",
            _ => "label_others",
        });
        _grid.Show(Database.Teams.GetTeamsByType(Type, Region), chosen);
    }
}
