using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantrel.Engine.View;

/// <summary>An image for shaders, with its pixels from the top left. It can also hold other data for them.</summary>
public sealed class Texture
{
    // A painted image can be painted again, so its pixels need not stay in memory.
    private readonly Action<SKCanvas>? _paint;
    private byte[]? _pixels;

    private Texture(int width, int height, TextureFormat format, byte[]? pixels, Action<SKCanvas>? paint = null) =>
        (Width, Height, Format, _pixels, _paint) = (width, height, format, pixels, paint);

    public int Width { get; }
    public int Height { get; }
    public TextureFormat Format { get; }
    public ReadOnlySpan<byte> Pixels => Content;
    private byte[] Content => _pixels ??= Painted(Width, Height, _paint!);
    /// <summary>Interpolates between pixels, and keeps smaller copies for distant objects.</summary>
    public bool Smooth { get; init; } = true;
    /// <summary>Repeats beyond its edges instead of extending its last pixels.</summary>
    public bool Repeats { get; init; }

    /// <summary>Incremented with each change.</summary>
    public int Version { get; private set; }

    public static Texture Color(int width, int height, byte[] pixels, bool repeats = false) =>
        new(width, height, TextureFormat.Color, pixels) { Repeats = repeats };

    /// <summary>Numbers that a shader reads with texelFetch.</summary>
    public static Texture Data(int width, int height) => new(width, height, TextureFormat.Floats, new byte[width * height * 16]) { Smooth = false };

    /// <summary>Painted with SkiaSharp.</summary>
    public static Texture Paint(int width, int height, Action<SKCanvas> paint, bool repeats = false) =>
        new(width, height, TextureFormat.Color, Painted(width, height, paint), paint) { Repeats = repeats };

    private static byte[] Painted(int width, int height, Action<SKCanvas> paint)
    {
        byte[] pixels = new byte[width * height * 4];
        Paint(width, height, pixels, paint);
        return pixels;
    }

    /// <summary>Frees the pixels once the graphics card has them, if they can be painted again.</summary>
    public void ReleasePixels()
    {
        if (_paint != null && Version == 0) _pixels = null;
    }

    /// <summary>Paints over the existing content.</summary>
    public void Paint(Action<SKCanvas> paint)
    {
        Paint(Width, Height, Content, paint);
        Version++;
    }

    private static unsafe void Paint(int width, int height, byte[] pixels, Action<SKCanvas> paint)
    {
        fixed (byte* p = pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p, width * 4);
            paint(surface.Canvas);
            surface.Canvas.Flush();
        }
    }

    /// <summary>The same image for painting with SkiaSharp. Only for colour images.</summary>
    public SKImage ToImage() => SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul), Content);

    /// <summary>The numbers of a data image. Call <see cref="Changed"/> after writing to them.</summary>
    public Span<Vector4> Numbers => MemoryMarshal.Cast<byte, Vector4>(Content.AsSpan());

    public void Changed() => Version++;
}
