using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The second half of every action: called on the frame where foot or hand meets the ball.
public partial class SoccerPlayer
{
    public const float ShortThrow = 10, LongThrow = 67;
    private const float LeastPowerToSwitch = 0.25f, WeakestAIKick = 0.4f, UsersCrossScatter = 5, CrossScatter = 7, UsersHurriedShot = 6, HurriedShot = 9;
    // A kick from farther away, or farther past a post, isn't a shot at goal. This is a few steps outside the corners of the penalty area.
    private const float LongShot = 58, LongestShot = 80, Wide = 10;

    /// <summary>By how many degrees a header of the user may miss its aim: if nobody challenges him, and if an opponent is right next to him.</summary>
    private static readonly (float Free, float Challenged) s_timedHeader = (3, 40), s_mistimedHeader = (20, 65);
    /// <summary>The same for a volley.</summary>
    private static readonly (float Free, float Challenged) s_timedVolley = (3, 40), s_mistimedVolley = (14, 60);
    /// <summary>The same for a pass along the ground that he shoots first time. It never goes wide, only closer to the goalkeeper.</summary>
    private const float FreeStrike = 1, ChallengedStrike = 12;
    /// <summary>How much of its power a header keeps if an opponent is right next to him.</summary>
    private const float ChallengedForce = 0.7f;
    /// <summary>
    /// How often he gets too far under the ball if he has timed it badly, and how many times steeper than usual it then rises: from close by, over the bar.
    /// </summary>
    private const float GetsUnder = 0.1f;
    internal const float TooSteep = 3;

    /// <summary>How far he gets a badly timed shot past an opponent next to him, compared with a well-timed one.</summary>
    private const float BadlyTimed = 0.5f;

    /// <summary>For how many seconds he has to have had the ball before opponents beside him no longer block his shot.</summary>
    private const float FindsGap = 0.8f;

    /// <summary>How far up the pitch the user's goalkeeper kicks the ball.</summary>
    private const float ShortestPunt = 105, LongestPunt = 135;

    /// <summary>Within this distance of the ball, team-mates leave a pass to the player it is meant for.</summary>
    private const float StepsAside = 3 * PitchSize.PerMetre;

    /// <summary>Where a level's AI player shoots his penalty, in degrees sideways and upwards. Otherwise, it is random.</summary>
    public Vector2? PenaltyAim { get; set; }

    /// <summary>The length of pass for which the usual error holds. The longer a pass, the less accurate it is.</summary>
    private protected const float UsualPass = 30;
    // How close an opponent has to be to spoil a pass, how close to do so most often, and how often that is for the user and for his opponents.
    private const float Presses = 8, PressesMost = 3, Spoilt = 0.3f, SpoiltByUser = 0.55f;
    /// <summary>How many degrees off its line a spoilt pass may go.</summary>
    private const float SpoiltTurn = 8;
    /// <summary>How far a spoilt pass flies, as a fraction of its length. Any shorter, it would look like a pass to another team-mate.</summary>
    private static readonly float[] s_spoiltLengths = [1, 0.75f, 0.5f];
    /// <summary>The same for a pass to a place that the user has chosen: short of it, the pass would look like another one.</summary>
    private static readonly float[] s_chosenLengths = [1];
    /// <summary>How far from its target a spoilt pass by the user may land unless an opponent gets it. Any farther, it would look like another pass.</summary>
    private const float SpoiltBy = 4;

    /// <summary>How far off its target the user's cross may land, as a fraction of its length: if he has time, and if he is hurried.</summary>
    private const float CalmCross = 0.03f, HurriedCross = 0.1f;

    /// <summary>How many seconds before the receiver an opponent reaches a pass that he cuts out. Later, he only challenges for it.</summary>
    private const float CutOut = 0.15f;

    public void FinishMoving() => ChangeState(PlayerState.Idle);

