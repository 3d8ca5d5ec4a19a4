using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The text styles of the game: heavy slanted capitals for names, titles and actions, upright letters for longer texts.</summary>
public static class Lettering
{
    public static readonly TextStyle Giant = Display(114);
    public static readonly TextStyle Title = Display(60);
    public static readonly TextStyle Heading = Display(42);
    public static readonly TextStyle Tile = Display(33);
    public static readonly TextStyle Action = Display(30) with { Tracking = 0.005f };
    /// <summary>Scores and clocks: upright, with digits of equal width.</summary>
    public static readonly TextStyle Score = Display(60) with { Even = true, Slant = 0 };

    public static readonly TextStyle Lead = new(FontWeight.SemiBold, 28, -0.01f);
    public static readonly TextStyle Body = new(FontWeight.Medium, 24);
    public static readonly TextStyle Strong = new(FontWeight.Bold, 24, -0.005f);
    /// <summary>Digits of equal width, for columns.</summary>
    public static readonly TextStyle Figures = new(FontWeight.SemiBold, 25, Even: true);
    public static readonly TextStyle Small = new(FontWeight.Medium, 21);
    /// <summary>Spaced capitals above a group.</summary>
    public static readonly TextStyle Label = new(FontWeight.Bold, 19, 0.06f, Caps: true);

    private static TextStyle Display(float size) =>
        new(FontWeight.Bold, size, -0.012f, Width: 0.86f, Slant: 0.16f, Heft: 0.032f, Caps: true) { Leading = 1.05f };
}
