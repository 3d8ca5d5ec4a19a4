/*
 * Computes raw mono sounds sample by sample at Wave.Rate. Ring, Drop, Puff and Rush each create a
 * new array, and Blend and Press then combine or shape such arrays. Fades multiply the level by a
 * constant per sample, chosen so that .001 (-60 dB) is left when the fade time is over. Blend
 * allocates its result, but Press overwrites the array it is given.
 */
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Percussive sounds: bodies ring in modes, drumheads drop in pitch, air rushes.</summary>
internal static class Body
{
    /// <summary>One mode in which a body rings; <paramref name="Fade"/> is the time until it has dropped by 60 dB.</summary>
    public readonly record struct Mode(double Hz, double Level, double Fade);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Ring(params ReadOnlySpan<Mode> modes)
    {
        double longest = 0;
        foreach (var mode in modes) longest = Math.Max(longest, mode.Fade);
        var sound = new float[Wave.Samples(longest)];
        foreach (var (hz, level, fade) in modes)
        {
            // Skips modes too close to half the sample rate, which couldn't be reproduced; they
            // still count towards the length of the array.
            if (hz > Wave.Rate * .45) continue;
            double turn = Math.Tau * hz / Wave.Rate, loss = Math.Pow(.001, 1 / (fade * Wave.Rate));
            // Each new sample follows from the two before it, which yields a fading sine without
            // calling Sin per sample. The start values are samples 0 and 1 of that sine.
            double a = 2 * loss * Math.Cos(turn), b = loss * loss;
            double last = 0, now = loss * Math.Sin(turn) * level;
            int count = Math.Min(sound.Length, Wave.Samples(fade));
            for (int i = 0; i < count; i++)
            {
                sound[i] += (float)last;
                (last, now) = (now, a * now - b * last);
            }
        }
        return sound;
    }

    /// <summary>A drumhead: a sine that glides from one pitch to another while it fades.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Drop(double from, double to, double slide, double fade, double attack = .001)
    {
        var sound = new float[Wave.Samples(fade)];
        // The bend has shrunk to 5% after the slide time: from 200 to 50 Hz, the pitch is then
        // 57.5 Hz. The phase counts turns, not radians.
        double phase = 0, level = 1, loss = Math.Pow(.001, 1 / (fade * Wave.Rate)), bend = 1, ease = Math.Pow(.05, 1 / (slide * Wave.Rate));
        for (int i = 0; i < sound.Length; i++)
        {
            phase += (to + (from - to) * bend) / Wave.Rate;
            // The attack ramps up from 0 to avoid a click; it must be greater than 0, or the first
            // sample becomes 0 / 0.
            sound[i] = (float)(Wave.Sine(phase) * level * Math.Min(1, i / (attack * Wave.Rate)));
            level *= loss;
            bend *= ease;
        }
        return sound;
    }

    /// <summary>A short burst of coloured noise: stick, leather, palm.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Puff(double hz, double q, double fade, int seed, double attack = .0004)
    {
        var dice = new SynthRandom(seed);
        var filter = new Filter(hz, q);
        var sound = new float[Wave.Samples(fade)];
        double level = 1, loss = Math.Pow(.001, 1 / (fade * Wave.Rate));
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] = (float)(filter.Band(dice.Noise()) * level * Math.Min(1, i / (attack * Wave.Rate)));
            level *= loss;
        }
        return sound;
    }

    /// <summary>Moving air: noise whose colour and loudness follow curves.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Rush(double seconds, Curve hz, Curve level, double q = 1.2, int seed = 1)
    {
        var dice = new SynthRandom(seed);
        var filter = new Filter(1000);
        var sound = new float[Wave.Samples(seconds)];
        for (int i = 0; i < sound.Length; i++)
        {
            // Tuning takes a tangent, so it happens only every 32 samples. The first pass replaces
            // the 1000 Hz set above before any noise is filtered.
            if (i % 32 == 0) filter.Tune(hz.At((double)i / Wave.Rate), q);
            double loud = level.At((double)i / Wave.Rate);
            // Squaring makes straight curves swell gently: a level of .5 gives a gain of .25.
            sound[i] = (float)(filter.Band(dice.Noise()) * loud * loud);
        }
        return sound;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Blend(params ReadOnlySpan<(float[] Sound, double Gain)> layers)
    {
        // All layers start together and the longest sets the length. The sum isn't limited, so
        // gains must leave headroom.
        int length = 0;
        foreach (var layer in layers) length = Math.Max(length, layer.Sound.Length);
        var sound = new float[length];
        foreach (var (layer, gain) in layers)
            for (int i = 0; i < layer.Length; i++)
                sound[i] += layer[i] * (float)gain;
        return sound;
    }

    /// <summary>Compresses a sound: its peaks are rounded and it becomes fuller.</summary>
    public static float[] Press(double force, float[] sound)
    {
        // Tanh keeps the result within -1 to 1: with a force of 3, .1 becomes .29 while 1 becomes
        // .995.
        for (int i = 0; i < sound.Length; i++) sound[i] = MathF.Tanh(sound[i] * (float)force);
        return sound;
    }
}
