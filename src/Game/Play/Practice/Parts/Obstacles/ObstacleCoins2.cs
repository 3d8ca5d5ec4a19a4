using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The coin visits its spots in a different order each time.</summary>
internal sealed class ObstacleCoins2 : WanderingCoin
{
    public override void Setup(LevelGround ground, LevelChallengeType challengeType, GameObject runner)
    {
        base.Setup(ground, challengeType, runner);
        Spots = Mine(ground, "positions");
    }

    public override void ResetAll()
    {
        Spots = [.. Spots.OrderBy(static _ => Chance.Value)];
        base.ResetAll();
    }
}
