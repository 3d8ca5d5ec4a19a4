using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// What he does about the opponent he marks, and about one who runs at the goal.
public sealed partial class AiTestPlayer
{
    private const float HalfwayReach = 70, TackleTolerance = 0.8f, Standing = 1, RoundHim = 3;
    // How far in front of a dribbler the first and the second man stand, and from what distance they face him.
    private const float Gap = 3, CoverGap = 13, FacesFrom = 12, WorthASprint = 6, LeastStep = 0.5f, StopTolerance = 0.8f, Beside = 5;
    /// <summary>How far in front of a sprinting dribbler the first man runs. The ball is farther ahead then, too.</summary>
    private const float SprintGap = 5;
    /// <summary>
    /// How much closer to the goal than a forward the centre backs are, how far the nearer one moves across to him, and how far a player who stands in for them does.
    /// </summary>
    private const float GoalSide = 4, LeavesPost = 12, LeavesWing = 40;
    /// <summary>How many seconds ahead he foresees the run of an opponent in front of the goal, and how far from his place next to that opponent he may be.</summary>
    private const float Foresees = 0.3f, Close = 2.5f;
    /// <summary>A defender only faces the dribbler if he can get in the way within this many seconds. Otherwise he runs.</summary>
    private const float InTheWay = 0.3f;
    /// <summary>How many seconds he runs along next to a dribbler. In front of the goal, he tackles at once.</summary>
    private const float RunsAlong = 0.3f;
    /// <summary>How many seconds he waits for the ball to come closer if a tackle might miss it.</summary>
    private const float BidesHisTime = 0.4f;

    /// <summary>What he does while an opponent runs at the goal.</summary>
    internal DefenceRole Role { get; private set; }

    private bool _jockeys, _harries;
    private float _besideHim, _inReachSince = float.PositiveInfinity;

    public override bool FacesCarrier => base.FacesCarrier || _jockeys;

    internal void TakeRole(DefenceRole role)
    {
        Role = role;
        if (role == DefenceRole.None) _jockeys = false;
    }

    /// <summary>
    /// A player next to a sprinting dribbler goes for the ball, even if he is marking another opponent. He doesn't run along with a slower one for
    /// long, either: even if a team-mate has been sent, he draws level and tackles. So does the one who runs after him from farther away.
    /// </summary>
    private void TackleBeside(Ball ball, float dt)
    {
        if (ball.Owner is not AiTestPlayer carrier || carrier.ParentTeam == ParentTeam)
        {
            _besideHim = 0;
            return;
        }
        _besideHim = GroundDistance(carrier.Position, Position) < Beside ? _besideHim + dt : 0;
        bool isLong = _besideHim > (_aiParentTeam.CanScore(carrier) ? 0 : RunsAlong);
        if (isLong || (_besideHim > 0 && carrier.SprintsLoosely)) Lunge(carrier);
        var way = (Position - carrier.Position) with { Y = 0 };
        bool catchesUp = Role == DefenceRole.Chase || (isLong && !carrier.SprintsLoosely && !KeepsToWinger(ball.Position));
        if (!catchesUp || carrier.Stands || Vector3.Dot(way, carrier.Object.Forward) > BallAhead) return;
        _followPos = ShoulderOf(carrier);
        _harries = _moves = true;
    }

    /// <summary>Up to what speed the user's player counts as standing, and from how far away an opponent goes for him then.</summary>
    private const float Slow = 6, ComesFor = 25;
    /// <summary>For how many seconds after getting the ball he may look round in peace, unless he could score.</summary>
    private const float InPeace = 0.6f;
    // How quickly a player can slow down, how fast he takes the last step, and the cosine of the largest angle by which he turns into a tackle at a run.
    private const float Brakes = 8, LastStep = 2, TurnsAtRun = 0.3f;
    /// <summary>From this close, he reaches the ball without a lunge.</summary>
    private const float AtHisFoot = 1.6f;
    /// <summary>How far to the side of the ball he runs if the other's body hides it.</summary>
    private const float PastBody = 3;
    /// <summary>How much closer a team-mate has to be to go instead of him.</summary>
    private const float GoesOnBy = 2;

    private bool _confronts;

