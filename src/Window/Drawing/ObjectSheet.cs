/*
 * Collects matrices in a picture that shaders can read, four pixels for each. Clear starts a new
 * list, Add returns the index of each matrix, and Finish marks the picture as changed so that it
 * is uploaded again.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>The transforms of all objects that are drawn in batches.</summary>
internal sealed class ObjectSheet
{
    private const int Width = 1024, InRow = Width / 4;

    private int _count;

    public Picture Picture { get; private set; } = Picture.Data(Width, 4);

    public void Clear() => _count = 0;

    /// <summary>Returns the object's position in the sheet.</summary>
    public int Add(in Matrix4x4 world)
    {
        // Four rows of 256 hold 1,024 matrices; the next one doubles the rows to eight. Growing
        // replaces Picture, so it should be read after the last Add.
        if (_count == Picture.Height * InRow) Grow();
        MemoryMarshal.Cast<Vector4, Matrix4x4>(Picture.Numbers)[_count] = world;
        return _count++;
    }

    public void Finish()
    {
        if (_count > 0) Picture.Changed();
    }

    private void Grow()
    {
        var larger = Picture.Data(Width, Picture.Height * 2);
        Picture.Numbers.CopyTo(larger.Numbers);
        Picture = larger;
    }
}
