using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// An object with a rectangle: the base of everything on a canvas. By default it is as large as its content and centred in its parent;
/// rows, columns and grids position their children themselves.
/// </summary>
public class RectTransform : GameObject
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchored, _sizeDelta;
    private Vector2 _own = new(float.NaN), _size, _measured;
    private float _measuredFor = float.NaN, _alpha = 1, _grow;
    private Vector3 _placed;
    private bool _isPlacing, _takesInput = true, _isFree, _arranged;

    public RectTransform(string name = "") : base(name) => IsPainter = CanvasPainter.IsPainter(GetType());

    // ---- Position --------------------------------------------------------------------------------------------------

    public Vector2 AnchorMin { get => _anchorMin; set { _anchorMin = value; Relayout(); } }
    public Vector2 AnchorMax { get => _anchorMax; set { _anchorMax = value; Relayout(); } }
    /// <summary>The point of the rectangle, 0 to 1, by which it is positioned and about which it is rotated and scaled.</summary>
    public Vector2 Pivot { get => _pivot; set { _pivot = value; _arranged = false; Relayout(); } }
    /// <summary>Offset from the anchors to the pivot, y up. In a row, column or grid it offsets the element from its slot.</summary>
    public Vector2 AnchoredPosition { get => _anchored; set { if (_anchored != value) { _anchored = value; Relayout(); } } }

    /// <summary>How much larger it is than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => Size - (_anchorMax - _anchorMin) * ((Parent as RectTransform)?.Size ?? default);
        set { _sizeDelta = value; _own = new(float.NaN); Relayout(); }
    }

    public Frame Frame
    {
        init
        {
            (_anchorMin, _anchorMax, _pivot, _anchored, _sizeDelta) = value;
            // A frame without a size leaves the element its own.
            if (_sizeDelta.X != 0 || _anchorMin.X != _anchorMax.X) _own.X = float.NaN;
            if (_sizeDelta.Y != 0 || _anchorMin.Y != _anchorMax.Y) _own.Y = float.NaN;
        }
    }

    public float Width { get => Size.X; set { if (_own.X != value) { _own.X = value; Relayout(); } } }
    public float Height { get => Size.Y; set { if (_own.Y != value) { _own.Y = value; Relayout(); } } }

    /// <summary>Its share of the leftover space in a row or column.</summary>
    public float Grow { get => _grow; set { _grow = value; Relayout(); } }
    /// <summary>Positioned by its anchors, even in a row, column or grid.</summary>
    public bool IsFree { get => _isFree; set { _isFree = value; Relayout(); } }

    /// <summary>The size after layout, which runs now if it has to.</summary>
    public Vector2 Size
    {
        get
        {
            Canvas?.LayOut();
            return _size;
        }
    }

    /// <summary>The preferred size for a given width: its own size if it has one, otherwise that of its content.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) => Wanted(width);
    /// <summary>The width that its content needs.</summary>
    public float PreferredWidth => MeasureContent(float.PositiveInfinity).X;
    /// <summary>The height that its content needs at the current width.</summary>
    public float PreferredHeight => MeasureContent(Size.X > 0 ? Size.X : float.PositiveInfinity).Y;

    // ---- Opacity and input -----------------------------------------------------------------------------------------

    /// <summary>Opacity of the element and everything below it.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value) return;
            bool appears = _alpha == 0 || value == 0;
            _alpha = value;
            if (appears) OnSwitched();
            else Change(Interface.Change.WithChildren);
        }
    }

    /// <summary>When off, neither pointer nor keys reach the element or anything below it.</summary>
    public bool TakesInput { get => _takesInput; set => _takesInput = value; }
    /// <summary>Keeps the pointer from anything behind. Events go to the nearest parent that handles them.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>The nearest canvas above, or the element itself.</summary>
    public Canvas? Canvas
    {
        get
        {
            for (GameObject? at = this; at != null; at = at.Parent)
            {
                if (at is Canvas canvas) return canvas;
            }
            return null;
        }
    }

    // ---- For subclasses --------------------------------------------------------------------------------------------

    /// <summary>Paints only the element itself. The box starts at 0, 0, with y down.</summary>
    protected internal virtual void Paint(SKCanvas canvas, SKRect box) { }
    /// <summary>Paints on top of the children.</summary>
    protected internal virtual void PaintOver(SKCanvas canvas, SKRect box) { }
    /// <summary>How far it paints beyond the box, for shadows and glows.</summary>
    protected internal virtual float Overflow => 0;
    /// <summary>Corner radius of the area outside which everything is hidden; null hides nothing.</summary>
    protected internal virtual float? ClipRadius => null;
    internal virtual bool FadesChildren => false;
    /// <summary>Partly erases what the children have painted.</summary>
    internal virtual void FadeChildren(SKCanvas canvas, SKRect box) { }
    /// <summary>The size that the content needs within a width.</summary>
    protected virtual Vector2 Measure(float width) => Vector2.Zero;

    /// <summary>Positions the children.</summary>
    protected virtual void Arrange()
    {
        foreach (var child in EachChild)
        {
            if (child is RectTransform element) element.PlaceByAnchors(_size);
        }
    }

    /// <summary>Called when its texts may have changed.</summary>
    protected internal virtual void ReadAgain()
    {
        Relayout();
        Repaint();
    }

    /// <summary>Call this when only its own appearance has changed.</summary>
    public void Repaint() => Change(Interface.Change.Own);

    private protected virtual void Change(Change change)
    {
        if (IsChanged < change) IsChanged = change;
        Canvas?.MarkChanged();
    }

    internal bool IsPainter { get; }
    /// <summary>Whether painting it has failed.</summary>
    internal bool IsSpoilt { get; set; }
    internal Change IsChanged { get; set; } = Interface.Change.WithChildren;
    /// <summary>Where it was last seen, in canvas units.</summary>
    internal SKRect SeenAt { get; set; }
    /// <summary>The same area before clipping by masks.</summary>
    internal SKRect PlacedAt { get; set; }

    /// <summary>Call this when the size or position may have changed.</summary>
    public void Relayout()
    {
        if (_isPlacing) return;
        for (GameObject? at = this; at != null; at = at.Parent)
        {
            if (at is not RectTransform element) continue;
            element._arranged = false;
            element._measuredFor = float.NaN;
            if (at is Canvas canvas) canvas.MarkUnsettled();
        }
        // Anything that moves is detected and repainted automatically.
        Canvas?.MarkChanged();
    }

    protected override void OnChildrenChanged()
    {
        Relayout();
        // An element that has been removed can no longer report its position.
        Canvas?.MarkAllChanged();
    }

    protected override void OnSwitched()
    {
        Relayout();
        (this is Canvas ? (Parent as RectTransform)?.Canvas : Canvas)?.MarkAllChanged();
    }

    protected override void OnMoved()
    {
        if (_isPlacing) return;
        var moved = Position - _placed;
        _placed = Position;
        if (moved.X != 0 || moved.Y != 0)
        {
            _anchored += new Vector2(moved.X, moved.Y);
            Relayout();
        }
        else
        {
            Change(Interface.Change.WithChildren);
        }
    }

    // ---- Layout ----------------------------------------------------------------------------------------------------

    /// <summary>The size it wants: its own if it has one, otherwise that of its content.</summary>
    internal Vector2 Wanted(float width = float.PositiveInfinity)
    {
        float own = OwnWidth, high = OwnHeight;
        if (!float.IsNaN(own) && !float.IsNaN(high)) return new(own, high);
        var content = MeasureContent(float.IsNaN(own) ? width : own);
        return new(float.IsNaN(own) ? content.X : own, float.IsNaN(high) ? content.Y : high);
    }

    internal float OwnWidth => !float.IsNaN(_own.X) ? _own.X : _anchorMin.X == _anchorMax.X && _sizeDelta.X > 0 ? _sizeDelta.X : float.NaN;
    internal float OwnHeight => !float.IsNaN(_own.Y) ? _own.Y : _anchorMin.Y == _anchorMax.Y && _sizeDelta.Y > 0 ? _sizeDelta.Y : float.NaN;

    private Vector2 MeasureContent(float width)
    {
        if (_measuredFor == width) return _measured;
        _measured = Measure(width);
        _measuredFor = width;
        return _measured;
    }

    /// <summary>For areas whose position depends on the shape of the window.</summary>
    protected virtual Frame? FrameIn(Vector2 room) => null;

    internal void PlaceByAnchors(Vector2 room)
    {
        if (FrameIn(room) is { } frame) (_anchorMin, _anchorMax, _pivot, _anchored, _sizeDelta) = frame;
        var span = (_anchorMax - _anchorMin) * room;
        float width = !float.IsNaN(_own.X) ? _own.X
            : _anchorMin.X != _anchorMax.X ? Math.Max(0, span.X + _sizeDelta.X)
            : _sizeDelta.X > 0 ? _sizeDelta.X
            : float.NaN;
        float height = !float.IsNaN(_own.Y) ? _own.Y
            : _anchorMin.Y != _anchorMax.Y ? Math.Max(0, span.Y + _sizeDelta.Y)
            : _sizeDelta.Y > 0 ? _sizeDelta.Y
            : float.NaN;
        if (float.IsNaN(width) || float.IsNaN(height))
        {
            var content = MeasureContent(float.IsNaN(width) ? float.PositiveInfinity : width);
            if (float.IsNaN(width)) width = content.X;
            if (float.IsNaN(height)) height = content.Y;
        }
        var anchor = _anchorMin * room + span * _pivot;
        SetPlace(new(width, height), anchor + _anchored);
    }

    /// <summary>Places the element in a box of its parent, measured from the parent's bottom left.</summary>
    internal void PlaceInBox(float left, float bottom, float width, float height) =>
        SetPlace(new(width, height), new Vector2(left + width * _pivot.X, bottom + height * _pivot.Y) + _anchored);

    /// <param name="pivot">Measured from the parent's bottom left.</param>
    private protected void SetPlace(Vector2 size, Vector2 pivot)
    {
        if (Parent is RectTransform parent) pivot -= parent._size * parent._pivot;
        if (pivot.X != Position.X || pivot.Y != Position.Y)
        {
            _isPlacing = true;
            Position = new(pivot, Position.Z);
            _isPlacing = false;
        }
        _placed = Position;
        if (size != _size)
        {
            _size = size;
            _arranged = false;
        }
        if (_arranged) return;
        _arranged = true;
        Arrange();
    }

    /// <summary>The current size, without updating the layout.</summary>
    internal Vector2 LastSize => _size;

    // ---- Coordinates -----------------------------------------------------------------------------------------------

    /// <summary>Converts a point of this element, measured from its pivot, to the coordinates of another one.</summary>
    public Vector2 ToElement(Vector2 point, RectTransform other)
    {
        Canvas?.LayOut();
        var world = ToWorld(new Vector3(point, 0));
        var local = other.ToLocal(world);
        return new(local.X, local.Y);
    }

    /// <summary>Whether a point, measured from the pivot, is inside the rectangle.</summary>
    public bool Contains(Vector2 point)
    {
        var corner = -_size * _pivot;
        return point.X >= corner.X && point.Y >= corner.Y && point.X < corner.X + _size.X && point.Y < corner.Y + _size.Y;
    }
}
