using System.Numerics;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>A trick in front of the goalkeeper leaves him standing. Then the goal is open.</summary>
internal sealed class TrickCareer4 : TrickToGoal
{
    private const float Near = 5, KeeperPace = 0.85f;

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
