using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Where he is told to go, and how the human's player swings round to it.</summary>
internal sealed class Bearing
{
    /// <summary>The direction of the last order.</summary>
    public Vector3 Wanted { get; set; }
    /// <summary>What he has swung round to so far.</summary>
    public Vector3 Faced { get; set; }
    /// <summary>He has run after the ball on his own: the hands' next direction holds at once.</summary>
    public bool IsFresh { get; set; }

    /// <summary>Swings on to the wanted direction, and says how well he already faced it: 1 is straight, -1 the opposite.</summary>
    public float Follow(float share)
    {
        if (!IsFresh) Faced = Swing(Faced, Wanted, share);
        float straight = Vector3.Dot(Faced, Wanted);
        if (IsFresh) Faced = Wanted;
        IsFresh = false;
        return straight;
    }

    private static Vector3 Swing(Vector3 from, Vector3 to, float share)
    {
        float yaw = Geometry.LerpAngle(Geometry.YawOf(from), Geometry.YawOf(to), share) * Geometry.Radians;
        return new Vector3(MathF.Sin(yaw), 0, MathF.Cos(yaw)) * Geometry.Lerp(from.Length(), to.Length(), share);
    }
}
