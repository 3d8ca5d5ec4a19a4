/*
 * Builds the state machine that flies the camera along one of two timed clips. CameraModes hands
 * out the triggers, and each clip ends by calling AnimationFinished with the number of its mode.
 * Static fields are initialised from top to bottom, so the properties, their indices, the clips
 * and the machine have to keep this order.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The animated ways of the match camera: past the teams as they line up, and down to the ball before the kick-off.</summary>
public static class CameraFlights
{
    public static readonly TriggerParameter Kickoff = new("kickoff"), Preview = new("preview");

    private const float KickoffTime = 3, PreviewTime = 6;

    private static readonly AnimatedProperties s_view = new();
    private static readonly int s_x = s_view.Add(ObjectProperties.X), s_y = s_view.Add(ObjectProperties.Y), s_z = s_view.Add(ObjectProperties.Z);
    /// <summary>
    /// Pitch and heading are written separately, each keeping the other's angle, while both set Z
    /// to 0 so that the camera does not roll.
    /// </summary>
    private static readonly int s_pitch = s_view.Add(Property.Of<GameObject>("pitch", o => o.Angles.X, (o, pitch) => o.Angles = o.Angles with { X = pitch, Z = 0 }));
    private static readonly int s_yaw = s_view.Add(Property.Of<GameObject>("heading", o => o.Angles.Y, (o, yaw) => o.Angles = o.Angles with { Y = yaw, Z = 0 }));

    /// <summary>
    /// The end values are those of the usual side view, so play can take over without a jump.
    /// </summary>
    private static readonly Clip s_kickoff = new("kickoff", KickoffTime)
    {
        [s_x] = Curve.Ease(-70, 0, KickoffTime),
        [s_y] = Curve.Ease(16, CameraModes.Height, KickoffTime),
        [s_z] = Curve.Ease(-30, -CameraModes.Distance, KickoffTime),
        [s_pitch] = Curve.Ease(9, CameraModes.Pitch, KickoffTime),
        [s_yaw] = Curve.Ease(62, 0, KickoffTime),
        Calls = [new(nameof(CameraFollowTarget.AnimationFinished), KickoffTime, Core.CameraModeMatchKickoff)],
    };

    /// <summary>
    /// The first frame equals the still view of CameraModeMatchPreviewInit: position (-34, 6, 24),
    /// pitch 3, heading 12.
    /// </summary>
    private static readonly Clip s_preview = new("preview", PreviewTime)
    {
        [s_x] = Curve.Ease(-34, 34, PreviewTime),
        [s_y] = Curve.Constant(6),
        [s_z] = Curve.Constant(24),
        [s_pitch] = Curve.Constant(3),
        [s_yaw] = Curve.Ease(12, -12, PreviewTime),
        Calls = [new(nameof(CameraFollowTarget.AnimationFinished), PreviewTime, Core.CameraModeMatchPreview)],
    };

    public static StateMachine Machine { get; } = new()
    {
        Properties = s_view,
        Layers =
        [
            new("flight")
            {
                // Either flight can begin from any state, and its trigger starts it anew even
                // while it is running.
                States = [new("Rest"), new("Kickoff", s_kickoff), new("Preview", s_preview)],
                Transitions = [new("AnyState -> Kickoff", Kickoff) { Restarts = true }, new("AnyState -> Preview", Preview) { Restarts = true }],
            },
        ],
    };
}
