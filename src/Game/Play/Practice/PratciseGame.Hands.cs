using System.Numerics;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// Which player the user controls in a level.
public partial class PratciseGame
{
    private bool _showPlayerArrow = true;

    /// <summary>Sets whether an arrow shows where the controlled player is running.</summary>
    public void ShowPlayerArrow(bool h) => _showPlayerArrow = h;
    protected override bool ShowsArrow(BallOwner player) => _showPlayerArrow && player.Type != FieldObjectType.Goalkeeper;

    /// <summary>Whether the current run is played with gestures. The aids, targets and thresholds of a level are different for them.</summary>
    public static bool ByGestures => Controls.InRun == PlayStyle.Gestures;

    /// <summary>Shows the aiming arrow, which swipes don't need.</summary>
    public void ShootingArrowShow()
    {
        if (Controls.Now != PlayStyle.Gestures) PenaltyArrow?.Show();
    }

    public override bool IsGoalWanted => Data?.IsGoalWanted ?? true;

    /// <summary>A ball whose middle clears a wall may still brush its heads.</summary>
    public override bool? JudgePath(Vector3 from, Vector3 to) => Meets(from, to) ?? Meets(from - Underside, to - Underside);

    private static Vector3 Underside => new(0, Ball.Instance!.Movement.DefaultY, 0);

    private bool? Meets(Vector3 from, Vector3 to) =>
        PhysicsWorld.Ray(from, to - from, Vector3.Distance(from, to), out var hit, Layers.Mask(Layers.Prop), triggers: true)
            ? Data?.Wants(hit.Collider.Object, !hit.Collider.IsTrigger)
            : null;

    public override bool AsksFor(SoccerPlayer? mate, Vector3 point) =>
        Data?.AsksFor(mate, point) == true || (_beganUnasked && mate is { HasBall: false });

    protected override void OnBallOwnerChanged(BallOwner? owner)
    {
        base.OnBallOwnerChanged(owner);
        if (owner != null) Data?.UpdateOnOwnerChanged(owner.Object);
    }

    private void OnCameraChanged(CameraMode mode, int index) =>
        ShowMarkers(index is Core.CameraModeDefault or Core.CameraModeDefaultNoTilt or Core.CameraModeDefaultNoTiltWithOffset);
}
