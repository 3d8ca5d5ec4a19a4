using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>A clip that turns its player by the required angle instead of the one it was written for.</summary>
/// <param name="angle">Degrees to his right.</param>
/// <param name="mirrored">Whether the clip is played with left and right swapped.</param>
internal sealed class AimedMotion(BodyClip clip, FloatParameter angle, bool mirrored) : Motion(clip.Name)
{
    /// <summary>If the clip has no turn of its own, he turns until he touches the ball.</summary>
    private readonly Curve _turn = Curve.Ease(0, 1, clip.Touch?.Time ?? clip.Seconds);
    private readonly float _written = clip.WayAt(clip.Seconds).Yaw;

    public override IReadOnlyList<ClipEvent> Events => clip.Events;
    public override bool MovesRoot => true;
    public override float Length(AnimatorParameters parameters) => clip.Seconds;
    public override void Sample(float time, AnimatorParameters parameters, Span<float> pose) => clip.Sample(time, parameters, pose);

    public override RootStep Root(float from, float to, AnimatorParameters parameters)
    {
        var step = clip.Root(from, to, parameters);
        float wanted = parameters[angle] * (mirrored ? -1 : 1);
        if (_written == 0) return step with { Turn = wanted * (_turn.At(to * clip.Seconds) - _turn.At(from * clip.Seconds)) };
        return step with { Turn = step.Turn * Math.Min(1.5f, Geometry.Positive(wanted * MathF.Sign(_written)) / MathF.Abs(_written)) };
    }
}
