/*
 * Judges a free kick by the zone the ball touches, or by its leaving play outside the goal. Init
 * attaches the Drift that moves the target, and each Restart scatters it anew.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A free kick, always from the same spot, at a target that drifts across the goal.</summary>
internal sealed class TargetShootCareer2 : TargetKick
{
    private Drift _drift = null!;

    protected override string TargetName => "targetCheckpoint";

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        // Around the drift's centre at height 3.5, this reach spans heights from 2 to 5.
        _drift = Target.Object.Add(new Drift { Speed = 4, Reach = new(8, 1.5f) });
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        Kick.Prepare(Players[0]);
        Target.GreenColors(false);
        _drift.Scatter();
    }

    public override bool IsGoalWanted => false;
    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { } zone ? zone == Target : base.Wants(thing, isSolid);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsBall(soccerPlayer)) return;
        if (checkpoint == Target) Success();
        else Fail(_drift.MissOf(Ball.Position));
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        // A ball in the goal is left to UpdateProgress, which can tell which zone it touched.
        if (!goal) Fail();
    }
}
