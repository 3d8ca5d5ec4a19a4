using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// What the player is going to do in this frame.
public sealed partial class AiTestPlayer
{
    private const int WorthAPass = 25, WorthACalmPass = 80;
    // How long he may be too surprised by a tackle to kick, and how much wider the team stands when it has the ball.
    private const float LongestSurprise = 0.5f, Spread = 1.2f;
    private const float MostWait = 1, RunsOnBy = 12, StepsUp = 12, ShiftsAcross = 0.3f, WeakestShot = 0.6f, HardestShot = 0.8f, InsidePost = 9, SureShot = 30;
    /// <summary>How many times less accurate a header or a volley is than a shot from the ground.</summary>
    private const float FromTheAir = 4.5f;
    /// <summary>How much of the way to the goal he means to run with nobody in front of him.</summary>
    private const float ClearRun = 0.7f;
    // From how far away he passes to a team-mate who sees it better, and how many seconds before an opponent that team-mate must get the ball.
    private const float SquaresFrom = 55, FreeEnough = 0.2f;
    /// <summary>From how far away he shoots if he has to play the ball, and the cosine of the largest angle to the goal at which he does.</summary>
    private const float LongShot = 58, SeesGoal = 0.5f;
    /// <summary>How many seconds sooner than an opponent a team-mate has to be there for each unit that he is farther away.</summary>
    private const float LongWay = 0.05f;
    /// <summary>This close to his own goal, how many seconds less a pass is worth that an opponent would get first, so that a long one is better.</summary>
    private const float BeforeOwnGoal = 60, Risk = 3;
    /// <summary>Up to this distance along the pitch, the ball and a player are level.</summary>
    private const float Level = 0.5f;
    private const float NearestToLine = PitchSize.GoalLine - 12;
    // Up to this distance from a rebound, players come closer, and this close to it they stop.
    private const float ReboundRange = 20, BesideRebound = 4;
    /// <summary>How far the other defenders move towards a hole in the back line, as a fraction of the distance.</summary>
    private const float ClosesHole = 0.35f;
    /// <summary>How far apart two team-mates stay on their way forward, so that the player on the ball has a choice.</summary>
    private const float Apart = 20;
    // How close an opponent has to be for a player with the ball to steer past him, and in turns of how many degrees he looks for a way: up to how many to each side
    // when he goes somewhere, and when he only has to get away.
    private const float PassesBy = 8, Turn = 30;
    private const int PassingTurns = 3, AllTurns = 6;
    // For how many seconds after getting the ball he takes it away from an opponent, how far ahead he foresees their runs, how much room is enough, and how much
    // of it he gives up to go where he wants to or straight on.
    private const float FirstTouches = 1, ComesIn = 0.3f, EnoughRoom = 14, ForwardWorth = 2, StraightWorth = 3;
    /// <summary>How often a player holds on to the ball when the user's player arrives, and until how many seconds after getting it.</summary>
    private const float HoldShare = 0.08f, HoldsFor = 1;
    /// <summary>How many seconds a player needs with the ball before he passes to the side. Ahead of him he can pass at once.</summary>
    private const float FirstTouch = 0.4f;
    /// <summary>
    /// Up to which distance the user's player cuts off all passes on his side, and from which distance none. Between them, he covers fewer the farther away he is:
    /// the cosines of the largest angles.
    /// </summary>
    private const float CutsOffMost = 3, CutsOffFrom = 6, WideShadow = 0.4f, NarrowShadow = 0.8f;

    /// <summary>
    /// The cosine of the largest angle at which the user's player is between him and the goal, and how many seconds he needs at most to find another way then.
    /// </summary>
    private const float InFront = 0.6f, LooksRound = 0.1f;

    /// <summary>For how many seconds after getting the ball he plays it at once if an opponent is this close.</summary>
    private const float JustGot = 0.6f, AtHisHeels = 8;
    /// <summary>
    /// How close the opponent has to be for a clearance, how far up the pitch it goes at least, because the forward isn't farther away at a corner, and how long it is
    /// at most.
    /// </summary>
    private const float Upon = 7, Upfield = 15, LongestClearance = 95;

    /// <summary>
    /// How much farther a long pass strays if an opponent is right next to the passer, and any pass if it is the user's player. He already hurries him a little from this far
    /// away.
    /// </summary>
    private const float Hurried = 4, HurriedByUser = 14, HurriesFrom = 14;

    /// <summary>How many seconds before an opponent a team-mate gets a pass that is hardly ever lost, and how close an opponent has to be for a riskier one.</summary>
    private const float SurePass = 0.4f, FewSteps = 6;
    /// <summary>How long a simple pass is, and how many seconds each unit that it brings the ball forward is worth.</summary>
    private const float TooClose = 10, Nearby = 40, UpWorth = 0.04f;
    /// <summary>How close an opponent has to come for a player to pass back instead of bringing the ball forward himself.</summary>
    private const float BringsOn = 11;
    /// <summary>How far ahead of the ball attackers wait for it at most, and midfielders, who come to meet it.</summary>
    private const float WaitsAhead = 62, ComesToMeet = 45;

    // For how many seconds after a team-mate has got the ball an attacker runs behind the defence, how far past it, and how close to the goal line at most.
    private const float RunsBehindFor = 2.2f, RunsBehindBy = 12, BeforeKeeper = 20;
    /// <summary>How far up the pitch that team-mate may be, and how far from the nearest opponent he has to be.</summary>
    private const float RunsBehindUpTo = 60, SeesRun = 7;

    /// <summary>This close to the place where he attacks, opponents may keep a computer team's winger from ever getting there, so that he has to pass.</summary>
    private const float NearSpot = 25;

    private bool _isStopped;

