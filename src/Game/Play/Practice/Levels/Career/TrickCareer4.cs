using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// A trick in front of the goalkeeper leaves him standing. Then the goal is open. After the first success, the runner comes from one side, so that he
/// has to find his way to the goalkeeper and the goal again.
/// </summary>
internal sealed class TrickCareer4 : TrickToGoal
{
    private const float Near = 7, KeeperPace = 0.85f, LeastAside = 8, MostAside = 13;

    private SoccerPlayer _keeper = null!;

    private NewBrankarController Gloves => (NewBrankarController)_keeper.Controller!;
    protected override bool Acts => Moves.IsSpecialMove;
    protected override HandState Gesture => HandState.Tap;
    protected override bool IsGoalOpen => false;
    protected override bool MayScore => Done > 0;
    protected override bool IsTimeToAct => Inside == Zones[0] && Vector3.Distance(Runner.Position, _keeper.Position) < Near;
    protected override bool IsTimeToShoot => !Moves.IsSpecialMove && Moves.CanShoot;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _keeper = BringKeeper(TeamB);
        Enemies = [_keeper];
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        if (Pratcise.ActualObjectives > 0)
        {
            float aside = Chance.Range(LeastAside, MostAside) * (Chance.Range(0, 2) == 0 ? -1 : 1);
            Put(Runner, Runner.Position with { Z = aside }, Geometry.YawOf(Vector3.UnitX));
        }
        Beat(false);
        PutBack(_keeper);
        Gloves.SetMaxSpeed(KeeperPace);
    }

    /// <summary>A beaten goalkeeper stands still and doesn't stop the ball.</summary>
    private void Beat(bool beaten)
    {
        Gloves.LockMovement(beaten);
        Gloves.CompleteBlock = beaten;
        if (beaten) _keeper.StopMovement(force: false);
    }

    protected override void Complete(PratciseCheckpoint zone)
    {
        base.Complete(zone);
        Beat(true);
    }

    protected override void Judge()
    {
        base.Judge();
        if (_keeper.HasBall) Fail();
    }
}
