using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Makes the parts of a screen appear one after another. Each moving part is a canvas, so that nothing has to be repainted.</summary>
public sealed class Reveal : Component
{
    /// <param name="At">Seconds after the start.</param>
    /// <param name="From">Where it comes from, in units relative to its final position.</param>
    public readonly record struct Step(RectTransform Part, float At, Vector2 From = default, float Time = Timing.Screen)
    {
        public float End => At + Time;
    }

    private readonly Dictionary<RectTransform, Vector2> _places = [];
    private float _time = float.NaN;
    private bool _isMoving;

    public required IReadOnlyList<Step> Steps { get; init; }
    /// <summary>Whether it also runs while the game is stopped.</summary>
    public bool Unscaled { get; init; }

    protected override void OnCreated()
    {
        foreach (var step in Steps) _places[step.Part] = step.Part.AnchoredPosition;
        Pose(0);
    }

    public void Play() => (_time, _isMoving) = (0, true);

    protected override void OnFrame()
    {
        if (_isMoving) GoTo(_time + (Unscaled ? Time.UnscaledDelta : Time.Delta));
    }

    private void GoTo(float time)
    {
        _time = time;
        Pose(time);
        _isMoving = Steps.Any(step => time < step.End);
    }

    private void Pose(float time)
    {
        foreach (var step in Steps)
        {
            float share = Math.Clamp((time - step.At) / step.Time, 0, 1), eased = Timing.Out(share);
            step.Part.Alpha = Math.Min(1, share * 2.5f);
            step.Part.AnchoredPosition = _places[step.Part] + step.From * (1 - eased);
        }
    }
}
