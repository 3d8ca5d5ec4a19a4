using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// A window onto larger content, its first child. It follows the finger, keeps gliding, and gives a little at the ends before springing
/// back. Positions are normalised: 0 is left and bottom, 1 is right and top.
/// </summary>
public class ScrollView : Mask, IDragHandler, IWheelHandler, IPointerHandler, IMoving
{
    /// <summary>How far a notch of the wheel scrolls. What lies in a row, such as cards, is wider than lines are high.</summary>
    private const float WheelStep = 130, WheelStepAcross = 2 * WheelStep;
    private const float WheelTime = 0.1f;

    private Vector2 _offset, _lastOffset, _velocity, _dragFrom, _grabbed, _target;
    private bool _isDragged, _isMoving, _isHeadingFor;
    private float _glideTime;

    public ScrollView(string name = "") : base(name) => CatchesPointer = true;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public bool IsScrollable { get; set; } = true;
    public bool HasInertia { get; set; } = true;
    /// <summary>The fraction of its speed that gliding content keeps after one second.</summary>
    public float Deceleration { get; set; } = 0.08f;
    /// <summary>Seconds that content pulled beyond its end takes to spring back; 0 stops it at the end.</summary>
    public float Elasticity { get; set; } = 0.1f;
    /// <summary>Length over which the content fades out at an end, if there is more beyond it.</summary>
    public float Fade { get; init; }
    /// <summary>Comes to rest only at multiples of this distance, like pages; 0 allows any position.</summary>
    public Vector2 Snap { get; set; }

    public RectTransform? ScrolledContent => Children.Count > 0 ? Children[0] as RectTransform : null;

    /// <summary>Raised after each change, with the normalised position.</summary>
    public Signal<Vector2> Scrolled { get; } = new();

    /// <summary>Of the content, in units per second.</summary>
    public Vector2 Velocity { get => _velocity; set { _velocity = value; Stir(); } }

    /// <summary>Offset of the content from its top-left position: scrolling on makes x negative and y positive.</summary>
    public Vector2 Offset
    {
        get { Canvas?.LayOut(); return _offset; }
        set { Canvas?.LayOut(); SetOffset(value); }
    }

    /// <summary>How far the content still has to glide to the position it is heading for.</summary>
    public Vector2 Ahead => _isHeadingFor ? _target - _offset : default;

    /// <summary>How much of the content is hidden.</summary>
    public Vector2 Hidden => Vector2.Max(Vector2.Zero, (ScrolledContent?.Size ?? default) - Size);

    public Vector2 NormalizedPosition
    {
        get
        {
            var hidden = Hidden;
            return new(hidden.X > 0 ? -_offset.X / hidden.X : 0, hidden.Y > 0 ? 1 - _offset.Y / hidden.Y : 1);
        }
        set
        {
            var hidden = Hidden;
            _velocity = default;
            _isHeadingFor = false;
            SetOffset(new(-value.X * hidden.X, (1 - value.Y) * hidden.Y));
        }
    }

    /// <summary>Scrolls until an element of the content is in the middle, or as close to it as the ends allow.</summary>
    public void CenterOn(RectTransform element, float seconds = 0) => HeadFor(_offset - Middle(element), seconds);

    /// <summary>Scrolls only as far as needed to show an element completely, clear of the faded ends.</summary>
    public virtual void Reveal(RectTransform element, float seconds = 0.15f)
    {
        // On its way to another position, what counts is whether the element will be visible there.
        var from = _isHeadingFor ? _target : _offset;
        var middle = Middle(element) + from - _offset;
        var beyond = new Vector2(Beyond(middle.X, Free(Size.X - element.Size.X)), Beyond(middle.Y, Free(Size.Y - element.Size.Y)));
        if (!_isHeadingFor || beyond != default) HeadFor(from - beyond, seconds);
    }

    /// <summary>Glides to a position in the content.</summary>
    public void HeadFor(Vector2 offset, float seconds = 0.25f)
    {
        _velocity = default;
        _target = Clamp(offset);
        _isHeadingFor = seconds > 0 && _target != _offset;
        _glideTime = seconds / 3;
        if (_isHeadingFor) Stir();
        else SetOffset(_target);
    }

