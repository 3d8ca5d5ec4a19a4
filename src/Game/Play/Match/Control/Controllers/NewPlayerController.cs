using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Plays a footballer with his animator and moves him by what the animations move. It only issues requests: how he gets there, and when
/// foot meets ball, is up to the animation. The details are in his parts; this class coordinates them.
/// </summary>
public class NewPlayerController : ActingController, IAnimatorDispatcherClient
{
    // Squares of the distances at which he has arrived.
    private const float SprintArrival = 15, WalkArrival = 5, KeeperArrival = 4, Arrival = 2.25f;
    /// <summary>
    /// How many seconds a receiver runs on before he turns, how long before the ball he wants to be there, and the distance from which he
    /// reaches it without another step.
    /// </summary>
    private const float Momentum = 0.15f, Settled = 0.15f, Ready = 0.7f, SlowestStep = 0.3f, TurningCircle = 6;
    /// <summary>How far from his place under a contested high ball he slows down, and where he stops if an opponent already stands there.</summary>
    private const float SlowsDownFrom = 5, NextToHim = 2.8f;
    /// <summary>After how many frames an opponent of the user sees where a high ball lands.</summary>
    private const int SeesFlight = 15;
    /// <summary>How far from there the user's player still sprints, and how close to it nobody can push him away any more.</summary>
    private const float SprintsUnder = 8, HisPlace = 1.6f;
    /// <summary>How many seconds before a high ball drops to his head he no longer leaves that place.</summary>
    private const float StaysUnder = 0.5f;
    /// <summary>How much farther than usual from an opponent who gets a high ball first he stays, on the side of his goal.</summary>
    private const float StandsOff = 3.5f;
    /// <summary>How high up he is sure to head it, and how many seconds before the ball he has to be there for that.</summary>
    private const float Heads = 5.3f, Early = 0.2f;
    /// <summary>A receiver who has to wait longer than this many seconds turns to the ball. Otherwise, he takes it as he runs.</summary>
    private const float TimeToTurn = 0.35f;
    /// <summary>The cosine of how far from straight ahead a receiver may meet the ball to sprint at once.</summary>
    private const float SprintsAhead = 0.95f;
    /// <summary>How many seconds later a receiver may get the ball because he is steered.</summary>
    private const float MostDelay = 0.15f;
    /// <summary>How many seconds before the ball he must be able to be where he is steered, and the cosine of the largest angle at which that is towards it.</summary>
    private const float Sure = 0.1f, TowardsBall = 0.7f;
    /// <summary>The cosine of how far the user may turn the stick without meaning another direction.</summary>
    private const float SameWay = 0.8f;
    /// <summary>The cosine of the largest angle at which a direction still leads towards the opponents' goal. With keys, he has eight directions.</summary>
    private const float Upfield = 0.5f;
    /// <summary>How many seconds after taking the ball he still keeps it on the pitch, wherever he is steered.</summary>
    private const float Settles = 1;
    /// <summary>How many degrees away from where he looks he still sees the ball coming.</summary>
    private const float SeesBall = 110;
    /// <summary>
    /// The fraction of his sprint that is left with the ball close to his feet, and if he has space to kick it ahead: with his last strength and with fresh legs. Then he
    /// is almost as fast as a chaser, who only catches up with him later.
    /// </summary>
    private const float SprintWithBall = 0.6f, SprintInSpace = 0.64f, FreshInSpace = 0.78f;
    /// <summary>
    /// The same once he has used up half of his stamina while there are still defenders ahead. With only the goalkeeper left to beat, he gives everything. Otherwise,
    /// holding the sprint key on the wing would be enough to get past any full-back.
    /// </summary>
    private const float Tired = 0.58f, TiredFrom = 0.5f;
    /// <summary>How many times faster than at a run he is without the ball once his stamina is gone.</summary>
    private const float TiredWithoutBall = 1.7f;
    /// <summary>How fast a dribbler still is, compared with his usual pace, while an opponent pushes him with his shoulder or makes him hesitate.</summary>
    private const float HeldUp = 0.7f;
    private const float LeastWay = 0.1f, TurnsBy = 14, FacesIt = 2, StrafeDamp = 0.1f;
    // The cosine of a turn that ends a sprint. With keys, the smallest turn is an eighth.
    private const float SharpTurn = 0.9f, SharpTurnByKeys = 0.65f;
    /// <summary>Metres per second below which he can set off in any direction.</summary>
    private const float Crawl = 1;
    /// <summary>How many degrees a tackle may turn after it has begun.</summary>
    private const float FollowsBy = 40;
    // How many degrees per second a trick turns towards where the user steers, and the largest angle that still counts as ahead.
    private const float CutSpeed = 270, Ahead = 100;

    private readonly Stamina _stamina;
    private readonly Route _route = new();
    private readonly RunDirection _direction = new();
    private Legs _legs = null!;

