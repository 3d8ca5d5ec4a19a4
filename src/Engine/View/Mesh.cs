/*
 * Stores vertices as plain bytes, with a stride and a layout that tell how to read them, so that
 * one class serves any unmanaged vertex type.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Engine.View;

/// <summary>Triangles with vertices of any layout. Immutable, with at most 65,536 vertices.</summary>
public sealed class Mesh
{
    private Mesh(byte[] vertices, int stride, ushort[] indices, VertexPart[] layout) =>
        (Vertices, Stride, Indices, Layout) = (vertices, stride, indices, layout);

    public byte[] Vertices { get; }
    /// <summary>Bytes per vertex.</summary>
    public int Stride { get; }
    public ushort[] Indices { get; }
    public IReadOnlyList<VertexPart> Layout { get; }
    public int Triangles => Indices.Length / 3;

    /// <summary>
    /// The layout must match the fields of T, as nothing here compares them. Vertices and indices
    /// are copied, but the layout array is kept.
    /// </summary>
    public static Mesh Of<T>(ReadOnlySpan<T> vertices, ReadOnlySpan<ushort> indices, params VertexPart[] layout) where T : unmanaged =>
        new(MemoryMarshal.AsBytes(vertices).ToArray(), Unsafe.SizeOf<T>(), indices.ToArray(), layout);

    public static Mesh Of(ReadOnlySpan<SceneVertex> vertices, ReadOnlySpan<ushort> indices) => Of(vertices, indices, SceneVertex.Layout);
}
