using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// Passing and shooting. A kick that isn't possible yet is buffered; one pressed before the ball arrives is played first time.
/// </summary>
internal sealed class KickHand(PlayerInputManager hands, PitchGesture gesture) : Hand(hands)
{
    public const float OneTouchShotPower = PowerBooster.BestShot, OneTouchPassPower = 0.2f, ThrowElevation = 25;
    public const float OneTouchTimeout = 1.25f;
    private const float SoonThere = 1;
    /// <summary>For this many seconds after a click on a team-mate, a player who gets the ball passes to him.</summary>
    public const float InAMoment = 0.5f;
    /// <summary>For this many seconds, a kick for a ball that an opponent has just taken is still played if he wins it back. Later, it would be a surprise.</summary>
    public const float WonBackTimeout = 0.6f;
    /// <summary>The same for a swipe, which also sends him in for the ball: even a tackle at once takes most of this time.</summary>
    private const float TackledBackTimeout = 0.8f;
    /// <summary>How many seconds after an opponent he may reach a loose ball and still win it.</summary>
    private const float SameTime = 0.12f;
    /// <summary>
    /// How many seconds before any opponent his team has to be at the ball to be sure of it, and how many after the last touch nobody can tell yet.
    /// </summary>
    private const float Clearly = 0.2f, Unclear = 0.1f;
    /// <summary>For this many seconds after the opponents have passed, a press was still meant for what went before.</summary>
    private const float Reacts = 0.25f;
    /// <summary>
    /// For this many seconds, a press that meant another player is still a pass if his own one gets the ball after all. A shot with a ball that he has just lost is
    /// played if he has it back within the same time.
    /// </summary>
    private const float JustBefore = 0.35f;
    /// <summary>How close a rolling ball has to be for the user to think that his player has it, and how close if an opponent is there too.</summary>
    private const float JustAhead = 6, AStep = 4;
    /// <summary>The power with which he plays a ball that he runs after himself, so that it doesn't outrun him.</summary>
    private const float PowerAhead = 0;
    /// <summary>How much farther than to a place nearby he plays it to get it back there, as a fraction of what is missing to the usual length.</summary>
    private const float RollsOn = 0.35f;
    private const float LongPass = 50, BlindPass = 30, OwnFeetSquared = 5, NoGoalDistance = 30;
    /// <summary>How close to a runner a place is that he passes before a goalkeeper's ball lands.</summary>
    private const float JustAheadOfRunner = 12;
    private const float AimsWithin = 75, AtGoal = 0.7f, RunsBack = 0.8f;
    /// <summary>How far in front of the goal line a shot's target is marked, so that the whole ring lies on the grass.</summary>
    private const float BeforeLine = 0.8f;
    /// <summary>The cosine of the largest turn that doesn't yet mean another receiver.</summary>
    private const float SameWay = 0.95f;
    /// <summary>By how many degrees the user may miss a team-mate to whom he crosses. Keys only know eight directions.</summary>
    private const float AtMate = 15, AtMateByKeys = 22.5f;
    /// <summary>The cosine of the largest turn after which he still points at the same one.</summary>
    private const float SameAim = 0.99f;
    // How much power and how many degrees a first-time shot may be off, and the distance beyond which it may be off by more.
    private const float StrayPower = 0.12f, StrayTurn = 5, CloseRange = 30;

    /// <summary>How far from the middle of the goal a well timed shot goes, as a fraction of what was aimed at.</summary>
    private const float WellPlaced = 1.13f;

    /// <summary>For this many seconds after it was last shown, a shot still goes to the same side of the goal.</summary>
    private const float KeepsCorner = 0.25f;

    /// <summary>How much closer to the middle of the goal a shot goes at a sprint, or with an opponent right next to him, as a fraction of its length.</summary>
    private const float Hurried = 0.06f;

    /// <summary>In seconds. A pass or cross that is stopped later has been cut out, not blocked.</summary>
    private const float BlockSeen = 0.3f;

    private readonly SwipeAim _swipe = new(hands, gesture);
    /// <summary>Buffered because he has the ball, but is busy with something else.</summary>
    private Kick? _waiting;
    private bool _waitsFirstTime;
    /// <summary>Whether he has begun to shoot in play during a match, but still has the ball.</summary>
    private bool _isShooting;
    /// <summary>Whether he shoots because of a swipe.</summary>
    private bool _isSwiped;
    /// <summary>
    /// Who was shooting, or about to, when the ball has just left him, what the power bar says if a tackle has taken it, and whether the user had ordered the shot with
    /// a key.
    /// </summary>
    private (BallOwner Shooter, Text Why, bool IsByKey)? _left;
    /// <summary>Whether he was running to meet a pass in the last frame. Once another player has the ball, his team may already have told him to stop.</summary>
    private bool _expectsPass;
    /// <summary>Who has just passed or crossed. Unlike a shot, that leaves no power bar which would show that an opponent has blocked it.</summary>
    private BallOwner? _passer;
    /// <summary>Who has played the ball ahead for himself.</summary>
    private BallOwner? _runner;
    /// <summary>Where the user was steering when he pressed the key of the buffered kick.</summary>
    private Vector3? _waitingWay, _firstTimeWay, _meantWay;
    /// <summary>Where the user was aiming when the mark in the goal was last moved, and in which frame that was.</summary>
    private Vector3? _shownWay;
    private int _shownIn = -2;
    /// <summary>On which side of the goal's middle the shot is aimed, where the user was steering when that was chosen, and when it was last shown.</summary>
    private (float Side, Vector3? Way, float At) _corner = (0, null, float.NegativeInfinity);
    /// <summary>Buffered because the ball is still on its way to him.</summary>
    private Kick? _firstTime;
    private string? _firstTimeKey;
    private float _firstTimeEnds;
    private BallOwner? _firstTimeBy;
    /// <summary>Who kicks the ball if he gets it although he was not expected to, or null for anyone, how, and until when.</summary>
    private (BallOwner? By, Kick Kick, float Ends) _inCase;
    private bool _isOnlyHis;
    private SoccerPlayer? _first, _marked;
    /// <summary>Where the user was aiming when the receiver was marked, and whether he had held the key long enough for the next one, or for the farthest.</summary>
    private Vector3 _markedWay;
    private (bool Next, bool Farthest) _marksFor;
    /// <summary>The cross whose receiver was marked last, and in which frame that was.</summary>
    private Kick? _cross;
    private int _crossIn = -2;
    /// <summary>Where the user was aiming then.</summary>
    private Vector3 _crossWay;
    private float _lead;
    private int _firstIn = -1, _markedIn;
    private float _theyPassed = float.NegativeInfinity, _lunged = float.NegativeInfinity;
    /// <summary>Until when it can change who gets the incoming ball first.</summary>
    private float _isOpenUntil = float.PositiveInfinity;

    public void BeginSwipe()
    {
        _swipe.Begin();
        if (PowerHand.IsInMatch && IsFieldPlayer) Hands.Powers.Begin(isFirstTime: !HasBall);
    }

    /// <summary>
    /// In a match, the power bar shows how hard a swipe is while it is drawn, and until the ball is at the goal. It is there as soon as the user presses on his
    /// player, so that he sees the green part before he draws. A ring shows where on the line the shot would cross it.
    /// </summary>
    public void ShowSwipe()
    {
        if (!PowerHand.IsInMatch || !IsFieldPlayer || !HasBall || !IsInRange) return;
        if (!gesture.IsSwipe)
        {
            Hands.PowerBooster?.ShowGood(Player!, Hands.Powers.Good);
            return;
        }
        Hands.PowerBooster?.ShowPower(Player!, _swipe.Charged, Hands.Powers.Good);
        Hands.SwipeTrail?.ShowPower(_swipe.Charged, Hands.Powers.Good);
        if (_swipe.Aim() is { } shot) Mark(shot);
    }

    public void PlayWaiting()
    {
        if (_waiting is not { } kick) return;
        if (!HasBall) _waiting = null;
        if (_waiting == null || !CanKick(kick)) return;
        _meantWay = _waitingWay;
        Play(kick, _waitsFirstTime);
        _waiting = null;
        _meantWay = null;
    }

