using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Vantrel.Window;

/// <summary>Painted by all processor cores at once, each doing one band of the image. Much faster if there is no graphics card.</summary>
internal sealed unsafe class CpuSurface(int width, int height) : PaintSurface(width, height)
{
    private const int BandHeight = 64, PixelBytes = 4;

    public override void Paint(SKRectI part, Action<SKCanvas> paint)
    {
        part.Intersect(new SKRectI(0, 0, Width, Height));
        // A part just beyond the edge still touches it, so it has a place but no width, and no canvas can be created for it.
        if (part.Width <= 0 || part.Height <= 0) return;
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(part));
        using var picture = recorder.EndRecording();

        int rowBytes = part.Width * PixelBytes, bands = (part.Height + BandHeight - 1) / BandHeight;
        byte* pixels = (byte*)NativeMemory.Alloc((nuint)(rowBytes * part.Height));
        Parallel.For(0, bands, band =>
        {
            int top = band * BandHeight, rows = Math.Min(BandHeight, part.Height - top);
            var info = new SKImageInfo(part.Width, rows, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)(pixels + top * rowBytes), rowBytes);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-part.Left, -part.Top - top);
            surface.Canvas.DrawPicture(picture);
        });
        Rlgl.UpdateTexture(Texture, part.Left, part.Top, part.Width, part.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        NativeMemory.Free(pixels);
    }
}
