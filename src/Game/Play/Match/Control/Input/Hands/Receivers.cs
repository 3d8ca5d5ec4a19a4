using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Chooses who receives a pass played with a key.</summary>
internal static class Receivers
{
    private const float MinPassDistance = 4, MaxPassDistance = 60, LongPass = 50, LongPassLead = 0.75f;
    private const float PointingAt = 45, Lead = 0.5f / 40, MaxLead = 8;
    /// <summary>How far beyond the place that the user has clicked a pass may land so that a runner needn't slow down for it.</summary>
    private const float Unnoticed = 4;
    /// <summary>
    /// How many degrees off the line are as bad as one unit too near or too far. If the user holds the direction, their square counts. Keys only know
    /// eight directions.
    /// </summary>
    private const float OffLine = 4, OffLineByStick = 3, OffLineByKeys = 5.5f;
    /// <summary>The powers that mean the nearest and the farthest team-mates in a level.</summary>
    private const float ShortPress = 0.05f, LongPress = 0.9f;
    /// <summary>The highest power that is still a tap, and the lowest that means the farthest team-mate: after 0.18 and 0.33 seconds.</summary>
    public const float Tap = 0.27f, LongHold = 0.5f;
    /// <summary>How far away the team-mate a tap is meant for usually is, and how much farther the next one is at least.</summary>
    private const float Nearby = 10, Apart = 5;
    /// <summary>If the next one would be farther away than this, the first one already counts as far.</summary>
    private const float FarAway = 30;
    /// <summary>The cost of a pass across his own goalmouth, unless the user points there, and of one by the goalkeeper that an opponent would get.</summary>
    private const float Blunder = 100;
    /// <summary>The highest cost of a team-mate who is still in that direction: 23 degrees off the line with keys.</summary>
    private const float InLine = 18;
    /// <summary>The same for a far team-mate if the only other one is right next to the passer or well off the direction: 40 degrees off the line with keys.</summary>
    private const float RoughlyInLine = 53;
    /// <summary>How many degrees off the line a team-mate is for whom the user would certainly have pressed other arrow keys.</summary>
    private const float OtherKeys = 30;
    /// <summary>If a covered team-mate is this close, his marker stands next to the passer as well, and nobody means him.</summary>
    private const float SameMarker = 6;
    /// <summary>Every unit beyond this many too far counts twice: a tap is never meant for a team-mate off the screen.</summary>
    private const float MuchTooFar = 25;
    /// <summary>How far a full press reaches beyond the longest pass, so that a cross finds the other wing.</summary>
    private const float FullPressReach = 20;
    /// <summary>How much farther away a team-mate may be if a long press would otherwise mean one nearby.</summary>
    private const float OutOfReach = 30;
    /// <summary>Seconds from the order until the ball leaves the passer's foot or the goalkeeper's hand.</summary>
    private const float KickTakes = 0.2f, ThrowTakes = 0.42f;
    /// <summary>No pass leads a team-mate closer than this to the goal line, where he couldn't shoot, or to the opponents' goalkeeper.</summary>
    private const float BeforeLine = 13, KeeperReaches = 12;
    /// <summary>How far behind a runner a place has to be for the user to want him back there.</summary>
    private const float FarBehind = 10;
    /// <summary>How far apart the places in his run are that he might reach before any opponent.</summary>
    private const float Step = 2;
    /// <summary>How far ahead of a runner behind the defence he gets the ball, at most and at least, and how far apart the places between are.</summary>
    private const float FarthestThrough = 28, NearestThrough = 12, ThroughStep = 4;
    /// <summary>Anyone slower stands or only turns round.</summary>
    private const float Runs = 2;
    /// <summary>The cosine of the largest angle at which a run still leads to a place, and how many seconds of a run count, at least and at most.</summary>
    private const float InRun = 0.8f, Soon = 0.5f, Longer = 1.2f;
    /// <summary>How much of his present distance also counts: users choose a team-mate they see nearby, not one who is still far away.</summary>
    private const float NearNow = 0.5f;
    /// <summary>
    /// How much farther away a covered team-mate counts, and by how many seconds a free one beats his marker to the ball. Nobody can point between two
    /// team-mates with keys, so the free one is meant.
    /// </summary>
    private const float Covered = 27, CoveredByKeys = 30, CoveredByClick = 4, CoveredInSpace = 12, NextToHim = 4, Clearly = 0.3f;
    /// <summary>
    /// Closer to the opponents' goal than this, the user more likely means a team-mate in front of it. One at a right angle to the
    /// way there counts as this much farther away.
    /// </summary>
    private const float Attacks = 60, OffGoal = 25;
    /// <summary>How high the place is at which people click on a player.</summary>
    public const float ChestHeight = 2.7f;

