using System.Diagnostics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Finds the quality this machine can sustain. It lowers it quickly, raises it slowly, and never returns to a level that was too much.</summary>
internal sealed class QualityChooser
{
    private const int Pictures = 60, GoodRounds = 8;
    private const double SlowestMean = 1 / 48.0, GoodMean = 1 / 57.0, Interruption = 1, LongestRound = 2;

    private Quality _highest = Quality.High;
    private long _last;
    private double _sum;
    private int _count, _good;

    /// <summary>Called once per rendered frame.</summary>
    public void Watch(ViewSystem view)
    {
        if (view.FixedQuality is { } known)
        {
            view.Quality = known;
            return;
        }
        // Without a graphics card there is nothing to find out.
        if (_last == 0 && GlState.IsSoftware) _highest = view.Quality = Quality.Low;
        double length = _last == 0 ? 0 : Stopwatch.GetElapsedTime(_last).TotalSeconds;
        _last = Stopwatch.GetTimestamp();
        // Loading a scene or dragging the window says nothing about rendering speed.
        if (length is 0 or > Interruption) return;
        _sum += length;
        if (++_count < Pictures && _sum < LongestRound) return;
        Judge(view, _sum / _count);
        (_sum, _count) = (0, 0);
    }

    private void Judge(ViewSystem view, double mean)
    {
        var before = view.Quality;
        _good = mean < GoodMean ? _good + 1 : 0;
        if (mean > SlowestMean && view.Quality > Quality.Low) _highest = --view.Quality;
        else if (_good >= GoodRounds && view.Quality < _highest) (view.Quality, _good) = (view.Quality + 1, 0);
        if (view.Quality != before) Log.Info($"Pictures take {mean * 1000:0} ms; they are drawn at {view.Quality.ToString().ToLowerInvariant()} quality now.");
    }
}
