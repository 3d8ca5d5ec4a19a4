using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The coach's speech bubble: as large as its text, and next to the point it refers to. If it is opened by a click, it stops the game until
/// it is closed again.
/// </summary>
public sealed class PratciseBubble : GameWindow
{
    private const float Widest = 1184, OneLine = 640, Room = 70, Tail = 42, Step = 20;
    internal const float WidestLine = Widest - Room;
    /// <summary>How far its tail leans away from the middle.</summary>
    private const float Lean = 24;
    private const string EmptyCaps = "EMPTY";

    private readonly SpeechBubble _body = new("", "", Palette.Primary) { Frame = Frame.Fill() };
    private readonly Canvas _place;
    private TimeHold? _hold;
    private Vector2 _anchoredPos, _wanted, _settledIn;
    private Text _source;
    private PlayStyle _wordedFor;
    /// <summary>The frame in which another device last changed its words.</summary>
    private int _rewordedIn = -1;
    private PratciseBubbleDirection _dir;
    private float _shown;
    private bool _isOpening, _autoTurn = true;

    private PratciseBubble(int order)
    {
        _body.Words.Style = Lettering.Lead.At(28);
        _place = new("bubble") { Pivot = Vector2.Zero, Children = [_body] };
        MainCanvas = new("coach") { Enabled = false, TakesPointer = false, TakesKeys = false, SortingOrder = order, LeastWidth = Sizes.PlayWidth, Children = [_place] };
    }

    public static GameObject Create(string name, int order)
    {
        var bubble = new PratciseBubble(order);
        return new(name) { Components = [bubble], Children = [bubble.MainCanvas!] };
    }

    /// <summary>What can cover the pitch.</summary>
    internal RectTransform Body => _body;
    /// <summary>Whether it stays where it was put, even if it covers something there.</summary>
    internal bool IsFixed { get; set; }
    /// <summary>Whether it is appearing or disappearing.</summary>
    public bool Animating { get; private set; }
    /// <summary>Whether it can be read; false as soon as it starts to disappear.</summary>
    public bool IsOpen => !IsHidden && (_isOpening || !Animating);
    /// <summary>How many times it has been shown with its current text.</summary>
    public int ShowCounter { get; private set; }
    public bool IsSwipeMode { get; private set; }
    /// <summary>Called after a click has closed it.</summary>
    public Action? Closed { get; set; }

    /// <summary>Sets the text and position of the bubble without showing it. The text follows the device while it is shown.</summary>
    /// <param name="anchoredPos">Relative to the centre of the screen.</param>
    /// <param name="autoTurn">Makes it grow from the point towards the centre, whatever direction is given, and hides its tail.</param>
    public void Setup(Text text, Vector2 anchoredPos, bool autoTurn = true, PratciseBubbleDirection dir = PratciseBubbleDirection.LeftBottom,
        bool centerText = false, bool swipeMode = false)
    {
        (IsSwipeMode, ShowCounter, _anchoredPos, _autoTurn) = (swipeMode, 0, anchoredPos, autoTurn);
        _dir = autoTurn ? Towards(anchoredPos) : dir;
        (_source, _wordedFor) = (text, Controls.Now);
        var words = _body.Words;
        words.Text = text.Read() is { Length: > 0 } read ? read : EmptyCaps;
        words.Align = centerText ? TextAlign.Center : TextAlign.Left;
        float width = MathF.Min(Widest, words.PreferredWidth + Room);
        float tall = _body.PreferredSize(width).Y;
        // There is more often room for two short lines than for a long one.
        if (width is > OneLine and < Widest && !words.Text.Read().Contains('\n', StringComparison.Ordinal)) tall = _body.PreferredSize(width * 0.6f).Y;
        // As narrow as possible, so that no single word is left on the last line.
        while (width > 2 * Room && _body.PreferredSize(width - Step).Y <= tall) width -= Step;
        var size = new Vector2(width, tall);
        (_place.Width, _place.Height) = (size.X, size.Y);
        (_wanted, _settledIn, _body.TailAt) = (Place(anchoredPos, size), default, IsAtEnd(_dir) ? 0.9f : 0.1f);
        _place.AnchoredPosition = _wanted;
    }

    /// <summary>Moves it to where it covers nothing, as close to its position as possible. Only there does its tail point at anything.</summary>
    private void Settle()
    {
        if (MainCanvas!.Size == _settledIn) return;
        _settledIn = MainCanvas.Size;
        var place = IsFixed ? _wanted : FreeSpace.For(MainCanvas, new(_place.Width, _place.Height), _wanted);
        _place.AnchoredPosition = place;
        _body.Tail = _autoTurn || place != _wanted ? BubbleTail.None : TailOf(_dir);
    }

    public void UpdateText(Text newText) => Setup(newText, _anchoredPos, _autoTurn, _dir);

    /// <summary>
    /// Whether the user only presses to continue, but on another device than before, for which the coach's words have changed. If he already
    /// runs or kicks, he needs no explanation.
    /// </summary>
    public bool HasToBeReadAgain => Input.IsPressed(PlayKeys.GoOn) && FollowDevice();

