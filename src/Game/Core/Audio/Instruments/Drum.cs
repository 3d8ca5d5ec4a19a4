/*
 * Synthesizes percussion as arrays of samples, mostly by layering simple sounds from Body, each
 * paired with its share in Body.Blend. The methods keep no state between calls. Noise seeds are
 * either constant or derived from the take number, so a take selects a variant rather than a
 * random one.
 */
namespace Vantrel.Kickvale.Audio;

internal static class Drum
{
    public static float[] Bass(double weight = 1) => Body.Blend(
        (Body.Drop(118, 49, .05, .34 * weight), 1), (Body.Puff(1300, .8, .018, seed: 2), .35));

    /// <summary>Wire brushes on a snare.</summary>
    public static float[] Brush(int take) => Body.Blend(
        (Body.Puff(3100, .5, .17, seed: 20 + take, attack: .004), .9), (Body.Ring(new(192, .5, .10), new(331, .3, .07)), .5));

    /// <summary>
    /// Each take changes both pitch and noise: take 0 uses 7200 and seed 30, take 1 uses 7500 and
    /// seed 31.
    /// </summary>
    public static float[] Shaker(int take) => Body.Puff(7200 + 300 * take, 1.1, .075, seed: 30 + take, attack: .012);

    /// <summary>The big drum that leads the chants, heard from the pitch.</summary>
    public static float[] Terrace(double hz = 84) => Body.Blend(
        (Body.Drop(hz * 1.7, hz, .03, .55), .9), (Body.Ring(new(hz * 1.59, .4, .3), new(hz * 2.14, .3, .22), new(hz * 2.65, .2, .16)), .8),
        (Body.Puff(700, .8, .05, seed: 4), .6));

    /// <summary>A tuned kettledrum.</summary>
    public static float[] Kettle(double hz, double ring = 1) => Body.Blend(
        (Body.Ring(new(hz, .9, 1.7 * ring), new(hz * 1.504, .5, 1.1 * ring), new(hz * 1.742, .22, .6 * ring),
            new(hz * 2.0, .3, .8 * ring), new(hz * 2.494, .12, .4 * ring)), 1),
        (Body.Drop(hz * 1.25, hz, .02, .25), .4), (Body.Puff(420, .9, .06, seed: 6), .7));

    /// <summary>A cymbal. <paramref name="swell"/> is how long it grows before it fades.</summary>
    public static float[] Cymbal(double seconds, double swell = 0)
    {
        const int seed = 7;
        var dice = new SynthRandom(seed);
        Span<Body.Mode> modes = stackalloc Body.Mode[44];
        for (int i = 0; i < modes.Length; i++)
        {
            // Spreads the partials by ratio from 900 up towards 900 * 13 = 11700 Hz. Each of the
            // 44 slots is about 6% wide, and the random offset keeps them from forming a regular
            // series.
            double hz = 900 * Math.Pow(13, (i + dice.Next()) / modes.Length);
            // Partials up to 3200 Hz keep the full factor of 1, and higher ones get less, down to
            // .35 from about 9140 Hz. The order of the draws matters, as they share one generator.
            modes[i] = new(hz, .05 + .05 * dice.Next(), seconds * Math.Clamp(3200 / hz, .35, 1) * dice.Between(.6, 1));
        }
        var steel = Body.Ring(modes);
        var hiss = Body.Rush(seconds, new((0, 7800), (seconds, 4600)), new((0, 1), (seconds * .3, .55), (seconds, 0)), .45, seed);
        var sound = Body.Blend((steel, .8), (hiss, .55));
        // Reverses the whole blend in place, so that its decay becomes a rise.
        if (swell > 0) Array.Reverse(sound);
        return sound;
    }
}
