using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>Where shots go and when they leave the foot.</summary>
public class ShotTests
{
    /// <summary>Near the penalty area, they are as important as the goal.</summary>
    [Theory]
    [InlineData(60, 30)]
    [InlineData(75, -10)]
    public void The_power_bar_moves_aside_for_a_player_who_would_be_behind_it(float x, float z)
    {
        var usual = PlaceOfBar(new(-50, 0, 0), out _);
        PlaceOfBar(usual, out bool isHidden);
        Assert.False(isHidden);

        Vector3 PlaceOfBar(Vector3 other, out bool hidesHim)
        {
            using var game = new Kickabout(swipe: false, new(x, z), new(-50, 0));
            game.GiveBall(game.Friends[0]!);
            game.Run(60);
            game.Friends[1]!.SetPosition(other, useDefaultY: true);
            game.Press(Key.K);
            game.Run(3);
            var bar = game.Hands.PowerBooster!.Bar;
            hidesHim = bar.Covers(game.Friends[1], 0);
            return Kickabout.GrassAt(game.Middle(bar));
        }
    }

    private static readonly Vector2[] s_spots =
    [
        new(60, 0), new(60, 25), new(66, -22), new(50, 10), new(74, 8), new(72, -10), new(55, -30), new(80, 18), new(64, 34), new(48, -8),
    ];

    [Theory]
    [InlineData(InputDevice.Keyboard)]
    [InlineData(InputDevice.Mouse)]
    [InlineData(InputDevice.Touch)]
    public void Shots_go_where_they_were_aimed(InputDevice by)
    {
        using var game = new Kickabout(swipe: by != InputDevice.Keyboard, new Vector2(60, 0));
        var shooter = game.Friends[0]!;
        foreach (var spot in s_spots)
        {
            // Keys only say "straight on"; from a wider position that is turned towards the goal.
            shooter.SetPosition(new(spot.X, 0, by == InputDevice.Keyboard ? spot.Y / 5 : spot.Y), useDefaultY: true);
            shooter.SetAngle(90);
            game.GiveBall(shooter);
            game.Run(60);
            int kicks = game.Kicks.Count;
            Vector3 aimed;
            if (by == InputDevice.Keyboard)
            {
                // He runs at the goal, which is also his aim.
                game.Press(Key.D);
                game.Run(25);
                game.Press(Key.K);
                game.Run(15);
                aimed = shooter.Controller!.LookDirection;
                game.Release(Key.K);
                game.RunUntil(() => game.Kicks.Count > kicks);
                game.Release(Key.D);
            }
            else
            {
                var target = new Vector3(PitchSize.GoalLine, 1.5f, spot.Y > 0 ? -6 : 6);
                aimed = target - game.Ball.Position;
                Vector2 from = new(500, 260), swipe = Vector2.Normalize(game.OnScreen(target) - game.OnScreen(game.Ball.Position)) * 260;
                game.Swipe(from, from + swipe, 9, by == InputDevice.Mouse ? 0 : 3);
                game.RunUntil(() => game.Kicks.Count > kicks);
            }
            float off = Kickabout.DegreesBetween(game.Kicks[^1].Velocity, aimed);
            Assert.True(off < 5, $"from {spot}: {off:F1} degrees off");
            game.Run(60);
        }
    }

