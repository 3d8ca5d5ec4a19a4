/*
 * Checks over simulated frames how a player moves when keys, a stick or direct orders to his
 * controller steer him. Each test builds its own Kickabout, so no match state passes from one test
 * to the next. It places the players, sets the input, lets frames pass with Run or RunUntil, and
 * then reads position, facing or sprint. Where the view matters, the camera's follow component is
 * frozen before the camera is turned by hand. Places on the pitch are given as Vector2, whose Y is
 * the Z of the world.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

/// <summary>Running, sprinting and dribbling where keys or a stick point.</summary>
public class SteeringTests
{
    /// <summary>However the keys change during a dribble, he never keeps running against them.</summary>
    [Fact]
    public void The_player_on_the_ball_runs_where_the_keys_point()
    {
        // The seed fixes both the directions and how long they are held, so a failing run can be
        // repeated with the same input.
        for (int seed = 0; seed < 12; seed++)
        {
            using var game = new Kickabout(swipe: false, new Vector2(0, 0));
            var (man, dice, against) = (game.Friends[0]!, new Random(seed), 0);
            game.GiveBall(man);
            for (int change = 0; change < 40; change++)
            {
                Vector3 home = -man.Position, way;
                // Draws one of eight directions. Beyond 35 from the centre it draws again until
                // the direction is within 60 degrees of the way back, which keeps him on the
                // pitch. At X = 40, home is (-40, 0, 0) and the dot product must reach 20:
                // straight back gives 40, a diagonal back 28, straight out -40. One of the eight
                // is at most 22.5 degrees off, so the loop ends.
                do way = Vector3.Transform(Vector3.UnitX, Geometry.Yaw(45 * dice.Next(8)));
                while (home.Length() > 35 && Vector3.Dot(home, way) < 0.5f * home.Length());
                int held = dice.Next(6, 90);
                for (int frame = 0; frame < held; frame++)
                {
                    var before = man.Position;
                    man.Controller!.InputRunTowards(way, allowSprint: false);
                    game.Run(1);
                    // Moving back by more than 0.03 in a frame raises the count; any other frame,
                    // even one standing still, sets it to 0. New keys don't reset it, so he has
                    // fewer than 45 frames in a row to turn round.
                    against = Vector3.Dot(man.Position - before, way) < -0.03f ? against + 1 : 0;
                    Assert.True(against < 45, $"He runs against the keys at {man.Position}.");
                }
            }
        }
    }

    [Fact]
    public void Two_keys_run_diagonally()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Press(Key.W);
        game.Press(Key.D);
        game.Run(120);
        // The angle counts from the direction of W (+Z) towards that of D (+X), so both keys
        // together give 45.
        Assert.Equal(45, Geometry.YawOf(game.Friends[0]!.Object.Forward), 1f);
    }

    [Theory]
    [InlineData(Key.D)]
    [InlineData(Key.K)]
    [InlineData(Key.J)]
    [InlineData(Key.C)]
    [InlineData(Key.X)]
    public void A_player_reacts_within_two_frames(Key key)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(30, 4));
        var player = game.Friends[0]!;
        game.GiveBall(player);
        game.Run(60);
        game.Press(key);
        // D has to act on the press, so its frames count from there. The other keys are let go
        // after ten frames, and their count starts at the release.
        if (key != Key.D)
        {
            game.Run(10);
            game.Release(key);
        }
        var animator = player.Object.Need<Engine.Animation.Animator>();
        // A transition on either of the two animation layers counts as the reaction, whichever
        // part of the body shows it first.
        int frames = game.RunUntil(() => animator.Transition(0).Hash != 0 || animator.Transition(1).Hash != 0);
        Assert.InRange(frames, 1, 2);
    }

    /// <summary>Few people push it all the way.</summary>
    [Fact]
    public void Half_a_push_of_the_stick_is_enough_to_run()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Push(new(0.5f, 0));
        game.RunUntil(() => game.Friends[0]!.Position.X > 5);
    }

    /// <summary>In a match, the camera turns after the ball. Keys still run along the lines of the pitch; a stick points where the user sees it point.</summary>
    [Theory]
    [InlineData(-28)]
    [InlineData(28)]
    public void Keys_run_along_the_touchline_however_the_camera_is_turned(float turned)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, -45));
        var eye = Camera.Main!.Object;
        // The follow component would otherwise go on steering the camera, and the angle set below
        // might not last.
        eye.Need<CameraFollowTarget>().Freeze();
        eye.Angles = eye.Angles with { Y = turned };
        Assert.Equal(0, Beside(() => game.Press(Key.D)), 0.02f);
        // Without the release, the key would still be held while the stick is measured.
        game.Release(Key.D);
        // The stick's right is the camera's right. Turned by 28 degrees, that gives a Z of -0.47,
        // and by -28 degrees 0.47, where the key gave 0.
        Assert.Equal(-MathF.Sin(turned * Geometry.Radians), Beside(() => game.Host.Input.ReportStick(PadAxis.LeftX, 1)), 0.1f);

        // Gives the sideways share of his running direction, from -1 to 1, whatever his speed. The
        // first 40 frames are left out because he is still turning into the new direction.
        float Beside(Action steer)
        {
            var man = game.Friends[0]!;
            steer();
            game.Run(40);
            var before = man.Position;
            game.Run(20);
            return Vector3.Normalize(man.Position - before).Z;
        }
    }

    /// <summary>After a corner, the camera cuts to the view from the side.</summary>
    [Fact]
    public void A_held_direction_keeps_its_meaning_when_the_camera_cuts()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var eye = Camera.Main!.Object;
        eye.Need<CameraFollowTarget>().Freeze();
        game.Press(Key.D);
        game.Run(40);
        eye.Angles = eye.Angles with { Y = eye.Angles.Y + 90 };
        game.Run(40);
        // D pointed along X before the cut and still does, although the view has turned by 90
        // degrees.
        Assert.True(game.Friends[0]!.Object.Forward.X > 0.9f);
        // Only a fresh press reads the new view. The two frames in between let the game notice
        // that the key was up.
        game.Release(Key.D);
        game.Run(2);
        game.Press(Key.D);
        game.Run(40);
        Assert.True(MathF.Abs(game.Friends[0]!.Object.Forward.Z) > 0.9f);
    }

    /// <summary>After a throw-in, the camera cuts while the ball is still on its way to him.</summary>
    [Fact]
    public void A_direction_held_for_a_receiver_is_meant_for_the_new_view()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-30, 0));
        var eye = Camera.Main!.Object;
        eye.Need<CameraFollowTarget>().Freeze();
        game.Friends[0]!.Controller!.LockOnBall(true);
        game.Press(Key.D);
        game.Run(5);
        eye.Angles = eye.Angles with { Y = eye.Angles.Y + 90 };
        game.Run(5);
        // Here the key was also held through the cut, but he is still waiting for the ball, so the
        // heading follows the new view at once and lies along Z instead of X.
        Assert.True(MathF.Abs(game.Hands.Heading!.Value.Z) > 0.9f);
    }

    [Fact]
    public void With_keys_a_sprint_goes_on_round_an_eighth_of_a_turn()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-40, 0));
        var man = game.Friends[0]!.Controller!;
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.L);
        game.Press(Key.D);
        game.Run(60);
        // D is still down, so the direction turns by only 45 degrees, from D to W with D.
        game.Press(Key.W);
        game.Run(20);
        Assert.True(man.IsSprinting);
        game.Release(Key.D);
        // Now W and A are down. From W with D that is a turn of 90 degrees, which ends the sprint.
        game.Press(Key.A);
        game.Run(5);
        Assert.False(man.IsSprinting);
    }

    /// <summary>The time he takes to turn counts towards the delay of the sprint.</summary>
    [Fact]
    public void A_sprint_begins_as_soon_as_he_has_turned_with_the_ball()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Press(Key.A);
        game.Run(60);
        game.Release(Key.A);
        game.Press(Key.D);
        game.Press(Key.L);
        // The lower limit rules out a sprint before he has had time to turn, the upper one a full
        // delay added after the turn.
        Assert.InRange(game.RunUntil(() => man.Controller!.IsSprinting), 24, 48);
        Assert.True(man.Object.Forward.X > 0.9f);
    }

    /// <summary>The user sees within a quarter of a second that he has pressed the key, and with a slow tap he still gets his trick.</summary>
    [Fact]
    public void A_sprint_with_the_ball_begins_at_once_but_a_slow_tap_is_still_a_trick()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-60, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Press(Key.D);
        game.Run(60);
        float runs = man.Controller!.Speed;
        game.Press(Key.L);
        game.Run(12);
        // He is already faster after 12 frames, although letting go at this point still counts as
        // a tap.
        Assert.True(man.Controller.Speed > 1.05f * runs);
        game.Release(Key.L);
        game.RunUntil(() => man.Controller.IsSpecialMove, 5);
        Assert.False(man.Controller.IsSprinting);
    }

    /// <summary>The key was held for a sprint that a sharp turn ended; releasing it must not trigger a trick.</summary>
    [Fact]
    public void Letting_go_after_a_sprint_is_no_trick()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-30, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Press(Key.D);
        game.Press(Key.L);
        // After 15 frames the sprint has properly begun, so letting go is no longer a tap.
        game.Run(15);
        Assert.True(man.Controller!.IsSprinting);
        game.Release(Key.D);
        game.Press(Key.W);
        // L stays down until the turn from D to W has ended the sprint. The release then comes
        // when he is no longer sprinting, which is the case that could be taken for a tap.
        game.RunUntil(() => !man.Controller!.IsSprinting);
        game.Release(Key.L);
        game.Run(5);
        Assert.False(man.Controller!.IsSpecialMove);
    }

    /// <summary>
    /// The opponent stands half a unit to one side of the straight line, and the dribbler has to
    /// pass on the other side.
    /// </summary>
    [Theory]
    [InlineData(0.5f, -1, true)]
    [InlineData(-0.5f, 1, true)]
    [InlineData(0.5f, -1, false)]
    [InlineData(-0.5f, 1, false)]
    public void A_dribbler_finds_the_way_past_an_opponent(float opponent, int side, bool byKeys)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(20, opponent));
        game.GiveBall(man);
        if (byKeys) game.Press(Key.D);
        else game.Push(Vector2.UnitX);
        game.RunUntil(() => man.Position.X > 20);
        // Multiplying by the side makes both mirrored cases positive: with the opponent at 0.5, a
        // Z of -3 gives 3. Less than 2 would be too close to him, more than 6 too wide a detour.
        Assert.InRange(man.Position.Z * side, 2, 6);
    }

    /// <summary>He won the ball while he was running somewhere, for example after a dribbler on the way to his own goal.</summary>
    [Fact]
    public void A_player_who_has_won_the_ball_stops_until_he_is_steered()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var winner = game.Friends[0]!;
        winner.Controller!.MovePlayerTo(new(-60, 0, 0), allowSprint: true, isDirection: false);
        game.Run(60);
        float from = winner.Position.X;
        game.GiveBall(winner);
        game.Run(120);
        // He may run on by up to 6 while he stops, but not turn back. No key is pressed in this
        // test, so any further running would come from the old order.
        Assert.InRange(winner.Position.X, from - 6, from);
    }

    /// <summary>A tap is meant for a slide, so he doesn't turn away for it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(12, false)]
    [InlineData(60, true)]
    public void A_defender_faces_the_dribbler_until_he_is_to_sprint_back(int held, bool runs)
    {
        using var game = new Kickabout(swipe: false, new Vector2(10, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(default));
        game.Press(Key.D);
        Run(30);
        // D points away from the dribbler, so facing -X means that he runs backwards.
        Assert.True(man.Object.Forward.X < -0.9f, $"{man.Object.Forward}");
        if (held > 0) game.Press(Key.L);
        Run(held);
        // L is still down here. After 12 frames it could yet become a tap, so he must not have
        // turned.
        Assert.Equal(runs, man.Object.Forward.X > 0.9f && man.Controller!.IsSprinting);

        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                // The dribbler gets his order anew before each frame, as he would from a player
                // who keeps steering.
                dribbler.Controller!.RunTowards(Vector3.UnitX, allowSprint: false);
                game.Run(1);
            }
        }
    }

    /// <summary>He watches the dribbler, and his legs would take him towards him.</summary>
    [Theory]
    [InlineData(180, Key.S)]
    [InlineData(225, Key.A, Key.S)]
    public void A_defender_goes_where_the_keys_point_and_not_towards_the_dribbler(float way, params Key[] keys)
    {
        using var game = new Kickabout(swipe: false, new Vector2(-8, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(0, -4)));
        var from = man.Position;
        foreach (var key in keys) game.Press(key);
        for (int frame = 0; frame < 30; frame++)
        {
            dribbler.Controller!.RunTowards(-Vector3.UnitX, allowSprint: false);
            game.Run(1);
        }
        // The dribbler starts at about 117 degrees as seen from him, so being drawn towards the
        // dribbler would pull the angle below the expected 180 or 225.
        Assert.Equal(way, Geometry.YawOf(man.Position - from), 5f);
    }

    /// <summary>The user hasn't clicked yet, or waits without a key. The opponent would dribble past his player.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_an_order_he_stays_between_the_dribbler_and_the_goal_and_does_not_tackle(bool swipe)
    {
        using var game = new Kickabout(swipe, new Vector2(-25, 12));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(0, 0)));
        // The defender starts 12 beside the dribbler's line to the goal and needs time to get
        // across.
        dribbler.Controller!.SetMaxSpeed(0.7f);
        for (int frame = 0; frame < 150; frame++)
        {
            dribbler.Controller.MovePlayerTo(new(-PitchSize.GoalLine, 0, 0), allowSprint: false, isDirection: false);
            game.Run(1);
            Assert.NotEqual(PlayerState.Tackling, man.State);
        }
        // The goal is on the side of -X. He has to be more than 3 nearer to it than the ball, and
        // less than 3 beside the ball's line.
        Assert.True(man.Position.X < game.Ball.Position.X - 3 && MathF.Abs(man.Position.Z - game.Ball.Position.Z) < 3, $"{man.Position}, {game.Ball.Position}");
    }

    /// <summary>The place where his team wants him may be far up the line.</summary>
    [Fact]
    public void After_a_throw_in_a_player_soon_runs_back_onto_the_pitch()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(0, PitchSize.TouchLine + 3));
        var thrower = game.Friends[1]!;
        for (int frame = 0; frame < 60; frame++)
        {
            // The target itself lies outside the touchline, so the straight way there would keep
            // him off the pitch for the whole run.
            thrower.Controller!.MovePlayerTo(new(80, 0, PitchSize.TouchLine + 1), allowSprint: false, isDirection: false);
            game.Run(1);
        }
        Assert.True(thrower.Position.Z < PitchSize.TouchLine, $"{thrower.Position}");
    }
}
