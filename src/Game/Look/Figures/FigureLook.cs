using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Everything that distinguishes one footballer from another.</summary>
public sealed record FigureLook
{
    public required Kit Kit { get; init; }
    public HeadLook Head { get; init; } = HeadLook.Default;
    public string Name { get; init; } = "";
    /// <summary>0 for none.</summary>
    public int Number { get; init; }

    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.80f;
    /// <summary>-1 slim, 1 strong.</summary>
    public float Build { get; init; }
    public SKColor Boots { get; init; } = new(0xF2, 0xF2, 0xF2);

    /// <summary>Whether he wears long sleeves and gloves.</summary>
    public bool IsKeeper { get; init; }
    public bool IsCaptain { get; init; }
}