    /// <summary>The team-mate he is pointing at, or else the nearest one ahead, with a target in his run towards the goal.</summary>
    /// <param name="isAimed">Whether the user is steering in that direction. Otherwise, the passer only happens to look there.</param>
    public static SoccerPlayer? Choose(Team team, SoccerPlayer passer, Vector3 look, bool isAimed, float power, Branka? goal, out Vector3 target)
    {
        if (FindMeant(team, passer, look, isAimed, power) is not { } mate)
        {
            return FindReceiver(team, passer, look, goal is { } there ? there.BrankarSpot with { Y = passer.Controller!.DefaultY } : null, out target);
        }
        target = InHisRun(mate, passer.Position);
        return mate;
    }

    /// <summary>The power needed for a pass over this distance.</summary>
    public static float PowerFor(float distance) => Geometry.InverseLerp(MinPassDistance, MaxPassDistance, distance);

    /// <summary>Where the receiver has the most space, if his team's AI has just worked it out; otherwise where his run takes him.</summary>
    public static Vector3 InHisRun(SoccerPlayer mate, Vector3 start)
    {
        if (mate is AiTestPlayer { ExpectsPass: true } free) return free.PassSpot;
        float distance = Vector3.Distance(mate.Position with { Y = 0 }, start with { Y = 0 });
        return mate.Controller is { IsMoving: true } runner
            ? Ahead(mate, mate.Position, Math.Min(MaxLead, runner.RealAvgSpeed * distance * Lead))
            : mate.Position;
    }

    /// <summary>
    /// Moves the target of a pass ahead of a running team-mate if he would have passed it before the ball is there. A place just behind him was chosen
    /// for where he was a moment ago. He only turns back for one that is clearly farther away.
    /// </summary>
    /// <param name="isChosen">Whether the user has clicked this very place. Unless it is right in front of a runner, the ball then goes there, or hardly any farther.</param>
    public static Vector3 InStride(SoccerPlayer mate, Vector3 target, Vector3 start, bool isChosen = false)
    {
        var run = mate.RunsOn(1);
        float speed = run.Length();
        if (speed < Runs) return target;
        // One who runs back turns round for it, so that he can go on towards the goal.
        if (!isChosen && Vector3.Dot(run, mate.ParentTeam!.Goal) < 0) return target;
        float leaves = Ball.Instance!.Owner is { BallInHands: true } ? ThrowTakes : KickTakes;
        float takes = leaves + Ball.Instance.Movement.SecondsOfPass(Vector3.Distance(target with { Y = 0 }, start with { Y = 0 }));
        var way = (target - mate.Position) with { Y = 0 };
        float along = Vector3.Dot(way, mate.Object.Forward);
        if (along < -FarBehind) return target;
        // The farther the place is to his side, the less he runs on.
        float aside = MathF.Sqrt(Math.Max(0, way.LengthSquared() - along * along));
        // Long passes farther into a run would beat a defence that stands there, unless he is expected there anyway.
        float farther = along > MaxLead / 2 && IsInRun(mate, target) ? along + (isChosen ? Unnoticed : MaxLead) : 0;
        float most = Math.Min(Math.Max(farther, MaxLead + speed * (leaves - KickTakes)), speed * takes - aside);
        if (!isChosen && GameBase.Current.OtherTeam(mate.ParentTeam!) is { } opponents)
        {
            // With only grass ahead of him, he would have to wait for a shorter one.
            float runs = speed * leaves + Math.Min(speed, Ball.SprintPace) * (takes - leaves);
            for (float lead = MathF.Sqrt(Math.Max(0, runs * runs - aside * aside)); lead > most; lead -= Step)
            {
                var spot = Ahead(mate, target, lead - along);
                if (Ball.Instance.LeadOf(mate, opponents, spot, pace: Ball.SprintPace) > Clearly) return spot;
            }
        }
        return Ahead(mate, target, most - along);
    }

