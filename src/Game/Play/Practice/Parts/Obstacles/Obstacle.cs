using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One stretch of an obstacle course with everything that stands on it. The race hears of its zones and tells it what has happened.</summary>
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
    /// <summary>Whom it is for.</summary>
    protected GameObject Runner { get; private set; } = null!;
    /// <summary>The points that can be got here.</summary>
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

    /// <summary>Once, when the level has been placed.</summary>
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

    /// <summary>Whoever runs into it sends it flying.</summary>
    private static Target Loosen(GameObject cone)
    {
        cone.Add(PropBody.Cone());
        return Target.Of(cone, ConeMass);
    }

    /// <summary>What stands on this stretch.</summary>
    protected GameObject[] Mine(LevelGround ground, string field) => [.. ground.All(field).Where(thing => thing.GetInParents<Obstacle>() == this)];

    /// <summary>Before each attempt.</summary>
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

    /// <summary>Each frame of an attempt.</summary>
    public virtual void UpdateAll() { }

    /// <summary>Somebody has run into one of its dummies.</summary>
    public void PanakHit(PratciseCheckpoint dummy) => PracticeProps.Paint(dummy.Object, isStruck: true);

    /// <summary>One of its rewards has been taken.</summary>
    public virtual void UpdateObstacle() { }

    /// <summary>The stretch is done, well or badly.</summary>
    public virtual void ObstacleState(bool fail) { }

    /// <summary>The way is free, and looks it.</summary>
    protected void Open()
    {
        if (BadCheckpoints is not [{ IntData: Hurts } across, ..]) return;
        across.IntData = 0;
        across.GreenColors(false);
        Gate?.GateDown();
    }
}
