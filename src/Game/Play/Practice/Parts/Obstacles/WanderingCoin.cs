using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A single coin that moves from spot to spot. When the player is close, a blue coin shows where it will go next.</summary>
internal abstract class WanderingCoin : CoinObstacle
{
    private const float Clear = 2, Shows = 7;

    private GameObject _next = null!;
    private Fading _announced = null!;

    /// <summary>In the order in which the coin visits them.</summary>
    protected GameObject[] Spots { get; set; } = [];
    protected override int All => Spots.Length;
    private PratciseCheckpoint Present => GoodCheckpoints[0];

    public override void Setup(LevelGround ground, LevelChallengeType challengeType, GameObject runner)
    {
        base.Setup(ground, challengeType, runner);
        _next = Mine(ground, "ghostCoin")[0];
        _next.Add(new Coin { BlockCoin = false });
        _announced = new(_next);
    }

    public override void ResetAll()
    {
        base.ResetAll();
        MoveOn();
    }

    private void MoveOn()
    {
        Place(Present.Object, Spots[Collected]);
        Present.IntData = Reward;
        Present.Object.Active = true;
        _next.Active = Collected + 1 < All;
        if (_next.Active) Place(_next, Spots[Collected + 1]);
    }

    private static void Place(GameObject coin, GameObject spot)
    {
        coin.WorldPosition = spot.WorldPosition with { Y = coin.WorldPosition.Y };
        coin.Need<Coin>().InitCoin();
    }

    public override void UpdateAll()
    {
        base.UpdateAll();
        float far = Vector3.Distance(Runner.WorldPosition with { Y = 0 }, Present.Object.WorldPosition with { Y = 0 });
        _announced.Opacity = 1 - Geometry.InverseLerp(Clear, Shows, far);
    }

    public override void UpdateObstacle()
    {
        base.UpdateObstacle();
        if (Collected < All) MoveOn();
    }

    public override void ObstacleState(bool fail)
    {
        base.ObstacleState(fail);
        // The cones around the coins are no longer needed.
        foreach (var cone in BadCheckpoints.Where(static zone => zone.CheckpointType == CheckpointType.Cone)) cone.Object.Active = false;
    }
}
