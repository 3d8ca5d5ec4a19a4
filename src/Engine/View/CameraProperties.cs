using Vantrel.Engine.Animation;

namespace Vantrel.Engine.View;

/// <summary>What clips can change on a camera, beside its place and its turn.</summary>
public static class CameraProperties
{
    public static readonly Property FieldOfView = Property.Of<Camera>("field of view", c => c.FieldOfView, (c, degrees) => c.FieldOfView = degrees);
}
