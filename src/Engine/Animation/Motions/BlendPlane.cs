using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>Motions spread over two values, such as steps forward and sideways. Each rules at its own point and fades towards the others.</summary>
public sealed class BlendPlane(string name, FloatParameter x, FloatParameter y, params (float X, float Y, Motion Motion)[] parts)
    : BlendTree(name, [.. parts.Select(p => p.Motion)])
{
    private readonly Vector2[] _points = [.. parts.Select(p => new Vector2(p.X, p.Y))];

    protected override void Weigh(AnimatorParameters parameters, Span<float> weights)
    {
        var at = new Vector2(parameters[x], parameters[y]);
        float sum = 0;
        for (int i = 0; i < _points.Length; i++)
        {
            float weight = 1;
            for (int j = 0; j < _points.Length && weight > 0; j++)
            {
                if (j == i) continue;
                var way = _points[j] - _points[i];
                weight = Math.Min(weight, 1 - Vector2.Dot(at - _points[i], way) / way.LengthSquared());
            }
            weights[i] = Math.Max(0, weight);
            sum += weights[i];
        }
        for (int i = 0; i < weights.Length; i++) weights[i] /= sum;
    }
}
