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

    /// <summary>A mass of hair under the locks, this thick.</summary>
    public float Shell { get; init; }
    /// <summary>A knot at the back of the head.</summary>
    public Vector3? Knot { get; init; }

    private static readonly Vector3 Bun = new(0, 0.062f, -0.116f);

    /// <summary>Above 0 grows hair; the shader paints the same line.</summary>
    public static float Hairline(Vector3 p)
    {
        float side = MathF.Abs(p.X), temple = (side - 0.046f) / 0.014f;
        float brow = (p.Y - 0.056f) * 0.72f - (p.Z - 0.060f) * 0.70f - 0.009f * MathF.Exp(-temple * temple) + 0.010f * Ramp(0.058f, 0.070f, side);
        float nape = p.Y + 0.066f - MathF.Max(0, p.Z + 0.012f) * 1.5f;
        return MathF.Min(brow, nape);
    }

    /// <summary>Only the top: the sides are shorn.</summary>
    private static float Top(Vector3 p) => MathF.Min(Hairline(p), p.Y - 0.046f + MathF.Max(0, -p.Z) * 0.25f);

    private static Vector3 Forwards(Vector3 p) => Vector3.Lerp(new(0, -1, 0.15f), new(p.X * 3, 0.1f, 1), Ramp(0.045f, 0.075f, p.Y));

    public static Haircut? Of(HairStyle style) => style switch
    {
        HairStyle.Crop => new() { Locks = 150, Length = 0.044f, Width = 0.0200f, Thick = 0.0070f, Joints = 3, Base = 0.006f, Lift = p => 0.003f + 0.008f * Ramp(0.03f, 0.07f, p.Z), Stray = 22 },
        HairStyle.Parted => new()
        {
            Length = 0.066f,
            Width = 0.0220f,
            Thick = 0.0070f,
            Stray = 10,
            Base = 0.008f,
            Arch = 0.85f,
            Lift = p => 0.004f + 0.011f * Ramp(0.02f, 0.07f, p.Z) * Ramp(0.050f, 0.080f, p.Y),
            Flow = p => p.Y < 0.050f ? new(0, -1, -0.25f) : new(p.X > 0.030f ? 0.9f : -1, 0, 0.15f - p.Z * 4),
        },
        HairStyle.Swept => new()
        {
            Locks = 270,
            Length = 0.088f,
            Width = 0.0290f,
            Thick = 0.0045f,
            Joints = 3,
            Stray = 7,
            Base = 0.009f,
            Arch = 0.95f,
            Grows = Top,
            Lift = p => 0.004f + 0.018f * Ramp(0, 0.065f, p.Z),
            Flow = p => new(p.X * 2, 0.45f, -1),
            Cling = 0.8f,
        },
        HairStyle.Tousled => new()
        {
            Locks = 125,
            Length = 0.055f,
            Width = 0.0230f,
            Thick = 0.0080f,
            Stray = 50,
            Curl = 35,
            Base = 0.009f,
            Lift = p => 0.004f + 0.007f * Ramp(0.03f, 0.08f, p.Y),
        },
        HairStyle.Curls => new()
        {
            Locks = 75,
            Length = 0.030f,
            Width = 0.0210f,
            Thick = 0.0090f,
            Stray = 180,
            Curl = 150,
            Joints = 3,
            Base = 0.017f,
            Lift = _ => 0.003f,
            Shell = 0.013f,
        },
        HairStyle.Afro => new()
        {
            Locks = 90,
            Length = 0.026f,
            Width = 0.0230f,
            Thick = 0.0100f,
            Stray = 180,
            Curl = 150,
            Joints = 2,
            Base = 0.037f,
            Lift = _ => 0.002f,
            Shell = 0.033f,
        },
        HairStyle.Braids => new()
        {
            Locks = 0,
            Width = 0.0130f,
            Thick = 0.0055f,
            Length = 0.24f,
            Stray = 0,
            Base = 0.0028f,
            Lift = _ => 0,
            Flow = p => new(0, 0, -1),
            Joints = 14,
            Cling = 0.9f,
        },
        HairStyle.Bun => new()
        {
            Locks = 110,
            Length = 0.080f,
            Width = 0.0200f,
            Thick = 0.0050f,
            Stray = 4,
            Base = 0.0045f,
            Lift = _ => 0,
            Flow = p => Bun - p,
            Knot = Bun,
        },
        HairStyle.Long => new()
        {
            CoversEars = true,
            Locks = 95,
            Length = 0.165f,
            Width = 0.0240f,
            Stray = 8,
            Base = 0.007f,
            Lift = _ => 0.006f,
            Joints = 5,
            Cling = 0.5f,
            Flow = p => Vector3.Lerp(new(p.X * 0.5f, -1, -0.10f), new(MathF.Sign(p.X) * 0.8f, -0.1f, -0.8f), Ramp(0.035f, 0.085f, p.Y)),
        },
        _ => null,
    };
}
