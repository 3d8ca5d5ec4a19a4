using System.Diagnostics;

namespace Vantrel.Engine;

/// <summary>How long the machine really takes. Only what measures the game may ask it: play goes by <see cref="Time"/>.</summary>
public static class RealClock
{
    public static double Milliseconds => Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
}
