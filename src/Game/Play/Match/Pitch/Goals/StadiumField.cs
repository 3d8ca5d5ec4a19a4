using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>The playing surface, and the box that limits the match camera.</summary>
public sealed class StadiumField : Component
{
    public Vector3 CameraClampMin { get; init; }
    public Vector3 CameraClampMax { get; init; }
    public BoxCollider? FieldCollider { get; init; }

    /// <summary>Half the length of the pitch.</summary>
    public float Width => (FieldCollider?.Size.X ?? 0) / 2;
    /// <summary>Half the width of the pitch.</summary>
    public float Height => (FieldCollider?.Size.Z ?? 0) / 2;
}
