using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Player;

/// <summary>
/// The input of a scripted player. It reaches the game only through keyboard, mouse or touch, and sees positions only as they appear on
/// the screen.
/// </summary>
public sealed class Fingers : HostSystem
{
    private const int Thumb = 1, Pointer = 2;
    private const float Dead = 0.38f;
    /// <summary>Keys have eight directions; the game works out who is meant.</summary>
    private const float KeyStep = 24;
    private static readonly (Key Key, Vector2 Way)[] s_keys =
    [
        (Key.D, Vector2.UnitX), (Key.A, -Vector2.UnitX), (Key.W, Vector2.UnitY), (Key.S, -Vector2.UnitY),
    ];

    private readonly List<(int Frame, Action Step)> _later = [];
    private bool _isThumbDown;

    public Way Way { get; set; }

    /// <summary>Precision and reaction time.</summary>
    public Skill Skill { get; set; } = Skill.Sure;
    /// <summary>Clicking a player is easier than shooting at him.</summary>
    private const float Tapped = 0.12f;
    private Vector3? _slip;

    /// <summary>The error of the next kick, from -1 to 1: power, height and direction. It must not affect the game's own random numbers.</summary>
    private Vector3 Slip => _slip ??= new(ShowChance.Range(-1f, 1f), ShowChance.Range(-1f, 1f), ShowChance.Range(-1f, 1f));

    /// <summary>His actual aim, including the error, until his next kick.</summary>
    private Vector3 Missed(Vector3 place, float share = 1)
    {
        if (Skill.Scatter == 0 || GameBase.Current.ControlledPlayer is not { } me) return place;
        float off = Vector3.Distance(place, me.Position) * Skill.Scatter * share;
        return place + new Vector3(0, Slip.Y * off / 2, Slip.Z * off);
    }

    /// <summary>An action is still in progress.</summary>
    public bool IsBusy => _later.Count > 0;

    private static InputState Input => Host.Current.Input;
    private static int Frame => Host.Current.Clock.Frame;

    protected override void OnLayout()
    {
        Charge();
        while (_turns.TryPeek(out var turn) && turn.Frame <= Frame) Steer(_turns.Dequeue().Push);
        for (int i = 0; i < _later.Count; i++)
        {
            if (_later[i].Frame > Frame) continue;
            _later[i].Step();
            _later.RemoveAt(i--);
        }
    }

    private void After(int frames, Action step) => _later.Add((Frame + frames, step));

    // ---- Keys ------------------------------------------------------------------------------------------------------

    /// <summary>Whether he plays with keys or a gamepad.</summary>
    private bool ByKeys => Way is Way.Keys or Way.Pad;
    /// <summary>Whether he makes gestures on the pitch. Keys and gamepad are played the same, whatever the setting for mouse and finger.</summary>
    public bool Swipes => !ByKeys && Settings.Swipe;

    public void Press(Key key, int frames = 3)
    {
        Report(key, true);
        After(frames, () => Report(key, false));
    }

    /// <summary>On a gamepad, the button that does the same.</summary>
    private void Report(Key key, bool down) => Input.ReportKey(Way != Way.Pad ? key : key switch
    {
        Key.K => Key.PadWest,
        Key.L => Key.PadRightShoulder,
        Key.Escape => Key.PadEast,
        _ => Key.PadSouth,
    }, down);

    /// <summary>Presses a match button on the keyboard or the screen. Returns false with gestures, which have no buttons.</summary>
    private bool Press(ControlButton button, Key key, int frames)
    {
        if (ByKeys) Press(key, frames);
        else if (!Swipes) Tap(Place(button.Face), frames);
        return !Swipes;
    }

    /// <summary>The longer it is held, the farther the ball goes.</summary>
    public bool HoldPass(int frames) => Press(Controls.PassButton, Key.J, frames);
    public bool PressSlide() => Press(Controls.SpecialButton, Key.L, 4);

    // ---- Running ---------------------------------------------------------------------------------------------------