    /// <summary>When the user's player last had the ball.</summary>
    public float HadBall { get; private set; } = float.NegativeInfinity;

    /// <summary>Called every frame.</summary>
    public void Watch()
    {
        if (HasBall) HadBall = Time.Now;
        Hands.Powers.Watch();
        if (_left is var (shooter, why, isByKey) && (GameBall!.Owner ?? GameBall.PreviousOwner) is { ParentTeam.IsPlayerControlled: false } && Hands.PowerBooster is { } booster)
        {
            // A user who swipes does so again if he wants another shot. Any other press is only meant to win the ball back.
            if (isByKey && shooter == Player && IsKnockedAway) RememberInCase(new(KickKind.Shot, null, booster.ShotPower), isLost: true);
            booster.ShowLoss(shooter, why);
        }
        _left = null;
        if (_passer is not null && GameBall is not { HasOwner: false, WasReflected: false, FlightTime: <= BlockSeen })
        {
            if (IsKnockedAway && GameBall!.FlightTime <= BlockSeen) Hands.PowerBooster?.ShowBlock(_passer);
            _passer = null;
        }
        _expectsPass = CurrentController is { IsLockedOnBall: true };
        if (IsLunging) _lunged = Time.Now;
        if (IsTheirPass) _theyPassed = Time.Now - GameBall!.FlightTime;
        FollowRival();
        MarkFirstTimeReceiver();
        // The receiver stays marked until the ball has left the passer's foot.
        if (!IsMarked && !IsPassing && _waiting is not { How: KickKind.Pass, Receiver: not null }) Scene.ReceiverSelector?.SetAnchor(null);
        GameBall?.MarkFirstTimeShot(FirstTimeTarget is { } target ? PitchSize.Inside(target, BeforeLine) : null);
    }

    /// <summary>Whether an opponent is sure to take the incoming ball before his player.</summary>
    public bool IsBeaten { get; private set; }

    private void FollowRival()
    {
        if (!PowerHand.IsInMatch || GameBall is not { HasOwner: false, FlightTime: > Reacts } ball || CurrentController is not { IsLockedOnBall: true } || Footballer is not { } player)
        {
            (IsBeaten, _isOpenUntil) = (false, float.PositiveInfinity);
            return;
        }
        // When the ball is almost there, it seems to fly past everyone who isn't quite under it yet.
        if (Time.Now >= _isOpenUntil || Hands.OtherTeam(player.ParentTeam) is not { } opponents || opponents.FirstToTake(ball) is not { } rival) return;
        float his = Team.SecondsToTake(ball, player), theirs = Team.SecondsToTake(ball, rival);
        _isOpenUntil = Time.Now + Math.Min(his, theirs) - Reacts;
        // A receiver also sprints and jumps for it.
        IsBeaten = his > theirs + SameTime
            && ball.MeetingOfReceiver(player.Position, player.Object.Forward, isUsers: true, shoots: true).Seconds > ball.SecondsOf(opponents) + Unclear;
    }

    /// <summary>Where on the line the shot that waits for the incoming ball would cross it. Null if there is none, or if it will be a cross.</summary>
    private Vector3? FirstTimeTarget
    {
        get
        {
            if (!PowerHand.IsInMatch || !IsShotDecided || !IsStillMeant || !IsInRange || !AwaitsShot || IsCross || IsBeaten) return null;
            if (_firstTime is { How: KickKind.Swipe } swipe) return swipe.Target;
            var from = GameBall!.Interception(Player!.Position).Place;
            var way = FirstTimeAimOf(Footballer!, from) - from;
            (_shownIn, _shownWay) = (Time.Frame, FirstTimeMeant);
            var goal = Footballer!.ParentTeam!.Goal;
            return way.X * goal.X > 0 ? from + way * ((MathF.CopySign(PitchSize.GoalLine, goal.X) - from.X) / way.X) : null;
        }
    }

    /// <summary>Whether a pass of the opponents is on its way. A user who cuts it out first wants to control the ball.</summary>
    public static bool IsTheirPass =>
        GameBall is { HasOwner: false, IsPassed: true, WasReflected: false, Speed: >= Ball.Pace, PreviousOwner.ParentTeam.IsPlayerControlled: false };

    /// <summary>
    /// Whether the opponents have only just passed. Even if he has already cut out the ball, the user was reaching for the key to get another player, unless
    /// he saw his own one go in for it.
    /// </summary>
    public bool IsSurprised => Time.Now - _theyPassed < Reacts && Time.Now - _lunged >= Reacts;

    /// <summary>Whether he is going in for the ball, so that the user already sees it at his feet.</summary>
    public bool IsLunging => Footballer is { State: PlayerState.Tackling };

    /// <summary>The same, but an opponent has already passed the ball away from him.</summary>
    public bool LungesTooLate => IsLunging && IsTheirPass && GameBall!.Position - Player!.Position is var way
        && way.Length() > AStep && Vector3.Dot(way, GameBall.Velocity) > 0;

    /// <summary>Whether the user may think that his player has the ball: he has just gone in for it, or it is rolling slowly, and it is next to him.</summary>
    public bool SeemsWon => !IsLunging && Vector3.Distance(GameBall!.Position, Player!.Position) < JustAhead
        && ((Time.Now - _lunged < Reacts && !IsLeftBehind) || (GameBall is { HasOwner: false, Speed: < Ball.Pace } && !RunsAway));

    /// <summary>Whether he is running away from a ball that is more than a step behind him.</summary>
    private bool RunsAway => CurrentController is { IsMoving: true } && GameBall!.Position - Player!.Position is var way
        && way.Length() > AStep && Vector3.Dot(way, Player.Object.Forward) < 0;

    /// <summary>Whether a dribbler has got past his player.</summary>
    public bool IsLeftBehind => GameBall is { HasOwner: true } ball && Footballer is { ParentTeam: not null } player && Team.IsLeftBehind(player, ball.Position);

    /// <summary>Whether a loose ball is only a step away from him, and he may win it. Then nobody wants another player.</summary>
    private bool IsAtBall => MayWin && IsFirst && Vector3.Distance(GameBall!.Position, Player!.Position) < AStep;

    public bool CanKick(in Kick kick) => CurrentController is { } controller && (kick.How == KickKind.Pass ? controller.CanPass : controller.CanShoot)
        && !BringsDownFor(kick);

    /// <summary>
    /// Whether the ball has to drop to his feet first: from his head, a click on a team-mate far away or a cross would fall well short, and one that he plays ahead for
    /// himself would only drop in front of him.
    /// </summary>
    private bool BringsDownFor(in Kick kick) => Scene.Rules.ControlFollowsBall && Footballer is { } passer
        && (kick.How == KickKind.Pass ? kick.Aim : IsCross ? passer.ParentTeam?.Goal : null) is { } place
        && (passer.BringsDownFor(place) || (GameBall!.Position.Y > Receivers.ChestHeight && kick is { How: KickKind.Pass, Receiver: null } && IsForHimself(passer, place)));

    /// <summary>
    /// Whether a click on the grass in a match means that he plays the ball ahead and runs after it, because he is the closest to that place. One to his side or behind him
    /// is rather meant for a team-mate: he would have to turn round with the ball.
    /// </summary>
    private static bool IsForHimself(SoccerPlayer passer, Vector3 place)
    {
        if (passer is not { Type: FieldObjectType.FieldPlayer, ParentTeam: { } team }) return false;
        var way = (place - passer.Position) with { Y = 0 };
        float away = way.Length(), ahead = Math.Max(Vector3.Dot(way, passer.Object.Forward), Vector3.Dot(way, Vector3.Normalize((team.Goal - passer.Position) with { Y = 0 })));
        return way.LengthSquared() < OwnFeetSquared || team.GetClosestPlayer(place, passer, includeGoalkeeper: false) is not { } mate
            || Vector3.Distance(mate.Position, place) > away + (away - ahead) / 2;
    }

