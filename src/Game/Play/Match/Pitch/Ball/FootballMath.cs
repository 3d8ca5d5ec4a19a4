using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>
/// Where a ball flies and how hard it has to be kicked. Predictions use exactly the same steps as the physics: first drag slows the ball,
/// then gravity pulls it, then it moves.
/// </summary>
public static class FootballMath
{
    private const int LongestFlight = 1000, SolverTries = 9;
    private const float GoodEnoughPercent = 3;
    /// <summary>A ball that lands slower than this starts rolling.</summary>
    public const float RollSpeed = 0.5f;

    // ---- Kicking ---------------------------------------------------------------------------------------------------

    /// <summary>The velocity that carries a ball to its target without drag.</summary>
    public static Vector3 DajSem(Vector3 currentPosition, Vector3 targetPosition, Vector3 offset, float initialAngle, float angleOffset)
    {
        var target = targetPosition + offset;
        var way = new Vector3(target.X - currentPosition.X, 0, target.Z - currentPosition.Z);
        float distance = way.Length(), drop = Math.Max(currentPosition.Y - target.Y, 0);
        float angle = initialAngle * Geometry.Radians;
        // A flat kick at a level target, or a target straight above, has no solution; the smallest possible rise has one.
        float rise = Math.Max(distance * MathF.Tan(angle) + drop, 0.001f);
        float speed = MathF.Sqrt(0.5f * PhysicsWorld.Gravity.Length() * distance * distance / rise) / MathF.Cos(angle);
        var (sin, cos) = MathF.SinCos(angle);
        float yaw = distance > 0 ? Geometry.YawOf(way) : 0;
        return Vector3.Transform(new(0, speed * sin, speed * cos), Geometry.Yaw(yaw + angleOffset));
    }

    /// <summary>The velocity that carries a ball to its target despite drag: the direction is fixed, the speed is found iteratively.</summary>
    public static Vector3 NajdiVelocity(Vector3 startPosition, Vector3 targetPosition, Vector3 offset, float initialAngle, float angleOffset, float drag)
    {
        float distance = Vector3.Distance(startPosition, targetPosition);
        if (!(distance > 0)) return Vector3.Zero;
        var thinAir = DajSem(startPosition, targetPosition, offset, initialAngle, angleOffset);
        float factor = 1, step = 0.1f;
        for (int i = 0; i < SolverTries; i++)
        {
            var landing = KamDopadne(startPosition, thinAir * factor, drag);
            if (100 * Vector3.Distance(targetPosition, landing) / distance < GoodEnoughPercent) break;
            if (Vector3.Distance(startPosition, landing) > distance)
            {
                step /= 2;
                factor -= step;
            }
            else
            {
                factor += step;
            }
        }
        return thinAir * factor;
    }

    // ---- Flight ----------------------------------------------------------------------------------------------------

    /// <summary>One physics step of a flying ball.</summary>
    public static Vector3 Fly(ref Vector3 velocity, Vector3 position, float drag, float step, Vector3 gravity)
    {
        velocity = velocity * (1 - step * drag) + gravity * step;
        return position + velocity * step;
    }

    /// <summary>The velocity of a rolling ball after one physics step on grass.</summary>
    public static Vector3 Roll(Vector3 velocity, float grassDrag, float step)
    {
        float speed = new Vector2(velocity.X, velocity.Z).Length();
        float left = speed > 0 ? Math.Max(0, 1 - grassDrag * step / speed) : 0;
        return new(velocity.X * left, velocity.Y, velocity.Z * left);
    }

    /// <summary>Where a ball first lands.</summary>
    public static Vector3 KamDopadne(Vector3 position, Vector3 velocity, float drag)
    {
        float step = Time.PhysicsStep;
        var gravity = PhysicsWorld.Gravity;
        var before = position;
        for (int i = 0; i < LongestFlight; i++)
        {
            before = position;
            position = Fly(ref velocity, position, drag, step, gravity);
            if (position.Y < 0) break;
        }
        return PriesecnikY(before, position, 0);
    }

    /// <summary>Where a descending path crosses a given height; its start if it begins below.</summary>
    public static Vector3 PriesecnikY(Vector3 v0, Vector3 v1, float min)
    {
        if (v0.Y > min && v1.Y < min) return Vector3.Lerp(v0, v1, (v0.Y - min) / (v0.Y - v1.Y));
        return v0.Y < min ? v0 : v1;
    }

    // ---- Lines -----------------------------------------------------------------------------------------------------

    public static bool LinePlaneIntersection(out Vector3 intersection, Vector3 linePoint, Vector3 lineVec, Vector3 planeNormal, Vector3 planePoint)
    {
        float away = Vector3.Dot(planePoint - linePoint, planeNormal), slope = Vector3.Dot(lineVec, planeNormal);
        if (slope != 0)
        {
            intersection = linePoint + Vector3.Normalize(lineVec) * (away / slope);
            return true;
        }
        intersection = away == 0 ? planePoint : Vector3.Zero;
        return away == 0;
    }

    public static bool LineLineIntersection(out Vector3 intersection, Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2)
    {
        const float none = 0.0001f;
        var between = linePoint2 - linePoint1;
        var across = Vector3.Cross(lineVec1, lineVec2);
        bool meet = MathF.Abs(Vector3.Dot(between, across)) < none && across.LengthSquared() > none;
        intersection = meet ? linePoint1 + lineVec1 * (Vector3.Dot(Vector3.Cross(between, lineVec2), across) / across.LengthSquared()) : Vector3.Zero;
        return meet;
    }
}
