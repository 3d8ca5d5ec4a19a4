using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Levels;

public class ChallengeRunTests
{
    private const int CoinRush = 3, Coins = 12;

    [Fact]
    public void The_clock_stands_when_the_last_coin_has_won_the_run()
    {
        using var host = new Host(new() { Seed = 5, Scenes = SceneTable.Create() });
        GameInfo.Instance.SetLevelsDebugGame(CoinRush);
        host.Scenes.Open("level", PracticeScene.Create);
        Pass(host, () => PratciseGame.Instance is { WaitForTap: true });
        var level = PratciseGame.Instance!;
        host.Input.ReportKey(Key.Enter, true);
        Pass(host, () => level.Data is { IsDecided: false });
        host.Input.ReportKey(Key.Enter, false);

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

    private static void Pass(Host host, Func<bool> until)
    {
        for (int frames = 0; !until() && frames < 1200; frames++) host.Frame();
        Assert.True(until());
    }
}
