using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Shots at things that can be knocked over.</summary>
internal abstract class Knockdown : ShotSeries
{
    /// <summary>Below these speeds, a standing target stays up, and one that has fallen is too slow to knock over another one.</summary>
    private const float Stands = 0.1f, Slow = 1;

    private (Vector3 Place, Quaternion Turn)[] _spots = [];
    private GameObject _root = null!;

    protected Target[] Targets { get; private set; } = [];
    protected override IEnumerable<Target> Aims => Targets;
    protected abstract float Mass { get; }
    /// <summary>Whether all of them are put back up before each shot. Otherwise, those that have fallen are gone.</summary>
    protected virtual bool IsRebuilt => ChallengeType == LevelChallengeType.Score;

    protected override bool Stirs => Targets.Any(target => target.IsMoving());
    protected override bool IsCleared => ChallengeType != LevelChallengeType.Score && Targets.All(target => target.IsMarked);

    protected override bool IsCertain =>
        Targets.All(static target => target.IsMarked ? target.Speed < Slow : target.Speed < Stands && !IsBallComing(target));

    private static bool IsBallComing(Target target) =>
        Ball.IsMoving && Vector3.Dot(target.Object.WorldPosition - Ball.Position, Ball.Velocity with { Y = 0 }) > 0;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _root = Ground.One("patternParent");
        var things = Ground.All("pattern");
        _spots = [.. things.Select(thing => (thing.Position, thing.WorldRotation))];
        Targets = [.. things.Select(thing => Target.Of(thing, Mass))];
    }

    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<Target>() != null ? true : base.Wants(thing, isSolid);

    /// <summary>Where the whole formation is this time.</summary>
    protected virtual Vector3 DrawPlace() => _root.WorldPosition;

    protected override void StandUp(bool first)
    {
        if (!first && !IsRebuilt)
        {
            foreach (var target in Targets) target.Object.Active = !target.IsMarked;
            return;
        }
        _root.WorldPosition = DrawPlace();
        for (int i = 0; i < Targets.Length; i++) Targets[i].SetDefaultPos(_root.WorldPosition + _spots[i].Place, _spots[i].Turn);
    }

    /// <summary>Swipes are measured by the farthest target.</summary>
    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = Targets.Select(target => Vector3.DistanceSquared(ballPos, target.Object.WorldPosition with { Y = 0 })).DefaultIfEmpty().Max();
        return refDistance > 0;
    }
}
