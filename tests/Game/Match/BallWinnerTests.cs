using System.Numerics;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Who goes for a loose ball or a pass, and how he gets it.</summary>
public class BallWinnerTests
{
    /// <summary>The player it was meant for would only run behind it.</summary>
    [Fact]
    public void The_player_who_can_reach_a_rolling_ball_first_goes_for_it()
    {
        using var game = new Situation(rest: -80);
        var passee = game.PutMine(5, 0, 0);
        var mate = game.PutMine(6, 25, 12);
        game.Free(passee, 6, 0);
        Situation.Ball.PassTo(game.At(16, 0), 0.15f, isThrow: false, updateMarker: false, updateStats: false);
        passee.SetIsPasee();
        int frames = game.RunUntil(() => Situation.Ball.HasOwner, 240);
        Assert.True(ReferenceEquals(Situation.Ball.Owner, mate), $"{frames} frames, {Situation.Ball.Position}, {passee.Position}, {mate.Position}");
    }

    /// <summary>A slide has knocked down the nearest one, and the ball lies next to him.</summary>
    [Fact]
    public void Nobody_leaves_the_ball_to_a_team_mate_on_the_ground()
    {
        using var game = new Situation(rest: -80);
        var fallen = game.PutMine(5, 0, 0);
        var mate = game.PutMine(6, -16, 0);
        fallen.Controller!.Stagger(slide: true);
        game.RunUntil(() => fallen.Controller.IsDown, 60);
        game.Free(game.Others.Players[5]!, 4, 0);
        int frames = game.RunUntil(() => Situation.Ball.HasOwner, 240);
        Assert.True(Situation.Ball.Owner == mate && frames < 90, $"{frames} frames, {Situation.Ball.Owner == mate}");
    }

    /// <summary>They used to walk round him for seconds because his body kept them away from the ball.</summary>
    [Theory]
    [InlineData(-3, false)]
    [InlineData(3.6f, false)]
    [InlineData(-3, true)]
    public void A_ball_next_to_the_head_of_a_fallen_opponent_is_taken_at_once(float aside, bool isSteered)
    {
        using var game = new Situation(played: isSteered, rest: -80);
        var fallen = game.PutOther(5, 0, 0);
        fallen.SetIsTackled();
        fallen.Controller!.Stagger(slide: true);
        game.Run(40);
        game.Free(fallen, 0, 0);
        Situation.Ball.SetPosition(fallen.Position + 2.5f * fallen.Object.Forward, useDefaultY: true);
        var near = game.PutMine(6, 0, 0);
        near.SetPosition(Situation.Ball.Position + aside * fallen.Object.Right, useDefaultY: true);
        near.Controller!.LookAt(Situation.Ball.Position);
        if (isSteered) game.Play(near);
        int frames = game.RunUntil(() =>
        {
            if (isSteered) near.Controller.InputMovePlayerTo(Situation.Ball.Position, allowSprint: false, isDirection: false);
            return Situation.Ball.HasOwner;
        }, 120);
        Assert.Same(near, Situation.Ball.Owner);
        Assert.InRange(frames, 1, 20);
    }

    /// <summary>An opponent and a team-mate lie side by side in his way. He used to run on the spot until they were up again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Two_players_on_the_ground_do_not_keep_anyone_from_the_ball(bool isSteered)
    {
        using var game = new Situation(played: isSteered, rest: -80);
        game.Free(game.PutOther(6, 60, 0), 11, 2, new(1, 0, 0));
        (SoccerPlayer Player, float Ahead, float Aside)[] fallen = [(game.PutOther(5, 0, 0), 1.9f, 0.9f), (game.PutMine(5, 0, 0), 2.8f, -1.8f)];
        foreach (var (player, _, _) in fallen)
        {
            player.SetIsTackled();
            player.Controller!.Stagger(slide: true);
        }
        game.Run(20);
        var near = game.PutMine(6, 0, 0);
        if (isSteered) game.Play(near);
        int frames = game.RunUntil(() =>
        {
            foreach (var (player, ahead, aside) in fallen) player.SetPosition(game.At(ahead, aside), useDefaultY: true);
            fallen[0].Player.Controller!.LookAt(game.At(1.3f, 1.7f));
            if (isSteered) near.Controller!.InputMovePlayerTo(Situation.Ball.Position, allowSprint: false, isDirection: false);
            return Situation.Ball.HasOwner;
        }, 200);
        Assert.Same(near, Situation.Ball.Owner);
        Assert.InRange(frames, 1, 60);
    }

