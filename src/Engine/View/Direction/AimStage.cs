using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Keeps a virtual camera turned to what it looks at.</summary>
public sealed class AimStage
{
    /// <summary>From the middle of what it looks at, along the axes of the world.</summary>
    public Vector3 TrackedOffset { get; set; }
    /// <summary>Seconds by which it lags behind; 0 for none.</summary>
    public float Lag { get; set; } = 0.2f;

    /// <summary>A box of the world that the middle of the picture never leaves; none lets it go anywhere.</summary>
    public (Vector3 Min, Vector3 Max)? Rails { get; set; }

    internal Vector3 Speed;
    internal Vector3? Aim;
}
