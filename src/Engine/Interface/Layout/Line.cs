/*
 * Lays out children along one axis, which IsRow selects, so the same code serves both directions.
 * Measure adds up the children's wanted lengths and takes the largest breadth. Arrange first gives
 * each child a length, then shares out or recovers the difference to the available room, and
 * finally places the children with PlaceAcross deciding the other axis. Both passes refill the
 * shared member list through Collect, which leaves out inactive and free children.
 */
using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>The shared base of rows and columns: children one after another.</summary>
public abstract class Line : RectTransform
{
    private readonly List<RectTransform> _members = [];
    private float _spacing;
    private Padding _padding;
    private Spread _spread;
    private Across _across;

    private protected Line(string name) : base(name) { }

    public float Spacing { get => _spacing; set { _spacing = value; Relayout(); } }
    public Padding Padding { get => _padding; set { _padding = value; Relayout(); } }
    public Spread Spread { get => _spread; set { _spread = value; Relayout(); } }
    public Across Across { get => _across; set { _across = value; Relayout(); } }

    private protected abstract bool IsRow { get; }

    protected override Vector2 Measure(float width)
    {
        float along = 0, across = 0, inner = width - _padding.Across;
        Collect();
        foreach (var child in _members)
        {
            var wanted = child.Wanted(inner);
            along += IsRow ? wanted.X : wanted.Y;
            across = Math.Max(across, IsRow ? wanted.Y : wanted.X);
        }
        along += _spacing * Math.Max(0, _members.Count - 1);
        return (IsRow ? new Vector2(along, across) : new(across, along)) + new Vector2(_padding.Across, _padding.Down);
    }

    protected override void Arrange()
    {
        Collect();
        float width = Math.Max(0, LastSize.X - _padding.Across), height = Math.Max(0, LastSize.Y - _padding.Down);
        float length = IsRow ? width : height, breadth = IsRow ? height : width;
        float room = length - _spacing * Math.Max(0, _members.Count - 1);

        Span<float> lengths = _members.Count <= 64 ? stackalloc float[_members.Count] : new float[_members.Count];
        float fixedLength = 0, soft = 0, shares = 0;
        for (int i = 0; i < lengths.Length; i++)
        {
            var child = _members[i];
            shares += child.Grow;
            // A growing child without a length of its own starts at 0 and lives off the leftover
            // space; one with its own length keeps that as a minimum while there is room. In a
            // column, the height is measured for the available breadth.
            lengths[i] = child.Grow > 0 && float.IsNaN(Own(child)) ? 0 : IsRow ? child.Wanted().X : child.Wanted(breadth).Y;
            if (float.IsNaN(Own(child))) soft += lengths[i];
            else fixedLength += lengths[i];
        }
        // Must be computed before the clamp below, as a negative value drives the shrinking. With
        // room 300, fixed 200 and soft 150, it is -50, so soft children shrink to 1 - 50 / 150,
        // two thirds, and fill the remaining 100.
        float left = room - fixedLength - soft;
        // Children without a fixed length shrink if there isn't enough space; text condenses itself. The others only follow if that isn't enough.
        float shrink = left < 0 && soft > 0 ? Math.Max(0, 1 + left / soft) : 1, squeeze = fixedLength > room && room > 0 ? room / fixedLength : 1;
        if (left < 0) left = 0;

        // Growing children use up the leftover space, so the spread only matters without them.
        float at = shares > 0 ? 0 : _spread switch { Spread.Center => left / 2, Spread.End => left, _ => 0 };
        float gap = _spacing + (_spread == Spread.Between && shares == 0 && lengths.Length > 1 ? left / (lengths.Length - 1) : 0);
        for (int i = 0; i < lengths.Length; i++)
        {
            var child = _members[i];
            float own = lengths[i] * (float.IsNaN(Own(child)) ? shrink : squeeze) + (shares > 0 ? left * child.Grow / shares : 0);
            var (offset, size) = PlaceAcross(child, breadth, own);
            if (IsRow) child.PlaceInBox(_padding.Left + at, _padding.Bottom + offset, own, size);
            else child.PlaceInBox(_padding.Left + offset, _padding.Bottom + height - at - own, size, own);
            at += own + gap;
        }
        foreach (var child in EachChild)
        {
            if (child is RectTransform { IsFree: true } free) free.PlaceByAnchors(LastSize);
        }
    }

    /// <summary>
    /// NaN means that the child has no fixed length along the line.
    /// </summary>
    private float Own(RectTransform child) => IsRow ? child.OwnWidth : child.OwnHeight;

    /// <summary>The distance from the lower or left edge, and the size.</summary>
    private (float Offset, float Size) PlaceAcross(RectTransform child, float breadth, float length)
    {
        float own = IsRow ? child.OwnHeight : child.OwnWidth;
        if (_across == Across.Stretch && float.IsNaN(own)) return (0, breadth);
        // A row child's height is measured at its final length, so it must be settled first; a
        // column child's width is capped at the breadth.
        float size = !float.IsNaN(own) ? own : IsRow ? child.Wanted(length).Y : Math.Min(breadth, child.Wanted(breadth).X);
        float left = breadth - size;
        bool atStart = _across == Across.Start;
        if (_across is Across.Stretch or Across.Center) return (left / 2, size);
        // Rows begin at the top, columns at the left.
        return (atStart == IsRow ? left : 0, size);
    }

    private void Collect()
    {
        _members.Clear();
        foreach (var child in EachChild)
        {
            if (child is RectTransform { Active: true, IsFree: false } element) _members.Add(element);
        }
    }
}
