using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>A goal: predicts incoming shots and alerts its goalkeeper.</summary>
public sealed class Branka : Component
{
    private const int LongestShot = 1000;
    /// <summary>Slower balls are simply collected by the goalkeeper.</summary>
    private const float SlowRoll = 15;
    /// <summary>How far inside a post a shot aimed at it crosses the line.</summary>
    private const float InsidePost = 2.5f;
    /// <summary>How many times farther aside than ahead a shot from between the posts goes at most.</summary>
    private const float Slanting = 1.7f;
    /// <summary>
    /// From how close in front of the line nobody shoots wide, how far inside a post the ball then crosses it at least, and how far ahead the line counts for a ball on it.
    /// </summary>
    private const float CannotMiss = 3 * PitchSize.PerMetre, ClearOfPost = 1, OnLine = 1;
    private const float FarthestRight = 99.12f, FarthestLeft = -99.15f;

    private readonly TrajectoryQuery _trajectoryQuery = new();
    private readonly Vector3[] _corners = new Vector3[4];
    private Stadium? _stadium;
    private IBrankarController? _brankarController;
    private Vector2 _boundX, _boundY;
    private float _xPos, _thickness;
    private bool _penaltyNotify = true;

    /// <summary>The side that defends this goal.</summary>
    public required FieldSide FieldSide { get; init; }
    /// <summary>The goal mouth, as deep as the line is thick.</summary>
    public required BoxCollider Box { get; init; }
    /// <summary>Where the goalkeeper stands and which way he faces.</summary>
    public required GameObject Spot { get; init; }
    public ZadnaSiet? ZadnaSiet { get; init; }
    /// <summary>The goalkeeper's shadow.</summary>
    public FollowShadowGoalie? Shadow { get; init; }

    public SoccerPlayer? Brankar { get; private set; }
    /// <summary>Whether the opponents' last kick would go in if nobody touched the ball.</summary>
    public bool IsInDanger { get; private set; }
    public Vector3 BrankarSpot => Spot.WorldPosition;
    public float BrankarAngle => Geometry.ToAngles(Spot.WorldRotation).Y;
    public float Width => _boundX.Y - _boundX.X;
    public float Height => _boundY.Y;
    /// <summary>Out of the goal, towards the pitch.</summary>
    public Vector3 Forward => FieldSide == FieldSide.Left ? Vector3.UnitX : -Vector3.UnitX;
    /// <summary>Along the line, to the right when looking out of the goal.</summary>
    public Vector3 Right => FieldSide == FieldSide.Left ? -Vector3.UnitZ : Vector3.UnitZ;

    protected override void OnCreated()
    {
        var (low, high) = Box.Bounds;
        _boundX = new(low.Z, high.Z);
        _boundY = new(0, high.Y);
        float face = FieldSide == FieldSide.Left ? high.X : low.X;
        for (int i = 0; i < 4; i++) _corners[i] = new(face, i < 2 ? low.Y : high.Y, i % 2 == 0 ? low.Z : high.Z);
        _xPos = Object.WorldPosition.X;
        _thickness = (high.X - low.X) / 2;
    }

    protected override void OnStart() => _stadium = Stadium.Instance;

    protected override void OnEnabled()
    {
        Listen(PhysicsBallMovement.BallTrajectory, OnBallTrajectory);
        Listen(Ball.OwnerChanged, OnBallOwnerChanged);
    }

    public void SetBrankar(SoccerPlayer? keeper)
    {
        Brankar = keeper;
        _brankarController = keeper?.Controller as IBrankarController;
        Shadow?.SetGoalie(keeper is { IsDummy: false } ? keeper : null);
    }

    public void SetPenaltyNotify(bool on) => _penaltyNotify = on;

    // ---- Alerting the goalkeeper -----------------------------------------------------------------------------------

    private bool HasKeeper => Brankar is { IsDummy: false };

