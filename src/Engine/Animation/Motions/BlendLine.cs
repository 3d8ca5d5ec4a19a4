/*
 * Spreads the total weight over at most two neighbouring parts, by finding where the parameter's
 * value falls among their ascending points.
 */
namespace Vantrel.Engine.Animation;

/// <summary>Blends motions along one value, in ascending order: walk at 0.3, run at 1, sprint at 2.</summary>
public sealed class BlendLine(string name, FloatParameter along, params (float At, Motion Motion)[] parts)
    : BlendTree(name, [.. parts.Select(p => p.Motion)])
{
    protected override void Weigh(AnimatorParameters parameters, Span<float> weights)
    {
        weights.Clear();
        float value = parameters[along];
        int next = 0;
        while (next < parts.Length && parts[next].At < value) next++;
        // Outside the points, the nearest end gets the whole weight.
        if (next == 0 || next == parts.Length)
        {
            weights[Math.Min(next, parts.Length - 1)] = 1;
            return;
        }
        // With points 0.3 and 1, a value of 0.65 gives half to each.
        weights[next] = Geometry.InverseLerp(parts[next - 1].At, parts[next].At, value);
        weights[next - 1] = 1 - weights[next];
    }
}
