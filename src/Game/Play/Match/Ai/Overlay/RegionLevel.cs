namespace Vantrel.Kickvale.UI;

/// <summary>How much a cell is worth at a glance. Best is what a team's mind has just chosen.</summary>
public enum RegionLevel { Low, Medium, High, VeryHigh, Best }
