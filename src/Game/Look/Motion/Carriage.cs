using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>
/// A footballer's posture, whatever he does: planted feet stay in place, the body leans into a start and against a stop, and the eyes
/// follow the action. Purely visual: gameplay only depends on his position and his clips.
/// </summary>
public sealed class Carriage : Component
{
    private const int MaxFrames = 4;
    private const float Teleport = 3, Snap = 12, TurnTime = 0.08f, StandingTurn = 430, RunningTurn = 1400, Run = 3;

    private Figure? _figure;
    private Animator? _animator;
    private Foothold _left, _right;
    private Vector3 _place, _speed, _drive;
    private Vector2 _gaze;
    private float _facing, _behind;
    private int _frame = -1;

    /// <summary>What he looks at, in world coordinates.</summary>
    public Vector3? LookTarget { get; set; }
    public float LookWeight { get; set; } = 1;

    protected override void OnCreated()
    {
        _animator = Get<Animator>();
        if (_animator != null) _animator.Parameters[PlayerParameters.IdleStart] = ShowChance.Value;
        _figure = Get<Figure>();
    }

    protected override void OnEnabled()
    {
        _frame = -1;
        if (_figure != null) _figure.Adjust += Carry;
    }

    protected override void OnDisabled()
    {
        if (_figure != null) _figure.Adjust -= Carry;
    }

    private void Carry(BodyPose pose)
    {
        float size = _figure!.Size, facing = Geometry.YawOf(Object.Forward);
        var place = Object.WorldPosition;
        // On a slow machine not every frame is rendered, and the pose may be requested twice in one frame.
        int frames = Time.Frame - _frame;
        float passed = Time.Delta * Math.Min(frames, MaxFrames);
        if (frames > 0)
        {
            bool anew = frames > MaxFrames || Vector3.Distance(place, _place) > Teleport;
            if (anew) (_left, _right, _speed, _drive, _behind) = (default, default, default, default, 0);
            else if (passed > 0) Feel((place - _place) / (passed * size), Geometry.AngleBetween(_facing, facing), passed);
            (_place, _facing, _frame) = (place, facing, Time.Frame);
        }
        pose.Leave(0, 0, _behind);
        Lean(pose);
        _left.Hold(pose, LeftFootX, Object, size, passed);
        _right.Hold(pose, RightFootX, Object, size, passed);
        Look(pose, size, passed);
    }

    private void Feel(Vector3 speed, float turned, float passed)
    {
        // A player whose facing changes abruptly is still shown turning.
        if (MathF.Abs(turned) > Snap) _behind = Geometry.AngleBetween(0, _behind - turned);
        // The feet have to keep up, so that a standing player doesn't spin like a top.
        float fastest = Geometry.Lerp(StandingTurn, RunningTurn, Math.Clamp(speed.Length() / Run, 0, 1)) * passed;
        _behind -= Math.Clamp(_behind * (1 - MathF.Exp(-passed / TurnTime)), -fastest, fastest);
        var force = (speed - _speed) / passed;
        _drive += (force - _drive) * (1 - MathF.Exp(-passed / 0.14f));
        _speed = speed;
    }

    private void Lean(BodyPose pose)
    {
        var drive = Vector3.Transform(_drive, Quaternion.Conjugate(Object.WorldRotation));
        float ahead = Math.Clamp(drive.Z * 0.9f, -7, 9), aside = Math.Clamp(drive.X * 0.9f, -8, 8);
        pose[HipPitch] += ahead * 0.6f;
        pose[SpinePitch] += ahead * 0.4f;
        pose[HeadPitch] -= ahead * 0.7f;
        pose[HipRoll] += aside * 0.7f;
        pose[HeadRoll] -= aside * 0.4f;
    }

    private bool IsMoved => _animator is { Parameters: var values } && (values[PlayerParameters.Celebration] || values[PlayerParameters.Other] >= 0);

    private void Look(BodyPose pose, float size, float passed)
    {
        var wanted = Vector2.Zero;
        if (LookTarget is { } target)
        {
            var way = Vector3.Transform((target - Object.WorldPosition) / size, Quaternion.Conjugate(Object.WorldRotation))
                - new Vector3(pose[HipX], pose[HipY] + 0.68f, pose[HipZ]);
            float yaw = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI - pose[HipYaw] - pose[SpineYaw] - pose[ChestYaw];
            float pitch = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * 180 / MathF.PI - pose[HipPitch] - pose[SpinePitch] - pose[ChestPitch];
            // His head doesn't follow anything behind him. While on the ground, celebrating or dejected, he doesn't look at anything.
            float sees = Math.Clamp((150 - MathF.Abs(yaw)) / 40, 0, 1) * Math.Clamp((pose[HipY] - 0.6f) * 6, 0, 1) * (IsMoved ? 0 : LookWeight);
            wanted = new Vector2(Math.Clamp(yaw, -68, 68) - pose[HeadYaw], Math.Clamp(pitch, -40, 45) - pose[HeadPitch]) * sees;
        }
        _gaze += (wanted - _gaze) * (1 - MathF.Exp(-passed / 0.13f));
        pose[HeadYaw] += _gaze.X;
        pose[HeadPitch] += _gaze.Y;
    }

    /// <summary>Where on the pitch a foot is planted, and the direction in which it points.</summary>
    private struct Foothold
    {
        private const float Landing = 0.008f, Loose = 0.24f, Opens = 22, Follows = 58, TurnLift = 0.0016f;

        private bool _down, _steps;
        private Vector3 _spot, _shift;
        private float _facing;

        private readonly float Off => new Vector2(_shift.X, _shift.Z).Length();

        /// <param name="x">The foot's first channel.</param>
        public void Hold(BodyPose pose, BodyChannel x, GameObject owner, float size, float passed)
        {
            var (place, turn) = (owner.WorldPosition, owner.WorldRotation);
            float facing = Geometry.YawOf(Vector3.Transform(Vector3.UnitZ, turn));
            var written = new Vector3(pose[x], pose[x + 4], pose[x + 2]);
            if (_steps && Off < 0.03f && MathF.Abs(_shift.Y) < 5) _steps = false;
            if (pose[x + 1] < Landing && pose[x + 5] < 0.4f && !_steps)
            {
                if (!_down)
                {
                    _spot = place + Vector3.Transform((written + _shift) with { Y = 0 }, turn) * size;
                    _facing = facing + written.Y + _shift.Y;
                }
                _down = true;
                _shift = Vector3.Transform((_spot - place) / size, Quaternion.Conjugate(turn)) - written;
                _shift.Y = Geometry.AngleBetween(facing + written.Y, _facing);
                // Too far from where it should be, it takes a step. In a turn, the foot on that side opens first and the other one follows.
                bool opens = x == RightFootX == _shift.Y < 0;
                if (Off > Loose || MathF.Abs(_shift.Y) > (opens ? Opens : Follows)) (_down, _steps) = (false, true);
            }
            else
            {
                _down = false;
            }
            if (!_down) _shift *= MathF.Exp(-14 * passed);
            if (_steps) pose[x + 1] = MathF.Max(pose[x + 1], 0.01f + 0.3f * Off + TurnLift * MathF.Abs(_shift.Y));
            pose[x] += _shift.X;
            pose[x + 2] += _shift.Z;
            pose[x + 4] += _shift.Y;
        }
    }
}
