using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>Slides and standing tackles by key.</summary>
public class TackleTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_key_slides_whether_the_mouse_makes_gestures_or_not(bool swipe)
    {
        using var game = new Kickabout(swipe, new Vector2(0, 0));
        game.Oppose(new(7, 0));
        game.Run(25);
        game.Hold(Key.L, 3);
        game.RunUntil(() => game.Friends[0]!.Controller!.IsSlideFull());
    }

    /// <summary>He only wanted to sprint for a moment.</summary>
    [Fact]
    public void A_short_sprint_is_no_slide()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Oppose(new(7, 0));
        game.Run(25);
        game.Hold(Key.L, 13);
        game.Run(50);
        Assert.False(game.Friends[0]!.Controller!.IsDown);
    }

    /// <summary>A slide from too far away leaves the dribbler with the ball.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(8.5f, false)]
    public void A_slide_wins_the_ball_only_from_close_by(float away, bool wins)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var opponent = game.Oppose(new(away, 0));
        game.Run(60);
        game.Press(Key.L);
        game.Run(3);
        game.Release(Key.L);
        game.Run(3);
        Assert.Equal(PlayerState.Tackling, game.Friends[0]!.State);
        game.Run(60);
        Assert.Equal(wins, !opponent.HasBall);
    }

    /// <summary>The ball would have rolled away while he was getting up.</summary>
    [Theory]
    [InlineData(7, 0)]
    [InlineData(3, 5)]
    public void After_a_slide_he_gets_up_with_the_ball(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(x, z)));
        game.Run(25);
        carrier.Controller!.MovePlayerTo(new(x - 60, 0, z), allowSprint: false, isDirection: false);
        game.Hold(Key.L, 3);
        game.RunUntil(() => !carrier.HasBall);
        game.RunUntil(() => man.Controller!.CanPass && !man.Controller.IsDown);
        Assert.True(man.HasBall, $"{game.Ball.Position - man.Position}");
    }

    /// <summary>The opponent shoots just as the user's player slides into him.</summary>
    [Fact]
    public void A_ball_won_by_a_slide_rolls_away_even_if_it_has_just_been_kicked()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var opponent = game.Oppose(new(5, 0));
        game.Run(60);
        game.Hold(Key.L, 3);
        game.RunUntil(() => game.Friends[0]!.State == PlayerState.Tackling);
        opponent.GiveBall(null);
        game.Ball.ShootTo(new(-60, 4, 0), 1, 1);
        game.RunUntil(() => game.Counted.Contains(GameStatType.SlideTackle), 30);
        game.Run(2);
        Assert.InRange(game.Ball.Speed, 1, 20);
    }

    /// <summary>His tackle has just missed.</summary>
    [Fact]
    public void A_tap_during_a_tackle_slides_after_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var carrier = game.Oppose(new(12, 0));
        carrier.GiveBall(game.Ball);
        game.Run(25);
        var man = game.Friends[0];
        man!.Controller!.LookAt(carrier.Position);
        man.SetTackleTarget(carrier);
        man.TacklePlayer(slide: false);
        game.Run(10);
        game.Hold(Key.L, 3);
        game.RunUntil(() => man.State != PlayerState.Tackling);
        game.RunUntil(() => man.State == PlayerState.Tackling);
    }

    /// <summary>He sprints because he is chasing or because his team has sent him, not because of the key for sprints and slides.</summary>
    [Theory]
    [InlineData(true, Key.L)]
    [InlineData(true, Key.PadRightShoulder)]
    [InlineData(false, Key.L)]
    public void A_tap_is_a_slide_although_he_sprints_by_himself(bool isChase, Key tapped)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(25, 0)));
        game.Press(Key.K);
        game.RunUntil(() => man.Controller!.IsSprinting && Vector3.Distance(man.Position, dribbler.Position) < 9);
        if (!isChase)
        {
            game.Release(Key.K);
            game.Run(2);
            man.Controller!.Sprint(true);
        }
        game.Hold(tapped, 1);
        game.Run(3);
        Assert.True(man.Controller!.IsSlideFull());
    }

    /// <summary>
    /// People who tap the key want to see what comes of it, even if the opponent has just got past him or is still on his way to him. If he runs away from farther off, it
    /// was usually only a short sprint, and another key replaces it. So it was if the user is already chasing him from farther off.
    /// </summary>
    [Theory]
    [InlineData(-5, -90, null, true)]
    [InlineData(12, -90, null, true)]
    [InlineData(12, -90, Key.K, false)]
    [InlineData(13, 90, null, false)]
    [InlineData(20, -90, null, false, true)]
    public void A_tap_near_an_opponent_ends_in_a_slide(float from, float to, Key? next, bool slides, bool isChase = false)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(from, 0)));
        man.SetAngle(90);
        game.Run(25);
        carrier.Controller!.MovePlayerTo(new(to, 0, 0), allowSprint: false, isDirection: false);
        if (isChase)
        {
            game.Press(Key.K);
            game.Run(2);
        }
        game.Hold(Key.L, 3);
        game.Run(2);
        if (next is { } key) game.Press(key);
        bool hasSlid = false;
        for (int frame = 0; frame < 40; frame++)
        {
            game.Run(1);
            hasSlid |= man.Controller!.IsSlideFull();
        }
        Assert.Equal(slides, hasSlid);
    }

    /// <summary>The opponent next to him passes while the user is reaching for the key, or long before.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(30, false)]
    public void A_tap_just_after_an_opponent_has_passed_is_still_a_slide(int late, bool slides)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, passer) = (game.Friends[0]!, game.Oppose(new(4, 0)));
        man.SetAngle(90);
        game.Run(30);
        passer.PassBall(new Vector3(4, 0, 50));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(late);
        game.Hold(Key.L, 3);
        game.Run(3);
        Assert.Equal(slides, man.State == PlayerState.Tackling);
    }

    /// <summary>The tap came too late for the first opponent. It isn't meant for the player whom the user controls next.</summary>
    [Fact]
    public void A_slide_is_meant_only_for_the_player_for_whom_it_was_pressed()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(20, 0));
        var opponent = game.Oppose(new(-6, 0));
        game.Hold(Key.L, 2);
        game.Run(2);
        Assert.NotEqual(PlayerState.Tackling, game.Friends[0]!.State);
        opponent.SetPosition(new(28, 0, 0), useDefaultY: true);
        game.Friends[1]!.Controller!.LookAt(opponent.Position);
        game.Play(game.Friends[1]!);
        game.Run(40);
        Assert.NotEqual(PlayerState.Tackling, game.Friends[1]!.State);
    }

    /// <summary>The dribbler runs past him. The user doesn't steer, and his player is looking elsewhere.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(-7)]
    public void A_slide_that_comes_too_early_still_goes_towards_the_ball(float aside)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        var carrier = game.Oppose(new(3, aside));
        game.Run(30);
        man.SetAngle(90);
        carrier.Controller!.MovePlayerTo(new(60, 0, aside), allowSprint: false, isDirection: false);
        game.Hold(Key.L, 3);
        game.RunUntil(() => man.State == PlayerState.Tackling, 60);
        var (from, way) = (man.Position, Vector3.Normalize(game.Ball.Position - man.Position));
        game.Run(25);
        float cosine = Vector3.Dot(Vector3.Normalize(man.Position - from), way);
        Assert.True(cosine > 0.8f, $"{cosine}");
    }

    /// <summary>The ball is won from him while he presses the key for a trick.</summary>
    [Fact]
    public void A_trick_that_comes_too_late_is_no_slide()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Press(Key.L);
        game.Run(2);
        game.Oppose(new(6, 0));
        game.Release(Key.L);
        for (int frame = 0; frame < 60; frame++)
        {
            game.Run(1);
            Assert.NotEqual(PlayerState.Tackling, man.State);
        }
    }

    /// <summary>The ball is won from him just before he presses the key for a trick. Later, he means a slide.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(16, false)]
    [InlineData(40, true)]
    public void Only_a_tap_long_after_the_ball_was_lost_is_a_slide(int late, bool slides)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        man.SetAngle(90);
        game.GiveBall(man);
        game.Run(30);
        game.Oppose(new(5, 0));
        game.Run(late);
        game.Hold(Key.L, 3);
        bool hasSlid = false;
        for (int frame = 0; frame < 45; frame++)
        {
            game.Run(1);
            hasSlid |= man.State == PlayerState.Tackling;
        }
        Assert.Equal(slides, hasSlid);
    }

    /// <summary>People see at once that the key does something, whether he can reach the ball or not.</summary>
    [Theory]
    [InlineData(4, 0, 1, true)]
    [InlineData(4, 0, 6, true)]
    [InlineData(5, 0, 6, true)]
    [InlineData(-5, 0, 6, true)]
    [InlineData(0, 5, 6, true)]
    [InlineData(30, 0, 6, false)]
    public void A_tap_next_to_a_dribbler_is_a_tackle(float x, float z, int frames, bool tackles)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(x, z)));
        man.SetAngle(90);
        game.Run(25);
        carrier.Controller!.MovePlayerTo(new(x, 0, z + 60), allowSprint: false, isDirection: false);
        game.Hold(Key.K, frames);
        bool hasTackled = man.State == PlayerState.Tackling;
        for (int frame = 0; frame < 20; frame++)
        {
            game.Run(1);
            hasTackled |= man.State == PlayerState.Tackling;
        }
        Assert.Equal(tackles, hasTackled);
    }

    /// <summary>Someone who waits for a dribbler can see when to press the key. People need a quarter of a second to do so.</summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(0, 0)]
    [InlineData(0, 15)]
    [InlineData(3, 15)]
    public void The_ring_under_him_lights_up_when_a_tap_wins_the_ball(float z, int late)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(30, z)));
        var lit = man.Controller!.Indicators!.Chance!;
        Come(() => Vector3.Distance(game.Ball.Position, man.Position) < 12);
        Assert.False(lit.Active);
        Come(() => lit.Active);
        Assert.InRange(Vector3.Distance(game.Ball.Position, man.Position), 5, 9);
        int waited = 0;
        Come(() => waited++ == late);
        game.Press(Key.K);
        Come(() => man.State == PlayerState.Tackling, 3);
        Assert.False(lit.Active);
        game.Release(Key.K);
        Come(() => man.HasBall, 30);

        void Come(Func<bool> holds, int most = 240) => game.RunUntil(() =>
        {
            if (dribbler.HasBall) dribbler.Controller!.MovePlayerTo(new(-60, 0, z), allowSprint: false, isDirection: false);
            return holds();
        }, most);
    }

    /// <summary>
    /// Nobody can steer while he holds the mouse. A player who went on sprinting at the dribbler would be past him before the user could react, but one who slowed down too
    /// soon would hardly get closer to one who takes his time.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 24)]
    [InlineData(-8, 1, 24)]
    [InlineData(0, 0.4f, 20)]
    public void With_the_mouse_held_he_sprints_up_to_a_dribbler_and_the_ring_stays_lit_long_enough_to_click(float z, float pace, float sprintsUntil)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(45, z)));
        var lit = man.Controller!.Indicators!.Chance!;
        game.Touch(0, TouchPhase.Began, new(640, 480));
        Come(() => dribbler.Position.X - man.Position.X < sprintsUntil);
        Assert.True(man.Controller.IsSprinting);
        Come(() => lit.Active);
        int frames = 0;
        Come(() => ++frames > 15);
        Assert.True(lit.Active);

        void Come(Func<bool> holds) => game.RunUntil(() =>
        {
            dribbler.Controller!.InputRunTowards(-Vector3.UnitX * pace, allowSprint: false);
            return holds();
        });
    }


    /// <summary>Rings, names and arrows of both players would hide the ring that shows when to tackle, even while he lunges.</summary>
    [Fact]
    public void Other_markers_are_hidden_from_the_beginning_of_a_duel_until_one_of_them_has_lost_the_ball()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var dribbler = game.Oppose(new(15, 0));
        Assert.False(GameBase.Current.IsDuel);
        dribbler.SetPosition(new(6, 0, 0), useDefaultY: true);
        game.Run(2);
        Assert.True(GameBase.Current.IsDuel);
        game.Tackle(game.Friends[0]!);
        game.Run(1);
        Assert.True(GameBase.Current.IsDuel);
        game.RunUntil(() => !dribbler.HasBall);
        game.Run(1);
        Assert.False(GameBase.Current.IsDuel);
    }

    /// <summary>The user's player has been running at him, so he hasn't much time left to reach the ball: the dribbler turns away, or comes past him.</summary>
    [Theory]
    [InlineData(30, -8, 0, 120, 8)]
    [InlineData(18, 0, 40, -40, 2)]
    public void A_tap_in_time_wins_the_ball_wherever_the_dribbler_turns(float x, float z, float from, float turnsTo, int late)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(x, z)));
        var lit = man.Controller!.Indicators!.Chance!;
        var to = Vector3.Transform(-Vector3.UnitX, Geometry.Yaw(from));
        game.Press(Key.K);
        Come(() => lit.Active);
        to = Vector3.Transform(-Vector3.UnitX, Geometry.Yaw(turnsTo));
        int waited = 0;
        Come(() => waited++ == late);
        game.Release(Key.K);
        game.Run(2);
        game.Hold(Key.K, 4);
        Come(() => !dribbler.HasBall, 40);

        void Come(Func<bool> holds, int most = 240) => game.RunUntil(() =>
        {
            if (dribbler.HasBall) dribbler.Controller!.MovePlayerTo(dribbler.Position + 60 * to, allowSprint: false, isDirection: false);
            return holds();
        }, most);
    }

    /// <summary>He can't reach the ball yet, but people who hold the key want to see him try.</summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(5, -3)]
    public void A_key_held_next_to_a_sprinting_dribbler_soon_ends_in_a_tackle(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(x, z)));
        man.SetAngle(90);
        game.Press(Key.K);
        int level = 0;
        game.RunUntil(() =>
        {
            dribbler.Controller!.Sprint(true);
            dribbler.Controller!.MovePlayerTo(new(90, 0, z), allowSprint: true, isDirection: false);
            if (man.IsLevelWith(dribbler)) level++;
            return man.State == PlayerState.Tackling;
        }, 300);
        Assert.InRange(level, 0, 20);
    }

    /// <summary>The man beside or half a step behind a dribbler can't tackle yet, or waits for the user to choose the moment, but he leans into him at once.</summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(2, -3)]
    public void A_key_held_beside_a_dribbler_soon_shows_a_push_and_then_a_tackle(float ahead, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(ahead, z)));
        man.SetAngle(90);
        dribbler.SetAngle(90);
        Figure his = man.Object.Need<Figure>(), theirs = dribbler.Object.Need<Figure>();
        game.Press(Key.D);
        int frames = 0;
        Come(() => frames++ == 30);
        game.Release(Key.D);
        game.Press(Key.K);
        Come(() => Apart(Bone.Head) < Apart(Bone.Hips) - 0.5f, 24);
        Come(() => man.State == PlayerState.Tackling, 40);

        float Apart(Bone bone) => ((his.PlaceOf(bone) - theirs.PlaceOf(bone)) with { Y = 0 }).Length();

        void Come(Func<bool> holds, int most = 240) => game.RunUntil(() =>
        {
            dribbler.Controller!.MovePlayerTo(new(90, 0, z), allowSprint: false, isDirection: false);
            return holds();
        }, most);
    }

    /// <summary>The dribbler has stepped past him. If he first came to a stop, he would never catch up again.</summary>
    [Fact]
    public void A_key_held_beside_a_dribbler_takes_him_back_there_after_a_tackle_in_vain()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 3));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(default));
        man.SetAngle(90);
        dribbler.SetAngle(90);
        game.Press(Key.K);
        Come(() => man.State == PlayerState.Tackling, 120);
        man.MissTackle();
        Come(() => man.State != PlayerState.Tackling, 60);
        float slowest = float.PositiveInfinity;
        for (int frame = 0; frame < 60; frame++)
        {
            Come(() => true, 1);
            slowest = Math.Min(slowest, man.Controller!.RealAvgSpeed);
        }
        Assert.True(slowest > 4, $"{slowest}");

        void Come(Func<bool> holds, int most) => game.RunUntil(() =>
        {
            dribbler.Controller!.MovePlayerTo(new(90, 0, 0), allowSprint: false, isDirection: false);
            return holds();
        }, most);
    }

    /// <summary>Then he can try again at once. One who has only held the key is out of the duel.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_stumbles_past_a_dribbler_only_if_the_tackle_was_not_timed(bool isTimed)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(isTimed ? 6 : 16, 0)));
        man.SetAngle(90);
        dribbler.SetAngle(270);
        game.Run(25);
        game.Press(Key.K);
        game.Run(3);
        if (isTimed) game.Release(Key.K);
        game.RunUntil(() => man.State == PlayerState.Tackling);
        man.MissTackle();
        game.RunUntil(() => man.State != PlayerState.Tackling);
        bool stumbles = false;
        for (int frame = 0; frame < 20; frame++)
        {
            game.Run(1);
            stumbles |= man.Controller!.Leans != 0;
        }
        Assert.Equal(!isTimed, stumbles);
    }

    /// <summary>The dribbler shields the ball by turning away, and the man behind him is on the outside of the curve.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(16)]
    public void A_key_held_behind_a_dribbler_who_keeps_turning_away_wins_the_ball(float turns)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 1.5f));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(5, 0)));
        man.SetAngle(90);
        dribbler.SetAngle(90);
        game.Press(Key.K);
        int frames = 0;
        game.RunUntil(() =>
        {
            var way = Vector3.Transform(dribbler.Object.Forward, Geometry.Yaw(frames++ < 25 ? 0 : turns));
            if (man.State != PlayerState.Tackling) dribbler.Controller!.MovePlayerTo(dribbler.Position + 20 * way, allowSprint: false, isDirection: false);
            return !dribbler.HasBall;
        }, 150);
    }

    /// <summary>The dribbler is already getting past him. If he waited any longer for a tap, he would only run along.</summary>
    [Theory]
    [InlineData(3, 4)]
    [InlineData(3, 10)]
    [InlineData(0, 10)]
    public void A_key_held_at_a_chance_ends_in_a_tackle_before_the_ball_is_out_of_reach(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(x, z)));
        game.Press(Key.K);
        Come(() => man.CanWinBall, 60);
        Come(() => man.State == PlayerState.Tackling, 20);

        void Come(Func<bool> holds, int most) => game.RunUntil(() =>
        {
            dribbler.Controller!.MovePlayerTo(new(-60, 0, z), allowSprint: false, isDirection: false);
            return holds();
        }, most);
    }

    /// <summary>Otherwise, the opponents would hardly ever get to the user's goal.</summary>
    [Theory]
    [InlineData(false, 16, 16)]
    [InlineData(true, 1, 8)]
    public void Some_opponents_keep_the_ball_away_at_first(bool keepAway, int least, int most)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        if (keepAway) game.KeepBallAway();
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(default));
        int chances = 0;
        for (int i = 0; i < 16; i++)
        {
            dribbler.GiveBall(null);
            game.Run(1);
            man.SetPosition(default, useDefaultY: true);
            man.SetAngle(90);
            dribbler.SetPosition(new(5, 0, 0), useDefaultY: true);
            dribbler.SetAngle(270);
            game.GiveBall(dribbler);
            bool hasChance = false;
            for (int frame = 0; frame < 18; frame++)
            {
                game.Run(1);
                hasChance |= man.CanWinBall;
            }
            if (hasChance) chances++;
        }
        Assert.InRange(chances, least, most);
    }

    /// <summary>Nobody can win the ball back at once, so he would only lunge past it.</summary>
    [Fact]
    public void A_key_held_when_an_opponent_gets_the_ball_waits_until_he_can_be_tackled()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(4, 0)));
        man.SetAngle(90);
        game.Press(Key.K);
        game.RunUntil(() => man.State == PlayerState.Tackling);
        Assert.True(carrier.CanBeTackled);
    }

    /// <summary>Otherwise, he would have the ball back before the user has seen what to do with it.</summary>
    [Fact]
    public void An_opponent_who_has_lost_the_ball_cannot_tackle_for_a_second()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(4, 0)));
        man.SetAngle(90);
        game.Run(25);
        game.Hold(Key.K, 3);
        game.RunUntil(() => !carrier.HasBall);
        game.Run(60);
        Assert.True(man.HasBall && !carrier.Controller!.CanTackle);
    }

    /// <summary>The user only holds the key from far away. The ball rolls free, and the opponent may go after it at once.</summary>
    [Fact]
    public void A_tackle_that_leaves_by_itself_only_pokes_the_ball_away()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(25, 0)));
        game.Press(Key.K);
        game.RunUntil(() => !carrier.HasBall);
        game.Run(8);
        Assert.True(!man.HasBall && carrier.Controller!.CanTackle);
    }

    /// <summary>The ring under him lights up while the user still holds the key with which his player has been chasing the dribbler.</summary>
    [Theory]
    [InlineData(12, 0)]
    [InlineData(6, 8)]
    public void A_key_held_until_the_chance_comes_wins_the_ball(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(x, z)));
        game.Press(Key.K);
        game.RunUntil(() =>
        {
            if (dribbler.HasBall) dribbler.Controller!.MovePlayerTo(new(-60, 0, z), allowSprint: false, isDirection: false);
            return !dribbler.HasBall;
        }, 240);
        game.Run(30);
        Assert.True(man.HasBall);
    }

    /// <summary>The dribbler plays the ball away just as the user's player lunges for it.</summary>
    [Fact]
    public void A_standing_tackle_that_misses_costs_half_a_second()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(9, 0)));
        game.Press(Key.K);
        game.RunUntil(() => man.State == PlayerState.Tackling);
        carrier.GiveBall(null);
        game.Ball.SetPosition(new(0, 0, 30), useDefaultY: true);
        game.Run(3);
        Assert.InRange(game.RunUntil(() => man.Controller!.CanUpdateMovement), 15, 33);
    }
}