    public void FinishPassing()
    {
        Lock(false);
        if (Ball is { } ball)
        {
            var kick = _kick;
            bool isThrown = BallInHands, isHeaded = !isThrown && ball.Position.Y > BodyPose.Chin;
            Release(ball);
            // A pass back already leads past the goal. Any change could make it an own goal.
            if (Scene.Rules.ControlFollowsBall && kick.Receiver is { Type: FieldObjectType.FieldPlayer }) kick = PlayPast(ball, kick, isThrown);
            if (isHeaded && kick.Aim is { } aim && GroundDistance(Position, aim) > LongestHeader) kick = kick with { Aim = HeadedTowards(aim) };
            ball.Launch(kick);
            HandOver(kick.Receiver);
        }
        ChangeState(PlayerState.Idle);
    }

    /// <param name="isThrown">Whether it comes out of the goalkeeper's hands, where nobody hurries him.</param>
    private Kick PlayPast(Ball ball, Kick pass, bool isThrown)
    {
        if (ParentTeam is not { } team || Scene.OtherTeam(team) is not { } opponents) return pass;
        bool isUsers = team.IsPlayerControlled, isUsersMatch = isUsers || opponents.IsPlayerControlled;
        var special = !isUsers ? null
            : (IsOnWing(Position) && pass.Target is null ? ball.CrossTo(pass, opponents) : null) ?? ball.IntoRun(pass, opponents) ?? ball.IntoSpace(pass, opponents);
        // Not between two computer teams: they would hardly ever lose the ball.
        if (isUsersMatch) pass = special ?? PlayFree(ball, pass with { Aim = ball.Catchable(pass.Aim!.Value, pass.Receiver!) }, opponents);
        var (receiver, steeper) = (pass.Receiver!, pass.Steeper);
        var (from, to, isFree) = PassLane.Find(ball.Position, pass.Aim!.Value, opponents, pass.Target is null ? default : receiver.RunsOn(1),
            isUsers ? place => ball.LeadOf(receiver, opponents, place, steeper) >= 0 : null);
        ball.SetPosition(from);
        // If an opponent is about to get the ball, a team-mate had better take it.
        foreach (var mate in isFree ? team.Players : [])
        {
            if (mate != null && mate != this && mate != receiver && GroundDistance(mate.Position, from) < StepsAside) mate.Controller?.LetPast();
        }
        // If nothing gets it past an opponent, it may as well go where the user has clicked.
        if (isFree || pass.Target is null) pass = pass with { Aim = to };
        // Past an opponent, it may have become too fast or too far ahead for a runner.
        if (isUsersMatch) pass = ball.InReach(pass);
        if (isUsers && pass.Target is null && IsOnWing(Position) && Stadium?.IsInPenaltyArea(pass.Aim!.Value, opponents.FieldSide) == true) return Stray(ball, pass);
        return !isThrown && SpoiltShare(team, opponents) is > 0 and var share && Chance.Value < share ? Spoil(ball, pass, opponents) : pass;
    }

    /// <summary>
    /// A cross never lands exactly where it should, least of all from a winger who sprints or has an opponent next to him. So it pays to get away from the
    /// full-back first.
    /// </summary>
    private Kick Stray(Ball ball, in Kick cross)
    {
        var aim = cross.Aim!.Value;
        float most = GroundDistance(ball.Position, aim) * Geometry.Lerp(CalmCross, HurriedCross, Haste);
        var beside = Vector3.Transform(Vector3.UnitX, Geometry.Yaw(Chance.Range(0, 360f))) * (most * MathF.Sqrt(Chance.Value));
        return cross with { Aim = PitchSize.Inside(aim + beside, PassLane.FromLines) };
    }

    /// <summary>How often his pass goes wrong because he is hurried. Computer teams only let the user hurry them, and only if he is after the ball.</summary>
    private float SpoiltShare(Team team, Team opponents)
    {
        if (team.IsPlayerControlled) return Spoilt * PressureBy(opponents.GetClosestPlayer(Position, null, includeGoalkeeper: false));
        return Scene.ControlledPlayer is SoccerPlayer { Controller.IsPressing: true } presser ? SpoiltByUser * PressureBy(presser) : 0;
    }

