using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Shots in open play. He sees the ball, moves his feet, dives to where it will pass him, and holds it, parries it or comes too late.
public sealed partial class NewBrankarController
{
    // Seconds until he reacts, and the additional delay if a player blocks his view.
    private const float QuickestStart = 0.2f, SlowestStart = 0.3f, Unsighted = 0.1f, InView = 1.4f;
    /// <summary>
    /// The part of its flight in which he can't tell where a well-hit shot goes, from close by and from afar, and how many seconds such a flight takes. So most shots
    /// into the corner beat him from near the penalty spot, and a good third from the edge of the area.
    /// </summary>
    private const float HardToRead = 0.55f, HardFromAfar = 0.33f, ShortFlight = 0.25f, LongFlight = 0.64f;
    /// <summary>
    /// The same from close by if nobody but him is ahead of the shooter, and how many seconds that flight takes. Running clean through should be worth it.
    /// </summary>
    private const float HardIfAlone = 0.54f, FlightIfAlone = 0.3f;
    /// <summary>
    /// The same for one from the side that passes close to him on its way to the far post. He covers the near one, and there is little room beside him, so he would save
    /// them all.
    /// </summary>
    private const float HardAcross = 0.68f;
    /// <summary>
    /// The sines of the angles from which this begins to count and counts fully, after how many seconds of flight it no longer does, and how far from him the shot has to pass
    /// to be no harder than others, and close enough to be hardest.
    /// </summary>
    private const float FromAnAngle = 0.5f, FromTheWing = 0.7f, LongAcross = 0.9f, WellBeside = 6, CloseBeside = 3.5f;
    /// <summary>The same for a badly timed shot of the user, as a fraction. He sees early where it goes, so it rarely beats him except from close range.</summary>
    private const float BadlyTimed = 0.32f;
    private const float FastestSave = 1.35f, SlowestSave = 0.9f;
    // How far his hands are from a shot that beats him, in units, and how many seconds too late they get there. If he waited any longer, he would only dive once
    // the ball is past him.
    private const float LeastShort = 1.6f, MostShort = 2.6f, Late = 0.18f;
    /// <summary>How far he dives after such a shot at least, compared with his animation.</summary>
    private const float LeastDive = 0.3f;
    // He always gets his hands to a ball that passes this close, unless it is too fast for him to see, or surprises him on its way to the far post.
    private const float ArmsLength = 5;
    // How far he reaches at once, and how much farther in each second. So a shot into the corner is a chance from everywhere, and a better one from
    // close range. While he is throwing himself at a player's feet, he only blocks what comes close to him.
    private const float AtOnce = 2.5f, InEachSecond = 13.6f, AtHisFeetAlready = 1.15f, High = 5, HighCosts = 1.2f;
    // Units per second. Even harder shots, as after a swipe, are no harder to save, or they would go in from everywhere.
    private const float HardestShot = 62;
    /// <summary>For how many seconds a ball has to be on its way for a slow goalkeeper to get there like any other, and up to how many he is as slow as ever.</summary>
    private const float AtLeisure = 0.8f, InHaste = 0.7f;
    /// <summary>How soft a shot has to be for the same, however close it comes from, and from what speed he is as slow as ever.</summary>
    private const float Floats = 48, Flies = 56;
    /// <summary>
    /// How fast he dives at most for a well-hit shot that he has seen for no longer than the first number of seconds. The longer the match, the faster he is otherwise, and
    /// even a shot into the corner from close by would hardly ever beat him. From the second number on, he is as fast as ever.
    /// </summary>
    private const float FastestAtOnce = 1.28f, HardlyTime = 0.35f, SomeTime = 0.5f;
    // How far he usually gets, as a fraction of his reach, and how much farther or less far than that. If he is only just late, the ball slips through his
    // hands.
    private const float Usual = 0.94f, Form = 0.7f, JustLate = 0.04f, Slips = 0.6f;
    /// <summary>How far from his goal line that may happen. Farther out, he turns it away: it would drift into an empty goal as if he had let it pass.</summary>
    private const float SlipsWithin = 8;
    /// <summary>How much farther he gets, as a fraction of his reach, if a shot passes him this close to where one has beaten him before.</summary>
    private const float Warned = 0.12f, SamePlace = 4;
    // How much time he needs to spare to hold the ball instead of parrying it, as a fraction of his usual reach: hardly any at his body, a lot at full
    // stretch, above all if the ball is fast.
    private const float SpareAtBody = 0.1f, SpareAtStretch = 0.4f, SpareIfFast = 1.2f, FullStretch = 8, Soft = 45, Fast = 60;
    /// <summary>With this much to spare, he pushes it aside, where it stays in play. Otherwise, it goes past the post or over the bar.</summary>
    private const float SpareToStayIn = 0.4f;
    // If possible, he moves this many seconds before the ball passes him: nobody dives after a ball that is already in the net. But unless it comes straight at
    // him, he needs a moment to see which way it goes. From close range, he then leaves out the start of a dive, and nothing farther away than ReflexReach
    // can be saved.
    private const float Reflex = 0.26f, SeesWay = 0.12f, MostSkipped = 0.3f, HardlySeen = 0.4f, ReflexReach = 9;
    private const float LowBall = 1.5f, Overhead = 5;
    // From this close, he can only block the ball with whatever is in its way, and none that passes this far from him.
    private const float PointBlank = 0.15f, BesideHim = 4;
    /// <summary>How close to him such a ball has to pass at least, and at most, depending on how he spreads his arms and legs.</summary>
    private const float LeastBlocked = 1.9f, MostBlocked = 3.3f;
    /// <summary>A ball that comes this close to his middle gets stuck there.</summary>
    private const float AtHisChest = 1.5f;
    /// <summary>How far he reaches to either side when he lies on the ground.</summary>
    private const float HalfHisBody = 2;
    // Where he parries the ball over the bar, and how far past the bar or post.
    private const float UnderBar = 5.5f, Clear = 1.5f;
    private const float JumpsUp = 9;
    // How long after dropping a ball he reaches for it again, and how close and slow it has to be.
    private const float Regains = 0.3f, AtHisFeet = 6, Slow = 12;

