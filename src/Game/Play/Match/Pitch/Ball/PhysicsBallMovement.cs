using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>
/// Launches the ball and predicts where it will land; the physics engine moves it. From the first launch until the ball is removed, gravity
/// depends on its mass, so that a heavier ball drops faster and every prediction matches the flight.
/// </summary>
public sealed class PhysicsBallMovement : BaseMovement
{
    private const float ShootRefDistance = 17.5f, BaseRefDistance = 11, MaxRefDistance = 100, BaseMinShowPower = 0.5f, ShootMaxPower = 1;
    private const float LowestAim = 1.5f, HighestAim = 7.7000003f, KeeperAim = 10.5f;
    private const float ThrowPower = 0.8f;
    /// <summary>The elevation of throws over a short and a long distance. A short one goes down to a team-mate's chest or feet, not to his head.</summary>
    private const float ShortThrowAngle = -20, LongThrowAngle = 40, ShortThrow = 8, LongThrow = 24;
    private const float Creeping = 0.3f;
    /// <summary>The speed of a header, as a fraction of a kick's.</summary>
    private const float Headed = 0.7f;
    private static readonly HostLocal<Signal<BallLaunch>> s_ballTrajectory = new(() => new());

    private Vector3 _baseGravity;
    private Body _body = null!;
    private bool _isShot;
    private float _shotPower, _shotHeightLerpMin = LowestAim, _shotHeightLerpMax = HighestAim, _shotAnglePowerMod = 1;

    /// <summary>Raised for every launch, so that others can predict where the ball will go.</summary>
    public static Signal<BallLaunch> BallTrajectory => s_ballTrajectory.Value;

    // Distances between which aim and elevation are interpolated.
    public float MinDistanceForMult { get; init; } = 30;
    public float MaxDistanceForMult { get; init; } = 60;
    public float MinPassDistanceForMult { get; init; } = 5;
    public float MaxPassDistanceForMult { get; init; } = 40;
    // Shots aim beyond their target, most of all at close range, so that the ball is still rising when it passes it.
    public float MinMultByDistance { get; init; } = 1.25f;
    public float MaxMultByDistance { get; init; } = 3;
    // Degrees at full power for near and far targets.
    public float ShotLowMaxAngleByDistance { get; init; } = 20;
    public float ShotHighMaxAngleByDistance { get; init; } = 40;
    public float PassLowMaxAngleByDistance { get; init; } = 10;
    public float PassHighMaxAngleByDistance { get; init; } = 30;
    /// <summary>Fraction of the full speed that the weakest kick has.</summary>
    public float MinPowerAllowed { get; init; } = 0.2f;
    public float InAirThreshold { get; init; } = 1;
    public float MinAnglePower { get; init; } = 45;
    public float MaxAnglePower { get; init; } = 75;
    public float FreeKickMultiplier { get; init; } = 1;
    /// <summary>Speed that a rolling ball loses to the grass each second.</summary>
    public float GrassDrag { get; init; } = 2.6f;

    public bool InAir => Object.WorldPosition.Y > InAirThreshold;
    public bool IsRolling => IsMoving && Object.WorldPosition.Y < DefaultY + 0.05f && MathF.Abs(_body.Velocity.Y) < FootballMath.RollSpeed;
    public float DragKoef => _body.Drag;
    /// <summary>The speed at which it would roll with its present spin.</summary>
    public float Spin => new Vector2(_body.AngularVelocity.X, _body.AngularVelocity.Z).Length() * DefaultY;
    /// <summary>The frame in which the ball was last picked up or released.</summary>
    public int LastKinematicChange { get; private set; } = -1;

    protected override void OnCreated()
    {
        _body = Object.Need<Body>();
        _baseGravity = PhysicsWorld.Gravity;
    }

    protected override void OnDestroyed() => PhysicsWorld.Gravity = _baseGravity;

    /// <summary>Moved by physics, not here.</summary>
    protected override void OnFrame() { }

    public override void Init(IMovementParent parent)
    {
        base.Init(parent);
        _isShot = false;
    }

