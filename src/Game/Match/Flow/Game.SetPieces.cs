using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// What players, ball and hands need to know of restarts.
public partial class Game
{
    public bool IsThrowIn { get; protected set; }
    /// <summary>A goalkeeper prepares his kick.</summary>
    public bool IsKickIn { get; set; }
    /// <summary>A goalkeeper's kick from the hands is under way.</summary>
    public bool WasGK_KickIn { get; set; }
    public bool CanShootPenalty { get; protected set; }
    public bool CanShootCorner { get; protected set; }
    public bool CanShootFreeKick { get; protected set; }
    public virtual bool IsPenaltyShootout => false;
    public virtual bool IsPratciseShootoutTutorialAttack => false;
    public virtual bool IsPratciseShootoutTutorialDefend => false;
    public virtual void SetPratciseShootoutTutorialHand(bool active, bool isAttacking) { }

    /// <summary>The goal at which the current set piece is taken.</summary>
    public FieldSide StandardSide { get; protected set; }
    public StadiumCornerSide CornerSide { get; protected set; }
    protected SoccerPlayer? StandardTaker { get; set; }
    public bool IsStandardTaker(SoccerPlayer player) => StandardTaker == player;

    /// <summary>Yaw and elevation of the aiming arrow.</summary>
    public Vector2 ShootingAngle { get; private set; }

    public void UpdateShootingArrow(float x, float y)
    {
        if (!IsThrowIn && State is not (GameState.PenaltyAttacking or GameState.Corner or GameState.FreeKick or GameState.BrankarKickIn)) return;
        float step = Time.Delta * Core.ShootingArrowMovementSpeed;
        SetShootingArrow(ShootingAngle.X + step * x, ShootingAngle.Y + step * y, noClamp: false);
    }

    public void SetShootingArrow(float x, float y, bool noClamp)
    {
        ShootingAngle = noClamp || PenaltyArrow is not { } arrow ? new(x, y) : new(arrow.ClampX(x), arrow.ClampY(y));
        PenaltyArrow?.SetValues(ShootingAngle.X, ShootingAngle.Y);
    }

    public virtual void PenaltyShotStart(bool attacking) => CanShootPenalty = false;
    public virtual void CornerKickStart() => EndSetPiece();
    public virtual void ThrowStart() => EndSetPiece();
    public virtual void BrankarKickinFinish() => EndSetPiece();

    /// <summary>A goalkeeper strides up to his kick: the cameras get ready.</summary>
    public virtual void OnGoalKick() { }
    /// <summary>The human's goalkeeper kicks the ball out of his hands.</summary>
    public virtual void OnKickOutOfHands(SoccerPlayer keeper) { }
    /// <summary>The ball is in play again.</summary>
    public virtual void ClockStarts() { }

    private void EndSetPiece()
    {
        CanShootCorner = IsThrowIn = IsKickIn = false;
        State = GameState.Match;
    }

    /// <summary>A goal that would stand before the camera can be hidden.</summary>
    public virtual void ToggleBrankaEnabled(bool isLeft, bool shown) { }
}