    public void Play(in Kick kick, bool isFirstTime = false)
    {
        float power = Math.Max(kick.Power, Scene.Rules.WeakestPass);
        if (kick.How != KickKind.Pass) ShootBall(kick, isFirstTime);
        else if (kick.Aim is not { } point) PassToBest(kick.Power, kick.Receiver);
        // He has run on since the kick was buffered.
        else if (kick.Receiver is { } mate)
        {
            var from = GameBall!.Position;
            Footballer?.PassBall(mate, overridePassPosition: true, Receivers.InStride(mate, Receivers.InHisRun(mate, from), from), power);
        }
        else PassWrapper(point, power, isSwipe: true);
    }

    public void Wait(in Kick kick, bool isFirstTime = false) => (_waiting, _waitsFirstTime, _waitingWay) = (kick, isFirstTime, MeantWay);
    public void Forget() => _waiting = null;

    // ---- Before the ball is there ----------------------------------------------------------------------------------

    /// <summary>
    /// Whether a team-mate's pass is on its way to him. One that is rolling away from him is anyone's, unless it is only a step away: he stretches for it
    /// just as it passes him. So is one that an opponent has deflected, unless he still gets there first.
    /// </summary>
    public bool IsReceiving =>
        CurrentController is { IsLockedOnBall: true } && GameBall is { HasOwner: false } && (!IsKnockedAway || IsFirst) && Player!.Position - GameBall.Position is var way
            && (Vector3.Dot(GameBall.Velocity, way) > 0 || (Footballer is { IsPasee: true } && (way with { Y = 0 }).Length() < AStep));

    /// <summary>Whether he is running after a team-mate's pass that nobody else will reach before him, or after a ball that he has just won.</summary>
    public bool IsFollowing =>
        CurrentController is { IsLockedOnBall: true } && GameBall is { HasOwner: false } ball && (ball.PreviousOwner == Player || IsFirst);

    /// <summary>Whether he is running after a ball that he has played ahead for himself.</summary>
    public bool RunsAfterOwn => _runner != null && _runner == Player && GameBall is { HasOwner: false };

    /// <summary>Whether he is about to reach a loose ball before anyone else, so that the next kick is meant for it.</summary>
    public bool IsWinning => IsFirstAtBall && GameBall!.Interception(Player!.Position).Seconds < SoonThere;

    /// <summary>Whether he reaches a loose ball before anyone else, however long that takes. A kick of his own is only loose once it has landed.</summary>
    public bool IsFirstAtBall => GameBall is { HasOwner: false } ball && (ball.CanBeFocused || ball.PreviousOwner != Player || !IsOwnKick) && IsFirst;

    /// <summary>
    /// Whether a shot or cross that is pressed now is meant for the incoming ball. In a match, the same key gets the ball, so he has to be in front of the goal or on
    /// the wing, and in the penalty area if it is a loose one. In a level, a ball that lies still has to be fetched first.
    /// </summary>
    public bool AwaitsShot => Scene.Rules.ControlFollowsBall ? (IsReceiving && MayFinish) || (IsInTheirArea && (IsWinning || IsStillTackling || IsUnderBall) && !IsTheirPass)
        : IsReceiving || (IsInRange && IsWinning && GameBall is { IsMoving: true });

    /// <summary>Whether he may have the ball in a moment although he can't run to it: he is tackling, or getting up next to it.</summary>
    private bool IsStillTackling => IsLunging || (CurrentController is { IsDown: true } && MayWin);

    /// <summary>Whether a high ball is about to drop next to him, so that he heads it even if he has to challenge for it.</summary>
    private bool IsUnderBall => GameBall is { IsHigh: true } ball && ball.DropsTo(Ball.Crown) is { Seconds: < SoonThere } drop
        && ((drop.Place - Player!.Position) with { Y = 0 }).Length() < JustAhead;

    /// <summary>
    /// Whether a pass that is pressed now is meant for the loose ball, because he is about to have it. If others are as close to it, the user would rather have
    /// another player, unless it is only a step away. While he stumbles after a tackle, he has lost it.
    /// </summary>
    public bool AwaitsPass => !IsSurprised && CurrentController is { Leans: 0 } && (IsAtBall || IsSureOfBall);

    /// <summary>Whether he is about to have the loose ball.</summary>
    public bool IsSureOfBall => IsReceiving || IsFollowing
        || (MayWin && _lead >= Clearly && GameBall is { IsMoving: false } or { FlightTime: > Unclear });

    /// <summary>
    /// Whether he may soon have the loose ball, so that a pass which was pressed when he had it, or was about to, is still meant for it. One just ahead of him
    /// may also be a team-mate's. One that he has won takes a moment to drop from his foot.
    /// </summary>
    public bool MayWin => IsWinning || IsFollowing
        || (GameBall is { HasOwner: false } ball && Player is { } player && (ball.CanBeFocused || (ball.PreviousOwner != player && !ball.IsHigh))
            && Vector3.Distance(ball.Position, player.Position) < JustAhead && FirstOfTeam is not null);

    /// <summary>Whether he reaches the loose ball before anyone else, if necessary by cutting out a pass.</summary>
    private bool IsFirst => FirstOfTeam is { } first && first == Player;

    /// <summary>The player of his team who reaches the loose ball before any opponent, or at the same time; null if an opponent is first.</summary>
    public SoccerPlayer? FirstOfTeam
    {
        get
        {
            if (_firstIn != Time.Frame) ((_first, _lead), _firstIn) = (FindFirst(), Time.Frame);
            return _lead >= -SameTime ? _first : null;
        }
    }

    /// <summary>The player of his team who would reach the loose ball first, and how many seconds before any opponent.</summary>
    private (SoccerPlayer? First, float Lead) FindFirst()
    {
        if (GameBall is not { } ball || Footballer?.ParentTeam is not { } team || team.FirstToTake(ball) is not { } first) return default;
        return (first, (Hands.OtherTeam(team)?.FirstToTake(ball) is { } rival ? Team.SecondsToTake(ball, rival) : float.PositiveInfinity) - Team.SecondsToTake(ball, first));
    }

    /// <summary>Whether the ball is about to leave his foot, so that the next kick is meant for the receiver.</summary>
    public bool IsPassing => Footballer is { HasBall: true, State: PlayerState.Passing } && Scene.Moment == Moment.Open;

    /// <param name="tackler">Who was tackling when the user clicked on another player. If he misses the ball, the click wasn't meant as a pass.</param>
    public void Remember(in Kick kick, string? key = null, float lasts = OneTouchTimeout, BallOwner? tackler = null)
    {
        // Any key lets play begin, and the team-mate who gets the first pass would lose the ball if he passed it on at once.
        if (key == PlayKeys.Pass && Scene.IsFirstPass) return;
        // He may let go of the direction just before the key.
        _firstTimeWay = MeantWay ?? (IsDecided ? _firstTimeWay : null);
        (_firstTime, _firstTimeKey, _firstTimeEnds) = (kick, key, Time.UnscaledNow + lasts);
        // In a scramble, it doesn't matter which of his players gets the ball and passes it on. If his own player misses it, the user would
        // rather have another one.
        (_firstTimeBy, _isOnlyHis) = (tackler ?? Player, tackler is not null || !(IsPassing || (kick.How == KickKind.Pass && !IsLunging)));
    }

    /// <summary>
    /// The key means another player or the chase now. If the one whom the user has had gets the ball at once, for example with his head, it was meant for that.
    /// </summary>
    /// <param name="isLost">
    /// Whether the user pressed it when his player still seemed to have the ball. Then any of his team may get it back and pass, but only he may shoot.
    /// </param>
    public void RememberInCase(in Kick kick, bool isLost)
    {
        bool isPass = kick.How == KickKind.Pass;
        // He may have held the key for a pass until after the ball was gone.
        float left = (isPass ? WonBackTimeout : JustBefore) - (Time.Now - HadBall);
        if (isLost) _inCase = (isPass ? null : Player, kick, Time.UnscaledNow + Math.Min(JustBefore, left));
        else if (!IsSurprised && (IsLunging || GameBall is { HasOwner: false })) _inCase = (Player, kick, Time.UnscaledNow + JustBefore);
    }

