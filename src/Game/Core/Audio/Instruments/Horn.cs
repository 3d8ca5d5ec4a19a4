using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Three warm horns in unison: a little breath first, then they brighten as they grow louder, and never quite agree.</summary>
public static class Horn
{
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Blow(double hz, double seconds, double bright = .5, double attack = .06)
    {
        double release = .16;
        var sound = new float[Wave.Samples(seconds + release)];
        var breath = new Curve((0, 0), (attack, 1), (attack + .18, .8), (Math.Max(attack + .2, seconds), .74), (seconds + release, 0));
        var filter = new Filter(hz);
        var dice = new Dice((int)hz);
        double pitch = 0, air = 0;
        Span<double> phase = [.05, 0, .95], part = [.9982, 1, 1.0021], wander = [0, 0, 0], share = [.35, 1, .35];
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Wave.Rate, level = breath.At(time);
            if (i % 32 == 0)
            {
                filter.Tune(Math.Min(9000, hz * (1.2 + (2 + 7 * bright) * level * level)), .8);
                double vibrato = .0035 * Math.Clamp(time - .3, 0, 1) * Wave.Sine(time * 5.1), scoop = .022 * Math.Exp(-time / .025);
                pitch = hz * (1 + vibrato - scoop) / Wave.Rate;
                air = .10 * Math.Exp(-time / .045) + .012;
                foreach (ref double player in wander) player = player * .996 + dice.Lean() * .00022;
            }
            double wave = 0;
            for (int j = 0; j < 3; j++)
            {
                double step = pitch * (part[j] + wander[j]);
                phase[j] += step;
                if (phase[j] >= 1) phase[j]--;
                wave += Wave.Saw(phase[j], step) * share[j];
            }
            sound[i] = (float)(filter.Low(wave + dice.Noise() * air * 3) * level * .38);
        }
        return sound;
    }
}
