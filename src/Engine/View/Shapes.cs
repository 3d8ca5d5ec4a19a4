/*
 * Builds a few basic meshes, each on first use, and then hands out the same Mesh again, so a
 * change to one affects everything that draws it. The builders compute corners, list triangles as
 * indices into them and pass both to Mesh.Of. Winding assumes a left-handed space, in which the
 * Vector3.Cross of a triangle's edges points against its normal.
 */
using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>Simple meshes of size 1 around the origin. As in all meshes, corners run counter-clockwise as seen by the viewer.</summary>
public static class Shapes
{
    private static readonly Lazy<Mesh> s_plane = new(MakePlane), s_card = new(MakeCard), s_box = new(MakeBox), s_ball = new(() => MakeBall(24, 16));

    /// <summary>Lies on the ground; its texture is upright when seen from negative z.</summary>
    public static Mesh Plane => s_plane.Value;
    /// <summary>Stands upright; its texture is visible from negative z.</summary>
    public static Mesh Card => s_card.Value;
    public static Mesh Box => s_box.Value;
    /// <summary>A sphere with diameter 1.</summary>
    public static Mesh Ball => s_ball.Value;

    private static Mesh MakePlane()
    {
        Span<SceneVertex> corners = stackalloc SceneVertex[4];
        for (int i = 0; i < 4; i++)
        {
            // The two bits of i give (0, 0), (1, 0), (0, 1) and (1, 1), so corners 1 and 2 are the
            // diagonal that both triangles share.
            int x = i & 1, z = i >> 1;
            corners[i] = new(new(x - 0.5f, 0, z - 0.5f), Vector3.UnitY, SceneVertex.White, new(x, 1 - z));
        }
        return Mesh.Of(corners, [0, 1, 2, 2, 1, 3]);
    }

    private static Mesh MakeCard()
    {
        Span<SceneVertex> corners = stackalloc SceneVertex[4];
        for (int i = 0; i < 4; i++)
        {
            int x = i & 1, y = i >> 1;
            corners[i] = new(new(x - 0.5f, y - 0.5f, 0), -Vector3.UnitZ, SceneVertex.White, new(x, 1 - y));
        }
        return Mesh.Of(corners, [0, 1, 2, 2, 1, 3]);
    }

    private static Mesh MakeBox()
    {
        var corners = new List<SceneVertex>();
        var indices = new List<ushort>();
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ])
        {
            // Faces along y need another side axis, because the cross product of parallel vectors
            // is zero and would flatten the face to a line.
            var side = normal.Y != 0 ? Vector3.UnitX : Vector3.UnitY;
            var up = Vector3.Cross(normal, side);
            int first = corners.Count;
            for (int i = 0; i < 4; i++)
            {
                float a = (i & 1) - 0.5f, b = (i >> 1) - 0.5f;
                corners.Add(new(normal / 2 + side * a + up * b, normal, SceneVertex.White, new(a + 0.5f, b + 0.5f)));
            }
            // Cross(side, up) is the normal itself, whereas x cross y on the card points against
            // its normal, so the triangles here run the other way round.
            foreach (int corner in (int[])[0, 2, 1, 1, 2, 3]) indices.Add((ushort)(first + corner));
        }
        return Mesh.Of([.. corners], [.. indices]);
    }

    private static Mesh MakeBall(int round, int down)
    {
        var corners = new List<SceneVertex>();
        var indices = new List<ushort>();
        for (int j = 0; j <= down; j++)
        {
            // The last column lies where the first does, but with u = 1. Sharing corners instead
            // would squeeze the whole texture backwards into the last strip.
            for (int i = 0; i <= round; i++)
            {
                float u = i / (float)round, v = j / (float)down;
                var (sinA, cosA) = MathF.SinCos(u * MathF.Tau);
                var (sinB, cosB) = MathF.SinCos(v * MathF.PI);
                var normal = new Vector3(cosA * sinB, cosB, sinA * sinB);
                corners.Add(new(normal / 2, normal, SceneVertex.White, new(u, v)));
                if (i == round || j == down) continue;
                int at = j * (round + 1) + i;
                // With round = 24, at = 25 gives 25, 50, 26 and 26, 50, 51. The row below is added
                // later, before the mesh is made. Indices have 16 bits, which is ample for the 25
                // * 17 = 425 corners.
                foreach (int corner in (int[])[at, at + round + 1, at + 1, at + 1, at + round + 1, at + round + 2]) indices.Add((ushort)corner);
            }
        }
        return Mesh.Of([.. corners], [.. indices]);
    }
}
