/*
 * Pits the runner against a computer-steered rival who follows his own list of waypoints to his
 * own finish zone. Judge lets the base class update obstacles and clock first, then steers the
 * rival: advance the waypoint if he has arrived, stop for a dummy in his way, or run on. Zone
 * contacts are split by who made them, since the rival's touch may end the race but must not cost
 * the runner points.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A race against somebody on a course of his own, who waits for dummies to pass. It begins with all points; faults cost some.</summary>
public sealed class EnemyRaceCareer : ObstacleRace
{
    private const int AllPoints = 1000, Hurts = -1;
    private const float HisPace = 0.85f, Arrival = 3, Sees = 80, SeesTo = 8;

    private GameObject[] _way = [];
    private PratciseCheckpoint[] _dummies = [];
    private PratciseCheckpoint _hisFinish = null!;
    private int _next;

    private SoccerPlayer Rival => Enemies[0];
    protected override float EyeZ => -5;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Enemies = Bring(TeamB, 1);
        _hisFinish = Ground.Zone("enemyEndCheckpoint");
        _dummies = Ground.Zones("enemyPanaks");
        // The finish comes last, and Judge never steps past it, so _next stays a valid index.
        _way = [.. Obstacles.SelectMany(obstacle => obstacle.Waypoints), _hisFinish.Object];
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        if (ChallengeType == LevelChallengeType.Score) Score(AllPoints);
        Put(Rival, Ground.One("enemyStartPosition"));
        _next = 0;
        _hisFinish.WhiteColors();
    }

    protected override void Judge()
    {
        base.Judge();
        if (IsDecided) return;
        if (_next < _way.Length - 1 && Vector3.Distance(Rival.Position with { Y = 0 }, _way[_next].WorldPosition with { Y = 0 }) < Arrival) _next++;
        if (_dummies.Any(IsInHisWay))
        {
            Rival.Controller?.StopCharacterAfter(0, force: false);
            return;
        }
        Run(Rival, _way[_next].WorldPosition);
        Rival.Controller?.SetMaxSpeed(HisPace);
    }

    private bool IsInHisWay(PratciseCheckpoint dummy)
    {
        var to = (dummy.Object.WorldPosition - Rival.Position) with { Y = 0 };
        // A dummy stops him only within 8 units and less than 80 degrees off his heading, so he
        // ignores those behind him; one he has touched carries 0 and no longer counts.
        return dummy.IntData == Hurts && to.Length() < SeesTo && MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(Rival.Object.Forward), Geometry.YawOf(to))) < Sees;
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided) return;
        if (!Is(soccerPlayer, Rival)) base.UpdateProgress(checkpoint, soccerPlayer);
        else if (checkpoint == _hisFinish) Lose();
        else if (checkpoint.IntData == Hurts) checkpoint.IntData = 0;
    }

    protected override void Touch(PratciseCheckpoint zone)
    {
        base.Touch(zone);
        // Compared after the base has handled the touch; points equal to the lowest threshold
        // still keep the race going.
        if (ChallengeType == LevelChallengeType.Score && Challenge!.GetRank(0) is { } lowest && Points < lowest.Threshold) Lose();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        Rival.Controller?.StopCharacterAfter(0.15f, force: false);
        if (won) _hisFinish.RedColors();
        else _hisFinish.GreenColors(false);
    }
}
