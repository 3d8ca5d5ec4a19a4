using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The fight with the user's player for the ball at his feet.
public sealed partial class AiTestPlayer
{
    /// <summary>
    /// From how close, and for how many seconds, he takes the user's player on instead of passing just as that one arrives. In his own third or with a lead to
    /// defend, he never does.
    /// </summary>
    private const float DuelWithin = 9, LongestDuel = 1.4f;
    /// <summary>From how far away he sees the user's player coming and passes in good time, and how fast that one has to run at him.</summary>
    private const float SeesComing = 26, Comes = 1;
    /// <summary>How fast the user's player comes closer if he could still stop, and if he can't any more.</summary>
    private const float CanStop = 6, Rushes = 18;
    /// <summary>The same for one who presses the key at the right moment.</summary>
    private const float Walks = 9, Sprints = 16;
    /// <summary>How often he steps past the one and the other, even if the tackle was well timed.</summary>
    private const float StepsPastCareful = 0.5f, StepsPastHasty = 0.85f, StepsPastTimed = 0.08f, StepsPastFast = 0.5f;
    /// <summary>How often he steps past one who runs shoulder to shoulder with him and holds the key.</summary>
    private const float StepsPastLevel = 0.55f;
    /// <summary>
    /// How often he steps past one who has held the key until the chance came, and after how many seconds. Until then, the user can still press it again.
    /// </summary>
    private const float StepsPastHeld = 0.5f, SeesHeldLunge = 0.15f;
    /// <summary>How much less often he steps past one who has stayed with him for the second number of seconds. Up to the first, it makes no difference.</summary>
    private const float Tires = 0.4f, TiresFrom = 0.3f, TiresMost = 1.2f;
    /// <summary>After how many seconds he reacts to a lunge, and for how many he can't pass if it was well timed.</summary>
    private const float SeesLunge = 0.05f, Caught = 0.4f;
    /// <summary>For how many seconds he sprints on once he is past, and how close the next opponent has to come for him to pass sooner.</summary>
    private const float GetsAway = 0.9f, DrawsWithin = 10;

    /// <summary>
    /// How often he takes on a user's player who waits in his way, from how far away and for how many seconds. Then the cosine of the largest angle at which that
    /// player is in his way, and how fast he may still move.
    /// </summary>
    private const float TakesOnWaiting = 0.3f, MeetsWithin = 24, LongestWait = 2.6f, InHisWay = 0.7f, Waits = 9;

    /// <summary>
    /// How often he overlooks the user's player if that one comes sprinting all the way and if he doesn't, and how much more often if he then also gets in his way and
    /// cuts off the pass that he would play.
    /// </summary>
    private const float OverlooksSprinter = 0.15f, OverlooksUser = 0.5f, WayClosed = 0.2f, PassClosed = 0.1f;
    /// <summary>
    /// From how far away he sees him coming or doesn't, and for how many seconds he looks down at the ball at most. Then from how close he feels him coming, and for how
    /// many seconds he still hesitates.
    /// </summary>
    private const float NoticesWithin = 15, LooksDown = 1.4f, FeelsWithin = 11, Hesitates = 0.8f;

    /// <summary>The fraction of <see cref="PlayRules.OpponentTricks"/> that counts against a well-timed tackle, and against one who has waited for his chance with the key held.</summary>
    private const float TricksTimed = 0.3f;
    /// <summary>How much less often he steps past another lunge before he has passed. Otherwise, one duel would go on for many seconds.</summary>
    private const float StepsPastAgain = 0.4f;
    /// <summary>
    /// The cosine of the angle beyond which that player comes from behind. Only from the front or the side can he use such a moment, or while the dribbler still controls a
    /// pass.
    /// </summary>
    private const float FromBehind = -0.4f;

    private bool _hasMetUser, _hasMetWaiting, _hasFeltUser, _hasSteppedPast;
    private float _duelEnds, _caughtUntil, _stepsAsideAt, _getsAwayUntil, _overlooksUntil, _hesitatesUntil;
    /// <summary>The user's player whose lunge he is about to step past.</summary>
    private SoccerPlayer? _tackler;

