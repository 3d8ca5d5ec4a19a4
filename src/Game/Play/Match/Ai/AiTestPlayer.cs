using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A player of a second-generation team. First he decides: he shoots, passes or keeps the ball, and chooses his position and the spot next
/// to his opponent. Once all players have decided, he moves.
/// </summary>
public sealed partial class AiTestPlayer : SoccerPlayer
{
    private const float Arrived = 6, WorthABurst = 10, TurningCircle = 6, TurningPace = 0.3f;
    // How many seconds a receiver runs on before he turns, how far his sprint goes at least, and the cosine of the angle up to which he sees a
    // place ahead of him.
    private const float KeepsOn = 0.15f, ShortestSprint = 8, Ahead = 0.5f;
    private const float LeastCaution = 0.6f, MostCaution = 1.9f, Soon = 0.05f;

    /// <summary>How far in front of the goal a player runs who has to leave it, and how far from the posts.</summary>
    private const float BeforeGoal = 4, FromPost = 3;

    private AiTestTeam _aiParentTeam = null!;
    private bool _isAway, _isFollowing, _moves, _sprintsToPass;
    private float _pressTimer, _waited, _surprisedUntil, _daring, _gotBallTime, _holdsUntil;
    private Vector3 _followPos, _gotBallAt;
    private Vector3? _setsOffTo;
    /// <summary>Where he runs with the ball to get into position for a pass.</summary>
    private Vector3? _turnsTo;
    private int _expectedIn = -2;

    // ---- What team and opponents know about him --------------------------------------------------------------------

    public AiTestTeam AiParentTeam => _aiParentTeam;
    public Vector3 TargetPosition { get; private set; }
    public float BallHandling { get; private set; }
    /// <summary>How much closer than necessary he gets before shooting. Different each time he gets the ball.</summary>
    public float Patience { get; private set; }
    /// <summary>How far away he shoots from if nobody is in his way.</summary>
    private float Range => ShotRange + (HasBall ? _daring * _aiParentTeam.Skill.LongShots + Boldness * Sooner : 0);
    /// <summary>How much farther away that is in the last minute if his team must score.</summary>
    private const float Sooner = 15;
    /// <summary>How far he has carried the ball.</summary>
    internal float Carried => GroundDistance(Position, _gotBallAt);
    /// <summary>
    /// How far away an opponent may be for him to pass, compared with others. Different each time he gets the ball, so that it often pays to
    /// press him.
    /// </summary>
    internal float Caution { get; private set; } = 1;
    /// <summary>Whether he has carried the ball as far as he goes.</summary>
    internal bool IsWhereHeAttacks => _waited > MostWait || GroundDistance(Position, AttackSpot) < Arrived;
    /// <summary>Where he goes with the ball near the opponents' goal. Differs from attack to attack.</summary>
    public Vector3 AttackSpot { get; internal set; }
    /// <summary>Where he runs for a team-mate's cross. Null if he isn't meant to get one.</summary>
    internal Vector3? CrossSpot { get; set; }
    /// <summary>A random bonus for passes to him.</summary>
    public int Appeal { get; internal set; }
    /// <summary>What share of his team's latest passes he has received.</summary>
    internal float ShareOfPasses { get; set; }
    /// <summary>How many long balls he has received right after kick-offs.</summary>
    internal int LongOpenings { get; set; }
    public AiTestPlayer? MarkedPlayer { get; private set; }
    public List<AiTestPlayer> MarkedByPlayers { get; } = new(2);
    public bool IsTackling { get; internal set; }
    public bool IsForcedMarking { get; private set; }
    internal bool MarkingReset { get; set; }

    /// <summary>The best landing point for a pass to him, and how many seconds before an opponent he gets there.</summary>
    public Vector3 PassSpot { get; private set; }
    public float Freedom { get; private set; }
    internal void ExpectPass(Vector3 spot, float freedom) => (PassSpot, Freedom, _expectedIn) = (spot, freedom, Time.Frame);
    /// <summary>Whether a team-mate on the ball has just looked for that point.</summary>
    internal bool ExpectsPass => Time.Frame - _expectedIn <= 1;

    internal void SetTeam(AiTestTeam mind) => _aiParentTeam = mind;

    public void ChangeMarkedPlayer(AiTestPlayer? enemy, bool tackling) => (MarkedPlayer, IsTackling) = (enemy, enemy != null && tackling);

    internal void StopPressing() => (_pressTimer, IsForcedMarking) = (0, false);

    // ---- Overrides -------------------------------------------------------------------------------------------------

