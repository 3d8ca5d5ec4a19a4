/*
 * Runs samples through Step, whose two state values survive Tune, so the pitch can move mid-sound.
 * Low and Band both advance that state: call one of them per sample.
 */
using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>A filter that can be retuned while it runs and remains stable.</summary>
internal struct Filter
{
    private double _k, _a1, _a2, _a3, _s1, _s2;

    public Filter(double hz, double q = .707) => Tune(hz, q);

    public void Tune(double hz, double q = .707)
    {
        // The limit keeps the tangent finite, as it grows without bound towards half the sample
        // rate.
        double g = Math.Tan(Math.PI * Math.Min(hz, Wave.Rate * .45) / Wave.Rate);
        _k = 1 / q;
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    public double Low(double x) => Step(x).Low;

    /// <summary>
    /// Multiplying by 1 / q holds the gain at the centre frequency at 1 for any q.
    /// </summary>
    public double Band(double x) => Step(x).Band * _k;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private (double Low, double Band) Step(double x)
    {
        double v3 = x - _s2;
        double band = _a1 * _s1 + _a2 * v3;
        double low = _s2 + _a2 * _s1 + _a3 * v3;
        _s1 = 2 * band - _s1;
        _s2 = 2 * low - _s2;
        return (low, band);
    }
}
