using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>A key means what it meant when it was pressed, even if the ball changes hands before it is released.</summary>
public class HeldKeyTests
{
    /// <summary>In front of the goal, he cuts out a pass between two opponents. The user has pressed the key to get the ball.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(30)]
    public void A_key_pressed_to_cut_out_a_pass_near_the_goal_is_no_shot(int held)
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(92, 2)).PassBall(new Vector3(50, 0, 2));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(4);
        game.Hold(Key.K, held);
        game.RunUntil(() => man.HasBall);
        game.Run(60);
        Assert.True(man.HasBall && game.Kicks.Count == 1);
        game.Hold(Key.K, 10);
        game.RunUntil(() => game.Kicks.Count > 1, 30);
    }

    /// <summary>In front of the goal, the ball is loose or an opponent has it. The user holds the key until he has the ball, or longer, and then presses it again.</summary>
    [Theory]
    [InlineData(62, false, 3)]
    [InlineData(62, false, 90)]
    [InlineData(75, true, 30)]
    public void A_key_that_wins_the_ball_only_shoots_once_it_is_pressed_again(float x, bool isTheirs, int longer)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, 0));
        var man = game.Friends[0]!;
        if (isTheirs) game.Oppose(new(x + 9, 0));
        else game.Roll(new(x + 20, 0), new(-2, 0));
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 300);
        Assert.True(game.Hands.Kicks.IsInTheirArea);
        for (int frame = 0; frame < longer; frame++)
        {
            game.Run(1);
            Assert.True(game.Hands.PowerBooster!.IsHidden);
        }
        game.Release(Key.K);
        game.Run(5);
        Assert.True(man.HasBall);
        game.Hold(Key.K, 20);
        game.RunUntil(() => man.State == PlayerState.Shooting, 5);
    }

    /// <summary>A defender next to the loose ball seems to be first, so the hint still says that the key gets the ball. A moment later, it is a shot.</summary>
    [Fact]
    public void A_key_pressed_just_before_a_loose_ball_becomes_a_chance_is_a_shot()
    {
        using var game = new Kickabout(swipe: false, new Vector2(80, 0));
        var man = game.Friends[0]!;
        game.Roll(new(86, 0), new(-1, 0));
        game.Defend(new Vector2(83.5f, 3));
        game.Press(Key.K);
        game.Run(1);
        Assert.False(game.Hands.Kicks.AwaitsShot);
        game.RunUntil(() => man.HasBall);
        game.Run(20);
        Assert.False(game.Hands.PowerBooster!.IsHidden);
        game.Release(Key.K);
        game.RunUntil(() => man.State == PlayerState.Shooting, 5);
    }

    /// <summary>
    /// An opponent loses the ball just when the key goes down. The user holds it for the chance to score, lets go just before his player has the ball, and presses it again.
    /// </summary>
    [Fact]
    public void After_a_key_held_for_a_chance_a_short_press_is_a_shot()
    {
        using var game = new Kickabout(swipe: false, new Vector2(80, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(90, 0));
        game.Run(20);
        game.Press(Key.K);
        game.Run(1);
        game.Roll(new(92, 0), new(-8, 0));
        game.RunUntil(() => Vector3.Distance(game.Ball.Position, man.Position) < 4);
        game.Release(Key.K);
        game.Run(1);
        Assert.False(man.HasBall);
        game.RunUntil(() => man.HasBall, 30);
        game.Run(10);
        game.Hold(Key.K, 8);
        game.RunUntil(() => man.State == PlayerState.Shooting, 5);
    }

    /// <summary>He has lost the ball in the moment when the key went down. Half a second later, his team has it back, and the key is still held.</summary>
    /// <param name="isTheirs">Whether an opponent has had it meanwhile, or it was only loose.</param>
    [Theory]
    [InlineData(Key.K, true, 0)]
    [InlineData(Key.K, false, 1)]
    [InlineData(Key.PadWest, true, 1)]
    [InlineData(Key.J, true, 0)]
    [InlineData(Key.PadSouth, false, 1)]
    public void A_key_held_since_he_lost_the_ball_only_kicks_once_it_is_pressed_again(Key key, bool isTheirs, int winner)
    {
        using var game = new Kickabout(swipe: false, new(60, 0), new(50, 12), new(75, 0));
        var (man, thief) = (game.Friends[winner]!, game.Rob(game.Friends[0]!, key));
        if (isTheirs) game.GiveBall(thief);
        else game.Ball.SetPosition(new(0, 0, 50), useDefaultY: true);
        game.Run(30);
        game.GiveBall(man);
        game.Play(man);
        int kicks = game.Kicks.Count;
        game.Run(60);
        game.Release(key);
        game.Run(30);
        Assert.True(man.HasBall && game.Kicks.Count == kicks);
        game.Hold(key, 10);
        game.RunUntil(() => game.Kicks.Count > kicks, 30);
    }

    /// <summary>In front of the goal, he wins the ball from an opponent while the user presses the key once, or twice in a row.</summary>
    [Theory]
    [InlineData(10, 0)]
    [InlineData(5, 4)]
    [InlineData(8, 12)]
    public void A_key_pressed_to_win_the_ball_from_an_opponent_is_no_shot(int held, int again)
    {
        using var game = new Kickabout(swipe: false, new Vector2(75, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(80, 0));
        game.Run(20);
        game.Hold(Key.K, held);
        game.Run(3);
        if (again > 0) game.Hold(Key.K, again);
        game.RunUntil(() => man.HasBall, 60);
        for (int frame = 0; frame < 60; frame++)
        {
            game.Run(1);
            Assert.NotEqual(PlayerState.Shooting, man.State);
        }
    }

    /// <summary>He passes to the striker at once. The user lets go of the key that has won the ball before or after that, and soon presses it again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_pass_the_key_that_has_won_the_ball_is_a_shot(bool isStillHeld)
    {
        using var game = new Kickabout(swipe: false, new(50, 0), new(78, 10));
        var (man, striker) = (game.Friends[0]!, game.Friends[1]!);
        game.Oppose(new(59, 0));
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 300);
        if (!isStillHeld) game.Release(Key.K);
        game.Hold(Key.J, 3);
        game.Run(2);
        game.Release(Key.K);
        game.RunUntil(() => game.Played == striker, 30);
        game.Press(Key.K);
        game.Run(2);
        Assert.False(game.Hands.PowerBooster!.IsHidden);
        game.RunUntil(() => striker.HasBall);
        game.Run(15);
        game.Release(Key.K);
        game.RunUntil(() => !striker.HasBall, 30);
    }

    /// <summary>The key was still held when he already had the ball, and is tapped again right after that. Held longer, it would be a shot.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(40)]
    public void A_tap_right_after_the_key_that_has_won_the_ball_does_not_kick_it_away(int longer)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(9, 0));
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 300);
        game.Run(longer);
        game.Release(Key.K);
        game.Run(4);
        game.Hold(Key.K, 6);
        game.Run(40);
        Assert.True(man.HasBall);
    }

    /// <summary>In front of the goal, the user has held the key until he sees that his player has the ball. Then a tap is enough to shoot.</summary>
    [Fact]
    public void In_front_of_the_goal_a_tap_after_the_held_key_that_has_won_the_ball_is_a_shot()
    {
        using var game = new Kickabout(swipe: false, new Vector2(78, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(87, 0));
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 300);
        game.ComeOut(new(95, 0));
        game.Run(18);
        game.Release(Key.K);
        game.Run(5);
        game.Hold(Key.K, 6);
        game.RunUntil(() => !man.HasBall, 30);
    }

    /// <summary>
    /// Within reach of the goal, he has just taken the ball from an opponent, or got back one that an opponent had knocked away from him. The user was still going for it.
    /// </summary>
    [Theory]
    [InlineData(2, 5)]
    [InlineData(10, 5)]
    [InlineData(2, 60)]
    [InlineData(2, 60, true)]
    public void A_key_pressed_in_the_moment_he_wins_the_ball_is_no_shot(int late, int held, bool isBack = false)
    {
        using var game = new Kickabout(swipe: false, new Vector2(50, 0));
        var man = game.Friends[0]!;
        if (isBack) game.Rob(man);
        else game.Oppose(new(53, 0));
        game.Run(30);
        if (!man.HasBall) game.GiveBall(man);
        game.Run(late);
        game.Hold(Key.K, held);
        game.Run(40);
        Assert.True(man.HasBall);
        // Now the user can see that he has it.
        game.Hold(Key.K, 20);
        game.RunUntil(() => !man.HasBall, 30);
    }

    /// <summary>
    /// At the edge of the penalty area or inside it, perhaps just before he controls the ball, the user lets go of the key that has won it and presses it again to shoot. He sees the
    /// power bar as soon as a shot is possible.
    /// </summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(60, false)]
    [InlineData(75, false)]
    public void Near_the_goal_the_key_is_a_shot_when_it_is_pressed_again_at_once(float x, bool hasBall)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(x + 6, 0));
        game.Press(Key.PadWest);
        game.RunUntil(() => hasBall ? man.HasBall : !game.Ball.HasOwner);
        game.Run(2);
        game.Release(Key.PadWest);
        game.Run(2);
        game.Press(Key.PadWest);
        game.RunUntil(() => man.HasBall, 30);
        game.Run(2);
        Assert.False(game.Hands.PowerBooster!.IsHidden);
        game.Run(20);
        game.Release(Key.PadWest);
        game.RunUntil(() => !man.HasBall, 30);
    }

    /// <summary>In midfield or in front of the goal, people tap the key until they see that they have the ball. Some of them then hold it to shoot.</summary>
    [Theory]
    [InlineData(0, 12)]
    [InlineData(0, 20)]
    [InlineData(75, 12)]
    [InlineData(75, 20)]
    public void Taps_in_a_duel_never_kick_the_ball_away_but_holding_the_key_shoots(float x, int every)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(x + 6, 0));
        game.Run(20);
        for (int taps = 0, won = 0; won < 3; taps++)
        {
            Assert.True(taps < 20);
            game.Hold(Key.K, 5);
            game.Run(every - 5);
            if (man.HasBall) won++;
            else Assert.Equal(0, won);
        }
        game.Hold(Key.K, 20);
        game.RunUntil(() => !man.HasBall, 30);
    }

    /// <summary>An opponent has just passed, and the user wants the player next to whom the ball will be. Then his own one cuts it out.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(11)]
    public void A_key_pressed_to_switch_players_is_no_pass_if_he_cuts_out_the_ball_at_once(int late)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(30, 6));
        var man = game.Friends[0]!;
        game.Oppose(new(-9, 1)).PassBall(new Vector3(30, 0, 1));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(late);
        game.Hold(Key.J, 4);
        game.Run(40);
        Assert.True(man.HasBall && game.Kicks.Count == 1);
    }

    /// <summary>The user sees his player go in for the ball and already passes it on. If he doesn't win it, the key means another player after all.</summary>
    [Theory]
    [InlineData(true, 3)]
    [InlineData(true, 20)]
    [InlineData(false, 3)]
    public void A_pass_pressed_during_a_tackle_is_played_once_he_has_the_ball(bool wins, int held)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(20, 10), new(-20, 10));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(8, 0));
        game.Run(30);
        game.Tackle(man);
        if (!wins) opponent.SetPosition(new(0, 0, 14), useDefaultY: true);
        game.Hold(Key.J, held);
        if (wins) game.RunUntil(() => game.Ball.Owner is SoccerPlayer mate && mate != man && mate != opponent, 150);
        else game.RunUntil(() => game.Played != man, 60);
    }

    /// <summary>The ball bounces off his foot, and he needs a moment to take it.</summary>
    [Fact]
    public void A_pass_pressed_during_a_tackle_waits_for_a_ball_that_bounces_off_his_foot()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(20, 10), new(-20, 10));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(8, 0));
        game.Run(30);
        game.Tackle(man);
        game.Hold(Key.J, 3);
        game.Run(2);
        opponent.GiveBall(null);
        game.Ball.UpdateOwnership(man, force: true);
        game.Ball.UpdateOwnership(null, force: true);
        game.Ball.SetPosition(man.Position + man.Object.Forward * 6 + new Vector3(0, 1, 0));
        game.Ball.PassTo(man.Position + man.Object.Forward * 8, 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        man.Controller!.LockOnBall(true);
        game.RunUntil(() => man.State == PlayerState.Passing, 60);
        Assert.Same(man, game.Played);
    }

    /// <summary>He has only just begun to slide, and needs a third of a second until the ball is his and as long again to get up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_kick_ordered_during_a_slide_is_played_once_he_has_the_ball(bool byMouse)
    {
        using var game = new Kickabout(swipe: byMouse, new(74, 0), new(96, 16));
        var man = game.Friends[0]!;
        game.Oppose(new(80, 0)).SetAngle(270);
        game.Run(20);
        man.TacklePlayer(slide: true);
        game.Run(3);
        if (byMouse) game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        else game.Hold(Key.K, 12);
        game.RunUntil(() => man.HasBall, 40);
        game.RunUntil(() => !man.HasBall, 30);
        Assert.Equal(byMouse ? game.Friends[1] : man, game.Played);
    }

    /// <summary>The ball has rolled a few steps away. Meanwhile, the user has been given a team-mate who may be there first.</summary>
    [Fact]
    public void A_click_on_a_team_mate_while_a_player_gets_up_next_to_the_ball_is_a_pass()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(22, 16), new(-15, 3), new(-20, -25));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(6, -7));
        opponent.SetAngle(0);
        game.Run(20);
        opponent.Controller!.MovePlayerTo(new(6, 0, 40), allowSprint: false, isDirection: false);
        game.Run(18);
        man.SetAngle(90);
        man.TacklePlayer(slide: true);
        game.RunUntil(() => game.Played != man);
        game.Run(20);
        game.Tap(Kickabout.ChestOf(game.Friends[3]!));
        game.RunUntil(() => man.HasBall, 40);
        game.RunUntil(() => game.Played == game.Friends[3], 20);
    }

    /// <summary>The user's player goes in too late. The user presses the key to get another one, who cuts out the pass meanwhile.</summary>
    [Fact]
    public void A_key_pressed_during_a_tackle_in_vain_is_no_pass_by_a_team_mate()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(8, 18), new(-20, 10));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        var opponent = game.Oppose(new(8, 0));
        game.Run(30);
        man.SetTackleTarget(opponent);
        man.TacklePlayer(slide: false);
        game.Run(4);
        opponent.GiveBall(null);
        game.Ball.SetPosition(new(8, 0, 5), useDefaultY: true);
        game.Ball.PassTo(new(8, 0, 30), 0.5f, isThrow: false, updateMarker: false, updateStats: false);
        game.Hold(Key.J, 3);
        game.RunUntil(() => mate.HasBall);
        game.Run(40);
        Assert.True(mate.HasBall);
    }

    /// <summary>He needs a rest after the last one. What the user presses next is more important.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_trick_that_is_ordered_a_moment_too_early_still_begins_unless_he_kicks(bool shoots)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(20);
        game.Hold(Key.L, 3);
        game.RunUntil(() => man.Controller!.IsSpecialMove);
        game.RunUntil(() => !man.Controller!.IsSpecialMove);
        game.Run(45);
        game.Hold(Key.L, 3);
        game.Run(2);
        Assert.False(man.Controller!.IsSpecialMove);
        if (shoots) game.Press(Key.K);
        game.Run(20);
        Assert.Equal(!shoots, man.Controller!.IsSpecialMove);
    }

    /// <summary>He wins the ball before the key for a slide comes up.</summary>
    [Fact]
    public void A_slide_that_is_no_longer_needed_is_no_trick()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Oppose(new(12, 0));
        game.Run(30);
        game.Press(Key.L);
        game.Run(4);
        game.GiveBall(man);
        game.Release(Key.L);
        for (int frame = 0; frame < 20; frame++)
        {
            game.Run(1);
            Assert.False(man.Controller!.IsSpecialMove);
        }
    }

    /// <summary>The user was running up the pitch with one player. Then the ball comes loose and rolls towards another, whom he is given.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_direction_held_for_the_last_player_takes_nobody_past_the_ball(bool steersAgain)
    {
        using var game = new Kickabout(swipe: false, new(-40, 30), new(0, 0));
        var man = game.Friends[1]!;
        game.Push(Vector2.UnitX);
        game.Run(20);
        game.Roll(new(8, 9), new(0, -12));
        game.Play(man);
        game.Run(5);
        if (steersAgain)
        {
            game.Push(default);
            game.Run(1);
            game.Push(Vector2.UnitX);
        }
        game.Run(70);
        Assert.Equal(!steersAgain, man.HasBall);
        if (steersAgain) return;
        float from = man.Position.X;
        game.Run(60);
        Assert.True(man.HasBall && man.Position.X > from + 6, $"{from} to {man.Position.X}");
    }

    /// <summary>The goalkeeper has pushed the shot towards a winger, whom the user is given. The keys would take him towards the corner flag.</summary>
    [Fact]
    public void Keys_held_to_aim_a_shot_take_nobody_away_from_the_rebound()
    {
        for (int seed = 1; ; seed++)
        {
            Assert.True(seed < 40, "No shot is pushed towards him.");
            using var match = new Situation(played: true, seed: seed);
            match.Clear(-20);
            var (shooter, winger) = (match.PutMine(10, 70, seed % 5 * 2), match.PutMine(9, 78, -48));
            // Under pressure, he doesn't place it well.
            match.PutOther(3, 72, 4);
            match.PutOther(4, 67, 4);
            Situation.GiveBall(shooter);
            match.Play(shooter);
            match.Input.ReportKey(Key.D, true);
            match.Input.ReportKey(Key.S, true);
            match.Run(4);
            match.Input.ReportKey(Key.K, true);
            match.Run(26);
            match.Input.ReportKey(Key.K, false);
            match.RunUntil(static () => Situation.Ball.WasParried, 60);
            match.Run(1);
            if (match.Game.ControlledPlayer != winger) continue;
            float from = winger.Position.Z;
            match.Run(30);
            Assert.True(winger.Position.Z > from - 1, $"{from} to {winger.Position.Z}");
            return;
        }
    }

    /// <summary>The dribbler turns away as soon as the ring under the user's player has lit up.</summary>
    [Theory]
    [InlineData(14, -10, 40)]
    [InlineData(19, -16, 0)]
    [InlineData(14, -13, -40)]
    public void While_the_ring_is_lit_and_the_key_held_he_goes_for_the_ball(float x, float z, float turn)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        var man = game.Friends[0]!;
        man.SetAngle(270);
        var dribbler = game.Oppose(default);
        dribbler.Controller!.MovePlayerTo(new(60, 0, 0), allowSprint: false, isDirection: false);
        game.Press(Key.K);
        game.RunUntil(() => man.CanWinBall, 100);
        var away = Vector3.Transform(Vector3.Normalize(dribbler.Position - man.Position), Geometry.Yaw(turn));
        dribbler.Controller.MovePlayerTo(dribbler.Position + 60 * away, allowSprint: false, isDirection: false);
        game.RunUntil(() => !man.CanWinBall, 60);
        Assert.Equal(PlayerState.Tackling, man.State);
    }

    /// <summary>He has won the ball from behind a dribbler who was running at his goal or along a touchline, and the key is still held.</summary>
    [Theory]
    [InlineData(-60, 0)]
    [InlineData(0, -64)]
    public void After_a_tackle_he_does_not_run_on_towards_his_goal_or_out_of_play(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(12, 5));
        var man = game.Friends[0]!;
        man.SetAngle(270);
        game.Oppose(default).Controller!.MovePlayerTo(new(x, 0, z), allowSprint: false, isDirection: false);
        game.Press(Key.K);
        game.RunUntil(() => man.CanWinBall, 400);
        game.Release(Key.K);
        game.Run(2);
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 60);
        var (won, way) = (man.Position, Vector3.Normalize(new(x, 0, z)));
        game.Run(90);
        float ranOn = Vector3.Dot(man.Position - won, way), apart = Vector3.Distance(man.Position, won);
        Assert.True(man.HasBall && ranOn < 6 && apart < 12, $"{ranOn} of {apart}");
    }

    /// <summary>An opponent is right in front of him. The user has won the ball with the key, still holds it or not, and doesn't steer yet.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Near_his_own_goal_a_player_who_has_won_the_ball_does_not_take_it_back_there(bool isHeld)
    {
        const float x = -55, z = -1;
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        var man = game.Friends[0]!;
        game.Oppose(new(x + 4, z));
        game.Press(Key.K);
        game.Run(2);
        game.GiveBall(man);
        if (!isHeld) game.Release(Key.K);
        game.Run(60);
        Assert.True(man.Position.X > x - 1.5f, $"{man.Position}");
    }

    /// <summary>An opponent walks after him. The user has won the ball with a key or the mouse, and still holds it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_has_won_the_ball_keeps_it_away_from_opponents_while_the_user_does_nothing_new(bool byMouse)
    {
        using var game = new Kickabout(swipe: byMouse, new Vector2(0, 0));
        var (man, opponent) = (game.Friends[0]!, game.Oppose(new(6, 0)));
        if (byMouse) game.Touch(0, TouchPhase.Began, game.OnScreen(opponent.Position));
        else game.Press(Key.K);
        game.Run(2);
        game.GiveBall(man);
        for (int frame = 0; frame < 60; frame++)
        {
            opponent.Controller!.SetMaxSpeed(0.5f);
            opponent.Controller.MovePlayerTo(man.Position, allowSprint: false, isDirection: false);
            game.Run(1);
            Assert.True(Vector3.Distance(man.Position, opponent.Position) > 3, $"After {frame} frames, the opponent is next to him.");
        }
    }

    /// <summary>The user has clicked the receiver, or the grass ahead of him, and does nothing else.</summary>
    [Fact]
    public void With_the_mouse_the_receiver_of_a_pass_carries_it_on_towards_the_opponents_goal()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-10, 22));
        var receiver = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Run(20);
        game.Tap(Kickabout.ChestOf(receiver));
        game.RunUntil(() => receiver.HasBall);
        float got = receiver.Position.X;
        game.Run(150);
        Assert.True(receiver.HasBall && receiver.Position.X > got + 10, $"{got} to {receiver.Position.X}");
    }

    /// <summary>He has won the ball while he was running towards his own goal, and the mouse is still held or has been let go.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void With_the_mouse_a_player_who_has_won_the_ball_carries_it_on_towards_the_opponents_goal(bool isHeld)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var (man, grass) = (game.Friends[0]!, game.OnScreen(new(-20, 0, 10)));
        game.Oppose(new(-30, 0));
        game.Touch(0, TouchPhase.Began, grass);
        game.Run(60);
        game.GiveBall(man);
        float won = man.Position.X;
        if (!isHeld) game.Touch(0, TouchPhase.Ended, grass);
        game.Run(150);
        Assert.True(man.HasBall && man.Position.X > won + 10, $"{won} to {man.Position.X}");
    }

    /// <summary>Otherwise, it would be enough to hold the mouse button to run down the clock.</summary>
    [Theory]
    [InlineData(30, false, true)]
    [InlineData(120, false, false)]
    [InlineData(50, true, false)]
    public void With_the_mouse_a_player_only_avoids_opponents_for_a_moment_while_the_user_does_nothing_new(int frames, bool isHeld, bool avoids)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var (man, opponent) = (game.Friends[0]!, game.Oppose(new(60, 40)));
        var grass = game.OnScreen(new(-20, 0, 10));
        game.Touch(0, TouchPhase.Began, grass);
        game.Run(60);
        game.GiveBall(man);
        if (!isHeld) game.Touch(0, TouchPhase.Ended, grass);
        game.Run(frames);
        opponent.SetPosition(man.Position + new Vector3(6, 0, 0.5f), useDefaultY: true);
        float nearest = float.PositiveInfinity;
        for (int frame = 0; frame < 55; frame++)
        {
            game.Run(1);
            nearest = Math.Min(nearest, Vector3.Distance(man.Position, opponent.Position));
        }
        Assert.True(avoids == nearest > 3, $"{nearest}");
    }
}
