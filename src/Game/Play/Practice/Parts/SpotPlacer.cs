using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Picks random places that keep their distance from others. The number of tries is limited; the best one is used.</summary>
internal static class SpotPlacer
{
    private const int Tries = 40;

    /// <param name="draw">Returns any place that is allowed.</param>
    /// <param name="apart">Desired distance from all others.</param>
    public static Vector3 Draw(Func<Vector3> draw, float apart, params IEnumerable<Vector3> others)
    {
        var (best, widest) = (Vector3.Zero, -1f);
        for (int i = 0; i < Tries && widest < apart; i++)
        {
            var place = draw();
            float nearest = others.Select(other => Vector3.Distance(other, place)).DefaultIfEmpty(float.PositiveInfinity).Min();
            if (nearest > widest) (best, widest) = (place, nearest);
        }
        return best;
    }

    /// <summary>A random integer from the lowest to the highest that is neither the previous one nor close to it.</summary>
    public static int Lane(int low, int high, int before, int apart = 1)
    {
        var free = Enumerable.Range(low, high - low + 1).Where(lane => Math.Abs(lane - before) >= apart).ToArray();
        return free.Length > 0 ? Chance.Pick(free) : low;
    }
}
