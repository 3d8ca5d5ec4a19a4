using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Everything by which one footballer is told from another.</summary>
public sealed record FigureLook
{
    public required Kit Kit { get; init; }
    public string Name { get; init; } = "";
    /// <summary>0 for none.</summary>
    public int Number { get; init; }

    /// <summary>Metres.</summary>
    public float Height { get; init; } = 1.80f;
    /// <summary>-1 slim, 1 strong.</summary>
    public float Build { get; init; }

    public SKColor Skin { get; init; } = new(0xD9, 0xA2, 0x7E);
    public SKColor HairColor { get; init; } = new(0x2A, 0x1B, 0x14);
    public SKColor Boots { get; init; } = new(0xF2, 0xF2, 0xF2);
    public HairStyle Hair { get; init; } = HairStyle.Crop;
    /// <summary>0 shaven, 0.4 stubble, 1 full.</summary>
    public float Beard { get; init; }

    /// <summary>-1 to 1: how wide his jaw, how large his nose, how long his face is.</summary>
    public float Jaw { get; init; }
    public float Nose { get; init; }
    public float Face { get; init; }
    public bool BlueEyes { get; init; }

    /// <summary>Long sleeves and gloves.</summary>
    public bool IsKeeper { get; init; }
    public bool IsCaptain { get; init; }
}
