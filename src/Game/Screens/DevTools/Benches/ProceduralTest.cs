/*
 * Holds a player at one second of a body clip by hooking a pose callback into his figure and
 * moving his object along the clip's path. The starting place is taken on construction, so Show
 * can be called repeatedly with any clip or second, and End puts him back.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Holds a player at one moment of a movement, at the place to which it would have taken him.</summary>
internal sealed class ProceduralTest(SoccerPlayer player)
{
    private readonly Figure _figure = player.Object.Need<Figure>();
    private readonly (Vector3 Position, Quaternion Rotation) _start = (player.Object.WorldPosition, player.Object.WorldRotation);
    private bool _isHeld;

    public SoccerPlayer Player => player;
    public BodyClip? Clip { get; private set; }
    public float Seconds { get; private set; }

    public void Show(BodyClip clip, float seconds)
    {
        (Clip, Seconds) = (clip, Math.Clamp(seconds, 0, clip.Seconds));
        // Hooked once however often Show runs, so the single removal in End is enough.
        if (!_isHeld) _figure.Adjust += Pose;
        _isHeld = true;
        var (x, z, yaw) = clip.WayAt(Seconds);
        // Measured from the start and not from the present place, so repeated calls don't add up.
        player.Object.WorldPosition = _start.Position + Vector3.Transform(new Vector3(x, 0, z) * _figure.Size, _start.Rotation);
        player.Object.WorldRotation = _start.Rotation * Geometry.Yaw(yaw);
    }

    /// <summary>Returns him to where he was.</summary>
    public void End()
    {
        if (_isHeld) _figure.Adjust -= Pose;
        _isHeld = false;
        (player.Object.WorldPosition, player.Object.WorldRotation) = _start;
    }

    private void Pose(BodyPose pose)
    {
        pose.Stand();
        Clip!.Sample(Seconds, pose);
    }
}
