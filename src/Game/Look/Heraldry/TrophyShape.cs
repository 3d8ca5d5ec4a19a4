namespace Vantrel.Kickvale;

public enum TrophyShape
{
    /// <summary>A wide bowl with two round handles.</summary>
    Bowl,
    /// <summary>A slender urn.</summary>
    Urn,
    /// <summary>A lantern under a pointed dome.</summary>
    Lantern,
    /// <summary>A star held by two wings.</summary>
    Wings,
    /// <summary>A plate on its stand.</summary>
    Plate,
    /// <summary>A goblet with two handles.</summary>
    Cup,
    /// <summary>An emblem on a column.</summary>
    Statue,
    /// <summary>A cut stone on a foot.</summary>
    Gem,
}
