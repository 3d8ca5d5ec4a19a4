/*
 * Turns the distance functions of BodyShape into one skinned mesh. Pieces lists the parts, Build
 * makes their patches in parallel, Dress adds bones, region, shade and girth to their points, and
 * Build then strings everything together. Limbs, ears and sleeves are shaped at positive X and
 * mirrored for the other side. Neighbouring pieces overlap instead of sharing points, so whoever
 * shortens one must check that it still reaches into the next. Heights are Y, and the figure looks
 * along Z.
 */
using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>Builds the footballer without his hair: every garment and every limb is a loft of its own, with real edges.</summary>
internal static class BodyMesh
{
    /// <summary>The detail that is enough for a man some way off.</summary>
    public const float Far = 0.56f;

    /// <summary>
    /// Static fields are filled in the order of the text, and Neckline further down uses Side, so
    /// this line must stay above it.
    /// </summary>
    private static readonly Vector3 Arm = Rig.ArmDirection, Palm = Rig.PalmDirection, Ahead = Vector3.UnitZ, Side = Vector3.UnitX;

    /// <summary>
    /// Build is a function and not a finished patch, so that pieces filtered out by BuildHead or
    /// BuildBody cost nothing and the rest can be shaped in parallel. Mirrored pieces are moved to
    /// negative X by Dress.
    /// </summary>
    private sealed record Piece(BodyPart Part, BodyRegion Region, Func<Patch> Build, bool Mirrored = false);

    /// <param name="detail">Rows and columns against those of the finest mesh.</param>
    public static FigureMesh BuildHead(float detail) => Build(Pieces(detail).Where(p => p.Part is BodyPart.Head or BodyPart.Ears).ToArray());

    /// <summary>Everything below the neck.</summary>
    public static FigureMesh BuildBody(float detail) => Build(Pieces(detail).Where(p => p.Part is not (BodyPart.Head or BodyPart.Ears)).ToArray());

    private static FigureMesh Build(Piece[] pieces)
    {
        // Each job writes only to its own index, so no lock is needed and the order of the mesh
        // doesn't depend on which job ends first.
        var built = new FigureVertex[pieces.Length][];
        var patches = new Patch[pieces.Length];
        Parallel.For(0, pieces.Length, i =>
        {
            patches[i] = pieces[i].Build();
            built[i] = Dress(pieces[i], patches[i]);
        });

        var vertices = new List<FigureVertex>();
        var indices = new List<ushort>();
        for (int i = 0; i < pieces.Length; i++)
        {
            int first = vertices.Count;
            vertices.AddRange(built[i]);
            // A patch counts its points from 0, so its indices move up by the points before it:
            // point 3 of a patch that follows 100 points becomes 103. As ushort, they reach at
            // most 65,536 points in one mesh, which limits how far the detail can be raised.
            foreach (int at in patches[i].Triangles) indices.Add((ushort)(first + at));
        }
        return new([.. vertices], [.. indices]);
    }

    /// <summary>
    /// Four pieces lie across the middle and 13 come once for each side, 30 in all: BuildHead takes
    /// the head and two ears, BuildBody the other 27.
    /// </summary>
    private static IEnumerable<Piece> Pieces(float detail)
    {
        yield return new(BodyPart.Head, BodyRegion.Head, () => Head(detail));
        yield return new(BodyPart.Shirt, BodyRegion.Shirt, () => Shirt(detail));
        yield return new(BodyPart.Collar, BodyRegion.Collar, () => Collar(detail));
        yield return new(BodyPart.Shorts, BodyRegion.Shorts, () => Seat(detail));
        foreach (bool left in (bool[])[false, true])
        {
            yield return new(BodyPart.Ears, BodyRegion.Skin, () => Ear(detail), left);
            yield return new(BodyPart.Shirt, BodyRegion.Shirt, () => Sleeve(detail), left);
            yield return new(BodyPart.Arms, BodyRegion.Arms, () => BareArm(detail), left);
            yield return new(BodyPart.Palms, BodyRegion.Hands, () => PalmOfHand(detail), left);
            for (int finger = 0; finger < 4; finger++)
            {
                var digit = BodyShape.Finger(finger);
                yield return new(BodyPart.Fingers, BodyRegion.Hands, () => Digit(digit, finger == 3 ? 0.0098f : 0.0110f, detail), left);
            }
            yield return new(BodyPart.Thumbs, BodyRegion.Hands, () => Digit(BodyShape.Thumb(), 0.0132f, detail), left);
            yield return new(BodyPart.Shorts, BodyRegion.Shorts, () => ShortsLeg(detail), left);
            yield return new(BodyPart.Knees, BodyRegion.Skin, () => Knee(detail), left);
            yield return new(BodyPart.Socks, BodyRegion.Socks, () => Sock(detail), left);
            yield return new(BodyPart.Boots, BodyRegion.Boots, () => Boot(detail), left);
        }
    }

