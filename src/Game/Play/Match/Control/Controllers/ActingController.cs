using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Everything a footballer can do, however he is moved: play the ball, tackle and fall, celebrate and despair. Each action only starts an
/// animation, whose events call the methods at the end of this class.
/// </summary>
public abstract class ActingController : AbstractController, IRootMotion, ITriggerListener
{
    // How far away the user's player still gets a foot, thigh or his chest to a pass meant for him, or to a fast ball that he is after, and how high.
    private const float PassReach = 3.6f, Chest = 3.6f;
    /// <summary>For how many seconds the user has to charge a shot until opponents see it coming.</summary>
    private const float SeenAfter = 0.2f;
    /// <summary>The same distance for other receivers, and for a slow ball next to the user's player.</summary>
    internal const float BallReach = 3.2f;
    /// <summary>How far he can stretch a leg for an opponent's pass or a loose ball, and how many seconds he needs to react to it.</summary>
    private const float LegReach = PassLane.LegReach, Reacts = 0.35f;
    private const float AtHisFeet = 1.7f;
    /// <summary>How far to the side of him a ball still hits his body, and how often his leg blocks a pass just beyond that and at the end of its reach.</summary>
    private const float Body = 1.25f, BlocksMost = 0.85f, BlocksLeast = 0.25f;
    /// <summary>How far to his side a ball may pass for him to try, even if he can't reach it.</summary>
    private const float TriesFrom = 3.2f;
    /// <summary>How often that works for a shot, compared with a pass, and the cosine of the angle beyond which he can't reach behind himself.</summary>
    private const float BlocksShots = 0.6f, BehindHim = -0.5f;
    /// <summary>How many seconds before the ball he jumps, how close to him it has to drop, and how long he doesn't jump again.</summary>
    private const float JumpsBefore = 0.34f, JumpsWithin = 2.8f, JumpsAgain = 1;
    /// <summary>How many seconds after he has begun a jump he can still head the ball.</summary>
    private const float InTheAir = 0.6f;
    /// <summary>How high a ball may be that he heads if he has won it, and how close to him.</summary>
    private const float HighestJump = 6.8f, UnderBall = 1.5f;
    /// <summary>How close to each other two players have to jump to get in each other's way.</summary>
    private const float Challenges = 4;
    /// <summary>How far ahead of him a ball next to his way may still be when he reaches for it.</summary>
    private const float AlmostLevel = 0.5f;
    /// <summary>The fraction of a kick that the user's player skips: most of the backswing, so that the ball is gone soon after the order.</summary>
    private const float QuickPass = 0.14f, QuickShot = 0.17f;
    /// <summary>The fraction that any player skips in addition if an opponent this close to the ball might take it first, or if he shoots first time.</summary>
    private const float Hurries = 0.12f, Pressed = 8;
    /// <summary>The fraction of his usual speed that is left to a player who is about to kick and sees a slide coming.</summary>
    private const float Hesitation = 0.67f;
    /// <summary>How many seconds a pass to a team-mate takes to run past him.</summary>
    private const float PassesBy = 0.3f;
    /// <summary>How close an opponent has to be for a trick to fool him. Players keep two units apart.</summary>
    private const float TrickReach = 4;
    /// <summary>How many times higher than on the grass the ball is when it can't be kicked any more because of a trick.</summary>
    private const float FlickedUp = 2;

    /// <summary>How far ahead his head is while he stumbles, and when he has fallen.</summary>
    internal const float Stumbles = 1.5f, Lies = 2.2f;

    /// <summary>The number of a celebration that hardly carries him on.</summary>
    private const int ShortJoy = 1, Joys = 4;

