using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Chasing the ball or the player on it, and winning it.
public partial class SoccerPlayer
{
    private const float FocusTimeout = 0.2f, SlideDist = 3, WonBallRoll = 8;
    /// <summary>How much less far the ball rolls for each unit that it was farther away than this when he won it, and how far at least.</summary>
    private const float PullsBack = 6, Closest = 1, LeastRoll = 2;
    /// <summary>Weak enough to keep the ball on the ground and let it roll only twice that distance.</summary>
    private const float Push = 0.15f;
    protected const float BallAhead = 1.2f;
    /// <summary>How far the ball rolls if he only pokes it away, up to how many degrees beside his direction, and how hard that is.</summary>
    private const float PokedRoll = 14, PokedAside = 50, PokedPush = 0.3f;
    /// <summary>A tackle carries him as far as the ball, within these limits of its usual length.</summary>
    internal const float ShortestLunge = 0.4f, LongestLunge = 1.35f;
    /// <summary>The same for a tackle at a moment when the user could see a chance, and shoulder to shoulder with a dribbler, whom he would otherwise fall behind.</summary>
    private const float LongestSureLunge = 1.8f;
    /// <summary>The same if the dribbler has turned away since that moment, so that he can only just get a leg to the ball. The ring under him has promised it.</summary>
    private const float LongestKeptLunge = 2.2f;
    /// <summary>The same for the chance to count once the user has reacted: until then, the dribbler may turn.</summary>
    private const float SafeLunge = 1.6f;
    /// <summary>The part of his reach in which such a tackle wins the ball at once, before his leg is stretched.</summary>
    private const float AtHisOwnFeet = 0.6f;
    /// <summary>How far behind him it may be then.</summary>
    private const float StepsOver = 1;
    /// <summary>How close the user's player is to a dribbler when their duel begins, and how far from him when it is over.</summary>
    private const float DuelFrom = 8, DuelUntil = 10;
    /// <summary>How close two players can come to each other, and in which steps of the way there he looks for that moment.</summary>
    private const float Contact = 2, ContactStep = 0.1f;
    /// <summary>For how many seconds a chance to win the ball lasts at least, and how many the user needs to take it.</summary>
    private const float ChanceLasts = 0.35f, Reacts = 0.25f;
    /// <summary>For how many seconds the dribbler doesn't pass once the user can see the chance.</summary>
    private const float Unaware = 0.45f;
    /// <summary>For how many seconds he leaves it to the user shoulder to shoulder with a dribbler. Any longer, he would seem to do nothing but run along.</summary>
    private const float LeavesLevel = 0.15f;
    /// <summary>
    /// The user's player tries his luck if he has been this close to a dribbler for this many seconds without a chance of a good tackle. Then he
    /// waits this long for a better one. Shoulder to shoulder, he first pushes him, which only fails if the dribbler sprints.
    /// </summary>
    private const float Beside = 4, Patience = 0.2f, Learns = 3, Pushes = 0.45f;
    /// <summary>
    /// For how many seconds he waits next to a dribbler, or within reach of the ball, until he is as close as possible. One who keeps turning away would never
    /// let him try, and alongside another he would run past the ball.
    /// </summary>
    private const float Waits = 0.35f;
    /// <summary>From how close behind a dribbler the user's player begins to overtake him, how far to the side of him, and how many seconds ahead he aims.</summary>
    private const float OvertakesFrom = 6, Overtakes = 2, LevelIn = 0.6f;
    /// <summary>
    /// How many radians per second a dribbler has to turn for him to overtake on the inside. On the outside, he would never get past one who keeps turning away.
    /// </summary>
    private const float TurnsAway = 1.5f;
    /// <summary>
    /// How close to a dribbler a player has to be to push him with his shoulder, how far behind him he may be, and the cosine of the largest angle between their
    /// directions.
    /// </summary>
    private const float ShoulderReach = 3.3f, HalfStep = 1.2f, SameWay = 0.5f;
    /// <summary>Sine of the smallest angle between a shot and the direction of an opponent who is only running past it.</summary>
    private const float Across = 0.4f;
    /// <summary>For how many seconds a push slows the dribbler down, and how far to the side of each other they lean against each other.</summary>
    private const float PushLasts = 0.25f, LeastAside = 1;
    /// <summary>For how many seconds after a tap the user's player runs at the dribbler until he can reach the ball.</summary>
    private const float BurstsFor = 0.4f;
    /// <summary>For how many seconds a dribbler doesn't pass after the user has pressed the key next to him.</summary>
    private const float Overlooks = 0.25f;
    /// <summary>How close he has to be to surprise the dribbler, and to lunge even if he can't reach the ball any more.</summary>
    private const float Surprises = 9, LungesInVain = 7.5f;
    /// <summary>How close to the ball he has to be when the user presses the key for a well-timed tackle.</summary>
    private const float PressedWithin = 11;
    /// <summary>How close to the ball the user's player has to come at full stretch for a lunge to be worth trying. He wins it from a little farther away.</summary>
    private const float Stretches = 2.2f;
    /// <summary>A dribbler usually steps past one who comes running faster than this, unless he hesitates.</summary>
    private const float TooFast = 13;
    /// <summary>By how much a dribbler's speed grows in a second when he sets off.</summary>
    private const float SpeedsUpBy = 16;
    /// <summary>
    /// The largest fraction of its time that a slide may need to reach the ball. A dribbler sees one coming that needs more than the smaller fraction, and can
    /// still pass.
    /// </summary>
    private const float InTime = 0.6f, Unseen = 0.35f;
    /// <summary>How often the user's player reads a pass next to him in time to stretch a leg for it, and for how many seconds his leg is out then.</summary>
    private const float ReadsPass = 0.8f, LegIsOut = 0.45f;
    /// <summary>
    /// How far away he and the passer may be from the place where he meets the pass, from how far away he may still win the ball at the passer's feet, and
    /// how far his leg reaches, to the side and upwards.
    /// </summary>
    private const float StretchesFrom = 4.5f, PassesWithin = 5, AtHisFeet = 3.4f, LegReach = 2.6f, Knee = 2;
    /// <summary>How many seconds a pass takes to leave a hurried player's foot, and how many units it then covers per second.</summary>
    private const float PassTakes = 0.16f, PassPace = 45;
    /// <summary>After how many seconds of a lunge his leg is stretched.</summary>
    private const float FootIsOut = 0.2f;
    /// <summary>How many seconds he waits at a time for a better chance.</summary>
    private const float Soon = 0.05f;
    /// <summary>Cosine of the largest angle by which he turns into a tackle.</summary>
    private const float WidestLunge = 0.5f;
    /// <summary>How much of a turn he has made, on average, by the time of the tackle.</summary>
    private const float TurnsOn = 0.3f;
    /// <summary>How many seconds ahead a chaser cuts the dribbler off at most, from close by and from far away, and how fast he sprints there.</summary>
    private const float LongestLead = 1, LongestFarLead = 1.6f, ChasingPace = 15, CloseBy = 10;
    /// <summary>How far from the end of his lunge the ball may be, usually and next to a dribbler at full speed.</summary>
    private const float LungeTolerance = 0.8f, RunningTolerance = 1.6f, FullSpeed = 10;
    /// <summary>Cosine of the smallest angle between the directions of two players who run towards each other.</summary>
    private const float RunsAtHim = -0.5f;
    protected const float SlideTolerance = 1.7f;
    /// <summary>How far ahead of him his leg reaches in a slide, after how many seconds it is stretched, and how close it must come to the ball.</summary>
    private const float Leg = 2.6f, LegStretches = 0.15f, Touch = 1.6f;
    /// <summary>If an opponent's ball is closer than this, the user means it when he orders a slide.</summary>
    internal const float SlidesFrom = 10;
    /// <summary>Cosine of the largest angle by which the user's player turns into a slide.</summary>
    private const float WidestSlide = -0.2f;
    /// <summary>How many degrees per second he can turn while he slides.</summary>
    private const float SlideTurns = 120;
    /// <summary>How far to either side a dribbler's body hides the ball from an opponent behind him.</summary>
    private const float Body = 0.9f;
    /// <summary>How many seconds later than expected a slide may reach the ball without giving the opponent time to react.</summary>
    private const float SlideDelay = 0.18f;