    private SaveMove? _shotSave;
    private bool _isBeaten, _cannotHold, _slips, _blocks, _keepsInPlay;
    private float _sinceSave, _shotPace = 1;
    private Vector3? _stepTo;
    private Vector2? _weakSpot;

    /// <summary>How he reacts to a shot.</summary>
    /// <param name="Start">Seconds until he moves.</param>
    /// <param name="Short">The distance by which he misses the ball, in units.</param>
    /// <param name="Spare">How much farther than to the ball he would have got, as a fraction of his usual reach.</param>
    private readonly record struct Reaction(float Start, float Short, float Spare);

    /// <summary>Whether the last shot was too good for him.</summary>
    internal bool IsBeaten => _isBeaten;

    /// <summary>Whether he throws himself at a shot.</summary>
    internal bool IsDiving => _shotSave is { FarthestReach: > 0 };

    /// <summary>
    /// Waits for the moment when his save will meet the ball, taking a step towards it in the meantime. After another save, he first has to get
    /// up, which may take too long.
    /// </summary>
    private IEnumerator<Wait> Meet(Vector3 point, float time)
    {
        _isJumping = true;
        LearnFrom(point);
        float beside = WayTo(point).Length();
        bool isUnsighted = IsUnsighted();
        float away = GameBall is { } shot ? Vector3.Distance(shot.Position, point) : 0;
        float hard = GameBall is { IsWellHit: true } ? 1 : GameBall is { PreviousOwner.ParentTeam.IsPlayerControlled: true } ? BadlyTimed : 0;
        var (most, close) = hard == 1 && IsAlone(GameBall!.Position) ? (HardIfAlone, FlightIfAlone) : (HardToRead, ShortFlight);
        float across = hard == 1 ? Across(point, time) : 0, usual = Geometry.Lerp(most, HardFromAfar, Geometry.InverseLerp(close, LongFlight, time));
        float unread = hard * Geometry.Lerp(usual, HardAcross, across);
        float seen = Math.Max(time, away / HardestShot) * (1 - unread) - (isUnsighted ? Unsighted : 0);
        float spare = Scene.KeepersErr ? DrawSpare(point, seen) : Form;
        // A ball that is already behind him can't hit him any more, unless he has thrown himself down across its way.
        bool isPast = time <= 0 && !LiesAcross(GameBall);
        _isBeaten = isPast || spare < -JustLate || (time < HardlySeen && beside >= ReflexReach) || (time < PointBlank && beside >= BesideHim);
        if (_isBeaten) _weakSpot = PlaceOf(point);
        else if (IsWarned(point)) _weakSpot = null;
        var reaction = ReactTo(time, beside, isUnsighted, spare);
        // One who only threw himself after the ball then would seem to have slept.
        bool isLongSeen = time > HardlySeen;
        SaveMove save;
        float late, safe = isPast ? 0 : time < PointBlank ? Chance.Range(LeastBlocked, MostBlocked) : time < HardlySeen || across > 0 ? SaveMove.AtHisBody : ArmsLength;
        _isBeaten &= beside >= safe;
        if (time < PointBlank) StartRoutine(Block(point, time));
        var (at, left) = (point, time);
        for (float waited = 0; ; waited += Time.Delta)
        {
            bool hasReacted = waited >= reaction.Start && IsInIdleGk && _actionChange == 0;
            (at, left) = (hasReacted ? ComesDown(point) : null) ?? (point, time);
            beside = WayTo(at).Length();
            _isBeaten &= beside >= safe;
            save = SaveMove.Fitting(beside, at.Y);
            // If he jumped up on the spot while the ball dropped in next to him, he would seem not to have tried.
            if ((_isBeaten || IsOver(at)) && beside >= SaveMove.AtHisBody && save.FarthestReach == 0) save = SaveMove.FullDive;
            late = _isBeaten ? Math.Max(SecondsToHisLine(at), isLongSeen ? 0 : Late) : 0;
            // If it has passed him before he could react, he still throws himself after it.
            if (time < 0 && !hasReacted && waited >= reaction.Start) _hasFocusPoint = false;
            if (!_hasFocusPoint || (hasReacted && left + late <= save.CatchTime && !IsMetBefore(left))) break;
            if (hasReacted && !_isBeaten) _stepTo = Position + WayTo(at);
            yield return Wait.Frame;
            time -= Time.Delta;
            // A defender has blocked it or turned it away, or it is a long pass that he doesn't have to wait for.
            if (!Watch(ref point, ref time, save) || (GameBall is { } ball && IsHisBehindDefence(ball))) _hasFocusPoint = false;
        }
        _stepTo = null;
        _isJumping = false;
        if (_hasFocusPoint) GoFor(_isBeaten ? AtHisLine(at) : at, left + late, save, reaction);
    }