    public override bool ChasesBall => base.ChasesBall || (_aiParentTeam is { MarkedBallIn: < float.PositiveInfinity } team && team.PlayerMarkingBall == this);

    public override void GiveBall(Ball? ball, bool toHands = false, bool changeParent = true, Action? callback = null)
    {
        base.GiveBall(ball, toHands, changeParent, callback);
        if (ball == null) return;
        float nerve = Chance.Value;
        Patience = nerve * (_aiParentTeam?.Skill.MostPatience ?? 0);
        Caution = Geometry.Lerp(MostCaution, LeastCaution, nerve);
        _daring = 1 - nerve;
        _waited = 0;
        _isStopped = false;
        _wayOut = WayOut.None;
        _holdsUntil = nerve > 1 - HoldShare ? Time.Now + HoldsFor : 0;
        (_gotBallAt, _gotBallTime) = (Position, Time.Now);
        ForgetDuel();
        _aiParentTeam?.LookAround();
        if (Scene.IsPlaying) BallHandling = _aiParentTeam?.Skill.Overview ?? 0;
    }

    public override void ChangeState(PlayerState state, bool force)
    {
        // He only slows down on the way to his position.
        if (state != PlayerState.Moving) Controller?.SetMaxSpeed(1);
        base.ChangeState(state, force);
    }

    public override Region RegionByPosition(Vector3 pos) =>
        AI != null ? base.RegionByPosition(pos) : _aiParentTeam?.Regions.WorldPosToRegion(pos) ?? Region.InvalidRegion;

    public override void ResetPosition(bool useLerp, float lerp)
    {
        base.ResetPosition(useLerp, lerp);
        TargetPosition = Position;
    }

    public override void StartPlaying()
    {
        base.StartPlaying();
        if (AI != null) return;
        ChangeState(PlayerState.Idle, force: true);
    }

    /// <summary>0 is the end of his range with the smaller x, 1 the other end, whichever way his team plays.</summary>
    public override Vector3 GetPositionByLerp(float lerp)
    {
        var (low, high) = _aiParentTeam.IsLeft ? (DefenseFormationPosition, AttackSpot) : (AttackSpot, DefenseFormationPosition);
        return lerp < 0.5f ? Vector3.Lerp(low, DefaultFormationPosition, 2 * lerp) : Vector3.Lerp(DefaultFormationPosition, high, 2 * lerp - 1);
    }

    // ---- Moving ----------------------------------------------------------------------------------------------------

    public override void Tick(float dt)
    {
        base.Tick(dt);
        if (Type == FieldObjectType.Goalkeeper || AI != null) return;
        TakeBallFromTrick();
        if (Scene.IsPlaying && HasBall) BallHandling = Math.Min(100, BallHandling + Handling * dt);
        if (IsPlayerControlled)
        {
            Controller?.SetMaxSpeed(1);
            // The user has let go after running on while the goalkeeper caught the ball.
            if (!HasBall && Scene.IsPlaying && Controller is { CanUpdateMovement: true, HasInput: false } idle && !LeavesGoal(idle)) LeavesKeeper(idle);
        }
        if (IsPlayerControlled || Controller is not { CanUpdateMovement: true } controller || SetsOff(controller) || MeetsPass(controller) || LeavesGoal(controller) || LeavesKeeper(controller)) return;
        if (_moves && Move(controller)) return;
        if (!controller.IsMoving && !HasBall && GameBall is { } ball) controller.TurnTo((ball.Owner?.Position ?? ball.Position) with { Y = DefaultY });
    }

    /// <summary>
    /// A receiver sets off before the ball leaves the passer's foot. If he went on with what he was doing, he would often be too late.
    /// </summary>
    private bool SetsOff(AbstractController controller)
    {
        if (_setsOffTo is not { } spot) return false;
        if (!IsPasee || GameBall is not { Owner: SoccerPlayer { State: PlayerState.Passing } passer } || passer.ParentTeam != ParentTeam)
        {
            _setsOffTo = null;
            return false;
        }
        controller.SetMaxSpeed(MustTurnTo(spot) ? TurningPace : TopPace);
        return MoveAndChangeState(spot, allowSprint: false);
    }

    /// <summary>In levels, his team doesn't think.</summary>
    private float TopPace => _aiParentTeam?.TopPace ?? 1;

