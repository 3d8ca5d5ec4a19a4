using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Kicks that the user orders while a pass is still on its way.</summary>
public class FirstTimeKickTests
{
    /// <summary>The ball is still on its way to him when the key is pressed and released.</summary>
    [Theory]
    [InlineData(Key.J)]
    [InlineData(Key.K)]
    public void A_kick_pressed_too_early_is_played_first_time(Key key)
    {
        using var game = new Kickabout(swipe: false, new(25, 0), new(53, 0), new(75, 14));
        var man = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        game.Hold(Key.J, 8);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => Vector3.Distance(man.Position, game.Ball.Position) < 6);
        game.Hold(key, 2);
        game.Run(1);
        Assert.Equal(key == Key.J, game.Hands.PowerBooster!.IsHidden);
        Assert.Equal(key == Key.J, game.MarksReceiver);
        game.RunUntil(() => man.HasBall);
        game.RunUntil(() => game.Kicks.Count > 1, 40);
        // After a shot, it shows how it was charged.
        Assert.Equal(key == Key.K, game.Hands.PowerBooster.ShowsLastKick);
        game.Run(130);
        Assert.True(game.Hands.PowerBooster.IsHidden);
    }

    /// <summary>The key is pressed while the pass is on its way. A long hold is a first-time shot; after a shorter one, the user goes on charging.</summary>
    [Theory]
    [InlineData(50, 0.75f, 0.87f)]
    [InlineData(15, 0.72f, 0.77f)]
    public void A_shot_is_charged_before_the_ball_arrives(int before, float least, float most)
    {
        using var game = new Kickabout(swipe: false, new(20, 20), new(70, 10));
        var striker = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(striker, overridePassPosition: false, default, 0.4f);
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Meeting(striker.Position).Seconds * 60 < before);
        game.Press(Key.K);
        game.RunUntil(() => striker.HasBall);
        game.Run(8);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.InRange(game.Kicks[1].Power, least, most);
    }

    /// <summary>The pass is just rolling past the striker, who stretches for it. The user presses the key in the last frames before he has it.</summary>
    [Fact]
    public void A_shot_pressed_while_he_stretches_for_the_ball_is_never_lost()
    {
        int arrives = 0;
        for (int before = 0; before <= 3; before++)
        {
            using var game = new Kickabout(swipe: false, new(50, -20), new(62, 5));
            var striker = game.Friends[1]!;
            game.GiveBall(game.Friends[0]!);
            game.Friends[0]!.PassBall(striker, overridePassPosition: true, new(68, 0, 11), 1);
            game.RunUntil(() => game.Kicks.Count > 0);
            if (before == 0)
            {
                arrives = game.RunUntil(() => striker.HasBall);
                continue;
            }
            game.Run(arrives - before);
            Assert.False(striker.HasBall);
            game.Hold(Key.K, 20);
            game.RunUntil(() => game.Kicks.Count > 1, 40);
        }
    }

    /// <summary>An opponent has deflected the pass, so that it flies over the striker and drops a step ahead of him.</summary>
    [Fact]
    public void A_shot_is_meant_for_a_pass_that_drops_just_ahead_of_him()
    {
        using var game = new Kickabout(swipe: false, new(20, 0), new(60, 0));
        var striker = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(striker, overridePassPosition: false, default);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Ball.SetPosition(striker.Position + new Vector3(2, 7, 1.5f), useDefaultY: false);
        game.Ball.Object.Need<Body>().Velocity = new(12, -2, 9);
        game.Run(2);
        game.Press(Key.K);
        game.RunUntil(() => striker.HasBall);
        game.Run(8);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 1, 60);
    }

    [Fact]
    public void The_power_of_a_shot_for_a_long_pass_can_be_seen_until_the_ball_arrives()
    {
        using var game = new Kickabout(swipe: false, new(-20, 20), new(70, 10));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1]!, overridePassPosition: false, default, 0.1f);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Press(Key.K);
        game.Run(1);
        Assert.True(game.RunUntil(() => game.Friends[1]!.HasBall || game.Hands.PowerBooster!.IsHidden) > 90);
        Assert.True(game.Friends[1]!.HasBall);
    }

    /// <summary>He has the ball, or a pass to him is on its way.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(18)]
    public void The_same_press_is_the_same_firm_shot_with_the_ball_and_before_it_arrives(int held)
    {
        float ready = Shoot(isEarly: false);
        Assert.InRange(ready, 0.65f, 0.8f);
        Assert.Equal(ready, Shoot(isEarly: true), 0.1f);

        float Shoot(bool isEarly)
        {
            using var game = new Kickabout(swipe: false, new(35, 0), new(70, 0));
            var striker = game.Friends[1]!;
            game.GiveBall(game.Friends[isEarly ? 0 : 1]!);
            if (isEarly) game.Friends[0]!.PassBall(striker, overridePassPosition: false, default, 0.4f);
            else game.Play(striker);
            game.RunUntil(() => !isEarly || (game.Kicks.Count > 0 && game.Ball.Meeting(striker.Position).Seconds < 0.7f));
            game.Hold(Key.K, held);
            game.RunUntil(() => game.Kicks.Count > (isEarly ? 1 : 0));
            return game.Kicks[^1].Power;
        }
    }

    /// <summary>Both keys are pressed before the ball has left the passer's foot.</summary>
    [Fact]
    public void A_shot_pressed_right_after_a_pass_is_the_receivers()
    {
        using var game = new Kickabout(swipe: false, new(60, 0), new(78, 0));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        foreach (var key in (ReadOnlySpan<Key>)[Key.J, Key.K])
        {
            game.Hold(key, 3);
            game.Run(1);
        }
        Assert.Empty(game.Kicks);
        game.RunUntil(() => game.Friends[1]!.HasBall);
        game.RunUntil(() => game.Kicks.Count > 1, 40);
    }

    /// <summary>The pass bounces back to a team-mate in midfield, who has no reason to shoot.</summary>
    [Fact]
    public void A_shot_pressed_for_the_striker_is_not_taken_by_another_far_away()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(40, 0), new(5, 20));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Hold(Key.K, 3);
        game.Run(2);
        game.GiveBall(game.Friends[2]!);
        game.Run(60);
        Assert.Single(game.Kicks);
    }

    /// <summary>Near the halfway line, nobody means a shot while a long pass is still in the air.</summary>
    [Fact]
    public void Holding_the_key_for_a_pass_far_from_the_goal_only_gets_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(-60, 0), new(0, 0));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Played == game.Friends[1]);
        game.Run(10);
        game.Press(Key.K);
        game.RunUntil(() => game.Friends[1]!.HasBall);
        game.Run(20);
        Assert.True(game.Hands.PowerBooster!.IsHidden);
        game.Release(Key.K);
        game.Run(40);
        Assert.Single(game.Kicks);
    }

    /// <summary>He faces the ball coming from the wing, with the goal to his side.</summary>
    [Fact]
    public void A_pass_from_the_wing_is_struck_at_the_goal()
    {
        using var game = new Kickabout(swipe: true, new(65, -42), new(72, 0));
        var (winger, striker) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(winger);
        winger.PassBall(striker, overridePassPosition: true, striker.Position);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Hold(Key.K, 2);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.True(game.Kicks[1].Velocity.X > 10, $"{game.Kicks[1].Velocity}");
    }

    /// <summary>A defender running back for a high ball clears it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_first_time_shot_never_goes_towards_the_own_goal(float aside)
    {
        using var game = new Kickabout(swipe: false, new Vector2(-75, aside));
        var defender = game.Friends[0]!;
        defender.SetAngle(-90);
        game.Ball.SetPosition(new(-45, 0, 0), useDefaultY: true);
        game.Ball.ShootTo(new(-78, 0, aside), 0.5f, 1);
        game.Run(2);
        game.Hold(Key.K, 4);
        game.Run(1);
        game.GiveBall(defender);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.True(game.Kicks[1].Velocity.X > -1, $"{game.Kicks[1].Velocity}");
    }

    [Theory]
    [InlineData(Key.W)]
    [InlineData(Key.S)]
    public void A_first_time_shot_goes_to_the_corner_that_is_steered_to(Key key)
    {
        using var game = new Kickabout(swipe: false, new Vector2(75, 0));
        var striker = game.Friends[0]!;
        game.Ball.SetPosition(new(60, 0, 0), useDefaultY: true);
        game.Ball.ShootTo(new(78, 0, 0), 0.5f, 1);
        game.Run(2);
        game.Press(Key.D);
        game.Press(key);
        game.Hold(Key.K, 4);
        game.Run(1);
        game.GiveBall(striker);
        game.RunUntil(() => game.Kicks.Count > 1);
        float z = Kickabout.CrossingOf(game.Kicks[1]);
        Assert.InRange(key == Key.W ? z : -z, 4, 10);
    }

    /// <summary>
    /// He faces the ball, with a team-mate on either side. The direction is released together with the key, before the ball arrives, and perhaps the user already
    /// steers the other way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_first_time_pass_goes_where_the_user_steered_when_he_pressed_the_key(bool turns)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(30, 0), new(0, 30), new(60, 0));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1]!, overridePassPosition: false, default);
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Meeting(game.Friends[1]!.Position).Seconds < 0.4f);
        game.Press(Key.D);
        game.Hold(Key.J, 10);
        game.Release(Key.D);
        game.Run(1);
        if (turns) game.Press(Key.A);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.True(game.Kicks[1].Velocity.X > 0);
    }

    [Fact]
    public void A_first_time_pass_finds_a_team_mate_who_has_run_on()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new Vector2(30, 0), new Vector2(30, 25));
        var runner = game.Friends[2]!;
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        game.Tap(game.Friends[1]!.Position);
        game.RunUntil(() => game.Kicks.Count == 1);
        game.Tap(runner.Position);
        runner.SetPosition(new(45, 0, 25), useDefaultY: true);
        game.RunUntil(() => game.Kicks.Count == 2);
        Assert.InRange(game.Ball.Target.X, 42, 48);
    }

    /// <summary>The key is pressed before the ball arrives, and let go before or after that.</summary>
    [Theory]
    [InlineData(3, 2)]
    [InlineData(24, 3)]
    [InlineData(34, 3)]
    public void A_pass_charged_for_an_incoming_ball_goes_as_far_as_the_key_was_held(int held, int wanted)
    {
        using var game = new Kickabout(swipe: false, new(-30, 0), new(0, 0), new(12, 14), new(30, 34));
        game.Pass(0);
        game.RunUntil(() => Vector3.Distance(game.Ball.Position, game.Friends[1]!.Position) < 15);
        game.Press(Key.D);
        game.Press(Key.W);
        game.Press(Key.J);
        float charged = 0;
        for (int i = 0; i < held; i++)
        {
            game.Run(1);
            float power = game.Hands.PowerBooster!.Bar.Power;
            Assert.True(power >= charged, $"{power} after {charged}");
            charged = power;
        }
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>The user presses the key for a first-time kick while the pass is on its way, and steers where it should go.</summary>
    [Theory]
    [InlineData(Key.J)]
    [InlineData(Key.K)]
    public void Aiming_a_first_time_kick_does_not_move_the_receiver(Key key)
    {
        var takenAt = new Vector3[2];
        for (int i = 0; i < 2; i++)
        {
            using var game = new Kickabout(swipe: false, new(0, 0), new(70, 0), new(60, -40));
            var mate = game.Friends[1]!;
            game.Pass(70);
            game.Press(key);
            game.Run(2);
            if (i == 1) game.Press(Key.S);
            game.RunUntil(() => mate.HasBall);
            takenAt[i] = mate.Position;
        }
        Assert.Equal(0, Vector3.Distance(takenAt[0], takenAt[1]), 0.5f);
    }

    /// <summary>The pass was too long, so it takes him a while to reach it.</summary>
    /// <param name="beside">How far from the team-mate the user clicks.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    public void A_clicked_pass_waits_for_a_ball_that_rolls_away(float beside)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 30));
        var man = game.Friends[0]!;
        game.Roll(new(-12, 0), new(-26, 0));
        man.Controller!.LockOnBall(true);
        game.Tap(game.Friends[1]!.Position - new Vector3(beside, 0, 0));
        Assert.Same(man, game.Played);
        Assert.True(game.RunUntil(() => game.Kicks.Count > 0, 400) > 120);
        Assert.Same(man, game.Ball.PreviousOwner);
        Assert.True(game.Kicks[0].Velocity.Z > 0);
    }

    /// <summary>The opponents' pass flies past him to one of them, but he can cut it out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_ordered_just_before_an_interception_is_played_first_time(bool byKey)
    {
        using var game = new Kickabout(swipe: !byKey, new(0, 0), new(4, 30));
        game.Oppose(new(-32, 2)).PassBall(new Vector3(24, 0, 2));
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Position.X > -10);
        if (byKey) game.Hold(Key.J, 3);
        else game.Tap(game.Friends[1]!.Position);
        Assert.Same(game.Friends[0], game.Played);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.Same(game.Friends[0], game.Ball.PreviousOwner);
        Assert.True(game.Kicks[1].Velocity.Z > 0);
    }

    /// <summary>An opponent would be there first, so the key gives the user another player. Then his own one wins the header after all.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_ordered_just_before_a_header_is_won_is_played_first_time(bool isReleasedFirst)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(8, 25));
        var man = game.Friends[0]!;
        game.Oppose(new(2, 0)).GiveBall(null);
        game.Ball.SetPosition(new(30, 0, 0), useDefaultY: true);
        game.Ball.ShootTo(new(2, 0, 0), 0.5f, 1);
        game.Run(10);
        game.Press(Key.J);
        game.Run(5);
        if (isReleasedFirst) game.Release(Key.J);
        game.Run(5);
        game.GiveBall(man);
        game.Run(2);
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.Same(man, game.Ball.PreviousOwner);
    }

    /// <summary>An opponent seems to be first at the ball, so the hint says that the key switches players. Then the ball comes to the user's player.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_key_pressed_to_switch_players_is_not_a_pass_if_the_player_gets_the_ball_himself(bool isReleasedFirst)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(0, 25));
        var man = game.Friends[0]!;
        game.Oppose(new(30, 0));
        game.Press(Key.J);
        game.Run(4);
        game.Roll(new(4, 0), new(-8, 0));
        if (isReleasedFirst) game.Release(Key.J);
        else game.RunUntil(() => man.HasBall);
        game.Release(Key.J);
        game.Run(40);
        Assert.True(man.HasBall);
    }

    /// <summary>The key switched players until a moment ago, or still did when it was pressed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_key_pressed_for_another_player_is_not_a_pass_if_control_has_just_gone_to_one_who_cuts_out_the_ball(bool isEarly)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(4, 30), new(60, 50));
        game.Play(game.Friends[2]!);
        game.Run(30);
        game.Oppose(new(-22, 2)).PassBall(new Vector3(24, 0, 2));
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Position.X > -14);
        game.Play(game.Friends[2]!);
        if (isEarly) game.Press(Key.J);
        game.Run(1);
        game.Play(game.Friends[0]!);
        if (!isEarly) game.Press(Key.J);
        game.Run(3);
        game.Release(Key.J);
        game.RunUntil(() => game.Friends[0]!.HasBall);
        game.Run(40);
        Assert.Same(game.Friends[0], game.Played);
        Assert.Single(game.Kicks);
    }

    /// <summary>A rebound lies on the grass or comes down a metre in front of the goal, near a post or in the middle.</summary>
    /// <param name="key">Where the user steers.</param>
    [Theory]
    [InlineData(0, -9, Key.D)]
    [InlineData(0, 5, null)]
    [InlineData(0, 0, Key.S)]
    [InlineData(7, -9, null)]
    [InlineData(7, 0, Key.S)]
    public void Nobody_shoots_wide_from_right_in_front_of_the_goal(float height, float z, Key? key)
    {
        using var game = new Kickabout(swipe: false, new Vector2(91, z));
        game.ComeOut(new(96, z > 0 ? -12 : 12));
        var keeper = game.Opponent!;
        keeper.GiveBall(game.Ball);
        keeper.GiveBall(null);
        game.Ball.SetPosition(new(97, height, z), useDefaultY: height == 0);
        game.Ball.PassTo(game.Ball.Position - Vector3.UnitX, 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        game.Ball.Object.Need<Body>().Velocity = -Vector3.UnitX;
        int kicks = game.Kicks.Count;
        if (key is { } steered) game.Press(steered);
        game.Hold(Key.K, 15);
        game.RunUntil(() => game.Kicks.Count > kicks, 60);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[^1]), -PitchSize.GoalWidth / 2, PitchSize.GoalWidth / 2);
    }
}
