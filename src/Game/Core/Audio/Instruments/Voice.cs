using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>
/// A human voice: vocal cords that open and close, then a mouth that shapes the sound. Generated at half the usual sample rate, since the
/// air between the stands swallows the rest: play it at <see cref="Speed"/>.
/// </summary>
internal static class Voice
{
    public const double Speed = .5;

    private const double Rate = Wave.Rate * Speed;
    private const int Block = 32;

    /// <param name="effort">0 talks, 1 shouts at full strength.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float[] Say(SynthRandom dice, Person who, double effort, params ReadOnlySpan<Syllable> syllables)
    {
        double seconds = .12;
        foreach (var syllable in syllables) seconds += syllable.Seconds;
        var sound = new float[(int)(seconds * Rate)];

        double hz = syllables[0].From, level = 0, f1 = syllables[0].Open.First, f2 = syllables[0].Open.Second, f3 = syllables[0].Open.Third;
        double phase = dice.Next(), wobble = 1, beat = 1, drift = 0, hiss = 0, warm = 0, lastAir = 0;
        // The greater the effort, the brighter the voice above 900 Hz, and the more of that brightness leaves the mouth.
        double soften = 1 - Math.Exp(-Math.Tau * 900 / Rate), edge = .4 + 4 * effort * effort, ring = .04 + .28 * effort * effort;
        // The chest resonance hardly carries across a pitch.
        double chest = 0, deep = Math.Tau * 230 / Rate;
        Resonance a = default, b = default, c = default, d = default, e = default;
        int at = 0;
        double since = 0;
        for (int start = 0; start < sound.Length; start += Block, since += Block / Rate)
        {
            while (at < syllables.Length && since >= syllables[at].Seconds) since -= syllables[at++].Seconds;
            var (aimHz, aimLevel, aimHiss, open) = (hz, 0.0, 0.0, new Vowel(f1, f2, f3));
            if (at < syllables.Length)
            {
                var now = syllables[at];
                double share = since / now.Seconds;
                aimHz = now.From + (now.To - now.From) * share;
                aimLevel = now.Level;
                aimHiss = now.Hiss;
                open = new(Blend(now.Open.First, now.Close.First, share), Blend(now.Open.Second, now.Close.Second, share),
                    Blend(now.Open.Third, now.Close.Third, share));
            }
            // Muscles take time: pitch, mouth and breath glide from one syllable into the next.
            drift = drift * .97 + dice.Lean() * (.003 + .012 * effort * effort);
            hz += (aimHz - hz) * .06;
            level += (aimLevel - level) * (aimLevel > level ? .07 : .045);
            hiss += (aimHiss - hiss) * .12;
            f1 += (open.First - f1) * .05;
            f2 += (open.Second - f2) * .05;
            f3 += (open.Third - f3) * .05;
            // Shouting opens the mouth wider; its first resonance never drops below the pitch.
            double first = Math.Max(f1 * who.Size * (1 + .22 * effort), hz * 1.05);
            a.Tune(first, 70 + 70 * effort);
            b.Tune(Math.Max(f2 * who.Size, first * 1.25), 100 + 60 * effort);
            c.Tune(f3 * who.Size, 150 + 60 * effort);
            d.Tune(3450 * who.Size, 240);
            e.Tune(Math.Min(4550 * who.Size, 6800), 320);

            for (int i = start, end = Math.Min(sound.Length, start + Block); i < end; i++)
            {
                double step = hz * (1 + drift) * wobble / Rate;
                phase += step;
                if (phase >= 1)
                {
                    phase--;
                    wobble = 1 + who.Rough * dice.Lean() * (1 + effort);
                    beat = 1 + who.Rough * 8 * dice.Lean() * (.4 + effort);
                }
                double folds = Wave.Saw(phase, step) * beat;
                warm += soften * (folds - warm);
                double air = dice.Noise(), source = (warm + edge * (folds - warm) + air * who.Breath * (1 + phase)) * level;
                double voice = e.Next(d.Next(c.Next(b.Next(a.Next(source) - ring * source))));
                chest += deep * (voice - chest);
                sound[i] = (float)(voice - .8 * chest + (air - lastAir) * hiss);
                lastAir = air;
            }
        }
        Even(sound);
        return sound;
    }

    private static double Blend(double from, double to, double share) => from + (to - from) * share;

    /// <summary>Brings every voice to the same volume; how far away it sounds is up to the score.</summary>
    private static void Even(float[] sound)
    {
        double power = 0;
        foreach (float x in sound) power += x * x;
        float gain = (float)(.1 / Math.Sqrt(power / sound.Length + 1e-12));
        for (int i = 0; i < sound.Length; i++) sound[i] *= gain;
    }

    /// <summary>One resonance of the mouth. Only four numbers, so that the processor can keep all five in registers.</summary>
    private struct Resonance
    {
        private double _now, _past, _last, _before;

        public void Tune(double hz, double width)
        {
            double loss = Math.Exp(-Math.PI * width / Rate);
            _past = -loss * loss;
            _now = 2 * loss * Math.Cos(Math.Tau * hz / Rate);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public double Next(double x)
        {
            double y = x + _now * (_last - x) + _past * (_before - x);
            (_before, _last) = (_last, y);
            return y;
        }
    }
}
