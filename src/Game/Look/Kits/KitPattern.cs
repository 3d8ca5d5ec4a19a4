namespace Vantrel.Kickvale;

/// <summary>How the second colour lies on a shirt.</summary>
public enum KitPattern { Plain, Stripes, Hoops, Halves, Sash, Band, Chevron, Pins, Sleeves }
