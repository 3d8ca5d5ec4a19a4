namespace Vantrel.Kickvale;

/// <summary>The corner of a side: Bottom lies at negative z.</summary>
public enum StadiumCornerSide { Bottom, Top }