    // The speed at which a dribbler starts to lose close control, and how much farther away the ball can be won then.
    private const float ClosestControl = 11.5f, LooseBall = 1.5f;

    /// <summary>
    /// How many seconds before a tackle he kicks the ball if the user still holds the key. A shot always gets away, but a pass may come too late:
    /// otherwise, nobody could take the ball from a player who always holds the key for the longest pass.
    /// </summary>
    private const float LastPass = 0.1f, LastShot = 0.12f;

    /// <summary>For how many seconds a computer player who has lost the ball to the user's can't tackle him.</summary>
    private const float Beaten = 1.5f;
    /// <summary>The same for the user's player, who would otherwise have it back before the user has seen that it was gone.</summary>
    private const float Stumbles = 0.8f;
    /// <summary>For how many seconds he has no chance of getting it back.</summary>
    private const float Reels = 0.3f;

    /// <summary>The opponent whom he pushes, or who pushes him.</summary>
    private SoccerPlayer? _shoves;
    private SoccerPlayer? _tackleTarget;
    /// <summary>The direction in which the user's player slides for an opponent's ball.</summary>
    public Vector3? SlideWay { get; private set; }
    /// <summary>Where his leg meets a pass that an opponent next to him is about to play.</summary>
    private Vector3? _passMeeting;
    /// <summary>Whether he reads the kick that his opponent is preparing. Null until he prepares one.</summary>
    private bool? _readsKick;
    private float _slideLength, _lungedAt, _passedAt, _robbedAt = -Beaten, _recoversAt;
    /// <summary>Whether his last lunge was a slide.</summary>
    private bool _slides;
    /// <summary>Whether the user has pressed the key only just before this lunge, next to the dribbler, and doesn't come from behind.</summary>
    private bool _isTimed;
    /// <summary>Whether he last pressed it next to the dribbler, and whether this lunge has left by itself because he still held it from farther away.</summary>
    private bool _isPressedBeside, _isBlind;
    /// <summary>Whether it has left like that when the user could see the chance. Then it is a proper tackle, only less sure than with a tap.</summary>
    internal bool TakesChance { get; private set; }
    /// <summary>Whether this lunge has begun shoulder to shoulder with the dribbler.</summary>
    private bool _isLevel;
    /// <summary>Whether his last lunge was one of those and hasn't touched the ball.</summary>
    private bool _isInVain;
    /// <summary>Until when the user can win the ball with a tap, and whether he has tapped in time for this lunge.</summary>
    private float _chanceUntil, _chanceSince;
    private bool _isSure;
    /// <summary>For how many seconds an opponent's ball has been right at the feet of the user's player.</summary>
    private float _atFeetFor;
    /// <summary>Since when he has left it to the user to take a chance. After a while, he lunges by himself.</summary>
    private float? _leavesFrom;
    private bool _isInDuel, _isLateKick;
    /// <summary>Whether the dribbler has stepped past his lunge.</summary>
    private bool _isFooled;
    private FieldObject? _focusTarget;
    private float _focusTimer, _besideFor, _inReachFor, _triedLuck = -Learns, _pushedAt = -PushLasts;
    /// <summary>Where the dribbler whom he chases was facing in the last frame.</summary>
    private Vector3 _carrierFaced;
    /// <summary>By when he lunges because the user has pressed the key. Null if he hasn't.</summary>
    private float? _lungesBy;
    /// <summary>Whether the user has only tapped it.</summary>
    private bool _isTap;

    public FieldObject? FocusTarget => _focusTarget;
    public override bool IsFocusing => _focusTarget != null;
    /// <summary>The team AI has ordered a tackle.</summary>
    public bool ShouldBeTackling { get; private set; }

    public void SetFocusTarget(FieldObject? target, bool indicators)
    {
        if (target == null) return;
        if (_focusTarget != null && !ReferenceEquals(_focusTarget, target)) ToggleFocusTarget(false);
        if (_focusTarget == null) (_besideFor, _inReachFor, _readsKick, _lungesBy, _leavesFrom) = (0, 0, null, null, null);
        // He may still be lunging while the key is down.
        if (_focusTarget == null && State != PlayerState.Tackling) _isSure = false;
        _focusTarget = target;
        _focusTimer = 0;
        if (!indicators) return;
        // He can't win a ball in the air where it is now.
        Scene.TackleLine?.Setup(Object, target is Ball { BallTargetMarker: { Active: true } landing } ? landing : target.Object);
        ToggleFocusTarget(true);
    }

    /// <summary>Shows or hides the markers that tell the user what he is chasing.</summary>
    public void ToggleFocusTarget(bool shown)
    {
        if (_focusTarget == null) return;
        ShowTackleLine(shown);
        if (_focusTarget is Ball ball) ball.IsFocused(shown);
        else if (_focusTarget is SoccerPlayer player && !HoldsInHands(player)) player.Controller?.Indicators?.SetIsTacklee(shown);
    }

