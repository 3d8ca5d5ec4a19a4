using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Passes by mouse or finger: to a team-mate, ahead of him or into space.</summary>
public class ClickedPassTests
{
    [Fact]
    public void Tapping_a_team_mate_passes_to_him_and_plays_him()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(30, 12), new(25, -20));
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(passer);
        game.Tap(mate.Position);
        game.RunUntil(() => mate.HasBall);
        Assert.Same(mate, game.Played);
    }

    [Fact]
    public void A_pass_goes_to_the_player_who_is_tapped_even_if_another_stands_in_his_way()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(6, 20), new(60, 20));
        var (passer, mate, other) = (game.Friends[0]!, game.Friends[1]!, game.Friends[2]!);
        game.GiveBall(passer);
        mate.MovePlayerTo(new(50, 0, 20), allowSprint: false);
        game.Run(40);
        other.SetPosition(mate.Position + new Vector3(4, 0, 0), useDefaultY: true);
        game.Tap(Kickabout.ChestOf(mate));
        game.RunUntil(() => game.Played != passer);
        Assert.Same(mate, game.Played);
    }

    /// <summary>The ball comes straight back to the passer, as if he had never obeyed.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(25, false)]
    public void The_user_is_told_that_an_opponent_right_in_front_of_him_has_blocked_his_pass(float away, bool isTold)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(40, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(20);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        game.RunUntil(() => game.Kicks.Count > 0);
        var way = away * Vector3.Normalize(game.Ball.Velocity with { Y = 0 });
        game.Defend(new Vector2(game.Ball.Position.X + way.X, game.Ball.Position.Z + way.Z));
        game.RunUntil(() => game.Ball.WasReflected || game.Ball.HasOwner);
        game.Run(20);
        var booster = game.Hands.PowerBooster!;
        Assert.Equal(isTold, !booster.IsHidden && booster.Bar.Verdict.Read() == "Blocked");
    }

    /// <summary>One opponent stands in front of the passer, and another one farther on. A free team-mate would have to run back for the ball.</summary>
    [Theory]
    [InlineData(42, 2, 7, -2, 39, -16)]
    [InlineData(45, -8, 9, 0, 30, 6)]
    public void A_pass_that_has_to_go_past_opponents_is_not_led_away_from_the_goal(float x, float z, float nearX, float nearZ, float farX, float farZ)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(x, z));
        var mate = game.Friends[1]!;
        game.Defend(new(nearX, nearZ), new(farX, farZ));
        game.GiveBall(game.Friends[0]!);
        game.Run(20);
        game.Tap(Kickabout.ChestOf(mate));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Ball.Target.X > x - 3, $"{game.Ball.Target}");
        game.RunUntil(() => mate.HasBall);
    }

    /// <summary>A running player is clicked on his shirt, not on the grass he is heading for.</summary>
    [Fact]
    public void A_tap_on_a_running_team_mate_reaches_him()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(20, 0));
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        int arrived = 0;
        for (int i = 0; i < 16; i++)
        {
            mate.StopAll(force: true);
            mate.SetPosition(new(12 + 2 * i, 0, 20 - 3 * i), useDefaultY: true);
            passer.SetPosition(default, useDefaultY: true);
            game.GiveBall(passer);
            game.Play(passer);
            game.Run(40);
            mate.MovePlayerTo(mate.Position + Vector3.Transform(new(40, 0, 0), Geometry.Yaw(i * 67)), allowSprint: false);
            game.Run(20);
            game.Tap(Kickabout.ChestOf(mate));
            for (int frame = 0; frame < 150 && !mate.HasBall; frame++) game.Run(1);
            if (mate.HasBall) arrived++;
        }
        Assert.True(arrived >= 13, $"{arrived} of 16");
    }

    /// <summary>The click just misses his chest, so the grass under it is closer to the team-mate who stands behind him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_next_to_a_team_mate_means_him_and_not_the_one_behind(bool hasBall)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, -10), new(0, 40));
        if (hasBall) game.GiveBall(game.Friends[0]!);
        else game.Oppose(new(-30, 0));
        game.Run(60);
        var mate = game.Friends[1]!;
        var chest = mate.Position + new Vector3(3.4f, 2.7f, 0);
        var grass = Kickabout.GrassAt(game.OnScreen(chest));
        game.Friends[2]!.SetPosition(grass + (grass - chest) with { Y = 0 }, useDefaultY: true);
        game.Tap(chest);
        game.RunUntil(() => game.Played == mate, 90);
    }

    /// <summary>He runs past the place that was clicked before the ball is there.</summary>
    [Theory]
    [InlineData(0, 2.7f)]
    [InlineData(3, 0)]
    public void A_click_on_a_running_team_mate_or_just_ahead_of_him_plays_the_ball_into_his_run(float ahead, float height)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(0, 20));
        var mate = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        mate.Controller!.MovePlayerTo(new(90, 0, 20), allowSprint: false, isDirection: false);
        game.Run(60);
        game.Tap(mate.Position + new Vector3(ahead, height, 0));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(game.Ball.Target.X - mate.Position.X, 2, 10);
    }

    /// <summary>
    /// He sprints up the wing. By the time the ball is there, he has passed the place that was clicked, or another team-mate was closer to it.
    /// </summary>
    [Theory]
    [InlineData(10, 60)]
    [InlineData(13, 30)]
    public void A_click_ahead_of_a_runner_is_a_pass_into_his_run(float ahead, float otherX)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(0, 30), new(otherX, 22));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, 10), allowSprint: true);
        game.Run(70);
        var clicked = runner.Position + new Vector3(ahead, 0, 0);
        game.Tap(clicked);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(runner, game.Ball.Owner);
        Assert.InRange(runner.Position.X, clicked.X - 2, clicked.X + 4);
    }

    /// <summary>The opponent comes towards the passer, a little beside the line of a low pass, but his leg is long enough for it.</summary>
    [Fact]
    public void A_pass_into_a_run_flies_over_an_opponent_in_its_way()
    {
        using var game = new Kickabout(swipe: true, new(0, 32), new(20, 51));
        var runner = game.Friends[1]!;
        var opponent = game.Defend(new Vector2(27, 41))[0]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(95, 0, 51), allowSprint: true);
        opponent.MovePlayerTo(new(-20, 0, 23), allowSprint: false);
        game.Run(45);
        opponent.SetPosition(new(18, 0, 37), useDefaultY: true);
        game.Tap(new(57, 0, 51));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(runner, game.Ball.Owner);
    }

    /// <summary>At a sprint, he would be much farther when the ball arrives. A step beyond the place, he hardly has to slow down for it.</summary>
    [Fact]
    public void A_click_well_ahead_of_a_sprinting_team_mate_sends_the_ball_there()
    {
        using var game = new Kickabout(swipe: true, new(-10, -25), new(-10, 30));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(95, 0, 30), allowSprint: true);
        game.Run(70);
        var clicked = runner.Position + new Vector3(11, 0, 0);
        game.Tap(clicked);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Vector3.Distance(game.Ball.Target with { Y = 0 }, clicked with { Y = 0 }), 0, 4.5f);
        game.RunUntil(() => runner.HasBall);
    }

    /// <summary>A defender stands next to the nearer striker. Only a click right next to that striker is meant for him.</summary>
    [Theory]
    [InlineData(4, 10)]
    [InlineData(-3, 9)]
    public void A_click_into_space_means_a_free_team_mate_rather_than_a_covered_one_who_is_nearer(float z, int meant)
    {
        using var game = new Situation(played: true, rest: -60);
        var passer = game.PutMine(5, 55, -30);
        game.PutMine(9, 76, -2);
        game.PutMine(10, 62, 12);
        game.PutOther(4, 78, -2);
        Situation.GiveBall(passer);
        game.Play(passer);
        game.DelayActions();
        game.Run(20);
        game.Mind.PlanPasses(passer);
        Assert.Same(game.Mine.Players[meant], Receivers.RunningTo(game.At(80, z), passer));
    }

    /// <summary>The opponent runs across the line of the pass. A lob took twice as long.</summary>
    [Theory]
    [InlineData(10.4f)]
    [InlineData(14.3f)]
    public void A_click_next_to_a_team_mate_nearby_is_a_low_pass_past_an_opponent(float x)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(26, 0));
        var mate = game.Friends[1]!;
        var opponent = game.Defend(new Vector2(x, 10))[0]!;
        game.GiveBall(game.Friends[0]!);
        opponent.MovePlayerTo(new(x, 0, -60), allowSprint: false);
        game.Run(40);
        opponent.SetPosition(new(x, 0, 2), useDefaultY: true);
        game.Tap(mate.Position + new Vector3(1, 0, -5));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => mate.HasBall, 45);
    }

    /// <summary>The one farther away runs towards it, and the other one past it.</summary>
    [Fact]
    public void A_click_in_front_of_the_goal_means_the_team_mate_who_is_nearer_to_it()
    {
        using var game = new Kickabout(swipe: true, new(60, 40), new(45, 0), new(30, -25));
        var (near, far) = (game.Friends[1]!, game.Friends[2]!);
        game.GiveBall(game.Friends[0]!);
        near.MovePlayerTo(new(65, 0, 45), allowSprint: false);
        far.MovePlayerTo(new(95, 0, 11), allowSprint: false);
        game.Run(50);
        near.SetPosition(new(60, 0, 0), useDefaultY: true);
        far.SetPosition(new(51, 0, -13), useDefaultY: true);
        game.Tap(new(75, 0, 0));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(near, game.Played);
    }

    /// <summary>The click is too far behind or beside him to have been meant for him where he was a moment ago.</summary>
    [Theory]
    [InlineData(-16, 0)]
    [InlineData(-13, -8)]
    [InlineData(-4, -14)]
    public void A_click_far_from_a_runner_brings_him_there_for_the_ball(float ahead, float aside)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(8, 25));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        mate.Controller!.MovePlayerTo(new(90, 0, 25), allowSprint: false, isDirection: false);
        game.Run(60);
        var place = mate.Position + new Vector3(ahead, 0, aside);
        game.Tap(place);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Vector3.Distance(game.Ball.Target, place), 0, 3);
        game.RunUntil(() => mate.HasBall, 150);
        Assert.InRange(Vector3.Distance(mate.Position, place), 0, 8);
    }

    /// <summary>A pass of the usual speed would be there long before him.</summary>
    [Theory]
    [InlineData(0, 14)]
    [InlineData(15, 24)]
    public void A_pass_far_into_a_run_rolls_through_the_clicked_place_when_the_runner_gets_there(float passer, float ahead)
    {
        using var game = new Kickabout(swipe: true, new(passer, 5), new(0, 25));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(95, 0, 25), allowSprint: false);
        game.Run(50);
        var clicked = runner.Position + new Vector3(ahead, 0, 0);
        game.Tap(clicked);
        game.RunUntil(() => runner.HasBall);
        Assert.InRange(runner.Position.X, clicked.X - 2.5f, clicked.X + 1);
        Assert.True(runner.RunsOn(1).X > 9, $"{runner.RunsOn(1)}");
    }

    /// <summary>He used to be there too early, and slowed down to wait for the ball.</summary>
    [Theory]
    [InlineData(-20, 20)]
    [InlineData(15, 20)]
    [InlineData(15, 28)]
    public void A_runner_meets_a_pass_into_space_at_full_speed(float passer, float ahead)
    {
        using var game = new Kickabout(swipe: true, new(passer, 5), new(0, 25));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(95, 0, 25), allowSprint: false);
        game.Run(50);
        game.Tap(runner.Position + new Vector3(ahead, 0, 0));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(30);
        float slowest = float.PositiveInfinity;
        game.RunUntil(() =>
        {
            slowest = Math.Min(slowest, runner.Controller!.RealAvgSpeed);
            return runner.HasBall;
        });
        Assert.True(slowest > 13, $"{slowest}");
    }

    /// <summary>An opponent next to the place that was clicked will be there first.</summary>
    [Fact]
    public void Opponents_never_turn_a_click_ahead_of_a_runner_into_a_pass_behind_him()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(0, 30));
        var runner = game.Friends[1]!;
        var opponent = game.Defend(new Vector2(80, 50))[0]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, 10), allowSprint: true);
        game.Run(70);
        var clicked = runner.Position + new Vector3(10, 0, 0);
        opponent.SetPosition(clicked + new Vector3(2, 0, -6), useDefaultY: true);
        game.Tap(clicked);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(game.Ball.Target.X, clicked.X - 1, clicked.X + 12);
    }

    /// <summary>An opponent next to his run would get there just after him. To be safe, he would have to take it nine units short of the place.</summary>
    [Fact]
    public void A_marked_runner_takes_a_pass_into_space_near_the_place_that_was_clicked()
    {
        using var game = new Kickabout(swipe: true, new(-10, 0), new(5, 40));
        var runner = game.Friends[1]!;
        var opponent = game.Defend(new Vector2(20, 34))[0]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, 40), allowSprint: true);
        game.Run(30);
        opponent.SetPosition(runner.Position + new Vector3(8, 0, 4), useDefaultY: true);
        var clicked = runner.Position + new Vector3(12, 0, 0);
        game.Tap(clicked);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Vector3.Distance(clicked, game.Ball.Target), 0, 2);
        game.RunUntil(() => runner.HasBall);
        Assert.InRange(runner.Position.X, clicked.X - 6, clicked.X + 3);
    }

    /// <summary>An opponent between the passer and the runner can turn and head the ball before it lands.</summary>
    [Fact]
    public void A_lob_that_is_challenged_comes_down_to_head_height_where_the_user_has_clicked()
    {
        using var game = new Kickabout(swipe: true, new(-23, 0), new(0, -14));
        var runner = game.Friends[1]!;
        var opponent = game.Defend(new Vector2(7, -6))[0]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, -14), allowSprint: true);
        game.Run(30);
        opponent.SetPosition(new(7, 0, -6), useDefaultY: true);
        Vector3 clicked = new(26, 0, -13);
        game.Tap(clicked);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Vector3.Distance(clicked, game.Ball.DropsTo(Ball.Crown)!.Value.Place with { Y = 0 }), 0, 2);
    }

    /// <summary>The ball comes from behind him, and the user doesn't steer.</summary>
    [Theory]
    [InlineData(-20, 4, 0)]
    [InlineData(-20, 7, 3)]
    [InlineData(-35, 10, 0)]
    public void A_runner_takes_a_pass_in_his_stride(float passer, float ahead, float aside)
    {
        using var game = new Kickabout(swipe: true, new(passer, 6), new(0, -5));
        var runner = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, -5), allowSprint: false);
        game.Run(30);
        game.Tap(runner.Position + new Vector3(ahead, 0, aside));
        game.RunUntil(() => runner.HasBall);
        Assert.InRange(runner.Object.Forward.X, 0.7f, 1.1f);
        game.Run(45);
        Assert.InRange(runner.Object.Forward.X, 0.7f, 1.1f);
    }

    [Theory]
    [InlineData(20, 15, 34, 15)]
    [InlineData(20, -15, 36, -22)]
    [InlineData(35, 5, 50, 0)]
    [InlineData(-5, 40, 10, 45)]
    [InlineData(20, 50, 30, 72)]
    public void A_tap_into_space_sends_the_nearest_team_mate_there(float x, float z, float tappedX, float tappedZ)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(x, z));
        game.GiveBall(game.Friends[0]!);
        Vector3 tapped = new(tappedX, 0, tappedZ);
        game.Tap(tapped);
        game.RunUntil(() => game.Friends[1]!.HasBall);
        Assert.InRange(Vector3.Distance(game.Friends[1]!.Position, PitchSize.Inside(tapped, 3)), 0, 3);
    }

    /// <summary>The user clicks on the stands while the ball is still on its way to his player.</summary>
    [Fact]
    public void A_first_time_pass_never_leaves_the_pitch()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(30, 0), new(30, 25));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        game.Tap(game.Friends[1]!.Position);
        game.RunUntil(() => game.Kicks.Count == 1);
        game.Tap(new(40, 0, 90));
        game.RunUntil(() => game.Kicks.Count == 2);
        Assert.True(PitchSize.Contains(game.Ball.Target), $"{game.Ball.Target}");
    }

    /// <summary>He runs towards the line, away from the place that was clicked.</summary>
    [Fact]
    public void A_pass_into_a_run_never_leaves_the_pitch()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(0, 50));
        var runner = game.Friends[1]!;
        runner.MovePlayerTo(runner.Position + new Vector3(60, 0, 35), allowSprint: true);
        game.Run(30);
        var spot = Receivers.InStride(runner, runner.Position + new Vector3(-30, 0, 5), new(30, 0, -37));
        Assert.True(PitchSize.Contains(spot), $"{spot}");
    }

    /// <summary>The last defender is closer to that place than the runner, or right in the line of the pass.</summary>
    [Theory]
    [InlineData(30, 38, 6, 80)]
    [InlineData(20, 32, 12, 70)]
    [InlineData(30, 38, 6, 52)]
    public void A_click_behind_the_last_defender_is_a_long_ball_into_space(float x, float defenderX, float defenderZ, float clicked)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(5, 18), new(x, 10));
        var runner = game.Friends[2]!;
        game.Defend(new Vector2(defenderX, defenderZ), new Vector2(defenderX + 3, defenderZ + 14), new Vector2(100, 0));
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(95, 0, 10), allowSprint: false);
        game.Run(20);
        game.Tap(new(clicked, 0, 8));
        game.RunUntil(() => game.Ball.HasOwner && !game.Friends[0]!.HasBall);
        Assert.Same(runner, game.Ball.Owner);
        Assert.True(runner.Position.X > defenderX + 4, $"{runner.Position}");
    }

    /// <summary>How far from this place the ball lands or rolls past it if nobody touches it.</summary>
    private static float OffTarget(Ball ball, Vector3 place) => Enumerable.Range(0, 80).Min(i => Vector3.Distance(ball.PlaceIn(i / 20f), place));

    /// <summary>Nobody of his team can be there in time, and an opponent stands next to that place.</summary>
    [Theory]
    [InlineData(30, -12)]
    [InlineData(45, 25)]
    [InlineData(50, -20)]
    public void A_click_into_space_is_obeyed_even_if_an_opponent_will_be_there_first(float x, float z)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(18, 14));
        game.Defend(new Vector2(x + 4, z + 3));
        game.GiveBall(game.Friends[0]!);
        Vector3 tapped = new(x, 0, z);
        game.Tap(tapped);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(OffTarget(game.Ball, tapped), 0, 3);
    }

    /// <summary>The runner is free when the user clicks ahead of him. He used to wait under a high ball until his marker was there, too.</summary>
    [Theory]
    [InlineData(26, 0, 28, -1, 39, -4)]
    [InlineData(27, -12, 25, -8, 42, 2)]
    public void A_ball_into_space_nearby_does_not_hang_in_the_air(float runnerX, float runnerZ, float markerX, float markerZ, float x, float z)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(runnerX, runnerZ));
        game.Defend(new Vector2(markerX, markerZ), new Vector2(40, 16));
        game.GiveBall(game.Friends[0]!);
        Vector3 tapped = new(x, 0, z);
        game.Tap(tapped);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(game.Ball.SecondsToLand, 0, 1.3f);
        Assert.InRange(OffTarget(game.Ball, tapped), 0, 8.5f);
    }

    /// <summary>
    /// The striker stands next to his marker, too far away to be there in time, and an opponent in front of the passer would head a high ball.
    /// It landed next to the marker.
    /// </summary>
    [Theory]
    [InlineData(4, 4, 68, 8)]
    [InlineData(4, 3, 62, 0)]
    [InlineData(6, 4, 66, -6)]
    public void Pressed_by_an_opponent_he_still_plays_a_through_ball_to_the_place_that_was_clicked(float ahead, float beside, float x, float z)
    {
        using var game = new Kickabout(swipe: true, new(40, -38), new(38, 2));
        game.Defend(new(41, 7), new(40 + ahead, -38 + beside));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        Vector3 tapped = new(x, 0, z);
        game.Tap(tapped);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(OffTarget(game.Ball, tapped), 0, 6);
    }

    /// <summary>Nobody can be there in time. Along the ground, it would have to be so slow that a defender nearby could walk to it.</summary>
    [Fact]
    public void A_long_ball_behind_the_defence_is_not_rolled_to_a_defender()
    {
        using var game = new Kickabout(swipe: true, new(-11, -35), new(13, 0));
        game.Defend(new(20.5f, -39), new(25.5f, -34));
        game.GiveBall(game.Friends[0]!);
        game.Tap(new(45, 0, -21));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Ball.PlaceIn(0.6f).Y > Ball.Crown, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>Defenders wait where the runner is going, and would head a ball that hangs in the air.</summary>
    [Theory]
    [InlineData(50.7f, -1.8f)]
    [InlineData(53.7f, -4.8f)]
    [InlineData(56.7f, -7.8f)]
    public void A_click_behind_a_defender_who_would_head_a_high_ball_is_a_low_one(float x, float z)
    {
        using var game = new Kickabout(swipe: true, new(23.8f, -10.4f), new(30.5f, -6.9f));
        game.Defend(new(39.4f, -7.4f), new(36, 9.1f), new(22.1f, -14.1f), new(41, 22.4f), new(32.6f, -24.8f));
        game.GiveBall(game.Friends[0]!);
        game.Friends[1]!.MovePlayerTo(new(95, 0, -6.9f), allowSprint: false);
        game.Run(20);
        game.Tap(new(x, 0, z));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Ball.PlaceIn(0.6f).Y < Ball.Crown, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The opponent has no time to reach for a ball that leaves the foot next to him.</summary>
    [Fact]
    public void A_tap_into_space_is_obeyed_although_an_opponent_presses_the_passer()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 15));
        game.Oppose(new(-30, -30));
        game.GiveBall(game.Friends[0]!);
        game.Opponent!.SetPosition(game.Ball.Position + new Vector3(6, 0, -1), useDefaultY: true);
        game.Tap(new(40, 0, 15));
        game.RunUntil(() => game.Friends[1]!.HasBall);
        Assert.InRange(game.Friends[1]!.Position.X, 28, 40);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-2)]
    public void A_tap_behind_an_opponent_in_the_line_of_the_pass_is_obeyed(float beside)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(16, 15));
        game.Defend(new Vector2(13, 3 + beside));
        game.GiveBall(game.Friends[0]!);
        Vector3 tapped = new(35, 0, 8);
        game.Tap(tapped);
        game.RunUntil(() => game.Ball.HasOwner && !game.Friends[0]!.HasBall);
        Assert.Same(game.Friends[1], game.Ball.Owner);
        Assert.InRange(Vector3.Distance(game.Friends[1]!.Position, tapped), 0, 9);
    }

    /// <summary>His body is already against the ball, which would hardly get away from him. His leg still stops some passes.</summary>
    [Theory]
    [InlineData(1.7f, 0.6f)]
    [InlineData(1.7f, -0.6f)]
    [InlineData(2.1f, 0)]
    [InlineData(2.5f, -0.6f)]
    [InlineData(3, 0.6f)]
    public void A_clicked_pass_gets_past_an_opponent_who_presses(float ahead, float beside)
    {
        int past = 0;
        for (int i = 0; i < 12; i++)
        {
            using var game = new Kickabout(swipe: true, new(0, 0), new(28, 0));
            var opponent = game.Oppose(new(20, 20));
            game.GiveBall(game.Friends[0]!);
            for (int skipped = 0; skipped < i; skipped++) _ = Chance.Value;
            opponent.SetPosition(game.Ball.Position + new Vector3(ahead, 0, beside), useDefaultY: true);
            game.Tap(Kickabout.ChestOf(game.Friends[1]!));
            game.RunUntil(() => game.Kicks.Count > 0);
            game.Run(6);
            if (game.Ball.Velocity.X > 20) past++;
        }
        Assert.True(past >= 4, $"{past} of 12");
    }

    /// <summary>The forward, who comes to meet it, is marked, so he may not win it.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_cross_flies_over_the_first_defender(int wing)
    {
        using var game = new Kickabout(swipe: true, new(88, 50 * wing), new(84, 3 * wing));
        var first = game.Defend(new(87, 38 * wing), new(87, 3 * wing))[0]!;
        game.GiveBall(game.Friends[0]!);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.HasOwner || Vector3.Distance(game.Ball.Position, game.Friends[1]!.Position) < 8);
        Assert.False(first.HasBall);
        Assert.True(MathF.Abs(game.Ball.Position.Z) < 24, $"{game.Ball.Position}");
    }

    /// <summary>He is clicked just ahead of his run towards the goalkeeper, who would get a ball played farther.</summary>
    [Fact]
    public void A_pass_in_front_of_the_goal_stays_clear_of_the_goalkeeper()
    {
        using var game = new Kickabout(swipe: true, new(78, 24), new(78, 0));
        game.ComeOut(new(92, 0));
        game.GiveBall(game.Friends[0]!);
        game.Friends[1]!.MovePlayerTo(new(98, 0, 0), allowSprint: false);
        game.Run(35);
        game.Tap(game.Friends[1]!.Position + new Vector3(3, 0, -1));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(game.Ball.Target.X, 78, 86);
    }

    /// <summary>There is nobody to pass to where he taps, on himself or ahead of him, so he runs after the ball. It doesn't outrun him.</summary>
    [Theory]
    [InlineData(0, 2.7f)]
    [InlineData(30, 0)]
    public void With_nobody_to_pass_to_he_plays_the_ball_ahead_and_runs_after_it(float ahead, float height)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(30);
        game.Tap(man.Position + new Vector3(ahead, height, 0));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => man.HasBall);
        Assert.InRange(man.Position.X, 15, 30);
    }

    /// <summary>He has only just taken a high ball with his head, or has it at his feet.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(12, true)]
    [InlineData(20, true)]
    public void He_gets_a_ball_that_he_plays_ahead_where_the_user_has_clicked(float ahead, bool isHigh)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Roll(new(30, 0), new(-30, 0));
        game.Ball.Object.Need<Body>().Velocity = new(-22, 28, 0);
        game.RunUntil(() => man.HasBall);
        if (!isHigh) game.Run(60);
        var place = man.Position + new Vector3(ahead, 0, 0);
        game.Tap(place);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => man.HasBall);
        Assert.InRange(Vector3.Distance(man.Position, place), 0, 4);
    }

    /// <summary>The passer is a little closer to that place, but would have to turn with the ball.</summary>
    [Fact]
    public void A_click_beside_the_passer_and_ahead_of_a_team_mate_is_a_pass_to_him()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-7, -15.5f));
        game.GiveBall(game.Friends[0]!);
        game.Tap(new(10, 0, -12));
        game.RunUntil(() => game.Friends[1]!.HasBall);
    }

    /// <summary>He has played the ball ahead because the user has clicked on him. The next click is on a team-mate.</summary>
    [Fact]
    public void A_click_on_a_team_mate_does_not_stop_him_from_running_after_his_own_ball()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-5, 30));
        var man = game.Friends[0]!;
        game.Defend(new Vector2(3, -5));
        game.GiveBall(man);
        game.Run(30);
        game.Tap(Kickabout.ChestOf(man));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        game.RunUntil(() => game.Kicks.Count > 1);
        game.RunUntil(() => game.Played == game.Friends[1], 30);
    }

    /// <summary>He has played the ball ahead once, or twice in a row, and an opponent will be there first. The next click is even farther ahead.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_click_on_the_grass_does_not_take_the_user_from_the_player_who_runs_after_his_own_ball(int kicks)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-25, -8));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(30);
        for (int i = 1; i <= kicks; i++)
        {
            game.Tap(man.Position + new Vector3(i * 30, 0, 0));
            game.RunUntil(() => game.Kicks.Count == i);
        }
        game.Friends[1]!.SetPosition(man.Position + new Vector3(-25, 0, -8), useDefaultY: true);
        game.Defend(new Vector2(man.Position.X + 25, 0));
        game.Tap(man.Position + new Vector3(30, 0, 25));
        game.Run(10);
        Assert.Equal(man, game.Played);
    }

    /// <summary>
    /// The user holds the mouse on empty grass to get his own pass or to win the ball, or for no reason. When he lets go, his player runs on with it.
    /// </summary>
    [Theory]
    [InlineData("has", 45)]
    [InlineData("has", 80)]
    [InlineData("receives", 30)]
    [InlineData("receives", 100)]
    [InlineData("wins", 30)]
    [InlineData("wins", 100)]
    public void Letting_go_of_a_hold_never_kicks_the_ball(string how, int frames)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(22, 4), new(-10, 30));
        var man = game.Friends[0]!;
        if (how == "wins") game.Oppose(new(8, 0));
        else game.GiveBall(man);
        if (how == "receives")
        {
            game.Tap(Kickabout.ChestOf(game.Friends[1]!));
            game.RunUntil(() => game.Kicks.Count > 0);
        }
        int before = game.Kicks.Count;
        var at = game.OnScreen(new(-10, 0, 20));
        game.Touch(0, TouchPhase.Began, at);
        if (how == "wins")
        {
            game.Run(6);
            game.GiveBall(man);
        }
        game.Run(frames);
        game.Touch(0, TouchPhase.Ended, at);
        game.Run(60);
        Assert.Equal(before, game.Kicks.Count);
        Assert.True(game.Played!.HasBall);
    }

    /// <summary>The ball hasn't left his foot yet when the user already clicks on the next one. Long after that, a pass would be a surprise.</summary>
    [Theory]
    [InlineData(25, true)]
    [InlineData(65, false)]
    public void A_click_on_a_team_mate_during_a_pass_is_where_its_receiver_passes(float x, bool passes)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(x, -8), new(x - 5, 25));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        game.Run(2);
        Assert.Empty(game.Kicks);
        game.Tap(Kickabout.ChestOf(game.Friends[2]!));
        game.RunUntil(() => game.Friends[1]!.HasBall);
        game.Run(40);
        Assert.Equal(passes ? 2 : 1, game.Kicks.Count);
    }

    /// <summary>The user holds the mouse to chase, or clicks on a team-mate or just next to him. Meanwhile, his player gets the ball.</summary>
    [Theory]
    [InlineData(false, 0, 40, false)]
    [InlineData(false, 0, 0, false)]
    [InlineData(true, 0, 40, false)]
    [InlineData(true, 5, 0, true)]
    [InlineData(true, 10, 0, true)]
    [InlineData(true, 0, 0, true)]
    public void A_press_that_began_without_the_ball_only_passes_a_loose_one_to_a_team_mate(bool isLoose, int beside, int behind, bool passes)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(15, -20));
        var man = game.Friends[0]!;
        if (isLoose) game.Roll(new(4, 0), new(-14, 0));
        else game.Oppose(new(4, 0));
        var at = game.OnScreen(Kickabout.ChestOf(game.Friends[1]!) + new Vector3(beside, 0, behind));
        game.Touch(0, TouchPhase.Began, at);
        game.Run(4);
        if (!isLoose) game.GiveBall(man);
        game.RunUntil(() => man.HasBall, 7);
        game.Touch(0, TouchPhase.Ended, at);
        int before = game.Kicks.Count;
        game.Run(40);
        Assert.Equal(passes, game.Kicks.Count > before);
    }

    /// <summary>An opponent has played the ball towards him. It arrives during the click or a little later.</summary>
    [Theory]
    [InlineData(-80, 6, 40, true)]
    [InlineData(-80, 2, 40, true)]
    [InlineData(-80, 6, 8, false)]
    [InlineData(-30, 6, 40, false)]
    public void In_front_of_his_own_goal_a_click_far_upfield_clears_a_ball_that_is_about_to_arrive(float x, float away, float upfield, bool clears)
    {
        using var game = new Kickabout(swipe: true, new Vector2(x, 0));
        game.Roll(new(x + away, 0), new(-14, 0));
        game.Tap(new(x + upfield, 0, 12));
        game.Run(60);
        Assert.Equal(clears, game.Kicks.Count > 0);
    }

    [Fact]
    public void A_tap_meant_for_an_opponent_who_has_just_lost_the_ball_does_not_give_it_back()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(4, 0));
        game.Run(30);
        game.GiveBall(man);
        game.Run(10);
        game.Tap(Kickabout.ChestOf(man));
        game.Run(60);
        Assert.True(man.HasBall);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void A_goalkeeper_never_plays_the_ball_into_his_own_goal(bool isInHands, bool isSwipe)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var keeper = game.Keep();
        game.Begin(GameState.Match);
        game.Hands.SwitchByState(GameState.Match);
        game.Play(keeper);
        keeper.SetPosition(new(-80, 0, 0), useDefaultY: true);
        keeper.GiveBall(game.Ball, toHands: isInHands);
        game.Run(60);
        var goal = new Vector3(-PitchSize.GoalLine, 0, 4);
        if (isSwipe) game.Swipe(game.OnScreen(keeper.Position), game.OnScreen(goal), 8);
        else game.Tap(goal);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[^1].Velocity.X > 0, $"{game.Kicks[^1]}");
    }

    /// <summary>A winger stands a little closer to the place.</summary>
    [Fact]
    public void A_click_into_space_ahead_of_a_near_runner_is_meant_for_him()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-5, 12), new(32, 24));
        game.GiveBall(game.Friends[0]!);
        for (int frame = 0; frame < 60; frame++)
        {
            game.Friends[1]!.Controller!.MovePlayerTo(new(80, 0, 12), allowSprint: false, isDirection: false);
            game.Run(1);
        }
        game.Tap(new(game.Friends[1]!.Position.X + 22, 0, 12));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[1], game.Played);
        game.RunUntil(() => game.Friends[1]!.HasBall);
    }
}
