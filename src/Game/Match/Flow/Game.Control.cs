using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Whom the human plays.
public partial class Game
{
    private static readonly HostLocal<Signal<BallOwner>> s_playerSwitched = new(() => new());

    /// <summary>The human plays somebody else now.</summary>
    public static Signal<BallOwner> PlayerSwitched => s_playerSwitched.Value;

    /// <summary>The human may play at all.</summary>
    public bool PlayerCanControl { get; init; } = true;
    public BallOwner? ControlledPlayer { get; private set; }

    /// <param name="force">Also where he is played already.</param>
    public virtual void SwitchControlledPlayer(BallOwner player, bool ignoreTimer, bool force)
    {
        if (!PlayerCanControl) PlayerSelector?.SetAnchor(null);
        // A pass among the others leaves the marker where it is.
        if (!PlayerCanControl || player.ParentTeam is not { IsPlayerControlled: true }) return;
        // After a goal nobody is played, although the last one is still known.
        if ((player == ControlledPlayer && player.IsPlayerControlled && !force) || player is { Type: FieldObjectType.Goalkeeper, IsDummy: true }) return;
        TurnOffControlledPlayer();
        player.SetIsPlayerControlled(true);
        if (player.Controller is { } controller)
        {
            controller.EnableArrow(true);
            controller.Indicators?.SetIsTackler(true);
            controller.SmeroveSipky?.ToggleSipkaEnabled(true);
        }
        ControlledPlayer = player;
        OnPlayerSwitched(player, ignoreTimer);
        PlayerSwitched.Raise(player);
    }

    /// <summary>Whoever of the human's team gets the ball is played by him.</summary>
    protected virtual void OnBallOwnerChanged(BallOwner? owner)
    {
        MarkOpponent(owner);
        if (State != GameState.MatchPreview && owner is { ParentTeam.IsPlayerControlled: true }) SwitchControlledPlayer(owner, ignoreTimer: true, force: false);
    }

    /// <summary>The marker over the human's player, and the one over an opponent with the ball.</summary>
    public PlayerSelector? PlayerSelector { get; init; }
    public PlayerSelector? EnemyPlayerSelector { get; init; }

    /// <summary>The hands steer another player from now on.</summary>
    protected virtual void OnPlayerSwitched(BallOwner player, bool ignoreTimer)
    {
        PlayerInputManager.Instance?.SetCurrentController(player.Controller);
        bool isPenalty = State is GameState.PenaltyAttacking or GameState.PenaltyDefending;
        PlayerSelector?.SetAnchor(isPenalty ? null : player.Controller?.SelectorTransform);
    }

    /// <summary>Marks the opponent who has the ball.</summary>
    private void MarkOpponent(BallOwner? owner)
    {
        bool isMarked = owner is { Type: FieldObjectType.FieldPlayer, ParentTeam.IsPlayerControlled: false };
        EnemyPlayerSelector?.SetAnchor(isMarked ? owner!.Controller?.SelectorTransform : null);
    }

    public void TurnOffControlledPlayer()
    {
        if (ControlledPlayer is not { IsDestroyed: false } player) return;
        player.ClearFocus();
        player.SetIsPlayerControlled(false);
        player.Controller?.EnableArrow(false);
        player.Controller?.Indicators?.Hide();
        PlayerSelector?.SetAnchor(null);
    }
}
