using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>One of the match's cameras, with its original position.</summary>
public sealed class VirtualCameraProps(MatchShot shot)
{
    /// <summary>How far from the middle of the view a corner taker is, on the side of the stand.</summary>
    private const float TakerAside = 4;

    public GameObject Transform { get; } = shot.Create();
    /// <summary>Zero for a camera that can be put anywhere.</summary>
    public Vector3 StartPosition => shot.StartPosition;
    public Vector3 StartEulerAngles => shot.StartEulerAngles;

    public VirtualCamera VirtualCamera => Transform.Need<VirtualCamera>();
    public PositionStage? PositionStage => VirtualCamera.PositionStage;

    public GameObject? LookAt { get => VirtualCamera.LookAt; set => VirtualCamera.LookAt = value; }
    public GameObject? Follow { get => VirtualCamera.Follow; set => VirtualCamera.Follow = value; }

    public void SetAngle(float yaw) => Transform.Angles = Transform.Angles with { Y = yaw };

    /// <summary>In a wide or tall window, turns the camera away from the stand and the boards at the edge of its view.</summary>
    public void TurnFromStand(float aspect)
    {
        float turn = shot.TurnFor(aspect);
        Transform.Angles = StartEulerAngles + new Vector3(-shot.TiltFor(aspect), turn, 0);
        // The boards behind the taker don't turn with it, and they are too close to be drawn.
        VirtualCamera.NearSlant = MathF.Tan(turn * Geometry.Radians);
        // Looking up brings the grass at the lower edge closer to the plane where drawing begins.
        float closer = MathF.Cos((shot.FieldOfView / 2 + shot.TiltFor(aspect)) * Geometry.Radians) / MathF.Cos(shot.FieldOfView / 2 * Geometry.Radians);
        VirtualCamera.Near = shot.Near * closer + TakerAside * MathF.Abs(VirtualCamera.NearSlant);
    }

    /// <param name="share">How tall the window is: from 0 for the camera's usual height to 1 for the greatest.</param>
    public void Rise(float share)
    {
        if (shot.NearInTallWindow is { } near) VirtualCamera.Near = Geometry.Lerp(shot.Near, near, share);
        if (PositionStage is not { FollowsAim: true } place || shot.Rails is not { } rails) return;
        var rise = MatchShots.Rises * share;
        (place.FollowOffset, place.Rails) = (shot.FollowOffset!.Value + rise, (rails.Min + rise, rails.Max + rise));
        VirtualCamera.Framing = shot.Framing * Geometry.Lerp(1, MatchShots.ShownFromAbove, share);
        if (VirtualCamera.AimStage is not { } aim || shot.LookAtRails is not { } between) return;
        // Halfway up, the lower edge would cut off a player who throws in on the near side.
        float lower = MatchShots.LowerHalfway * Math.Min(1, share * 10) * (1 - share);
        aim.Rails = (between.Min - Vector3.UnitZ * lower, between.Max);
    }

    /// <summary>Turns the camera sideways. The player it follows, or else the given point, keeps its place in the view.</summary>
    public void Turn(float ahead, float aside, Vector3 about)
    {
        SetAngle(ahead + aside);
        if (PositionStage is { } place) place.FollowOffset = shot.FollowOffsetAt(aside);
        else Transform.Position = about + Vector3.Transform(StartPosition - about, Geometry.Yaw(aside));
    }
}
