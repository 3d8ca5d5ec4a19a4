namespace Vantrel.Kickvale;

/// <summary>A player's wing. Unknown matches any wing in a look-up.</summary>
public enum TeamPositionSide { Unknown, Left, Center, Right }