    /// <summary>
    /// If the user's player stands or stops with the ball, the nearest opponent goes for it. He slows down in time: at full speed he would run past it, and then he
    /// would need a second to come back.
    /// </summary>
    private bool Confronts(Ball ball)
    {
        if (ball.Owner is not AiTestPlayer { IsPlayerControlled: true, BallInHands: false } carrier || carrier.ParentTeam == ParentTeam) return false;
        if (carrier.Controller is { HasInput: true, RealAvgSpeed: >= Slow } || Delays(carrier) || !IsNearestTo(ball)) return false;
        _harries = _jockeys = _standsOff = false;
        _moves = true;
        _followPos = ball.Position with { Y = DefaultY };
        var way = (_followPos - Position) with { Y = 0 };
        if (carrier.Hides(Position))
        {
            var across = carrier.Object.Right;
            _followPos += (Vector3.Dot(way, across) > 0 ? -across : across) * PastBody;
            return true;
        }
        if ((Time.Now - carrier._gotBallTime < InPeace && !_aiParentTeam.CanScore(carrier)) || !_aiParentTeam.CanTackle || !carrier.CanBeTackled) return true;
        bool mustTurn = Controller!.RealAvgSpeed > Slow && Cosine(way, Object.Forward) < TurnsAtRun;
        if (way.Length() > AtHisFoot && (mustTurn || MissesBy(carrier, TackleReach) > StopTolerance)) return true;
        SetTackleTarget(carrier);
        TacklePlayer(slide: false);
        return true;
    }

    /// <summary>How far from the middle, for how many seconds and from how close by defenders wait in front of an opponent who has just got the ball.</summary>
    private const float OnWing = 25, WaitFor = 1.5f, WaitWithin = 15;

    /// <summary>Whether he has just got the ball on the wing.</summary>
    private bool SetsOffOnWing => MathF.Abs(Position.Z) > OnWing && Time.Now - _gotBallTime < WaitFor;

    /// <summary>
    /// Whether he stays between the goal and an opponent on the wing who has just got the ball. If he went up to him, that one would only have to sprint to leave him behind.
    /// </summary>
    private bool Delays(AiTestPlayer carrier) => carrier.SetsOffOnWing && Up(Position) < Up(carrier.Position)
        && GroundDistance(carrier.Position, Position) < WaitWithin && !_aiParentTeam.CanScore(carrier);

    /// <summary>How far opponents run away from a goalkeeper who holds the ball, how far at a time, and how much of it is to the side, out of the way of his kick.</summary>
    private const float LeavesKeeperBy = 7 * PitchSize.PerMetre, LeavesTo = 10, Aside = 0.7f;

    /// <summary>An opponent who is next to a goalkeeper when he catches the ball runs off at once, so that he can play it.</summary>
    private bool LeavesKeeper(AbstractController controller)
    {
        if (GameBall?.Owner is not SoccerPlayer { Type: FieldObjectType.Goalkeeper, BallInHands: true } keeper || keeper.ParentTeam == ParentTeam) return false;
        var away = (Position - keeper.Position) with { Y = 0 };
        if (away.Length() > LeavesKeeperBy) return false;
        var way = keeper.ParentTeam!.Branka!.Forward + Aside * new Vector3(0, 0, away.Z < 0 ? -1 : 1);
        controller.SetMaxSpeed(TopPace);
        return MoveAndChangeState(PitchSize.Inside(Position + LeavesTo * way, 1) with { Y = DefaultY }, allowSprint: false);
    }

    private bool IsNearestTo(Ball ball)
    {
        float away = WayTo(ball);
        if (away > ComesFor) return false;
        foreach (var mind in _aiParentTeam.Players)
        {
            if (mind.ParentPlayerAi is { Type: FieldObjectType.FieldPlayer } mate && mate != this && mate.WayTo(ball) < away) return false;
        }
        return true;
    }

    /// <summary>How far he is from the ball. Infinite if he can't tackle now.</summary>
    private float WayTo(Ball ball) =>
        Controller is { CanTackle: true } && !KeepsToWinger(ball.Position)
            ? GroundDistance(ball.Position, Position) - (_confronts ? GoesOnBy : 0)
            : float.PositiveInfinity;

