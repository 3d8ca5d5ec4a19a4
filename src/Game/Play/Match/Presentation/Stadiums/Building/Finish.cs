using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The look of a part.</summary>
/// <param name="Open">How much skylight reaches it.</param>
public readonly record struct Finish(SKColor Color, Surface Surface = Surface.Plain, float Open = 1)
{
    public Finish(uint rgb, Surface surface = Surface.Plain, float open = 1) : this(new SKColor(rgb | 0xFF000000), surface, open) { }
}
