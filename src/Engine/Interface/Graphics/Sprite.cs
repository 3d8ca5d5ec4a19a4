using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>An image for the UI. If painted by code, it is painted once for each size at which it is shown.</summary>
public sealed class Sprite
{
    private const int SizesKept = 8, LargeFrom = 160, Step = 16, Largest = 4096;

    private readonly Action<SKCanvas, SKRect> _paint;
    private readonly SKImage? _image;
    private readonly ConcurrentDictionary<(int, int), SKImage> _kept = new();

    /// <param name="paint">Paints into a box of the image's own size; it may extend slightly beyond it.</param>
    public Sprite(float width, float height, Action<SKCanvas, SKRect> paint) => (Size, _paint) = (new(width, height), paint);

    private Sprite(SKImage image, Vector2 size) : this(size.X, size.Y, static (_, _) => { }) => _image = image;

    /// <summary>The default display size.</summary>
    public Vector2 Size { get; }
    /// <summary>Edges that keep their width when the image is stretched.</summary>
    public Padding Border { get; init; }
    /// <summary>How far a painted image may extend beyond each side, as a fraction of its size, for shadows.</summary>
    public float Margin { get; init; } = 0.12f;

    public static Sprite Of(SKImage image) => new(image, new(image.Width, image.Height));

    /// <summary>Paints the image into a box, multiplied by the paint's colour filter and opacity.</summary>
    public void Paint(SKCanvas canvas, SKRect box, SKPaint? paint = null)
    {
        if (box.Width < 0.5f || box.Height < 0.5f) return;
        var sampling = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        if (_image != null)
        {
            if (Border == default) canvas.DrawImage(_image, box, sampling, paint);
            else canvas.DrawImageNinePatch(_image, Center(_image), box, SKFilterMode.Linear, paint);
            return;
        }
        var matrix = canvas.TotalMatrix;
        float scaleX = MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY);
        float scaleY = MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX);
        if (scaleX <= 0 || scaleY <= 0) return;
        int width = InSteps(box.Width * scaleX), height = InSteps(box.Height * scaleY);
        if (_kept.Count > SizesKept) _kept.Clear();
        var image = _kept.GetOrAdd((width, height), static (size, sprite) => sprite.Render(size.Item1, size.Item2), this);

        // At the size it was painted for, aligning it to whole pixels keeps it sharp.
        if (matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 })
        {
            var corner = matrix.MapPoint(box.Left, box.Top);
            box.Offset((MathF.Round(corner.X) - corner.X) / scaleX, (MathF.Round(corner.Y) - corner.Y) / scaleY);
        }
        float x = box.Width / width * (image.Width - width) / 2, y = box.Height / height * (image.Height - height) / 2;
        canvas.DrawImage(image, new SKRect(box.Left - x, box.Top - y, box.Right + x, box.Bottom + y), sampling, paint);
    }

    /// <summary>Large sizes are rounded, so that a pulsing image isn't repainted for each of them.</summary>
    private static int InSteps(float size)
    {
        int whole = Math.Clamp((int)MathF.Round(size), 1, Largest);
        return whole < LargeFrom ? whole : (whole + Step - 1) / Step * Step;
    }

    private SKImage Render(int width, int height)
    {
        int x = (int)MathF.Ceiling(width * Margin), y = (int)MathF.Ceiling(height * Margin);
        using var surface = SKSurface.Create(new SKImageInfo(width + x * 2, height + y * 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(x, y);
        surface.Canvas.Scale(width / Size.X, height / Size.Y);
        _paint(surface.Canvas, SKRect.Create(Size.X, Size.Y));
        return surface.Snapshot();
    }

    private SKRectI Center(SKImage image) =>
        new((int)Border.Left, (int)Border.Top, Math.Max((int)Border.Left + 1, image.Width - (int)Border.Right),
            Math.Max((int)Border.Top + 1, image.Height - (int)Border.Bottom));
}