    /// <summary>From 0 to 1, how much an opponent hurries him.</summary>
    private float PressureBy(SoccerPlayer? opponent) =>
        opponent is null ? 0 : Geometry.InverseLerp(Presses, PressesMost, GroundDistance(opponent.Position, Position));

    /// <summary>The same for the nearest one.</summary>
    private float PressureOfNearest => PressureBy(Scene.OtherTeam(ParentTeam!)?.GetClosestPlayer(Position, null, includeGoalkeeper: false));

    /// <summary>Whether an opponent is so close that a header is more likely to miss its aim because of him.</summary>
    internal bool IsChallenged => PressureOfNearest > 0.5f;

    /// <summary>Whether an opponent touches him, so that even a well-timed header or shot suffers.</summary>
    internal bool IsTouched => PressureOfNearest == 1;

    /// <summary>
    /// The pass is too soft or a little off its line, where an opponent is most likely to get a foot to it. So it pays to pass before one
    /// arrives, and to a team-mate who is free. It never ends up behind a runner: that would look like another pass than the one ordered. Nor does it go
    /// where he can't get it, as if he hadn't tried. A lob that is too soft stays low instead of coming down next to the passer.
    /// </summary>
    private static Kick Spoil(Ball ball, in Kick pass, Team opponents)
    {
        var (spoilt, least) = (pass.Target is null ? pass with { Power = 1 } : pass, float.PositiveInfinity);
        var receiver = pass.Receiver!;
        Vector3 way = pass.Aim!.Value - ball.Position, run = receiver.RunsOn(1);
        foreach (float length in pass.Target is null ? s_spoiltLengths : s_chosenLengths)
        {
            float steeper = length < 1 ? 1 : pass.Steeper;
            for (int side = -1; side <= 1; side++)
            {
                var turned = Vector3.Transform(way, Geometry.Yaw(side * SpoiltTurn));
                var aim = PitchSize.Inside(ball.Position + length * turned, PassLane.FromLines);
                var there = receiver.Position + receiver.RunsOn(ball.Movement.SecondsOfPass(GroundDistance(ball.Position, aim)));
                if (Vector3.Dot(aim - pass.Aim.Value, run) < -run.Length() && Vector3.Dot(aim - there, run) < 0) continue;
                float lead = ball.LeadOf(receiver, opponents, aim, steeper);
                if (lead >= 0 && receiver.ParentTeam is { IsPlayerControlled: true } && GroundDistance(aim, pass.Aim.Value) > SpoiltBy) continue;
                if (lead > Ball.NeverReached && lead < least) (spoilt, least) = (spoilt with { Aim = aim, Steeper = steeper }, lead);
            }
        }
        return spoilt;
    }

    /// <summary>
    /// Plays a pass to the side where the receiver's marker isn't, or over an opponent who would cut it out, even if the receiver then has to challenge for it. One
    /// to a place that the user has chosen doesn't go to the side: the receiver gets it there just as often.
    /// </summary>
    private static Kick PlayFree(Ball ball, in Kick pass, Team opponents)
    {
        var beside = pass.Target is null ? pass with { Aim = PassLane.AwayFromMarker(ball, pass.Aim!.Value, pass.Receiver!, opponents) } : pass;
        var spot = beside.Aim!.Value;
        float lead = ball.LeadOf(pass.Receiver!, opponents, spot);
        if (lead < 0 && IsCross(ball.Position, spot, opponents.FieldSide)) return ball.Cross(pass, opponents) ?? beside;
        bool isCutOut = lead < -CutOut && ball.IsBlocked(spot, opponents);
        return isCutOut ? ball.OverOpponents(pass, opponents) ?? ball.Cross(pass, opponents) ?? beside : beside;
    }

    /// <summary>Whether a pass comes from the wing, near the goal line, and lands in front of the goal.</summary>
    private static bool IsCross(Vector3 from, Vector3 to, FieldSide goal)
    {
        float ahead = goal == FieldSide.Right ? 1 : -1, area = PitchSize.GoalLine - PitchSize.PenaltyAreaDepth;
        return from.X * ahead > area && to.X * ahead > area
            && MathF.Abs(from.Z) > PitchSize.PenaltyAreaWidth / 2 && MathF.Abs(to.Z) < PitchSize.GoalAreaWidth / 2;
    }

