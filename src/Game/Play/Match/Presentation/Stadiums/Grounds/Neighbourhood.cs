/*
 * Fills a Masonry with the low-detail surroundings of a stadium: flat park and street, trees at
 * the four corners, a row of houses on each long side and a ring of hills. Build is the entry
 * point and runs these steps in order. They share one RandomSource, so an extra draw or a changed
 * order in an early step alters what the later ones place.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What is visible behind low stands: trees, rows of houses, hills.</summary>
internal static class Neighbourhood
{
    private const float Street = 0.03f;
    private static readonly uint[] s_leaves = [0x3E7A34, 0x4C8A38, 0x2F6B3A, 0x5E9440], s_walls = [0xA65A44, 0xB98A62, 0x8E4B3C, 0xCBB998],
        s_roofs = [0x5A4038, 0x474B55, 0x6E4A3A];

    public static void Build(Masonry m)
    {
        // The constant seed gives the same surroundings on each build.
        var random = new RandomSource(8);
        Finish park = new(0x4E7F3C), street = new(0x595C63);
        foreach (int side in (int[])[-1, 1])
        {
            Flat(m, new(side * 450, side * 20), new(300, 420), park);
            Flat(m, new(0, side * 370), new(300, 210), park);
            // The street covers z from 168 to 212 on each side, so the house fronts at 225 stand
            // just beyond its far edge.
            Flat(m, new(0, side * 190), new(300, 22), street);
        }
        Trees(m, random);
        Houses(m, random);
        Hills(m, random);
    }

    private static void Flat(Masonry m, Vector2 centre, Vector2 half, Finish finish) =>
        m.Quad(new(centre.X - half.X, Street, centre.Y - half.Y), new(centre.X + half.X, Street, centre.Y - half.Y),
            new(centre.X + half.X, Street, centre.Y + half.Y), new(centre.X - half.X, Street, centre.Y + half.Y), finish);

    private static void Trees(Masonry m, RandomSource random)
    {
        foreach (int x in (int[])[-1, 1])
        {
            foreach (int z in (int[])[-1, 1])
            {
                for (int i = 0; i < 7; i++)
                {
                    // Runs from 0 to 1 so that each group bends round its corner: the first tree
                    // stands about 172 to 202 out in x and 98 to 112 in z, the last 142 to 172 and
                    // 158 to 172.
                    float along = i / 6f;
                    Tree(m, random, new(x * (142 + 30 * random.Value + 30 * (1 - along)), 0, z * (98 + 60 * along + 14 * random.Value)));
                }
            }
        }
    }

    private static void Tree(Masonry m, RandomSource random, Vector3 foot)
    {
        float height = 20 + 16 * random.Value, wide = 8 + 5 * random.Value;
        Finish leaves = new(s_leaves[random.Range(0, s_leaves.Length)], Surface.Leaves);
        m.Tube(foot, foot + new Vector3(0, height * 0.6f, 0), 1.1f, new(0x5B4433), 5);
        for (int i = 0; i < 3; i++)
        {
            // Steps of 2.1 radians are about a third of a turn, which spreads the three clumps
            // round the trunk. Each is higher and smaller than the one before: 0.72, 0.88 and 1.04
            // of the height, at 1, 0.83 and 0.66 of the size.
            var (sin, cos) = MathF.SinCos(i * 2.1f + random.Value);
            float share = 1 - i * 0.17f;
            m.Blob(foot + new Vector3(cos * wide * 0.45f, height * (0.72f + 0.16f * i), sin * wide * 0.45f),
                new Vector3(wide, wide * 0.85f, wide) * share, leaves);
        }
    }

    private static void Houses(Masonry m, RandomSource random)
    {
        foreach (int z in (int[])[-1, 1])
        {
            // The step of 24 to 34 is never less than a house's width of 18 to 24, so neighbours
            // don't overlap.
            for (float x = -300; x < 300; x += 24 + 10 * random.Value)
            {
                float wide = 18 + 6 * random.Value, height = 20 + 10 * random.Value, near = z * 225;
                // On the negative side the house reaches from -225 to -245, so Min and Max are
                // needed to keep min below max.
                Vector3 min = new(x, 0, MathF.Min(near, near + z * 20)), max = new(x + wide, height, MathF.Max(near, near + z * 20));
                m.Box(min, max, new(s_walls[random.Range(0, s_walls.Length)], Surface.Brick));
                Windows(m, min, max, z);
                Finish tiles = new(s_roofs[random.Range(0, s_roofs.Length)], Surface.Sheet);
                Vector3 ridge = new(0, 9, 0), a = min with { Y = height }, b = new(max.X, height, min.Z), c = max,
                    d = new(min.X, height, max.Z), left = (a + d) / 2 + ridge, right = (b + c) / 2 + ridge;
                m.Quad(a, b, right, left, tiles, default, new(wide, 10));
                m.Quad(c, d, left, right, tiles, default, new(wide, 10));
                // Repeating the ridge point turns the quad into the triangle of a gable.
                m.Quad(d, a, left, left, tiles);
                m.Quad(b, c, right, right, tiles);
            }
        }
    }

    private static void Windows(Masonry m, Vector3 min, Vector3 max, int z)
    {
        // The windows are on the wall facing the pitch, 0.1 in front of it so that the two
        // surfaces don't coincide.
        float wall = z > 0 ? min.Z - 0.1f : max.Z + 0.1f;
        // Rows start at 4, 12 and 20. A house 22 high gets two, and the third needs more than 25,
        // which leaves room below the roof.
        for (float y = 4; y < max.Y - 5; y += 8)
        {
            // Left and right swap with the side, so the corners run in the same order as seen from
            // the pitch.
            Vector3 left = new(z > 0 ? min.X + 2 : max.X - 2, y, wall), right = new(z > 0 ? max.X - 2 : min.X + 2, y, wall), up = new(0, 4, 0);
            m.Quad(left, right, right + up, left + up, new(0x26303E, Surface.Windows), new(min.X, 0), new(min.X + 18, 4));
        }
    }

    private static void Hills(Masonry m, RandomSource random)
    {
        for (int i = 0; i < 14; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
            // The centres lie 30 below the ground, so the hills rise out of it. With an even
            // number of hills, the two colours alternate all the way round.
            m.Blob(new(cos * 700, -30, sin * 640), new(190 + 60 * random.Value, 80 + 50 * random.Value, 190), new(i % 2 == 0 ? 0x47703Fu : 0x55804Au), 6);
        }
    }
}
