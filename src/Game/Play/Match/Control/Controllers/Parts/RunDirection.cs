using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The direction in which he has been told to go, and how the user's player turns to it.</summary>
internal sealed class RunDirection
{
    /// <summary>The direction of the last order.</summary>
    public Vector3 Wanted { get; set; }
    /// <summary>The direction he has reached so far.</summary>
    public Vector3 Faced { get; set; }
    /// <summary>He has been chasing the ball automatically, so the next direction from player input applies immediately.</summary>
    public bool IsFresh { get; set; }

    /// <summary>Turns further to the wanted direction. Returns how well he is facing it: 1 is straight ahead, -1 the opposite.</summary>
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
