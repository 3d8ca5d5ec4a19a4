namespace Vantrel.Kickvale;

/// <summary>How the camera behaves in a mode.</summary>
public enum CameraFollowType
{
    /// <summary>Stays in place, but may turn towards its target.</summary>
    Static,
    Moving,
    /// <summary>Moved by an animation.</summary>
    Animated,
    /// <summary>Positioned for each set piece.</summary>
    Relative,
}
