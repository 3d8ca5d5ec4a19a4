using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Where a pass flies once its receiver is known: past opponents, other team-mates and markers.</summary>
public class PassFlightTests
{
    [Theory]
    [InlineData(4.5f, 0)]
    [InlineData(6.5f, 1)]
    public void A_team_mate_next_to_the_passer_leaves_a_pass_to_the_player_it_is_meant_for(float ahead, float aside)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(40, 0), new(ahead, aside));
        var (passer, receiver) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(passer);
        passer.PassBall(receiver, overridePassPosition: false, default);
        game.RunUntil(() => game.Ball.Owner is { } owner && owner != passer);
        Assert.Same(receiver, game.Ball.Owner);
    }

    /// <summary>A team-mate in the line of a pass only takes it if an opponent would get it otherwise.</summary>
    [Theory]
    [InlineData(80, 2)]
    [InlineData(33, 1)]
    public void A_pass_runs_past_other_team_mates(int opponent, int taker)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(18, 0), new(36, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(opponent, 0));
        game.GiveBall(man);
        man.PassBall(game.Friends[2], overridePassPosition: true, new(36, 0, 0), 1);
        game.RunUntil(() => !man.HasBall);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(game.Friends[taker], game.Ball.Owner);
    }

    /// <summary>The forward is marked, so he has to challenge for it. The team-mate used to get in the way long before that.</summary>
    [Fact]
    public void A_team_mate_on_the_wing_does_not_stop_a_cross()
    {
        using var game = new Kickabout(swipe: false, new(70, -56), new(76, -8), new(74, -42));
        var (winger, forward, mate) = (game.Friends[0]!, game.Friends[1]!, game.Friends[2]!);
        game.Defend(new(78, -7), new(78, -10));
        game.GiveBall(winger);
        winger.PassBall(forward, overridePassPosition: false, default);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.HasOwner || game.Ball.Position.Z > -25);
        Assert.False(mate.HasBall);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_is_lifted_over_an_opponent_on_its_way(bool byMouse)
    {
        using var game = new Kickabout(swipe: byMouse, new(0, 0), new(36, 0));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.Oppose(new(18, 0));
        game.GiveBall(man);
        game.Run(30);
        if (byMouse) game.Tap(mate.Position);
        else game.Hold(Key.J, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(mate, game.Ball.Owner);
    }

    /// <summary>He is too close for the ball to rise above him in time, or will only be in its way when it gets there.</summary>
    [Theory]
    [InlineData(5, -12.55f, 30)]
    [InlineData(6, -12, 30)]
    [InlineData(7, -12, 30)]
    [InlineData(14, -14, 50)]
    public void A_pass_goes_past_an_opponent_who_runs_across_its_line(float ahead, float aside, float receiver)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(receiver, 0));
        var opponent = game.Defend(new Vector2(ahead, aside))[0]!;
        game.GiveBall(game.Friends[0]!);
        opponent.Controller!.MovePlayerTo(new(ahead, 0, 60), allowSprint: false, isDirection: false);
        game.Run(53);
        game.Hold(Key.J, 4);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(game.Friends[1], game.Ball.Owner);
    }

    /// <summary>He takes it past the opponent in front of him. A lob would give the others time to get there.</summary>
    [Fact]
    public void A_pass_to_a_free_team_mate_stays_low_although_the_passer_is_pressed()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(36, 0));
        game.Defend(new Vector2(2, 0));
        game.Pass(36);
        var way = game.Kicks[0].Velocity;
        float usual = game.Ball.Movement.SlopeOfPass(Vector3.Distance(game.Kicks[0].From, game.Ball.Target));
        Assert.Equal(usual, way.Y / (way with { Y = 0 }).Length(), 0.02f);
    }

    /// <summary>The pass would miss his body, but he can stretch out a leg.</summary>
    [Fact]
    public void A_pass_stays_out_of_reach_of_an_opponent_next_to_its_line()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(30, 0));
        var opponent = game.Defend(new Vector2(4, 1))[0]!;
        game.Pass(30);
        var (from, way) = (game.Kicks[0].From, Vector3.Normalize(game.Kicks[0].Velocity with { Y = 0 }));
        Assert.InRange(Vector3.Cross(way, (opponent.Position - from) with { Y = 0 }).Length(), PassLane.LegReach, 4);
    }

    /// <summary>His marker stands between him and the ball, or nobody is near.</summary>
    [Theory]
    [InlineData(24, false)]
    [InlineData(75, true)]
    public void A_pass_goes_to_the_side_where_the_marker_is_not(int marker, bool isStraight)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(28, 0));
        var mate = game.Friends[1]!;
        game.Oppose(new(marker, 1));
        game.Pass(28);
        Assert.Equal(isStraight, MathF.Abs(game.Ball.Target.Z) < 1);
        game.RunUntil(() => mate.HasBall);
    }

    /// <summary>His marker is close behind him, but he gets the ball first anyway.</summary>
    [Fact]
    public void Nobody_has_to_turn_back_for_a_pass_that_is_his()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(32, 10));
        var marker = game.Defend(new Vector2(80, 50))[0]!;
        game.GiveBall(game.Friends[0]!);
        var runner = game.Friends[1]!;
        runner.MovePlayerTo(new(90, 0, 10), allowSprint: false);
        game.Run(20);
        var ahead = runner.Position + new Vector3(4, 0, 0);
        marker.SetPosition(ahead + new Vector3(-3, 0, -8), useDefaultY: true);
        var spot = PassLane.AwayFromMarker(game.Ball, ahead, runner, marker.ParentTeam!);
        Assert.InRange(Vector3.Dot(spot - ahead, runner.RunsOn(1)), 0, 50);
    }

    /// <summary>Turned past an opponent, a pass can land farther ahead of a runner than it was meant to.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_far_ahead_of_a_runner_flies_until_he_is_there(bool isInReach)
    {
        using var game = new Kickabout(swipe: false, new(20, -6), new(20, 19));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(95, 0, 19), allowSprint: true);
        game.Run(50);
        var pass = new Kick(KickKind.Pass, runner.Position + new Vector3(13, 0.25f, 0), Receiver: runner);
        if (isInReach) pass = game.Ball.InReach(pass);
        game.Friends[0]!.GiveBall(null);
        game.Ball.Launch(pass);
        SoccerPlayer.HandOver(runner);
        game.Run(70);
        Assert.Equal(isInReach, runner.HasBall);
    }

    /// <summary>An opponent hurries the passer, who plays every third ball too softly or a little to the side.</summary>
    [Theory]
    [InlineData(20, 10)]
    [InlineData(10, 12)]
    public void Even_a_pass_that_goes_wrong_is_ahead_of_a_runner_who_can_get_it(float away, float ahead)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(away, 10));
        var (man, runner) = (game.Friends[0]!, game.Friends[1]!);
        game.Defend(new Vector2(-2.5f, -1));
        for (int i = 0; i < 20; i++)
        {
            man.SetPosition(default, useDefaultY: true);
            man.SetAngle(90);
            game.Play(man);
            game.GiveBall(man);
            runner.SetPosition(new(away - 5, 0, 10), useDefaultY: true);
            runner.SetAngle(90);
            runner.MovePlayerTo(new(95, 0, 10), allowSprint: false);
            game.Run(30);
            int kicks = game.Kicks.Count;
            var chosen = runner.Position + new Vector3(ahead, 0, 0);
            man.PassBall(runner, overridePassPosition: true, chosen, 1, isChosen: true);
            game.RunUntil(() => game.Kicks.Count > kicks);
            var marked = game.Ball.BallTargetMarker!.WorldPosition;
            Assert.True(marked.X > runner.Position.X + 2, $"{i}: {marked} for {runner.Position}");
            Assert.True(Vector3.Distance(marked, chosen) < 5, $"{i}: {marked} instead of {chosen}");
            game.RunUntil(() => runner.HasBall);
        }
    }

    /// <summary>One opponent is next to the passer, another one next to the line of the pass.</summary>
    [Theory]
    [InlineData(2.5f, 2, 15)]
    [InlineData(12, 0, 0)]
    public void Some_passes_are_lost_under_pressure_but_all_keep_their_direction(float away, int fewest, int most)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(30, 0));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        var opponents = game.Defend(new(0, -away), new(16, 4));
        int lost = 0;
        for (int i = 0; i < 30; i++)
        {
            man.SetPosition(default, useDefaultY: true);
            man.SetAngle(90);
            mate.SetPosition(new(30, 0, 0), useDefaultY: true);
            game.Play(man);
            game.GiveBall(man);
            int kicks = game.Kicks.Count;
            man.PassBall(mate, overridePassPosition: true, mate.Position, 1);
            game.RunUntil(() => game.Kicks.Count > kicks);
            var way = game.Kicks[^1].Velocity;
            Assert.InRange(MathF.Abs(way.Z / way.X), 0, 0.35f);
            game.RunUntil(() => game.Ball.HasOwner);
            if (opponents.Contains(game.Ball.Owner)) lost++;
        }
        Assert.InRange(lost, fewest, most);
    }

    /// <summary>Kicked without spin, the ball slides at first and is slowed down until it rolls.</summary>
    [Theory]
    [InlineData(10, 0)]
    [InlineData(35, 0)]
    [InlineData(30, 8)]
    [InlineData(45, 32)]
    public void Players_know_where_the_ball_will_be(float speed, float rise)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 45));
        game.Roll(new(-60, 0), new(speed, 0));
        game.Ball.Object.Need<Body>().Velocity = new(speed, rise, 0);
        game.Ball.Movement.UpdateTargetPosition();
        game.Run(1);
        Vector3[] expected = [.. Enumerable.Range(1, 7).Select(i => game.Ball.PlaceIn(i * 0.5f))];
        foreach (var place in expected)
        {
            game.Run(30);
            Assert.InRange(Vector3.Distance(place, game.Ball.Position), 0, 1.2f);
        }
    }
}
