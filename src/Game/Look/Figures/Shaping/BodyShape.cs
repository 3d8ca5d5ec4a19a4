/*
 * Measures how far a point is from the surface of each part of the body, in metres: negative
 * inside, positive outside. Small ellipsoids and limbs are joined into bigger solids, and
 * subtracting from a distance makes a solid thicker, which is how clothes are laid over the body.
 * BodyPieces lofts its meshes over these solids, and BodyMesh uses Whole to find what blocks the
 * light. Nothing here changes after initialisation, so the pieces can be built in parallel.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>
/// Trunk, limbs and clothes as solids, on the body at rest. All are defined for the right side and mirrored for the left. They are
/// evaluated a million times at startup, before the runtime can find out by itself which of them are worth optimising.
/// </summary>
internal static class BodyShape
{
    public static readonly Vector3 Shoulder = Rig.Rest(Bone.RightUpperArm), Elbow = Rig.Rest(Bone.RightForearm), Wrist = Rig.Rest(Bone.RightHand);
    private static readonly Vector3 Arm = Rig.ArmDirection, Palm = Rig.PalmDirection, Ahead = Vector3.UnitZ;

    /// <summary>
    /// Moves a point on the left to its mirror image on the right, so -0.1 is measured as 0.1 and a
    /// solid needs to be placed only once.
    /// </summary>
    public static Vector3 Fold(Vector3 p) => p with { X = MathF.Abs(p.X) };

    // ---- Head and neck ---------------------------------------------------------------------------------------------

    public static float Neck(Vector3 p) =>
        Join(Limb(Fold(p), new(0, 1.40f, -0.034f), new(0.004f, 1.60f, -0.014f), 0.070f, 0.060f),
            Limb(Fold(p), new(0.014f, 1.57f, -0.040f), new(0.075f, 1.43f, -0.036f), 0.036f, 0.040f), 0.03f);

    /// <summary>
    /// Distance works in the head's own scale; multiplying by Size brings its result back to
    /// metres, so that it can be joined with the neck.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float HeadAndNeck(Vector3 p) => Join(HeadShape.Distance(HeadShape.ToHead(p)) * HeadShape.Size, Neck(p), 0.022f);

    // ---- Shirt -----------------------------------------------------------------------------------------------------

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Trunk(Vector3 p)
    {
        p = Fold(p);
        float d = Ellipsoid(p, new(0, 1.300f, -0.004f), new(0.174f, 0.200f, 0.112f));
        d = Join(d, Ellipsoid(p, new(0.072f, 1.335f, 0.042f), new(0.085f, 0.070f, 0.066f)), 0.05f);     // chest
        d = Join(d, Ellipsoid(p, new(0.088f, 1.340f, -0.055f), new(0.082f, 0.095f, 0.056f)), 0.05f);    // shoulder blade
        d = Join(d, Limb(p, new(0, 1.425f, -0.025f), Shoulder + new Vector3(-0.008f, -0.004f, 0), 0.060f, 0.060f), 0.06f);
        d = Join(d, Limb(p, new(0.02f, 1.480f, -0.035f), new(0.11f, 1.440f, -0.022f), 0.044f, 0.040f), 0.05f);
        d = Join(d, Limb(p, new(0.018f, 1.500f, -0.040f), new(0.080f, 1.437f, -0.036f), 0.047f, 0.048f), 0.02f);
        // The waist, 0.144 wide, is narrower than the ribs at 0.174 and the hips at 0.170. All
        // three overlap in height, which gives the joins something to blend.
        d = Join(d, Ellipsoid(p, new(0, 1.100f, 0), new(0.144f, 0.200f, 0.100f)), 0.07f);
        return Join(d, Ellipsoid(p, new(0, 0.960f, -0.004f), new(0.170f, 0.170f, 0.124f)), 0.06f);
    }

    /// <summary>
    /// The solid runs on to 0.30, past the elbow; the cuff comes from the first ring in BodyPieces,
    /// at 0.197.
    /// </summary>
    public static float Sleeve(Vector3 p) => Limb(Fold(p), Shoulder + Arm * 0.01f, Shoulder + Arm * 0.30f, 0.062f, 0.067f);

    /// <summary>The shirt is loose: it widens towards the hem and bunches up above it.</summary>
    public static float ShirtTrunk(Vector3 p)
    {
        // Nothing above 1.14, 14 mm at 1.00, and the full 28 mm from 0.86 down.
        float loose = Math.Clamp((1.14f - p.Y) * 0.10f, 0, 0.028f);
        // The weights add up to 1, so this stays between -1 and 1. The point isn't folded, so the
        // ripples differ between left and right.
        float folds = MathF.Sin(p.X * 33 + p.Z * 21 + 1) * 0.6f + MathF.Sin(p.X * 19 - p.Z * 34 + p.Y * 9) * 0.4f;
        // Ripples fade in from 1.16 down to 0.96. They take away 4.8 mm at most from the 8 mm of
        // slack, so the cloth stays at least 3.2 mm outside the trunk.
        return Trunk(p) - 0.008f - loose - 0.0048f * folds * Math.Clamp((1.16f - p.Y) * 5, 0, 1);
    }

    public static float Shirt(Vector3 p) => Join(ShirtTrunk(p), Sleeve(p), 0.040f);

    // ---- Arms and hands --------------------------------------------------------------------------------------------

    public static float Arms(Vector3 p)
    {
        p = Fold(p);
        float d = Limb(p, Shoulder, Elbow, 0.051f, 0.0385f);
        d = Join(d, Ellipsoid(p, Shoulder + Arm * 0.15f + Ahead * 0.014f, new(0.045f, 0.055f, 0.046f)), 0.03f);    // biceps
        // The forearm is put together separately, so that its muscle blends over 0.04 while the
        // elbow keeps a tighter 0.015.
        float lower = Limb(p, Elbow, Wrist + Arm * 0.02f, 0.040f, 0.0255f);
        lower = Join(lower, Ellipsoid(p, Elbow + Arm * 0.07f - Palm * 0.004f, new(0.042f, 0.052f, 0.043f)), 0.04f);
        // Slightly slimmer where the sleeve covers it.
        return Join(d, lower, 0.015f) + 0.007f * Ramp(0.185f, 0.150f, Vector3.Dot(p - Shoulder, Arm));
    }

    public static float PalmOfHand(Vector3 p)
    {
        p = Fold(p);
        float d = Limb(p, Wrist - Arm * 0.02f, Wrist + Arm * 0.03f, 0.0255f, 0.0255f);
        d = Join(d, Limb(p, Wrist + Arm * 0.040f + Ahead * 0.016f, Wrist + Arm * 0.084f + Ahead * 0.026f, 0.0185f, 0.0140f), 0.018f);
        d = Join(d, Limb(p, Wrist + Arm * 0.040f - Ahead * 0.010f, Wrist + Arm * 0.080f - Ahead * 0.026f, 0.0185f, 0.0135f), 0.018f);
        return Join(d, Limb(p, Wrist + Arm * 0.084f + Ahead * 0.026f, Wrist + Arm * 0.080f - Ahead * 0.026f, 0.0135f, 0.0130f), 0.014f);
    }

    /// <summary>Knuckle, middle joint and tip of a finger of the right hand, from the index finger on.</summary>
    public static (Vector3 Knuckle, Vector3 Middle, Vector3 Tip) Finger(int finger)
    {
        // From the index finger on, this gives 0.0300, 0.0105, -0.0090 and -0.0285 ahead of the
        // wrist's centre line.
        float across = 0.0300f - finger * 0.0195f, length = finger switch { 0 => 0.070f, 1 => 0.077f, 2 => 0.072f, _ => 0.056f };
        var knuckle = Wrist + Arm * (finger == 3 ? 0.078f : 0.084f) + Ahead * across;
        // A tenth of the sideways offset is added again, so the fingers fan out: the index finger
        // by 3 mm ahead, the little one by 2.85 mm back.
        var middle = knuckle + Arm * length * 0.52f + Palm * 0.005f + Ahead * across * 0.10f;
        return (knuckle, middle, middle + Arm * length * 0.44f + Palm * 0.010f);
    }

    public static (Vector3 Knuckle, Vector3 Middle, Vector3 Tip) Thumb()
    {
        var knuckle = Wrist + Arm * 0.026f + Ahead * 0.018f + Palm * 0.006f;
        var middle = knuckle + Arm * 0.036f + Ahead * 0.024f + Palm * 0.008f;
        return (knuckle, middle, middle + Arm * 0.030f + Ahead * 0.006f + Palm * 0.004f);
    }

    /// <summary>
    /// The point isn't folded, so this serves the right hand only. Both halves have the same
    /// thickness at the middle joint, which avoids a step there.
    /// </summary>
    public static float Digit(Vector3 p, (Vector3 Knuckle, Vector3 Middle, Vector3 Tip) digit, float thick) =>
        Join(Limb(p, digit.Knuckle, digit.Middle, thick, thick * 0.93f), Limb(p, digit.Middle, digit.Tip, thick * 0.93f, thick * 0.78f), 0.004f);

    // ---- Shorts, legs and boots ------------------------------------------------------------------------------------

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Legs(Vector3 p)
    {
        p = Fold(p);
        float d = Limb(p, new(0.096f, 0.90f, 0), new(0.102f, 0.52f, 0.008f), 0.088f, 0.054f);
        d = Join(d, Ellipsoid(p, new(0.106f, 0.68f, 0.028f), new(0.063f, 0.15f, 0.058f)), 0.04f);       // thigh
        d = Join(d, Ellipsoid(p, new(0.102f, 0.503f, 0.024f), new(0.039f, 0.044f, 0.039f)), 0.03f);     // kneecap
        d = Join(d, Limb(p, new(0.102f, 0.50f, 0.002f), new(0.104f, 0.10f, -0.014f), 0.050f, 0.0325f), 0.02f);
        return Join(d, Ellipsoid(p, new(0.107f, 0.365f, -0.027f), new(0.051f, 0.105f, 0.048f)), 0.04f); // calf
    }

    public static float Socks(Vector3 p)
    {
        float d = Join(Legs(p) - 0.005f, Ellipsoid(Fold(p), new(0.105f, 0.29f, 0.022f), new(0.032f, 0.10f, 0.022f)), 0.02f);
        // Adds the full 4.5 mm within 6.4 mm of the height 0.432 and fades to nothing at 22.4 mm.
        return d - 0.0045f * Math.Clamp(1.4f - MathF.Abs(p.Y - 0.432f) / 0.016f, 0, 1);                 // turned-over top
    }

    public static float ShortsSeat(Vector3 p)
    {
        p = Fold(p);
        float d = Ellipsoid(p, new(0, 0.965f, -0.004f), new(0.152f, 0.13f, 0.110f));
        return Join(d, Ellipsoid(p, new(0.070f, 0.895f, -0.048f), new(0.080f, 0.09f, 0.070f)), 0.05f);
    }

    public static float ShortsLeg(Vector3 p)
    {
        p = Fold(p);
        float leg = Limb(p, new(0.092f, 0.88f, 0), new(0.120f, 0.56f, 0.010f), 0.096f, 0.103f);
        // The angle jumps from pi to -pi at the back of its circle; 5 and 9 are whole numbers, so
        // the ripples meet there without a seam.
        float around = MathF.Atan2(p.Z, p.X - 0.11f);
        return leg - 0.005f * (MathF.Sin(around * 5 + 0.6f) + 0.5f * MathF.Sin(around * 9 + p.Y * 14)) * Math.Clamp((0.86f - p.Y) * 5, 0, 1);
    }

    /// <summary>They fit closely where the shirt hangs over them.</summary>
    public static float Shorts(Vector3 p) => Join(ShortsSeat(p), ShortsLeg(p), 0.05f) + 0.014f * Ramp(0.835f, 0.885f, p.Y);

    public static float Boots(Vector3 p)
    {
        p = Fold(p);
        float d = Ellipsoid(p, new(0.105f, 0.050f, -0.034f), new(0.036f, 0.050f, 0.044f));              // heel
        d = Join(d, Limb(p, new(0.105f, 0.066f, -0.008f), new(0.110f, 0.034f, 0.115f), 0.039f, 0.031f), 0.03f);
        d = Join(d, Ellipsoid(p, new(0.112f, 0.030f, 0.132f), new(0.0425f, 0.029f, 0.069f)), 0.03f);    // toes
        d = Join(d, Limb(p, new(0.104f, 0.118f, -0.013f), new(0.105f, 0.07f, -0.010f), 0.0395f, 0.041f), 0.02f);
        // The second distance is positive below 7 mm, which puts everything there outside and
        // leaves a flat sole.
        return Cut(d, 0.007f - p.Y, 0.006f);
    }

    /// <summary>The whole body, as an obstacle for light.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Whole(Vector3 p)
    {
        // Heights select the solids, to save measuring distant ones, and the ranges overlap where
        // parts meet. At 0.90 it takes arms, shirt and shorts; at 0.70 legs and shorts; at 0.10
        // legs and boots. Palms and fingers aren't included, so they block no light.
        if (p.Y > 1.56f) return HeadAndNeck(p);
        float d = p.Y > 0.84f ? MathF.Min(Arms(p), Shirt(p)) : Legs(p);
        if (p.Y is > 0.60f and < 1.05f) d = MathF.Min(d, Shorts(p));
        if (p.Y > 1.36f) d = MathF.Min(d, HeadAndNeck(p));
        if (p.Y < 0.16f) d = MathF.Min(d, Boots(p));
        return d;
    }
}
