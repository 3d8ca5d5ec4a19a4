using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Levels;

public class ChallengeRunTests
{
    private const int CoinRush = 3, ShrinkingGates = 8, Coins = 10;

    [Fact]
    public void The_clock_stands_when_the_last_coin_has_won_the_run()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var level = Begin(host, CoinRush);
        var coin = level.Data!.Ground.Zone("coinTr");
        for (int taken = 0; taken < Coins; taken++)
        {
            Assert.False(level.Data.IsDecided);
            level.Data.UpdateProgress(coin, level.ControlledPlayer!.Object);
            host.Frame();
        }
        float left = level.ActualTime;
        for (int frames = 0; frames < 30; frames++) host.Frame();

        Assert.Equal(3, level.Stars);
        Assert.True(level.Data.IsDecided);
        Assert.Equal(left, level.ActualTime);
    }

    [Fact]
    public void Whoever_is_left_alone_with_the_coins_has_won()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var level = Begin(host, CoinRush);
        level.Data!.UpdateProgressExit(level.Data.Ground.Zone("zoneCheckpoint"), level.TeamB!.Players[0]!.Object);
        Assert.Equal(3, level.Stars);
    }

    [Fact]
    public void A_gate_stands_where_it_was_announced_and_a_lost_ball_loses_the_run()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var level = Begin(host, ShrinkingGates);
        var gate = level.Data!.Ground.Zone("gateTr");
        var announced = level.Data.Ground.One("gateGhostTr").WorldPosition;
        level.Data.UpdateProgress(gate, Ball.Instance!.Object);
        Assert.Equal(announced, gate.Object.WorldPosition);
        Assert.Equal(100, level.ActualScore);

        level.ControlledPlayer!.GiveBall(null);
        Ball.Instance!.Stop();
        Ball.Instance.SetPosition(new(20, 0, 20), useDefaultY: true);
        Pass(host, () => level.Data.IsDecided);
        Pass(host, () => level.Screen!.Result is { IsHidden: false, IsRetryOffered: true });
        Assert.Equal(0, level.Stars);
    }

    /// <summary>A daily challenge in its first attempt.</summary>
    private static PratciseGame Begin(Host host, int id)
    {
        GameInfo.Instance.SetLevelsDebugGame(id);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true });
        host.Input.ReportKey(Key.Enter, true);
        Pass(host, () => PratciseGame.Instance is { Data.IsDecided: false });
        host.Input.ReportKey(Key.Enter, false);
        return PratciseGame.Instance!;
    }

    /// <summary>Three things are to be done for points, with as many tries as one likes.</summary>
    /// <param name="points">What the player had after each of them.</param>
    [Theory]
    [InlineData(new[] { 10 }, true, false, 0)]
    [InlineData(new[] { 10, 40, 70 }, true, true, 2)]
    [InlineData(new[] { 10, 15, 20 }, true, true, 0)]
    [InlineData(new[] { 70 }, false, true, 0)]
    public void Points_are_only_looked_at_when_everything_has_been_done(int[] points, bool succeeds, bool ends, int stars)
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        var (type, asks) = (LevelChallengeType.Score, LevelChallengeTypeFlag.Score | LevelChallengeTypeFlag.Objectives);
        LevelChallengeRank[] ranks = [new() { ButtonThreshold = 30 }, new() { ButtonThreshold = 60 }, new() { ButtonThreshold = 90 }];
        Database.All = Database.All with { DailyChallenges = new() { Levels = [new() { Id = 1, PratciseId = 29, StadiumId = 1, Type = type, TypeFlag = asks, NumObjectives = 3, Ranks = ranks }] } };
        GameInfo.Instance.SetLevelsDebugGame(1);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true });
        var level = PratciseGame.Instance!;

        foreach (int reached in points)
        {
            if (succeeds) level.PratciseSuccess(reached, checkpoint: false, forceWin: false);
            else level.PratciseFailed(reached, checkpoint: false, forceFail: false);
        }
        for (int frames = 0; frames < 90; frames++) host.Frame();

        Assert.Equal((ends, stars), (!level.IsResultUIHidden(), level.Stars));
    }

    private static void Pass(Host host, Func<bool> until)
    {
        for (int frames = 0; !until() && frames < 1200; frames++) host.Frame();
        Assert.True(until());
    }
}