    public void PlayerAI(float dt)
    {
        if (IsPlayerControlled || IsLocked || Type == FieldObjectType.Goalkeeper || GameBall is not { } ball) return;
        _turnsTo = null;
        if (HasBall && StepsPast()) return;
        if (HasBall && !ShootsFromClose() && !HeadsClear(ball) && !Crosses() && !IsInDuel() && !PassesInTime() && !PlaysOut() && !(Hunter is { } hunter && PlayAtOnce(hunter)) && _aiParentTeam.CanDoAction) PlayBall();
        var place = FindPlace(ball, dt);
        TargetPosition = (NearRebound(ball) ?? place) with { Y = DefaultY };
        bool closes = CloseMiddle();
        TargetPosition = MindWinger(TargetPosition);

        NoticeDribbler(ball);
        float away = GroundDistance(TargetPosition, Position);
        _isAway = away > (_isAway ? SpringStopRange : SpringStartRange);
        if (!_isAway) closes &= away >= 2;
        if ((_confronts = Confronts(ball)) || (_standsOff = StandsOff(ball))) return;
        _harries = false;
        if (Role is DefenceRole.First or DefenceRole.Cover && MarkedPlayer is { HasBall: true } runner) StandInTheWay(runner);
        else if (MarkedPlayer is { } marked) Mark(marked, ball, dt);
        else if (_isFollowing = this == _aiParentTeam.PlayerMarkingBall) _followPos = _aiParentTeam.MarkedBallPos with { Y = DefaultY };
        _moves = _isAway || closes || _isFollowing;
        TackleBeside(ball, dt);
    }


    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <summary>A tackle takes him by surprise, so that a well-timed one wins the ball.</summary>
    protected override void ExpectTackle(float unseen) => _surprisedUntil = Time.Now + Math.Max(unseen, Chance.Range(0, LongestSurprise));

    /// <summary>
    /// If the user's player gets in his way before he can shoot, he has to look for something else. That takes him a moment, in which he can lose the ball; one who
    /// comes from the side or from behind changes nothing.
    /// </summary>
    private void LookRound()
    {
        bool isStopped = !IsBeforeGoal(Range) && Presser is { } presser && Cosine(presser.Position - Position, ParentTeam!.Goal - Position) > InFront;
        if (isStopped && !_isStopped) _surprisedUntil = Math.Max(_surprisedUntil, Time.Now + Chance.Range(0, LooksRound));
        _isStopped = isStopped;
    }

    /// <summary>After how many seconds with the ball he plays it far back if the user's player doesn't let him get on. Until then, pressing him should pay.</summary>
    private const float MostTime = 3;

    private void PlayBall()
    {
        LookRound();
        if (Time.Now < _surprisedUntil || PlaysOpening()) return;
        // A team-mate just off the pitch has no cell.
        if (ChoosePlay() is not { IsValid: true } best)
        {
            // A simple pass back isn't among the plays worth choosing, but better than running on until he is robbed, or in circles.
            if (!_aiParentTeam.IsForcePass || Controller is not { CanPass: true }) return;
            var free = IsAgainstUser ? FreeMateNearby() : null;
            if (free == null && (IsAgainstUser ? Time.Now - _gotBallTime > MostTime : _waited > MostWait)) free = FreestMate(toShoot: false);
            if (free == null || (IsAgainstUser && free.Freedom < SurePass)) return;
            if (IsReadyFor(free)) Play(free);
            else _turnsTo = free.PassSpot;
            return;
        }
        var regions = _aiParentTeam.Regions;
        if (regions.CheckFlag(best.Index, RegionFlags.GOAL_FLAG) || best.Equals(GoalCell))
        {
            if (Controller is { CanShoot: true }) ShootAtGoal();
            return;
        }
        if (Controller is not { CanPass: true }) return;
        var mate = ChooseReceiver(regions.RegionToWorldPos(best) with { Y = DefaultY });
        if (mate != null && IsAgainstUser)
        {
            if (_aiParentTeam.IsForcePass && (GroundDistance(mate.PassSpot, Position) > Nearby || !IsReadyFor(mate))) mate = FreeMateNearby() ?? mate;
            if (RunsOnInstead(mate)) return;
        }
        if (mate == null || !IsReadyFor(mate))
        {
            _turnsTo = mate?.Position ?? (Presser is { } presser ? AwayFrom(presser) : null);
            return;
        }
        Play(mate);
    }

    /// <summary>Passes to the team-mate with whom his team means to go on after its kick-off, or waits for him to get free. Returns false if he has to do something else.</summary>
    private bool PlaysOpening()
    {
        if (_aiParentTeam.NextAfterKickOff(this) is not { } mate || Controller is not { CanPass: true }) return false;
        if (mate.Freedom < SurePass || IsCutOff(mate)) return !_aiParentTeam.IsForcePass;
        if (IsReadyFor(mate)) Play(mate);
        else _turnsTo = mate.PassSpot;
        return true;
    }

    /// <summary>
    /// From how far away he no longer waits for a clear way to the user's goal, how wide he has to see it, in radians, and the cosine of the largest angle at which he
    /// shoots on the turn.
    /// </summary>
    private const float CloseRange = 44, LeastView = 0.3f, OnTheTurn = -0.4f;

    /// <summary>
    /// In front of the user's goal, he shoots at once, even past a defender. If he passed back or took that one on, the chance would be gone. From the side or with his back to
    /// the goal, he leaves the shot to a free team-mate, if there is one. Returns false if he is too far away or can't kick.
    /// </summary>
    private bool ShootsFromClose()
    {
        if (!(IsCloseToGoal || IsLastChance) || Controller is not { CanShoot: true } || Time.Now < Math.Max(_surprisedUntil, _caughtUntil)) return false;
        bool looksAway = Cosine(ParentTeam!.Goal - Position, Object.Forward) < OnTheTurn;
        if ((looksAway || !IsBeforeGoal(CloseRange)) && FreestMate(toShoot: true) is { } mate && IsReadyFor(mate)) Play(mate);
        else if (!looksAway) ShootAtGoal();
        return true;
    }

    /// <summary>How close an opponent has to be for him to shoot before that one takes the ball, and how wide he has to see the goal for that, in radians.</summary>
    private const float AboutToTake = 7, FairView = 0.34f;

