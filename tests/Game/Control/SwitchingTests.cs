using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Whom the user gets when he presses the key for another player.</summary>
public class SwitchingTests
{
    /// <summary>The nearest of them could only run behind the dribbler.</summary>
    [Fact]
    public void The_switch_key_selects_the_player_who_can_stop_the_attack()
    {
        using var game = new Kickabout(swipe: false, new(-50, 40), new(5, 0), new(-14, 5));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
        game.Play(game.Friends[1]!);
        game.Run(30);
        Assert.Same(game.Friends[1], game.Played);
        game.Hold(Key.J, 2);
        game.RunUntil(() => game.Played == game.Friends[2], 30);
    }

    /// <summary>Two players are closer to the dribbler, but he has left them behind.</summary>
    [Fact]
    public void The_switch_key_never_offers_a_player_whom_the_dribbler_has_passed()
    {
        using var game = new Kickabout(swipe: false, new(8, 6), new(7, -4), new(-26, 3), new(-34, -8));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
        game.Run(40);
        foreach (int next in (int[])[2, 3, 2])
        {
            game.Hold(Key.J, 2);
            game.Run(6);
            Assert.Same(game.Friends[next], game.Played);
        }
    }

    /// <summary>
    /// Three team-mates are between the opponent with the ball and the goal. He has passed two others, so steering towards them doesn't mean them.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(Key.W)]
    public void Each_press_switches_to_the_next_best_player_in_the_opponents_way(Key? way)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-30, 2), new(-38, -6), new(-36, -12), new(5, 22), new(3, -20), new(0, 60), new(-80, -60));
        game.Oppose(new(-20, 0));
        game.Run(30);
        game.Play(game.Friends[0]!);
        if (way is { } key) game.Press(key);
        game.Run(3);
        foreach (int mate in (int[])[1, 2, 3])
        {
            game.Hold(Key.J, 4);
            game.Run(4);
            Assert.Equal(mate, game.Friends.ToList().IndexOf((SoccerPlayer)game.Played!));
        }
    }

    /// <summary>By then, the opponents may have moved on.</summary>
    [Fact]
    public void A_press_after_a_pause_finds_the_best_player_again()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-30, 2), new(-38, -6), new(-36, -12));
        game.Oppose(new(-20, 0));
        game.Run(30);
        game.Play(game.Friends[0]!);
        foreach (var (mate, pause) in ((int, int)[])[(1, 8), (2, 32), (1, 0)])
        {
            game.Hold(Key.J, 3);
            game.Run(1);
            Assert.Same(game.Friends[mate], game.Played);
            game.Run(pause);
        }
    }

    /// <summary>
    /// He is next to the opponent, who stands there, or has just been passed. The user steers towards the ball, towards a team-mate, or not at all. One who
    /// is twice as far away is never meant.
    /// </summary>
    [Theory]
    [InlineData(5, null, 2)]
    [InlineData(5, Key.D, 2)]
    [InlineData(5, Key.A, 3)]
    [InlineData(5, Key.W, 2)]
    [InlineData(-4, null, 3)]
    public void Switching_always_leaves_the_player_for_another(int opponent, Key? way, int played)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(16, 3), new(0, 16), new(-18, 3));
        game.Oppose(new(opponent, 0));
        game.Run(20);
        if (way is { } key) game.Press(key);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[played], game.Played);
    }

    /// <summary>The only other one is in the dribbler's way, but some steps farther back.</summary>
    [Fact]
    public void Switching_leaves_the_player_next_to_the_ball()
    {
        using var game = new Kickabout(swipe: false, default, new(-24, 3));
        game.Oppose(new(4, 0));
        game.Run(60);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>He has just left the man who is now next to the receiver.</summary>
    [Fact]
    public void After_a_pass_a_second_press_may_go_back_to_the_first_man()
    {
        using var game = new Kickabout(swipe: false, new(19, -7), new(23, -9), new(33, 2));
        var opponents = game.Defend(new(15, -17), new(4, 1));
        game.GiveBall(opponents[0]!);
        game.Run(60);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(4, 0, 1), 1);
        game.RunUntil(() => game.Kicks.Count > 0, 20);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>The opponents have just passed, and control has passed to the player next to the ball while the user was reaching for the key.</summary>
    [Theory]
    [InlineData(5, 1)]
    [InlineData(40, 2)]
    public void Switching_keeps_the_best_player_if_he_has_only_just_been_given(int before, int played)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-20, 3), new(-32, -14));
        game.Oppose(new(-18, 0));
        game.Run(70);
        game.Play(game.Friends[1]!);
        game.Run(before);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[played], game.Played);
    }

    /// <summary>
    /// The opponents have played a long ball, and control has passed to the full-back, whom the camera doesn't show yet. The midfielder is closer to where it lands.
    /// </summary>
    [Fact]
    public void Switching_leaves_a_player_off_the_screen_for_one_who_is_just_as_well_placed()
    {
        using var game = new Kickabout(swipe: false, new(41, 18), new(-40, 39), new(0, 1), new(-51, 13));
        var opponents = game.Defend(new(35, 15), new(-6, 22));
        game.GiveBall(opponents[0]!);
        game.Run(60);
        game.Friends[1]!.SetPosition(new(-40, 0, 39), useDefaultY: true);
        game.Friends[2]!.SetPosition(new(0, 0, 1), useDefaultY: true);
        game.Friends[3]!.SetPosition(new(-51, 0, 13), useDefaultY: true);
        game.Play(game.Friends[0]!);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-14, 0, 19), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(10);
        game.Play(game.Friends[1]!);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The user's man is still lunging for a ball that the opponent has just passed, but the user needn't wait until he has finished.</summary>
    [Fact]
    public void Switching_leaves_a_player_whose_tackle_comes_too_late()
    {
        using var game = new Kickabout(swipe: false, new(5, 0), new(-35, 24));
        var opponents = game.Defend(new(0, 0), new(-30, 30));
        game.GiveBall(opponents[0]!);
        game.Run(30);
        opponents[0]!.PassBall(opponents[1]!.Position);
        game.RunUntil(() => game.Kicks.Count > 0);
        var late = game.Friends[0]!;
        game.Play(late);
        late.SetTackleTarget(opponents[0]);
        late.TacklePlayer(slide: false);
        game.Run(6);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Equal(PlayerState.Tackling, late.State);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The dribbler has got past him, but is still next to him.</summary>
    [Fact]
    public void Switching_after_a_tackle_that_misses_finds_a_player_in_the_dribblers_way()
    {
        using var game = new Kickabout(swipe: false, new(13, -12), new(-9, -1));
        var dribbler = game.Oppose(new(16, -13));
        var beaten = game.Friends[0]!;
        dribbler.SetAngle(-90);
        game.Play(beaten);
        game.Run(30);
        beaten.SetTackleTarget(dribbler);
        beaten.TacklePlayer(slide: false);
        dribbler.SetPosition(beaten.Position - new Vector3(12, 0, 0), useDefaultY: true);
        game.RunUntil(() => beaten.State != PlayerState.Tackling);
        dribbler.SetPosition(beaten.Position - new Vector3(2, 0, 2), useDefaultY: true);
        game.Run(2);
        Assert.Same(beaten, game.Played);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.True(dribbler.HasBall);
        Assert.NotSame(beaten, game.Played);
    }

    /// <summary>
    /// His player has just gone in for the ball, so the press may have been meant for a pass. But then the dribbler runs past him. A user who presses again meanwhile
    /// doesn't want yet another player.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Switching_leaves_a_player_whom_the_dribbler_passes_just_after_the_press(bool pressesAgain)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-22, 4), new(-30, -12));
        var man = game.Friends[0]!;
        var dribbler = game.Oppose(new(8, 0));
        game.Run(30);
        game.Tackle(man);
        dribbler.SetPosition(new(4, 0, -20), useDefaultY: true);
        game.RunUntil(() => man.State != PlayerState.Tackling);
        dribbler.SetPosition(man.Position + new Vector3(2, 0, -3), useDefaultY: true);
        game.Run(2);
        game.Hold(Key.J, 3);
        game.Run(3);
        Assert.Same(man, game.Played);
        dribbler.SetPosition(man.Position + new Vector3(-3, 0, -3), useDefaultY: true);
        game.Run(3);
        if (pressesAgain) game.Hold(Key.J, 3);
        game.Run(3);
        Assert.Same(game.Friends[1], game.Played);
    }

    [Fact]
    public void Switching_again_never_goes_on_to_a_player_far_away()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-8, 6), new(-8, -8), new(-55, 0));
        game.Oppose(new(5, 0));
        game.Run(20);
        var played = new BallOwner?[4];
        for (int i = 0; i < played.Length; i++)
        {
            game.Hold(Key.J, 3);
            game.Run(3);
            played[i] = game.Played;
        }
        Assert.DoesNotContain(game.Friends[3], played);
        Assert.Equal(2, played.Take(2).Distinct().Count());
    }

    /// <summary>
    /// The user steers back to his goal, away from the team-mate in the dribbler's way. His own player may already be the only one there, or have just
    /// been left for another.
    /// </summary>
    [Theory]
    [InlineData(20, 1, 1)]
    [InlineData(4, 1, 0)]
    [InlineData(20, 2, 1)]
    public void Switching_finds_the_player_next_to_the_dribbler(float own, int presses, int played)
    {
        using var game = new Kickabout(swipe: false, new(own, 4), own < 10 ? new(40, 0) : new(-4, -4), new(-40, 30), new(-45, -30));
        game.Oppose(default);
        game.Play(game.Friends[0]!);
        game.Run(20);
        game.Press(Key.A);
        game.Run(3);
        for (int i = 0; i < presses; i++)
        {
            game.Hold(Key.J, 3);
            game.Run(20);
        }
        Assert.Same(game.Friends[played], game.Played);
    }

    /// <summary>The man next to the opponent is still finishing a pass, and another one stands far away in the opponent's path.</summary>
    [Fact]
    public void Switching_finds_the_man_next_to_the_ball_although_he_is_busy()
    {
        using var game = new Kickabout(swipe: false, new(30, 30), new(0, 0), new(-45, 0));
        var busy = game.Friends[1]!;
        game.GiveBall(busy);
        game.Run(20);
        busy.PassBall(new Vector3(30, 0, 30));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Play(game.Friends[0]!);
        game.Oppose(new(3, 0));
        Assert.False(busy.Controller!.CanUpdateMovement);
        Assert.Same(busy, busy.ParentTeam!.FirstAt(game.Ball, null));
    }

    /// <summary>He has just kicked the ball, but can run again by the time the user has reacted.</summary>
    [Fact]
    public void Switching_finds_the_nearest_man_in_the_dribblers_way_although_he_is_busy()
    {
        using var game = new Kickabout(swipe: false, new(25, 0), new(-7, 0), new(-7.5f, 3));
        var busy = game.Friends[1]!;
        game.GiveBall(busy);
        game.Run(20);
        busy.PassBall(new Vector3(30, 0, 30));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Oppose(new(0, 0));
        game.Play(game.Friends[0]!);
        Assert.False(busy.Controller!.CanUpdateMovement);
        Assert.Same(busy, busy.ParentTeam!.BestPlaced(game.Ball));
    }

    /// <summary>He is running towards its path, but it is far away before he gets there.</summary>
    [Fact]
    public void Switching_ignores_an_opponent_whom_a_fast_ball_is_just_passing()
    {
        using var game = new Kickabout(swipe: false, new(80, -18), new(76, 22), new(66, -4));
        game.Roll(new(-60, 0), new(40, 0));
        var opponent = game.Defend(new Vector2(75, 3))[0]!;
        for (int i = 0; i < 60; i++)
        {
            opponent.Controller!.MovePlayerTo(new(98, 0, 3), allowSprint: false, isDirection: false);
            game.Run(1);
        }
        game.Ball.SetPosition(opponent.Position + new Vector3(2.2f, 4.9f, -1), useDefaultY: false);
        game.Ball.Object.Need<Body>().Velocity = new(10, 2, 26);
        game.Run(1);
        Assert.Same(game.Friends[1], game.Friends[0]!.ParentTeam!.BestPlaced(game.Ball));
    }

    /// <summary>Another one stands where it would land.</summary>
    [Fact]
    public void Switching_finds_the_player_who_can_cut_out_a_pass()
    {
        using var game = new Kickabout(swipe: false, new(25, 30), new(8, 4), new(-22, 6));
        game.Oppose(new(30, 0)).PassBall(new Vector3(-15, 0, 0));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The opponents pass down the wing, or dribble there. The team-mate behind them is nearer.</summary>
    [Theory]
    [InlineData(true, 9, -50)]
    [InlineData(false, 20, -37)]
    public void Switching_finds_the_player_between_the_attack_and_the_goal(bool isPass, float x, float z)
    {
        using var game = new Kickabout(swipe: false, new(2, -20), new(x, z), new(-47, 2));
        var receiver = game.Oppose(new(-42, -54));
        var passer = game.Oppose(new(-12, -34));
        passer.ParentTeam!.Players = [passer, receiver];
        if (isPass)
        {
            passer.PassBall(receiver.Position);
            game.RunUntil(() => game.Kicks.Count > 0);
        }
        else
        {
            passer.Controller!.MovePlayerTo(receiver.Position, allowSprint: false, isDirection: false);
            game.Run(50);
        }
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The winger isn't fast, so a player behind him would be there first, but couldn't stop him.</summary>
    [Fact]
    public void Switching_prefers_a_player_in_the_dribblers_way_to_one_who_is_beaten()
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(-8, -38), new(-47, -14));
        game.Oppose(new(-32, -45)).Controller!.MovePlayerTo(new(-70, 0, -45), allowSprint: false, isDirection: false);
        game.Run(10);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The opponents clear the ball to the wing. Another team-mate is closer to the goal, but would be there much later.</summary>
    [Fact]
    public void Switching_finds_the_player_who_is_first_where_a_high_ball_lands()
    {
        using var game = new Kickabout(swipe: false, new(68, -37), new(16, -44), new(-11, -3));
        game.Roll(new(50, -29), new(-50, -4.5f));
        game.Ball.SetPosition(game.Ball.Position with { Y = 5 });
        game.Ball.Object.Need<Body>().Velocity = new(-50, 14, -4.5f);
        game.Run(2);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The one in front of the goal would be there much later, and so would the opponents.</summary>
    [Fact]
    public void Switching_finds_the_player_who_is_closest_to_where_a_long_kick_lands_behind_him()
    {
        using var game = new Kickabout(swipe: false, new(45, -16), new(18, -26), new(-60, 8));
        game.Roll(new(60, -19), new(-46, -24));
        game.Defend(new(41, -17), new(36, -5));
        game.Ball.SetPosition(new(60, 19, -19), useDefaultY: false);
        game.Ball.Object.Need<Body>().Velocity = new(-46, 30, -24);
        game.Run(2);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The user presses the key late, and another team-mate is near as well.</summary>
    [Fact]
    public void Switching_keeps_the_player_who_is_first_where_a_long_ball_lands()
    {
        using var game = new Kickabout(swipe: false, new(-30, 5), new(-20, -25));
        var opponents = game.Defend(new(45, 0), new(-24, 0));
        game.GiveBall(opponents[0]!);
        game.Run(60);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-24, 0, 0), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(24);
        game.Hold(Key.J, 3);
        game.Run(3);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>The opponents have just cleared the ball. The other one is in the receiver's way, but farther from him.</summary>
    [Fact]
    public void Switching_finds_the_man_who_is_near_the_receiver_first()
    {
        using var game = new Kickabout(swipe: false, new(44, 3), new(14, 1), new(-37, 37), new(-44, 28));
        var opponents = game.Defend(new(34, -1), new(-4, 16));
        game.GiveBall(opponents[0]!);
        game.Run(60);
        game.Friends[1]!.SetPosition(new(14, 0, 1), useDefaultY: true);
        game.Friends[2]!.SetPosition(new(-37, 0, 37), useDefaultY: true);
        game.Friends[3]!.SetPosition(new(-44, 0, 28), useDefaultY: true);
        game.Play(game.Friends[0]!);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-4, 0, 16), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>
    /// The opponents pass, and control has passed to the man next to the receiver while the user was reaching for the key. He is a few steps behind the receiver, and
    /// so is the next one.
    /// </summary>
    [Fact]
    public void Switching_keeps_the_man_next_to_the_receiver_if_he_has_only_just_been_given()
    {
        using var game = new Kickabout(swipe: false, new(48, -46), new(34, -26), new(35, -14), new(-8, 2));
        var opponents = game.Defend(new(42, -40), new(26, -34));
        game.GiveBall(opponents[0]!);
        game.Run(60);
        game.Friends[1]!.SetPosition(new(34, 0, -26), useDefaultY: true);
        game.Friends[2]!.SetPosition(new(35, 0, -14), useDefaultY: true);
        opponents[0]!.PassBall(opponents[1]!.Position);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Play(game.Friends[0]!);
        game.Play(game.Friends[1]!);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The user's man stands next to the opponents' goalkeeper, who holds the ball. All others are much farther away.</summary>
    [Fact]
    public void Switching_leaves_a_player_next_to_a_goalkeeper_who_holds_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(90, 5), new(30, 10), new(0, 0));
        game.ComeOut(new(94, 0));
        game.Opponent!.GiveBall(game.Ball, toHands: true);
        game.Run(60);
        game.Play(game.Friends[0]!);
        game.Run(60);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>Another one is closer to the goal, but much farther away.</summary>
    [Fact]
    public void Switching_finds_the_player_right_behind_the_receiver_of_a_pass()
    {
        using var game = new Kickabout(swipe: false, new(-1, 40), new(-24, 32), new(-45, 11));
        var receiver = game.Oppose(new(-36, 46));
        var passer = game.Oppose(new(-10, 44));
        passer.ParentTeam!.Players = [passer, receiver];
        passer.PassBall(receiver.Position);
        game.RunUntil(() => game.Ball.Position.X < -22);
        game.Play(game.Friends[0]!);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>Nobody can get in the receiver's way in time. The one between him and the goal is much farther away than the one who is a few steps behind him.</summary>
    [Fact]
    public void Switching_finds_the_player_near_a_receiver_whom_nobody_can_stop()
    {
        using var game = new Kickabout(swipe: false, new(66, 20), new(27, 55), new(8, -18));
        var receiver = game.Oppose(new(20, 40));
        var passer = game.Oppose(new(62, 46));
        passer.ParentTeam!.Players = [passer, receiver];
        passer.PassBall(receiver, overridePassPosition: true, receiver.Position, 1);
        game.RunUntil(() => game.Ball.Position.X < 50);
        game.Play(game.Friends[0]!);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The user's player is running back to his goal, and only happens to run towards a team-mate. Another one stands in front of the opponent.</summary>
    [Fact]
    public void Switching_while_running_back_finds_the_player_in_front_of_the_opponent()
    {
        using var game = new Kickabout(swipe: false, new(-50, 6), new(-69, -22), new(-65, -2));
        game.Oppose(new(-63, -15));
        game.Run(30);
        game.Friends[0]!.SetPosition(new(-50, 0, 6), useDefaultY: true);
        game.Play(game.Friends[0]!);
        game.Press(Key.A);
        game.Run(3);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The pass arrives at once, and the receiver then runs away from the one behind him.</summary>
    [Fact]
    public void Switching_finds_the_man_in_the_way_of_an_opponent_who_is_about_to_get_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(73, -16), new(58, 18), new(29, -1));
        var opponents = game.Defend(new(70, -14), new(47, 14));
        game.GiveBall(opponents[0]!);
        opponents[0]!.PassBall(opponents[1]!, overridePassPosition: false, default);
        game.RunUntil(() => game.Ball.Position.X < 57);
        game.Play(game.Friends[0]!);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>One player runs right behind the striker, and another is much farther away, but between him and the goal.</summary>
    [Fact]
    public void Switching_passes_over_a_player_right_behind_the_dribbler()
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(-14, 10), new(-55, -24));
        var striker = game.Oppose(new(-28, 10));
        striker.Controller!.MovePlayerTo(new(-95, 0, 0), allowSprint: false, isDirection: false);
        game.Run(30);
        game.Friends[1]!.SetPosition(striker.Position + new Vector3(5, 0, 0), useDefaultY: true);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>One player stands level with the striker, who is past him before the user can react. Another one is farther away, but in his way.</summary>
    [Theory]
    [InlineData(-4, 9)]
    [InlineData(-4, -7)]
    public void Switching_passes_over_a_player_whom_the_dribbler_is_just_passing(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new(40, 0), new(-14, 30), new(-62, 8));
        var striker = game.Oppose(new(-20, 10));
        striker.Controller!.MovePlayerTo(new(-95, 0, 0), allowSprint: false, isDirection: false);
        game.Run(40);
        game.Play(game.Friends[0]!);
        game.Run(25);
        game.Friends[1]!.SetPosition(striker.Position + new Vector3(x, 0, z), useDefaultY: true);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>The opponent dribbles across the pitch, or back. Another one is between him and the goal, but far away.</summary>
    [Theory]
    [InlineData(9, 0, -50, 0, 60)]
    [InlineData(9, 6, -35, 60, 0)]
    public void Switching_finds_the_man_next_to_the_ball_although_he_is_behind_it(float x, float z, float other, float toX, float toZ)
    {
        using var game = new Kickabout(swipe: false, new(-30, 40), new(x, z), new(other, 5));
        game.Oppose(default).Controller!.MovePlayerTo(new(toX, 0, toZ), allowSprint: false, isDirection: false);
        game.Run(12);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The ball is ahead of the dribbler, and so just past the man who runs next to him. Another one is far away in his path.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(-4)]
    public void Switching_finds_the_man_right_beside_the_dribbler(float aside)
    {
        using var game = new Kickabout(swipe: false, new(-25, 30), new(0, 40), new(-70, 14));
        var dribbler = game.Oppose(new(0, 0));
        dribbler.Controller!.MovePlayerTo(new(-95, 0, 0), allowSprint: false, isDirection: false);
        game.Run(40);
        game.Play(game.Friends[0]!);
        game.Run(25);
        game.Friends[1]!.SetPosition(dribbler.Position + new Vector3(1.5f, 0, aside), useDefaultY: true);
        game.Hold(Key.J, 2);
        game.Run(1);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>A defender has the ball in front of his own goal. The nearest other player stands beside him, and the next one in his way.</summary>
    [Fact]
    public void Switching_finds_the_man_who_can_press_a_defender_from_the_side()
    {
        using var game = new Kickabout(swipe: false, new(52, 6), new(59, 22), new(40, 12));
        game.Oppose(new(63, 0));
        game.Run(60);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The only other one runs after the dribbler.</summary>
    [Fact]
    public void Switching_keeps_the_only_player_in_the_dribblers_way()
    {
        using var game = new Kickabout(swipe: false, new(-40, -12), new(12, 9));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(-95, 0, 0), allowSprint: false, isDirection: false);
        game.Run(30);
        game.Play(game.Friends[0]!);
        game.Run(30);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>A rebound from his shot flies out of play, and nobody can be there before.</summary>
    [Fact]
    public void Switching_finds_the_player_nearest_to_where_the_ball_goes_out()
    {
        using var game = new Kickabout(swipe: false, new(80, 9), new(57, -14), new(81, -18));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(30);
        shooter.ShootAt(new Vector3(PitchSize.GoalLine, 0, 0), 0.8f);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(24);
        game.Ball.SetPosition(new(92, 4.2f, -6), useDefaultY: false);
        game.Ball.Object.Need<Body>().Velocity = new(11, 0, -27);
        game.Ball.Movement.UpdateTargetPosition();
        game.Run(1);
        game.Hold(Key.J, 3);
        game.Run(2);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>On a gamepad, the button that resumes the game also switches players.</summary>
    [Fact]
    public void Chasing_the_ball_is_not_enough_to_cut_out_passes_with_one_player_after_another()
    {
        using var game = new Kickabout(swipe: false, new(-5, 30), new(-20, -22));
        var opponents = game.Defend(new(10, 5), new(-10, -25));
        game.GiveBall(opponents[0]!);
        game.Press(Key.K);
        game.Run(61);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, new(-12, 0, -25), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(25);
        Assert.False(game.Ball.HasOwner);
        Assert.Same(game.Friends[0], game.Played);
    }

    [Fact]
    public void Resuming_does_not_switch_players()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(10, 0));
        game.Oppose(new(30, 0));
        game.Play(game.Friends[0]!);
        game.Run(60);
        GameBase.Current.IsPaused = true;
        game.Run(2);
        game.Press(Key.PadSouth);
        game.Run(2);
        GameBase.Current.IsPaused = false;
        game.Run(2);
        game.Release(Key.PadSouth);
        game.Run(2);
        Assert.Same(game.Friends[0], game.Played);
        game.Hold(Key.PadSouth, 2);
        game.Run(2);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>One man is in the dribbler's way, and all others are on the far side or behind him. He may shoot soon.</summary>
    [Fact]
    public void Pressing_again_never_gives_a_man_who_can_not_get_in_the_dribblers_way()
    {
        using var game = new Kickabout(swipe: false, new(-58, 20), new(-75, 2), new(-70, 52), new(-50, -35), new(-42, 8));
        game.Oppose(new(-62, -2));
        game.Run(20);
        game.Play(game.Friends[0]!);
        game.Run(30);
        for (int i = 0; i < 3; i++)
        {
            game.Hold(Key.J, 3);
            game.Run(12);
            Assert.Same(game.Friends[1], game.Played);
        }
    }

    /// <summary>Two players are in the dribbler's way, and the farther one would be there a moment sooner. Each press gives the other one.</summary>
    [Fact]
    public void Of_two_equally_useful_players_the_key_first_gives_the_one_nearest_to_the_dribbler()
    {
        using var game = new Kickabout(swipe: false, new(-60, 40), new(-10, 18), new(-24, 0));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(-95, 0, 0), allowSprint: false, isDirection: false);
        game.Play(game.Friends[0]!);
        game.Run(20);
        foreach (int mate in (int[])[1, 2, 1])
        {
            game.Hold(Key.J, 3);
            game.Run(6);
            Assert.Same(game.Friends[mate], game.Played);
        }
    }

    /// <summary>One player is in the dribbler's way, and another one runs right behind him. All others are far away.</summary>
    [Fact]
    public void Pressing_again_gives_the_player_right_behind_the_dribbler()
    {
        using var game = new Kickabout(swipe: false, new(40, 40), new(-45, 15), new(9, 3));
        var dribbler = game.Oppose(new(0, 0));
        foreach (var man in (SoccerPlayer[])[dribbler, game.Friends[2]!]) man.Controller!.MovePlayerTo(new(-95, 0, 0), allowSprint: false, isDirection: false);
        game.Play(game.Friends[0]!);
        game.Run(40);
        foreach (int mate in (int[])[1, 2])
        {
            game.Hold(Key.J, 3);
            game.Run(9);
            Assert.Same(game.Friends[mate], game.Played);
        }
    }
}
