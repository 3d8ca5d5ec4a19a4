using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The basic ways to paint anything.</summary>
public static class Brush
{
    public static SKPaint Solid(SKColor color) => new() { Color = color, IsAntialias = true };

    public static SKPaint Pen(SKColor color, float width) => new()
    {
        Color = color,
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPaint Linear(SKPoint from, SKPoint to, SKColor[] colors, float[]? stops = null) =>
        Shaded(SKShader.CreateLinearGradient(from, to, colors, stops, SKShaderTileMode.Clamp));

    public static SKPaint Radial(float x, float y, float radius, SKColor[] colors, float[]? stops = null) =>
        Shaded(SKShader.CreateRadialGradient(new(x, y), radius, colors, stops, SKShaderTileMode.Clamp));

    public static SKPaint Down(SKRect r, params SKColor[] colors) => Linear(new(0, r.Top), new(0, r.Bottom), colors);
    public static SKPaint Across(SKRect r, params SKColor[] colors) => Linear(new(r.Left, 0), new(r.Right, 0), colors);
    public static SKPaint Slope(SKRect r, params SKColor[] colors) => Linear(new(r.Left, r.Top), new(r.Right, r.Bottom), colors);

    private static SKPaint Shaded(SKShader shader)
    {
        using (shader) return new() { IsAntialias = true, IsDither = true, Shader = shader };
    }

    /// <summary>Fills the area and disposes the paint.</summary>
    public static void Fill(this SKCanvas canvas, SKRect r, float radius, SKPaint paint)
    {
        using (paint) canvas.DrawRoundRect(r, radius, radius, paint);
    }

    public static void Fill(this SKCanvas canvas, SKRect r, float radius, SKColor color) => canvas.Fill(r, radius, Solid(color));
    public static void Fill(this SKCanvas canvas, SKRect r, float radius, SKColor top, SKColor bottom) => canvas.Fill(r, radius, Down(r, top, bottom));

    /// <summary>Fills the area and disposes the paint.</summary>
    public static void Fill(this SKCanvas canvas, SKPath path, SKPaint paint)
    {
        using (paint) canvas.DrawPath(path, paint);
    }

    public static void Fill(this SKCanvas canvas, SKPath path, SKColor color) => canvas.Fill(path, Solid(color));
    public static void Stroke(this SKCanvas canvas, SKPath path, SKColor color, float width) => canvas.Fill(path, Pen(color, width));

    /// <summary>An outline inside the edge, lit from above.</summary>
    public static void Edge(this SKCanvas canvas, SKRect r, float radius, float width = 1.5f, float top = 0.28f, float bottom = 0.05f)
    {
        using var pen = Down(r, SKColors.White.Alpha(top), SKColors.White.Alpha(bottom));
        pen.Style = SKPaintStyle.Stroke;
        pen.StrokeWidth = width;
        canvas.DrawRoundRect(r.Inset(width / 2), radius - width / 2, radius - width / 2, pen);
    }

    public static void Disc(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using var paint = Solid(color);
        canvas.DrawCircle(x, y, radius, paint);
    }

    public static void Oval(this SKCanvas canvas, float x, float y, float width, float height, SKColor color)
    {
        using var paint = Solid(color);
        canvas.DrawOval(x, y, width, height, paint);
    }

    public static void Ring(this SKCanvas canvas, float x, float y, float radius, SKColor color, float width)
    {
        using var pen = Pen(color, width);
        canvas.DrawCircle(x, y, radius, pen);
    }

    /// <summary>Degrees clockwise from the right.</summary>
    public static void Arc(this SKCanvas canvas, float x, float y, float radius, float from, float sweep, SKColor color, float width)
    {
        using var pen = Pen(color, width);
        canvas.DrawArc(Area.Around(x, y, radius * 2, radius * 2), from, sweep, false, pen);
    }

    /// <summary>Soft light around a point.</summary>
    public static void Glow(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using var paint = Radial(x, y, radius, [color, color.Alpha(0.38f), color.Alpha(0)], [0, 0.4f, 1]);
        canvas.DrawCircle(x, y, radius, paint);
    }

    public static void Shadow(this SKCanvas canvas, SKRect r, float radius, float blur = 27, float drop = 12, float strength = 0.45f, SKColor? tint = null) =>
        SoftShadow.Paint(canvas, r.Move(0, drop), radius, blur, (tint ?? Palette.Night).Alpha(strength));

    public static void Shadow(this SKCanvas canvas, SKPath path, float blur = 18, float drop = 7, float strength = 0.45f)
    {
        using var paint = Solid(Palette.Night.Alpha(strength));
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        canvas.Save();
        canvas.Translate(0, drop);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    /// <summary>Broad slanted bands like a mown pitch: the only texture in the UI.</summary>
    public static void Mown(this SKCanvas canvas, SKRect r, float band, SKColor color, float slant = 0.35f)
    {
        using var paint = Solid(color);
        float lean = r.Height * slant;
        for (float x = r.Left - MathF.Abs(lean); x < r.Right + MathF.Abs(lean); x += band * 2)
        {
            using var path = Shapes.Polygon(0, new(x + lean, r.Top), new(x + lean + band, r.Top), new(x + band, r.Bottom), new(x, r.Bottom));
            canvas.DrawPath(path, paint);
        }
    }

    public static void Within(this SKCanvas canvas, SKPath clip, Action paint)
    {
        canvas.Save();
        canvas.ClipPath(clip, SKClipOperation.Intersect, true);
        paint();
        canvas.Restore();
    }

    public static void Within(this SKCanvas canvas, SKRect r, float radius, Action paint)
    {
        using var path = Shapes.Round(r, radius);
        canvas.Within(path, paint);
    }

    /// <summary>Paints a figure designed for a 100 x 100 box into the square in the middle of a rectangle.</summary>
    public static void Figure(this SKCanvas canvas, SKRect r, Action paint)
    {
        const float box = 100;
        float scale = Math.Min(r.Width, r.Height) / box;
        canvas.Save();
        canvas.Translate(r.MidX - box * scale / 2, r.MidY - box * scale / 2);
        canvas.Scale(scale);
        paint();
        canvas.Restore();
    }
}
