using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Input without the ball: chasing it, and switching players.</summary>
internal sealed class ChaseHand(PlayerInputManager hands) : Hand(hands)
{
    /// <summary>How many seconds after a tap or a swipe he may still slide. Any later, a slide that was drawn across the opponent looks like a mistake.</summary>
    private const float SlideWaits = 0.6f, SwipeWaits = 0.3f;
    /// <summary>How many seconds after the user has pressed the key a player who is still stumbling may lunge.</summary>
    private const float LungeWaits = 0.5f;
    private const float SameWish = 0.4f;
    /// <summary>How much better placed a team-mate must be, in seconds, to take over automatically.</summary>
    private const float MuchBetter = 1;
    /// <summary>A high ball of the opponents that still flies for this many seconds leaves time to react to another player.</summary>
    private const float LongFlight = 0.8f;
    /// <summary>For this many seconds, it may still hit someone next to the kicker.</summary>
    private const float LeavesKicker = 0.15f;
    /// <summary>How long the user keeps a player whom he has just chosen, been given or steered before a better placed one may take over.</summary>
    private const float Settles = 1;
    /// <summary>How long he keeps the player whom he has after pressing the key to switch, or clicking him.</summary>
    private const float Keeps = 1.5f;
    /// <summary>The same if his team has just lost the ball: then he is lost himself until he has a player near it.</summary>
    private const float Lasts = 0.5f;
    /// <summary>Seconds in which people can't react to a player they have just been given.</summary>
    private const float Reacts = 0.35f;
    /// <summary>How many seconds the user is alert after pressing the key. Pressing it three times within the second time is only mashing.</summary>
    private const float FreshFor = 0.5f, Mashes = 1;
    /// <summary>The cosine of the smallest angle at which he steers away from the ball.</summary>
    private const float AwayFromBall = -0.5f;
    /// <summary>The same when the ball comes loose.</summary>
    private const float Better = 0.4f;
    /// <summary>How many seconds before a team-mate has a loose ball the user can be given him.</summary>
    private const float RollsSoon = 1;
    /// <summary>A player this close to the opponent who has the ball usually stays the user's.</summary>
    private const float NearCarrier = 15;
    /// <summary>A player farther from the ball than this has nothing more to do with it.</summary>
    private const float OutOfPlay = 45;

    /// <summary>Pressing the key again within this time, in seconds, goes on to the next best player.</summary>
    private const float SameSearch = 0.5f;
    /// <summary>
    /// How many seconds later a team-mate would be there whom nobody expects: than the best one, than the player whom the user has, and than one who has been
    /// left behind, by an opponent or a long ball.
    /// </summary>
    private const float TooLate = 1.5f, MuchLater = 3, LaterThanBeaten = 4;
    /// <summary>How many seconds later than the best one a player may be there and still stay the user's at a long ball, or if he is steered at the ball.</summary>
    private const float Later = 2;
    /// <summary>How close to the ball a team-mate has to be, compared with the player with whom the user is after it, for nobody to wonder why control changes.</summary>
    private const float ClearlyCloser = 0.75f;
    /// <summary>How many seconds later than the player whom the user has another one may be there and still be just as useful.</summary>
    private const float AsUseful = 1;
    /// <summary>How many seconds later than the best one a team-mate may be there if the user steers towards him.</summary>
    private const float NearlySame = 0.8f;
    /// <summary>
    /// One who is this many seconds from the dribbler can tackle him at once, even from behind. So can one who is there this much sooner than anyone in the
    /// dribbler's way.
    /// </summary>
    private const float AtOnce = 1, MuchSooner = 1;
    /// <summary>How fast a dribbler has to run towards the goal for nobody behind him to catch him soon.</summary>
    private const float Outruns = 8;
    /// <summary>A receiver counts as a dribbler if the ball reaches him within this many seconds.</summary>
    private const float ArrivesSoon = 0.25f;
    /// <summary>A player this close to the ball is next to it.</summary>
    private const float NextToBall = 12;
    /// <summary>A player is beside a dribbler if he is this close to him, and no farther back than this.</summary>
    private const float ArmsLength = 5, HalfStep = 2;
    /// <summary>Up to this many degrees off the ball, the user is steering towards it, and not towards a team-mate.</summary>
    private const float AtBall = 30, AtMate = 45;

    /// <summary>How close opponents have to be for a player who has won the ball to get away from them automatically.</summary>
    private const float ShieldsFrom = 8;
    /// <summary>
    /// For how many seconds he runs, and until when he then keeps the ball away from them at this pace if the user still holds the key. Nobody should run down the
    /// clock like that.
    /// </summary>
    private const float GetsAway = 0.6f, Shields = 0.9f, Strolls = 0.75f;
    /// <summary>How much he still gets away towards his own goal or a touchline this close, compared with the other directions, and how strongly he prefers the middle.</summary>
    private const float Retreats = 0.2f, NearLine = 25, Infield = 0.05f;
    /// <summary>This close to his own goal, he doesn't get away towards it at all.</summary>
    private const float NearOwnGoal = 60;
    /// <summary>How strongly he is drawn to the opponents' goal if the user plays by pointing at the pitch.</summary>
    private const float Onwards = 0.1f;
    /// <summary>
    /// For how many seconds he then avoids opponents, and at what pace he later lets them come. Otherwise, a user who does nothing at all could run down the clock.
    /// </summary>
    private const float Dodges = 1.5f, Ambles = 0.4f;

    /// <summary>How many seconds before a high ball lands, and how close to that place, a player automatically stands under it.</summary>
    private const float DropsSoon = 1.8f, UnderIt = 8;
    /// <summary>How close if he is steered there, and if the user only holds the key for sprints. The opponent is running there as fast as he can.</summary>
    private const float SteeredUnderIt = 16, SprintsUnderIt = 30;
    /// <summary>How close he has to be for the stick to mean nothing else any more, and from farther away, the cosine of the largest angle at which it leads there.</summary>
    private const float RightUnderIt = 2, TowardsIt = 0.5f;

