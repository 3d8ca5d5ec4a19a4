/*
 * Builds the object tree of a practice match: two 4-3-3 teams with SparringAI, stadium, crowd,
 * camera and ball, run by a SparringMatch. The same tree serves for playing and for watching; with
 * isPlayed false the left team isn't handed to the user, and the controls, markers and pause
 * window stay out of the scene.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Two teams and a ball for trying things out.</summary>
public static class TrainingGround
{
    /// <summary>
    /// Database ids, not positions in the team list; LineUp has a fallback for an id that isn't
    /// found.
    /// </summary>
    private const int HomeTeam = 133, AwayTeam = 32;

    public static GameObject Create() => Create(isPlayed: true);

    /// <param name="isPlayed">The user controls one of the teams; otherwise both are played by the AI.</param>
    public static GameObject Create(bool isPlayed)
    {
        Team left = CreateTeam(), right = CreateTeam();
        left.IsPlayerControlled = isPlayed;
        // These are created even when nobody plays, because SparringMatch is given their
        // components either way. Their objects join the tree only if isPlayed.
        var (markers, own, enemy) = ControlsTemplate.CreateMarkers();
        var (chase, tackleLine) = ControlsTemplate.CreateTackleLine();
        var (aiming, arrow) = ControlsTemplate.CreateAimingArrow();
        // One factory shared by both line-ups.
        var regions = new RegionFactory();
        var (namesCanvas, names) = PlayerNameDisplay.Create();
        return new("training ground")
        {
            Components =
            [
                new GameStats(),
                new SparringMatch
                {
                    TeamA = left, TeamB = right, GameSettings = new(), Home = LineUp(HomeTeam, KitType.Home, 0), Away = LineUp(AwayTeam, KitType.Away, 1),
                    PlayerSelector = own, EnemyPlayerSelector = enemy, TackleLine = tackleLine, PenaltyArrow = arrow, PlayerNames = names,
                },
            ],
            Children =
            [
                AudioManager.Create(),
                StadiumTemplate.Create(StadiumPlan.Kingdom),
                CrowdTemplate.Create(StadiumPlan.Kingdom),
                CameraTemplate.Create(),
                left.Object, right.Object,
                namesCanvas,
                .. BallTemplate.CreateSet(),
                .. isPlayed ? (GameObject[])[ControlsTemplate.Create(), markers, chase, aiming, TrainingPause.Create()] : [],
            ],
        };

        // The number goalie picks the goalkeeper's jersey and also the substitute team: if id 133
        // is missing, the home side becomes Teams[0], and the away side Teams[1] if 32 is.
        LineUp LineUp(int team, KitType kit, int goalie) => new()
        {
            FieldPlayer = PlayerObject.FieldPlayer,
            Goalkeeper = PlayerObject.Goalkeeper,
            Regions = regions,
            Team = Database.Teams.GetTeamById(team) ?? Database.Teams.Teams[goalie],
            GoalieJersey = Database.Teams.GoalieJerseys2ndGen[goalie],
            KitType = kit,
        };
    }

    private static Team CreateTeam()
    {
        var team = new Team { AiFormation = Formations.FourThreeThree };
        // The new object needs no variable: Create reaches it through team.Object and puts it into
        // the tree.
        _ = new GameObject("team") { Components = [team, new SparringAI()] };
        return team;
    }
}
