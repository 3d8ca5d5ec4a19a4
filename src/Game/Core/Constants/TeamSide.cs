namespace Vantrel.Kickvale;

/// <summary>The side of the fixture, whichever half the team defends.</summary>
public enum TeamSide { Home, Away }
