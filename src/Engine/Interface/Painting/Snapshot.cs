using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>Photographs the interface without a window.</summary>
public static class Snapshot
{
    public static SKBitmap Take(Host host, SKColor ground = default)
    {
        var size = host.Screen.Size;
        var picture = new SKBitmap(new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var target = new SKCanvas(picture);
        target.Clear(ground);
        CanvasPainter.PaintAll(target, host);
        return picture;
    }

    public static void Save(Host host, string path, SKColor ground = default)
    {
        using var picture = Take(host, ground);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