    /// <summary>A receiver runs to the ball automatically, but he only sprints if it would otherwise leave the pitch.</summary>
    private bool MeetsPass(AbstractController controller)
    {
        var place = (controller.IsLockedOnBall || _sprintsToPass) && IsPasee && GameBall is { HasOwner: false, IsMoving: true } ball
            ? ball.SprintOfReceiver(Position + RunsOn(KeepsOn))
            : null;
        // Turning at a sprint would take him far away from the ball.
        if (place is not { } there || Vector3.Dot((there - Position) with { Y = 0 }, Object.Forward) < GroundDistance(there, Position) * Ahead)
        {
            if (_sprintsToPass && IsPasee) controller.LockOnBall(true);
            _sprintsToPass = false;
            return controller.IsLockedOnBall;
        }
        if (!_sprintsToPass) controller.LockOnBall(false);
        _sprintsToPass = true;
        controller.SetMaxSpeed(TopPace);
        // Otherwise, he would slow down before he has the ball.
        var way = (there - Position) with { Y = 0 };
        MoveAndChangeState(Position + way * Math.Max(1, ShortestSprint / Math.Max(way.Length(), 1)), allowSprint: true);
        controller.UpdateSprint(true);
        return true;
    }

    /// <summary>After a scramble he may stand behind the goal line. The straight way to his position often leads into the side of the net.</summary>
    private bool LeavesGoal(AbstractController controller)
    {
        const float inside = PitchSize.GoalWidth / 2 - FromPost;
        if (MathF.Abs(Position.X) <= PitchSize.GoalLine || MathF.Abs(Position.Z) > PitchSize.GoalWidth / 2) return false;
        controller.SetMaxSpeed(TopPace);
        return MoveAndChangeState(new(MathF.CopySign(PitchSize.GoalLine - BeforeGoal, Position.X), DefaultY, Math.Clamp(Position.Z, -inside, inside)), allowSprint: false);
    }

    /// <summary>Under a high ball he waits. At full speed, he would run past the place where it lands.</summary>
    private float PaceUnder(Ball ball) =>
        Math.Clamp(GroundDistance(_followPos, Position) / (Ball.Pace * Math.Max(Soon, ball.Interception(Position).Seconds)), WalkingPace, 1);

    /// <summary>
    /// Runs when the ball is near and walks when it is far away. Slows down before reaching his position instead of running past it.
    /// </summary>
    private float Pace(Vector3 place)
    {
        if (_givesWay || _showsForKeeper || CrossSpot != null) return 1;
        // Behind the defence, he is of no use to his team. A defender doesn't wait until the ball is there, either.
        bool comesUp = IsFullBack && _aiParentTeam.HasJustBegun && !_aiParentTeam.IsBypassed(this) && Up(place) > Up(Position);
        bool returns = _covers || _guards || _returns || comesUp || place.X == _aiParentTeam.LastEnemyDefenderX;
        float ball = !returns && GameBall is { } it ? GroundDistance(_aiParentTeam.PlayAt(it), Position) : 0;
        // One who slowed down so early would always stay behind an opponent who runs.
        float way = _guards || DropsBack(place) ? GuardedWay : Geometry.Lerp(HurriedWay, CalmWay, Geometry.InverseLerp(HurriedRange, CalmRange, ball));
        return Math.Clamp(MathF.Pow(GroundDistance(place, Position) / way, 0.75f), WalkingPace, 1);
    }

    /// <summary>How daring a computer player has to be to kick the ball far ahead.</summary>
    private const float Dares = 0.75f;

    /// <summary>
    /// For computer players, this differs each time they get the ball, so that the user can catch some of them. One who has just got past the user
    /// or has a clear run at goal always does it.
    /// </summary>
    public override bool BurstsAway => IsPlayerControlled || _daring > Dares || IsPast || HasClearWay;

    /// <summary>How far a loose ball has to be for a sprint: even one right next to him may be rolling away.</summary>
    private const float FewStrides = 2;

    /// <summary>Players sprint to a loose ball and, in an attack, through gaps with the ball and to join in without it.</summary>
    private bool BurstsForward()
    {
        if (HasBall) return HasClearWay || IsPast || GetsAwayFromUser() || (!_aiParentTeam.IsCalm && PositionType != TeamPositionType.Defender && HasOpenGrass);
        if (this == _aiParentTeam.PlayerMarkingBall)
        {
            // Under a pass, he has time until it lands.
            return GroundDistance(_followPos, Position) > (_aiParentTeam.MarkedBallIn < float.PositiveInfinity ? FewStrides : SprintsFrom);
        }
        if (_aiParentTeam.IsCalm || PositionType == TeamPositionType.Defender) return false;
        return (TargetPosition.X - Position.X) * (_aiParentTeam.IsLeft ? 1 : -1) > WorthABurst;
    }

