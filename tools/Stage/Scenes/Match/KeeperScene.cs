/*
 * Builds the scene for KeeperDrill: a stadium, a camera, the ball set and two teams, of which only
 * the keeping one gets players from templates. The teams and the shooter are created first because
 * each is used twice, as a component in the tree and as a reference held by the drill, and both
 * must be the same object.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match;

/// <summary>A goalkeeper and one shot after another; counts the results. --set shots=1000; with passed=1, each shot follows a pass across the area.</summary>
public sealed class KeeperScene : IStageScene
{
    public string Name => "keeper";

    public GameObject Build(StageOptions options)
    {
        // The formation holds a single position, number 0 of the 4-4-2.
        Team shooting = new(), keeping = new() { AiFormation = new(Formations.FourFourTwo.Position(0)) };
        // Only this component goes into the tree, not a player template; the drill needs him as
        // the ball's last owner.
        var shooter = new SoccerPlayer { Type = FieldObjectType.FieldPlayer };
        var team = Database.Teams.Teams[0];
        return new("keeper")
        {
            Components =
            [
                new KeeperDrill
                {
                    // Any value of "passed" above 0 turns the passes on.
                    TeamA = shooting, TeamB = keeping, Shots = (int)options.Get("shots", 1000),
                    AfterPass = options.Get("passed", 0f) > 0,
                    Shooter = shooter,
                    Keepers = new()
                    {
                        FieldPlayer = PlayerObject.FieldPlayer, Goalkeeper = PlayerObject.Goalkeeper, Regions = new(),
                        Team = team, GoalieJersey = Database.Teams.GoalieJerseys2ndGen[0],
                    },
                },
            ],
            Children =
            [
                StadiumTemplate.Create(StadiumPlan.Kingdom),
                new("camera") { Position = new(52, 12, -10), Angles = new(10, 78, 0), Components = [new Camera { FieldOfView = 30 }] },
                new("shooting") { Components = [shooting] },
                new("shooter") { Components = [shooter] },
                new("keeping") { Components = [keeping] },
                .. BallTemplate.CreateSet(),
            ],
        };
    }
}