    public void UpdateKinematicChange() => LastKinematicChange = Time.Frame;

    public override void Stop()
    {
        base.Stop();
        if (!_body.IsKinematic)
        {
            _body.Sleep();
            UpdateKinematicChange();
            _body.IsKinematic = true;
            _body.UseGravity = _body.Interpolates = _body.IsFast = false;
        }
        _isShot = false;
    }

    // ---- By target -------------------------------------------------------------------------------------------------

    public void PassTo(Vector3 target, float shotPower, float steeper = 1)
    {
        (_isShot, _shotPower) = (false, shotPower);
        MoveTo(target, false, angleMult: steeper);
    }

    public void ShootTo(Vector3 target, float shotPower, float angleMult)
    {
        (_isShot, _shotPower) = (true, shotPower);
        MoveTo(target, false, angleMult: angleMult);
    }

    public override void MoveTo(Vector3 target, bool allowSprint, GameObject? moveFocus = null, Action? callback = null, float angleMult = 1)
    {
        IsMoving = true;
        Shoot(target, _shotPower, _isShot, isThrow: false, angleMult);
    }

    public void ThrowTo(Vector3 target)
    {
        IsMoving = true;
        Shoot(target, ThrowPower, isShot: false, isThrow: true, 1);
    }

    /// <summary>Where to aim a throw so that it lands at this point. It leaves the hands too slowly to reach what it is aimed at.</summary>
    public Vector3 AimOfThrow(Vector3 landing)
    {
        const int corrections = 4;
        var aim = landing;
        for (int i = 0; i < corrections; i++)
        {
            var velocity = VelocityTo(aim, ThrowPower, isShot: false, isThrow: true, 1, out _, out _);
            aim += (landing - FootballMath.KamDopadne(Object.WorldPosition, velocity, DragKoef)) with { Y = 0 };
        }
        return aim;
    }

    public void Shoot(Vector3 targetPosition, float shotPowerValue, bool isShot, bool isThrow, float angleMult)
    {
        var velocity = VelocityTo(targetPosition, shotPowerValue, isShot, isThrow, angleMult, out float elevation, out float power);
        if (isShot && IsAtHead) velocity = Head(velocity, Vector3.Distance(Object.WorldPosition, targetPosition));
        Launch(velocity, elevation, power);
    }

    private bool IsAtHead => Object.WorldPosition.Y > BodyPose.Chin;

    /// <summary>A header goes down to where a shot from the ground would pass, or it would fly over the bar.</summary>
    private Vector3 Head(Vector3 velocity, float distance)
    {
        velocity *= Headed;
        float slope = (Object.WorldPosition.Y - DefaultY) / Math.Max(distance, MinDistanceForMult);
        return velocity with { Y = velocity.Y - (velocity with { Y = 0 }).Length() * slope };
    }

    /// <summary>The velocity with which a pass or shot of this power leaves the foot.</summary>
    public Vector3 VelocityTo(Vector3 target, float power, bool isShot, float steeper = 1) =>
        VelocityTo(target, power, isShot, isThrow: false, steeper, out _, out _);

    private Vector3 VelocityTo(Vector3 target, float charged, bool isShot, bool isThrow, float angleMult, out float elevation, out float power)
    {
        WeighGravity();
        target.Y = Math.Max(target.Y, DefaultY);
        var from = Object.WorldPosition;
        float distance = Vector3.Distance(from, target);
        // From close range, a shot is as hard as from farther away.
        if (isShot && distance > 0 && distance < MinDistanceForMult)
        {
            target = from + (target - from) * (MinDistanceForMult / distance);
            distance = MinDistanceForMult;
        }
        float farther = isShot
            ? Geometry.Lerp(MinMultByDistance, MaxMultByDistance,
                (MaxDistanceForMult - ClampMultDistance(distance)) / (MaxDistanceForMult - MinDistanceForMult))
            : 1;
        var aim = from + (target - from) * farther;
        elevation = isThrow ? Geometry.Lerp(ShortThrowAngle, LongThrowAngle, Geometry.InverseLerp(ShortThrow, LongThrow, distance))
            : Elevation(distance, charged, isShot) * angleMult;
        power = Geometry.Lerp(MinPowerAllowed, 1, charged);
        return GetShootVelocity(from, aim, elevation) * power;
    }

