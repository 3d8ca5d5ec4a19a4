using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class CollectCoinsCareerPlan : LevelPlan
{
    public override void Win()
    {
        var coins = new List<Coin>();
        Ground.Root.GetAllInChildren(coins);
        Hands.RunTo(coins.Select(coin => coin.Object.WorldPosition).MinBy(coin => Vector3.Distance(coin, Me.Position)));
    }

    public override void Lose() => Hands.RunTo(new(0, 0, 60));
}
