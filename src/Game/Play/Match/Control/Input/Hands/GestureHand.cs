using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>What a finished gesture means, depending on the situation and on who has the ball.</summary>
internal sealed class GestureHand(PlayerInputManager hands, PitchGesture gesture) : Hand(hands)
{
    private const float CornerMin = 20, CornerMax = 112, CornerFlattest = 5, KickOutMax = 80, KickOutArea = 85;
    /// <summary>How steeply a swiped goal kick rises, in degrees.</summary>
    private const float LongKick = 30;
    private const float ChestHeight = Receivers.ChestHeight, BodySize = 2.7f;
    /// <summary>A tap this close to the dribbler is certainly on him.</summary>
    private const float OnHim = 1.6f;
    public const float JustMissed = 7;
    /// <summary>How far a tap may be from a team-mate at most while the ball is loose.</summary>
    private const float NextToMate = 12;
    private const float NearMate = 5, FullOneTouchPass = 70, HardestOneTouchPass = 0.8f, LongestRay = 1000;
    /// <summary>How far away an opponent may be for a swipe at him to begin with a run.</summary>
    private const float RunUp = 20;
    /// <summary>How far away an opponent's ball has to be for him to run towards it during any press.</summary>
    private const float SetsOffFrom = 12;
    /// <summary>How far upfield of the ball a click in front of his own goal has to be to clear it.</summary>
    private const float Upfield = 20;
    /// <summary>Cosine of the largest angle between a swipe and the opponent it is meant for.</summary>
    private const float PointsAt = 0.7f;
    /// <summary>How long after a tackle a tap may still be meant for the opponent who has lost the ball.</summary>
    private const float StillForHim = 0.6f;
    /// <summary>For this many seconds after an opponent has taken a ball next to him, a swipe is still meant to shoot it: people can't react sooner.</summary>
    private const float Reacts = 0.25f;
    /// <summary>For this many seconds after he has lost the ball, a click on the grass is still a pass. Later, the user only wants to get it.</summary>
    private const float StillHis = 1;
    /// <summary>For this many seconds, a click that is made before his pass has left him is where its receiver passes.</summary>
    private const float DuringPass = 1.1f;
    /// <summary>At how many moments of the next second a click may be meant for where a team-mate is then.</summary>
    private const int Moments = 4;
    /// <summary>How close a loose ball has to be for the user to want to shoot it, or in how many seconds he could meet it.</summary>
    private const float NextToHim = 8, ComesSoon = 1;

    /// <summary>The line of sight at the moment of the press. By the release, the camera has moved on.</summary>
    private (Vector3 From, Vector3 Direction) _pressed;
    private float _theyHadBall = float.NegativeInfinity, _couldShoot = float.NegativeInfinity;
    /// <summary>Whether he had the ball, or it was loose next to him or on its way to him, when the user began to swipe.</summary>
    private bool _meantShot;
    /// <summary>Whether his team had the ball or he was about to get it when the user pressed, and whether an opponent had it.</summary>
    private bool _wasOurs, _wasTheirs;
    /// <summary>The opponent who had the ball last, and when.</summary>
    private (SoccerPlayer Who, float At)? _carrier;
    /// <summary>The opponent whom the user saw with the ball when he decided to press. He may have passed since.</summary>
    private SoccerPlayer? _seenCarrier;
    /// <summary>The team-mate whom the user has clicked while his player was lunging for the ball. If that one misses it, the user wants to play this one.</summary>
    private (SoccerPlayer Mate, SoccerPlayer Tackler)? _next;

    public void Begin(Vector2 at)
    {
        var owner = GameBall?.Owner;
        (_wasOurs, _wasTheirs) = (owner is { ParentTeam.IsPlayerControlled: true } || HasBall || Kicks.IsSureOfBall, owner is { ParentTeam.IsPlayerControlled: false });
        _seenCarrier = _carrier is { } last && Time.Now - last.At < Reacts ? last.Who : null;
        _pressed = View?.ScreenToRay(at) ?? default;
        // The dribbler is already past him, so the new press is meant for the one whom the user has clicked before.
        if (_next is var (mate, tackler) && Player == tackler && IsTheirs && Kicks.IsLeftBehind) Chases.Choose(mate);
        _next = null;
        _meantShot = Time.Now - _couldShoot < Reacts
            || (GameBall is { HasOwner: false } ball && !KickHand.IsTheirPass && ball.Interception(Player!.Position).Seconds < ComesSoon);
        Kicks.BeginSwipe();
    }

