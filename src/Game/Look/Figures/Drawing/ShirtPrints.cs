using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>One texture with the names and numbers of all players in view. A cell is painted when its player first appears.</summary>
internal sealed class ShirtPrints
{
    private const int Across = 8, Down = 4, Cell = 256;

    private readonly FigureLook?[] _looks = new FigureLook?[Across * Down];
    private readonly int[] _lastSeen = new int[Across * Down];
    private int _now = 1;

    public Texture Picture { get; } = Texture.Color(Across * Cell, Down * Cell, new byte[Across * Cell * Down * Cell * 4]);

    /// <summary>Begins a new frame: the cells of players who are no longer in view can be reused.</summary>
    public void Begin() => _now++;

    /// <summary>Returns -1 if the sheet is full.</summary>
    public int CellOf(FigureLook look)
    {
        int cell = _looks.Length - 1;
        while (cell >= 0 && !IsSame(_looks[cell], look)) cell--;
        if (cell < 0) cell = Press(look);
        if (cell >= 0) _lastSeen[cell] = _now;
        return cell;
    }

    private static bool IsSame(FigureLook? print, FigureLook look) =>
        print == (object)look || (print != null && print.Number == look.Number && print.Name == look.Name && print.Kit == look.Kit);

    private int Press(FigureLook look)
    {
        int cell = Array.FindIndex(_lastSeen, seen => seen < _now - 1);
        if (cell < 0) return -1;
        _looks[cell] = look;
        Picture.Paint(canvas =>
        {
            var box = SKRect.Create(cell % Across * Cell, cell / Across * Cell, Cell, Cell);
            canvas.Save();
            canvas.ClipRect(box);
            canvas.Clear();
            ShirtPrint.Paint(canvas, box, look.Kit, look.Name, look.Number);
            canvas.Restore();
        });
        return cell;
    }
}
