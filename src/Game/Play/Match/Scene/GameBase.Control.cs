using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Which player the user controls, and the controls for it.
public abstract partial class GameBase
{
    private static readonly HostLocal<Signal<BallOwner>> s_playerSwitched = new(() => new());

    /// <summary>The user has switched to another player.</summary>
    public static Signal<BallOwner> PlayerSwitched => s_playerSwitched.Value;

    public bool PlayerCanControl { get; init; } = true;
    public BallOwner? ControlledPlayer { get; protected set; }

    /// <summary>The markers over the controlled player, the team-mate who would get his pass, and an opponent on the ball.</summary>
    public PlayerSelector? PlayerSelector { get; init; }
    public PlayerSelector? ReceiverSelector { get; init; }
    public PlayerSelector? EnemyPlayerSelector { get; init; }
    public TackleLine? TackleLine { get; init; }
    public PenaltyArrow? PenaltyArrow { get; init; }

    /// <summary>Markers are only useful when the camera looks from the side.</summary>
    protected void ShowMarkers(bool shown)
    {
        PlayerSelector?.Show(shown);
        EnemyPlayerSelector?.Show(shown);
    }

    /// <summary>Whether the user's player is in a duel with a dribbler.</summary>
    internal bool IsDuel => ControlledPlayer is SoccerPlayer { IsUsersDuel: true };

    /// <summary>Whether this player is on the user's team and not a stand-in.</summary>
    private static bool IsPlayable(BallOwner player) =>
        player is { ParentTeam.IsPlayerControlled: true } and not { Type: FieldObjectType.Goalkeeper, IsDummy: true };

    /// <param name="force">Even if that player is already selected.</param>
    public virtual void SwitchControlledPlayer(BallOwner player, bool ignoreTimer, bool force)
    {
        if (!PlayerCanControl) PlayerSelector?.SetAnchor(null);
        // A pass within the other team leaves the marker where it is. After a goal no player is controlled, although the last one is still
        // remembered.
        if (!PlayerCanControl || !IsPlayable(player) || (player == ControlledPlayer && player.IsPlayerControlled && !force)) return;
        TurnOffControlledPlayer();
        player.SetIsPlayerControlled(true);
        if (player.Controller is { } controller)
        {
            controller.EnableArrow(ShowsArrow(player));
            controller.Indicators?.SetIsTackler(true);
            controller.SmeroveSipky?.ToggleSipkaEnabled(true);
        }
        ControlledPlayer = player;
        PlayerSelector?.SetAnchor(IsPenalty ? null : player.Controller?.SelectorTransform);
        PlayerSwitched.Raise(player);
    }

    /// <summary>Whether an arrow at the player's feet shows his running direction.</summary>
    protected virtual bool ShowsArrow(BallOwner player) => true;

    public void TurnOffControlledPlayer()
    {
        if (ControlledPlayer is not { IsDestroyed: false } player) return;
        player.ClearFocus();
        player.SetIsPlayerControlled(false);
        player.Controller?.EnableArrow(false);
        player.Controller?.Indicators?.Hide();
        PlayerSelector?.SetAnchor(null);
    }

    /// <summary>The user takes control of any player of his team who gets the ball; an opponent on the ball gets a marker.</summary>
    protected virtual void OnBallOwnerChanged(BallOwner? owner)
    {
        bool isMarked = owner is { Type: FieldObjectType.FieldPlayer, ParentTeam.IsPlayerControlled: false };
        EnemyPlayerSelector?.SetAnchor(isMarked ? owner!.Controller?.SelectorTransform : null);
        if (owner is { ParentTeam.IsPlayerControlled: true }) SwitchControlledPlayer(owner, ignoreTimer: true, force: false);
    }

    // ---- What kicks are for ----------------------------------------------------------------------------------------

    /// <summary>Whether a ball in the goal is a success.</summary>
    public virtual bool IsGoalWanted => true;

    /// <summary>Whether a kick that flies from one point to the next succeeds or fails on the way; null if it flies on.</summary>
    public virtual bool? JudgePath(Vector3 from, Vector3 to) => null;

    /// <summary>Whether the user is asked to tap this team-mate, or this point on the pitch, and need not wait for the right moment.</summary>
    public virtual bool AsksFor(SoccerPlayer? mate, Vector3 point) => false;

    // ---- Aiming ----------------------------------------------------------------------------------------------------

    /// <summary>Yaw and elevation of the aiming arrow.</summary>
    public Vector2 ShootingAngle { get; private set; }

    /// <summary>Turns the aiming arrow of a set piece with the stick.</summary>
    public void UpdateShootingArrow(float x, float y)
    {
        if (Moment is Moment.Open or Moment.Save) return;
        // Also when playing with gestures.
        if (x != 0 || y != 0) OfferShootingArrow();
        float step = Time.Delta * Core.ShootingArrowMovementSpeed;
        SetShootingArrow(ShootingAngle.X + step * (PenaltyArrow?.Turns(x) ?? x), ShootingAngle.Y + step * y);
    }

    /// <summary>Shows the arrow to a user who has begun to play with keys or a gamepad.</summary>
    public void OfferShootingArrow()
    {
        if (PenaltyArrow is { IsShown: false }) ShowShootingArrow();
    }

    /// <summary>Set pieces that are played to team-mates also show how far the ball will go.</summary>
    protected void ShowShootingArrow() => PenaltyArrow?.Show(true, showAimLine: Moment is Moment.Corner or Moment.ThrowIn or Moment.GoalKick);

    public void SetShootingArrow(float x, float y, bool noClamp = false)
    {
        ShootingAngle = noClamp || PenaltyArrow is not { } arrow ? new(x, y) : new(arrow.ClampX(x), arrow.ClampY(y));
        PenaltyArrow?.SetValues(ShootingAngle.X, ShootingAngle.Y);
    }
}