    /// <summary>Marks where a corner or goal kick lands while the user presses there. How long he does makes no difference.</summary>
    public void ShowLanding()
    {
        if (gesture.IsSwipe) return;
        if (IsCorner ? AimsCorner(_pressed, out var spot) : IsLongGoalKick && AimsGoalKick(_pressed, out spot)) GameBall!.MarkTarget(spot);
    }

    public SoccerPlayer? MateAt(Vector2 at) => View is { } camera ? Touched(camera.ScreenToRay(at), Player?.ParentTeam) : null;

    /// <summary>Whether a footballer other than the user's was under the finger, or this close to it.</summary>
    public bool IsAtFootballer(float reach = BodySize) => Player is { ParentTeam: { } mine } player
        && ((Touched(_pressed, mine, reach) is { } mate && mate != player) || (!HasBall && Touched(_pressed, Hands.OtherTeam(mine), reach) is not null));

    /// <summary>Whether the user has pressed on his own player, where a swipe for a shot begins.</summary>
    public bool IsAtOwnPlayer => HasBall && Touched(_pressed, Player!.ParentTeam, NearMate) == Player;

    /// <summary>Whether the user has pressed on the dribbler while the ring shows that a tackle would win the ball, and doesn't mean to shoot one that he has only just lost.</summary>
    public bool IsSureTackle => Scene.Rules.ControlFollowsBall && !_meantShot && Chases.HasChance && GameBall!.Owner is SoccerPlayer carrier && Beside(_pressed, carrier) < BodySize;

    /// <summary>
    /// The team-mate whom a press on the grass just misses, or would have hit a moment later. Unlike a pass in play, the first one goes to his feet, so the user
    /// points at him and not at a place.
    /// </summary>
    public SoccerPlayer? MateNextTo(Vector2 at)
    {
        if (Footballer is not { ParentTeam: { } team } passer || View?.ScreenToRay(at) is not { } ray || !Touches(ray, out _)) return null;
        return team.Players.Where(mate => mate is { Type: FieldObjectType.FieldPlayer } && mate != passer)
            .MinBy(mate => Enumerable.Range(0, Moments + 1).Min(i => Beside(ray, mate!.Position + mate.RunsOn((float)i / Moments))));
    }

    /// <summary>
    /// Whether a gesture that began before play did was certainly meant: a shot, an opponent to chase, or just what the level asks for. Any
    /// other would cost an attempt. A tap that is over before the ball has left the centre spot was only meant for the kick-off.
    /// </summary>
    public bool IsMeant => !Scene.LockedByKickoff && Player is { ParentTeam: { } mine } && (gesture.IsSwipe ? HasBall
        : (!HasBall && !IsPenaltyDefend && Touched(_pressed, Hands.OtherTeam(mine)) is not null)
            || (Touches(_pressed, out var point) && Scene.AsksFor(Touched(_pressed, mine), point)));

    /// <summary>Called every frame.</summary>
    public void Watch()
    {
        if (TeamOnBall is { IsPlayerControlled: false }) _theyHadBall = Time.Now;
        if (GameBall?.Owner is SoccerPlayer { ParentTeam.IsPlayerControlled: false } carrier) _carrier = (carrier, Time.Now);
        LeaveLostDuel();
        if (HasBall || Kicks.AwaitsShot || (GameBall is { HasOwner: false } ball && Vector3.Distance(ball.Position, Player!.Position) < NextToHim)) _couldShoot = Time.Now;
    }

    private void LeaveLostDuel()
    {
        if (_next is not var (mate, tackler) || (Kicks.IsLunging && Player == tackler)) return;
        _next = null;
        if (Player == tackler && IsTheirs) Chases.Choose(mate);
    }

    /// <summary>
    /// Whether the user holds the mouse or a finger in play, which only means to chase the ball. It never kicks one that his player has won or received meanwhile.
    /// </summary>
    public bool IsHold => gesture.IsHeld && Scene.Moment == Moment.Open;

