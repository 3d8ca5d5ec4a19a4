using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Finds the powers with which the kick that is being charged would succeed: the green part of the power bar. At set pieces and in most levels, it lets the
/// ball fly in advance. In open play, that part is wider the more of the goal the shooter sees, but has the same middle wherever he might miss, so that users
/// learn when to let go.
/// </summary>
internal sealed class PowerHand(PlayerInputManager hands) : Hand(hands)
{
    private const int Tries = 20, TriesEachFrame = 5, LongestFlight = 240, LongestRoll = 600, StepsEachRay = 4;
    /// <summary>
    /// From which angle between the posts, in degrees, a shot in a match has a chance, from which it gets better, and from which it is best. At the corners of
    /// the penalty area, it is 17 degrees.
    /// </summary>
    private const float LeastOpen = 10, FairlyOpen = 18, MostOpen = 50;
    /// <summary>The same beside the penalty area, where a cross is the better choice.</summary>
    private const float LeastFromWing = 14;
    /// <summary>How far the green part then reaches to either side of its middle.</summary>
    private const float Narrowest = 0.055f, Widest = 0.12f;
    /// <summary>
    /// Within this distance of the goal, nobody can miss, so the whole bar is green: up to a step outside the goal area, or up to the penalty spot if no
    /// opponent is between him and the goal. From there to the edge of the penalty area, the green part shrinks to its usual size.
    /// </summary>
    private const float CantMiss = PitchSize.GoalAreaDepth + PitchSize.PerMetre, CantMissOpen = PitchSize.GoalLine - PitchSize.PenaltySpot, Steeply = 4;
    /// <summary>If he is this close to being there, he can't miss either: the bar looks all green, but the quickest taps would still be too early.</summary>
    private const float AlmostThere = 0.75f;
    /// <summary>The power of a shot in a match that is let go at once, in the green part, and as late as possible.</summary>
    private const float Tame = 0.55f, Firm = 0.7f, Wild = 1;
    /// <summary>How far beyond the green part a shot is as wild as it can be: after 0.11 seconds.</summary>
    private const float FarTooLate = 0.17f;

    /// <summary>For this many seconds after the key for shots means something else, a press still means what the user has read before.</summary>
    private const float Reads = 0.25f;
    /// <summary>How far beyond the place where the key for shots begins to mean something else a dribbler has to be. Otherwise, it would change to and fro on the way along it.</summary>
    private const float Beyond = PitchSize.PerMetre;

    private readonly bool[] _succeeds = new bool[Tries + 1];
    private int _next;
    private bool _isFirstTime;
    private BallOwner? _shooter, _dribbler;
    /// <summary>What the key for shots would do now, and what it would have done before that last changed.</summary>
    private (bool IsCross, (float From, float To) Good) _meaning, _before;
    private float _changed;

    /// <summary>The powers that succeed; both are 0 if none of them does.</summary>
    public (float From, float To) Good { get; private set; }

    /// <summary>Whether this is a shot in play during a match, or in a level that teaches them.</summary>
    public static bool IsInMatch => Scene.Rules.TimesShots && Scene.Moment == Moment.Open;

    /// <summary>Called when a kick begins to be charged.</summary>
    /// <param name="isFirstTime">Whether the ball is still on its way to him.</param>
    /// <param name="isByKey">Whether the user has just pressed the key, so that it means what he has read.</param>
    public void Begin(bool isFirstTime = false, bool isByKey = false)
    {
        (_isFirstTime, _shooter) = (isFirstTime, Player);
        if (IsInMatch)
        {
            var place = PlaceOfKick(isFirstTime);
            bool isRead = isByKey && _dribbler == Player && Time.Now - _changed < Reads && _before is { IsCross: true } or { Good.To: > 0 };
            // A user who steers back from beside the goal doesn't mean a shot.
            isRead &= !(_meaning.IsCross && Hands.Heading is { } way && way.X * Player!.ParentTeam!.Goal.X < 0);
            (IsCross, Good) = isRead ? _before : isByKey && _dribbler == Player ? _meaning : MeaningAt(place);
            return;
        }
        for (int i = 0; i <= Tries; i++) _succeeds[i] = Succeeds(PowerOf(i));
        Good = Longest();
    }

    /// <summary>Called in each frame. While he dribbles, the key for shots changes between a cross and a shot.</summary>
    public void Watch()
    {
        if (!IsInMatch || !HasBall || Hands.Buttons.ShowsShot)
        {
            _dribbler = null;
            return;
        }
        var meaning = MeaningAt(Player!.Position);
        if (_dribbler != Player) _changed = float.NegativeInfinity;
        else if (meaning.IsCross != _meaning.IsCross)
        {
            if (!IsClearly(meaning.IsCross)) return;
            (_before, _changed) = (_meaning, Time.Now);
        }
        (_meaning, _dribbler) = (meaning, Player);
    }

