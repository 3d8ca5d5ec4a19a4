/*
 * Builds one spectator as an indexed triangle mesh, all in the constructor. Column stacks rings
 * into trunk, head, hair and scarf, and Limb runs a tapering tube along each part of the arms and
 * legs; both append vertices through Add and then have Fill join the rings. Each vertex carries
 * its part and its joint, so the whole figure can stay a single mesh. The finished lists are read
 * through Vertices and Indices.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

/// <summary>
/// A spectator seen from close up: only a few triangles, and rounded where it matters. He sits facing -z; the shader raises his arms and
/// makes him stand.
/// </summary>
internal sealed class FanMesh
{
    private readonly List<FanVertex> _vertices = [];
    /// <summary>
    /// The figure comes to 178 vertices and 552 indices, well within the range of a ushort index.
    /// </summary>
    private readonly List<ushort> _indices = [];

    public FanMesh()
    {
        // Rings from the seat upwards.
        Column(FanPart.Shirt, 6, [(1.30f, 0.64f, 0.42f), (2.45f, 0.78f, 0.44f), (2.98f, 0.70f, 0.36f), (3.16f, 0.22f, 0.22f)]);
        Column(FanPart.Skin, 6, [(3.10f, 0.20f, 0.20f), (3.46f, 0.36f, 0.40f), (3.82f, 0.42f, 0.47f), (4.16f, 0.30f, 0.34f)]);
        // The last ring has no size, so the hair closes to a point; the whole piece sits 0.10
        // further back to leave the face free.
        Column(FanPart.Hair, 6, [(3.62f, 0.38f, 0.40f), (4.02f, 0.46f, 0.50f), (4.30f, 0.26f, 0.30f), (4.38f, 0, 0)], back: 0.10f);
        Column(FanPart.Scarf, 6, [(2.94f, 0.46f, 0.42f), (3.24f, 0.36f, 0.34f)]);
        foreach (int side in (int[])[-1, 1])
        {
            var arm = side < 0 ? FanJoint.LeftArm : FanJoint.RightArm;
            var fore = side < 0 ? FanJoint.LeftForearm : FanJoint.RightForearm;
            Vector3 shoulder = new(side * 0.78f, 2.88f, 0), elbow = new(side * 0.98f, 2.00f, 0.02f), hand = new(side * 0.98f, 0.82f, 0.02f);
            Limb(FanPart.Shirt, arm, shoulder, elbow, 0.22f, 0.16f);
            Limb(FanPart.Skin, fore, elbow, hand, 0.14f, 0.10f);
            Limb(FanPart.Legs, FanJoint.Thigh, new(side * 0.34f, 1.50f, 0.05f), new(side * 0.40f, 1.46f, -1.35f), 0.34f, 0.27f);
            Limb(FanPart.Legs, FanJoint.Shin, new(side * 0.40f, 1.46f, -1.35f), new(side * 0.40f, 0.05f, -1.30f), 0.24f, 0.18f);
        }
    }

    public ReadOnlySpan<FanVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(_indices);

    /// <summary>Builds a column from rings: height, half the width, half the depth.</summary>
    private void Column(FanPart part, int sides, ReadOnlySpan<(float Height, float Width, float Depth)> rings, float back = 0)
    {
        int first = _vertices.Count;
        for (int ring = 0; ring < rings.Length; ring++)
        {
            var (height, width, depth) = rings[ring];
            var (below, above) = (rings[Math.Max(0, ring - 1)], rings[Math.Min(rings.Length - 1, ring + 1)]);
            // Tilts the normal by how much the column narrows between the neighbouring rings: the
            // shirt's top ring gives (0.70 - 0.22) / 0.18 = 2.7, steeply upwards. The minimum of
            // 0.05 keeps nearly level rings from dividing by almost nothing.
            float slope = (below.Width - above.Width) / Math.Max(0.05f, above.Height - below.Height);
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                Add(new(cos * width, height, sin * depth + back), new(cos, slope, sin), part, FanJoint.Trunk);
            }
        }
        Fill(first, sides, rings.Length);
    }

    private void Limb(FanPart part, FanJoint joint, Vector3 from, Vector3 to, float thick, float thin)
    {
        const int sides = 4;
        var along = Vector3.Normalize(to - from);
        // A thigh runs almost along z, where a cross product with z would nearly vanish, so x
        // takes its place.
        var u = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Z) > 0.9f ? Vector3.UnitX : Vector3.UnitZ));
        // This order makes v follow u as sin follows cos in Column, so the winding in Fill faces
        // the same way for both.
        var v = Vector3.Cross(u, along);
        int first = _vertices.Count;
        for (int ring = 0; ring < 2; ring++)
        {
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var n = u * cos + v * sin;
                Add((ring == 0 ? from : to) + n * (ring == 0 ? thick : thin), n, part, joint);
            }
        }
        Fill(first, sides, 2);
    }

    private void Add(Vector3 position, Vector3 normal, FanPart part, FanJoint joint) =>
        _vertices.Add(new(position, Vector3.Normalize(normal), (byte)part, (byte)joint, 0));

    private void Fill(int first, int sides, int rings)
    {
        for (int ring = 0; ring < rings - 1; ring++)
        {
            for (int i = 0; i < sides; i++)
            {
                // A ring holds sides + 1 vertices because its first position is repeated at the
                // end. For the first limb, first = 98 and sides = 4 give a = 98 and above = 103,
                // hence the triangles 98, 99, 104 and 98, 104, 103.
                int a = first + ring * (sides + 1) + i, above = a + sides + 1;
                foreach (int corner in (ReadOnlySpan<int>)[a, a + 1, above + 1, a, above + 1, above]) _indices.Add((ushort)corner);
            }
        }
    }
}
