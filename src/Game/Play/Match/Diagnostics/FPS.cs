/*
 * Measures the time from one late frame to the next and shows it smoothed, next to the AI time
 * collected from the teams. Timing is switched on for the teams found on enabling, and off for the
 * same ones on disabling.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>How long a frame takes, and how much of it is spent on the teams' AI. Only measured while this is enabled.</summary>
internal sealed class FPS : Component
{
    private const float Smoothing = 0.1f;

    private readonly List<TeamAIBase> _teams = [];
    /// <summary>Smoothed, in milliseconds.</summary>
    private double _frameTime;
    private double _frameBegan;

    public required Label FpsText { get; init; }

    protected override void OnEnabled()
    {
        _teams.Clear();
        Find.All(_teams);
        foreach (var team in _teams) team.IsTimed = true;
    }

    protected override void OnDisabled()
    {
        foreach (var team in _teams) team.IsTimed = false;
    }

    protected override void OnLateFrame()
    {
        // Zero means that no frame has been marked yet, so the first pass only sets the mark.
        if (_frameBegan != 0)
        {
            // Moves a tenth of the way to the new value: from 16 ms, a frame of 26 ms gives 17.
            _frameTime += (RealClock.Milliseconds - _frameBegan - _frameTime) * Smoothing;
            var (updates, time) = (0, 0.0);
            foreach (var team in _teams)
            {
                var taken = team.TakeTimes();
                (updates, time) = (updates + taken.Updates, time + taken.Time);
            }
            FpsText.Text = FormattableString.Invariant($"{_frameTime:0.0} ms ({1000 / _frameTime:0} fps), ai({updates}): {time:0.000} ms");
        }
        _frameBegan = RealClock.Milliseconds;
    }
}