    /// <summary>Whether an opponent has touched the loose ball last.</summary>
    public static bool IsKnockedAway => GameBall is { HasOwner: false, PreviousOwner.ParentTeam.IsPlayerControlled: false };

    /// <summary>The same, and it is still so close to his player that the user may not have seen it.</summary>
    public bool SeemsHis => IsKnockedAway && Vector3.Distance(GameBall!.Position, Player!.Position) < JustAhead;

    /// <summary>Buffers a shot to where the user has just swiped, however long the ball takes to reach his player.</summary>
    /// <param name="isLost">Whether an opponent has just taken the ball.</param>
    public void RememberSwipe(bool isLost = false) =>
        Remember(_swipe.Aim() ?? new(KickKind.Swipe, null), lasts: isLost ? TackledBackTimeout : GameBall!.Interception(Player!.Position).Seconds + OneTouchTimeout);

    /// <summary>
    /// The ball has reached a player. If it is the controlled one, a key that is still held counts from now on; otherwise, the buffered
    /// kick is played immediately.
    /// </summary>
    private void PlayFirstTime(in Kick kick, BallOwner? owner)
    {
        bool isPass = kick.How == KickKind.Pass;
        if (!ReferenceEquals(owner, Player) || ReferenceEquals(owner, kick.Receiver) || !(IsFieldPlayer || isPass) || (!Scene.PlayRuns && Scene.Moment != Moment.GoalKick)) return;
        // Near the goal, a shot that is fully charged when the ball arrives is played first time, and so is any header with an opponent next to him.
        if (IsCharging && (isPass || (EarlyPower < OneTouchShotPower && !MustHead) || !MayFinish))
        {
            if (isPass) Hands.Buttons.GoOnPassing();
            else Hands.Buttons.GoOnCharging(MayFinish ? EarlyPower : 0);
        }
        // A team-mate who was clicked is still meant, however long it took to reach the ball.
        else if ((IsStillMeant || (kick.Receiver != null && _firstTimeBy == owner)) && !WasForAnother)
        {
            if (isPass) PlanPasses(owner);
            var order = isPass && IsMarked ? kick with { Receiver = kick.Receiver ?? _marked } : kick;
            float charged = IsCharging ? EarlyPower : kick.Power;
            if (kick.How == KickKind.Shot)
            {
                Hands.Powers.Follow();
                order = Hands.Powers.Charge(kick, charged);
                order = order with { Power = Math.Min(OneTouchShotPower, order.Power) };
            }
            _meantWay = FirstTimeMeant;
            // He may still be getting up from the tackle that has won it.
            if (CanKick(order)) Play(order, isFirstTime: true);
            else Wait(order, isFirstTime: true);
            if (kick.How == KickKind.Shot) ShowCharged(charged);
            _meantWay = null;
        }
    }

    /// <summary>Whether an opponent leaves him no time to bring a high ball down to his feet in front of the goal.</summary>
    private bool MustHead => PowerHand.IsInMatch && IsHeader && Footballer is { IsChallenged: true };

    /// <summary>The buffered kick was pressed for another player than the one whom the user controls now.</summary>
    private bool WasForAnother => _isOnlyHis && _firstTimeBy != Player;

    /// <summary>Whether he is close enough to the goal for a shot.</summary>
    public bool IsInRange => Footballer is { IsInRange: true };

    /// <summary>Whether he is close enough for a shot or cross. From the wing, a cross reaches farther.</summary>
    private bool MayFinish => IsInRange || (PowerHand.IsInMatch && Hands.Powers.WouldCross);

    /// <summary>
    /// Whether the key for shots sends the ball in front of the goal. Once it has been pressed, that stays so until the ball has left his foot, wherever he runs.
    /// </summary>
    public bool IsCross => PowerHand.IsInMatch && (HasBall || AwaitsShot)
        && (_isShooting && Footballer is { State: PlayerState.Passing or PlayerState.Shooting } kicker ? kicker.State == PlayerState.Passing
            : Hands.Buttons.ShowsShot || (_waiting is { How: KickKind.Shot } && !_waitsFirstTime) ? Hands.Powers.IsCross
            : Hands.Powers.WouldCross);

    /// <summary>Whether he is in the opponents' penalty area. The user sees its lines, so there the key that gets a ball can also mean a shot.</summary>
    public bool IsInTheirArea => Footballer is { ParentTeam: { } team } && IsInAreaOf(Hands.OtherTeam(team), Player!.Position);

    /// <summary>Whether a place is in a team's own penalty area.</summary>
    public static bool IsInAreaOf(Team? team, Vector3 place) => team is not null && Stadium.Instance?.IsInPenaltyArea(place, team.FieldSide) == true;

    /// <summary>The pass went astray, and the key for shots now means something else. The ball that he gets with it can still be passed on.</summary>
    public void ForgetFirstTimeShot()
    {
        if (IsShotDecided) _firstTime = null;
    }

    /// <summary>
    /// The power of a shot in play for which the power bar was filled this far. Far from the goal in a match, all but the longest presses give similar shots.
    /// </summary>
    public static float PowerOf(float charged) =>
        Scene.Moment == Moment.Open ? Math.Max(charged, Geometry.Lerp(Scene.Rules.WeakestShot, 1, charged * charged)) : charged;

    /// <summary>How far the shot for the incoming ball has been charged: never beyond the power of a good first-time shot.</summary>
    public float EarlyPower => Math.Min(OneTouchShotPower, PowerBooster.PowerAfter(Hands.Buttons.ShootHeld));

    /// <summary>Whether the key of the buffered kick is still held.</summary>
    private bool IsCharging =>
        _firstTimeKey is { } key && (Input.IsDown(key) || (key == PlayKeys.Pass ? Hands.PassButton : Hands.ShootButton).IsPressed);

    /// <summary>Whether the buffered kick isn't too old yet. While its key is held, it never is.</summary>
    private bool IsStillMeant => IsCharging || Time.UnscaledNow < _firstTimeEnds;

    /// <summary>A kick for the incoming ball is already buffered. Only a key that is still held is also meant for the player whom the user gets meanwhile.</summary>
    public bool IsDecided => _firstTime != null && (!WasForAnother || IsCharging);
    /// <summary>The ball that it was meant for stays with the opponents.</summary>
    public void ForgetFirstTime() => _firstTime = null;
    /// <summary>A shot for the incoming ball is already buffered.</summary>
    public bool IsShotDecided => IsDecided && _firstTime is { How: not KickKind.Pass };

    /// <summary>The same, and the power bar is in its green part.</summary>
    public bool IsShotTimed => IsShotDecided && WaitingPower is { } power && Hands.Powers.Good is (var from, var to and > 0) && power >= from && power <= to;

    /// <summary>The power of a buffered kick that was ordered with a key or button, which may still be held.</summary>
    public float? WaitingPower =>
        IsDecided && _firstTime is { Aim: null, How: not KickKind.Swipe } kick && IsStillMeant
            ? kick.How == KickKind.Pass ? IsCharging && Hands.Buttons.HoldsPass ? Hands.Buttons.ChargedPass : null : IsCharging ? EarlyPower : kick.Power
            : null;

