namespace Vantrel.Kickvale;

/// <summary>The coin leads around the cones, always along the same path.</summary>
internal sealed class ObstacleAroundCones : WanderingCoin
{
    public override void Setup(LevelGround ground, LevelChallengeType challengeType, Engine.GameObject runner)
    {
        base.Setup(ground, challengeType, runner);
        Spots = Mine(ground, "pattern");
    }
}
