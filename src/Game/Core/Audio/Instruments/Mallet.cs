namespace Vantrel.Kickvale.Audio;

/// <summary>Tuned wood under a soft mallet: the sound of the UI.</summary>
internal static class Mallet
{
    /// <param name="hard">From 0, felt, to 1, bare wood.</param>
    /// <param name="ring">1 rings freely; less is damped by hand.</param>
    public static float[] Strike(double hz, double hard = .5, double ring = 1)
    {
        double fade = 1.5 * ring * Math.Pow(440 / hz, .5);
        return Body.Blend(
            (Body.Ring(
                new(hz, .8, fade),
                new(hz * 2.003, .10, fade * .55),
                new(hz * 3.97, .10 + .26 * hard, fade * .30),
                new(hz * 9.4, .12 * hard, fade * .10)), 1),
            (Body.Puff(900 + 2600 * hard, 1.1, .022, seed: 5), .25 + .4 * hard));
    }
}