    public void OnBallOwnerChanged(BallOwner? owner)
    {
        if (owner == null)
        {
            bool isShot = _isShooting || _waiting is { How: not KickKind.Pass } || Hands.Buttons.ChargesShot;
            bool isSwiped = _isShooting ? _isSwiped : _waiting is { How: KickKind.Swipe };
            // A user who still holds the key doesn't know that a tackle has made him shoot.
            bool isMeant = _isShooting && Hands.PowerBooster is not { ShowsLastKick: true, Bar.IsHurried: true };
            _left = isShot && PowerHand.IsInMatch && Scene.PlayRuns && IsFieldPlayer ? (Player!, isMeant ? PowerBooster.Blocked : PowerBooster.Lost, !isSwiped) : null;
            bool isPass = PowerHand.IsInMatch && Footballer is { State: PlayerState.Passing };
            if ((_isShooting || isPass) && Hands.PowerBooster is { ShowsLastKick: false }) _passer = Player;
            _isShooting = false;
            return;
        }
        // The shot was meant for a pass that an opponent has cut out.
        bool isCutOut = owner.ParentTeam is { IsPlayerControlled: false } && _expectsPass;
        if (isCutOut && PowerHand.IsInMatch && IsShotDecided && IsStillMeant) Hands.PowerBooster?.ShowLoss(Player!, PowerBooster.Beaten);
        if (_firstTime is null && (_inCase.By ?? owner) == owner && Time.UnscaledNow < _inCase.Ends)
        {
            Remember(_inCase.Kick, _inCase.Kick.How == KickKind.Pass ? PlayKeys.Pass : PlayKeys.Shoot);
        }
        _runner = null;
        if (_firstTime is { } kick) PlayFirstTime(kick, owner);
        // An opponent has got a foot to the loose ball first. If his player takes it straight back while the user still holds the key, it means a shot, as before.
        bool isTouched = owner.ParentTeam is { IsPlayerControlled: false } && IsShotDecided && IsCharging;
        (_firstTime, _inCase) = (null, isTouched ? (Player, _firstTime!.Value, Time.UnscaledNow + JustBefore) : default);
    }

    // ---- Passing ---------------------------------------------------------------------------------------------------

    private Vector3? MeantWay => _meantWay ?? Hands.Aim ?? Hands.Heading;

    /// <summary>Where the user aims the buffered kick. Once he has let go of the key, he steers for what comes next.</summary>
    private Vector3? FirstTimeMeant => IsCharging ? MeantWay ?? _firstTimeWay : _firstTimeWay ?? MeantWay;

    /// <summary>How far back a goalkeeper may be facing and still play the ball to the side, as a cosine.</summary>
    private const float Sideways = 0.1f;

    /// <summary>A goalkeeper who is facing his own goal, for example after a save, still plays the ball upfield.</summary>
    private Vector3 LookOf(SoccerPlayer player, AbstractController controller)
    {
        var look = player == Player && !controller.LockedMovement && MeantWay is { } aim ? aim : controller.LookDirection;
        return player.Type == FieldObjectType.Goalkeeper && Vector3.Dot(look, UpField(player)) < -Sideways ? UpField(player) : look;
    }

    private static Vector3 UpField(SoccerPlayer player) => player.ParentTeam is { FieldSide: FieldSide.Right } ? -Vector3.UnitX : Vector3.UnitX;

    /// <summary>
    /// The direction of the team-mate the user points at on the screen. With only eight directions, he may just as well mean the one he is running to.
    /// </summary>
    private Vector3 PointedAt(Vector3 way, Vector3 from)
    {
        var seen = AsSeen(way, from, Hands.AimsCoarsely);
        return Hands.AimsCoarsely ? Vector3.Normalize(way + seen) : seen;
    }

    /// <summary>Passes to the team-mate he is pointing at, or else to the nearest one ahead, into his run towards the goal.</summary>
    /// <param name="marked">The team-mate who was already marked when the pass was ordered.</param>
    public void PassToBest(float power, SoccerPlayer? marked = null)
    {
        if (CurrentController is not { } controller || Footballer is not { HasBall: true } passer) return;
        // The user lets go of the key because he sees who is marked.
        if (IsMarked) marked ??= _marked;
        if (!controller.CanPass)
        {
            Wait(new(KickKind.Pass, null, power, Receiver: marked));
            return;
        }
        _waiting = null;
        if (BestReceiver(passer, controller, power, out var target, marked) is { } mate)
        {
            // In a level, a tap sends the ball as fast as a click on him does.
            float least = Math.Max(Scene.Rules.WeakestPass, Receivers.PowerFor(Vector3.Distance(target, passer.Position)));
            // From the wing, it is a cross.
            var ahead = Scene.Rules.ControlFollowsBall && !passer.IsOnWing(passer.Position) ? Receivers.BehindDefence(mate) : null;
            passer.PassBall(mate, overridePassPosition: true, ahead ?? target, Math.Max(power, least), isChosen: ahead is not null);
            return;
        }
        PassWrapper(target, power, isSwipe: false);
    }

    /// <summary>
    /// A tackle has left the user no time to hold the key, but it is still down while his player is already passing. So he means the next
    /// team-mate instead of the one nearby.
    /// </summary>
    public void PassFarther()
    {
        if (!IsPassing || CurrentController is not { } controller || Footballer is not { } passer) return;
        if (BestReceiver(passer, controller, (Receivers.Tap + Receivers.LongHold) / 2, out var target) is { } mate) passer.PassInstead(mate, target);
    }

    /// <summary>Whether a receiver is marked now, or was when the user let go of the key.</summary>
    private bool IsMarked => Time.Frame - _markedIn <= 1;

    /// <summary>
    /// Marks the team-mate who would get the pass if the key were released now. While they all run about, he only changes if the user turns, or has held the
    /// key long enough for one farther away. That never means one whose marker would get the ball instead of a free one.
    /// </summary>
    public void MarkReceiver(float power)
    {
        if (CurrentController is not { } controller || Footballer is not { } passer || GameBall is not { } ball) return;
        var look = LookOf(passer, controller);
        var means = (Next: power > Receivers.Tap, Farthest: power >= Receivers.LongHold);
        bool isSame = IsMarked && Vector3.Dot(look, _markedWay) > SameWay && means.Next == _marksFor.Next;
        var last = isSame && _marked is { Controller.IsDown: false } ? _marked : null;
        if (last is null || means != _marksFor)
        {
            var mate = BestReceiver(passer, controller, power, out _);
            _marked = last is not null && (mate is null || Away(mate) < Away(last) || (IsFree(mate) == false && IsFree(last) == true)) ? last : mate;
            (_markedWay, _marksFor) = (look, means);
        }
        _markedIn = Time.Frame;
        // While the ball is still on its way, the ring shows where he gets it.
        if (_marked is not null && passer.HasBall) ball.MarkTarget(_marked.Position);
        else if (passer.HasBall) ball.HideTargetMarker();
        Scene.ReceiverSelector?.SetAnchor(_marked?.Controller?.SelectorTransform);

        float Away(SoccerPlayer mate) => Vector3.DistanceSquared(mate.Position, passer.Position);

        // Unknown in a level.
        static bool? IsFree(SoccerPlayer mate) => mate is AiTestPlayer { ExpectsPass: true } runner ? runner.Freedom >= 0 : null;
    }

    /// <summary>Marks the team-mate to whom his player will pass the incoming ball first time.</summary>
    private void MarkFirstTimeReceiver()
    {
        if (HasBall || !IsDecided || !IsStillMeant || !AwaitsPass || _firstTime is not { How: KickKind.Pass, Aim: null } pass) return;
        PlanPasses(Player);
        _meantWay = FirstTimeMeant;
        MarkReceiver(IsCharging ? Hands.Buttons.ChargedPass : pass.Power);
        _meantWay = null;
    }

    private static void PlanPasses(BallOwner? owner)
    {
        if (Scene.Rules.TeamsThink && owner is AiTestPlayer passer) passer.AiParentTeam?.PlanPasses(passer);
    }

    /// <summary>Where a pass of this power would be aimed if it isn't meant for anyone; otherwise null.</summary>
    public Vector3? BlindAim(float power) =>
        CurrentController is { } controller && Footballer is { HasBall: true } passer && BestReceiver(passer, controller, power, out var target) is null ? target : null;

