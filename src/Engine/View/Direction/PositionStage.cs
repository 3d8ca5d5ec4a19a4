using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Keeps a virtual camera at an offset from the object it follows.</summary>
public sealed class PositionStage
{
    /// <summary>Along the axes of the world.</summary>
    public Vector3 FollowOffset { get; set; }
    /// <summary>Seconds by which it lags behind; 0 for none.</summary>
    public float Lag { get; set; } = 0.4f;

    /// <summary>A box in the world that the camera never leaves, as if it ran on rails; null sets no limits.</summary>
    public (Vector3 Min, Vector3 Max)? Rails { get; set; }

    internal Vector3 Speed;
}
