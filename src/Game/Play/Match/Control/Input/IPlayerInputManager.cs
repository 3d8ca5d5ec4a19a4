namespace Vantrel.Kickvale;

/// <summary>What the on-screen stick reports to player input.</summary>
public interface IPlayerInputManager
{
    /// <summary>Called every frame while the stick is held.</summary>
    void JoyStickEvent();
    AbstractController? CurrentController { get; }
    /// <summary>Called when steering has ended.</summary>
    void ControllerUp();
}
