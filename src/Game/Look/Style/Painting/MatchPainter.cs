using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Everything drawn over a running match. Dark glass and white lines are readable on grass in any light and weather.</summary>
public static class MatchPainter
{
    /// <summary>How far the knob of the stick can move from the middle, as a share of the ring's radius.</summary>
    public const float KnobTravel = 0.55f;

    /// <summary>How strong the colour of a sprinter's stamina is, once this share of it is gone.</summary>
    private const float StaminaFill = 0.85f, StaminaShown = 0.15f;

    /// <summary>How wide the needle is that shows the power of a kick.</summary>
    private const float Needle = 6;

    private static readonly SKColor s_glass = Palette.Night.Alpha(0.80f);

    /// <summary>A slab of dark glass.</summary>
    /// <param name="isClear">Whether what is behind it may shine through.</param>
    public static void Glass(this SKCanvas canvas, SKRect r, float slant = 0.18f, float radius = 11, bool isClear = true)
    {
        using var slab = Shapes.Slab(r, slant, radius);
        canvas.Shadow(slab, 21, 7, 0.4f);
        canvas.Fill(slab, isClear ? s_glass : Palette.Night);
    }

    /// <summary>The white centre of a scoreboard.</summary>
    public static void ScoreSlab(this SKCanvas canvas, SKRect r, float slant = 0.18f, float radius = 0)
    {
        using var slab = Shapes.Slab(r, slant, radius);
        canvas.Fill(slab, Brush.Down(r, SKColors.White, Palette.Paper));
    }

    /// <summary>A slab in the colour of what has happened, for messages across the screen.</summary>
    public static void ColourSlab(this SKCanvas canvas, SKRect r, SKColor color, float slant = 0.18f)
    {
        using var slab = Shapes.Slab(r, slant, 15);
        canvas.Shadow(slab, 45, 15, 0.6f);
        canvas.Within(slab, () =>
        {
            canvas.Band(r, color, 66, 0.6f);
            canvas.Fill(r.TakeTop(4), 0, SKColors.White.Alpha(0.5f));
        });
    }

    /// <summary>The movement stick: the ring shows its range, the knob the direction, the wedge where the player runs.</summary>
    /// <param name="angle">Clockwise from the right, in radians.</param>
    public static void Stick(this SKCanvas canvas, float x, float y, float radius, float angle, float push)
    {
        using (var ring = Shapes.Circle(x, y, radius))
        {
            canvas.Fill(ring, Brush.Radial(x, y, radius, [Palette.Night.Alpha(0.18f), Palette.Night.Alpha(0.50f)], [0.45f, 1]));
        }
        canvas.Ring(x, y, radius - 2, SKColors.White.Alpha(0.55f), 4.5f);
        for (int i = 0; i < 4; i++) canvas.Arc(x, y, radius * 0.80f, i * 90 - 8, 16, SKColors.White.Alpha(0.55f), 6);
        if (push > 0) canvas.Arc(x, y, radius + 10, angle * 180 / MathF.PI - 26, 52, Palette.Primary, 9);

        float way = push * radius * KnobTravel, knob = radius * 0.44f, knobX = x + MathF.Cos(angle) * way, knobY = y + MathF.Sin(angle) * way;
        var r = Area.Around(knobX, knobY, knob * 2, knob * 2);
        canvas.Shadow(r, knob, 24, 9, 0.55f);
        canvas.Fill(r, knob, SKColors.White, Palette.Paper.Darker(0.14f));
        canvas.Fill(r.Inset(knob * 0.25f), knob, Palette.Paper, SKColors.White);
    }

    /// <summary>A round action button; the main one is filled, the others are glass.</summary>
    public static void RoundAction(this SKCanvas canvas, float x, float y, float radius, Icon icon,
        string label, SKColor color, bool isMain = false, float press = 0, float stamina = 1, string second = "")
    {
        var face = Area.Around(x, y, radius * 2, radius * 2).Inset(radius * 0.06f * press);
        canvas.Shadow(face, radius, 27, 9, 0.45f);
        if (isMain) canvas.Fill(face, radius, Brush.Down(face, color.Lighter(0.35f), color, color.Shade(0.25f)));
        else canvas.Fill(face, radius, Palette.Night.Alpha(0.66f).Mix(color.Alpha(0.75f), press));
        canvas.Stamina(face, face.TakeBottom(face.Height * stamina), stamina);
        canvas.Ring(x, y, face.Width / 2 - 2, isMain ? SKColors.White.Alpha(0.85f) : color, 4.5f);

        var ink = isMain ? Palette.Ink : Palette.Text;
        bool hasTwo = second.Length > 0;
        var style = Lettering.Label.At(radius > 66 ? 21 : 18) with { Tracking = 0.02f };
        canvas.Icon(icon, x, y - radius * (hasTwo ? 0.34f : 0.16f), radius * (hasTwo ? 0.64f : 0.78f), ink);
        canvas.Text(label, Area.Around(x, y + radius * (hasTwo ? 0.24f : 0.52f), radius * 1.45f, 24), style, ink, TextAlign.Center);
        if (hasTwo) canvas.Text(second, Area.Around(x, y + radius * 0.56f, radius * 1.45f, 24), style, ink, TextAlign.Center);
    }

