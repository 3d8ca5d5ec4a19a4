using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Positions and aims the camera of a play scene, using a table of modes numbered as in <see cref="Core"/>.</summary>
public sealed class CameraFollowTarget : Component
{
    private const float TiltRange = 100;
    /// <summary>How far from the middle of the pitch the boards on the near side are.</summary>
    private const float NearBoards = PitchSize.TouchLine + 4;
    /// <summary>Seconds in which the view goes over to a player far from the ball, who may have been chosen in this moment.</summary>
    private const float MakesRoomIn = 0.3f;
    /// <summary>How close to the side of the view he may be; 1 is its edge.</summary>
    private const float MostAside = 0.75f;
    /// <summary>Follows the ball from behind, looking at the right goal or at the left one.</summary>
    public const int AlternativeFirstHalf = 24, AlternativeLater = 25;
    private static readonly HostLocal<Signal<CameraMode, int>> s_cameraChanged = new(() => new());

    private Camera _camera = null!;
    private Animator? _animator;
    private Ref<GameObject> _target;
    private Ball? _ball;
    private Vector3 _smoothVelocity, _relPosition, _room, _roomVelocity;
    private float _relYAngle;
    private bool _staticY = true, _isFrozen, _isTall;

    /// <summary>Raised when the camera has switched to another mode.</summary>
    public static Signal<CameraMode, int> CameraChanged => s_cameraChanged.Value;

    public required IReadOnlyList<CameraMode> Modes { get; init; }
    public float DefaultFieldOfView { get; init; } = 45;
    public bool Smooth { get; init; } = true;
    /// <summary>Seconds by which the camera lags behind.</summary>
    public float SmoothTime { get; private set; } = 0.25f;
    public float SmoothMaxSpeed { get; init; } = 200;
    /// <summary>How far it looks ahead at the ends of the pitch.</summary>
    public float TiltMaxDistance { get; init; } = 20;

    public GameObject? CurrentTarget => _target.Value;
    public int SelectedModeIndex { get; private set; }
    /// <summary>Whether open play is shown from behind the user's team instead of from the stand.</summary>
    public bool IsAlternative { get; set; }
    /// <summary>The mode for open play. The view from behind changes ends with the user's team.</summary>
    public int MatchMode =>
        !IsAlternative ? Core.CameraModeDefault : Game.Instance?.HumanTeam?.FieldSide == FieldSide.Right ? AlternativeLater : AlternativeFirstHalf;
    public CameraMode CurrentMode => _isTall && Modes[SelectedModeIndex].Tall is { } tall ? tall : Modes[SelectedModeIndex];

    // Runs before anything that is attached to screen positions.
    public override int Order => 50;

    protected override void OnCreated()
    {
        _camera = Object.Need<Camera>();
        _animator = Get<Animator>();
    }

    protected override void OnEnabled() => Listen(Host.Current.Screen.Changed, Adapt);

    protected override void OnStart() => Setup(Core.CameraModeDefault);

    // ---- Choosing a mode -------------------------------------------------------------------------------------------

    /// <summary>Call this at the start of a scene.</summary>
    public void Setup(int initCameraMode)
    {
        _ball ??= Ball.Instance;
        SelectedModeIndex = initCameraMode;
        SetUpMode();
    }

    public void SwitchCameraMode(int index)
    {
        if (index == Core.CameraModeDefault) index = MatchMode;
        _staticY = index is not (AlternativeFirstHalf or AlternativeLater);
        SmoothTime = IsAlternative ? 0.1f : 0.25f;
        if (index < 0 || index >= Modes.Count) return;
        SelectedModeIndex = index;
        SetUpMode();
    }

    /// <summary>Toggles between the usual view of a match and the alternative one.</summary>
    public void ForceChangeCamera()
    {
        IsAlternative = !IsAlternative;
        SwitchCameraMode(Core.CameraModeDefault);
    }

    /// <summary>Keeps the camera above the pitch in open play.</summary>
    public void SetupClampByField(Vector3 min, Vector3 max)
    {
        foreach (int index in (ReadOnlySpan<int>)
        [
            Core.CameraModeDefault, Core.CameraModeDefaultNoTiltNoFocus, Core.CameraModeDefaultNoTilt, Core.CameraModeDefaultNoTiltWithOffset,
        ])
        {
            if (index >= Modes.Count) continue;
            Modes[index].SetMinClamp(min);
            Modes[index].SetMaxClamp(max);
        }
    }

