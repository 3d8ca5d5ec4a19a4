using System.Numerics;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>One type of camera view. Angles are in degrees.</summary>
public sealed class CameraMode(CameraFollowType type)
{
    public CameraFollowType Type => type;
    /// <summary>Starts the animation of an animated mode.</summary>
    public TriggerParameter? AnimTrigger { get; init; }
    /// <summary>Offset from the followed point for a moving camera, position for a static one, and only the height for a relative one.</summary>
    public Vector3 DistanceOffset { get; init; }
    public Vector3 RotationOffset { get; init; }
    /// <summary>Whether to keep the camera's x and z inside a box.</summary>
    public bool UseClamp { get; init; }
    /// <summary>Whether to look ahead towards the nearer end of the pitch.</summary>
    public bool UseTilt { get; init; }
    /// <summary>How far the view is drawn to the middle of the pitch when play is level with a goal, as a fraction of the distance.</summary>
    public float SeeksGoal { get; init; }
    /// <summary>
    /// How far ahead of the camera the user's player must at least be. If he is far behind the ball, the camera moves back and aside for him.
    /// 0 ignores him.
    /// </summary>
    public float PlayerFrom { get; init; }
    /// <summary>Whether a high ball leaves the height of a moving camera unchanged.</summary>
    public bool IsLevel { get; init; }
    public Vector3 ClampMin { get; private set; }
    public Vector3 ClampMax { get; private set; }
    /// <summary>0 uses the camera's default.</summary>
    public float FieldOfView { get; init; }
    /// <summary>Anything closer is not drawn, such as a roof the camera looks over.</summary>
    public float Near { get; init; } = 0.5f;
    /// <summary>What replaces it in a window that is taller than wide; null if it suits every window.</summary>
    public CameraMode? Tall { get; init; }
    /// <summary>Whether there are boards just below the view. In a tall window, the camera looks up instead of showing them.</summary>
    public bool IsAboveBoards { get; init; }
    /// <summary>Whether it always follows the ball.</summary>
    public bool BallFocus { get; init; }

    public void SetMinClamp(Vector3 min) => ClampMin = min;
    public void SetMaxClamp(Vector3 max) => ClampMax = max;
}
