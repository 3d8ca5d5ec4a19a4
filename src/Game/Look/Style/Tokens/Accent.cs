using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The colour of a mode. A screen that belongs to a mode uses its accent and no other.</summary>
public sealed record Accent(SKColor Base)
{
    public static readonly Accent Basics = new(new SKColor(0xFF16C784));
    public static readonly Accent Daily = new(new SKColor(0xFFFF8130));
    public static readonly Accent Copa = new(new SKColor(0xFFFFBE1F));
    public static readonly Accent Euro = new(new SKColor(0xFF2F6CFA));
    public static readonly Accent Qatar = new(new SKColor(0xFFD12C72));
    public static readonly Accent Loc = new(new SKColor(0xFF8450FA));
    public static readonly Accent Tournament = new(new SKColor(0xFFDF302C));
    public static readonly Accent Season = new(new SKColor(0xFF12B3E8));
    public static readonly Accent QuickMatch = new(new SKColor(0xFF9BE01C));
    public static readonly Accent RealCareer = new(new SKColor(0xFFC7D2F7));
    public static readonly Accent Shop = new(Palette.Coins);

    public SKColor Light => Base.Mix(SKColors.White, 0.28f);
    public SKColor Deep => Base.Shade(0.5f);
    /// <summary>A readable text colour on the accent.</summary>
    public SKColor On => Base.On();
}
