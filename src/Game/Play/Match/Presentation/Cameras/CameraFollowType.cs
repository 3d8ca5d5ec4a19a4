namespace Vantrel.Kickvale;

/// <summary>How the camera behaves in a mode.</summary>
public enum CameraFollowType
{
    /// <summary>Stands still, and may turn to what it looks at.</summary>
    Static,
    Moving,
    /// <summary>An animation carries it.</summary>
    Animated,
    /// <summary>Stands where a set piece wants it.</summary>
    Relative,
}
