/*
 * Builds the object tree of the sandbox from the teams stored in SandboxTeams.Current. Teams,
 * regions and recorder are made first, because the game, its line-ups and the tools all hold
 * references to the same instances. The tree then joins them with the stadium, camera, ball,
 * thought lines and team popup.
 */
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>The workshop for the AI: a match of two computer teams with everything needed to stop it, arrange it and ask for reasons.</summary>
public static class SandboxScene
{
    public static GameObject Create()
    {
        var chosen = SandboxTeams.Current;
        GameInfo.Instance.ResetGame();
        // One template per side supplies the team as well as its field players and goalkeeper, so
        // the generation is the same throughout a side.
        TeamTemplate home = TeamTemplate.Of(chosen.Home.Generation), away = TeamTemplate.Of(chosen.Away.Generation);
        Team left = home.Create(), right = away.Create();
        var factory = RegionFactory.OfMatch();
        var recorder = new ReplayManagerAiTest();
        // The fallback indices differ, so two missing ids aren't both replaced by the same entry.
        TeamDefinition host = TeamOf(chosen.Home.Team, 0), guest = TeamOf(chosen.Away.Team, 1);
        // The guests' kit is chosen against this one, so the hosts' kit has to be known first.
        var kit = host.Jersey(KitType.Home, 0).Kit;
        var game = new AiTest
        {
            TeamA = left,
            TeamB = right,
            GameSettings = new(),
            ReplayManager = recorder,
            Home = LineUp(home, host, KitType.Home, 0),
            Away = LineUp(away, guest, guest.KitAgainst(kit, KitType.Away), 1),
        };
        var ball = BallTemplate.CreateSet();
        var (lopta, mouse) = (new Lopta(), new SandboxMouse());
        ball[0].Add(lopta);
        var lines = new ThoughtLines(game, recorder) { Frame = Engine.Interface.Frame.Fill() };
        // Shared by two components: the tools open it, and the time bar ignores its keys while it
        // is enabled.
        var teams = new QuickMatch();
        var grid = new SandboxGrid { Game = game };
        return new("sandbox")
        {
            Components =
            [
                new GameStats(), game, recorder, mouse, new DebugInputManager(),
                grid,
                new SandboxTools { Game = game, Lines = lines, Mouse = mouse, Lopta = lopta, ChooseTeams = teams.Open },
                new SandboxTime { Game = game, Grid = grid, Teams = teams },
            ],
            Children =
            [
                AudioManager.Create(),
                new("regions") { Components = [factory] },
                StadiumTemplate.Create(StadiumPlan.Kingdom),
                CameraTemplate.Create(),
                left.Object, right.Object,
                .. ball,
                new Engine.Interface.Canvas("thoughts") { TakesPointer = false, TakesKeys = false, SortingOrder = 5, Children = [lines] },
                teams,
            ],
        };

        // Both line-ups share the one region factory. The jersey index, 0 or 1, gives each
        // goalkeeper his own entry in the list.
        LineUp LineUp(TeamTemplate template, TeamDefinition team, KitType worn, int jersey) => new()
        {
            FieldPlayer = template.FieldPlayer,
            Goalkeeper = template.Goalkeeper,
            Regions = factory,
            Team = team,
            GoalieJersey = Database.Teams.GoalieJerseys2ndGen[jersey],
            KitType = worn,
        };
    }

    /// <summary>A team that no longer exists is replaced.</summary>
    private static TeamDefinition TeamOf(int id, int instead) => Database.Teams.GetTeamById(id) ?? Database.Teams.Teams[instead];
}
