/*
 * Checks how virtual cameras steer the real one, and how a director switches them in a timed
 * sequence. The brain sits beside the real camera and moves that object to the chosen virtual
 * camera, so the tests read the position of the eye. Time passes only through host.Frame, at 60
 * frames to the second, so frame counts stand for blend times and cue times. Each test opens its
 * Host before it places anything.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Tests.Engine.View;

public class DirectionTests
{
    private static (GameObject Eye, CameraBrain Brain) PlaceEye()
    {
        var brain = new CameraBrain();
        return (Tree.Place(new GameObject("eye") { Components = [new Camera(), brain] }), brain);
    }

    /// <summary>
    /// Position and field of view both derive from x, so either tells which camera is shown: x = 10
    /// gives a field of view of 30.
    /// </summary>
    private static GameObject PlaceVirtual(float x, float blend = 0, bool isActive = true, int priority = 0) => Tree.Place(new GameObject($"at {x}")
    {
        Position = new(x, 0, 0),
        Active = isActive,
        Components = [new VirtualCamera { BlendTime = blend, Priority = priority, FieldOfView = 20 + x }],
    });

    private static void Run(Host host, int frames)
    {
        for (int i = 0; i < frames; i++) host.Frame();
    }

    [Fact]
    public void The_view_glides_to_the_camera_that_was_enabled_last()
    {
        using var host = new Host();
        var (eye, brain) = PlaceEye();
        PlaceVirtual(0, blend: 1);
        host.Frame();
        Assert.False(brain.IsBlending);
        var next = PlaceVirtual(10, blend: 1, isActive: false);
        // Turning it on after the other camera has been shown makes it the latest one enabled,
        // which starts the blend.
        next.Active = true;
        // Half of the one-second blend from 0 to 10 has passed, hence about 5. The 32 frames that
        // follow carry it beyond its end.
        Run(host, 30);
        Assert.Equal(5, eye.WorldPosition.X, 0.3f);
        Assert.True(brain.IsBlending);
        Run(host, 32);
        Assert.Equal(10, eye.WorldPosition.X, 0.001f);
        Assert.Equal(30, eye.Need<Camera>().FieldOfView, 0.001f);
        next.Active = false;
        Run(host, 70);
        Assert.Equal(0, eye.WorldPosition.X, 0.001f);
    }

    [Fact]
    public void The_higher_priority_is_shown_whatever_is_turned_on_later()
    {
        using var host = new Host();
        var (eye, _) = PlaceEye();
        PlaceVirtual(4, priority: 1);
        // It comes later but has the default priority 0, so it must lose to the camera at 4.
        // Without a blend time, one frame is enough to see the result.
        PlaceVirtual(8);
        host.Frame();
        Assert.Equal(4, eye.WorldPosition.X);
    }

    [Fact]
    public void A_virtual_camera_keeps_its_distance_and_its_aim()
    {
        using var host = new Host();
        var ball = Tree.Place(new GameObject("ball"));
        var group = Tree.Place(new GameObject("group")
        {
            Components = [new TargetGroup
            {
                // The weighted centre is (3 * 0 + 1 * 8) / 4 = 2, with a default weight of 1. The
                // last member has no target and must not shift it.
                Members = [new() { Target = ball, Weight = 3 }, new() { Target = Tree.Place(new GameObject("player") { Position = new(8, 0, 0) }) }, new()],
            }],
        });
        var filming = Tree.Place(new GameObject("filming")
        {
            Components = [new VirtualCamera { Follow = group, LookAt = ball, PositionStage = new() { FollowOffset = new(0, 10, -10) }, AimStage = new() }],
        });
        Run(host, 120);
        Assert.Equal(2, filming.WorldPosition.X, 0.01f);
        // The ball lies at the origin, so the negated position of the camera points at it.
        Assert.True(Vector3.Distance(Vector3.Normalize(-filming.WorldPosition), filming.Forward) < 0.01f);
    }

    [Fact]
    public void A_sequence_shows_its_shots_and_calls_its_cues_once()
    {
        using var host = new Host();
        GameObject first = PlaceVirtual(1, isActive: false), second = PlaceVirtual(2, isActive: false);
        var director = new Director();
        Tree.Place(new GameObject("director") { Components = [director] });
        int cues = 0, ends = 0;
        director.Finished.Add(() => ends++);
        // After 45 frames, or 0.75 seconds, the cue at 0.25 and the change of shot at 0.5 are
        // past. After 75 frames the length of 1 second is over too.
        var film = new Sequence(1) { Shots = [new(0, first), new(0.5f, second)], Cues = [new(0.25f, () => cues++)] };
        director.Play(film);
        Assert.True(first.Active);
        Run(host, 45);
        Assert.Equal((false, true, 1), (first.Active, second.Active, cues));
        Run(host, 30);
        Assert.Equal((false, false, 1, 1), (second.Active, director.IsPlaying, cues, ends));
        director.Play(film);
        // Stopping early turns the shot off but doesn't count as finishing, so ends stays at 1.
        director.Stop();
        Assert.Equal((false, 1), (first.Active, ends));
    }
}
