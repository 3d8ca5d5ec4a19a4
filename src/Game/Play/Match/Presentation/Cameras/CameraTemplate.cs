using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The main camera of a play scene.</summary>
public static class CameraTemplate
{
    /// <summary>The shape of window that the cameras are set up for.</summary>
    public const float Aspect = 16 / 9f;

    public static GameObject Create() => new("camera")
    {
        Position = new(0, CameraModes.Height, -CameraModes.Distance),
        Components =
        [
            new Camera { NarrowestAspect = Aspect }, new Animator { Machine = CameraFlights.Machine, AppliesRootMotion = false, Enabled = false },
            new CameraFollowTarget { Modes = CameraModes.Create() },
        ],
    };
}
