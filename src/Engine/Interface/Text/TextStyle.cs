namespace Vantrel.Engine.Interface;

/// <summary>How text looks. Distances are fractions of the size.</summary>
/// <param name="Width">1 is the font's own width; less is narrower.</param>
/// <param name="Heft">An extra stroke that makes letters heavier than the font's boldest face.</param>
/// <param name="Even">Gives all digits the same width, for columns and clocks.</param>
public sealed record TextStyle(
    FontWeight Weight, float Size, float Tracking = 0, float Width = 1, float Slant = 0, float Heft = 0, bool Caps = false, bool Even = false)
{
    public static readonly TextStyle Plain = new(FontWeight.Medium, 24);

    /// <summary>Height of a line in a paragraph.</summary>
    public float Leading { get; init; } = 1.4f;

    public TextStyle At(float size) => this with { Size = size };
}
