namespace Vantrel.Kickvale;

/// <summary>A gate counts stars, on a dial or on a bar, and opens what lies behind it; a special place stands beside the ways.</summary>
public enum MapPlaceKind { Level, Match, Team, Gate, Bar, Special, Trophy }