    /// <summary>Words the text for the device in use. Returns whether that has changed it in this frame, so that the user can't have read it yet.</summary>
    private bool FollowDevice()
    {
        if (!IsHidden && _wordedFor != Controls.Now)
        {
            var before = _body.Words.Text;
            UpdateText(_source);
            if (_body.Words.Text != before) _rewordedIn = Time.Frame;
        }
        return _rewordedIn == Time.Frame;
    }

    private static PratciseBubbleDirection Towards(Vector2 point) => (MathF.Sign(point.X), MathF.Sign(point.Y)) switch
    {
        (0, 0) => PratciseBubbleDirection.Center,
        (0, < 0) => PratciseBubbleDirection.CenterTop,
        (0, > 0) => PratciseBubbleDirection.CenterBottom,
        ( < 0, <= 0) => PratciseBubbleDirection.LeftBottom,
        ( < 0, _) => PratciseBubbleDirection.LeftTop,
        (_, <= 0) => PratciseBubbleDirection.RightBottom,
        _ => PratciseBubbleDirection.RightTop,
    };

    private Vector2 Place(Vector2 point, Vector2 size) => point - size * _dir switch
    {
        PratciseBubbleDirection.LeftBottom or PratciseBubbleDirection.BottomLeft => Vector2.Zero,
        PratciseBubbleDirection.RightBottom or PratciseBubbleDirection.BottomRight => Vector2.UnitX,
        PratciseBubbleDirection.LeftTop or PratciseBubbleDirection.TopLeft => Vector2.UnitY,
        PratciseBubbleDirection.RightTop or PratciseBubbleDirection.TopRight => Vector2.One,
        PratciseBubbleDirection.CenterTop => new(0.5f, 0),
        PratciseBubbleDirection.CenterBottom => new(0.5f, 1),
        _ => new(0.5f),
    } + _dir switch
    {
        // The tail ends at the point.
        PratciseBubbleDirection.LeftBottom or PratciseBubbleDirection.LeftTop => new(Tail, 0),
        PratciseBubbleDirection.RightBottom or PratciseBubbleDirection.RightTop => new(-Tail, 0),
        PratciseBubbleDirection.BottomLeft or PratciseBubbleDirection.BottomRight => new(0, Tail),
        PratciseBubbleDirection.TopLeft => new(0, -Tail),
        PratciseBubbleDirection.TopRight => new(size.X * 0.1f - Lean, -Tail),
        _ => Vector2.Zero,
    };

    private static BubbleTail TailOf(PratciseBubbleDirection dir) => dir switch
    {
        PratciseBubbleDirection.LeftBottom or PratciseBubbleDirection.LeftTop => BubbleTail.Left,
        PratciseBubbleDirection.RightBottom or PratciseBubbleDirection.RightTop => BubbleTail.Right,
        PratciseBubbleDirection.BottomLeft or PratciseBubbleDirection.BottomRight => BubbleTail.Down,
        PratciseBubbleDirection.TopLeft or PratciseBubbleDirection.TopRight => BubbleTail.Up,
        _ => BubbleTail.None,
    };

    /// <summary>Whether the tail is at the lower or right end of its edge.</summary>
    private static bool IsAtEnd(PratciseBubbleDirection dir) =>
        dir is PratciseBubbleDirection.LeftBottom or PratciseBubbleDirection.RightBottom
            or PratciseBubbleDirection.BottomRight or PratciseBubbleDirection.TopRight;

    // ---- Showing and hiding ----------------------------------------------------------------------------------------

    public override void Show()
    {
        ShowCounter++;
        base.Show();
        (Animating, _isOpening) = (true, true);
        Pose();
    }

    public override void Hide()
    {
        base.Hide();
        Release();
        _shown = 0;
    }

    /// <summary>Opens it and stops the game, or closes it and lets the game continue.</summary>
    public void Clicked()
    {
        if (Animating) return;
        if (IsHidden)
        {
            _hold = Time.Hold(this);
            Show();
            return;
        }
        Release();
        (Animating, _isOpening) = (true, false);
    }

    /// <summary>Hides it immediately and lets the game continue.</summary>
    public void ForceHide()
    {
        if (!IsHidden) Hide();
    }

    private void Release()
    {
        Animating = false;
        _hold?.Dispose();
        _hold = null;
    }

    protected override void OnFrame()
    {
        FollowDevice();
        if (!Animating) return;
        _shown = Geometry.MoveTowards(_shown, _isOpening ? 1 : 0, Time.UnscaledDelta / (_isOpening ? Timing.WindowIn : Timing.WindowOut));
        Pose();
        if (_shown == 1) Animating = false;
        if (_shown > 0) return;
        Hide();
        Closed?.Invoke();
    }

    /// <summary>When it opens, the camera may just have cut to another view.</summary>
    public override int Order => CameraBrain.Moves + 1;

    protected override void OnLateFrame()
    {
        if (!IsHidden) Settle();
    }

    private void Pose()
    {
        _place.Alpha = MathF.Max(0.001f, Math.Min(1, _shown * 2));
        _place.Scale = new(float.Lerp(0.9f, 1, _isOpening ? Timing.Spring(_shown) : _shown));
    }

    protected override void OnDisabled() => Release();
}
