using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The program's icon in title bars, taskbars and file managers.</summary>
public static class ProgramIcon
{
    public static void Paint(SKCanvas canvas, int size) => canvas.Ball(size / 2f, size / 2f, size * 0.48f, Palette.Ink);
}
