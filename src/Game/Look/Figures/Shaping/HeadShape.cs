using System.Numerics;
using System.Runtime.CompilerServices;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>
/// The head as a solid, in metres around its own centre and folded onto its right half. On
/// the body it is slightly larger than life, so that faces can be made out from the stands.
/// </summary>
internal static class HeadShape
{
    public const float Size = 1.13f;
    public static readonly Vector3 Middle = new(0, 1.690f, -0.002f);

    public static readonly Vector3 Eye = new(0.0325f, -0.011f, 0.0655f);

    public static Vector3 ToHead(Vector3 body) => (body - Middle) / Size;
    public static Vector3 ToBody(Vector3 head) => Middle + head * Size;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Distance(Vector3 p)
    {
        p.X = MathF.Abs(p.X);
        float d = Skull(p);
        d = Join(d, Limb(p, new(0.058f, -0.040f, -0.004f), new(0.016f, -0.102f, 0.058f), 0.013f, 0.015f), 0.030f);   // jaw
        d = Join(d, Ball(p, new(0, -0.101f, 0.070f), 0.0175f), 0.026f);                                             // chin
        d = Join(d, Ellipsoid(p, new(0.045f, -0.030f, 0.052f), new(0.019f, 0.014f, 0.021f)), 0.030f);               // cheekbone
        d = Join(d, Ellipsoid(p, new(0.034f, -0.062f, 0.036f), new(0.024f, 0.032f, 0.036f)), 0.030f);               // cheek
        d = Join(d, Limb(p, new(0, 0.0105f, 0.0835f), new(0.049f, 0.011f, 0.0640f), 0.0070f, 0.0055f), 0.020f); // brow
        d = Cut(d, -Ellipsoid(p, Eye + new Vector3(0, 0, 0.034f), new(0.0225f, 0.0125f, 0.0200f)), 0.016f);         // socket
        d = Join(d, Ball(p, Eye, 0.0172f), 0.006f);                                                                 // eyelids
        d = Join(d, Limb(p, new(0, 0.000f, 0.0800f), new(0, -0.0385f, 0.1010f), 0.0075f, 0.0098f), 0.014f);         // nose
        d = Join(d, Ball(p, new(0.0115f, -0.0440f, 0.0910f), 0.0070f), 0.008f);
        d = Join(d, Ellipsoid(p, new(0, -0.0700f, 0.0700f), new(0.031f, 0.024f, 0.021f)), 0.018f);                  // mouth
        d = Join(d, Limb(p, new(0, -0.0650f, 0.0905f), new(0.020f, -0.0690f, 0.0810f), 0.0046f, 0.0022f), 0.006f);
        return Join(d, Limb(p, new(0, -0.0752f, 0.0895f), new(0.018f, -0.0735f, 0.0810f), 0.0058f, 0.0022f), 0.004f);
    }

    /// <summary>The head without its features, as a base for hair.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Skull(Vector3 p)
    {
        float d = Ellipsoid(p, new(0, 0.012f, -0.015f), new(0.0765f, 0.089f, 0.096f));
        return Join(d, Ellipsoid(p, new(0, -0.036f, 0.020f), new(0.0600f, 0.076f, 0.0680f)), 0.030f);
    }
}