    /// <summary>
    /// Where a team-mate who has got behind the defence can take a pass in his run, so that he goes on towards the goal. Null if he isn't there, or if an opponent would get
    /// all of these passes.
    /// </summary>
    public static Vector3? BehindDefence(SoccerPlayer mate)
    {
        var goal = mate.ParentTeam!.Goal;
        var run = mate.RunsOn(1);
        if (run.Length() < Runs || Vector3.Dot(run, goal) <= 0 || GameBase.Current.OtherTeam(mate.ParentTeam) is not { } opponents) return null;
        if (opponents.Players.Any(opponent => opponent is { Type: FieldObjectType.FieldPlayer } && (opponent.Position.X - mate.Position.X) * goal.X > 0)) return null;
        // He may have run to the side to stay free, and turns to the goal for the ball.
        var way = Vector3.Normalize(mate.Object.Forward + Vector3.Normalize((goal - mate.Position) with { Y = 0 }));
        for (float lead = FarthestThrough; lead >= NearestThrough; lead -= ThroughStep)
        {
            var spot = (mate.Position + way * lead) with { Y = Ball.Instance!.Movement.DefaultY };
            if (IsOfUse(mate, spot) && Ball.Instance.IntoRun(new(KickKind.Pass, spot, Receiver: mate, Target: spot), opponents) is not null) return spot;
        }
        return null;
    }

    /// <summary>Whether a place is straight ahead of a running team-mate.</summary>
    public static bool IsInRun(SoccerPlayer mate, Vector3 place) =>
        mate.RunsOn(1).Length() >= Runs && (place - mate.Position) with { Y = 0 } is var way && Vector3.Dot(way, mate.Object.Forward) > InRun * way.Length();

    /// <summary>
    /// The team-mate a click on the grass is meant for. A runner will soon be closer to it than one who only stands there, and a free one is meant rather than
    /// one who is marked. Next to his chest, the grass that the user sees is behind him.
    /// </summary>
    public static SoccerPlayer RunningTo(Vector3 place, SoccerPlayer passer)
    {
        var nearer = Camera.Main is { Object.WorldPosition: { Y: > ChestHeight } eye } ? ((eye - place) * (ChestHeight / eye.Y)) with { Y = 0 } : default;
        return passer.ParentTeam!.Players.Where(mate => mate is { Type: FieldObjectType.FieldPlayer } && mate != passer).MinBy(Off!)!;

        float Off(SoccerPlayer mate)
        {
            // A place straight ahead of a runner is his, even if another one stands closer to it.
            var run = mate.RunsOn(Longer) with { Y = 0 };
            float goesOn = run.Length() < Runs ? 0 : Math.Clamp(Geometry.ShareAlong((place - mate.Position) with { Y = 0 }, run), Soon / Longer, 1);
            var there = (mate.Position + run * goesOn - place) with { Y = 0 };
            float off = nearer == default ? there.Length() : (there - nearer * Geometry.ShareAlong(there, nearer)).Length();
            off += NearNow * Vector3.Distance(mate.Position with { Y = 0 }, place with { Y = 0 });
            if (mate is not AiTestPlayer { ExpectsPass: true } runner) return off;
            // Only a click right next to a covered one can be meant for him.
            float covered = Geometry.Lerp(CoveredByClick, CoveredInSpace, Geometry.InverseLerp(NextToHim, 2 * NextToHim, Vector3.Distance(mate.Position, place)));
            return off + covered * Geometry.InverseLerp(Clearly, -Clearly, runner.Freedom);
        }
    }

    /// <summary>The point this far along a team-mate's run, or the last one where he can still do something with the ball.</summary>
    private static Vector3 Ahead(SoccerPlayer mate, Vector3 from, float lead)
    {
        for (; lead > 0; lead--)
        {
            var spot = from + mate.Object.Forward * lead;
            if (IsOfUse(mate, spot)) return spot;
        }
        return from;
    }