    /// <summary>The user has pressed the key. If his player can reach the ball, he lunges at once.</summary>
    /// <param name="isTap">
    /// Whether it is already up again. Then he runs at the dribbler until he can, and next to him he lunges in any case, so that the user sees that he has tried.
    /// </param>
    internal void LungeSoon(bool isTap)
    {
        // The user was just letting go of the key to press it for the chance.
        if (TakesChance && !_isFooled && State == PlayerState.Tackling && _tackleTarget is { } target && Controller is { IsTimed: true })
        {
            (TakesChance, _isTimed, _isSure) = (false, true, true);
            target.SeeTackle(this, isTimed: true, isSure: true);
            return;
        }
        _isPressedBeside = _focusTarget is SoccerPlayer { Ball: { } ball } && GroundDistance(ball.Position, Position) < PressedWithin;
        if (_focusTarget is not SoccerPlayer) return;
        (_lungesBy, _isTap) = (Time.Now + (isTap ? BurstsFor : Soon), isTap);
        if (State != PlayerState.Tackling) _isSure = (CanWinBall && Controller is { IsTimed: true }) || (_isSure && isTap);
    }

    /// <summary>The user has just pressed the key. The dribbler next to his player hasn't seen it, so he can't get a pass away before the tackle.</summary>
    internal void SurpriseCarrier()
    {
        if (_focusTarget is SoccerPlayer { Ball: { } ball } carrier && GroundDistance(ball.Position, Position) < Surprises) carrier.Overlook(Overlooks);
    }

    /// <summary>Whether a tap wins an opponent's ball: the user's player can reach it, or could a moment ago.</summary>
    public bool CanWinBall => Time.Now < _chanceUntil && GameBall is { Owner: SoccerPlayer carrier } && carrier.ParentTeam != ParentTeam && !IsLocked && Controller is { CanTackle: true };

    /// <summary>
    /// Whether the user's player is so close to a dribbler that only the ring matters that shows a chance to win the ball. Other markers would hide it.
    /// </summary>
    public bool IsUsersDuel => _isInDuel && Scene.PlayRuns;

    /// <summary>After how many seconds he gets a foot around an opponent who keeps his body in the way.</summary>
    private const float GetsAround = 0.7f;

    /// <summary>For how many seconds the user's player has been fighting for an opponent's ball.</summary>
    internal float FightsFor { get; private set; }

    /// <summary>Whether the user has already ordered a lunge that he is about to begin.</summary>
    internal bool IsAboutToLunge => Time.Now < _lungesBy;

    /// <summary>
    /// Notices when the user's player can reach an opponent's ball, now and as soon as the user has reacted. Until then, the dribbler doesn't pass: by the time the
    /// key was down, the ball was often gone.
    /// </summary>
    private void LookForChance()
    {
        _isInDuel = IsPlayerControlled && GameBall is { Owner: SoccerPlayer dribbler } && dribbler.ParentTeam != ParentTeam && !HoldsInHands(dribbler)
            && GroundDistance(dribbler.Position, Position) < (_isInDuel ? DuelUntil : DuelFrom);
        FightsFor = _isInDuel ? FightsFor + Time.Delta : 0;
        if (!IsPlayerControlled || IsLocked || GameBall is not { Owner: SoccerPlayer carrier } ball || carrier.ParentTeam == ParentTeam || HoldsInHands(carrier))
        {
            _chanceUntil = _atFeetFor = 0;
            return;
        }
        bool isAtFeet = GroundDistance(ball.Position, Position) < AtHisOwnFeet * Core.TackleDist * LooseBall && Vector3.Dot(ball.Position - Position, Object.Forward) >= 0;
        _atFeetFor = isAtFeet ? _atFeetFor + Time.Delta : 0;
        if (Controller is not { CanTackle: true } || !carrier.CanBeTackled || GroundDistance(ball.Position, Position) > Surprises || (FightsFor < GetsAround && carrier.Hides(Position))) return;
        if (RushesAt(carrier) > TooFast && !carrier.IsHesitating) return;
        if (!CanWinBall && carrier.KeepsBallAway) return;
        if (!LungeReaches(carrier, LongestSureLunge, speedsUp: true) || !(CanWinBall || LungeReaches(carrier, SafeLunge, Reacts, speedsUp: true))) return;
        if (!CanWinBall)
        {
            carrier.Overlook(Unaware);
            _chanceSince = Time.Now;
        }
        _chanceUntil = Time.Now + ChanceLasts;
    }

    /// <summary>Whether he takes care that the user's player gets no sure chance to win the ball.</summary>
    protected virtual bool KeepsBallAway => false;

    /// <summary>Whether the user's player has unsettled him, so that he neither passes nor runs on at full speed.</summary>
    protected virtual bool IsHesitating => false;

    /// <summary>How fast he comes running at a dribbler, who may step past him. One who waits for him isn't fast, and neither is one who runs after him.</summary>
    internal float RushesAt(SoccerPlayer carrier)
    {
        var way = (carrier.Position - Position) with { Y = 0 };
        way /= Math.Max(1, way.Length());
        float pace = Vector3.Dot(RunsOn(1), way);
        return Math.Min(pace, pace - Vector3.Dot(carrier.RunsOn(1), way));
    }

    /// <summary>Whether his foot would get to the ball at any moment of a lunge.</summary>
    /// <param name="longest">How many times farther than usual it may carry him.</param>
    /// <param name="later">In how many seconds the lunge begins, if both run on until then.</param>
    /// <param name="speedsUp">Whether it would also get there if the dribbler sets off to get away.</param>
    private bool LungeReaches(SoccerPlayer carrier, float longest, float later = 0, bool speedsUp = false)
    {
        // While they push against each other, neither gets as far as his legs would carry him.
        if (_atFeetFor > later) return true;
        var from = RunsUpTo(carrier, later);
        for (float seconds = Soon; seconds <= _tackleAnimTime; seconds += Soon)
        {
            var way = ((speedsUp ? FleeingBallOf(carrier, later + seconds) : BallOf(carrier, later + seconds)) - from) with { Y = 0 };
            float reach = longest * _tackleAnimDistance * (seconds - Soon) / _tackleAnimTime + Stretches * Math.Min(1, seconds / FootIsOut);
            if (way.Length() < reach && Vector3.Dot(way, Object.Forward) >= 0) return true;
        }
        return false;
    }

    /// <summary>Where he will be if he runs on. He pushes against a dribbler in his way instead of running through him.</summary>
    private Vector3 RunsUpTo(SoccerPlayer carrier, float seconds)
    {
        Vector3 pushed = carrier.RunsOn(seconds), closer = RunsOn(seconds) - pushed, apart = (Position - carrier.Position) with { Y = 0 };
        float nearest = Math.Min(Contact, apart.Length()), share = 0;
        while (share < 1 && (apart + closer * (share + ContactStep)).Length() >= nearest) share += ContactStep;
        return Position + pushed + closer * Math.Min(1, share);
    }

    /// <summary>Called when the user's player is about to lunge for his ball, or could.</summary>
    /// <param name="seconds">For how long he doesn't pass.</param>
    protected virtual void Overlook(float seconds) { }

