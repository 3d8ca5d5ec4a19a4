namespace Vantrel.Engine.Interface;

/// <summary>How a picture uses its box.</summary>
public enum ImageFill
{
    /// <summary>Keeps its proportions within the box.</summary>
    Fit,
    Stretch,
    /// <summary>Repeats in its own size.</summary>
    Tile,
    /// <summary>Shows a share from the left, the right, the top or the bottom.</summary>
    FromLeft, FromRight, FromTop, FromBottom,
    /// <summary>Shows a share like the hand of a clock that starts at the top.</summary>
    Clockwise, CounterClockwise,
}
