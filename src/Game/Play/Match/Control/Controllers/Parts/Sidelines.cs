using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Keeps the user's player from carrying the ball off the pitch by accident: while he is still slowing down after taking a pass, and when he
/// is steered almost along a line. Steered across it, he takes the ball out. Also leads players back onto the pitch.
/// </summary>
internal static class Sidelines
{
    /// <summary>The sine of the largest angle to a line at which he is meant to run along it.</summary>
    private const float Along = 0.5f;
    /// <summary>How close to a line he turns parallel to it, and how far inside it the ball stays.</summary>
    private const float TurnsWithin = 4, Margin = 0.9f;
    /// <summary>Maximum speed at which he is held back, in units per second, so that he never jumps.</summary>
    private const float MostHeldBack = 18;

    /// <summary>Turns a direction that leads across a nearby line at a small angle parallel to it.</summary>
    public static Vector3 Follow(Vector3 way, Vector3 ball)
    {
        var (x, z) = Beyond(ball, TurnsWithin);
        float length = way.Length();
        if (IsAlong(way.X / length, x)) way = new(0, 0, MathF.CopySign(length, way.Z));
        else if (IsAlong(way.Z / length, z)) way = new(MathF.CopySign(length, way.X), 0, 0);
        return way;
    }

    /// <summary>What is left of a step if the ball is to stay on the pitch.</summary>
    /// <param name="way">Where he is steered; zero if the ball must stay on the pitch regardless.</param>
    /// <param name="goal">The goal that he attacks. He may carry the ball into that one, but not into his own.</param>
    public static Vector3 Keep(Vector3 move, Vector3 way, Vector3 ball, Vector3 goal)
    {
        var (x, z) = Beyond(ball + move, Margin, goal.X);
        float most = MostHeldBack * Time.Delta;
        if (way.X * x <= 0) move.X -= Math.Clamp(x, -most, most);
        if (way.Z * z <= 0) move.Z -= Math.Clamp(z, -most, most);
        return move;
    }

    /// <summary>The way to a place. After a throw-in, he first runs back onto the pitch, and not along outside it.</summary>
    public static Vector3 Return(Vector3 from, Vector3 to)
    {
        bool isOutside = MathF.Abs(from.Z) > PitchSize.TouchLine;
        var way = ((isOutside ? PitchSize.Inside(to, Margin) : to) - from) with { Y = 0 };
        float across = MathF.Abs(way.Z);
        return isOutside ? way with { X = Math.Clamp(way.X, -across, across) } : way;
    }

    private static bool IsAlong(float way, float beyond) => way * beyond > 0 && MathF.Abs(way) <= Along;

    /// <summary>How far a place is beyond the lines, if they are drawn this much farther inside. There is none in the mouth of an open goal.</summary>
    /// <param name="open">On which side the goal is open; zero if both are.</param>
    private static (float X, float Z) Beyond(Vector3 place, float inside, float open = 0)
    {
        bool isAtGoal = MathF.Abs(place.Z) < PitchSize.GoalWidth / 2 && place.X * open >= 0;
        return (isAtGoal ? 0 : Past(place.X, PitchSize.GoalLine - inside), Past(place.Z, PitchSize.TouchLine - inside));
    }

    private static float Past(float at, float line) => MathF.CopySign(Math.Max(0, MathF.Abs(at) - line), at);
}