    private float Elevation(float distance, float power, bool isShot)
    {
        float highest = isShot
            ? Geometry.Lerp(ShotLowMaxAngleByDistance, ShotHighMaxAngleByDistance, Geometry.InverseLerp(MinDistanceForMult, MaxDistanceForMult, distance))
            : Geometry.Lerp(PassLowMaxAngleByDistance, PassHighMaxAngleByDistance,
                Geometry.InverseLerp(MinPassDistanceForMult, MaxPassDistanceForMult, distance));
        return Geometry.Lerp(1, highest, power);
    }

    /// <summary>The slope at which a pass over this distance leaves the foot.</summary>
    public float SlopeOfPass(float distance) => MathF.Tan(Elevation(distance, 1, isShot: false) * Geometry.Radians);

    /// <summary>How many seconds a pass over this distance is in the air.</summary>
    public float SecondsOfPass(float distance) => MathF.Sqrt(2 * distance * SlopeOfPass(distance) / (_baseGravity.Length() * _body.Mass));

    public Vector3 GetShootVelocity(Vector3 currentPosition, Vector3 targetPosition, float angle) =>
        FootballMath.NajdiVelocity(currentPosition, targetPosition, Vector3.Zero, angle, 0, DragKoef);

    public float ClampMultDistance(float baseDist) => Math.Clamp(baseDist, MinDistanceForMult, MaxDistanceForMult);

    // ---- By swipe --------------------------------------------------------------------------------------------------

    /// <param name="refDistanceMag">The squared distance that determines the speed.</param>
    public void SwipeShootByDir(Vector3 swipeDir, float shotPower, float refDistanceMag, bool gkMode, bool freeKick, float steeper = 1)
    {
        IsMoving = true;
        var velocity = SwipeVelocity(swipeDir, shotPower, refDistanceMag, gkMode) * (freeKick ? FreeKickMultiplier : 1);
        velocity.Y *= steeper;
        if (!gkMode && IsAtHead) velocity = Head(velocity, MathF.Sqrt(refDistanceMag));
        UI.ScreenDebug.Instance?.Debug(8, $"ap: [{velocity.Length()}]");
        Launch(velocity, MathF.Atan2(velocity.Y, (velocity with { Y = 0 }).Length()) / Geometry.Radians, shotPower);
    }

    /// <summary>The velocity with which a swiped shot leaves the foot.</summary>
    public Vector3 SwipeVelocity(Vector3 swipeDir, float shotPower, float refDistanceMag, bool gkMode)
    {
        const float near = BaseRefDistance * BaseRefDistance, far = MaxRefDistance * MaxRefDistance;
        WeighGravity();
        float shown = Math.Clamp(shotPower, BaseMinShowPower, ShootMaxPower);
        float height = gkMode
            ? KeeperAim
            : Geometry.Lerp(_shotHeightLerpMin, _shotHeightLerpMax, (shown - BaseMinShowPower) / (ShootMaxPower - BaseMinShowPower));
        var ground = new Vector3(swipeDir.X, 0, swipeDir.Z) * ShootRefDistance;
        var way = ground + new Vector3(0, height - DefaultY, 0);
        float distance = Geometry.InverseLerp(near, far, refDistanceMag);
        float speed = Geometry.Lerp(Geometry.Lerp(50, 60, distance), Geometry.Lerp(95, 115, distance), shotPower) * _shotAnglePowerMod;
        return Vector3.Normalize(way) * speed;
    }

    public void SetShotHeightLerpValues(float min, float max) => (_shotHeightLerpMin, _shotHeightLerpMax) = (min, max);
    public void ResetShotHeightLerpValues() => SetShotHeightLerpValues(LowestAim, HighestAim);
    public void SetShotAnglePowerMod(float mod) => _shotAnglePowerMod = mod;
    public void ReetShotAnglePowerMod() => _shotAnglePowerMod = 1;

