using System.Numerics;
using Jitter2.Dynamics;

namespace Vantrel.Engine.Physics;

/// <summary>
/// Lets its object move by the laws of physics, or by the game's own hand while it is kinematic. Its shape is that of the solid
/// colliders on and below the object.
/// </summary>
public sealed class Body : Component
{
    private readonly List<Collider> _solids = [];
    private Vector3 _velocity, _angularVelocity, _centre;
    private Vector3 _place, _placeBefore, _shownPlace;
    private Quaternion _turn = Quaternion.Identity, _turnBefore = Quaternion.Identity, _shownTurn = Quaternion.Identity;
    private RigidBody? _rigid;
    private bool _shapesChanged, _isShown;

    public float Mass { get; set { field = Math.Max(0.0001f, value); _shapesChanged = true; } } = 1;
    /// <summary>Each second takes this share of the speed, step by step.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;
    /// <summary>Shown between its last two steps, so that it moves evenly at any frame rate.</summary>
    public bool Interpolates { get; set; }
    /// <summary>Never passes through thin things, however fast it is. For bodies with a single sphere.</summary>
    public bool IsFast { get; set; }

    public FrozenAxes Frozen { get; set { field = value; if (_rigid != null) _rigid.AllowedMotion = Allowed; } }

    /// <summary>Moved by the game's own hand: forces do nothing, triggers still notice it.</summary>
    public bool IsKinematic
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            _velocity = _angularVelocity = Vector3.Zero;
            _isShown = false;
            if (_rigid == null) return;
            _rigid.MotionType = value ? MotionType.Kinematic : MotionType.Dynamic;
            _rigid.Velocity = _rigid.AngularVelocity = Vector3.Zero;
            TakePlace();
        }
    }

    public Vector3 Velocity
    {
        get => _rigid != null && !IsKinematic ? _rigid.Velocity : _velocity;
        set
        {
            if (IsKinematic) return;
            _velocity = value;
            if (_rigid == null) return;
            _rigid.Velocity = value;
            if (value != Vector3.Zero) WakeUp();
        }
    }

    public Vector3 AngularVelocity
    {
        get => _rigid != null && !IsKinematic ? _rigid.AngularVelocity : _angularVelocity;
        set
        {
            if (IsKinematic) return;
            _angularVelocity = value;
            if (_rigid != null) _rigid.AngularVelocity = value;
        }
    }

    public bool IsAsleep => _rigid is { IsActive: false };

    internal RigidBody? Rigid => _rigid;
    internal List<Collider> Solids => _solids;
    private static PhysicsWorld World => Host.Current.System<PhysicsWorld>();

    public void WakeUp() => _rigid?.SetActivationState(true);

    public void Sleep()
    {
        _velocity = _angularVelocity = Vector3.Zero;
        if (_rigid == null) return;
        _rigid.Velocity = _rigid.AngularVelocity = Vector3.Zero;
        _rigid.SetActivationState(false);
    }

    /// <summary>Changes the speed at once; a heavier body changes less.</summary>
    public void AddImpulse(Vector3 impulse) => Velocity += impulse / Mass;

    /// <summary>Strikes a point of the body, so that it also begins to turn.</summary>
    public void AddImpulse(Vector3 impulse, Vector3 at)
    {
        if (_rigid == null || IsKinematic) return;
        World.Rebuild(this);
        _rigid.ApplyImpulse(impulse, at);
        WakeUp();
    }

    /// <summary>Moves a walking body and keeps it out of whatever stands fast. Other bodies do not stop it.</summary>
    public void Slide(Vector3 move) => Object.WorldPosition = World.Slide(this, Object.WorldPosition + move);

    // ---- Life ------------------------------------------------------------------------------------------------------

    protected internal override void OnEnabled()
    {
        _rigid = World.Add(this);
        _rigid.AffectedByGravity = false;
        _rigid.Damping = (0, 0);
        _rigid.AllowedMotion = Allowed;
        _rigid.MotionType = IsKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        _shapesChanged = true;
        _isShown = false;
        TakePlace();
        (_rigid.Velocity, _rigid.AngularVelocity) = (_velocity, _angularVelocity);
    }

    protected internal override void OnDisabled()
    {
        (_velocity, _angularVelocity) = (Velocity, AngularVelocity);
        World.Remove(this);
        _rigid = null;
    }

    internal void AddSolid(Collider collider) { _solids.Add(collider); _shapesChanged = true; }
    internal void RemoveSolid(Collider collider) { _solids.Remove(collider); _shapesChanged = true; }

    /// <summary>The shapes changed since the last call.</summary>
    internal bool TakeShapesChanged()
    {
        bool changed = _shapesChanged;
        _shapesChanged = false;
        return changed;
    }

    /// <summary>The middle of the shapes, seen from the object: a body turns about it.</summary>
    internal void SetCentre(Vector3 centre)
    {
        _centre = centre;
        TakePlace();
    }

    private MotionAxes Allowed
    {
        get
        {
            var allowed = MotionAxes.All;
            if (Frozen.HasFlag(FrozenAxes.X)) allowed &= ~MotionAxes.LinearX;
            if (Frozen.HasFlag(FrozenAxes.Y)) allowed &= ~MotionAxes.LinearY;
            if (Frozen.HasFlag(FrozenAxes.Z)) allowed &= ~MotionAxes.LinearZ;
            if (Frozen.HasFlag(FrozenAxes.TurnX)) allowed &= ~MotionAxes.AngularX;
            if (Frozen.HasFlag(FrozenAxes.TurnY)) allowed &= ~MotionAxes.AngularY;
            if (Frozen.HasFlag(FrozenAxes.TurnZ)) allowed &= ~MotionAxes.AngularZ;
            return allowed;
        }
    }

    // ---- Steps -----------------------------------------------------------------------------------------------------

    /// <summary>The object's place is the body's.</summary>
    private void TakePlace()
    {
        (_place, _turn) = (Object.WorldPosition, Object.WorldRotation);
        (_placeBefore, _turnBefore) = (_place, _turn);
        if (_rigid == null) return;
        _rigid.Position = _place + Vector3.Transform(_centre, _turn);
        _rigid.Orientation = _turn;
    }

    /// <summary>Takes back what was only shown, unless the game has put the object elsewhere since.</summary>
    internal void Unshow()
    {
        if (!_isShown) return;
        _isShown = false;
        if (Object.WorldPosition == _shownPlace) Object.WorldPosition = _place;
        if (Object.WorldRotation == _shownTurn) Object.WorldRotation = _turn;
    }

    internal void BeforeStep(float delta, Vector3 gravity)
    {
        var (place, turn) = (Object.WorldPosition, Object.WorldRotation);
        if (IsKinematic)
        {
            if (place == _place && turn == _turn)
            {
                if (_rigid!.Velocity != (Jitter2.LinearMath.JVector)Vector3.Zero) _rigid.Velocity = Vector3.Zero;
                return;
            }
            var from = (Vector3)_rigid!.Position;
            TakePlace();
            // It pushes what it meets with the speed at which it comes, unless it was put elsewhere.
            var speed = (_rigid.Position - (Jitter2.LinearMath.JVector)from) * (1 / delta);
            if (((Vector3)speed).Length() > PhysicsWorld.FastestPush) return;
            _rigid.Position = from;
            _rigid.Velocity = speed;
            return;
        }
        if (place != _place || turn != _turn)
        {
            TakePlace();
            WakeUp();
        }
        if (!_rigid!.IsActive) return;
        // Written past the property, which would keep the body from ever falling asleep.
        ref var data = ref _rigid.Data;
        data.Velocity = (Vector3)data.Velocity * (1 - delta * Drag) + (UseGravity ? gravity * delta : Vector3.Zero);
        data.AngularVelocity = (Vector3)data.AngularVelocity * Math.Max(0, 1 - delta * AngularDrag);
    }

    internal void AfterStep()
    {
        if (IsKinematic)
        {
            _rigid!.Position = _place + Vector3.Transform(_centre, _turn);
            return;
        }
        (_placeBefore, _turnBefore) = (_place, _turn);
        if (!_rigid!.IsActive) return;
        _turn = Quaternion.Normalize(_rigid.Orientation);
        _place = (Vector3)_rigid.Position - Vector3.Transform(_centre, _turn);
        Object.WorldPosition = _place;
        Object.WorldRotation = _turn;
        (_place, _turn) = (Object.WorldPosition, Object.WorldRotation);
    }

    /// <summary>Stands between its last two steps until the next one.</summary>
    internal void Show(float blend)
    {
        if (!Interpolates || IsKinematic || (_place == _placeBefore && _turn == _turnBefore)) return;
        if (Object.WorldPosition != _place) return;
        Object.WorldPosition = Vector3.Lerp(_placeBefore, _place, blend);
        Object.WorldRotation = Quaternion.Slerp(_turnBefore, _turn, blend);
        (_shownPlace, _shownTurn, _isShown) = (Object.WorldPosition, Object.WorldRotation, true);
    }
}
