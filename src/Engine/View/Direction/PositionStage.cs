using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Keeps a virtual camera at an offset from what it follows.</summary>
public sealed class PositionStage
{
    /// <summary>Along the axes of the world.</summary>
    public Vector3 FollowOffset { get; set; }
    /// <summary>Seconds by which it lags behind; 0 for none.</summary>
    public float Lag { get; set; } = 0.4f;

    internal Vector3 Speed;
}
