using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>
/// Launches of every kind in a stadium, with the flights that were foreseen. Once all are done the scene is left and entered again for the same launches.
/// --set launches=2000, mass=2, rounds=2
/// </summary>
public sealed class BallScene : IStageScene
{
    private static readonly SKColor[] s_colours =
        [Palette.Energy, SKColors.White, SKColors.OrangeRed, SKColors.Gold, SKColors.DeepSkyBlue, SKColors.HotPink, SKColors.MediumPurple];

    public string Name => "ball";

    public GameObject Build(StageOptions options)
    {
        var launches = Enumerable.Range(0, (int)options.Get("launches", 2000)).Select(Launch.Draw).ToArray();
        return Build(options, launches, []);
    }

    private GameObject Build(StageOptions options, Launch[] launches, IReadOnlyList<LaunchTally> before)
    {
        IReadOnlyList<LaunchTally> rounds = [.. before, new()];
        Team left = new(), right = new();
        var trails = s_colours.Select(c => new Trail(c)).ToArray();
        var ball = options.Settings.ContainsKey("mass") ? BallTemplate.CreateSet(options.Get("mass", 1f)) : BallTemplate.CreateSet();
        ball[0].Add(new FlightWatch());
        return new(Name)
        {
            Components = [new LaunchDrill { TeamA = left, TeamB = right, Launches = launches, Trails = trails, Rounds = rounds, Finished = Leave }],
            Children =
            [
                StadiumTemplate.Create(StadiumPlan.Kingdom),
                new("camera") { Position = new(0, 80, -150), Rotation = Geometry.LookAlong(new(0, -80, 140)), Components = [new Camera { FieldOfView = 36, Far = 1500 }] },
                new("left") { Components = [left] },
                new("right") { Components = [right] },
                .. trails.Select(t => new GameObject("flight") { Components = [t] }),
                .. ball,
            ],
        };

        void Leave()
        {
            if (rounds.Count < options.Get("rounds", 2)) Host.Current.Scenes.Open(Name, () => Build(options, launches, rounds));
            else Host.Current.Quit();
        }
    }
}
