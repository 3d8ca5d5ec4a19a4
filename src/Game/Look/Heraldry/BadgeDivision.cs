namespace Vantrel.Kickvale;

/// <summary>How the second colour is arranged on a badge.</summary>
public enum BadgeDivision { Plain, Halves, Sash, Band, Chevron, Chief, Stripes, Hoops, Quarters }
