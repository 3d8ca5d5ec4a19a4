namespace Vantrel.Engine.Animation;

/// <summary>A motion defined by curves, one for each pose value that it animates.</summary>
public sealed class Clip(string name, float length, bool loops = false) : Motion(name)
{
    private readonly List<(int Channel, Curve Curve)> _tracks = [];
    private readonly IReadOnlyList<ClipEvent> _events = [];

    public float Seconds { get; } = length;
    public RootCurves? Way { get; init; }
    public override bool Loops => loops;
    public override bool MovesRoot => Way != null;

    public override IReadOnlyList<ClipEvent> Events => _events;
    public IReadOnlyList<ClipEvent> Calls { init => _events = [.. value.OrderBy(e => e.Time)]; }

    /// <summary>The curve of one pose value, in seconds of the clip.</summary>
    public Curve this[int channel]
    {
        init => _tracks.Add((channel, value));
    }

    public override float Length(AnimatorParameters parameters) => Seconds;

    public override void Sample(float time, AnimatorParameters parameters, Span<float> pose)
    {
        foreach (var (channel, curve) in _tracks) pose[channel] = curve.At(time * Seconds);
    }

    public override RootStep Root(float from, float to, AnimatorParameters parameters) => Way?.Between(from * Seconds, to * Seconds) ?? default;
}
