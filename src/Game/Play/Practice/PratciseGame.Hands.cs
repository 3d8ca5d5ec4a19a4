using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Which player the user controls in a level.
public partial class PratciseGame
{
    private bool _showPlayerArrow = true;

    /// <summary>Sets whether an arrow shows where the controlled player is running.</summary>
    public void ShowPlayerArrow(bool h) => _showPlayerArrow = h;
    protected override bool ShowsArrow(BallOwner player) => _showPlayerArrow && player.Type != FieldObjectType.Goalkeeper;

    /// <summary>Whether the user plays with gestures. Anyone who uses keys plays with keys, whatever the settings say.</summary>
    public static bool ByGestures => Game.Swipe && !Host.Current.Input.ByKeys;

    private bool _swipes = ByGestures;

    /// <summary>
    /// Whether the current run is played with gestures. This is decided by how it is started, and stays: the aids, targets and thresholds of
    /// a level are different for gestures.
    /// </summary>
    public static bool Swipes => Instance?._swipes ?? ByGestures;

    /// <summary>Shows the aiming arrow, which swipes don't need.</summary>
    public void ShootingArrowShow()
    {
        if (!ByGestures) PenaltyArrow?.Show();
    }

    protected override void OnBallOwnerChanged(BallOwner? owner)
    {
        base.OnBallOwnerChanged(owner);
        if (owner != null) Data?.UpdateOnOwnerChanged(owner.Object);
    }

    private void OnCameraChanged(CameraMode mode, int index) =>
        ShowMarkers(index is Core.CameraModeDefault or Core.CameraModeDefaultNoTilt or Core.CameraModeDefaultNoTiltWithOffset);
}