    private static Patch Head(float detail) => new Loft(BodyShape.HeadAndNeck, detail) { Columns = 38, Gather = 0.45f, Closed = true }
        .To(Ring.Flat(new(0, 1.420f, -0.034f)))
        .To(Ring.Flat(new(0, 1.525f, -0.022f)), 2)
        .To(Ring.Flat(new(0, 1.578f, -0.010f), -0.50f))
        .To(Ring.Flat(new(0, 1.578f, -0.004f)), 3)
        .To(Ring.Flat(new(0, 1.718f, -0.004f)), 18)
        .To(Ring.Flat(new(0, 1.718f, -0.010f), 0.9f), 4)
        .To(Ring.Flat(new(0, 1.718f, -0.012f), 4), 3)
        .Build();

    /// <summary>
    /// Joins five rings by hand and closes the innermost with a single point. At full detail that
    /// makes 5 times 12 points and one more, 61; at Far it is 7 columns and 36 points.
    /// </summary>
    private static Patch Ear(float detail)
    {
        // From its root over the rim into the hollow: how wide, how far out, and whether it looks outwards or aside.
        ReadOnlySpan<(float Wide, float Out, float Aside)> profile = [(0.62f, -0.004f, 1), (0.94f, 0.007f, 1), (1, 0.0115f, 0.3f), (0.82f, 0.0125f, -0.3f), (0.55f, 0.0065f, -0.6f)];
        var middle = HeadShape.ToBody(new(0.0730f, -0.011f, -0.014f));
        Vector3 outwards = Vector3.Normalize(new(1, 0.04f, 0.42f)), up = Vector3.Normalize(new(0.10f, 1, -0.20f)), ahead = Vector3.Cross(outwards, up);
        int columns = Math.Max(6, (int)MathF.Round(12 * detail));
        var patch = new Patch();
        foreach (var (wide, far, aside) in profile)
        {
            for (int i = 0; i < columns; i++)
            {
                var (sin, cos) = MathF.SinCos((float)i / columns * MathF.Tau);
                // An egg shape, 0.0335 from the middle to the top and broader in its upper half,
                // because the cosine widens it there and narrows it below.
                var spoke = up * cos * 0.0335f + ahead * sin * (0.0195f + 0.0045f * cos);
                // A positive aside leans the normal away from the ear's middle, a negative one
                // towards it, as the wall of the hollow needs.
                patch.Add(middle + spoke * wide + outwards * far, Vector3.Normalize(outwards + Vector3.Normalize(spoke) * aside * 1.5f));
            }
        }
        for (int row = 1; row < profile.Length; row++) Loft.JoinRows(patch, (row - 1) * columns, row * columns, columns);
        // The last ring starts at 48 with 12 columns, and the hollow is point 60. The remainder by
        // columns joins the last point of the ring to its first.
        int hollow = patch.Add(middle + outwards * 0.0045f, outwards), last = (profile.Length - 1) * columns;
        for (int i = 0; i < columns; i++) patch.Join(last + i, last + (i + 1) % columns, hollow);
        return patch;
    }

    /// <summary>
    /// The trunk lies 0.006 under the surface, deeper than the 0.004 from which Openness takes a
    /// shirt point for an inner one. Changing one of the two numbers means checking the other.
    /// </summary>
    private static Patch Shirt(float detail) => new Loft(BodyShape.Shirt, detail) { Columns = 24, Sunk = 0.006f }
        .To(Ring.Flat(new(0, 0.872f, 0)))
        .To(Ring.Flat(new(0, 1.372f, -0.012f), 0, 0.2f), 11)
        .Build();