    // ---- By angle --------------------------------------------------------------------------------------------------

    /// <param name="initialAngle">Yaw and elevation in degrees; yaw 0 points towards the right goal.</param>
    public void ShootByAngle(Vector3 initialAngle, float shotPower, float angleOffset, bool freeKick)
    {
        IsMoving = true;
        var velocity = VelocityByAngle(new(initialAngle.X + angleOffset, initialAngle.Y), shotPower) * (freeKick ? FreeKickMultiplier : 1);
        // Subscribers expect the elevation of such a launch in radians.
        Launch(velocity, initialAngle.Y * Geometry.Radians, shotPower);
    }

    /// <summary>The velocity of a kick that was aimed with the arrow.</summary>
    public Vector3 VelocityByAngle(Vector2 angle, float shotPower)
    {
        WeighGravity();
        float speed = Geometry.Lerp(MinAnglePower, MaxAnglePower, shotPower);
        var (sin, cos) = MathF.SinCos(angle.Y * Geometry.Radians);
        return Vector3.Transform(new(speed * cos, speed * sin, 0), Geometry.Yaw(angle.X));
    }

    public void ShootByAngle(Vector3 initialAngle, float shotPower, bool left) => ShootByAngle(initialAngle, shotPower, left ? 180 : 0, freeKick: false);

    /// <summary>How far a kick by angle flies before it lands.</summary>
    public float RangeByAngle(float elevation, float shotPower)
    {
        WeighGravity();
        var (sin, cos) = MathF.SinCos(elevation * Geometry.Radians);
        return FootballMath.KamDopadne(Vector3.Zero, new Vector3(cos, sin, 0) * Geometry.Lerp(MinAnglePower, MaxAnglePower, shotPower), DragKoef).X;
    }

    /// <summary>The elevation in degrees at which a kick by angle passes through a point.</summary>
    /// <param name="away">Its distance along the ground.</param>
    /// <param name="height">Its height above the ball.</param>
    public float ElevationTo(float away, float height, float shotPower)
    {
        const int corrections = 4;
        WeighGravity();
        float speed = Geometry.Lerp(MinAnglePower, MaxAnglePower, shotPower), aimed = height;
        for (int i = 0; i < corrections; i++)
        {
            var velocity = Vector3.Normalize(new(away, aimed, 0)) * speed;
            var at = Vector3.Zero;
            while (at.X < away && velocity.X > 1) at = FootballMath.Fly(ref velocity, at, DragKoef, Time.PhysicsStep, PhysicsWorld.Gravity);
            aimed += height - at.Y;
        }
        return MathF.Atan2(aimed, away) / Geometry.Radians;
    }

    // ---- Flight ----------------------------------------------------------------------------------------------------

    /// <summary>With drag alone, the ball would keep creeping forever.</summary>
    protected override void OnPhysicsStep()
    {
        if (!IsRolling || _body.IsAsleep) return;
        var velocity = _body.Velocity;
        if (velocity.Length() < Creeping && Object.WorldPosition.Y < DefaultY + 0.01f) _body.Sleep();
        else _body.Velocity = FootballMath.Roll(velocity, GrassDrag, Time.Delta);
    }

    private void WeighGravity() => PhysicsWorld.Gravity = _baseGravity * _body.Mass;

    private void Launch(Vector3 velocity, float angle, float power)
    {
        var from = Object.WorldPosition;
        UpdateTargetPosition(from, velocity);
        _body.AddImpulse(velocity * _body.Mass);
        BallTrajectory.Raise(new(from, velocity, angle, power));
    }

    public void UpdateTargetPosition(Vector3 curPos, Vector3 velocity) => Target = FootballMath.KamDopadne(curPos, velocity, DragKoef) with { Y = DefaultY };

    /// <summary>Updates the predicted landing point after the ball has been deflected.</summary>
    public void UpdateTargetPosition() => UpdateTargetPosition(Object.WorldPosition, _body.Velocity);
}