    /// <summary>
    /// Whether the ball is a pass that an opponent in front of the goal gets before it reaches the goalkeeper. If he dived for it, he would be on the ground when that one
    /// shoots.
    /// </summary>
    private bool IsMetBefore(float seconds) => Receiver is { } receiver
        && GameBall!.MeetingOfReceiver(receiver.Position, receiver.Object.Forward, receiver.IsPlayerControlled).Seconds < seconds;

    /// <summary>
    /// Where a shot that beats him flies past him on his way across the goal. A shot from the side comes closest to him farther out, and if he dived there, he would seem to
    /// get out of its way.
    /// </summary>
    private Vector3 AtHisLine(Vector3 point)
    {
        float seconds = SecondsToHisLine(point);
        return seconds > 0 ? point with { X = Position.X, Z = point.Z + GameBall!.Velocity.Z * seconds } : point;
    }

    private float SecondsToHisLine(Vector3 point) => GameBall is { } ball && ball.Velocity.X != 0 ? Math.Max(0, (Position.X - point.X) / ball.Velocity.X) : 0;

    /// <summary>From 0 to 1, how much a shot from the side surprises him by passing close to him on its way to the far post.</summary>
    private float Across(Vector3 point, float time)
    {
        if (GameBall is not { } ball || Player.ParentTeam?.Branka is not { } goal) return 0;
        var way = (ball.Position - goal.BrankarSpot) with { Y = 0 };
        if ((point.Z - Position.Z) * way.Z >= 0) return 0;
        return Geometry.InverseLerp(FromAnAngle, FromTheWing, MathF.Abs(way.Z) / way.Length()) * Geometry.InverseLerp(LongAcross, LongFlight, time)
            * Geometry.InverseLerp(WellBeside, CloseBeside, WayTo(point).Length());
    }