    /// <summary>Sleeve, shoulder and half of the chest: one piece from the cuff to the middle.</summary>
    private static Patch Sleeve(float detail) => new Loft(BodyShape.Shirt, detail) { Columns = 18 }
        .To(Across(BodyShape.Shoulder + Arm * 0.197f))
        .To(Across(BodyShape.Shoulder + Arm * 0.030f), 5)
        .To(new(BodyShape.Shoulder - Side * 0.035f, Vector3.Normalize(new(0.25f, 1, 0)), Ahead, 0, 0.15f), 2)
        .To(new(new(0.070f, 1.400f, -0.012f), Vector3.UnitY, Ahead, 0, 0.17f), 2)
        .To(new(new(0, 1.395f, -0.012f), Vector3.UnitY, Ahead, 0, 0.17f), 2)
        .Build();

    /// <summary>The ring where shirt and neck meet: low in front, high behind.</summary>
    private static readonly Ring Neckline = new(new(0, 1.405f, -0.030f), Vector3.Normalize(new(0, -0.20f, 1)), Side, 1.30f);

    /// <summary>A knitted band that rises from the shirt's edge and turns over to the inside.</summary>
    private static Patch Collar(float detail)
    {
        // Four rows from the outside over the top to the inside. A negative Out lies inwards of
        // the edge, and a negative Lean turns the normal towards the neck while it still points
        // upwards.
        ReadOnlySpan<(float Out, float Up, float Lean)> profile = [(0.0045f, -0.015f, 0.8f), (0.0030f, -0.002f, 0.9f), (-0.0090f, 0.0115f, 1.2f), (-0.0120f, 0.0020f, -0.5f)];
        int columns = Math.Max(8, (int)MathF.Round(26 * detail));
        var patch = new Patch();
        var ring = Neckline;
        foreach (var (outwards, up, lean) in profile)
        {
            for (int i = 0; i < columns; i++)
            {
                var direction = ring.Direction((float)i / columns * MathF.Tau);
                // The smaller of two distances is the union of both shapes. Taking 0.001 off the
                // neck's distance thickens it a little, so the edge also keeps clear of the skin
                // where the neck is wider than the shirt.
                var edge = ring.Centre + direction * Exit(p => MathF.Min(BodyShape.Shirt(p), BodyShape.Neck(p) - 0.001f), ring.Centre, direction, ring.Limit);
                // The ring is tilted, so the height is dropped to measure Out on the level; Up is
                // added on its own.
                var away = Vector3.Normalize(direction with { Y = 0 });
                patch.Add(edge + away * outwards + Vector3.UnitY * up, Vector3.Normalize(away * (lean < 0 ? -1 : 1) + Vector3.UnitY * MathF.Abs(lean)));
            }
        }
        for (int row = 1; row < profile.Length; row++) Loft.JoinRows(patch, (row - 1) * columns, row * columns, columns);
        return patch;
    }

    /// <summary>
    /// Begins 0.10 below the shoulder, while the sleeve ends at 0.197, so the skin reaches well
    /// under the cuff. The rings on both sides of the elbow give the bend rows of its own.
    /// </summary>
    private static Patch BareArm(float detail) => new Loft(BodyShape.Arms, detail) { Columns = 11 }
        .To(Across(BodyShape.Shoulder + Arm * 0.10f))
        .To(Across(BodyShape.Elbow - Arm * 0.045f), 3)
        .To(Across(BodyShape.Elbow + Arm * 0.045f), 4)
        .To(Across(BodyShape.Wrist + Arm * 0.004f), 5)
        .Build();

    /// <summary>
    /// Starts 0.010 before the wrist, and the arm ends 0.004 behind it, so the two overlap by
    /// 0.014.
    /// </summary>
    private static Patch PalmOfHand(float detail) => new Loft(BodyShape.PalmOfHand, detail) { Columns = 10, Closed = true }
        .To(Across(BodyShape.Wrist - Arm * 0.010f))
        .To(Across(BodyShape.Wrist + Arm * 0.078f), 4)
        .Build();

