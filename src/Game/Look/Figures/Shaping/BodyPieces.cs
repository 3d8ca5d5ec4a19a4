/*
 * Models the pieces of a footballer as patches of triangles, for the right side of the body at
 * rest. Head and Body only pair each piece with a function; BodyMesh calls these later and in
 * parallel, so they must not share state that changes. Ear and Collar place their rows themselves,
 * while the others run a Loft through rings over a solid from BodyShape. Neighbouring pieces
 * overlap instead of sharing vertices, so moving an end ring can open a gap.
 */
using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>The pieces that make up a footballer: every garment and every limb is a loft of its own, with real edges.</summary>
/// <param name="detail">The number of rows and columns relative to the finest mesh.</param>
internal sealed class BodyPieces(float detail)
{
    /// <summary>
    /// Static fields are initialised in the order they are written, and Neckline further down uses
    /// Side, so these have to stay above it.
    /// </summary>
    private static readonly Vector3 Arm = Rig.ArmDirection, Palm = Rig.PalmDirection, Ahead = Vector3.UnitZ, Side = Vector3.UnitX;

    /// <summary>Head, neck and ears, without hair.</summary>
    public IEnumerable<BodyPiece> Head =>
    [
        new(BodyPart.Head, BodyRegion.Head, HeadAndNeck),
        .. Both(BodyPart.Ears, BodyRegion.Skin, Ear),
    ];

    /// <summary>
    /// Shirt, Collar and Seat go round the middle and appear once; the rest come in pairs. Each
    /// finger's function captures its own index, which it still needs when BodyMesh calls it later.
    /// </summary>
    public IEnumerable<BodyPiece> Body =>
    [
        new(BodyPart.Shirt, BodyRegion.Shirt, Shirt),
        new(BodyPart.Collar, BodyRegion.Collar, Collar),
        new(BodyPart.Shorts, BodyRegion.Shorts, Seat),
        .. Both(BodyPart.Shirt, BodyRegion.Shirt, Sleeve),
        .. Both(BodyPart.Arms, BodyRegion.Arms, BareArm),
        .. Both(BodyPart.Palms, BodyRegion.Hands, PalmOfHand),
        .. Enumerable.Range(0, 4)
            .SelectMany(finger => Both(BodyPart.Fingers, BodyRegion.Hands, () => Digit(BodyShape.Finger(finger), finger == 3 ? 0.0098f : 0.0110f))),
        .. Both(BodyPart.Thumbs, BodyRegion.Hands, () => Digit(BodyShape.Thumb(), 0.0132f)),
        .. Both(BodyPart.Shorts, BodyRegion.Shorts, ShortsLeg),
        .. Both(BodyPart.Knees, BodyRegion.Skin, Knee),
        .. Both(BodyPart.Socks, BodyRegion.Socks, Sock),
        .. Both(BodyPart.Boots, BodyRegion.Boots, Boot),
    ];

    /// <summary>
    /// Both sides share one function, but each calls it for itself and gets its own Patch. BodyMesh
    /// depends on that: for the left it swaps triangle corners inside the patch, which would spoil
    /// the right side if they shared one.
    /// </summary>
    private static BodyPiece[] Both(BodyPart part, BodyRegion region, Func<Patch> build) => [new(part, region, build), new(part, region, build, IsLeft: true)];

    private Patch HeadAndNeck() => new Loft(BodyShape.HeadAndNeck, detail) { Columns = 38, Gather = 0.45f, Closed = true }
        .To(Ring.Flat(new(0, 1.420f, -0.034f)))
        .To(Ring.Flat(new(0, 1.525f, -0.022f)), 2)
        .To(Ring.Flat(new(0, 1.578f, -0.010f), -0.50f))
        .To(Ring.Flat(new(0, 1.578f, -0.004f)), 3)
        .To(Ring.Flat(new(0, 1.718f, -0.004f)), 18)
        .To(Ring.Flat(new(0, 1.718f, -0.010f), 0.9f), 4)
        .To(Ring.Flat(new(0, 1.718f, -0.012f), 4), 3)
        .Build();

