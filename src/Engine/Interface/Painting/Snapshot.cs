/*
 * Clears a bitmap of the screen's size to the ground colour and paints the host's canvases onto
 * it.
 */
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>Renders the UI to an image without a window.</summary>
public static class Snapshot
{
    /// <summary>
    /// The caller owns the returned bitmap and has to dispose it.
    /// </summary>
    public static SKBitmap Take(Host host, SKColor ground = default)
    {
        var size = host.Screen.Size;
        var picture = new SKBitmap(new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var target = new SKCanvas(picture);
        target.Clear(ground);
        CanvasPainter.PaintAll(target, host);
        return picture;
    }
}
