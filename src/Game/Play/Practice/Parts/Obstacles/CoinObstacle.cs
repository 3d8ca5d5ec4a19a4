/*
 * Keeps the count of collected coins and mirrors it on the signs and the gate's bars. ResetAll
 * starts it at zero, UpdateObstacle raises it by one per coin, and reaching All leads to
 * ObstacleState, which recolours the signs and opens the way. Derived classes supply All and place
 * the coins.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Coins in front of a gate. Each one makes a bar of the gate disappear; the last one opens it.</summary>
internal abstract class CoinObstacle : Obstacle
{
    private const float Darkest = 0.67f;

    private GameObject[] _blockades = [];
    private Text3D[] _signs = [];

    protected int Collected { get; private set; }
    /// <summary>Number of coins to collect.</summary>
    protected abstract int All { get; }
    /// <summary>
    /// Based on All instead of the number of checkpoints, because a wandering coin is one
    /// checkpoint collected several times.
    /// </summary>
    public sealed override int MaxScore => EachGives * All;

    public override void Setup(LevelGround ground, LevelChallengeType challengeType, GameObject runner)
    {
        base.Setup(ground, challengeType, runner);
        _blockades = Mine(ground, "blockades");
        for (int i = 0; i < _blockades.Length; i++)
        {
            // The cast avoids integer division, which would make all bars equally dark.
            _blockades[i].GetInChildren<MeshRenderer>()!.Values.Set("colour", new Vector3(Geometry.Lerp(Darkest, 1, (float)i / _blockades.Length)));
        }
        _signs = [.. Mine(ground, "text").Concat(Mine(ground, "text2")).Select(sign => sign.GetInChildren<Text3D>()!)];
        foreach (var coin in GoodCheckpoints) coin.Object.Add(new Coin { BlockCoin = false });
    }

    public override void ResetAll()
    {
        base.ResetAll();
        Collected = 0;
        Show(SKColors.White);
    }

    private void Show(SKColor color)
    {
        foreach (var sign in _signs) (sign.Text, sign.Color) = ($"{Collected}/{All}", color);
        // Bars vanish from the end of the array: with 5 bars and 2 coins, bars 0 to 2 remain.
        for (int i = 0; i < _blockades.Length; i++) _blockades[i].Active = i < _blockades.Length - Collected;
    }

    public override void UpdateObstacle()
    {
        Collected++;
        Show(SKColors.White);
        // Comes after Show, so that the final colour replaces the white.
        if (Collected == All) ObstacleState(fail: false);
    }

    public override void ObstacleState(bool fail)
    {
        Show(fail ? PracticeProps.Red : PracticeProps.Green);
        Open();
    }
}
