using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The main camera of a play scene.</summary>
public static class CameraTemplate
{
    public static GameObject Create() => new("camera")
    {
        Position = new(0, CameraModes.Height, -CameraModes.Distance),
        Components =
        [
            new Camera { NarrowestAspect = 16 / 9f }, new Animator { Machine = CameraFlights.Machine, AppliesRootMotion = false, Enabled = false },
            new CameraFollowTarget { Modes = CameraModes.Create() },
        ],
    };
}
