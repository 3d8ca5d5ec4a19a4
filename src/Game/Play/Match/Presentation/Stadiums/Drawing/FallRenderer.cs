using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Rain or snow in a box around the camera. Each drop falls through it again and again, so that a few thousand are enough for the whole
/// stadium.
/// </summary>
internal sealed class FallRenderer : MeshRenderer
{
    private static readonly Lazy<Mesh> s_rain = new(static () => Scatter(6500)), s_snow = new(static () => Scatter(5500));

    private readonly record struct Corner(Vector2 At, Vector4 Seed);

    [SetsRequiredMembers]
    private FallRenderer(Lazy<Mesh> drops, Vector3 fall, Vector2 size, Vector4 light, float drift)
    {
        Mesh = drops.Value;
        Material = new("Stadium/fall") { Blend = Blend.Transparent, TwoSided = true };
        Material.Values.Set("fall", fall);
        Material.Values.Set("size", size);
        Material.Values.Set("light", light);
        Material.Values.Set("drift", drift);
        Layer = 95;
    }

    /// <summary>
    /// All drops in one mesh. A triangle around each drop has fewer vertices than a quad, and vertices are what makes drops expensive.
    /// </summary>
    private static Mesh Scatter(int drops)
    {
        ReadOnlySpan<Vector2> triangle = [new(0, 2), new(-1.74f, -1), new(1.74f, -1)];
        var corners = new Corner[drops * triangle.Length];
        var dice = new RandomSource(5);
        for (int i = 0; i < drops; i++)
        {
            var seed = new Vector4(dice.Value, dice.Value, dice.Value, dice.Value);
            for (int k = 0; k < triangle.Length; k++) corners[i * triangle.Length + k] = new(triangle[k], seed);
        }
        return Mesh.Of<Corner>(corners, [.. Enumerable.Range(0, corners.Length).Select(static i => (ushort)i)],
            new VertexPart(0, 2, NumberFormat.Float, 0), new VertexPart(1, 4, NumberFormat.Float, 8));
    }

    /// <summary>Long thin drops, slightly slanted.</summary>
    public static FallRenderer Rain() => new(s_rain, new(9, -95, 3), new(0.03f, 1.7f), new(0.82f, 0.89f, 1, 0.42f), 0);

    /// <summary>Flakes that sway as they fall.</summary>
    public static FallRenderer Snow() => new(s_snow, new(2.5f, -8.5f, 1), new(0.12f, 0.12f), new(0.95f, 0.97f, 1, 0.8f), 1);
}
