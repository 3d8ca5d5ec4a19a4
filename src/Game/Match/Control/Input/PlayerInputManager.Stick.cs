using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Running, and turning the arrow with which set pieces are aimed.
public sealed partial class PlayerInputManager
{
    /// <summary>Compared with the square of how far the stick is pushed.</summary>
    private const float SpeedMagThreshold = 0.5f;

    private bool _wasOverThreshold, _gamepadEvent;
    private float _x, _y;

    public float GetX() => _x;
    public float GetY() => _y;

    /// <summary>Keys and gamepad steer whether or not the stick is shown, while no finger holds it.</summary>
    private void Steer()
    {
        if (Joystick?.IsJoystickEvent() == true) return;
        if (Input.Axis(PlayKeys.Horizontal) != 0 || Input.Axis(PlayKeys.Vertical) != 0)
        {
            _gamepadEvent = true;
            GamepadEvent();
        }
        else if (_gamepadEvent)
        {
            _gamepadEvent = false;
            ControllerUp();
        }
    }

    public void JoyStickEvent() => Steer(Joystick!.Axes);
    public void GamepadEvent() => Steer(new(Input.Axis(PlayKeys.Horizontal), Input.Axis(PlayKeys.Vertical)));
    public void ControllerUp() => _wasOverThreshold = false;

    private void Steer(Vector2 axes)
    {
        if (!InputEnabled || !CanMove) return;
        (_x, _y) = (axes.X, axes.Y);
        ProcessInputEvent(_x, _y);
    }

    private void ProcessInputEvent(float x, float y)
    {
        if (IsHidden) return;
        bool over = x * x + y * y > SpeedMagThreshold || _wasOverThreshold;
        if (Match is { } match)
        {
            if (match.IsThrowIn || match.State is GameState.PenaltyAttacking or GameState.FreeKick or GameState.BrankarKickIn
                || (match.State == GameState.Corner && HasBall))
            {
                match.UpdateShootingArrow(x, y);
                return;
            }
            bool mayDefend = match.State == GameState.PenaltyDefending || (match.State == GameState.Corner && Player!.ParentTeam is { HasBall: false });
            if (!match.IsPlaying && !mayDefend) return;
        }
        else if (Practice is { Mode: PratciseGameMode.Corner or PratciseGameMode.PenaltyAttacking or PratciseGameMode.FreeKick } practice)
        {
            practice.UpdateShootingArrow(x, y);
            return;
        }
        if (!over || !_canSteer || (x == 0 && y == 0) || View is not { } camera) return;
        // Up is away from the camera, however steeply it looks down, so that diagonals stay diagonals. Controllers take whence he comes.
        var right = Vector3.Transform(Vector3.UnitX, camera.Object.WorldRotation);
        var ahead = Vector3.Transform(new(0, 1, 1), camera.Object.WorldRotation) with { Y = 0 };
        var direction = right * -x + Vector3.Normalize(ahead) * -y;
        CurrentController!.InputMovePlayerTo(Vector3.Normalize(direction with { Y = 0 }), AllowSprint, isDirection: true);
        _wasOverThreshold = true;
    }
}