    /// <summary>How many seconds before he is this close to a dribbler who comes towards him he stops sprinting.</summary>
    private const float SlowsDownFor = 0.6f, NextToHim = 7;
    /// <summary>The cosine of the largest angle at which he is in the dribbler's way.</summary>
    private const float AheadOfHim = 0.5f;

    /// <summary>How many seconds ahead of a dribbler he aims while he can't tackle him.</summary>
    private const float RunsAhead = 0.5f;

    private readonly List<SoccerPlayer> _tried = [];
    private float _changed = -Keeps;
    private BallOwner? _opponent, _lastTouch, _current, _before;
    private Vector3? _theirPlace;
    /// <summary>The frame, the owner of the ball and the user's team for which it was worked out.</summary>
    private (int Frame, BallOwner? Owner, Team? Team) _theirPlaceOf = (-1, null, null);
    private bool _goesOn, _takesBall, _runs, _hasStruck, _isLost, _hadBall;
    /// <summary>Whether he was already running for the loose ball when the user got him. He runs on until he is steered, or someone has it.</summary>
    private bool _runsOn;
    /// <summary>Whether control has passed to another player by itself since the opponents' last kick.</summary>
    private bool _hasPassed;
    /// <summary>Whether he slides even if the ball is still out of reach.</summary>
    private bool _slidesAnyway;
    /// <summary>Whether he slides in the end even if he can't reach the ball. Otherwise, next to an opponent, it would look as if the key did nothing.</summary>
    private bool _slidesInVain;
    private float _offeredSlide = -Reacts, _slideWished = -SlideWaits, _lungeWished = -LungeWaits, _leftOff = -SameWish;
    /// <summary>The user keeps a player who is this close to the lost ball.</summary>
    private float _keepsWithin;
    private int _chasedIn = -2;
    /// <summary>When he last went for a high ball next to him.</summary>
    private float _challenged = -Reacts;
    private float _given = -Settles, _steered = -Settles, _ordered = -Mashes, _orderedBefore = -Mashes, _won;
    private bool _mashes, _sawChance;
    /// <summary>Whether the user has done nothing new since his player won the ball.</summary>
    private bool _keepsBall;
    /// <summary>
    /// Whether the user has only held the same key, button or finger since his team last got the ball, even if it has lost it again. Otherwise, it would be enough to
    /// hold it for the whole match.
    /// </summary>
    private bool _holdsOn;

    /// <summary>Whether the user is after the ball right now.</summary>
    public bool IsOn => Time.Frame - _chasedIn <= 1;
    /// <summary>
    /// Whether the user does more than keep the key pressed: he has only just pressed it, or steers, and not away from the ball. With a mouse or a finger,
    /// he can't do more, but he has to press again once his team has had the ball.
    /// </summary>
    public bool IsAlert => (!Hands.IsByKeys && !_holdsOn) || IsTimed
        || (Hands.Heading is { } way && GameBall is { } ball && Vector3.Dot(way, Vector3.Normalize(ball.Position - Player!.Position)) > AwayFromBall);

    /// <summary>Whether the user can still press to choose the moment of the tackle, even if he holds the key or the mouse button.</summary>
    public bool AwaitsPress => !Kicks.IsDecided;

    /// <summary>Whether the user has ordered a slide, or may be about to. Until his player begins it, he doesn't lunge by himself.</summary>
    public bool AwaitsSlide => Hands.Buttons.MayMeanSlide || Time.Now - _slideWished < SlideWaits;

    /// <summary>Whether the user has only just pressed the key, and not several times in a row.</summary>
    public bool IsTimed => !_mashes && Time.Now - _ordered < FreshFor;

    /// <summary>The same, while the ring under his player was lit.</summary>
    public bool HasTakenChance => IsTimed && _sawChance;

    /// <summary>Whether pressing the key now would win an opponent's ball. Nobody wins it by mashing, and a lunge that is already on its way can't be timed again.</summary>
    public bool HasChance => CanChase && Footballer is { CanWinBall: true, IsAboutToLunge: false } && Time.Now - _orderedBefore >= Mashes;

    /// <summary>Chases the ball, whichever opponent has it, until his team has it or the user does something else.</summary>
    /// <param name="isTap">Whether the user has tapped an opponent. Next to him, that means a tackle now.</param>
    public void Begin(bool isTap = false)
    {
        Hands.Joystick?.Forget();
        CallBetter(IsLostLongBall);
        (_goesOn, _holdsOn) = (true, false);
        if (!isTap) return;
        // He may already be chasing him, but this is a new order.
        _chasedIn = -2;
        if (Chase()) Tackle();
    }

    /// <summary>
    /// Switches to a team-mate who is much better placed to win the ball, as soon as the camera shows him. It will soon show where a long ball lands.
    /// </summary>
    private void CallBetter(bool isLong)
    {
        if (!Scene.Rules.ControlFollowsBall || (IsSettling && !isLong) || (Kicks.IsDecided && Kicks.MayWin)) return;
        if (GameBall is not { } ball || Footballer is not { } player || IsTheirShot(ball)) return;
        // It does so only once for each kick, unless the user is after an opponent who has got the ball far away from him.
        if (_hasPassed && !(IsOn && ball.HasOwner && Away(ball, player) >= NearCarrier)) return;
        // Otherwise, holding the key would be enough to cut out one pass after another. A long ball may also fly right over him.
        if (IsOn && !isLong ? IsFlying(ball) : Away(ball, player) < NearCarrier && !(isLong && ball.FlightTime > Reacts)) return;
        if (Best is not { } best || Team.DelayOf(ball, best) + MuchBetter >= Team.DelayOf(ball, player) || !(isLong || Sees(best))) return;
        // A player right behind the dribbler stays his until another is closer. With a mouse, he can't steer the last one either, but he has seen whom he clicked, and with
        // whom he has begun the chase.
        if (ball.HasOwner && Away(ball, player) is var away && (Hands.IsByKeys || Time.Now - _ordered < Settles
            ? away < NearCarrier && away < Away(ball, best)
            : away < NextToBall && HasChosen)) return;
        HandOver(best);
    }

