/*
 * Assembles a stadium, its crowd, a ball, two teams and a camera; derived classes only supply a
 * name and a plan. The "camera" setting is used twice: Eye takes its viewpoint from it, and Build
 * the point around which the teams run, so that there are players in the picture.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Stadiums;

/// <summary>
/// A stadium with its crowd and two teams. --set time=day|afternoon|evening|night|rain|snow,
/// camera=television|goal|grass|stand|crowd|neighbour|net, shot=1 for a ball into the right goal, joy=0..1, "home=plain #15203A #15203A
/// #FFFFFF" and away for their shirts.
/// </summary>
public abstract class StadiumScene(string name, StadiumPlan plan) : IStageScene
{
    public string Name => name;

    public GameObject Build(StageOptions options)
    {
        var crowd = CrowdTemplate.Create(plan);
        crowd.Need<CrowdPicture>().HomeJoy = options.Get("joy", 0.1f);
        var ball = BallTemplate.Create();
        bool isShot = options.Get("shot", 0) > 0;
        // A shot starts low at x = 80 and flies on towards larger x. Otherwise the ball starts at
        // a height of 4 and gets no velocity here.
        ball.Position = isShot ? new(80, 1, -2) : new(31, 4, -8);
        if (isShot) ball.Need<Body>().Velocity = new(70, 13, 14);
        string camera = options.Get("camera", "television");
        // The team centre follows the views that look at a particular part of the field; the other
        // views share x = 45.
        var place = camera switch { "grass" => new Vector3(30, 0, 8), "net" => new(70, 0, 0), "goal" => new(-50, 0, 0), _ => new(45, 0, 0) };
        return new(name)
        {
            Children =
            [
                StadiumTemplate.Create(plan), crowd, ball, .. Jogger.Teams(place, options.Get("home", Jogger.Home), options.Get("away", Jogger.Away)),
                Eye(camera),
            ],
        };
    }

    private static GameObject Eye(string camera)
    {
        // Position, target and field of view. The first arm spells out its types, from which the
        // shorter arms take theirs. An unknown name gets the same view as "television".
        var (from, to, degrees) = camera switch
        {
            "goal" => (new Vector3(-128, 17, -6), new Vector3(-60, 3, 2), 46f),
            "grass" => (new(33, 1.9f, -26), new(30, 3.2f, 0), 34),
            "crowd" => (new(52, 7, 58), new(58, 9, 90), 40),
            "neighbour" => (new(52, 7.5f, 69), new(56, 8, 90), 40),
            "stand" => (new(-60, 60, -112), new(20, 10, 20), 62),
            "net" => (new(84, 5, -18), new(104, 5, 2), 42),
            _ => (new(44, 38, -92), new(48, 1, 2), 30),
        };
        // The target serves only to give a direction, so its distance from the camera has no
        // effect on the view. Only the grass view sets a SharpUpTo other than 0.
        return new("eye")
        {
            Position = from,
            Rotation = Geometry.LookAlong(to - from),
            Components = [new Camera { FieldOfView = degrees, Far = 1500, SharpUpTo = camera == "grass" ? 45 : 0 }],
        };
    }
}