    private static void ShowTackleLine(bool shown) => Scene.TackleLine?.Show(shown);

    public override void ClearFocus()
    {
        if (Type == FieldObjectType.Goalkeeper || _focusTarget == null) return;
        ToggleFocusTarget(false);
        _focusTarget = null;
    }

    /// <summary>Whether he is dribbling faster than he can keep the ball close, or sprints on although he is out of breath.</summary>
    protected bool SprintsLoosely =>
        HasBall && Scene.Rules.SprintCosts && Controller is { } legs && (legs.RealAvgSpeed > ClosestControl || legs.IsOutOfBreath);

    public void SetTackleTarget(SoccerPlayer? target) => _tackleTarget = target;
    protected bool LungesFor(SoccerPlayer carrier) => IsLocked && _tackleTarget == carrier;
    public void SetIsTackled() => Controller?.SetIsTackled();

    // ---- Tackles ---------------------------------------------------------------------------------------------------

    public virtual void TacklePlayer(bool slide)
    {
        if (!slide && _tackleTarget is null) return;
        var meeting = slide && IsPlayerControlled ? MeetBySlide(InTime) : null;
        (SlideWay, _slideLength, _lungedAt, _slides) = (meeting?.Way, meeting?.Length ?? 0, Time.Now, slide);
        bool isMatch = Scene.Rules.TeamsThink, isFresh = Controller is { IsTimed: true } && (_isPressedBeside || !isMatch);
        (_isTimed, _isFooled) = (!slide && isFresh && _tackleTarget!.Facing(Position) >= 0, false);
        _isInVain = false;
        _isLevel = IsPlayerControlled && !slide && IsLevelWith(_tackleTarget!);
        bool isHeld = IsPlayerControlled && !slide && !isFresh && !_isSure && isMatch;
        TakesChance = isHeld && CanWinBall;
        _isBlind = isHeld && !_isLevel && !TakesChance;
        float unseen = meeting?.Seconds <= SlideReach.Time * Unseen ? meeting.Value.Seconds + SlideDelay : 0;
        if (slide || !IsPlayerControlled || Controller is { IsGuided: true }) (_tackleTarget ?? GameBall?.Owner as SoccerPlayer)?.ExpectTackle(unseen);
        if (IsPlayerControlled && !slide) _tackleTarget!.SeeTackle(this, _isTimed, _isSure);
        if (meeting != null && GameBall!.Owner is SoccerPlayer { IsAboutToKick: true } kicker) kicker.Controller?.Hesitate();
        Lock(true);
        Controller?.TackleAnim(slide);
        ChangeState(PlayerState.Tackling);
    }

    /// <summary>Called when an opponent lunges for his ball.</summary>
    /// <param name="unseen">How many seconds it takes him, at least, to react.</param>
    protected virtual void ExpectTackle(float unseen) { }

    /// <summary>Whether the ring was lit when he lunged, so that he follows a dribbler who sets off to get away.</summary>
    private bool IsPromised => _isSure || TakesChance;

    /// <summary>How many times farther than usual his tackle carries him for a ball that is this far away.</summary>
    /// <param name="usual">How far that is.</param>
    internal float LungeFor(float away, float usual)
    {
        float lunge = Math.Clamp(away / usual, ShortestLunge, IsPromised || _isLevel ? LongestSureLunge : LongestLunge);
        return IsPromised ? Math.Max(lunge, Math.Min((away - Stretches) / usual, LongestKeptLunge)) : lunge;
    }

    /// <summary>The dribbler steps past his lunge, which can't win the ball any more.</summary>
    internal void MissTackle() => _isFooled = true;

    /// <summary>Whether his last lunge failed because the user ran at the dribbler with the key held.</summary>
    internal bool HasRushedIn => _isInVain || (_isFooled && !_isTimed);

    /// <summary>Called when the user's player lunges for his ball.</summary>
    /// <param name="isSure">Whether the user has pressed the key while he could see that it would win the ball.</param>
    protected virtual void SeeTackle(SoccerPlayer opponent, bool isTimed, bool isSure) { }

    /// <summary>Whether a slide that begins now could reach an opponent's ball before he sees it coming.</summary>
    public bool CanSlideAtBall => MeetBySlide(Unseen) is not null;

    /// <summary>When the user's slide would reach an opponent's ball, in which direction, and how far it would take him by the end of the lunge.</summary>
    /// <param name="within">How much of its time the slide may need for that.</param>
    private (float Seconds, Vector3 Way, float Length)? MeetBySlide(float within)
    {
        const float step = 1 / 60f;
        if (GameBall is not { Owner: SoccerPlayer carrier } || carrier.ParentTeam == ParentTeam || HoldsInHands(carrier)) return null;
        if (carrier.Controller is { IsMoving: true } && carrier.Hides(Position)) return null;
        var (usual, time) = SlideReach;
        for (float seconds = 0; seconds <= time * within; seconds += step)
        {
            var way = (BallOf(carrier, seconds) - Position) with { Y = 0 };
            float length = way.Length(), left = length - LegAfter(seconds);
            if (length == 0 || Math.Max(left - Touch, length - SlideDist) > LongestLunge * usual * seconds / time) continue;
            if (Vector3.Dot(way, Object.Forward) < WidestSlide * length) return null;
            return (seconds, way / length, Math.Max(left * time / Math.Max(seconds, step), ShortestLunge * usual));
        }
        return null;
    }

    /// <summary>Whether he keeps his body between the ball and this place.</summary>
    protected bool Hides(Vector3 from)
    {
        if (Ball is not { } ball) return false;
        var way = (ball.Position - from) with { Y = 0 };
        float along = Vector3.Dot(Position - from, way) / way.LengthSquared();
        return along is > 0 and < 1 && GroundDistance(from + way * along, Position) < Body;
    }

    public void FinishTackling(bool slide)
    {
        Lock(false);
        if (slide) Slide();
        else if (_tackleTarget is { } target) Tackle(target);
        _isInVain = _isBlind && _tackleTarget is not null;
        (_tackleTarget, SlideWay, _isSure, TakesChance) = (null, null, false, false);
        ChangeState(PlayerState.Idle);
        // One who has timed his tackle well stays on his feet, so that he can try again.
        if (_isFooled && !_isTimed) Controller?.Stagger(slide: false);
    }

    protected static float GroundDistance(Vector3 a, Vector3 b) => Vector3.Distance(a with { Y = 0 }, b with { Y = 0 });

