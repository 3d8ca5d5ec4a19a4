using System.Runtime.CompilerServices;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Audio;

/// <summary>The two waveforms from which all sustained and sung sounds are built.</summary>
internal static class Wave
{
    public const int Rate = AudioClip.Rate;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>The sine of a phase counted in turns, with an error below -75 dB.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double Sine(double turns)
    {
        double x = turns - Math.Floor(turns + .5);
        if (x > .25) x = .5 - x;
        else if (x < -.25) x = -.5 - x;
        double t = x * Math.Tau, s = t * t;
        return t * (1 - s * (1 / 6.0 - s * (1 / 120.0 - s / 5040)));
    }

    /// <summary>A sawtooth at a phase of 0 to 1, with its jump rounded over one step to prevent aliasing.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static double Saw(double phase, double step)
    {
        double y = 2 * phase - 1;
        if (phase < step)
        {
            double t = phase / step;
            y -= t + t - t * t - 1;
        }
        else if (phase > 1 - step)
        {
            double t = (phase - 1) / step;
            y -= t * t + t + t + 1;
        }
        return y;
    }
}