    private Patch Ear()
    {
        // From the ear's root over the rim into the hollow: its width, its distance from the head, and whether it faces outwards or sideways.
        ReadOnlySpan<(float Wide, float Out, float Aside)> profile =
        [
            (0.62f, -0.004f, 1), (0.94f, 0.007f, 1), (1, 0.0115f, 0.3f), (0.82f, 0.0125f, -0.3f), (0.55f, 0.0065f, -0.6f),
        ];
        var middle = HeadShape.ToBody(new(0.0730f, -0.011f, -0.014f));
        Vector3 outwards = Vector3.Normalize(new(1, 0.04f, 0.42f)), up = Vector3.Normalize(new(0.10f, 1, -0.20f)), ahead = Vector3.Cross(outwards, up);
        // With detail 1 this gives 12 columns. With BodyMesh.Shade, 12 * 0.36 = 4.32 rounds to 4
        // and is raised to 6, so that the ear keeps its outline.
        int columns = Math.Max(6, (int)MathF.Round(12 * detail));
        var patch = new Patch();
        foreach (var (wide, far, aside) in profile)
        {
            for (int i = 0; i < columns; i++)
            {
                var (sin, cos) = MathF.SinCos((float)i / columns * MathF.Tau);
                // The width depends on the cosine, which makes the ear broader above its middle:
                // at 60 degrees it reaches 0.019 ahead, at 120 degrees only 0.015.
                var spoke = up * cos * 0.0335f + ahead * sin * (0.0195f + 0.0045f * cos);
                patch.Add(middle + spoke * wide + outwards * far, Vector3.Normalize(outwards + Vector3.Normalize(spoke) * aside * 1.5f));
            }
        }
        for (int row = 1; row < profile.Length; row++) Loft.JoinRows(patch, (row - 1) * columns, row * columns, columns);
        // The centre lies 2 mm deeper than the last row, at 0.0045 against 0.0065, which forms the
        // bottom of the hollow.
        int hollow = patch.Add(middle + outwards * 0.0045f, outwards), last = (profile.Length - 1) * columns;
        for (int i = 0; i < columns; i++) patch.Join(last + i, last + (i + 1) % columns, hollow);
        return patch;
    }

    private Patch Shirt() => new Loft(BodyShape.Shirt, detail) { Columns = 24, Sunk = 0.006f }
        .To(Ring.Flat(new(0, 0.872f, 0)))
        .To(Ring.Flat(new(0, 1.372f, -0.012f), 0, 0.2f), 11)
        .Build();

    /// <summary>Sleeve, shoulder and half of the chest: one piece from the cuff to the middle.</summary>
    private Patch Sleeve() => new Loft(BodyShape.Shirt, detail) { Columns = 18 }
        .To(Across(BodyShape.Shoulder + Arm * 0.197f))
        .To(Across(BodyShape.Shoulder + Arm * 0.030f), 5)
        .To(new(BodyShape.Shoulder - Side * 0.035f, Vector3.Normalize(new(0.25f, 1, 0)), Ahead, 0, 0.15f), 2)
        .To(new(new(0.070f, 1.400f, -0.012f), Vector3.UnitY, Ahead, 0, 0.17f), 2)
        .To(new(new(0, 1.395f, -0.012f), Vector3.UnitY, Ahead, 0, 0.17f), 2)
        .Build();

    /// <summary>The ring where shirt and neck meet: low at the front, high at the back.</summary>
    private static readonly Ring Neckline = new(new(0, 1.405f, -0.030f), Vector3.Normalize(new(0, -0.20f, 1)), Side, 1.30f);

    /// <summary>A knitted band that rises from the shirt's edge and folds over to the inside.</summary>
    private Patch Collar()
    {
        // Rows run from the outside, 22 mm below the edge, over the top and down the inside. Lean
        // is the upward share of the normal; a negative one also turns the normal towards the
        // neck.
        ReadOnlySpan<(float Out, float Up, float Lean)> profile =
        [
            (0.0070f, -0.022f, 0.8f), (0.0068f, -0.002f, 0.9f), (0.0005f, 0.0115f, 1.2f), (-0.0060f, 0.0020f, -0.5f),
        ];
        int columns = Math.Max(8, (int)MathF.Round(26 * detail));
        var patch = new Patch();
        var ring = Neckline;
        foreach (var (outwards, up, lean) in profile)
        {
            for (int i = 0; i < columns; i++)
            {
                var direction = ring.Direction((float)i / columns * MathF.Tau);
                // The smaller of the two distances stands for shirt and neck together, so the edge
                // follows whichever reaches further out. The neck counts as 1 mm thicker here, to
                // keep the edge off the skin.
                var edge = ring.Centre + direction * Exit(p => MathF.Min(BodyShape.Shirt(p), BodyShape.Neck(p) - 0.001f), ring.Centre, direction, ring.Limit);
                var away = Vector3.Normalize(direction with { Y = 0 });
                patch.Add(edge + away * outwards + Vector3.UnitY * up, Vector3.Normalize(away * (lean < 0 ? -1 : 1) + Vector3.UnitY * MathF.Abs(lean)));
            }
        }
        for (int row = 1; row < profile.Length; row++) Loft.JoinRows(patch, (row - 1) * columns, row * columns, columns);
        return patch;
    }

