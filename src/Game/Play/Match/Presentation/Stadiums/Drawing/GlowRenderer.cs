/*
 * Builds one mesh with a quad for each lamp. The four vertices of a quad share the lamp's place
 * and differ only in their corner, so the quad has no extent until the shader spreads it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The glow around lamps that are on.</summary>
internal sealed class GlowRenderer : MeshRenderer
{
    private static readonly VertexPart[] s_layout = [new(0, 3, NumberFormat.Float, 0), new(1, 3, NumberFormat.Float, 12)];

    [SetsRequiredMembers]
    public GlowRenderer(IReadOnlyList<Lamp> lamps)
    {
        var corners = new (Vector3 Place, Vector3 Corner)[lamps.Count * 4];
        var indices = new ushort[lamps.Count * 6];
        for (int i = 0; i < lamps.Count; i++)
        {
            for (int corner = 0; corner < 4; corner++)
            {
                // X and Y are the signs of the corner, and Z carries the size of the lamp: corner
                // 1 is (1, -1, size).
                corners[i * 4 + corner] = (lamps[i].Place, new((corner & 1) * 2 - 1, (corner >> 1) * 2 - 1, lamps[i].Size));
            }
            int next = i * 6;
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 3, 0, 3, 2]) indices[next++] = (ushort)(i * 4 + corner);
        }
        Mesh = Mesh.Of<(Vector3, Vector3)>(corners, indices, s_layout);
        Material = new("Stadium/glow") { Blend = Blend.Glowing, TwoSided = true };
    }
}