    private void ForgetDuel() =>
        (_hasMetUser, _hasMetWaiting, _hasFeltUser, _hasSteppedPast, _duelEnds, _getsAwayUntil, _overlooksUntil, _hesitatesUntil, _tackler) = (false, false, false, false, 0, 0, 0, 0, null);

    /// <summary>After how many seconds next to the user's player he can't keep the ball away from him any longer. Otherwise, neither could do anything.</summary>
    private const float ShowsBall = 0.35f;

    protected override bool IsHesitating => Time.Now < _hesitatesUntil;

    /// <summary>
    /// The more cautious he is, the longer, but not after a third of a second of pushing against the user's player. If everyone lost the ball to the first press of a key, the user's
    /// opponents would hardly get to his goal.
    /// </summary>
    protected override bool KeepsBallAway => !IsHesitating && Scene.ControlledPlayer is not SoccerPlayer { FightsFor: > ShowsBall }
        && Time.Now - _gotBallTime < Scene.Rules.OpponentsKeepBall * Geometry.InverseLerp(LeastCaution, MostCaution, Caution);

    /// <summary>
    /// Whether he doesn't pass now because of the user's player: he takes him on, or has been caught by a well-timed tackle. If every opponent passed in time,
    /// there would be no duels.
    /// </summary>
    private bool IsInDuel()
    {
        // He would lose the ball in front of a team that is still in its own half.
        if (_aiParentTeam.IsOpening) return Time.Now < _caughtUntil;
        if (!_hasMetUser && UserWithin(DuelWithin) != null)
        {
            _hasMetUser = true;
            if (Up(Position) > OwnThird && _aiParentTeam.Urgency >= _aiParentTeam.Others!.Urgency) _duelEnds = Time.Now + LongestDuel;
        }
        FeelUser();
        MeetWaiting();
        return Time.Now < _caughtUntil || (!HasFreeShot && (IsPast ? !HasDrawnNext() : IsHesitating || TakesOnUser));
    }

    /// <summary>In front of the goal, he rather plays the ball to someone who can shoot.</summary>
    private bool TakesOnUser => Time.Now < _duelEnds && !(GroundDistance(ParentTeam!.Goal, Position) < SquaresFrom && FreestMate(toShoot: true) is not null);

    /// <summary>
    /// Passes while the user's player is still on his way, if a team-mate is sure to get the ball. Later, it would look as if he had waited for that player, and the user would
    /// never get his duel. Returns whether he has.
    /// </summary>
    private bool PassesInTime()
    {
        bool isComing = IsAgainstUser && _aiParentTeam.CanDoAction && UserWithin(SeesComing) is { } user
            && user.RushesAt(this) >= Comes && GroundDistance(user.Position, Position) >= DuelWithin;
        if (!isComing || Controller is not { CanPass: true } || FreestMate(toShoot: false, isAhead: true) is not { Freedom: >= SurePass } mate) return false;
        Play(mate);
        return true;
    }

    /// <summary>
    /// In the user's half, he often takes on a player who waits in his way from farther away and for longer than one who comes running. If he always passed as soon as he saw
    /// him, waiting and tackling at the right moment would be worth nothing.
    /// </summary>
    private void MeetWaiting()
    {
        if (_hasMetWaiting || Up(Position) < 0 || UserWithin(MeetsWithin) is not { IsFocusing: false } user) return;
        bool isInHisWay = Cosine(user.Position - Position, ParentTeam!.Goal - Position) > InHisWay;
        if (!isInHisWay || user.Controller is not { RealAvgSpeed: < Waits }) return;
        _hasMetWaiting = true;
        if (Chance.Value < TakesOnWaiting) (_hasMetUser, _duelEnds) = (true, Time.Now + LongestWait);
    }

