using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>The receiver of a pass gets it by himself, however the user steers him meanwhile.</summary>
public class ReceivingTests
{
    /// <summary>
    /// It flies past him, at first above his shin or his shoulders, just beyond the reach of his body. An opponent's pass has to be closer, and he
    /// only reacts to one from nearby if he is after the ball anyway.
    /// </summary>
    [Theory]
    [InlineData(12, 0.5f, 3.3f, true)]
    [InlineData(12, 4.6f, 2.7f, true)]
    [InlineData(20, 0.5f, 2.2f, false)]
    [InlineData(5, 0.5f, 2.2f, false)]
    public void He_reaches_for_a_pass_that_flies_past_him(float from, float height, float beside, bool isHis)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Roll(new(-from, beside), new(38, 0));
        game.Ball.SetPosition(game.Ball.Position with { Y = height });
        game.Ball.SetIsPassed(true);
        if (isHis) man.SetIsPasee();
        else if (from < 12) game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 12 + (int)(from * 1.6f));
    }

    /// <summary>The opponent would stretch a leg for it as soon as it has passed him.</summary>
    [Fact]
    public void A_receiver_reaches_for_the_ball_before_an_opponent_next_to_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Roll(new(-20, 0), new(38, 0));
        game.Ball.SetIsPassed(true);
        game.Opponent!.SetPosition(new(-2, 0, 2), useDefaultY: true);
        man.SetIsPasee();
        float away = 0;
        game.RunUntil(() =>
        {
            if (!man.HasBall) away = Vector3.Distance(game.Ball.Position, man.Position);
            return man.HasBall;
        });
        Assert.InRange(away, 3, 4);
    }

    /// <summary>As in levels, where no team AI tells him how fast to run.</summary>
    [Fact]
    public void A_team_mate_sprints_to_a_pass_that_would_go_out()
    {
        using var game = new Kickabout(swipe: false, new(-40, 0), new(10, 16));
        var mate = game.Friends[1]!;
        mate.SetAngle(0);
        game.Roll(new(0, 12), new(0, 45));
        game.Ball.SetIsPassed(true);
        mate.SetIsPasee();
        mate.Controller!.LockOnBall(true);
        game.RunUntil(() =>
        {
            mate.Tick(1 / 60f);
            return mate.Controller.IsSprinting || mate.HasBall;
        }, 120);
    }

    [Fact]
    public void A_receiver_takes_a_long_pass_before_it_leaves_the_pitch()
    {
        using var game = new Kickabout(swipe: false, new(0, 20), new(8, 52));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        man.PassBall(mate, overridePassPosition: true, new(10, 0, PitchSize.TouchLine + 6), 1);
        game.RunUntil(() => mate.HasBall);
        Assert.True(game.Ball.Position.Z < PitchSize.TouchLine, $"{game.Ball.Position}");
    }

    /// <summary>
    /// He runs to the pass at full speed with the keys for the sprint along the line already held, but only steering across it takes the ball out.
    /// </summary>
    [Theory]
    [InlineData(Key.D, -61, true)]
    [InlineData(Key.A, -62, true)]
    [InlineData(Key.D, 61, true)]
    [InlineData(Key.S, -61, false)]
    public void A_receiver_at_the_touchline_keeps_the_ball_in_play(Key way, int z, bool staysIn)
    {
        using var game = new Kickabout(swipe: false, new(20, 0), new(45, MathF.CopySign(45, z)));
        var (man, winger) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        man.PassBall(winger, overridePassPosition: true, new(45, 0, z), 1);
        game.Press(way);
        game.Press(Key.L);
        game.RunUntil(() => winger.HasBall);
        float farthest = 0;
        for (int i = 0; i < 120; i++)
        {
            game.Run(1);
            farthest = Math.Max(farthest, MathF.Abs(game.Ball.Position.Z));
        }
        Assert.Equal(staysIn, farthest < PitchSize.TouchLine);
    }

    /// <summary>The pass is meant to land far ahead of him. It would stay ahead of him until it left the pitch.</summary>
    [Fact]
    public void A_runner_catches_a_pass_that_was_meant_too_far_ahead_of_him()
    {
        using var game = new Kickabout(swipe: false, new(38, -9), new(39, -34));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        man.PassBall(mate, overridePassPosition: true, new(60, 0, -40), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => mate.HasBall, 100);
    }

    /// <summary>He has run on towards the passer, so the ball will land behind him. It passes him on its way, so he needn't turn.</summary>
    [Fact]
    public void A_receiver_who_has_run_on_waits_for_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(26, 0));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        mate.SetAngle(270);
        mate.Controller!.MovePlayerTo(man.Position, allowSprint: false, isDirection: false);
        game.Run(20);
        man.PassBall(mate, overridePassPosition: true, mate.Position, 1);
        game.RunUntil(() => mate.HasBall || mate.Object.Forward.X > 0);
        Assert.True(mate.HasBall);
    }

    /// <summary>He runs away from the ball, and the user already steers to where he wants to go with it. It passes him on his other side.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4)]
    public void A_receiver_who_has_to_turn_gets_a_fast_pass_that_comes_past_him(int beside)
    {
        using var game = new Kickabout(swipe: false, new(-30, 0), new(41, 24));
        var mate = game.Friends[1]!;
        mate.MovePlayerTo(new(59, 0, 0), allowSprint: false);
        game.Run(25);
        game.Roll(new(mate.Position.X - 27, mate.Position.Z + beside), new(51, 0));
        game.Ball.SetIsPassed(true);
        mate.SetIsPasee();
        game.Press(Key.D);
        SoccerPlayer.HandOver(mate);
        game.Run(60);
        Assert.True(mate.HasBall);
    }

    /// <summary>The pass is a little short, so he would be there too early at full speed.</summary>
    [Fact]
    public void A_receiver_slows_down_to_a_jog_instead_of_stopping_in_front_of_the_ball()
    {
        const int frames = 12;
        using var game = new Kickabout(swipe: false, new(-20, 0), new(20, 0));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        mate.Controller!.MovePlayerTo(new(90, 0, 0), allowSprint: false, isDirection: false);
        game.Run(40);
        man.PassBall(mate, overridePassPosition: true, new(31, 0, 0), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        float before, slowest = float.PositiveInfinity;
        do
        {
            before = mate.Position.X;
            game.Run(frames);
            if (!mate.HasBall) slowest = Math.Min(slowest, (mate.Position.X - before) * 60 / frames);
        }
        while (!mate.HasBall);
        Assert.InRange(slowest, 2.5f, 6);
    }

    /// <summary>He is sprinting straight ahead, and the pass rolls beside him in the same direction.</summary>
    [Fact]
    public void A_sprinting_receiver_turns_sharply_to_a_pass_beside_him()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-20, -20));
        var man = game.Friends[0]!;
        game.Press(Key.D);
        game.Press(Key.L);
        game.Run(60);
        game.Release(Key.D);
        game.Roll(new(man.Position.X, man.Position.Z + 12), new(16, 0));
        man.Controller!.LockOnBall(true);
        Assert.InRange(game.RunUntil(() => man.HasBall), 30, 56);
    }

    /// <summary>Where nobody else is, he waits for the pass to land; otherwise he takes it before an opponent can step in front of him.</summary>
    [Theory]
    [InlineData(75, false)]
    [InlineData(48, true)]
    public void The_receiver_comes_towards_a_contested_pass(int opponent, bool comes)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(40, 0));
        var mate = game.Friends[1]!;
        game.Oppose(new(opponent, 0));
        game.Pass(40);
        var meeting = game.Ball.MeetingOfReceiver(mate.Position, mate.Object.Forward, isUsers: true).Place;
        Assert.Equal(comes, meeting.X < game.Ball.Target.X - 1);
        game.RunUntil(() => mate.HasBall);
        // The mark on the grass doesn't stay behind.
        Assert.InRange(Vector3.Distance(game.Ball.BallTargetMarker!.WorldPosition, mate.Position with { Y = 0 }), 0, 4);
    }

    /// <summary>An opponent runs up to take the ball in front of him. The user still holds the direction of the pass.</summary>
    [Fact]
    public void A_receiver_does_not_leave_a_contested_ball_to_wait_where_it_lands()
    {
        using var game = new Kickabout(swipe: false, new(-70, 21), new(-15, 31));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        var opponent = game.Defend(new Vector2(-16, 41))[0]!;
        game.GiveBall(man);
        game.Press(Key.D);
        man.PassBall(mate, overridePassPosition: true, new(-10, 0, 28.5f), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        // It flies higher than usual, over opponents.
        game.Ball.Object.Need<Body>().Velocity = 40.8f * Vector3.Normalize((game.Ball.Target - game.Ball.Position) with { Y = 0 }) + new Vector3(0, 28.8f, 0);
        opponent.Controller!.MovePlayerTo(new(-17, 0, 27.5f), allowSprint: false, isDirection: false);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.InRange(((game.Ball.Position - mate.Position) with { Y = 0 }).Length(), 0, 2);
    }

    /// <summary>An opponent could head the ball on its way, so by himself, the receiver would leave the ring on the grass.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(-1, false)]
    [InlineData(1, true)]
    public void The_user_may_steer_a_receiver_to_where_the_ball_lands(int wish, bool goesThere)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(52, -8));
        var opponent = game.Oppose(new(75, 0));
        game.Pass(46);
        opponent.SetPosition(new(38, 0, 0), useDefaultY: true);
        var meeting = game.Ball.MeetingOfReceiver(game.Friends[1]!.Position, game.Friends[1]!.Object.Forward, isUsers: true, new(0, 0, wish)).Place;
        Assert.Equal(goesThere, Vector3.Distance(meeting, game.Ball.Target with { Y = meeting.Y }) < 1);
    }

    /// <summary>A key that is still held from the pass only counts if it leads towards the opponents' goal.</summary>
    [Theory]
    [InlineData(null, null, 0)]
    [InlineData(Key.A, null, 0)]
    [InlineData(null, Key.A, -1)]
    [InlineData(Key.D, Key.A, -1)]
    [InlineData(null, Key.D, 1)]
    [InlineData(Key.D, null, 1)]
    public void The_user_may_steer_a_receiver_towards_the_ball_or_into_his_run(Key? before, Key? after, int side)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(46, 0));
        var mate = game.Friends[1]!;
        if (before is { } held) game.Press(held);
        game.Pass(46);
        game.Run(5);
        if (after is { } key)
        {
            if (before is { } old) game.Release(old);
            game.Press(key);
        }
        game.RunUntil(() => mate.HasBall);
        float beyond = mate.Position.X - game.Ball.Target.X;
        Assert.Equal(side, MathF.Abs(beyond) < 2 ? 0 : Math.Sign(beyond));
        // He takes it on the turn, so he doesn't have to stop first.
        if (side > 0) Assert.True(mate.Object.Forward.X > 0.1f, $"{mate.Object.Forward}");
    }

    /// <summary>The ball comes from behind while the user sprints up the wing.</summary>
    [Fact]
    public void A_receiver_does_not_run_away_from_his_own_pass()
    {
        using var game = new Kickabout(swipe: false, new(9, 30), new(25, 52));
        var (man, winger) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        man.PassBall(winger, overridePassPosition: true, new(35, 0, 58), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(12);
        game.Press(Key.D);
        game.Press(Key.L);
        game.RunUntil(() => winger.HasBall);
        float beyond = Vector3.Distance(game.Ball.Position, man.Position) - Vector3.Distance(game.Ball.Target, man.Position);
        Assert.True(beyond < 4, $"{game.Ball.Position}, {game.Ball.Target}");
    }

    /// <summary>The pass comes a little behind him, and the user still holds the keys with which he has led the passer.</summary>
    [Fact]
    public void Keys_held_since_the_pass_do_not_lead_the_receiver_away_from_it()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(24, 0));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        mate.Controller!.MovePlayerTo(mate.Position + 60 * Vector3.Transform(Vector3.UnitX, Geometry.Yaw(240)), allowSprint: false, isDirection: false);
        game.Run(20);
        man.PassBall(mate, overridePassPosition: true, mate.Position + 4 * Vector3.Transform(Vector3.UnitX, Geometry.Yaw(45)), 1);
        game.Press(Key.D);
        game.RunUntil(() => !man.HasBall);
        game.Press(Key.L);
        Assert.True(game.RunUntil(() => mate.HasBall) < 60);
    }

    /// <summary>First he gets the ball, then he goes where he is steered, even if it comes from behind him while he sprints.</summary>
    [Fact]
    public void Steering_hardly_delays_a_receiver()
    {
        int usual = Takes();
        foreach (var way in (Key[])[Key.W, Key.A, Key.S, Key.D])
        {
            int steered = Takes(way, Key.L);
            Assert.True(steered <= usual + 10, $"{way}: {steered} frames instead of {usual}");
        }

        static int Takes(params Key[] held)
        {
            using var game = new Kickabout(swipe: false, new(0, 0), new(26, 13));
            var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
            game.GiveBall(man);
            mate.Controller!.MovePlayerTo(mate.Position + 60 * Vector3.UnitX, allowSprint: false, isDirection: false);
            game.Run(20);
            man.PassBall(mate, overridePassPosition: true, mate.Position + 4 * Vector3.UnitX, 1);
            game.RunUntil(() => !man.HasBall);
            foreach (var key in held) game.Press(key);
            return game.RunUntil(() => mate.HasBall);
        }
    }

    /// <summary>
    /// The ball rolls into his run and reaches him at the place that was clicked. The key for sprints must not take him
    /// there sooner, to stand and wait.
    /// </summary>
    [Fact]
    public void A_receiver_who_sprints_does_not_leave_a_rolling_ball_behind()
    {
        const int frames = 10;
        using var game = new Kickabout(swipe: true, new(0, 0), new(5, 14));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, 20), allowSprint: false);
        game.Run(40);
        game.Tap(runner.Position + new Vector3(22, 0, 4));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(20);
        game.Press(Key.L);
        float slowest = float.PositiveInfinity;
        while (!runner.HasBall)
        {
            var before = runner.Position;
            game.Run(frames);
            slowest = Math.Min(slowest, Vector3.Distance(runner.Position, before) * 60 / frames);
        }
        Assert.True(slowest > 9, $"{slowest}");
    }

    /// <summary>He doesn't wait for the ball any longer if the user wants him to hurry.</summary>
    [Fact]
    public void A_receiver_sprints_while_the_key_is_held()
    {
        var (sprinting, running) = (GetsTo(true), GetsTo(false));
        Assert.True(sprinting > running + 0.5f, $"{sprinting}, {running}");

        static float GetsTo(bool sprints)
        {
            using var game = new Kickabout(swipe: false, new(-20, 0), new(40, 0));
            var mate = game.Friends[1]!;
            game.Pass(50);
            if (sprints) game.Press(Key.L);
            game.Run(55);
            return mate.Position.X;
        }
    }
}
