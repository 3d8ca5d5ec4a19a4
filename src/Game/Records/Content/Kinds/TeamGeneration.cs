namespace Vantrel.Kickvale;

/// <summary>Which formation and which team AI a team plays with.</summary>
public enum TeamGeneration { Unknown, First, Second }