    /// <summary>How far from the middle an element may be, for the space around it. A larger one only has to fill the view.</summary>
    private float Free(float space) => space < 0 ? -space / 2 : Math.Max(0, space / 2 - Math.Max(24, Fade));

    private static float Beyond(float distance, float free) => distance > free ? distance - free : distance < -free ? distance + free : 0;

    /// <summary>The offset from the middle of the view to that of an element.</summary>
    private Vector2 Middle(RectTransform element)
    {
        var middle = element.ToElement(element.Size * (new Vector2(0.5f) - element.Pivot), this);
        return middle - Size * (new Vector2(0.5f) - Pivot);
    }

    // ---- Input -----------------------------------------------------------------------------------------------------

    public virtual void OnPointerDown(Pointer pointer)
    {
        _velocity = default;
        _isHeadingFor = false;
    }

    public virtual void OnBeginDrag(Pointer pointer)
    {
        if (!IsScrollable) return;
        _isDragged = true;
        _isHeadingFor = false;
        _dragFrom = _lastOffset = _offset;
        _grabbed = Pointer.At(this, pointer.PressedAt);
        Stir();
    }

    public virtual void OnDrag(Pointer pointer)
    {
        if (!_isDragged) return;
        var wanted = _dragFrom + Allowed(pointer.In(this) - _grabbed);
        var within = Clamp(wanted);
        // Beyond an end, the content follows with growing resistance.
        SetOffset(new(within.X + Stretch(wanted.X - within.X, Size.X), within.Y + Stretch(wanted.Y - within.Y, Size.Y)));
    }

    public virtual void OnEndDrag(Pointer pointer)
    {
        _isDragged = false;
        if (!HasInertia) _velocity = default;
        if (Snap != default) HeadForSnap();
        Stir();
    }

    public virtual void OnWheel(Pointer pointer)
    {
        if (!IsScrollable) return;
        var step = Vertical ? new Vector2(0, -pointer.Wheel) : new(pointer.Wheel, 0);
        var from = _isHeadingFor ? _target : _offset;
        HeadFor(Snap != default ? NearestSnap(from) + step * Snap : from + step * (Vertical ? WheelStep : WheelStepAcross), WheelTime * 3);
    }

    private float Stretch(float beyond, float size) => Elasticity <= 0 || size <= 0 ? 0 : beyond / (1 + MathF.Abs(beyond) * 1.8f / size);

