using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A landscape divided into sheets side by side. Painting all of it takes a second, so worker threads do it, and the latest landscape is
/// cached, because the player returns to the map after every level.
/// </summary>
internal sealed class CountrySheets
{
    public const int Width = 640;

    private sealed class Last { public CountrySheets? Sheets; }

    private static readonly HostLocal<Last> s_last = new(() => new());

    private readonly MapPlan _plan;
    private readonly float _scale;
    private readonly SKRect _area;
    private readonly Task<SKImage>?[] _sheets;

    private CountrySheets(MapPlan plan, float scale, SKRect area)
    {
        (_plan, _scale, _area) = (plan, scale, area);
        _sheets = new Task<SKImage>?[(int)MathF.Ceiling(area.Width * scale / Width)];
    }

    /// <param name="scale">Pixels per map unit.</param>
    public static CountrySheets Of(MapPlan plan, float scale, SKRect area)
    {
        var last = s_last.Value;
        if (last.Sheets is not { } known || !known.Shows(plan, scale, area)) last.Sheets = new(plan, scale, area);
        return last.Sheets;
    }

    public int Count => _sheets.Length;

    public bool Shows(MapPlan plan, float scale, SKRect area) => _scale == scale && _area == area && _plan.LooksLike(plan);

    /// <summary>Null while it is being painted. Without a window, the call waits for it.</summary>
    public SKImage? Get(int index)
    {
        var sheet = _sheets[index] ??= Host.Current.RunInBackground(() => Paint(index));
        return sheet.IsCompleted || Host.Current.FixedLoadTimes ? sheet.GetAwaiter().GetResult() : null;
    }

    private SKImage Paint(int index)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)MathF.Ceiling(_area.Height * _scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Translate(-index * Width, 0);
        surface.Canvas.Scale(_scale);
        surface.Canvas.Translate(-_area.Left, -_area.Top);
        _plan.Country(new(surface.Canvas, _area, _plan));
        return surface.Snapshot();
    }
}
