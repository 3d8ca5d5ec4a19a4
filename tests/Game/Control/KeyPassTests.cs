using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>Who gets a pass that is played with a key.</summary>
public class KeyPassTests
{
    /// <summary>He points at one of three team-mates; the nearest one is somewhere else.</summary>
    [Theory]
    [InlineData(1, Key.D, 5)]
    [InlineData(2, Key.D, 24)]
    [InlineData(3, Key.W, 10)]
    public void A_pass_goes_to_the_team_mate_he_points_at(int mate, Key way, int held)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(14, -3), new(44, 4), new(3, 24));
        var wanted = game.Friends[mate]!;
        game.GiveBall(game.Friends[0]!);
        game.Press(way);
        game.Run(10);
        game.Press(Key.J);
        game.Run(held);
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Release(way);
        Assert.Same(wanted, game.Played);
        // How long he presses only chooses the receiver.
        Assert.Equal(1, game.Kicks[0].Power);
        game.RunUntil(() => wanted.HasBall);
    }

    /// <summary>
    /// Two team-mates stand in the direction of the keys, and two nearer ones well to the side. A diagonal on the screen is steeper on the pitch.
    /// </summary>
    [Theory]
    [InlineData(0, Key.D, Key.D)]
    [InlineData(0, Key.PadRight, Key.PadRight)]
    [InlineData(55, Key.D, Key.W)]
    [InlineData(90, Key.W, Key.W)]
    [InlineData(125, Key.W, Key.A)]
    [InlineData(180, Key.A, Key.A)]
    [InlineData(235, Key.A, Key.S)]
    [InlineData(270, Key.S, Key.S)]
    [InlineData(305, Key.S, Key.D)]
    public void A_tapped_pass_keeps_to_the_direction_and_a_long_press_reaches_the_farther_one(float way, Key one, Key other)
    {
        foreach (var (held, wanted) in (ReadOnlySpan<(int, int)>)[(4, 1), (34, 2)])
        {
            using var game = new Kickabout(swipe: false, default, At(30, way + 15), At(46, way - 10), At(12, way + 30), At(9, way - 40));
            game.GiveBall(game.Friends[0]!);
            game.Press(one);
            game.Press(other);
            game.Run(3);
            game.Hold(Key.J, held);
            game.RunUntil(() => game.Kicks.Count > 0);
            Assert.Same(game.Friends[wanted], game.Played);
        }

        static Vector2 At(float distance, float angle) => distance * new Vector2(MathF.Cos(angle * Geometry.Radians), MathF.Sin(angle * Geometry.Radians));
    }

    /// <summary>
    /// The winger is on the other side of the pitch, or well off the direction of the keys. Another team-mate right next to the passer is exactly there.
    /// </summary>
    [Theory]
    [InlineData(4, 1, 5, 20, -50)]
    [InlineData(18, 2, 5, 10, -38)]
    [InlineData(36, 2, 5, 20, -50)]
    [InlineData(36, 2, 14, 20, -50)]
    [InlineData(36, 2, 14, 20, 10)]
    public void A_long_press_never_means_the_team_mate_next_to_him(int held, int wanted, float near, float x, float z)
    {
        using var game = new Kickabout(swipe: false, new(-40, 30), new(-40 + 0.6f * near, 30 - 0.8f * near), new(x, z));
        var mate = game.Friends[wanted]!;
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Press(Key.S);
        game.Run(3);
        game.Hold(Key.J, held);
        game.Release(Key.D);
        game.Release(Key.S);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(mate, game.Played);
        game.RunUntil(() => mate.HasBall);
    }

    /// <summary>
    /// Only on the screen does he point at the far team-mate: with the same push, he would run towards the near one. Or the far one is off the screen, and the
    /// only one who is closer is 60 degrees off the direction.
    /// </summary>
    [Theory]
    [InlineData(-16, 36, -38, 24, -43, 2)]
    [InlineData(37, -50, 8, 8, -38, -42)]
    public void The_stick_passes_to_the_team_mate_at_whom_it_points_in_the_picture(float x, float z, float nearX, float nearZ, float farX, float farZ)
    {
        using var game = new Kickabout(swipe: false, new(x, z), new(nearX, nearZ), new(farX, farZ));
        var (man, mate) = (game.Friends[0]!, game.Friends[2]!);
        game.GiveBall(man);
        game.Press(Key.J);
        for (int i = 0; i < 18; i++)
        {
            game.Push(Vector2.Normalize(game.OnScreen(mate.Position) - game.OnScreen(man.Position)));
            game.Run(1);
        }
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(mate, game.Played);
    }

    /// <summary>Keys only allow eight directions, so a team-mate slightly off one of them is meant just as much as the one exactly there.</summary>
    [Theory]
    [InlineData(3, 1, Key.D, 13, 5, 34, 1)]
    [InlineData(26, 2, Key.D, 13, 5, 34, 1)]
    [InlineData(3, 1, Key.S, 13, 0, 55, -8)]
    [InlineData(18, 1, Key.D, 28, 8, 42, 0)]
    [InlineData(18, 2, Key.S, 2, -29, 12, -47)]
    [InlineData(20, 2, Key.D, 8, 0, 42, 8)]
    public void A_tap_passes_to_the_near_team_mate_and_a_long_press_to_the_far_one(int held, int wanted, Key second, float x, float z, float farX, float farZ)
    {
        using var game = new Kickabout(swipe: false, default, new(x, z), new(farX, farZ));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Press(second);
        game.Run(10);
        game.Press(Key.J);
        game.Run(held);
        var ring = game.Ball.BallTargetMarker!;
        Assert.True(ring.Active);
        Assert.Equal(game.Friends[wanted]!.Position.X, ring.WorldPosition.X, 0.5f);
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>Three team-mates stand one behind the other. The ring shows the one who will get the ball.</summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(9, 1)]
    [InlineData(12, 2)]
    [InlineData(18, 2)]
    [InlineData(21, 3)]
    [InlineData(36, 3)]
    public void Holding_the_key_means_the_next_one_and_holding_it_for_long_the_farthest(int held, int wanted)
    {
        using var game = new Kickabout(swipe: false, default, new(12, 2), new(32, 0), new(52, -2));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        game.Press(Key.J);
        game.Run(held);
        var ring = game.Ball.BallTargetMarker!;
        Assert.True(ring.Active);
        Assert.True(game.MarksReceiver);
        Assert.Equal(game.Friends[wanted]!.Position.X, ring.WorldPosition.X, 0.5f);
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
        game.Run(2);
        Assert.False(game.MarksReceiver);
    }

    /// <summary>Another one runs in between. If the key is held longer, the farthest is meant all the same.</summary>
    [Theory]
    [InlineData(12, 2)]
    [InlineData(24, 3)]
    public void The_marked_team_mate_does_not_change_because_others_move(int longer, int wanted)
    {
        using var game = new Kickabout(swipe: false, default, new(12, 2), new(32, 0), new(52, -2), new(30, 40));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        game.Press(Key.J);
        game.Run(12);
        Assert.True(game.MarksReceiver);
        game.Friends[4]!.SetPosition(new(20, 0, -1), useDefaultY: true);
        game.Run(longer - 6);
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>All others are free.</summary>
    private static void SetFreedom(Kickabout game, int friend, float freedom)
    {
        foreach (var mate in game.Friends.OfType<AiTestPlayer>()) mate.ExpectPass(mate.Position, mate == game.Friends[friend] ? freedom : 0.5f);
    }

    /// <summary>Taps a key while the team works out in every frame how free each of them is.</summary>
    private static void Tap(Kickabout game, Key key, Action free)
    {
        game.Press(key);
        for (int i = 0; i < 3; i++)
        {
            free();
            game.Run(1);
        }
        game.Release(key);
        free();
    }

    /// <summary>The near team-mate's marker would get the ball, or he is free, too. The other one is farther away in the same eighth.</summary>
    [Theory]
    [InlineData(12, 34, -0.05f, 2)]
    [InlineData(12, 34, 0.3f, 1)]
    [InlineData(5, 46, -0.4f, 2)]
    public void A_tap_means_the_free_one_of_two_team_mates_in_the_same_direction(float near, float far, float freedom, int wanted)
    {
        using var game = new Kickabout(swipe: false, default, new(near, near / 4), new(far, -1));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        Tap(game, Key.J, () => SetFreedom(game, 1, freedom));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>The one at whom the stick points is covered, or he is free, too. Another one is 15 degrees to the side of him.</summary>
    [Theory]
    [InlineData(-0.3f, 2)]
    [InlineData(0.5f, 1)]
    public void A_stick_that_is_a_little_off_still_means_the_free_team_mate(float freedom, int wanted)
    {
        using var game = new Kickabout(swipe: false, default, new(20, 0), new(19.3f, 5));
        game.GiveBall(game.Friends[0]!);
        game.Push(Vector2.UnitX);
        game.Run(2);
        Tap(game, Key.PadSouth, () => SetFreedom(game, 1, freedom));
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>For the nearer one, who is 35 degrees off, he would have pressed two arrow keys. One who is 27 degrees off is only meant if he is free.</summary>
    [Theory]
    [InlineData(17, 0.5f, 1)]
    [InlineData(12, 0.5f, 2)]
    [InlineData(12, -0.2f, 1)]
    public void A_tap_means_the_team_mate_straight_ahead_even_if_he_is_covered(float aside, float freedom, int wanted)
    {
        using var game = new Kickabout(swipe: false, default, new(44, 2), new(24, aside));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        Tap(game, Key.J, () =>
        {
            SetFreedom(game, 1, -0.4f);
            ((AiTestPlayer)game.Friends[2]!).ExpectPass(game.Friends[2]!.Position, freedom);
        });
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>From the touchline, the user sees him at the other end of that direction, if with a marker. The nearer one is 40 degrees off it.</summary>
    [Fact]
    public void A_pass_across_the_pitch_goes_to_the_only_team_mate_in_that_direction()
    {
        using var game = new Kickabout(swipe: false, new(7, 62), new(17, -16), new(-24, 27));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.S);
        game.Run(6);
        game.Press(Key.J);
        for (int i = 0; i < 12; i++)
        {
            SetFreedom(game, 1, -0.4f);
            game.Run(1);
        }
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The farthest team-mate's marker would get the ball, or he is free, too.</summary>
    [Theory]
    [InlineData(-0.1f, 2)]
    [InlineData(0.5f, 3)]
    public void Holding_the_key_for_long_does_not_leave_a_free_team_mate_for_a_covered_one(float freedom, int wanted)
    {
        using var game = new Kickabout(swipe: false, default, new(10, 2), new(22, 0), new(56, -2));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        game.Press(Key.J);
        for (int frame = 0; frame < 30; frame++)
        {
            SetFreedom(game, 3, freedom);
            game.Run(1);
        }
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[wanted], game.Played);
    }

    /// <summary>By his own corner flag, he looks up the line. A free team-mate stands in front of the goal, and a covered one far ahead.</summary>
    [Fact]
    public void A_long_pass_up_the_line_never_goes_across_his_own_goalmouth()
    {
        using var game = new Kickabout(swipe: false, new(-89, -49), new(-76, -13), new(-14, -36));
        game.GiveBall(game.Friends[0]!);
        game.Push(Vector2.UnitX);
        game.Run(10);
        game.Press(Key.PadSouth);
        for (int frame = 0; frame < 22; frame++)
        {
            SetFreedom(game, 2, -0.3f);
            game.Run(1);
        }
        game.Release(Key.PadSouth);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>He already steers elsewhere as he lets go of the key.</summary>
    [Fact]
    public void A_pass_goes_to_the_team_mate_who_was_marked()
    {
        using var game = new Kickabout(swipe: false, default, new(12, 2), new(32, 0), new(2, -12), new(0, -32));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.Run(10);
        game.Hold(Key.J, 18);
        Assert.True(game.MarksReceiver);
        game.Release(Key.D);
        game.Press(Key.S);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[2], game.Played);
    }

    [Fact]
    public void No_pass_goes_to_a_team_mate_on_the_ground()
    {
        using var game = new Kickabout(swipe: false, default, new(12, 2), new(32, 0));
        game.Friends[1]!.TacklePlayer(slide: true);
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.D);
        game.RunUntil(() => game.Friends[1]!.Controller!.IsDown);
        game.Hold(Key.J, 4);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>Two situations from matches: a midfielder who stands off is just as close to the direction as the striker in front of the goal.</summary>
    [Theory]
    [InlineData(58, -23, 65.5f, -9, 52, -3.5f)]
    [InlineData(82, -54, 72, -4, 65, -18)]
    public void Near_the_goal_a_pass_is_meant_for_a_team_mate_in_front_of_it(float x, float z, float strikerX, float strikerZ, float otherX, float otherZ)
    {
        using var game = new Kickabout(swipe: false, new(x, z), new(strikerX, strikerZ), new(otherX, otherZ));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.W);
        game.Run(4);
        game.Hold(Key.J, 4);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The nearest team-mate is behind him; the one at the far post is farther away than a pass normally goes.</summary>
    [Fact]
    public void A_long_press_crosses_to_the_other_wing()
    {
        using var game = new Kickabout(swipe: false, new(30, 40), new(24, 30), new(52, -22));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.S);
        game.Run(10);
        game.Press(Key.J);
        game.Run(30);
        game.Release(Key.J);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>He lets go of all keys, but never in the same frame.</summary>
    [Theory]
    [InlineData(Key.W, Key.D)]
    [InlineData(Key.D, Key.W)]
    public void A_pass_goes_where_he_steered_before_letting_go(Key first, Key second)
    {
        using var game = RunDiagonally();
        game.Press(Key.J);
        game.Run(10);
        foreach (var key in (Key[])[first, Key.J, second])
        {
            game.Release(key);
            game.Run(2);
        }
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[2], game.Played);
    }

    /// <summary>He ran diagonally until just before he pressed the key.</summary>
    [Fact]
    public void A_pass_goes_where_he_steers_now()
    {
        using var game = RunDiagonally();
        game.Release(Key.W);
        game.Run(1);
        game.Hold(Key.J, 4);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>With the keys for up and right held, and a team-mate in each direction.</summary>
    private static Kickabout RunDiagonally()
    {
        var game = new Kickabout(swipe: false, new(0, 0), new(22, -6), new(18, 18), new(-4, 24));
        game.GiveBall(game.Friends[0]!);
        game.Press(Key.W);
        game.Press(Key.D);
        game.Run(10);
        return game;
    }

    /// <summary>
    /// He stands next to his own goal and happens to look at the team-mate on its other side. That one only gets the ball if the user points at him.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pass_crosses_the_own_goalmouth_only_if_the_user_points_there(bool points)
    {
        using var game = new Kickabout(swipe: false, new(-90, 25), new(-90, -10), new(-60, 30));
        var man = game.Friends[0]!;
        man.SetAngle(180);
        game.GiveBall(man);
        game.Run(30);
        if (points) game.Press(Key.S);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.Equal(points, game.Kicks[0].Velocity.X < 10);
    }

    /// <summary>He has caught the ball and faces his own goal.</summary>
    [Theory]
    [InlineData(Key.J)]
    [InlineData(Key.K)]
    public void Without_a_direction_a_goalkeeper_plays_the_ball_upfield(Key key)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var keeper = game.Keep();
        game.Begin(GameState.Match);
        game.Hands.SwitchByState(GameState.Match);
        game.Play(keeper);
        keeper.SetAngle(-90);
        keeper.GiveBall(game.Ball, toHands: true);
        game.Run(2);
        keeper.SetAngle(-90);
        game.Hold(key, 10);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(game.Kicks[^1].Velocity.X > 0, $"{game.Kicks[^1]}");
    }

    /// <summary>
    /// An opponent stands next to the nearest team-mate in that direction, or the user holds the key for the other one, who is farther away and a little off it.
    /// </summary>
    [Theory]
    [InlineData(-73, -0.1f, 3)]
    [InlineData(-52, 0.5f, 22)]
    public void A_goalkeeper_throws_to_a_free_team_mate_farther_away(float nearest, float freedom, int held)
    {
        using var game = new Kickabout(swipe: false, new(90, 60), new(nearest, 0), new(-35, 12));
        SoccerPlayer?[] mates = [.. game.Friends];
        var keeper = game.Keep();
        keeper.ParentTeam!.Players = [keeper, .. mates];
        game.Begin(GameState.Match);
        game.Hands.SwitchByState(GameState.Match);
        game.Play(keeper);
        keeper.SetPosition(new(-85, 0, 0), useDefaultY: true);
        keeper.GiveBall(game.Ball, toHands: true);
        game.Press(Key.D);
        game.Run(10);
        game.Press(Key.J);
        game.RunUntil(() =>
        {
            if (held-- == 0) game.Release(Key.J);
            ((AiTestPlayer)mates[1]!).ExpectPass(mates[1]!.Position, freedom);
            ((AiTestPlayer)mates[2]!).ExpectPass(mates[2]!.Position, 0.5f);
            return game.Kicks.Count > 0;
        });
        Assert.Same(mates[2], game.Played);
    }

    /// <summary>He has it in his hands, or a team-mate has passed it back to him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_is_already_a_long_kick_by_the_goalkeeper(bool isInHands)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var keeper = game.Keep();
        game.Begin(GameState.Match);
        game.Hands.SwitchByState(GameState.Match);
        game.Play(keeper);
        keeper.SetAngle(90);
        keeper.GiveBall(game.Ball, toHands: isInHands);
        game.Run(2);
        game.Hold(Key.K, 5);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.CanBeFocused);
        Assert.True(game.Ball.Position.X > 0, $"{game.Ball.Position.X}");
    }

    /// <summary>For one of the tricks, he would keep the ball for almost a second.</summary>
    [Fact]
    public void A_pass_does_not_wait_for_a_trick_that_has_only_just_begun()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(20, 0));
        var man = game.Friends[0]!;
        for (int i = 0; i < 10; i++)
        {
            man.SetPosition(default, useDefaultY: true);
            man.SetAngle(90);
            game.Friends[1]!.SetPosition(new(20, 0, 0), useDefaultY: true);
            game.Play(man);
            game.GiveBall(man);
            game.Run(90);
            game.Hold(Key.L, 3);
            game.Run(3);
            Assert.True(man.Controller!.IsSpecialMove);
            int kicks = game.Kicks.Count;
            game.Hold(Key.J, 3);
            Assert.InRange(game.RunUntil(() => game.Kicks.Count > kicks), 1, 12);
            game.RunUntil(() => game.Ball.HasOwner);
        }
    }

    /// <summary>The ball is still rolling away from him when the user already steers him the other way and, at once or a little later, passes.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void After_a_tackle_he_turns_and_passes_where_he_is_steered(int frames)
    {
        using var game = new Kickabout(swipe: false, new(-6, 5), new(40, 0), new(-40, 0));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(0, 0, 60), allowSprint: false, isDirection: false);
        game.Press(Key.K);
        game.RunUntil(() => !game.Ball.HasOwner);
        game.Release(Key.K);
        game.Press(Key.A);
        game.Run(frames);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Played == game.Friends[2], 25);
    }

    /// <summary>The user has chased the ball until he or a team-mate won it: a loose one, or one that an opponent had.</summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)]
    [InlineData(1, false, true)]
    [InlineData(1, true, false)]
    public void A_tap_is_a_pass_as_soon_as_the_team_has_won_the_ball(int winner, bool isLoose, bool goesOnChasing)
    {
        foreach (int frames in (int[])[0, 1, 2, 4, 8, 15])
        {
            using var game = new Kickabout(swipe: false, new(0, 0), new(22, 0));
            var man = game.Friends[winner]!;
            if (isLoose) game.Roll(new(12, 0), new(winner == 0 ? -12 : 24, 0));
            else game.Oppose(new(12, 8));
            game.Press(Key.K);
            game.Run(10);
            if (isLoose) game.RunUntil(() => man.HasBall);
            else game.GiveBall(man);
            if (!goesOnChasing) game.Release(Key.K);
            game.Run(frames);
            game.Hold(Key.J, 1);
            game.RunUntil(() => game.Kicks.Count > 0, 20);
        }
    }

    /// <summary>The key was tapped while he was going in for the ball. An opponent's pass or a rebound may bring it back to him later.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(45, false)]
    public void A_pass_for_a_ball_that_he_may_win_is_soon_forgotten(int frames, bool passes)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(22, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(7, 0)));
        man.SetTackleTarget(carrier);
        man.TacklePlayer(slide: false);
        game.Run(2);
        game.Hold(Key.J, 1);
        carrier.GiveBall(null);
        game.Ball.SetPosition(new(0, 0, 50), useDefaultY: true);
        game.Run(frames);
        man.GiveBall(game.Ball);
        game.Run(30);
        Assert.Equal(passes, game.Kicks.Count > 0);
    }

    /// <summary>The pass has to leave before the tackle, a moment after the key went down.</summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(20, 2)]
    public void Holding_the_key_means_the_next_one_even_if_a_tackle_hurries_the_pass(int held, int wanted)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(14, 2), new(30, -2));
        var (passer, opponent) = (game.Friends[0]!, game.Oppose(new(4, 1)));
        game.GiveBall(passer);
        game.Run(60);
        opponent.SetPosition(passer.Position + 3 * passer.Object.Right - passer.Object.Forward, useDefaultY: true);
        opponent.SetTackleTarget(passer);
        opponent.TacklePlayer(slide: false);
        game.Run(8);
        game.Hold(Key.J, held);
        game.RunUntil(() => game.Played == game.Friends[wanted], 15);
    }

    /// <summary>
    /// The key went down before the user could see that the ball was gone, or later. Then he or a team-mate has it back, unless an opponent
    /// takes it first.
    /// </summary>
    /// <param name="late">How many frames after the tackle he pressed it.</param>
    /// <param name="held">How many frames he held it. A user who still holds the key for shots when he can see the loss wants the ball back.</param>
    [Theory]
    [InlineData(Key.J, -3, 3, 0, false, true)]
    [InlineData(Key.J, -3, 17, 0, false, true)]
    [InlineData(Key.J, -3, 30, 0, false, false)]
    [InlineData(Key.J, 8, 3, 1, false, true)]
    [InlineData(Key.J, 8, 3, 1, true, false)]
    [InlineData(Key.J, 20, 3, 1, false, false)]
    [InlineData(Key.K, -3, 3, 0, false, true)]
    [InlineData(Key.K, 8, 3, 0, false, true)]
    [InlineData(Key.K, 4, 20, 0, false, false)]
    [InlineData(Key.K, 8, 3, 1, false, false)]
    [InlineData(Key.K, 20, 3, 0, false, false)]
    public void A_kick_pressed_as_the_ball_is_knocked_away_is_played_if_his_team_has_it_back_at_once(Key key, int late, int held, int winner, bool isTheirs, bool plays)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-10, 12), new(25, 0));
        var thief = game.Rob(game.Friends[0]!, late < 0 ? key : null);
        game.Run(Math.Max(0, late));
        game.Hold(key, held);
        game.Run(8);
        if (isTheirs) game.GiveBall(thief);
        int kicks = game.Kicks.Count;
        game.GiveBall(game.Friends[winner]!);
        game.Run(30);
        Assert.Equal(plays, game.Kicks.Count > kicks);
    }

    /// <summary>A press of the pass key that began with the ball neither switches players nor plays the ball on when it ends.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_for_a_pass_means_only_that(bool isRobbed)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(50, 0), new(0, 20));
        var passer = game.Friends[0]!;
        game.GiveBall(passer);
        game.Press(Key.J);
        if (isRobbed)
        {
            game.Run(5);
            passer.GiveBall(null);
            game.Ball.SetPosition(new(8, 0, 0), useDefaultY: true);
        }
        else
        {
            game.RunUntil(() => game.Kicks.Count > 0);
        }
        game.Run(5);
        game.Release(Key.J);
        game.Run(2);
        if (isRobbed)
        {
            Assert.Same(passer, game.Played);
            return;
        }
        game.RunUntil(() => game.Ball.Owner != null);
        game.Run(60);
        Assert.Single(game.Kicks);
    }

    /// <summary>A free defender is on his way back when the user passes to him. He turns round and takes the ball on towards the goal.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(12)]
    [InlineData(-12)]
    public void A_team_mate_who_runs_back_gets_the_ball_ahead_of_him(float aside)
    {
        using var game = new Situation(played: true, rest: -80);
        var man = game.PutMine(6, 0, 0);
        var mate = game.PutMine(3, 20, aside);
        Situation.GiveBall(man);
        game.Play(man);
        game.Input.ReportKey(game.At(1, 0).X > 0 ? Key.D : Key.A, true);
        game.Run(40);
        Assert.True(game.Ahead(mate.RunsOn(1)) < -5);
        game.Input.ReportKey(Key.J, true);
        game.Run(4);
        game.Input.ReportKey(Key.J, false);
        game.RunUntil(() => !man.HasBall, 40);
        float from = game.Ahead(mate.Position);
        game.RunUntil(() => mate.HasBall, 120);
        Assert.True(mate.HasBall && game.Ahead(mate.Position) > from);
    }

    /// <summary>Two defenders are only just behind him. If he had to stop for the ball, they would catch up with him.</summary>
    [Theory]
    [InlineData(20, -46, Key.W)]
    [InlineData(15, 20, Key.S)]
    public void A_team_mate_who_has_got_behind_the_defence_takes_the_ball_at_a_sprint(float passerX, float passerZ, Key way)
    {
        using var game = new Kickabout(swipe: false, new(passerX, passerZ), new(20, -4));
        var runner = game.Friends[1]!;
        var defenders = game.Defend(new Vector2(0, 2), new(0, -16));
        game.GiveBall(game.Friends[0]!);
        runner.MovePlayerTo(new(90, 0, -4), allowSprint: true);
        game.Run(50);
        defenders[0]!.SetPosition(runner.Position + new Vector3(-3, 0, 5), useDefaultY: true);
        defenders[1]!.SetPosition(runner.Position + new Vector3(-3, 0, -12), useDefaultY: true);
        game.Press(way);
        game.Press(Key.D);
        game.Hold(Key.J, 3);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Release(way);
        game.Release(Key.D);
        game.Run(20);
        float slowest = float.PositiveInfinity;
        game.RunUntil(() =>
        {
            slowest = Math.Min(slowest, runner.Controller!.RealAvgSpeed);
            return game.Ball.HasOwner;
        });
        Assert.True(runner.HasBall);
        Assert.True(slowest > 12, $"{slowest}");
    }
}
