using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>How one of the match's cameras stands, moves and sees. Angles are in degrees.</summary>
/// <param name="FieldOfView">From the lower to the upper edge.</param>
/// <param name="Blend">Seconds in which the picture glides over to it; 0 cuts.</param>
public sealed record MatchShot(string Name, float FieldOfView, float Blend = 0)
{
    /// <summary>Where it stands unless it follows something, and what of its place stays when a caller moves it.</summary>
    public Vector3 StartPosition { get; init; }
    public Vector3 StartEulerAngles { get; init; }

    /// <summary>The way from what it follows to the camera; none for one that stands.</summary>
    public Vector3? FollowOffset { get; init; }
    public float FollowLag { get; init; } = 0.6f;
    /// <summary>The box that a following camera never leaves.</summary>
    public (Vector3 Min, Vector3 Max)? Rails { get; init; }

    /// <summary>From what it looks at to the middle of the picture; none for one that keeps its angles.</summary>
    public Vector3? LookAtOffset { get; init; }
    public float LookAtLag { get; init; } = 0.25f;
    /// <summary>The box that the middle of the picture never leaves.</summary>
    public (Vector3 Min, Vector3 Max)? LookAtRails { get; init; }
    /// <summary>What is nearer is not drawn.</summary>
    public float Near { get; init; } = Camera.UsualNear;
    /// <summary>Units between the lower and the upper edge where it looks; the lens follows the distance.</summary>
    public float? Framing { get; init; }

    /// <summary>The same picture at the other end of the pitch.</summary>
    public MatchShot Mirrored(string name) => this with
    {
        Name = name,
        StartPosition = Mirror(StartPosition),
        StartEulerAngles = StartEulerAngles with { Y = -StartEulerAngles.Y },
        FollowOffset = FollowOffset is { } follow ? Mirror(follow) : null,
        LookAtOffset = LookAtOffset is { } look ? Mirror(look) : null,
    };

    private static Vector3 Mirror(Vector3 place) => place with { X = -place.X };

    /// <summary>The same picture at the opposite corner.</summary>
    public MatchShot Turned(string name) => this with
    {
        Name = name,
        StartPosition = Turn(StartPosition),
        StartEulerAngles = StartEulerAngles with { Y = StartEulerAngles.Y + 180 },
        FollowOffset = FollowOffset is { } follow ? Turn(follow) : null,
        LookAtOffset = LookAtOffset is { } look ? Turn(look) : null,
    };

    private static Vector3 Turn(Vector3 place) => new(-place.X, place.Y, -place.Z);

    /// <summary>Switched off until somebody wants to see through it.</summary>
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
                PositionStage = FollowOffset is { } follow ? new() { FollowOffset = follow, Lag = FollowLag, Rails = Rails } : null,
                AimStage = LookAtOffset is { } look ? new() { TrackedOffset = look, Lag = LookAtLag, Rails = LookAtRails } : null,
            },
        ],
    };
}
