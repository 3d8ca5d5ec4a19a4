using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Rain or snow in a box round the eye: each drop falls through it again and again, so that a few thousand fill the ground.</summary>
public sealed class FallRenderer : MeshRenderer
{
    private static readonly Mesh s_card = Mesh.Of<Vector2>([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)], [0, 1, 2, 0, 2, 3], new VertexPart(0, 2, NumberFormat.Float, 0));

    [SetsRequiredMembers]
    private FallRenderer(int drops, Vector3 fall, Vector2 size, Vector4 light, float drift)
    {
        Mesh = s_card;
        Material = new("Stadium/fall") { Blend = Blend.Transparent, TwoSided = true };
        Material.Values.Set("fall", fall);
        Material.Values.Set("size", size);
        Material.Values.Set("light", light);
        Material.Values.Set("drift", drift);
        Instances = drops;
        Layer = 95;
    }

    /// <summary>Long thin drops, a little aslant.</summary>
    public static FallRenderer Rain() => new(6500, new(9, -95, 3), new(0.03f, 1.7f), new(0.82f, 0.89f, 1, 0.42f), 0);

    /// <summary>Flakes that sway as they sink.</summary>
    public static FallRenderer Snow() => new(5500, new(2.5f, -8.5f, 1), new(0.12f, 0.12f), new(0.95f, 0.97f, 1, 0.8f), 1);
}
