namespace Vantrel.Kickvale;

/// <summary>What the on-screen stick reports to player input.</summary>
public interface IPlayerInputManager
{
    /// <summary>Called every frame while the stick is held.</summary>
    void JoyStickEvent();
    /// <summary>Called every frame while keys or a gamepad are steering.</summary>
    void GamepadEvent();
    AbstractController? CurrentController { get; }
    /// <summary>Called when steering has ended.</summary>
    void ControllerUp();
}
