using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The controller of a practice scene. There is none in a match.</summary>
public partial class PratciseGame : GameBase
{
    private static readonly Slot<PratciseGame> s_instance = new();

    public static PratciseGame? Instance { get => s_instance.Value; protected set => s_instance.Value = value; }

    public PratciseGameMode Mode { get; set; }
    public virtual bool CanShoot => true;
    /// <summary>The level is neither over nor decided.</summary>
    public virtual bool CanAcceptBall => true;

    /// <summary>Nothing goes on before the player has tapped.</summary>
    public virtual bool WaitForTap => false;
    /// <summary>The level's hint lies over the pitch.</summary>
    public virtual bool IsHintShown => false;
    public virtual bool IsResultUIHidden() => true;
    public virtual BaseCareerDefinition? CareerDef => null;

    /// <summary>A level may fix the squared distance by which the speed of a swiped shot is chosen.</summary>
    public virtual bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = 10000;
        return false;
    }

    /// <summary>The ball went into a goal, behind a goal line or over a touch line.</summary>
    public virtual void UpdateBallFlags(bool goal, bool behindGoal, bool aut) { }

    public TackleLine? TackleLine { get; init; }
    public PenaltyArrow? ShootingArrow { get; init; }
    public BallOwner? ControlledPlayer { get; protected set; }
    /// <summary>Yaw and elevation of the aiming arrow.</summary>
    public Vector2 ShootingAngle { get; protected set; }

    public void UpdateShootingArrow(float x, float y)
    {
        if (ShootingArrow == null) return;
        float step = Time.Delta * Core.ShootingArrowMovementSpeed;
        SetShootingArrow(ShootingAngle.X + step * x, ShootingAngle.Y + step * y);
    }

    public void SetShootingArrow(float x, float y)
    {
        if (ShootingArrow is not { } arrow) return;
        ShootingAngle = new(arrow.ClampX(x), arrow.ClampY(y));
        arrow.SetValues(ShootingAngle.X, ShootingAngle.Y);
    }

    /// <summary>Where a corner level takes its corner; none in other levels.</summary>
    public virtual (FieldSide Side, StadiumCornerSide Corner)? CornerSides => null;

    public virtual void SwitchControlledPlayer(BallOwner player, bool ignoreTimer, bool force) { }
    /// <summary>The kick of the level has been taken.</summary>
    public virtual void NextStage() { }

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance ??= this;
    }
}
