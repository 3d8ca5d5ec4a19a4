/*
 * Renders one note sample by sample: three slightly detuned saw waves and some noise pass through
 * a low-pass filter, and a resonance is added before the breath curve scales the result. Slow
 * controls such as pitch, brightness and random drift are updated every 32 samples, starting with
 * the first, so they are set before use. Their smoothing factors count these updates, and changing
 * the interval would change the sound.
 */
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Three warm horns in unison: some breath first, then the brightness, slightly after the note itself; they are never perfectly in tune.</summary>
internal static class Horn
{
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Blow(double hz, double seconds, double bright = .5, double attack = .06)
    {
        double release = .16;
        var sound = new float[Wave.Samples(seconds + release)];
        // Math.Max keeps the points in order for short notes: with an attack of .06 and .2
        // seconds, the fourth lies at .26 instead of .2, and the end at .36.
        var breath = new Curve((0, 0), (attack, 1), (attack + .18, .8), (Math.Max(attack + .2, seconds), .74), (seconds + release, 0));
        var filter = new Filter(hz);
        var dice = new SynthRandom((int)hz);
        // The bell resonates best around 500 Hz, so that the second harmonic of a low note is louder than the first.
        var bell = new Filter(420 + .3 * hz, 1.1);
        double pitch = 0, air = 0, glow = 0;
        Span<double> phase = [.05, 0, .95], part = [.9982, 1, 1.0021], wander = [0, 0, 0], share = [.38, 1, .38], force = [0, 0, 0];
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Wave.Rate, level = breath.At(time);
            if (i % 32 == 0)
            {
                glow += (level - glow) * .009;
                // The square delays the brightness further. With bright = .5, a glow of .8 puts
                // the cutoff at 1.3 + 9 * .64 = 7.06 times the pitch, and silence at 1.3 times.
                filter.Tune(Math.Min(9000, hz * (1.3 + (4 + 10 * bright) * glow * glow)), .7);
                // Vibrato sets in after .3 seconds and is at full depth by 1.3, while the scoop
                // starts the note 2.2% flat and vanishes within about a tenth of a second.
                double vibrato = .0035 * Math.Clamp(time - .3, 0, 1) * Wave.Sine(time * 5.1), scoop = .022 * Math.Exp(-time / .025);
                pitch = hz * (1 + vibrato - scoop) / Wave.Rate;
                air = .10 * Math.Exp(-time / .045) + .012;
                foreach (ref double player in wander) player = player * .996 + dice.Lean() * .00022;
                foreach (ref double player in force) player = player * .99 + dice.Lean() * .045;
            }
            double wave = 0;
            for (int j = 0; j < 3; j++)
            {
                double step = pitch * (part[j] + wander[j]);
                phase[j] += step;
                if (phase[j] >= 1) phase[j]--;
                wave += Wave.Saw(phase[j], step) * share[j] * (1 + force[j]);
            }
            double tone = filter.Low(wave + dice.Noise() * air * 3);
            sound[i] = (float)((.55 * tone + 1 * bell.Band(tone)) * level * .32);
        }
        return sound;
    }
}