    public void Interpret(Vector2 at)
    {
        if (View is not { } camera) return;
        var ray = gesture.IsSwipe ? camera.ScreenToRay(at) : _pressed;
        if (IsPenaltyDefend) Dive(ray);
        else if (CanThrowIn) ThrowIn(ray);
        else if (IsCorner) TakeCorner(ray);
        else if (IsKickIn) TakeKickIn(ray);
        else if (IsHold) return;
        else if (!gesture.IsSwipe) Tap(ray);
        else if (!gesture.IsTakenBack) Swipe();
        else GameBall?.HideTargetMarker();
    }

    /// <summary>Finds where a line of sight meets the ground.</summary>
    private static bool Touches((Vector3 From, Vector3 Direction) ray, out Vector3 point)
    {
        bool hits = PhysicsWorld.Ray(ray.From, ray.Direction, LongestRay, out var hit, Layers.Mask(Layers.Pitch));
        point = hit.Point;
        return hits;
    }

    /// <summary>The player whose body is closest to a line of sight, if it is close enough.</summary>
    private static SoccerPlayer? Touched((Vector3 From, Vector3 Direction) ray, Team? team, float reach = BodySize)
    {
        SoccerPlayer? nearest = null;
        foreach (var player in team?.Players ?? [])
        {
            if (player is not { IsDummy: false } || Beside(ray, player) is var aside && aside >= reach) continue;
            (nearest, reach) = (player, aside);
        }
        return nearest;
    }

    /// <summary>How far a line of sight passes from a player's chest.</summary>
    private static float Beside((Vector3 From, Vector3 Direction) ray, SoccerPlayer player) => Beside(ray, player.Position);

    /// <param name="feet">Where he stands.</param>
    private static float Beside((Vector3 From, Vector3 Direction) ray, Vector3 feet)
    {
        var way = feet + ChestHeight * Vector3.UnitY - ray.From;
        return (way - Vector3.Dot(way, ray.Direction) * ray.Direction).Length();
    }

    /// <summary>Finds the point on the pitch that a tap at a set piece is meant for. Tapping a team-mate means him, not the grass behind him.</summary>
    private bool Aims((Vector3 From, Vector3 Direction) ray, out Vector3 point)
    {
        if (!Touches(ray, out point) || !IsOnPitch(point)) return false;
        if (Touched(ray, Player!.ParentTeam) is { } mate && mate != Player) point = mate.Position;
        return true;
    }

    private static bool IsNear(SoccerPlayer? player, Vector3 point) => player is not null && Vector3.Distance(player.Position, point) < NearMate;

    private static bool IsOnPitch(Vector3 point) => MathF.Abs(point.X) < PitchSize.Length / 2 && MathF.Abs(point.Z) < PitchSize.Width / 2;

    // ---- Set pieces ------------------------------------------------------------------------------------------------

    /// <summary>Makes the goalkeeper dive to the point in the goal mouth that was touched.</summary>
    private void Dive((Vector3 From, Vector3 Direction) ray)
    {
        if (!Allowed.JumpLeft || !Allowed.JumpRight || !IsKeeper || CurrentController is not NewBrankarController keeper) return;
        if (MeetsWall(ray, Player!.Position.X, out var point)) keeper.DiveTo(point with { Y = Math.Max(point.Y, 0) });
    }

    /// <summary>Finds where a line of sight meets a vertical plane across the pitch.</summary>
    private static bool MeetsWall((Vector3 From, Vector3 Direction) ray, float x, out Vector3 point)
    {
        float way = ray.Direction.X == 0 ? -1 : (x - ray.From.X) / ray.Direction.X;
        point = ray.From + ray.Direction * way;
        return way > 0 && way < LongestRay;
    }

    private void ThrowIn((Vector3 From, Vector3 Direction) ray)
    {
        if (gesture.IsSwipe || !CanPressShootButton || !CurrentController!.CanShoot || GameBall!.Owner is not SoccerPlayer thrower) return;
        if (!Aims(ray, out var point)) return;
        var mate = thrower.ParentTeam?.GetClosestPlayer(point, thrower, includeGoalkeeper: false);
        float distance = Vector3.Distance(point, thrower.Position);
        // So close to him, only a click on a team-mate is meant for a throw.
        if (distance < SoccerPlayer.ShortThrow && point != mate?.Position) return;
        if (distance < SoccerPlayer.LongThrow && IsNear(mate, point))
        {
            Kicks.ThrowTo(mate!);
            return;
        }
        Scene.SetShootingArrow(YawTo(point, out _), KickHand.ThrowElevation, noClamp: true);
        thrower.ThrowBall(thrower.Position + (point - thrower.Position) / distance * Math.Min(distance, SoccerPlayer.LongThrow));
    }

