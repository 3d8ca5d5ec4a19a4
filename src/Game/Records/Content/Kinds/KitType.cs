namespace Vantrel.Kickvale;

/// <summary>The team's own kits, and one from the shop (<see cref="Alternative"/>).</summary>
public enum KitType { Home, Away, Alternative, Third }
