/*
 * Heads for the nearest coin whose checkpoint has IntData 1, choosing again every frame, and
 * dodges only where the layout has false coins.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class CollectCoinsCareerPlan : RunPlan
{
    public override void Win()
    {
        var coins = new List<Coin>();
        Ground.Root.GetAllInChildren(coins);
        // MinBy needs at least one match here: Vector3 cannot be null.
        var next = coins.Where(static coin => coin.Object.Need<PratciseCheckpoint>().IntData == 1).Select(static coin => coin.Object.WorldPosition)
            .MinBy(coin => Vector3.Distance(coin, Me.Position));
        // Without anything to avoid, he needs no plan.
        if (Zones("falseCoins").Length > 0) Dodge(next);
        else Hands.RunTo(next);
    }

    public override void Lose() => Hands.RunTo(new(0, 0, 60));
}
