namespace Vantrel.Kickvale;

/// <summary>The goalkeeper's saves, by the number that the animator uses ("gkJumpNum").</summary>
public enum KeeperSave { FullDive = 1, LowDive = 2, HighCatch = 3, MiddleDive = 4, Beaten = 5, Catch = 6, PickUp = 7 }
