/*
 * Builds the visible geometry of the training props by adding simple solids and flat sheets to a
 * PropModel and turning the result into a Mesh. Props of fixed size are built once, when the class
 * is initialised, and shared through get-only properties. Target, Barrier, Rail, Beam and Roller
 * depend on an argument and build a new mesh with each call. PropBody takes the radius and height
 * of a target and the size of the small goal from here, so those colliders follow a change; the
 * sizes of the dummy, cone, skittle and barrier are written there again as numbers and have to be
 * changed in both places.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The meshes of all props, in units and standing on the ground. Those with a front face the player who aims at them.</summary>
internal static class PropShapes
{
    /// <summary>
    /// These have to stay above the properties: static initialisers run from top to bottom, and a
    /// mesh built before its colours are set would get the default, fully transparent SKColor.
    /// </summary>
    private static readonly SKColor s_white = Palette.Text, s_ink = Palette.Ink, s_steel = Palette.Paper.Darker(0.35f);

    public static Mesh Standing { get; } = Dummy(Palette.Coins, Palette.Ink);
    public static Mesh Struck { get; } = Dummy(Palette.Danger, Palette.Text);
    public static Mesh Cone { get; } = MakeCone();
    public static Mesh Skittle { get; } = MakeSkittle();
    public static Mesh Crate { get; } = MakeCrate(Palette.Lifted, Palette.Energy);
    /// <summary>Its colour comes from the material.</summary>
    public static Mesh GlowingCrate { get; } = MakeCrate(SKColors.White.Darker(0.5f), SKColors.White);
    public static Mesh MiniGoal { get; } = MakeMiniGoal();
    public static Mesh MiniGoalNet { get; } = MakeMiniGoalNet();
    public static Mesh Coin { get; } = MakeCoin(Palette.Coins, Palette.Gold.Darker(0.12f), tips: 5);
    public static Mesh FalseCoin { get; } = MakeCoin(Palette.Danger, s_ink, tips: 4);

    public const float MiniGoalWidth = 7, MiniGoalHeight = 3.6f, MiniGoalDepth = 2.6f;

    /// <summary>As tall as a footballer, and wide enough for six of them to form a wall.</summary>
    private static Mesh Dummy(SKColor shirt, SKColor band) => new PropModel()
        .Round(default, new(0, 0.95f, s_ink), new(0.16f, 0.95f, s_ink), new(0.3f, 0.7f, s_ink), new(0.34f, 0, s_ink))
        .Round(default, new(0.3f, 0.15f, s_steel), new(0.85f, 0.15f, s_steel))
        .Round(default, new(0.8f, 0.05f, 0.05f, shirt), new(0.86f, 0.44f, 0.24f, shirt), new(1.1f, 0.56f, 0.3f, shirt),
            new(2.3f, 0.66f, 0.36f, shirt), new(3.05f, 0.76f, 0.4f, band),
            new(3.45f, 0.82f, 0.41f, shirt), new(3.9f, 0.86f, 0.4f, shirt), new(4.15f, 0.78f, 0.36f, shirt),
            new(4.3f, 0.5f, 0.3f, shirt), new(4.38f, 0.26f, 0.24f, shirt))
        .Round(default, new(4.36f, 0.24f, 0.24f, shirt), new(4.5f, 0.38f, 0.36f, shirt), new(4.72f, 0.47f, 0.44f, band),
            new(4.98f, 0.49f, 0.46f, shirt), new(5.24f, 0.42f, 0.4f, shirt),
            new(5.42f, 0.24f, 0.23f, shirt), new(5.48f, 0, 0, shirt))
        .ToMesh();

    /// <summary>
    /// The profile starts at 0.16, just inside the base plate that ends at 0.18, so no gap shows
    /// between them. The radius of 0 in the last entry closes the tip.
    /// </summary>
    private static Mesh MakeCone() => new PropModel()
        .Block(new(-0.85f, 0, -0.85f), new(0.85f, 0.18f, 0.85f), Palette.Warning.Darker(0.25f))
        .Round(default, new(0.16f, 0.7f, Palette.Warning), new(1, 0.48f, s_white), new(1.7f, 0.31f, Palette.Warning),
            new(2.5f, 0.11f, Palette.Warning), new(2.6f, 0, Palette.Warning))
        .ToMesh();

    /// <summary>
    /// Entries run upwards as height, radius and colour. The top at 4.06 equals the height of the
    /// capsule in PropBody.Skittle; the belly of 0.74 is slightly wider than its radius of 0.68.
    /// </summary>
    private static Mesh MakeSkittle() => new PropModel()
        .Round(default, new(0, 0.42f, s_white), new(0.1f, 0.5f, s_white), new(0.9f, 0.72f, s_white),
            new(1.5f, 0.74f, s_white), new(2.2f, 0.56f, s_white), new(2.62f, 0.36f, Palette.Danger),
            new(2.84f, 0.31f, s_white), new(2.96f, 0.31f, Palette.Danger), new(3.18f, 0.33f, s_white), new(3.5f, 0.42f, s_white),
            new(3.8f, 0.4f, s_white), new(4, 0.24f, s_white), new(4.06f, 0, s_white))
        .ToMesh();

    /// <summary>Two units wide, with its origin at the centre.</summary>
    private static Mesh MakeCrate(SKColor boards, SKColor frame)
    {
        // The boards end at 0.9 while the frame reaches 1, so they appear sunk by 0.1. The bars
        // start at 0.8 and thus overlap the boards instead of leaving a slit.
        const float inner = 0.9f, bar = 0.2f;
        var crate = new PropModel().Block(new(-inner), new(inner), boards);
        foreach (float a in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (float b in (ReadOnlySpan<float>)[-1, 1])
            {
                // Min and Max keep low below high on both sides: a = 1 gives 0.8 to 1, a = -1
                // gives -1 to -0.8. The four pairs of a and b, with one bar along each axis, make
                // the twelve edges of the cube.
                Vector2 low = new(MathF.Min(a, a - a * bar), MathF.Min(b, b - b * bar)), high = new(MathF.Max(a, a - a * bar), MathF.Max(b, b - b * bar));
                crate.Block(new(-1, low.X, low.Y), new(1, high.X, high.Y), frame);
                crate.Block(new(low.X, -1, low.Y), new(high.X, 1, high.Y), frame);
                crate.Block(new(low.X, low.Y, -1), new(high.X, high.Y, 1), frame);
            }
        }
        return crate.ToMesh();
    }

    /// <summary>The harder a target is to hit, the smaller it is.</summary>
    public static float TargetRadius(int value) => 2.5f - 0.5f * value;
    /// <summary>
    /// The lower edge of the disc stays 1.2 above the ground whatever its size. Value 1 gives
    /// radius 2 at height 3.2, value 3 gives radius 1 at height 2.2. The radius reaches 0 at value
    /// 5, so values have to stay below that.
    /// </summary>
    public static float TargetHeight(int value) => 1.2f + TargetRadius(value);

    /// <summary>
    /// PropBody.Target uses the same two functions, which keeps the disc that is seen and the one
    /// that is hit together.
    /// </summary>
    public static Mesh Target(int value)
    {
        float radius = TargetRadius(value), height = TargetHeight(value);
        var target = new PropModel()
            .Rod(new(-radius * 0.6f, 0, 0.5f), new(-radius * 0.35f, height, 0.1f), 0.1f, s_steel)
            .Rod(new(radius * 0.6f, 0, 0.5f), new(radius * 0.35f, height, 0.1f), 0.1f, s_steel)
            .Round(default, new(0, radius * 0.8f, 0.6f, s_ink), new(0.12f, radius * 0.8f, 0.6f, s_ink), new(0.13f, 0, s_ink));
        ReadOnlySpan<SKColor> rings = [s_ink, s_white, Palette.Danger, s_white, Palette.Danger, Palette.Coins];
        // Rings shrink by 17% of the radius, from the full radius to 0.15 of it. Each lies 0.01
        // further towards -z than the one before, since discs in one plane would flicker; the
        // smaller one must be in front or the larger would hide it.
        for (int i = 0; i < rings.Length; i++) target.Disc(new(0, height, -0.01f * i), radius * (1 - 0.17f * i), rings[i]);
        return target.Turned().ToMesh();
    }

    private static Mesh MakeMiniGoal()
    {
        // Modelled with the back of the goal towards +z, whereas the colliders in
        // PropBody.MiniGoal have it at -z. The Turned call at the end brings the two together, so
        // it must not be dropped here or in the net.
        const float half = MiniGoalWidth / 2, high = MiniGoalHeight, deep = MiniGoalDepth, tube = 0.17f;
        var goal = new PropModel().Rod(new(-half, high, 0), new(half, high, 0), tube, s_white);
        foreach (float x in (ReadOnlySpan<float>)[-half, half])
        {
            // The posts rise a little past the middle of the crossbar, to about 3.7, to fill the
            // corner where the tubes meet.
            goal.Rod(new(x, 0, 0), new(x, high + tube * 0.6f, 0), tube, s_white).Rod(new(x, 0.1f, 0), new(x, 0.1f, deep), 0.1f, s_white)
                .Rod(new(x, high, 0), new(x, 0.1f, deep), 0.08f, s_white);
        }
        return goal.Rod(new(-half, 0.1f, deep), new(half, 0.1f, deep), 0.1f, s_white).Turned().ToMesh();
    }

    private static Mesh MakeMiniGoalNet()
    {
        // The number of cells grows with the size of the sheet, 1.9 per unit, so that back and
        // sides look equally fine. The back slopes from the ground to the crossbar; its length is
        // the root of 3.6² + 2.6², about 4.44, which gives roughly 13.3 by 8.4 cells. The side
        // sheets repeat their last corner and are therefore triangles.
        const float half = MiniGoalWidth / 2, high = MiniGoalHeight, deep = MiniGoalDepth, cells = 1.9f;
        return new PropModel()
            .Sheet(new(-half, 0.1f, deep), new(half, 0.1f, deep), new(half, high, 0), new(-half, high, 0),
                s_white, new Vector2(MiniGoalWidth, MathF.Sqrt(high * high + deep * deep)) * cells)
            .Sheet(new(-half, 0.1f, 0), new(-half, 0.1f, deep), new(-half, high, 0), new(-half, high, 0), s_white, new Vector2(deep, high) * cells)
            .Sheet(new(half, 0.1f, 0), new(half, 0.1f, deep), new(half, high, 0), new(half, high, 0), s_white, new Vector2(deep, high) * cells)
            .Turned().ToMesh();
    }

    /// <summary>A red and white barrier across the whole way, at hip height.</summary>
    public static Mesh Barrier(float length)
    {
        const float low = 0.7f, high = 2.3f, thick = 0.16f, share = 2;
        var barrier = new PropModel();
        // Setting the lowest bit makes the number odd, so both ends are red. A length of 8 gives
        // 4, which becomes 5 stripes of 1.6; short barriers still get three.
        int parts = Math.Max(3, (int)MathF.Round(length / share) | 1);
        for (int i = 0; i < parts; i++)
        {
            // Stripes run from -length / 2 to length / 2, which keeps the origin in the middle,
            // where the collider expects it.
            float from = length * ((float)i / parts - 0.5f), to = from + length / parts;
            barrier.Block(new(from, low, -thick), new(to, high, thick), i % 2 == 0 ? Palette.Danger : s_white);
        }
        // Two dark uprights with feet, 0.6 inside the ends. They are thicker than the boards and
        // 0.2 higher, so they stay visible from both sides.
        foreach (float x in (ReadOnlySpan<float>)[-length / 2 + 0.6f, length / 2 - 0.6f])
        {
            barrier.Block(new(x - 0.16f, 0, -0.22f), new(x + 0.16f, high + 0.2f, 0.22f), s_ink).Block(new(x - 0.22f, 0, -1), new(x + 0.22f, 0.2f, 1), s_ink);
        }
        return barrier.ToMesh();
    }

    /// <summary>A bar of a barrier. Each coin makes one of them disappear.</summary>
    public static Mesh Rail(float length) =>
        new PropModel().Rod(new(-length / 2, 0, 0), new(length / 2, 0, 0), 0.17f, Palette.Danger.Darker(0.1f), 10).ToMesh();

    /// <summary>
    /// The panel reaches further towards -z than the white block behind it, which is 0.15 larger
    /// all round and so shows as a border. On the other side the white block is in front and hides
    /// the panel.
    /// </summary>
    public static Mesh Board { get; } = new PropModel()
        .Rod(default, new(0, 3.4f, 0), 0.14f, s_steel)
        .Block(new(-2.1f, 3.3f, -0.12f), new(2.1f, 5.5f, 0.12f), Palette.Panel)
        .Block(new(-2.25f, 3.15f, -0.06f), new(2.25f, 5.65f, 0.14f), s_white)
        .ToMesh();

    /// <summary>A padded arm that rotates around one end or around a point.</summary>
    public static Mesh Beam(float length)
    {
        const float height = 1, radius = 0.42f;
        var beam = new PropModel();
        // Odd for the same reason as in Barrier: a length of 8 gives 5 pieces of 1.6, red at both
        // ends.
        int parts = Math.Max(3, (int)MathF.Round(length / 1.6f) | 1);
        for (int i = 0; i < parts; i++)
        {
            float from = length * ((float)i / parts - 0.5f);
            beam.Rod(new(from, height, 0), new(from + length / parts, height, 0), radius, i % 2 == 0 ? Palette.Danger : s_white, 12);
        }
        // Supports stand 0.5 inside the ends and go up to the axis of the arm, where their tops
        // are hidden inside the padding.
        foreach (float x in (ReadOnlySpan<float>)[-length / 2 + 0.5f, length / 2 - 0.5f])
        {
            beam.Round(new(x, 0, 0), new(0, 0.5f, s_ink), new(0.2f, 0.5f, s_ink), new(0.24f, 0.12f, s_ink), new(height, 0.12f, s_ink));
        }
        return beam.ToMesh();
    }

    /// <summary>The wall that sweeps the pitch: a padded roller as tall as a player, along z and with its origin at the centre.</summary>
    public static Mesh Roller(float length)
    {
        var roller = new PropModel();
        // Odd again, with pieces of about 4 units: a length of 40 gives 10, which becomes 11.
        int parts = Math.Max(3, (int)MathF.Round(length / 4) | 1);
        for (int i = 0; i < parts; i++)
        {
            float from = length * ((float)i / parts - 0.5f);
            roller.Rod(new(0, 0, from), new(0, 0, from + length / parts), RollerRadius, i % 2 == 0 ? Palette.Danger : s_white, 24);
        }
        // Ribs make its rotation visible.
        for (int i = 0; i < 6; i++)
        {
            // One rib every 60 degrees, with its axis on the surface of the roller. Half of it
            // stands out, so the ribs reach 2.94 from the centre, beyond RollerRadius.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            var rim = new Vector3(cos, sin, 0) * RollerRadius;
            roller.Rod(rim - new Vector3(0, 0, length / 2), rim + new Vector3(0, 0, length / 2), 0.24f, s_ink, 6);
        }
        return roller.ToMesh();
    }

    public const float RollerRadius = 2.7f;

    /// <summary>An upright coin with its origin at the centre.</summary>
    /// <param name="tips">Number of points of the star on it; four make a cross.</param>
    private static Mesh MakeCoin(SKColor face, SKColor rim, int tips)
    {
        // The edge is a band of 32 flat pieces. Face uses the same number of steps, so its outer
        // corners meet those of the band.
        const float radius = 1.15f, half = 0.14f;
        var coin = new PropModel();
        for (int i = 0; i < 32; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 32);
            var (nextSin, nextCos) = MathF.SinCos((i + 1) * MathF.Tau / 32);
            Vector3 here = new Vector3(cos, sin, 0) * radius, next = new Vector3(nextCos, nextSin, 0) * radius, back = new(0, 0, half);
            coin.Sheet(here - back, here + back, next + back, next - back, rim);
        }
        // Three layers per side, each 0.01 above the last to prevent flicker: the rim colour at
        // 0.14, the smaller face at 0.15 and the star at 0.16.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Star(coin, side, half + 0.02f, tips);
            Face(coin, side, half, radius, rim);
            Face(coin, side, half + 0.01f, radius * 0.86f, face);
        }
        return coin.ToMesh();
    }

    /// <summary>
    /// Draws a disc as a fan of triangles; a sheet whose last corner is repeated is a triangle. For
    /// side -1 both x and z change sign, which is a half turn, so the corners keep their order as
    /// seen from outside and the back is not mirrored.
    /// </summary>
    private static void Face(PropModel coin, int side, float depth, float radius, SKColor color)
    {
        for (int i = 0; i < 32; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 32);
            var (nextSin, nextCos) = MathF.SinCos((i + 1) * MathF.Tau / 32);
            Vector3 middle = new(0, 0, side * depth), here = middle + new Vector3(cos * side, sin, 0) * radius,
                next = middle + new Vector3(nextCos * side, nextSin, 0) * radius;
            coin.Sheet(middle, next, here, here, color);
        }
    }

    /// <summary>
    /// A fan like Face, but with corners that alternate between the tips at 0.72 and the notches.
    /// </summary>
    private static void Star(PropModel coin, int side, float depth, int tips)
    {
        // Five tips start at 90 degrees, so one points straight up. Four start at 45 degrees and
        // have deeper notches, which turns the star into a diagonal cross.
        float notch = tips < 5 ? 0.24f : 0.32f, upright = tips < 5 ? MathF.PI / 4 : MathF.PI / 2;
        for (int i = 0; i < 2 * tips; i++)
        {
            Vector3 middle = new(0, 0, side * depth), here = Tip(i), next = Tip(i + 1);
            coin.Sheet(middle, next, here, here, SKColors.White);

            Vector3 Tip(int at)
            {
                // Even corners are tips and odd ones notches, half a tip apart: 36 degrees for
                // five tips, 45 for four. The last corner, 2 * tips, is even and a full turn on,
                // so it closes the outline at the first tip.
                var (sin, cos) = MathF.SinCos(at * MathF.PI / tips + upright);
                return middle + new Vector3(cos * side, sin, 0) * (at % 2 == 0 ? 0.72f : notch);
            }
        }
    }
}