    /// <summary>
    /// If he always passed or kept the ball out of reach in time, the user could never win it by running at him or getting in his way. In his own half and within range of
    /// the goal, he knows what to do.
    /// </summary>
    private void FeelUser()
    {
        if (UserWithin(NoticesWithin) is not { } user) return;
        if (!_hasFeltUser && (Time.Now - _gotBallTime < FirstTouch || Cosine(user.Position - Position, Object.Forward) > FromBehind))
        {
            _hasFeltUser = true;
            bool isCareful = _aiParentTeam.IsOpening || Up(Position) < 0 || IsBeforeGoal(LongShot);
            if (!isCareful && Chance.Value < OverlooksApproach(user)) _overlooksUntil = Time.Now + LooksDown;
        }
        if (Time.Now >= _overlooksUntil) return;
        _hesitatesUntil = Time.Now + Hesitates;
        if (UserWithin(FeelsWithin) != null) _overlooksUntil = 0;
    }

    /// <summary>How often he overlooks the user's player if that one comes like this.</summary>
    private float OverlooksApproach(SoccerPlayer user)
    {
        if (!SavesSprint(user)) return OverlooksSprinter;
        var way = user.Position - Position;
        bool isPassClosed = FreestMate(toShoot: false, isAhead: true) is not { } mate || Cosine(mate.PassSpot - Position, way) > NarrowShadow;
        return OverlooksUser + WayClosed * Math.Max(0, Cosine(way, Object.Forward)) + (isPassClosed ? PassClosed : 0);
    }

    /// <summary>With a mouse or a finger, the game sprints for the user, who only has to press again once his team has had the ball.</summary>
    private static bool SavesSprint(SoccerPlayer user) => !NewPlayerController.HoldsSprint
        && (PlayerInputManager.Instance is { PointsAtPitch: true, IsByKeys: false } ? user.Controller is { IsGuided: true } : user.Controller is { IsSprinting: false });

    protected override bool IsPast => Time.Now < _getsAwayUntil;

    /// <summary>Whether another opponent has come out to him, so that a team-mate has more room.</summary>
    private bool HasDrawnNext()
    {
        foreach (var enemy in _aiParentTeam.Others!.Players)
        {
            var place = enemy.ParentPlayer.Position;
            if (enemy.Type != FieldObjectType.Goalkeeper && GroundDistance(place, Position) < DrawsWithin && Cosine(place - Position, ParentTeam!.Goal - Position) > 0) return true;
        }
        return false;
    }

    protected override void Overlook(float seconds) => _caughtUntil = Math.Max(_caughtUntil, Time.Now + seconds);

    /// <summary>The faster the user's player comes running, the more likely he steps past him.</summary>
    protected override void SeeTackle(SoccerPlayer opponent, bool isTimed, bool isSure)
    {
        var way = (Position - opponent.Position) with { Y = 0 };
        way /= Math.Max(1, way.Length());
        float closing = Vector3.Dot(opponent.RunsOn(1) - RunsOn(1), way);
        bool takesChance = !isSure && opponent.TakesChance;
        float stepsPast = isSure ? 0
            : isTimed ? Geometry.Lerp(StepsPastTimed, StepsPastFast, Geometry.InverseLerp(Walks, Sprints, opponent.RushesAt(this)))
            : takesChance ? StepsPastHeld
            : opponent.IsLevelWith(this) ? StepsPastLevel
            : Geometry.Lerp(StepsPastCareful, StepsPastHasty, Geometry.InverseLerp(CanStop, Rushes, closing));
        bool isPatient = takesChance || opponent.IsLevelWith(this);
        if (!isSure) stepsPast = Geometry.Lerp(stepsPast, 1, Scene.Rules.OpponentTricks * (isTimed || isPatient ? TricksTimed : 1));
        if (!isTimed) stepsPast *= 1 - Tires * Geometry.InverseLerp(TiresFrom, TiresMost, opponent.FightsFor);
        if (_hasSteppedPast) stepsPast *= StepsPastAgain;
        if (isTimed) _caughtUntil = Time.Now + Caught;
        (_tackler, _stepsAsideAt) = (Chance.Value < stepsPast ? opponent : null, Time.Now + (takesChance ? SeesHeldLunge : SeesLunge));
    }

