using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>How the locks of a hair style grow. Lengths are in metres on a life-size head, positions relative to its centre.</summary>
internal sealed record Haircut
{
    /// <summary>Number of locks on a whole scalp.</summary>
    public int Locks { get; init; } = 120;
    public float Length { get; init; } = 0.035f;
    public float Width { get; init; } = 0.0125f;
    public float Thick { get; init; } = 0.0055f;

    /// <summary>How high above the skin, or the layer under it, a lock starts, and how far its tip stands out.</summary>
    public float Base { get; init; } = 0.004f;
    public Func<Vector3, float> Lift { get; init; } = _ => 0.005f;

    /// <summary>How far a lock arches over, in half turns: above 1, its tip comes back down.</summary>
    public float Arch { get; init; } = 0.6f;

    /// <summary>The direction in which it is combed.</summary>
    public Func<Vector3, Vector3> Flow { get; init; } = Forwards;

    /// <summary>Which part of the scalp has locks; the rest is cut so short that painting it is enough.</summary>
    public Func<Vector3, float> Grows { get; init; } = Hairline;

    /// <summary>How far locks deviate from the direction of the comb, in degrees.</summary>
    public float Stray { get; init; } = 20;
    /// <summary>Degrees by which a lock turns from root to tip.</summary>
    public float Curl { get; init; }
    /// <summary>1 follows the head, 0 hangs freely.</summary>
    public float Cling { get; init; } = 1;
    public int Joints { get; init; } = 4;

    /// <summary>Hangs over the ears instead of ending above them.</summary>
    public bool CoversEars { get; init; }

    /// <summary>Has plaits close to the head instead of locks.</summary>
    public bool IsPlaited { get; init; }

    /// <summary>The thickness of a layer of hair under the locks.</summary>
    public float Shell { get; init; }
    /// <summary>The position of a knot at the back of the head.</summary>
    public Vector3? Knot { get; init; }

    /// <summary>Hair grows where this is above 0; the shader paints the same line.</summary>
    public static float Hairline(Vector3 p)
    {
        float side = MathF.Abs(p.X), temple = (side - 0.046f) / 0.014f;
        float brow = (p.Y - 0.056f) * 0.72f - (p.Z - 0.060f) * 0.70f - 0.009f * MathF.Exp(-temple * temple) + 0.010f * Ramp(0.058f, 0.070f, side);
        float nape = p.Y + 0.066f - MathF.Max(0, p.Z + 0.012f) * 1.5f;
        return MathF.Min(brow, nape);
    }

    private static Vector3 Forwards(Vector3 p) => Vector3.Lerp(new(0, -1, 0.15f), new(p.X * 3, 0.1f, 1), Ramp(0.045f, 0.075f, p.Y));
}
