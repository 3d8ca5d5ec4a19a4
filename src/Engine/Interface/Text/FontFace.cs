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
        // The rules read the data for as long as they live, so they need a copy that the garbage collector does not know.
        fixed (byte* bytes = data)
        {
            using var blob = new Blob((nint)bytes, data.Length, MemoryMode.Duplicate);
            Rules = Read(blob);
        }
    }

    private static Font Read(Blob data)
    {
        using var face = new Face(data, 0);
        var rules = new Font(face);
        rules.SetScale(Em, Em);
        rules.SetFunctionsOpenType();
        return rules;
    }

    public SKTypeface Letters { get; }
    public Font Rules { get; }
}
