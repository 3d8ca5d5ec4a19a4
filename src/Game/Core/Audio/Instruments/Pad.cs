/*
 * Renders a sustained note from three detuned saw waves through a low-pass filter. One level curve
 * drives both loudness and brightness, so the tone opens as it swells and darkens as it fades. The
 * release lasts as long as the swell, but at least .3 seconds, and is added to the requested
 * length.
 */
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Slow, wide strings without an edge, for a warm evening mood.</summary>
internal static class Pad
{
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Hold(double hz, double seconds, double swell = .5, double bright = 1)
    {
        double release = Math.Max(.3, swell);
        var sound = new float[Wave.Samples(seconds + release)];
        var level = new Curve((0, 0), (swell, 1), (Math.Max(seconds, swell + .01), .9), (seconds + release, 0));
        var filter = new Filter(900);
        // At 440 Hz the outer voices sound at about 438.2 and 442.2 Hz, which makes them beat four
        // times per second.
        Span<double> phase = [.2, .55, .9], part = [.9958, 1.0007, 1.0049], share = [.6, 1, .5];
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Wave.Rate;
            double loud = level.At(time);
            if (i % 64 == 0) filter.Tune((650 + 900 * loud + .6 * hz) * bright, .7);
            double wave = 0;
            for (int j = 0; j < 3; j++)
            {
                double step = hz * part[j] / Wave.Rate;
                phase[j] += step;
                if (phase[j] >= 1) phase[j]--;
                wave += Wave.Saw(phase[j], step) * share[j];
            }
            // Squaring the level softens both ends: halfway up the swell, the factor is only .25.
            sound[i] = (float)(filter.Low(wave) * loud * loud * .22);
        }
        return sound;
    }
}
