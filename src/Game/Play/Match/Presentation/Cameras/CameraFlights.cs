using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>
/// The animated movements of the match camera: from the tunnel up over the pitch while the teams line up, and from the ball up to the
/// gantry before the kick-off.
/// </summary>
internal static class CameraFlights
{
    public static readonly TriggerParameter Kickoff = new("kickoff"), Preview = new("preview");

    // The line-up appears after 3.2 seconds and has to stay long enough to be read.
    private const float KickoffTime = 2.6f, PreviewTime = 12, Out = 3.4f;

    /// <summary>Where the preview starts: in front of the tunnel, at head height.</summary>
    public static readonly Vector3 TunnelPlace = new(-15, 3.6f, 47), TunnelAngles = new(-1, 33, 0);
    /// <summary>Where the kick-off movement ends. The match's own camera continues from the same place.</summary>
    public static readonly Vector3 KickoffPlace = new(0, 27, -66), KickoffAngles = new(20, 0, 0);

    private static readonly AnimatedProperties s_view = new();
    private static readonly int s_x = s_view.Add(ObjectProperties.X), s_y = s_view.Add(ObjectProperties.Y), s_z = s_view.Add(ObjectProperties.Z);
    private static readonly int s_pitch = s_view.Add(Property.Of<GameObject>("pitch",
        o => o.Angles.X, (o, pitch) => o.Angles = o.Angles with { X = pitch, Z = 0 }));
    private static readonly int s_yaw = s_view.Add(Property.Of<GameObject>("heading",
        o => o.Angles.Y, (o, yaw) => o.Angles = o.Angles with { Y = yaw, Z = 0 }));

    private static readonly Clip s_kickoff = new("kickoff", KickoffTime)
    {
        [s_x] = Curve.Ease(-7, KickoffPlace.X, KickoffTime),
        [s_y] = Curve.Ease(3, KickoffPlace.Y, KickoffTime),
        [s_z] = Curve.Ease(-18, KickoffPlace.Z, KickoffTime),
        [s_pitch] = Curve.Ease(2, KickoffAngles.X, KickoffTime),
        [s_yaw] = Curve.Ease(20, KickoffAngles.Y, KickoffTime),
        Calls = [new(nameof(CameraFollowTarget.AnimationFinished), KickoffTime, Core.CameraModeMatchKickoff)],
    };

    private static readonly Clip s_preview = new("preview", PreviewTime)
    {
        [s_x] = Curve.Calm((0, TunnelPlace.X), (Out, -6), (PreviewTime, 0)),
        [s_y] = Curve.Calm((0, TunnelPlace.Y), (Out, 6), (PreviewTime, 11)),
        [s_z] = Curve.Calm((0, TunnelPlace.Z), (Out, 20), (PreviewTime, 9)),
        [s_pitch] = Curve.Calm((0, TunnelAngles.X), (Out, 13), (PreviewTime, 18)),
        [s_yaw] = Curve.Calm((0, TunnelAngles.Y), (Out, 10), (PreviewTime, 0)),
        Calls = [new(nameof(CameraFollowTarget.AnimationFinished), PreviewTime, Core.CameraModeMatchPreview)],
    };

    public static StateMachine Machine { get; } = new()
    {
        Properties = s_view,
        Layers =
        [
            new("flight")
            {
                States = [new("Rest"), new("Kickoff", s_kickoff), new("Preview", s_preview)],
                Transitions = [new("AnyState -> Kickoff", Kickoff) { Restarts = true }, new("AnyState -> Preview", Preview) { Restarts = true }],
            },
        ],
    };
}
