namespace Vantrel.Kickvale.Audio;

/// <summary>Small steel bars, for light on a trophy, coins and stars.</summary>
internal static class Chime
{
    public static float[] Strike(double hz, double ring = 1)
    {
        double fade = 2.2 * ring * Math.Pow(880 / hz, .4);
        return Body.Ring(
            new(hz, .52, fade), new(hz * 1.0016, .13, fade * .9),
            new(hz * 2.756, .20, fade * .45), new(hz * 5.404, .09, fade * .16), new(hz * 8.93, .05, fade * .06));
    }

    /// <summary>Two coins touching: they differ in pitch but share a timbre.</summary>
    public static float[] Coin(double hz) => Body.Ring(
        new(hz, .25, .30), new(hz * 1.41, .32, .22), new(hz * 1.93, .26, .16), new(hz * 2.57, .16, .10), new(hz * 3.2, .10, .05));
}
