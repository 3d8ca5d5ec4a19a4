using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A thin scroll thumb next to a list, or below what lies in a row, which grows under the mouse.</summary>
public sealed class ScrollThumb : ScrollBar
{
    private const float Thin = 9, Thick = 18;

    public ScrollThumb(ScrollView view) : base(view, "thumb") => Width = 24;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        var (from, to) = Seen;
        if (from <= 0 && to >= 1) return;
        float width = float.Lerp(Thin, Thick, Math.Max(Hover, Press));
        var track = IsAcross ? Area.Around(box.MidX, box.MidY, box.Width, width) : Area.Around(box.MidX, box.MidY, width, box.Height);
        canvas.Fill(track, width / 2, Palette.Night.Alpha(0.4f));
        var seen = IsAcross
            ? track with { Left = track.Left + track.Width * from, Right = track.Left + track.Width * to }
            : track with { Top = track.Top + track.Height * from, Bottom = track.Top + track.Height * to };
        canvas.Fill(seen, width / 2, Palette.TextFaint);
    }
}