    /// <summary>Whether an opponent's tackle takes his ball in the next moment, unless he kicks it now.</summary>
    internal bool IsAboutToBeRobbed(bool shoots)
    {
        if (!CanBeTackled || ParentTeam is not { } team) return false;
        foreach (var opponent in Scene.OtherTeam(team)?.Players ?? [])
        {
            if (opponent?._tackleTarget != this) continue;
            float left = opponent._lungedAt + (opponent._slides ? opponent.SlideReach : opponent.TackleReach).Time - Time.Now;
            if (left < 0 || left > (shoots ? LastShot : LastPass)) continue;
            if (GroundDistance(opponent.Position + opponent.RunsOn(left), BallOf(this, left)) < opponent.ReachFor(this)) return true;
        }
        return false;
    }

    /// <summary>How close to a dribbler's ball his lunge has to end.</summary>
    private float ReachFor(SoccerPlayer carrier) => _slides ? SlideDist : Core.TackleDist * (carrier.SprintsLoosely || _isTimed || IsPromised ? LooseBall : 1);

    /// <summary>The user's player wins the ball as soon as his foot reaches it: by the end of the lunge, the dribbler may have passed it or run past him.</summary>
    private void Poke()
    {
        if (_tackleTarget is not { Ball: { } ball } carrier || _slides) return;
        // At full speed, he may already be stepping over a ball that the user has seen in front of him.
        if (Vector3.Dot(ball.Position - Position, Object.Forward) < (_isSure ? -StepsOver : 0)) return;
        // The dribbler may only now decide to pass.
        if (carrier.IsAboutToKick && _readsKick == null && MeetsPassOf(carrier)) return;
        Tackle(carrier, Math.Clamp((Time.Now - _lungedAt) / FootIsOut, _isSure ? AtHisOwnFeet : 0, 1));
    }

    /// <param name="stretch">How far his leg is stretched; 1 as usual.</param>
    protected void Tackle(SoccerPlayer target, float stretch = 1)
    {
        if (target.Ball is not { } ball || HoldsInHands(target) || _isFooled) return;
        if (GroundDistance(Position, ball.Position) >= stretch * ReachFor(target)) return;
        if (target.Controller is not { } controller || !CanRob(target)) return;
        ShowTackleLine(false);
        if (IsPlayerControlled) CountFor(GameStatType.Tackle);
        controller.Indicators?.SetIsTacklee(false);
        if (_isBlind)
        {
            PokeAway(ball, target);
            return;
        }
        Rob(target, slide: false);
        Knock(ball);
    }

    /// <summary>
    /// His foot only touches the ball, which rolls past both of them, and the dribbler goes after it at once. Otherwise, holding the key would be as good as pressing it
    /// at the right moment.
    /// </summary>
    private void PokeAway(Ball ball, SoccerPlayer dribbler)
    {
        dribbler.SafeUnlock();
        dribbler.ChangeState(PlayerState.Idle);
        dribbler.GiveBall(null);
        Loosen(ball);
        var way = Vector3.Transform(Object.Forward, Geometry.Yaw(Chance.Range(-PokedAside, PokedAside)));
        ball.PassTo(ball.Position + way * PokedRoll, PokedPush, isThrow: false, updateMarker: true, updateStats: false);
        dribbler.Controller?.LockOnBall(true);
        // One lunge touches it only once.
        _tackleTarget = null;
    }

    private void Slide()
    {
        if (GameBall is not { Owner: SoccerPlayer owner } ball || owner.ParentTeam == ParentTeam || HoldsInHands(owner) || !CanRob(owner)) return;
        if (GroundDistance(Position, ball.Position) >= SlideDist) return;
        Rob(owner, slide: true);
        WinBySlide(ball);
    }

    private void WinBySlide(Ball ball)
    {
        if (IsPlayerControlled) CountFor(GameStatType.SlideTackle);
        Knock(ball);
        SlideWay = null;
    }

    /// <summary>The user can see that an opponent hasn't kicked the ball yet, so he can still win it.</summary>
    private bool CanRob(SoccerPlayer owner) => owner.CanBeTackled || (owner.IsAboutToKick && (IsPlayerControlled || owner.IsTooLateFor(this)));

    /// <summary>
    /// Whether a computer player's foot stops the kick that he has begun. The user's kicks always get away once he has ordered them, unless he held the key until the
    /// tackle: otherwise, nobody could take the ball from a player who always holds it for the longest pass.
    /// </summary>
    private bool IsTooLateFor(SoccerPlayer tackler) =>
        State == PlayerState.Passing ? _isLateKick : (_isLateKick || !IsPlayerControlled) && IsBlockedBy(tackler);

    /// <summary>The kick that he has just begun only left because a tackle was coming while the user still held the key.</summary>
    /// <param name="isLate">False once the user has let go of the key, so that he wants it to leave now.</param>
    internal void KickLate(bool isLate) => _isLateKick = isLate && State is PlayerState.Passing or PlayerState.Shooting;

    /// <summary>Whether an opponent is closer to the goal than he is when he shoots, so that he blocks the shot if his foot is already at the ball.</summary>
    private bool IsBlockedBy(SoccerPlayer opponent) =>
        this is { State: PlayerState.Shooting, ParentTeam.Goal: var goal } && GroundDistance(goal, opponent.Position) < GroundDistance(goal, Position);

    /// <summary>He has begun to pass or shoot, but the ball is still at his feet.</summary>
    private bool IsAboutToKick => HasBall && IsLocked && CanBeFocused && Controller is { IsSpecialMove: false };

    /// <summary>How far ahead of him his leg reaches this long after he began to slide.</summary>
    private static float LegAfter(float seconds) => Leg * Math.Min(1, seconds / LegStretches);

    /// <summary>The user's slide wins the ball as soon as his leg reaches it, even if an opponent has just kicked it.</summary>
    private void Sweep()
    {
        if (GameBall is not { } ball || SlideWay is not { } way || (ball.Owner ?? ball.PreviousOwner)?.ParentTeam == ParentTeam) return;
        if (ball.Owner is SoccerPlayer carrier) SlideWay = way = SlideAfter(carrier, way);
        float nearest = Math.Clamp(Vector3.Dot(ball.Position - Position, way), 0, LegAfter(Time.Now - _lungedAt));
        if (Vector3.Distance((Position + way * nearest) with { Y = Core.BallZeroY }, ball.Position) >= Touch) return;
        if (ball.HasOwner) Slide();
        else WinBySlide(ball);
    }

