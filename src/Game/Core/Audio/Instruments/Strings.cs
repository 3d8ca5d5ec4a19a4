using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Plucked and struck strings: guitar, electric piano, bass.</summary>
internal static class Strings
{
    /// <summary>A guitar string: a burst of noise that circulates and gradually loses its brightness.</summary>
    /// <param name="open">1 rings freely, 0 is muted with the palm.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Guitar(double hz, double open = .5)
    {
        double fade = .35 + 1.5 * open, period = Wave.Rate / hz - .5;
        int length = (int)period;
        double rest = period - length, tune = (1 - rest) / (1 + rest);
        double loss = Math.Pow(.001, 1 / (fade * hz));
        var dice = new SynthRandom((int)hz);
        var line = new double[length];
        var soft = new Filter(1400 + 2400 * open, .6);
        for (int i = 0; i < length; i++) line[i] = soft.Low(dice.Noise());
        // Plucking near the bridge leaves a gap in the spectrum.
        int bridge = length / 6;
        var start = (double[])line.Clone();
        for (int i = 0; i < length; i++) line[i] -= start[(i + bridge) % length] * .8;
        double rests = line.Average();
        for (int i = 0; i < length; i++) line[i] -= rests;

        var sound = new float[Wave.Samples(fade)];
        double last = 0, passIn = 0, passOut = 0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            double now = line[at], mean = (now + last) * .5 * loss;
            last = now;
            double pass = tune * mean + passIn - tune * passOut;
            (passIn, passOut) = (mean, pass);
            line[at] = pass;
            if (++at == length) at = 0;
            sound[i] = (float)(now * .9 * Math.Min(1, i / 40.0));
        }
        return sound;
    }

    /// <summary>An electric piano: a soft tone with a bell-like attack that fades first.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Piano(double hz, double seconds, double press = .5)
    {
        const double Release = .12;
        var sound = new float[Wave.Samples(seconds + Release)];
        double tone = 1, toneLoss = Loss(.46 * Math.Pow(261 / hz, .35)), bell = 1, bellLoss = Loss(.09);
        for (int i = 0; i < sound.Length; i++, tone *= toneLoss, bell *= bellLoss)
        {
            double time = (double)i / Wave.Rate, phase = hz * time;
            double bend = (.05 + .17 * press) * (.35 + .65 * tone) * Wave.Sine(phase) + .028 * press * bell * Wave.Sine(phase * 14);
            double wave = Wave.Sine(phase + bend) + .22 * bell * Wave.Sine(phase * 2.001);
            sound[i] = (float)(wave * tone * Hand(time, seconds, .003, Release) * .5);
        }
        return sound;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Bass(double hz, double seconds)
    {
        const double Release = .05;
        var sound = new float[Wave.Samples(seconds + Release)];
        double tone = 1, toneLoss = Loss(.45), pluck = 1, pluckLoss = Loss(.11);
        for (int i = 0; i < sound.Length; i++, tone *= toneLoss, pluck *= pluckLoss)
        {
            double time = (double)i / Wave.Rate, phase = hz * time;
            double wave = Wave.Sine(phase) + (.20 + .30 * pluck) * Wave.Sine(phase * 2) + (.06 + .22 * pluck) * Wave.Sine(phase * 3)
                + .10 * pluck * Wave.Sine(phase * 5);
            sound[i] = (float)(Math.Tanh(wave * 1.2) * (.35 + .65 * tone) * Hand(time, seconds, .004, Release) * .6);
        }
        return sound;
    }

    /// <summary>The factor that remains after one sample of a decay to 37 % within the given time.</summary>
    private static double Loss(double seconds) => Math.Exp(-1 / (seconds * Wave.Rate));

    /// <summary>The envelope of a note that is pressed and released.</summary>
    private static double Hand(double time, double seconds, double attack, double release) =>
        Math.Min(1, time / attack) * Math.Clamp((seconds + release - time) / release, 0, 1);
}