    private readonly PaceMeter _pace = new();
    private readonly Turning _turning = new();
    private readonly TrickBag _tricks = new();
    private readonly Recovery _recovery = new();
    private PersonalSpace _space = null!;
    /// <summary>The speed of his animations before he hesitated; null if he doesn't.</summary>
    private float? _usualSpeed;
    /// <summary>Until when he lets a pass run past him, and when he last jumped for a ball.</summary>
    private float _asideUntil, _jumped = -JumpsAgain;
    private Body? _body;
    /// <summary>The way from him to the ball in the last frame, and where he was when he last jumped.</summary>
    private Vector3 _wayToBall, _jumpedFrom;

    /// <summary>Blocks other players. Disabled while he kicks and after he has been knocked down.</summary>
    public Collider? PlayerCollider { get; init; }
    public GameObject? BallAnchorRootMotion { get; init; }
    public GameObject? TrophyLocator { get; init; }

    protected static GameBase Scene => GameBase.Current;
    protected static Ball? GameBall => Ball.Instance;
    protected static Stadium? Stadium => Stadium.Instance;
    protected Animator Animator { get; private set; } = null!;
    protected AnimatorParameters Values => Animator.Parameters;
    protected SoccerPlayer Player { get; private set; } = null!;
    private protected PlayerMoves Moves { get; private set; } = null!;
    private protected BodyAnimations Animations { get; private set; } = null!;
    /// <summary>State of his animator at the start of this frame.</summary>
    private protected BodyStates States { get; private set; }

    protected override void OnCreated()
    {
        Animator = Object.Need<Animator>();
        Player = Object.Need<SoccerPlayer>();
        _body = Get<Body>();
        (_space, Moves, Animations) = (new(Player), new(Animator), new(Values));
    }

    /// <summary>Call this first in each frame.</summary>
    protected void LookAtStates() => States = new(Animator);

    /// <summary>Call this at the end of his update in each frame.</summary>
    protected void Recover()
    {
        StopHesitating();
        HandleIsTackled();
        _tricks.Rest();
    }

    public override FieldObjectType Type => FieldObjectType.FieldPlayer;
    public override BallOwner GetPlayerComponent => Player;
    public override float RealAvgSpeed => _pace.Average;
    public override bool IsSlideFull() => States.Slides;
    public override bool IsGuided => Player.IsPlayerControlled && PlayerInputManager.Instance is { Chases.IsAlert: true };
    public override bool IsPressing => IsGuided && IsSent;
    public override bool ShowsShot => Player.IsPlayerControlled && PlayerInputManager.Instance is { Buttons: { ChargesShot: true, ShootHeld: > SeenAfter } };
    public override bool AwaitsPress => Player.IsPlayerControlled && PlayerInputManager.Instance is { Chases.AwaitsPress: true };
    public override bool AwaitsSlide => Player.IsPlayerControlled && PlayerInputManager.Instance is { Chases.AwaitsSlide: true };
    public override bool IsTimed => Player.IsPlayerControlled && PlayerInputManager.Instance is { Chases.IsTimed: true };
    /// <summary>When he last got the ball or lost it.</summary>
    internal float TookBall { get; private set; }
    /// <summary>Whether he ignores orders.</summary>
    protected bool BlocksInput { get; set; }

    public virtual Vector3 Position
    {
        get => Object.WorldPosition;
        set => Object.WorldPosition = value with { Y = DefaultY };
    }

    // ---- Movement --------------------------------------------------------------------------------------------------

    public abstract void OnRootMotion(Vector3 move, float turn);

    /// <summary>Whether he stands under a high ball and lets nobody push him away.</summary>
    protected virtual bool HoldsPlace => false;

    /// <summary>Moves him one step, as far as other players and the lines allow.</summary>
    protected void Go(Vector3 move)
    {
        var way = Limit(_space.Keep(move with { Y = 0 }, IsMoving, States.Tackles, HoldsPlace));
        if (_body != null) _body.Slide(way);
        else Object.WorldPosition += way;
        Position = Object.WorldPosition;
        _pace.Add(way.Length() / Time.Delta);
    }

    protected void Stay() => _pace.Add(0);
    /// <summary>Stops him dead, usually to place him somewhere else.</summary>
    protected void Halt() => _pace.Reset();

