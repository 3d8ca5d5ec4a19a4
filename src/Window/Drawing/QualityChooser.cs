using System.Diagnostics;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Finds the quality this machine can sustain. It lowers it quickly, raises it slowly, and never returns to a level that was too much.</summary>
internal sealed class QualityChooser
{
    private const int Pictures = 60, Rounds = 8;
    /// <summary>Mean frame times, in frames of the screen.</summary>
    private const double Slow = 1.25, Good = 1.05;
    private const double Interruption = 1, LongestRound = 2;

    private Quality _highest = Quality.High;
    private long _last;
    private double _sum;
    private int _count, _good, _fair;

    /// <summary>Called once per rendered frame.</summary>
    public void Watch(ViewSystem view)
    {
        if (view.FixedQuality is { } known)
        {
            view.Quality = known;
            return;
        }
        // Without a graphics card there is nothing to find out.
        if (_last == 0 && GlState.IsSoftware) (_highest, view.Quality, view.IsSoftware) = (Quality.Low, Quality.Low, true);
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
        double frames = mean * Math.Clamp(Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor()), 30, 60);
        (_good, _fair) = frames < Good ? (_good + 1, 0) : (0, _fair + 1);
        // A little too slow is fine for a moment, but not for a whole match.
        if ((frames > Slow || _fair >= Rounds) && view.Quality > Quality.Low) (_highest, _fair) = (--view.Quality, 0);
        else if (_good >= Rounds && view.Quality < _highest) (view.Quality, _good) = (view.Quality + 1, 0);
        if (view.Quality != before) Log.Info($"Frames take {mean * 1000:0} ms; quality is now {view.Quality.ToString().ToLowerInvariant()}.");
    }
}