    private Vector3? _turnsTo;
    private Vector3 _wish, _held, _lungesTo;
    /// <summary>The direction in which he is going, in degrees.</summary>
    private float _goesTo;
    private int _steeredIn = -2, _meetsIn = -2, _watchesIn = -2, _holdsIn = -2, _lockedIn;
    private float _lockedTurnSpeed = 1, _lunge = 1;
    /// <summary>How many degrees a trick or a turn with the ball is still going to turn him by itself, and whether the user has steered since it began.</summary>
    private float _stillTurns;
    private bool _steersTurn;
    /// <summary>When a receiver would have the ball if he weren't steered.</summary>
    private float? _due;
    private bool _hasInput, _hadInput, _isRunning, _isWalking, _sprintIsAllowed, _lockedOnBall, _lockedMovement, _hurries;

    public NewPlayerController() => _stamina = new(this);

    public MovementSettings Movement { get; init; } = new();
    private protected WatchedOpponent Watched { get; } = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        _legs = new(Movement, Values);
        _direction.Faced = Object.Forward;
    }

    // ---- State -----------------------------------------------------------------------------------------------------

    protected override bool IsSecondGeneration => true;
    public override float Speed => _legs.Speed;
    public override bool IsMoving => _legs.Moves;
    public override bool IsWalking => _isWalking;
    protected override bool HoldsPlace => Time.Frame - _holdsIn <= 1;
    public override bool IsLockedOnBall => _lockedOnBall;
    public override bool LockedMovement => _lockedMovement;
    public override bool CanUpdateMovement => States.IsFree && !IsActionTransition;
    public override bool IsDown => States.Slides || LiesOnGround;
    /// <summary>He turns on the spot with the ball before he runs back the way he came.</summary>
    internal bool TurnsRound => States.Pivots;
    protected bool IsInIdle => States.Stands;
    protected virtual bool IsInIdleFull => States is { Stands: true, IsFree: true };
    protected virtual bool IsActionTransition => States.ChangesAction;
    /// <summary>A goalkeeper facing a penalty.</summary>
    protected virtual bool IsPenaltyMode => false;

    public override bool HasInput => _hasInput || _hadInput;
    /// <summary>The point to which he has been sent.</summary>
    public Vector3? Destination => HasTarget ? _route.Target : null;
    protected bool HasTarget { get => _route.HasTarget; set => _route.HasTarget = value; }
    /// <summary>He has just arrived and is coming to rest.</summary>
    protected bool HadTarget { get => _route.HadTarget; set => _route.HadTarget = value; }
    protected bool MaySprint => _sprintIsAllowed;
    protected Vector3 DesiredDirection => _direction.Wanted;

    public override Vector3 LookDirection
    {
        get => _lockedMovement || !HasInput ? Object.Forward : _direction.Wanted;
        set { }
    }

    // ---- Each frame ------------------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        _stamina.Recover();
        LookAtStates();
        if (_lockedOnBall && GameBall is { HasOwner: true }) LockOnBall(false);
        StretchForPass();
        BlockKick();
        JumpForBall();
        HeadFirst();
        BeginStep();
        if ((_lockedOnBall || MeetsFlight) && GameBall is { HasOwner: false } ball && !StillLooks(ball)) MeetBall(ball);
        else if (HasTarget && !(Type == FieldObjectType.Goalkeeper && HasFocus)) FollowTarget();
        Guard();
        SlowDown();
        Recover();
        Show();
    }

    protected override void OnLateFrame() => (_hadInput, _hasInput) = (_hasInput, false);

    protected virtual void BeginStep()
    {
        if (!_sprintIsAllowed && !Player.IsPlayerControlled && IsSprinting) UpdateSprint(false);
    }

    private void FollowTarget()
    {
        float away = Vector3.DistanceSquared(Object.WorldPosition with { Y = 0 }, _route.Target with { Y = 0 });
        float near = IsSprinting ? SprintArrival : _isWalking ? WalkArrival : Type == FieldObjectType.Goalkeeper ? KeeperArrival : Arrival;
        // He doesn't slow down before he has the ball.
        if (away < near && !Player.ChasesBall) TargetReached();
        else MovePlayerTo(_route.Target, Type != FieldObjectType.Goalkeeper, isDirection: false);
    }

    /// <summary>
    /// Whether a high ball has only just been kicked to one of the user's opponents. The user needs a moment to see where it lands, and so does he.
    /// </summary>
    private bool StillLooks(Ball ball) => _lockedOnBall && Time.Frame - _lockedIn < SeesFlight && ball.IsHigh
        && Player.ParentTeam is { } team && Scene.OtherTeam(team) is { IsPlayerControlled: true };

    /// <summary>
    /// A receiver runs just fast enough to be there with the ball, and only stops to wait for it if he is very early. If the user steers him back
    /// to it, he runs as fast as he can.
    /// </summary>
    private void MeetBall(Ball ball)
    {
        bool isUsers = Player.IsPlayerControlled, shoots = isUsers && PlayerInputManager.Instance is { Kicks: { IsShotDecided: true, IsInRange: true } };
        // While he charges a shot, the user only aims.
        bool isSteered = Time.Frame - _steeredIn <= 1 && _wish != default && !shoots;
        // Ahead of a ball that rolls after him, he would only have to stop and wait for it.
        bool sprints = isUsers && HoldsSprint && (!_lockedOnBall || ball.IsHigh);
        // His average speed lags behind while he slows down.
        var from = Position + Object.Forward * (Math.Min(RealAvgSpeed, Speed * Ball.Pace) * Momentum);
        var (place, seconds) = _lockedOnBall ? Meeting(ball, from, shoots, ref isSteered) : ball.Pursuit(Position, Object.Forward, Player.ParentTeam);
        // The user's player attacks a high ball. A step farther on, an opponent would head it in front of him.
        if (isUsers && !_lockedOnBall && ball.DropsTo(Heads) is { } first && ball.IsContested(first.Seconds, Player.ParentTeam)
            && Ball.SecondsToRun(Position, first.Place, Object.Forward) + Early < first.Seconds)
        {
            (place, seconds) = first;
        }
        // So does a receiver next to where it drops. If he turned first, he would be too late, and would leave it to run where it rolls.
        if (isUsers && _lockedOnBall && ball.DropsTo(Ball.Crown) is { } drop && ((drop.Place - Position) with { Y = 0 }).Length() < NextToHim
            && (shoots || ball.IsContested(drop.Seconds, Player.ParentTeam)))
        {
            (place, seconds) = drop;
        }
        // Once he is under the opponents' high ball, he stays there. If he set off again to where it rolls, it would fly past him.
        bool isUnder = false;
        if (isUsers && !_lockedOnBall && ball.PreviousOwner is { ParentTeam.IsPlayerControlled: false }
            && ball.DropsTo(Ball.Crown) is { Seconds: < StaysUnder } here && ((here.Place - Position) with { Y = 0 }).Length() < HisPlace)
        {
            (place, seconds, isUnder) = (here.Place, here.Seconds, true);
        }
        // If he ran up to an opponent who takes the ball down before he is there, he would run past him, and that one would be through.
        bool isLost = isUsers && !_lockedOnBall && IsLost(ball);
        if (isLost) place += StandsOff * Vector3.Normalize((-Player.ParentTeam!.Goal - place) with { Y = 0 });
        if (_lockedOnBall && isUsers) ball.MoveTargetMarker(_lockedMovement ? from : place);
        else if (_lockedOnBall && ball.TheirMeeting is { } theirs) ball.MoveTargetMarker(theirs.Place);
        float away = ((place - from) with { Y = 0 }).Length(), needed = away / Math.Max(seconds - Settled, Time.Delta) / Ball.Pace;
        float left = ((place - Position) with { Y = 0 }).Length(), jog = left / Math.Max(seconds, Time.Delta) / Ball.Pace;
        if (isLost) (needed, jog) = (0, left / SlowsDownFrom);
        // The first one to stand under a high ball gets it.
        bool isRace = ball.IsContested(seconds, Player.ParentTeam), isContested = isUsers && isRace;
        if (isRace) jog = Math.Max(jog, left / SlowsDownFrom);
        if (isContested && left < HisPlace) _holdsIn = Time.Frame;
        sprints |= isContested && (shoots || !_lockedOnBall);
        // At full speed, he would run past it.
        sprints &= !ball.IsHigh || left > SprintsUnder;
        Hurry(sprints || (isUsers && needed > 1 && away > Ready), Vector3.Dot(place - from, Object.Forward) > SprintsAhead * away);
        if (Math.Min(away, left) < Ready || (isContested && !shoots && left < NextToHim && IsTaken(place, left)))
        {
            if (isContested || isUnder || SlowestStep * Ball.Pace * seconds > left + Ready)
            {
                HasTarget = false;
                if (isSteered || seconds > TimeToTurn) TurnTowards(isSteered ? OpenTo(_wish, ball) : ball.Position - Position);
                return;
            }
            // The ball is almost there, so he takes it in his stride.
            place = Position + 2 * Ready * (isSteered ? _wish : Object.Forward);
        }
        bool turns = away < TurningCircle && Vector3.Dot(place - from, Object.Forward) < away / 2;
        if (turns && _lockedOnBall && !isSteered && ball.ComesTo(from))
        {
            HasTarget = false;
            if (seconds > TimeToTurn) TurnTowards(ball.Position - Position);
            return;
        }
        // Full speed into his run would take him past the place, and he would have to turn back.
        bool hurries = isSteered && Vector3.Dot(place - from, _wish) <= 0;
        _legs.Limit = turns ? SlowestStep : hurries ? 1 : Math.Clamp(Math.Max(needed, jog), SlowestStep, 1);
        // His last steps may be sideways or backwards. He would seem to turn away from a ball that he is about to head.
        if (isUsers && (shoots || !_lockedOnBall) && ball.IsHigh && left < HisPlace) _watchesIn = Time.Frame;
        MovePlayerTo(place, allowSprint: _hurries, isDirection: false);
        _legs.Limit = 1;
    }

    /// <summary>Whether the opponents will have their own high ball before he can even challenge them for it.</summary>
    private bool IsLost(Ball ball) => ball.TheirMeeting is { } theirs && ball.IsContested(theirs.Seconds, Player.ParentTeam)
        && ((theirs.Place - Position) with { Y = 0 }).Length() > NextToHim + AiTestTeam.Sprint * theirs.Seconds;

    /// <summary>Whether an opponent is closer to that place than he is.</summary>
    private bool IsTaken(Vector3 place, float left) => Player.ParentTeam is { } team
        && Scene.OtherTeam(team)?.GetClosestPlayer(place, null, includeGoalkeeper: false) is { } opponent && ((opponent.Position - place) with { Y = 0 }).Length() < left;

    /// <summary>
    /// Where a receiver meets the ball, and in how many seconds. Getting it comes first: the user can only steer him to where he is sure to. However long he is
    /// steered away from it, that delays him only once.
    /// </summary>
    private (Vector3 Place, float Seconds) Meeting(Ball ball, Vector3 from, bool shoots, ref bool isSteered)
    {
        if (isSteered && _due is { } due)
        {
            var wished = ball.MeetingOfReceiver(from, Object.Forward, Player.IsPlayerControlled, _wish, due + MostDelay - Time.Now, speed: RealAvgSpeed);
            if (IsSureOf(wished, ball)) return wished;
        }
        isSteered = false;
        var meeting = ball.MeetingOfReceiver(from, Object.Forward, Player.IsPlayerControlled, shoots: shoots, speed: RealAvgSpeed);
        _due = Time.Now + meeting.Seconds;
        return meeting;
    }

    /// <summary>Whether he is sure to get the ball where he is steered: there is time to turn and run there, or he comes towards it.</summary>
    private bool IsSureOf((Vector3 Place, float Seconds) meeting, Ball ball) =>
        Vector3.Dot(_wish, ball.Velocity) < -TowardsBall * ball.Speed || Ball.SecondsToRun(Position, meeting.Place, Object.Forward) + Sure < meeting.Seconds;

    /// <summary>While he waits for the ball, he already turns to where the user wants to go with it, as far as he can still see it.</summary>
    private Vector3 OpenTo(Vector3 wish, Ball ball)
    {
        float yaw = Geometry.YawOf(ball.Position - Position), turn = Math.Clamp(Geometry.AngleBetween(yaw, Geometry.YawOf(wish)), -SeesBall, SeesBall);
        return Vector3.Transform(Vector3.UnitZ, Geometry.Yaw(yaw + turn));
    }

    public override bool MeetsFlight => Time.Frame - _meetsIn <= 1;

    public override bool MeetFlight()
    {
        _meetsIn = Time.Frame;
        return true;
    }

    internal static bool HoldsSprint => PlayerInputManager.Instance is { Buttons.HoldsSprint: true };

    /// <param name="isAhead">Whether the ball comes to a place ahead of him. He knows then that he needn't turn any more, and sprints at once.</param>
    private void Hurry(bool hurries, bool isAhead)
    {
        if (hurries && isAhead && !IsSprinting && CanSprint) Sprint(true);
        if (hurries || _hurries) UpdateSprint(hurries);
        _hurries = hurries;
    }

    /// <summary>
    /// A defender faces an approaching opponent on the ball and moves sideways and backwards, with his eyes on the ball. If the user wants him to
    /// sprint, he turns and runs.
    /// </summary>
    protected virtual void Guard()
    {
        Watched.Begin();
        if (_watchesIn == Time.Frame)
        {
            (Watched.IsFocused, Watched.Target) = (true, GameBall);
            Strafe();
            return;
        }
        if (Player.HasBall || !Player.FacesCarrier || IsSentRunning || NearCarrier() is not { } carrier) return;
        Watched.IsFocused = Vector3.Dot(Object.WorldPosition - carrier.Position, carrier.Object.Forward) > 0;
        if (!Watched.IsFocused) return;
        Watched.Target = carrier;
        Strafe();
    }

    private bool IsSentRunning => Player.IsPlayerControlled && HasInput && PlayerInputManager.Instance is { Buttons.MeansSprint: true };

    /// <summary>A nearby opponent who has the ball.</summary>
    protected BallOwner? NearCarrier()
    {
        if (GameBall is not { Owner: { Type: not FieldObjectType.Goalkeeper } carrier } || carrier.ParentTeam == Player.ParentTeam) return null;
        return Watched.IsNear(Vector3.Distance(Object.WorldPosition, carrier.Position)) ? carrier : null;
    }

    protected void Strafe() => Watched.Steps = (Speed * MathF.Sign(Vector3.Dot(Object.Forward, DesiredDirection)), Vector3.Dot(Object.Right, DesiredDirection));

    private void SlowDown()
    {
        _steersTurn |= _hasInput;
        if (!_hasInput)
        {
            if (States.Tricks) _hasInput = true;
            if (Player.IsPlayerControlled && !_hadInput) _direction.Faced = Object.Forward;
        }
        if (!HasInput && !HasTarget && (Player.IsPlayerControlled || HadTarget || IsMoving))
        {
            _legs.SlowDown();
            if (!HadTarget && _legs.WasTap() && !IsPenaltyMode && !_lockedMovement && TapTurns) TurnOnTheSpot();
        }
        else if (!_isWalking && !_lockedMovement)
        {
            _legs.RememberPace();
        }
        if (!HadTarget || IsMoving) return;
        HadTarget = false;
        OnCameToRest();
    }

    protected virtual bool TapTurns => true;
    protected virtual void OnCameToRest() { }

    /// <summary>A short tap only turns him to face that way.</summary>
    private void TurnOnTheSpot()
    {
        TurnTowards(DesiredDirection);
        Values[Angle] = 0;
        Values[WaitForTurn] = false;
    }

    protected virtual void Show()
    {
        Values[PlayerParameters.Speed] = _isRunning ? Speed : 0;
        Values[Defending] = Watched.IsFocused;
        Values[Strafing] = false;
        Values[Shoulder] = States.IsFree ? Player.LeansTo : 0;
        Values[XDot] = Watched.Steps.Ahead;
        Values.Damp(ZDot, Watched.Steps.Aside, StrafeDamp);
    }

    // ---- Movement by animation -------------------------------------------------------------------------------------

    public override void OnRootMotion(Vector3 move, float turn)
    {
        // His body is still turning, but he already lunges in the right direction.
        if (States.Tackles)
        {
            FollowBall();
            // Once his leg has missed the ball, the grass stops him.
            if (States.Slides && Player.State != PlayerState.Tackling && !Values[Recovers]) _lunge = Math.Min(_lunge, 1);
            move = Vector3.Transform(move * _lunge, Geometry.Yaw(LeftToTurn));
        }
        if (States.Tricks || States is { Pivots: true, IsFree: true }) Cut(turn);
        move = Steer(move);
        if (_lockedMovement)
        {
            if (HasInput && _direction.Faced.LengthSquared() > 0) LookAt(Position + 5 * _direction.Faced);
        }
        else if (Watched.Target is { } target && Watched.IsFocused && MayTurnToTarget)
        {
            TurnAlong(target.Position - Object.WorldPosition);
            _turnsTo = null;
        }
        else if (_turnsTo != null)
        {
            TurnOn();
        }
        else if (turn != 0)
        {
            TurnBy(_legs.Add(turn));
        }

        if (!IsInIdleFull || IsMoving || Scene.IsPlaying) Go(move);
        else Stay();
    }

    /// <summary>
    /// Without the ball, the user's player goes where he is steered, and not where his legs take him: they lag behind while his body turns, often towards the
    /// dribbler whom he is watching.
    /// </summary>
    private Vector3 Steer(Vector3 move)
    {
        float legs = Geometry.YawOf(move), wanted = Geometry.YawOf(DesiredDirection), step = (move with { Y = 0 }).Length();
        if (!IsSteeredFreely)
        {
            _goesTo = legs;
            return move;
        }
        if (step < Crawl * Time.Delta) _goesTo = wanted;
        float left = Geometry.AngleBetween(_goesTo, wanted), legsLeft = Geometry.AngleBetween(legs, wanted);
        if (MathF.Abs(legsLeft) < MathF.Abs(left)) left = legsLeft;
        _goesTo = wanted - Geometry.MoveTowards(left, 0, Legs.FastestTurn * Time.Delta);
        return Vector3.Transform(step * Vector3.UnitZ, Geometry.Yaw(_goesTo)) with { Y = move.Y };
    }

    private bool IsSteeredFreely => HasInput && !_lockedMovement && !_lockedOnBall && States.IsFree && DesiredDirection != default
        && Player is { IsPlayerControlled: true, HasBall: false, Type: FieldObjectType.FieldPlayer };

    protected override bool GoesOn => !Player.IsPlayerControlled || (HasInput && MathF.Abs(AngleTo(DesiredDirection)) < Ahead);

    public override bool SpecialMoveAnim()
    {
        if (!base.SpecialMoveAnim()) return false;
        (_stillTurns, _steersTurn, _turnsTo) = (Moves.TrickTurns, HasInput, null);
        return true;
    }

    /// <summary>
    /// The user's player performs his trick towards where he is steered, and a player who is turning round with the ball follows a new direction at once.
    /// </summary>
    /// <param name="turn">How many degrees the animation turns him in this frame.</param>
    private void Cut(float turn)
    {
        if (Player.IsPlayerControlled && _steersTurn)
        {
            float left = Geometry.AngleBetween(Geometry.YawOf(Object.Forward) + _stillTurns, Geometry.YawOf(DesiredDirection));
            float most = (States.Pivots ? Legs.FastestTurn : CutSpeed) * Time.Delta;
            TurnBy(Math.Clamp(left, -most, most));
        }
        _stillTurns -= turn;
    }

    /// <summary>Makes him turn to a direction until he faces it or is told to move.</summary>
    protected void TurnTowards(Vector3 way) => _turnsTo = way.LengthSquared() > 0 ? way : null;

    /// <summary>He turns into the tackle, towards where the ball will be.</summary>
    public override void TackleAnim(bool slide)
    {
        base.TackleAnim(slide);
        HasTarget = false;
        _lunge = 1;
        if (Player.TackleAim(slide) is { } ball) Lunge(_lungesTo = ((slide ? ball : OnItsWay(ball)) - Position) with { Y = 0 }, slide, 1);
    }

    /// <summary>
    /// If the user has pressed the key while the ring was lit: where his player meets a ball that comes past him before the end of the lunge. If he went for where it
    /// will be then, he would turn his back on it.
    /// </summary>
    private Vector3 OnItsWay(Vector3 end)
    {
        if (!IsGuided || PlayerInputManager.Instance is not { Chases.HasTakenChance: true } || GameBall is not { HasOwner: true } ball) return end;
        Vector3 way = (end - ball.Position) with { Y = 0 }, there = (Position - ball.Position) with { Y = 0 };
        float share = Geometry.ShareAlong(there, way);
        if (share is not (> 0 and < 1)) return end;
        float reach = MathF.Sqrt(Math.Max(0, Core.TackleDist * Core.TackleDist - (there - way * share).LengthSquared()));
        return ball.Position + way * Math.Max(0, share - reach / way.Length());
    }

    /// <param name="left">Fraction of the lunge that is still to come.</param>
    private void Lunge(Vector3 way, bool slide, float left)
    {
        TurnTowards(way);
        if (TackleReach(slide) is not { Distance: > 0 and var usual }) return;
        _lunge = Player.LungeFor(way.Length(), usual * left);
    }

    /// <summary>The user's player, and sometimes an opponent, watches the ball while he lunges for it, so a dribbler who only turns now doesn't get away.</summary>
    private void FollowBall()
    {
        if (Player.SlideWay is { } slide) TurnTowards(slide);
        if (Player.WatchedBall is not { } watched) return;
        var ball = OnItsWay(watched.Ball);
        var way = (ball - Position) with { Y = 0 };
        // The user may have pressed the key when his player had already begun to lunge.
        if (ball != watched.Ball) _lungesTo = way;
        float begun = Geometry.YawOf(_lungesTo), aside = Math.Clamp(Geometry.AngleBetween(begun, Geometry.YawOf(way)), -FollowsBy, FollowsBy);
        Lunge(Vector3.Transform(way.Length() * Vector3.UnitZ, Geometry.Yaw(begun + aside)), slide: false, watched.Left);
    }

    /// <summary>How many degrees he still has to turn.</summary>
    protected float LeftToTurn => _turnsTo is { } way ? AngleTo(way) : 0;

    /// <summary>Continues the turn for one frame.</summary>
    protected void TurnOn()
    {
        if (_turnsTo is not { } way) return;
        TurnAlong(way);
        if (MathF.Abs(AngleTo(way)) < FacesIt) _turnsTo = null;
    }

    /// <summary>Turns him as quickly as his feet can follow.</summary>
    protected void TurnAlong(Vector3 way)
    {
        if (!_legs.HaveTurned) TurnBy(Math.Clamp(AngleTo(way) * TurnsBy, -Legs.FastestTurn, Legs.FastestTurn) * Time.Delta);
    }

    private float AngleTo(Vector3 way) => Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(way));

    protected virtual bool MayTurnToTarget => CanTackle;

    // ---- Movement orders -------------------------------------------------------------------------------------------

    public override void LockMovement(bool locked) => _lockedMovement = locked;
    public override void SetLockedTurnSpeed(float speed) => _lockedTurnSpeed = Math.Clamp(speed, 0, 10);
    public override void SetMaxSpeed(float share) => _legs.Limit = Math.Clamp(share, 0, 1);

    public override bool IsSprinting => _stamina.Sprints;
    public override bool IsOutOfBreath => _stamina is { Sprints: true, IsLeft: false };
    public override float Stamina => _stamina.Left;
    public override void ResetSprintStamina() => _stamina.Reset();
    public override bool CanSprint => !BlocksInput && (States.Stands || States.Runs || (Type == FieldObjectType.Goalkeeper && States.Defends));
    public override void Sprint(bool sprint) => _stamina.Sprint(sprint);
    public override void UpdateSprint(bool on) => _stamina.Ask(on);

    public override bool Walk()
    {
        if (Player.IsDummy || BlocksInput) return false;
        return _isWalking = true;
    }

    public override void SetIsPlayerControlled(bool controlled)
    {
        base.SetIsPlayerControlled(controlled);
        if (controlled && HasTarget && !_hasInput) TargetReached();
    }

    /// <summary>
    /// The user's player has got the ball he was running after. From now on, only the user moves him: he doesn't go on turning to where it came from.
    /// </summary>
    public override void GiveBall(bool hasBall, bool inHands)
    {
        base.GiveBall(hasBall, inHands);
        if (!hasBall || !Player.IsPlayerControlled || Type != FieldObjectType.FieldPlayer) return;
        _turnsTo = null;
        if (HasTarget) TargetReached();
    }

    public override bool InputMovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        if (_lockedOnBall && isDirection) Wish(-dest);
        if (_lockedOnBall || (Type == FieldObjectType.FieldPlayer && (States.Slides || States.Falls))) return false;
        _hasInput = true;
        if (isDirection && MayLoseBall) dest = -Sidelines.Follow(-dest, GameBall!.Position);
        return MovePlayerTo(dest, allowSprint, isDirection, callback);
    }

    /// <summary>
    /// The user steers a receiver. The direction that he has held since the pass was meant for the passer, unless it leads towards the opponents'
    /// goal or he makes the receiver sprint.
    /// </summary>
    private void Wish(Vector3 way)
    {
        bool goesOn = Time.Frame - _steeredIn <= 1;
        if (Time.Frame - _lockedIn <= 1) _held = way;
        else if (!goesOn || Vector3.Dot(way, _held) < SameWay) _held = default;
        _wish = _held == default || HoldsSprint || way.X * MathF.Sign(Player.ParentTeam?.Goal.X ?? 0) > Upfield ? way : default;
        _steeredIn = Time.Frame;
    }

    /// <summary>Whether the user's player could carry the ball off the pitch.</summary>
    private bool MayLoseBall => Player is { IsPlayerControlled: true, HasBall: true, Type: FieldObjectType.FieldPlayer } && Scene is { PlayRuns: true, Moment: Moment.Open };

    protected override Vector3 Limit(Vector3 move) => MayLoseBall
        ? Sidelines.Keep(move, HasInput && Time.Now - TookBall > Settles ? DesiredDirection : default, GameBall!.Position, Player.ParentTeam?.Goal ?? default)
        : base.Limit(move);

    public override bool MovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        if (BlocksInput) return false;
        dest.Y = isDirection ? 0 : DefaultY;
        if (!isDirection && Vector3.Distance(dest, Object.WorldPosition) < LeastWay) return false;
        _turnsTo = null;
        _isRunning = !_lockedMovement;
        if (isDirection) HasTarget = false;
        else _route.RunTo(dest, callback);
        bool chases = !isDirection && Player.ChasesBall;
        var from = Object.WorldPosition;
        bool mayReturn = Scene.PlayRuns && !chases && !_lockedOnBall;
        _direction.Wanted = isDirection ? -dest : Vector3.Normalize(mayReturn ? Sidelines.Return(from, dest) : (dest - from) with { Y = 0 });
        // He knows where he is going, so nothing holds back his sprint.
        _direction.IsFresh |= chases;
        Face(allowSprint);
        Values.Reset(Stop);
        _legs.Aim(Object.Forward, DesiredDirection, States.Pivots);
        if (CanChangeSpeed) PickUpSpeed(chases ? Circle((dest - Position) with { Y = 0 }) : float.PositiveInfinity);
        if (_legs.Lean(Player.HasBall && Type == FieldObjectType.FieldPlayer, States.Pivots)) RotatePlayer(_legs.Angle, chases || _lockedOnBall ? TurnsBy : Movement.RotSpeed);
        if (Player.HasBall && _route.IsWalked) _direction.IsFresh = false;
        return _route.IsWalked = true;
    }

    protected virtual bool CanChangeSpeed => true;

    /// <summary>Turns the user's player to a new direction. A sharp turn ends his sprint.</summary>
    private void Face(bool allowSprint)
    {
        if (!Player.IsPlayerControlled || IsPenaltyMode) (_sprintIsAllowed, _direction.Faced) = (allowSprint, DesiredDirection);
        else if (_direction.Follow(Time.Delta * (_lockedMovement ? _lockedTurnSpeed : Movement.TurnSpeed)) < SharpestTurn && IsSprinting) UpdateSprint(false);
    }

    private static float SharpestTurn => PlayerInputManager.Instance is { AimsCoarsely: true } ? SharpTurnByKeys : SharpTurn;

    /// <summary>How fast he may run to turn to this place without running in a circle round it.</summary>
    private float Circle(Vector3 way)
    {
        float angle = MathF.Abs(AngleTo(way)) * Geometry.Radians;
        float radius = way.Length() / 2 / MathF.Sin(Math.Min(angle, MathF.PI / 2));
        return Math.Max(SlowestStep, radius * Legs.FastestTurn * Geometry.Radians / Ball.Pace);
    }

    private void PickUpSpeed(float most)
    {
        float seconds = IsPenaltyMode ? Movement.AccelerationPenaltyMode : Player.HasBall ? Movement.AccelerationWBall : Movement.Acceleration;
        float fastest = !IsSprinting ? 1 : _stamina.IsLeft ? Movement.SprintMovementMult * SprintShare : TiredSprint;
        if (Player is { PositionType: TeamPositionType.Defender, ParentTeam.HasBall: false }) fastest *= Movement.DefenderMovementMult;
        fastest *= _legs.Limit;
        if (Player.HasBall) fastest *= Movement.MovementPenaltyWithBall;
        if (Player.IsHeldUp) fastest *= HeldUp;
        fastest = Math.Min(fastest, most);
        _legs.PickUp(Math.Min(1, DesiredDirection.LengthSquared()) * (_isWalking ? Movement.WalkingMaxSpeed : fastest), seconds);
    }

    /// <summary>He still gains on a dribbler whom he chases.</summary>
    private float TiredSprint => !Player.HasBall && Scene.Rules.SprintCosts ? TiredWithoutBall : 1;

    private float SprintShare =>
        !Player.HasBall || !Scene.Rules.SprintCosts ? 1
        : !Player.CanRunFreely(DesiredDirection) ? SprintWithBall
        : !Player.BurstsAway ? SprintInSpace
        : Player.IsPastDefence ? Geometry.Lerp(SprintInSpace, FreshInSpace, _stamina.Left)
        : Geometry.Lerp(Tired, FreshInSpace, Geometry.InverseLerp(TiredFrom, 1, _stamina.Left));

    /// <summary>Whether he keeps facing the player he is watching, wherever he goes.</summary>
    protected virtual bool KeepsFacing => Watched.IsFocused;

    public override void RotatePlayer(float angle, float rotationSpeed)
    {
        if (_lockedMovement || States.Pivots || States.Tricks || IsPenaltyMode || KeepsFacing) return;
        if (_legs.Turn(angle, rotationSpeed, Player is { IsPlayerControlled: true, ChasesBall: false }) is { } degrees) TurnBy(degrees);
    }

    public override bool MovePlayerOnPath(Vector3[] path, bool allowSprint, bool force, Action? callback = null)
    {
        if (force) BlocksInput = false;
        if (path.Length == 1) return MovePlayerTo(path[0], allowSprint, isDirection: false, callback);
        return MovePlayerTo(_route.Begin(path, callback), allowSprint, isDirection: false, MovementPathReached);
    }

    private void MovementPathReached()
    {
        if (_route.Next(MovementPathReached, out var next, out var arrival)) MovePlayerTo(next, _sprintIsAllowed, isDirection: false, arrival);
    }

    private void TargetReached()
    {
        Player.FinishMoving();
        _route.Arrive();
    }

    /// <summary>He chases the ball automatically until someone has it.</summary>
    public override void LockOnBall(bool follow)
    {
        if (_lockedOnBall && !follow && IsMoving)
        {
            _direction.IsFresh = HadTarget = true;
            _route.IsWalked = HasTarget = false;
        }
        // The user goes on sprinting with the ball.
        if (_hurries && !follow && !(Player.IsPlayerControlled && HoldsSprint)) UpdateSprint(false);
        _hurries &= follow;
        if (follow && !_lockedOnBall) (_lockedIn, _held, _due) = (Time.Frame, default, null);
        _lockedOnBall = follow;
    }

    // ---- Stopping --------------------------------------------------------------------------------------------------

    public override bool StopCharacter(bool stopNav, bool force)
    {
        if (Player.IsDummy) return false;
        if (force) Halt();
        _route.Forget();
        if (States.Stops) return false;
        Player.FinishMoving();
        _sprintIsAllowed = _isRunning = _isWalking = false;
        _turnsTo = null;
        Watched.Forget();
        UpdateSprint(false);
        LockOnBall(false);
        _route.BreakOff();
        _legs.Straighten();
        // An action that has only just begun, or been ordered, is interrupted too.
        if (!force || (IsInIdleFull && !IsActionTransition && !Player.IsLocked)) return false;
        Animations.StopWaiting();
        Values.Fire(stopNav ? PlayerParameters.ForceStop : Stop);
        FreeFromAction();
        return true;
    }

    protected void StopCharacter() => StopCharacter(stopNav: true, force: false);
    public override void StopCharacterAfter(float time, bool force) => StopCharacter(stopNav: true, force);

    protected override void StoppingDone() => _legs.Halt();

    // ---- Called by the animator when a state begins or ends --------------------------------------------------------

    public virtual void AnimatorStateUpdate(int hash, float normalizedTime, AnimatorDispatcher dispatcher) { }

    public virtual void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher)
    {
        if (PlayerStates.Pivots.Has(hash)) (_stillTurns, _steersTurn) = (Values[Angle], HasInput);
        if (IsKick(hash) || PlayerStates.RunUps.Has(hash)) ToggleColliders(false);
    }

    public virtual void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher)
    {
        if (PlayerStates.Pivots.Has(hash))
        {
            _legs.EndPivot();
            RotatePlayer(_legs.Angle, Movement.RotSpeed);
        }
        else if (IsKick(hash))
        {
            ToggleColliders(true);
        }
        else if (PlayerStates.RunUps.Has(hash))
        {
            ToggleColliders(true);
            Moves.EndRunUp();
        }
    }

    private static bool IsKick(int hash) => PlayerStates.Shots.Has(hash) || PlayerStates.Passes.Has(hash) || PlayerStates.ThrowIns.Has(hash);
}
