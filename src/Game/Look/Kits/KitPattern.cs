namespace Vantrel.Kickvale;

/// <summary>How the second colour is arranged on a shirt.</summary>
public enum KitPattern { Plain, Stripes, Hoops, Halves, Sash, Band, Chevron, Pins, Sleeves }