    private void SetUpMode()
    {
        if (Modes.Count == 0) return;
        _isTall = Host.Current.Screen.Aspect < 1;
        var mode = CurrentMode;
        (_isFrozen, _relPosition, _relYAngle) = (false, Vector3.Zero, 0);
        _camera.FieldOfView = mode.FieldOfView > 0 ? mode.FieldOfView : DefaultFieldOfView;
        // Looking up brings everything at the lower edge closer to the plane where drawing begins.
        if (mode.IsAboveBoards) _camera.Near = mode.Near * MathF.Cos(MathF.Atan(_camera.HalfHeight)) / MathF.Cos(mode.FieldOfView / 2 * Geometry.Radians);
        else _camera.Near = _isTall ? Math.Clamp(GrassFrom(_camera, mode.DistanceOffset.Y, mode.RotationOffset.X * Geometry.Radians), Camera.UsualNear, mode.Near) : mode.Near;
        if (_animator != null) _animator.Enabled = mode.Type == CameraFollowType.Animated;
        if (mode.Type == CameraFollowType.Animated) StartAnimation(mode);
        else Place(mode);
        CameraChanged.Raise(mode, SelectedModeIndex);
    }

    /// <summary>The user has changed the shape of the window. A camera that keeps its place needs another one there.</summary>
    private void Adapt()
    {
        if (Modes.Count == 0 || CurrentMode.Type != CameraFollowType.Moving) return;
        var (target, isFrozen) = (_target, _isFrozen);
        SetUpMode();
        _target = target;
        ForceUpdate();
        _isFrozen = isFrozen;
    }

    /// <summary>How far back the camera may go without showing the near stand at the lower edge.</summary>
    private float Nearest(CameraMode mode)
    {
        if (_isTall) return mode.ClampMin.Z;
        float down = mode.RotationOffset.X * Geometry.Radians + MathF.Atan(_camera.HalfHeight);
        return Math.Max(mode.ClampMin.Z, -NearBoards - mode.DistanceOffset.Y / MathF.Tan(down));
    }

    /// <summary>How far ahead the grass at the lower edge of the view is. In a tall window, that can be closer than the camera usually draws.</summary>
    /// <param name="down">How far the camera looks down, in radians.</param>
    internal static float GrassFrom(Camera camera, float height, float down)
    {
        float half = MathF.Atan(camera.HalfHeight);
        return height / MathF.Sin(down + half) * MathF.Cos(half);
    }

    private float PitchOf(CameraMode mode) =>
        mode.RotationOffset.X - (mode.IsAboveBoards ? MathF.Atan(_camera.HalfHeight) / Geometry.Radians - mode.FieldOfView / 2 : 0);

    private void StartAnimation(CameraMode mode)
    {
        if (_animator == null) return;
        foreach (var other in Modes)
        {
            if (other.AnimTrigger is { } trigger) _animator.Parameters.Reset(trigger);
        }
        if (mode.AnimTrigger is { } start) _animator.Parameters.Fire(start);
    }

    private void Place(CameraMode mode)
    {
        Object.Angles = mode.RotationOffset;
        switch (mode.Type)
        {
            case CameraFollowType.Moving:
                if ((CurrentTarget == null || mode.BallFocus) && _ball != null) _target = _ball.Object;
                UpdatePosition(instant: true);
                break;
            case CameraFollowType.Static:
                if (!mode.BallFocus) _target = default;
                else if (CurrentTarget == null && _ball != null) _target = _ball.Object;
                Object.WorldPosition = mode.DistanceOffset;
                break;
            case CameraFollowType.Relative:
                PlaceRelative();
                break;
        }
    }

    // ---- Movement --------------------------------------------------------------------------------------------------

    public void SetTarget(GameObject? target) => _target = target;

