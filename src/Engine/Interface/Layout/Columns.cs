namespace Vantrel.Engine.Interface;

/// <summary>
/// The columns of a page. Where there isn't enough width for all of them, they are placed in two lines: the outer columns above, the inner
/// ones below. Of only two, the first is above.
/// </summary>
/// <param name="upper">The upper line's share of the height.</param>
public class Columns(float upper, string name = "") : Row(name)
{
    private const float Needed = 1536;

    private readonly List<RectTransform> _inner = [], _outer = [];

    /// <summary>The height needed by two lines. Where there is less, the columns stay side by side.</summary>
    public float LeastHeight { get; init; }

    /// <summary>Whether there are two lines at the moment.</summary>
    public bool IsFolded => LastSize.X < Needed && LastSize.Y >= LeastHeight;

    protected override void Arrange()
    {
        if (!IsFolded)
        {
            base.Arrange();
            return;
        }
        _inner.Clear();
        _outer.Clear();
        foreach (var child in EachChild)
        {
            if (child is RectTransform { Active: true, IsFree: false } element) _inner.Add(element);
            else if (child is RectTransform { IsFree: true } free) free.PlaceByAnchors(LastSize);
        }
        if (_inner.Count == 0) return;
        if (_inner.Count > 2) Move(_inner.Count - 1);
        Move(0);
        float room = LastSize.Y - (_inner.Count > 0 ? Spacing : 0), above = _inner.Count > 0 ? room * upper : room;
        PlaceLine(_outer, LastSize.Y - above, above);
        PlaceLine(_inner, 0, room - above);
    }

    private void Move(int index)
    {
        _outer.Insert(0, _inner[index]);
        _inner.RemoveAt(index);
    }

    /// <summary>Columns with a width of their own keep it if the others can use the rest; otherwise all of them share the line in proportion.</summary>
    private void PlaceLine(List<RectTransform> line, float bottom, float height)
    {
        float room = LastSize.X - Spacing * (line.Count - 1), own = 0, shares = 0, left = 0;
        foreach (var column in line)
        {
            if (float.IsNaN(column.OwnWidth)) shares += column.Grow;
            else own += column.OwnWidth;
        }
        foreach (var column in line)
        {
            float width = float.IsNaN(column.OwnWidth) ? (room - own) * column.Grow / shares : shares > 0 ? column.OwnWidth : room * column.OwnWidth / own;
            column.PlaceInBox(left, bottom, width, height);
            left += width + Spacing;
        }
    }
}