    /// <summary>
    /// The user's pass also runs past team-mates farther along its way, as long as the player it is meant for gets it before any opponent. They leave him a cross
    /// even if he has to challenge for it. A shot runs past those who had no time to leave its way.
    /// </summary>
    private void LeaveBall()
    {
        if (GameBall is not { HasOwner: false } ball || ball.PreviousOwner?.ParentTeam != ParentTeam || GroundDistance(Position, ball.Position) > StepsAside) return;
        if (ball is { IsPassed: false, WasReflected: false, WasParried: false } && ball.PreviousOwner is SoccerPlayer { FollowsThrough: true }) Controller?.LetPast();
        if (!ball.IsPassed || Scene.ControlledPlayer is not SoccerPlayer { Controller.IsLockedOnBall: true } receiver) return;
        if (receiver.ParentTeam == ParentTeam && ball.IsMeantFor(receiver)) Controller?.LetPast();
    }

    private void Release(Ball ball)
    {
        ball.Unlock(this);
        GiveBall(null);
    }

    /// <summary>Gives the user control of the receiver, who runs to meet the ball.</summary>
    public static void HandOver(SoccerPlayer? receiver)
    {
        if (receiver is null) return;
        SwitchTo(receiver);
        if (GameBall is not { } ball || receiver.Controller is not { } controller) return;
        controller.MovePlayerTo(ball.CanBeFocused ? ball.Position : ball.Target, AllowSprint, isDirection: false);
        controller.LockOnBall(true);
    }

    private static void SwitchTo(BallOwner? player)
    {
        if (player is not null) Scene.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
    }

    private SoccerPlayer? NearestMate(Vector3 to, SoccerPlayer? except) => ParentTeam?.GetClosestPlayer(to, except, includeGoalkeeper: false);

    // ---- Shots -----------------------------------------------------------------------------------------------------

    public void FinishShooting()
    {
        Lock(false);
        if (GameBall is { } ball)
        {
            if (Scene.SetPiece is { Kind: not Moment.ThrowIn } piece && (piece.Kind != Moment.FreeKick || piece.FollowsArrow)) TakeSetPiece(piece, ball);
            else if (HasBall) ShootInPlay(ball);
        }
        ChangeState(PlayerState.Idle);
    }

    private static Vector3 Widen(Vector2 angle) => new(angle, 0);

    /// <summary>The ball of a set piece is either free or at the kicker's feet.</summary>
    private void ReleaseSetPiece(Ball ball)
    {
        if (HasBall)
        {
            Release(ball);
            return;
        }
        ball.Unlock(this);
        ball.UpdateOwnership(null, force: true);
        ball.Parent = null;
    }

    private void TakeSetPiece(in SetPiece piece, Ball ball)
    {
        ReleaseSetPiece(ball);
        bool isCorner = piece.Kind == Moment.Corner, byHuman = ParentTeam is { IsPlayerControlled: true }, left = piece.Side == FieldSide.Left;
        if (isCorner && byHuman && Scene.Rules.ControlFollowsBall) CountFor(GameStatType.Corner);
        if (isCorner && (byHuman ? _kick.Receiver : ParentTeam?.DrawMateBeforeGoal(piece.Side)) is { } mate)
        {
            Cross(ball, mate);
            return;
        }
        var aim = Widen(byHuman ? Scene.ShootingAngle
            : isCorner ? Utils.RandomCornerShootingAngle()
            : PenaltyAim ?? Utils.RandomPenaltyShootingAngle(Scene.DrawPenaltyMiss()));
        float power = byHuman ? _kick.Power : Chance.Range(WeakestAIKick, 1);
        bool isSwipe = _kick.How == KickKind.Swipe;
        if (isCorner) ball.CornerShoot(aim, power, left, piece.Corner == StadiumCornerSide.Top);
        else if (piece.Kind != Moment.FreeKick) ball.PenaltyShoot(aim, isSwipe ? power * Scene.Rules.SwipedPenalty : power, left);
        else if (isSwipe) ball.Launch(_kick with { Power = power });
        else ball.FreeKickShoot(aim, power);
        if (isCorner && byHuman && Scene.Rules.ControlFollowsBall)
        {
            // A user who points at a team-mate means him. Otherwise, it is for the player who can head it: it would only land several steps farther on.
            var receiver = NearestMate(isSwipe ? ball.Target : ball.DropsTo(Ball.Crown)?.Place ?? ball.Target, this);
            // His marker challenges him for it.
            receiver?.SetIsPasee();
            HandOver(receiver);
        }
        Scene.KickTaken(this, piece.Kind);
    }

