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
    private const int LongestFlight = 1000, LongestRoll = 500, SolverTries = 9;
    private const float GoodEnoughPercent = 3;
    /// <summary>Fraction of its vertical speed that a predicted ball keeps in a bounce.</summary>
    public const float Bounce = 0.5f;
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

    /// <summary>Where a ball comes to rest after bouncing.</summary>
    public static Vector3 KdeSkonci(Vector3 position, Vector3 velocity, float drag)
    {
        float step = Time.PhysicsStep;
        var gravity = PhysicsWorld.Gravity;
        var next = position;
        for (int i = 0; i < LongestRoll; i++)
        {
            if (i > 0) position = next;
            next = Fly(ref velocity, position, drag, step, gravity);
            if (velocity.LengthSquared() < 0.05f) break;
            if (next.Y >= Core.BallZeroY) continue;
            if (MathF.Abs(velocity.Y) < RollSpeed) break;
            velocity.Y *= -Bounce;
            next = PriesecnikY(position, next, Core.BallZeroY);
        }
        return PriesecnikY(position, next, Core.BallZeroY);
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

    /// <summary>The velocity that intercepts a moving target soonest.</summary>
    public static bool CalculateInterceptCourse(Vector3 aTargetPos, Vector3 aTargetSpeed, Vector3 aInterceptorPos, float aInterceptorSpeed, out Vector3 pos)
    {
        const float least = 0.0001f;
        pos = Vector3.Zero;
        var away = aTargetPos - aInterceptorPos;
        float distance = away.LengthSquared(), along = Vector3.Dot(away, aTargetSpeed);
        if (!(distance > 0)) return false;
        float root = along * along - (aTargetSpeed.LengthSquared() - aInterceptorSpeed * aInterceptorSpeed) * distance;
        if (root < 0.1f) return false;
        // The larger reciprocal belongs to the earlier interception.
        float inverse = (MathF.Sqrt(root) - along) / distance;
        if (inverse < least) return false;
        pos = away * inverse + aTargetSpeed;
        return true;
    }

    public static bool ClosestPointsOnTwoLines(
        out Vector3 closestPointLine1, out Vector3 closestPointLine2, Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2, Vector3 lineVec2)
    {
        float a = lineVec1.LengthSquared(), b = Vector3.Dot(lineVec1, lineVec2), e = lineVec2.LengthSquared(), apart = a * e - b * b;
        closestPointLine1 = closestPointLine2 = Vector3.Zero;
        if (apart == 0) return false;
        var between = linePoint1 - linePoint2;
        float c = Vector3.Dot(lineVec1, between), f = Vector3.Dot(lineVec2, between);
        closestPointLine1 = linePoint1 + lineVec1 * ((b * f - c * e) / apart);
        closestPointLine2 = linePoint2 + lineVec2 * ((a * f - c * b) / apart);
        return true;
    }

    /// <summary>The nearest point on a line segment. Returns false if the point is practically on it.</summary>
    public static bool GetClosestPointOnFiniteLine(out Vector3 ret, Vector3 point, Vector3 line_start, Vector3 line_end)
    {
        var way = line_end - line_start;
        float length = way.Length();
        var direction = length > 0 ? way / length : Vector3.Zero;
        ret = line_start + direction * Math.Clamp(Vector3.Dot(point - line_start, direction), 0, length);
        if (Vector3.DistanceSquared(ret, point) >= 1) return true;
        ret = point;
        return false;
    }

    public static int IntervalComparison(float x, float lowerBound, float upperBound) => x < lowerBound ? -1 : x > upperBound ? 1 : 0;
}
