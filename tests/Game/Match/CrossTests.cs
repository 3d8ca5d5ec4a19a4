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

    /// <summary>The marker already stands where it comes down. The user may hold a direction to aim.</summary>
    [Theory]
    [InlineData(25, Key.None, true)]
    [InlineData(25, Key.W, true)]
    [InlineData(25, Key.S, true)]
    [InlineData(5, Key.None, false)]
    public void Only_a_well_timed_header_in_front_of_the_marker_wins_a_high_cross(int held, Key aim, bool wins)
    {
        using var game = new Situation(played: true, rest: -60);
        var (winger, striker, marker) = (game.PutMine(Winger, 80, 52), game.PutMine(Striker, 80, 5), game.PutOther(4, 80, 0));
        Situation.GiveBall(winger);
        winger.GiveBall(null);
        Situation.Ball.SetIsPassed(true);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(80, -4), Steeper: 1.5f));
        SoccerPlayer.HandOver(striker);
        game.RunUntil(() => Situation.Ball.DropsTo(Ball.Crown) is not { Seconds: > 0.5f }, 150);
        var drop = game.At(1, 0).X * Situation.Ball.DropsTo(Ball.Crown)!.Value.Place;
        game.Put(marker, drop.X, drop.Z);
        game.Put(striker, drop.X, drop.Z + 2);
        game.Input.ReportKey(Key.K, true);
        if (aim != Key.None) game.Input.ReportKey(aim, true);
        game.Run(held);
        game.Input.ReportKey(Key.K, false);
        game.RunUntil(() => Situation.Ball.HasOwner, 60);
        Assert.Equal(wins ? striker : marker, Situation.Ball.Owner);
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
