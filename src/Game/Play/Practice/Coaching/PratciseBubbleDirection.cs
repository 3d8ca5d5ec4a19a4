namespace Vantrel.Kickvale.UI;

/// <summary>How a coaching bubble sits against the point that it points at.</summary>
public enum PratciseBubbleDirection { LeftBottom, RightBottom, LeftTop, RightTop, Center, CenterTop, CenterBottom, BottomLeft, TopLeft, BottomRight, TopRight }
