namespace Vantrel.Kickvale;

/// <summary>A gate counts stars, on a dial or a bar, and opens what lies behind it; a special place is not on any path.</summary>
public enum MapPlaceKind { Level, Match, Team, Gate, Bar, Special, Trophy }
