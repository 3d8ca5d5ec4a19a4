using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>What happens to an opponent's kick that passes close by a player.</summary>
public class BlockTests
{
    /// <param name="beside">How far beside him the ball passes, in units.</param>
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
}
