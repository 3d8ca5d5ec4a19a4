/*
 * Packs world matrices into one texture, four pixels each. A round is Clear, an Add for each
 * object, then Finish, which reports a change only if something was added.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>The transforms of all objects that are drawn in batches.</summary>
internal sealed class TransformTexture
{
    private const int Width = 1024, InRow = Width / 4;

    private int _count;

    public Texture Texture { get; private set; } = Texture.Data(Width, 4);

    public void Clear() => _count = 0;

    /// <summary>Returns the object's position in the sheet.</summary>
    public int Add(in Matrix4x4 world)
    {
        // The first 4 rows hold 4 * 256 = 1024 matrices. Growing adds rows of equal width, so
        // positions already returned stay valid.
        if (_count == Texture.Height * InRow) Grow();
        MemoryMarshal.Cast<Vector4, Matrix4x4>(Texture.Numbers)[_count] = world;
        return _count++;
    }

    public void Finish()
    {
        if (_count > 0) Texture.Changed();
    }

    private void Grow()
    {
        var larger = Texture.Data(Width, Texture.Height * 2);
        Texture.Numbers.CopyTo(larger.Numbers);
        Texture = larger;
    }
}