    /// <param name="target">Where the ball should go, even if it isn't meant for anyone.</param>
    /// <param name="marked">The team-mate who was marked when the user let go of the key.</param>
    private SoccerPlayer? BestReceiver(SoccerPlayer passer, AbstractController controller, float power, out Vector3 target, SoccerPlayer? marked = null)
    {
        if (marked is not null)
        {
            target = Receivers.InHisRun(marked, passer.Position);
            if (Scene.Rules.ControlFollowsBall) target = Receivers.InStride(marked, target, passer.Position);
            return marked;
        }
        Vector3 from = passer.Position, look = LookOf(passer, controller), blind = from + look * BlindPass;
        target = blind;
        // A goalkeeper in a level plays the ball where he looks.
        bool playsBlind = !Scene.Rules.ControlFollowsBall && passer is { Type: FieldObjectType.Goalkeeper, Generation: PlayerGeneration.Second };
        if (playsBlind || passer.ParentTeam is not { } team) return null;
        bool isAimed = MeantWay != null || !Scene.Rules.ControlFollowsBall;
        var pointed = look == MeantWay ? PointedAt(look, from) : look;
        if (Receivers.Choose(team, passer, pointed, isAimed, power, Hands.OtherTeam(team)?.Branka, out var place) is { } mate)
        {
            target = Scene.Rules.ControlFollowsBall ? Receivers.InStride(mate, place, from) : place;
            return mate;
        }
        // With nobody ahead of him and the line close, he turns to a team-mate instead of kicking the ball out.
        if (Stadium.Instance?.IsInsideField(blind, out _) != false || team.GetClosestPlayer(from, passer, includeGoalkeeper: false) is not { } nearest) return null;
        target = Receivers.InHisRun(nearest, from);
        return nearest;
    }

    /// <summary>Passes towards a point: to the nearest team-mate, or else to the point itself.</summary>
    public void PassWrapper(Vector3 passPoint, float power, bool isSwipe)
    {
        if (CurrentController is not { } controller || Footballer is not { HasBall: true } passer) return;
        bool isKeeper = passer.Type == FieldObjectType.Goalkeeper;
        if (IsOwnGoal(passer, passPoint - passer.Position)) passPoint = FindOutlet(passer);
        bool isChosen = isSwipe && Scene.Rules.ControlFollowsBall, isAtOwnFeet = Vector3.DistanceSquared(passPoint, passer.Position) < OwnFeetSquared;
        // A goalkeeper doesn't run after the ball, so a click on the grass next to him is also meant for a team-mate.
        var skipped = isChosen && !(isKeeper ? isAtOwnFeet : IsForHimself(passer, passPoint)) ? passer : null;
        var receiver = passer.ParentTeam?.GetClosestPlayer(passPoint, skipped, includeGoalkeeper: isSwipe && isKeeper);
        if (receiver is not null && receiver != passer)
        {
            if (isChosen)
            {
                receiver = Receivers.RunningTo(passPoint, passer);
                if (isKeeper) (passPoint, isChosen) = ThrownTo(receiver, passPoint, passer);
                passPoint = Receivers.InStride(receiver, passPoint, passer.Position, isChosen);
            }
            passer.PassBall(receiver, overridePassPosition: true, passPoint, power, isChosen);
            return;
        }
        // It isn't meant for anyone.
        bool runsAfter = isSwipe && !isKeeper && Scene.Rules.ControlFollowsBall;
        if (isSwipe && isAtOwnFeet)
        {
            var ahead = isKeeper ? UpField(passer) : controller.LookDirection;
            passPoint = (passer.Position + ahead * (runsAfter ? BlindPass : LongPass)) with { Y = controller.DefaultY };
        }
        else if (runsAfter && Vector3.Distance(passPoint, passer.Position) is var away && away < BlindPass)
        {
            passPoint = passer.Position + (passPoint - passer.Position) * (Geometry.Lerp(away, BlindPass, RollsOn) / away);
        }
        passer.PassBall(passPoint, runsAfter ? PowerAhead : power);
        if (!runsAfter) return;
        _runner = passer;
        Chases.Begin();
    }

    /// <summary>
    /// Where a goalkeeper plays a ball that is meant for this place, and whether it has to land right there. One that nobody can reach might roll out of play, and
    /// a runner has passed a place just ahead of him long before it lands.
    /// </summary>
    private static (Vector3 Place, bool IsChosen) ThrownTo(SoccerPlayer receiver, Vector3 place, SoccerPlayer keeper)
    {
        var reached = GameBall!.Catchable(place, receiver);
        if (Receivers.IsInRun(receiver, place)) return (reached, Vector3.Distance(place, receiver.Position) > JustAheadOfRunner);
        return reached == place ? (place, true) : (Receivers.InHisRun(receiver, keeper.Position), false);
    }

    /// <summary>Whether a goalkeeper would put the ball into his own goal or just past it. The user never means that.</summary>
    private static bool IsOwnGoal(SoccerPlayer player, Vector3 way)
    {
        const float beside = 5;
        return player is { Type: FieldObjectType.Goalkeeper, ParentTeam.Branka: { } goal } && goal.IsAhead(player.Position, way, beside);
    }

    /// <summary>A free team-mate, or else the nearest one. If there is none, the goalkeeper's own position, which means upfield.</summary>
    private Vector3 FindOutlet(SoccerPlayer keeper)
    {
        var mate = (Hands.OtherTeam(keeper.ParentTeam) is { } others ? KeeperOutlet.ToThrowTo(keeper, others) : null)
            ?? keeper.ParentTeam!.GetClosestPlayer(keeper.Position, keeper, includeGoalkeeper: false);
        return mate != null && KeeperOutlet.Lead(mate) is var spot && !IsOwnGoal(keeper, spot - keeper.Position) ? spot : keeper.Position;
    }

    /// <summary>Who gets the ball if the user taps the key for passes at his goal kick: the one nearby to whose side the arrow points.</summary>
    public SoccerPlayer? ShortGoalKick => Scene.PenaltyArrow is not { } arrow ? null : Player?.ParentTeam?.Players
        .Where(static mate => mate is { Type: FieldObjectType.FieldPlayer } && Vector3.Distance(mate.Position, AimFrom) < LongPass)
        .MaxBy(mate => Vector3.Dot(Vector3.Normalize(mate!.Position - AimFrom), arrow.Target - AimFrom));

    /// <summary>While the user aims a goal kick with the arrow, marks where the ball would land and who would get a short one.</summary>
    public void MarkGoalKick()
    {
        if (!IsLongGoalKick || !FindsMate || gesture.IsTracked || Scene.PenaltyArrow is not { IsShown: true } arrow || Footballer is not { IsLocked: false }) return;
        GameBall!.MarkTarget(arrow.Target);
        (_marked, _markedIn) = (ShortGoalKick, Time.Frame);
        Scene.ReceiverSelector?.SetAnchor(_marked?.Controller?.SelectorTransform);
    }

    /// <summary>Turns the arrow to a team-mate and throws him the ball.</summary>
    public void ThrowTo(SoccerPlayer mate)
    {
        Scene.SetShootingArrow(YawTo(mate.Position, out _), ThrowElevation);
        Footballer?.ThrowBall(mate);
    }

    // ---- Shooting --------------------------------------------------------------------------------------------------

    /// <summary>Whether his pass or shot has to leave now, as charged so far, because an opponent's foot is about to take the ball.</summary>
    public bool IsLastChance(bool shoots) =>
        Scene.Rules.ControlFollowsBall && Scene.Moment == Moment.Open && Footballer?.IsAboutToBeRobbed(shoots) == true;

    /// <summary>Takes a shot, or buffers it until he can.</summary>
    public void ShootBall(in Kick kick, bool isFirstTime = false)
    {
        if (CurrentController is not { } controller || GameBall == null || Footballer is not { } shooter || !CanPressShootButton || !HasBall) return;
        if (!controller.CanShoot)
        {
            Wait(kick, isFirstTime);
            return;
        }
        if (IsCross && kick.How != KickKind.Swipe)
        {
            Cross(shooter);
            return;
        }
        (_waiting, _isShooting, _isSwiped) = (null, PowerHand.IsInMatch, kick.How == KickKind.Swipe);
        if (kick.How != KickKind.Swipe)
        {
            var shot = Aimed(kick, shooter, shooter.Position, isFirstTime) with { IsFirstTime = isFirstTime };
            shooter.ShootAt(isFirstTime && Scene.Rules.VolleysStray && !(shot.IsWellTimed && IsHeader) ? Stray(shooter, shot) : shot);
        }
        else if ((kick.Aim == null ? _swipe.Aim() : kick.From(GameBall.Position)) is { Aim: { } way } swipe)
        {
            if (IsOwnGoal(shooter, way)) swipe = swipe with { Aim = way with { X = -way.X }, Target = null };
            swipe = swipe with { Power = Math.Clamp(swipe.Power, 0, Hands.ShootMaxPower), IsFirstTime = isFirstTime };
            if (PowerHand.IsInMatch) ShowSwipe();
            else if (IsFieldPlayer && Scene.Moment is Moment.Open or Moment.FreeKick && Hands.Powers.GoodFor(swipe) is { To: > 0 } good)
            {
                Hands.PowerBooster?.ShowPower(shooter, swipe.Power, good);
            }
            if (_swipe.IsCharged && swipe.Target is { } target)
            {
                ShowCharged(_swipe.Charged, isSwiped: true);
                shooter.ShootAt(ByKey(swipe, shooter, target));
            }
            else shooter.SwipeShootBall(swipe);
        }
    }

