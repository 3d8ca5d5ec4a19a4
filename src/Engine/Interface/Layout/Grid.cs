/*
 * Sizes and places children in two passes: Measure reports the size the grid wants, and Arrange
 * later puts each child into its cell. Both take the column count from ColumnsIn and the cell
 * width from CellWidth, so they agree when given the same width. Inactive and free children use no
 * cell; free ones are placed by their anchors instead.
 */
using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Places its children in equal cells, row by row from the top left.</summary>
public class Grid(string name = "") : RectTransform(name)
{
    private int _columns = 1;
    private float _cellHeight, _leastCell;
    private Vector2 _spacing;
    private Padding _padding;

    public int Columns { get => _columns; set { _columns = Math.Max(1, value); Relayout(); } }
    /// <summary>If set, there are as many columns as fit with at least this width each.</summary>
    public float LeastCell { get => _leastCell; set { _leastCell = value; Relayout(); } }
    /// <summary>0 divides the grid's own height equally among the rows.</summary>
    public float CellHeight { get => _cellHeight; set { _cellHeight = value; Relayout(); } }
    public Vector2 Spacing { get => _spacing; set { _spacing = value; Relayout(); } }
    public Padding Padding { get => _padding; set { _padding = value; Relayout(); } }

    protected override Vector2 Measure(float width)
    {
        int count = 0;
        var cell = Vector2.Zero;
        float column = float.IsFinite(width) ? CellWidth(width) : width;
        foreach (var child in EachChild)
        {
            if (child is not RectTransform { Active: true, IsFree: false } element) continue;
            count++;
            cell = Vector2.Max(cell, element.Wanted(column));
        }
        // Rounds up: 7 children in 3 columns give (7 + 2) / 3 = 3 rows.
        int columns = ColumnsIn(width), rows = (count + columns - 1) / columns;
        if (_cellHeight > 0) cell.Y = _cellHeight;
        if (float.IsFinite(width)) cell.X = column;
        return new(
            cell.X * columns + _spacing.X * (columns - 1) + _padding.Across,
            cell.Y * rows + _spacing.Y * Math.Max(0, rows - 1) + _padding.Down);
    }

    protected override void Arrange()
    {
        int count = 0;
        foreach (var child in EachChild)
        {
            if (child is RectTransform { Active: true, IsFree: false }) count++;
        }
        // At least one row, because an empty grid would otherwise divide by zero below.
        int columns = ColumnsIn(LastSize.X), rows = Math.Max(1, (count + columns - 1) / columns), at = 0;
        float width = CellWidth(LastSize.X);
        float height = _cellHeight > 0 ? _cellHeight : (LastSize.Y - _padding.Down - _spacing.Y * (rows - 1)) / rows;
        foreach (var child in EachChild)
        {
            if (child is not RectTransform { Active: true } element) continue;
            if (element.IsFree) { element.PlaceByAnchors(LastSize); continue; }
            float left = _padding.Left + at % columns * (width + _spacing.X);
            // Heights count upwards, so each further row lowers the top edge; with 3 columns,
            // child 4 is in row 1, column 1.
            float top = LastSize.Y - _padding.Top - at / columns * (height + _spacing.Y);
            element.PlaceInBox(left, top - height, width, height);
            at++;
        }
    }

    private float CellWidth(float width) => (width - _padding.Across - _spacing.X * (ColumnsIn(width) - 1)) / ColumnsIn(width);

    /// <summary>
    /// The last column needs no spacing after it, so one spacing is added before dividing: 500 wide
    /// with cells of 120 and spacing 10 gives 510 / 130, so 3 columns. An unlimited width uses the
    /// set number.
    /// </summary>
    private int ColumnsIn(float width) =>
        _leastCell > 0 && float.IsFinite(width) ? Math.Max(1, (int)((width - _padding.Across + _spacing.X) / (_leastCell + _spacing.X))) : _columns;
}