    /// <summary>Whether the opponents have kicked the ball high and far, so that the user's player may have nothing more to do with it.</summary>
    private bool IsLongBall => Scene is { Moment: Moment.Open, PlayRuns: true }
        && GameBall is { IsHigh: true, CanBeFocused: false, SecondsToLand: > LongFlight, PreviousOwner.ParentTeam.IsPlayerControlled: false };

    /// <summary>The same, unless he won't be there much later than the best placed one.</summary>
    private bool IsLostLongBall
    {
        get
        {
            if (!IsLongBall || GameBall is not { FlightTime: > LeavesKicker } ball || Footballer is not { ParentTeam: { } team } player) return false;
            return team.BestPlaced(ball) is { } best && Team.DelayOf(ball, best) + Later < Team.DelayOf(ball, player);
        }
    }

    /// <summary>Whether an opponent has shot. Nobody can tell yet who will be closest to the ball if it doesn't go in.</summary>
    private static bool IsTheirShot(Ball ball) => ball is { HasOwner: false, IsPassed: false, CanBeFocused: false, WasReflected: false, WasParried: false, StruckFrame: null }
        && ball.PreviousOwner is { Type: FieldObjectType.FieldPlayer, ParentTeam.IsPlayerControlled: false };

    /// <summary>Whether the user has only just been given his player, or chosen him, so that he would be confused by yet another one.</summary>
    private bool IsSettling => Time.Now - _given < Settles;

    private static float Away(Ball ball, BallOwner player) => Apart(ball.Position, player);

    private static float Apart(Vector3 place, BallOwner player) => ((player.Position - place) with { Y = 0 }).Length();

    /// <summary>Whether the ball is rolling slowly, and nobody has it.</summary>
    private static bool IsAnyones => GameBall is { HasOwner: false, CanBeFocused: true, Speed: < Ball.Pace };

    private static bool IsFlying(Ball ball) => ball is { HasOwner: false, CanBeFocused: false, IsMoving: true };

    public void End()
    {
        if (_goesOn)
        {
            Rest();
            _leftOff = Time.Now;
        }
        CurrentController?.Indicators?.ShowChance(false);
        _goesOn = _takesBall = false;
    }

    /// <summary>Goes on with a chase that ended with the touch that is being interpreted.</summary>
    public void Resume()
    {
        if (Time.Now - _leftOff < SameWish) Begin();
    }

    public void GoOn()
    {
        bool hasLooked = FollowLostBall();
        CurrentController?.Indicators?.ShowChance(HasChance);
        if (MaySlide) _offeredSlide = Time.Now;
        if ((IsOn || IsUnderBall) && GameBall is { IsHigh: true } high && Away(high, Player!) < NextToBall) _challenged = Time.Now;
        _runsOn &= Hands.Heading == null;
        // If a kick is already buffered, the user is steering to aim it.
        _takesBall = (Kicks.IsWinning && (_takesBall || (Kicks.IsDecided && CurrentController is { IsLockedOnBall: false }))) || IsLeftToHim || _runsOn;
        if (Time.Now - _slideWished is var waited and < SlideWaits && (CanSlide || (_slidesAnyway && SlidesAtBall) || (_slidesInVain && waited >= SwipeWaits && CurrentController!.CanTackle)))
        {
            SlideNow();
        }
        else if ((_goesOn || _takesBall || WishesLunge) && CanChase)
        {
            if (Chase() && WishesLunge && CanTackle) Tackle();
        }
        else if (IsUnderBall) CurrentController!.MeetFlight();
        else if (IsOutOfReach) LeaveFallen();
        if (_runs && !IsOn && Player is { IsFocusing: false }) Halt();
        if (Hands.Heading != null)
        {
            _steered = Time.Now;
            // His team had sent him. A sprint that the user hasn't asked for would never tire him, and he would be too fast for a tackle.
            if (!IsOn && !HasBall && !Hands.Buttons.HoldsSprint && CurrentController is { IsSprinting: true, IsLockedOnBall: false } runner) runner.UpdateSprint(false);
        }
        if (!hasLooked && IsLostLongBall is var isLong && (isLong || IsLeftToTeam)) CallBetter(isLong);
        FollowLooseBall();
        _holdsOn &= StillHolds && Hands.Heading == null;
        _keepsBall &= Hands.Heading == null && Time.Now - _won is var since
            && (PointsOnly || (Hands.IsByKeys && since < GetsAway) || (StillHolds && since < Shields));
        // A sprint is an order, too.
        if (PointsOnly && Hands.Buttons.HoldsSprint) _won = Time.Now;
        else if (_keepsBall) Carry();
    }

    /// <summary>Whether the user only points at the pitch. One who also steers with keys stops his player by letting go of them.</summary>
    private bool PointsOnly => Hands.PointsAtPitch && !Hands.IsByKeys;

    /// <summary>Whether the user still holds the key, button or finger with which he has won the ball.</summary>
    private bool StillHolds => !Input.AnyPressed && (Input.IsDown(PlayKeys.Shoot) || Hands.ShootButton.IsPressed || Input.Touches.Length > 0);

