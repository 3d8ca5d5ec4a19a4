/*
 * Owns an offscreen framebuffer with one colour and one depth texture, both of a fixed size. Begin
 * sends drawing into it and clears it, the static End goes back to the window whichever target was
 * bound, and Color and Depth can then be sampled. Another size takes a new instance, and Dispose
 * ends the textures' life too.
 */
using Raylib_cs;
using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>A render target with a depth buffer, used instead of the window.</summary>
internal sealed unsafe class RenderTarget : IDisposable
{
    private readonly uint _frame;

    /// <param name="gray">One byte per pixel instead of four.</param>
    public RenderTarget(int width, int height, bool gray = false)
    {
        (Width, Height) = (width, height);
        Color = Rlgl.LoadTexture(null, width, height, gray ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8, 1);
        foreach (int filter in (ReadOnlySpan<int>)[Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_MAG_FILTER])
        {
            Rlgl.TextureParameters(Color, filter, Rlgl.TEXTURE_FILTER_LINEAR);
        }
        foreach (int wrap in (ReadOnlySpan<int>)[Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_T]) Rlgl.TextureParameters(Color, wrap, Rlgl.TEXTURE_WRAP_CLAMP);
        // False asks for a texture instead of a renderbuffer, so that shaders can sample the
        // depth.
        Depth = Rlgl.LoadTextureDepth(width, height, false);
        _frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(_frame, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(_frame, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(_frame)) Log.Warn("This graphics card can't draw into textures.");
    }

    public int Width { get; }
    public int Height { get; }
    public uint Color { get; }
    public uint Depth { get; }

    public void Begin()
    {
        // Flushes what raylib has batched so far, which would otherwise land in this target.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
        Rlgl.ClearColor(0, 0, 0, 0);
        // Clearing obeys the depth mask: with writing off, the old depth would survive.
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
    }

    public static void End()
    {
        Rlgl.DisableFramebuffer();
        // The viewport is not tied to the framebuffer, so it has to be set back separately.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    public void Dispose()
    {
        // This also frees the depth buffer.
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(Color);
    }
}
