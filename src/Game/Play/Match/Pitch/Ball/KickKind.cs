namespace Vantrel.Kickvale;

/// <summary>How a ball leaves a footballer.</summary>
public enum KickKind { Pass, Throw, Shot, Swipe }