    /// <summary>Crosses to the team-mate who is marked, or else in front of the goal, even if nobody is there.</summary>
    private void Cross(SoccerPlayer winger)
    {
        (_waiting, _isShooting, _isSwiped) = (null, true, false);
        MarkCross(winger);
        var spot = winger.ParentTeam!.Goal;
        spot.X = MathF.CopySign(PitchSize.PenaltySpot, spot.X);
        if (_cross is { } cross) winger.PassBall(cross.Receiver, overridePassPosition: true, cross.Aim!.Value);
        else PassWrapper(spot, 1, isSwipe: false);
    }

    /// <summary>
    /// Marks the team-mate who gets the cross: the one at whom the user points, or else the one most likely to get it. He stays the same while the key is held, unless the
    /// user turns to another.
    /// </summary>
    private void MarkCross(SoccerPlayer winger)
    {
        var opponents = Hands.OtherTeam(winger.ParentTeam)!;
        if (Time.Frame - _crossIn > 1) (_cross, _crossWay) = (null, default);
        if (MeantWay is { } way && Vector3.Dot(way, _crossWay) < SameAim)
        {
            float yaw = Geometry.YawOf(PointedAt(way, winger.Position)), most = Hands.AimsCoarsely ? AtMateByKeys : AtMate;
            _crossWay = way;
            _cross = GameBall!.FindCross(winger, opponents, mate => MathF.Abs(Geometry.AngleBetween(yaw, Geometry.YawOf(mate.Position - winger.Position))) < most) ?? _cross;
        }
        _cross ??= GameBall!.FindCross(winger, opponents);
        _crossIn = _markedIn = Time.Frame;
        _marked = _cross?.Receiver;
        if (_marked is not null) GameBall!.MarkTarget(_marked.Position);
        Scene.ReceiverSelector?.SetAnchor(_marked?.Controller?.SelectorTransform);
    }

    /// <summary>In front of the goal in a match, a swipe is no harder than a shot by key, or the ball would be past the goalkeeper before he could move.</summary>
    private Kick ByKey(in Kick swipe, SoccerPlayer shooter, Vector3 target)
    {
        var way = Vector3.Normalize((target - shooter.Position) with { Y = 0 });
        float distance = GameBall!.Movement.ClampMultDistance(Vector3.Distance(KeeperInTheWay(shooter)?.Position ?? target, shooter.Position));
        return swipe with { How = KickKind.Shot, Aim = (shooter.Position + way * distance) with { Y = GameBall.Movement.DefaultY } };
    }

    /// <summary>Whether he plays the ball with his head.</summary>
    private static bool IsHeader => GameBall!.Position.Y > BodyPose.Chin;

    /// <summary>A ball that is still moving is hard to hit well, unless he heads it at the right moment. From close range, that hardly matters.</summary>
    private static Kick Stray(SoccerPlayer shooter, in Kick shot)
    {
        float away = Vector3.Distance(shooter.Position, shooter.ParentTeam!.Goal), most = StrayTurn * Math.Max(1, away / CloseRange);
        var turn = Geometry.Yaw(shooter.DrawStray(shot.Aim!.Value - shooter.Position, most, shot.IsWellTimed));
        return shot with
        {
            Aim = Turned(shot.Aim!.Value),
            Target = shot.Target is { } target ? Turned(target) : null,
            Power = shot.Power + Chance.Range(-StrayPower, StrayPower),
        };

        Vector3 Turned(Vector3 point) => shooter.Position + Vector3.Transform(point - shooter.Position, turn);
    }

    /// <summary>
    /// In front of the goal in a match, marks where on the line a shot would cross it if the key were released now. A goalkeeper with the ball in his hands sees where
    /// his kick would land.
    /// </summary>
    public void MarkShot(float charged)
    {
        if (!PowerHand.IsInMatch || Footballer is not { HasBall: true } shooter) return;
        if (shooter.BallInHands)
        {
            var punt = Hands.Powers.Charge(Aimed(new(KickKind.Shot, null), shooter, shooter.Position, isFirstTime: false), charged);
            if (shooter.LandingOf(punt) is { } landing) GameBall!.MarkTarget(landing);
            return;
        }
        if (IsCross) MarkCross(shooter);
        if (!IsInRange || IsCross) return;
        // He may let go of the direction before the key.
        _meantWay = MeantWay ?? (Time.Frame - _shownIn <= 1 ? _shownWay : null);
        Mark(Aimed(new(KickKind.Shot, null), shooter, shooter.Position, isFirstTime: false));
        (_shownIn, _shownWay, _meantWay) = (Time.Frame, _meantWay, null);
    }

    /// <summary>Shoots where the user was aiming when he last saw the mark. If a tackle leaves him no time to charge the shot, the power bar shows that.</summary>
    public void ShootAsShown(in Kick shot)
    {
        if (Time.Frame - _shownIn <= 1) _meantWay = _shownWay;
        var order = IsLastChance(shoots: true) ? Hands.Powers.Hurry(shot) : shot;
        ShootBall(order);
        if (order != shot) Hands.PowerBooster?.ShowHurry(Player!, Hands.Powers.Good);
        else if (Hands.PowerBooster is { } booster) ShowCharged(booster.ShotPower);
        _meantWay = null;
    }

    /// <summary>
    /// In front of the goal in a match, the power bar shows for a moment whether the key was released in the green part, or the swipe was as fast as that. Before
    /// that, the shot is only weaker, which doesn't matter if nobody is in goal. If a tackle has blocked it and he tries again, the user has already read that.
    /// </summary>
    private void ShowCharged(float charged, bool isSwiped = false)
    {
        if (!PowerHand.IsInMatch || Footballer is not { } shooter) return;
        var good = Hands.Powers.Good;
        if (good.To == 0 && !Hands.Powers.IsTooFar) return;
        if (Hands.PowerBooster is { ShowsLastKick: true, Bar.IsBroken: true }) return;
        if (charged < good.From && KeeperInTheWay(shooter) is null) Hands.PowerBooster?.ShowPower(shooter, charged, good);
        else Hands.PowerBooster?.ShowShot(shooter, charged, good, isSwiped);
    }

    private static void Mark(in Kick shot)
    {
        if (shot.Target is { } target) GameBall!.MarkTarget(PitchSize.Inside(target, BeforeLine), isAim: true);
    }

    /// <summary>Where a shot would go now.</summary>
    public Vector3 AimOf(SoccerPlayer shooter) =>
        Aimed(new(KickKind.Shot, null), shooter, shooter.Position, isFirstTime: false).From(GameBall!.Position).Aim!.Value;

    /// <summary>Where the buffered shot would go from the place where he will meet the ball.</summary>
    public Vector3 FirstTimeAimOf(SoccerPlayer shooter, Vector3 meeting)
    {
        _meantWay = FirstTimeMeant;
        var shot = Aimed(new(KickKind.Shot, null), shooter, meeting, isFirstTime: true);
        _meantWay = null;
        return shot.From(meeting).Aim!.Value;
    }

