/*
 * Adds one goalkeeper from team B to the free kick as its sole enemy, and puts him back ahead of
 * each base restart.
 */
namespace Vantrel.Kickvale;

/// <summary>The goal is guarded by a real goalkeeper.</summary>
internal sealed class FreeKickRealGK : FreeKickChallenge
{
    private SoccerPlayer _keeper = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _keeper = BringKeeper(TeamB);
        Enemies = [_keeper];
    }

    public override void Restart(bool first)
    {
        PutBack(_keeper);
        base.Restart(first);
    }
}