    private bool IsOver(Vector3 point) => point.Y > Player.ParentTeam!.Branka!.Height;

    /// <summary>
    /// Where and when he can first reach a lob that would pass above his hands, at the latest on his line. If he dived where it passes him, he would
    /// end up farther from his goal, and it would always go in. Null if the ball isn't that high.
    /// </summary>
    private (Vector3 Place, float Seconds)? ComesDown(Vector3 point)
    {
        if (point.Y <= HighestCatch || GameBall is not { } ball || ball.DropsTo(HighestCatch) is not { } drop) return null;
        float behind = Math.Max(0, MathF.Abs(drop.Place.X) + BallWithin - PitchSize.GoalLine);
        float seconds = Math.Max(0, drop.Seconds - behind / MathF.Abs(ball.Velocity.X));
        return (ball.PlaceIn(seconds), seconds);
    }

    /// <summary>Whether he has thrown himself down where a shot has to pass.</summary>
    private bool LiesAcross(Ball? ball)
    {
        if (ball is null || !IsInVybehFull) return false;
        Vector3 from = ball.Position with { Y = 0 }, way = ball.Velocity with { Y = 0 }, here = Position with { Y = 0 };
        return FootballMath.LineLineIntersection(out var at, from, way, here, Object.Right) && Vector3.Dot(at - from, way) > 0 && Vector3.Distance(at, here) < HalfHisBody;
    }

    /// <summary>
    /// He has no time to get his hands to the ball. If he isn't beaten, it hits him as it passes. Nothing else counts: his usual collider is wider than he is, and
    /// would stop every shot past one side of him.
    /// </summary>
    private IEnumerator<Wait> Block(Vector3 point, float time)
    {
        DefaultCollider.Enabled = false;
        for (; time > 0; time -= Time.Delta) yield return Wait.Frame;
        if (!_isBeaten && GameBall is { HasOwner: false, WasParried: false } ball && Scene.PlayRuns)
        {
            _blocks = WayTo(point).Length() >= AtHisChest;
            ball.ReachKeeper(Player);
            _blocks = false;
        }
        yield return Wait.Seconds(PointBlank);
        if (_shotSave == null) ToggleColliders(true);
    }

    /// <summary>
    /// How much farther than to the ball he gets, as a fraction of his usual reach; less than 0 if he comes too late. Until he reacts, he keeps
    /// moving as before, so a shot is harder for him while he is on the move, above all to the side he is coming from.
    /// </summary>
    private float DrawSpare(Vector3 point, float time) =>
        Usual + Form * (Chance.Value - Chance.Value) - Stretch(point, time) + (IsWarned(point) ? Warned : 0);

