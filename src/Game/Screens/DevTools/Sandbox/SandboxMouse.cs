using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Chooses and drags players and the ball, and reports clicks on the pitch.</summary>
internal sealed class SandboxMouse : Component
{
    private const float DragsFrom = 8, ChestHeight = 2.5f, BodySize = 2.8f;

    private Vector2 _pressedAt;
    private FieldObject? _held;
    private bool _isPressed, _drags;

    /// <summary>A click on the pitch, and the player under it.</summary>
    public Signal<Vector3, SoccerPlayer?> Clicked { get; } = new();

    protected override void OnFrame()
    {
        if (AiTest.Instance is not { IsReady: true } game || Camera.Main is not { } camera) return;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began) Press(game, camera, touch.Position);
            else if (_isPressed) Drag(game, camera, touch.Position);
            if (!touch.IsOver || !_isPressed) continue;
            _isPressed = false;
            if (!_drags && Meet(camera, touch.Position, 0) is { } place) Clicked.Raise(place, _held as SoccerPlayer);
        }
    }

    private void Press(AiTest game, Camera camera, Vector2 at)
    {
        // The grid on the grass only reacts to the mouse passing over it.
        _isPressed = Host.Current.System<InterfaceSystem>().ElementAt(at) is null or RegionUI;
        (_pressedAt, _drags, _held) = (at, false, null);
        if (!_isPressed || Meet(camera, at, ChestHeight) is not { } chest) return;
        _held = game.AllPlayers.Where(player => Vector3.Distance(player.Position with { Y = ChestHeight }, chest) < BodySize)
            .MinBy(player => Vector3.Distance(player.Position with { Y = ChestHeight }, chest));
        if (_held is null && Ball.Instance is { HasOwner: false } ball && Meet(camera, at, 0) is { } ground
            && Vector3.Distance(ball.Position, ground) < BodySize)
        {
            _held = ball;
        }
    }

    private void Drag(AiTest game, Camera camera, Vector2 at)
    {
        _drags |= Vector2.Distance(at, _pressedAt) > DragsFrom * Host.Current.Screen.Density;
        if (_drags && _held is { } held && Meet(camera, at, 0) is { } place) game.Move(held, place);
    }

    /// <summary>Where the line of sight reaches a height above the pitch.</summary>
    private static Vector3? Meet(Camera camera, Vector2 at, float height)
    {
        var (from, way) = camera.ScreenToRay(at);
        return way.Y < 0 ? from + way * ((height - from.Y) / way.Y) : null;
    }
}