    /// <summary>The power of the buffered shot if it has been charged this far.</summary>
    public static float FirstTimePowerOf(float charged) => Math.Min(OneTouchShotPower, PowerOf(charged));

    /// <summary>
    /// In a match, a player who has just won the ball may still face his own goal or a touchline. Unless the user steers aside, he shoots at the goal. He never kicks the
    /// ball back: a user who steers that way is still running after the opponent. Near the goal, any direction means a part of it.
    /// </summary>
    private Vector3 ShotLook(SoccerPlayer shooter)
    {
        var look = LookOf(shooter, shooter.Controller!);
        if (!Scene.Rules.ControlFollowsBall || Scene.Moment != Moment.Open) return look;
        var goal = shooter.ParentTeam!.Goal;
        if (MeantWay != null) return look.X * goal.X < 0 && !shooter.IsInRange ? look with { X = -look.X } : look;
        var toGoal = Vector3.Normalize((goal - shooter.Position) with { Y = 0 });
        return Vector3.Dot(look, toGoal) < AtGoal ? toGoal : look;
    }

    /// <param name="from">Where he will be when he shoots.</param>
    private Kick Aimed(in Kick shot, SoccerPlayer shooter, Vector3 from, bool isFirstTime)
    {
        var keeper = KeeperInTheWay(shooter);
        float height = GameBall!.Movement.DefaultY;
        bool isSetPiece = Scene.Moment is not (Moment.Open or Moment.Save or Moment.ThrowIn);
        if (isSetPiece && keeper is not null) return shot with { Aim = keeper.Position with { Y = height } };

        var look = ShotLook(shooter);
        var goal = keeper?.Position ?? GoalSpot(shooter);
        float distance = GameBall.Movement.ClampMultDistance(goal is { } known ? Vector3.Distance(known, from) : NoGoalDistance);
        var mouth = Hands.OtherTeam(shooter.ParentTeam)?.Branka;
        Vector3? target = null;
        if (isFirstTime && goal is { } spot)
        {
            var toGoal = Vector3.Normalize((spot - from) with { Y = 0 });
            // A goalkeeper who has come out next to him has left the goal open.
            if (mouth?.IsAhead(from, toGoal, 0) == false) toGoal = Vector3.Normalize((mouth.Straighten(from, mouth.BrankarSpot) - from) with { Y = 0 });
            // Only the corner is up to the user, who may be steering while his player still runs to the ball automatically.
            var corner = toGoal;
            // It may stray, so it never goes as close to the post as a prepared one.
            if (mouth != null && MeantWay is { } aim) (corner, target) = InGoal(mouth, from, aim, AimsBy(Scene.Rules.KeysAimBy), isWellTimed: false);
            // Otherwise, he shoots past the goalkeeper, but not so close to the post that he might miss. A header is slower, so it has to go closer to it.
            else if (mouth != null && Scene.Rules.ControlFollowsBall)
            {
                var beside = IsHeader ? mouth.PastKeeper(from) : (mouth.OpenSide(from) + mouth.BrankarSpot) / 2;
                corner = Vector3.Normalize((mouth.Straighten(from, OnSameSide(mouth, beside)) - from) with { Y = 0 });
            }
            // Close to the line, the two sides of the goal are far apart.
            if (Vector3.Dot(corner, toGoal) > AtGoal || (mouth != null && Scene.Rules.ControlFollowsBall && shooter.IsInRange)) look = corner;
            else (look, target) = (FirstTimeWay(toGoal, look, from), null);
        }
        else if (mouth != null && Vector3.Distance(mouth.BrankarSpot, from) < AimsWithin)
        {
            (look, target) = InGoal(mouth, from, look, AimsBy(Hands.AimsCoarsely ? Scene.Rules.KeysAimBy : Scene.Rules.SticksAimBy), shot.IsWellTimed);
        }
        return shot with { Aim = (from + look * distance) with { Y = height }, Target = target };
    }

    /// <summary>Near the goal, every shot in a match goes there, and the user only chooses the part of it.</summary>
    private float AimsBy(float usual) => Scene.Rules.ControlFollowsBall && IsInRange ? 180 : usual;

    /// <summary>Turns a direction to where in the goal it is meant, if it is off by no more than this many degrees.</summary>
    private (Vector3 Way, Vector3? Target) InGoal(Branka goal, Vector3 from, Vector3 way, float most, bool isWellTimed)
    {
        if (most == 0) return (way, null);
        bool isSteered = way == MeantWay, isCoarse = isSteered && Hands.AimsCoarsely;
        var pointed = isSteered && !isCoarse ? AsSeen(way, from) : way;
        if (goal.Meant(from, pointed, most, isCoarse) is not { } target) return (way, null);
        // Running up the wing, he looks at the near post, which the goalkeeper covers, and if he runs back, at neither. In a level, he may be turned to a target.
        if (Scene.Rules.ControlFollowsBall && (MeantWay == null || Vector3.Dot(way, goal.Forward) > RunsBack)) target = goal.PastKeeper(from);
        target = Placed(goal, OnSameSide(goal, target), isWellTimed);
        if (Scene.Rules.ControlFollowsBall) target = goal.Straighten(from, target);
        return (Vector3.Normalize((target - from) with { Y = 0 }), target);
    }

    /// <summary>
    /// In a match, a shot keeps to the side of the goal that the user has seen marked until he steers elsewhere. Otherwise, it would change whenever the goalkeeper crosses
    /// his line of sight, just as the user lets go of the key.
    /// </summary>
    private Vector3 OnSameSide(Branka goal, Vector3 target)
    {
        if (!Scene.Rules.ControlFollowsBall) return target;
        float middle = goal.BrankarSpot.Z, off = target.Z - middle;
        bool isSame = Time.Now - _corner.At < KeepsCorner && (MeantWay is not { } way || (_corner.Way is { } last && Vector3.Dot(way, last) > SameAim));
        _corner = isSame ? _corner with { At = Time.Now } : (off, MeantWay, Time.Now);
        return target with { Z = middle + MathF.CopySign(off, _corner.Side) };
    }

    /// <summary>
    /// First-time shots go towards the goal. With the goal behind him, the player hooks the ball sideways, never towards his own goal.
    /// </summary>
    private static Vector3 FirstTimeWay(Vector3 toGoal, Vector3 look, Vector3 from)
    {
        // When he looks at a ball coming from the wing, the goal is at his shoulder, not yet behind him.
        const float straight = 0.2f, shoulder = -0.6f;
        float ahead = Vector3.Dot(toGoal, look);
        if (ahead >= shoulder) return toGoal;
        var aside = look - toGoal * ahead;
        return aside.Length() > straight ? Vector3.Normalize(aside) : new(0, 0, from.Z < 0 ? -1 : 1);
    }

    /// <summary>Where a shot at this place between the posts goes: in a match, closer to the middle if he is hurried.</summary>
    public static Vector3 Placed(Branka goal, Vector3 target, bool isWellTimed)
    {
        float off = (isWellTimed ? WellPlaced : 1) * (target.Z - goal.BrankarSpot.Z);
        if (Scene.Rules.ControlFollowsBall && Scene.ControlledPlayer is SoccerPlayer shooter)
        {
            float inwards = Hurried * shooter.Haste * Vector3.Distance(target, shooter.Position);
            off -= MathF.CopySign(Math.Min(MathF.Abs(off), inwards), off);
        }
        return target with { Z = goal.BrankarSpot.Z + off };
    }

    public SoccerPlayer? KeeperInTheWay(SoccerPlayer shooter) =>
        Scene.SetPiece is { Kind: Moment.Penalty } piece ? Stadium.Instance?.Branka(piece.Side).Brankar : Hands.OtherTeam(shooter.ParentTeam)?.Brankar;

    private Vector3? GoalSpot(SoccerPlayer shooter)
    {
        if (Stadium.Instance is not { } stadium
            || (Scene.SetPiece is { Kind: Moment.Corner } corner ? corner.Side : Hands.OtherTeam(shooter.ParentTeam)?.FieldSide) is not { } side)
        {
            return null;
        }
        return stadium.Branka(side).BrankarSpot;
    }
}
