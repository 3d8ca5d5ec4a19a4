using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// An object with a rectangle: the base of everything on a canvas. Unless told otherwise it is as large as its content and stands in
/// the middle of its parent; rows, columns and grids place their children themselves.
/// </summary>
public class RectTransform : GameObject
{
    private Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _anchored, _sizeDelta;
    private Vector2 _own = new(float.NaN), _size, _measured;
    private float _measuredFor = float.NaN, _alpha = 1, _grow;
    private Vector3 _placed;
    private bool _isPlacing, _takesInput = true, _isFree, _arranged;

    public RectTransform(string name = "") : base(name) => IsPainter = CanvasPainter.IsPainter(GetType());

    // ---- Where it stands -------------------------------------------------------------------------------------------

    public Vector2 AnchorMin { get => _anchorMin; set { _anchorMin = value; Relayout(); } }
    public Vector2 AnchorMax { get => _anchorMax; set { _anchorMax = value; Relayout(); } }
    /// <summary>The point of the rectangle, 0 to 1, that is placed, turned and scaled about.</summary>
    public Vector2 Pivot { get => _pivot; set { _pivot = value; _arranged = false; Relayout(); } }
    /// <summary>The way from the anchors to the pivot, y up. In a row, column or grid it shifts the element from its place there.</summary>
    public Vector2 AnchoredPosition { get => _anchored; set { if (_anchored != value) { _anchored = value; Relayout(); } } }

    /// <summary>How much larger it is than the room between its anchors.</summary>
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
            // A frame that gives no size leaves the element its own.
            if (_sizeDelta.X != 0 || _anchorMin.X != _anchorMax.X) _own.X = float.NaN;
            if (_sizeDelta.Y != 0 || _anchorMin.Y != _anchorMax.Y) _own.Y = float.NaN;
        }
    }

    public float Width { get => Size.X; set { if (_own.X != value) { _own.X = value; Relayout(); } } }
    public float Height { get => Size.Y; set { if (_own.Y != value) { _own.Y = value; Relayout(); } } }

    /// <summary>Its share of the room that is left over in a row or column.</summary>
    public float Grow { get => _grow; set { _grow = value; Relayout(); } }
    /// <summary>Stands where its anchors say, also in a row, column or grid.</summary>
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

    /// <summary>What it wants to be within a width: its own size where it has one, else that of its content.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity) => Wanted(width);
    /// <summary>What its content asks for.</summary>
    public float PreferredWidth => MeasureContent(float.PositiveInfinity).X;
    /// <summary>What its content asks for at the present width.</summary>
    public float PreferredHeight => MeasureContent(Size.X > 0 ? Size.X : float.PositiveInfinity).Y;

    // ---- What it lets through --------------------------------------------------------------------------------------

    /// <summary>Opacity of the element with everything below it.</summary>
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

    /// <summary>Off, neither pointer nor keys reach the element or anything below it.</summary>
    public bool TakesInput { get => _takesInput; set => _takesInput = value; }
    /// <summary>The pointer does not reach what lies behind. Events go to the nearest parent that handles them.</summary>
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

    // ---- For kinds of elements -------------------------------------------------------------------------------------

    /// <summary>Paints the element alone. The box starts at 0, 0 and counts down.</summary>
    protected internal virtual void Paint(SKCanvas canvas, SKRect box) { }
    /// <summary>Paints over the children.</summary>
    protected internal virtual void PaintOver(SKCanvas canvas, SKRect box) { }
    /// <summary>How far the painting reaches beyond the box: shadows, glows.</summary>
    protected internal virtual float Overflow => 0;
    /// <summary>Hides what lies outside; none lets everything be seen.</summary>
    protected internal virtual float? ClipRadius => null;
    internal virtual bool FadesChildren => false;
    /// <summary>Takes away from what the children have painted.</summary>
    internal virtual void FadeChildren(SKCanvas canvas, SKRect box) { }
    /// <summary>The size that the content asks for within a width.</summary>
    protected virtual Vector2 Measure(float width) => Vector2.Zero;

    /// <summary>Gives the children their places.</summary>
    protected virtual void Arrange()
    {
        foreach (var child in EachChild)
        {
            if (child is RectTransform element) element.PlaceByAnchors(_size);
        }
    }

    /// <summary>Its texts may say something else now.</summary>
    protected internal virtual void ReadAgain()
    {
        Relayout();
        Repaint();
    }

    /// <summary>Only its own look has changed.</summary>
    public void Repaint() => Change(Interface.Change.Own);

    private protected virtual void Change(Change change)
    {
        if (IsChanged < change) IsChanged = change;
        Canvas?.MarkChanged();
    }

    internal bool IsPainter { get; }
    /// <summary>Its painting has failed.</summary>
    internal bool IsSpoilt { get; set; }
    internal Change IsChanged { get; set; } = Interface.Change.WithChildren;
    /// <summary>Where its picture was seen last, in the canvas' units.</summary>
    internal SKRect SeenAt { get; set; }

    /// <summary>The size or place may have changed.</summary>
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
        // Whatever comes to stand elsewhere is found and painted anew without being told.
        Canvas?.MarkChanged();
    }

    protected override void OnChildrenChanged()
    {
        Relayout();
        // Who left can't say any more where it was.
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

    /// <summary>The size it wants: its own where it has one, else that of its content.</summary>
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

    /// <summary>For areas whose place follows the shape of the window.</summary>
    protected virtual Frame? FrameIn(Vector2 room) => null;

    internal void PlaceByAnchors(Vector2 room)
    {
        if (FrameIn(room) is { } frame) (_anchorMin, _anchorMax, _pivot, _anchored, _sizeDelta) = frame;
        var span = (_anchorMax - _anchorMin) * room;
        float width = !float.IsNaN(_own.X) ? _own.X : _anchorMin.X != _anchorMax.X ? Math.Max(0, span.X + _sizeDelta.X) : _sizeDelta.X > 0 ? _sizeDelta.X : float.NaN;
        float height = !float.IsNaN(_own.Y) ? _own.Y : _anchorMin.Y != _anchorMax.Y ? Math.Max(0, span.Y + _sizeDelta.Y) : _sizeDelta.Y > 0 ? _sizeDelta.Y : float.NaN;
        if (float.IsNaN(width) || float.IsNaN(height))
        {
            var content = MeasureContent(float.IsNaN(width) ? float.PositiveInfinity : width);
            if (float.IsNaN(width)) width = content.X;
            if (float.IsNaN(height)) height = content.Y;
        }
        var anchor = _anchorMin * room + span * _pivot;
        SetPlace(new(width, height), anchor + _anchored);
    }

    /// <summary>Gives the element a box in its parent, measured from the parent's bottom left.</summary>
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

    /// <summary>The size as it stands, without a layout.</summary>
    internal Vector2 LastSize => _size;

    // ---- Points ----------------------------------------------------------------------------------------------------

    /// <summary>A point of this canvas element, measured from its pivot, as seen from another one.</summary>
    public Vector2 ToElement(Vector2 point, RectTransform other)
    {
        Canvas?.LayOut();
        var world = ToWorld(new Vector3(point, 0));
        var local = other.ToLocal(world);
        return new(local.X, local.Y);
    }

    /// <summary>Whether a point, measured from the pivot, lies in the rectangle.</summary>
    public bool Contains(Vector2 point)
    {
        var corner = -_size * _pivot;
        return point.X >= corner.X && point.Y >= corner.Y && point.X < corner.X + _size.X && point.Y < corner.Y + _size.Y;
    }
}
