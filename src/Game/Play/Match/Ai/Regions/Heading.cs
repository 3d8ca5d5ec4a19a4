namespace Vantrel.Kickvale;

/// <summary>Directions on the grid: Left and Right along the pitch, Top towards negative z.</summary>
public enum Heading { Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight }
