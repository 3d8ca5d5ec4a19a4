using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Running, and turning the arrow for aiming set pieces.</summary>
internal sealed class StickHand(PlayerInputManager hands) : Hand(hands)
{
    /// <summary>Compared with the square of how far the stick is pushed. The one on the screen has to be pushed farther than a gamepad's.</summary>
    private const float MovedSquared = 0.5f, PadMovedSquared = 0.1f;
    /// <summary>Fingers let go of steering keys up to this many seconds before or after the key of a kick.</summary>
    private const float LetsGoIn = 0.16f;
    /// <summary>They let go of two keys within this many seconds. If one is held for longer, the user has changed the direction.</summary>
    private const float BothUpIn = 0.05f;
    /// <summary>A camera that turns by more than this many degrees from one frame to the next has cut to another view.</summary>
    private const float Cut = 15;
    /// <summary>How far the stick moves, squared, when the user changes the direction.</summary>
    private const float ChangedSquared = 0.1f;
    /// <summary>How close he would run past a ball that he can get if the user means to.</summary>
    private const float MeansBall = 5;

    private readonly HeldKeys _aimingKeys = new(first: 0.15f, quickens: 2, fastest: 1);
    private bool _wasOverThreshold, _gamepadEvent, _needsArrow;
    private PlayStyle _style;
    private Vector3 _way, _diagonal;
    /// <summary>How the camera was turned in the last frame.</summary>
    private Quaternion _view = Quaternion.Identity;
    /// <summary>How it was turned before it cut to another view, and how the user was holding the stick.</summary>
    private (Quaternion View, Vector2 Axes)? _before;
    private Vector2 _axes;
    /// <summary>How the user was holding the stick for the last player when control passed to another one by itself.</summary>
    private Vector2? _forLast;
    /// <summary>How the user was holding the stick when play stopped. Until he changes that, it doesn't turn the arrow of a set piece.</summary>
    private Vector2? _forRun;
    private float _steeredAt = -LetsGoIn, _diagonalAt = -LetsGoIn;

    /// <summary>
    /// Where the user was steering when he began to let go; null if he has not steered for a while. The first of two keys to come up doesn't
    /// change the direction.
    /// </summary>
    public Vector3? Aim =>
        Time.UnscaledNow - _steeredAt >= LetsGoIn ? null : _steeredAt - _diagonalAt < BothUpIn ? _diagonal : _way;

    /// <summary>Where the user is steering right now, even while his player can't follow.</summary>
    public Vector3? Heading { get; private set; }

    /// <summary>Whether the user can only steer in eight directions.</summary>
    public bool IsCoarse { get; private set; }

    /// <summary>Whether the user last steered with the stick on the screen. He may still use keys to sprint or kick.</summary>
    public bool IsOnScreen { get; private set; }

    /// <summary>Keys and gamepad steer whether or not the stick is visible, as long as no finger is holding it.</summary>
    public void Steer()
    {
        FollowDevice();
        FollowView();
        if (Hands.Joystick?.IsJoystickEvent() == true)
        {
            IsOnScreen = true;
            return;
        }
        Heading = null;
        if (Input.Axis(PlayKeys.Horizontal) != 0 || Input.Axis(PlayKeys.Vertical) != 0)
        {
            IsOnScreen = false;
            _gamepadEvent = true;
            GamepadEvent();
        }
        else if (_gamepadEvent)
        {
            _gamepadEvent = false;
            ControllerUp();
        }
    }

    /// <summary>Called when the user controls another player.</summary>
    public void OnPlayerSwitched() => _forLast = Chases.HasChosen || _axes == Vector2.Zero ? null : _axes;

    /// <summary>Gestures need no aiming arrow; any other device does, even if the user only changes to it during a set piece.</summary>
    private void FollowDevice()
    {
        if (_style != Controls.Now)
        {
            (_style, _needsArrow) = (Controls.Now, Controls.Now != PlayStyle.Gestures);
            // Most people use its stick.
            if (_style == PlayStyle.Gamepad) IsCoarse = false;
        }
        if (!_needsArrow || Scene.SetPiece is not { MayKick: true, Kind: not Moment.Save, Taker: { IsLocked: false } taker }
            || taker != Player || !CanPressShootButton)
        {
            return;
        }
        _needsArrow = false;
        Scene.OfferShootingArrow();
    }

    /// <summary>
    /// When the camera cuts to another view, a direction in which the user's player is running keeps its meaning until the user changes it. For a
    /// receiver, who runs automatically, it is already meant for the new view.
    /// </summary>
    private void FollowView()
    {
        if (View is not { } camera) return;
        var view = camera.Object.WorldRotation;
        bool isCut = MathF.Abs(Geometry.AngleBetween(Geometry.ToAngles(_view).Y, Geometry.ToAngles(view).Y)) > Cut;
        if (!Scene.AcceptsInput) _before = null;
        else if (isCut && _axes != Vector2.Zero && CurrentController is { IsLockedOnBall: false }) _before ??= (_view, _axes);
        _view = view;
    }

