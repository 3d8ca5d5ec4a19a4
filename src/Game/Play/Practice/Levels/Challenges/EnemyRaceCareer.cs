using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A race against a rival who waits for dummies to pass. It starts with all points, and faults cost some of them.</summary>
public sealed class EnemyRaceCareer : ObstacleRace
{
    private const int AllPoints = 1000;
    private const float Sees = 80, SeesTo = 5;

    private PratciseCheckpoint[] _dummies = [];

    protected override float EyeZ => -5;
    /// <summary>He only gives his best while he is behind.</summary>
    protected override float HisPace => Runner.Position.X > Rival!.Position.X ? 1 : 0.8f;
    protected override int HisEdge => -3;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _dummies = Ground.Zones("enemyPanaks");
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        Score(AllPoints);
    }

    protected override bool Waits(SoccerPlayer rival)
    {
        foreach (var dummy in _dummies)
        {
            var to = (dummy.Object.WorldPosition - rival.Position) with { Y = 0 };
            if (dummy.IntData == Hurts && to.Length() < SeesTo
                && MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(rival.Object.Forward), Geometry.YawOf(to))) < Sees)
            {
                return true;
            }
        }
        return false;
    }

    protected override void Touch(PratciseCheckpoint zone)
    {
        base.Touch(zone);
        if (ChallengeType == LevelChallengeType.Score && Challenge!.GetRank(0) is { } lowest && Points < lowest.Threshold) Lose(Failure.Touches);
    }
}
