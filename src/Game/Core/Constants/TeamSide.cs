namespace Vantrel.Kickvale;

/// <summary>The team's side in the fixture, regardless of which half it defends.</summary>
public enum TeamSide { Home, Away }