    private const int SwaysFor = 45;
    private readonly Queue<(int Frame, Vector2 Push)> _turns = [];
    private float _sway;
    private int _swaysUntil;

    /// <summary>Runs towards a position on the pitch, as well as he can.</summary>
    public void RunTo(Vector3 place)
    {
        if (Skill.Late == 0)
        {
            TurnTo(place);
            return;
        }
        if (Frame >= _swaysUntil) (_sway, _swaysUntil) = (ShowChance.Range(-Skill.Sways, Skill.Sways), Frame + SwaysFor);
        var (sin, cos) = MathF.SinCos(_sway * Geometry.Radians);
        var push = Towards(place);
        _turns.Enqueue((Frame + Skill.Late, new(push.X * cos - push.Y * sin, push.X * sin + push.Y * cos)));
    }

    /// <summary>Stops running, as soon as he can.</summary>
    public void Stop() => _turns.Enqueue((Frame + Skill.Late, Vector2.Zero));

    private void TurnTo(Vector3 place)
    {
        _turns.Clear();
        Steer(Towards(place));
    }

    private static Vector2 Towards(Vector3 place)
    {
        if (GameBase.Current.ControlledPlayer is not { } me || Camera.Main is not { } camera) return default;
        var ahead = Vector3.Normalize(camera.Object.Forward with { Y = 0 });
        var right = camera.Object.Right;
        var to = place - me.Position;
        var push = new Vector2(Vector3.Dot(to, right), Vector3.Dot(to, ahead));
        return push.LengthSquared() > 0 ? Vector2.Normalize(push) : push;
    }

    /// <summary>Releases the direction input.</summary>
    public void Drop()
    {
        _turns.Clear();
        (_isThumbDown, _kept) = (false, null);
        Input.ReleaseAll();
    }

    public void LetGo()
    {
        _turns.Clear();
        Steer(Vector2.Zero);
    }

    /// <param name="push">Right and up on the screen.</param>
    public void Steer(Vector2 push)
    {
        if (Way == Way.Pad)
        {
            Input.ReportStick(push);
            return;
        }
        if (Way == Way.Keys)
        {
            foreach (var (key, direction) in s_keys) Input.ReportKey(key, Vector2.Dot(push, direction) > Dead);
            return;
        }
        if (push == Vector2.Zero && !_isThumbDown) return;
        // He has won the ball, so he lifts the pointer from his opponent before he grabs the stick.
        if (LiftsPointer()) return;
        int finger = Way == Way.Mouse ? 0 : Thumb;
        // A mouse can only do one thing at a time.
        if (finger == Free && (IsBusy || (_power >= 0 && !Swipes))) return;
        var stick = Stick();
        var at = stick.Middle + push * stick.Reach;
        if (!_isThumbDown) Report(finger, TouchPhase.Began, stick.Middle);
        else if (push == Vector2.Zero) Report(finger, TouchPhase.Ended, at);
        else Report(finger, TouchPhase.Moved, at);
        _isThumbDown = push != Vector2.Zero;
    }

    private (Vector2 Middle, float Reach) _stick;

    /// <summary>The stick's position at rest.</summary>
    private (Vector2 Middle, float Reach) Stick()
    {
        if (_isThumbDown || Find.Any<StickImage>() is not { } stick || stick.Canvas is not { } canvas) return _stick;
        var middle = stick.Size * (new Vector2(0.5f) - stick.Pivot);
        return _stick = (canvas.ToScreen(middle, stick), stick.Width / 2 * canvas.PixelsPerUnit);
    }

    private static void Report(int finger, TouchPhase phase, Vector2 at)
    {
        if (finger == 0) Input.ReportMouse(at);
        Input.ReportFinger(finger, phase, at);
    }

    // ---- Kicking ---------------------------------------------------------------------------------------------------

    private const int FullBar = 120;
    private float _power = -1;
    private int _heldSince;

