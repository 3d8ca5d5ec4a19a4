/*
 * Keeps stopwatches by name, measuring in real milliseconds. A name has to be started before it is
 * stopped: both ways of stopping look it up directly and throw if it is unknown, as it is again
 * after Clear.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Named stopwatches, for finding out where time is lost.</summary>
public static class Timer
{
    private sealed class Watch
    {
        public double Elapsed, Since;
        public bool IsRunning;

        public void Stop()
        {
            // Only a running watch adds time, so stopping twice changes nothing, and
            // StopAndReturnMS still returns the result after Stop.
            if (IsRunning) Elapsed += RealClock.Milliseconds - Since;
            IsRunning = false;
        }
    }

    private static readonly HostLocal<Dictionary<string, Watch>> s_timers = new(() => []);

    /// <summary>Starts from zero, even if it is already running.</summary>
    public static void Start(string name)
    {
        if (!s_timers.Value.TryGetValue(name, out var watch)) s_timers.Value[name] = watch = new();
        (watch.Elapsed, watch.Since, watch.IsRunning) = (0, RealClock.Milliseconds, true);
    }

    public static void Stop(string name) => s_timers.Value[name].Stop();

    public static double StopAndReturnMS(string name)
    {
        var watch = s_timers.Value[name];
        watch.Stop();
        return watch.Elapsed;
    }

    public static void Clear() => s_timers.Value.Clear();
}