    /// <summary>Whether a shot has beaten him there before. Once he has stopped one there, it is forgotten.</summary>
    private bool IsWarned(Vector3 point) => _weakSpot is { } spot && Vector2.Distance(spot, PlaceOf(point)) < SamePlace;

    /// <summary>Where a shot passes him: how far to his left and how high. The teams change ends, but a corner stays the same for him.</summary>
    private Vector2 PlaceOf(Vector3 point) => new(ToHisLeft(point.Z), point.Y);
    private float ToHisLeft(float z) => Player.ParentTeam is { FieldSide: FieldSide.Left } ? z : -z;

    /// <summary>How far he has to stretch for a shot that passes him there after this many seconds, as a fraction of his reach.</summary>
    private float Stretch(Vector3 point, float time)
    {
        var moves = IsMoving ? DesiredDirection * RealAvgSpeed * QuickestStart : default;
        // A lob is still above the bar when it reaches him, and it gives him time to go back.
        float high = IsOver(point) ? 0 : Math.Max(0, point.Y - High);
        float far = (WayTo(point) - moves).Length() + HighCosts * high;
        float eased = Math.Max(Geometry.InverseLerp(InHaste, AtLeisure, time), Geometry.InverseLerp(Flies, Floats, GameBall?.Speed ?? Flies));
        float skill = SkillWithin(time), pace = Geometry.Lerp(skill, Math.Max(skill, 1), eased);
        return far / ((IsInVybehFull ? AtHisFeetAlready : AtOnce) + InEachSecond * Math.Max(0, time) * pace);
    }

    /// <summary>From where he stands to where the ball passes him.</summary>
    private Vector3 WayTo(Vector3 point) => (point - Position) with { Y = 0 };

    /// <summary>A goalkeeper who is twice as good dives twice as fast if he has seen the shot for long enough.</summary>
    private float SkillWithin(float time)
    {
        float saves = (Player as AiTestPlayer)?.AiParentTeam?.Skill.Saves ?? 1;
        if (Player.ParentTeam is { IsPlayerControlled: false }) saves *= Scene.Rules.OpponentSaves;
        return GameBall is not { IsWellHit: true } ? saves
            : Math.Min(saves, Geometry.Lerp(FastestAtOnce, Math.Max(saves, FastestAtOnce), Geometry.InverseLerp(HardlyTime, SomeTime, time)));
    }

    private Reaction ReactTo(float time, float beside, bool isUnsighted, float spare)
    {
        float start = Chance.Range(QuickestStart, SlowestStart) + (isUnsighted ? Unsighted : 0);
        return new(Math.Clamp(time - Reflex, beside < SaveMove.AtHisBody ? 0 : Math.Clamp(time / 2, 0, SeesWay), start), Short: _isBeaten ? Chance.Range(LeastShort, MostShort) : 0, spare);
    }

    private void GoFor(Vector3 point, float time, SaveMove save, in Reaction reaction)
    {
        var way = WayTo(point);
        float beside = way.Length();
        _focusPoint = Position + way;
        _slips = reaction.Spare is < 0 and >= -JustLate && beside >= ArmsLength && PitchSize.GoalLine - MathF.Abs(Position.X) < SlipsWithin;
        _cannotHold = !_isBeaten && reaction.Spare < SpareToHold(beside, GameBall?.Speed ?? 0);
        _keepsInPlay = reaction.Spare > SpareToStayIn;
        float skipped = Math.Clamp(save.CatchTime - time * FastestSave, 0, MostSkipped);
        // A shot into the corner often passes close to him. If it beats him and he rose on the spot, he would seem not to have tried.
        _proceduralDistance = Math.Max(save.StretchTo(beside - reaction.Short, skipped), _isBeaten ? LeastDive : 0);
        (_shotSave, _sinceSave) = (save, skipped);
        _shotPace = Math.Clamp((save.CatchTime - skipped) / Math.Max(0.05f, time), SlowestSave, FastestSave);
        if (save == SaveMove.HighCatch && !_isBeaten) _leap = way / Math.Max(Math.Max(0.05f, time), beside / FastestLeap);
        bool isLeft = Player.ParentTeam is { FieldSide: FieldSide.Left };
        StopCharacter();
        JumpAnimation(save, isLeft ? Position.Z < point.Z : point.Z < Position.Z, turnToFocus: save.FarthestReach > 0,
            _shotPace, skipped / save.CatchTime * save.TouchShare);
    }