    /// <summary>The camera follows him while he draws.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_swipe_that_ends_just_inside_a_post_goes_there(int side)
    {
        using var game = new Kickabout(swipe: true, new Vector2(60, 0));
        var shooter = game.Friends[0]!;
        foreach (var spot in s_spots)
        {
            shooter.SetPosition(new(spot.X - 12, 0, spot.Y), useDefaultY: true);
            shooter.SetAngle(90);
            game.GiveBall(shooter);
            game.Press(Key.D);
            game.Run(60);
            int kicks = game.Kicks.Count;
            var target = new Vector3(PitchSize.GoalLine, 1.5f, side * 9.5f);
            game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(target), 9);
            game.RunUntil(() => game.Kicks.Count > kicks);
            game.Release(Key.D);
            Assert.InRange(Kickabout.CrossingOf(game.Kicks[^1]), target.Z - 1.4f, target.Z + 1.4f);
            game.Run(60);
        }
    }

    /// <summary>
    /// Keys know eight directions, and often none of them hits the goal. From farther away, facing it is enough, or running back, because nobody
    /// shoots that way; near it, any direction is.
    /// </summary>
    [Theory]
    [InlineData(62, 0, Key.D, Key.D, true)]
    [InlineData(62, 0, Key.D, Key.W, true)]
    [InlineData(62, 0, Key.D, Key.S, true)]
    [InlineData(70, -25, Key.D, Key.D, true)]
    [InlineData(78, -38, Key.D, Key.D, true)]
    [InlineData(76, -24, Key.D, Key.S, true)]
    [InlineData(62, 0, Key.A, Key.A, true)]
    [InlineData(68, -18, Key.S, Key.S, true)]
    [InlineData(68, -18, Key.PadDown, Key.PadDown, true)]
    [InlineData(40, 0, Key.A, Key.A, true)]
    [InlineData(0, 30, Key.D, Key.D, false)]
    public void A_shot_by_keys_can_meet_the_goal(int x, int z, Key one, Key other, bool meets)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        game.GiveBall(game.Friends[0]!);
        game.Press(one);
        game.Press(other);
        game.Run(12);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        float across = Kickabout.CrossingOf(game.Kicks[0]);
        Assert.Equal(meets, MathF.Abs(across) < PitchSize.GoalWidth / 2);
        // A diagonal means the corner on that side.
        if (one != other) Assert.Equal(other == Key.W, across > 5);
    }

    /// <summary>
    /// He points the stick at a place in the goal as he sees it, and runs on until foot meets ball. With arrow keys, a diagonal means that post.
    /// </summary>
    [Theory]
    [InlineData(false, 20, 10, -8)]
    [InlineData(false, 30, -15, 8)]
    [InlineData(false, 26, 0, 4)]
    [InlineData(true, 20, 10, -8.5f)]
    [InlineData(true, 40, -5, 8.5f)]
    public void A_shot_crosses_the_line_where_the_user_points(bool byKeys, float away, float aside, float wanted)
    {
        using var game = new Kickabout(swipe: false, new Vector2(PitchSize.GoalLine - away, aside));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.K);
        for (int i = 0; i < 8; i++)
        {
            Point();
            game.Run(1);
        }
        game.Release(Key.K);
        Assert.InRange(game.RunUntil(() => game.Kicks.Count > 0), 6, 12);
        Assert.Equal(wanted, Kickabout.CrossingOf(game.Kicks[0]), 1f);

        void Point()
        {
            if (byKeys)
            {
                game.Press(Key.D);
                game.Press(wanted > 0 ? Key.W : Key.S);
                return;
            }
            var push = Vector2.Normalize(game.OnScreen(new(PitchSize.GoalLine, 0, wanted)) - game.OnScreen(game.Friends[0]!.Position));
            game.Push(push);
        }
    }

    /// <summary>
    /// He sprints at the goal, and the user may let go of the key for that while he still charges the shot. He lets go of the direction with the key
    /// for the shot, or a little earlier.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 7)]
    public void A_shot_at_a_sprint_goes_closer_to_the_goalkeeper_as_the_ring_shows(bool steadies, int earlier)
    {
        using var game = new Kickabout(swipe: false, new Vector2(10, 0));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Press(Key.L);
        game.RunUntil(() => game.Friends[0]!.Position.X > 60);
        game.Press(Key.W);
        game.Press(Key.K);
        game.Run(11 - earlier);
        if (steadies) game.Release(Key.L);
        if (earlier > 0) game.Release(Key.D);
        if (earlier > 0) game.Release(Key.W);
        game.Run(2 + earlier);
        float shown = game.Ball.BallTargetMarker!.WorldPosition.Z;
        foreach (var key in (Key[])[Key.K, Key.D, Key.W, Key.L]) game.Release(key);
        game.RunUntil(() => game.Kicks.Count > 0);
        float across = Kickabout.CrossingOf(game.Kicks[0]);
        Assert.Equal(shown, across, 0.6f);
        Assert.InRange(across, steadies ? 8 : 5, steadies ? 10 : 7.5f);
    }

    /// <summary>He sprints into the area, and the user lets go in the green part of the bar while he aims at a corner.</summary>
    [Fact]
    public void A_well_timed_shot_at_a_sprint_never_goes_wide()
    {
        using var game = new Kickabout(swipe: false, new Vector2(40, 0));
        var (shooter, bar) = (game.Friends[0]!, game.Hands.PowerBooster!.Bar);
        for (int shots = 0; shots < 10; shots++)
        {
            shooter.SetPosition(new(40, 0, 0), useDefaultY: true);
            game.GiveBall(shooter);
            game.Push(new(1, 0.4f));
            game.Press(Key.L);
            game.RunUntil(() => shooter.Position.X > 58);
            game.Press(Key.K);
            game.Run(2);
            game.RunUntil(() => bar.Power is > 0.68f and < 0.72f);
            Assert.InRange(bar.Power, bar.Good.From, bar.Good.To);
            game.Release(Key.K);
            game.RunUntil(() => game.Kicks.Count > shots);
            game.Release(Key.L);
            Assert.InRange(Kickabout.CrossingOf(game.Kicks[shots]), -PitchSize.GoalWidth / 2, PitchSize.GoalWidth / 2);
        }
    }

    /// <summary>He looks past the near post, or at the corner flag from where the ball has come.</summary>
    [Theory]
    [InlineData(20, 90)]
    [InlineData(-20, 90)]
    [InlineData(20, 10)]
    [InlineData(-20, 170)]
    public void A_shot_without_a_direction_goes_to_the_far_corner(float wing, float looks)
    {
        using var game = new Kickabout(swipe: false, new Vector2(75, wing));
        game.Friends[0]!.SetAngle(looks);
        game.GiveBall(game.Friends[0]!);
        game.Hold(Key.K, 12);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Equal(-8.5f * MathF.Sign(wing), Kickabout.CrossingOf(game.Kicks[0]), 1f);
    }

    /// <summary>The user only runs straight ahead, so the shot goes past the goalkeeper, who then crosses to that side. He may also let go of the direction first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_ring_stays_in_its_corner_when_the_goalkeeper_moves_across(bool letsGo)
    {
        using var game = new Kickabout(swipe: false, new Vector2(65, 0));
        game.ComeOut(new(94, 3));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Press(Key.K);
        game.Run(8);
        var ring = game.Ball.BallTargetMarker!;
        Assert.InRange(ring.WorldPosition.Z, -PitchSize.GoalWidth / 2, -4);
        game.Opponent!.SetPosition(new(94, 0, -3), useDefaultY: true);
        if (letsGo) game.Release(Key.D);
        game.Run(8);
        Assert.InRange(ring.WorldPosition.Z, -PitchSize.GoalWidth / 2, -4);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), -PitchSize.GoalWidth / 2, -4);
    }

    /// <summary>A ring in the goal shows where the shot will go. Only if he aims at a corner does it go close to the post.</summary>
    [Theory]
    [InlineData(Key.D, -8, -6)]
    [InlineData(Key.W, 8, 10)]
    [InlineData(Key.S, -10, -8)]
    public void The_user_sees_where_he_aims_and_it_pays_to_choose_a_corner(Key key, float least, float most)
    {
        using var game = new Kickabout(swipe: false, new Vector2(65, -8));
        game.ComeOut(new(PitchSize.GoalLine - 6, -0.5f));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Press(key);
        game.Hold(Key.K, 12);
        var ring = game.Ball.BallTargetMarker!;
        Assert.True(ring.Active);
        float shown = ring.WorldPosition.Z;
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), least, most);
        Assert.Equal(shown, Kickabout.CrossingOf(game.Kicks[0]), 1f);
    }

    /// <summary>He has begun to charge where the key says "Cross", and sees who will get it, and that he may let go at any time.</summary>
    [Fact]
    public void A_cross_stays_one_if_the_winger_runs_into_the_area_meanwhile()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 46), new Vector2(80, -6));
        var winger = game.Friends[0]!;
        game.GiveBall(winger);
        game.Press(Key.S);
        game.Press(Key.L);
        game.Run(20);
        game.Press(Key.K);
        game.RunUntil(() => winger.Position.Z < 34);
        Assert.Empty(game.Kicks);
        Assert.Equal((0, 1), game.Hands.PowerBooster!.Bar.Good);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Ball.IsPassed);
    }

    /// <summary>Both team-mates are in front of the goal, the farther one less likely to get the ball. The user points at him at once, later, or never.</summary>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(10, 2)]
    [InlineData(30, 1)]
    public void A_cross_goes_to_the_team_mate_at_whom_the_user_points(int from, int receiver)
    {
        using var game = new Kickabout(swipe: false, new Vector2(82, 50), new Vector2(89, 18), new Vector2(74, -10));
        var winger = game.Friends[0]!;
        game.GiveBall(winger);
        game.Press(Key.PadWest);
        for (int frame = 0; frame < 20; frame++)
        {
            if (frame >= from) game.Push(Vector2.Normalize(game.OnScreen(game.Friends[2]!.Position) - game.OnScreen(winger.Position)));
            game.Run(1);
        }
        game.Release(Key.PadWest);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(2);
        Assert.Equal(game.Friends[receiver], game.Played);
    }

    /// <summary>The user lets go of the key just after the tackle. Then the winger, who runs after the ball, has it back and crosses.</summary>
    [Fact]
    public void The_bar_does_not_break_again_once_a_stopped_cross_is_on_its_way()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 46), new Vector2(80, -6));
        var winger = game.Friends[0]!;
        game.Rob(winger, Key.K);
        game.Run(5);
        Assert.True(game.Hands.PowerBooster!.Bar.IsBroken);
        game.Release(Key.K);
        winger.Controller!.MovePlayerTo(new(100, 0, 46), allowSprint: true, isDirection: false);
        game.Run(2);
        game.GiveBall(winger);
        int kicks = game.Kicks.Count;
        game.RunUntil(() => game.Kicks.Count > kicks, 30);
        game.Run(2);
        Assert.True(game.Ball.IsPassed && game.Played == game.Friends[1]);
        Assert.False(game.Hands.PowerBooster.Bar.IsBroken);
    }

    /// <summary>The ball may come back to him, and he would wonder why there was no cross.</summary>
    [Fact]
    public void A_cross_against_the_opponent_next_to_him_is_called_blocked()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 46), new Vector2(80, -6));
        var winger = game.Friends[0]!;
        var opponent = game.Oppose(new(60, 40));
        game.GiveBall(winger);
        game.Run(60);
        game.Hold(Key.K, 12);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(3);
        game.Ball.BounceOffBody(opponent);
        game.Run(2);
        game.GiveBall(winger);
        game.Run(2);
        var booster = game.Hands.PowerBooster!;
        Assert.Equal((false, "Blocked"), (booster.IsHidden, booster.Bar.Verdict.Read()));
    }

    /// <summary>He faces his own goal, and the user may still steer there because he has just run after an opponent.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(20, false)]
    [InlineData(-20, true)]
    public void Nobody_shoots_towards_his_own_goal(float x, bool steers)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, 0));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.A);
        game.Run(20);
        if (!steers)
        {
            game.Release(Key.A);
            game.Run(10);
        }
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[0].Velocity.X > 0);
    }

    /// <summary>He runs to a rebound next to the goal. The goalkeeper has come out next to him.</summary>
    [Theory]
    [InlineData(false, -11)]
    [InlineData(true, 3)]
    public void A_rebound_is_shot_into_the_open_goal(bool steers, float least)
    {
        using var game = new Kickabout(swipe: false, new Vector2(80, -14));
        game.Roll(new(89, -14), new(-3, 0));
        game.ComeOut(new(82, -4));
        var push = Vector2.Normalize(game.OnScreen(new(PitchSize.GoalLine, 0, 9)) - game.OnScreen(game.Ball.Position));
        if (steers) game.Push(push);
        game.Hold(Key.K, 10);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[0]), least, PitchSize.GoalWidth / 2);
    }

    /// <summary>By then, he has both feet on the ground again.</summary>
    [Fact]
    public void A_shooter_gets_a_rebound_that_reaches_him_half_a_second_after_his_shot()
    {
        using var game = new Kickabout(swipe: false, new Vector2(60, 0));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Run(20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(22);
        game.Roll(new(man.Position.X + 3, man.Position.Z), new(-12, 0));
        game.RunUntil(() => man.HasBall, 10);
    }

    [Fact]
    public void A_hard_shot_bounces_off_an_opponent_in_its_way()
    {
        using var game = new Kickabout(swipe: false, new Vector2(60, 0));
        var blocker = game.Oppose(new(68, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Ball.WasReflected);
        Assert.False(blocker.HasBall);
        Assert.True(game.Ball.IsMoving);
    }

    /// <summary>A player who swings his leg as far as he can loses the ball to an opponent who comes for it. Computers kick without a key.</summary>
    [Theory]
    [InlineData(Key.J, 6)]
    [InlineData(Key.K, 6)]
    [InlineData(null, 10)]
    public void A_kick_under_pressure_leaves_the_foot_at_once(Key? key, int most)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(28, 0));
        SoccerPlayer man = game.Friends[0]!, opponent = game.Oppose(new(0, 5));
        if (key != null) game.GiveBall(man);
        game.Run(20);
        if (key is { } held) game.Hold(held, 5);
        else opponent.PassBall(new Vector3(40, 0, 5));
        Assert.InRange(game.RunUntil(() => game.Kicks.Count > 0), 1, most);
    }

    /// <summary>Gives the first player the ball and puts an opponent next to him, who lunges for it or only stands there.</summary>
    private static SoccerPlayer Challenge(Kickabout game, float right = 0, float ahead = 0, bool tackles = true)
    {
        var shooter = game.Friends[0]!;
        var opponent = game.Oppose(new(shooter.Position.X + 4, 1));
        game.GiveBall(shooter);
        game.Run(60);
        opponent.SetPosition(shooter.Position + right * shooter.Object.Right + ahead * shooter.Object.Forward, useDefaultY: true);
        if (!tackles) return shooter;
        opponent.SetTackleTarget(shooter);
        opponent.TacklePlayer(slide: false);
        return shooter;
    }

    /// <summary>The opponent lunges for the ball, or only stands next to him.</summary>
    [Theory]
    [InlineData(Key.K, true)]
    [InlineData(Key.K, false)]
    [InlineData(Key.J, true)]
    [InlineData(Key.J, false)]
    public void A_kick_leaves_before_the_key_is_released_only_if_a_tackle_would_take_the_ball(Key key, bool isTackled)
    {
        using var game = new Kickabout(swipe: false, new(50, 0), new(75, -15));
        Challenge(game, right: 3, ahead: -1, isTackled);
        game.Press(key);
        game.Run(36);
        Assert.Equal(isTackled ? 1 : 0, game.Kicks.Count);
        // Not just the tackler's touch.
        if (isTackled) Assert.True(game.Kicks[0].Velocity is { X: > 0 } kick && kick.Length() > 30);
        // The user can see why he has shot, and it doesn't count as badly timed.
        Assert.Equal(isTackled && key == Key.K, game.Hands.PowerBooster!.Bar.IsHurried);
        Assert.Equal(isTackled && key == Key.K, game.Ball.IsWellHit);
    }

    /// <summary>He lets go soon after the green part, or holds the key until the bar is full.</summary>
    [Theory]
    [InlineData(40, 0.1f, true)]
    [InlineData(50, 0.1f, true)]
    [InlineData(40, 1, false)]
    [InlineData(50, 1, false)]
    public void Only_a_shot_that_was_held_far_too_long_goes_over_the_bar(float away, float late, bool isUnder)
    {
        using var game = new Kickabout(swipe: false, new Vector2(PitchSize.GoalLine - away, 0));
        game.ComeOut(new(PitchSize.GoalLine - 6, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        var bar = game.Hands.PowerBooster!.Bar;
        game.Press(Key.K);
        game.Run(2);
        game.RunUntil(() => bar.Power >= Math.Min(1, bar.Good.To + late));
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        var path = new BallPath(game.Ball.Movement, game.Kicks[0].From, game.Kicks[0].Velocity);
        while (path.Place.X < PitchSize.GoalLine) path.Advance();
        Assert.Equal(isUnder, path.Place.Y < PitchSize.GoalHeight);
    }

    /// <summary>
    /// Long enough to read it next to watching the ball. A weak shot that goes in isn't a mistake, nor is a tap right in front of the goal, or past a beaten
    /// goalkeeper.
    /// </summary>
    /// <param name="keeper">How far from the middle of his goal the goalkeeper is, if there is one.</param>
    [Theory]
    [InlineData(0.4f, 0, "Too early")]
    [InlineData(0.4f, 25, "")]
    [InlineData(0.4f, null, "")]
    [InlineData(0.1f, 25, "", 90)]
    [InlineData(0.1f, 25, "", 80)]
    [InlineData(0.03f, 0, "", 86)]
    [InlineData(0.7f, 25, "")]
    [InlineData(0.95f, 25, "Too late")]
    [InlineData(0.7f, 25, "Too far from goal", 30)]
    public void After_a_shot_by_key_the_power_bar_says_what_was_wrong_with_it(float charged, int? keeper, string verdict, int x = 70)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, 0));
        if (keeper is { } aside) game.ComeOut(new(96, aside));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        var booster = game.Hands.PowerBooster!;
        game.Press(Key.K);
        game.RunUntil(() => booster.Bar.Power > charged);
        game.Release(Key.K);
        for (int i = 0; i < 60; i++)
        {
            game.Run(1);
            if (verdict.Length == 0) Assert.Equal(0, booster.Bar.Verdict.Length);
        }
        Assert.Equal((false, verdict), (booster.IsHidden, booster.Bar.Verdict.Read()));
        game.Run(30);
        Assert.True(booster.IsHidden);
    }

    /// <param name="aside">How far the goalkeeper is from the line of the shot.</param>
    [Theory]
    [InlineData(0.7f, 1, "Straight at the keeper")]
    [InlineData(0.7f, -8, "Saved")]
    [InlineData(0.95f, 1, "Too late")]
    [InlineData(0.7f, -2, "Shot under pressure", true)]
    public void After_a_save_the_power_bar_says_whether_the_aim_was_to_blame(float charged, int aside, string verdict, bool isPressed = false)
    {
        using var game = new Kickabout(swipe: false, new Vector2(62, 0));
        var booster = game.Hands.PowerBooster!;
        game.ComeOut(new(94, 0));
        var keeper = game.Opponent!;
        var marker = isPressed ? game.Defend(new Vector2(40, 0))[0] : null;
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Press(Key.W);
        game.Press(Key.K);
        game.RunUntil(() => booster.Bar.Power > charged);
        game.Release(Key.K);
        game.RunUntil(() =>
        {
            keeper.SetPosition(new(94, 0, 8.5f + aside), useDefaultY: true);
            marker?.SetPosition(game.Friends[0]!.Position - 3 * Vector3.UnitX, useDefaultY: true);
            return game.Kicks.Count > 0;
        });
        game.Run(5);
        game.Ball.ReachKeeper(keeper);
        game.Run(40);
        Assert.Equal((false, verdict), (booster.IsHidden, booster.Bar.Verdict.Read()));
    }

    [Fact]
    public void After_a_rebound_only_the_words_below_the_power_bar_stay_low_in_the_middle()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        var booster = game.Hands.PowerBooster!;
        game.Press(Key.K);
        game.RunUntil(() => booster.Bar.Power > 0.95f);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.False(booster.Bar.HasOnlyWords);
        // He blocks it at once.
        game.Defend(new Vector2(game.Ball.Position.X + 4, game.Ball.Position.Z));
        game.RunUntil(() => game.Ball.WasReflected);
        game.Run(2);
        Assert.Equal((false, true, "Blocked"), (booster.IsHidden, booster.Bar.HasOnlyWords, booster.Bar.Verdict.Read()));
        Assert.Equal(0, booster.Bar.AnchoredPosition.X);
        Assert.True(booster.Bar.AnchoredPosition.Y < 0);
    }

    [Fact]
    public void A_shot_that_an_opponent_only_deflects_into_the_goal_is_not_called_blocked()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(30);
        game.Hold(Key.K, 28);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(3);
        var course = game.Ball.Velocity;
        game.Ball.BounceOffBody(game.Defend(new Vector2(60, 0))[0]!);
        game.Ball.Object.Need<Body>().Velocity = course;
        game.RunUntil(() =>
        {
            Assert.Equal("", game.Hands.PowerBooster!.Bar.Verdict.Read());
            return game.Ball.Position.X > PitchSize.GoalLine;
        });
    }

    /// <summary>The ball has come back to him, and the words were still on the screen.</summary>
    [Fact]
    public void What_became_of_a_shot_is_not_said_about_the_next_pass()
    {
        using var game = new Kickabout(swipe: false, new(70, 0), new(75, 20));
        var (shooter, booster) = (game.Friends[0]!, game.Hands.PowerBooster!);
        game.GiveBall(shooter);
        game.Run(30);
        game.Hold(Key.K, 28);
        game.RunUntil(() => game.Kicks.Count > 0);
        var way = 4 * Vector3.Normalize(game.Ball.Velocity);
        game.Defend(new Vector2(game.Ball.Position.X + way.X, game.Ball.Position.Z + way.Z));
        game.RunUntil(() => booster.Bar.Verdict.Read() == "Blocked");
        game.GiveBall(shooter);
        game.Press(Key.J);
        game.Run(20);
        Assert.Equal((false, false, ""), (booster.IsHidden, booster.Bar.HasOnlyWords, booster.Bar.Verdict.Read()));
    }

    /// <summary>An opponent has blocked his shot, and he pokes the ball away from him towards the goalkeeper.</summary>
    [Fact]
    public void A_tackle_after_a_blocked_shot_is_not_called_a_shot()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 0));
        var (shooter, booster) = (game.Friends[0]!, game.Hands.PowerBooster!);
        game.ComeOut(new(94, 0));
        game.GiveBall(shooter);
        game.Run(30);
        game.Hold(Key.K, 28);
        game.RunUntil(() => game.Kicks.Count > 0);
        var way = 4 * Vector3.Normalize(game.Ball.Velocity);
        var opponent = game.Defend(new Vector2(game.Ball.Position.X + way.X, game.Ball.Position.Z + way.Z))[0]!;
        game.RunUntil(() => booster.Bar.Verdict.Read() == "Blocked");
        opponent.SetPosition(shooter.Position + 3 * Vector3.UnitZ, useDefaultY: true);
        game.GiveBall(shooter);
        shooter.GiveBall(null);
        game.Ball.Launch(new(KickKind.Pass, new(94, 0, 0)));
        game.Run(5);
        Assert.NotEqual("Shot under pressure", booster.Bar.Verdict.Read());
    }

    /// <summary>He runs towards the goal line, so an opponent next to him is also between him and the goal.</summary>
    [Theory]
    [InlineData(true, 2.5f)]
    [InlineData(false, 4)]
    public void A_well_timed_shot_gets_past_an_opponent_who_only_runs_along(bool runsAlong, float ahead)
    {
        using var game = new Kickabout(swipe: false, new Vector2(50, -32));
        var (shooter, bar) = (game.Friends[0]!, game.Hands.PowerBooster!.Bar);
        var opponent = game.Defend(new Vector2(50, -28))[0]!;
        game.GiveBall(shooter);
        game.Press(Key.D);
        opponent.MovePlayerTo(new(95, 0, -28), allowSprint: false);
        game.RunUntil(() => shooter.Position.X > 68);
        game.Press(Key.K);
        game.RunUntil(() => bar.Power > 0.68f);
        game.Release(Key.K);
        game.RunUntil(() => shooter.State == PlayerState.Shooting);
        opponent.SetPosition(shooter.Position + new Vector3(ahead, 0, 3), useDefaultY: true);
        if (!runsAlong)
        {
            opponent.Controller!.StopCharacter(stopNav: true, force: true);
            opponent.SetAngle(-90);
        }
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(10);
        Assert.Equal(!runsAlong, game.Ball.WasReflected);
    }

    /// <param name="ahead">How far ahead of the ball he stands, seen in the direction of the shot.</param>
    /// <param name="aside">How far beside its way.</param>
    [Theory]
    [InlineData(-1, 1.2f, false)]
    [InlineData(1.5f, 1.1f, false)]
    [InlineData(2.5f, 0.3f, true)]
    [InlineData(6, -0.5f, true)]
    public void A_defender_only_blocks_a_shot_if_he_is_between_ball_and_goal(float ahead, float aside, bool blocks)
    {
        using var game = new Kickabout(swipe: false, new Vector2(72, -20));
        var shooter = game.Friends[0]!;
        var opponent = game.Defend(new Vector2(30, 0))[0]!;
        game.GiveBall(shooter);
        game.Run(30);
        game.Hold(Key.K, 28);
        game.RunUntil(() => shooter.State == PlayerState.Shooting);
        game.RunUntil(() =>
        {
            var way = Vector3.Normalize((game.Hands.Kicks.AimOf(shooter) - game.Ball.Position) with { Y = 0 });
            opponent.SetPosition(game.Ball.Position + ahead * way + aside * new Vector3(-way.Z, 0, way.X), useDefaultY: true);
            opponent.SetAngle(-90);
            return game.Kicks.Count > 0;
        });
        game.Run(12);
        Assert.Equal(blocks, game.Ball.WasReflected);
    }

    /// <summary>It still leaves his foot, but hits the opponent in front of him.</summary>
    [Fact]
    public void A_tackle_from_the_goal_side_blocks_a_shot()
    {
        using var game = new Kickabout(swipe: false, new(50, 0), new(75, -15));
        var shooter = Challenge(game, right: 1.5f, ahead: 5);
        game.Press(Key.K);
        game.RunUntil(() => !shooter.HasBall);
        game.Run(10);
        Assert.True(Ball.Instance is { WasReflected: true, Velocity.X: < 10 });
    }

    /// <summary>
    /// An opponent's foot is at the ball before the kick has left, from behind or from the goal side. Only a user who still holds
    /// the key for a pass is too late.
    /// </summary>
    [Theory]
    [InlineData(Key.K, false, -0.5f, false)]
    [InlineData(Key.K, false, 3, false)]
    [InlineData(null, false, 3, false)]
    [InlineData(Key.J, false, -0.5f, false)]
    [InlineData(Key.J, true, -0.5f, true)]
    public void A_tackle_does_not_take_the_ball_once_a_kick_is_ordered(Key? key, bool holds, float ahead, bool isTaken)
    {
        using var game = new Kickabout(swipe: key == null, new(50, 0), new(75, -15));
        var kicker = game.Friends[0]!;
        var opponent = game.Oppose(new(40, 0));
        game.GiveBall(kicker);
        game.Run(60);
        if (key is not { } pressed) game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(new(PitchSize.GoalLine, 1, 5)), 8);
        else if (holds) game.Press(pressed);
        else game.Hold(pressed, 10);
        game.RunUntil(() => kicker.State is PlayerState.Passing or PlayerState.Shooting);
        opponent.SetPosition(kicker.Position + ahead * kicker.Object.Forward, useDefaultY: true);
        opponent.SetTackleTarget(kicker);
        opponent.FinishTackling(slide: false);
        Assert.Equal(isTaken, !kicker.HasBall);
    }

    /// <summary>The key is still held, so for the user, there was no shot that could have been blocked.</summary>
    [Fact]
    public void The_bar_breaks_if_a_tackle_takes_the_ball_before_the_shot()
    {
        using var game = new Kickabout(swipe: false, new(60, 0), new(75, -15));
        var shooter = Challenge(game, ahead: 5);
        game.Run(14);
        Assert.True(shooter.HasBall);
        game.Press(Key.K);
        game.RunUntil(() => !shooter.HasBall, 60);
        game.Run(6);
        var booster = game.Hands.PowerBooster!;
        Assert.Equal((false, true, "Ball lost"), (booster.IsHidden, booster.Bar.IsBroken, booster.Bar.Verdict.Read()));
        game.Release(Key.K);
        game.RunUntil(() => booster.IsHidden);
    }

    /// <summary>Either he wants the ball back before anything else, or the key was released so soon that he shoots again at once.</summary>
    [Theory]
    [InlineData(24)]
    [InlineData(2)]
    public void The_broken_bar_disappears_once_he_has_won_the_ball_back(int holds)
    {
        using var game = new Kickabout(swipe: false, new(60, 0), new(75, -15));
        var shooter = Challenge(game, ahead: 5);
        game.Run(14);
        game.Press(Key.K);
        game.RunUntil(() => !shooter.HasBall, 60);
        game.Run(holds);
        game.Release(Key.K);
        game.Run(1);
        var booster = game.Hands.PowerBooster!;
        Assert.False(booster.IsHidden);
        game.GiveBall(shooter);
        Assert.True(booster.IsHidden);
    }

    /// <summary>After a corner, he is robbed of the ball without having wanted to shoot.</summary>
    [Fact]
    public void The_bar_only_breaks_for_a_shot()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(12, -40));
        var taker = game.SetUp(GameState.Corner, new(98, 0, -63), -112.5f);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.EndSetPiece();
        game.GiveBall(taker);
        game.Play(taker);
        game.Run(30);
        taker.GiveBall(null);
        Assert.True(game.Hands.PowerBooster!.IsHidden);
    }

    /// <summary>The user is still drawing when an opponent lunges for the ball.</summary>
    [Fact]
    public void A_swipe_is_a_shot_at_once_if_a_tackle_would_take_the_ball()
    {
        using var game = new Kickabout(swipe: true, new(50, 0), new(75, -15));
        Challenge(game, right: 3, ahead: -1);
        var at = game.OnScreen(game.Ball.Position);
        game.Touch(0, TouchPhase.Began, at);
        for (int i = 1; i <= 36; i++)
        {
            game.Run(1);
            game.Touch(0, TouchPhase.Moved, at + new Vector2(6 * i, 0));
        }
        Assert.True(Assert.Single(game.Kicks).Velocity.X > 0);
    }

    /// <summary>If he flicked the ball over his head there, it would have to land first.</summary>
    [Fact]
    public void In_front_of_the_goal_no_trick_delays_a_shot()
    {
        using var game = new Kickabout(swipe: false, new Vector2(60, 0));
        var man = game.Friends[0]!;
        for (int i = 0; i < 12; i++)
        {
            man.SetPosition(new(60, 0, 0), useDefaultY: true);
            man.SetAngle(90);
            game.GiveBall(man);
            game.Run(90);
            game.Hold(Key.L, 3);
            game.Run(16);
            int kicks = game.Kicks.Count;
            game.Hold(Key.K, 10);
            Assert.InRange(game.RunUntil(() => game.Kicks.Count > kicks), 1, 22);
            game.Run(60);
        }
    }

    [Fact]
    public void A_press_during_a_running_animation_is_played_after_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(30, 0), new(60, 4));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(40);
        // Of his tricks, only the ball flicked over his head has to land first.
        game.RunUntil(() =>
        {
            game.Hold(Key.L, 3);
            return !shooter.Controller!.CanShoot;
        });
        game.Hold(Key.K, 12);
        game.Run(2);
        Assert.True(shooter.HasBall);
        game.RunUntil(() => game.Kicks.Count > 0);
    }

    /// <summary>A blocked ball may come back to him.</summary>
    [Theory]
    [InlineData(Key.K, 26)]
    [InlineData(Key.J, 19)]
    public void A_kicker_can_run_again_soon_after_the_ball_has_left_his_foot(Key key, int most)
    {
        using var game = new Kickabout(swipe: false, new(70, 0), new(70, 20));
        var kicker = game.Friends[0]!;
        game.GiveBall(kicker);
        game.Hold(key, 14);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.InRange(game.RunUntil(() => kicker.Controller!.CanUpdateMovement), 10, most);
    }

    /// <summary>The bar is full after 40 frames. If he lets go soon after that, the ball still leaves when he does.</summary>
    [Theory]
    [InlineData(Key.K, 50, 50)]
    [InlineData(Key.K, 90, 58)]
    [InlineData(Key.J, 50, 50)]
    [InlineData(Key.J, 90, 58)]
    public void A_kick_leaves_by_itself_only_once_the_bar_has_been_full_for_a_moment(Key key, int held, int ordered)
    {
        using var game = new Kickabout(swipe: false, new Vector2(60, 0));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(30);
        game.Press(key);
        int frames = game.RunUntil(() =>
        {
            if (held-- == 0) game.Release(key);
            return shooter.State is PlayerState.Shooting or PlayerState.Passing;
        }, 100);
        Assert.InRange(frames, ordered, ordered + 3);
    }

    /// <summary>He holds the key until the shot leaves by itself. When he lets go, he has no ball, but doesn't mean another shot.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Letting_go_after_a_shot_at_full_power_is_no_second_shot(int next)
    {
        using var game = new Kickabout(swipe: false, new(60, 0), new(50, 20));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0, 90);
        game.Run(3);
        game.Release(Key.K);
        game.Run(20);
        game.GiveBall(game.Friends[next]!);
        game.Run(60);
        Assert.Single(game.Kicks);
    }

    /// <summary>He wants to win the ball, but a moment before he presses the key, he has it.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(85, true)]
    public void A_chase_that_comes_too_late_is_only_a_shot_near_the_goal(float x, bool kicks)
    {
        using var game = new Kickabout(swipe: false, new(x, 0), new(20, 5));
        game.Oppose(new(30, 0));
        game.Run(5);
        game.GiveBall(game.Friends[0]!);
        game.Run(5);
        game.Hold(Key.K, 25);
        game.Run(30);
        Assert.Equal(kicks, game.Kicks.Count > 0);
        if (kicks) return;
        game.Hold(Key.K, 10);
        game.RunUntil(() => game.Kicks.Count > 0, 40);
    }

    /// <summary>His team also learns that the pass is over, and tells him to stop running to it.</summary>
    [Fact]
    public void If_an_opponent_cuts_out_a_cross_the_power_bar_says_why_there_is_no_shot()
    {
        using var game = new Situation(played: true, rest: -40);
        var striker = game.PutMine(9, 75, 0);
        var winger = game.PutMine(7, 70, 40);
        var defender = game.PutOther(3, 72, 18);
        Situation.GiveBall(winger);
        game.DelayActions();
        winger.PassBall(striker, overridePassPosition: false, default, 0.4f);
        game.RunUntil(() => !Situation.Ball.HasOwner, 60);
        game.Play(striker);
        game.Input.ReportKey(Key.K, true);
        game.Run(5);
        var hands = PlayerInputManager.Instance!;
        Assert.True(hands.Kicks.IsShotDecided);
        Situation.GiveBall(defender);
        game.Run(1);
        Assert.Equal((false, "Your rival was faster"), (hands.PowerBooster!.IsHidden, hands.PowerBooster.Bar.Verdict.Read()));
    }

    /// <summary>An opponent next to the ball runs behind the bar.</summary>
    [Theory]
    [InlineData(0, 1280, 720)]
    [InlineData(-50, 1280, 720)]
    [InlineData(50, 1920, 1080)]
    public void The_power_bar_never_hides_an_opponent_next_to_the_ball(float z, int width, int height)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, z));
        game.Host.Screen.Resize(new(width, height), 1);
        game.GiveBall(game.Friends[0]!);
        game.Defend(new Vector2(-60, 0));
        game.Run(60);
        var (booster, bar) = (game.Hands.PowerBooster!, game.Hands.PowerBooster!.Bar);
        booster.ShowPower(game.Friends[0]!, 0.5f, (0.4f, 0.8f));
        game.Run(10);
        Assert.Equal(1, bar.Alpha);
        game.Opponent!.SetPosition(Kickabout.GrassAt(game.Middle(bar)), useDefaultY: true);
        game.Run(10);
        Assert.InRange(bar.Alpha, 0.1f, 0.6f);
        bar.Verdict = "Too late";
        game.Run(1);
        Assert.True(bar.HasOnlyWords);
    }
}
