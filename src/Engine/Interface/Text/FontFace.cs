using HarfBuzzSharp;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>One cut of a font: its letter shapes and the rules by which letters stand beside each other.</summary>
internal sealed class FontFace
{
    /// <summary>Positions are asked for in this many parts of the size.</summary>
    public const int Em = 4096;

    public unsafe FontFace(byte[] data)
    {
        Letters = SKTypeface.FromData(SKData.CreateCopy(data));
        // The rules keep reading the file, so they need a copy that never moves in memory.
        fixed (byte* file = data)
        {
            using var blob = new Blob((nint)file, data.Length, MemoryMode.Duplicate);
            using var face = new Face(blob, 0);
            Rules = new(face);
        }
        Rules.SetScale(Em, Em);
        Rules.SetFunctionsOpenType();
    }

    public SKTypeface Letters { get; }
    public Font Rules { get; }
}
