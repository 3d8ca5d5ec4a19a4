using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One section of an obstacle course with everything on it. The race is notified by its zones and tells it what has happened.</summary>
public class Obstacle : Component
{
    protected const int Reward = 1, Hurts = -1;
    protected const int EachGives = 100;

    private const float ConeMass = 0.4f;

    private LevelChallengeType _challengeType;
    private Target[] _cones = [];

    public ObstacleType ObstacleType { get; private init; }
    public GameObject[] Waypoints { get; private set; } = [];
    public PratciseCheckpoint[] GoodCheckpoints { get; private set; } = [];
    public PratciseCheckpoint[] BadCheckpoints { get; private set; } = [];
    public Target[] Targets { get; private set; } = [];
    public Gate? Gate { get; private set; }
    /// <summary>The player who has to get past it.</summary>
    protected GameObject Runner { get; private set; } = null!;
    /// <summary>Maximum number of points to be scored here.</summary>
    public virtual int MaxScore => EachGives * GoodCheckpoints.Length;

    internal static Obstacle Of(LayoutThing thing)
    {
        var type = Enum.Parse<ObstacleType>(thing.Type);
        return thing.Script switch
        {
            nameof(ObstacleAroundCones) => new ObstacleAroundCones { ObstacleType = type },
            nameof(ObstacleCoins) => new ObstacleCoins { ObstacleType = type },
            nameof(ObstacleCoins2) => new ObstacleCoins2 { ObstacleType = type },
            nameof(ObstacleDummies) => new ObstacleDummies { ObstacleType = type },
            nameof(ObstacleMinigoal) => new ObstacleMinigoal { ObstacleType = type },
            nameof(ObstacleRotator) => new ObstacleRotator { ObstacleType = type },
            nameof(Obstacle) => new Obstacle { ObstacleType = type },
            _ => throw new InvalidDataException($"There is no obstacle \"{thing.Script}\"."),
        };
    }

    /// <summary>Called once, when the level has been placed.</summary>
    public virtual void Setup(LevelGround ground, LevelChallengeType challengeType, GameObject runner)
    {
        (_challengeType, Runner) = (challengeType, runner);
        Waypoints = Mine(ground, "waypoints");
        GoodCheckpoints = [.. Mine(ground, "goodCheckpoints").Select(thing => thing.Need<PratciseCheckpoint>())];
        BadCheckpoints = [.. Mine(ground, "badCheckpoints").Select(thing => thing.Need<PratciseCheckpoint>())];
        Targets = [.. Mine(ground, "targets").Concat(Mine(ground, "enemyPanaks")).Select(thing => Target.Of(thing))];
        _cones = [.. BadCheckpoints.Where(static zone => zone.CheckpointType == CheckpointType.Cone).Select(static zone => Loosen(zone.Object))];
        if (Mine(ground, "gate") is not [var barrier, ..]) return;
        Gate = barrier.Add(new Gate());
        Gate.SetDefaultPos(barrier.WorldPosition, barrier.WorldRotation);
    }

    /// <summary>Lets a player who runs into a cone send it flying.</summary>
    private static Target Loosen(GameObject cone)
    {
        cone.Add(PropBody.Cone());
        return Target.Of(cone, ConeMass);
    }

    /// <summary>The things in this section.</summary>
    protected GameObject[] Mine(LevelGround ground, string field) => [.. ground.All(field).Where(thing => thing.GetInParents<Obstacle>() == this)];

    /// <summary>Called before each attempt.</summary>
    public virtual void ResetAll()
    {
        bool rewards = _challengeType is LevelChallengeType.Time or LevelChallengeType.Score || ObstacleType is ObstacleType.Coins or ObstacleType.Minigoal;
        foreach (var good in GoodCheckpoints)
        {
            good.Object.Active = rewards;
            good.IntData = Reward;
            good.WhiteColors();
        }
        foreach (var bad in BadCheckpoints)
        {
            bad.Object.Active = true;
            if (bad.IntData >= 0) bad.IntData = Hurts;
            bad.SetAlpha(PratciseCheckpoint.UsualOutline, PratciseCheckpoint.UsualFill, 1);
            bad.RedColors();
        }
        foreach (var cone in _cones) cone.ResetPosition();
        foreach (var target in Targets)
        {
            target.ResetPosition();
            target.Object.Need<PratciseCheckpoint>().IntData = Hurts;
            PracticeProps.Paint(target.Object, isStruck: false);
        }
        Gate?.ResetPosition();
    }

    /// <summary>Called every frame during an attempt.</summary>
    public virtual void UpdateAll() { }

    /// <summary>Called when a player has run into one of its dummies.</summary>
    public void PanakHit(PratciseCheckpoint dummy) => PracticeProps.Paint(dummy.Object, isStruck: true);

    /// <summary>Called when one of its rewards has been collected.</summary>
    public virtual void UpdateObstacle() { }

    /// <summary>Called when the section is done, successfully or not.</summary>
    public virtual void ObstacleState(bool fail) { }

    /// <summary>Opens the way, and shows that it is open.</summary>
    protected void Open()
    {
        if (BadCheckpoints is not [{ IntData: Hurts } across, ..]) return;
        across.IntData = 0;
        across.GreenColors(false);
        Gate?.GateDown();
    }
}
