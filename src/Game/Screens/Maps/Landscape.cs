using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Paints the landscape of a map. Everything is placed from a seed, so it always looks the same, and nothing grows on paths and places.
/// A landscape is painted in several passes, one strip at a time; only what lies within the strip takes time.
/// </summary>
public sealed class Landscape(SKCanvas canvas, SKRect area, MapPlan plan)
{
    private readonly List<(SKPoint At, float Room)> _taken =
    [
        .. plan.Places.Select(place => (place.At + new SKPoint(0, 18), Math.Min(PlacePainter.Reach(place.Kind).X, 126) + 62)),
        .. plan.Ways.SelectMany(way => way.Points.ToArray()).Select(point => (point, 46f)),
        .. plan.Regions.SelectMany(at => Enumerable.Range(-2, 5).Select(i => (at + new SKPoint(i * 110, 30), 96f))),
        .. plan.Places.Where(place => place.Kind == MapPlaceKind.Bar)
            .SelectMany(place => Enumerable.Range(-2, 5).Select(i => (place.At + new SKPoint(i * 95, 30), 130f))),
    ];
    private readonly List<(float Y, SKRect Box, Action Paint)> _things = [];

    public SKCanvas Canvas { get; } = canvas;
    /// <summary>Larger than the map.</summary>
    public SKRect Area { get; } = area;
    public MapPlan Plan { get; } = plan;
    public RandomSource Random { get; } = new(5);

    /// <summary>Colours from left to right.</summary>
    public void Ground(params SKColor[] colors) =>
        Canvas.Fill(Area, 0, Brush.Linear(new(Area.Left, Area.Top), new(Area.Right, Area.Top + Area.Height * 0.7f), colors));

    /// <summary>Flat overlapping patches: meadows, dunes, squares.</summary>
    public void Patches(int count, float from, float to, float flat, float mown, params SKColor[] colors)
    {
        for (int i = 0; i < count; i++)
        {
            float x = Random.Range(Area.Left, Area.Right), y = Random.Range(Area.Top, Area.Bottom), width = Random.Range(from, to);
            var box = Kickvale.Area.Around(x, y, width, width * flat);
            if (Canvas.QuickReject(box)) continue;
            using var builder = new SKPathBuilder();
            builder.AddOval(box);
            using var patch = builder.Detach();
            var color = colors[i % colors.Length];
            int lean = i % 2;
            Canvas.Within(patch, () =>
            {
                Canvas.Fill(patch, color);
                if (mown > 0) Canvas.Mown(box, 24, SKColors.White.Alpha(mown), lean == 0 ? 1.1f : -1.1f);
            });
        }
    }

    /// <summary>A river, or a coastline if it is wide.</summary>
    public void Water(string path, float width, SKColor shore, SKColor water)
    {
        var line = Shapes.Svg(path);
        Canvas.Stroke(line, shore.Darker(0.3f).Alpha(0.5f), width + 30);
        Canvas.Stroke(line, shore, width + 18);
        Canvas.Stroke(line, water.Shade(0.2f), width);
        Canvas.Stroke(line, water, width * 0.72f);
        Canvas.Stroke(line, water.Lighter(0.25f), width * 0.3f);
        using var measure = new SKPathMeasure(line);
        for (float at = 0; at < measure.Length; at += 40)
        {
            if (measure.GetPosition(at, out var point)) _taken.Add((point, width / 2 + 26));
        }
    }

    /// <summary>Keeps scenery away from a place.</summary>
    public void Keep(float x, float y, float room) => _taken.Add((new(x, y), room));

    public bool IsFree(float x, float y, float room = 0)
    {
        foreach (var (at, taken) in _taken)
        {
            float dx = at.X - x, dy = (at.Y - y) * 1.15f, least = taken + room;
            if (dx * dx + dy * dy < least * least) return false;
        }
        return true;
    }

    /// <summary>Adds a single piece of scenery. Its picture is painted around 0, 0, where it touches the ground.</summary>
    public void Put(float x, float y, float size, Action<SKCanvas> thing)
    {
        var box = Kickvale.Area.Box(x - size * 2, y - size * 3, size * 4, size * 4);
        _things.Add((y, box, () =>
        {
            Canvas.Save();
            Canvas.Translate(x, y);
            Canvas.Scale(size / 30);
            thing(Canvas);
            Canvas.Restore();
        }
        ));
    }

    /// <summary>Scatters many pieces of one kind wherever there is room.</summary>
    /// <param name="where">The density at a point, 0 to 1.</param>
    public void Scatter(int count, float room, float from, float to, Func<float, float, float> where, Action<SKCanvas, int> thing, bool keeps = false)
    {
        for (int i = 0; i < count; i++)
        {
            float x = Random.Range(Area.Left, Area.Right), y = Random.Range(Area.Top, Area.Bottom), size = Random.Range(from, to), luck = Random.Value;
            if (luck > where(x, y) || !IsFree(x, y, room)) continue;
            int kind = i;
            Put(x, y, size, canvas => thing(canvas, kind));
            if (keeps) Keep(x, y, size);
        }
    }

    /// <summary>Trees grow in clusters.</summary>
    public static float Groups(float x, float y) => MathF.Sin(x * 0.0073f + 1) + MathF.Cos(y * 0.0113f + x * 0.004f) > 0.1f ? 1 : 0;

    /// <summary>Paints the paths and all scenery, back to front.</summary>
    public void PaintScenery(SKColor sand)
    {
        Canvas.Roads(Plan.Ways, sand);
        foreach (var (_, box, paint) in _things.OrderBy(thing => thing.Y))
        {
            if (!Canvas.QuickReject(box)) paint();
        }
    }

    /// <summary>Tints everything from left to right and darkens the area under the top bar.</summary>
    public void Light(SKColor shade, params SKColor[] colors)
    {
        Canvas.Fill(Area, 0, Brush.Linear(new(Area.Left, 0), new(Area.Right, 0), colors));
        float top = Area.Top + CountryPicture.LeastAbove;
        Canvas.Fill(Area, 0, Brush.Linear(new(0, top - 40), new(0, top + 240), [shade.Alpha(0.85f), shade.Alpha(0)]));
        Canvas.Fill(Area, 0, Brush.Linear(new(0, 900), new(0, Area.Bottom), [shade.Alpha(0), shade.Alpha(0.5f)]));
    }
}
