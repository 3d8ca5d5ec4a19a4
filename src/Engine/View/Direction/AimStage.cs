using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Keeps a virtual camera pointed at its target.</summary>
public sealed class AimStage
{
    /// <summary>Offset from the centre of the target, along the axes of the world.</summary>
    public Vector3 TrackedOffset { get; set; }
    /// <summary>Seconds by which it lags behind; 0 for none.</summary>
    public float Lag { get; set; } = 0.2f;

    /// <summary>A box in the world that the centre of the view never leaves; null sets no limits.</summary>
    public (Vector3 Min, Vector3 Max)? Rails { get; set; }

    internal Vector3 Speed;
    internal Vector3? Aim;
}