    /// <summary>Holds the shoot key or button until the bar shows enough power.</summary>
    public void Shoot(float power)
    {
        if (_power >= 0) return;
        int way = PressesWithSteeringHand ? LeaveStick() : 0;
        (_power, _heldSince, _slip) = (Math.Clamp(power + Slip.X * Skill.Scatter, 0, 1), Frame + way, null);
        if (way > 0) After(way, () => Hold(Controls.ShootButton, Key.K, true));
        else Hold(Controls.ShootButton, Key.K, true);
    }

    private bool PressesWithSteeringHand => Way == Way.Mouse && !Swipes;

    /// <summary>Returns the number of frames before another button can be pressed.</summary>
    private int LeaveStick()
    {
        const int way = 2;
        if (!_isThumbDown) return 0;
        LetGo();
        return way;
    }

    private void Hold(ControlButton button, Key key, bool down)
    {
        if (ByKeys || Swipes) Report(key, down);
        else Report(Free, down ? TouchPhase.Began : TouchPhase.Ended, Place(button.Face));
    }

    private ControlButton? _kept;

    /// <summary>Holds or releases a button while he keeps running.</summary>
    private void Keep(ControlButton button, Key key, bool down)
    {
        if (down == (_kept == button)) return;
        _kept = down ? button : null;
        if (Way != Way.Touch) Report(key, down);
        else Report(Pointer, down ? TouchPhase.Began : TouchPhase.Ended, Place(button.Face));
    }

    private static PlayerInputManager Controls => PlayerInputManager.Instance!;
    private ControlButton Special => Swipes ? Controls.SwipeSpecialButton : Controls.SpecialButton;

    /// <summary>
    /// With the mouse, he grabs the stick first, because the game hides it from those who begin with keys. He can't while a lesson waits for the sprint.
    /// </summary>
    public void Sprint(bool on) => Keep(Special, Key.L, on && (Way != Way.Mouse || _isThumbDown || Time.IsHeld));

    /// <summary>After his reaction time.</summary>
    public void Trick()
    {
        if (IsBusy) return;
        After(Skill.Late, () =>
        {
            if (Way != Way.Touch) Press(Key.L, 4);
            else Tap(Place(Special.Face));
        });
    }

    /// <summary>Goes for the ball or for the opponent who has it.</summary>
    public void WinBall()
    {
        var ball = Ball.Instance!;
        if (!Swipes) Keep(Controls.ShootButton, Key.K, ball.HasOwner);
        else if (Press(ball)) return;
        if (ball.HasOwner) return;
        // He waits where it will land.
        if (ball.CanBeFocused || !ball.IsMoving) RunTo(ball.Position);
        else if (Vector3.Distance(GameBase.Current.ControlledPlayer!.Position, ball.Target) > Near) RunTo(ball.Target);
        else Stop();
    }

    private const float Near = 2;
    private bool _presses;

    /// <summary>With gestures the pointer is held down on the opponent with the ball.</summary>
    private bool Press(Ball ball)
    {
        if (!ball.HasOwner && !_presses) return false;
        if (!_presses) LetGo();
        // Held still: a pointer that follows him would be a swipe.
        if (ball.HasOwner != _presses) Report(Free, ball.HasOwner ? TouchPhase.Began : TouchPhase.Ended, Seen(ball.Position));
        _presses = ball.HasOwner;
        return true;
    }

    private bool LiftsPointer()
    {
        if (!_presses) return false;
        _presses = false;
        Report(Free, TouchPhase.Ended, Seen(Ball.Instance!.Position));
        return true;
    }

    /// <summary>As a goalkeeper: dives to where the ball will be.</summary>
    public void Dive(Vector3 place)
    {
        if (IsBusy) return;
        bool isRight = Vector3.Dot(place - GameBase.Current.ControlledPlayer!.Position, Camera.Main!.Object.Right) > 0;
        // On a gamepad, the button that shoots is to the left of the one that passes.
        if (ByKeys) Press(isRight != (Way == Way.Pad) ? Key.K : Key.J);
        else if (Swipes) Tap(place);
        else Tap(Place((isRight ? Controls.JumpRightButton : Controls.JumpLeftButton)!.Face));
    }

