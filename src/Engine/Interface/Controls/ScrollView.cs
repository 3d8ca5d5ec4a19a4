using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>
/// A window onto a larger content, its first child. It follows the finger, glides on, gives way a little at the ends and comes back.
/// Positions are normalised: 0 is left and bottom, 1 is right and top.
/// </summary>
public class ScrollView : Mask, IDragHandler, IWheelHandler, IPointerHandler, IMoving
{
    private const float WheelStep = 130, WheelTime = 0.1f;

    private Vector2 _offset, _lastOffset, _velocity, _dragFrom, _grabbed, _target;
    private bool _isDragged, _isGliding, _isHeadingFor;
    private float _glideTime;

    public ScrollView(string name = "") : base(name) => CatchesPointer = true;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public bool IsScrollable { get; set; } = true;
    public bool HasInertia { get; set; } = true;
    /// <summary>The share of its speed that a gliding content keeps after a second.</summary>
    public float Deceleration { get; set; } = 0.08f;
    /// <summary>Seconds in which a content pulled beyond its end comes back; 0 stops it at the end.</summary>
    public float Elasticity { get; set; } = 0.1f;
    /// <summary>How far the content fades out at an end behind which more follows.</summary>
    public float Fade { get; init; }
    /// <summary>Stands still only at multiples of this distance, as pages do; 0 stands anywhere.</summary>
    public Vector2 Snap { get; set; }

    public RectTransform? ScrolledContent => Children.Count > 0 ? Children[0] as RectTransform : null;

    /// <summary>Hears the normalised position after each change.</summary>
    public Signal<Vector2> Scrolled { get; } = new();

    /// <summary>Units a second, of the content.</summary>
    public Vector2 Velocity { get => _velocity; set { _velocity = value; Stir(); } }

    /// <summary>The way of the content from its top left place: x is negative and y positive after scrolling on.</summary>
    public Vector2 Offset
    {
        get { Canvas?.LayOut(); return _offset; }
        set { Canvas?.LayOut(); SetOffset(value); }
    }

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

    /// <summary>Scrolls until an element of the content stands in the middle, or as near to it as the ends allow.</summary>
    public void CenterOn(RectTransform element, float seconds = 0) => HeadFor(_offset - Middle(element), seconds);

    /// <summary>Scrolls only as far as it takes to see an element whole, free of the faded ends.</summary>
    public void Reveal(RectTransform element, float seconds = 0.15f)
    {
        var middle = Middle(element);
        var free = Vector2.Max(Vector2.Zero, (Size - element.Size) / 2 - new Vector2(Math.Max(24, Fade)));
        HeadFor(_offset - new Vector2(Beyond(middle.X, free.X), Beyond(middle.Y, free.Y)), seconds);
    }

    /// <summary>Glides to a place of the content.</summary>
    public void HeadFor(Vector2 offset, float seconds = 0.25f)
    {
        _velocity = default;
        _target = Clamp(offset);
        _isHeadingFor = seconds > 0 && _target != _offset;
        _glideTime = seconds / 3;
        if (_isHeadingFor) Stir();
        else SetOffset(_target);
    }

    private static float Beyond(float distance, float free) => distance > free ? distance - free : distance < -free ? distance + free : 0;

    /// <summary>The way from the middle of the view to that of an element.</summary>
    private Vector2 Middle(RectTransform element)
    {
        var middle = element.ToElement(element.Size * (new Vector2(0.5f) - element.Pivot), this);
        return middle - Size * (new Vector2(0.5f) - Pivot);
    }

    // ---- Hands -----------------------------------------------------------------------------------------------------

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
        // Beyond an end the content follows less and less.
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
        HeadFor(Snap != default ? NearestSnap(from) + step * Snap : from + step * WheelStep, WheelTime * 3);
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
        // A flick goes at most one place on from where the finger began.
        var start = NearestSnap(_dragFrom);
        var goal = NearestSnap(_offset);
        if (goal == start && _velocity.Length() > 400) goal = start + new Vector2(MathF.Sign(_velocity.X) * Snap.X, MathF.Sign(_velocity.Y) * Snap.Y);
        HeadFor(goal);
    }

    // ---- Motion ----------------------------------------------------------------------------------------------------

    private void Stir()
    {
        if (IsPlaced) Host.Current.System<InterfaceSystem>().Move(this);
    }

    bool IMoving.Move(float delta)
    {
        // Hidden, it goes on when it is seen again.
        if (!ActiveInTree) return true;
        if (_isDragged)
        {
            // The speed of the last moments counts when the finger lets go.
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
        _isGliding = _velocity != default || offset != Clamp(offset);
        return _isGliding;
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

    /// <summary>An end fades more the more lies behind it, so that nothing jumps when it comes near.</summary>
    private void FadeAlong(SKCanvas canvas, SKRect box, SKPoint from, SKPoint to, float share, float before, float behind)
    {
        static SKColor Rest(float hidden, float fade) => SKColors.White.WithAlpha((byte)(255 * (1 - Math.Clamp(hidden / fade, 0, 1))));
        share = Math.Min(share, 0.5f);
        using var shader = SKShader.CreateLinearGradient(from, to, [Rest(before, Fade), SKColors.White, SKColors.White, Rest(behind, Fade)], [0, share, 1 - share, 1], SKShaderTileMode.Clamp);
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
            if (!_isDragged && !_isGliding && !_isHeadingFor)
            {
                // The content may have become shorter than where it was scrolled to.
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