    /// <summary>Instead of running alongside it until it is slow.</summary>
    [Fact]
    public void A_player_runs_straight_to_where_he_gets_a_fast_loose_ball()
    {
        using var game = new Situation(rest: -80);
        var ball = Situation.Ball;
        game.Free(game.Others.Players[5]!, -40, 0);
        ball.PassTo(game.At(-20, 0), 0.8f, isThrow: false, updateMarker: false, updateStats: false);
        game.RunUntil(() => !ball.IsBallMovingToTarget(), 600);
        var mate = game.PutMine(3, game.Ahead(ball.Position) + 30, 20);
        game.Run(1);
        var planned = game.Mind.MarkedBallPos;
        game.RunUntil(() => ball.HasOwner, 600);
        Assert.Same(mate, ball.Owner);
        Assert.InRange(Vector3.Distance(planned, ball.Position), 0, 6);
    }

    /// <summary>At a run, he would only follow it off the pitch.</summary>
    [Fact]
    public void A_receiver_sprints_to_a_pass_that_would_go_out()
    {
        using var game = new Situation(rest: -80);
        var ball = Situation.Ball;
        var receiver = game.PutMine(6, 10, 16);
        receiver.SetAngle(0);
        game.Free(game.PutMine(5, 0, 0), 0, 12);
        ball.PassTo(game.At(0, 30), 0.5f, isThrow: false, updateMarker: false, updateStats: false);
        ball.SetIsPassed(true);
        receiver.SetIsPasee();
        SoccerPlayer.HandOver(receiver);
        game.RunUntil(() => ball.HasOwner, 600);
        Assert.True(ReferenceEquals(ball.Owner, receiver) && PitchSize.Contains(ball.Position), $"{ball.Position}, {receiver.Position}");
    }

    /// <summary>He has run a step too far. A team-mate far away used to be sent instead, and the ball rolled out of play.</summary>
    [Fact]
    public void A_receiver_stretches_for_a_firm_pass_that_goes_past_his_foot()
    {
        using var game = new Situation(rest: -80);
        var ball = Situation.Ball;
        var receiver = game.PutMine(6, 0, 2.2f);
        receiver.SetAngle(0);
        game.PutMine(7, 40, 0);
        game.Free(game.PutMine(5, -20, 0), -8, 0);
        ball.PassTo(game.At(0, 0), 1, isThrow: false, updateMarker: false, updateStats: false);
        ball.SetIsPassed(true);
        ball.Object.Need<Body>().Velocity = game.At(45, 0);
        receiver.SetIsPasee();
        game.RunUntil(() =>
        {
            receiver.SetPosition(game.At(0, 2.2f), useDefaultY: true);
            return ball.HasOwner;
        }, 60);
        Assert.True(ReferenceEquals(ball.Owner, receiver) && game.Ahead(ball.Position) < 4, $"{ball.Owner}, {ball.Position}");
    }

    /// <summary>A person needs a moment to see it, too.</summary>
    [Fact]
    public void The_users_opponents_only_go_for_his_pass_when_they_have_seen_it()
    {
        using var game = new Situation(played: true, rest: 60);
        var (passer, receiver) = (game.PutMine(5, 0, 0), game.PutMine(6, 20, 10));
        game.PutOther(4, 32, 4);
        Situation.GiveBall(passer);
        game.Play(passer);
        passer.PassBall(receiver, overridePassPosition: true, game.At(36, 10), 1, isChosen: true);
        game.RunUntil(() => !passer.HasBall, 60);
        Assert.InRange(game.RunUntil(() => Situation.MindOf(game.Others).PlayerMarkingBall is not null, 60), 4, 10);
    }

    [Fact]
    public void No_team_mate_goes_for_a_pass_to_the_users_player()
    {
        using var game = new Situation(played: true, rest: -80);
        var passer = game.PutMine(5, 0, 0);
        var receiver = game.PutMine(6, 40, 0);
        game.PutMine(7, 40, 12);
        Situation.GiveBall(passer);
        game.Play(receiver);
        passer.PassBall(receiver, overridePassPosition: false, default);
        game.RunUntil(() => !passer.HasBall, 120);
        game.Run(20);
        Assert.True(receiver is { IsPlayerControlled: true, IsPasee: true }, $"{game.Game.ControlledPlayer}");
        Assert.Null(game.Mind.PlayerMarkingBall);
    }

