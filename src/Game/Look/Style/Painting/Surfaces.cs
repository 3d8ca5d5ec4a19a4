using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The surfaces behind all content. They get lighter as they rise, with a lit top edge and a soft shadow.</summary>
public static class Surfaces
{
    /// <summary>The plain surface of lists, tables and information.</summary>
    public static void Panel(this SKCanvas canvas, SKRect r, float radius = Radius.Card, float strength = 0.93f)
    {
        canvas.Shadow(r, radius, 45, 18, 0.42f);
        canvas.Fill(r, radius, Palette.Panel.Lighter(0.05f).Alpha(strength), Palette.Panel.Darker(0.25f).Alpha(strength));
        canvas.Edge(r, radius, 2, 0.26f, 0.05f);
    }

    /// <summary>A field that is sunk into its panel.</summary>
    public static void Inlay(this SKCanvas canvas, SKRect r, float radius = Radius.Control) => canvas.Fill(r, radius, Palette.Night.Alpha(0.34f));

    /// <summary>The well that contains tabs, purses and switches.</summary>
    public static void Well(this SKCanvas canvas, SKRect r, float radius = Radius.Control)
    {
        canvas.Fill(r, radius, Palette.Night.Alpha(0.62f), Palette.Well.Alpha(0.75f));
        canvas.Edge(r, radius, 2, 0.13f, 0.2f);
    }

    /// <summary>A surface in the colour of a mode: lit from the top left, with mown bands and soft light behind the picture.</summary>
    public static void Tinted(this SKCanvas canvas, SKRect r, SKColor color, float radius = Radius.Card)
    {
        canvas.Shadow(r, radius, 39, 15, 0.5f, color.Shade(0.9f));
        canvas.Within(r, radius, () =>
        {
            canvas.Fill(r, 0, Brush.Slope(r, color.Lighter(0.16f), color, color.Shade(0.42f)));
            canvas.Mown(r, Math.Clamp(r.Width / 7, 33, 90), SKColors.White.Alpha(0.055f));
            canvas.Glow(r.Right - r.Height * 0.38f, r.MidY, r.Height * 0.62f, SKColors.White.Alpha(0.30f));
        });
        canvas.Edge(r, radius, 2.2f, 0.55f, 0.08f);
    }

    /// <summary>The header of a window or card: an accent-coloured strip with mown bands.</summary>
    public static void Band(this SKCanvas canvas, SKRect r, SKColor color, float mown = 69, float slant = 0.8f)
    {
        canvas.Fill(r, 0, Brush.Slope(r, color.Lighter(0.18f), color, color.Shade(0.36f)));
        canvas.Mown(r, mown, SKColors.White.Alpha(0.07f), slant);
    }

    /// <summary>Dims the screen behind a window, most strongly at its edges.</summary>
    public static void Dim(this SKCanvas canvas, SKRect r, float strength = 0.64f) =>
        canvas.Fill(r, 0, Brush.Radial(r.MidX, r.MidY, r.Width * 0.62f,
            [Palette.Night.Alpha(strength * 0.8f), Palette.Night.Alpha(Math.Min(1, strength * 1.25f))]));

    /// <summary>The body of a row: striped by position, highlighted in an accent colour if it is the player's own.</summary>
    public static void RowBody(this SKCanvas canvas, SKRect r, int index, SKColor? own = null, float hover = 0)
    {
        const float radius = 18;
        if (own is { } accent)
        {
            canvas.Shadow(r, radius, 24, 7, 0.45f, accent.Shade(0.7f));
            // It has white numbers on it: the brighter the accent, the darker its row.
            float depth = Math.Clamp(accent.Luminance(), 0.12f, 0.48f);
            canvas.Fill(r, radius, Brush.Across(r, accent.Shade(depth), accent.Shade(depth + 0.34f)));
            canvas.Edge(r, radius, 2, 0.5f, 0.1f);
        }
        else if (index % 2 == 0)
        {
            canvas.Fill(r, radius, Palette.Text.Alpha(0.045f));
        }
        if (hover > 0) canvas.Fill(r, radius, Palette.Lifted.Alpha(0.6f * hover));
    }

    public static void Progress(this SKCanvas canvas, SKRect r, float value, SKColor color)
    {
        float radius = r.Height / 2;
        canvas.Fill(r, radius, Palette.Text.Alpha(0.15f));
        if (value <= 0) return;
        var bar = r.Inset(Math.Min(3, r.Height * 0.15f));
        bar = bar.TakeLeft(Math.Max(bar.Height, bar.Width * Math.Min(1, value)));
        canvas.Fill(bar, radius, Brush.Across(bar, color.Shade(0.16f), color, color.Lighter(0.35f)));
        if (r.Height >= 15) canvas.Fill(bar.Inset(bar.Height * 0.4f, 0).TakeTop(bar.Height * 0.42f).CutTop(1.5f), radius, SKColors.White.Alpha(0.34f));
    }

    /// <summary>A white knob that can be dragged.</summary>
    public static void Knob(this SKCanvas canvas, float x, float y, float radius, bool isDisabled = false)
    {
        var r = Area.Around(x, y, radius * 2, radius * 2);
        canvas.Shadow(r, radius, 11, 4, 0.5f);
        canvas.Fill(r, radius, SKColors.White, isDisabled ? Palette.DisabledText : Palette.Paper);
    }

    /// <summary>A short word on a slab: NEW, 2x, BEST VALUE. Returns its right end.</summary>
    public static float Ribbon(this SKCanvas canvas, float x, float y, string text, SKColor color, SKColor ink, float height = 36)
    {
        var style = Lettering.Action.At(height * 0.56f);
        var r = Area.Box(x, y, TextPainter.Measure(text, style) + height * 1.1f, height);
        using var slab = Shapes.Slab(r, 0.22f, 7);
        canvas.Shadow(slab, 12, 4, 0.35f);
        canvas.Fill(slab, color);
        canvas.Text(text, r.Inset(height * 0.4f, 0), style, ink, TextAlign.Center);
        return r.Right;
    }
}