    /// <summary>Whether the key for shots would still mean a cross, or a shot, if he were a little to any side.</summary>
    private bool IsClearly(bool isCross)
    {
        foreach (var way in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
        {
            if (MeaningAt(PitchSize.Inside(Player!.Position + Beyond * way, 0)).IsCross != isCross) return false;
        }
        return true;
    }

    private (bool IsCross, (float From, float To) Good) MeaningAt(Vector3 place)
    {
        var good = ChanceFrom(place);
        return (good.To == 0 && IsBesideGoal(place), good);
    }

    /// <summary>The ball has reached him while he was charging. In a match, the green part stays as the user has seen it.</summary>
    public void GoOn()
    {
        if (!IsInMatch || Player != _shooter || (IsCross && !CrossesFrom(Player!.Position))) Begin();
        _isFirstTime = false;
    }

    /// <summary>Called in each frame while it is charged, since he may still turn.</summary>
    public void Follow()
    {
        if (IsInMatch)
        {
            // The shot may be meant for the receiver of a pass, and a ball that seemed to stay on the wing may reach him in front of the goal after all.
            if (Player != _shooter || (_isFirstTime && IsCross && !CrossesFrom(PlaceOfKick(isFirstTime: true)))) Begin(_isFirstTime);
            return;
        }
        for (int i = 0; i < TriesEachFrame; i++)
        {
            _succeeds[_next] = Succeeds(PowerOf(_next));
            _next = (_next + 1) % (Tries + 1);
        }
        Good = Longest();
    }

    /// <summary>
    /// Where he will kick the ball. One that is still on its way to him may be a header or a volley. A rebound right in front of the goal is meant for a shot, even if it
    /// might roll past the post before he gets there.
    /// </summary>
    private Vector3 PlaceOfKick(bool isFirstTime)
    {
        if (!isFirstTime) return Player!.Position;
        var place = GameBall!.Interception(Player!.Position).Place;
        bool isRebound = GameBall is not { IsPassed: true, WasParried: false, WasReflected: false } && ChanceFrom(GameBall.Position) is (0, > 0)
            && KickHand.IsInAreaOf(Hands.OtherTeam(Player.ParentTeam), place);
        return isRebound ? GameBall.Position : place;
    }

    /// <summary>Whether the kick that is being charged is a cross. It stays one if he runs into the penalty area meanwhile.</summary>
    public bool IsCross { get; private set; }

    /// <summary>Whether the bar has no green part because of the distance. In his own half, nobody expects one.</summary>
    public bool IsTooFar => IsInMatch && Good.To == 0 && !IsCross && !Kicks.IsInRange && Player!.Position.X * Player.ParentTeam!.Goal.X > 0;

    /// <summary>Whether it would be one if the key were pressed now.</summary>
    public bool WouldCross => HasBall && _dribbler == Player ? _meaning.IsCross : CrossesFrom(PlaceOfKick(isFirstTime: !HasBall));

    /// <summary>
    /// Whether the key for shots sends the ball in front of the goal from there, because he would hardly see the goal: from the wing, or from beside the goal in the
    /// penalty area.
    /// </summary>
    private bool CrossesFrom(Vector3 place) => IsBesideGoal(place) && ChanceFrom(place).To == 0;

    private bool IsBesideGoal(Vector3 place) =>
        Footballer is { } player && (player.IsOnWing(place) || (Kicks.IsInRange && KickHand.IsInAreaOf(Hands.OtherTeam(player.ParentTeam), place)));

    private (float From, float To) ChanceFrom(Vector3 place)
    {
        if (!Kicks.IsInRange || Hands.OtherTeam(Player!.ParentTeam)?.Branka is not { } goal) return default;
        float open = MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(goal.GetCorner(0) - place), Geometry.YawOf(goal.GetCorner(1) - place)));
        if (open < (MathF.Abs(place.Z) > PitchSize.PenaltyAreaWidth / 2 ? LeastFromWing : LeastOpen)) return default;
        float reach = Geometry.Lerp(Narrowest, Widest, Geometry.InverseLerp(FairlyOpen, MostOpen, open));
        float near = Closeness(place, goal);
        return (Geometry.Lerp(UI.PowerBooster.BestShot - reach, 0, near), Geometry.Lerp(UI.PowerBooster.BestShot + reach, 1, near));
    }

    /// <summary>From 0 at the edge of the penalty area to 1 where he can't miss.</summary>
    private float Closeness(Vector3 place, Branka goal)
    {
        float halfWidth = PitchSize.GoalWidth / 2;
        var mouth = goal.GetCorner(0) with { Y = place.Y, Z = Math.Clamp(place.Z, -halfWidth, halfWidth) };
        bool isOpen = Hands.OtherTeam(Player!.ParentTeam)!.Players.All(opponent => opponent is null || !goal.IsAhead(place, opponent.Position - place, 0));
        float near = Geometry.InverseLerp(PitchSize.PenaltyAreaDepth, isOpen ? CantMissOpen : CantMiss, Vector3.Distance(place, mouth));
        float closeness = MathF.Pow(near, Steeply);
        return closeness < AlmostThere ? closeness : 1;
    }

    /// <summary>
    /// A shot in play that was charged this far. In front of the goal in a match, it is only firm and close to the post if it was let go in the green part: before
    /// that it is tame. A little after it, it is only higher, and easier to save; well after it, it goes over the bar unless he is close to the goal.
    /// </summary>
    public Kick Charge(in Kick shot, float charged)
    {
        var (from, to) = Good;
        if (!IsInMatch || to == 0) return shot with { Power = KickHand.PowerOf(charged) };
        if (charged >= from && charged <= to) return shot with { Power = Firm, IsWellTimed = true, IsEasy = from == 0 };
        float late = Math.Min(1, (charged - to) / FarTooLate);
        return shot with { Power = charged < from ? Geometry.Lerp(Tame, Firm, charged / from) : Geometry.Lerp(Firm, Wild, late * late * late) };
    }

    /// <summary>
    /// A shot that had to leave before the green part because of a tackle. The user has timed nothing badly, so it is hit as well as in the green part. The tackler
    /// may still block it, and with him so close, it doesn't go as close to the post.
    /// </summary>
    public Kick Hurry(in Kick shot) =>
        IsInMatch && Good.To > 0 && shot is { IsWellTimed: false, Power: < Firm } ? shot with { Power = Firm, IsWellTimed = true } : shot;

    /// <summary>The powers with which a swipe in the same direction would have succeeded.</summary>
    public (float From, float To) GoodFor(in Kick swipe)
    {
        var ball = GameBall!;
        for (int i = 0; i <= Tries; i++)
        {
            _succeeds[i] = Arrives(ball.Position, ball.Movement.SwipeVelocity(swipe.Aim!.Value, PowerOf(i), swipe.Distance, gkMode: false));
        }
        return Longest();
    }

    /// <summary>The powers with which a pass would come to rest where the level wants it.</summary>
    public (float From, float To) GoodForPass()
    {
        for (int i = 0; i <= Tries; i++) _succeeds[i] = Kicks.BlindAim(PowerOf(i)) is { } aim && StopsWhereAsked(aim, PowerOf(i));
        return Longest();
    }

    private static bool StopsWhereAsked(Vector3 aim, float power)
    {
        var ball = GameBall!;
        var path = new BallPath(ball.Movement, ball.Position, ball.Movement.VelocityTo(aim, power, isShot: false));
        for (int i = 0; i < LongestRoll && path.Velocity != default; i++) path.Advance();
        return Scene.AsksFor(null, path.Place);
    }

    private static float PowerOf(int index) => (float)index / Tries;

    private (float, float) Longest()
    {
        int from = 0, best = 0, length = 0;
        for (int i = 0; i <= Tries + 1; i++)
        {
            if (i <= Tries && _succeeds[i]) continue;
            if (i - from > length) (best, length) = (from, i - from);
            from = i + 1;
        }
        return length == 0 ? default : (PowerOf(best), PowerOf(best + length - 1));
    }

    private bool Succeeds(float charged)
    {
        if (GameBall is not { } ball || Footballer is not { } kicker) return false;
        if (_isFirstTime)
        {
            // The same kick from where the ball is now flies just as far.
            Vector3 meeting = ball.Meeting(kicker.Position).Place with { Y = ball.Movement.DefaultY }, way = Kicks.FirstTimeAimOf(kicker, meeting) - meeting;
            return Arrives(meeting, ball.Movement.VelocityTo(ball.Position + way, KickHand.FirstTimePowerOf(charged), isShot: true));
        }
        float power = Math.Min(charged, Hands.ShootMaxPower);
        if (Scene.Moment == Moment.Open) return Arrives(ball.Position, ball.Movement.VelocityTo(Kicks.AimOf(kicker), KickHand.PowerOf(power), isShot: true));
        if (Scene.Moment is not (Moment.FreeKick or Moment.Penalty) || Scene.PenaltyArrow is not { } arrow) return false;
        return Arrives(ball.Position, Vector3.Transform(ball.Movement.VelocityByAngle(Scene.ShootingAngle, power), arrow.Object.WorldRotation));
    }

    /// <summary>Whether the ball gets into a goal, or meets what the level wants it to meet, before anything else stops it.</summary>
    private bool Arrives(Vector3 at, Vector3 velocity)
    {
        var path = new BallPath(GameBall!.Movement, at, velocity);
        var seen = at;
        for (int i = 1; i <= LongestFlight; i++)
        {
            path.Advance();
            at = path.Place;
            bool isPastLine = MathF.Abs(at.X) > PitchSize.GoalLine;
            if (i % StepsEachRay == 0 || isPastLine)
            {
                if (Scene.JudgePath(seen, at) is { } meets) return meets;
                seen = at;
            }
            if (isPastLine) return Scene.IsGoalWanted && at.Y < PitchSize.GoalHeight && MathF.Abs(at.Z) < PitchSize.GoalWidth / 2;
            if (path.Velocity == default) return false;
        }
        return false;
    }
}
