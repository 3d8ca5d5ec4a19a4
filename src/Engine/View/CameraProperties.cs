using Vantrel.Engine.Animation;

namespace Vantrel.Engine.View;

/// <summary>Properties of a camera that clips can animate, in addition to its position and rotation.</summary>
public static class CameraProperties
{
    public static readonly Property FieldOfView = Property.Of<Camera>("field of view", c => c.FieldOfView, (c, degrees) => c.FieldOfView = degrees);
}
