using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class HighBallTests
{
    /// <summary>Kicks the ball up from 50 units away, so that it lands near the middle of the pitch.</summary>
    private static void Launch(Kickabout game, SoccerPlayer kicker, float from = -50)
    {
        kicker.SetPosition(new(from, 0, 0), useDefaultY: true);
        game.GiveBall(kicker);
        kicker.PassBall(default(Vector3));
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Ball.Object.Need<Body>().Velocity = new(-29 * MathF.Sign(from), 36, 0);
        game.Ball.Movement.UpdateTargetPosition();
    }

    /// <summary>If he took his time, the opponent would step in front of him.</summary>
    [Fact]
    public void The_users_player_is_under_a_contested_high_ball_before_it_comes_down()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 10));
        Launch(game, game.Defend(new Vector2(0, -14), new Vector2(-50, 0))[1]!);
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 0.6f });
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place;
        Assert.InRange(Vector3.Distance(game.Friends[0]!.Position with { Y = place.Y }, place), 0, 1.6f);
    }

    /// <summary>A goalkeeper's long, flat kick drops next to him. He used to set off after it just before it reached him.</summary>
    [Theory]
    [InlineData(11, 0)]
    [InlineData(14, 1.5f)]
    public void Holding_the_key_wins_a_fast_high_ball_that_nobody_contests(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        Launch(game, game.Defend(new Vector2(75, 0))[0]!, from: 75);
        game.Ball.Object.Need<Body>().Velocity = new(-64, 24, 0);
        game.Ball.Movement.UpdateTargetPosition();
        game.Run(12);
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.Owner == game.Friends[0], 70);
    }

    /// <summary>Either he has only clicked him, or he holds the mouse on the grass right after it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_is_clicked_under_a_high_ball_runs_to_it_at_once(bool holds)
    {
        using var game = new Kickabout(swipe: true, new(-30, 30), new(0, 30));
        Launch(game, game.Defend(new Vector2(-50, 0))[0]!);
        game.Run(20);
        var man = game.Friends[1]!;
        game.Tap(man.Position);
        if (holds) game.Touch(0, TouchPhase.Began, game.OnScreen(new(-10, 0, 10)));
        var from = man.Position;
        game.Run(20);
        Assert.Same(man, game.Played);
        Assert.InRange(Vector3.Distance(from, man.Position), 2, 10);
    }

    /// <summary>An opponent is about to head it, or has just got it, so it won't become a pass, but the user's player can still challenge him.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_on_a_team_mate_far_away_does_not_leave_the_player_under_a_high_ball(bool isLate)
    {
        using var game = new Kickabout(swipe: true, new(3, 3), new(22, 16));
        Launch(game, game.Defend(new Vector2(0, 0), new Vector2(-50, 0))[1]!);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 0.2f });
        if (isLate) game.GiveBall(game.Opponent!);
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>A team-mate's lob is meant for one player, but comes down next to another.</summary>
    [Fact]
    public void A_click_on_the_team_mate_under_a_lob_means_him_and_is_no_header_to_him()
    {
        using var game = new Kickabout(swipe: true, new(0, 20), new(3, -2), new(-50, 0));
        var (receiver, under) = (game.Friends[0]!, game.Friends[1]!);
        Launch(game, game.Friends[2]!);
        game.Play(receiver);
        receiver.Controller!.LockOnBall(true);
        game.Run(20);
        game.Tap(Kickabout.ChestOf(under));
        Assert.Same(under, game.Played);
        game.RunUntil(() => under.HasBall);
    }

    /// <summary>He holds the key for too long, and would run past the place at full speed.</summary>
    [Fact]
    public void A_player_who_is_steered_to_where_a_high_ball_comes_down_stays_under_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 30));
        Launch(game, game.Defend(new Vector2(-50, 0))[0]!);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 1.1f });
        var man = game.Friends[0]!;
        man.SetPosition(game.Ball.DropsTo(Ball.Crown)!.Value.Place + 7 * Vector3.UnitZ, useDefaultY: true);
        game.Press(Key.S);
        game.RunUntil(() => game.Ball.HasOwner || game.Ball.CanBeFocused);
        Assert.True(man.HasBall);
    }

    /// <summary>
    /// A cross has been headed on, so it wasn't meant for anyone. He stands where it drops, and the user already
    /// steers where he wants to go with it.
    /// </summary>
    [Fact]
    public void A_player_stays_under_a_high_ball_while_the_user_already_steers_elsewhere()
    {
        using var game = new Kickabout(swipe: false, new(70, 0), new(20, 0));
        Launch(game, game.Friends[1]!, from: 20);
        game.Ball.SetPosition(new(50, 5, 0));
        game.Ball.Object.Need<Body>().Velocity = new(20, 25, 0);
        game.Ball.Movement.UpdateTargetPosition();
        game.Run(1);
        var man = game.Friends[0]!;
        man.Controller!.LockOnBall(false);
        game.Play(man);
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place with { Y = 0 };
        man.SetPosition(place + Vector3.UnitZ, useDefaultY: true);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 0.8f });
        game.Press(Key.W);
        game.RunUntil(() => man.HasBall, 70);
    }

    /// <summary>Two go up for the user's long ball. The user's player only gets anything out of it if he plays it on at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_high_ball_next_to_an_opponent_can_only_be_headed_on(bool heads)
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(-50, 0));
        var (man, opponent) = (game.Friends[0]!, game.Defend(new Vector2(0, -14))[0]!);
        Launch(game, game.Friends[1]!);
        game.Run(1);
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place;
        man.SetPosition(place, useDefaultY: true);
        opponent.SetPosition(place + 2.2f * Vector3.UnitX, useDefaultY: true);
        SoccerPlayer.HandOver(man);
        // Otherwise, the opponent would win it this time.
        for (int skipped = 0; skipped < 2; skipped++) _ = Chance.Value;
        if (heads)
        {
            game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 0.4f });
            game.Press(Key.J);
        }
        bool hadIt = false;
        game.RunUntil(() => (hadIt |= man.HasBall) || game.Ball.WasReflected);
        Assert.Equal(heads, hadIt);
    }

    /// <summary>The opponent has won the header, but the ball only bounces off him. A player who runs into it would knock it on, often into touch.</summary>
    [Fact]
    public void The_users_player_takes_a_high_ball_that_an_opponent_next_to_him_has_failed_to_control()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 10));
        var (man, opponents) = (game.Friends[0]!, game.Defend(new(0, -14), new(-50, 0)));
        Launch(game, opponents[1]!);
        game.Run(1);
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place;
        man.SetPosition(place + new Vector3(-1, 0, -2.5f), useDefaultY: true);
        opponents[0]!.SetPosition(place, useDefaultY: true);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 0.3f });
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.WasReflected);
        Assert.Same(opponents[0], game.Ball.PreviousOwner);
        game.RunUntil(() => man.HasBall, 35);
    }

    /// <summary>He can't win it where it is now.</summary>
    [Fact]
    public void The_line_of_a_chase_leads_to_where_a_high_ball_comes_down()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 30));
        Launch(game, game.Defend(new Vector2(-50, 0))[0]!);
        game.Ball.UpdateTargetMarker();
        game.Press(Key.K);
        game.Run(20);
        var line = GameBase.Current.TackleLine!;
        Assert.True(line.IsShown && !game.Ball.Koliesko!.Active);
        Assert.InRange(Vector3.Distance(line.To, game.Ball.Target), 0, 1);
    }

    /// <summary>Where it would touch the grass, the user's player would stand behind him.</summary>
    [Fact]
    public void A_high_ball_is_marked_where_an_opponent_will_head_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 30));
        Launch(game, game.Defend(new Vector2(-50, 0), new Vector2(0, 5))[0]!);
        game.Ball.UpdateTargetMarker();
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place;
        Assert.InRange(Vector3.Distance(game.Ball.BallTargetMarker!.WorldPosition with { Y = place.Y }, place), 0, 1);
    }

    /// <summary>Nobody challenges him, so he lets a flat pass come to him, long after he could first have headed it.</summary>
    [Fact]
    public void The_ring_shows_where_an_opponent_waits_for_a_pass()
    {
        using var game = new Kickabout(swipe: false, new Vector2(60, 50));
        var opponents = game.Defend(new(-12, 0), new(50, 0));
        Launch(game, opponents[1]!, from: 50);
        game.Ball.Object.Need<Body>().Velocity = new(-42, 25, 0);
        game.Ball.Movement.UpdateTargetPosition();
        opponents[0]!.SetPosition(game.Ball.Target, useDefaultY: true);
        opponents[0]!.SetIsPasee();
        opponents[0]!.Controller!.LockOnBall(true);
        game.Ball.UpdateTargetMarker();
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.InRange(Vector3.Distance(game.Ball.BallTargetMarker!.WorldPosition, opponents[0]!.Position), 0, 2.5f);
    }

    /// <summary>The user steers nowhere, and his player comes from far away.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Holding_only_the_sprint_takes_him_to_the_ring_of_the_opponents_pass(bool isSwipe)
    {
        using var game = new Kickabout(isSwipe, new Vector2(28, 8));
        var opponents = game.Defend(new(-2, 0), new(50, 0));
        var ring = game.Ball.BallTargetMarker!;
        Launch(game, opponents[1]!, from: 50);
        opponents[0]!.SetIsPasee();
        opponents[0]!.Controller!.LockOnBall(true);
        game.Ball.UpdateTargetMarker();
        if (isSwipe) game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        else game.Press(Key.L);
        game.RunUntil(() => game.Ball.HasOwner || game.Ball.WasReflected);
        Assert.InRange(Vector3.Distance(ring.WorldPosition, game.Friends[0]!.Position), 0, 3.5f);
    }

    /// <summary>The opponent stands in front of him, where the ball lands first. Just holding the key all the time doesn't disturb him.</summary>
    [Theory]
    [InlineData(2.2f, false, true)]
    [InlineData(9, false, false)]
    [InlineData(2.2f, true, false)]
    public void An_opponent_cannot_bring_a_high_ball_down_if_the_users_player_jumps_behind_him(float behind, bool holds, bool comesLoose)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 10));
        var opponents = game.Defend(new Vector2(0, -14), new Vector2(50, 0));
        Launch(game, opponents[1]!, from: 50);
        game.Run(1);
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place;
        game.Friends[0]!.SetPosition(place - behind * Vector3.UnitX, useDefaultY: true);
        opponents[0]!.SetPosition(place, useDefaultY: true);
        if (holds) game.Press(Key.K);
        game.RunUntil(() => game.Ball.HasOwner || game.Ball.WasReflected);
        Assert.Equal(comesLoose, !opponents[0]!.HasBall);
    }

    /// <summary>The user only holds the key. If his player waited behind the striker, that one would head it in.</summary>
    [Theory]
    [InlineData(9, 3)]
    [InlineData(12, 0)]
    [InlineData(4, 2)]
    public void A_defender_goes_for_a_low_cross_that_he_reaches_together_with_the_striker(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new(-79, 11), new(40, 40));
        var (man, opponents) = (game.Friends[0]!, game.Defend(new(-50, -5), new(-66.7f, -54)));
        game.GiveBall(opponents[1]!);
        opponents[1]!.GiveBall(null);
        opponents[1]!.SetPosition(new(-46, 0, -59), useDefaultY: true);
        game.Ball.SetPosition(new(-66.7f, 1.1f, -54));
        game.Ball.PassTo(default, 1, isThrow: false, updateMarker: false, updateStats: false);
        game.Ball.Object.Need<Body>().Velocity = new(-20.4f, 20.6f, 50.4f);
        game.Ball.Movement.UpdateTargetPosition();
        game.Run(1);
        var place = game.Ball.DropsTo(4)!.Value.Place;
        man.SetPosition(place + new Vector3(-2, 0, 5), useDefaultY: true);
        opponents[0]!.SetPosition(place + new Vector3(x, 0, z), useDefaultY: true);
        opponents[0]!.SetAngle(-90);
        opponents[0]!.SetIsPasee();
        opponents[0]!.Controller!.LockOnBall(true);
        game.Run(5);
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(man, game.Ball.Owner);
    }

    /// <summary>If he waited where it is a little lower, the opponent would head it in front of him.</summary>
    [Fact]
    public void A_receiver_runs_to_where_he_can_first_head_a_contested_pass()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 10), new(-50, 0));
        var opponent = game.Defend(new Vector2(0, -14))[0]!;
        var receiver = game.Friends[0]!;
        var place = PassHigh(game);
        receiver.SetPosition(place + new Vector3(9, 0, 0), useDefaultY: true);
        opponent.SetPosition(place + new Vector3(3, 0, 3), useDefaultY: true);
        SoccerPlayer.HandOver(receiver);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is null or { Seconds: < 0.05f });
        Assert.InRange(((receiver.Position - place) with { Y = 0 }).Length(), 0, 0.9f);
    }

    /// <summary>He is looking away from an opponent who already stands under the ball. If he turned to run after it, the ring would go with him.</summary>
    [Fact]
    public void A_receiver_next_to_where_a_high_pass_drops_stays_there()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 10), new(-50, 0));
        var opponent = game.Defend(new Vector2(0, -14))[0]!;
        var receiver = game.Friends[0]!;
        var place = PassHigh(game);
        opponent.SetPosition(place, useDefaultY: true);
        receiver.SetPosition(place + new Vector3(0, 0, 2.3f), useDefaultY: true);
        receiver.SetAngle(0);
        SoccerPlayer.HandOver(receiver);
        game.Run(10);
        while (game.Ball.DropsTo(Ball.Crown) is { Seconds: > 0.05f })
        {
            game.Run(1);
            Assert.InRange(((game.Ball.BallTargetMarker!.WorldPosition - place) with { Y = 0 }).Length(), 0, 1);
        }
        Assert.InRange(((receiver.Position - place) with { Y = 0 }).Length(), 0, 2.8f);
    }

    /// <summary>A pass from the second player. Returns where it can first be headed.</summary>
    private static Vector3 PassHigh(Kickabout game)
    {
        Launch(game, game.Friends[1]!);
        game.Ball.Object.Need<Body>().Velocity = new(42, 25, 0);
        game.Ball.Movement.UpdateTargetPosition();
        game.Run(1);
        return game.Ball.DropsTo(Ball.Crown)!.Value.Place;
    }

    /// <summary>The user's player runs to a ball from the third one, and has just got it out of the air.</summary>
    private static SoccerPlayer GetHighBall(Kickabout game)
    {
        var man = game.Friends[0]!;
        Launch(game, game.Friends[2]!);
        game.Play(man);
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall);
        game.Release(Key.K);
        return man;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ball_that_he_plays_at_once_leaves_from_his_head(bool isShot)
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(30, 10), new(-50, 0));
        var man = GetHighBall(game);
        int before = game.Kicks.Count;
        if (isShot) man.ShootAt(new Vector3(80, 0, 0), 0.6f);
        else man.PassBall(new Vector3(30, 0, 10));
        game.RunUntil(() => game.Kicks.Count > before, 12);
        // From his forehead, not from his chin or the back of his neck.
        var fromNeck = game.Ball.Position - man.Object.Need<Figure>().PlaceOf(Bone.Head);
        Assert.InRange(fromNeck.Y, 0.6f, 1.2f);
        Assert.InRange(Vector3.Dot(fromNeck, man.Object.Forward), 0, 0.9f);
    }

    /// <summary>He faces the ball as it drops, so most headers go to the side.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_header_to_the_side_turns_him_there(int side)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(0, 30 * side), new(-50, 0));
        var man = GetHighBall(game);
        int before = game.Kicks.Count;
        var target = new Vector3(0, 0, 30 * side);
        man.PassBall(target);
        game.RunUntil(() => game.Kicks.Count > before, 12);
        game.Run(24);
        Assert.InRange(Vector3.Dot(man.Object.Forward, Vector3.Normalize((target - man.Position) with { Y = 0 })), 0.7f, 1);
    }

    /// <summary>If nobody is close to him, he has only been aiming badly.</summary>
    [Theory]
    [InlineData(2.5f, "Header under pressure")]
    [InlineData(4.5f, "Header under pressure")]
    [InlineData(6.5f, "")]
    public void After_a_well_timed_header_that_goes_wide_the_power_bar_names_the_opponent_next_to_him(float away, string verdict)
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(30, 10), new(-50, 0));
        var opponent = game.Defend(new Vector2(-50, 20))[0]!;
        var man = GetHighBall(game);
        int before = game.Kicks.Count;
        var booster = game.Hands.PowerBooster!;
        booster.ShowShot(man, 0.7f, (0.6f, 0.8f), isSwiped: false);
        man.ShootAt(new Vector3(80, 0, 60), 0.6f);
        opponent.SetPosition(man.Position + new Vector3(0, 0, away), useDefaultY: true);
        game.RunUntil(() => game.Kicks.Count > before, 12);
        game.Run(10);
        Assert.Equal((false, verdict), (booster.IsHidden, booster.Bar.Verdict.Read()));
    }

    /// <summary>The ball is still loose, and the user now has a team-mate behind the bar.</summary>
    [Fact]
    public void After_a_header_the_power_bar_does_not_hide_the_next_player()
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(30, 10), new(-50, 0));
        var opponent = game.Defend(new Vector2(-50, 20))[0]!;
        var man = GetHighBall(game);
        var mate = game.Friends.First(player => player != man)!;
        int before = game.Kicks.Count;
        var booster = game.Hands.PowerBooster!;
        booster.ShowShot(man, 0.7f, (0.6f, 0.8f), isSwiped: false);
        man.ShootAt(new Vector3(80, 0, 60), 0.6f);
        opponent.SetPosition(man.Position + new Vector3(0, 0, 2.5f), useDefaultY: true);
        game.RunUntil(() => game.Kicks.Count > before, 12);
        game.Run(10);
        mate.SetPosition(Kickabout.GrassAt(game.Middle(booster.Bar)), useDefaultY: true);
        game.Play(mate);
        game.Run(2);
        Assert.Equal((false, true), (booster.IsHidden, booster.Bar.Verdict.Length > 0));
        Assert.False(booster.Bar.Covers(mate, 0));
    }

    /// <summary>A cross is on its way to the striker.</summary>
    private static Kickabout Cross(bool isSwipe, out SoccerPlayer striker, out GameObject ring)
    {
        var game = new Kickabout(swipe: isSwipe, new(80, 0), new(80, 50));
        (striker, ring) = (game.Friends[0]!, game.Ball.EarlyAimMarker!);
        game.GiveBall(game.Friends[1]!);
        game.Friends[1]!.GiveBall(null);
        game.Ball.SetIsPassed(true);
        game.Ball.Launch(new(KickKind.Pass, striker.Position, Steeper: 1.5f));
        SoccerPlayer.HandOver(striker);
        game.Run(10);
        return game;
    }

    /// <summary>The other ring still shows where the cross drops.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, -1)]
    [InlineData(true, 1)]
    [InlineData(true, -1)]
    public void A_ring_in_the_goal_shows_where_the_user_aims_a_header(bool isSwipe, int side)
    {
        using var game = Cross(isSwipe, out var striker, out var ring);
        Assert.False(ring.Active);
        if (isSwipe) game.Swipe(game.OnScreen(striker.Position), game.OnScreen(new(PitchSize.GoalLine, 0, side * 8)), 8);
        else game.Press(side > 0 ? Key.W : Key.S);
        if (!isSwipe) game.Press(Key.K);
        game.Run(3);
        Assert.True(ring.Active && game.Ball.BallTargetMarker!.Active);
        Assert.InRange(ring.WorldPosition.X, PitchSize.GoalLine - 1, PitchSize.GoalLine);
        Assert.InRange(ring.WorldPosition.Z * side, 5, PitchSize.GoalWidth / 2);
        game.RunUntil(() => game.Ball.HasOwner);
        game.Run(1);
        Assert.False(ring.Active);
    }

    /// <summary>Otherwise, it would look as if the game had mixed up the directions.</summary>
    [Theory]
    [InlineData(Key.W)]
    [InlineData(Key.S)]
    public void A_header_under_pressure_never_goes_to_the_other_post(Key key)
    {
        var places = HeadAtGoal(84, key, held: 240, challenger: 3);
        Assert.True(places.Min() > -2, string.Join(' ', places));
    }

    /// <summary>Nobody challenges him. If he has let the key go too early, some headers miss.</summary>
    [Theory]
    [InlineData(Key.W, 240, true)]
    [InlineData(Key.S, 240, true)]
    [InlineData(Key.W, 5, false)]
    public void A_well_timed_header_goes_to_the_corner_where_the_user_aims(Key key, int held, bool isSure)
    {
        var places = HeadAtGoal(70, key, held);
        Assert.True(isSure == places.All(static place => place is > 3 and < PitchSize.GoalWidth / 2), string.Join(' ', places));
    }

    /// <summary>An opponent is two steps away, which isn't close enough to spoil it there.</summary>
    [Theory]
    [InlineData(Key.W)]
    [InlineData(Key.S)]
    public void A_well_timed_header_from_right_in_front_of_the_goal_never_goes_wide(Key key)
    {
        var places = HeadAtGoal(87, key, held: 240, challenger: 4);
        Assert.True(places.All(static place => MathF.Abs(place) < PitchSize.GoalWidth / 2), string.Join(' ', places));
    }

    /// <summary>He steers for what comes next.</summary>
    [Fact]
    public void A_header_keeps_its_corner_once_the_key_has_been_released()
    {
        using var game = Cross(isSwipe: false, out _, out var ring);
        game.Press(Key.W);
        game.Hold(Key.K, 20);
        game.Run(2);
        game.Release(Key.W);
        game.Press(Key.S);
        game.Run(3);
        Assert.True(ring is { Active: true, WorldPosition.Z: > 4 }, $"{ring.WorldPosition}");
        int before = game.Kicks.Count;
        game.RunUntil(() => game.Kicks.Count > before);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[before]), 2, PitchSize.GoalWidth / 2);
    }

    /// <returns>How far from the middle of the goal, towards the side where they were aimed, a dozen headers cross its line.</returns>
    private static List<float> HeadAtGoal(float x, Key aim, int held, float? challenger = null)
    {
        using var game = new Kickabout(swipe: false, new(x, 0), new(80, 50));
        var (striker, winger, opponent) = (game.Friends[0]!, game.Friends[1]!, game.Defend(new Vector2(0, -14))[0]!);
        var places = new List<float>();
        for (int i = 0; i < 12; i++)
        {
            striker.SetPosition(new(x, 0, 0), useDefaultY: true);
            opponent.SetPosition(new(0, 0, -14), useDefaultY: true);
            winger.SetPosition(new(80, 0, 50), useDefaultY: true);
            game.GiveBall(winger);
            winger.GiveBall(null);
            game.Ball.SetIsPassed(true);
            game.Ball.Launch(new(KickKind.Pass, striker.Position, Steeper: 1.5f));
            SoccerPlayer.HandOver(striker);
            game.Run(10);
            game.Press(aim);
            game.Press(Key.K);
            int frames = 0;
            game.RunUntil(() =>
            {
                if (++frames == held) game.Release(Key.K);
                return striker.HasBall;
            });
            if (challenger is { } away) opponent.SetPosition(striker.Position - away * Vector3.UnitX, useDefaultY: true);
            game.RunUntil(() => !game.Ball.HasOwner);
            Vector3 from = game.Ball.Position, way = game.Ball.Velocity;
            places.Add((aim == Key.W ? 1 : -1) * (from.Z + way.Z / MathF.Abs(way.X) * (PitchSize.GoalLine - from.X)));
            game.Release(aim);
            game.Release(Key.K);
            game.Run(60);
        }
        return places;
    }

    /// <summary>With the power of the green part, by key and by swipe.</summary>
    [Theory]
    [InlineData(18, false, false)]
    [InlineData(18, true, false)]
    [InlineData(30, true, false)]
    [InlineData(12, false, true)]
    [InlineData(18, true, true)]
    public void A_header_at_goal_stays_below_the_bar_unless_he_gets_too_far_under_the_ball(float away, bool isSwipe, bool isOver)
    {
        const float power = 0.7f;
        using var game = new Kickabout(swipe: isSwipe, new Vector2(0, 0));
        var ball = game.Ball;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.GiveBall(null);
        ball.SetPosition(new(PitchSize.GoalLine - away, Ball.Crown, 0));
        var aim = isSwipe ? Vector3.UnitX : new(PitchSize.GoalLine, 0, 0);
        ball.Launch(new(isSwipe ? KickKind.Swipe : KickKind.Shot, aim, power, away * away, Steeper: isOver ? SoccerPlayer.TooSteep : 1));
        game.RunUntil(() => ball.Position.X > PitchSize.GoalLine);
        Assert.Equal(isOver, ball.Position.Y > PitchSize.GoalHeight);
    }

    /// <summary>He means a team-mate far upfield. Another one stands in that direction, and a third one closer, but behind him.</summary>
    [Fact]
    public void A_header_goes_to_a_team_mate_in_range()
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(30, 5), new(88, 0), new(-15, 0));
        Launch(game, game.Defend(new Vector2(-50, 0))[0]!);
        var man = game.Friends[0]!;
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall);
        game.Release(Key.K);
        man.PassBall(game.Friends[2], overridePassPosition: false, default);
        Assert.True(game.Friends[1]!.IsPasee);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.InRange(game.Ball.Target.X - man.Position.X, 15, 40);
    }

    /// <summary>The one he means only has to come a few steps. Another one is in range, but 40 degrees off that direction.</summary>
    [Fact]
    public void A_header_goes_to_the_team_mate_who_was_meant_if_he_is_almost_in_range()
    {
        using var game = new Kickabout(swipe: false, new(0, 10), new(39, 0), new(20, 20));
        Launch(game, game.Defend(new Vector2(-50, 0))[0]!);
        var man = game.Friends[0]!;
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall);
        game.Release(Key.K);
        man.PassBall(game.Friends[1], overridePassPosition: false, default);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>With his head, he couldn't play it that far. An opponent next to him leaves him no other choice.</summary>
    [Theory]
    [InlineData(-50, 0)]
    [InlineData(0, 6)]
    public void A_high_ball_reaches_a_team_mate_far_away_who_was_clicked_unless_an_opponent_is_close(float x, float z)
    {
        using var game = new Kickabout(swipe: true, new(0, 10), new(50, 20), new(-50, 0));
        var opponent = game.Defend(new Vector2(0, -30))[0]!;
        Launch(game, game.Friends[2]!);
        game.Run(1);
        var place = game.Ball.DropsTo(Ball.Crown)!.Value.Place;
        game.Friends[0]!.SetPosition(place, useDefaultY: true);
        SoccerPlayer.HandOver(game.Friends[0]);
        game.RunUntil(() => game.Ball.DropsTo(Ball.Crown) is { Seconds: < 0.5f });
        game.Tap(Kickabout.ChestOf(game.Friends[1]!));
        game.RunUntil(() => game.Friends[0]!.HasBall);
        opponent.SetPosition(place + new Vector3(x, 0, z), useDefaultY: true);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.Equal(x != 0, Vector3.Distance(game.Ball.Target, game.Friends[1]!.Position) < 8);
    }
}
