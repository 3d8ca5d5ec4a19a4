using SkiaSharp;

namespace Vantrel.Kickvale;

public static class IconPainter
{
    private const float Grid = 24, Pen = 2.4f;

    public static void Icon(this SKCanvas canvas, Icon icon, float x, float y, float size, SKColor color)
    {
        canvas.Save();
        canvas.Translate(x - size / 2, y - size / 2);
        canvas.Scale(size / Grid);
        if (icon.Areas.Length > 0)
        {
            canvas.Fill(Shapes.Svg(icon.Areas), color);
            canvas.Stroke(Shapes.Svg(icon.Areas), color, 0.8f);
        }
        if (icon.Lines.Length > 0) canvas.Stroke(Shapes.Svg(icon.Lines), color, Pen);
        canvas.Restore();
    }
}
