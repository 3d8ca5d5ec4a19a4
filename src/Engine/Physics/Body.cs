using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vantrel.Engine.Physics;

/// <summary>
/// Moves its object by physics simulation, or by game code while it is kinematic. Its shape is that of the solid colliders on and below the
/// object.
/// </summary>
public sealed class Body : Component
{
    /// <summary>Above this speed a kinematic body is treated as teleported, not moved.</summary>
    private const float FastestPush = 60;
    /// <summary>The square of the speed below which a body may fall asleep.</summary>
    private const float SlowSquared = 0.1f;

    private readonly List<Collider> _solids = [];
    private readonly List<BodyPart> _parts = [];
    private Vector3 _velocity, _angularVelocity, _centre, _start;
    private Vector3 _place, _placeBefore, _shownPlace;
    private Quaternion _turn = Quaternion.Identity, _turnBefore = Quaternion.Identity, _shownTurn = Quaternion.Identity;
    private RigidBody? _rigid;
    private float _flightShare = 1;
    private bool _shapesChanged, _isShown, _isLaidDown, _isWoken;

    public float Mass { get; set { field = Math.Max(0.0001f, value); _shapesChanged = true; } } = 1;
    /// <summary>The fraction of its speed lost per second, applied step by step.</summary>
    public float Drag { get; set; }
    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;
    /// <summary>Displayed between its last two steps, so that it moves smoothly at any frame rate.</summary>
    public bool Interpolates { get; set; }
    /// <summary>Never passes through thin objects, however fast it is. For bodies with a single sphere.</summary>
    public bool IsFast { get; set; }

    public FrozenAxes Frozen { get; set { field = value; if (_rigid != null) _rigid.AllowedMotion = Allowed; } }

