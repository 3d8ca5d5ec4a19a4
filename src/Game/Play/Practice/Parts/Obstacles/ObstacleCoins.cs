/*
 * Scatters the coins anew at each reset, drawing them one after another.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>All coins are there at once, in different places each time.</summary>
internal sealed class ObstacleCoins : CoinObstacle
{
    private const float Deep = 10, Side = 7.5f, Apart = 5;

    protected override int All => GoodCheckpoints.Length;

    public override void ResetAll()
    {
        base.ResetAll();
        for (int i = 0; i < GoodCheckpoints.Length; i++)
        {
            var coin = GoodCheckpoints[i].Object;
            // Only the coins before this one are passed for spacing, since the later ones still
            // have their places from the previous attempt. The height is kept.
            coin.Position = SpotPlacer.Draw(() => new(Chance.Range(-Deep, 0), coin.Position.Y, Chance.Range(-Side, Side)),
                Apart, GoodCheckpoints.Take(i).Select(other => other.Object.Position));
            coin.Need<Coin>().InitCoin();
        }
    }
}
