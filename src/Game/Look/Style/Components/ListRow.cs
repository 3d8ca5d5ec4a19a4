using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A row of a list: striped by its position, highlighted if it is the player's own.</summary>
public class ListRow : Button
{
    private int _index;
    private Accent? _own;

    public ListRow(string name = "") : base(name) => Height = Sizes.Row;

    /// <summary>Its position in the list.</summary>
    public int Index { get => _index; set { if (_index != value) { _index = value; Repaint(); } } }
    /// <summary>Highlights the player's own row in an accent colour.</summary>
    public Accent? Own { get => _own; set { if (_own != value) { _own = value; Repaint(); } } }

    protected override float Overflow => _own == null ? 9 : 30;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.RowBody(box, _index, _own?.Base, Clicked == null ? 0 : Hover);
        if (IsFocused) canvas.FocusRing(box.Inset(6), 12);
    }
}
