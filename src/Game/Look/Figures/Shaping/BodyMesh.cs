using System.Numerics;
using static Vantrel.Kickvale.Solid;

namespace Vantrel.Kickvale;

/// <summary>Builds the footballer without hair: joins the pieces and binds them to the joints.</summary>
internal static class BodyMesh
{
    /// <summary>The level of detail for a man at a distance, and for his shadow.</summary>
    public const float Far = 0.56f, Shade = 0.36f;

    /// <param name="detail">The number of rows and columns relative to the finest mesh.</param>
    public static FigureMesh BuildHead(float detail) => Build([.. new BodyPieces(detail).Head]);

    /// <summary>Everything below the neck.</summary>
    public static FigureMesh BuildBody(float detail) => Build([.. new BodyPieces(detail).Body]);

    private static FigureMesh Build(BodyPiece[] pieces)
    {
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
            foreach (int at in patches[i].Triangles) indices.Add((ushort)(first + at));
        }
        return new([.. vertices], [.. indices]);
    }

    private static FigureVertex[] Dress(BodyPiece piece, Patch patch)
    {
        var vertices = new FigureVertex[patch.Points.Count];
        for (int i = 0; i < vertices.Length; i++)
        {
            Vector3 p = patch.Points[i], n = patch.Normals[i];
            float open = Openness(piece, p, n), girth = Girth(piece.Part, p);
            if (piece.IsLeft) (p.X, n.X) = (-p.X, -n.X);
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
        if (piece.IsLeft)
        {
            for (int i = 0; i < patch.Triangles.Count; i += 3)
            {
                (patch.Triangles[i + 1], patch.Triangles[i + 2]) = (patch.Triangles[i + 2], patch.Triangles[i + 1]);
            }
        }
        return vertices;
    }

    /// <summary>Looks outwards in a few directions: anything close blocks the skylight.</summary>
    private static float Openness(BodyPiece piece, Vector3 p, Vector3 n)
    {
        // Where pieces of the shirt overlap, the inner one must not darken the seam.
        if (piece.Part == BodyPart.Shirt && BodyShape.Shirt(p) < -0.004f) return 0.9f;
        float closed = 0;
        foreach (float reach in (ReadOnlySpan<float>)[0.015f, 0.035f, 0.07f])
        {
            float room = BodyShape.Whole(p + n * reach);
            closed += Math.Clamp((reach - room) / reach, 0, 1) / 3;
        }
        float open = Math.Clamp(1 - closed * 0.85f, 0.15f, 1);
        return piece.Part == BodyPart.Head && p.Y > 1.6f ? MathF.Max(open, 0.6f) : open;
    }

    /// <summary>Where a strong man is broader than a slim one.</summary>
    private static float Girth(BodyPart part, Vector3 p)
    {
        float side = MathF.Abs(p.X);
        float trunk = 0.55f + 0.35f * Ramp(0.06f, 0.14f, side);
        // The collar is the same for every build.
        float collar = Ramp(1.33f, 1.42f, p.Y) * Ramp(0.15f, 0.085f, new Vector2(p.X, p.Z + 0.03f).Length());
        return part switch
        {
            BodyPart.Head => p.Y > 1.60f ? 0.12f * Ramp(1.68f, 1.60f, p.Y) : 0.40f * Ramp(1.51f, 1.57f, p.Y),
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
