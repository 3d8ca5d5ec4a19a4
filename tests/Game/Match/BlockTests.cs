using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>What happens to an opponent's kick that passes close by a player.</summary>
public class BlockTests
{
    /// <param name="beside">How far to the side of him the ball passes, in units.</param>
    /// <param name="least">How many of 20 kicks from right in front of him he turns away at least, and at most.</param>
    [Theory]
    [InlineData(1.5f, true, false, 11, 20)]
    [InlineData(1.5f, false, false, 5, 17)]
    [InlineData(2.2f, true, false, 2, 13)]
    [InlineData(3.8f, true, false, 0, 0)]
    [InlineData(0.4f, true, true, 20, 20)]
    public void A_kick_meets_the_leg_or_body_next_to_its_line(float beside, bool isPass, bool hasStumbled, int least, int most)
    {
        using var game = new Situation(rest: 60);
        int met = 0;
        for (int i = 0; i < 20; i++)
        {
            game.Clear(60);
            var kicker = game.PutOther(9, 5, 30);
            var man = game.PutMine(5, 0, i % 2 == 0 ? beside : -beside);
            if (hasStumbled) man.SetIsTackled();
            // Until the next frame, the ball would still bounce off anyone who stood in its way before.
            game.Run(1);
            game.Free(kicker, 4, 0, new Vector3(-50, 0, 0));
            Situation.Ball.SetIsPassed(isPass);
            game.Run(8);
            if (Situation.Ball.PreviousOwner == man) met++;
            game.Run(90);
        }
        Assert.InRange(met, least, most);
    }

    /// <summary>The user still holds the key when an opponent comes from the goal and lunges.</summary>
    [Fact]
    public void A_shot_leaves_before_a_tackle_takes_the_ball()
    {
        using var game = new Situation(played: true, rest: -60);
        for (int i = 0; i < 6; i++)
        {
            var shooter = game.PutMine(9, 70, 0);
            for (int frame = 0; frame < 30; frame++)
            {
                game.Clear(-60);
                game.PutMine(9, 70, 0).Controller!.StopCharacter(stopNav: true, force: true);
                if (!shooter.HasBall) Situation.GiveBall(shooter);
                game.Play(shooter);
                game.Run(1);
            }
            game.PutOther(4, 76 + i, 2).Controller!.LookAt(shooter.Position);
            game.Input.ReportKey(Key.K, true);
            game.RunUntil(() => !shooter.HasBall, 60);
            game.Input.ReportKey(Key.K, false);
            Assert.False(shooter.HasBall || PlayerInputManager.Instance!.PowerBooster!.Bar.IsBroken);
        }
    }

    /// <summary>Otherwise, he would shoot again and again until the ball is in.</summary>
    [Fact]
    public void A_shooter_whose_shot_is_blocked_needs_a_moment_before_he_plays_the_ball_again()
    {
        using var game = new Situation(played: true, rest: -60);
        int blocked = 0;
        for (int i = 0; i < 8; i++)
        {
            game.Clear(-60);
            var shooter = game.PutMine(9, 60, 0);
            game.Play(shooter);
            Situation.GiveBall(shooter);
            game.PutOther(4, 64, 0).Controller!.LookAt(shooter.Position);
            shooter.ShootAt(shooter.ParentTeam!.Goal, power: 1);
            game.RunUntil(() => !shooter.HasBall, 60);
            game.Input.ReportKey(Key.K, true);
            game.Run(12);
            if (Situation.Ball.PreviousOwner != shooter) blocked++;
            Assert.Equal(14, game.RunUntil(() => shooter.HasBall, 14));
            game.Input.ReportKey(Key.K, false);
            game.Run(90);
        }
        Assert.InRange(blocked, 4, 8);
    }

    /// <summary>The user's player is still next to him after his shot, and goes for the ball.</summary>
    [Fact]
    public void A_goalkeeper_kicks_the_ball_out_of_his_hands_past_an_opponent_in_front_of_him()
    {
        using var game = new Situation(played: true, rest: 0);
        for (int i = -2; i <= 2; i++)
        {
            game.Clear(0);
            var keeper = game.Others.Brankar!;
            game.Put((AiTestPlayer)keeper, 88, 0).SetAngle(keeper.ParentTeam!.FieldSide == FieldSide.Left ? 90 : 270);
            Situation.Ball.Owner?.GiveBall(null);
            keeper.GiveBall(Situation.Ball, toHands: true);
            game.Game.SetGoalKeeperHasBall();
            var man = game.PutMine(9, 84, i);
            game.Play(man);
            for (int frame = 0; frame < 300 && keeper.HasBall; frame++)
            {
                man.SetPosition(keeper.Position + keeper.Object.Forward * 3, useDefaultY: true);
                game.Run(1);
            }
            game.Run(45);
            Assert.False(man.HasBall || Situation.Ball.PreviousOwner == man);
            game.Run(60);
        }
    }

    /// <summary>The user shoots at once, so his team-mate has no time to leave the way of the ball.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(9)]
    public void A_quick_shot_is_not_stopped_by_a_team_mate(float away)
    {
        using var game = new Situation(played: true, rest: -80);
        var man = game.PutMine(9, 66, 0);
        var mate = game.PutMine(10, 66 + away, 0);
        Situation.GiveBall(man);
        game.Play(man);
        game.Input.ReportKey(Key.K, true);
        game.Run(5);
        game.Input.ReportKey(Key.K, false);
        game.RunUntil(() => !man.HasBall, 40);
        game.Run(20);
        Assert.True(game.Ahead(Situation.Ball.Position) > game.Ahead(mate.Position) + 3);
    }
}
