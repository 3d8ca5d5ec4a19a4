using HarfBuzzSharp;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>One cut of a font: its letter shapes and the rules by which letters stand beside each other.</summary>
internal sealed class FontFace
{
    /// <summary>Positions are asked for in this many parts of the size.</summary>
    public const int Em = 4096;

    public FontFace(byte[] data)
    {
        Letters = SKTypeface.FromData(SKData.CreateCopy(data));
        using var copy = Copy(data);
        using var face = new Face(copy, 0);
        Rules = new(face);
        Rules.SetScale(Em, Em);
        Rules.SetFunctionsOpenType();
    }

    // Made from a stream, a blob points into memory that the next collection takes away.
    private static unsafe Blob Copy(byte[] data)
    {
        fixed (byte* start = data) return new((nint)start, data.Length, MemoryMode.Duplicate);
    }

    public SKTypeface Letters { get; }
    public Font Rules { get; }
}