    /// <summary>
    /// The user has done nothing new since his player won the ball, and may still hold the key or button that has won it. His player dribbles away from the
    /// opponents, aside rather than on towards his own goal or out of play. Nobody can steer and point at a team-mate with the same mouse or finger, so he
    /// then carries the ball on towards the opponents' goal.
    /// </summary>
    private void Carry()
    {
        if (Hands.Aim != null || !Scene.Rules.ControlFollowsBall || Scene is not { PlayRuns: true, Moment: Moment.Open }) return;
        if (!IsFieldPlayer || !CanMove || Footballer is not { HasBall: true } player || Hands.OtherTeam(player.ParentTeam) is not { } opponents) return;
        var way = Vector3.Zero;
        float pace = Time.Now - _won < GetsAway ? 1 : Strolls;
        bool isLeftAlone = PointsOnly && Time.Now - _won > (_holdsOn ? Shields : Dodges);
        if (isLeftAlone && _holdsOn) pace = Ambles;
        // A trick takes him past them.
        if (player.Controller is not { IsSpecialMove: true })
        {
            foreach (var opponent in opponents.Players)
            {
                if (opponent is null) continue;
                var apart = (player.Position - opponent.Position) with { Y = 0 };
                if (apart.Length() is not (> 0 and < ShieldsFrom and var distance)) continue;
                if (isLeftAlone) pace = Ambles;
                else way += apart / (distance * distance);
            }
        }
        if (way == default && !PointsOnly) return;
        var goal = player.ParentTeam!.Goal;
        float middle = player.Position.Z > 0 ? -1 : 1;
        if (way.X * goal.X < 0) way.X *= Vector3.Distance(player.Position, -goal) < NearOwnGoal ? 0 : Retreats;
        if (way.Z * middle < 0 && PitchSize.TouchLine - MathF.Abs(player.Position.Z) < NearLine) way.Z *= Retreats;
        way += PointsOnly ? Onwards * Vector3.Normalize((goal - player.Position) with { Y = 0 }) : middle * Infield * Vector3.UnitZ;
        CurrentController!.InputRunTowards(Vector3.Normalize(way) * pace, allowSprint: false);
    }

    /// <summary>
    /// The user is after the ball, whichever of his players wins it, or he isn't steering any of them, or the ball is anyone's. One who is lunging for the ball
    /// stays his, and so does one who waits for a pass.
    /// </summary>
    private bool IsLeftToTeam => (IsOn || Time.Now - _steered > Settles || IsAnyones)
        && Scene is { Moment: Moment.Open, PlayRuns: true } && !BallIsSafe && !IsOwnKick
        && CurrentController is { CanTackle: true, IsLockedOnBall: false } && GameBall?.Owner is not { ParentTeam.IsPlayerControlled: true };

    /// <summary>
    /// The user's team has lost the ball: an opponent has robbed it or stopped its kick, or a shot has hit the frame of the goal. The shooter or the player who
    /// was to get the kick may be far away now, and one who was robbed by a slide is on the ground. The opponents may also have passed far away from him.
    /// Returns whether it has looked for the best placed player.
    /// </summary>
    private bool FollowLostBall()
    {
        var last = GameBall?.Owner ?? GameBall?.PreviousOwner;
        bool isTheirs = last is { ParentTeam.IsPlayerControlled: false }, hasStruck = GameBall?.StruckFrame != null;
        bool comesBack = _lastTouch is { ParentTeam.IsPlayerControlled: true } && (isTheirs || (hasStruck && !_hasStruck));
        if (comesBack && GameBall is { HasOwner: false }) (_isLost, _keepsWithin) = (true, 0);
        (_lastTouch, _hasStruck) = (last, hasStruck);
        // At a restart, the taker stays the user's: nobody else can put the ball back into play.
        if (Scene is not { Moment: Moment.Open, PlayRuns: true }) _isLost = false;
        if (!_isLost || !Scene.Rules.ControlFollowsBall || GameBall is not { } ball || Footballer is not { } player) return false;
        var best = Best;
        _isLost = best is not null && !BallIsSafe && Away(ball, player) >= _keepsWithin && Team.DelayOf(ball, best) + MuchBetter < Team.DelayOf(ball, player);
        if (!_isLost) return true;
        // After a pass between opponents, control changes no sooner than usual. Otherwise, the user may still be looking at the one whom he has just left.
        if (_keepsWithin == OutOfPlay ? (IsLongBall ? !IsLostLongBall : IsSettling) || _hasPassed : Time.Now - _given < Lasts && best != _before) return true;
        HandOver(best!);
        return true;
    }

    /// <summary>
    /// A loose ball rolls to a team-mate: the user gets him while the ball is still on its way, and not only once he has it, so that nobody takes it from under
    /// his feet. He runs to it automatically unless the user steers him elsewhere.
    /// </summary>
    private void FollowLooseBall()
    {
        if (!Scene.Rules.ControlFollowsBall || Scene is not { Moment: Moment.Open, PlayRuns: true }) return;
        if (GameBall is not { HasOwner: false, CanBeFocused: true } ball || KickHand.IsTheirPass || Footballer is not { IsPasee: false } player) return;
        if (Kicks.FirstOfTeam is not { } mate || mate == player || Team.SecondsToTake(ball, mate) is var seconds && seconds > RollsSoon) return;
        if (seconds + Better > Team.SecondsToTake(ball, player)) return;
        if (HandOver(mate)) _takesBall = true;
    }

    /// <summary>Called when a player gets the ball, or when it comes loose.</summary>
    public void OnBallOwnerChanged(BallOwner? owner)
    {
        (_lungeWished, _runsOn) = (-LungeWaits, false);
        if (owner is not { ParentTeam: { } team })
        {
            _hasPassed = false;
            return;
        }
        _isLost = !team.IsPlayerControlled;
        _holdsOn |= !_isLost;
        // A user who points at the pitch can't steer the receiver of a pass either.
        if (!_isLost && (!_hadBall || PointsOnly)) (_keepsBall, _won) = (true, Time.Now);
        _keepsBall &= !_isLost;
        if (_isLost) _keepsWithin = _hadBall ? NearCarrier : OutOfPlay;
        _hadBall = team.IsPlayerControlled;
    }

