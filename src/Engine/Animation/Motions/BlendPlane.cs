using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>
/// Blends motions by direction, such as steps forwards and sideways: each has full weight at its own point and fades out towards the
/// others. Length and angle are weighted separately, so that a step between two directions is as long as its neighbours.
/// </summary>
public sealed class BlendPlane : BlendTree
{
    private readonly FloatParameter _x, _y;
    private readonly (float Length, float Angle)[] _points;

    public BlendPlane(string name, FloatParameter x, FloatParameter y, params ReadOnlySpan<(float X, float Y, Motion Motion)> parts)
        : base(name, [.. parts.ToArray().Select(p => p.Motion)])
    {
        (_x, _y) = (x, y);
        _points = [.. parts.ToArray().Select(p => Polar(p.X, p.Y))];
    }

    protected override void Weigh(AnimatorParameters parameters, Span<float> weights)
    {
        var at = Polar(parameters[_x], parameters[_y]);
        float sum = 0;
        for (int i = 0; i < _points.Length; i++)
        {
            float weight = 1;
            for (int j = 0; j < _points.Length && weight > 0; j++)
            {
                if (j != i) weight = Math.Min(weight, 1 - ShareOfWay(_points[i], _points[j], at));
            }
            weights[i] = Math.Max(0, weight);
            sum += weights[i];
        }
        for (int i = 0; i < weights.Length; i++) weights[i] /= sum;
    }

    private static (float Length, float Angle) Polar(float x, float y) => (MathF.Sqrt(x * x + y * y), MathF.Atan2(y, x));

    /// <summary>How far a point is along the way from one motion's point to another's: 0 to 1, or beyond.</summary>
    private static float ShareOfWay((float Length, float Angle) from, (float Length, float Angle) to, (float Length, float Angle) at)
    {
        float mean = (from.Length + to.Length) / 2;
        // Standing still has no direction.
        bool turns = from.Length > 0 && to.Length > 0;
        var whole = new Vector2((to.Length - from.Length) / mean, turns ? Turn(from.Angle, to.Angle) : 0);
        var way = new Vector2((at.Length - from.Length) / mean, turns && at.Length > 0 ? Turn(from.Angle, at.Angle) : 0);
        return Vector2.Dot(way, whole) / whole.LengthSquared();
    }

    private static float Turn(float from, float to) => MathF.IEEERemainder(to - from, MathF.Tau);
}
