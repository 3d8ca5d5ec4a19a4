using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Engine.View;

/// <summary>The default vertex, for meshes that don't need their own layout.</summary>
/// <param name="Color">Red, green, blue and opacity, one byte each.</param>
/// <param name="Place">The position on the material's texture.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct SceneVertex(Vector3 Position, Vector3 Normal, uint Color, Vector2 Place)
{
    public const uint White = 0xFFFFFFFF;

    public static VertexPart[] Layout { get; } =
        [new(0, 3, NumberFormat.Float, 0), new(1, 3, NumberFormat.Float, 12), new(2, 4, NumberFormat.ByteShare, 24), new(3, 2, NumberFormat.Float, 28)];
}