    /// <summary>
    /// The first ring lies 0.006 before the knuckle, inside the palm, and two rings enclose the
    /// middle joint where the digit bends.
    /// </summary>
    private static Patch Digit((Vector3 Knuckle, Vector3 Middle, Vector3 Tip) digit, float thick, float detail) =>
        new Loft(p => BodyShape.Digit(p, digit, thick), detail) { Columns = 5, Closed = true }
            .To(Across(digit.Knuckle - Arm * 0.006f))
            .To(Across(digit.Middle - Arm * 0.007f), 1)
            .To(Across(digit.Middle + Arm * 0.007f), 1)
            .To(Across(digit.Tip), 2)
            .Build();

    /// <summary>
    /// Covers the shorts above the legs. These reach up to 0.905, which is 0.010 above the lower
    /// ring here, so no gap opens between them.
    /// </summary>
    private static Patch Seat(float detail) => new Loft(BodyShape.Shorts, detail) { Columns = 18 }
        .To(Ring.Flat(new(0, 0.895f, 0)))
        .To(Ring.Flat(new(0, 0.985f, 0)), 2)
        .Build();

    /// <summary>Half of the shorts; the two meet in the middle.</summary>
    private static Patch ShortsLeg(float detail) => new Loft(p => MathF.Max(BodyShape.Shorts(p), -p.X), detail) { Columns = 18, Shading = BodyShape.Shorts }
        .To(Ring.Flat(new(0.112f, 0.668f, 0.004f)))
        .To(Ring.Flat(new(0.096f, 0.905f, 0)), 7)
        .Build();

    /// <summary>
    /// Both ends are hidden: the sock rises to 0.449, above the lower ring at 0.425, and the shorts
    /// hang down to 0.668, below the upper one at 0.740.
    /// </summary>
    private static Patch Knee(float detail) => new Loft(BodyShape.Legs, detail) { Columns = 12 }
        .To(Ring.Flat(new(0.102f, 0.425f, 0)))
        .To(Ring.Flat(new(0.102f, 0.550f, 0.006f)), 5)
        .To(Ring.Flat(new(0.100f, 0.740f, 0.004f)), 3)
        .Build();

    /// <summary>
    /// The lowest ring at 0.095 stands inside the boot, whose upper ring is at 0.110.
    /// </summary>
    private static Patch Sock(float detail) => new Loft(BodyShape.Socks, detail) { Columns = 12 }
        .To(Ring.Flat(new(0.104f, 0.095f, -0.013f)))
        .To(Ring.Flat(new(0.102f, 0.405f, -0.006f)), 7)
        .To(Ring.Flat(new(0.102f, 0.448f, 0)), 3)
        .To(Ring.Flat(new(0.102f, 0.449f, 0), 0, 0.046f))
        .Build();

    private static Patch Boot(float detail)
    {
        // Rings turn with the foot: level round the ankle, upright at the toes.
        static Ring At(float x, float y, float z, float degrees) =>
            new(new(x, y, z), new(0, MathF.Sin(degrees * MathF.PI / 180), MathF.Cos(degrees * MathF.PI / 180)), Side);
        // The angle turns one axis of the ring from straight ahead at 0 degrees to straight up at
        // 90; the other axis stays sideways. The first ring thus lies flat round the ankle, and
        // from 90 degrees on the rings stand across the foot and move forward to the toes.
        return new Loft(BodyShape.Boots, detail) { Columns = 13, Closed = true }
            .To(At(0.104f, 0.110f, -0.013f, 0))
            .To(At(0.105f, 0.075f, -0.010f, 12), 2)
            .To(At(0.106f, 0.046f, 0.012f, 62), 3)
            .To(At(0.108f, 0.036f, 0.055f, 90), 2)
            .To(At(0.112f, 0.026f, 0.150f, 90), 3)
            .To(At(0.112f, 0.024f, 0.155f, 90) with { Lift = -1 })
            .Build();
    }

    /// <summary>A ring round the arm.</summary>
    private static Ring Across(Vector3 centre) => new(centre, -Palm, Ahead, 0, 0.12f);

