/*
 * Adds goals, corner flags, dugouts and the players' tunnel to a Masonry, piece by piece. The
 * methods keep no state and can be called in any order, but TunnelFrame and Tunnel share the
 * constants for the bend and the corridor, and need the same half width and height to fit
 * together. Dugouts and the tunnel are laid out for the stand on the positive Z side, where a
 * greater Z is further from the pitch. Dugout also registers places for the people sitting in it.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The objects on every pitch: goal frames, corner flags, dugouts.</summary>
internal static class PitchFurniture
{
    private const float GoalLine = PitchSize.GoalLine, TouchLine = PitchSize.TouchLine, PostRadius = PitchSize.PostRadius, NetDepth = PitchSize.GoalDepth;
    /// <summary>
    /// These are the centre lines of the posts and the bar. Adding the radius keeps the full goal
    /// width and height free between them. GoalNetMesh computes its edges in the same way, so the
    /// net only fits if both change together.
    /// </summary>
    private const float HalfGoal = PitchSize.GoalWidth / 2 + PostRadius, Bar = PitchSize.GoalHeight + PostRadius;
    private static readonly Finish s_post = new(0xFAFAF7), s_steel = new(0x5B6472), s_rope = new(0xD8DCE0);

    public static void Goal(Masonry m, int side)
    {
        // Takes a distance behind the goal frame, so that side mirrors the whole goal along X.
        Vector3 P(float back, float y, float z) => new(side * (GoalLine + 0.25f + back), y, z);
        m.Tube(P(0, Bar, -HalfGoal), P(0, Bar, HalfGoal), PostRadius, s_post, 12);
        foreach (int z in (int[])[-1, 1])
        {
            m.Tube(P(0, 0, z * HalfGoal), P(0, Bar, z * HalfGoal), PostRadius, s_post, 12);
            // Tubes have open ends, so a ball of the same radius closes the corner between post
            // and bar.
            m.Blob(P(0, Bar, z * HalfGoal), new(PostRadius), s_post, 6);
            m.Tube(P(NetDepth + 2.2f, 0, z * (HalfGoal + 1.2f)), P(NetDepth + 2.2f, Bar + 0.6f, z * (HalfGoal + 1.2f)), 0.11f, s_steel, 6);
            // The rope runs from just below the top of the pole down to the net's upper back
            // corner.
            m.Tube(P(NetDepth + 2.2f, Bar + 0.5f, z * (HalfGoal + 1.2f)), P(NetDepth, Bar, z * HalfGoal), 0.035f, s_rope, 4);
            m.Tube(P(0, 0.05f, z * HalfGoal), P(NetDepth, 0.05f, z * HalfGoal), 0.07f, s_post, 5);
        }
        m.Tube(P(NetDepth, 0.05f, -HalfGoal), P(NetDepth, 0.05f, HalfGoal), 0.07f, s_post, 5);
    }

    public static void CornerFlags(Masonry m, Finish cloth)
    {
        foreach (int x in (int[])[-1, 1])
        {
            foreach (int z in (int[])[-1, 1])
            {
                Vector3 foot = new(x * GoalLine, 0, z * TouchLine), top = foot + new Vector3(0, 4.6f, 0);
                m.Tube(foot, top, 0.075f, new(0xF6D33C), 6);
                // These offsets aren't multiplied by x or z, so the flags at all four corners blow
                // the same way. The cloth bends at middle, an edge that both sheets share so that
                // no gap opens between them.
                Vector3 middle = new(0.62f, 0.05f, 0.26f), end = new(1.25f, -0.12f, 0.02f), drop = new(0, -1.05f, 0);
                m.Sheet(top + drop, top + middle + drop, top + middle, top, cloth);
                m.Sheet(top + middle + drop, top + end + drop, top + end, top + middle, cloth with { Open = 0.8f });
            }
        }
    }

    /// <summary>A shelter for the coach and the substitutes, open towards the pitch.</summary>
    public static void Dugout(StadiumModel model, float x, float halfWidth, float front, Finish seat)
    {
        var m = model.Masonry;
        Finish shell = new(0x2C3444, Surface.Plain, 0.7f), glass = new(0x9FC4DA, Surface.Plain, 0.9f);
        float back = front + 4.6f;
        // A single Quad, whose corner order makes it face the pitch; it isn't visible from behind.
        m.Quad(new(x - halfWidth, 0.2f, back), new(x + halfWidth, 0.2f, back), new(x + halfWidth, 5.4f, back), new(x - halfWidth, 5.4f, back), shell);
        m.Sheet(new(x - halfWidth, 5.4f, back), new(x + halfWidth, 5.4f, back), new(x + halfWidth, 7.0f, front + 1.4f),
            new(x - halfWidth, 7.0f, front + 1.4f), glass);
        m.Sheet(new(x - halfWidth, 7.0f, front + 1.4f), new(x + halfWidth, 7.0f, front + 1.4f),
            new(x + halfWidth, 6.7f, front), new(x - halfWidth, 6.7f, front), glass);
        foreach (float end in (float[])[x - halfWidth, x + halfWidth])
        {
            // The pane's front edge ends just under the roof, which at front + 1 has a height of
            // 6.7 + 0.3 / 1.4, or about 6.91. A change to the roof's slope has to be repeated
            // here.
            m.Sheet(new(end, 0, front + 1), new(end, 0, back), new(end, 5.4f, back), new(end, 6.9f, front + 1), glass);
            m.Tube(new(end, 0, front + 1), new(end, 6.9f, front + 1), 0.12f, s_post, 5);
        }
        m.Box(new(x - halfWidth + 0.4f, 0, back - 2.6f), new(x + halfWidth - 0.4f, 1.5f, back - 1.2f), seat);
        // Places are counted from the middle of the bench. A half width of 8 gives six, from -6.2
        // to 5.3, as the next one, 7.6, is past the limit of 7. At 1.4 or less there are none.
        for (float place = -halfWidth + 1.8f; place < halfWidth - 1; place += 2.3f) model.Seats.Add(new(new(x + place, 1.1f, back - 2.2f), Vector3.UnitZ));
        m.Box(new(x - halfWidth + 0.4f, 1.5f, back - 1.5f), new(x + halfWidth - 0.4f, 3.6f, back - 1.2f), seat);
    }

    /// <summary>The depth of the players' tunnel. At its end, a corridor leads off to both sides.</summary>
    private const float TunnelBend = 81.4f, TunnelEnd = 85.8f, Corridor = 4.3f;

    /// <summary>The walls on both sides of the tunnel, which stand out between the seats.</summary>
    public static void TunnelFrame(Masonry m, float halfWidth, float thick, float height, float front, Finish finish)
    {
        foreach (int side in (int[])[-1, 1])
        {
            // On the left side, outer is less than inner, and Box needs its corners sorted. Hence
            // the Min and Max below.
            float inner = side * halfWidth, outer = side * (halfWidth + thick);
            m.Box(new(MathF.Min(inner, outer), 0, front), new(MathF.Max(inner, outer), height, TunnelBend), finish);
            // Past the bend, the wall only starts at the corridor's height, which leaves the
            // opening to the side. Tunnel leaves the same gap in its lining.
            m.Box(new(MathF.Min(inner, outer), Corridor, TunnelBend), new(MathF.Max(inner, outer), height, TunnelEnd + 0.8f), finish);
        }
    }

    /// <summary>
    /// The way to the dressing rooms, lit from above. The teams wait around the corner, in a corridor under the seats. The stand needs a
    /// matching <see cref="StandBuilder.Doorway"/>.
    /// </summary>
    /// <param name="wall">Where the stand begins.</param>
    public static void Tunnel(Masonry m, float halfWidth, float height, float wall)
    {
        const float corridorEnd = 18, floor = 0.05f;
        Finish side = new(0x2A3A6E, open: 0.5f), far = new(0x4A5A92, open: 0.7f), ground = new(0x3B4257, open: 0.45f),
            top = new(0x151C38, open: 0.4f), dark = new(0x10152B, open: 0.3f), lamp = new(0xFFF3D0, open: 1);
        m.Quad(new(-halfWidth, floor, wall - 1), new(halfWidth, floor, wall - 1), new(halfWidth, floor, TunnelEnd), new(-halfWidth, floor, TunnelEnd), ground);
        // The far edge comes first here, unlike in the floor, which turns the face downwards.
        m.Quad(new(-halfWidth, height, TunnelEnd), new(halfWidth, height, TunnelEnd), new(halfWidth, height, wall - 1), new(-halfWidth, height, wall - 1), top);
        m.Quad(new(-halfWidth, 0, TunnelEnd), new(halfWidth, 0, TunnelEnd), new(halfWidth, height, TunnelEnd), new(-halfWidth, height, TunnelEnd), far);
        foreach (int x in (int[])[-1, 1])
        {
            // Just in front of the frame's own faces.
            float edge = x * (halfWidth - 0.06f), end = x * corridorEnd;
            Wall(edge, wall - 1, TunnelBend, 0, height, side);
            Wall(edge, TunnelBend, TunnelEnd, Corridor, height, side);
            // Mirroring by x reverses the order of the corners, so a Quad would face the wrong way
            // on one of the sides. Sheets are visible either way.
            m.Sheet(new(edge, 0, TunnelEnd), new(end, 0, TunnelEnd), new(end, Corridor, TunnelEnd), new(edge, Corridor, TunnelEnd), dark);
            m.Sheet(new(edge, floor, TunnelBend), new(end, floor, TunnelBend), new(end, floor, TunnelEnd), new(edge, floor, TunnelEnd), dark);
            m.Sheet(new(edge, Corridor, TunnelBend), new(end, Corridor, TunnelBend), new(end, Corridor, TunnelEnd), new(edge, Corridor, TunnelEnd), dark);
            Wall(end, TunnelBend, TunnelEnd, 0, Corridor, dark);
        }
        // With wall = 70, lamps start at 71, 74, 77, 80 and 83. They hang 0.05 below the ceiling,
        // because two faces in the same plane would flicker.
        for (float z = wall + 1; z < TunnelEnd; z += 3)
        {
            m.Quad(new(-halfWidth * 0.5f, height - 0.05f, z + 0.7f), new(halfWidth * 0.5f, height - 0.05f, z + 0.7f),
                new(halfWidth * 0.5f, height - 0.05f, z), new(-halfWidth * 0.5f, height - 0.05f, z), lamp);
        }

        void Wall(float x, float from, float to, float low, float high, Finish finish) =>
            m.Sheet(new(x, low, from), new(x, low, to), new(x, high, to), new(x, high, from), finish);
    }
}
