/*
 * Plays set pieces through a simulated match and checks where the ball, or the diving keeper, ends
 * up. The usual path is to build a Kickabout, place the ball with SetUp, send taps, swipes, keys
 * or stick moves, run frames until a kick is recorded, and compare its velocity or the ball's
 * target with the aim. The arrow and the camera are reached through the statics TeamGame.Instance
 * and Camera.Main, so they belong to whichever game is current. World points become screen points
 * through the camera, so its mode has to be set before a test aims. The penalty tests skip SetUp
 * and start with the ball already loose in front of the keeper.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

/// <summary>Corners, free kicks, throw-ins, goal kicks and penalties, taken and defended by the user.</summary>
public class SetPieceAimingTests
{
    [Theory]
    [InlineData(GameState.Corner, 98, -63, -112.5f, 75, 5)]
    [InlineData(GameState.Corner, 98, -63, -112.5f, 84, -12)]
    [InlineData(GameState.FreeKick, 60, 12, 0, 99, 6)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, 99, -7)]
    public void Set_pieces_go_where_they_are_aimed(GameState state, float x, float z, float yaw, float aimX, float aimZ)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        game.SetUp(state, new(x, 0, z), yaw);
        // The camera goes 22 behind the ball and 3 to its side, here to (38, 0, 15), before
        // OnScreen is called below. Moved later, it would make the swipe point somewhere else.
        if (state == GameState.FreeKick)
        {
            var camera = Camera.Main!.Get<CameraFollowTarget>()!;
            camera.SwitchCameraMode(Core.CameraModeFreeKick);
            camera.SetPositionAndRotation(new(x - 22, 0, z + 3), 98);
        }
        // A corner is aimed at the grass, the swiped kicks at a point 2 above it. The ball's
        // position is taken now because it changes once the kick is made.
        Vector3 aim = new(aimX, state == GameState.Corner ? 0 : 2, aimZ), from = game.Ball.Position;
        if (state == GameState.Corner) game.Tap(aim);
        else game.Swipe(game.OnScreen(from), game.OnScreen(aim), 9);
        game.RunUntil(() => game.Kicks.Count > 0);
        float off = Kickabout.DegreesBetween(game.Kicks[0].Velocity, aim - from);
        Assert.True(off < 5, $"{off:F1} degrees off");
        // The angle alone would also accept a corner that is much too short or too long, so the
        // landing point is checked as well.
        if (state == GameState.Corner) Assert.InRange(Vector3.Distance(game.Ball.Target, aim), 0, 2);
    }

    /// <summary>Also if he clicks where the taker can't kick it: too near, too far, or too far to the side.</summary>
    [Theory]
    [InlineData(92, -50)]
    [InlineData(-20, 30)]
    [InlineData(76, -48)]
    public void A_corner_lands_in_the_ring_that_the_user_has_seen(float x, float z)
    {
        // From the corner spot the three clicks are about 14, 150 and 27 away, which gives the
        // near, the far and the sideways case in that order.
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        game.SetUp(GameState.Corner, new(98, 0, -63), -112.5f);
        // Worked out once, so that press and release hit the same screen point even if the camera
        // moves in between.
        var at = game.OnScreen(new(x, 0, z));
        game.Touch(1, TouchPhase.Began, at);
        game.Run(3);
        Assert.True(game.Ball.BallTargetMarker!.Active);
        // Read while the finger is still down, as this is the ring the user sees when he decides
        // to let go.
        var ring = game.Ball.BallTargetMarker.WorldPosition;
        game.Touch(1, TouchPhase.Ended, at);
        game.RunUntil(() => game.Kicks.Count > 0);
        // The target's height is dropped because the ring marks a place on the ground.
        Assert.InRange(Vector3.Distance(game.Ball.Target with { Y = 0 }, ring), 0, 2);
    }

    [Theory]
    [InlineData(GameState.Corner, 98, -63, -112.5f, false)]
    [InlineData(GameState.Corner, 98, -63, -112.5f, true)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, false)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, true)]
    [InlineData(GameState.BrankarKickIn, -88, 8, 0, false)]
    [InlineData(GameState.BrankarKickIn, -88, 8, 0, true)]
    [InlineData(GameState.ThrowIn, 0, -PitchSize.TouchLine, -90, false)]
    [InlineData(GameState.ThrowIn, 0, -PitchSize.TouchLine, -90, true)]
    public void By_keys_set_pieces_go_where_the_arrow_points(GameState state, float x, float z, float yaw, bool besideGestures)
    {
        // The same keys must work whether or not swiping is switched on, so each set piece is
        // listed with both values.
        using var game = new Kickabout(besideGestures, new Vector2(0, 0), new(12, -40));
        if (state == GameState.BrankarKickIn) game.Keep();
        game.SetUp(state, new(x, 0, z), yaw);
        game.Hold(Key.D, 20);
        float turned = TeamGame.Instance!.ShootingAngle.X;
        // Without this check, an arrow that ignored the key would still pass below, since the kick
        // would simply follow the unturned yaw.
        Assert.InRange(turned, 10, 20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        // The expected direction is the set piece's yaw plus the turn. A corner at -112.5 turned
        // by 15 must leave at -97.5, where yaw 0 is along +X.
        Assert.True(Kickabout.DegreesBetween(game.Kicks[0].Velocity, Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw + turned))) < 1,
            $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The right key turns the arrow towards the right of the screen, whichever side of the pitch it points from.</summary>
    [Theory]
    [InlineData(GameState.ThrowIn, 0, -PitchSize.TouchLine, -90)]
    [InlineData(GameState.ThrowIn, 0, PitchSize.TouchLine, 90)]
    [InlineData(GameState.Corner, 98, -63, -112.5f)]
    [InlineData(GameState.Corner, 98, 63, 112.5f)]
    public void The_arrow_turns_as_it_is_seen(GameState state, float x, float z, float yaw)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(12, -40));
        Vector3 spot = new(x, 0, z);
        game.SetUp(state, spot, yaw);
        // Measures how far to the right of the spot the arrow's tip appears on the screen, for a
        // tip 8 along the arrow. Subtracting the spot's own X cancels a sideways shift of the
        // whole view. It reads the current angle on each call, so it can be compared before and
        // after the key.
        float Tip() =>
            game.OnScreen(spot + 8 * Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw + TeamGame.Instance!.ShootingAngle.X))).X - game.OnScreen(spot).X;
        float before = Tip();
        game.Hold(Key.D, 12);
        Assert.True(Tip() > before + 5, $"{before} to {Tip()}");
    }

    [Fact]
    public void An_arrow_stays_where_the_stick_leaves_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.SetUp(GameState.Corner, new(98, 0, -63), -112.5f);
        var stick = game.Middle(Find.Any<UI.StickImage>()!);
        game.Touch(2, TouchPhase.Began, stick);
        game.Run(1);
        game.Touch(2, TouchPhase.Moved, stick + new Vector2(60, 0));
        game.Run(10);
        game.Touch(2, TouchPhase.Ended, stick + new Vector2(60, 0));
        // Lets the release be handled before the angle is read, so that the comparison below
        // starts from an arrow nobody is steering.
        game.Run(1);
        var aim = TeamGame.Instance!.ShootingAngle;
        // Proves that the stick did turn the arrow; otherwise one that never moved would pass the
        // last check.
        Assert.True(aim.X > 5, $"{aim}");
        game.Run(30);
        // Compared exactly, so neither a slow drift nor a return to the middle is accepted.
        Assert.Equal(aim, TeamGame.Instance.ShootingAngle);
    }

    /// <summary>He was running that way when the ball went out of play.</summary>
    [Fact]
    public void A_stick_still_held_from_play_does_not_turn_the_arrow()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        // Pushed before SetUp and not let go, so the stick is already over when the corner begins.
        game.Push(new(-0.6f, 0.8f));
        game.Run(20);
        game.SetUp(GameState.Corner, new(98, 0, -63), -112.5f);
        var aim = TeamGame.Instance!.ShootingAngle;
        Assert.Equal(default, aim);
        // Both pushes have length 1, as 0.36 + 0.64 = 1, so only the direction changes. That
        // change is what makes the stick count again.
        game.Push(new(0.6f, 0.8f));
        game.Run(10);
        Assert.NotEqual(aim.X, TeamGame.Instance.ShootingAngle.X);
    }

    /// <summary>The grass visible behind his chest is far away from him.</summary>
    [Theory]
    [InlineData(GameState.Corner, 98, -63, -112.5f, false)]
    [InlineData(GameState.ThrowIn, 60, -65, -90, false)]
    [InlineData(GameState.ThrowIn, 60, -65, -90, true)]
    public void A_set_piece_reaches_the_team_mate_who_was_chosen(GameState state, float x, float z, float yaw, bool byKey)
    {
        // The second position is Friends[1], the mate who is chosen. The third puts another one at
        // (20, 40), so that there is a wrong man to pass to.
        using var game = new Kickabout(swipe: true, new(0, 0), new(75, -20), new(20, 40));
        var mate = game.Friends[1]!;
        game.SetUp(state, new(x, 0, z), yaw);
        if (byKey) game.Hold(Key.J, 4);
        else game.Tap(Kickabout.ChestOf(mate));
        game.RunUntil(() => mate.HasBall);
        // A throw comes to where he is. A corner isn't exact.
        Assert.InRange(Vector3.Distance(mate.Position, new(75, 0, -20)), 0, state == GameState.ThrowIn ? 3 : 14);
    }

    [Theory]
    [InlineData(12, 24)]
    [InlineData(4, 5)]
    public void A_throw_goes_to_the_team_mate_who_is_tapped(float x, float away)
    {
        // The mate stands 24 or 5 in from the touch line, which makes throws of about 27 and 6.
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(x, away - PitchSize.TouchLine));
        game.SetUp(GameState.ThrowIn, new(0, 0, -PitchSize.TouchLine), -90);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        // This wait is the whole check: the throw has to end with the tapped mate on the ball.
        game.RunUntil(() => game.Friends[1]!.HasBall);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(10)]
    public void A_short_throw_by_key_comes_to_the_chest_or_feet(float away)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(4, -PitchSize.TouchLine + away));
        var mate = game.Friends[1]!;
        game.SetUp(GameState.ThrowIn, new(0, 0, -PitchSize.TouchLine), -90);
        game.Hold(Key.J, 4);
        game.RunUntil(() => game.Kicks.Count > 0);
        float hands = game.Ball.Position.Y, highest = hands, last = hands;
        while (!mate.HasBall)
        {
            // Taken before the frame is run, so when the loop ends it holds the height just before
            // the mate got the ball, not the height at which he holds it.
            last = game.Ball.Position.Y;
            highest = Math.Max(highest, last);
            game.Run(1);
        }
        // A short throw may rise by half a unit at most, which rules out a lob over a mate who is
        // near.
        Assert.InRange(highest, hands, hands + 0.5f);
        Assert.InRange(last, 0, 3.5f);
    }

    /// <summary>Some short throws used to fly away from the pitch, and near the flag, many flew over the goal line.</summary>
    [Theory]
    [InlineData(0, 0, 2)]
    [InlineData(0, 0, 6)]
    [InlineData(PitchSize.GoalLine - 2, 30, 20)]
    public void Every_throw_comes_onto_the_pitch(float x, float turned, int held)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.SetUp(GameState.ThrowIn, new(x, 0, -PitchSize.TouchLine), -90);
        // Set after SetUp, directly instead of by key, to get exact angles. In the last case the
        // arrow is at -90 + 30 = -60, so half its length runs along X and it meets the goal line,
        // 2 away, after only 4.
        TeamGame.Instance!.SetShootingArrow(turned, 25);
        game.Hold(Key.K, held);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(PitchSize.Contains(game.Ball.Target), $"{game.Ball.Target}");
    }

    [Fact]
    public void No_throw_crosses_the_whole_pitch()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(12, -40));
        game.SetUp(GameState.ThrowIn, new(0, 0, -PitchSize.TouchLine), -90);
        // The key is never released in this test, so the throw has to come, and stay limited, with
        // the key still down.
        game.Press(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(game.Ball.Target.Z, -15, 15);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_goal_kick_is_tapped_to_its_target_or_swiped_up_the_pitch(bool taps)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        game.Keep();
        game.SetUp(GameState.BrankarKickIn, new(-88, 0, 8), 0);
        Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(24);
        // Gives the camera time to follow its new mode before points are projected through it.
        game.Run(30);
        Vector3 aim = new(-40, 0, -10), from = game.Ball.Position;
        if (taps) game.Tap(aim);
        else game.Swipe(game.OnScreen(from), game.OnScreen(aim with { Y = 12 }), 9);
        game.RunUntil(() => game.Kicks.Count > 0);
        // A tap names a place, so the landing point is checked. A swipe only has to send the ball
        // fast towards +X, which is up the pitch from -88.
        if (taps) Assert.InRange(Vector3.Distance(game.Ball.Target, aim), 0, 2);
        else Assert.True(game.Kicks[0].Velocity.X > 30, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The user sees that he may throw in a moment, and already holds the key.</summary>
    [Fact]
    public void A_key_pressed_while_a_set_piece_is_prepared_counts()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(75, -20));
        game.SetUp(GameState.ThrowIn, new(60, 0, -65), -90);
        game.Prepare(isReady: false);
        // Goes down before the set piece is ready and comes up only after it is, so the throw
        // depends on a key press that began too early.
        game.Press(Key.K);
        game.Run(10);
        game.Prepare(isReady: true);
        game.Run(20);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
    }

    /// <summary>The user sees where he wants to throw while the wipe is still leaving. A click on the grass may have been meant for the wipe.</summary>
    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(false, 0, true)]
    [InlineData(false, 12, false)]
    public void A_tap_while_a_set_piece_is_prepared_only_counts_for_a_team_mate(bool byKey, int beside, bool counts)
    {
        using var game = new Kickabout(swipe: !byKey, new(0, 0), new(75, -20));
        game.SetUp(GameState.ThrowIn, new(60, 0, -65), -90);
        game.Prepare(isReady: false);
        // The key ignores the offset. A tap with offset 0 is on the mate, and with 12 it is on the
        // grass well beside him.
        if (byKey) game.Hold(Key.J, 4);
        else game.Tap(game.Friends[1]!.Position + new Vector3(beside, 2.7f, 0));
        game.Run(10);
        game.Prepare(isReady: true);
        // A fixed number of frames, because waiting for a kick can't show that none comes.
        game.Run(60);
        Assert.Equal(counts, game.Kicks.Count > 0);
    }

    /// <summary>The ball is on its way, so he dives at once.</summary>
    private static SoccerPlayer FacePenalty(Kickabout game)
    {
        var keeper = game.Keep();
        // The ball is taken from its owner, if it has one, before it is placed, so that it lies
        // loose in front of the keeper.
        game.Ball.Owner?.GiveBall(null);
        game.Ball.SetPosition(new(-70, 0, 0), useDefaultY: true);
        return keeper;
    }

    [Theory]
    [InlineData(InputDevice.Keyboard, -1)]
    [InlineData(InputDevice.Keyboard, 1)]
    [InlineData(InputDevice.Mouse, -1)]
    [InlineData(InputDevice.Touch, 1)]
    public void The_keeper_dives_to_the_side_that_is_asked_for(InputDevice by, int side)
    {
        using var game = new Kickabout(swipe: by != InputDevice.Keyboard, new Vector2(0, 0));
        var keeper = FacePenalty(game);
        Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(Core.CameraModePenaltyHome);
        // J is the key for negative Z and K for positive Z. A tap goes to a point on the goal
        // line, 8 to that side and 3 high.
        if (by == InputDevice.Keyboard) game.Press(side < 0 ? Key.J : Key.K);
        else game.Tap(new(-PitchSize.GoalLine, 3, side * 8), by == InputDevice.Mouse ? 0 : 3);
        game.Run(45);
        // Multiplying by the side lets one check serve both: at Z = -4, side -1 gives 4 and
        // passes, while side 1 gives -4 and fails.
        Assert.True(keeper.Position.Z * side > 3, $"{keeper.Position}");
    }

    /// <summary>On a gamepad, the left one of the two buttons is the one that shoots.</summary>
    [Theory]
    [InlineData(Key.PadWest, null, -1)]
    [InlineData(Key.PadSouth, null, 1)]
    [InlineData(Key.PadSouth, Key.PadLeft, -1)]
    [InlineData(Key.J, Key.D, 1)]
    public void The_keeper_dives_to_the_side_of_the_button_unless_the_user_steers(Key button, Key? steers, int side)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var keeper = FacePenalty(game);
        Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(Core.CameraModePenaltyHome);
        // Steering is pressed first, so it is already held when the button arrives. In both rows
        // that steer, it points against the button's own side: J alone means -1, but with D the
        // dive must go to 1.
        if (steers is { } way) game.Press(way);
        game.Press(button);
        game.Run(45);
        Assert.True(keeper.Position.Z * side > 3, $"{keeper.Position}");
    }
}