    /// <summary>Moved by game code: forces have no effect, but triggers still detect it.</summary>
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
            if (value != Vector3.Zero) WakeUp();
            _rigid.Velocity = value;
        }
    }

    public Vector3 AngularVelocity
    {
        get => _rigid != null && !IsKinematic ? _rigid.AngularVelocity : _angularVelocity;
        set
        {
            if (IsKinematic) return;
            _angularVelocity = value;
            if (_rigid == null) return;
            if (value != Vector3.Zero) WakeUp();
            _rigid.AngularVelocity = value;
        }
    }

    public bool IsAsleep => _isLaidDown || _rigid is { IsActive: false } && !_isWoken;

    internal RigidBody? Rigid => _rigid;
    internal List<Collider> Solids => _solids;
    private static PhysicsWorld World => Host.Current.System<PhysicsWorld>();

    public void WakeUp()
    {
        _isLaidDown = false;
        // It starts moving in the next step; until then it must not be reported as asleep.
        _isWoken = true;
        if (_rigid == null) return;
        if (((Vector3)_rigid.Velocity).LengthSquared() < SlowSquared) World.KeepAwake();
        _rigid.SetActivationState(true);
    }

    public void Sleep()
    {
        _velocity = _angularVelocity = Vector3.Zero;
        _isWoken = false;
        if (_rigid == null) return;
        _isLaidDown = true;
        _rigid.Velocity = _rigid.AngularVelocity = Vector3.Zero;
        _rigid.SetActivationState(false);
    }

    /// <summary>Changes the velocity immediately; a heavier body changes less.</summary>
    public void AddImpulse(Vector3 impulse) => Velocity += impulse / Mass;

    /// <summary>Applies an impulse at a point of the body, which also makes it spin.</summary>
    public void AddImpulse(Vector3 impulse, Vector3 at)
    {
        if (_rigid == null || IsKinematic) return;
        Assemble();
        WakeUp();
        _rigid.ApplyImpulse(impulse, at);
    }

    /// <summary>Pushes the body away from a point, more strongly the closer it is.</summary>
    /// <param name="upwards">Moves the centre this far down, so that the body is lifted too.</param>
    public void AddExplosion(Vector3 centre, float impulse, float radius, float upwards = 0)
    {
        if (_rigid == null || IsKinematic || _solids.Count == 0) return;
        foreach (var solid in _solids) solid.Follow();
        var struck = _solids[0].Box.Nearest(centre);
        float share = 1 - Vector3.Distance(struck, centre) / radius;
        if (share <= 0) return;
        var way = _solids[0].At - centre + Vector3.UnitY * upwards;
        way = way.LengthSquared() < 1e-8f ? Vector3.UnitY : Vector3.Normalize(way);
        AddImpulse(way * impulse * share, struck);
    }

    /// <summary>
    /// Moves a walking body and keeps it out of everything immovable: colliders without a body, and free bodies that can't tip over. Other
    /// bodies don't stop it.
    /// </summary>
    public void Slide(Vector3 move) => Object.WorldPosition = World.Slide(this, Object.WorldPosition + move);

    // ---- Lifecycle -------------------------------------------------------------------------------------------------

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
        DropParts();
    }

    internal void AddSolid(Collider collider) { _solids.Add(collider); _shapesChanged = true; }
    internal void RemoveSolid(Collider collider) { _solids.Remove(collider); _shapesChanged = true; }

    /// <summary>Players can't knock it over, so it blocks them.</summary>
    internal bool StandsFast => !IsKinematic && (Frozen & FrozenAxes.Turn) == FrozenAxes.Turn;

    /// <summary>Rebuilds the body from the current shapes of its solid colliders. It rotates about their centre.</summary>
    private void Assemble()
    {
        if (!_shapesChanged) return;
        _shapesChanged = false;
        _rigid!.ClearShapes(MassInertiaUpdateMode.Preserve);
        DropParts();
        if (_solids.Count == 0)
        {
            _rigid.SetMassInertia(JSymmetricMatrix.Identity, Mass);
            return;
        }
        var middle = Vector3.Zero;
        foreach (var solid in _solids)
        {
            solid.Follow();
            middle += PlaceOf(solid).Place / _solids.Count;
        }
        _centre += middle;
        TakePlace();
        foreach (var solid in _solids)
        {
            var (place, turn) = PlaceOf(solid);
            var part = new BodyPart(solid, place, turn);
            _parts.Add(part);
            _rigid.AddShape(part, MassInertiaUpdateMode.Preserve);
        }
        _rigid.SetMassInertia(Mass);
    }

    private void DropParts()
    {
        foreach (var part in _parts) part.Leave();
        _parts.Clear();
    }

    /// <summary>Called when a collider has changed size.</summary>
    internal void Reshape() => _shapesChanged = true;

    /// <summary>Called when a collider has moved on the body.</summary>
    internal void Refit(Collider solid)
    {
        foreach (var part in _parts)
        {
            if (part.Collider != solid) continue;
            var (place, turn) = PlaceOf(solid);
            part.Refit(place, turn);
        }
    }

    private (Vector3 Place, Quaternion Turn) PlaceOf(Collider solid)
    {
        var back = Quaternion.Conjugate(Object.WorldRotation);
        return (Vector3.Transform(solid.At - Object.WorldPosition, back) - _centre, Quaternion.Normalize(back * solid.Turn));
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

    /// <summary>Moves the physics body to where its object is.</summary>
    private void TakePlace()
    {
        (_place, _turn) = (Object.WorldPosition, Object.WorldRotation);
        (_placeBefore, _turnBefore) = (_place, _turn);
        if (_rigid == null) return;
        _rigid.Position = _place + Vector3.Transform(_centre, _turn);
        _rigid.Orientation = _turn;
    }

    /// <summary>Undoes the interpolated position used for display, unless the game has moved the object since.</summary>
    internal void Unshow()
    {
        if (!_isShown) return;
        _isShown = false;
        if (Object.WorldPosition == _shownPlace) Object.WorldPosition = _place;
        if (Object.WorldRotation == _shownTurn) Object.WorldRotation = _turn;
    }

    /// <summary>Simulated and awake, neither asleep nor kinematic.</summary>
    internal bool IsFlying { get; private set; }

    internal void BeforeStep(float delta, Vector3 gravity, FastFlight flight)
    {
        Assemble();
        var (place, turn) = (Object.WorldPosition, Object.WorldRotation);
        if (IsKinematic)
        {
            Lead(place, turn, delta);
            return;
        }
        if (place != _place || turn != _turn)
        {
            TakePlace();
            WakeUp();
        }
        if (!_rigid!.IsActive) _isLaidDown = false;
        // A body that was hit while asleep wakes up within this step and falls from its beginning.
        IsFlying = !_isLaidDown && (_rigid.IsActive || _rigid.Velocity != JVector.Zero);
        if (!IsFlying) return;
        // Written directly, because the property would keep the body from ever falling asleep.
        ref var data = ref _rigid.Data;
        data.Velocity = (Vector3)data.Velocity * (1 - delta * Drag) + (UseGravity ? gravity * delta : Vector3.Zero);
        data.AngularVelocity = (Vector3)data.AngularVelocity * Math.Max(0, 1 - delta * AngularDrag);
        if (!IsFast || _solids is not [SphereCollider sphere]) return;
        _flightShare = flight.Bounce(this, sphere, delta);
        _start = _rigid.Position;
    }

    /// <summary>A kinematic body pushes what it hits at its own speed, unless it was teleported.</summary>
    private void Lead(Vector3 place, Quaternion turn, float delta)
    {
        IsFlying = false;
        if (place == _place && turn == _turn)
        {
            if (_rigid!.Velocity != JVector.Zero) _rigid.Velocity = JVector.Zero;
            return;
        }
        var way = place + Vector3.Transform(_centre, turn) - (Vector3)_rigid!.Position;
        if (way == Vector3.Zero || way.Length() > FastestPush * delta)
        {
            TakePlace();
            _rigid.Velocity = JVector.Zero;
            return;
        }
        (_place, _turn) = (place, turn);
        _rigid.Velocity = way / delta;
        _rigid.Data.Orientation = turn;
    }

    internal void AfterStep()
    {
        _isWoken = false;
        if (IsKinematic)
        {
            var led = (JVector)(_place + Vector3.Transform(_centre, _turn));
            if (_rigid!.IsActive) _rigid.Data.Position = led;
            else if (_rigid.Position != led) _rigid.Position = led;
            return;
        }
        (_placeBefore, _turnBefore) = (_place, _turn);
        if (!_rigid!.IsActive)
        {
            // A body that has just fallen asleep still has its last velocity.
            if (IsFlying) _rigid.Data.Velocity = _rigid.Data.AngularVelocity = JVector.Zero;
            IsFlying = false;
            _flightShare = 1;
            return;
        }
        IsFlying = true;
        if (_flightShare < 1)
        {
            // It spent the first part of the step on the way to where it bounced.
            _rigid.Position = Vector3.Lerp(_start, _rigid.Position, _flightShare);
            _flightShare = 1;
        }
        if (_isLaidDown && _rigid.Velocity != JVector.Zero) _isLaidDown = false;
        _turn = Quaternion.Normalize(_rigid.Orientation);
        _place = (Vector3)_rigid.Position - Vector3.Transform(_centre, _turn);
        Object.WorldPosition = _place;
        Object.WorldRotation = _turn;
        (_place, _turn) = (Object.WorldPosition, Object.WorldRotation);
    }

    /// <summary>Displays the body between its last two steps until the next one.</summary>
    internal void Show(float blend)
    {
        if (!Interpolates || IsKinematic || (_place == _placeBefore && _turn == _turnBefore)) return;
        if (Object.WorldPosition != _place) return;
        Object.WorldPosition = Vector3.Lerp(_placeBefore, _place, blend);
        Object.WorldRotation = Quaternion.Slerp(_turnBefore, _turn, blend);
        (_shownPlace, _shownTurn, _isShown) = (Object.WorldPosition, Object.WorldRotation, true);
    }
}
