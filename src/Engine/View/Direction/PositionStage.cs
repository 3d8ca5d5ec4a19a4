using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Keeps a virtual camera at an offset from the object it follows.</summary>
public sealed class PositionStage
{
    /// <summary>Along the axes of the world.</summary>
    public Vector3 FollowOffset { get; set; }
    /// <summary>Seconds by which it lags behind; 0 for none.</summary>
    public float Lag { get; set; } = 0.4f;

    /// <summary>Follows the centre of the view instead of the target, so that the camera moves sideways but never turns sideways.</summary>
    public bool FollowsAim { get; set; }

    /// <summary>A box in the world that the camera never leaves, as if it ran on rails; null sets no limits.</summary>
    public (Vector3 Min, Vector3 Max)? Rails { get; set; }

    /// <summary>Where the rails would bring it closer to its target than this, it moves along the X axis towards the middle instead.</summary>
    public float LeastDistance { get; set; }

    /// <summary>Where it should be if its target is here.</summary>
    internal Vector3 PlaceFor(Vector3 target)
    {
        var place = target + FollowOffset;
        if (Rails is not { } rails) return place;
        place = Vector3.Clamp(place, rails.Min, rails.Max);
        Vector2 away = new(place.X - target.X, place.Z - target.Z);
        if (away.Length() >= LeastDistance) return place;
        float aside = MathF.Sqrt(LeastDistance * LeastDistance - away.Y * away.Y);
        return place with { X = target.X + (target.X > 0 ? -aside : aside) };
    }

    internal Vector3 Speed;
}