    /// <summary>A corner towards a team-mate in front of the goal. It isn't exact, so the defenders may get there first.</summary>
    private void Cross(Ball ball, SoccerPlayer mate)
    {
        float scatter = ParentTeam is { IsPlayerControlled: true } ? UsersCrossScatter : CrossScatter;
        var beside = new Vector3(Chance.Range(-scatter, scatter), 0, Chance.Range(-scatter, scatter));
        ball.Launch(new(KickKind.Pass, mate.Position + beside));
        var receiver = NearestMate(ball.Target, this);
        receiver?.SetIsPasee();
        HandOver(receiver);
        Scene.KickTaken(this, Moment.Corner);
    }

    /// <summary>From 0 to 1, how much less accurate a shot now would be because he sprints, or because an opponent is close to him.</summary>
    internal float Haste => IsHurried ? 1 : PressureOfNearest;

    /// <summary>By how many degrees a shot misses its aim. If it was well timed, it never goes wide, only closer to the goalkeeper.</summary>
    public float DrawStray(Vector3 way, float most, bool isWellTimed)
    {
        float stray = Chance.Range(-most, most);
        return isWellTimed ? MathF.CopySign(stray, Geometry.AngleBetween(Geometry.YawOf(way), Geometry.YawOf(ParentTeam!.Goal - Position))) : stray;
    }

    /// <summary>A shot at a sprint is less accurate. The user has already seen where in the goal his goes.</summary>
    private Kick Hurry(in Kick kick)
    {
        if (!_isHurried || kick.Aim is null || (IsPlayerControlled && kick is { How: KickKind.Shot, Target: not null })) return kick;
        float most = IsPlayerControlled ? UsersHurriedShot : HurriedShot;
        return Turn(kick, DrawStray(WayOf(kick), most, kick.IsWellTimed));
    }

    private Kick Turn(in Kick kick, float degrees)
    {
        bool isSwipe = kick.How == KickKind.Swipe;
        var way = Vector3.Transform(isSwipe ? kick.Aim!.Value : kick.Aim!.Value - Position, Geometry.Yaw(degrees));
        return kick with { Aim = isSwipe ? way : Position + way };
    }

    /// <summary>
    /// A free header that he has timed well goes where it was aimed. Of the others, some go wide or over the bar, and some straight at the goalkeeper, who can read
    /// them more easily. An opponent right next to him also takes some force out of it.
    /// </summary>
    private Kick Head(in Kick kick)
    {
        var headed = Stray(kick, kick.IsWellTimed ? s_timedHeader : s_mistimedHeader);
        return headed with
        {
            Power = kick.Power * Geometry.Lerp(1, ChallengedForce, PressureOfNearest),
            Steeper = !kick.IsWellTimed && Chance.Value < GetsUnder ? TooSteep : 1,
            IsWellTimed = kick.IsWellTimed && !IsTouched,
        };
    }

    /// <summary>A volley also strays more with an opponent next to him. Otherwise, every third corner that reaches a team-mate at the near post would be a goal.</summary>
    private Kick Volley(in Kick kick) => Stray(kick, kick.IsWellTimed ? s_timedVolley : s_mistimedVolley);

    /// <param name="most">By how many degrees it may miss its aim.</param>
    private Kick Stray(in Kick kick, (float Free, float Challenged) most)
    {
        float degrees = Geometry.Lerp(most.Free, most.Challenged, PressureOfNearest);
        return CanMiss(kick) ? Miss(kick, Chance.Range(-1, 1f) * degrees) : Turn(kick, DrawStray(WayOf(kick), Math.Min(degrees, MathF.Abs(Aside(kick))), isWellTimed: true));
    }