    /// <summary>
    /// The ball is rolling slowly, or has just been parried or blocked next to him, and the user isn't steering. His player gets it automatically if he is the nearest,
    /// because team-mates would have to come from farther away.
    /// </summary>
    private bool IsLeftToHim => Scene.Rules.ControlFollowsBall && Hands.Heading == null && Hands.Aim == null
        && CurrentController is { Type: FieldObjectType.FieldPlayer, IsLockedOnBall: false }
        && GameBall is { HasOwner: false } ball && Footballer is { IsRobbed: false, ParentTeam: { } team } player
        && (ball is { CanBeFocused: true, Speed: < Ball.Pace } || ((ball.WasParried || ball.WasReflected) && Away(ball, player) < NextToBall))
        && (team.FirstAt(ball, player) is not { } mate || Team.SecondsTo(ball, player) < Team.SecondsTo(ball, mate) + AiTestTeam.PrecedenceIfLoose)
        && (Hands.OtherTeam(team)?.Branka is not { } goal || !ball.IsBoundFor(goal));

    /// <summary>
    /// Whether a high ball is about to land next to the user's player, who isn't steered away from it. He then stands right under it automatically: nobody can
    /// steer so exactly, and at full speed he would run past it. If a kick is already waiting for the ball, the user only steers to aim it.
    /// </summary>
    public bool IsUnderBall
    {
        get
        {
            if (!Scene.Rules.ControlFollowsBall || !IsFieldPlayer || Scene is not { PlayRuns: true, Moment: Moment.Open }) return false;
            if (CurrentController is not { IsLockedOnBall: false } || (GameBall?.TheirMeeting ?? OurDrop) is not { Seconds: < DropsSoon } meeting) return false;
            var way = (meeting.Place - Player!.Position) with { Y = 0 };
            float away = way.Length();
            if (Kicks.IsDecided) return away < SteeredUnderIt;
            if (away < RightUnderIt || Hands.Heading is not { } heading) return away < (Hands.Buttons.MeansSprint ? SprintsUnderIt : UnderIt);
            return away < SteeredUnderIt && Vector3.Dot(heading, way) > TowardsIt * away;
        }
    }

    /// <summary>Where a high ball of his own team drops to his head.</summary>
    private static (Vector3 Place, float Seconds)? OurDrop => GameBall is { IsHigh: true } ball ? ball.DropsTo(Ball.Crown) : null;

    /// <summary>Another player has the ball now, so there is no reason to run on to where he would have reached it.</summary>
    private void Halt()
    {
        _runs = false;
        if (!HasBall && CurrentController is NewPlayerController { Destination: not null, IsLockedOnBall: false } runner) runner.StopCharacter(stopNav: false, force: false);
    }

    /// <summary>
    /// Slides for the ball. If that is too early, the dribbler gets away. A player who is still getting up from a tackle slides as soon as he can, and one who
    /// has the ball beside or behind him first gets a moment to turn.
    /// </summary>
    /// <param name="isOffered">Whether he could slide when the user pressed the key, or decided to. The opponent may have passed since.</param>
    public void Slide(bool isOffered)
    {
        if (MaySlide || (isOffered && IsFieldPlayer && CurrentController!.CanTackle && !MineHasBall && !BallIsSafe))
        {
            SlideNow();
            return;
        }
        bool isNear = Away(GameBall!, Player!) < SoccerPlayer.SlidesFrom;
        // A user who already chases an opponent from farther off only wanted to run faster.
        if (IsOn && GameBall!.HasOwner && !isNear) return;
        (_slideWished, _slidesAnyway, _slidesInVain) = (Time.Now, true, CanTackle && isNear);
    }

    /// <summary>The user has pressed something else, so he no longer means a slide that his player hasn't begun.</summary>
    public void ForgetSlide() => _slideWished = -SlideWaits;

    /// <summary>Whether he would slide at once.</summary>
    public bool MaySlide => CanSlide || SlidesAtBall;

    /// <summary>The same, or whether he would have until so recently that the user couldn't react.</summary>
    public bool OffersSlide => MaySlide || Time.Now - _offeredSlide < Reacts;

    private void SlideNow()
    {
        ForgetSlide();
        Footballer?.TacklePlayer(slide: true);
    }

    /// <summary>Whether the ball is so close ahead of him that a slide is meant for it, even if he won't reach it.</summary>
    public bool SlidesAtBall => CanTackle && IsAhead(GameBall!.Position - Player!.Position);

    private bool IsAhead(Vector3 way) => way.Length() < SoccerPlayer.SlidesFrom && Vector3.Dot(way, Player!.Object.Forward) > 0;

    /// <summary>Slides after a swipe as soon as the ball is within reach, or not at all. After a tackle that has missed, he slides as soon as he can.</summary>
    public void SlideSoon(bool isBusy) => (_slideWished, _slidesAnyway, _slidesInVain) = isBusy ? (Time.Now, true, false) : (Time.Now - SlideWaits + SwipeWaits, false, false);

    /// <summary>Whether the user has tapped the key or the dribbler while his player was still stumbling.</summary>
    private bool WishesLunge => Time.Now - _lungeWished < LungeWaits;

    /// <summary>The user has only tapped the key or the dribbler, so he means a tackle now, or as soon as his player is back on his feet.</summary>
    public void Tackle()
    {
        _lungeWished = CanTackle || GameBall is not { HasOwner: true } ? -LungeWaits : Time.Now;
        if (CanTackle) LungeSoon(isTap: true);
    }

    private void LungeSoon(bool isTap)
    {
        _sawChance = Footballer is { CanWinBall: true } or { TakesChance: true } || (_sawChance && isTap);
        Footballer?.LungeSoon(isTap);
    }

    /// <summary>Chases the ball, or the opponent who has it. Returns whether there was a reason to.</summary>
    /// <param name="isHeld">Whether the user holds the mouse or a finger on the pitch. Between two clicks on opponents, that isn't mashing.</param>
    public bool Chase(bool isHeld = false)
    {
        // Otherwise, each tackle would only cost him the ball for half a second.
        if (_holdsOn && Footballer is { IsRobbed: true }) return false;
        if (!GoAfterBall()) return false;
        if (!IsOn && !_holdsOn)
        {
            _mashes = !isHeld && Time.Now - _orderedBefore < Mashes;
            if (!isHeld) _orderedBefore = _ordered;
            _ordered = Time.Now;
            if (!_mashes) Footballer?.SurpriseCarrier();
            LungeSoon(isTap: false);
        }
        _chasedIn = Time.Frame;
        LeaveFallen();
        return true;
    }

