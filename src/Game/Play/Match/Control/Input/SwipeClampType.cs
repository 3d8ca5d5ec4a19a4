namespace Vantrel.Kickvale;

/// <summary>The only direction across the screen in which swipes count.</summary>
public enum SwipeClampType { None, RightLeft, LeftRight, UpDown, DownUp }