    /// <summary>
    /// Whether a header or volley may go wide: if he has timed it badly, or an opponent is close to him. Right in front of the goal, only one who touches him can spoil it
    /// so much.
    /// </summary>
    private bool CanMiss(in Kick kick) => !kick.IsWellTimed || IsTouched || (IsChallenged && !kick.IsEasy);

    private Vector3 WayOf(in Kick kick) => kick.How == KickKind.Swipe ? kick.Aim!.Value : kick.Aim!.Value - Position;

    /// <summary>By how many degrees a shot is aimed past the middle of the goal.</summary>
    private float Aside(in Kick kick) => Geometry.AngleBetween(Geometry.YawOf(ParentTeam!.Goal - Position), Geometry.YawOf(WayOf(kick)));

    /// <summary>
    /// Turns a shot off its aim, but not past the middle of the goal: at the other post, it would look as if the game had mixed up the directions. Instead, it ends as
    /// far from the middle on the side where it was aimed.
    /// </summary>
    private Kick Miss(in Kick kick, float degrees)
    {
        float aside = Aside(kick), turned = aside + degrees;
        return Turn(kick, turned * aside < 0 ? -turned - aside : degrees);
    }

    /// <summary>
    /// A pass that he shoots first time is still rolling, so he can't hit it as close to the post, and the goalkeeper can read it. Otherwise, a pass across the goal and
    /// a shot into the corner that the goalkeeper has left would always be a goal.
    /// </summary>
    private Kick StrikeAtOnce(in Kick kick)
    {
        float most = Geometry.Lerp(FreeStrike, ChallengedStrike, PressureOfNearest);
        return Turn(kick with { IsWellTimed = false }, DrawStray(WayOf(kick), most, isWellTimed: true));
    }

    /// <summary>In a match, the user's shot from right in front of the goal goes in or to the goalkeeper, however much it strays.</summary>
    private Kick KeepNearGoal(in Kick kick, Vector3 ball)
    {
        if (!Scene.Rules.ControlFollowsBall || !IsInRange || (kick.How == KickKind.Swipe && kick.Target is null)) return kick;
        if (kick.Aim is not { } aim || Scene.OtherTeam(ParentTeam!)?.Branka is not { } goal) return kick;
        return goal.PullIn(ball, kick.How == KickKind.Swipe ? aim : aim - ball) is { } target ? (kick with { Target = target }).From(ball) : kick;
    }

    private void ShootInPlay(Ball ball)
    {
        bool isSettled = Controller is ActingController { TookBall: var tookBall } && Time.Now - tookBall > FindsGap;
        Release(ball);
        if (Scene.Rules.ControlFollowsBall && _kick.Target is { } target && ball.Position.Y < Knee && Scene.OtherTeam(ParentTeam!) is { } opponents)
        {
            ball.SetPosition(PassLane.PastRunners(ball.Position, target, this, opponents, _kick.IsWellTimed ? 1 : BadlyTimed));
            // In a scramble, he has no time to find the gap between them, and one who has gone in for the ball still gets in its way.
            foreach (var opponent in isSettled ? opponents.Players : [])
            {
                if (opponent is { Type: FieldObjectType.FieldPlayer, State: not PlayerState.Tackling } && PassLane.IsBeside(ball.Position, target, opponent)) opponent.Controller?.LetPast();
            }
        }
        var kick = Hurry(_kick.From(ball.Position));
        if ((ball.IsInAir || kick.IsFirstTime) && IsPlayerControlled && IsInRange && Scene.Rules.VolleysStray && kick.Aim is not null)
        {
            kick = !ball.IsInAir ? StrikeAtOnce(kick) : ball.Position.Y > BodyPose.Chin ? Head(kick) : Volley(kick);
        }
        if (IsPlayerControlled) kick = KeepNearGoal(kick, ball.Position);
        ball.Launch(Type == FieldObjectType.Goalkeeper && IsPlayerControlled ? Clear(kick, ball) : kick);
        if (kick.Power >= LeastPowerToSwitch && Scene.Rules.ControlFollowsBall && ParentTeam is { IsPlayerControlled: true } && !IsAtGoal(ball, kick))
        {
            SwitchTo(NearestMate(EndOf(ball), null));
        }
        _shotAt = Time.Now;
        Scene.KickTaken(this, Moment.Open);
    }