    /// <summary>Two players can be there long before the ball. The one nearby goes, and then he no longer runs to and fro.</summary>
    [Fact]
    public void The_nearest_player_waits_under_the_opponents_high_ball()
    {
        using var game = new Situation(rest: -80);
        game.Free(game.PutOther(5, 40, 0), 38, 0);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(-30, 0)));
        game.PutMine(2, -18, -12);
        var near = game.PutMine(8, -18, 5);
        game.Run(3);
        float run = 0;
        while (Situation.Ball.IsHigh)
        {
            Assert.Same(near, game.Mind.PlayerMarkingBall);
            var before = near.Position;
            game.Run(1);
            run += Vector3.Distance(before, near.Position);
        }
        Assert.InRange(run, 2, 8);
    }

    /// <summary>One of them would only be in the other's way. After a shot, the user's player may still run towards the ball without being steered.</summary>
    [Theory]
    [InlineData(true, 13)]
    [InlineData(true, 20)]
    [InlineData(false, 13)]
    public void A_loose_ball_is_left_to_the_user_if_he_runs_for_it_and_is_hardly_farther_away(bool runs, float away)
    {
        using var game = new Situation(played: true, rest: -80);
        var user = game.PutMine(6, away, 0);
        var mate = game.PutMine(8, 0, 12);
        game.Free(game.Others.Players[5]!, 0, 0);
        game.Play(user);
        user.SetAngle(-90);
        user.Controller!.RunTowards(-Vector3.UnitX, allowSprint: false);
        if (runs) user.SetFocusTarget(Situation.Ball, indicators: false);
        game.Mind.Tick(0);
        Assert.Equal(runs && away < 14 ? null : mate, game.Mind.PlayerMarkingBall);
    }

    /// <summary>An opponent has blocked his pass, and the ball rolls towards the user's player. He used to run upfield instead.</summary>
    [Theory]
    [InlineData(-38, true)]
    [InlineData(-22, false)]
    public void A_player_runs_after_his_blocked_pass_until_the_user_is_there(float user, bool runs)
    {
        using var game = new Situation(played: true, rest: 80);
        var passer = game.PutMine(8, 0, 0);
        var back = game.PutMine(2, user, 0);
        game.Free(passer, -8, 0, new(-16, 0, 0));
        game.Play(back);
        Situation.Ball.BounceOffBody(game.PutOther(5, -4, 0));
        Situation.Ball.Object.Need<Body>().Velocity = game.At(-16, 0);
        back.SetFocusTarget(Situation.Ball, indicators: false);
        game.Run(2);
        Assert.Equal(runs ? passer : null, game.Mind.PlayerMarkingBall);
    }

    /// <summary>The defender would be there sooner, but nobody would be left behind him.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(-40, false)]
    public void No_defender_goes_for_a_ball_in_the_opponents_half_that_the_user_is_after(float ahead, bool stays)
    {
        using var game = new Situation(played: true, rest: -80);
        var user = game.PutMine(6, ahead, 20);
        var mate = game.PutMine(3, ahead, -13);
        game.Free(game.PutOther(5, ahead + 55, 15), ahead + 45, 0);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(ahead, 0)));
        // Until his team-mates have seen where it goes.
        for (int i = 0; i < 25; i++)
        {
            game.Run(1);
            user.SetPosition(game.At(ahead, 20));
            mate.SetPosition(game.At(ahead, -13));
        }
        game.Play(user);
        user.SetFocusTarget(Situation.Ball, indicators: false);
        game.Mind.Tick(0);
        Assert.Equal(stays ? null : mate, game.Mind.PlayerMarkingBall);
    }

    /// <summary>He is running the other way, and the user is chasing the ball from farther away.</summary>
    [Fact]
    public void A_team_mate_near_a_loose_ball_turns_sharply_and_takes_it()
    {
        using var game = new Situation(played: true, rest: -80);
        game.Free(game.Others.Players[5]!, 0, 0, new(10, 0, 0));
        var mate = game.PutMine(8, -8, 10);
        mate.SetAngle(0);
        mate.Controller!.RunTowards(Vector3.UnitZ, allowSprint: false);
        var user = game.PutMine(6, 45, 0);
        game.Play(user);
        user.SetFocusTarget(Situation.Ball, indicators: false);
        int frames = game.RunUntil(() => Situation.Ball.HasOwner, 200);
        Assert.Same(mate, Situation.Ball.Owner);
        Assert.Same(mate, game.Game.ControlledPlayer);
        Assert.InRange(frames, 1, 85);
    }

    /// <summary>He is chasing the ball, but at full speed he first runs past it. His team-mate used to watch.</summary>
    [Fact]
    public void A_team_mate_takes_a_loose_ball_that_the_user_has_run_past()
    {
        using var game = new Situation(played: true, rest: -80);
        var user = game.PutMine(6, -30, 4);
        game.Play(user);
        game.Free(game.Others.Players[5]!, 50, 0);
        game.RunUntil(() =>
        {
            user.Controller!.InputMovePlayerTo(-Vector3.UnitX, allowSprint: true, isDirection: true);
            return game.Ahead(user.Position) > 4;
        }, 300);
        game.Free(game.Others.Players[5]!, 0, 0, new(0, 0, -5));
        var mate = game.PutMine(8, 3, 2);
        user.SetFocusTarget(Situation.Ball, indicators: false);
        game.Mind.Tick(0);
        Assert.Same(mate, game.Mind.PlayerMarkingBall);
        game.RunUntil(() => Situation.Ball.HasOwner, 200);
        Assert.Same(mate, Situation.Ball.Owner);
    }

    /// <summary>It has bounced off him, and he used to slow down next to it.</summary>
    [Fact]
    public void A_player_goes_on_sprinting_after_a_ball_that_rolls_away_from_him()
    {
        using var game = new Situation(rest: -80);
        var ball = Situation.Ball;
        game.Free(game.Others.Players[5]!, 0, 0, new(2, 0, 0));
        var mate = game.PutMine(6, -20, 0);
        game.RunUntil(() => Vector3.Distance(mate.Position, ball.Position) < 5, 200);
        game.Free(game.Others.Players[5]!, game.Ahead(mate.Position) + 2, 0.5f, new(18, 0, 0));
        ball.BounceOffBody(mate);
        ball.Object.Need<Body>().Velocity = game.At(18, 6);
        Assert.InRange(game.RunUntil(() => ball.HasOwner, 300), 1, 28);
    }

    /// <summary>
    /// It rolls on towards the touchline. Those who are close to it when it is headed away, the user or the receiver of the cross before, would only run after it.
    /// </summary>
    [Theory]
    [InlineData(true, 84, -2, 60, 29, 76, 10, 36, 15)]
    [InlineData(false, 61, 4, 37, 34, 59, 4, 8, 52)]
    public void A_clearance_is_cut_off_by_the_player_who_can_still_reach_it(
        bool isUser, float ahead, float aside, float toAhead, float toAside, float closeAhead, float closeAside, float mateAhead, float mateAside)
    {
        using var game = new Situation(played: isUser, rest: -80);
        var ball = Situation.Ball;
        var (close, mate) = (game.PutMine(9, closeAhead, closeAside), game.PutMine(2, mateAhead, mateAside));
        if (isUser) game.Play(close);
        else close.SetIsPasee();
        game.Free(game.PutOther(3, ahead, aside), ahead, aside);
        ball.SetPosition(game.At(ahead, aside) with { Y = 6.5f });
        ball.SetIsPassed(true);
        ball.Launch(new(KickKind.Pass, game.At(toAhead, toAside)));
        if (isUser) close.SetFocusTarget(ball, indicators: false);
        for (int i = 0; i < 30; i++)
        {
            game.Run(1);
            Assert.Same(mate, game.Mind.PlayerMarkingBall);
        }
    }

    /// <summary>The other one is only closer to where it rolls to beyond the touchline.</summary>
    [Fact]
    public void A_ball_that_goes_out_before_anyone_can_get_it_does_not_give_the_user_a_player_farther_away()
    {
        using var game = new Situation(played: true, rest: -80);
        var user = game.PutMine(5, 0, 0);
        Situation.GiveBall(user);
        game.Play(user);
        // Until he could be given another one.
        game.Run(65);
        game.PutMine(5, 40, 26);
        game.PutMine(1, -14, 50);
        game.PutOther(9, -2, 45);
        game.Free(game.PutOther(4, 64, 15), 38, 51, new(-18, 0, 21));
        game.Run(30);
        Assert.Same(user, game.Game.ControlledPlayer);
    }

    /// <summary>The line only counts once the ball is inside. Play used to go on with the ball off the pitch, where nobody fetched it.</summary>
    [Fact]
    public void A_throw_that_never_comes_in_is_out_again()
    {
        using var game = new Situation(rest: -80);
        var ball = Situation.Ball;
        ball.BlockAut(true);
        game.Free(game.PutMine(5, 0, 66), 0, 67);
        ball.WasAut();
        ball.PassTo(game.At(0, 110), 1, isThrow: true, updateMarker: false, updateStats: false);
        Assert.InRange(game.RunUntil(() => game.Game.Stopped == Stoppage.ThrowIn, 300), 1, 299);
    }

    /// <summary>If he went where he would only just be too late, he would have to run behind it.</summary>
    [Fact]
    public void A_player_meets_a_fast_ball_where_it_has_not_passed_him_yet()
    {
        using var game = new Situation(rest: -80);
        game.Free(game.Others.Players[5]!, 22, 31, new(39, 0, 20));
        var mate = game.PutMine(3, 37, 22);
        int frames = game.RunUntil(() => Situation.Ball.HasOwner, 400);
        Assert.Same(mate, Situation.Ball.Owner);
        Assert.InRange(frames, 1, 225);
    }

    [Fact]
    public void Players_close_to_a_ball_that_has_been_saved_come_to_it()
    {
        using var game = new Situation();
        var shooter = game.PutOther(10, -80, 0);
        var mate = game.PutOther(9, -80, 15);
        Situation.GiveBall(shooter);
        Situation.Ball.SetPosition(shooter.Position);
        shooter.GiveBall(null);
        Situation.Ball.BounceOffBody(game.Mine.Brankar!);
        game.Others.TeamAI!.Tick(0);
        Assert.InRange(Vector3.Distance(mate.TargetPosition, Situation.Ball.Position), 0, 8);
    }

    /// <summary>A ball can't be taken right after a kick. A player who is at it then must not run alongside it forever.</summary>
    [Fact]
    public void The_player_who_keeps_up_with_the_ball_gets_it()
    {
        using var game = new Situation(rest: -80);
        var ball = Situation.Ball;
        var runner = game.PutMine(5, 0, 0);
        game.Free(runner, 0, 0);
        ball.PassTo(game.At(20, 0), 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        int frames = game.RunUntil(() =>
        {
            game.Put(runner, game.Ahead(ball.Position) - 0.5f, 0);
            return ball.HasOwner;
        }, 60);
        Assert.True(ReferenceEquals(ball.Owner, runner) && frames < 30, $"{frames} frames, {ball.Owner?.ID}");
    }

    /// <summary>After an interception, control leaves a receiver who is far away, but stays with one who is in the opponent's way.</summary>
    [Theory]
    [InlineData(60, false)]
    [InlineData(-8, true)]
    public void Losing_the_ball_gives_the_user_a_player_who_can_stop_the_opponent(float ahead, bool keepsHim)
    {
        using var game = new Situation(played: true);
        Situation.GiveBall(game.Mine.Players[5]!);
        var receiver = game.PutMine(9, ahead, 0);
        game.Play(receiver);
        var thief = game.PutOther(6, 0, 0);
        thief.Controller!.LookAt(game.Mine.Brankar!.Position);
        game.Free(game.Mine.Players[5]!, 0, 0);
        thief.GiveBall(Situation.Ball);
        // He has only just been given the receiver. If the opponent passed on meanwhile, that would be another test.
        for (int frame = 0; frame < 35; frame++)
        {
            game.DelayActions();
            game.Run(1);
        }
        Assert.Same(thief, Situation.Ball.Owner);
        Assert.Equal(keepsHim, ReferenceEquals(game.Game.ControlledPlayer, receiver));
        if (!keepsHim) Assert.True(Vector3.Distance(game.Game.ControlledPlayer!.Position, Situation.Ball.Position) < 30);
    }
}
