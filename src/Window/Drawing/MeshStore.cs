/*
 * Loads a mesh onto the graphics card when it is first drawn and keeps it there while the Mesh
 * object lives. The table doesn't keep its meshes alive: once one is collected, the finalizer of
 * its entry puts the buffers into a queue. FreeUnused empties that queue and must run on the
 * rendering thread, because finalizers run on another one, where OpenGL can't be called.
 */
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Raylib_cs;
using Vantrel.Engine.View;
using Mesh = Vantrel.Engine.View.Mesh;

namespace Vantrel.Window;

/// <summary>Meshes on the graphics card.</summary>
internal sealed unsafe class MeshStore
{
    private sealed class Entry(ConcurrentQueue<(uint, uint, uint)> leaving, uint array, uint vertices, uint indices)
    {
        public uint Array => array;
        ~Entry() => leaving.Enqueue((array, vertices, indices));
    }

    private readonly ConcurrentQueue<(uint Array, uint Vertices, uint Indices)> _leaving = [];
    private readonly ConditionalWeakTable<Mesh, Entry> _entries = [];

    /// <summary>
    /// Loads only once, so later changes to the vertices or indices of a mesh are not noticed.
    /// </summary>
    public void Draw(Mesh mesh, int instances)
    {
        if (!_entries.TryGetValue(mesh, out var entry)) _entries.Add(mesh, entry = Load(mesh));
        Rlgl.EnableVertexArray(entry.Array);
        Rlgl.DrawVertexArrayElementsInstanced(0, mesh.Indices.Length, null, instances);
    }

    public void FreeUnused()
    {
        while (_leaving.TryDequeue(out var left))
        {
            Rlgl.UnloadVertexArray(left.Array);
            Rlgl.UnloadVertexBuffer(left.Vertices);
            Rlgl.UnloadVertexBuffer(left.Indices);
        }
    }

    private Entry Load(Mesh mesh)
    {
        uint array = Rlgl.LoadVertexArray(), vertices, indices;
        Rlgl.EnableVertexArray(array);
        fixed (byte* v = mesh.Vertices) vertices = Rlgl.LoadVertexBuffer(v, mesh.Vertices.Length, false);
        foreach (var part in mesh.Layout)
        {
            int type = part.Format == NumberFormat.Float ? Rlgl.FLOAT : Rlgl.UNSIGNED_BYTE;
            // A ByteShare is normalized: the byte 255 reaches the shader as 1.0.
            Rlgl.SetVertexAttribute((uint)part.Slot, part.Count, type, part.Format == NumberFormat.ByteShare, mesh.Stride, part.Offset);
            Rlgl.EnableVertexAttribute((uint)part.Slot);
        }
        // The vertex array remembers its index buffer, so this has to happen before the array is
        // disabled.
        fixed (ushort* i = mesh.Indices) indices = Rlgl.LoadVertexBufferElement(i, mesh.Indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        return new(_leaving, array, vertices, indices);
    }
}