    /// <summary>
    /// He has moved, and so have his hands. Updates where and when the ball will pass them. Returns whether it still threatens his goal.
    /// </summary>
    private bool Watch(ref Vector3 point, ref float time, SaveMove save)
    {
        if (GameBall is not { HasOwner: false, IsMoving: true } ball || Player.ParentTeam?.Branka is not { } goal) return true;
        bool isGoal = goal.PredictTrajectory(ball.Position, ball.Velocity, out var hit, out float left, out bool reachesLine);
        if (!reachesLine || (!isGoal && IsFarOff(goal, hit))) return false;
        if (left <= 0) return true;
        float ahead = save.HandsAtCatch.Z / Math.Max(10, (ball.Velocity with { Y = 0 }).Length());
        (point, time) = (hit with { Y = hit.Y - ball.Velocity.Y * ahead }, left - ahead);
        return true;
    }

    /// <summary>Whether a player is between him and the ball.</summary>
    private bool IsUnsighted()
    {
        if (GameBall is not { } ball) return false;
        var way = (ball.Position - Position) with { Y = 0 };
        float length = way.Length();
        way /= Math.Max(length, 1);
        foreach (var player in Scene.AllPlayers)
        {
            if (player == Player) continue;
            var to = (player.Position - Position) with { Y = 0 };
            float along = Vector3.Dot(to, way);
            if (along > 3 && along < length - 3 && (to - way * along).Length() < InView) return true;
        }
        return false;
    }

    private static float SpareToHold(float beside, float speed)
    {
        float atStretch = Geometry.Lerp(SpareAtStretch, SpareIfFast, Geometry.InverseLerp(Soft, Fast, speed));
        return Geometry.Lerp(SpareAtBody, atStretch, Geometry.InverseLerp(SaveMove.AtHisBody, FullStretch, beside));
    }

    // ---- During the save -------------------------------------------------------------------------------------------

    private void ReachForShot()
    {
        SwitchSaveColliders(null);
        DefaultCollider.Enabled = false;
        Hands.Collider.Enabled = !_isBeaten;
        Hands.Pushes = _cannotHold;
        Hands.Flies = _shotSave is { FarthestReach: > 0 } or { Number: KeeperSave.HighCatch };
    }

    private void EndShot()
    {
        Hands.Flies = false;
        (_shotSave, _leap) = (null, default);
        ToggleColliders(true);
    }

    /// <summary>A ball that slips through his hands while he is standing still hits his body.</summary>
    private void BackUpHands()
    {
        // There may be another shot.
        Values[Recovers] = Scene.PlayRuns && !Player.HasBall;
        Hands.Lunges = s_rushes.Has(_action);
        Hands.Reaches = _shotSave != null ? !_isBeaten : Hands.Lunges || (IsInIdleGk && GameBall is { HasOwner: false, IsInAir: true });
        if (_shotSave is not { } save)
        {
            if (Hands.Lunges || (IsInIdleGk && _actionChange == 0)) Smother();
            return;
        }
        float before = _sinceSave, past = save.CatchTime + 0.05f;
        _sinceSave += Time.Delta * _shotPace;
        if (before < past && _sinceSave >= past && save.FarthestReach == 0 && !_isBeaten) DefaultCollider.Enabled = true;
        if (_sinceSave > save.CatchTime + Regains)
        {
            Smother();
            // He is still on his feet, so he doesn't straighten up first if the ball has dropped in front of him.
            if (save.FarthestReach == 0 && HasDropped(GameBall)) StopCharacter(stopNav: true, force: true);
        }
        // Something else has happened in the meantime.
        if (_sinceSave > past && IsInIdleGk && _actionChange == 0) EndShot();
    }

