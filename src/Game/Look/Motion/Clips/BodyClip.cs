using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>
/// A hand-written animation. Its keys are relative to the ground where it starts; the root motion carries the player's own position and
/// facing along, so that the pose always ends up around him. Lengths are in metres; only the root motion is in units.
/// </summary>
public sealed class BodyClip(string name, float seconds, IReadOnlyList<Curve?> curves) : Motion(name)
{
    private const float Metre = BodyPose.UnitsPerMetre;

    public float Seconds => seconds;
    /// <summary>The file in content/Motion that contains it.</summary>
    public string Family { get; init; } = "";
    public RootCurves Way { get; init; } = new();

    public override bool Loops => IsLoop;
    public bool IsLoop { get; init; }

    /// <summary>Only moves what it has keys for, and leaves the rest to whatever the body is doing already.</summary>
    public bool IsPart { get; init; }

    public override IReadOnlyList<ClipEvent> Events => Calls;
    public IReadOnlyList<ClipEvent> Calls { get; init; } = [];

    /// <summary>When and where the ball is touched, relative to the ground where the clip starts.</summary>
    public (float Time, Vector3 Place)? Touch { get; init; }

    /// <summary>Lets him keep the speed at which he arrives.</summary>
    public Stride? Stride { get; init; }

    public override bool MovesRoot => !IsPart;
    public override float Length(AnimatorParameters parameters) => seconds;

    public override void Sample(float time, AnimatorParameters parameters, Span<float> pose) =>
        Sample(time * seconds, new BodyPose(pose), Stride?.Extra(parameters[PlayerParameters.Momentum]) ?? 0);

    /// <param name="extra">Metres that he travels further than written.</param>
    public void Sample(float at, BodyPose pose, float extra = 0)
    {
        if (!IsPart) pose.StandStill();
        for (int i = 0; i < curves.Count; i++)
            if (curves[i] is { } curve) pose.Channels[i] = curve.At(at);
        if (IsPart) return;

        float stretched = 0;
        if (extra != 0 && Stride != null)
        {
            stretched = extra * Stride.Body.At(at);
            pose[HipZ] += stretched;
            pose[LeftFootZ] += extra * Stride.LeftFoot.At(at);
            pose[RightFootZ] += extra * Stride.RightFoot.At(at);
            pose[BallZ] += extra * Stride.Ball.At(at);
        }
        var (x, z, yaw) = WayAt(at);
        pose.Enter(x, z + stretched, yaw, curves[(int)BallX] != null);
    }

    /// <summary>Plays it once over another movement, from which it begins and to which it returns.</summary>
    /// <param name="blend">Seconds that each of the two takes.</param>
    public void SampleOver(float time, BodyPose pose, float blend)
    {
        if (time < 0 || time >= seconds) return;
        float share = Geometry.SmoothStep(0, 1, Math.Clamp(Math.Min(time, seconds - time) / blend, 0, 1));
        Span<float> below = stackalloc float[BodyPose.Length];
        pose.Channels.CopyTo(below);
        Sample(time, pose);
        for (int i = 0; i < below.Length; i++) pose.Channels[i] = float.Lerp(below[i], pose.Channels[i], share);
    }

    /// <summary>How far the player has moved: metres to his right and ahead, and degrees to the right, relative to the start.</summary>
    public (float X, float Z, float Yaw) WayAt(float at) => ((Way.X?.At(at) ?? 0) / Metre, (Way.Z?.At(at) ?? 0) / Metre, Way.Turn?.At(at) ?? 0);

    public override RootStep Root(float from, float to, AnimatorParameters parameters)
    {
        var step = Way.Between(from * seconds, to * seconds);
        if (Stride == null) return step;
        float further = Stride.Extra(parameters[PlayerParameters.Momentum]) * (Stride.Body.At(to * seconds) - Stride.Body.At(from * seconds));
        return step with { Move = step.Move + Vector3.Transform(new(0, 0, further * Metre), Geometry.Yaw(-(Way.Turn?.At(from * seconds) ?? 0))) };
    }
}