    /// <summary>How fast he can run and still stop at the ball.</summary>
    private float SpeedToStop => LastStep + MathF.Sqrt(2 * Brakes * Math.Max(0, GroundDistance(_followPos, Position) - 1));

    /// <summary>How many of a team fight for one ball, how close to it they do, and where the next one waits.</summary>
    private const int MostInDuel = 2;
    private const float Duel = 6, BesideDuel = 9;

    private bool _standsOff;

    /// <summary>
    /// If two team-mates are already fighting for the opponents' ball, he keeps a few steps away: any more would only get in each other's way.
    /// </summary>
    private bool StandsOff(Ball ball)
    {
        if (ball.Holder?.ParentTeam == ParentTeam || FightsFirst || MarkedPlayer is { HasBall: false }) return false;
        float away = GroundDistance(ball.Position, Position);
        if (away > (_standsOff ? BesideDuel : Duel)) return false;
        int others = 0;
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            float his = GroundDistance(ball.Position, mate.Position);
            if (mate != this && his < Duel && (mate.FightsFirst || his < away)) others++;
        }
        if (others < MostInDuel) return false;
        var way = away > 0 ? ((Position - ball.Position) with { Y = 0 }) / away : Object.Right;
        _followPos = PitchSize.Inside(ball.Position + way * BesideDuel, 1) with { Y = DefaultY };
        _harries = _jockeys = false;
        return _moves = true;
    }

    private bool FightsFirst => IsPlayerControlled || Role == DefenceRole.First || this == _aiParentTeam.PlayerMarkingBall;

    private void Mark(AiTestPlayer marked, Ball ball, float dt)
    {
        bool attacks = marked.HasBall && (IsTackling || IsForcedMarking);
        _guards = _aiParentTeam.IsInFrontOfGoal(marked);
        var spot = attacks ? Meeting(marked) : marked.HasBall ? BeforeCarrier(marked)
            : _guards ? BeforeReceiver(marked, ball) ?? GoalSideOf(marked.Position + marked.RunsOn(Foresees))
            : marked == Winger ? TargetPosition
            : marked == _aiParentTeam.Foremost || (PositionType == TeamPositionType.Defender && IsAgainstUser) ? GoalSideOf(SoonAt(marked))
            : BetweenBallAnd(marked, ball);
        if (!attacks && !_guards && GroundDistance(spot, TargetPosition) > EngageRange)
        {
            spot = TargetPosition + Vector3.Normalize((spot - TargetPosition) with { Y = 0 }) * EngageRange;
        }
        // Next to a midfielder, he would let the forward behind him go.
        if (!attacks && !_guards && (_covers || _aiParentTeam.StaysBehind(this))) spot.X = _aiParentTeam.IsLeft ? Math.Min(spot.X, TargetPosition.X) : Math.Max(spot.X, TargetPosition.X);
        if (Stadium is { } stadium && !stadium.IsInsideField(spot, out var inside)) spot = inside;
        _followPos = spot with { Y = DefaultY };
        float away = GroundDistance(_followPos, Position);
        _isFollowing = _harries || Presses(marked, dt) || away > (_isFollowing ? FollowStopRange : _guards ? Close : FollowStartRange);
        if (IsTackling && marked.HasBall && _aiParentTeam.CanTackle && Controller is { CanTackle: true }) Tackle(marked, away);
    }

    /// <summary>How far in front of a receiver, as seen from the ball, his marker challenges for it, and how many seconds after him he may be there.</summary>
    private const float InFrontBy = 1, LaterBy = 0.2f;

    /// <summary>
    /// Where he goes for a cross to the opponent he marks: from behind, he would only watch him head it in. Null if he would be too late, so that he had better
    /// stay between him and the goal.
    /// </summary>
    private Vector3? BeforeReceiver(AiTestPlayer marked, Ball ball)
    {
        if (!marked.IsPasee || ball is not { HasOwner: false, IsPassed: true }) return null;
        var (place, seconds) = ball.MeetingOfReceiver(marked.Position, marked.Object.Forward, marked.IsPlayerControlled);
        var way = (place - ball.Position) with { Y = 0 };
        float length = way.Length();
        if (length < InFrontBy) return null;
        var spot = place - way * (InFrontBy / length);
        float away = GroundDistance(spot, Position);
        if (away > Ball.SprintPace * (seconds + LaterBy)) return null;
        _harries = away > InFrontBy;
        return spot;
    }

    private Vector3 GoalSideOf(Vector3 place) => place + Vector3.Normalize((_aiParentTeam.BrankaPosition - place) with { Y = 0 }) * GoalSide;

    private bool Presses(AiTestPlayer marked, float dt)
    {
        if (!marked.HasBall) return false;
        if (IsForcedMarking) return true;
        if (!UseForcedMarking || (_pressTimer += dt * marked.Invites) < _aiParentTeam.Skill.ForcedMarkingTimeout) return false;
        _pressTimer = 0;
        return IsForcedMarking = true;
    }

    /// <summary>
    /// How many times sooner than others he is challenged, so that a player can't run down the clock by standing still with the ball.
    /// </summary>
    internal float Invites => Stands ? 6 : 1;

    private bool Stands => (Controller?.RealAvgSpeed ?? 0) < Standing;

    /// <summary>
    /// Where the player on the ball will be when the tackle makes contact. If he is standing still, the way leads around him to the ball.
    /// </summary>
    private Vector3 Meeting(AiTestPlayer carrier)
    {
        float time = IsForcedMarking && carrier.Type != FieldObjectType.Goalkeeper ? SlideReach.Time : TackleReach.Time;
        if (!carrier.Stands) return carrier.Position + carrier.RunsOn(time);
        bool isBefore = Vector3.Dot(Position - carrier.Position, carrier.Object.Forward) > 0;
        return carrier.Position + carrier.Object.Forward * (isBefore ? BallAhead : RoundHim);
    }

    private Vector3 BeforeCarrier(AiTestPlayer carrier)
    {
        var way = ((ParentTeam!.Branka!.BrankarSpot + carrier.Position + TargetPosition) * 0.333f - carrier.Position) with { Y = 0 };
        float share = Geometry.InverseLerp(TackleRange * TackleRange, EngageRange * EngageRange, way.LengthSquared());
        return carrier.Position + Vector3.Normalize(way) * Geometry.Lerp(0.1f * EngageRange, EngageRange - TackleRange, share);
    }

    private Vector3 BetweenBallAnd(AiTestPlayer marked, Ball ball)
    {
        var way = ((ball.Owner?.Position ?? ball.Position) - marked.Position) with { Y = 0 };
        float ahead = _aiParentTeam.IsLeft ? marked.Position.X : -marked.Position.X;
        float share = ahead >= 0 ? 1 : Geometry.InverseLerp(0, -HalfwayReach, ahead);
        float farthest = Math.Min(EngageRange - TackleRange, Math.Max(TackleRange, way.Length() - TackleRange));
        return way.LengthSquared() > 0 ? marked.Position + Vector3.Normalize(way) * Geometry.Lerp(TackleRange, farthest, share) : marked.Position;
    }

    /// <summary>From how close to the ball a slide often wins it, and how fast the dribbler has to run.</summary>
    private const float SlidesWithin = 4.5f, TooFastToTurn = 9;

    /// <summary>
    /// Whether a slide is likely to win the ball: a slower dribbler turns away from it, and then nobody is between him and the goal any more.
    /// </summary>
    private bool IsWorthASlide(AiTestPlayer carrier) =>
        carrier is { Ball: { } ball, Controller.RealAvgSpeed: >= TooFastToTurn } && GroundDistance(ball.Position, Position) < SlidesWithin;

    private void Tackle(AiTestPlayer carrier, float away)
    {
        if (!carrier.CanBeTackled || MustCatchUp(carrier)) return;
        bool maySlide = UseForcedMarking && IsForcedMarking && carrier.Type != FieldObjectType.Goalkeeper
            && Stadium is { } stadium && !stadium.IsInPenaltyArea(carrier.Position, ParentTeam!.FieldSide);
        // A slide would carry him past a ball at his feet, so he takes that one standing.
        bool slides = maySlide && IsWorthASlide(carrier) && Reaches(carrier, SlideReach, SlideTolerance);
        if (!slides && !Reaches(carrier, TackleReach, TackleTolerance)) return;
        var (reach, time) = slides ? SlideReach : TackleReach;
        float speed = Controller!.RealAvgSpeed;
        if (!carrier.Stands && away > 0 && time > 0 && (speed > 0 ? away / speed >= time : away >= reach)) return;
        SetTackleTarget(carrier);
        TacklePlayer(slides);
        IsForcedMarking = false;
    }

    // ---- An opponent waits for a long ball -------------------------------------------------------------------------

    // Whether he has dropped back from his post, and whether he marks an opponent in front of the goal.
    private bool _covers, _guards;
    /// <summary>Whether the opponents' attack has got past him, so that he runs back.</summary>
    private bool _returns;
    private float _postX;

    internal bool IsCentreBack => PositionType == TeamPositionType.Defender && SideType == TeamPositionSide.Center;

    /// <summary>Where the opponents' forwards see him: at his post, even if he has dropped back from it to cover one of them.</summary>
    internal float LineX => !_covers || IsPlayerControlled ? Position.X
        : _aiParentTeam.IsLeft ? Math.Max(Position.X, _postX) : Math.Min(Position.X, _postX);

    /// <summary>
    /// How many seconds ahead a defender foresees the run of a forward, so that he runs back with him before the pass is played. In the user's team, only those do who stay
    /// behind the foremost one.
    /// </summary>
    private const float ForeseesRun = 0.5f;

    private Vector3 SoonAt(AiTestPlayer forward)
    {
        var run = forward.RunsOn(ForeseesRun);
        return (IsAgainstUser || _aiParentTeam.StaysBehind(this)) && Up(run) < 0 ? forward.Position + run : forward.Position;
    }

    /// <summary>
    /// Whether the user's team attacks and his place in the back line is closer to the goal than he is. If he jogged there, a forward who sprints would soon be past him.
    /// </summary>
    private bool DropsBack(Vector3 place) =>
        PositionType == TeamPositionType.Defender && IsAgainstUser && !_aiParentTeam.IsAttacking && Up(place) < Up(Position);

    /// <summary>
    /// There is no offside rule, so a forward may wait anywhere. The centre backs, or those who stand in for them, stay closer to their goal than he is, and the
    /// nearest one stands between him and the goal. If <see cref="AiSkill.FullBacksStay"/>, the full-backs stay level with them unless their team attacks: otherwise, a
    /// pass behind one would leave a winger alone.
    /// </summary>
    /// <param name="post">Where he would be without that forward, on average.</param>
    private Vector3 CoverForemost(Vector3 place, float post)
    {
        bool stays = IsCentreBack || _aiParentTeam.StaysBehind(this)
            || (PositionType == TeamPositionType.Defender && !_aiParentTeam.IsAttacking && _aiParentTeam.Skill.FullBacksStay);
        if (!stays || _aiParentTeam.Foremost is not { } forward) return place;
        float ahead = _aiParentTeam.IsLeft ? 1 : -1, behind = Math.Max(Up(SoonAt(forward)) - GoalSide - _aiParentTeam.DropsOffBy(place), DefenseFormationPosition.X * ahead);
        if (this == _aiParentTeam.Guard)
        {
            float most = IsCentreBack ? LeavesPost : LeavesWing;
            place.Z += Math.Clamp(forward.Position.Z - place.Z, -most, most);
        }
        (_covers, _postX) = (post * ahead > behind, post);
        return place with { X = Math.Min(place.X * ahead, behind) * ahead };
    }

    // ---- The opponents attack --------------------------------------------------------------------------------------

    /// <summary>How much closer to the goal than the ball midfielders wait.</summary>
    private const float Behind = 8;

    /// <summary>A team that leads shortly before the end stays compact.</summary>
    private bool GetsBehindBall => PositionType == TeamPositionType.Midfielder && (_aiParentTeam.Skill.DefendsTogether || _aiParentTeam.Others!.MustScore);

    /// <summary>Whether the opponents have got past him and he is needed farther back.</summary>
    private bool MustReturn => PositionType != TeamPositionType.Attacker && _aiParentTeam.IsBypassed(this)
        && (PositionType == TeamPositionType.Defender || _aiParentTeam.Skill.DefendsTogether || IsHolder || _aiParentTeam.IsOutnumbered);

    /// <summary>His place, or one closer to the goal if the ball would be past him there. He never drops back into the last line.</summary>
    private Vector3 BehindBall(Vector3 place, Vector3 ball, float by = Behind)
    {
        float ahead = _aiParentTeam.IsLeft ? 1 : -1;
        return place with { X = Math.Min(place.X * ahead, Math.Max(ball.X * ahead - by, DefenseFormationPosition.X * ahead)) * ahead };
    }

    /// <summary>
    /// How far ahead of the ball the midfielders of the user's team stay at most. Farther up, they would only watch; behind it, his opponents would hardly get a chance.
    /// </summary>
    private const float Trails = 20;

    /// <summary>A place farther up than usual, see <see cref="AiSkill.StaysUp"/>.</summary>
    private Vector3 StayUp(Vector3 place, Vector3 highest, Vector3 ball)
    {
        place = Vector3.Lerp(place, highest, _aiParentTeam.Skill.StaysUp);
        return PositionType == TeamPositionType.Midfielder && ParentTeam is { IsPlayerControlled: true } ? BehindBall(place, ball, -Trails) : place;
    }

    // ---- His team attacks ------------------------------------------------------------------------------------------

    /// <summary>How far behind the ball the centre backs stay.</summary>
    private const float BacksBehind = 25;
    /// <summary>The same in the last minute if their team must score.</summary>
    private const float RiskyBacksBehind = 5;
    /// <summary>
    /// How urgently it must score before only the centre backs and one full-back stay behind. Any sooner, and every lead would be followed by another goal.
    /// </summary>
    private const float GoesForward = 0.7f;
    private bool IsHolder => PositionType == TeamPositionType.Midfielder && SideType == TeamPositionSide.Center;

    /// <summary>How far past his winger the full-back on the ball's side goes forward. From there, he is back with him before a long ball lands.</summary>
    private const float Overlaps = 22;

    /// <summary>
    /// The centre backs and the holding midfielder stay behind the ball, and the full-back on the far side near his winger. If the whole team went forward, there would be
    /// nobody left when it loses the ball, and every clearance would find that winger free.
    /// </summary>
    private Vector3 StayBack(Vector3 place, Vector3 ball)
    {
        bool isFarBack = IsFullBack && place.Z * _aiParentTeam.FarSide >= 0;
        if (_aiParentTeam.Urgency > GoesForward && !isFarBack)
        {
            return IsCentreBack ? BehindBall(place, ball, Geometry.Lerp(BacksBehind, RiskyBacksBehind, _aiParentTeam.Urgency)) : place;
        }
        if (IsCentreBack || IsHolder) return BehindBall(place, ball, IsCentreBack ? BacksBehind : Behind);
        if (PositionType != TeamPositionType.Defender) return place;
        bool goes = !isFarBack && _aiParentTeam.IsOtherBackHome(this);
        if (WingerAt(place) is not { } winger) return goes ? place : BehindBall(place, ball);
        float most = Up(winger.Position) + (goes ? Overlaps : -GoalSide), to = Math.Max(Math.Min(Up(place), most), Up(DefaultFormationPosition));
        _returns = !goes && Up(Position) > to + GoalSide;
        return place with { X = to * (_aiParentTeam.IsLeft ? 1 : -1) };
    }

    /// <summary>Whether none of the opponents' wingers is behind him on his side.</summary>
    internal bool IsHome => WingerAt(Position) is not { } winger || Up(Position) < Up(winger.Position) + GoalSide;

    // ---- An opponent runs at the goal ------------------------------------------------------------------------------

    /// <summary>Whether he tries to get to the goal on his own. Computer players usually pass before long.</summary>
    internal bool GoesAlone => IsPlayerControlled || Carried > AiTestTeam.LongRun;
    private bool SprintsAlone => SprintsLoosely && GoesAlone;

    /// <summary>Whether a dribbler has got past him, so that he has to be faster to get in the way again.</summary>
    private bool IsBeatenBy(AiTestPlayer carrier) => !carrier.Stands && Vector3.Dot(Position - carrier.Position, carrier.Object.Forward) < 0;

    internal static float GapFor(DefenceRole role, AiTestPlayer carrier) =>
        role == DefenceRole.Cover ? CoverGap : carrier.SprintsAlone || carrier.SetsOffOnWing ? SprintGap : Gap;

    /// <summary>
    /// The first man waits between him and the goal, the second behind the first, in case he gets past. Nobody can go backwards as fast as a dribbler
    /// sprints, so they run with him then.
    /// </summary>
    private void StandInTheWay(AiTestPlayer carrier)
    {
        if (BlocksShot(carrier)) return;
        var (place, seconds) = _aiParentTeam.MeetingBefore(carrier, Position, Role);
        _followPos = place with { Y = DefaultY };
        var way = (Position - carrier.Position) with { Y = 0 };
        _jockeys = !carrier.SprintsAlone && way.Length() < FacesFrom && Vector3.Dot(way, carrier.Object.Forward) > 0 && seconds <= InTheWay;
        _isFollowing = GroundDistance(_followPos, Position) > LeastStep;
        Lunge(carrier);
    }

    /// <summary>From how close to the ball he blocks a shot, and how far in front of it he stands at least.</summary>
    private const float BlocksFrom = 9, LeastBefore = 1.5f;

    /// <summary>
    /// Once he sees that an opponent is going to shoot, he goes for the ball, and when that one draws back his leg, he gets in front of it, where the other one faces.
    /// Returns whether he does.
    /// </summary>
    private bool BlocksShot(AiTestPlayer shooter)
    {
        if (!_aiParentTeam.Skill.DefendsTogether || shooter.Ball is not { } ball || GroundDistance(ball.Position, Position) > BlocksFrom) return false;
        var way = shooter.Object.Forward;
        float along = Vector3.Dot(Position - ball.Position, way);
        if (shooter.Controller!.ShowsShot) _followPos = (ball.Position + shooter.RunsOn(TackleReach.Time)) with { Y = DefaultY };
        else if (shooter.State == PlayerState.Shooting && along >= 0) _followPos = (ball.Position + way * Math.Max(along, LeastBefore)) with { Y = DefaultY };
        else return false;
        _jockeys = false;
        _isFollowing = true;
        Lunge(shooter);
        return true;
    }

    /// <summary>Whether he is still behind the ball of an opponent who is clean through, so that he can't tackle yet.</summary>
    private bool MustCatchUp(AiTestPlayer carrier) =>
        carrier is { SprintsAlone: true, RunsAtGoal: true } && Vector3.Dot(carrier.Ball!.Position - Position, carrier.Object.Forward) > 0;

    /// <summary>By how much a tackle may miss the ball of an opponent who is about to shoot: it is the last chance to stop him.</summary>
    private const float LastTry = 2.6f;

    /// <summary>How far ahead of a dribbler he counts as in front of him, and how fast they may run towards each other for him to lunge from there.</summary>
    private const float InFrontOf = 2.5f, MeetsSlowly = 8;

    /// <summary>
    /// Whether he and the user's dribbler run head-on at each other, so that a swerve would be enough to evade his lunge. He stays on his feet then and tackles from the side.
    /// </summary>
    private bool MeetsHeadOn(AiTestPlayer carrier)
    {
        if (!_aiParentTeam.Skill.DefendsTogether) return false;
        var way = (Position - carrier.Position) with { Y = 0 };
        return Vector3.Dot(way, carrier.Object.Forward) > InFrontOf && Vector3.Dot(carrier.RunsOn(1) - RunsOn(1), way) > MeetsSlowly * way.Length();
    }

    private void Lunge(AiTestPlayer carrier)
    {
        if (!_aiParentTeam.CanTackle || Controller is not { CanTackle: true } || !carrier.CanBeTackled || MustCatchUp(carrier)) return;
        float miss = MissesBy(carrier, TackleReach);
        bool isUrgent = carrier.Controller!.ShowsShot && _aiParentTeam.CanScore(carrier);
        if (!isUrgent && (MeetsHeadOn(carrier) || (carrier.Controller.IsSprinting && Delays(carrier)))) return;
        if (miss > (isUrgent ? LastTry : Math.Max(StopTolerance, ToleranceFor(carrier))))
        {
            _inReachSince = float.PositiveInfinity;
            return;
        }
        _inReachSince = Math.Min(_inReachSince, Time.Now);
        if (!isUrgent && miss > StopTolerance && Time.Now - _inReachSince < BidesHisTime) return;
        _inReachSince = float.PositiveInfinity;
        SetTackleTarget(carrier);
        TacklePlayer(slide: false);
    }
}
