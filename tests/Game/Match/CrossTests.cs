using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public sealed class CrossTests
{
    private const int Striker = 9, Winger = 5;

    /// <summary>He may be marked, but not by somebody who is there before him.</summary>
    [Theory]
    [InlineData(72, 52, 2)]
    [InlineData(84, 46, 20)]
    [InlineData(60, -50, 10)]
    public void From_the_wing_the_key_for_shots_finds_a_team_mate_in_front_of_the_goal(float x, float z, int held)
    {
        using var game = new Situation(played: true, rest: -60);
        var striker = game.PutMine(Striker, 80, 0);
        game.PutOther(4, 84, MathF.Sign(z) * -8);
        Cross(game, game.PutMine(Winger, x, z), held);
        game.RunUntil(() => Situation.Ball.HasOwner, 150);
        Assert.Equal(striker, Situation.Ball.Owner);
    }

    [Fact]
    public void A_cross_with_nobody_in_front_of_the_goal_is_no_shot()
    {
        using var game = new Situation(played: true, rest: -20);
        Cross(game, game.PutMine(Winger, 80, 52), 10);
        Assert.True(Situation.Ball.IsPassed);
        Assert.True(game.Ahead(Situation.Ball.Target) < PitchSize.GoalLine - PitchSize.GoalAreaDepth, $"{Situation.Ball.Target}");
    }

    private static void Cross(Situation game, AiTestPlayer winger, int held)
    {
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Run(2);
        game.Input.ReportKey(Key.K, true);
        game.Run(held);
        game.Input.ReportKey(Key.K, false);
        game.RunUntil(() => !Situation.Ball.HasOwner, 90);
        game.Run(1);
    }
}
