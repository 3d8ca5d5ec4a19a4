namespace Vantrel.Kickvale;

/// <summary>A player's line. UFO matches any line in a lookup.</summary>
public enum TeamPositionType { UFO, Goalkeeper, Defender, Midfielder, Attacker }
