using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The target drifts across the goal. In button mode, the shooter has the ball at his feet; in gesture mode, it is a free kick.</summary>
public sealed class ShootingCareer3 : ShotFromSpot
{
    private const float Turned = -30;

    /// <summary>Null in button mode.</summary>
    private SetPieceKit? _kick;
    private GameObject _ballSpot = null!;
    private Vector3 _usualSpot;
    private PratciseCheckpoint _target = null!;
    private Drift _drift = null!;

    protected override float MaxPower => 0.75f;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _target = Ground.Zone("targetCheckpoint");
        _drift = _target.Object.Add(new Drift { Speed = Game.Swipe ? 2 : 3 });
        if (!Game.Swipe)
        {
            // The camera is off to one side, so the target is turned towards it.
            _target.Object.Angles = new(0, Turned, 0);
            return;
        }
        (_kick, _ballSpot) = (new(Ground), Ground.One("ballPosition"));
        _usualSpot = _ballSpot.WorldPosition;
        Shooter.Controller?.LockMovement(false);
        Hands.SetSwipeClampType(SwipeClampType.DownUp);
        Ball.Movement.SetShotHeightLerpValues(4, 13);
        Ball.Movement.SetShotAnglePowerMod(0.8f);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        if (_kick != null)
        {
            _ballSpot.Rotation = Geometry.Yaw(Geometry.YawOf(Goal - Spot));
            _kick.Prepare(Shooter, Spot - _usualSpot);
        }
        _target.GreenColors(false);
        _drift.Scatter();
    }

    public override void Next()
    {
        if (_kick == null) base.Next();
        else _kick.Next();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsBall(soccerPlayer)) Decide(won: checkpoint == _target);
    }

    /// <summary>If the ball is in the goal, the target decides.</summary>
    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (!goal) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _target.PlayParticles();
        else _target.RedColors();
    }
}