    public void OnPenaltyAreaEnter(GameObject what)
    {
        if (_penaltyNotify && HasKeeper) _brankarController?.AddTarget();
    }

    public void OnPenaltyAreaExit(GameObject what)
    {
        if (_penaltyNotify && HasKeeper) _brankarController?.RemoveTarget();
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        if (!_penaltyNotify || !HasKeeper || owner == null || owner.ParentTeam == Brankar!.ParentTeam) return;
        if (_stadium == null || _stadium.IsInPenaltyArea(owner.Position, FieldSide)) _brankarController?.AddTarget();
    }

    private void OnBallTrajectory(BallLaunch shot)
    {
        IsInDanger = false;
        if (!HasKeeper) return;
        var moment = GameBase.Current.Moment;
        // The taker of a penalty has never had the ball, so the previous owner may well have been a defender.
        if (moment is not (Moment.Penalty or Moment.Save) && Ball.Instance?.PreviousOwner?.ParentTeam is { } shooting && shooting == Brankar!.ParentTeam)
        {
            return;
        }
        if (Vector3.Dot(Forward, shot.Velocity) >= 0) return;

        IsInDanger = moment == Moment.Penalty
            ? PredictTrajectoryByData(shot.From, shot.Velocity, shot.Angle, shot.Power, out var hit, out float time, out bool reachesLine)
            : PredictTrajectory(shot.From, shot.Velocity, out hit, out time, out reachesLine);
        bool byHand = moment == Moment.Save && Brankar!.ParentTeam is { IsPlayerControlled: true };
        if (byHand) _brankarController?.SetFocusPointRaw(hit, time, IsInDanger, reachesLine);
        else _brankarController?.SetFocusPoint(hit, time, IsInDanger, reachesLine, canMiss: true);
    }

    // ---- Prediction ------------------------------------------------------------------------------------------------

