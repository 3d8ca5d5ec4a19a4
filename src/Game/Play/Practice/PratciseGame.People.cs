using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Who plays in a level: footballers of the chosen team against those of an equally strong one, who wear its other kit.
public partial class PratciseGame
{
    private TeamDefinition? _selectedTeam;
    private Roster? _own, _opponents;
    private Kit? _kit, _enemyKit;

    private void ChooseTeam()
    {
        int team = (Cup?.TeamId ?? GameData.GetInt(Core.SelectedCareerTeamIDKey)) is > 0 and var chosen ? chosen : DefaultTeamId;
        _selectedTeam = Database.Teams.GetTeamById(team) ?? Database.Teams.GetTeamById(DefaultTeamId);
        (_kit, _enemyKit) = Kits();
        if (_selectedTeam is not { } own) return;
        (_own, _opponents) = (new(own), new(Database.Teams.GetTeamById(Database.Teams.GetEqual(own.ID))!));
    }

    /// <summary>The user's kit, and another one of the same team for the opponents: the home kit only if the away kit looks too much like his.</summary>
    private (Kit?, Kit?) Kits()
    {
        if (_selectedTeam is not { } team) return default;
        GetCurrentKit(out var kit, out int kitId);
        var own = team.Jersey(kit, kitId);
        return (own.Kit, team.Jersey(team.KitAgainst(own.Kit, KitType.Away), 0).Kit);
    }

    private void GetCurrentKit(out KitType kit, out int kitId)
    {
        (kit, kitId) = (KitType.Home, 0);
        KitOwner?.GetCurrentKit(out kit, out kitId);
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
        var roster = team.IsPlayerControlled ? _own : _opponents;
        var kit = isKeeper ? ShowChance.Pick(Kit.StandingOut(Database.Teams.GoalieJerseys2ndGen, _kit!, _enemyKit!))
            : team.IsPlayerControlled ? _kit!
            : _enemyKit!;
        return RosterLook.Of(roster?.Draw(isKeeper), roster?.Team, TeamSide.Home, kit, number, isKeeper, roster?.CaptainId ?? 0);
    }

    /// <summary>Hands out the players of a team: the captain first, then all others from last to first.</summary>
    private sealed class Roster
    {
        private const int Size = 11;

        private readonly TeamPlayerDefinition[] _entries;
        private int _next = 1;

        public Roster(TeamDefinition team)
        {
            (Team, CaptainId) = (team, Database.Players.GetTeamCaptainId(team.ID));
            var all = Database.Players.GetPlayersByTeamId(team.ID, reverse: true).ToArray();
            var keeper = all.Length > 0 ? all[^1] : null;
            var captain = Array.Find(all, entry => entry.PlayerId == CaptainId);
            _entries = [.. new[] { keeper, captain }.Concat(all).OfType<TeamPlayerDefinition>().Distinct().Take(Size)];
        }

        public TeamDefinition Team { get; }
        public int CaptainId { get; }

        public TeamPlayerDefinition? Draw(bool isKeeper)
        {
            var entry = _entries.ElementAtOrDefault(isKeeper ? 0 : _next);
            if (!isKeeper && _entries.Length > 1) _next = _next + 1 < _entries.Length ? _next + 1 : 1;
            return entry;
        }
    }
}
