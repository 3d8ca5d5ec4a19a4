using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>The green part of the shot bar while the ball is still on its way.</summary>
public class EarlyShotBarTests
{
    /// <summary>Right in front of the goal, a tap is enough.</summary>
    [Theory]
    [InlineData(86, 8, 0.65f)]
    [InlineData(80, -10, 0.65f)]
    [InlineData(88, 4, 0.05f)]
    public void A_first_time_shot_in_the_green_part_is_a_goal(float x, float z, float charged)
    {
        using var game = new Kickabout(swipe: false, new(50, 20), new(x, z));
        var striker = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(striker, overridePassPosition: false, default, 0.4f);
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Meeting(striker.Position).Seconds < 0.8f);
        game.Press(Key.K);
        var bar = game.Hands.PowerBooster!.Bar;
        game.RunUntil(() => bar.Power > charged);
        Assert.False(striker.HasBall);
        Assert.InRange(bar.Power, bar.Good.From, bar.Good.To);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 1);
        game.RunUntil(() => game.Ball.Position.X > PitchSize.GoalLine, 200);
        Assert.True(game.Ball.Position.Y < PitchSize.GoalHeight && MathF.Abs(game.Ball.Position.Z) < PitchSize.GoalWidth / 2, $"{game.Ball.Position}");
    }

    /// <summary>
    /// The ball is too fast for him to meet it at his feet, so he heads it. Behind him, it would fly on to the other wing, from
    /// where the key would mean a cross.
    /// </summary>
    [Fact]
    public void A_cross_that_passes_in_front_of_the_goal_is_met_with_a_shot()
    {
        using var game = new Kickabout(swipe: false, new(84, 45), new(70, 14));
        var striker = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(striker, overridePassPosition: true, new(76, 0, 14), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(12);
        game.Press(Key.K);
        game.Run(2);
        Assert.False(striker.HasBall);
        Assert.NotEqual(default, game.Hands.PowerBooster!.Bar.Good);
        game.RunUntil(() => game.Kicks.Count > 1);
        game.Release(Key.K);
        Assert.InRange(Kickabout.CrossingOf(game.Kicks[1]), -PitchSize.GoalWidth / 2, PitchSize.GoalWidth / 2);
    }

    /// <summary>A defender may already be standing where the cross comes down.</summary>
    [Theory]
    [InlineData(77, 16, false)]
    [InlineData(50, -20, true)]
    public void The_bar_only_has_a_green_part_if_no_opponent_is_sure_to_get_the_cross_first(float x, float z, bool isGreen)
    {
        using var game = new Kickabout(swipe: false, new(84, 55), new(62, 4));
        game.Defend(new Vector2(x, z));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1]!, overridePassPosition: true, new(76, 0, 14), 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(18);
        game.Press(Key.K);
        game.Run(3);
        Assert.False(game.Ball.HasOwner);
        Assert.Equal(isGreen, game.Hands.PowerBooster!.Bar.Good != default);
    }

    /// <summary>The winger is too far from the goal for a shot. The key was pressed just before the ball arrived, or long before.</summary>
    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.8f)]
    public void A_key_held_while_the_ball_is_on_its_way_to_the_wing_means_a_cross(float before)
    {
        using var game = new Kickabout(swipe: false, new(40, 60), new(66, 54), new(88, 0));
        var winger = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(winger, overridePassPosition: false, default, 0.4f);
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Meeting(winger.Position).Seconds < before);
        game.Press(Key.K);
        game.Run(2);
        Assert.False(winger.HasBall || game.Hands.PowerBooster!.IsHidden);
        game.RunUntil(() => winger.HasBall);
        game.Run(5);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 1);
        Assert.Equal(game.Friends[2], game.Played);
    }

    /// <summary>A defender gets between him and the goal while the ball is on its way.</summary>
    [Fact]
    public void The_green_part_stays_the_same_when_the_ball_arrives()
    {
        using var game = new Kickabout(swipe: false, new(84, 45), new(80, 8));
        var (striker, defender) = (game.Friends[1]!, game.Defend(new Vector2(0, 0))[0]!);
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(striker, overridePassPosition: true, striker.Position, 1);
        game.RunUntil(() => game.Kicks.Count > 0 && game.Ball.Meeting(striker.Position).Seconds < 0.3f);
        game.Press(Key.K);
        game.Run(2);
        var bar = game.Hands.PowerBooster!.Bar;
        var (good, charged) = (bar.Good, bar.Power);
        Assert.False(striker.HasBall);
        defender.SetPosition(new(92, 0, 4), useDefaultY: true);
        game.RunUntil(() => striker.HasBall);
        game.Run(2);
        Assert.Equal(good, bar.Good);
        Assert.True(bar.Power > charged);
    }

    /// <summary>It flies across the open goal, and would be out of play if he only got it after it has landed.</summary>
    [Fact]
    public void A_rebound_in_front_of_the_goal_is_meant_for_a_shot_and_not_for_a_cross()
    {
        using var game = new Kickabout(swipe: false, new Vector2(88, 14));
        game.Roll(new(92, -6), default);
        game.Ball.BounceOffBody(game.Opponent!);
        game.Ball.Object.Need<Body>().Velocity = new(8, 12, 25);
        game.Press(Key.K);
        game.RunUntil(() => game.Hands.Kicks.AwaitsShot);
        Assert.False(game.Hands.Kicks.IsCross);
    }

    /// <summary>The key was pressed during a tackle in the opponents' penalty area, for the ball that it is to win.</summary>
    [Fact]
    public void No_shot_is_charged_while_an_opponent_has_the_ball()
    {
        using var game = new Kickabout(swipe: false, new Vector2(80, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(86, 0)));
        man.SetTackleTarget(carrier);
        man.TacklePlayer(slide: false);
        game.Press(Key.K);
        game.Run(2);
        Assert.True(carrier.HasBall && game.Hands.PowerBooster!.IsHidden);
        carrier.GiveBall(null);
        carrier.SetPosition(new(0, 0, 40), useDefaultY: true);
        game.Run(1);
        Assert.False(game.Hands.PowerBooster!.IsHidden);
    }

    /// <summary>He has already let go of the key, or still holds it, or has swiped.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_bar_says_so_if_an_opponent_cuts_out_the_pass(bool holds, bool swipes)
    {
        using var game = new Kickabout(swipes, new(50, 20), new(80, -10));
        var opponent = game.Oppose(new(0, 0));
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(game.Friends[1]!, overridePassPosition: false, default, 0.4f);
        game.RunUntil(() => game.Kicks.Count > 0);
        if (swipes) game.Swipe(game.OnScreen(game.Friends[1]!.Position), game.OnScreen(new(PitchSize.GoalLine, 0, 0)), 8);
        else game.Press(Key.K);
        game.Run(10);
        if (!holds) game.Release(Key.K);
        game.Run(2);
        opponent.GiveBall(game.Ball);
        game.Run(3);
        var booster = game.Hands.PowerBooster!;
        Assert.Equal((false, "Your rival was faster"), (booster.IsHidden, booster.Bar.Verdict.Read()));
    }

    /// <summary>The pass comes from the near side, where the bar is.</summary>
    [Fact]
    public void The_ball_can_be_seen_behind_the_bar()
    {
        using var game = new Kickabout(swipe: false, new(80, -30), new(80, 10));
        var striker = game.Friends[1]!;
        game.GiveBall(game.Friends[0]!);
        game.Friends[0]!.PassBall(striker, overridePassPosition: false, default, 0.4f);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Press(Key.K);
        var bar = game.Hands.PowerBooster!.Bar;
        float least = 1;
        game.RunUntil(() =>
        {
            least = Math.Min(least, bar.Alpha);
            return striker.HasBall;
        });
        Assert.InRange(least, 0, 0.5f);
    }
}