    /// <summary>Where a shot comes closest to the goalkeeper. At a penalty, he only moves along his line, so that is where it crosses that line.</summary>
    public bool IntersectWithGoalkeeper(out Vector3 intersection, Vector3 zaciatok, Vector3 velocityStrely)
    {
        var way = Flat(velocityStrely);
        var line = GameBase.Current.Moment == Moment.Penalty ? Right : Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY));
        return FootballMath.LineLineIntersection(out intersection, Flat(zaciatok), way, Flat(Brankar!.Position), line);
    }

    private static Vector3 Flat(Vector3 point) => point with { Y = 0 };

    /// <summary>Simulates the shot in advance. Returns whether it will be a goal.</summary>
    public bool PredictTrajectory(Vector3 position, Vector3 velocity, out Vector3 hitPos, out float totalTime, out bool cezBranu)
    {
        var watch = new KeeperLine(this, position, velocity);
        var ball = Ball.Instance!.Movement;
        var path = new BallPath(ball, position, velocity, ball.Spin);
        bool isGoal = false;
        cezBranu = false;
        for (int i = 0; i < LongestShot; i++)
        {
            path.Advance();
            if (path.IsRolling && path.Velocity.LengthSquared() < SlowRoll * SlowRoll) break;
            if (IsGoalX(path.Place))
            {
                isGoal = IsGoal(position);
                cezBranu = isGoal || !path.IsRolling;
                break;
            }
            watch.Pass(position, path.Place, Time.PhysicsStep);
            position = path.Place;
        }
        watch.EndAt(position);
        (hitPos, totalTime) = (Limit(watch.Hit), watch.Time);
        return isGoal;
    }

    /// <summary>Does the same using recorded shots, for kicks by angle.</summary>
    /// <param name="angle">Elevation in radians.</param>
    public bool PredictTrajectoryByData(Vector3 position, Vector3 velocity, float angle,
        float shotPower, out Vector3 hitPos, out float totalTime, out bool cezBranu)
    {
        var data = Ball.Instance!.TrajectoryData;
        if (data.Data.Count == 0) return PredictTrajectory(position, velocity, out hitPos, out totalTime, out cezBranu);
        data.QueryData(angle / Geometry.Radians, Math.Clamp(shotPower, 0.1f, 1), _trajectoryQuery);

        var watch = new KeeperLine(this, position, velocity);
        var start = position;
        var along = Vector3.Normalize(Flat(velocity));
        float step = Time.PhysicsStep;
        bool isGoal = false;
        cezBranu = false;
        for (float time = step; _trajectoryQuery.QueryX(time, out float way, false) && _trajectoryQuery.QueryY(time, out float height, false); time += step)
        {
            var next = (start + along * way) with { Y = height };
            if (IsGoalX(next)) { (cezBranu, isGoal) = (true, IsGoal(position)); watch.EndAt(position); break; }
            watch.Pass(position, next, step);
            position = next;
        }
        (hitPos, totalTime) = (Limit(watch.Hit), watch.Time);
        return isGoal;
    }

    /// <summary>Records when and where a shot passes the goalkeeper.</summary>
    private struct KeeperLine
    {
        private readonly Branka _goal;
        private readonly Vector3 _start, _crossing;
        private readonly float _reachSquared;
        private bool _open;

        public KeeperLine(Branka goal, Vector3 start, Vector3 velocity)
        {
            (_goal, _start) = (goal, Flat(start));
            _open = goal.IntersectWithGoalkeeper(out _crossing, start, velocity);
            _reachSquared = Vector3.DistanceSquared(_crossing, _start);
            // It is already moving away from him.
            if (_open && Vector3.Dot(_crossing - _start, velocity) <= 0) EndAt(start);
        }

        public Vector3 Hit { get; private set; }
        public float Time { get; private set; }

        public void Pass(Vector3 from, Vector3 to, float step)
        {
            if (!_open) return;
            if (Vector3.DistanceSquared(Flat(to), _start) < _reachSquared)
            {
                Time += step;
                return;
            }
            Hit = FootballMath.LinePlaneIntersection(out var point, from, to - from, _goal.Forward, _crossing) ? point : to;
            _open = false;
        }

        /// <summary>The flight ends in front of the goalkeeper, so that is where he has to go.</summary>
        public void EndAt(Vector3 point)
        {
            if (_open) Hit = point;
            _open = false;
        }
    }

    private Vector3 Limit(Vector3 hit) => hit with { X = FieldSide == FieldSide.Right ? Math.Min(hit.X, FarthestRight) : Math.Max(hit.X, FarthestLeft) };

    public bool IsGoalX(Vector3 position, bool includeHrubka = true)
    {
        float depth = includeHrubka ? _thickness : 0;
        return FieldSide == FieldSide.Left ? position.X <= _xPos + depth : position.X >= _xPos - depth;
    }

    /// <summary>Whether a direction leads into the goal or this far past a post.</summary>
    public bool IsAhead(Vector3 from, Vector3 way, float beside)
    {
        float ahead = (_xPos - from.X) / way.X, at = from.Z + ahead * way.Z;
        return ahead > 0 && at >= _boundX.X - beside && at <= _boundX.Y + beside;
    }

    /// <summary>
    /// Where on the line a shot in this direction is meant to cross it. Past a goalkeeper, that is just inside the post on the side he points at, or
    /// on the open side if he points at the middle. Null if he points past the goal by more than this many degrees.
    /// </summary>
    /// <param name="isCoarse">Whether he only has eight directions: then a diagonal means that side, and straight on the middle.</param>
    public Vector3? Meant(Vector3 from, Vector3 way, float most, bool isCoarse)
    {
        const float middle = 1 / 6f, straight = 0.1f;
        Vector3 low = InsideOf(low: true), high = InsideOf(low: false);
        float toLow = Likeness(from, low, way), toHigh = Likeness(from, high, way);
        bool isAhead = IsAhead(from, way, 0);
        if (!isAhead && Math.Max(toLow, toHigh) <= MathF.Cos(float.DegreesToRadians(most))) return null;
        if (isCoarse && HasKeeper) return MathF.Abs(way.Z) < straight ? PastKeeper(from) : InsideOf(way.Z < 0);
        if (!isAhead) return toLow > toHigh ? low : high;
        float at = from.Z + (_xPos - from.X) / way.X * way.Z;
        if (!HasKeeper) return AtLine(Math.Clamp(at, low.Z, high.Z));
        float aside = at - Object.WorldPosition.Z;
        return MathF.Abs(aside) < Width * middle ? PastKeeper(from) : InsideOf(aside < 0);
    }

    /// <summary>Where a shot goes that isn't aimed at a corner: to the open side, but in a match not as close to the post.</summary>
    public Vector3 PastKeeper(Vector3 from)
    {
        const float unaimed = 0.75f;
        var corner = OpenSide(from);
        return HasKeeper && GameBase.Current.Rules.ControlFollowsBall ? corner with { Z = Geometry.Lerp(Object.WorldPosition.Z, corner.Z, unaimed) } : corner;
    }

    /// <summary>Just inside the post that the goalkeeper covers less, as seen from there.</summary>
    public Vector3 OpenSide(Vector3 from)
    {
        if (Brankar is not { } keeper) return InsideOf(from.Z > Object.WorldPosition.Z);
        var way = Vector3.Normalize(Flat(keeper.Position - from));
        Vector3 low = InsideOf(low: true), high = InsideOf(low: false);
        return Likeness(from, low, way) < Likeness(from, high, way) ? low : high;
    }

    /// <summary>
    /// Where a shot that is aimed at this place on the line had better cross it. Right in front of the goal, a corner is so far aside that the ball would roll along the line.
    /// </summary>
    public Vector3 Straighten(Vector3 from, Vector3 target)
    {
        float ahead = AheadOf(from), nearest = Math.Clamp(from.Z, InsideOf(low: true).Z, InsideOf(low: false).Z), aside = Slanting * ahead;
        return new(from.X - ahead * Forward.X, 0, Math.Clamp(target.Z, nearest - aside, nearest + aside));
    }

    /// <summary>How far ahead the line is. On the line, the ball still has to get behind it.</summary>
    private float AheadOf(Vector3 from) => Math.Max(OnLine, (from.X - _xPos) * Forward.X);

    /// <summary>
    /// Where a shot that has gone astray in this direction crosses the line instead, or null if it may go there. The closer to the goal, the less it can miss it.
    /// </summary>
    public Vector3? PullIn(Vector3 from, Vector3 way)
    {
        float ahead = AheadOf(from), wide = Math.Max(0, ahead - CannotMiss), towards = -way.X * Forward.X;
        float at = towards > 0 ? from.Z + ahead / towards * way.Z : MathF.CopySign(float.PositiveInfinity, way.Z);
        float near = Math.Clamp(at, _boundX.X + ClearOfPost - wide, _boundX.Y - ClearOfPost + wide);
        return near == at ? null : wide > 0 ? AtLine(near) : Straighten(from, AtLine(near));
    }

    private static float Likeness(Vector3 from, Vector3 post, Vector3 way) => Vector3.Dot(Vector3.Normalize(Flat(post - from)), way);

    private Vector3 InsideOf(bool low) => AtLine(low ? _boundX.X + InsidePost : _boundX.Y - InsidePost);
    private Vector3 AtLine(float z) => new(_xPos, 0, z);

    public bool IsGoal(Vector3 hitPos) => hitPos.Z >= _boundX.X && hitPos.Z <= _boundX.Y && hitPos.Y >= _boundY.X && hitPos.Y <= _boundY.Y;

    /// <summary>0 and 1 are the bottom corners, 2 and 3 the top ones, each pair in order of z.</summary>
    public Vector3 GetCorner(int index) => index is >= 0 and < 4 ? _corners[index] : Vector3.Zero;
}
