/*
 * Paints one cell as a tinted box with its weight on top, and passes pointer events on to its
 * board by cell index. The board sets Weight and Level, and a repaint is requested only if the
 * value differs.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One cell of the grid: its weight, and a colour for its level.</summary>
public sealed class RegionUI : Graphic, IPointerHandler
{
    private const int MostWritten = 999;
    private const byte LevelAlpha = 96;
    private static readonly TextStyle s_style = Lettering.Figures.At(16);
    /// <summary>
    /// Indexed by RegionLevel, so the order must match the enum: Low is gray, Best is magenta.
    /// </summary>
    private static readonly SKColor[] s_tints = [SKColors.Gray, SKColors.Red, SKColors.Blue, SKColors.Lime, SKColors.Magenta];
    // The grid changes every frame, so the text of each number is only created once.
    private static readonly string[] s_numbers = [.. Enumerable.Range(-MostWritten, 2 * MostWritten + 1).Select(static n => $"{n}")];

    private RegionLevel _level;
    private int _weightValue;

    public RegionUI(string name) : base(name) => CatchesPointer = true;

    public required int Index { get; init; }
    public required RegionsUI Board { get; init; }
    public RegionLevel Level { get => _level; set { if (_level != value) { _level = value; Repaint(); } } }
    public int Weight { get => _weightValue; set { if (_weightValue != value) { _weightValue = value; Repaint(); } } }

    void IPointerHandler.OnPointerEnter(Pointer pointer) => Board.OnRegionMouseOver(Index);
    void IPointerHandler.OnPointerExit(Pointer pointer) => Board.OnRegionMouseOut(Index);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        // One unit is left free on each side, so that neighbouring cells stay apart.
        canvas.Fill(new(box.Left + 1, box.Top + 1, box.Right - 1, box.Bottom - 1), 3, s_tints[(int)_level].WithAlpha(LevelAlpha));
        if (_weightValue != 0) canvas.Text(TextOf(_weightValue), box, s_style, SKColors.White, TextAlign.Center);
    }

    /// <summary>
    /// The list starts at -999, hence the shift: -999 is entry 0, 0 is entry 999 and 999 is entry
    /// 1998. Larger numbers get a new string on each call.
    /// </summary>
    internal static string TextOf(int weight) => Math.Abs(weight) <= MostWritten ? s_numbers[weight + MostWritten] : $"{weight}";
}
