using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Who plays in a level: footballers of the chosen team, in its kits.
public partial class PratciseGame
{
    private const int RosterSize = 11;

    private TeamDefinition? _selectedTeam;
    private TeamPlayerDefinition[] _pDefs = [];
    private Kit? _kit, _enemyKit;
    private int _captainId, _defCounter = 1;

    private void ChooseTeam()
    {
        int team = (Cup?.TeamId ?? GameData.GetInt(Core.SelectedCareerTeamIDKey)) is > 0 and var chosen ? chosen : DefaultTeamId;
        _selectedTeam = Database.Teams.GetTeamById(team) ?? Database.Teams.GetTeamById(DefaultTeamId);
        (_kit, _enemyKit) = Kits();
        InitPlayerDefinitions();
    }

    /// <summary>The user's kit, and another one of the same team for the opponents.</summary>
    private (Kit?, Kit?) Kits()
    {
        if (_selectedTeam is not { } team) return default;
        GetCurrentKit(out var kit, out int kitId);
        var own = team.Jersey(kit, kitId);
        return (own.Kit, team.GetCorrectJersey(own.Kit).Kit);
    }

    private void GetCurrentKit(out KitType kit, out int kitId)
    {
        (kit, kitId) = (KitType.Home, 0);
        KitOwner?.GetCurrentKit(out kit, out kitId);
    }

    /// <summary>The goalkeeper first, then the captain, then all others from last to first.</summary>
    private void InitPlayerDefinitions()
    {
        if (_selectedTeam == null) return;
        _captainId = Database.Players.GetTeamCaptainId(_selectedTeam.ID);
        var roster = Database.Players.GetPlayersByTeamId(_selectedTeam.ID, reverse: true).ToArray();
        var keeper = roster.Length > 0 ? roster[^1] : null;
        var captain = Array.Find(roster, entry => entry.PlayerId == _captainId);
        _pDefs = [.. new[] { keeper, captain }.Concat(roster).OfType<TeamPlayerDefinition>().Distinct().Take(RosterSize)];
    }

    /// <summary>Creates a footballer for one of the level's teams, with his own face, name and number.</summary>
    public SoccerPlayer CreatePlayer(Team team, int number, bool isKeeper = false) =>
        Create(team, number, isKeeper ? PlayerObject.Goalkeeper : PlayerObject.FieldPlayer, isKeeper);

    /// <summary>Creates a goalkeeper who never has to make a save and kicks like any other player.</summary>
    public SoccerPlayer CreateKickingKeeper(Team team) => Create(team, 1, PlayerObject.FieldPlayer, isKeeper: true);

    private SoccerPlayer Create(Team team, int number, PlayerTemplate template, bool isKeeper)
    {
        var tree = template.Create(LookOf(team, number, isKeeper));
        tree.SetParent(team.Object, keepWorld: false);
        var player = tree.Need<SoccerPlayer>();
        player.SetupDataPratcise(team, number);
        player.Setup();
        return player;
    }

    private FigureLook LookOf(Team team, int number, bool isKeeper)
    {
        var entry = _pDefs.ElementAtOrDefault(isKeeper ? 0 : _defCounter);
        if (!isKeeper && _pDefs.Length > 1) _defCounter = _defCounter + 1 < _pDefs.Length ? _defCounter + 1 : 1;
        var kit = isKeeper ? ShowChance.Pick(Kit.StandingOut(Database.Teams.GoalieJerseys2ndGen, _kit!, _enemyKit!))
            : team.IsPlayerControlled ? _kit!
            : _enemyKit!;
        return RosterLook.Of(entry, _selectedTeam, TeamSide.Home, kit, number, isKeeper, _captainId);
    }
}