    /// <summary>Takes the ball past the leg that comes for it, with a trick. Returns whether he has begun one.</summary>
    private bool StepsPast()
    {
        if (_tackler is not { } tackler || Time.Now < _stepsAsideAt) return false;
        _tackler = null;
        if (tackler.State != PlayerState.Tackling || Controller is not { CanSpecialMove: true } controller) return false;
        SpecialMove();
        if (!controller.IsSpecialMove) return false;
        (_hasSteppedPast, _duelEnds) = (true, 0);
        tackler.MissTackle();
        _getsAwayUntil = Time.Now + GetsAway;
        return true;
    }

    /// <summary>
    /// How close the user's player has to be for him to fall for a trick, how often he does, and how often if that player already touches him. Last, the cosine of the
    /// largest angle at which he is still in that player's way.
    /// </summary>
    private const float FallsWithin = 10, Falls = 0.5f, FallsTooLate = 0.3f, InTime = 4, Touches = 2.1f, StillInWay = -0.1f;
    /// <summary>How often he falls for a trick that begins while he is already lunging for the ball.</summary>
    private const float FallsAtRun = 0.5f;
    /// <summary>
    /// How much less often he falls for the next trick once he has fallen for one, and once a team-mate has. Otherwise, the same trick would beat the same team all match long.
    /// </summary>
    private const float Learns = 0.6f, LearnsFromMate = 0.85f;
    /// <summary>For how many seconds his leg stays out for the ball if he has seen through a trick, and how many times farther than usual it reaches.</summary>
    private const float StaysOut = 0.6f, StaysWithBall = 1.3f;

    private float _falls = 1, _seesThroughUntil;
    /// <summary>The user's player whose trick he has seen through while he was lunging for the ball.</summary>
    private SoccerPlayer? _trickster;

    /// <summary>If he is in the way of the user's player, he often falls for the trick and stumbles. Otherwise, he goes for the ball at once, or as soon as the trick is over.</summary>
    protected override void SeeTrick(SoccerPlayer dribbler)
    {
        if (Type == FieldObjectType.Goalkeeper || _aiParentTeam is not { } team || dribbler.Controller is not { } legs) return;
        var way = (Position - dribbler.Position) with { Y = 0 };
        float away = way.Length();
        if (away > FallsWithin || Cosine(way, legs.LookDirection) < StillInWay) return;
        bool lunges = LungesFor(dribbler);
        if (Chance.Value < _falls * (lunges ? FallsAtRun : Geometry.Lerp(FallsTooLate, Falls, Geometry.InverseLerp(Touches, InTime, away))))
        {
            foreach (var mind in team.Players) mind.ParentPlayerAi._falls *= mind.ParentPlayerAi == this ? Learns : LearnsFromMate;
            if (lunges) MissTackle();
            else if (CanTackle) Controller?.Stagger(slide: false);
        }
        else if (lunges) (_trickster, _seesThroughUntil) = (dribbler, Time.Now + StaysOut);
        else if (team.CanTackle && Controller is { CanTackle: true } && Reaches(dribbler, TackleReach, ToleranceFor(dribbler)))
        {
            SetTackleTarget(dribbler);
            TacklePlayer(slide: false);
        }
    }

    /// <summary>Once the trick that he has seen through is over, his leg is still there.</summary>
    private void TakeBallFromTrick()
    {
        if (_trickster is not { } dribbler) return;
        if (Time.Now > _seesThroughUntil || !dribbler.HasBall) _trickster = null;
        else if (dribbler.CanBeTackled) Tackle(dribbler, StaysWithBall);
    }

    /// <summary>How often he follows the ball with his lunge if the user's player turns away. One who sprints loses it often enough.</summary>
    private const float ReadsCut = 0.5f;

    private bool _readsCut;

    protected override bool FollowsBall => _readsCut || base.FollowsBall;

    public override void TacklePlayer(bool slide)
    {
        // After a kick-off, the user may only have begun to steer.
        _readsCut = !slide && !IsPlayerControlled && _aiParentTeam is { HasJustBegun: false }
            && GameBall?.Owner is AiTestPlayer { IsPlayerControlled: true, Controller.IsSprinting: false } && Chance.Value < ReadsCut;
        base.TacklePlayer(slide);
    }
}
