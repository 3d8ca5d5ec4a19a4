using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Who gets a loose ball, and what a key pressed just before means.</summary>
public class LooseBallTests
{
    /// <summary>No key is held, and his team-mate is farther away.</summary>
    [Fact]
    public void A_player_gets_a_slow_ball_near_him_by_himself()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(20, 0));
        game.Roll(new(5, 4), new(3, 0));
        game.RunUntil(() => game.Friends[0]!.HasBall, 90);
    }

    /// <summary>It has just been parried or blocked next to him, and is still bouncing, or rolls faster than he runs. A team-mate may be much closer.</summary>
    [Theory]
    [InlineData(7, 20, true)]
    [InlineData(7, 1, false)]
    public void A_player_goes_for_a_rebound_next_to_him_by_himself(float up, float mate, bool goes)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(6, mate));
        var man = game.Friends[0]!;
        game.Roll(new(5, 4), new(3, 0));
        game.Ball.BounceOffBody(man);
        game.Ball.Object.Need<Body>().Velocity = new(12, up, 0);
        game.Play(man);
        game.Run(25);
        Assert.Equal(goes, man.Controller!.IsMoving);
    }

    /// <summary>With eight directions, the user can't steer exactly at it.</summary>
    [Theory]
    [InlineData(2.9f)]
    [InlineData(-2.9f)]
    public void He_takes_a_slow_ball_that_he_would_run_past(float beside)
    {
        using var game = new Kickabout(swipe: false, new Vector2(10, beside));
        game.Friends[0]!.SetAngle(270);
        game.Roll(new(0, 0), new(-7, 0));
        game.Press(Key.A);
        game.RunUntil(() => game.Friends[0]!.HasBall, 150);
    }

    [Theory]
    [InlineData(true, 4, true)]
    [InlineData(true, -4, true)]
    [InlineData(true, 7, false)]
    [InlineData(false, 2.2f, true)]
    [InlineData(false, 4, false)]
    public void Steered_just_past_a_ball_that_lies_still_he_takes_it(bool byKeys, float beside, bool takes)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Ball.Owner?.GiveBall(null);
        game.Ball.SetPosition(new(15, 0, beside), useDefaultY: true);
        if (byKeys) game.Press(Key.D);
        else game.Host.Input.ReportStick(PadAxis.LeftX, 1);
        game.RunUntil(() => man.HasBall || man.Position.X > 20);
        Assert.Equal(takes, man.HasBall);
    }

    [Fact]
    public void Steered_just_past_a_rolling_ball_he_goes_where_he_can_meet_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Roll(new(10, -3), new(0, 12));
        game.Press(Key.D);
        game.RunUntil(() => game.Friends[0]!.HasBall, 90);
    }

    /// <summary>It is too fast for him, and rolls out. Wherever he ran to meet it, it would already be gone.</summary>
    [Fact]
    public void A_player_runs_to_where_a_ball_is_going_and_not_after_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Roll(new(0, 25), new(30, 16));
        game.Press(Key.K);
        game.Run(50);
        var man = game.Friends[0]!;
        Vector3 end = game.Ball.PlaceIn(4), way = end - man.Position;
        Assert.InRange(Kickabout.DegreesBetween(man.Object.Forward, way), 0, 15);
        Assert.True(Kickabout.DegreesBetween(game.Ball.Position - man.Position, way) > 20);
    }

    /// <summary>His shot has been blocked, and his leg is still swinging. He would otherwise push the ball along in front of him for seconds.</summary>
    [Fact]
    public void A_shooter_takes_a_ball_at_his_feet_as_soon_as_he_can()
    {
        using var game = new Kickabout(swipe: false, new Vector2(20, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        man.ShootAt(new Vector3(PitchSize.GoalLine, 0, 0), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Roll(new(man.Position.X + 1.5f, 0), new(11, 0));
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 60);
    }

    /// <summary>He has been robbed, and the ball stays next to him.</summary>
    [Fact]
    public void A_tackled_player_can_take_the_ball_once_he_is_back_on_his_feet()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        man.SetIsTackled();
        man.GiveBall(null);
        man.Controller!.Stagger(false);
        game.Press(Key.D);
        game.Run(20);
        game.RunUntil(() => man.Controller.CanUpdateMovement);
        game.Ball.SetPosition(man.Position, useDefaultY: true);
        Assert.True(game.RunUntil(() => man.HasBall) < 5);
    }

    [Fact]
    public void A_ball_that_rolls_to_a_player_on_the_ground_stays_loose_until_he_is_up()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        man.SetIsTackled();
        man.Controller!.Stagger(slide: true);
        game.Run(30);
        game.Roll(new(6, 0), new(-5, 0));
        game.RunUntil(() => man.HasBall, 200);
        Assert.False(man.Controller.IsDown);
    }

    /// <summary>He is about to win a loose ball that an opponent touched last, so whatever he kicks with is meant for it.</summary>
    [Theory]
    [InlineData("swipe", true)]
    [InlineData("tap", false)]
    [InlineData("K", true)]
    [InlineData("J", false)]
    public void A_kick_is_meant_for_the_ball_he_is_about_to_win(string by, bool isShot)
    {
        using var game = new Kickabout(swipe: by.Length > 1, new(70, 0), new(70, 25));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.Roll(new(78, 0), new(-10, 0));
        game.Run(6);
        if (by == "swipe") game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        else if (by == "tap") game.Tap(mate.Position);
        else game.Hold(Enum.Parse<Key>(by), 5);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(man, game.Ball.PreviousOwner);
        Assert.Equal(isShot, game.Kicks[0].Velocity.X > MathF.Abs(game.Kicks[0].Velocity.Z));
    }

    /// <summary>He runs to a loose ball in front of the goal. The key that was pressed first is let go last, or in between.</summary>
    [Theory]
    [InlineData(Key.K, Key.J, false)]
    [InlineData(Key.K, Key.J, true)]
    [InlineData(Key.J, Key.K, true)]
    public void The_key_pressed_last_decides_what_happens_to_an_incoming_ball(Key first, Key last, bool overlaps)
    {
        using var game = new Kickabout(swipe: false, new(70, 0), new(70, 25));
        game.Roll(new(84, 0), new(-14, 0));
        game.RunUntil(() => game.Ball.Meeting(game.Friends[0]!.Position).Seconds * 60 <= 30);
        game.Press(first);
        game.Run(5);
        game.Press(last);
        game.Run(3);
        game.Release(overlaps ? first : last);
        game.Run(3);
        game.Release(overlaps ? last : first);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Equal(last == Key.K, game.Kicks[0].Velocity.X > MathF.Abs(game.Kicks[0].Velocity.Z));
    }

    /// <summary>However short before he reaches a loose ball in front of the goal, and whether the key is released before or after.</summary>
    [Theory]
    [InlineData(2, 14)]
    [InlineData(20, 14)]
    [InlineData(20, 40)]
    public void A_shot_is_charged_while_he_runs_to_a_loose_ball_in_front_of_the_goal(int before, int held)
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 0));
        game.Roll(new(82, 0), new(-16, 0));
        game.RunUntil(() => game.Ball.Meeting(game.Friends[0]!.Position).Seconds * 60 <= before);
        Assert.True(game.Hands.ShootButton.Face.HasBall, "The button on the screen doesn't say that it shoots.");
        game.Hold(Key.K, held);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[0].Velocity.X > 20, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>It hasn't touched the grass yet, but it isn't his own kick.</summary>
    [Fact]
    public void A_shot_is_meant_for_a_ball_that_has_bounced_off_him()
    {
        using var game = new Kickabout(swipe: false, new Vector2(75, 0));
        var man = game.Friends[0]!;
        game.Roll(new(80, 0), new(-20, 0));
        game.Ball.BounceOffBody(man);
        game.Ball.Object.Need<Body>().Velocity = new(5, 12, 3);
        game.Run(5);
        game.Hold(Key.K, 5);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[0].Velocity.X > 20, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The opponent next to him could be there a moment sooner, but misses it.</summary>
    [Fact]
    public void A_shot_is_meant_for_a_rebound_that_an_opponent_may_also_reach()
    {
        using var game = new Kickabout(swipe: false, new Vector2(80, 0));
        game.Roll(new(84, 12), new(-4, -26));
        game.Opponent!.SetPosition(new(81.5f, 0, 3.5f), useDefaultY: true);
        game.Run(2);
        game.Hold(Key.K, 9);
        game.Run(1);
        game.Opponent!.SetPosition(default, useDefaultY: true);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[0].Velocity.X > 20, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The hint said “Shoot”, and the user has held the key since.</summary>
    [Fact]
    public void A_shot_for_a_loose_ball_is_still_charged_if_an_opponent_only_touches_it_first()
    {
        using var game = new Kickabout(swipe: false, new Vector2(80, 0));
        game.Roll(new(84, 12), new(-4, -26));
        game.Run(2);
        game.Press(Key.K);
        game.Run(4);
        game.GiveBall(game.Opponent!);
        game.GiveBall(game.Friends[0]!);
        game.Run(12);
        Assert.False(game.Hands.PowerBooster!.IsHidden);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[0].Velocity.X > 20, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The hint still says “Shoot” when he can no longer get the ball himself.</summary>
    [Fact]
    public void A_shot_for_a_loose_ball_is_charged_by_the_team_mate_who_gets_it()
    {
        using var game = new Kickabout(swipe: false, new(80, 0), new(80, 16));
        game.Roll(new(84, 12), new(-4, -26));
        game.Run(2);
        game.Ball.SetPosition(new(80, 0, 34), useDefaultY: true);
        game.Run(10);
        game.Press(Key.K);
        game.Run(3);
        game.GiveBall(game.Friends[1]!);
        game.Play(game.Friends[1]!);
        game.Run(12);
        Assert.False(game.Hands.PowerBooster!.IsHidden);
    }

    /// <summary>Nobody passed to him, but he is about to have the ball, so the key doesn't switch players.</summary>
    [Fact]
    public void A_pass_pressed_a_step_from_a_loose_ball_is_played_at_once()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(20, -30));
        var man = game.Friends[0]!;
        game.Oppose(new(50, 0)).PassBall(new Vector3(14, 0, 0));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Play(man);
        game.RunUntil(() => game.Ball.CanBeFocused);
        game.Press(Key.D);
        game.RunUntil(() => Vector3.Distance(man.Position, game.Ball.Position) < 7);
        game.Hold(Key.J, 3);
        Assert.Same(man, game.Played);
        game.RunUntil(() => game.Kicks.Count > 1, 90);
    }

    /// <summary>An opponent is just as close to the ball.</summary>
    [Fact]
    public void A_pass_pressed_a_step_from_a_contested_ball_is_meant_for_it()
    {
        using var game = new Kickabout(swipe: false, new(0, 3), new(20, 14));
        game.Roll(new(16, 0), new(-25, 0));
        game.Defend(new Vector2(0, -3));
        game.RunUntil(() => Vector3.Distance(game.Ball.Position, game.Friends[0]!.Position) < 4);
        game.Hold(Key.J, 3);
        Assert.Same(game.Friends[0], game.Played);
        game.RunUntil(() => game.Friends[1]!.HasBall, 150);
    }

    /// <summary>The key for a pass is pressed for a loose ball, while the stick already points where the pass should go.</summary>
    [Fact]
    public void A_player_gets_the_ball_before_he_passes_it_where_the_user_steers()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-25, 0));
        game.Roll(new(6, 3), new(2, 0));
        game.Press(Key.A);
        game.Run(3);
        game.Hold(Key.J, 4);
        game.RunUntil(() => game.Kicks.Count > 0, 100);
        Assert.True(game.Kicks[0].Velocity.X < 0);
    }

    /// <summary>It doesn't matter who gets the ball, nor that the user holds the key for the chase meanwhile.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void A_pass_pressed_in_a_scramble_is_played_at_the_first_touch(int winner, bool chases)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(0, 14), new(20, -10));
        game.Roll(new(8, 0), new(-4, 0));
        game.Hold(Key.J, 3);
        game.Run(2);
        if (chases) game.Press(Key.K);
        game.Run(3);
        game.GiveBall(game.Friends[winner]!);
        Assert.InRange(game.RunUntil(() => game.Kicks.Count > 0), 1, 15);
    }

    /// <summary>An opponent has knocked it away while the key was held, or a team-mate is getting it.</summary>
    [Theory]
    [InlineData(true, 5, 0)]
    [InlineData(false, 20, 1)]
    public void A_pass_is_meant_for_a_ball_just_ahead(bool isRobbed, float speed, int kicker)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(16, 0), new(10, -25));
        if (isRobbed)
        {
            game.GiveBall(game.Friends[0]!);
            game.Press(Key.J);
            game.Run(5);
        }
        game.Roll(new(3.5f, 0), new(speed, 0));
        game.Press(Key.J);
        game.Run(3);
        game.Release(Key.J);
        game.Press(Key.D);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[kicker], game.Ball.PreviousOwner);
    }

    /// <summary>An opponent has poked the ball a few steps ahead while he sprinted with it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_is_a_pass_although_the_ball_is_a_few_steps_ahead(bool isOnMate)
    {
        using var game = new Kickabout(swipe: true, new(-20, 0), new(10, -25));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        game.Press(Key.D);
        game.Press(Key.L);
        game.Run(50);
        game.Release(Key.L);
        game.Release(Key.D);
        game.Roll(new(man.Position.X + 3, 0), new(18, 0));
        game.Run(8);
        game.Tap(isOnMate ? Kickabout.ChestOf(mate) : new(20, 0, -25));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(man, game.Ball.PreviousOwner);
        Assert.Same(mate, game.Played);
    }

    /// <summary>The ball is just ahead of him, next to an opponent, and the team-mate whom the user clicks is marked.</summary>
    [Fact]
    public void A_click_on_a_marked_team_mate_passes_a_ball_that_is_a_step_ahead()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(15, -20));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        game.Roll(new(4, 0), new(2, 0));
        game.Opponent!.SetPosition(mate.Position + new Vector3(1, 0, 3), useDefaultY: true);
        game.Tap(Kickabout.ChestOf(mate));
        game.RunUntil(() => game.Kicks.Count > 0, 90);
        Assert.Same(man, game.Ball.PreviousOwner);
    }

    /// <summary>The ball still rolls ahead of him after his tackle, or he takes it during the click.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void A_click_on_the_grass_passes_a_ball_that_he_has_just_won(int late)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(10, -25));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        var opponent = game.Oppose(new(8, 2));
        game.Run(30);
        opponent.Controller!.MovePlayerTo(new(-90, 0, 4), allowSprint: false, isDirection: false);
        var finger = new Vector2(700, 500);
        game.Touch(0, TouchPhase.Began, finger);
        game.RunUntil(() => !opponent.HasBall);
        game.Run(late);
        game.Touch(0, TouchPhase.Ended, finger);
        game.Run(3);
        game.Tap(mate.Position + new Vector3(10, 0, 0));
        game.RunUntil(() => game.Ball is { IsPassed: true, HasOwner: false } && game.Ball.PreviousOwner == man, 15);
    }

    /// <summary>He is not the one who has lost the ball, and only stands far away where the pass is to go.</summary>
    [Fact]
    public void A_click_next_to_an_opponent_far_away_passes_a_ball_that_he_has_just_won()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(30, 10));
        var opponents = game.Defend(new(4, 2), new(28, -14));
        game.GiveBall(opponents[0]!);
        game.Run(30);
        game.GiveBall(game.Friends[0]!);
        game.Run(3);
        game.Tap(opponents[1]!.Position);
        game.RunUntil(() => game.Kicks.Count > 0, 30);
    }
}