    private bool HasDropped(Ball? ball) =>
        ball is { HasOwner: false, WasParried: true, IsInAir: false } && ball.Speed < Slow && Vector3.Distance(ball.Position, Position) < AtHisFeet;

    /// <summary>He takes any slow ball within reach of his hands. If he has dropped it, he waits until it lands.</summary>
    private void Smother()
    {
        if (IsPenaltyMode || CompleteBlock || !Scene.PlayRuns || GameBall is not { HasOwner: false, Velocity.Y: <= 0 } ball || ball.Speed > Slow) return;
        // He doesn't take back what he has just let go.
        if (ball.PreviousOwner == Player && !ball.WasParried) return;
        if (ball.CanCatch(Player) && ball.MayTakeWithHands(Player) && Hands.CanReach(ball.Position)) Player.GiveBall(ball, toHands: true);
    }

    public override bool Claims(Ball ball) =>
        !IsSteered && !CompleteBlock && ball is { HasOwner: false, Speed: < Slow } && ((ball.Position - Position) with { Y = 0 }).Length() < AtHisFeet
            && !IsInJumpFull && !IsInVybehFull && !HasSentAway(ball) && ball.MayTakeWithHands(Player) && IsFirstAt(ball);

    public Vector3? PushAway(Ball ball)
    {
        if (!(_blocks || (_shotSave != null && _cannotHold)) || IsPenaltyMode || Player.ParentTeam?.Branka is not { } goal) return null;
        _cannotHold = false;
        if (_slips && !_blocks) return ball.Velocity * Slips;
        var (place, outwards) = (ball.Position, goal.Forward.X);
        float speed = Math.Clamp(ball.Speed, 20, 70), toLine = Math.Max(1, MathF.Abs(PitchSize.GoalLine - MathF.Abs(place.X)));
        // A ball that hits him at a post bounces back to the side it came from, not across the goal.
        float side = (_blocks && MathF.Abs(place.Z) > goal.Width / 4 ? place.Z : place.Z - Position.Z) < 0 ? -1 : 1;
        // It came too fast to be held, and drops in front of him.
        if (_shotSave is { FarthestReach: 0 } && !_blocks) return new(outwards * speed * 0.07f, 4, side * speed * 0.05f);
        if (place.Y > UnderBar && MathF.Abs(place.Z) < goal.Width / 4)
        {
            float back = speed * 0.4f, time = toLine / back;
            return new(-outwards * back, (goal.Height + Clear - place.Y) / time - PhysicsWorld.Gravity.Y * time / 2, side * speed * 0.15f);
        }
        if (_keepsInPlay && !_blocks) return new(outwards * speed * 0.05f, 4, side * speed * 0.55f);
        // Wide of the post. It jumps up from his fingertips and turns aside, or it would look as if it had missed the goal by itself.
        float aside = speed * 0.5f, toPost = goal.Width / 2 + Clear - side * place.Z;
        return new(-outwards * Math.Min(speed * 0.2f, aside * toLine / Math.Max(0.5f, toPost)), JumpsUp, side * aside);
    }

    /// <summary>Picks up a loose ball that he has run to, or takes it to his chest.</summary>
    private void Gather(float height)
    {
        if (!IsInIdleGk || _actionChange != 0 || IsPenaltyMode || Player.IsPlayerControlled || height > Overhead) return;
        var save = height < LowBall ? SaveMove.PickUp : SaveMove.Catch;
        StopCharacter();
        JumpAnimation(save, mirrored: false, turnToFocus: false, PlayerMachines.PaceWithBall, save.TouchShare);
    }
}