    /// <summary>
    /// Starts 0.10 along the arm, well inside the sleeve, whose cuff is at 0.197. It ends 4 mm past
    /// the wrist and the palm starts 10 mm before it, an overlap of 14 mm.
    /// </summary>
    private Patch BareArm() => new Loft(BodyShape.Arms, detail) { Columns = 11 }
        .To(Across(BodyShape.Shoulder + Arm * 0.10f))
        .To(Across(BodyShape.Elbow - Arm * 0.045f), 3)
        .To(Across(BodyShape.Elbow + Arm * 0.045f), 4)
        .To(Across(BodyShape.Wrist + Arm * 0.004f), 5)
        .Build();

    private Patch PalmOfHand() => new Loft(BodyShape.PalmOfHand, detail) { Columns = 10, Closed = true }
        .To(Across(BodyShape.Wrist - Arm * 0.010f))
        .To(Across(BodyShape.Wrist + Arm * 0.078f), 4)
        .Build();

    /// <summary>
    /// The root lies 6 mm behind the knuckle, within the palm. The rings 7 mm either side of the
    /// middle joint give the bend some length.
    /// </summary>
    private Patch Digit((Vector3 Knuckle, Vector3 Middle, Vector3 Tip) digit, float thick) =>
        new Loft(p => BodyShape.Digit(p, digit, thick), detail) { Columns = 5, Closed = true }
            .To(Across(digit.Knuckle - Arm * 0.006f))
            .To(Across(digit.Middle - Arm * 0.007f), 1)
            .To(Across(digit.Middle + Arm * 0.007f), 1)
            .To(Across(digit.Tip), 2)
            .Build();

    /// <summary>
    /// Overlaps the legs of the shorts by 10 mm, as they reach up to 0.905. The shirt's hem, at
    /// 0.872, hangs lower than this join.
    /// </summary>
    private Patch Seat() => new Loft(BodyShape.Shorts, detail) { Columns = 18 }
        .To(Ring.Flat(new(0, 0.895f, 0)))
        .To(Ring.Flat(new(0, 0.985f, 0)), 2)
        .Build();

    /// <summary>Half of the shorts; the two meet in the middle.</summary>
    private Patch ShortsLeg() => new Loft(p => MathF.Max(BodyShape.Shorts(p), -p.X), detail) { Columns = 18, Shading = BodyShape.Shorts }
        .To(Ring.Flat(new(0.112f, 0.668f, 0.004f)))
        .To(Ring.Flat(new(0.096f, 0.905f, 0)), 7)
        .Build();

    /// <summary>
    /// Reaches 24 mm down into the sock, which ends at 0.449, and 72 mm up into the shorts, whose
    /// hem is at 0.668, so that both ends stay hidden.
    /// </summary>
    private Patch Knee() => new Loft(BodyShape.Legs, detail) { Columns = 12 }
        .To(Ring.Flat(new(0.102f, 0.425f, 0)))
        .To(Ring.Flat(new(0.102f, 0.550f, 0.006f)), 5)
        .To(Ring.Flat(new(0.100f, 0.740f, 0.004f)), 3)
        .Build();

    private Patch Sock() => new Loft(BodyShape.Socks, detail) { Columns = 12 }
        .To(Ring.Flat(new(0.104f, 0.095f, -0.013f)))
        .To(Ring.Flat(new(0.102f, 0.405f, -0.006f)), 7)
        .To(Ring.Flat(new(0.102f, 0.448f, 0)), 3)
        .To(Ring.Flat(new(0.102f, 0.449f, 0), 0, 0.046f))
        .Build();

    private Patch Boot()
    {
        // Rings tilt with the foot: level around the ankle, upright at the toes.
        static Ring At(float x, float y, float z, float degrees) =>
            new(new(x, y, z), new(0, MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180)), Side);
        return new Loft(BodyShape.Boots, detail) { Columns = 13, Closed = true }
            .To(At(0.104f, 0.110f, -0.013f, 0))
            .To(At(0.105f, 0.075f, -0.010f, 12), 2)
            .To(At(0.106f, 0.046f, 0.012f, 62), 3)
            .To(At(0.108f, 0.036f, 0.055f, 90), 2)
            .To(At(0.112f, 0.026f, 0.150f, 90), 3)
            .To(At(0.112f, 0.024f, 0.155f, 90) with { Lift = -1 })
            .Build();
    }

    /// <summary>A ring around the arm.</summary>
    private static Ring Across(Vector3 centre) => new(centre, -Palm, Ahead, 0, 0.12f);
}
