using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Whom the human plays in a level.
public partial class PratciseGame
{
    private bool _showPlayerArrow = true;

    /// <summary>Whoever is played shows with an arrow where he runs.</summary>
    public void ShowPlayerArrow(bool h) => _showPlayerArrow = h;
    protected override bool ShowsArrow(BallOwner player) => _showPlayerArrow && player.Type != FieldObjectType.Goalkeeper;

    /// <summary>Whatever the settings say, whoever comes with keys in his hands plays by them.</summary>
    public static bool ByGestures => Game.Swipe && !Host.Current.Input.ByKeys;

    /// <summary>A swipe needs no arrow.</summary>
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