    /// <summary>From exhausted, 0, to fresh, 1.</summary>
    public static SKColor StaminaColor(float stamina) => Palette.Danger.Mix(Palette.Coins, stamina);

    /// <summary>
    /// Fills the part of a round button that stands for the stamina left. The rest turns red, and so does all of it when he is exhausted. A fresh
    /// player's button looks like any other.
    /// </summary>
    public static void Stamina(this SKCanvas canvas, SKRect button, SKRect left, float stamina)
    {
        if (stamina >= 1) return;
        float shown = StaminaFill * Math.Min(1, (1 - stamina) / StaminaShown);
        canvas.Fill(button, button.Height / 2, Palette.Danger.Shade(0.35f).Alpha(shown * (1 - stamina)));
        canvas.Save();
        canvas.ClipRect(left);
        canvas.Fill(button, button.Height / 2, Palette.Coins.Alpha(shown));
        canvas.Restore();
    }

    /// <summary>The power of a kick, with a green area for the powers that succeed, if there are any, and a red one for those that are too much.</summary>
    /// <param name="isHurried">Whether a tackle has made the kick leave at once: marked with a bolt.</param>
    public static void PowerBar(this SKCanvas canvas, SKRect r, float power, float goodFrom, float goodTo, bool isHurried = false)
    {
        canvas.Glass(r, 0.4f, 7);
        var inner = r.Inset(6);
        float at = inner.Left + NeedleAt(power * inner.Width, goodFrom * inner.Width, goodTo * inner.Width);
        using var track = Shapes.Slab(inner, 0.4f, 4);
        canvas.Within(track, () =>
        {
            canvas.Fill(inner, 0, SKColors.White.Alpha(0.12f));
            var filled = inner with { Right = at };
            if (goodTo > goodFrom)
            {
                // These parts keep their colours, however far the bar has filled.
                float enough = inner.Left + inner.Width * goodTo;
                canvas.Fill(inner with { Left = inner.Left + inner.Width * goodFrom, Right = enough }, 0, Palette.Success);
                canvas.Fill(inner with { Left = enough }, 0, Palette.Danger);
                canvas.Fill(filled, 0, SKColors.White.Alpha(0.4f));
                return;
            }
            canvas.Save();
            canvas.ClipRect(filled);
            canvas.Fill(inner, 0, Brush.Linear(new(inner.Left, 0), new(inner.Right, 0), [Palette.Energy, Palette.Primary, Palette.Coins, Palette.Danger],
                [0, 0.5f, 0.82f, 1]));
            canvas.Fill(inner.TakeTop(inner.Height * 0.42f), 0, SKColors.White.Alpha(0.32f));
            canvas.Restore();
        });
        if (isHurried)
        {
            canvas.Disc(at, r.MidY, r.Height * 0.8f + 3, SKColors.White);
            canvas.Sign(Icon.Bolt, at, r.MidY, r.Height * 0.8f, Palette.Coins, Palette.Ink);
        }
        else canvas.Fill(Area.Around(at, r.MidY, Needle, r.Height + 12), Needle / 2, SKColors.White);
    }

    /// <summary>Where the needle is drawn: completely inside the green area if the power is in it, and otherwise without touching it.</summary>
    private static float NeedleAt(float power, float from, float to)
    {
        const float clear = Needle / 2 + 2;
        return to - from < 2 * clear ? power
            : power < from ? Math.Min(power, from - clear)
            : power > to ? Math.Max(power, to + clear)
            : Math.Clamp(power, from + clear, to - clear);
    }

    /// <summary>An icon on a disc.</summary>
    public static void Sign(this SKCanvas canvas, Icon icon, float x, float y, float size, SKColor color, SKColor ink)
    {
        canvas.Disc(x, y, size, color);
        canvas.Icon(icon, x, y, size * 1.3f, ink);
    }

    /// <summary>One statistic for two teams: the longer bar wins and keeps its full colour.</summary>
    public static void Versus(this SKCanvas canvas, SKRect r, string label, int home, int away, SKColor homeColor, SKColor awayColor, string unit = "")
    {
        const float gap = 7, shortest = 12;
        var figures = Lettering.Figures.At(30) with { Weight = FontWeight.Bold };
        var words = r.CutBottom(21);
        canvas.Text($"{home}{unit}", words, figures, home >= away ? Palette.Text : Palette.TextFaint);
        canvas.Text($"{away}{unit}", words, figures, away >= home ? Palette.Text : Palette.TextFaint, TextAlign.Right);
        canvas.Text(label, words.Inset(90, 0), Lettering.Small.At(22) with { Weight = FontWeight.SemiBold }, Palette.TextSoft, TextAlign.Center);
        var bar = r.TakeBottom(15);
        float middle = bar.Left + bar.Width * (home + away == 0 ? 0.5f : home / (float)(home + away));
        var left = new SKRect(bar.Left, bar.Top, Math.Max(bar.Left + shortest, middle - gap / 2), bar.Bottom);
        var right = new SKRect(Math.Min(bar.Right - shortest, middle + gap / 2), bar.Top, bar.Right, bar.Bottom);
        canvas.Fill(left, 7.5f, Brush.Across(left, homeColor, homeColor.Lighter(0.22f)));
        canvas.Fill(right, 7.5f, Brush.Across(right, awayColor.Lighter(0.22f), awayColor));
    }
}
