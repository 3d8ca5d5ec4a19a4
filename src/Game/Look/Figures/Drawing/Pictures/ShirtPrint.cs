using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A player's name above his number, as printed on his shirt.</summary>
internal static class ShirtPrint
{
    private static readonly TextStyle s_name = new(FontWeight.Bold, 46, Tracking: 0.03f, Width: 0.9f, Caps: true);
    private static readonly TextStyle s_number = new(FontWeight.Bold, 196, Tracking: -0.03f, Width: 0.86f, Heft: 0.02f, Even: true);

    /// <summary>Paints into a square cell. The shorts and the chest only show the number, which is in its lower part.</summary>
    public static void Paint(SKCanvas canvas, SKRect cell, Kit kit, string name, int number)
    {
        canvas.Save();
        canvas.Translate(cell.Left, cell.Top);
        canvas.Scale(cell.Width / 256);
        SKRect top = new(14, 14, 242, 62), below = new(10, 82, 246, 246);
        if (name.Length > 0)
        {
            if (kit.IsBusy) canvas.Text(name, top, s_name with { Heft = 0.16f }, kit.InkEdge, TextAlign.Center);
            canvas.Text(name, top, s_name, kit.Ink, TextAlign.Center);
        }
        if (number > 0)
        {
            string digits = number.ToString();
            if (kit.IsBusy) canvas.Text(digits, below, s_number with { Heft = 0.11f }, kit.InkEdge, TextAlign.Center);
            canvas.Text(digits, below, s_number, kit.Ink, TextAlign.Center);
        }
        canvas.Restore();
    }
}
