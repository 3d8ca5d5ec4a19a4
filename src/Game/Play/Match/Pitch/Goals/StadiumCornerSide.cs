namespace Vantrel.Kickvale;

/// <summary>One of the two corners of a side. Bottom is at negative z.</summary>
public enum StadiumCornerSide { Bottom, Top }