    /// <summary>Whether the user's player can get a leg to the pass that an opponent next to him is about to play.</summary>
    private bool MeetsPassOf(SoccerPlayer passer)
    {
        bool isEarly = _readsKick == null;
        _readsKick ??= Chance.Value < ReadsPass;
        if (_readsKick == false || (_lungesBy == null && Controller is not { IsPressing: true }) || passer.Ball is not { IsPassed: true } ball) return false;
        Vector3 way = Vector3.Normalize((passer._kick.Aim!.Value - ball.Position) with { Y = 0 }), there = (Position - ball.Position) with { Y = 0 };
        float along = Vector3.Dot(there, way);
        // Only at the very beginning of the kick can he still win a ball that isn't played past him.
        if (along < 0 && !(isEarly && there.Length() < AtHisFeet)) return false;
        along = Math.Max(0, along);
        Vector3 meeting = ball.Position + way * along, reach = (meeting - Position) with { Y = 0 };
        if (along > PassesWithin || reach.Length() > StretchesFrom || Vector3.Dot(reach, Object.Forward) < 0) return false;
        // If he is too late, he stays on his feet instead of lunging after the ball.
        float seconds = passer._passedAt + PassTakes - Time.Now + along / PassPace;
        float pace = State == PlayerState.Tackling ? _tackleAnimDistance / _tackleAnimTime : Controller?.RealAvgSpeed ?? 0;
        if (reach.Length() - LegReach > seconds * pace) return false;
        _passMeeting = meeting;
        return true;
    }

    /// <summary>His leg stops the pass as soon as it touches the ball, at the passer's feet or on its way.</summary>
    private void StretchLeg()
    {
        if (Time.Now - _lungedAt > LegIsOut || GameBall is not { IsPassed: true } ball || ball.Owner?.ParentTeam == ParentTeam)
        {
            _passMeeting = null;
            return;
        }
        if (ball.Position.Y > Knee || GroundDistance(Position, ball.Position) >= LegReach) return;
        if (ball.Owner is SoccerPlayer passer) Rob(passer, slide: false);
        CountFor(GameStatType.Tackle);
        Knock(ball);
        _passMeeting = null;
    }

    /// <summary>He follows the ball as far as he can, so a dribbler who only turns now doesn't get away.</summary>
    private Vector3 SlideAfter(SoccerPlayer carrier, Vector3 way)
    {
        float aside = Geometry.AngleBetween(Geometry.YawOf(way), Geometry.YawOf(BallOf(carrier, LegStretches) - Position));
        return MathF.Abs(aside) > 90 ? way : Vector3.Transform(way, Geometry.Yaw(Math.Clamp(aside, -SlideTurns * Time.Delta, SlideTurns * Time.Delta)));
    }

    private void Rob(SoccerPlayer owner, bool slide)
    {
        if (IsPlayerControlled) (owner._robbedAt, owner._recoversAt) = (Time.Now, Time.Now + Beaten);
        else if (owner.IsPlayerControlled) owner._recoversAt = Time.Now + Stumbles;
        owner.SetIsTackled();
        if (owner.IsAboutToKick)
        {
            owner.SafeUnlock();
            owner.ChangeState(PlayerState.Idle);
        }
        owner.GiveBall(null);
        owner.Controller?.Stagger(slide);
    }

    /// <summary>Whether the user's player has just taken the ball from him.</summary>
    internal bool IsReeling => Time.Now - _robbedAt < Reels;

    /// <summary>Whether an opponent has just taken the ball from the user's player, who only gets it back at once if the user goes after it.</summary>
    internal bool IsRobbed => IsPlayerControlled && Time.Now < _recoversAt;

    /// <summary>How close to the touchline a computer player who runs towards it knocks the ball out.</summary>
    private const float IntoTouch = 9;

    /// <summary>The ball that he has won rolls on in his direction.</summary>
    private void Knock(Ball ball)
    {
        Loosen(ball);
        // He may still be turning into his slide.
        // With his leg stretched, he only stops it, or an opponent would be there before him.
        float rolls = SlideWay != null ? WonBallRoll : Math.Clamp(WonBallRoll - PullsBack * (GroundDistance(Position, ball.Position) - Closest), LeastRoll, WonBallRoll);
        var way = SlideWay ?? Object.Forward;
        bool isOut = !IsPlayerControlled && !PitchSize.Contains(ball.Position + way * IntoTouch) && PitchSize.Contains(ball.Position with { Z = 0 } + way * IntoTouch);
        ball.PassTo(ball.Position + way * (isOut ? PokedRoll : rolls), isOut ? PokedPush : Push, isThrow: false, updateMarker: true, updateStats: false);
        // It is still within reach, so he takes it first, wherever the user already steers him.
        if (IsPlayerControlled) Controller?.LockOnBall(true);
    }

    /// <summary>He has touched the ball last, and nobody has it.</summary>
    private void Loosen(Ball ball)
    {
        ball.UpdateOwnership(this, force: true);
        ball.UpdateOwnership(null, force: true);
        // If it had just been kicked, it would otherwise fly on even faster.
        ball.Parent = null;
    }

    private void CountFor(GameStatType type)
    {
        if (ParentTeam is { } team) Scene.StatUpdated(team.TeamSide, type, true);
    }

    /// <summary>Where the ball will be when his tackle reaches it, if he tackles a certain opponent.</summary>
    internal Vector3? TackleAim(bool slide)
    {
        if (SlideWay is { } way) return Position + way * _slideLength;
        if (_passMeeting is { } meeting) return meeting;
        // Even if it comes too early or too late, the user has meant the ball.
        if (slide && IsPlayerControlled && GameBall is { Owner: SoccerPlayer owner } ball && owner.ParentTeam != ParentTeam && GroundDistance(ball.Position, Position) < SlidesFrom)
        {
            var there = Vector3.Normalize((BallOf(owner, SlideReach.Time) - Position) with { Y = 0 });
            // He can turn round to a ball behind him, but not reach it as well.
            return Position + there * SlideReach.Distance * (Vector3.Dot(there, Object.Forward) < WidestSlide ? ShortestLunge : 1);
        }
        if (_tackleTarget is not { HasBall: true } carrier) return null;
        return IsPromised && !slide ? FleeingBallOf(carrier, _tackleAnimTime) : BallOf(carrier, (slide ? SlideReach : TackleReach).Time);
    }

    /// <summary>Where the ball will be when a standing tackle that follows it reaches it, and which fraction of his lunge is left.</summary>
    internal (Vector3 Ball, float Left)? WatchedBall
    {
        get
        {
            if (!FollowsBall || _passMeeting != null) return null;
            if (_tackleTarget is not { HasBall: true } carrier || carrier.Hides(Position)) return null;
            float left = _tackleAnimTime - (Time.Now - _lungedAt);
            return left > 0 ? (IsPromised ? FleeingBallOf(carrier, left) : BallOf(carrier, left), left / _tackleAnimTime) : null;
        }
    }

    /// <summary>Whether he can still change the direction of his lunge.</summary>
    protected virtual bool FollowsBall => Controller is { IsGuided: true } && State == PlayerState.Tackling;

