namespace Vantrel.Kickvale;

/// <summary>A player's side of the pitch. Unknown matches any side in a lookup.</summary>
public enum TeamPositionSide { Unknown, Left, Center, Right }
