namespace Vantrel.Kickvale;

/// <summary>Heights of things in canvas units.</summary>
public static class Sizes
{
    /// <summary>The smallest target in menus, and while playing.</summary>
    public const float Touch = 72, MatchTouch = 126;
    public const float Button = 84, Play = 108, IconButton = 78, Row = 72, TopBar = 132;
    /// <summary>The edge below a button that can be pressed.</summary>
    public const float Lip = 6;
}
