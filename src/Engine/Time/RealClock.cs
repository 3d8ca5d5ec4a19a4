using System.Diagnostics;

namespace Vantrel.Engine;

/// <summary>Real time as measured by the system. Only for measuring the game; gameplay uses <see cref="Time"/>.</summary>
public static class RealClock
{
    public static double Milliseconds => Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
}
