using Raylib_cs;
using SkiaSharp;

namespace Vantrel.Window;

/// <summary>A texture that SkiaSharp paints on.</summary>
internal abstract unsafe class PaintSurface : IDisposable
{
    private const int MinFilter = 0x2801, MagFilter = 0x2800, Linear = 0x2601;

    protected PaintSurface(int width, int height)
    {
        (Width, Height) = (width, height);
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(Texture, MinFilter, Linear);
        Rlgl.TextureParameters(Texture, MagFilter, Linear);
        // A scaled picture that is cut off at one edge would otherwise show that edge as a thin line on the opposite side.
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Texture { get; private set; }

    /// <summary>Repaints a part of it, in pixels from the top left.</summary>
    public abstract void Paint(SKRectI part, Action<SKCanvas> paint);

    public virtual void Dispose()
    {
        if (Texture != 0) Rlgl.UnloadTexture(Texture);
        Texture = 0;
    }
}
