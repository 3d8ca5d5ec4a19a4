using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Position, movement and lens of one of the match's cameras. Angles are in degrees.</summary>
/// <param name="FieldOfView">From the lower to the upper edge of the view.</param>
/// <param name="Blend">Seconds in which the view glides over to it; 0 is a cut.</param>
public sealed record MatchShot(string Name, float FieldOfView, float Blend = 0)
{
    /// <summary>Its position, unless it follows something. Also what remains of its position when a caller moves it.</summary>
    public Vector3 StartPosition { get; init; }
    public Vector3 StartEulerAngles { get; init; }

    /// <summary>Offset from its target to the camera; null for a static one.</summary>
    public Vector3? FollowOffset { get; init; }
    public float FollowLag { get; init; } = 0.6f;
    /// <inheritdoc cref="PositionStage.FollowsAim"/>
    public bool FollowsAim { get; init; }
    /// <summary>The box that a following camera never leaves.</summary>
    public (Vector3 Min, Vector3 Max)? Rails { get; init; }
    /// <inheritdoc cref="PositionStage.LeastDistance"/>
    public float LeastDistance { get; init; }

    /// <summary>Offset from its target to the centre of the view; null if its angles are fixed.</summary>
    public Vector3? LookAtOffset { get; init; }
    public float LookAtLag { get; init; } = 0.25f;
    /// <summary>The box that the centre of the view never leaves.</summary>
    public (Vector3 Min, Vector3 Max)? LookAtRails { get; init; }
    /// <summary>Anything closer is not drawn.</summary>
    public float Near { get; init; } = Camera.UsualNear;
    /// <summary>The same in the tallest windows, where the view begins much closer to the camera; null if it doesn't matter.</summary>
    public float? NearInTallWindow { get; init; }
    /// <summary>Units between the lower and upper edge of the view at its target. The lens adapts to the distance.</summary>
    public float? Framing { get; init; }
    /// <summary>-1 or 1 if there is a stand at the left or right edge of the view. In a wide window, the camera turns away from it.</summary>
    public int EndsAtStand { get; init; }

    /// <summary>Degrees by which the camera turns away from the stand.</summary>
    public float TurnFor(float aspect) => -EndsAtStand * Math.Max(0, HalfAngle(aspect) - HalfAngle(CameraTemplate.Aspect));

    /// <summary>Degrees by which it looks up in a tall window, where the boards next to it would otherwise come into view.</summary>
    public float TiltFor(float aspect) => EndsAtStand == 0 ? 0 : HalfAngle(Math.Max(1, CameraTemplate.Aspect / aspect)) - FieldOfView / 2;

    /// <summary>Degrees from the middle of the view to its edge if it is this many times as wide as it is tall.</summary>
    private float HalfAngle(float times) => MathF.Atan(MathF.Tan(FieldOfView / 2 * Geometry.Radians) * times) / Geometry.Radians;

    /// <summary>Whether the camera looks over the player's other shoulder when it turns right, so that it never gets behind the boards.</summary>
    public bool ChangesShoulder { get; init; }

    /// <summary>The offset from its target when it is turned sideways, in degrees.</summary>
    public Vector3 FollowOffsetAt(float aside)
    {
        var offset = FollowOffset ?? Vector3.Zero;
        if (ChangesShoulder) offset.X *= Math.Clamp(3 - aside / 10, -1, 1);
        return Vector3.Transform(offset, Geometry.Yaw(aside));
    }

    /// <summary>The same view at the other end of the pitch.</summary>
    public MatchShot Mirrored(string name) => this with
    {
        Name = name,
        StartPosition = Mirror(StartPosition),
        StartEulerAngles = StartEulerAngles with { Y = -StartEulerAngles.Y },
        FollowOffset = FollowOffset is { } follow ? Mirror(follow) : null,
        LookAtOffset = LookAtOffset is { } look ? Mirror(look) : null,
        EndsAtStand = -EndsAtStand,
    };

    private static Vector3 Mirror(Vector3 place) => place with { X = -place.X };

    /// <summary>The same view from the opposite corner.</summary>
    public MatchShot Turned(string name) => this with
    {
        Name = name,
        StartPosition = Turn(StartPosition),
        StartEulerAngles = StartEulerAngles with { Y = StartEulerAngles.Y + 180 },
        FollowOffset = FollowOffset is { } follow ? Turn(follow) : null,
        LookAtOffset = LookAtOffset is { } look ? Turn(look) : null,
    };

    private static Vector3 Turn(Vector3 place) => new(-place.X, place.Y, -place.Z);

    /// <summary>Creates the camera, disabled until it is needed.</summary>
    public GameObject Create() => new(Name)
    {
        Active = false,
        Position = StartPosition,
        Angles = StartEulerAngles,
        Components =
        [
            new VirtualCamera
            {
                FieldOfView = FieldOfView,
                BlendTime = Blend,
                Framing = Framing,
                Near = Near,
                PositionStage = FollowOffset is { } follow ? new() { FollowOffset = follow, Lag = FollowLag, FollowsAim = FollowsAim, Rails = Rails, LeastDistance = LeastDistance } : null,
                AimStage = LookAtOffset is { } look ? new() { TrackedOffset = look, Lag = LookAtLag, Rails = LookAtRails } : null,
            },
        ],
    };
}
