/*
 * Draws three neighbouring leagues as steps and moves the club's badge from the old one to the new
 * one. The constructor picks the visible leagues and starts a playback, which stores the time and
 * asks for a repaint on each call. Paint holds no state of its own: it works out the leap, the
 * landing and the colours from that time, so any moment can be drawn by itself. League 1 is the
 * top, so a smaller number means promotion.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A section of the pyramid at the end of a season: the club's badge jumps up a step, falls down one, or stays and is cheered.</summary>
internal sealed class LeagueMove : RectTransform
{
    private const float Wait = 0.55f, Leap = 0.55f, Landing = 0.6f, Gap = 12;
    private static readonly TextStyle s_number = Lettering.Score.At(54);
    private readonly int _from, _to, _top, _leagues;
    private readonly Sprite _badge;
    private readonly Accent _accent;
    private float _time;

    public LeagueMove(int from, int to, int leagues, Sprite badge, Accent accent) : base("move")
    {
        (_from, _to, _leagues, _badge, _accent) = (from, to, leagues, badge, accent);
        // The club's move starts at the top row, while a club that stays gets one league above it:
        // 3 to 2 shows 2, 3, 4, and staying in 3 shows the same. With 5 leagues the upper limit is
        // 3, so staying in 5 shows 3, 4, 5. The inner Max keeps Clamp's limits in order when there
        // are fewer than three leagues.
        _top = Math.Clamp(Math.Min(from, to) - (from == to ? 1 : 0), 1, Math.Max(1, leagues - 2));
        Add(new Playback(time => { _time = time; Repaint(); }, Wait + Leap + Landing));
    }

    public SKColor Meaning => _to < _from ? Palette.Success : _to > _from ? Palette.Danger : _accent.Base;

    protected override float Overflow => 120;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // Landing starts at 92% of the leap, so the glow and ring set in just before the badge
        // arrives.
        float high = (box.Height - Gap * 2) / 3, leap = Playback.Share(_time, Wait, Leap), landed = Playback.Share(_time, Wait + Leap * 0.92f, Landing);
        SKRect Step(int league)
        {
            // Rows 0, 1 and 2 take 60%, 73% and 86% of the width, so the steps widen downwards.
            int row = league - _top;
            return Area.Around(box.MidX + 30, box.Top + high / 2 + row * (high + Gap), box.Width * (0.6f + 0.13f * row), high);
        }

        for (int league = _top; league < Math.Min(_top + 3, _leagues + 1); league++)
        {
            var r = Step(league);
            // The old step fades as the badge leaves and the new one lights up as it lands; a club
            // that stays has its step lit from the start.
            float lit = league == _to ? _from == _to ? 1 : landed : league == _from ? 1 - leap : 0;
            var color = (league < _to ? Palette.Lifted : Palette.Raised).Mix(league == _to ? Meaning : _accent.Base, Math.Clamp(lit * 1.6f, 0, 1));
            using var step = Shapes.Slab(r, 0.2f, 15);
            if (league == _to && landed > 0) canvas.Glow(r.MidX, r.MidY, r.Width * 0.62f, Meaning.Alpha(0.38f * landed));
            canvas.Shadow(step, 26, 8, 0.45f);
            canvas.Fill(step, Brush.Across(r, color.Lighter(0.2f), color, color.Shade(0.26f)));
            canvas.Text($"{league}", r.MidX + 36, r.MidY, s_number.At(high * 0.6f), lit > 0.5f ? color.On() : Palette.TextSoft.Alpha(0.7f));
            if (league == 1) canvas.Icon(Icon.Cup, r.Right - 54, r.MidY, 45, Palette.Coins);
        }

        float size = high * 1.24f, way = Geometry.SmoothStep(0, 1, leap);
        var (a, b) = (Step(_from), Step(_to));
        // The position runs from step to step, and the sine lifts it off that line, adding nothing
        // at either end. Promotion arcs by 0.75 of a step's height, relegation by 0.3, and staying
        // is a hop of 24 that ends at 1 / 1.2 of the leap.
        float x = float.Lerp(a.Left, b.Left, way) + size * 0.42f, y = float.Lerp(a.MidY, b.MidY, way);
        if (_from != _to) y -= MathF.Sin(way * MathF.PI) * high * (_to < _from ? 0.75f : 0.3f);
        else y -= MathF.Sin(Math.Min(1, leap * 1.2f) * MathF.PI) * 24;
        if (_from != _to && leap is > 0 and < 1)
        {
            for (int i = 1; i < 6; i++)
            {
                // The trail goes from the badge back towards the start, with smaller and fainter
                // discs.
                canvas.Disc(float.Lerp(x, a.Left + size * 0.42f, i / 7f), float.Lerp(y, a.MidY, i / 7f),
                    size * 0.16f * (1 - i / 7f), Meaning.Lighter(0.4f).Alpha(0.55f * (1 - i / 6f)));
            }
        }
        if (landed is > 0 and < 1) canvas.Ring(x, y, size * (0.5f + 0.6f * Timing.Out(landed)), SKColors.White.Alpha(1 - landed), 12 * (1 - landed) + 1);
        _badge.Paint(canvas, Area.Around(x, y, size, size));
    }
}
