using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>Draws text into boxes, vertically centred on the height of capitals and made to fit.</summary>
public static class TextPainter
{
    public static float Measure(string text, TextStyle style) => ShapedText.Of(text, style).Width;

    public static void Text(this SKCanvas canvas, string text, SKRect box, TextStyle style, SKColor color, TextAlign align = TextAlign.Left)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        canvas.Text(text, box, style, paint, align);
    }

    public static void Text(this SKCanvas canvas, string text, SKRect box, TextStyle style, SKPaint paint, TextAlign align = TextAlign.Left) =>
        TextBlock.Fitted(RichText.Plain(text), style, box.Width, box.Height).Paint(canvas, box, paint, align);

    /// <summary>Draws text around a point, for marks that have no box.</summary>
    public static void Text(this SKCanvas canvas, string text, float x, float y, TextStyle style, SKColor color, TextAlign align = TextAlign.Center)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        TextBlock.Free(RichText.Plain(text), style).Paint(canvas, new(x, y, x, y), paint, align);
    }
}
