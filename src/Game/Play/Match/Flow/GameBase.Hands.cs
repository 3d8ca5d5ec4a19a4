using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Whom the human plays, and the tools in his hands.
public abstract partial class GameBase
{
    private static readonly HostLocal<Signal<BallOwner>> s_playerSwitched = new(() => new());

    /// <summary>The human plays somebody else now.</summary>
    public static Signal<BallOwner> PlayerSwitched => s_playerSwitched.Value;

    /// <summary>The human may play at all.</summary>
    public bool PlayerCanControl { get; init; } = true;
    public BallOwner? ControlledPlayer { get; protected set; }

    /// <summary>The marker over the human's player, and the one over an opponent with the ball.</summary>
    public PlayerSelector? PlayerSelector { get; init; }
    public PlayerSelector? EnemyPlayerSelector { get; init; }
    public TackleLine? TackleLine { get; init; }
    public PenaltyArrow? PenaltyArrow { get; init; }

    /// <summary>Markers only help where the camera looks from the side.</summary>
    protected void ShowMarkers(bool shown)
    {
        PlayerSelector?.Show(shown);
        EnemyPlayerSelector?.Show(shown);
    }

    /// <summary>Somebody of the human's team, and not a stand-in.</summary>
    private static bool IsPlayable(BallOwner player) => player is { ParentTeam.IsPlayerControlled: true } and not { Type: FieldObjectType.Goalkeeper, IsDummy: true };

    /// <param name="force">Also where he is played already.</param>
    public virtual void SwitchControlledPlayer(BallOwner player, bool ignoreTimer, bool force)
    {
        if (!PlayerCanControl) PlayerSelector?.SetAnchor(null);
        // A pass among the others leaves the marker where it is; after a goal nobody is played, although the last one is still known.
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
        PlayerInputManager.Instance?.SetCurrentController(player.Controller);
        PlayerSelector?.SetAnchor(IsPenalty ? null : player.Controller?.SelectorTransform);
        PlayerSwitched.Raise(player);
    }

    /// <summary>An arrow at his feet shows where he runs.</summary>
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

    /// <summary>Whoever of the human's team gets the ball is played by him; an opponent who has it is marked.</summary>
    protected virtual void OnBallOwnerChanged(BallOwner? owner)
    {
        bool isMarked = owner is { Type: FieldObjectType.FieldPlayer, ParentTeam.IsPlayerControlled: false };
        EnemyPlayerSelector?.SetAnchor(isMarked ? owner!.Controller?.SelectorTransform : null);
        if (owner is { ParentTeam.IsPlayerControlled: true }) SwitchControlledPlayer(owner, ignoreTimer: true, force: false);
    }

    // ---- Aiming ----------------------------------------------------------------------------------------------------

    /// <summary>Yaw and elevation of the aiming arrow.</summary>
    public Vector2 ShootingAngle { get; private set; }

    /// <summary>The stick turns the arrow of a set piece.</summary>
    public void UpdateShootingArrow(float x, float y)
    {
        if (Moment is Moment.Open or Moment.Save) return;
        // Also where gestures are the way to play.
        if ((x != 0 || y != 0) && PenaltyArrow is { IsShown: false }) ShowShootingArrow();
        float step = Time.Delta * Core.ShootingArrowMovementSpeed;
        SetShootingArrow(ShootingAngle.X + step * (PenaltyArrow?.Turns(x) ?? x), ShootingAngle.Y + step * y);
    }

    /// <summary>Whoever plays the ball to his team-mates sees how far it will go.</summary>
    protected void ShowShootingArrow() => PenaltyArrow?.Show(true, showAimLine: Moment is Moment.Corner or Moment.ThrowIn or Moment.GoalKick);

    public void SetShootingArrow(float x, float y, bool noClamp = false)
    {
        ShootingAngle = noClamp || PenaltyArrow is not { } arrow ? new(x, y) : new(arrow.ClampX(x), arrow.ClampY(y));
        PenaltyArrow?.SetValues(ShootingAngle.X, ShootingAngle.Y);
    }
}
