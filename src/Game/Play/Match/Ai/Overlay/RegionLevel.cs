namespace Vantrel.Kickvale.UI;

/// <summary>Rough score of a cell. Best marks the one a team's AI has just chosen.</summary>
public enum RegionLevel { Low, Medium, High, VeryHigh, Best }