    /// <summary>How close the user's player has to be for him to sprint away in any direction.</summary>
    private const float EscapesWithin = 8;
    // The cosines of the angles to that player within which he would run into him, and to the way up the pitch within which he goes forward.
    private const float IntoHim = 0.3f, Forwards = 0.3f;

    /// <summary>
    /// Whether he sprints with the ball because the grass in front of him is free, up the pitch or away from the user's player, who would soon catch him at a run.
    /// </summary>
    private bool GetsAwayFromUser()
    {
        var way = Object.Forward;
        if (!IsAgainstUser || !CanRunFreely(way)) return false;
        return (Up(way) > Forwards && !_aiParentTeam.IsCalm)
            || (Scene.ControlledPlayer is { } user && GroundDistance(user.Position, Position) < EscapesWithin && Cosine(user.Position - Position, way) < IntoHim);
    }

    /// <summary>Whether the place is inside his turning circle. At full speed, he would run around it forever.</summary>
    private bool MustTurnTo(Vector3 place)
    {
        var way = (place - Position) with { Y = 0 };
        float length = way.Length();
        return length < TurningCircle && Vector3.Dot(way, Object.Forward) < length / 2;
    }

    /// <summary>To an opponent who stands with the ball. A team that must score has no time to lose, so he sprints as long as he can still stop.</summary>
    private bool RunUp(AbstractController controller)
    {
        float speed = MustTurnTo(_followPos) ? TurningPace * Ball.Pace : SpeedToStop;
        bool sprints = _aiParentTeam.MustScore && speed > TopPace * AiTestTeam.Sprint;
        controller.SetMaxSpeed(TopPace * Math.Min(1, speed / Ball.Pace));
        if (sprints) controller.UpdateSprint(true);
        return MoveAndChangeState(_followPos, sprints);
    }

    private bool Move(AbstractController controller)
    {
        if (TurnsFor > 0) return TurnAfterDribbler(controller);
        if (_confronts) return RunUp(controller);
        if (_harries)
        {
            // At a sprint, he would circle around an opponent who waits for a cross.
            float speed = GameBall is { IsHigh: true } cross ? PaceUnder(cross) : 1;
            controller.SetMaxSpeed(TopPace * speed);
            controller.UpdateSprint(speed >= 1);
            return MoveAndChangeState(_followPos, allowSprint: speed >= 1);
        }
        if (_standsOff)
        {
            controller.SetMaxSpeed(_aiParentTeam.TopPace);
            return MoveAndChangeState(_followPos, allowSprint: false);
        }
        bool chases = this == _aiParentTeam.PlayerMarkingBall || IsTackling || IsForcedMarking || HasBall;
        var place = MarkedPlayer == null ? TargetPosition : _followPos;
        // The opponent he marks sprints as well. In the user's team, someone is often missing from the defence.
        bool runsBack = _guards || _covers || _returns || DropsBack(place) || (PositionType == TeamPositionType.Defender && ParentTeam is { IsPlayerControlled: true });
        bool hurriesBack = runsBack && !_aiParentTeam.IsAttacking && GroundDistance(place, Position) > WorthASprint;
        bool bursts = hurriesBack || (_showsForKeeper && GroundDistance(place, Position) > WorthASprint) || ((_aiParentTeam.IsAttacking || this == _aiParentTeam.PlayerMarkingBall) && BurstsForward());
        float pace = HasBall ? SpeedWithBall : chases || bursts ? 1 : Pace(place);
        if (this == _aiParentTeam.PlayerMarkingBall && GameBall is { IsHigh: true } ball)
        {
            pace = PaceUnder(ball);
            bursts &= pace >= 1;
        }
        controller.SetMaxSpeed(_aiParentTeam.TopPace * pace);
        if (MarkedPlayer == null)
        {
            bool runs = MoveAndChangeState(this == _aiParentTeam.PlayerMarkingBall ? _followPos : TargetPosition, bursts);
            if (bursts) controller.UpdateSprint(true);
            return runs;
        }
        if (!_isFollowing) return false;
        bool turns = MustTurnTo(_followPos);
        if (turns) controller.SetMaxSpeed(TurningPace);
        bool stopsHim = Role != DefenceRole.None && !_jockeys && (MarkedPlayer.SprintsAlone || IsBeatenBy(MarkedPlayer) || GroundDistance(_followPos, Position) > WorthASprint);
        bool sprints = !turns && (hurriesBack || stopsHim || (UseForcedMarking && IsForcedMarking));
        bool moves = MoveAndChangeState(_followPos, sprints);
        if (sprints) controller.UpdateSprint(true);
        return moves;
    }
}
