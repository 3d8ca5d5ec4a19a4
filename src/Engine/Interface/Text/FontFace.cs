using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>One face of a font: its glyphs and the rules for placing them next to each other.</summary>
internal sealed unsafe class FontFace
{
    /// <summary>Positions are requested in this many fractions of the size.</summary>
    public const int Em = 4096;

    public FontFace(byte[] data)
    {
        // The rules are read directly from this memory, so it is never freed.
        void* memory = NativeMemory.Alloc((nuint)data.Length);
        data.CopyTo(new Span<byte>(memory, data.Length));
        Letters = SKTypeface.FromData(SKData.Create((nint)memory, data.Length));
        Rules = new(new Face(new Blob((nint)memory, data.Length, MemoryMode.ReadOnly), 0));
        Rules.SetScale(Em, Em);
        Rules.SetFunctionsOpenType();
    }

    public SKTypeface Letters { get; }
    public Font Rules { get; }
}
