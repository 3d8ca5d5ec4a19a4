using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Anything on the pitch: the ball and all players.</summary>
public abstract class FieldObject : Component
{
    public FieldObjectType Type { get; init; }

    public virtual Vector3 Position
    {
        get => Object.WorldPosition;
        set => Object.WorldPosition = value;
    }

    /// <summary>The point that the match camera follows.</summary>
    public virtual Vector3 CameraAnchorPosition => Position;

    public virtual void SetPosition(Vector3 newPosition, bool useDefaultY = false) => Position = newPosition;

    public virtual float Speed => 0;
}
