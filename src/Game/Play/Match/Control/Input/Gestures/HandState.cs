namespace Vantrel.Kickvale.UI;

/// <summary>The gesture that the coaching hand shows.</summary>
public enum HandState { None, Tap, TapAndHold, Swipe }
