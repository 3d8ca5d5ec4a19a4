/*
 * Plays a looping coaching demonstration over the match. Setup stores the gesture and its points,
 * restarts the clock and poses the picture once; from then on OnLateFrame advances the clock and
 * the fading and poses it again. The looping pose is worked out afresh from _time, so setting the
 * clock is enough to restart or hide the gesture. Pose brings the points onto the canvas and then
 * hands over to PoseKey, PoseSwipe or PoseTap, depending on the device and the state.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Demonstrates a gesture again and again: a tap, a tap and hold, or a swipe. People who play with keys or a gamepad see the key that does
/// the same, large and next to their player. It keeps moving while the game is stopped and waiting for it.
/// </summary>
public sealed class TutorialHand : Component
{
    private const float Large = 132, Released = 1, Pressed = 0.8f, PressTime = 0.4f, HoldTime = 3, Between = 0.5f, FadeTime = 0.25f;
    private const float KeyScale = 1.8f, KeyBeat = 5, BesidePlayer = 120, Chest = 3, AboveHints = 200;
    private const float LiftTime = 0.1f, TrailTime = 0.33f, Rest = 1.5f, SwipeTime = 1 / 3f;
    /// <summary>For how many seconds after a gesture of the user's it doesn't come back.</summary>
    private const float StaysAway = 1;

    private readonly Canvas _hand;
    private readonly Swoosh _trail = new() { Frame = Frame.Fill() };
    private readonly Ripple _ripple = new();
    private readonly Canvas _finger;
    private readonly KeyHint _key = new() { Frame = Frame.Fill() };
    private readonly Canvas _keySheet;
    /// <summary>
    /// The points as Setup received them, on the pitch or on the canvas; _from and _to are the same
    /// points on the canvas, worked out again in each pose.
    /// </summary>
    private (Vector3 From, Vector3 To) _way;
    private bool _isOnPitch;
    private Vector2 _from, _to;
    private HandState _state;
    /// <summary>
    /// _time is the position in the loop in seconds, and negative while the hand stays away. _alpha
    /// moves towards _alphaTo, or towards 0 during that time.
    /// </summary>
    private float _time, _speed = 1, _alpha = 1, _alphaTo = 1;
    private bool _isPaused;

    private TutorialHand()
    {
        // The pivot is the point of the picture that lies on the touched place and stays there
        // while the hand shrinks.
        _hand = new("hand") { Width = Large, Height = Large, Pivot = new(0.38f, 0.94f), Children = [new Picture { Frame = Frame.Fill() }] };
        _finger = new("finger") { Frame = Frame.Fill(), Children = [new Canvas("trail") { Frame = Frame.Fill(), Children = [_trail] }, _ripple.Sheet, _hand] };
        _keySheet = new("key") { Alpha = 0, Children = [_key] };
        Canvas = new("coaching hand") { Enabled = false, TakesPointer = false, TakesKeys = false, SortingOrder = 60, Children = [_finger, _keySheet] };
    }

    public static GameObject Create()
    {
        var hand = new TutorialHand();
        return new("coaching hand") { Components = [hand], Children = [hand.Canvas] };
    }

    public Canvas Canvas { get; }
    public bool IsActive => _state != HandState.None;

    /// <summary>Hides it while the game is paused. Afterwards it continues where it was.</summary>
    public bool Paused
    {
        get => _isPaused;
        set
        {
            _isPaused = value;
            // Disabling the canvas also stops the clock, because OnLateFrame returns early. Ending
            // a pause shows nothing if no gesture is set.
            Canvas.Enabled = IsActive && !value;
        }
    }

    /// <param name="isWorldPos">Whether the position is a point on the pitch. Otherwise it is on the canvas, relative to its centre.</param>
    public void Setup(HandState state, Vector3 pos, bool isWorldPos) => Setup(state, pos, pos, isWorldPos);

    /// <summary>
    /// Starts invisible and fades in, whatever an earlier AlphaLerp has asked for. The speed only
    /// shortens the move of a swipe: 2 halves it to 1/6 s. It has to be above 0, or the hand would
    /// never leave its start.
    /// </summary>
    public void Setup(HandState state, Vector3 posFrom, Vector3 posTo, bool isWorldPos, float posLerpSpeed = 1)
    {
        (_state, _time, _speed, _alpha, _alphaTo) = (state, 0, posLerpSpeed, 0, 1);
        (_way, _isOnPitch) = ((posFrom, posTo), isWorldPos);
        // Enables the canvas through the property, which reads the state, so the state has to be
        // set before.
        Paused = false;
        Pose();
    }

    public void DisableHand()
    {
        // Without this, the end of a pause would show the hand again.
        _state = HandState.None;
        Canvas.Enabled = false;
    }

    /// <summary>Fades it without moving it.</summary>
    public void AlphaLerp(float to) => _alphaTo = to;

    private Vector2 OnCanvas(Vector3 place)
    {
        if (Camera.Main is not { } camera) return default;
        var seen = camera.WorldToViewport(place);
        // The viewport runs from 0 to 1, the canvas from its centre: 0.75 across a canvas 1600
        // wide becomes 400.
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * Canvas.Size;
    }

    protected override void OnLateFrame()
    {
        if (!Canvas.Enabled) return;
        _time += Time.UnscaledDelta;
        // Each frame of a gesture sets the clock back, so the second only runs once the user has
        // finished. Meanwhile the loop is held at its start, where ring and trail are invisible,
        // and the hand fades out.
        if (PlayerInputManager.Instance is { Touches.IsGesturing: true }) _time = -StaysAway;
        _alpha = Geometry.MoveTowards(_alpha, _time < 0 ? 0 : _alphaTo, Time.UnscaledDelta / FadeTime);
        Pose();
    }

    private void Pose()
    {
        // The camera may still be moving.
        (_from, _to) = _isOnPitch ? (OnCanvas(_way.From), OnCanvas(_way.To)) : (new(_way.From.X, _way.From.Y), new(_way.To.X, _way.To.Y));
        bool isKey = Controls.ByKeys;
        (_finger.Alpha, _keySheet.Alpha) = isKey ? (0, _alpha) : (1, 0);
        if (isKey)
        {
            PoseKey();
            return;
        }
        if (_state == HandState.Swipe) PoseSwipe();
        else PoseTap(_state == HandState.TapAndHold);
    }

    private void PoseKey()
    {
        // With no player to stand beside, the key stays where it was last.
        if (PlayerInputManager.Instance is not { CurrentController.GetPlayerComponent: { } player } hands) return;
        var at = OnCanvas(player.Position + Chest * Vector3.UnitY);
        _key.Action = hands.Hints.KeyFor(_state, isLeft: _from.X < at.X) ?? _key.Action;
        (_keySheet.Width, _keySheet.Height) = (_key.PreferredSize().X, _key.PreferredSize().Y);
        // The key's centre may be at most room away from the middle, so that its enlarged half and
        // a margin still fit. The canvas has to be wide enough for that: with a negative room,
        // Math.Clamp below would throw.
        float beat = MathF.Sin(_time * KeyBeat), half = _keySheet.Width * KeyScale / 2, room = Canvas.Size.X / 2 - half - Space.Margin;
        // On the side away from the ball, so that it covers neither ball nor opponent.
        float side = Ball.Instance is { } ball && OnCanvas(ball.Position).X < at.X ? 1 : -1;
        _keySheet.Scale = new(KeyScale * (1 + 0.05f * beat));
        // The second limit keeps the key at least AboveHints above the lower edge: on a canvas 900
        // high, not below -250.
        _keySheet.AnchoredPosition = new(Math.Clamp(at.X + side * (BesidePlayer + half), -room, room), Math.Max(at.Y, AboveHints - Canvas.Size.Y / 2));
    }

    private void PoseTap(bool holds)
    {
        // A tap repeats every 0.8 s, a tap and hold every 0.8 + 3 + 0.5 = 4.3 s.
        float held = holds ? HoldTime : 0, pause = holds ? Between : 0, at = Math.Max(0, _time) % (2 * PressTime + held + pause);
        // Rises to 1, stays there while held and falls again: with a hold, 3.6 s gives 0.5.
        // Math.Min keeps it at 0 during the pause that follows.
        float press = at < PressTime ? at / PressTime : at < PressTime + held ? 1 : 1 - Math.Min(1, (at - PressTime - held) / PressTime);
        Pose(_from, press, _alpha);
        // Clears what a swipe may have left behind.
        _trail.Show(default, default, 0);
        _ripple.Show(_from, at - PressTime);
    }

    // It presses down, accelerates across the pitch and lifts off; then its trail fades.
    private void PoseSwipe()
    {
        // At speed 1 a round takes about 2.66 s. The clamped shares below stay at 0 before their
        // phase and at 1 after it, so the phases need no branches.
        float move = SwipeTime / _speed, at = Math.Max(0, _time) % (PressTime + move + LiftTime + TrailTime + Rest);
        float press = Math.Clamp(at / PressTime, 0, 1), way = Math.Clamp((at - PressTime) / move, 0, 1),
            lift = Math.Clamp((at - PressTime - move) / LiftTime, 0, 1);
        // Squaring makes it accelerate: after half the time it has covered a quarter of the way.
        var place = Vector2.Lerp(_from, _to, way * way);
        Pose(place, press - lift, _alpha * press * (1 - lift));
        // Before the move, the fading alone would give full strength, hence the check of way.
        _trail.Show(_from, place, way > 0 ? 1 - Math.Clamp((at - PressTime - move) / TrailTime, 0, 1) : 0);
        _ripple.Show(_from, at - PressTime);
    }

    private void Pose(Vector2 place, float press, float alpha)
    {
        _hand.AnchoredPosition = place;
        _hand.Scale = new(float.Lerp(Released, Pressed, press));
        _hand.Alpha = Math.Max(0.001f, alpha);
    }

    private sealed class Picture() : RectTransform("picture")
    {
        protected override float Overflow => 24;

        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Hand(box);
    }

    /// <summary>The path of the finger.</summary>
    private sealed class Swoosh() : RectTransform("trail")
    {
        private static readonly SKColor s_color = new(255, 244, 79);
        private Vector2 _from, _to;
        private float _strength;

        public void Show(Vector2 from, Vector2 to, float strength)
        {
            // The first call with strength 0 still has to repaint to erase the line; only further
            // ones are skipped.
            if (strength == 0 && _strength == 0) return;
            (_from, _to, _strength) = (from, to, strength);
            Repaint();
        }

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            if (_strength <= 0 || _from == _to) return;
            // Positions count upwards from the centre, Skia downwards from the top, so Y changes
            // its sign.
            SKPoint from = new(box.MidX + _from.X, box.MidY - _from.Y), to = new(box.MidX + _to.X, box.MidY - _to.Y);
            using var pen = Brush.Pen(s_color.Alpha(_strength), 18);
            pen.StrokeCap = SKStrokeCap.Round;
            canvas.DrawLine(from, to, pen);
        }
    }

    /// <summary>A ring where the finger has touched the screen.</summary>
    private sealed class Ripple
    {
        private const float Length = 0.5f;

        public Canvas Sheet { get; } = new("ripple")
        {
            Width = 150,
            Height = 150,
            Alpha = 0,
            Children = [new Art(static (canvas, box) => canvas.Ring(box.MidX, box.MidY, 66, SKColors.White, 9)) { Frame = Frame.Fill() }],
        };

        public void Show(Vector2 place, float age)
        {
            // A negative age, before the finger is down, hides the ring. At 0.25 s the share is
            // 0.5, which gives half the alpha and a scale of 0.65.
            float share = age / Length;
            Sheet.Alpha = share is >= 0 and < 1 ? 1 - share : 0;
            (Sheet.AnchoredPosition, Sheet.Scale) = (place, new(0.3f + 0.7f * Math.Clamp(share, 0, 1)));
        }
    }
}