    /// <summary>For how many seconds after a shot his leg is still in the air.</summary>
    private const float Swings = 0.45f;

    private float _shotAt = -Swings;

    /// <summary>Whether he has only just shot, so that he can't control the ball or tackle the opponent who has blocked it.</summary>
    internal bool FollowsThrough => Scene.Rules.ShotsBounceOff && Time.Now - _shotAt < Swings;

    /// <summary>Whether he is close enough to the goal for a shot.</summary>
    public bool IsInRange => ParentTeam is { } team && Vector3.Distance(Position, team.Goal) <= LongShot;

    /// <summary>
    /// Whether his kick is a shot at goal, and not meant for a team-mate. The user then keeps the shooter. One that was aimed at a place in the goal also counts
    /// from farther away.
    /// </summary>
    private bool IsAtGoal(Ball ball, in Kick kick) =>
        (IsInRange || (kick.Target is not null && Vector3.Distance(Position, ParentTeam!.Goal) <= LongestShot))
            && Scene.OtherTeam(ParentTeam!)?.Branka is { } goal && goal.IsAhead(ball.Position, ball.Velocity, Wide);

    /// <summary>Where a shot lands, or crosses the goal line if it would land behind it.</summary>
    private Vector3 EndOf(Ball ball)
    {
        var way = ball.Target - Position;
        float beyond = MathF.Abs(ball.Target.X) - PitchSize.Length / 2;
        return beyond > 0 && way.X != 0 ? ball.Target - way * Math.Min(1, beyond / MathF.Abs(way.X)) : ball.Target;
    }

    // ---- Goalkeepers -----------------------------------------------------------------------------------------------

    /// <summary>Called when a goalkeeper's kick has left his foot.</summary>
    public void ShootFinished(bool fromGround)
    {
        Lock(false);
        // Pressing twice makes him run up again, when another player may already have the ball.
        if (GameBall is not { } ball || (fromGround && (ball.IsMoving || (ball.Owner ?? this) != this))) return;
        ball.Unlock(this);
        var kick = _kick;
        if (fromGround)
        {
            ball.UpdateOwnership(null, force: true);
            ball.Parent = null;
        }
        else
        {
            GiveBall(null);
        }
        if (!fromGround && IsPlayerControlled)
        {
            ball.Launch(Clear(kick, ball), fromHands: true);
        }
        else if (Scene.Moment == Moment.GoalKick)
        {
            TakeGoalKick(kick, ball);
        }
        else
        {
            // While he was drawing back, his team-mate and the opponents have run on. One of them may now be right in front of him.
            if (kick.Aim is { } aim && Scene.OtherTeam(ParentTeam!) is { } others)
            {
                if (ParentTeam!.Receiver is { } mate) aim = KeeperOutlet.AimNow(this, mate, others, ball);
                (var from, aim, _) = PassLane.Find(ball.Position, aim, others);
                ball.SetPosition(from);
                // Opponents may not stop him from playing it out of his hands.
                foreach (var opponent in others.Players)
                {
                    if (opponent != null && GroundDistance(opponent.Position, from) < StepsAside) opponent.Controller?.LetPast();
                }
                kick = kick with { Aim = aim };
            }
            ball.Launch(new(KickKind.Pass, kick.Aim));
        }
        if (!Scene.Rules.ControlFollowsBall) return;
        bool mine = ParentTeam is { IsPlayerControlled: true };
        // The player who is already best placed is left where he is.
        var next = (mine ? ParentTeam : Scene.ControlledPlayer?.ParentTeam)?.GetClosestPlayer(ball.Target, null, includeGoalkeeper: false);
        if (mine)
        {
            HandOver(next);
            return;
        }
        SwitchTo(next);
        // If he waited where it lands, an opponent would get it in front of him.
        HandOver(ParentTeam?.Receiver);
    }