    private Vector2 Allowed(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    private Vector2 Clamp(Vector2 offset)
    {
        var hidden = Hidden;
        return new(Math.Clamp(offset.X, -hidden.X, 0), Math.Clamp(offset.Y, 0, hidden.Y));
    }

    // ---- Snapping --------------------------------------------------------------------------------------------------

    private Vector2 NearestSnap(Vector2 offset) =>
        new(Snap.X > 0 ? MathF.Round(offset.X / Snap.X) * Snap.X : offset.X, Snap.Y > 0 ? MathF.Round(offset.Y / Snap.Y) * Snap.Y : offset.Y);

    private void HeadForSnap()
    {
        // A flick moves at most one page from where the drag began.
        var start = NearestSnap(_dragFrom);
        var goal = NearestSnap(_offset);
        if (goal == start && _velocity.Length() > 400) goal = start + new Vector2(MathF.Sign(_velocity.X) * Snap.X, MathF.Sign(_velocity.Y) * Snap.Y);
        HeadFor(goal);
    }

    // ---- Motion ----------------------------------------------------------------------------------------------------

    private void Stir()
    {
        if (!IsPlaced) return;
        // From now until it has come to rest, layout leaves the offset alone, even beyond an end.
        _isMoving = true;
        Host.Current.System<InterfaceSystem>().Move(this);
    }

    bool IMoving.Move(float delta) => _isMoving = MoveOn(delta);

    private bool MoveOn(float delta)
    {
        // While hidden it waits, and continues when it is visible again.
        if (!ActiveInTree) return true;
        if (_isDragged)
        {
            // The average speed of the last moments applies when the finger is released.
            _velocity = Vector2.Lerp(_velocity, (_offset - _lastOffset) / delta, 0.35f);
            _lastOffset = _offset;
            return true;
        }
        _lastOffset = _offset;
        if (_isHeadingFor)
        {
            var next = Vector2.Lerp(_offset, _target, 1 - MathF.Exp(-delta / _glideTime));
            _isHeadingFor = Vector2.Distance(next, _target) > 0.5f;
            SetOffset(_isHeadingFor ? next : _target);
            return _isHeadingFor;
        }
        var end = Clamp(_offset);
        var offset = new Vector2(Glide(_offset.X, end.X, ref _velocity.X, delta), Glide(_offset.Y, end.Y, ref _velocity.Y, delta));
        SetOffset(offset);
        return _velocity != default || offset != Clamp(offset);
    }

    private float Glide(float offset, float end, ref float velocity, float delta)
    {
        if (offset != end)
        {
            float back = Elasticity > 0 ? Geometry.SmoothDamp(offset, end, ref velocity, Elasticity, delta) : end;
            if (MathF.Abs(back - end) > 0.5f) return back;
            velocity = 0;
            return end;
        }
        velocity *= MathF.Pow(Deceleration, delta);
        if (MathF.Abs(velocity) < 8) velocity = 0;
        return offset + velocity * delta;
    }

    private void SetOffset(Vector2 offset)
    {
        if (offset == _offset) return;
        _offset = offset;
        Relayout();
        Scrolled.Raise(NormalizedPosition);
    }

    // ---- Fading ends -----------------------------------------------------------------------------------------------

    internal override bool FadesChildren => Fade > 0 && Hidden != default;

    internal override void FadeChildren(SKCanvas canvas, SKRect box)
    {
        var hidden = Hidden;
        if (hidden.Y > 0) FadeAlong(canvas, box, new(0, box.Top), new(0, box.Bottom), Fade / box.Height, _offset.Y, hidden.Y - _offset.Y);
        if (hidden.X > 0) FadeAlong(canvas, box, new(box.Left, 0), new(box.Right, 0), Fade / box.Width, -_offset.X, hidden.X + _offset.X);
    }

    /// <summary>An end fades more the more content lies beyond it, so that nothing jumps as the end approaches.</summary>
    private void FadeAlong(SKCanvas canvas, SKRect box, SKPoint from, SKPoint to, float share, float before, float behind)
    {
        static SKColor Rest(float hidden, float fade) => SKColors.White.WithAlpha((byte)(255 * (1 - Math.Clamp(hidden / fade, 0, 1))));
        share = Math.Min(share, 0.5f);
        using var shader = SKShader.CreateLinearGradient(from, to, [Rest(before, Fade), SKColors.White, SKColors.White, Rest(behind, Fade)],
            [0, share, 1 - share, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(box, paint);
    }

    // ---- Layout ----------------------------------------------------------------------------------------------------

    protected override void Arrange()
    {
        if (ScrolledContent is { } content)
        {
            var wanted = content.Wanted(Horizontal ? float.PositiveInfinity : LastSize.X);
            var size = new Vector2(Horizontal ? Math.Max(wanted.X, LastSize.X) : LastSize.X, Vertical ? Math.Max(wanted.Y, LastSize.Y) : LastSize.Y);
            if (!_isMoving)
            {
                // The content may have become shorter than the current scroll offset.
                var hidden = size - LastSize;
                _offset = new(Math.Clamp(_offset.X, -hidden.X, 0), Math.Clamp(_offset.Y, 0, hidden.Y));
            }
            content.PlaceInBox(_offset.X, LastSize.Y - size.Y + _offset.Y, size.X, size.Y);
        }
        for (int i = 1; i < Children.Count; i++)
        {
            if (Children[i] is RectTransform element) element.PlaceByAnchors(LastSize);
        }
    }
}
