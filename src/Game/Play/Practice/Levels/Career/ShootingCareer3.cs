using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The target drifts across the goal. In button mode, the shooter has the ball at his feet; in gesture mode, it is a free kick.</summary>
internal sealed class ShootingCareer3 : ShotFromSpot
{
    private const float Turned = -30, Wide = 20;

    private SetPieceKit _kick = null!;
    private GameObject _ballSpot = null!;
    private Vector3 _usualSpot;
    private PratciseCheckpoint _target = null!;
    private Drift _drift = null!;
    private bool _isKick;

    protected override float MaxPower => 0.75f;
    /// <summary>He looks past the goal, or he would often hit the target without aiming.</summary>
    protected override Vector3 Aim => Goal with { Z = Chance.Range(0, 2) == 0 ? Wide : -Wide };

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _target = Ground.Zone("targetCheckpoint");
        _drift = _target.Object.Add(new Drift { Speed = 0 });
        (_kick, _ballSpot) = (new(Ground), Ground.One("ballPosition"));
        _usualSpot = _ballSpot.WorldPosition;
    }

    public override void Adapt() => Restart(first: true);

    public override void Restart(bool first)
    {
        if (first) Choose(PratciseGame.ByGestures);
        base.Restart(first);
        if (_isKick)
        {
            _ballSpot.Rotation = Geometry.Yaw(Geometry.YawOf(Goal - Spot));
            _kick.Prepare(Shooter, Spot - _usualSpot);
        }
        _target.GreenColors(false);
        _drift.Scatter();
    }

    private void Choose(bool isKick)
    {
        _isKick = isKick;
        _drift.Speed = isKick ? 2 : 3;
        // In open play the camera is off to one side, so the target is turned towards it.
        _target.Object.Angles = new(0, isKick ? 0 : Turned, 0);
        Shooter.Controller?.LockMovement(!isKick);
        Hands.SetSwipeClampType(isKick ? SwipeClampType.DownUp : SwipeClampType.LeftRight);
        if (isKick)
        {
            Ball.Movement.SetShotHeightLerpValues(4, 13);
            Ball.Movement.SetShotAnglePowerMod(0.8f);
            return;
        }
        Ball.Movement.ResetShotHeightLerpValues();
        Ball.Movement.ReetShotAnglePowerMod();
        Pratcise.PenaltyArrow?.Hide();
        SetPieceKit.OpenPlay(kicks: false);
        Watch(Core.CameraModeDefault, Ground.One("playerPos"));
        Eye.Freeze();
    }

    public override void Next()
    {
        if (_isKick) _kick.Next();
        else base.Next();
    }

    public override bool IsGoalWanted => false;
    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { } zone ? zone == _target : base.Wants(thing, isSolid);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsBall(soccerPlayer)) Decide(won: checkpoint == _target || _drift.IsSeenBehind(Ball.Position), why: _drift.MissOf(Ball.Position));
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