    /// <summary>Keeps him out of places where he may not go: players without the ball have to stay on the pitch.</summary>
    protected virtual Vector3 Limit(Vector3 move)
    {
        if (Player.HasBall || Player.State == PlayerState.Shooting || !(Scene.IsPlaying || Scene.Moment == Moment.Corner) || Stadium is not { } stadium) return move;
        return stadium.IsInsideField(Position + move, out var inside) ? move : inside - Position;
    }

    protected void TurnBy(float degrees) => Object.WorldRotation = Quaternion.Normalize(Object.WorldRotation * Geometry.Yaw(degrees));

    /// <summary>Turns on the spot in small steps, and only if the angle is large enough.</summary>
    public override void TurnTo(Vector3 target)
    {
        var way = (target - Object.WorldPosition) with { Y = 0 };
        if (way.LengthSquared() < 0.01f) return;
        TurnBy(_turning.Step(Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(way))));
    }

    protected virtual void ToggleColliders(bool on)
    {
        if (PlayerCollider != null) PlayerCollider.Enabled = on;
    }

    public override void ForceStop()
    {
        Values.Fire(PlayerParameters.ForceStop);
        FreeFromAction();
    }

    /// <summary>Called if the event that would have unlocked him will never come.</summary>
    protected void FreeFromAction()
    {
        Moves.Cancel();
        StopTrick();
        Player.SafeUnlock();
    }

    // ---- With the ball ---------------------------------------------------------------------------------------------

    public override float AnimSpeed => Moves.Speed;
    public override void SetAnimSpeed(float speed) => Moves.Speed = speed;
    private protected void Begin(TriggerParameter action) => Moves.Begin(action);

    public override bool CanPass => !BlocksInput && (Player.CanPass || MayBreakOffTrick);
    public override bool CanShoot => !BlocksInput && (Player.CanShoot || MayBreakOffTrick);
    public override void PassAnim(Vector3 target, float angle)
    {
        BreakOffTrick();
        Values[Recovers] = Player.IsPlayerControlled;
        Moves.PlaysWithHead = IsAtHead;
        Moves.Pass(angle, KickStart(QuickPass));
    }

    public override void ShootAnim(Vector3 target)
    {
        BreakOffTrick();
        Values[Recovers] = Player.IsPlayerControlled;
        Moves.PlaysWithHead = IsAtHead;
        Moves.Shoot(Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(target - Position)), KickStart(QuickShot));
    }

    /// <summary>Whether he has jumped for the ball, and it has only just reached his head.</summary>
    private bool IsAtHead => IsInTheAir && GameBall is { } ball && ball.Position.Y > BodyPose.Chin;

    public override void Hesitate()
    {
        _usualSpeed ??= AnimSpeed;
        SetAnimSpeed(_usualSpeed.Value * Hesitation);
    }

    private void StopHesitating()
    {
        if (_usualSpeed is not { } speed || Player.IsLocked) return;
        SetAnimSpeed(speed);
        _usualSpeed = null;
    }

    private float KickStart(float quick) => (Player.IsPlayerControlled ? quick : 0) + (IsOpponentAtBall(Pressed) || Player.ShootsFirstTime ? Hurries : 0);

    private bool IsOpponentAtBall(float within) => GameBall is { } ball && Player.ParentTeam is { } team
        && Scene.OtherTeam(team)?.GetClosestPlayer(ball.Position, null, includeGoalkeeper: true) is { } opponent
        && Vector3.Distance(opponent.Position, ball.Position) < within;

    public override void PenaltyAnim() => Moves.KickSetPiece(Scene.IsKickIn ? RunUp.AtGoalKick : Scene.IsPenalty ? 0 : RunUp.Short);

    public override void ThrowAnim(Vector3 target, bool start)
    {
        if (!start)
        {
            if (GameBall is { Owner: SoccerPlayer { IsPlayerControlled: true } thrower } ball)
            {
                thrower.SetAngle(Scene.ShootingAngle.X - (ball.Position.Z < 0 ? 0 : 180));
            }
            else
            {
                LookAt(target);
            }
        }
        Begin(ThrowIn);
    }

    public override bool CanSpecialMove => !BlocksInput && _tricks.IsReady && Player.CanSpecialMove;
    public override bool IsSpecialMove => _tricks.IsOpen;

    /// <summary>Whether the user steers him more or less ahead.</summary>
    protected virtual bool GoesOn => false;

    public override bool SpecialMoveAnim()
    {
        if (_tricks.Draw(GoesOn, mayShoot: !Player.IsPlayerControlled || Player.IsInRange) is not { } trick) return false;
        Moves.Trick(trick);
        return true;
    }

    private void StopTrick() => _tricks.Close(Scene.Rules.TricksTire);

    /// <summary>A trick that has only just begun gives way to a kick. Once he has flicked the ball up, it has to land first.</summary>
    private bool MayBreakOffTrick => _tricks.IsOpen && Player.HasBall && GameBall is { } ball && ball.Position.Y < FlickedUp * ball.Movement.DefaultY;

    private void BreakOffTrick()
    {
        if (!_tricks.IsOpen) return;
        Values.Reset(PlayerParameters.Trick);
        StopTrick();
    }

    public override void GiveBall(bool hasBall, bool inHands)
    {
        TookBall = Time.Now;
        if (hasBall && !inHands) Moves.TouchBall();
    }

    public override void ChangeBallAnchor(bool inHands)
    {
        if (Player.Ball is { } ball && GetBallAnchor(inHands) is { } anchor) ball.Parent = anchor;
    }

    public override GameObject? GetBallAnchor(bool hands) => BallAnchorRootMotion;

    void ITriggerListener.OnTriggerExit(Collider own, Collider other) { }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (other.Object.Layer == Layers.Ball) TakeLooseBall();
    }

    /// <summary>He takes the ball if it is free and he may.</summary>
    private void TakeLooseBall()
    {
        if (Player.HasBall || Player.Type == FieldObjectType.Goalkeeper || LiesOnGround) return;
        if (GameBall is not { HasOwner: false } ball || !ball.CanCatch(Player) || !Scene.CanAcceptBall) return;
        if (Player.ParentTeam?.Brankar is { Controller: { } keeper } && keeper.Claims(ball)) return;
        bool hasLostHeader = ball.Position.Y > BodyPose.Chin && ball.DecideHeader() is { } winners && winners != Player.ParentTeam;
        if (hasLostHeader || Player is SoccerPlayer { FollowsThrough: true })
        {
            ball.OfferSoon();
            return;
        }
        // The user may not even have seen that he has lost it.
        if (Player is SoccerPlayer { IsRobbed: true, IsFocusing: false } && !HasInput) return;
        if (Player is SoccerPlayer player && (ball.IsTooHardFor(player) || IsChallenged(ball)))
        {
            ball.BounceOffBody(player);
            return;
        }
        ball.Stop();
        Player.GiveBall(ball);
    }

    /// <summary>
    /// Whether an opponent who is in the air as well keeps him from bringing his team's high ball under control. The user has to do more than hold the key, and his
    /// player has to get there in time, and on the side of the goal or between him and the ball; he himself can still head the ball on.
    /// </summary>
    private bool IsChallenged(Ball ball)
    {
        if (!Scene.Rules.ControlFollowsBall || ball.Position.Y <= BodyPose.Chin || Player.ParentTeam is not { } team || ball.PreviousOwner?.ParentTeam != team) return false;
        if (!team.IsPlayerControlled)
        {
            return Scene.ControlledPlayer is { Controller: ActingController { IsLedToBall: false } challenger } && IsNextTo(challenger) && challenger._jumped <= _jumped
                && (challenger.Position - Position) is var way && (Vector3.Dot(way, team.Goal - Position) > 0 || Vector3.Dot(way, ball.Velocity) < 0);
        }
        if (Player.IsPlayerControlled && PlayerInputManager.Instance is { Kicks.IsDecided: true }) return false;
        foreach (var opponent in Scene.OtherTeam(team)?.Players ?? [])
        {
            if (opponent is { Controller: ActingController challenger } && IsNextTo(challenger)) return true;
        }
        return false;
    }

    private bool IsNextTo(ActingController challenger) => challenger.IsInTheAir && Vector3.Distance(challenger.Position, Position) < Challenges;

    /// <summary>Whether the user only holds the key, so that he is led to the ball and jumps by himself.</summary>
    private bool IsLedToBall => IsSent && !IsGuided;

    private bool IsInTheAir => Time.Now - _jumped < InTheAir;

    internal override Vector3? JumpedFrom => IsInTheAir ? _jumpedFrom : null;

    public override void LetPast()
    {
        bool isAside = Time.Now < _asideUntil;
        if (PlayerCollider is { Enabled: true }) ToggleColliders(false);
        else if (!isAside) return;
        _asideUntil = Time.Now + PassesBy;
        if (!isAside) StartRoutine(BlockAgain());
    }

    private IEnumerator<Wait> BlockAgain()
    {
        while (Time.Now < _asideUntil) yield return Wait.Frame;
        ToggleColliders(true);
    }

    /// <summary>
    /// He reaches for a ball that would otherwise run past him, unless a team-mate has passed it to another one, and for one that the user would
    /// steer him past.
    /// </summary>
    protected void StretchForPass()
    {
        if (GameBall is not { HasOwner: false } ball || ball.Position.Y > Chest) return;
        var way = (ball.Position - Position) with { Y = 0 };
        // A player who has just been robbed can't take the ball straight back.
        bool isLeft = !ball.IsMoving || (ball.Speed < Ball.Pace && ball.FlightTime > Reacts);
        bool isHis = Player.IsPasee || IsLockedOnBall, runsPast = isLeft && RunsPast(way);
        bool cutsOut = IsSent && ball.Speed >= Ball.Pace && ball.FlightTime > Reacts;
        float reach = Player is { IsPasee: true, IsPlayerControlled: true } || cutsOut ? PassReach : isHis || runsPast ? BallReach : LegReach;
        if (way.LengthSquared() >= reach * reach) return;
        // An opponent who comes from behind him would get a leg to it first.
        bool isRace = isHis && Player.IsPlayerControlled && IsOpponentAtBall(PassReach);
        if (runsPast || isRace || ((isHis || CanStretchFor(ball)) && Vector3.Dot(way, ball.Velocity) > 0)) TakeLooseBall();
    }

    /// <summary>
    /// He gets in the way of an opponent's kick that he can't control any more, because it comes from too close by or he is busy: his body always does, and
    /// his leg the more likely the nearer the ball is.
    /// </summary>
    protected void BlockKick()
    {
        if (GameBall is not { } ball) return;
        var (before, way) = (_wayToBall, (ball.Position - Position) with { Y = 0 });
        _wayToBall = way;
        if (Type != FieldObjectType.FieldPlayer || IsDown || !Scene.PlayRuns || Time.Now < _asideUntil) return;
        if (ball.HasOwner || ball.Position.Y > Chest || !ball.IsKickOfOpponent(Player)) return;
        // Only in the frame in which it passes him, and not if it has been placed elsewhere.
        var course = ball.Velocity with { Y = 0 };
        float since = Vector3.Dot(way, course) / Math.Max(1, course.LengthSquared());
        if (Vector3.Dot(before, course) >= 0 || since < 0 || since > 2 * Time.Delta) return;
        var beside = way - course * since;
        float away = beside.Length();
        if (away > Body)
        {
            if (!States.IsFree || away > TriesFrom || Vector3.Dot(beside, Object.Forward) < BehindHim * away) return;
            Moves.StretchLeg(toLeft: Vector3.Dot(beside, Object.Right) < 0);
            if (away > LegReach) return;
            float chance = Geometry.Lerp(BlocksMost, BlocksLeast, (away - Body) / (LegReach - Body));
            if (Chance.Value >= (ball.IsPassed ? chance : BlocksShots * chance)) return;
        }
        ball.Deflect((SoccerPlayer)Player, beside);
    }

    /// <summary>Everyone who is close enough goes up to a high ball, whichever of them gets it.</summary>
    protected void JumpForBall()
    {
        if (Type != FieldObjectType.FieldPlayer || Time.Now - _jumped < JumpsAgain || !States.IsFree || GameBall is not { IsHigh: true } ball) return;
        if (ball.DropsTo(Ball.Crown) is not { Seconds: < JumpsBefore } drop) return;
        if (((Position + Player.RunsOn(drop.Seconds) - drop.Place) with { Y = 0 }).Length() > JumpsWithin) return;
        (_jumped, _jumpedFrom) = (Time.Now, Position);
        Moves.Jump();
    }

    /// <summary>The player who has won a high ball jumps higher for it than his opponent.</summary>
    protected void HeadFirst()
    {
        if (!IsInTheAir || GameBall is not { HasOwner: false } ball || ball.Position.Y is <= BodyPose.Chin or > HighestJump) return;
        if (((ball.Position - Position) with { Y = 0 }).Length() < UnderBall && ball.DecideHeader() == Player.ParentTeam) TakeLooseBall();
    }

    internal override bool? HeadsInTime => Player.IsPlayerControlled && PlayerInputManager.Instance is { Kicks: { IsShotDecided: true } kicks } ? kicks.IsShotTimed : null;

    private bool RunsPast(Vector3 way) => Player.IsPlayerControlled && IsMoving && !BlocksInput && Vector3.Dot(way, Object.Forward) < AlmostLevel;

    /// <summary>Whether the user has told him to get the ball.</summary>
    private bool IsSent => Player.IsPlayerControlled && PlayerInputManager.Instance is { IsChasing: true };

    // If the user is chasing the ball with him, he expects it.
    private bool CanStretchFor(Ball ball) =>
        !BlocksInput && PlayerCollider is { Enabled: true } && (IsPressing || ball.FlightTime > Reacts)
            && ball.PreviousOwner is { } last && last.ParentTeam != Player.ParentTeam && !ball.IsTooHardFor(Player);

    // ---- Tackles ---------------------------------------------------------------------------------------------------

    public override bool CanTackle => !BlocksInput && !States.Tackles && !States.Falls && Player.CanTackle;
    public override bool CanBeTackled => Player.CanBeTackled;

    public override void TackleAnim(bool slide)
    {
        Values[Recovers] = Player.IsPlayerControlled;
        Moves.Tackle(slide);
    }

    public override (float Distance, float Time)? TackleReach(bool slide) => Moves.ReachOf(slide ? nameof(SlideTackle) : nameof(Tackle));

    public override void Stagger(bool slide)
    {
        _recovery.HasFallen = slide;
        Values[Recovers] = Player.IsPlayerControlled;
        if (slide) StopCharacter(stopNav: true, force: true);
        Moves.LoseBall(slide);
    }

    /// <summary>Whether the last opponent to win the ball from him did so by a slide.</summary>
    private bool HasFallen => _recovery.HasFallen;

    /// <summary>Whether a slide has knocked him down and he isn't up again.</summary>
    protected bool LiesOnGround => States.Falls && HasFallen;

    public override float Leans => !States.Falls ? 0 : HasFallen ? Lies : Stumbles;

    public override void SetIsTackled()
    {
        if (_recovery.Begin()) ToggleColliders(false);
    }

    protected virtual void HandleIsTackled()
    {
        if (_recovery.Ends()) ToggleColliders(true);
        // Back on his feet, he doesn't block anyone yet, but he takes a ball that is next to him.
        else if (_recovery.IsOn && States.IsFree && !States.ChangesAction && GameBall is { } ball && Vector3.Distance(ball.Position, Position) < AtHisFeet) TakeLooseBall();
    }

    // ---- Emotions --------------------------------------------------------------------------------------------------

    public override void HoldTrophy(bool hold) => Animations.HoldTrophy(hold);
    public override void Stretch(bool stretch) => Animations.Stretch(stretch);
    public override void GiveTrophy(GameObject trophy) => trophy.SetParent(TrophyLocator ?? Object, keepWorld: false);
    public override void BlockGoalAnimations(bool blocked) => Values[PlayerParameters.BlockGoalAnimations] = blocked;
    public override void ForceStopAnimations() => ForceStop();
    protected virtual int AnySorrow() => ShowChance.Value switch { > 0.8f => 3, > 0.6f => 4, >= 0.4f => 10, _ => 11 };

    /// <summary>Any celebration but the one after the team's last goal.</summary>
    protected virtual int RunningJoy()
    {
        int last = Player.ParentTeam?.LastJoy ?? 0;
        return ShortJoy + (last + ShowChance.Range(0, last == 0 ? Joys : Joys - 1)) % Joys;
    }

    public override void Cry(bool cry, float offset = 0)
    {
        if (cry && Player.HasBall) Player.GiveBall(null);
        if (cry) Animations.Weep(AnySorrow(), offset);
        else Animations.Calm();
    }

    public override void Celebrate(bool celebrate, bool run = false, float offset = 0)
    {
        if (celebrate && Player.HasBall) Player.GiveBall(null);
        if (!celebrate) Animations.EndJoy();
        else if (!run && IsSlideFull()) StartRoutine(Animations.RejoiceAfter(IsSlideFull, offset));
        else Animations.Rejoice(run ? RunningJoy() : 0, offset);
    }

    public override void CelebrateRun(Vector3 target)
    {
        var way = (target - Position) with { Y = 0 };
        // A slide or a run with outstretched arms carries him far. It has to end at the target, or he would leave the pitch.
        int joy = RunningJoy();
        if (Moves.CelebrationLength(joy) > way.Length()) joy = ShortJoy;
        if (Player.ParentTeam is { } team) team.LastJoy = joy;
        float length = Moves.CelebrationLength(joy);
        Sprint(true);
        MovePlayerOnPath([way.Length() > length ? target - length * Vector3.Normalize(way) : target], allowSprint: true, force: true, () =>
        {
            UpdateSprint(false);
            Animations.Rejoice(joy, offset: 0);
        });
    }

    // ---- Called by animation events on the frame in which they happen ----------------------------------------------

    protected void PassingBall() => Player.FinishPassing();
    protected void ShootingDoneEvent() => Player.FinishShooting();
    protected virtual void PenaltyDoneEvent() => Player.FinishShooting();
    protected void RohDone() => Moves.EndRunUp();
    protected void GK_KickInShoot() => Player.FinishGoalKeeperKickin();
    protected void Throw() => Player.FinishThrowing();
    protected void Tackle() => Player.FinishTackling(slide: false);

    protected void SlideTackle()
    {
        Player.FinishTackling(slide: true);
        Values[Recovers] = GameBall is { } ball && (ball.Owner ?? ball.PreviousOwner) == Player;
    }

    protected abstract void StoppingDone();

    protected void TrickDoneEvent()
    {
        // He may have broken it off for a kick.
        if (!_tricks.IsOpen) return;
        Player.Lock(false);
        StopTrick();
    }

    /// <summary>A trick counts if an opponent is close enough to be fooled.</summary>
    protected void Trick()
    {
        if (!Player.IsPlayerControlled || !Player.HasBall || Player.ParentTeam is not { } team) return;
        foreach (var opponent in Scene.OtherTeam(team)?.Players ?? [])
        {
            if (opponent is null || Vector3.Distance(opponent.Position, Position) >= TrickReach) continue;
            Scene.StatUpdated(team.TeamSide, GameStatType.Trick, true);
            return;
        }
    }
}
