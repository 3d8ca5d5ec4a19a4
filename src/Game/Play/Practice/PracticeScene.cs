/*
 * Builds the object tree shared by all levels and returns its root, without starting anything.
 * Teams, controls and screen are created first, because each is needed twice: PratciseGame gets
 * the part it works with, and the root gets the object as a child.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The scene of all levels. The ground and the level itself are added once it has started.</summary>
public static class PracticeScene
{
    public static GameObject Create()
    {
        Team mine = CreateTeam(), others = CreateTeam();
        var (markers, own, receiver, enemy) = ControlsTemplate.CreateMarkers();
        var (chase, tackleLine) = ControlsTemplate.CreateTackleLine();
        var (aiming, arrow) = ControlsTemplate.CreateAimingArrow();
        var (names, name) = PlayerNameDisplayDC.Create();
        var screen = new LevelScreen();
        // A control added here usually needs both entries: a reference in PratciseGame alone
        // leaves its object outside this tree.
        return new("level")
        {
            Components =
            [
                // Stars, verdicts and results need the place at the top edge.
                new AchievementPause(),
                new PratciseGame
                {
                    TeamA = mine, TeamB = others, GameSettings = new(), PlayerSelector = own, ReceiverSelector = receiver, EnemyPlayerSelector = enemy,
                    TackleLine = tackleLine, PenaltyArrow = arrow, Screen = screen, PlayerName = name,
                },
            ],
            Children =
            [
                AudioManager.Create(), CameraTemplate.Create(), mine.Object, others.Object, .. BallTemplate.CreateSet(drivesPasses: false),
                ControlsTemplate.Create(), markers, chase, aiming, names, screen.Object,
            ],
        };
    }

    private static Team CreateTeam()
    {
        var team = new Team();
        // The new object can be discarded, since Create reaches it through the team's Object.
        // PracticeAI only ticks the players, so their decisions stay with the level.
        _ = new GameObject("team") { Components = [team, new PracticeAI()] };
        return team;
    }
}