    /// <summary>Where a dribbler's ball will be, if he keeps turning the way he has begun to.</summary>
    private static Vector3 BallOf(SoccerPlayer carrier, float seconds)
    {
        float turn = Geometry.AngleBetween(Geometry.YawOf(carrier.Object.Forward), Geometry.YawOf(carrier.Controller?.LookDirection ?? carrier.Object.Forward));
        return (carrier.Ball?.Position ?? carrier.Position) + Vector3.Transform(carrier.RunsOn(seconds), Geometry.Yaw(TurnsOn * turn));
    }

    /// <summary>The same if a dribbler who is running away from him speeds up until he runs as fast as usual.</summary>
    private Vector3 FleeingBallOf(SoccerPlayer carrier, float seconds)
    {
        var ball = BallOf(carrier, seconds);
        if (Vector3.Dot(carrier.Position - Position, carrier.Object.Forward) < 0) return ball;
        float speeding = Math.Min(seconds, Math.Max(0, Ball.Pace - (carrier.Controller?.RealAvgSpeed ?? 0)) / SpeedsUpBy);
        return ball + carrier.Object.Forward * (SpeedsUpBy * speeding * (seconds - speeding / 2));
    }

    /// <summary>Whether a tackle would take him to the ball.</summary>
    protected bool Reaches(SoccerPlayer carrier, (float Distance, float Time) reach, float tolerance) => MissesBy(carrier, reach) <= tolerance;

    /// <summary>How far from the ball a tackle would end. He can turn into it, but not reach behind himself.</summary>
    protected float MissesBy(SoccerPlayer carrier, (float Distance, float Time) reach)
    {
        var way = (BallOf(carrier, reach.Time) - Position) with { Y = 0 };
        float length = way.Length();
        if (Vector3.Dot(way, Object.Forward) < WidestLunge * length) return float.PositiveInfinity;
        return MathF.Abs(length - Math.Clamp(length, ShortestLunge * reach.Distance, LongestLunge * reach.Distance));
    }

    // ---- The chase, frame by frame ---------------------------------------------------------------------------------

    /// <summary>Continues the chase. Returns whether it ended in this frame, in which case the player does nothing else.</summary>
    private bool Chase(float dt)
    {
        if (_focusTarget is SoccerPlayer { HasBall: false } || _focusTarget is Ball { HasOwner: true })
        {
            ClearFocusTarget();
            return true;
        }
        _focusTimer += dt;
        if (_focusTarget is SoccerPlayer carrier)
        {
            if (ChaseCarrier(carrier)) return true;
        }
        else if (_focusTarget is Ball ball && !IsLocked)
        {
            Meet(ball);
        }
        if (_focusTimer < FocusTimeout || Time.Now < _lungesBy) return false;
        var way = _focusTarget!.Position - Position;
        if (way.LengthSquared() > 0) Controller?.RunTowards(Vector3.Normalize(way), AllowSprint);
        ClearFocusTarget();
        return true;
    }

    /// <summary>Runs to where he can meet the loose ball.</summary>
    private void Meet(Ball ball)
    {
        if (ball.IsHigh && Controller is { } controller && controller.MeetFlight()) return;
        Controller?.MovePlayerTo(ball.Pursuit(Position, Object.Forward, ParentTeam).Place, AllowSprint, isDirection: false);
    }

    private void ClearFocusTarget()
    {
        ToggleFocusTarget(false);
        _focusTarget = null;
    }

    /// <summary>Next to a dribbler at full speed he has to try his luck, or he would just run along. One who runs towards him comes closer anyway.</summary>
    protected float ToleranceFor(SoccerPlayer carrier)
    {
        if (Vector3.Dot(Object.Forward, carrier.Object.Forward) < RunsAtHim) return 0;
        return (carrier.Controller?.RealAvgSpeed ?? 0) < FullSpeed ? LungeTolerance : RunningTolerance * (carrier.SprintsLoosely ? LooseBall : 1);
    }

    /// <summary>Whether the lunge that the user has ordered reaches the ball now, or won't in the time that is left although the dribbler is right next to him.</summary>
    private bool LungesNow(SoccerPlayer carrier, float by)
    {
        // The dribbler has only just got the ball. A lunge would carry him past it.
        if (!_isTap && !carrier.CanBeTackled && !carrier.IsAboutToKick) return false;
        if (LungeReaches(carrier, _isSure ? LongestSureLunge : LongestLunge)) return true;
        if (!_isTap || GroundDistance(carrier.Ball!.Position, Position) > LungesInVain) return false;
        float pace = Math.Max(Controller?.RealAvgSpeed ?? 0, Ball.Pace), reach = _tackleAnimDistance * LongestLunge + Stretches;
        for (float seconds = Soon; Time.Now + seconds <= by; seconds += Soon)
        {
            if (GroundDistance(BallOf(carrier, _tackleAnimTime + seconds), Position) < reach + pace * seconds) return false;
        }
        return true;
    }

    /// <summary>
    /// Whether he still leaves it to the user to take the chance that the ring under him shows. If he lunged by himself just before, the press would be wasted. With the
    /// key held, he goes for the ball before the dribbler gets away.
    /// </summary>
    private bool LeavesChance(SoccerPlayer carrier)
    {
        _leavesFrom ??= Time.Now;
        if (carrier.IsAboutToKick || Time.Now >= _leavesFrom + (IsLevelWith(carrier) ? LeavesLevel : ChanceLasts)) return false;
        // Once the user has had time to react, he doesn't wait until he can only just reach it.
        bool isNew = Time.Now < _chanceSince + Reacts;
        return LungeReaches(carrier, isNew ? LongestKeptLunge : LongestSureLunge, Soon, speedsUp: !isNew);
    }

    /// <summary>Whether a tackle has a better chance in a moment than now.</summary>
    private bool ComesCloser(SoccerPlayer carrier) =>
        GroundDistance(BallOf(carrier, _tackleAnimTime + Soon), Position + RunsOn(Soon)) < GroundDistance(BallOf(carrier, _tackleAnimTime), Position);

    /// <summary>How many seconds he needs to reach a dribbler's ball with a sprint and a lunge. The closer he is, the less he has to cut him off.</summary>
    private float SecondsTo(Vector3 ball, SoccerPlayer carrier)
    {
        const float step = 0.05f;
        float seconds = _tackleAnimTime, most = Math.Clamp(GroundDistance(ball, Position) / CloseBy, LongestLead, LongestFarLead);
        while (seconds < most
            && GroundDistance(ball + carrier.RunsOn(seconds), Position) > _tackleAnimDistance + ChasingPace * (seconds - _tackleAnimTime)) seconds += step;
        return seconds;
    }

