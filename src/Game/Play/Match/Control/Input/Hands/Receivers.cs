using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Chooses who receives a pass played with a key.</summary>
internal static class Receivers
{
    private const float MinPassDistance = 4, MaxPassDistance = 60, LongPass = 50, LongPassLead = 0.75f;
    private const float PointingAt = 45, Lead = 0.5f / 40, MaxLead = 8;
    /// <summary>
    /// How many degrees off the line are as bad as one unit too near or too far. If the user holds the direction, their square counts. Keys only know
    /// eight directions.
    /// </summary>
    private const float OffLine = 4, OffLineByStick = 3, OffLineByKeys = 5.5f;
    /// <summary>The powers that mean the nearest and the farthest team-mates.</summary>
    private const float ShortPress = 0.05f, LongPress = 0.9f;
    /// <summary>Every unit beyond this many too far counts twice: a tap is never meant for a team-mate off the screen.</summary>
    private const float MuchTooFar = 25;
    /// <summary>By how much a full press reaches beyond the longest pass, so that a cross finds the other wing.</summary>
    private const float FullPressReach = 20;
    /// <summary>Seconds from the order to the kick.</summary>
    private const float KickTakes = 0.2f;
    /// <summary>No pass leads a team-mate closer than this to the goal line, where he couldn't shoot, or to the opponents' goalkeeper.</summary>
    private const float BeforeLine = 13, KeeperReaches = 12;
    /// <summary>Anyone slower stands or only turns round.</summary>
    private const float Runs = 2;
    /// <summary>How much farther away a covered team-mate counts, and by how many seconds a free one beats his marker to the ball.</summary>
    private const float Covered = 15, Clearly = 0.3f;

    /// <summary>The team-mate he is pointing at, or else the nearest one ahead, with a target in his run towards the goal.</summary>
    /// <param name="isAimed">Whether the user is steering in that direction. Otherwise, the passer only happens to look there.</param>
    public static SoccerPlayer? Choose(Team team, SoccerPlayer passer, Vector3 look, bool isAimed, float power, Branka? goal, out Vector3 target) =>
        FindMeant(team, passer, look, isAimed, power, out target)
            ?? FindReceiver(team, passer, look, goal is { } there ? there.BrankarSpot with { Y = passer.Controller!.DefaultY } : null, out target);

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
    /// Moves the target of a pass ahead of a running team-mate if he would have passed it before the ball is there. The user has shown where he
    /// wants the ball, and never means that he should turn back.
    /// </summary>
    public static Vector3 InStride(SoccerPlayer mate, Vector3 target, Vector3 start)
    {
        float speed = mate.RunsOn(1).Length();
        if (speed < Runs) return target;
        float takes = KickTakes + Ball.Instance!.Movement.SecondsOfPass(Vector3.Distance(target with { Y = 0 }, start with { Y = 0 }));
        // Long passes farther into a run would beat every defence.
        return Ahead(mate, target, Math.Min(MaxLead, speed * takes) - Vector3.Dot(target - mate.Position, mate.Object.Forward));
    }

    /// <summary>The point this far along a team-mate's run, or the last one where he can still do something with the ball.</summary>
    private static Vector3 Ahead(SoccerPlayer mate, Vector3 from, float lead)
    {
        var keeper = mate.ParentTeam is { } team ? GameBase.Current.OtherTeam(team)?.Brankar : null;
        for (; lead > 0; lead--)
        {
            var spot = from + mate.Object.Forward * lead;
            if (PitchSize.GoalLine - MathF.Abs(spot.X) > BeforeLine && (keeper is null || Vector3.Distance(keeper.Position, spot) > KeeperReaches)) return spot;
        }
        return from;
    }

    /// <summary>
    /// The team-mate he is pointing at. Of several in that direction, a short press means the one nearby, a long one the one far away. In a match,
    /// the ball always goes to a team-mate: if there is none, to the one closest to that direction.
    /// </summary>
    private static SoccerPlayer? FindMeant(Team team, SoccerPlayer passer, Vector3 look, bool isAimed, float power, out Vector3 target)
    {
        float widest = GameBase.Current.Rules.ControlFollowsBall ? 180 : PointingAt;
        target = default;
        SoccerPlayer? best = null;
        float least = float.PositiveInfinity;
        float meant = Geometry.Lerp(MinPassDistance, MaxPassDistance, Geometry.InverseLerp(ShortPress, LongPress, power));
        float offLine = !isAimed ? OffLine : PlayerInputManager.Instance is { AimsCoarsely: true } ? OffLineByKeys : OffLineByStick;
        foreach (var mate in team.Players)
        {
            if (mate is null || mate == passer) continue;
            var way = (mate.Position - passer.Position) with { Y = 0 };
            float distance = way.Length(), beside = MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(look), Geometry.YawOf(way)));
            if (beside > widest || distance <= MinPassDistance || distance >= MaxPassDistance + power * FullPressReach) continue;
            float aside = beside / offLine, tooFar = distance - meant;
            float off = (isAimed ? aside * aside : aside) + MathF.Abs(tooFar) + Math.Max(0, tooFar - MuchTooFar);
            if (mate is AiTestPlayer { ExpectsPass: true } runner) off += Covered * Geometry.InverseLerp(Clearly, -Clearly, runner.Freedom);
            if (off >= least) continue;
            (best, least, target) = (mate, off, InHisRun(mate, passer.Position));
        }
        return best;
    }

    private static SoccerPlayer? FindReceiver(Team team, SoccerPlayer passer, Vector3 look, Vector3? goal, out Vector3 target)
    {
        target = default;
        SoccerPlayer? best = null;
        float nearest = MaxPassDistance * MaxPassDistance;
        foreach (var mate in team.Players)
        {
            if (mate is null || mate == passer || Vector3.Dot(mate.Position - passer.Position, look) <= 0) continue;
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
