using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Coins lie about before a gate. Each opens a bar of it, the last one the gate.</summary>
public sealed class ObstacleCoins : Obstacle
{
    private const float Deep = 10, Side = 7.5f, Apart = 5;

    private GameObject[] _blockades = [];
    private Text3D[] _signs = [];
    private int _collected;

    public override void Setup(LevelGround ground, LevelChallengeType challengeType)
    {
        base.Setup(ground, challengeType);
        _blockades = Mine(ground, "blockades");
        _signs = [.. Mine(ground, "text").Concat(Mine(ground, "text2")).Select(sign => sign.GetInChildren<Text3D>()!)];
        foreach (var coin in GoodCheckpoints) coin.Object.Add(new Coin { BlockCoin = false });
    }

    public override void ResetAll()
    {
        base.ResetAll();
        _collected = 0;
        Show(SKColors.White);
        for (int i = 0; i < GoodCheckpoints.Length; i++)
        {
            var coin = GoodCheckpoints[i].Object;
            coin.Position = SpotPlacer.Draw(() => new(Chance.Range(-Deep, 0), coin.Position.Y, Chance.Range(-Side, Side)), Apart, GoodCheckpoints.Take(i).Select(other => other.Object.Position));
            coin.Need<Coin>().InitCoin();
        }
    }

    private void Show(SKColor color)
    {
        foreach (var sign in _signs) (sign.Text, sign.Color) = ($"{_collected}/{GoodCheckpoints.Length}", color);
        for (int i = 0; i < _blockades.Length; i++) _blockades[i].Active = i < _blockades.Length - _collected;
    }

    public override void UpdateObstacle()
    {
        _collected++;
        Show(SKColors.White);
        if (_collected == GoodCheckpoints.Length) ObstacleState(fail: false);
    }

    public override void ObstacleState(bool fail)
    {
        Show(fail ? PracticeProps.Red : PracticeProps.Green);
        Open();
    }
}
