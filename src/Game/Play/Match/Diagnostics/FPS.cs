using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>How long a frame takes, and how much of it is spent on the teams' AI. Only measured while this is enabled.</summary>
public sealed class FPS : Component
{
    private const float Smoothing = 0.1f;

    private sealed class Samples
    {
        public double Time;
        public int Count;
    }

    private static readonly HostLocal<Samples> s_ai = new(() => new());

    /// <summary>Smoothed, in milliseconds.</summary>
    private double _frameTime;
    private double _frameBegan;

    public required Label FpsText { get; init; }

    /// <summary>Adds the time taken by an AI update, in milliseconds.</summary>
    public static void AddAITime(double milliseconds)
    {
        s_ai.Value.Time += milliseconds;
        s_ai.Value.Count++;
    }

    protected override void OnEnabled() => MeasureAI(true);
    protected override void OnDisabled() => MeasureAI(false);

    private static void MeasureAI(bool on)
    {
        var teams = new List<TeamAIBase>();
        Find.All(teams);
        foreach (var team in teams) team.IsTimed = on;
    }

    protected override void OnLateFrame()
    {
        if (_frameBegan != 0)
        {
            _frameTime += (RealClock.Milliseconds - _frameBegan - _frameTime) * Smoothing;
            var ai = s_ai.Value;
            FpsText.Text = FormattableString.Invariant($"{_frameTime:0.0} ms ({1000 / _frameTime:0} fps), ai({ai.Count}): {ai.Time:0.000} ms");
            (ai.Time, ai.Count) = (0, 0);
        }
        _frameBegan = RealClock.Milliseconds;
    }
}
