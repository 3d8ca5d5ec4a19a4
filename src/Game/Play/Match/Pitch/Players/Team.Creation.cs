/*
 * Fills the team over several frames, so that the work of building players is spread out.
 * CreatePlayers sizes the array and starts Create, which sets up the goalkeeper, then a field
 * player for each other formation position, and reports back at the end. Place builds a player and
 * stores him; TakePlace gives him his position and stands him on the pitch. Until then, the array
 * holds nulls, which other code has to skip. The team's sides must be set beforehand.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Creates the players one per frame, each with his own face, name and number.
public partial class Team
{
    public bool IsCreatingPlayers { get; private set; }

    public void CreatePlayers(LineUp lineUp, Action<Team>? finished = null)
    {
        // A call during creation is dropped, and its callback never runs.
        if (IsCreatingPlayers) return;
        IsCreatingPlayers = true;
        TeamDefinition = lineUp.Team;
        // Sets the field, not Players, whose setter would notify the AI while the array is still
        // all null.
        _players = [.. new SoccerPlayer?[Generation == TeamGeneration.Second ? AiFormation!.NumPositions : Formation!.Positions.Count]];
        StartRoutine(Create(lineUp, finished));
    }

    private IEnumerator<Wait> Create(LineUp lineUp, Action<Team>? finished)
    {
        var roster = Database.Players.GetPlayersByTeamId(lineUp.Team.ID).ToArray();
        Jersey = lineUp.Team.Jersey(lineUp.KitType, lineUp.KitId).Kit;
        yield return Wait.Frame;

        var keeper = Place(lineUp.Goalkeeper, lineUp, roster, 1, isKeeper: true);
        if (Generation == TeamGeneration.Second) keeper.SetupFormation(AiFormation!.FindPosition(TeamPositionType.Goalkeeper, TeamPositionSide.Unknown), false);
        else keeper.SetupFormation(lineUp.Regions, Formation!.GetPositionByRole(PlayerRolePosition.Goalkeeper, PlayerRoleSide.Center), false);
        SetupBrankarByFieldSide();

        int number = 2;
        // Slots and numbers advance separately: with the goalkeeper's position at slot 0 of 11,
        // slots 1 to 10 get numbers 2 to 11.
        for (int slot = 0; slot < _players.Length && number <= _players.Length; slot++)
        {
            bool isField = Generation == TeamGeneration.Second
                ? AiFormation!.Position(slot) is { Type: not TeamPositionType.Goalkeeper }
                : Formation!.Positions[slot].Role.Position != PlayerRolePosition.Goalkeeper;
            if (!isField) continue;
            yield return Wait.Frame;
            var player = Place(lineUp.FieldPlayer, lineUp, roster, number++, isKeeper: false);
            TakePlace(player, slot, lineUp);
        }
        TeamAI?.SetupPlayers();
        IsCreatingPlayers = false;
        finished?.Invoke(this);
    }

    private void TakePlace(SoccerPlayer player, int slot, LineUp lineUp)
    {
        player.Object.Rotation = System.Numerics.Quaternion.Identity;
        if (Generation == TeamGeneration.Second) player.SetupFormation(AiFormation!.Position(slot), false);
        else player.SetupFormation(lineUp.Regions, Formation!.Positions[slot], false);
        bool atHome = Generation == TeamGeneration.Second && !GameBase.Current.Rules.TeamsRunIn;
        player.SetPosition(atHome ? player.DefaultFormationPosition : lineUp.StartPosition, useDefaultY: true);
    }

    private SoccerPlayer Place(PlayerTemplate template, LineUp lineUp, TeamPlayerDefinition[] roster, int number, bool isKeeper)
    {
        // Numbers count from 1, indices from 0. A roster that is too short gives a player without
        // an entry.
        var entry = number <= roster.Length ? roster[number - 1] : null;
        var tree = template.Create(RosterLook.Of(entry, lineUp.Team, TeamSide, isKeeper ? lineUp.GoalieJersey : Jersey!, number, isKeeper, lineUp.CaptainId));
        tree.SetParent(Object, keepWorld: false);
        var player = tree.Need<SoccerPlayer>();
        _players = _players.SetItem(number - 1, player);
        player.SetupData(this, number, entry);
        player.Controller?.SetAnimSpeed(GameBase.Current.BaseAnimSpeed);
        return player;
    }
}