    /// <summary>Whether the stick on the screen is pushed far enough for the player to run.</summary>
    public static bool IsPush(Vector2 axes) => axes.LengthSquared() > MovedSquared;

    public void JoyStickEvent()
    {
        IsCoarse = false;
        Steer(Hands.Joystick!.Axes, MovedSquared);
    }

    public void GamepadEvent()
    {
        var pad = Host.Current.Input;
        IsCoarse = pad.Stick(PadAxis.LeftX) == 0 && pad.Stick(PadAxis.LeftY) == 0;
        Steer(new(Input.Axis(PlayKeys.Horizontal), Input.Axis(PlayKeys.Vertical)), PadMovedSquared);
    }

    public void ControllerUp()
    {
        _wasOverThreshold = false;
        (_axes, _before, _forLast, _forRun) = (default, null, null, null);
    }

    /// <param name="least">The square of how far the stick has to be pushed.</param>
    private void Steer(Vector2 axes, float least)
    {
        Heading = null;
        _axes = axes;
        if (_before is { } before && Vector2.DistanceSquared(before.Axes, axes) > ChangedSquared) _before = null;
        if (_forLast is { } last && (HasBall || Vector2.DistanceSquared(last, axes) > ChangedSquared)) _forLast = null;
        if (Scene.Moment == Moment.Open) _forRun = axes;
        else if (_forRun is { } run && Vector2.DistanceSquared(run, axes) > ChangedSquared) _forRun = null;
        bool isPushed = axes.LengthSquared() > least;
        if (isPushed) Chases.End();
        if (InputEnabled && Player is not null) ProcessInputEvent(axes.X, axes.Y, isPushed || _wasOverThreshold);
    }

    private void ProcessInputEvent(float x, float y, bool isPushed)
    {
        if (Hands.IsHidden) return;
        if (Scene.Moment is not (Moment.Open or Moment.Save or Moment.Corner) || (Scene.Moment == Moment.Corner && HasBall))
        {
            if (!HasBall || !CanMove || _forRun != null) return;
            float push = IsCoarse ? _aimingKeys.Push(new(x, y)) : 1;
            Scene.UpdateShootingArrow(x * push, y * push);
            return;
        }
        if (!Scene.PlayRuns && Scene.Moment != Moment.Save && (Scene.Moment != Moment.Corner || Player!.ParentTeam is not { HasBall: false })) return;
        if (!isPushed || !MaySteer || (x == 0 && y == 0) || View is null) return;
        var way = OnPitch(new(x, y), _before?.View ?? View.Object.WorldRotation, alongLines: IsCoarse);
        Heading = way;
        if (!CanMove) return;
        (_way, _steeredAt) = (way, Time.UnscaledNow);
        if (IsCoarse && x != 0 && y != 0) (_diagonal, _diagonalAt) = (_way, _steeredAt);
        // With a kick already waiting for the pass, he only aims it. If the receiver also ran that way, he would leave the ball to an opponent.
        if (Kicks.IsDecided && CurrentController!.IsLockedOnBall) return;
        if (Chases.IsUnderBall) return;
        bool sidesteps = Player!.HasBall && IsFieldPlayer && Scene.Rules.ControlFollowsBall;
        var run = sidesteps && Hands.OtherTeam(Player!.ParentTeam) is { } opponents ? Sidestep.Past(opponents, Player.Position, _way, IsCoarse)
            : ToBall(_way);
        CurrentController!.InputRunTowards(run, AllowSprint);
        _wasOverThreshold = true;
    }

    /// <summary>
    /// With only eight directions, nobody can steer exactly to a ball that lies still, or to where his player meets one that is rolling. A direction that was
    /// meant for the last player takes nobody past a ball that he is about to get, and one that was meant for a shot doesn't take him away from the rebound.
    /// </summary>
    private Vector3 ToBall(Vector3 way)
    {
        bool isForShot = _forLast != null && GameBall is { WasParried: true }, isForLast = isForShot || (_forLast != null && Kicks.IsWinning);
        if (!IsCoarse && !isForLast) return way;
        if (GameBall is not { HasOwner: false } ball || (ball.IsMoving && !isForShot && (!Kicks.IsWinning || Kicks.IsFollowing))) return way;
        var place = ball.IsMoving ? ball.Pursuit(Player!.Position, Player.Object.Forward, Player.ParentTeam).Place : ball.Position;
        var toBall = (place - Player!.Position) with { Y = 0 };
        float ahead = Vector3.Dot(toBall, way);
        bool isMeant = ahead > 0 && (toBall - way * ahead).Length() < MeansBall;
        return isMeant || (isForLast && toBall != default) ? Vector3.Normalize(toBall) : way;
    }
}
