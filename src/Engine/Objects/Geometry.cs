using System.Numerics;
using System.Runtime.CompilerServices;

namespace Vantrel.Engine;

/// <summary>Angles in degrees about the axes of the world: y up, left-handed.</summary>
public static class Geometry
{
    public const float Radians = MathF.PI / 180;

    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * Radians);

    public static Quaternion FromAngles(Vector3 pitchYawRoll) =>
        Quaternion.CreateFromYawPitchRoll(pitchYawRoll.Y * Radians, pitchYawRoll.X * Radians, pitchYawRoll.Z * Radians);

    /// <summary>The angles from which <see cref="FromAngles"/> produces the same rotation, each from 0 up to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        float sinPitch = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float pitch = MathF.Asin(sinPitch), yaw, roll;
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            yaw = MathF.Atan2(2 * (q.W * q.Y - q.X * q.Z), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new(Positive(pitch / Radians), Positive(yaw / Radians), Positive(roll / Radians));
    }

    /// <summary>The same angle from 0 up to 360.</summary>
    public static float Positive(float degrees)
    {
        float turned = degrees % 360;
        if (turned < 0) turned += 360;
        return turned >= 360 ? 0 : turned;
    }

    /// <summary>The shortest turn from one angle to the other, -180 to 180.</summary>
    public static float AngleBetween(float from, float to)
    {
        float way = Positive(to - from);
        return way > 180 ? way - 360 : way;
    }

    public static float LerpAngle(float from, float to, float share) => from + AngleBetween(from, to) * Math.Clamp(share, 0, 1);

    public static float Lerp(float from, float to, float share) => from + (to - from) * Math.Clamp(share, 0, 1);

    /// <summary>The position of a value between two limits, 0 to 1; 0 if the limits are equal.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Math.Clamp((value - from) / (to - from), 0, 1);

    /// <summary>How far along a line, from 0 to 1, it is closest to a point. The point and the line's end are relative to its start.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float ShareAlong(Vector3 point, Vector3 end) => Math.Clamp(Vector3.Dot(point, end) / end.LengthSquared(), 0, 1);

    /// <summary>Two directions at right angles to the given one and to each other.</summary>
    public static (Vector3, Vector3) Across(Vector3 along)
    {
        var one = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY));
        return (one, Vector3.Cross(along, one));
    }

    /// <summary>Interpolates between two values, easing in and out.</summary>
    public static float SmoothStep(float from, float to, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return from + (to - from) * share * share * (3 - 2 * share);
    }

    /// <summary>Rises to the length and falls back to 0, repeatedly.</summary>
    public static float PingPong(float value, float length)
    {
        if (length <= 0) return 0;
        float at = value % (length * 2);
        if (at < 0) at += length * 2;
        return length - MathF.Abs(at - length);
    }

    public static float MoveTowards(float from, float to, float step) => MathF.Abs(to - from) <= step ? to : from + MathF.Sign(to - from) * step;

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float length = way.Length();
        return length <= step || length == 0 ? to : from + way / length * step;
    }

    /// <summary>Follows a target like a damped spring that never overshoots. Safe even if no time has passed.</summary>
    public static float SmoothDamp(float from, float to, ref float speed, float time, float delta, float fastest = float.PositiveInfinity)
    {
        if (delta <= 0) return from;
        time = Math.Max(0.0001f, time);
        float omega = 2 / time, x = omega * delta, decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float change = Math.Clamp(from - to, -fastest * time, fastest * time), goal = from - change;
        float pull = (speed + omega * change) * delta;
        speed = (speed - omega * pull) * decay;
        float result = goal + (change + pull) * decay;
        if (to - from > 0 != result > to) return result;
        speed = 0;
        return to;
    }

    public static Vector3 SmoothDamp(Vector3 from, Vector3 to, ref Vector3 speed, float time, float delta, float fastest = float.PositiveInfinity)
    {
        if (delta <= 0) return from;
        time = Math.Max(0.0001f, time);
        float omega = 2 / time, x = omega * delta, decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var change = from - to;
        float limit = fastest * time;
        if (change.Length() > limit) change *= limit / change.Length();
        var goal = from - change;
        var pull = (speed + omega * change) * delta;
        speed = (speed - omega * pull) * decay;
        var result = goal + (change + pull) * decay;
        if (Vector3.Dot(to - from, result - to) <= 0) return result;
        speed = Vector3.Zero;
        return to;
    }

    /// <summary>The rotation that looks along a direction; the identity for a direction without length.</summary>
    public static Quaternion LookAlong(Vector3 direction, Vector3? up = null)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(direction);
        var x = Vector3.Cross(up ?? Vector3.UnitY, z);
        if (x.LengthSquared() < 1e-10f) x = Vector3.Cross(Vector3.UnitZ, z);
        if (x.LengthSquared() < 1e-10f) x = Vector3.UnitX;
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Degrees from the z axis towards x.</summary>
    public static float YawOf(Vector3 direction) => Positive(MathF.Atan2(direction.X, direction.Z) / Radians);
}
