using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>When the user gets another player without asking for him.</summary>
public class ControlChangeTests
{
    /// <summary>A team-mate stands next to the dribbler.</summary>
    [Theory]
    [InlineData(Key.None, 40, true)]
    [InlineData(Key.K, 40, true)]
    [InlineData(Key.K, 10, false)]
    [InlineData(Key.D, 40, false)]
    public void Control_passes_to_the_player_next_to_the_ball_unless_the_user_steers_another_or_is_near_it(Key held, float away, bool passes)
    {
        using var game = new Kickabout(swipe: false, new(away - 15, 0), new(-18, 3));
        game.Oppose(new(-15, 0));
        game.Play(game.Friends[0]!);
        game.Hold(held, 60);
        game.Run(20);
        Assert.Equal(passes, game.Played == game.Friends[1]);
    }

    /// <summary>It has been poked away from the user's player, who is still steered after it or not at all.</summary>
    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.D)]
    public void The_user_gets_a_team_mate_before_a_loose_ball_reaches_him(Key held)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(24, 4));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(20);
        game.Press(held);
        man.SetIsTackled();
        man.GiveBall(null);
        man.Controller!.Stagger(false);
        game.Roll(new(man.Position.X + 1, man.Position.Z), new(22, 3));
        game.RunUntil(() => game.Played == game.Friends[1]);
        Assert.False(game.Ball.HasOwner);
        game.RunUntil(() => game.Ball.HasOwner, 90);
        Assert.Same(game.Friends[1], game.Ball.Owner);
    }

    /// <summary>It rolls away from the user's player, who is after it, towards one who stands farther away but will have it much sooner.</summary>
    [Theory]
    [InlineData(Key.K)]
    [InlineData(Key.D)]
    public void The_user_keeps_his_player_until_the_loose_ball_is_closer_to_another(Key held)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(60, 8));
        game.Press(held);
        game.Run(60);
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.Roll(new(man.Position.X + 14, 0), new(26, 2));
        for (; !game.Ball.HasOwner && Away(man) < Away(mate); game.Run(1)) Assert.Same(man, game.Played);

        float Away(SoccerPlayer player) => Vector3.Distance(game.Ball.Position, player.Position);
    }

    /// <summary>The opponents pass along the ground, right past him. A team-mate who is farther away might be there sooner.</summary>
    [Fact]
    public void The_user_keeps_the_player_with_whom_he_chases_the_ball_while_it_is_closer_to_him()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-35, -20));
        var opponents = game.Defend(new(4, 8), new(-20, -36));
        game.GiveBall(opponents[0]!);
        game.Run(60);
        game.Press(Key.K);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Kicks.Count > 0);
        for (; !game.Ball.HasOwner; game.Run(1)) Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>The pass is cut out next to a third player at once. People can't follow two changes in a row.</summary>
    [Fact]
    public void Control_changes_by_itself_only_after_the_user_has_seen_whom_he_has()
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(-40, 0), new(0, 8));
        var thief = game.Oppose(new(0, -5));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Played == game.Friends[1]);
        game.Run(5);
        game.GiveBall(thief);
        game.Run(15);
        Assert.Same(game.Friends[1], game.Played);
        game.Run(20);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The pass is meant for someone next to a team-mate.</summary>
    [Fact]
    public void The_user_keeps_a_player_next_to_an_opponent_who_is_just_passing()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(0, -55));
        var passer = game.Oppose(new(5, 0));
        game.Run(60);
        game.Press(Key.K);
        passer.SetAngle(180);
        passer.PassBall(new Vector3(3, 0, -55));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(20);
        Assert.Same(game.Friends[0], game.Played);
        // Once the ball has got past him, the other one takes over, as soon as the camera shows him.
        game.RunUntil(() => game.Played == game.Friends[1], 90);
        Assert.True(game.OnScreen(game.Friends[1]!.Position).Y > 0);
    }

    /// <summary>The opponents pass past a player whom the user steers, even to one whom a team-mate could stop sooner.</summary>
    [Theory]
    [InlineData(25, false)]
    [InlineData(60, true)]
    public void A_steered_player_stays_under_control_unless_the_ball_is_passed_far_away(float away, bool switches)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-8, away + 4));
        var opponent = game.Oppose(new(-14, 0));
        game.Press(Key.A);
        game.Run(20);
        opponent.GiveBall(null);
        opponent.SetPosition(new(-14, 0, away), useDefaultY: true);
        game.Ball.SetPosition(opponent.Position, useDefaultY: true);
        game.GiveBall(opponent);
        game.Run(60);
        Assert.Equal(switches, game.Played == game.Friends[1]);
    }

    /// <summary>The user goes on chasing or steering next to the passer.</summary>
    [Theory]
    [InlineData(Key.K)]
    [InlineData(Key.D)]
    public void During_a_long_ball_the_user_gets_the_player_who_can_be_there(Key key)
    {
        using var game = new Kickabout(swipe: false, new(40, 12), new(-30, 5), new(-20, -25));
        var opponents = game.Defend(new(45, 0), new(-24, 0));
        game.GiveBall(opponents[0]!);
        game.Press(key);
        game.Run(40);
        Assert.Same(game.Friends[0], game.Played);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-24, 0, 0), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(30);
        Assert.False(game.Ball.HasOwner);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The user has been given another player while the ball was in the air, but an opponent gets it next to a third one.</summary>
    [Fact]
    public void Holding_the_key_also_gives_the_user_the_player_next_to_whom_a_long_ball_has_landed()
    {
        using var game = new Kickabout(swipe: false, new(40, 12), new(-30, 5), new(14, -40));
        var opponents = game.Defend(new(45, 0), new(-24, 0), new(18, -44));
        game.GiveBall(opponents[0]!);
        game.Run(40);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-24, 0, 0), 1);
        game.RunUntil(() => game.Played == game.Friends[1]);
        game.Press(Key.K);
        game.Run(30);
        game.GiveBall(opponents[2]!);
        game.Run(75);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>Another one is there sooner, but the user steers his player to the ring on the grass, and not away from it.</summary>
    [Theory]
    [InlineData(Key.A, 0)]
    [InlineData(Key.D, 1)]
    public void A_player_whom_the_user_steers_to_a_long_ball_stays_his(Key key, int played)
    {
        using var game = new Kickabout(swipe: false, new(5, 0), new(-28, 3));
        KickFar(game, () => game.Press(key));
        Assert.Same(game.Friends[played], game.Played);
    }

    /// <summary>
    /// The user switches players just before the opponents play a long ball, and then holds the key for the chase. A player next to the kicker is no longer of any use.
    /// </summary>
    [Theory]
    [InlineData(true, 12, 0, 0)]
    [InlineData(true, 40, 12, 1)]
    [InlineData(false, 12, 0, 1)]
    public void A_player_whom_the_user_has_just_chosen_stays_his_unless_a_long_ball_goes_far_away(bool chooses, float x, float z, int played)
    {
        using var game = new Kickabout(swipe: false, new(x, z), new(-28, 3), new(60, 30));
        KickFar(game, () =>
        {
            game.Play(game.Friends[chooses ? 2 : 0]!);
            game.Run(60);
            if (chooses) game.Hold(Key.J, 3);
            game.Run(25);
            Assert.Same(game.Friends[0], game.Played);
            game.Press(Key.K);
        });
        Assert.Same(game.Friends[played], game.Played);
    }

    private static void KickFar(Kickabout game, Action prepare)
    {
        var opponents = game.Defend(new(45, 0), new(-24, 0));
        game.GiveBall(opponents[0]!);
        prepare();
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-24, 0, 0), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(30);
        Assert.False(game.Ball.HasOwner);
    }

    /// <summary>An opponent who has had the ball for a while kicks it to another one, far behind the user's player. The user holds a key by then.</summary>
    private static void KickLongBall(Kickabout game, float from, Key held)
    {
        var opponents = game.Defend(new(from, 0), new(-29, 0));
        game.GiveBall(opponents[0]!);
        game.Run(100);
        game.Press(held);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-29, 0, 0), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
    }

    /// <summary>He is running at the kicker, so that the ball stays near him for a while, but too high for him.</summary>
    [Fact]
    public void A_long_ball_over_the_head_of_the_users_player_gives_him_the_one_under_it()
    {
        using var game = new Kickabout(swipe: false, new(20, 0), new(-32, 3));
        KickLongBall(game, from: 32, held: Key.K);
        game.Run(40);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>Otherwise, a kick that hits someone right in front of the kicker would leave the user with a player far away.</summary>
    [Fact]
    public void Control_does_not_change_before_a_long_ball_has_got_away_from_the_kicker()
    {
        using var game = new Kickabout(swipe: false, new(66, 12), new(-32, 3));
        KickLongBall(game, from: 45, held: Key.W);
        game.Run(8);
        Assert.Same(game.Friends[0], game.Played);
        game.Run(10);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>
    /// He stands right behind the kicker, and the ball flies away from him. He only gets there at the kick. Otherwise, the user would already have him.
    /// </summary>
    [Fact]
    public void During_a_long_ball_the_user_never_gets_the_man_whom_it_has_just_left()
    {
        using var game = new Kickabout(swipe: false, new(72, 4), new(90, 30), new(-35, 15));
        var opponents = game.Defend(new(47, 16), new(-26, 26));
        game.GiveBall(opponents[0]!);
        game.Run(130);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-48, 0, 36), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[0], game.Played);
        game.Friends[1]!.SetPosition(game.Ball.Position + new Vector3(0.8f, 0, 0.6f), useDefaultY: true);
        game.Run(30);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>A team-mate is closer to where the shot will land, but it may go in or be saved.</summary>
    [Fact]
    public void During_a_shot_of_the_opponents_the_user_keeps_his_player()
    {
        using var game = new Kickabout(swipe: false, new(-45, 12), new(-80, -25));
        var shooter = game.Defend(new Vector2(-50, 0))[0]!;
        game.GiveBall(shooter);
        game.Press(Key.D);
        game.Run(60);
        shooter.ShootAt(new Vector3(-PitchSize.GoalLine, 0, -5), 0.8f);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.CanBeFocused || game.Ball.Position.X < -PitchSize.GoalLine);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>The dribbler runs towards a team-mate who can meet him, but people want to go on with the player next to him.</summary>
    [Fact]
    public void A_chase_goes_on_with_the_player_right_behind_the_dribbler()
    {
        using var game = new Kickabout(swipe: false, new(12, 0), new(-28, 4));
        var dribbler = game.Oppose(new(0, 0));
        game.Press(Key.K);
        game.RunUntil(() =>
        {
            dribbler.Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
            return Team.DelayOf(game.Ball, game.Friends[1]!) + 1.1f < Team.DelayOf(game.Ball, game.Friends[0]!);
        });
        game.Run(2);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>The opponent runs towards the receiver with the ball. The passer is much nearer, but behind him.</summary>
    [Fact]
    public void After_a_pass_that_is_cut_out_the_user_keeps_the_receiver_who_is_in_the_opponents_way()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-45, 0));
        var thief = game.Oppose(new(-6, 8));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Ball.Position.X < -6);
        Assert.Same(game.Friends[1], game.Played);
        game.GiveBall(thief);
        game.Hold(Key.K, 60);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>He has just pressed the key when the opponents pass to where his last player is better placed.</summary>
    [Fact]
    public void A_player_whom_the_user_has_just_chosen_stays_his_when_the_opponents_pass()
    {
        using var game = new Kickabout(swipe: false, new(-17, -3), new(-17, 27));
        var opponents = game.Defend(new(-7, 19), new(-11, -6));
        game.GiveBall(opponents[0]!);
        game.Play(game.Friends[0]!);
        game.Run(70);
        game.Hold(Key.J, 3);
        game.Run(5);
        Assert.Same(game.Friends[1], game.Played);
        game.Press(Key.K);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(50);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>Only the goalkeeper is still between the dribbler and the goal, but the user can't play him.</summary>
    [Fact]
    public void When_everybody_has_been_passed_the_key_gives_the_player_who_is_closest_behind()
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(12, 4));
        game.GuardGoal();
        game.Oppose(new(0, 0));
        game.Run(30);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Played == game.Friends[1], 5);
    }

    /// <summary>The ball is won from him and rolls free while he presses the key for a pass.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(20)]
    public void A_pass_that_comes_too_late_does_not_switch_players(int holds)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(9, 0));
        var man = game.Friends[0]!;
        var thief = game.Rob(man);
        game.Run(5);
        game.Hold(Key.J, holds);
        game.Run(3);
        Assert.Same(man, game.Played);
        game.GiveBall(thief);
        game.Run(30);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Played != man, 3);
    }

    /// <summary>He has gone in for the ball and missed it, or it lies loose between him and an opponent. The only team-mate is far away in the opponent's way.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_pass_pressed_for_a_ball_that_he_seems_to_have_won_does_not_switch_players(bool hasTackled)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-12, 4));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(8, 0));
        game.Run(30);
        if (hasTackled)
        {
            game.Tackle(man);
            opponent.SetPosition(new(4, 0, -20), useDefaultY: true);
            game.RunUntil(() => man.State != PlayerState.Tackling);
            opponent.SetPosition(man.Position + new Vector3(2, 0, -3), useDefaultY: true);
        }
        else
        {
            opponent.GiveBall(null);
            game.Ball.SetPosition(new(4.5f, 0, 0), useDefaultY: true);
        }
        game.Run(2);
        game.Hold(Key.J, 3);
        game.Run(3);
        Assert.Same(man, game.Played);
        opponent.GiveBall(game.Ball);
        game.Run(30);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Played != man, 3);
    }

    /// <summary>His shot has been blocked, and the ball rolls to a team-mate and an opponent while he still runs on.</summary>
    [Fact]
    public void The_key_gives_the_user_the_team_mate_to_whom_a_ball_rolls_that_his_player_is_running_away_from()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-50, 0));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.Roll(new(40, 0), default);
        game.Press(Key.A);
        game.Run(30);
        game.Roll(new(man.Position.X + 4.5f, 0), new(4, 0));
        mate.SetPosition(man.Position + new Vector3(11, 0, 0), useDefaultY: true);
        game.Opponent!.SetPosition(man.Position + new Vector3(11, 0, 3), useDefaultY: true);
        game.Run(1);
        Assert.Same(man, game.Played);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(mate, game.Played);
    }

    /// <summary>An opponent has cut out the pass to him and is past him. Only a team-mate farther away is in the opponent's way.</summary>
    [Fact]
    public void After_a_pass_that_is_cut_out_one_press_leaves_a_receiver_who_has_been_left_behind()
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(0, 0), new(-30, 4));
        var thief = game.Oppose(new(-9, 0));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Played == game.Friends[1]);
        game.Run(25);
        game.GiveBall(thief);
        game.Run(5);
        Assert.Same(game.Friends[1], game.Played);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The opponent has got past him with the ball, but is still next to him. A team-mate is waiting in the way.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(15)]
    public void A_pass_that_comes_too_late_keeps_the_player_who_is_nearest_to_the_ball(int late)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-24, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(30);
        game.Oppose(new(-4, 0)).Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
        game.Run(late);
        game.Hold(Key.J, 3);
        game.Run(3);
        Assert.Same(man, game.Played);
    }

    /// <summary>The opponent is away with the ball before the key for a pass comes up, and a team-mate stands in his way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_that_can_no_longer_be_played_gives_the_user_the_player_in_the_opponents_way(bool isPressedBefore)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-24, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(10);
        if (isPressedBefore) game.Press(Key.J);
        game.Run(2);
        game.Oppose(new(-14, 0)).Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
        game.Run(3);
        game.Press(Key.J);
        game.Run(3);
        game.Release(Key.J);
        game.RunUntil(() => game.Played == game.Friends[1], 5);
    }

    /// <summary>A team-mate stands closer to the goal.</summary>
    [Fact]
    public void After_a_shot_the_user_keeps_the_shooter_until_it_comes_back_off_the_post()
    {
        using var game = new Kickabout(swipe: false, new(66, 0), new(90, 8));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(10);
        Assert.Same(shooter, game.Played);
        game.Ball.SetPosition(new(PitchSize.GoalLine - 5, 2, PitchSize.GoalWidth / 2 + 0.5f));
        game.Ball.Object.Need<Body>().Velocity = new(50, 0, 0);
        game.RunUntil(() => game.Ball.StruckFrame != null, 30);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The view would leave the goal for a team-mate who stands somewhere else.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_long_shot_the_user_keeps_the_shooter(bool bySwipe)
    {
        using var game = new Kickabout(swipe: true, new(42, 5), new(70, -40));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(20);
        if (bySwipe) game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 2, 0)), 6);
        else game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(20);
        Assert.Same(shooter, game.Played);
    }

    /// <summary>The user has kept his player by pressing the key to switch. Then he passes to a team-mate far away, but the opponent next to him is in the way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_blocked_pass_the_user_plays_the_player_next_to_the_ball(bool hasSwitched)
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(40, 46));
        var passer = game.Friends[0]!;
        var opponent = game.Oppose(new(44, 3));
        if (hasSwitched) game.Hold(Key.J, 2);
        game.Run(2);
        Assert.Same(passer, game.Played);
        game.GiveBall(passer);
        game.Play(game.Friends[1]!);
        game.Run(10);
        game.GiveBall(opponent);
        game.Run(2);
        Assert.Same(passer, game.Played);
    }

    /// <summary>The shot was meant to end near the team-mate, but the ball lies between the shooter and the opponent.</summary>
    [Fact]
    public void After_a_blocked_shot_the_user_plays_the_player_next_to_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(20, 0), new(90, 8));
        game.Oppose(new(28, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Played == game.Friends[1]);
        game.RunUntil(() => game.Ball.WasReflected);
        game.Run(2);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>
    /// The dribbler has got away, and the man is still on the ground. If he is next to the dribbler, he is back sooner
    /// than a team-mate who is far away.
    /// </summary>
    [Theory]
    [InlineData(30, 1)]
    [InlineData(-5, 0)]
    public void After_a_slide_that_misses_the_player_who_can_be_there_first_continues_the_chase(int dribbler, int chaser)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(10, 20));
        game.Oppose(new(dribbler, 0));
        game.Friends[0]!.TacklePlayer(slide: true);
        game.Press(Key.K);
        game.RunUntil(() => game.Friends[0]!.State != PlayerState.Tackling);
        game.RunUntil(() => game.Friends[chaser]!.State == PlayerState.Tackling);
        Assert.Same(game.Friends[chaser], game.Played);
    }

    /// <summary>The opponent passes just before the slide reaches him. Until the user's player is up again, he can do nothing with him.</summary>
    [Fact]
    public void After_a_slide_in_vain_the_user_plays_the_player_next_to_the_receiver()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-40, 20));
        var (man, opponent) = (game.Friends[0]!, game.Oppose(new(8, 0)));
        game.Run(60);
        game.Hold(Key.L, 3);
        game.RunUntil(() => man.State == PlayerState.Tackling);
        opponent.GiveBall(null);
        opponent.SetPosition(new(-30, 0, 20), useDefaultY: true);
        game.Ball.SetPosition(opponent.Position, useDefaultY: true);
        game.GiveBall(opponent);
        game.RunUntil(() => game.Played == game.Friends[1]);
        Assert.True(man.Controller!.IsDown);
    }

    /// <summary>The opponents pass to and fro between two players far apart, next to one of the user's each, while he keeps the key pressed.</summary>
    [Fact]
    public void A_chase_changes_players_at_most_once_for_each_pass_and_never_twice_in_a_second()
    {
        using var game = new Kickabout(swipe: false, new(-8, 45), new(-8, 0), new(-8, -45));
        var opponent = game.Oppose(new(14, -45));
        game.Play(game.Friends[0]!);
        game.Press(Key.K);
        List<float> changes = [];
        var last = game.Played;
        for (int frame = 0, passes = 0; frame < 360; frame++)
        {
            // Twice the ball is played across the pitch as soon as the user has got the player next to it.
            if (frame % 40 == 39)
            {
                passes++;
                opponent.GiveBall(null);
                opponent.SetPosition(new(14, 0, passes % 2 == 0 ? -45 : 45), useDefaultY: true);
                game.Ball.SetPosition(opponent.Position, useDefaultY: true);
                game.GiveBall(opponent);
            }
            game.Run(1);
            if (game.Played == last) continue;
            changes.Add(Time.Now);
            last = game.Played;
        }
        Assert.NotEmpty(changes);
        Assert.All(changes.Zip(changes.Skip(1)), static pair => Assert.True(pair.Second - pair.First > 0.9f, $"{pair}"));
    }

    /// <summary>The opponents pass to a player far from the one who was chasing, but next to another.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chase_goes_on_with_the_player_next_to_the_receiver(bool taps)
    {
        using var game = new Kickabout(swipe: taps, new(0, 0), new(48, 30));
        var passer = game.Oppose(new(20, 0));
        if (taps) game.Tap(Kickabout.ChestOf(passer));
        else game.Press(Key.K);
        // He has had his player for a second.
        game.Run(32);
        passer.GiveBall(null);
        game.Ball.SetPosition(new(53, 0, 30), useDefaultY: true);
        var receiver = game.Oppose(new(54, 30));
        Assert.Same(game.Friends[1], game.Played);
        game.RunUntil(() => !receiver.HasBall);
    }

    /// <summary>He can't do more than hold, and his player only runs behind the dribbler. But at first, he expects to go on with the one whom he sees next to him.</summary>
    [Fact]
    public void Holding_the_mouse_continues_with_the_player_who_can_stop_the_dribbler()
    {
        using var game = new Kickabout(swipe: true, new(12, 0), new(-25, 4));
        var carrier = game.Oppose(new(0, 0));
        game.Touch(0, TouchPhase.Began, new(700, 400));
        for (int i = 0; i < 85; i++)
        {
            carrier.Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
            game.Run(1);
            if (i < 50) Assert.Same(game.Friends[0], game.Played);
        }
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The dribbler runs towards a team-mate, but the one whom the user has clicked is right behind him.</summary>
    [Fact]
    public void Holding_the_mouse_goes_on_with_the_player_who_was_clicked()
    {
        using var game = new Kickabout(swipe: true, new(40, 30), new(12, 3), new(-32, 4));
        var carrier = game.Oppose(new(0, 0));
        game.KeepBallAway();
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        game.Touch(0, TouchPhase.Began, new(700, 600));
        for (int i = 0; i < 110; i++)
        {
            carrier.Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
            game.Run(1);
            Assert.Same(game.Friends[1], game.Played);
        }
    }

    /// <summary>The ball rolls away from him, but the other one wouldn't catch it at all.</summary>
    [Fact]
    public void A_rolling_ball_is_left_to_the_player_who_can_catch_it()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(6, -16));
        game.Roll(new(0, 6), new(-2, 26));
        game.RunUntil(() => game.Ball.CanBeFocused);
        Assert.True(Team.DelayOf(game.Ball, game.Friends[0]!) < Team.DelayOf(game.Ball, game.Friends[1]!));
    }

    /// <summary>He has clicked a defender while his shot was in the air. An opponent stops it next to another team-mate.</summary>
    [Fact]
    public void A_player_who_has_been_clicked_stays_under_control_for_a_second()
    {
        using var game = new Kickabout(swipe: true, new(50, 0), new(20, 12), new(78, 4));
        var (shooter, clicked) = (game.Friends[0]!, game.Friends[1]!);
        var opponent = game.Defend(new Vector2(84, 0))[0]!;
        game.GiveBall(shooter);
        shooter.ShootAt(new Vector3(PitchSize.GoalLine, 0, 0), 0.5f);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Tap(Kickabout.ChestOf(clicked));
        Assert.Same(clicked, game.Played);
        game.GiveBall(opponent);
        game.Run(50);
        Assert.Same(clicked, game.Played);
    }

    /// <summary>An opponent has deflected the pass, which still flies towards the receiver, but will never reach him.</summary>
    [Fact]
    public void A_click_on_a_team_mate_after_a_deflected_pass_plays_him()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(40, 0), new(20, 24), new(12, -6));
        var opponents = game.Defend(new(10, 3), new(18, 1));
        game.Pass(40);
        game.RunUntil(() => game.Ball.Position.X > 7);
        game.Ball.Deflect(opponents[0]!, Vector3.UnitZ);
        game.Ball.Object.Need<Body>().Velocity = new(14, 8, 0);
        game.Run(4);
        Assert.Same(game.Friends[1], game.Played);
        game.Tap(Kickabout.ChestOf(game.Friends[2]!));
        Assert.Same(game.Friends[2], game.Played);
        game.Run(40);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The user wants to pass, but his player is still lunging for the ball, or has just lost it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_on_a_team_mate_far_away_does_not_leave_a_duel(bool lunges)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(22, 16));
        var man = game.Friends[0]!;
        if (lunges)
        {
            var opponent = game.Oppose(new(6, 0));
            game.Run(30);
            man.SetTackleTarget(opponent);
            man.TacklePlayer(slide: false);
        }
        else
        {
            var opponent = game.Oppose(new(0, 5));
            game.GiveBall(man);
            game.Run(60);
            opponent.GiveBall(game.Ball);
        }
        game.Run(4);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        Assert.False(man.HasBall);
        Assert.Same(man, game.Played);
    }

    /// <summary>Until then, the click may still be a pass, unless the user already presses again while the dribbler is getting away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_on_a_team_mate_during_a_tackle_gives_the_user_that_one_once_it_has_missed(bool pressesAgain)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(22, 16));
        var (man, opponent) = (game.Friends[0]!, game.Oppose(new(5, 0)));
        game.Run(30);
        man.SetTackleTarget(opponent);
        man.TacklePlayer(slide: false);
        game.Run(2);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        Assert.Same(man, game.Played);
        opponent.SetPosition(new(-5, 0, -12), useDefaultY: true);
        game.Run(2);
        Assert.Equal(PlayerState.Tackling, man.State);
        if (pressesAgain) game.Touch(0, TouchPhase.Began, game.OnScreen(Kickabout.ChestOf(opponent)));
        else game.RunUntil(() => man.State != PlayerState.Tackling);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The opponent has already passed, but the user's player is still lunging at him.</summary>
    /// <param name="z">Where the team-mate stands: next to the receiver, or where he can cut out the pass.</param>
    [Theory]
    [InlineData(26)]
    [InlineData(16)]
    public void A_click_on_a_team_mate_next_to_the_receiver_leaves_a_duel_that_is_over(float z)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-26, z));
        var (man, opponents) = (game.Friends[0]!, game.Defend(new(6, 0), new(-34, 16)));
        game.GiveBall(opponents[0]!);
        game.Run(30);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, opponents[1]!.Position, 0.6f);
        man.SetTackleTarget(opponents[0]!);
        man.TacklePlayer(slide: false);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        Assert.Equal(PlayerState.Tackling, man.State);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>An opponent gets to the rebound before the user's swipe and clears it. The shot that still waits for the ball has become pointless.</summary>
    [Fact]
    public void After_a_clearance_the_user_plays_the_player_who_can_get_it()
    {
        using var game = new Kickabout(swipe: true, new(75, 0), new(22, 8));
        game.Roll(new(80, 0), new(-2, 0));
        var opponent = game.Oppose(new(80, 1));
        game.Run(2);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 6);
        opponent.GiveBall(null);
        game.Ball.SetPosition(new(64, 0, 2), useDefaultY: true);
        game.Ball.PassTo(new(25, 0, 6), 1, isThrow: false, updateMarker: false, updateStats: false);
        game.Ball.Object.Need<Body>().Velocity = new(-40, 8, 4);
        game.RunUntil(() => game.Played == game.Friends[1], 75);
    }

    /// <summary>He only gets the ball soon because he sprints after it.</summary>
    [Theory]
    [InlineData(Key.None, true)]
    [InlineData(Key.A, false)]
    public void A_player_who_is_running_for_a_loose_ball_runs_on_when_the_user_gets_him_unless_he_is_steered(Key held, bool runsOn)
    {
        using var match = new Situation(played: true, rest: -60);
        var runner = match.PutMine(8, 0, 10);
        match.Play(match.PutMine(5, -40, 0));
        match.Free(match.Others.Players[5]!, 8, 10, new(32, 0, 0));
        match.RunUntil(() => match.Game.ControlledPlayer == runner, 60);
        match.Input.ReportKey(held, true);
        match.RunUntil(() => runner.HasBall, 180);
        Assert.Equal(runsOn, runner.HasBall);
    }
}