    /// <summary>Finds where a corner lands that is meant for this point: there, or as close to it as the taker can kick. A click on himself means nothing.</summary>
    private bool AimsCorner((Vector3 From, Vector3 Direction) ray, out Vector3 point)
    {
        if (!Aims(ray, out point) || Touched(ray, Player!.ParentTeam) == Player) return false;
        float yaw = YawTo(point, out _), turn = (Scene.PenaltyArrow?.ClampX(yaw) ?? yaw) - yaw;
        var way = (point - AimFrom) with { Y = 0 };
        point = AimFrom with { Y = point.Y } + Math.Clamp(way.Length(), CornerMin, CornerMax) * Vector3.Transform(Vector3.Normalize(way), Geometry.Yaw(turn));
        return true;
    }

    private void TakeCorner((Vector3 From, Vector3 Direction) ray)
    {
        GameBall!.HideTargetMarker();
        if (gesture.IsSwipe || !CanPressShootButton || !CurrentController!.CanShoot || GameBall.Owner is null) return;
        if (!AimsCorner(ray, out var point)) return;
        GameBall.MarkTarget(point);
        float away = Vector3.Distance(point, AimFrom), yaw = YawTo(point, out var direction);
        float elevation = Math.Clamp(away * 0.5f, CornerFlattest, 40), power = 0;
        // The power with which the ball lands there. If even the softest kick goes too far, it has to be flatter.
        for (float step = 0.5f; step > 0.001f; step /= 2)
        {
            if (GameBall.Movement.RangeByAngle(elevation, power + step) <= away) power += step;
        }
        while (elevation > CornerFlattest && GameBall.Movement.RangeByAngle(elevation, power) > away) elevation--;
        Scene.SetShootingArrow(yaw, elevation);
        Kicks.ShootBall(new(KickKind.Swipe, direction with { Y = 0 }, power));
    }

    /// <summary>A penalty, or a goalkeeper's kick from the ground.</summary>
    private void TakeKickIn((Vector3 From, Vector3 Direction) ray)
    {
        if (!CanPressShootButton || !CurrentController!.CanShoot || Footballer is not { } kicker) return;
        bool isKeeperKick = Scene.Moment == Moment.GoalKick, isShortKick = isKeeperKick && !IsLongGoalKick;
        float power = Math.Clamp(gesture.Travel, 0, 1);
        if (!gesture.IsSwipe)
        {
            if (isKeeperKick && AimsGoalKick(ray, out var spot)) KickTo(kicker, spot, isShortKick ? 0.65f : 1);
            return;
        }
        if (isKeeperKick)
        {
            if (isShortKick || !(Touches(ray, out var grass) || MeetsWall(ray, -AimFrom.X, out grass))) return;
            Scene.SetShootingArrow(YawTo(grass, out _), LongKick);
            kicker.BrankarKickinShootBall(power);
            return;
        }
        if (!MeetsWall(ray, MathF.CopySign(PitchSize.GoalLine, AimFrom.X), out var aim)) return;
        float yaw = YawTo(aim, out var way);
        var line = aim - AimFrom;
        float away = (line with { Y = 0 }).Length();
        Scene.SetShootingArrow(yaw, GameBall!.Movement.ElevationTo(away, line.Y, power * Scene.Rules.SwipedPenalty));
        Kicks.ShootBall(new(KickKind.Swipe, way with { Y = 0 }, power));
    }

    /// <summary>Finds where a goal kick lands that is meant for this point: there, or as close to it as the goalkeeper can kick.</summary>
    private bool AimsGoalKick((Vector3 From, Vector3 Direction) ray, out Vector3 point)
    {
        if (!Aims(ray, out point) || MathF.Abs(point.X) >= KickOutArea) return false;
        var way = point - Player!.Position;
        if (way.Length() > KickOutMax) point = Player.Position + Vector3.Normalize(way) * KickOutMax;
        return true;
    }