    /// <summary>Whether the opponents have played the ball so far away that a player on the ground has nothing more to do with it.</summary>
    private bool IsOutOfReach => Scene is { Moment: Moment.Open, PlayRuns: true } && !BallIsSafe && GameBall is { } ball && Player is { } player
        && (ball.Owner ?? ball.PreviousOwner) is { ParentTeam.IsPlayerControlled: false } && !IsTheirShot(ball) && Away(ball, player) >= NearCarrier;

    /// <summary>A player who has slid past the ball stays on the ground for a while, so a team-mate continues the chase, unless he would be even later.</summary>
    private void LeaveFallen()
    {
        if (!Scene.Rules.ControlFollowsBall || Footballer is not { IsLocked: false, Controller.IsDown: true, ParentTeam: { } team } player) return;
        if (team.BestPlaced(GameBall!) is { } mate && Team.DelayOf(GameBall!, mate) < Team.DelayAfterSlide(GameBall!, player)) HandOver(mate);
    }

    /// <summary>
    /// Lets a team-mate continue the chase, unless the user is steering his player at the ball, or would lose one who is in the opponents' way for one whom they have
    /// left behind. A player whom he has only just chosen also stays his, except if a long ball takes play far away from him. Returns whether it does.
    /// </summary>
    private bool HandOver(SoccerPlayer mate)
    {
        if (Footballer is { Controller.IsDown: false } player && GameBall is { } ball)
        {
            float later = Team.DelayOf(ball, player) - Team.DelayOf(ball, mate);
            if (HasChosen && Time.Now - _changed < Keeps && !(IsLongBall && later > LaterThanBeaten)) return false;
            if (IsSteeredAtBall && (ball.HasOwner || later < Later)) return false;
            if (IsCloserToLooseBall(ball, player, mate)) return false;
            if (TheirPlace is { } place && !Team.IsLeftBehind(player, place) && Team.IsLeftBehind(mate, place)) return false;
        }
        bool goesOn = _goesOn;
        SwitchTo(mate);
        (_goesOn, _hasPassed) = (goesOn, true);
        return true;
    }

    /// <summary>
    /// Whether a loose ball that the user's team will get is still closer to his player than to this team-mate. It may be rolling away from him, but until it is
    /// closer to the other one, nobody expects to get him. While the user is after it himself, that also goes for an opponents' pass along the ground.
    /// </summary>
    private bool IsCloserToLooseBall(Ball ball, SoccerPlayer player, SoccerPlayer mate)
    {
        bool isAfterIt = IsOn || IsSteeredAtBall;
        return ball is { HasOwner: false, CanBeFocused: true } && (isAfterIt || TheirPlace is null)
            && Away(ball, player) * (isAfterIt ? ClearlyCloser : 1) <= Away(ball, mate);
    }

    /// <summary>Whether the user is steering his player towards the ball, or to where the opponents will have it.</summary>
    private bool IsSteeredAtBall => Hands.Heading is { } way && Footballer is { } player && Beside(player, way, TheirPlace ?? GameBall!.Position) < AtMate;

    /// <summary>Where the opponents have the ball, or will have it before any of his team; otherwise null.</summary>
    private Vector3? TheirPlace
    {
        get
        {
            // The ball may also change hands within a frame.
            var key = (Time.Frame, GameBall?.Owner, Player?.ParentTeam);
            if (_theirPlaceOf != key) (_theirPlace, _theirPlaceOf) = (FindTheirPlace(), key);
            return _theirPlace;
        }
    }

    private Vector3? FindTheirPlace() => GameBall is not { } ball || BallIsSafe ? null
        : ball.Owner is { } owner ? (owner.ParentTeam!.IsPlayerControlled ? null : ball.Position)
        : Kicks.FirstOfTeam is null ? Hands.OtherTeam(Player?.ParentTeam)?.PlaceToTake(ball)
        : null;

    /// <summary>The player with whom the user can best win the ball. One who is in the opponents' way is only left for another one who is.</summary>
    private SoccerPlayer? Best => GameBall is not { } ball || Footballer is not { ParentTeam: { } team } player ? null
        : TheirPlace is { } place && !Team.IsLeftBehind(player, place) ? team.BestPlaced(ball, place)
        : team.BestPlaced(ball);

    /// <summary>Called when the user controls another player.</summary>
    public void OnPlayerSwitched()
    {
        (_given, _runs, _slideWished, _offeredSlide) = (Time.Now, false, -SlideWaits, -Reacts);
        (_lungeWished, _runsOn) = (-LungeWaits, Footballer is { ChasesBall: true } && GameBall is { HasOwner: false });
        if (Player != _current) (_before, _current) = (_current, Player);
    }

    /// <summary>Runs to the ball for as long as it isn't clear whether the user means to chase it. Returns false if there is nothing to run after.</summary>
    public bool GoAfterBall()
    {
        if (GameBall == null) return false;
        if (GameBall.HasOwner)
        {
            if (BallIsSafe || Scene.Moment == Moment.Corner) return false;
            TacklePlayer();
            return true;
        }
        // In a level, the ball that he has kicked was the only one.
        bool isOver = IsOwnKick && !_goesOn && !Scene.Rules.ControlFollowsBall;
        if (IsFlying(GameBall) && (isOver || GameBall.PreviousOwner == null)) return false;
        RunAfter(GameBall);
        return true;
    }

    private void TacklePlayer()
    {
        if (GameBall!.Owner is not { CanBeFocused: true } owner) return;
        if (CanTackle) RunAfter(owner);
        else if (owner is SoccerPlayer { ParentTeam.IsPlayerControlled: false } dribbler && Footballer is { IsLocked: false, Controller.IsDown: false }) RunOn(dribbler);
    }

