namespace Vantrel.Kickvale;

/// <summary>How the ball leaves a player.</summary>
public enum KickKind { Pass, Throw, Shot, Swipe }