    private void KickTo(SoccerPlayer keeper, Vector3 spot, float share) =>
        keeper.BrankarKickinShootBall(Vector3.Lerp(keeper.Position, spot, share) with { Y = CurrentController!.DefaultY });

    // ---- Open play -------------------------------------------------------------------------------------------------

    private void Swipe()
    {
        if (HasBall)
        {
            Kicks.ShootBall(new(KickKind.Swipe, null));
            return;
        }
        bool isForBall = IsForLooseBall;
        if (CanPressShootButton && (isForBall || Kicks.IsFirstAtBall || (CanShootFirstTime && GameBall!.PreviousOwner?.ParentTeam == Player!.ParentTeam)))
        {
            Kicks.RememberSwipe();
            // It may have passed him already.
            if ((isForBall || Kicks.IsFirstAtBall) && !CurrentController!.IsLockedOnBall && CanChase) Chases.Begin();
            return;
        }
        if (!Allowed.SwipeSlide || !IsFieldPlayer || CurrentController is not { } controller) return;
        var way = OnPitch(gesture.End - gesture.Start, View!.Object.WorldRotation);
        if (_meantShot && IsAtGoal(way))
        {
            // An opponent has got there first. If he wins it back at once, he shoots.
            Kicks.RememberSwipe(isLost: true);
            Chases.Begin();
            return;
        }
        if (controller.CanTackle)
        {
            controller.UpdateSprint(false);
            controller.LookAt(Player!.Position + way);
            if (CanSlide || Chases.SlidesAtBall || !SoonInReach(way))
            {
                Footballer?.TacklePlayer(slide: true);
                return;
            }
        }
        // He may be in the middle of a tackle. Sliding too early would let the opponent walk past, so he runs at him first.
        var slider = Player;
        bool isBusy = !controller.CanTackle;
        Chases.Begin();
        // A team-mate who has just taken over was not meant to slide.
        if (Player == slider) Chases.SlideSoon(isBusy);
    }

    /// <summary>Whether a swipe is meant to shoot the loose ball next to him, even if an opponent is as close to it: there is nobody to slide at.</summary>
    public bool IsForLooseBall => _meantShot && IsFieldPlayer && Scene.PlayRuns && !KickHand.IsTheirPass
        && GameBall is { HasOwner: false } ball && (ball.CanBeFocused || !IsOwnKick);

    /// <summary>
    /// Whether a ball in a match is in the air or loose, so that a player whom the user doesn't steer can only want to get it. On the ground, a pass between
    /// opponents is as good as theirs.
    /// </summary>
    public bool IsBallFree => Scene.Rules.ControlFollowsBall && CanChase && Hands.Heading == null && CurrentController is { IsLockedOnBall: false }
        && GameBall is { HasOwner: false } ball && (ball.IsHigh || !KickHand.IsTheirPass);

    /// <summary>
    /// Whether the opponents have the ball so far from a player whom the user doesn't steer that he can set off before it is clear whether the press is a hold. Nearby, he
    /// would go in for the ball, which a click doesn't always mean.
    /// </summary>
    public bool IsFarFromTheirs => Scene.Rules.ControlFollowsBall && Hands.Heading == null && TeamOnBall is { IsPlayerControlled: false }
        && Vector3.Distance(GameBall!.Position, Player!.Position) > SetsOffFrom;

    /// <summary>Whether he may shoot in front of the goal, and this way leads towards it.</summary>
    private bool IsAtGoal(Vector3 way) => CanPressShootButton && CanChase && Scene.Rules.ControlFollowsBall && Kicks.IsInRange
        && Vector3.Dot(way, Player!.ParentTeam!.Goal - Player.Position) > 0;

    /// <summary>Whether the swipe points at an opponent on the ball who is only a short run away.</summary>
    private bool SoonInReach(Vector3 way)
    {
        if (GameBall?.Owner is not { } carrier) return false;
        var there = (carrier.Position - Player!.Position) with { Y = 0 };
        return there.Length() < RunUp && Vector3.Dot(there, way) > PointsAt * there.Length();
    }

    /// <summary>The team that has the ball or has just passed it.</summary>
    public static Team? TeamOnBall => (GameBall?.Owner ?? GameBall?.PreviousOwner)?.ParentTeam;