    private bool IsLastChance => IsAgainstUser && ViewOfGoal > FairView && Cosine(ParentTeam!.Goal - Position, Object.Forward) > SeesGoal
        && NearestThreat is { } opponent && GroundDistance(opponent.Position, Position) < AboutToTake;

    private bool IsCloseToGoal => IsAgainstUser && GroundDistance(ParentTeam!.Goal, Position) < CloseRange && ViewOfGoal > LeastView;

    /// <summary>How close an opponent has to come for a winger to cross, on average, and how many seconds later than an opponent a team-mate may be at the ball.</summary>
    private const float CrossesWithin = 13, Challenges = 0.7f;

    /// <summary>How much a team has to hurry for its players to cross from elsewhere, too, and how far up the pitch that is.</summary>
    private const float Hurries = 0.5f, NearArea = 25;

    /// <summary>
    /// Crosses to the team-mate in front of the user's goal who has the best chance of getting the ball before an opponent closes him down, even if that one is marked.
    /// Shortly before the end, a team that isn't ahead does so from anywhere near the area, where a pass back would only cost time. Returns false if he is somewhere else or
    /// nobody is there.
    /// </summary>
    private bool Crosses()
    {
        bool isInPlace = (IsOnWing(Position) && !RunsOnFreely && !CutsIn) || (_aiParentTeam.Urgency > Hurries && Up(Position) > NearArea);
        if (!IsAgainstUser || !isInPlace || Controller is not { CanPass: true } || Time.Now < Math.Max(_surprisedUntil, _caughtUntil)) return false;
        if (NearestThreat is not { } opponent || GroundDistance(opponent.Position, Position) > CrossesWithin * Caution) return false;
        AiTestPlayer? best = null;
        float most = -Challenges;
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            if (mate != this && mate.IsBeforeGoal(SquaresFrom) && MathF.Abs(mate.Position.Z) < PitchSize.PenaltyAreaWidth / 2 && mate.Freedom > most) (best, most) = (mate, mate.Freedom);
        }
        if (best == null) return false;
        if (IsReadyFor(best)) Play(best);
        else _turnsTo = best.PassSpot;
        return true;
    }

    /// <summary>How far from the goal line a winger crosses at the latest, and the cosine of the largest angle between his run and the way up the pitch.</summary>
    private const float CrossesFrom = 28, RunsUp = 0.5f;

    /// <summary>
    /// Whether nobody is in his way up the wing, so that he doesn't cross yet, even if someone comes from the side. From far out, defenders head most crosses away.
    /// </summary>
    private bool RunsOnFreely => Up(Position) < PitchSize.GoalLine - CrossesFrom && Up(Object.Forward) > RunsUp && CanRunFreely(Object.Forward);

    /// <summary>How far up the pitch and to the side he heads a cross away.</summary>
    private const float ClearsUp = 28, ClearsAside = 36;

    /// <summary>
    /// In front of his own goal, he heads the user's cross out to the side it came from. A short pass to a team-mate there would often be lost, and the next shot would
    /// come from close by. Returns false if the ball isn't high.
    /// </summary>
    private bool HeadsClear(Ball ball)
    {
        if (!IsAgainstUser || !IsBeforeOwnGoal || ball.Position.Y < BodyPose.Chin || Controller is not { CanPass: true }) return false;
        PassBall(PitchSize.Inside(new(Position.X + (_aiParentTeam.IsLeft ? ClearsUp : -ClearsUp), DefaultY, Position.Z + MathF.CopySign(ClearsAside, Object.Forward.Z)), 1));
        return true;
    }

    private void Play(AiTestPlayer mate)
    {
        _aiParentTeam.ActionCooldown(_aiParentTeam.ActionPause);
        PassToFeet(mate);
    }

    /// <summary>
    /// Whether he keeps the ball, because he would probably lose the pass and still has room, in the user's half only a few steps. Many attacks ended with such passes.
    /// </summary>
    private bool RunsOnInstead(AiTestPlayer mate) =>
        mate.Freedom < SurePass && !IsWhereHeAttacks && (Up(Position) > 0 || !IsAnyoneComing)
            && _aiParentTeam.Others!.ParentTeam.GetClosestPlayer(Position, null, includeGoalkeeper: false) is { } opponent && GroundDistance(opponent.Position, Position) > FewSteps;

    /// <summary>The best team-mate for a simple pass in a hurry: close, free, and he need not turn for it. Null if there is none.</summary>
    private AiTestPlayer? FreeMateNearby()
    {
        AiTestPlayer? best = null;
        float most = float.NegativeInfinity;
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            var way = (mate.PassSpot - Position) with { Y = 0 };
            if (mate == this || mate.Type == FieldObjectType.Goalkeeper || mate.Freedom < SurePass || way.Length() is < TooClose or > Nearby || Avoids(mate) || !IsReadyFor(mate)) continue;
            float worth = mate.Freedom + UpWorth * Up(way);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    /// <summary>
    /// Whether he turns away from the user's player with the ball instead of passing as soon as he arrives. If everybody always passed in time, defending would be
    /// running after the ball.
    /// </summary>
    internal bool HoldsOn => Time.Now < _holdsUntil && IsAgainstUser && !_aiParentTeam.IsOpening && !IsBeforeOwnGoal && !IsBeforeGoal(LongShot);

    private bool IsBeforeOwnGoal => GroundDistance(_aiParentTeam.BrankaPosition, Position) < BeforeOwnGoal;

    /// <summary>How cautious a player has to be to see a person's player coming farther from his own goal. If more of them did, the ball would be gone whenever the user arrives.</summary>
    private const float SeesHunter = 1.3f;

    /// <summary>
    /// The opponent who is about to take the ball that he has only just got. Against a person, cautious players also see him farther from their own goal; the others
    /// would rather take him on.
    /// </summary>
    private SoccerPlayer? Hunter =>
        Time.Now - _gotBallTime < JustGot && (IsBeforeOwnGoal || (IsAgainstUser && Caution > SeesHunter && !IsBeforeGoal(LongShot)))
            && NearestThreat is { } opponent && GroundDistance(opponent.Position, Position) < AtHisHeels ? opponent : null;

    /// <summary>The nearest opponent who could tackle him. The one who has just lost the ball to him can't.</summary>
    private SoccerPlayer? NearestThreat => _aiParentTeam.Others!.ParentTeam.Least(Position, static (to, player) =>
        player is AiTestPlayer { IsThreat: true } ? GroundDistance(player.Position, to) : float.PositiveInfinity);

    /// <summary>How far in his own half he may be to run at the user's goal, if nothing but grass is in front of him. He doesn't pass then, even if someone chases him.</summary>
    private const float BreaksFrom = 40;
    internal bool BreaksAway => IsAgainstUser && PositionType != TeamPositionType.Defender && Up(Position) > -BreaksFrom && HasOpenGrass;

    internal bool IsThreat => Type == FieldObjectType.FieldPlayer && Controller is { CanTackle: true };

    /// <summary>
    /// Passes to a free team-mate for whom he need not turn, even if the team has only just passed. Shortly before he is robbed, any team-mate far up the pitch
    /// will do. Returns false if there is none.
    /// </summary>
    private bool PlayAtOnce(SoccerPlayer hunter)
    {
        if (Controller is not { CanPass: true }) return false;
        var mate = FreestMate(toShoot: false, isAhead: true);
        if (mate is not { Freedom: > 0 })
        {
            if (!IsBeforeOwnGoal || GroundDistance(hunter.Position, Position) > Upon) return false;
            mate = BestClearance();
        }
        if (mate == null) return false;
        Play(mate);
        return true;
    }

    private bool IsAgainstUser => _aiParentTeam.Others!.ParentTeam.IsPlayerControlled;
    internal float Up(Vector3 way) => _aiParentTeam.IsLeft ? way.X : -way.X;
    private bool IsAhead(AiTestPlayer mate) => Vector3.Dot(mate.PassSpot - Position, Object.Forward) >= 0;

    /// <summary>The cell to which he should play the ball now: one of the goal's or a team-mate's. Null if he should keep it.</summary>
    public Region? ChoosePlay()
    {
        var regions = _aiParentTeam.Regions;
        if (regions.WorldPosToRegion(Position) is not { IsValid: true } here) return null;
        if (_aiParentTeam.GetBestRegion(here, this) is not { } best) return _aiParentTeam.IsForcePass && TriesHisLuck ? GoalCell : null;
        float left = GroundDistance(ParentTeam!.Goal, Position);
        bool looksInside = !_aiParentTeam.CutsInside(this) && (left < Range || (_aiParentTeam.IsForcePass && left < SquaresFrom));
        if (looksInside && FreestMate(toShoot: true) is { } mate) return regions.WorldPosToRegion(mate.Position);
        if (regions.CheckFlag(best.Index, RegionFlags.GOAL_FLAG)) return best;
        if (HasFreeShot || IsThrough)
        {
            // Its cells are only marked within shooting distance.
            return regions.CheckFlag(GoalCell.Index, RegionFlags.GOAL_FLAG) ? GoalCell : null;
        }
        if (TriesHisLuck && (_aiParentTeam.IsForcePass || Presser is not null)) return GoalCell;
        if (_aiParentTeam.IsForcePass) return best;
        if (Boldness > 0 && FreeMateAhead() is { } ahead) return regions.WorldPosToRegion(ahead.Position);
        bool isWorthIt = _aiParentTeam.IsCalm
            ? BallHandling >= 100 && best.Weight >= WorthACalmPass
            : regions.CheckFlag(best.Index, RegionFlags.TEAMONOFFENSEPOSITION) && best.Weight >= WorthAPass;
        return isWorthIt ? best : null;
    }

    private Region GoalCell => _aiParentTeam.Regions.IndexToRegion(_aiParentTeam.GoalCells[0], FieldSide.Left);

    /// <summary>
    /// Whether he shoots at the user's goal from afar instead of passing in a hurry. Most of those passes went across to the other wing and were lost, so the
    /// user's goalkeeper had nothing to do.
    /// </summary>
    private bool TriesHisLuck => IsAgainstUser && IsBeforeGoal(LongShot)
        && MathF.Abs(Position.Z) < PitchSize.PenaltyAreaWidth / 2 && Cosine(ParentTeam!.Goal - Position, Object.Forward) > SeesGoal;

    /// <summary>The team-mate who can get a pass longest before any opponent. If he isn't to shoot, a short pass is better.</summary>
    /// <param name="toShoot">Only those in front of the goal, with enough time for a shot.</param>
    /// <param name="isAhead">Only those for whom he need not turn.</param>
    private AiTestPlayer? FreestMate(bool toShoot, bool isAhead = false)
    {
        AiTestPlayer? best = null;
        float most = toShoot ? FreeEnough : float.NegativeInfinity, risk = IsBeforeOwnGoal ? Risk : 0, sees = toShoot && HasFreeShot ? SeesMore * ViewOfGoal : 0;
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            if (mate == this || mate.Type == FieldObjectType.Goalkeeper || (toShoot && !(mate.HasFreeShot && mate.ViewOfGoal > sees)) || (isAhead && !IsAhead(mate)) || Avoids(mate)) continue;
            float length = GroundDistance(mate.Position, Position);
            float worth = mate.Freedom - (toShoot ? 0 : LongWay * length + _aiParentTeam.Staleness(mate, length)) - (mate.Freedom < 0 ? risk : 0);
            if (worth > most) (best, most) = (mate, worth);
        }
        return best;
    }

    /// <summary>The team-mate at this point, or a free one if that pass would be lost or go too far back. Null if there is none.</summary>
    private AiTestPlayer? ChooseReceiver(Vector3 at)
    {
        if (ParentTeam!.GetClosestPlayer(at, this, includeGoalkeeper: false) is not AiTestPlayer mate) return null;
        if (mate.Freedom < 0 || Avoids(mate)) mate = FreestMate(toShoot: false) ?? mate;
        return Avoids(mate) ? null : mate;
    }

    /// <summary>The user's player, if he is right next to him.</summary>
    private SoccerPlayer? Presser => UserWithin(CutsOffFrom);

    /// <summary>The player whom the user controls, if he is an opponent and this close.</summary>
    private SoccerPlayer? UserWithin(float range) =>
        Scene.ControlledPlayer is SoccerPlayer user && user.ParentTeam != ParentTeam && GroundDistance(user.Position, Position) < range ? user : null;

    /// <summary>Whether the user's player stands on the side to which a pass to this team-mate would go.</summary>
    internal bool IsCutOff(AiTestPlayer mate)
    {
        if (Presser is not { } presser) return false;
        var way = presser.Position - Position;
        return Cosine(mate.PassSpot - Position, way) > Geometry.Lerp(WideShadow, NarrowShadow, Geometry.InverseLerp(CutsOffMost, CutsOffFrom, way.Length()));
    }

    /// <summary>Whether he only passes to this team-mate if there is nobody else.</summary>
    internal bool Avoids(AiTestPlayer mate) => IsCutOff(mate) || GivesUpGround(mate);

    /// <summary>A pass that goes back no farther than this is a square one.</summary>
    private const float Square = 3;
    /// <summary>A team that has to risk something never plays the ball back farther than this.</summary>
    private const float FarBack = 28;
    private const float OwnThird = -PitchSize.LastThird;

    /// <summary>After its kick-off, a team risks nothing until it is this far past the middle: everybody still stands in its way.</summary>
    private const float PastKickOff = 3;

    /// <summary>
    /// How much he risks with the ball to get it forward, from 0 to 1. Unless they lead, the user's opponents risk everything outside their own third: otherwise, they would
    /// pass the ball back in front of his goal.
    /// </summary>
    internal float Boldness => _aiParentTeam.BeginsWithCare && Up(Position) < PastKickOff ? 0
        : IsAgainstUser && Up(Position) > OwnThird && Scene.GoalsBehind(ParentTeam!) >= 0 ? 1
        : _aiParentTeam.Urgency;

    /// <summary>
    /// Whether a pass to this team-mate would go too far back although nobody presses him. One who has to risk something doesn't play it back even then if anyone ahead is free.
    /// The user's opponents only do so in their own half once someone comes, and only return to their own third after crossing the middle if he is right next to them.
    /// </summary>
    private bool GivesUpGround(AiTestPlayer mate)
    {
        if (IsPlayerControlled || GroundDistance(mate.PassSpot, ParentTeam!.Goal) < LongShot) return false;
        float at = Up(Position), to = Up(mate.PassSpot);
        if (to >= at - Square) return false;
        // After the kick-off, everyone else is still behind him.
        if (_aiParentTeam.BeginsWithCare) return false;
        if (Boldness > 0) return Pressure == 0 || at - to > FarBack || HasFreeMateAhead();
        return IsAgainstUser && (_aiParentTeam.HasCrossedMiddle && to < OwnThird ? Pressure == 0 : at < 0 && !IsAnyoneComing);
    }

    /// <summary>Whether an opponent presses him or comes running to do so.</summary>
    private bool IsAnyoneComing
    {
        get
        {
            foreach (var enemy in _aiParentTeam.Others!.Players)
            {
                var there = enemy.ParentPlayer.Position + enemy.ParentPlayer.RunsOn(ComesIn);
                if (enemy.Type != FieldObjectType.Goalkeeper && GroundDistance(there, Position) < BringsOn) return true;
            }
            return false;
        }
    }

    /// <summary>How far a pass has to take the ball forward for a team that must score to play it at once, and how safe it is, first and in the last minute.</summary>
    private const float GainsGround = 15, SafeForward = 0.8f, RiskyForward = 0.2f;

    /// <summary>The team-mate to whom a player whose team must score passes without waiting for an opponent: the farther ahead he is, the better. Null if there is none.</summary>
    private AiTestPlayer? FreeMateAhead()
    {
        AiTestPlayer? best = null;
        float most = GainsGround, free = Geometry.Lerp(SafeForward, RiskyForward, Boldness);
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            float gain = Up(mate.PassSpot - Position);
            if (mate != this && mate.Type == FieldObjectType.FieldPlayer && mate.Freedom >= free && gain > most && !IsCutOff(mate)) (best, most) = (mate, gain);
        }
        return best;
    }

    private bool HasFreeMateAhead()
    {
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            if (mate != this && mate is { Type: FieldObjectType.FieldPlayer, Freedom: >= SurePass } && Up(mate.PassSpot - Position) >= -Square && !IsCutOff(mate)) return true;
        }
        return false;
    }

    private Vector3 AwayFrom(SoccerPlayer presser) =>
        PitchSize.Inside(Position + Vector3.Normalize((Position - presser.Position) with { Y = 0 }) * PassesBy, PassLane.FromLines);

    /// <summary>The cosine of the largest angle at which a team-mate is still beside him, and not behind him, after the turn that he has already begun.</summary>
    private const float TurnsOn = 0.1f;

    /// <summary>
    /// Whether he can pass to a team-mate without turning or another touch first. Otherwise, the ball would be gone whenever the user arrives. Computer
    /// teams don't press each other like that.
    /// </summary>
    private bool IsReadyFor(AiTestPlayer mate)
    {
        if (!IsAgainstUser) return true;
        float ahead = Cosine(mate.PassSpot - Position, Object.Forward);
        return ahead >= TurnsOn && Time.Now - _gotBallTime >= FirstTouch * (1 - ahead);
    }

    private static float Cosine(Vector3 a, Vector3 b)
    {
        (a.Y, b.Y) = (0, 0);
        return Vector3.Dot(a, b) / Math.Max(1e-3f, a.Length() * b.Length());
    }

    /// <summary>Passes to a team-mate, away from his marker.</summary>
    private void PassToFeet(AiTestPlayer mate)
    {
        // The longer a pass, the less accurate it is.
        float length = Vector3.Distance(Position, mate.Position), hurried = length > Nearby ? Hurried * Pressure : 0;
        // In his own third he plays it safe, so that the user has to work for his chances.
        if (Up(Position) > OwnThird && UserWithin(HurriesFrom) is { } user) hurried = Math.Max(hurried, HurriedByUser * Scene.Rules.OpponentErrors * (1 - GroundDistance(user.Position, Position) / HurriesFrom));
        float beside = (_aiParentTeam.Skill.PassScatter + hurried) * length / UsualPass;
        var scatter = new Vector3(Chance.Range(-beside, beside), 0, Chance.Range(-beside, beside));
        _aiParentTeam.RememberPass(this, mate, length);
        PassBall(mate, overridePassPosition: true, PitchSize.Inside(scatter + mate.PassSpot, 1));
        mate._setsOffTo = mate.PassSpot;
    }

    /// <summary>0 if no opponent is near, 1 if one is right next to him.</summary>
    private float Pressure => _aiParentTeam.Others!.ParentTeam.GetClosestPlayer(Position, null, includeGoalkeeper: false) is { } opponent
        ? 1 - Geometry.InverseLerp(0, AtHisHeels, GroundDistance(opponent.Position, Position)) : 0;

    /// <summary>The next stretch of his way to a place, past the opponents who stand in it. Null if there are none.</summary>
    private Vector3? PastOpponents(Vector3 place) => GroundDistance(place, Position) >= 1 && IsAnyoneAhead(place) ? FreestWay(place, PassingTurns) : null;

    /// <summary>
    /// Where his first touches take the ball if one of the user's team is about to reach him. If his team is behind, he doesn't turn back in the user's half. Null if nobody
    /// is near.
    /// </summary>
    private Vector3? AwayFromPress() =>
        IsAgainstUser && !IsPast && !IsHesitating && (HoldsOn || Time.Now - _gotBallTime <= FirstTouches)
            && _aiParentTeam.Others!.ParentTeam.GetClosestPlayer(Position, null, includeGoalkeeper: false) is { } presser
            && GroundDistance(presser.Position, Position) <= AtHisHeels ? FreestWay(ParentTeam!.Goal, Boldness > 0 && Up(Position) > 0 ? PassingTurns : AllTurns) : null;

    private bool IsAnyoneAhead(Vector3 place)
    {
        foreach (var enemy in _aiParentTeam.Others!.Players)
        {
            var there = enemy.ParentPlayer.Position;
            if (enemy.Type != FieldObjectType.Goalkeeper && GroundDistance(there, Position) < PassesBy && Cosine(there - Position, place - Position) > 0) return true;
        }
        return false;
    }

    /// <summary>Where opponents leave him most room for the next steps, preferably towards a place, and without turning much.</summary>
    /// <param name="turns">How many turns to each side he considers.</param>
    private Vector3 FreestWay(Vector3 place, int turns)
    {
        var straight = Vector3.Normalize((place - Position) with { Y = 0 }) * PassesBy;
        var (best, most) = (straight, float.NegativeInfinity);
        for (int turn = -turns; turn <= turns; turn++)
        {
            var way = Vector3.Transform(straight, Geometry.Yaw(turn * Turn));
            if (!PitchSize.Contains(Position + way, PassLane.FromLines)) continue;
            float room = EnoughRoom;
            foreach (var enemy in _aiParentTeam.Others!.Players)
            {
                if (enemy.Type == FieldObjectType.Goalkeeper) continue;
                var there = (enemy.ParentPlayer.Position + enemy.ParentPlayer.RunsOn(ComesIn) - Position) with { Y = 0 };
                room = Math.Min(room, (there - way * Geometry.ShareAlong(there, way)).Length() + (there - way).Length() / 2);
            }
            float worth = room + ForwardWorth * Cosine(way, straight) + StraightWorth * Cosine(way, Object.Forward);
            if (worth > most) (best, most) = (way, worth);
        }
        return Position + best;
    }

    private void ShootAtGoal()
    {
        _aiParentTeam.ActionCooldown(_aiParentTeam.ActionPause);
        ShootAt(AimAt(_aiParentTeam.Others!.ParentTeam.Branka!), Chance.Range(WeakestShot, HardestShot));
    }

    /// <summary>He usually sees which side the goalkeeper leaves open. The longer a shot, the less accurate it is.</summary>
    protected override Vector3 AimAt(Branka goal)
    {
        if (_aiParentTeam is null) return base.AimAt(goal);
        var (skill, regions) = (_aiParentTeam.Skill, _aiParentTeam.Regions);
        int drawn = Chance.Value < skill.Finishing ? -1 : DrawGoalCell(regions);
        float aside = drawn < 0 ? MathF.CopySign(InsidePost, goal.OpenSide(Position).Z) : regions.RegionToWorldPos(regions.IndexToRegion(drawn, FieldSide.Left)).Z,
            beside = regions.RegionFactory!.RegionHeight * skill.ShotScatter * Math.Max(1, GroundDistance(ParentTeam!.Goal, Position) / SureShot);
        if (_aiParentTeam.Others is { ParentTeam: { IsPlayerControlled: true } user } && IsBlocked(aside, user) && !IsBlocked(-aside, user)) aside = -aside;
        if (TakesFromAir) beside *= FromTheAir;
        return new(ParentTeam.Goal.X, DefaultY, aside + Chance.Range(-beside, beside));
    }

    /// <summary>Whether an opponent is in the way of a shot at this place on the goal line.</summary>
    private bool IsBlocked(float z, Team opponents) => PassLane.Space(Position, ParentTeam!.Goal with { Z = z }, opponents) < PassLane.ShotNeeds;

    /// <summary>One of the goal's cells. The higher its score, the more likely it is chosen.</summary>
    private int DrawGoalCell(Regions regions)
    {
        var draw = new RouletteRandom(-1);
        foreach (int index in _aiParentTeam.GoalCells)
        {
            if (regions.IndexToRegion(index, FieldSide.Left) is { IsValid: true, Weight: > 0 and var weight }) draw.AddItem(index, weight);
        }
        draw.AfterClear();
        return draw.GetRandomItem();
    }

    // ---- Position --------------------------------------------------------------------------------------------------

    /// <summary>Where he waits for the team-mate who goes for a ball that has just been saved or blocked near him. Null if there is none.</summary>
    private Vector3? NearRebound(Ball ball)
    {
        if (ball.HasOwner || !(ball.WasParried || ball.WasReflected)) return null;
        var meeting = ball.Meeting(Position).Place;
        float away = GroundDistance(meeting, Position);
        return away > ReboundRange ? null : away < BesideRebound ? Position : Vector3.Lerp(meeting, Position, BesideRebound / away);
    }

    private Vector3 FindPlace(Ball ball, float dt)
    {
        _covers = _givesWay = _guards = _returns = _showsForKeeper = false;
        if (HasBall)
        {
            if (_turnsTo is { } turn) return turn;
            if (HasClearWay && (!GoesToLine || CutsIn)) return Vector3.Lerp(Position, ParentTeam!.Goal, ClearRun);
            if (!IsCloseToGoal && AwayFromPress() is { } away) return away;
            if (IsPast || IsCloseToGoal || _aiParentTeam.MustScore) return PastOpponents(ParentTeam!.Goal) ?? Vector3.Lerp(Position, ParentTeam.Goal, ClearRun);
            if (IsWhereHeAttacks || (!IsAgainstUser && GroundDistance(AttackSpot, Position) < NearSpot && IsAnyoneAhead(AttackSpot))) _waited += dt;
            // A defender would risk too much.
            if ((Time.Now < _duelEnds || (PositionType != TeamPositionType.Defender && !_aiParentTeam.IsCalm)) && PastOpponents(AttackSpot) is { } past) return past;
            return Vector3.Lerp(TargetPosition, _waited > MostWait || _aiParentTeam.IsCalm ? DefaultFormationPosition : AttackSpot, AttackSpeed * dt);
        }
        float lerp = _aiParentTeam.GetLerpPosition, x = ball.Position.X;
        if (!_aiParentTeam.IsAttacking)
        {
            var play = _aiParentTeam.PlayAt(ball);
            bool isBackLine = PositionType == TeamPositionType.Defender;
            float from = _aiParentTeam.DefendsFrom(ball, isBackLine);
            if (isBackLine) lerp = _aiParentTeam.BackLineLerp;
            bool isOwnHalf = _aiParentTeam.IsLeft ? from < 0 : from >= 0;
            var (low, high) = isOwnHalf ? (DefenseFormationPosition, DefaultFormationPosition) : (DefaultFormationPosition, OffenseFormationPosition);
            _offer = default;
            var guard = _aiParentTeam.IsLeft ? Vector3.Lerp(low, high, lerp) : Vector3.Lerp(high, low, lerp);
            var hole = _aiParentTeam.Hole;
            bool closes = hole != null && PositionType == TeamPositionType.Defender, fills = hole != null && _aiParentTeam.Filler == this;
            if (closes) guard.Z = Geometry.Lerp(guard.Z, hole!.Value.Z, ClosesHole);
            _returns = closes || fills || MustReturn;
            if (fills) return hole!.Value;
            if (isOwnHalf && PositionType != TeamPositionType.Defender) guard = GetsBehindBall ? BehindBall(guard, play) : StayUp(guard, high, play);
            return Onside(CoverForemost(guard with { Z = Geometry.Lerp(guard.Z, play.Z, _aiParentTeam.ShiftTo(play)) }, guard.X), play.X);
        }
        var home = GetPositionByLerp(lerp);
        _showsForKeeper = IsAgainstUser && PositionType == TeamPositionType.Defender && ball.Owner is { BallInHands: true };
        if (_showsForKeeper) return ForThrow(ball.Position);
        if (IsCentreBack) home = FollowAcross(home, ball.Position);
        var place = OfferHimself(CrossSpot ?? home with { Z = home.Z * Spread }, ball.Position, dt);
        if (CrossSpot == null)
        {
            float forward = _aiParentTeam.GetLerpRolePosition(this);
            // After a pass he runs on, so that he can have the ball back.
            if (ball.PreviousOwner == this && PositionType != TeamPositionType.Defender && !_aiParentTeam.IsCalm) forward += RunsOnBy;
            place.X += forward * (_aiParentTeam.IsLeft ? 1 : -1);
            place = CoverForemost(StayBack(StayInReach(place, ball.Position), ball.Position), home.X);
        }
        // Any closer to the line, the goalkeeper would get the cross.
        else place.X = Math.Clamp(place.X, -NearestToLine, NearestToLine);
        // A user's passes are long enough for a whole line to get behind the defence while they are in the air, so there the landing point counts.
        bool isPassed = !ball.HasOwner && ball.IsPassed && ParentTeam!.IsPlayerControlled;
        if (isPassed) x = ball.Target.X;
        bool isInPlay = ball.HasOwner || isPassed;
        // One who runs to meet a cross gets past the last defender sooner. Otherwise, he would be stuck at the edge of the area.
        if (isInPlay) place = Onside(place, CrossSpot == null ? x : x + AiTestTeam.AheadOfBall * (_aiParentTeam.IsLeft ? 1 : -1));
        // Also while the pass to the user's player is on its way.
        if ((ball.Owner ?? Scene.ControlledPlayer) is SoccerPlayer runner && runner.ParentTeam == ParentTeam) place = MakeRoom(runner, place);
        // Last, because two players who make room often go to the same side. The places for a cross are already apart.
        if (!isInPlay || CrossSpot != null || PositionType == TeamPositionType.Defender) return place;
        place = Onside(KeepApart(place), x);
        return RunsBehind(ball) ? place with { X = PastDefence(place) } : place;
    }

    /// <summary>
    /// Whether he runs past the last defender, because a team-mate has just got the ball and has time to play it there. If the attackers only ever waited level with
    /// the defence, nobody would get behind it.
    /// </summary>
    private bool RunsBehind(Ball ball) =>
        PositionType == TeamPositionType.Attacker && ball.Owner is AiTestPlayer carrier && carrier != this
            && (carrier.IsPlayerControlled ? RunsForUser(carrier)
                : IsAgainstUser && !_aiParentTeam.IsCalm && Time.Now - carrier._gotBallTime < RunsBehindFor && CanPlayBehind(carrier));

    private bool CanPlayBehind(AiTestPlayer carrier) =>
        Up(carrier.Position) < Math.Min(RunsBehindUpTo, Up(Position))
            && _aiParentTeam.Others!.ParentTeam.GetClosestPlayer(carrier.Position, null, includeGoalkeeper: false) is { } opponent
            && GroundDistance(opponent.Position, carrier.Position) > SeesRun;

    private float PastDefence(Vector3 place)
    {
        float ahead = _aiParentTeam.IsLeft ? 1 : -1, past = Math.Max(0, _aiParentTeam.LastEnemyDefenderX * ahead) + (IsAgainstUser ? RunsBehindBy : RunsForUserBy);
        return Math.Min(Math.Max(Up(place), past), PitchSize.GoalLine - BeforeKeeper) * ahead;
    }

    /// <summary>
    /// Players move up together with the ball. If the midfielders ran on to the user's goal while a defender has it, he could only pass it to other defenders. After a
    /// clearance, the attackers come out of the penalty area, and so do the defenders who mark them.
    /// </summary>
    private Vector3 StayInReach(Vector3 place, Vector3 ball) => PositionType == TeamPositionType.Attacker || (PositionType == TeamPositionType.Midfielder && IsAgainstUser)
        ? place with { X = Math.Min(Up(place), Up(ball) + (PositionType == TeamPositionType.Attacker ? WaitsAhead : ComesToMeet)) * (_aiParentTeam.IsLeft ? 1 : -1) }
        : place;

    /// <summary>The opponents' last line often brings a midfielder and a winger to the same place. The midfielder makes room.</summary>
    private Vector3 KeepApart(Vector3 place)
    {
        bool isAhead = false;
        // Players farther up come later in the line-up.
        foreach (var mind in _aiParentTeam.Players)
        {
            var mate = mind.ParentPlayerAi;
            if (isAhead && !mate.IsPlayerControlled && !mate.HasBall)
            {
                var away = (place - mate.TargetPosition) with { Y = 0 };
                float gap = away.Length();
                // The closer they are, the more he moves towards his own part of the pitch.
                var way = (away + (DefaultFormationPosition - mate.DefaultFormationPosition) * (1 - gap / Apart)) with { Y = 0 };
                if (gap < Apart && way.LengthSquared() > 0) place = mate.TargetPosition + Vector3.Normalize(way) * Apart;
            }
            isAhead |= mate == this;
        }
        return place;
    }

    /// <summary>As long as the ball is behind the opponents' last defender, no player goes or stays beyond him.</summary>
    private Vector3 Onside(Vector3 place, float ball)
    {
        float line = _aiParentTeam.LastEnemyDefenderX;
        // The last defender may be the one on the ball.
        bool isBeyond = _aiParentTeam.IsLeft ? ball < line - Level && place.X > line : ball > line + Level && place.X < line;
        return isBeyond ? place with { X = line } : place;
    }

    /// <summary>While their team attacks, the centre backs move across with the ball. The one on its side steps up.</summary>
    private Vector3 FollowAcross(Vector3 home, Vector3 ball)
    {
        float up = StepsUp * Math.Max(0, ball.Z * MathF.Sign(home.Z) / PitchSize.TouchLine);
        return home + new Vector3(_aiParentTeam.IsLeft ? up : -up, 0, ShiftsAcross * ball.Z);
    }

    /// <summary>Whether he would rather shoot than pass: he is in front of the goal, and no field player is in his way.</summary>
    internal bool HasFreeShot => IsBeforeGoal(Range) && HasClearWay;

    /// <summary>How much wider than his own a team-mate's view of the goal has to be for him to pass instead of shooting himself.</summary>
    private const float SeesMore = 1.25f;

    /// <summary>How wide the goal looks from where he is, in radians. From a wing it is narrow.</summary>
    internal float ViewOfGoal
    {
        get
        {
            var way = ParentTeam!.Goal - Position;
            return PitchSize.GoalWidth * MathF.Abs(way.X) / Math.Max(1, way.X * way.X + way.Z * way.Z);
        }
    }

    /// <summary>Whether he stays on the wing on his way to the goal line, from where he passes back to those who arrive in front of the goal.</summary>
    private bool GoesToLine => MathF.Min(MathF.Abs(Position.Z), MathF.Abs(AttackSpot.Z)) > PitchSize.TouchLine / 2 && Up(AttackSpot) > Up(Position) && !_aiParentTeam.MustScore;

    /// <summary>How close to the user's goal a winger runs at it, if nobody is in his way, instead of going to the goal line for a cross.</summary>
    private const float CutsInFrom = 60;
    private bool CutsIn => IsAgainstUser && HasClearWay && Up(Position) < PitchSize.GoalLine - CrossesFrom && GroundDistance(ParentTeam!.Goal, Position) < CutsInFrom;

    /// <summary>Whether he comes closer to a shot if he just runs on.</summary>
    internal bool RunsAtGoal => IsBeforeGoal(float.PositiveInfinity) && HasClearWay;

    private bool CloseMiddle()
    {
        if (_aiParentTeam.IsAttacking) return false;
        float inwards = _aiParentTeam.GetOffsetZ(TargetPosition.Z, PositionType);
        TargetPosition += new Vector3(0, 0, inwards);
        return inwards != 0;
    }
}
