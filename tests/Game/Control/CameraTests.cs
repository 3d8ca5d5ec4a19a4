/*
 * Tests how the camera follows the ball, changes modes and reports the end of its flight to the
 * kickoff. Most tests create a Host, get the camera from Place and then step frames by hand,
 * because movement is smoothed over time; ForceUpdate skips that wait. One test uses a whole
 * Kickabout instead, since it needs players on the pitch.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

public class CameraTests
{
    /// <summary>
    /// Needs a Host to exist already, because it runs one frame on Host.Current, so that the camera
    /// has been updated once before a test uses it.
    /// </summary>
    private static CameraFollowTarget Place()
    {
        var camera = Tree.Place(CameraTemplate.Create()).Need<CameraFollowTarget>();
        Host.Current.Frame();
        return camera;
    }

    [Fact]
    public void The_usual_view_can_be_exchanged_and_comes_back()
    {
        using var host = new Host();
        var camera = Place();
        var seen = new List<int>();
        // Records the index of each change, so the test can check the order and also that nothing
        // else was reported.
        CameraFollowTarget.CameraChanged.Add((_, index) => seen.Add(index));
        camera.ForceChangeCamera();
        camera.SwitchCameraMode(Core.CameraModeFulltime);
        // While the view is exchanged, asking for the default mode gives 24, the exchanged one.
        // Only the second ForceChangeCamera brings the real default back.
        camera.SwitchCameraMode(Core.CameraModeDefault);
        camera.ForceChangeCamera();
        // No mode has this index, so the call must leave no entry in the list.
        camera.SwitchCameraMode(99);
        Assert.Equal([24, Core.CameraModeFulltime, 24, Core.CameraModeDefault], seen);
        Assert.Equal(0.25f, camera.SmoothTime);
    }

    /// <summary>Even if the opponents have played the ball back to the other side.</summary>
    [Fact]
    public void From_behind_the_users_player_stays_in_view()
    {
        using var game = new Kickabout(swipe: true, new Vector2(-25, -30));
        Camera.Main!.Object.Need<CameraFollowTarget>().ForceChangeCamera();
        var carrier = game.Oppose(new(25, 20));
        // Three seconds' worth of play at 60 frames per second, enough for the camera to settle
        // before the positions are measured.
        game.Run(180);
        foreach (var player in (SoccerPlayer[])[game.Friends[0]!, carrier])
        {
            // Viewport coordinates run from 0 to 1 across the screen, so these limits keep a
            // margin at both sides and at one end of the height.
            var seen = Camera.Main.WorldToViewport(player.Position);
            Assert.True(seen is { X: > 0.05f and < 0.95f, Y: > 0.1f and < 1 }, $"{seen}");
        }
    }

    [Fact]
    public void It_runs_ahead_but_stays_over_the_pitch_and_stands_still_when_told()
    {
        using var host = new Host();
        var ball = new GameObject("ball");
        var camera = Place();
        // The camera may move between -60 and 60 in X and between -90 and -40 in Z.
        camera.SetupClampByField(new(-60, 0, -90), new(60, 0, -40));
        camera.SetTarget(ball);
        ball.WorldPosition = new(30, 0, 0);
        for (int i = 0; i < 300; i++) host.Frame();
        // At 45 it leads by 15: three quarters of the way to the edge of its box.
        Assert.Equal(45, camera.Object.WorldPosition.X, 0.5f);
        // Far outside on both axes, so X is held at 60 and Z at -40. ForceUpdate gets there
        // without further frames.
        ball.WorldPosition = new(200, 0, 100);
        camera.ForceUpdate();
        Assert.Equal((60, -40), (camera.Object.WorldPosition.X, camera.Object.WorldPosition.Z));
        camera.Freeze();
        ball.WorldPosition = Vector3.Zero;
        // The ball is back in the middle, so an unfrozen camera would leave X = 60 even on this
        // forced update.
        camera.ForceUpdate();
        Assert.Equal(60, camera.Object.WorldPosition.X);
    }

    [Fact]
    public void A_set_piece_places_the_camera_at_the_height_of_its_mode()
    {
        using var host = new Host();
        var camera = Place();
        var before = camera.Object.WorldPosition;
        // In the usual mode the call must do nothing, because there the camera follows its target.
        // It takes effect only after the switch to the corner mode.
        camera.SetPositionAndRotation(new(40, 99, 10), 90);
        Assert.Equal(before, camera.Object.WorldPosition);
        camera.SwitchCameraMode(Core.CameraModeCorner);
        camera.SetPositionAndRotation(new(40, 99, 10), 90);
        // X and Z are taken over, but the height of 99 gives way to the offset of the mode.
        Assert.Equal(new(40, camera.CurrentMode.DistanceOffset.Y, 10), camera.Object.WorldPosition);
        Assert.Equal(90, Geometry.YawOf(camera.Object.Forward), 0.01f);
    }

    [Fact]
    public void The_flight_to_the_kickoff_ends_where_the_match_goes_on_and_says_so()
    {
        using var host = new Host();
        var match = new Match();
        // The match has to be in the tree before the flight, so that there is a game to be told
        // when it ends.
        Tree.Place(new GameObject("match") { Components = [match] });
        var camera = Place();
        camera.SwitchCameraMode(Core.CameraModeMatchKickoff);
        // The flight must be over within 200 frames; the test doesn't wait any longer for it.
        for (int i = 0; i < 200; i++) host.Frame();
        Assert.True(match.HasKickoff);
        Assert.True(Vector3.Distance(camera.Object.WorldPosition, CameraFlights.KickoffPlace) < 0.1f);
        Assert.Empty(host.Faults);
    }

    /// <summary>
    /// A game that only remembers whether the camera has reported the end of its flight.
    /// </summary>
    private sealed class Match : TeamGame
    {
        public bool HasKickoff { get; private set; }
        public override void KickoffCameraFinished() => HasKickoff = true;
    }
}
