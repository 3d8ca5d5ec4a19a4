using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

/// <summary>Shots and slides that are drawn with the mouse or a finger.</summary>
public class SwipeTests
{
    /// <summary>He runs on while the user draws, and the camera follows him.</summary>
    [Theory]
    [InlineData(-6)]
    [InlineData(6)]
    public void A_swipe_meets_the_goal_where_it_was_aimed(float z)
    {
        using var game = new Kickabout(swipe: true, new Vector2(45, 20));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(40);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, z)), 15);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), z - 2.5f, z + 2.5f);
    }

    /// <summary>Seen from the side, a line drawn past the far post ends high in the middle of the goal.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1.1f)]
    public void A_swipe_at_the_far_post_goes_there_even_if_it_ends_high_in_the_middle(float length)
    {
        using var game = new Kickabout(swipe: true, new Vector2(77, -6));
        game.ComeOut(new(95, -8));
        game.GiveBall(game.Friends[0]!);
        game.Run(40);
        Vector2 from = game.OnScreen(game.Ball.Position), post = game.OnScreen(new(PitchSize.GoalLine, 0, 7.5f));
        game.Swipe(from, from + (post - from) * length, 9);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), 4, PitchSize.GoalWidth / 2);
    }

    /// <summary>Alone in front of the goal, he draws a line that ends next to the near post. A team-mate waits at the corner flag.</summary>
    [Theory]
    [InlineData(-8, -17)]
    [InlineData(-18, -22)]
    public void In_front_of_the_goal_a_swipe_that_ends_a_little_wide_is_a_shot_at_goal(float z, float drawn)
    {
        using var game = new Kickabout(swipe: true, new(PitchSize.GoalLine - 28, z), new(PitchSize.GoalLine - 8, -55));
        game.GiveBall(game.Friends[0]!);
        game.Run(40);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, drawn)), 9);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), -PitchSize.GoalWidth / 2, PitchSize.GoalWidth / 2);
    }

    /// <summary>From the edge of the area, with swipes of about a third of the screen.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(15, true)]
    public void The_power_bar_shows_whether_a_swipe_was_too_fast(int frames, bool goesIn)
    {
        using var game = new Kickabout(swipe: true, new Vector2(PitchSize.GoalLine - 30, 10));
        game.GiveBall(game.Friends[0]!);
        game.Run(40);
        Vector2 from = game.OnScreen(game.Ball.Position), goal = game.OnScreen(new(PitchSize.GoalLine, 0, 0));
        game.Swipe(from, from + Vector2.Normalize(goal - from) * 440, frames);
        game.RunUntil(() => game.Kicks.Count > 0);
        var booster = game.Hands.PowerBooster!;
        Assert.False(booster.IsHidden);
        Assert.Equal(goesIn, booster.Bar.Power <= booster.Bar.Good.To);
        Assert.Equal(goesIn, booster.Bar.Verdict.Length == 0);
        float height = 0;
        while (game.Ball.Position.X < PitchSize.GoalLine)
        {
            height = game.Ball.Position.Y;
            game.Run(1);
        }
        Assert.Equal(goesIn, height < PitchSize.GoalHeight);
        game.RunUntil(() => booster.IsHidden);
    }

    /// <summary>From the edge of the area, the line to the goal is only a fifth of the screen long.</summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(24, false)]
    public void A_short_flick_is_not_too_slow(int frames, bool isFirm)
    {
        using var game = new Kickabout(swipe: true, new Vector2(PitchSize.GoalLine - 30, 12));
        game.Defend(new Vector2(PitchSize.GoalLine - 2, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(40);
        Vector2 from = game.OnScreen(game.Ball.Position), goal = game.OnScreen(new(PitchSize.GoalLine, 0, 0));
        game.Swipe(from, from + Vector2.Normalize(goal - from) * game.Host.Screen.Size.X * 0.19f, frames);
        game.RunUntil(() => game.Kicks.Count > 0);
        var bar = game.Hands.PowerBooster!.Bar;
        Assert.Equal(isFirm, bar.Power >= bar.Good.From);
    }

    [Fact]
    public void A_swipe_where_the_least_power_is_the_most_still_shoots()
    {
        using var game = new Kickabout(swipe: true, new Vector2(60, 0));
        game.GiveBall(game.Friends[0]!);
        game.Hands.SetShootMaxPower(0.5f);
        game.Swipe(new(500, 260), new(760, 290), 6);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(float.IsFinite(game.Kicks[^1].Velocity.Length()) && game.Kicks[^1].Velocity.X > 0);
    }

    [Fact]
    public void Where_every_shot_has_full_power_a_slow_swipe_has_it_too()
    {
        float slow = SpeedOf(SpecialMode.None), full = SpeedOf(SpecialMode.MaxPower);
        Assert.True(full > 1.2f * slow, $"{slow} {full}");

        static float SpeedOf(SpecialMode mode)
        {
            using var game = new Kickabout(swipe: true, new Vector2(60, 0));
            GameInfo.Instance.SetGameParams(1, 1, 1, mode);
            game.GiveBall(game.Friends[0]!);
            game.Swipe(new(500, 260), new(760, 290), 40);
            game.RunUntil(() => game.Kicks.Count > 0);
            return game.Kicks[^1].Velocity.Length();
        }
    }

    /// <summary>
    /// The line is drawn from the passer or the striker to a corner of the goal while the ball is on its way, from either wing. If it ends before
    /// the goal, the shot only has to go in.
    /// </summary>
    [Theory]
    [InlineData(45, true, 6, 1)]
    [InlineData(45, false, -6, 1)]
    [InlineData(-45, true, -6, 1)]
    [InlineData(-45, false, 6, 1)]
    [InlineData(45, true, 6, 0.5f)]
    [InlineData(45, false, 6, 0.5f)]
    [InlineData(-45, true, -6, 0.5f)]
    public void A_first_time_swipe_meets_the_goal_where_it_was_aimed(float wing, bool fromPasser, float corner, float drawn)
    {
        using var game = new Kickabout(swipe: true, new(78, wing), new(76, 0));
        var (winger, striker) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(winger);
        game.Run(60);
        winger.PassBall(striker, overridePassPosition: true, striker.Position);
        game.RunUntil(() => game.Kicks.Count > 0);
        Vector2 from = game.OnScreen((fromPasser ? winger : striker).Position), way = game.OnScreen(new(PitchSize.GoalLine, 0, corner)) - from;
        game.Swipe(from, from + way * drawn, 6);
        game.RunUntil(() => game.Kicks.Count > 1);
        if (drawn == 1) Assert.InRange(Kickabout.CrossingOf(game.Kicks[1]), corner - 2, corner + 2);
        else Assert.InRange(Kickabout.CrossingOf(game.Kicks[1]), -PitchSize.GoalWidth / 2, PitchSize.GoalWidth / 2);
    }

    /// <summary>As after a corner, there is plenty of time to draw the line.</summary>
    [Fact]
    public void A_swipe_waits_for_a_ball_that_comes_from_far_away()
    {
        using var game = new Kickabout(swipe: true, new(0, 55), new(78, 0));
        var (passer, striker) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(passer);
        game.Run(60);
        passer.PassBall(striker, overridePassPosition: true, striker.Position);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Swipe(game.OnScreen(striker.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 6)), 6);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[1]), 0, PitchSize.GoalWidth / 2);
    }

    /// <summary>It has run past him and would get away if he slid.</summary>
    [Fact]
    public void A_swipe_at_a_rebound_that_has_passed_him_is_a_shot()
    {
        using var game = new Kickabout(swipe: true, new(75, 0), new(40, 20));
        var man = game.Friends[0]!;
        game.Roll(new(78, 3), new(-20, 0));
        game.Play(man);
        game.RunUntil(() => game.Ball.Position.X < man.Position.X - 3);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(man, game.Ball.PreviousOwner);
        Assert.True(game.Kicks[0].Velocity.X > 20, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>An opponent is as close to the ball as he is, so nobody can tell who gets it.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(45, -7)]
    public void A_swipe_at_a_loose_ball_next_to_him_is_a_shot(float x, float ahead)
    {
        using var game = new Kickabout(swipe: true, new(x, 0), new(x - 30, 25));
        var man = game.Friends[0]!;
        game.Roll(new(x + ahead, 2), default);
        game.Opponent!.SetPosition(new(x + ahead + 4, 0, 3), useDefaultY: true);
        game.Play(man);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        game.RunUntil(() => game.Kicks.Count > 0, 110);
        Assert.Same(man, game.Ball.PreviousOwner);
        Assert.True(game.Kicks[0].Velocity.X > 20, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>An opponent gets to the rebound just before the user swipes.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(40, true)]
    public void A_swipe_at_a_rebound_that_has_only_just_been_lost_is_no_slide(int late, bool slides)
    {
        using var game = new Kickabout(swipe: true, new Vector2(75, 0));
        var man = game.Friends[0]!;
        game.Roll(new(80, 0), new(-2, 0));
        game.Oppose(new(80, 1));
        game.Run(late);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        bool slid = false;
        for (int i = 0; i < 60; i++)
        {
            game.Run(1);
            slid |= man.Controller!.IsSlideFull();
        }
        Assert.Equal(slides, slid);
        if (!slides) Assert.True(game.Kicks[^1].Velocity.X > 20, $"{game.Kicks[^1].Velocity}");
    }

    /// <summary>A defender has blocked a shot, and is still closer to the ball.</summary>
    [Fact]
    public void A_swipe_at_a_rebound_that_comes_towards_him_is_no_slide()
    {
        using var game = new Kickabout(swipe: true, new Vector2(66, 0));
        var man = game.Friends[0]!;
        game.Roll(new(95, -40), new(0, -2));
        game.Run(20);
        game.Opponent!.SetPosition(new(75, 0, -3), useDefaultY: true);
        game.Ball.BounceOffBody(game.Opponent);
        game.Ball.SetPosition(new(84, 1, -4));
        game.Ball.Object.Need<Body>().Velocity = new(-22, 2, 6);
        game.Swipe(game.OnScreen(man.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 7);
        for (int i = 0; i < 20; i++)
        {
            game.Run(1);
            Assert.False(man.Controller!.IsSlideFull());
        }
    }

    /// <summary>The user swipes just after an opponent has taken the ball. Much later, a shot would look like a mistake.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(55, false)]
    public void A_swipe_for_a_lost_ball_is_only_a_shot_if_he_wins_it_back_at_once(int later, bool shoots)
    {
        using var game = new Kickabout(swipe: true, new Vector2(75, 0));
        var man = game.Friends[0]!;
        game.Roll(new(80, 0), new(-2, 0));
        var opponent = game.Oppose(new(80, 1));
        game.Run(6);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        opponent.SetPosition(new(40, 0, 30), useDefaultY: true);
        game.Run(later);
        int kicks = game.Kicks.Count;
        game.GiveBall(man);
        game.Run(60);
        Assert.Equal(shoots, game.Kicks.Count > kicks);
    }

    /// <summary>An opponent has only just taken the ball, and the swipe sends the player in for it.</summary>
    [Theory]
    [InlineData(81, 0)]
    [InlineData(83, 1)]
    public void A_swipe_for_a_lost_ball_is_a_shot_after_the_tackle_that_wins_it(float x, float z)
    {
        using var game = new Kickabout(swipe: true, new Vector2(75, 0));
        var man = game.Friends[0]!;
        game.Roll(new(80, 0), new(-2, 0));
        game.Oppose(new(x, z));
        game.Run(5);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        game.RunUntil(() => man.HasBall, 60);
        int kicks = game.Kicks.Count;
        game.RunUntil(() => game.Kicks.Count > kicks, 30);
        Assert.True(game.Kicks[^1].Velocity.X > 20, $"{game.Kicks[^1].Velocity}");
    }

    /// <summary>The pass to him was still far away when the opponent cut it out.</summary>
    [Fact]
    public void A_swipe_for_a_pass_that_has_only_just_been_cut_out_is_no_slide()
    {
        using var game = new Kickabout(swipe: true, new Vector2(75, 0));
        var man = game.Friends[0]!;
        game.Roll(new(75, 40), new(0, -45));
        man.Controller!.LockOnBall(true);
        game.RunUntil(() => game.Ball.Position.Z < 26);
        game.Oppose(new(76, 25));
        game.Run(4);
        game.Swipe(game.OnScreen(man.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        for (int i = 0; i < 60; i++)
        {
            game.Run(1);
            Assert.False(man.Controller!.IsSlideFull());
        }
    }

    /// <summary>He has held the button to run after the ball, and begins to swipe once his player has it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(25)]
    public void A_swipe_is_as_fast_as_it_is_drawn_however_long_the_button_was_held_before(int held)
    {
        using var game = new Kickabout(swipe: true, new Vector2(66, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        Vector2 from = game.OnScreen(game.Ball.Position), to = game.OnScreen(new(PitchSize.GoalLine, 0, 5));
        game.Touch(0, TouchPhase.Began, from);
        game.Run(1 + held);
        for (int i = 1; i <= 6; i++)
        {
            game.Touch(0, TouchPhase.Moved, Vector2.Lerp(from, to, i / 6f));
            game.Run(1);
        }
        game.Touch(0, TouchPhase.Ended, to);
        game.Run(1);
        var bar = game.Hands.PowerBooster!.Bar;
        Assert.InRange(bar.Power, bar.Good.From, 1);
    }

    [Fact]
    public void A_swipe_without_the_ball_slides_that_way()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var carrier = game.Oppose(new(7, 0));
        game.Swipe(new(500, 300), new(700, 300), 5);
        game.RunUntil(() => !carrier.HasBall);
    }

    /// <summary>He slides as soon as he can reach the ball, even if the swipe isn't over yet. Until then, he runs at the opponent.</summary>
    [Theory]
    [InlineData(6, 3)]
    [InlineData(12, 42)]
    public void A_swipe_slides_as_soon_as_the_ball_is_within_reach(float away, int within)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(away, 0));
        var (from, to) = (game.OnScreen(man.Position), game.OnScreen(opponent.Position));
        game.Touch(0, TouchPhase.Began, from);
        game.Run(1);
        game.Touch(0, TouchPhase.Moved, from + Vector2.Normalize(to - from) * 60);
        game.Run(3);
        Assert.Equal(within <= 3, man.State == PlayerState.Tackling);
        game.Touch(0, TouchPhase.Ended, from + Vector2.Normalize(to - from) * 60);
        game.RunUntil(() => man.State == PlayerState.Tackling, within);
        game.RunUntil(() => !opponent.HasBall, 60);
    }

    /// <summary>The user has just chased the dribbler, and his player has lunged for the ball and missed it.</summary>
    [Fact]
    public void A_swipe_during_a_tackle_that_misses_slides_after_it()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(8, 0));
        game.Run(30);
        man.SetTackleTarget(opponent);
        man.TacklePlayer(slide: false);
        game.Run(3);
        game.Swipe(game.OnScreen(man.Position), game.OnScreen(opponent.Position), 5);
        game.RunUntil(() => man.Controller!.IsSlideFull(), 36);
    }

    /// <summary>The dribbler gets away. A slide that follows much later looks like a mistake.</summary>
    [Fact]
    public void A_swipe_slides_soon_or_not_at_all()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        var opponent = game.Oppose(new(13, 0));
        game.Run(30);
        opponent.Controller!.MovePlayerTo(new(90, 0, 0), allowSprint: true, isDirection: false);
        game.Swipe(game.OnScreen(man.Position), game.OnScreen(opponent.Position), 5);
        for (int frame = 0; frame < 90; frame++)
        {
            game.Run(1);
            Assert.False(frame > 20 && man.Controller!.IsSlideFull(), $"{frame}");
        }
    }

    /// <summary>The dribbler stays out of reach, or the swipe isn't meant for him.</summary>
    [Theory]
    [InlineData(0, 30)]
    [InlineData(90, 1)]
    [InlineData(180, 1)]
    public void A_swipe_always_ends_in_a_slide_where_it_points(float yaw, int within)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var (man, way) = (game.Friends[0]!, Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw)));
        game.Oppose(new(16, 0)).Controller!.MovePlayerTo(new(90, 0, 0), allowSprint: true, isDirection: false);
        game.Run(30);
        game.Swipe(game.OnScreen(man.Position), game.OnScreen(man.Position + 15 * way), 5);
        game.RunUntil(() => man.State == PlayerState.Tackling, within);
        var from = man.Position;
        game.Run(30);
        Assert.True(Vector3.Dot(Vector3.Normalize(man.Position - from), way) > 0.9f, $"{from} to {man.Position}");
    }

    /// <summary>He runs up for the slide first. Meanwhile, the user is given another player.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_swiped_slide_is_not_made_by_another_player(bool isSwitched)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(60, 0));
        var opponent = game.Oppose(new(12, 0));
        game.Run(60);
        game.Swipe(game.OnScreen(game.Friends[0]!.Position), game.OnScreen(opponent.Position), 5);
        if (isSwitched) game.Play(game.Friends[1]!);
        bool slides = false;
        for (int frame = 0; frame < 45; frame++)
        {
            game.Run(1);
            slides |= game.Played is SoccerPlayer { State: PlayerState.Tackling };
        }
        Assert.Equal(!isSwitched, slides);
    }

    /// <summary>Drawing back to the start is how one cancels a swipe: it is neither a slide nor a tap.</summary>
    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(6, -4, false)]
    [InlineData(0, 200, true)]
    public void A_swipe_drawn_back_to_its_start_is_cancelled(int x, int y, bool slides)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var (man, from) = (game.Friends[0]!, new Vector2(640, 300));
        game.Oppose(new(40, 25));
        game.Touch(0, TouchPhase.Began, from);
        game.Run(1);
        game.Touch(0, TouchPhase.Moved, from + new Vector2(0, 200));
        game.Run(4);
        game.Touch(0, TouchPhase.Moved, from + new Vector2(x, y));
        game.Run(1);
        game.Touch(0, TouchPhase.Ended, from + new Vector2(x, y));
        game.Run(3);
        Assert.Equal(slides, man.Controller!.IsSlideFull());
        game.Run(60);
        Assert.True(float.IsFinite(man.Position.Length()), $"{man.Position}");
    }

    /// <summary>Up on the screen is ahead when the match is shown from behind the team. Near the goal, the rest of the pitch is behind the camera.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(72)]
    public void A_swipe_in_the_view_from_behind_shoots_at_the_goal_in_sight(int x)
    {
        using var game = new Kickabout(swipe: true, new Vector2(x, 5));
        Camera.Main!.Object.Need<CameraFollowTarget>().ForceChangeCamera();
        game.GiveBall(game.Friends[0]!);
        game.Run(60);
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), -PitchSize.GoalWidth / 2, PitchSize.GoalWidth / 2);
    }

    /// <summary>A line drawn across the pitch leads to no goal.</summary>
    [Theory]
    [InlineData(220, -1)]
    [InlineData(-220, 1)]
    public void A_sideways_swipe_in_the_view_from_behind_goes_sideways(int drawn, int side)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 20));
        Camera.Main!.Object.Need<CameraFollowTarget>().ForceChangeCamera();
        game.GiveBall(game.Friends[0]!);
        game.Run(90);
        game.Swipe(new(640, 360), new(640 + drawn, 360), 8);
        game.RunUntil(() => game.Kicks.Count > 0);
        var way = game.Kicks[0].Velocity;
        Assert.True(way.Z * side > 3 * MathF.Abs(way.X), $"{way}");
    }

    [Fact]
    public void A_swipe_in_the_view_from_behind_slides_ahead()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 5));
        Camera.Main!.Object.Need<CameraFollowTarget>().ForceChangeCamera();
        game.Oppose(new(40, 25));
        var before = game.Friends[0]!.Position;
        game.Swipe(new(640, 300), new(640, 500), 8);
        game.Run(40);
        var way = game.Friends[0]!.Position - before;
        Assert.True(way.X > 3 && way.X > 5 * MathF.Abs(way.Z), $"{way}");
    }

    /// <summary>An opponent blocks his shot, and the ball comes straight back to him.</summary>
    [Fact]
    public void A_blocked_shot_is_not_repeated_without_another_swipe()
    {
        using var game = new Kickabout(swipe: true, new Vector2(70, 0));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(30);
        var opponent = game.Defend(new Vector2(90, 30))[0]!;
        game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 2, 0)), 6);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Ball.BounceOffBody(opponent);
        game.Run(15);
        game.GiveBall(shooter);
        game.Run(40);
        Assert.Single(game.Kicks);
    }
}
