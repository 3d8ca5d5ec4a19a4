using System.Numerics;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>
/// A written movement. Its keys stand on the ground where it starts; the root is the player's own place and facing,
/// which the clip carries along, so that a pose always comes out around him.
/// </summary>
public sealed class BodyClip
{
    private readonly MotionCurve?[] _curves;
    private readonly MotionCurve? _rootX, _rootZ, _rootYaw;

    internal BodyClip(string name, float seconds, bool loops, IReadOnlyList<ClipContact> contacts, MotionCurve?[] curves, MotionCurve? rootX, MotionCurve? rootZ, MotionCurve? rootYaw)
    {
        (Name, Seconds, Loops, Contacts) = (name, seconds, loops, contacts);
        (_curves, _rootX, _rootZ, _rootYaw) = (curves, rootX, rootZ, rootYaw);
    }

    public string Name { get; }
    public float Seconds { get; }
    public bool Loops { get; }
    public IReadOnlyList<ClipContact> Contacts { get; }

    /// <summary>Where the player has got to: metres to his right and ahead, and degrees turned to the right, as seen from the start.</summary>
    public (float X, float Z, float Yaw) RootAt(float seconds) => (_rootX?.At(seconds) ?? 0, _rootZ?.At(seconds) ?? 0, _rootYaw?.At(seconds) ?? 0);

    public void Sample(float seconds, BodyPose pose)
    {
        pose.Stand();
        for (int i = 0; i < _curves.Length; i++)
            if (_curves[i] is { } curve) pose.Channels[i] = curve.At(seconds);
        var (x, z, yaw) = RootAt(seconds);
        pose.Enter(x, z, yaw);
    }
}
