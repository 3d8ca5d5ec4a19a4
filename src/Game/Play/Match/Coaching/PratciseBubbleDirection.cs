namespace Vantrel.Kickvale.UI;

/// <summary>Where a coaching bubble is placed relative to the point it refers to.</summary>
public enum PratciseBubbleDirection { LeftBottom, RightBottom, LeftTop, RightTop, Center, CenterTop, CenterBottom, BottomLeft, TopLeft, BottomRight, TopRight }
