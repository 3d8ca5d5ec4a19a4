/*
 * Builds the object tree of a practice match: the match with its two line-ups, the stadium and
 * crowd, a camera that follows the ball, both teams and the ball set.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Two teams and a ball, to play with until the menus lead to matches.</summary>
public static class TrainingGround
{
    private const int HomeTeam = 133, AwayTeam = 32;

    public static GameObject Create()
    {
        Team left = CreateTeam(), right = CreateTeam();
        var regions = new RegionFactory();
        return new("training ground")
        {
            Components = [new GameStats(), new SparringMatch { TeamA = left, TeamB = right, GameSettings = new(), Home = LineUp(HomeTeam, KitType.Home, 0), Away = LineUp(AwayTeam, KitType.Away, 1) }],
            Children =
            [
                StadiumTemplate.Create(StadiumPlan.Kingdom),
                CrowdTemplate.Create(StadiumPlan.Kingdom),
                new("camera") { Position = new(0, 40, -88), Angles = new(23, 0, 0), Components = [new Camera { FieldOfView = 32 }, new SparringView()] },
                left.Object, right.Object,
                .. BallTemplate.CreateSet(),
            ],
        };

        // The index picks the goalkeeper's jersey and also the team to use when the id isn't
        // found, so the two sides fall back on different entries, 0 and 1.
        LineUp LineUp(int team, KitType kit, int goalie) => new()
        {
            FieldPlayer = PlayerObject.FieldPlayer,
            Goalkeeper = PlayerObject.FieldPlayer,
            Regions = regions,
            Team = Database.Teams.GetTeamById(team) ?? Database.Teams.Teams[goalie],
            GoalieJersey = Database.Teams.GoalieJerseys2ndGen[goalie],
            KitType = kit,
        };
    }

    private static Team CreateTeam()
    {
        var team = new Team { AiFormation = Formations.FourFourTwo };
        // The object needs no variable, because Create reaches it through the team's Object when
        // it lists the children.
        _ = new GameObject("team") { Components = [team, new SparringAI()] };
        return team;
    }
}
