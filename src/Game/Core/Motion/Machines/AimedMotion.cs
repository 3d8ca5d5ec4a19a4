using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>A clip that turns its player by the angle he needs in place of the one it was written for.</summary>
public sealed class AimedMotion(BodyClip clip, FloatParameter angle) : Motion(clip.Name)
{
    private readonly float _written = MathF.Abs(clip.WayAt(clip.Seconds).Yaw);

    public override IReadOnlyList<ClipEvent> Events => clip.Events;
    public override bool MovesRoot => true;
    public override float Length(AnimatorParameters parameters) => clip.Seconds;
    public override void Sample(float time, AnimatorParameters parameters, Span<float> pose) => clip.Sample(time, parameters, pose);

    public override RootStep Root(float from, float to, AnimatorParameters parameters)
    {
        var step = clip.Root(from, to, parameters);
        return step with { Turn = step.Turn * Math.Clamp(MathF.Abs(parameters[angle]) / _written, 0, 1.5f) };
    }
}
