/*
 * Turns a stand's ground plan into stations, which other classes join into faces. Straight and
 * Ring each wrap a function that computes the stations for a distance from the front line, and At
 * runs it once per distance and keeps the result. Stations with the same index at different
 * distances belong together, and callers connect them by index.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The line along which a stand is built, from left to right as seen from the pitch.</summary>
public sealed class StandLine
{
    private const float LongestPiece = 13;
    private const int PiecesOfCorner = 8;

    private readonly Func<float, Station[]> _at;
    private readonly Dictionary<float, Station[]> _known = [];

    private StandLine(Func<float, Station[]> at) => _at = at;

    /// <summary>The line, moved away from the pitch by a distance.</summary>
    public Station[] At(float back)
    {
        // Callers with the same distance get the same array, so they must not change it. The
        // dictionary isn't made for use by several threads at once.
        if (!_known.TryGetValue(back, out var stations)) _known[back] = stations = _at(back);
        return stations;
    }

    /// <param name="from">Its left end as seen from the pitch.</param>
    public static StandLine Straight(Vector2 from, Vector2 to)
    {
        var along = Vector2.Normalize(to - from);
        // A line towards positive X gives (0, 0, 1). The two ends must differ, or the direction
        // becomes NaN.
        var away = new Vector3(-along.Y, 0, along.X);
        // A length of 40 gives four pieces of 10 and thus five stations.
        int pieces = (int)MathF.Ceiling(Vector2.Distance(from, to) / LongestPiece);
        return new(back => [.. Enumerable.Range(0, pieces + 1).Select(i =>
        {
            var at = Vector2.Lerp(from, to, i / (float)pieces);
            return new Station(new Vector3(at.X, 0, at.Y) + away * back, away, Vector2.Distance(from, at));
        })]);
    }

    /// <summary>A line all around the pitch: a rectangle with rounded corners.</summary>
    public static StandLine Ring(float halfLength, float halfWidth, float corner) => new(back =>
    {
        var stations = new List<Station>();
        // The fifth round adds only the station that closes the ring, at the starting point but
        // with the full length as its Walk.
        for (int quarter = 0; quarter <= 4; quarter++)
        {
            var centre = new Vector3((quarter is 0 or 1 or 4 ? 1 : -1) * (halfLength - corner), 0, (quarter is 0 or 3 or 4 ? 1 : -1) * (halfWidth - corner));
            for (int i = 0; i <= (quarter < 4 ? PiecesOfCorner : 0); i++)
            {
                var (sin, cos) = MathF.SinCos((1 - quarter - i / (float)PiecesOfCorner) * MathF.PI / 2);
                var away = new Vector3(cos, 0, sin);
                Reach(stations, centre + away * (corner + back), away, isStraight: i == 0);
            }
        }
        return [.. stations];
    });

    private static void Reach(List<Station> stations, Vector3 point, Vector3 away, bool isStraight)
    {
        var last = stations.Count > 0 ? stations[^1] : new(point, away, 0);
        float distance = Vector3.Distance(last.Point, point);
        // At least one piece is needed even for a distance of 0, or the ring's very first station
        // would never be added. A straight side of 100 becomes eight pieces of 12.5.
        int pieces = isStraight ? Math.Max(1, (int)MathF.Ceiling(distance / LongestPiece)) : 1;
        for (int i = 1; i <= pieces; i++)
        {
            float share = i / (float)pieces;
            stations.Add(new(Vector3.Lerp(last.Point, point, share), away, last.Walk + distance * share));
        }
    }
}
