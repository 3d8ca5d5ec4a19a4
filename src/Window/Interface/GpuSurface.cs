/*
 * Lets SkiaSharp render straight into the texture that the base class has created.
 */
using SkiaSharp;

namespace Vantrel.Window;

/// <summary>Painted by the graphics card, in the window's own context.</summary>
internal sealed class GpuSurface : PaintSurface
{
    private const uint Texture2D = 0x0DE1, Rgba8 = 0x8058;
    private readonly SKSurface _surface;

    public GpuSurface(GRContext gpu, int width, int height) : base(width, height)
    {
        // Creating that texture changed the OpenGL state behind SkiaSharp's back, so its
        // remembered state is dropped.
        gpu.ResetContext();
        using var texture = new GRBackendTexture(width, height, false, new GRGlTextureInfo(Texture2D, Texture, Rgba8));
        _surface = SKSurface.Create(gpu, texture, GRSurfaceOrigin.TopLeft, SKColorType.Rgba8888);
    }

    public override void Paint(SKRectI part, Action<SKCanvas> paint)
    {
        var canvas = _surface.Canvas;
        int saved = canvas.Save();
        // The clip also limits Clear, so the image outside the part is kept.
        canvas.ClipRect(part);
        canvas.Clear(SKColors.Transparent);
        paint(canvas);
        canvas.RestoreToCount(saved);
        _surface.Flush();
    }

    public override void Dispose()
    {
        // The surface goes before the texture it renders to.
        _surface.Dispose();
        base.Dispose();
    }
}