    /// <summary>Whether a team-mate can still do something with the ball there.</summary>
    private static bool IsOfUse(SoccerPlayer mate, Vector3 spot)
    {
        var keeper = mate.ParentTeam is { } team ? GameBase.Current.OtherTeam(team)?.Brankar : null;
        return PitchSize.GoalLine - MathF.Abs(spot.X) > BeforeLine && MathF.Abs(spot.Z) < PitchSize.TouchLine
            && (keeper is null || Vector3.Distance(keeper.Position, spot) > KeeperReaches);
    }

    /// <summary>
    /// The team-mate he is pointing at. Of several in that direction, a tap means the one nearby, holding the key the next one farther away, and
    /// holding it for long the farthest. In a match, the ball always goes to a team-mate: if there is none, to the one closest to that direction.
    /// </summary>
    private static SoccerPlayer? FindMeant(Team team, SoccerPlayer passer, Vector3 look, bool isAimed, float power)
    {
        var rules = GameBase.Current.Rules;
        float widest = rules.ControlFollowsBall ? 180 : PointingAt, farthest = MaxPassDistance + power * FullPressReach;
        bool isCoarse = PlayerInputManager.Instance is { AimsCoarsely: true };
        float offLine = !isAimed ? OffLine : isCoarse ? OffLineByKeys : OffLineByStick, covered = isCoarse ? CoveredByKeys : Covered;
        // A throw that is cut out is as good as a goal.
        float surely = passer.Type == FieldObjectType.Goalkeeper ? Clearly : 0;
        var toGoal = (team.Goal - passer.Position) with { Y = 0 };
        bool attacks = isAimed && rules.ControlFollowsBall && toGoal.Length() < Attacks && Vector3.Dot(look, toGoal) > 0;
        // In a level, a longer press is also a harder pass, which would run past a team-mate nearby.
        if (rules.WeakestPass < 1) return Find(Geometry.Lerp(MinPassDistance, MaxPassDistance, Geometry.InverseLerp(ShortPress, LongPress, power)));
        // Between two in the same eighth, the user means the free one, but can't point at him.
        var near = (isCoarse && isAimed ? Find(Nearby, mostAside: InLine, isFree: true) : null) ?? Find(Nearby);
        float reach = farthest;
        // Instead of one who is that far off the line, he means the one he sees straight ahead, even if that one is covered or far away. If the first one is covered
        // himself, it is enough that he isn't in that direction.
        if (isCoarse && isAimed && near is not null && (Beside(near) > OtherKeys || (Aside(near) > InLine && IsCovered(near))))
        {
            farthest += OutOfReach;
            if (Find(Nearby, mostAside: InLine) is { } ahead && Hand.Sees(ahead)) near = ahead;
            farthest = reach;
        }
        if (power <= Tap) return near;
        var mate = near is null ? null : NextTo(near);
        float away = mate is null ? 0 : WayTo(mate).Length();
        farthest += OutOfReach;
        // Holding the key never means a team-mate right next to him if a free one is far away, nor one well off the direction if a free one, perhaps off the
        // screen, is at most half as many degrees off it. Rather than across his own goalmouth, he plays to a covered one.
        bool isNextTo = mate is null || away < Nearby + Apart;
        float mostAside = isNextTo ? RoughlyInLine : Aside(mate!) > InLine ? Math.Min(RoughlyInLine, Aside(mate!) / 4) : 0;
        if (mostAside > 0 && Find(reach, FarAway, mostAside) is { } far && (mate is null || !IsCovered(far) || CrossesOwnGoal(team, passer.Position, mate.Position))) return far;
        // A long press doesn't mean one nearby either.
        return power < LongHold || away > FarAway ? mate : Find(reach, reach, InLine) ?? mate;

        bool IsCovered(SoccerPlayer mate) => mate is AiTestPlayer { ExpectsPass: true } runner && runner.Freedom < surely;

        SoccerPlayer NextTo(SoccerPlayer near)
        {
            float beyond = WayTo(near).Length() + Apart, aside = Aside(near);
            // From a goalkeeper, everybody is far away, so holding the key means a free one beyond the first.
            if (passer.Type == FieldObjectType.Goalkeeper && power < LongHold && Find(beyond + MuchTooFar, beyond, RoughlyInLine, isFree: true) is { } free) return free;
            // People also hold the key for the first one if he is far away in that direction.
            if (beyond > FarAway && power < LongHold && aside <= InLine) return near;
            return Find(power < LongHold ? beyond : farthest, beyond, Math.Max(InLine, aside)) ?? near;
        }

        Vector3 WayTo(SoccerPlayer mate) => (mate.Position - passer.Position) with { Y = 0 };

        float Beside(SoccerPlayer mate) => MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(look), Geometry.YawOf(WayTo(mate))));

        float Aside(SoccerPlayer mate) => MathF.Pow(Beside(mate) / offLine, isAimed ? 2 : 1);

        SoccerPlayer? Find(float meant, float nearest = MinPassDistance, float mostAside = float.PositiveInfinity, bool isFree = false)
        {
            SoccerPlayer? best = null;
            float least = float.PositiveInfinity;
            foreach (var mate in team.Players)
            {
                if (mate is null or { IsDummy: true } || mate == passer || mate.Controller is { IsDown: true }) continue;
                float distance = WayTo(mate).Length(), aside = Aside(mate), tooFar = distance - meant;
                if (distance <= nearest || distance >= farthest || aside > mostAside || Beside(mate) > widest) continue;
                if (isFree && (tooFar > MuchTooFar || mate is not AiTestPlayer { ExpectsPass: true } || IsCovered(mate))) continue;
                float off = aside + MathF.Abs(tooFar) + Math.Max(0, tooFar - MuchTooFar);
                if (mate is AiTestPlayer { ExpectsPass: true } runner)
                {
                    off += covered * Geometry.InverseLerp(Clearly, -Clearly, runner.Freedom);
                    if (passer.Type == FieldObjectType.Goalkeeper && runner.Freedom < 0) off += Blunder;
                    if (distance < SameMarker && runner.Freedom < 0) off += covered;
                }
                if ((!isAimed || aside > InLine) && rules.ControlFollowsBall && CrossesOwnGoal(team, passer.Position, mate.Position)) off += Blunder;
                if (attacks) off += OffGoal * (1 - Vector3.Dot(WayTo(mate), toGoal) / (distance * toGoal.Length()));
                if (off < least) (best, least) = (mate, off);
            }
            return best;
        }
    }

    private static bool CrossesOwnGoal(Team team, Vector3 from, Vector3 to)
    {
        var middle = Vector3.Lerp(from, to, from.Z == to.Z ? 0 : Math.Clamp(from.Z / (from.Z - to.Z), 0, 1));
        return MathF.Abs(middle.Z) < PitchSize.GoalAreaWidth / 2 && Vector3.Dot(middle, Vector3.Normalize(team.Goal)) < PitchSize.PenaltyAreaDepth - PitchSize.GoalLine;
    }

    private static SoccerPlayer? FindReceiver(Team team, SoccerPlayer passer, Vector3 look, Vector3? goal, out Vector3 target)
    {
        target = default;
        SoccerPlayer? best = null;
        float nearest = MaxPassDistance * MaxPassDistance;
        foreach (var mate in team.Players)
        {
            if (mate is null or { IsDummy: true } || mate == passer || Vector3.Dot(mate.Position - passer.Position, look) <= 0) continue;
            if (!FindPassPoint(mate, passer.Position, look, goal, out var point)) continue;
            float distance = Vector3.DistanceSquared(point, passer.Position);
            if (distance <= MinPassDistance * MinPassDistance || distance >= nearest) continue;
            (best, nearest, target) = (mate, distance, point);
        }
        return best;
    }

    /// <summary>A player who is standing still gets the ball where the line of the pass crosses his way to the goal.</summary>
    private static bool FindPassPoint(SoccerPlayer mate, Vector3 from, Vector3 look, Vector3? goal, out Vector3 point)
    {
        point = mate.Position;
        if (goal is not { } spot || mate.Controller is { IsMoving: true }) return true;
        if (!FootballMath.LineLineIntersection(out var crossing, from, look, point, spot - point)) return false;
        var way = crossing - from;
        float distance = way.Length();
        point = from + way * Geometry.Lerp(1, LongPassLead, Geometry.InverseLerp(MinPassDistance, LongPass, distance));
        return true;
    }
}
