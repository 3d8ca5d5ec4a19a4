using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Everything that differs between maps: the places and the landscape around them.</summary>
public sealed class MapPlan
{
    public MapPlan(Accent accent, float width, Action<Landscape> country, params MapPlace[] places)
    {
        (Accent, Width, Country, Places) = (accent, width, country, places);
        Ways = [.. places.SelectMany(to => to.From.Select(from => MapWay.Between(this[from], Heading(this[from]), to, Heading(to))))];
    }

    public const float RegionWidth = 640;
    /// <summary>Places that follow each other in order, but are farther apart, have nothing to do with each other.</summary>
    private const float Neighbours = 600;
    /// <summary>A place that is more than this much farther to the side than ahead isn't in that direction.</summary>
    private const float Sideways = 2;

    /// <summary>Where a region's name is painted on the ground; nothing grows there.</summary>
    public IReadOnlyList<SKPoint> Regions { get; init; } = [];

    /// <summary>Two-legged ties. A board above them shows the aggregate score.</summary>
    public IReadOnlyList<MapTie> Ties { get; init; } = [];

    public Accent Accent { get; }
    public float Width { get; }
    public Action<Landscape> Country { get; }
    public IReadOnlyList<MapPlace> Places { get; }
    public IReadOnlyList<MapWay> Ways { get; }

    /// <summary>Returns whether both landscapes are identical.</summary>
    public bool LooksLike(MapPlan other) => this == other || (Country == other.Country && Width == other.Width && Accent == other.Accent
        && Places.Select(static place => (place.Kind, place.X, place.Y)).SequenceEqual(other.Places.Select(static place => (place.Kind, place.X, place.Y))));

    public MapPlace this[int id] => Places.First(place => place.Id == id);

    /// <summary>
    /// The next place to the left (-1) or right (1) along the road, however much the road winds: one with a path to or from this place, or its
    /// neighbour in the order of places, such as a team that only a side path leads to. Where the road divides, paths to
    /// open places come first.
    /// </summary>
    public MapPlace? Beside(MapPlace place, float way, Func<MapPlace, bool> isOpen)
    {
        int at = Places.TakeWhile(other => other != place).Count();
        return Places.Where((other, i) => (other.X - place.X) * way > 0 && (other.From.Contains(place.Id) || place.From.Contains(other.Id)
                || (Math.Abs(i - at) == 1 && SKPoint.Distance(other.At, place.At) < Neighbours)))
            .OrderBy(other => other.From.Contains(place.Id) && !isOpen(other)).ThenBy(other => SKPoint.Distance(other.At, place.At)).FirstOrDefault();
    }

    /// <summary>The nearest open place in a direction, if there is one.</summary>
    /// <param name="x">-1 for left, 1 for right, or 0.</param>
    /// <param name="y">-1 for up, 1 for down, or 0.</param>
    public MapPlace? OpenTowards(MapPlace place, float x, float y, Func<MapPlace, bool> isOpen)
    {
        return Places.Where(isOpen).Select(other => (Place: other, Ahead: Dot(other, x, y), Aside: Math.Abs(Dot(other, y, x))))
            .Where(static at => at.Ahead > 0 && at.Aside < at.Ahead * Sideways).OrderBy(static at => at.Ahead + at.Aside * Sideways).FirstOrDefault().Place;

        float Dot(MapPlace other, float x, float y) => (other.X - place.X) * x + (other.Y - place.Y) * y;
    }

    /// <summary>Paths run through a place without a bend: the direction is from the average of its predecessors to the average of its successors.</summary>
    private SKPoint Heading(MapPlace place)
    {
        SKPoint before = Middle(place.From.Select(id => this[id]), place), after = Middle(Places.Where(next => next.From.Contains(place.Id)), place);
        var way = after - before;
        return way.Length > 0 ? new(way.X / way.Length, way.Y / way.Length) : new(1, 0);
    }

    private static SKPoint Middle(IEnumerable<MapPlace> places, MapPlace otherwise)
    {
        var all = places.DefaultIfEmpty(otherwise).ToArray();
        return new(all.Average(p => p.X), all.Average(p => p.Y));
    }
}