    /// <summary>
    /// Whether a tap is meant for an opponent while they have the ball. They run and the camera moves, so a tap that just misses one counts as
    /// well; unless he is on the ball, only if no team-mate is closer. A click on the dribbler always means him, even if a team-mate next to him is closer to it.
    /// In a duel with him, the user never wants to change to yet another player.
    /// </summary>
    /// <param name="mate">The team-mate who was tapped as well.</param>
    private bool MeansOpponent((Vector3 From, Vector3 Direction) ray, SoccerPlayer? mate)
    {
        if (TeamOnBall is not { IsPlayerControlled: false } theirs) return false;
        if ((_seenCarrier ?? GameBall!.Owner as SoccerPlayer) is { } carrier)
        {
            bool isInDuel = Vector3.Distance(carrier.Position, Player!.Position) < NearMate;
            if (Beside(ray, carrier) < (mate is null ? JustMissed : isInDuel ? BodySize : Math.Max(OnHim, Beside(ray, mate)))) return true;
        }
        return mate is null && Touched(ray, theirs, NearMate) is { } opponent && Touched(ray, Player!.ParentTeam, Beside(ray, opponent)) is null;
    }

    /// <summary>Whether a tap is on the user's player or on an opponent, where nobody wants to pass. A marker next to a team-mate isn't meant.</summary>
    private bool IsOnDuel((Vector3 From, Vector3 Direction) ray, SoccerPlayer? mate) =>
        mate == Player || Touched(ray, Hands.OtherTeam(Player!.ParentTeam), mate is null ? BodySize : Beside(ray, mate)) is not null;

    /// <summary>The same right after he has won the ball: on himself, the opponent who has lost it, or one next to him. Any other only stands where the pass is to go.</summary>
    private bool IsOnLostDuel((Vector3 From, Vector3 Direction) ray, SoccerPlayer? mate) => IsOnDuel(ray, mate)
        && (Touched(ray, Hands.OtherTeam(Player!.ParentTeam)) is not { } opponent || opponent == _carrier?.Who || Vector3.Distance(opponent.Position, Player.Position) < NextToHim);

    /// <summary>
    /// The team-mate whom a tap only just misses while the user's player is getting a loose ball. Everybody runs then, so the farther from the ball the tap is, the more
    /// it may be off. Next to nobody, it is only meant to get the ball.
    /// </summary>
    private SoccerPlayer? JustMissedMate((Vector3 From, Vector3 Direction) ray, Vector3 point) =>
        !_wasOurs && !_wasTheirs && (HasBall || Kicks.IsWinning) && Vector3.Distance(point, GameBall!.Position) is > JustMissed and var away
            && Touched(ray, Player!.ParentTeam, Math.Min(away, NextToMate)) is { } mate && mate != Player ? mate : null;

    /// <summary>Whether a click on the grass is meant to get the ball away from his own goal as soon as he has it: nobody clicks that far upfield to get it.</summary>
    private bool IsClearance(Vector3 point) => Scene.Rules.ControlFollowsBall && Player!.ParentTeam is { } team && KickHand.IsInAreaOf(team, Player.Position)
        && (point.X - GameBall!.Position.X) * MathF.Sign(team.Goal.X) > Upfield;

    /// <summary>Whether a high ball drops next to this team-mate and not to the user's player, so that the user would rather get it with him than head it on to him.</summary>
    private bool DropsTo(SoccerPlayer mate)
    {
        if (!Scene.Rules.ControlFollowsBall || GameBall is not { HasOwner: false, IsHigh: true } ball || ball.DropsTo(Ball.Crown) is not { Place: var place }) return false;
        place.Y = mate.Position.Y;
        return Vector3.Distance(mate.Position, place) + NearMate < Vector3.Distance(Player!.Position, place);
    }

