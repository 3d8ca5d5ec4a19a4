using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>One cut of a font: its letter shapes and the rules by which letters stand beside each other.</summary>
internal sealed unsafe class FontFace
{
    /// <summary>Positions are asked for in this many parts of the size.</summary>
    public const int Em = 4096;

    public FontFace(byte[] data)
    {
        // The rules are read where they lie, as long as the program runs.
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
