namespace Vantrel.Kickvale;

/// <summary>Heights of elements in canvas units.</summary>
public static class Sizes
{
    /// <summary>The minimum size of a touch target in menus, and during a match.</summary>
    public const float Touch = 72, MatchTouch = 126;
    public const float Button = 84, Play = 108, IconButton = 78, Row = 72, TopBar = 132;
    /// <summary>The width needed by what is shown during a match or level.</summary>
    public const float PlayWidth = 1280;
    /// <summary>The edge below a pressable button.</summary>
    public const float Lip = 6;
}