    /// <summary>Where a chaser overtakes a dribbler. Straight ahead, he would run into his back.</summary>
    /// <param name="turns">How fast the dribbler turns to his right, in radians per second.</param>
    protected Vector3 ShoulderOf(SoccerPlayer carrier, float turns = 0)
    {
        var across = carrier.Object.Right;
        float side = MathF.Abs(turns) > TurnsAway ? turns : Vector3.Dot(Position - carrier.Position, across);
        return carrier.Position + carrier.RunsOn(LevelIn) + (side < 0 ? -across : across) * Overtakes;
    }

    /// <summary>Whether he runs shoulder to shoulder with a dribbler.</summary>
    internal bool IsLevelWith(SoccerPlayer carrier) => RunsWith(carrier, ShoulderReach) && !IsBehind(carrier);

    /// <summary>Whether he runs close to a dribbler, in about the same direction.</summary>
    private bool RunsWith(SoccerPlayer carrier, float within) => carrier.Controller is { IsMoving: true }
        && GroundDistance(Position, carrier.Position) < within && Vector3.Dot(Object.Forward, carrier.Object.Forward) > SameWay;

    /// <summary>
    /// Whether an opponent only runs along next to him, and not back to the goal, when he shoots in this direction. One who slides gets in the way on purpose.
    /// </summary>
    internal bool IsAccompaniedBy(SoccerPlayer opponent, Vector3 shot) => opponent is not { State: PlayerState.Tackling, _slides: true }
        && opponent.RunsWith(this, OvertakesFrom) && MathF.Abs(Vector3.Dot(opponent.Object.Right, shot)) > Across;

    private bool IsBehind(SoccerPlayer carrier) => Vector3.Dot(Position - carrier.Position, carrier.Object.Forward) < -HalfStep;

    /// <summary>Whether the user's player is pushing him with his shoulder or has unsettled him, so that he can't run as fast with the ball.</summary>
    internal bool IsHeldUp => HasBall && !IsPast && (IsHesitating || Time.Now - _pushedAt < PushLasts);

    /// <summary>Whether he has just stepped past the user's player and makes for the goal. Nobody holds him up then, or the duel would never end.</summary>
    protected virtual bool IsPast => false;

    private void Shove(SoccerPlayer carrier) => (_shoves, carrier._shoves, _pushedAt, carrier._pushedAt) = (carrier, this, Time.Now, Time.Now);

    /// <summary>On which side he leans against an opponent: 1 right, -1 left, 0 neither.</summary>
    public int LeansTo
    {
        get
        {
            if (_shoves is not { } opponent || Time.Now - _pushedAt >= PushLasts) return 0;
            float aside = Vector3.Dot(opponent.Position - Position, Object.Right);
            return MathF.Abs(aside) < LeastAside ? 0 : MathF.Sign(aside);
        }
    }

    /// <summary>Runs to where the dribbler will be when the tackle makes contact, and tackles as soon as he is within reach.</summary>
    private bool ChaseCarrier(SoccerPlayer carrier)
    {
        // The user's player goes for the ball, which is slightly ahead of the dribbler.
        var aim = IsPlayerControlled && carrier.Ball is { } ball ? ball.Position with { Y = carrier.Position.Y } : carrier.Position;
        _besideFor = GroundDistance(Position, carrier.Position) < Beside ? _besideFor + Time.Delta : 0;
        var meeting = aim + carrier.RunsOn(_tackleAnimTime);
        var ahead = carrier.RunsOn(SecondsTo(aim, carrier));
        bool overtakes = IsPlayerControlled && IsBehind(carrier) && RunsWith(carrier, OvertakesFrom), isLevel = IsPlayerControlled && IsLevelWith(carrier);
        // From behind, he leans on him until he gets past.
        if (isLevel || (overtakes && _besideFor > Patience && RunsWith(carrier, ShoulderReach))) Shove(carrier);
        float turns = Vector3.Dot(carrier.Object.Forward - _carrierFaced, carrier.Object.Right) / Time.Delta;
        _carrierFaced = carrier.Object.Forward;
        if (IsLocked || Controller is not { } controller || !controller.MovePlayerTo(overtakes ? ShoulderOf(carrier, turns) : aim + ahead, AllowSprint, isDirection: false))
        {
            return false;
        }
        float distance = Vector3.Distance(Position, meeting), speed = controller.RealAvgSpeed;
        bool reaches = distance > 0 && _tackleAnimTime > 0 && (speed > 0 ? _tackleAnimTime > distance / speed : distance < _tackleAnimDistance);
        // A sprinter's lunge carries him no farther than others, but a player running alongside the ball need not get all the way to it.
        bool triesLuck = false;
        if (IsPlayerControlled)
        {
            // He doesn't reach behind himself.
            bool isAhead = Vector3.Dot(aim - Position, Object.Forward) > 0;
            float tolerance = ToleranceFor(carrier);
            _inReachFor = Reaches(carrier, TackleReach, tolerance) ? _inReachFor + Time.Delta : 0;
            bool waits = Math.Max(_besideFor, _inReachFor) < Waits && ComesCloser(carrier);
            // From behind, he would only lunge into the dribbler's back.
            reaches = isLevel ? LungeReaches(carrier, LongestLunge)
                : !overtakes && ((reaches && isAhead && distance < _tackleAnimDistance) || Reaches(carrier, TackleReach, waits ? 0 : tolerance));
            triesLuck = !reaches && !overtakes && isAhead && Time.Now - _triedLuck > Learns && (isLevel ? carrier.SprintsLoosely && _besideFor > Pushes : _besideFor > Patience);
        }
        if (!carrier.IsAboutToKick) _readsKick = null;
        bool isOrdered = _lungesBy is { } by && Time.Now < by && (LungesNow(carrier, by) || (_isTap && carrier.IsAboutToKick && GroundDistance(aim, Position) < Surprises));
        if (isOrdered || (controller.AwaitsPress && CanWinBall && !controller.AwaitsSlide))
        {
            if (!controller.CanTackle || (!isOrdered && LeavesChance(carrier))) return false;
            // Even if he can't get a leg to it any more, the user sees that he has tried.
            if (carrier.IsAboutToKick) MeetsPassOf(carrier);
        }
        else if (IsPlayerControlled && carrier.IsAboutToKick)
        {
            // Otherwise, a lunge would come too late. He stays on his feet and keeps running.
            if (!MeetsPassOf(carrier)) return false;
        }
        else
        {
            // He may still be stumbling, or the dribbler has only just got the ball.
            if (!(reaches || triesLuck) || controller.AwaitsSlide || !controller.CanTackle || (IsPlayerControlled && !carrier.CanBeTackled)) return false;
            if (triesLuck) _triedLuck = Time.Now;
        }
        _leavesFrom = null;
        ClearFocusTarget();
        if (HoldsInHands(carrier))
        {
            _tackleTarget = null;
            return true;
        }
        _tackleTarget = carrier;
        TacklePlayer(slide: false);
        return true;
    }
}
