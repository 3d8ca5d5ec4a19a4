/*
 * Labels one player of the user's team with a text supplied from outside. Until SetPlayerName has
 * been called, UpdateActive returns early and no one is tracked; afterwards it chooses the player,
 * and OnLateFrame keeps the label with him.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Shows the name the user has chosen for himself below the player he controls in a level. Without a name, nothing is shown.</summary>
public sealed class PlayerNameDisplayDC : NameDisplay
{
    private BallOwner? _trackedPlayer;
    private bool _hasName;

    public static (Canvas Canvas, PlayerNameDisplayDC Display) Create()
    {
        var player = new NamePlate { Active = false };
        var canvas = new Canvas("name") { TakesPointer = false, Children = [player] };
        var display = new PlayerNameDisplayDC { Canvas = canvas, PlayerName = player };
        canvas.Add(display);
        return (canvas, display);
    }

    public void SetPlayerName(string name)
    {
        PlayerName.Text = name;
        _hasName = true;
        // Has to follow the flag, or UpdateActive would return at once and the name would wait for
        // its next call.
        UpdateActive();
    }

    protected override void UpdateActive()
    {
        if (!_hasName) return;
        // The user's man on the ball comes first. If an opponent or nobody has it, the controlled
        // player is named instead.
        _trackedPlayer = !CameraIsValid ? null
            : Ball.Instance?.Owner is { ParentTeam.IsPlayerControlled: true } owner ? owner
            : GameBase.Current.ControlledPlayer;
        PlayerName.Active = _trackedPlayer is not null;
    }

    protected override void OnLateFrame()
    {
        if (_trackedPlayer is not { } player) return;
        Place(PlayerName, player, player.Type == FieldObjectType.Goalkeeper ? GkPositionOffset : PositionOffset);
        MakeRoom(PlayerName, player);
    }
}
