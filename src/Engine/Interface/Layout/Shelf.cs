/*
 * Places its children in one line through the base class while the height is below FoldsFrom, and
 * in columns of two from there on. Arrange compares the height it was given with _isFolded and
 * asks for a new layout when they disagree, because Measure chooses its width by that flag. Both
 * rebuild _columns through Pair before using it.
 */
using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>A row to scroll sideways. Where it would be very high, it has two lines, filled column by column.</summary>
public sealed class Shelf(string name = "") : Row(name)
{
    /// <summary>The height from which it has two lines.</summary>
    public const float FoldsFrom = 1500;

    private readonly List<(RectTransform Upper, RectTransform? Lower)> _columns = [];
    private bool _isFolded;

    protected override Vector2 Measure(float width)
    {
        if (!_isFolded) return base.Measure(width);
        Pair();
        return new(_columns.Sum(WidthOf) + Spacing * Math.Max(0, _columns.Count - 1) + Padding.Across, LastSize.Y);
    }

    protected override void Arrange()
    {
        // The comparison with the height binds first: at 1499 an unfolded shelf stays as it is, at
        // 1500 it folds.
        if (_isFolded != LastSize.Y >= FoldsFrom)
        {
            _isFolded = !_isFolded;
            // It needs another width now.
            Relayout();
        }
        if (!_isFolded)
        {
            base.Arrange();
            return;
        }
        Pair();
        float height = (LastSize.Y - Padding.Down - Spacing) / 2, left = Padding.Left;
        foreach (var column in _columns)
        {
            float width = WidthOf(column);
            // Here y counts up from the bottom, so the upper line is lifted by the lower one and
            // the gap.
            column.Upper.PlaceInBox(left, Padding.Bottom + height + Spacing, width, height);
            column.Lower?.PlaceInBox(left, Padding.Bottom, width, height);
            left += width + Spacing;
        }
    }

    private static float WidthOf((RectTransform Upper, RectTransform? Lower) column) =>
        Math.Max(column.Upper.Wanted().X, column.Lower?.Wanted().X ?? 0);

    /// <summary>
    /// Inactive children are skipped, and an odd one ends up alone: A to E become (A, B), (C, D),
    /// (E, null).
    /// </summary>
    private void Pair()
    {
        _columns.Clear();
        RectTransform? upper = null;
        foreach (var child in EachChild)
        {
            if (child is not RectTransform { Active: true } element) continue;
            if (upper != null) _columns.Add((upper, element));
            upper = upper == null ? element : null;
        }
        if (upper != null) _columns.Add((upper, null));
    }
}