    /// <summary>
    /// He has missed the ball, and stumbles or is still getting his leg back. His legs already run on, or he would have to set off again from standing while the
    /// dribbler gets away.
    /// </summary>
    private void RunOn(SoccerPlayer dribbler)
    {
        _runs = true;
        CurrentController!.MovePlayerTo(dribbler.Position + dribbler.RunsOn(RunsAhead), AllowSprint, isDirection: false);
        Hurry();
    }

    private void RunAfter(FieldObject? target)
    {
        Kicks.Forget();
        Hands.Joystick?.Forget();
        Footballer?.SetFocusTarget(target, indicators: true);
        _runs = true;
        if (Confronts(target))
        {
            CurrentController!.UpdateSprint(false);
            return;
        }
        // He times his run to a high ball himself.
        if (target is not Ball { IsHigh: true }) Hurry();
    }

    /// <summary>
    /// Whether he is about to meet a dribbler who comes towards him. With the mouse or a finger, nobody can steer him into his way, and a dribbler steps past one who comes
    /// sprinting.
    /// </summary>
    private bool Confronts(FieldObject? target)
    {
        if (!PointsOnly || Hands.Buttons.HoldsSprint || !Scene.Rules.ControlFollowsBall) return false;
        if (target is not SoccerPlayer { Controller.IsMoving: true } dribbler || Footballer is not { } player) return false;
        var way = (player.Position - dribbler.Position) with { Y = 0 };
        float closing = (player.RunsOn(1) - dribbler.RunsOn(1)).Length();
        return way.Length() < NextToHim + SlowsDownFor * closing && Vector3.Dot(way, dribbler.Object.Forward) > AheadOfHim * way.Length();
    }

    /// <summary>
    /// A chasing player sprints automatically until he lunges. At the dribbler's pace he would never catch up. He doesn't wait as he does with the
    /// sprint key, which could also be tapped for a slide.
    /// </summary>
    private void Hurry()
    {
        if (!Allowed.Special || !AllowSprint || !IsFieldPlayer) return;
        if (CurrentController is { IsSprinting: false, CanSprint: true } controller) controller.Sprint(true);
        if (!Hands.Buttons.HoldsSprint) CurrentController!.UpdateSprint(true);
    }

    /// <summary>The chase is over. A ball that he is about to reach is still his, unless the user steers him elsewhere.</summary>
    public void Rest()
    {
        _takesBall = Kicks.IsWinning;
        if (IsFieldPlayer && !Hands.Buttons.HoldsSprint) CurrentController!.UpdateSprint(false);
    }

    // ---- Switching players -----------------------------------------------------------------------------------------

    /// <summary>Whether control has just passed to another player by itself, while the user may have been reaching for a key.</summary>
    public bool HasNewPlayer => Time.Now - _given < Reacts && !HasChosen;

    /// <summary>Whether the user has chosen his player himself, or kept him by pressing the key.</summary>
    public bool HasChosen => _changed >= _given;

    /// <summary>
    /// Switches to the team-mate who can best win the ball, even if the camera has yet to follow it to him; pressed again, to the next one. Of several who
    /// would be there at nearly the same time, the user steers towards the one he means.
    /// </summary>
    /// <param name="isLate">His team has just lost the ball, so he meant a pass. He only wants another player if that one is closer and better placed.</param>
    public void ChangePlayer(Vector3? heading, bool isLate = false)
    {
        if (Footballer is not { ParentTeam: { } team } player || GameBall is not { } ball) return;
        // Once an opponent has passed, the receiver counts: another player may be best placed against him, even one whom the user has just left.
        var opponent = ball.Owner ?? Hands.OtherTeam(team)?.Receiver ?? ball.PreviousOwner;
        bool isNew = HasNewPlayer;
        if (Time.Now - _changed > SameSearch || opponent != _opponent) _tried.Clear();
        (_changed, _opponent) = (Time.Now, opponent);
        Scene.PlayerSelector?.Stress();
        SoccerPlayer[] mates = [.. team.Players.OfType<SoccerPlayer>().Where(mate => mate != player && float.IsFinite(Delay(mate))).OrderBy(Delay)];
        // One who has just been robbed may still have wanted to pass. But if the ball never reached him and the dribbler is past him, he is of no more use.
        bool isOutplayed = Kicks.IsLeftBehind && !IsBeside(ball.Owner, player) && Time.Now - Kicks.HadBall > Lasts;
        if (mates.Length == 0 || (isLate && !isOutplayed && !IsFlying(ball) && Array.TrueForAll(mates, mate => Away(ball, mate) > Away(ball, player)))) return;
        float own = Delay(player);
        bool isBeaten = false;
        if (TheirPlace is { } theirs)
        {
            // Until the user has reacted to his new player, a dribbler runs on past those who are level with him.
            var run = RunOf(ball);
            var place = theirs + run;
            bool runsAway = -run.X * MathF.Sign(team.Goal.X) > Outruns * Reacts;
            float stopped = mates.FirstOrDefault(mate => CanStop(ball, place, mate)) is { } stopper ? Delay(stopper) : 0;
            // Only a dribbler, or a receiver who is about to get the ball, runs away from those behind him. Others still have to wait for it.
            bool hasBall = ball.HasOwner || Vector3.Distance(ball.Position, theirs) < ArrivesSoon * ball.Speed;
            float sooner = stopped - (hasBall ? MuchSooner : 0), atOnce = Math.Max(Math.Min(own, AtOnce), sooner);
            // One who isn't left behind can press the opponent from the side just as well.
            SoccerPlayer[] useful = [.. mates.Where(mate => CanStop(ball, place, mate) || IsBeside(ball.Owner, mate)
                || Delay(mate) < (Team.IsLeftBehind(mate, place) ? (runsAway && !IsLevel(mate) ? 0 : atOnce) : Math.Max(atOnce, stopped + Better)))];
            // Rather than nobody, the user expects one who runs right behind the dribbler, or one who is next to a receiver long before anyone else can be.
            if (useful.Length == 0)
            {
                float ahead = mates.Append(player).Where(mate => !Team.IsLeftBehind(mate, place)).Select(Delay).DefaultIfEmpty(0).Min();
                useful = [.. mates.Where(mate => Team.IsLeftBehind(mate, place)
                    ? (_tried.Count > 0 && Away(ball, mate) < NextToBall) || (!hasBall && Delay(mate) + Later < ahead)
                    : Delay(mate) < own + AsUseful)];
            }
            // He already has the only one. A dribbler who stands there can be reached from behind as well.
            if (useful.Length == 0 && (_tried.Count > 0 || (ball.Owner is { Controller.IsMoving: true } && CanStop(ball, place, player)))) return;
            if (useful.Length > 0) (mates, isBeaten) = (useful, Team.IsLeftBehind(player, place) && (ball.HasOwner || own >= sooner));

            // The dribbler is only just passing him, and the next one is so far away that nobody would expect to get that one.
            bool IsLevel(SoccerPlayer mate) => !Team.IsLeftBehind(mate, theirs) && Delay(mate) + MuchLater < stopped;
        }
        float least = Delay(mates[0]);
        // Of several who are equally well placed against a dribbler, the user expects the one whom he sees nearest to him.
        if (ball.HasOwner) mates = [.. mates.OrderBy(mate => Delay(mate) < least + Better ? Away(ball, mate) : float.PositiveInfinity)];
        bool isLong = IsLongBall;
        // Control has just passed to a well placed one by itself, while the user was reaching for the key. Others would be too late for a long ball. But nobody means
        // to keep a player off the screen if one whom he sees is just as well placed.
        bool isHidden = !Sees(player) && Sees(mates[0]);
        if ((isNew || isLate) && !isBeaten && own <= least + (isHidden ? -Better : Better)) return;
        if (isLong && own <= least) return;
        // One who has been left behind and runs back to his goal isn't pointing at anyone.
        bool runsBack = heading is { } back && TheirPlace is { } attack && Team.IsLeftBehind(player, attack) && Beside(player, back, -team.Goal) < AtBall;
        if (!isLong && !runsBack && heading is { } way && Beside(player, way, ball.Position) > AtBall)
        {
            mates = [.. mates.OrderBy(mate => Delay(mate) - (Beside(player, way, mate.Position) < AtMate ? NearlySame : 0))];
        }
        var next = isLong ? mates[0] : Array.Find(mates, mate => !_tried.Contains(mate));
        if (next is null || Delay(next) > least + TooLate)
        {
            // He has only just left the first one for a better one.
            if (_tried.Count == 1 && own + AsUseful <= least) return;
            _tried.Clear();
            next = mates[0];
        }
        // Nobody can win the ball from a goalkeeper who holds it, so the user wants to be ready elsewhere.
        if (!BallIsSafe && Delay(next) > own + (isBeaten ? LaterThanBeaten : MuchLater)) return;
        _tried.Add(player);
        SwitchTo(next);

        float Delay(SoccerPlayer mate) => Team.DelayOf(ball, mate);
    }

