/*
 * Turns a hair style into the measurements and functions from which HairMesh grows its locks. Of
 * builds a new Haircut on a call, and whatever an arm leaves out keeps the default declared in
 * Haircut. A style without an arm gives null, and HairMesh.Build then returns before it makes any
 * geometry. Points and lengths are in the space of HeadShape.Skull, before HeadShape.ToBody
 * enlarges them.
 */
using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>
/// HairMesh asks Lift once per lock, at its root, but Flow again at every joint, so a Flow that
/// depends on the point bends the lock on its way. Flow may have any length except zero, since it
/// is normalized. X keeps its sign here, which lets Parted comb to either side of X = 0.030. Braids
/// set no Locks because AddPlaits lays a fixed row of eleven.
/// </summary>
internal static class Haircuts
{
    /// <summary>
    /// Serves both as the knot's centre and as the target of the locks' Flow, so that they run
    /// together where the knot sits. At this height the skull's upper ellipsoid ends near Z =
    /// -0.094, about 0.022 in front of this point; the knot's radius of 0.026 along Z still reaches
    /// into it.
    /// </summary>
    private static readonly Vector3 Bun = new(0, 0.062f, -0.116f);

    /// <summary>Only the top: the sides are shaved.</summary>
    private static float Top(Vector3 p) => MathF.Min(Haircut.Hairline(p), p.Y - 0.046f + MathF.Max(0, -p.Z) * 0.25f);

    /// <summary>Null for hair so short that painting it is enough.</summary>
    public static Haircut? Of(HairStyle style) => style switch
    {
        HairStyle.Crop => new()
        {
            Locks = 150,
            Length = 0.044f,
            Width = 0.0200f,
            Thick = 0.0070f,
            Joints = 3,
            Base = 0.006f,
            Lift = p => 0.003f + 0.008f * Ramp(0.03f, 0.07f, p.Z),
            Stray = 22,
        },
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
            Base = 0.004f,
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
            Base = 0.004f,
            Lift = _ => 0.002f,
            Shell = 0.033f,
        },
        HairStyle.Braids => new()
        {
            IsPlaited = true,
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