    private static Vector2 Place(Engine.Interface.RectTransform element) =>
        element.Canvas!.ToScreen(element.Size * (new Vector2(0.5f) - element.Pivot), element);

    private void Charge()
    {
        // The bar restarts in the frame after the press.
        if (_power < 0 || Frame < _heldSince + 3 || PlayerInputManager.Instance is not { } hands) return;
        // He lets go in the middle of the green part.
        if (Skill.Reads && hands.PowerBooster?.Bar.Good is { To: > 0 } good) _power = (good.From + good.To) / 2;
        // If no bar is filling, someone else has the ball by now.
        if ((hands.PowerBooster?.ShotPower ?? 1) < _power && Frame < _heldSince + FullBar) return;
        _power = -1;
        Hold(hands.ShootButton, Key.K, false);
    }

    private static float Beside(Vector3 place)
    {
        var me = GameBase.Current.ControlledPlayer!;
        return MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(me.Object.Forward), Geometry.YawOf(place - me.Position)));
    }

    /// <summary>In open play: turns towards a target and shoots.</summary>
    public void ShootAt(Vector3 place, float power)
    {
        if (IsBusy || _power >= 0) return;
        if (!Swipes) place = Missed(place);
        if (Swipes)
        {
            Swipe(Ball.Instance!.Position, place, Hard(power));
        }
        // He cannot turn while the game is waiting for his shot.
        else if (Beside(place) > 10 && !Time.IsHeld)
        {
            TurnTo(place);
        }
        else
        {
            TurnTo(place);
            Shoot(power);
        }
    }

    /// <summary>For a player who cannot run: turns towards a target, then shoots.</summary>
    public void TurnAndShoot(Vector3 place, float power)
    {
        // He turns on between two looks, so a slow player would never meet a narrow target.
        float exact = 2.2f + 0.3f * Skill.Looks;
        if (IsBusy || _power >= 0) return;
        if (!Swipes) place = Missed(place);
        if (Swipes)
        {
            Swipe(Ball.Instance!.Position, place, Hard(power));
        }
        else if (Beside(place) > exact)
        {
            // Keys have eight directions: he turns past the target and releases on the way.
            var me = GameBase.Current.ControlledPlayer!;
            float turn = Geometry.AngleBetween(Geometry.YawOf(me.Object.Forward), Geometry.YawOf(place - me.Position));
            TurnTo(Way == Way.Keys ? me.Position + Vector3.Transform((place - me.Position) with { Y = 0 }, Geometry.Yaw(MathF.CopySign(45, turn))) : place);
        }
        else
        {
            LetGo();
            Shoot(power);
        }
    }

    /// <summary>The number of frames a swipe of this power takes.</summary>
    private static int Hard(float power) => (int)float.Lerp(26, 7, Math.Clamp(power, 0, 1));

    /// <summary>Passes to a team-mate. Returns whether the pass has been played.</summary>
    public bool PassTo(Vector3 place)
    {
        if (IsBusy) return false;
        if (Swipes)
        {
            Tap(Missed(place, Tapped));
            _slip = null;
            return true;
        }
        if (Beside(place) > (Way == Way.Keys ? KeyStep : 10))
        {
            TurnTo(place);
            return false;
        }
        LetGo();
        if (PressesWithSteeringHand) After(2, () => Tap(Place(Controls.PassButton.Face), 20));
        else Press(Key.J, 20);
        return true;
    }

    /// <summary>At a set piece: turns the arrow towards a target. Returns whether it points there.</summary>
    public bool Aim(Vector3 place, float elevation)
    {
        place = Missed(place);
        if (GameBase.Current.PenaltyArrow is not { } arrow) return true;
        var way = Vector3.Transform(Vector3.Normalize(place - arrow.Object.WorldPosition), Quaternion.Conjugate(arrow.Object.WorldRotation));
        float yaw = MathF.Atan2(-way.Z, way.X) / Geometry.Radians, slope = elevation + Slip.Y * Skill.Scatter / 2 / Geometry.Radians;
        var wanted = new Vector2(arrow.ClampX(yaw), arrow.ClampY(slope)) - GameBase.Current.ShootingAngle;
        bool points = MathF.Abs(wanted.X) < 1.3f && MathF.Abs(wanted.Y) < 1.3f;
        Steer(points ? Vector2.Zero : new(MathF.Abs(wanted.X) < 1.3f ? 0 : MathF.Sign(wanted.X), MathF.Abs(wanted.Y) < 1.3f ? 0 : MathF.Sign(wanted.Y)));
        return points;
    }

    // ---- Touching the pitch ----------------------------------------------------------------------------------------

    private int Free => Way == Way.Touch ? Pointer : 0;
    private static Vector2 Seen(Vector3 place) => Camera.Main!.WorldToScreen(place) is var seen ? new(seen.X, seen.Y) : default;

    public void Tap(Vector3 place) => Tap(Seen(place));

    public void Tap(Vector2 at, int frames = 4)
    {
        if (_isThumbDown && Free == 0)
        {
            LetGo();
            After(2, () => Tap(at, frames));
            return;
        }
        Report(Free, TouchPhase.Began, at);
        After(frames, () => Report(Free, TouchPhase.Ended, at));
    }

    /// <summary>Swipes from one position to another; the fewer frames, the harder.</summary>
    public void Swipe(Vector3 from, Vector3 to, int frames = 9)
    {
        if (_isThumbDown && Free == 0)
        {
            LetGo();
            After(2, () => Swipe(from, to, frames));
            return;
        }
        to = Missed(to);
        frames = Math.Max(4, (int)MathF.Round(frames * (1 + 2 * Slip.X * Skill.Scatter)));
        _slip = null;
        Vector2 start = Seen(from), end = Seen(to);
        // A shorter one would only count as a tap.
        float shortest = 100 * Host.Current.Screen.Density, length = Vector2.Distance(start, end);
        if (length > 0 && length < shortest) end = Vector2.Lerp(start, end, shortest / length);
        Report(Free, TouchPhase.Began, start);
        for (int i = 1; i <= frames; i++)
        {
            var at = Vector2.Lerp(start, end, i / (float)frames);
            After(i, () => Report(Free, TouchPhase.Moved, at));
        }
        After(frames + 1, () => Report(Free, TouchPhase.Ended, end));
    }

    /// <summary>Releases everything.</summary>
    public void Rest()
    {
        _slip = null;
        LetGo();
        LiftsPointer();
        if (_kept == Controls.ShootButton) Keep(_kept, Key.K, false);
        else if (_kept != null) Keep(_kept, Key.L, false);
        if (_power < 0) return;
        _power = -1;
        Hold(PlayerInputManager.Instance!.ShootButton, Key.K, false);
    }

    private readonly List<ActionButton> _buttons = [];

    public void Tap(Engine.Interface.RectTransform element) => Tap(Place(element));

    /// <summary>Nothing covers it where it would be pressed.</summary>
    public static bool IsFree(Engine.Interface.Button button) =>
        button.Canvas != null && Host.Current.System<Engine.Interface.InterfaceSystem>().ElementAt(Place(button)) is { } top
            && top.GetInParents<Engine.Interface.Button>() == button;

    /// <summary>The highlighted button, if there is one.</summary>
    public ActionButton? Offered
    {
        get
        {
            _buttons.Clear();
            Find.All(_buttons);
            var best = _buttons.Where(button => button is { Interactable: true, Kind: ButtonKind.Primary } && IsFree(button))
                .OrderBy(button => button.Canvas!.SortingOrder).LastOrDefault();
            _buttons.Clear();
            return best;
        }
    }

    public void Accept()
    {
        if (ByKeys) Press(Key.Enter);
        else if (Offered is { } best) Tap(best);
        else GoOn();
    }

    /// <summary>Responds to anything that is waiting for input.</summary>
    public void GoOn()
    {
        LetGo();
        if (ByKeys) Press(Key.Space);
        else Tap(Host.Current.Screen.Size * new Vector2(0.62f, 0.42f));
    }
}