    private void Tap((Vector3 From, Vector3 Direction) ray)
    {
        if (GameBall == null || !Touches(ray, out var point)) return;
        // Tapping a footballer means him, not the grass visible behind his chest.
        var mate = Touched(ray, Player!.ParentTeam) ?? JustMissedMate(ray, point);
        if (mate is not null) point = Receivers.InHisRun(mate, GameBall.Position);
        // The camera has moved on since he chose a place near the line.
        else if (Scene.Rules.ControlFollowsBall) point = PitchSize.Inside(point, PassLane.FromLines);
        else if (HasBall && Player.ParentTeam?.GetClosestPlayer(point, Footballer, includeGoalkeeper: false) is { } near && IsNear(near, point))
        {
            point = Receivers.InStride(near, point, GameBall.Position);
        }
        var receiver = mate == Player ? null : mate;
        // The ball may just be a few steps ahead of him.
        bool isAhead = Kicks.IsWinning || Kicks.AwaitsPass;
        bool isMeantForBall = (receiver is null || !DropsTo(receiver)) && (Kicks.IsReceiving || (receiver is not null && (Kicks.AwaitsPass || Kicks.IsPassing || Kicks.RunsAfterOwn))
            || (isAhead && (receiver is not null || Kicks.IsFollowing || Time.Now - Kicks.HadBall < StillHis)
                && Vector3.Distance(point, GameBall.Position) > NearMate && !IsOnDuel(ray, mate)));
        bool isClearance = receiver is null && IsClearance(point) && !IsOnDuel(ray, mate);
        float firm = Math.Clamp(Vector3.Distance(point, GameBall.Position) / FullOneTouchPass, 0, HardestOneTouchPass);
        var early = new Kick(KickKind.Pass, point, firm, Receiver: receiver);
        // However long a ball that is already on its way takes to reach him, the user expects the pass. After a slow throw, it would be a surprise.
        if (isMeantForBall)
        {
            Kicks.Remember(early, lasts: Kicks.IsPassing ? DuringPass : GameBall.Interception(Player.Position).Seconds + KickHand.OneTouchTimeout);
            // He still has to get the ball that he has played ahead.
            Chases.Resume();
        }
        else if (HasBall)
        {
            // He has won it during the press, which was meant to get it or to play another player.
            if (_wasTheirs || (!_wasOurs && receiver is null && !isClearance)) return;
            if (!IsOnPitch(point) || !CanPressPassButton) return;
            // In a level, a ball played ahead would only cost an attempt.
            if (mate == Player && !Scene.Rules.ControlFollowsBall) return;
            if (receiver is null && Time.Now - _theyHadBall < StillForHim && IsOnLostDuel(ray, mate)) return;
            // A pass to a point lands there. In a level, a team-mate needs a softer one.
            float power = receiver is null ? Scene.Rules.TappedPass : Receivers.PowerFor(Vector3.Distance(point, GameBall.Position));
            var pass = new Kick(KickKind.Pass, point, power, Receiver: receiver);
            if (Kicks.CanKick(pass)) Kicks.Play(pass);
            else Kicks.Wait(pass);
        }
        else if (CanChase && ((mate is null && (isAhead || Kicks.RunsAfterOwn)) || MeansOpponent(ray, receiver)))
        {
            if (isClearance && isAhead) Kicks.Remember(early);
            Chases.Begin(isTap: true);
        }
        else
        {
            var tackler = Kicks.IsLunging ? Player : null;
            bool mayBePass = Scene.Rules.ControlFollowsBall && (tackler is not null || (!_wasTheirs && !GameBall.HasOwner))
                && (receiver is not null || Kicks.MayWin) && !IsOnDuel(ray, mate);
            bool isOnMate = (mate ??= Touched(ray, Player.ParentTeam, JustMissed)) is not null
                || IsNear(mate = Player.ParentTeam?.GetClosestPlayer(point, null, includeGoalkeeper: false), point);
            if (isOnMate && Chases.IsInDuel(mate!))
            {
                mayBePass = true;
                Chases.Resume();
                if (tackler is SoccerPlayer lunging && mate != lunging) _next = (mate!, lunging);
            }
            else if (isOnMate)
            {
                Chases.Choose(mate!);
                // He sets off at once. That isn't an order to tackle yet.
                if (IsBallFree && Chases.Chase(isHeld: true)) Chases.Begin();
            }
            else
            {
                Chases.ChangePlayer(heading: null, Hands.Buttons.IsTooLateForPass);
                Chases.Resume();
            }
            if (mayBePass) Kicks.Remember(early, lasts: KickHand.InAMoment, tackler: tackler);
        }
    }
}
