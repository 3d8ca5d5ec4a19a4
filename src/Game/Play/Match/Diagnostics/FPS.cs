using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>How long a frame takes, and how much of it is spent on the teams' AI. Only measured while this is enabled.</summary>
public sealed class FPS : Component
{
    private const float Smoothing = 0.1f;
    private const string FrameTimer = "frame";

    private sealed class Samples
    {
        public double Time;
        public int Count;
    }

    private static readonly HostLocal<Samples> s_ai = new(() => new());

    private double _deltaTime;
    private bool _hasBegun;

    public required Label FpsText { get; init; }

    /// <summary>Adds the time taken by an AI update, in milliseconds.</summary>
    public static void AddAITimer(double t)
    {
        s_ai.Value.Time += t;
        s_ai.Value.Count++;
    }

    protected override void OnEnabled() => MeasureAI(true);
    protected override void OnDisabled() => MeasureAI(false);

    private static void MeasureAI(bool on)
    {
        var minds = new List<TeamAIBase>();
        Find.All(minds);
        foreach (var mind in minds) mind.IsTimed = on;
    }

    protected override void OnLateFrame()
    {
        if (_hasBegun)
        {
            _deltaTime += (Timer.StopAndReturnMS(FrameTimer) - _deltaTime) * Smoothing;
            var ai = s_ai.Value;
            FpsText.Text = FormattableString.Invariant($"{_deltaTime:0.0} ms ({1000 / _deltaTime:0} fps), ai({ai.Count}): {ai.Time:0.000} ms");
            (ai.Time, ai.Count) = (0, 0);
        }
        Timer.Start(FrameTimer);
        _hasBegun = true;
    }
}
