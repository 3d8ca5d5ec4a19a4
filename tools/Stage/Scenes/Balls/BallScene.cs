/*
 * Builds a stadium with two teams, a ball and a LaunchDrill that kicks it through a list of
 * launches. The at option picks one fixed penalty instead of the drawn list. When the drill is
 * done it calls Leave, which opens the scene again with the same launches and the tallies so far,
 * or quits after the last round.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>
/// Launches of every kind in a stadium, with their predicted flights. Afterwards the scene is left and entered again for the same launches.
/// --set launches=2000, mass=2, rounds=2; at=net|post shows one shot from nearby.
/// </summary>
public sealed class BallScene : IStageScene
{
    private static readonly SKColor[] s_colours =
        [Palette.Energy, SKColors.White, SKColors.OrangeRed, SKColors.Gold, SKColors.DeepSkyBlue, SKColors.HotPink, SKColors.MediumPurple];

    public string Name => "ball";

    public GameObject Build(StageOptions options) => options.Get("at", "") switch
    {
        "" => Build(options, [.. Enumerable.Range(0, (int)options.Get("launches", 2000)).Select(Launch.Draw)], []),
        "net" => Shot(options, 12, 13),
        "post" => Shot(options, 28.9f, 6),
        var place => throw new FormatException($"No shot goes to \"{place}\"."),
    };

    /// <summary>
    /// Left keeps its default of false, so both fixed shots go towards the right goal.
    /// </summary>
    private GameObject Shot(StageOptions options, float yaw, float elevation) =>
        Build(options, [new(LaunchKind.Penalty, new(PitchSize.PenaltySpot, 0, 0), new(yaw, elevation, 0), 0.5f)], []);

    private GameObject Build(StageOptions options, Launch[] launches, IReadOnlyList<LaunchTally> before)
    {
        // Adds a fresh tally behind the earlier ones; the drill counts into the last and describes
        // them all.
        IReadOnlyList<LaunchTally> rounds = [.. before, new()];
        // A list of one launch, also from launches=1, gets the near camera and no trails.
        bool isNear = launches.Length == 1;
        Team left = new(), right = new();
        var trails = isNear ? [] : s_colours.Select(c => new Trail(c)).ToArray();
        // Tests for the key, so that without the option the template chooses the mass.
        var ball = options.Settings.ContainsKey("mass") ? BallTemplate.CreateSet(options.Get("mass", 1f)) : BallTemplate.CreateSet();
        // LaunchDrill fetches this watch from Ball.Instance and needs it for every launch.
        ball[0].Add(new FlightWatch());
        var (eye, seen, degrees) = isNear ? (new Vector3(88, 6, 3), new Vector3(103, 4, -7), 40f) : (new(0, 55, -105), new(0, 0, -8), 52);
        return new(Name)
        {
            Components = [new LaunchDrill { TeamA = left, TeamB = right, Launches = launches, Trails = trails, Rounds = rounds, Finished = Leave }],
            Children =
            [
                StadiumTemplate.Create(StadiumPlan.Kingdom),
                CrowdTemplate.Create(StadiumPlan.Kingdom),
                new("camera") { Position = eye, Rotation = Geometry.LookAlong(seen - eye), Components = [new Camera { FieldOfView = degrees, Far = 1500 }] },
                new("left") { Components = [left] },
                new("right") { Components = [right] },
                .. trails.Select(t => new GameObject("flight") { Components = [t], Children = [t.Ring] }),
                .. ball,
            ],
        };

        // With the default of 2 rounds, the first visit holds one tally and reopens the scene, and
        // the second holds two and quits.
        void Leave()
        {
            if (rounds.Count < options.Get("rounds", 2)) Host.Current.Scenes.Open(Name, () => Build(options, launches, rounds));
            else Host.Current.Quit();
        }
    }
}
