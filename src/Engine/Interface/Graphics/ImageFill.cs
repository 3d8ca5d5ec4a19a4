namespace Vantrel.Engine.Interface;

/// <summary>How an image fills its box.</summary>
public enum ImageFill
{
    /// <summary>Keeps its proportions within the box.</summary>
    Fit,
    Stretch,
    /// <summary>Repeats at its own size.</summary>
    Tile,
    /// <summary>Shows a fraction, from the left, right, top or bottom.</summary>
    FromLeft, FromRight, FromTop, FromBottom,
    /// <summary>Shows a fraction like a clock hand that starts at the top.</summary>
    Clockwise,
}
