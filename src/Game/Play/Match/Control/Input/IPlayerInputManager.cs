namespace Vantrel.Kickvale;

/// <summary>What the on-screen stick tells the player's hands.</summary>
public interface IPlayerInputManager
{
    /// <summary>The stick is held. Comes in each frame.</summary>
    void JoyStickEvent();
    /// <summary>Keys or a gamepad steer. Comes in each frame.</summary>
    void GamepadEvent();
    AbstractController? CurrentController { get; }
    /// <summary>Nothing steers any more.</summary>
    void ControllerUp();
}