    /// <summary>Positions the camera for a set piece. Its height comes from the mode.</summary>
    public void SetPositionAndRotation(Vector3 position, float yaw)
    {
        if (Modes.Count == 0 || CurrentMode.Type != CameraFollowType.Relative) return;
        (_relPosition, _relYAngle) = (position, yaw);
        PlaceRelative();
    }

    private void PlaceRelative()
    {
        Object.WorldPosition = _relPosition with { Y = CurrentMode.DistanceOffset.Y };
        Object.Angles = CurrentMode.RotationOffset with { X = PitchOf(CurrentMode), Y = _relYAngle };
    }

    /// <summary>Moves to its target position immediately.</summary>
    public void ForceUpdate() => UpdatePosition(instant: true);

    /// <summary>Keeps the camera where it is until another mode is chosen.</summary>
    public void Freeze() => _isFrozen = true;

    protected override void OnLateFrame() => UpdatePosition(instant: false);

    private void UpdatePosition(bool instant)
    {
        if (_isFrozen || Modes.Count == 0 || CurrentTarget is not { } target) return;
        var mode = CurrentMode;
        if (mode.Type == CameraFollowType.Static) Object.WorldRotation = Geometry.LookAlong(target.WorldPosition - Object.WorldPosition);
        if (mode.Type != CameraFollowType.Moving) return;

        bool jumps = instant || !Smooth;
        var followed = !jumps && mode.BallFocus && _ball?.Owner is { } owner ? owner.CameraAnchorPosition : target.WorldPosition;
        if (mode.UseTilt) followed.X += Tilt(mode, jumps ? target.WorldPosition.X + mode.DistanceOffset.X : Object.WorldPosition.X);
        if (mode.IsLevel) followed.Y = 0;
        followed.Z *= 1 - mode.SeeksGoal * Math.Min(MathF.Abs(followed.X) / (PitchSize.Length / 2), 1);
        var place = followed + mode.DistanceOffset;
        _room = jumps ? RoomFor(mode, place) : Geometry.SmoothDamp(_room, RoomFor(mode, place), ref _roomVelocity, MakesRoomIn, Time.Delta, SmoothMaxSpeed);
        place += _room;
        if (mode.UseClamp) place = new(Between(place.X, mode.ClampMin.X, mode.ClampMax.X), place.Y, Between(place.Z, Nearest(mode), mode.ClampMax.Z));
        if (!jumps)
        {
            float height = Object.WorldPosition.Y;
            place = Geometry.SmoothDamp(Object.WorldPosition, place, ref _smoothVelocity, SmoothTime, Time.Delta, SmoothMaxSpeed);
            if (_staticY) place.Y = height;
        }
        Object.WorldPosition = place;
    }

    /// <summary>How far the camera has to move to have the user's player in view.</summary>
    private Vector3 RoomFor(CameraMode mode, Vector3 place)
    {
        if (mode.PlayerFrom == 0 || GameBase.Current.ControlledPlayer is not { } player) return default;
        float way = -MathF.Sign(mode.DistanceOffset.X), ahead = (player.Position.X - place.X) * way, back = Math.Max(0, mode.PlayerFrom - ahead);
        float half = (ahead + back) * _camera.HalfHeight * _camera.Aspect * MostAside, aside = player.Position.Z - place.Z;
        return new(-way * back, 0, aside - Math.Clamp(aside, -half, half));
    }

    /// <summary>The closer play is to a goal, the more of what lies ahead is shown.</summary>
    private float Tilt(CameraMode mode, float x)
    {
        float range = mode.UseClamp ? mode.ClampMax.X : TiltRange;
        float shift = range > 0 ? TiltMaxDistance * Math.Clamp(MathF.Abs(x) / range, 0, 1) : 0;
        return Object.WorldPosition.X > 0 ? shift : -shift;
    }

    private static float Between(float value, float min, float max) => Math.Min(Math.Max(value, min), max);

    // ---- Called at the end of a camera animation -------------------------------------------------------------------

    public void AnimationFinished(int mode)
    {
        if (mode == Core.CameraModeMatchKickoff) TeamGame.Instance?.KickoffCameraFinished();
        else if (mode == Core.CameraModeMatchPreview) TeamGame.Instance?.MatchPreviewFinished(skipped: false);
    }
}
