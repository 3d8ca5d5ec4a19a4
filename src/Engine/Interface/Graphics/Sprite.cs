using System.Collections.Concurrent;
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Vantrel.Engine.Interface;

/// <summary>A picture for the interface. Painted ones are painted once for each size in which they are seen.</summary>
public sealed class Sprite
{
    private const int SizesKept = 8, Step = 4;

    private readonly Action<SKCanvas, SKRect> _paint;
    private readonly SKImage? _image;
    private readonly ConcurrentDictionary<(int, int), SKImage> _kept = new();

    /// <param name="paint">Paints into any rectangle; a little may stand out of it.</param>
    public Sprite(float width, float height, Action<SKCanvas, SKRect> paint) => (Size, _paint) = (new(width, height), paint);

    private Sprite(SKImage image, Vector2 size) : this(size.X, size.Y, static (_, _) => { }) => _image = image;

    /// <summary>The size in which it is shown unless told otherwise.</summary>
    public Vector2 Size { get; }
    /// <summary>Edges that keep their width when the picture is stretched.</summary>
    public Padding Border { get; init; }
    /// <summary>How much of its size a painted picture may stand out on each side, for shadows.</summary>
    public float Margin { get; init; } = 0.12f;

    public static Sprite Of(SKImage image) => new(image, new(image.Width, image.Height));
    public static Sprite Of(byte[] file) => Of(SKImage.FromEncodedData(file) ?? throw new FormatException("The picture can't be read."));

    /// <summary>Reads a vector picture from content/.</summary>
    public static Sprite Load(string path)
    {
        using var stream = Content.Open(path);
        var svg = new SKSvg();
        var picture = svg.Load(stream) ?? throw new FormatException($"\"{path}\" is no vector picture.");
        var size = picture.CullRect;
        return new(size.Width, size.Height, (canvas, box) =>
        {
            canvas.Save();
            canvas.Translate(box.Left, box.Top);
            canvas.Scale(box.Width / size.Width, box.Height / size.Height);
            canvas.Translate(-size.Left, -size.Top);
            canvas.DrawPicture(picture);
            canvas.Restore();
        })
        { Margin = 0 };
    }

    /// <summary>Paints the picture into a box, multiplied with the paint's colour filter and opacity.</summary>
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
        // Sizes are rounded up, so that a picture that pulses is not painted anew for each of them.
        int width = RoundUp(box.Width * scaleX), height = RoundUp(box.Height * scaleY);
        if (_kept.Count > SizesKept) _kept.Clear();
        var image = _kept.GetOrAdd((width, height), static (size, sprite) => sprite.Render(size.Item1, size.Item2), this);
        float x = box.Width * Margin, y = box.Height * Margin;
        canvas.DrawImage(image, new SKRect(box.Left - x, box.Top - y, box.Right + x, box.Bottom + y), sampling, paint);
    }

    private static int RoundUp(float size) => Math.Clamp(((int)MathF.Ceiling(size) + Step - 1) / Step * Step, Step, 4096);

    private SKImage Render(int width, int height)
    {
        float x = width * Margin, y = height * Margin;
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width + x * 2), (int)MathF.Ceiling(height + y * 2), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(surface.Canvas.DeviceClipBounds.Width / (width + x * 2), surface.Canvas.DeviceClipBounds.Height / (height + y * 2));
        _paint(surface.Canvas, new(x, y, x + width, y + height));
        return surface.Snapshot();
    }

    private SKRectI Center(SKImage image) =>
        new((int)Border.Left, (int)Border.Top, Math.Max((int)Border.Left + 1, image.Width - (int)Border.Right), Math.Max((int)Border.Top + 1, image.Height - (int)Border.Bottom));
}