    /// <summary>How far the opponent on the ball runs until the user has reacted.</summary>
    private static Vector3 RunOf(Ball ball) => ball.Owner is SoccerPlayer dribbler ? dribbler.RunsOn(Reacts) with { Y = 0 } : default;

    /// <summary>Whether he runs next to the dribbler, so that he can tackle him although the ball is already past him.</summary>
    private static bool IsBeside(BallOwner? dribbler, SoccerPlayer player) => dribbler is not null
        && Apart(dribbler.Position, player) < ArmsLength && Vector3.Dot(player.Position - dribbler.Position, dribbler.Object.Forward) > -HalfStep;

    /// <summary>Whether he is between the opponents' ball and the goal, and can soon get in its way.</summary>
    /// <param name="from">Where the ball will be once the user has reacted.</param>
    private static bool CanStop(Ball ball, Vector3 from, SoccerPlayer player)
    {
        const float step = 0.25f, longest = 3;
        if (Team.IsLeftBehind(player, from)) return false;
        var way = (-player.ParentTeam!.Goal - from) with { Y = 0 };
        float length = way.Length(), speed = Math.Max(Ball.Pace, RunOf(ball).Length() / Reacts);
        if (Apart(from, player) < NextToBall) return true;
        for (float seconds = step; seconds <= longest && seconds * speed < length; seconds += step)
        {
            if (((from + way * (seconds * speed / length) - player.Position) with { Y = 0 }).Length() < seconds * Ball.Pace) return true;
        }
        return false;
    }

    /// <summary>By how many degrees a direction misses a place.</summary>
    private static float Beside(SoccerPlayer player, Vector3 way, Vector3 place) =>
        MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(way), Geometry.YawOf(place - player.Position)));

    /// <summary>
    /// Whether his player is challenging for the ball, or has only just lost it, and this team-mate is farther away from it, or from where the opponents have already
    /// passed it. Then a click on him is a pass that comes too early or too late, and nobody wants to leave the duel.
    /// </summary>
    public bool IsInDuel(SoccerPlayer mate) => Scene.Rules.ControlFollowsBall && GameBall is { } ball && mate != Kicks.FirstOfTeam
        && ((ball.TheirMeeting ?? OurDrop)?.Place ?? TheirPlace ?? ball.Position) is var place && Apart(place, mate) > Apart(place, Player!)
        && (Kicks.IsLunging || IsUnderBall || Time.Now - _challenged < Reacts || (Hands.Buttons.IsTooLateForPass && !IsFlying(ball)));

    /// <summary>The user has clicked this player, and keeps him for a while even if the ball goes to another.</summary>
    public void Choose(SoccerPlayer player)
    {
        _tried.Clear();
        _changed = Time.Now;
        SwitchTo(player);
    }

    /// <summary>Gives the user this player. Whatever he was doing with the other one is over.</summary>
    public void SwitchTo(SoccerPlayer player)
    {
        Kicks.Forget();
        End();
        _isLost = false;
        Scene.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
    }
}