    /// <summary>
    /// In a match, a goalkeeper's long kick lands beyond the halfway line, on the side he is steered to. How long the key is held only decides how far beyond.
    /// </summary>
    private Kick Clear(in Kick kick, Ball ball)
    {
        if (!Scene.Rules.ControlFollowsBall || kick is not { How: KickKind.Shot, Aim: { } aim } || ParentTeam?.Branka is not { } goal) return kick;
        float far = Geometry.Lerp(ShortestPunt, LongestPunt, Geometry.InverseLerp(Scene.Rules.WeakestShot, 1, kick.Power));
        var aside = Vector3.Normalize((aim - ball.Position) with { Y = 0 }) with { X = 0 };
        var landing = PitchSize.Inside(ball.Position + far * (goal.Forward + aside), PassLane.FromLines);
        return new(KickKind.Pass, KeeperOutlet.PastOpponents(ball.Position, landing, Scene.OtherTeam(ParentTeam)!));
    }

    private void TakeGoalKick(in Kick kick, Ball ball)
    {
        if (kick.How != KickKind.Shot) ball.Launch(kick);
        else if (IsDummy) ball.Launch(kick with { How = KickKind.Pass, Power = 1 });
        else ball.PenaltyShoot(Widen(Scene.ShootingAngle - new Vector2(180, 0)), kick.Power, ParentTeam is { FieldSide: FieldSide.Left });
        Scene.KickTaken(this, Moment.GoalKick);
    }

    public void FinishGoalKeeperKickin()
    {
        if (IsLocked && GameBall is { } ball)
        {
            Lock(false);
            ball.Unlock(this);
            ball.BlockAut(false);
            GiveBall(null);
            ball.Parent = null;
            if (IsPlayerControlled && Scene.Rules.ControlFollowsBall)
            {
                float turn = Scene.ControlledPlayer?.ParentTeam is { FieldSide: FieldSide.Left } ? 90 : -90;
                ball.PenaltyShoot(Widen(Scene.ShootingAngle + new Vector2(turn, 0)), _kick.Power, left: true);
                Scene.KickTaken(this, Moment.GoalKick);
            }
        }
        HandOver(_kick.Receiver);
    }

    // ---- Throw-ins -------------------------------------------------------------------------------------------------

    /// <summary>How far a throw by the user goes at this power.</summary>
    public static float ThrowReach(float power) => Geometry.Lerp(ShortThrow, LongThrow, power);

    /// <summary>
    /// Where on the grass his throw lands: at a point, or as far in the direction of the arrow as the power says, but never outside the pitch.
    /// </summary>
    private static Vector3 AimOf(in Kick pass, Ball ball)
    {
        var aim = pass.Aim
            ?? ball.Position + Vector3.Transform(Vector3.UnitX, Geometry.Yaw(Scene.ShootingAngle.X + (ball.Position.Z < 0 ? 270 : 90))) * ThrowReach(pass.Power);
        return PitchSize.Inside(aim, PassLane.FromLines) with { Y = ball.Movement.DefaultY };
    }

    public void FinishThrowing()
    {
        if (GameBall is not { } ball) return;
        if (IsLocked)
        {
            var kick = _kick;
            Lock(false);
            ball.WasAut();
            Release(ball);
            ball.Launch(kick with { Aim = ball.Movement.AimOfThrow(AimOf(kick, ball)) });
            if (IsPlayerControlled) CountFor(GameStatType.Aut);
            SwitchTo(kick.Receiver);
            Scene.KickTaken(this, Moment.ThrowIn);
        }
        if (ParentTeam is { IsPlayerControlled: true } && NearestMate(ball.Target, this) is { } mate)
        {
            SwitchTo(mate);
            mate.Controller?.LockOnBall(true);
            mate.Controller?.MovePlayerTo(ball.Target, allowSprint: true, isDirection: false);
        }
        ChangeState(PlayerState.Idle);
    }
}