    /// <summary>
    /// Makes the finished vertices of a piece and, if it is mirrored, also changes the triangles of
    /// its patch. Build may therefore copy the triangles only after this has run.
    /// </summary>
    private static FigureVertex[] Dress(Piece piece, Patch patch)
    {
        var vertices = new FigureVertex[patch.Points.Count];
        for (int i = 0; i < vertices.Length; i++)
        {
            Vector3 p = patch.Points[i], n = patch.Normals[i];
            // Shade and girth are taken where the patch was shaped, before mirroring. The bones
            // follow after it, because they depend on the side on which the point ends up.
            float open = Openness(piece, p, n), girth = Girth(piece.Part, p);
            if (piece.Mirrored) (p.X, n.X) = (-p.X, -n.X);
            var (bones, weights) = Skinning.Of(piece.Part is BodyPart.Ears ? BodyPart.Head : piece.Part, p);
            vertices[i] = new()
            {
                Position = p,
                Normal = n,
                Bones = bones,
                Weights = weights,
                Region = (byte)piece.Region,
                Open = (byte)(open * 255),
                Girth = (byte)(girth * 255),
            };
        }
        if (piece.Mirrored)
        {
            // Mirroring turns each triangle inside out; swapping two of its corners restores the
            // side that faces outwards.
            for (int i = 0; i < patch.Triangles.Count; i += 3) (patch.Triangles[i + 1], patch.Triangles[i + 2]) = (patch.Triangles[i + 2], patch.Triangles[i + 1]);
        }
        return vertices;
    }

    /// <summary>Looks outwards a few times: what stands near keeps the light of the sky away.</summary>
    private static float Openness(Piece piece, Vector3 p, Vector3 n)
    {
        // Where pieces of the shirt run into each other, the inner one must not darken the seam.
        if (piece.Part == BodyPart.Shirt && BodyShape.Shirt(p) < -0.004f) return 0.9f;
        // Each of the three steps adds up to a third. If the nearest surface is at least as far
        // away as the step is long, it adds nothing; with 0.020 of room after a step of 0.035 it
        // adds 0.143, which alone lowers the result from 1 to about 0.88.
        float closed = 0;
        foreach (float reach in (ReadOnlySpan<float>)[0.015f, 0.035f, 0.07f])
        {
            float room = BodyShape.Whole(p + n * reach);
            closed += Math.Clamp((reach - room) / reach, 0, 1) / 3;
        }
        float open = Math.Clamp(1 - closed * 0.85f, 0.15f, 1);
        // The head above the neck stays at 0.6 or brighter, however much stands near it.
        return piece.Part == BodyPart.Head && p.Y > 1.6f ? MathF.Max(open, 0.6f) : open;
    }

    /// <summary>Where a strong man is broader than a slim one.</summary>
    private static float Girth(BodyPart part, Vector3 p)
    {
        // Counts the distance from the middle on either side, so left and right get the same
        // girth. The trunk goes from 0.55 near the middle to 0.9 at the flanks.
        float side = MathF.Abs(p.X);
        float trunk = 0.55f + 0.35f * Ramp(0.06f, 0.14f, side);
        // The collar fits everybody.
        float collar = Ramp(1.33f, 1.42f, p.Y) * Ramp(0.15f, 0.085f, new Vector2(p.X, p.Z + 0.03f).Length());
        // Pieces that meet need similar values, or they would part on a strong man. The shirt
        // falls to 0 at the neck because the collar has 0, and the socks start from 0.08 at the
        // ankle, which is also the value of the boots. Palms, fingers and thumbs share that last
        // case.
        return part switch
        {
            BodyPart.Head => p.Y > 1.60f ? 0.12f * Ramp(1.68f, 1.60f, p.Y) : 0.40f * Ramp(1.46f, 1.52f, p.Y),
            BodyPart.Shirt => trunk * (1 - collar),
            BodyPart.Shorts => trunk,
            BodyPart.Arms => 0.1f + 0.65f * Ramp(0.60f, 0.25f, side),
            BodyPart.Knees => 0.35f + 0.45f * Ramp(0.52f, 0.66f, p.Y),
            BodyPart.Socks => 0.08f + 0.40f * Ramp(0.14f, 0.36f, p.Y),
            BodyPart.Ears or BodyPart.Collar => 0,
            _ => 0.08f,
        };
    }
}
