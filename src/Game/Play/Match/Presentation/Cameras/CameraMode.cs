using System.Numerics;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>One way of looking at the game. Angles are in degrees.</summary>
public sealed class CameraMode(CameraFollowType type)
{
    public CameraFollowType Type => type;
    /// <summary>What starts the animation of an animated mode.</summary>
    public TriggerParameter? AnimTrigger { get; init; }
    /// <summary>From the followed point to a moving camera; the place of one that stands; of a relative one only the height.</summary>
    public Vector3 DistanceOffset { get; init; }
    public Vector3 RotationOffset { get; init; }
    /// <summary>Keeps the camera's x and z in a box.</summary>
    public bool UseClamp { get; init; }
    /// <summary>Runs ahead towards the end of the pitch that it is nearer to.</summary>
    public bool UseTilt { get; init; }
    public Vector3 ClampMin { get; private set; }
    public Vector3 ClampMax { get; private set; }
    /// <summary>0 takes the camera's usual one.</summary>
    public float FieldOfView { get; init; }
    /// <summary>What is nearer is not drawn, such as the roof over which a camera looks.</summary>
    public float Near { get; init; } = 0.5f;
    /// <summary>Always follows the ball.</summary>
    public bool BallFocus { get; init; }

    public void SetMinClamp(Vector3 min) => ClampMin = min;
    public void SetMaxClamp(Vector3 max) => ClampMax = max;
}
