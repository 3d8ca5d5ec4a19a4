namespace Vantrel.Kickvale;

/// <summary>Which controller moves a player: the second generation has its own, all others share the first.</summary>
public enum PlayerGeneration { Unknown, First, Second, Third }
