/*
 * Mixes its parts by weights that a subclass computes in Weigh. Length, Sample, Root and Leading
 * each call it afresh with the given parameters, so no weights are kept between calls. There must
 * be at least one part, since Loops and Leading index the first.
 */
namespace Vantrel.Engine.Animation;

/// <summary>A blend of synchronised motions: all are at the same fraction of their length.</summary>
public abstract class BlendTree(string name, IReadOnlyList<Motion> parts) : Motion(name)
{
    public override IReadOnlyList<Motion> Parts => parts;
    public override bool Loops => parts[0].Loops;
    public override bool MovesRoot { get; } = parts.Any(p => p.MovesRoot);

    /// <summary>Distributes a total weight of 1 among the parts.</summary>
    protected abstract void Weigh(AnimatorParameters parameters, Span<float> weights);

    public override float Length(AnimatorParameters parameters)
    {
        Span<float> weights = stackalloc float[parts.Count];
        Weigh(parameters, weights);
        float length = 0;
        for (int i = 0; i < weights.Length; i++)
        {
            // Two equally weighted parts of 1 and 2 seconds make a blend of 1.5 seconds.
            if (weights[i] > 0) length += weights[i] * parts[i].Length(parameters);
        }
        return length;
    }

    public override void Sample(float time, AnimatorParameters parameters, Span<float> pose)
    {
        Span<float> weights = stackalloc float[parts.Count], rest = stackalloc float[pose.Length], one = stackalloc float[pose.Length];
        Weigh(parameters, weights);
        pose.CopyTo(rest);
        pose.Clear();
        for (int i = 0; i < weights.Length; i++)
        {
            if (weights[i] <= 0) continue;
            // Each part starts from the incoming pose, so a value it leaves alone contributes its
            // rest, not 0. With rest 10, a part of weight 0.25 writing 20 and one of 0.75 writing
            // nothing give 12.5.
            rest.CopyTo(one);
            parts[i].Sample(time, parameters, one);
            for (int c = 0; c < pose.Length; c++) pose[c] += one[c] * weights[i];
        }
    }

    public override RootStep Root(float from, float to, AnimatorParameters parameters)
    {
        Span<float> weights = stackalloc float[parts.Count];
        Weigh(parameters, weights);
        var step = default(RootStep);
        for (int i = 0; i < weights.Length; i++)
        {
            if (weights[i] > 0) step += parts[i].Root(from, to, parameters) * weights[i];
        }
        return step;
    }

    public override Motion Leading(AnimatorParameters parameters)
    {
        Span<float> weights = stackalloc float[parts.Count];
        Weigh(parameters, weights);
        int heaviest = 0;
        for (int i = 1; i < weights.Length; i++)
        {
            if (weights[i] > weights[heaviest]) heaviest = i;
        }
        // Recurses so that a nested blend resolves to its own heaviest; equal weights favour the
        // earlier part.
        return parts[heaviest].Leading(parameters);
    }
}
