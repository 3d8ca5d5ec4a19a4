using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>All colours of the UI. Screens never define their own; only painted objects mix further ones.</summary>
public static class Palette
{
    // Background: the evening sky over the stadium.
    public static readonly SKColor Night = new(0xFF0B1036);
    public static readonly SKColor Dusk = new(0xFF2B3590);
    public static readonly SKColor Horizon = new(0xFFFF8E72);

    // Surfaces, from the lowest to the highest.
    public static readonly SKColor Well = new(0xFF0F1542);
    public static readonly SKColor Panel = new(0xFF1B2363);
    public static readonly SKColor Raised = new(0xFF2A3484);
    public static readonly SKColor Lifted = new(0xFF3A46A3);

    // Text on surfaces, and ink on bright colours.
    public static readonly SKColor Text = new(0xFFFFFFFF);
    public static readonly SKColor TextSoft = new(0xFFCBD3FA);
    public static readonly SKColor TextFaint = new(0xFF98A3E0);
    public static readonly SKColor Ink = new(0xFF0E1440);
    /// <summary>Behind words on the pitch: its white lines hardly shine through, or they would seem to cross the words out.</summary>
    public static readonly SKColor OnPitch = Ink.Alpha(0.8f);

    /// <summary>The shaded side of white objects: knobs, scoreboards, speech bubbles.</summary>
    public static readonly SKColor Paper = new(0xFFDCE3FF);

    // Meaning.
    public static readonly SKColor Primary = new(0xFFB6F02B);
    public static readonly SKColor PrimaryDeep = new(0xFF5CC21A);
    public static readonly SKColor Coins = new(0xFFFFC93A);
    public static readonly SKColor Energy = new(0xFF3FD9FF);
    public static readonly SKColor Success = new(0xFF3DE08F);
    public static readonly SKColor Warning = new(0xFFFFA040);
    public static readonly SKColor Danger = new(0xFFFF4F6B);
    public static readonly SKColor Disabled = new(0xFF3B4380);
    public static readonly SKColor DisabledText = new(0xFF8D96CC);
    public static readonly SKColor Locked = new(0xFF7C87B8);

    // Objects: the path on the map, and the metals of cups.
    public static readonly SKColor Road = new(0xFFF2DDB0);
    public static readonly SKColor Gold = new(0xFFFFB22A);
    public static readonly SKColor Silver = new(0xFFD9E4FF);
    public static readonly SKColor Copper = new(0xFFFFB27A);
}
