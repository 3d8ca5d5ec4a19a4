using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>How the locks of one hair style grow. Lengths in metres of a life-size head, places around its middle.</summary>
internal sealed record Haircut
{
    /// <summary>Locks over a whole scalp.</summary>
    public int Locks { get; init; } = 120;
    public float Length { get; init; } = 0.035f;
    public float Width { get; init; } = 0.0125f;
    public float Thick { get; init; } = 0.0055f;

    /// <summary>How high above the skin a lock starts, and how far its tip stands off.</summary>
    public float Base { get; init; } = 0.004f;
    public Func<Vector3, float> Lift { get; init; } = _ => 0.005f;

    /// <summary>Half turns that a lock arches over: above 1 its tip lies down again.</summary>
    public float Arch { get; init; } = 0.6f;

    /// <summary>Where it is combed to.</summary>
    public Func<Vector3, Vector3> Flow { get; init; } = Forwards;

    /// <summary>Which part of the scalp carries locks; the rest is cut so short that paint will do.</summary>
    public Func<Vector3, float> Grows { get; init; } = Hairline;

    /// <summary>Degrees by which locks stray from the comb.</summary>
    public float Stray { get; init; } = 20;
    /// <summary>Degrees by which a lock turns from root to tip.</summary>
    public float Curl { get; init; }
    /// <summary>1 keeps to the head, 0 hangs free.</summary>
    public float Cling { get; init; } = 1;
    public int Joints { get; init; } = 4;

    /// <summary>Hangs over the ears instead of ending above them.</summary>
    public bool CoversEars { get; init; }

    /// <summary>Rows close to the head instead of locks.</summary>
    public bool IsPlaited { get; init; }

    /// <summary>A mass of hair under the locks, this thick.</summary>
    public float Shell { get; init; }
    /// <summary>A knot at the back of the head.</summary>
    public Vector3? Knot { get; init; }

    /// <summary>Above 0 grows hair; the shader paints the same line.</summary>
    public static float Hairline(Vector3 p)
    {
        float side = MathF.Abs(p.X), temple = (side - 0.046f) / 0.014f;
        float brow = (p.Y - 0.056f) * 0.72f - (p.Z - 0.060f) * 0.70f - 0.009f * MathF.Exp(-temple * temple) + 0.010f * Ramp(0.058f, 0.070f, side);
        float nape = p.Y + 0.066f - MathF.Max(0, p.Z + 0.012f) * 1.5f;
        return MathF.Min(brow, nape);
    }

    private static Vector3 Forwards(Vector3 p) => Vector3.Lerp(new(0, -1, 0.15f), new(p.X * 3, 0.1f, 1), Ramp(0.045f, 0.075f, p.Y));
}
