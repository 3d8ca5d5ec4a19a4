/*
 * Builds one mesh in the constructor, with a quad for every fifth lamp that stretches from the
 * lamp to the ground. Its vertices hold both ends of the beam and a corner, so the shader has to
 * spread them.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Light beams of some lamps, visible in falling snow.</summary>
internal sealed class BeamRenderer : MeshRenderer
{
    private const int OneIn = 5;
    private const float Inwards = 0.45f;

    private static readonly VertexPart[] s_layout = [new(0, 3, NumberFormat.Float, 0), new(1, 3, NumberFormat.Float, 12), new(2, 2, NumberFormat.Float, 24)];

    [SetsRequiredMembers]
    public BeamRenderer(IReadOnlyList<Lamp> lamps)
    {
        var corners = new List<(Vector3 Lamp, Vector3 Ground, Vector2 Corner)>();
        var indices = new List<ushort>();
        for (int i = 0; i < lamps.Count; i += OneIn)
        {
            // Only the flattened place is scaled: a lamp at (100, 60, 80) shines to (45, 0, 36).
            var ground = lamps[i].Place with { Y = 0 } * Inwards;
            int first = corners.Count;
            // The low bit picks the side and the high bit the end, so corner 2 is (-1, 1).
            for (int corner = 0; corner < 4; corner++) corners.Add((lamps[i].Place, ground, new((corner & 1) * 2 - 1, corner >> 1)));
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 3, 0, 3, 2]) indices.Add((ushort)(first + corner));
        }
        Mesh = Mesh.Of<(Vector3, Vector3, Vector2)>([.. corners], [.. indices], s_layout);
        Material = new("Stadium/beam") { Blend = Blend.Glowing, TwoSided = true };
    }
}
