using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Gets a pass past an opponent who is pressing the passer. His body is already against the ball, so it would lose its speed at once, in whatever
/// direction it is played. The passer takes it past him to the side, as far as his foot reaches. So does a shooter next to whom an opponent runs.
/// </summary>
internal static class PassLane
{
    /// <summary>How far the foot takes the ball to the side, and how far from its target the pass may end, in units and degrees.</summary>
    private const float Sidestep = 1.6f, MostBeside = 4, MostTurn = 10;
    /// <summary>How near an opponent has to be, how fast a pass is, and how much farther from him than his leg reaches it has to stay.</summary>
    private const float Near = 12, Speed = 40, Beyond = 0.1f;
    /// <summary>How fast a shot is.</summary>
    private const float ShotSpeed = 55;
    /// <summary>How far away a player reaches a passing ball with his leg.</summary>
    public const float LegReach = 2.4f;
    /// <summary>How close to the passer an opponent has no time to reach for a pass by running.</summary>
    public const float Reacts = 5;
    private const int Steps = 5;
    /// <summary>How much of the space that a pass needs is enough for a shot. An opponent then still reaches some of them with his leg.</summary>
    public const float ShotNeeds = 0.75f;
    /// <summary>How much farther ahead of the ball than beside its way an opponent may be without standing in it.</summary>
    private const float MostAhead = 2;
    /// <summary>How close to the middle of the shooter's body the ball can start without hitting it.</summary>
    private const float OwnBody = 1.5f;

    /// <summary>How many seconds before any opponent the receiver should have the ball, and how far from its target it may land for that.</summary>
    private const float Enough = 0.25f, Farthest = 4;
    /// <summary>How many seconds of that a spot behind a running receiver costs: he has to turn back for the ball.</summary>
    private const float TurnsBack = 0.2f;
    private const int Directions = 8;
    /// <summary>How far inside the lines a pass should land.</summary>
    public const float FromLines = 3;

    /// <summary>
    /// Where a pass should land so that the receiver gets it before his marker. He and the opponents have run on since the passer decided. He only
    /// has to turn back if he would lose it otherwise.
    /// </summary>
    public static Vector3 AwayFromMarker(Ball ball, Vector3 aim, SoccerPlayer receiver, Team opponents)
    {
        var (best, most) = (aim, ball.LeadOf(receiver, opponents, aim));
        var run = receiver.RunsOn(1);
        bool isFirst = most >= 0;
        for (float away = Farthest / 2; away <= Farthest && most < Enough; away += Farthest / 2)
        {
            for (int i = 0; i < Directions; i++)
            {
                var spot = (aim + away * Vector3.Transform(Vector3.UnitX, Geometry.Yaw(i * 360f / Directions))) with { Y = aim.Y };
                if (!PitchSize.Contains(spot, FromLines)) continue;
                bool isBehind = Vector3.Dot(spot - aim, run) < -1;
                if (isBehind && isFirst) continue;
                float lead = ball.LeadOf(receiver, opponents, spot) - (isBehind ? TurnsBack : 0);
                if (lead <= most) continue;
                (best, most) = (spot, lead);
            }
        }
        return best;
    }

    /// <summary>
    /// Where a pass should start and land: as close as possible to where it would anyway, or with the most space if it can't get past. Also
    /// returns whether it does get past.
    /// </summary>
    /// <param name="run">The run of a receiver behind whom it must not be moved.</param>
    /// <param name="isSafe">
    /// For the user's passes, which go to the place he means if they can: whether the receiver gets one to this place first. It only lands elsewhere if there is
    /// no other way past.
    /// </param>
    public static (Vector3 From, Vector3 To, bool IsFree) Find(Vector3 from, Vector3 to, Team opponents, Vector3 run = default, Func<Vector3, bool>? isSafe = null)
    {
        var way = (to - from) with { Y = 0 };
        float length = way.Length(), most = Space(from, to, opponents);
        var best = (from, to);
        (Vector3 From, Vector3 To)? risky = null;
        if (length < 1) return (from, to, most >= 1);
        var across = new Vector3(-way.Z, 0, way.X) / length;
        float beside = Math.Min(MostBeside, length * MathF.Tan(MostTurn * Geometry.Radians));
        for (int step = 1; step <= Steps && most < 1; step++)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                var aside = across * (side * step / (float)Steps);
                var (start, beyond) = (from + aside * Sidestep, Vector3.Dot(aside * beside, run) < -run.Length() ? to : to + aside * beside);
                foreach (var end in (ReadOnlySpan<Vector3>)(isSafe is null ? [beyond] : [to, beyond]))
                {
                    if (!PitchSize.Contains(end) || Space(start, end, opponents) is var space && space <= most) continue;
                    if (space < 1 || isSafe?.Invoke(end) != false) (best, most) = ((start, end), space);
                    else risky ??= (start, end);
                }
            }
        }
        if (most < 1 && risky is { } last) return (last.From, last.To, true);
        return (best.from, best.to, most >= 1);
    }

    /// <summary>
    /// Where a shot should start to get past opponents who run along with the shooter: their bodies would stop nearly every one without their trying. Those
    /// who wait in front of him or run back to the goal are in the way as usual.
    /// </summary>
    /// <param name="reach">How far he takes the ball to the side, as a fraction of what a passer does.</param>
    public static Vector3 PastRunners(Vector3 from, Vector3 target, SoccerPlayer shooter, Team opponents, float reach)
    {
        var way = (target - from) with { Y = 0 };
        way /= Math.Max(1, way.Length());
        var across = new Vector3(-way.Z, 0, way.X);
        var (best, most) = (from, Space(from, target, opponents, shooter));
        for (int step = 1; step <= Steps && most < ShotNeeds; step++)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                var start = BeforeBody(from + across * (side * reach * Sidestep * step / Steps), way, shooter);
                if (PitchSize.Contains(start) && Space(start, target, opponents, shooter) is var space && space > most) (best, most) = (start, space);
            }
        }
        return best;
    }

    /// <summary>Whether an opponent is beside or behind the ball when a shot passes him, and not between it and its target.</summary>
    public static bool IsBeside(Vector3 from, Vector3 target, SoccerPlayer opponent)
    {
        Vector3 way = Vector3.Normalize((target - from) with { Y = 0 }), there = (opponent.Position - from) with { Y = 0 };
        if (there.Length() > Reacts) return false;
        there += opponent.RunsOn(Math.Max(0, Vector3.Dot(there, way)) / ShotSpeed);
        float along = Vector3.Dot(there, way);
        return along < MostAhead * (there - way * along).Length();
    }

    /// <summary>Moves the start of a shot ahead until the shooter himself isn't in its way.</summary>
    private static Vector3 BeforeBody(Vector3 start, Vector3 way, SoccerPlayer shooter)
    {
        var there = (start - shooter.Position) with { Y = 0 };
        float along = Vector3.Dot(there, way), aside = (there - way * along).Length();
        return aside >= OwnBody ? start : start + way * Math.Max(0, MathF.Sqrt(OwnBody * OwnBody - aside * aside) - along);
    }

    /// <summary>How far from the nearest opponent a kick stays, as a fraction of what a pass needs, up to 1.</summary>
    /// <param name="shooter">If given, only opponents who run along with him count.</param>
    public static float Space(Vector3 from, Vector3 to, Team opponents, SoccerPlayer? shooter = null)
    {
        var way = (to - from) with { Y = 0 };
        float length = Math.Max(1, way.Length()), space = 1;
        way /= length;
        foreach (var opponent in opponents.Players)
        {
            if (opponent is null || shooter?.IsAccompaniedBy(opponent, way) == false) continue;
            var there = (opponent.Position - from) with { Y = 0 };
            float along = Vector3.Dot(there, way);
            if (along > Math.Min(length, Near)) continue;
            there += opponent.RunsOn(Math.Max(0, along) / (shooter is null ? Speed : ShotSpeed));
            along = Math.Max(0, Vector3.Dot(there, way));
            space = Math.Min(space, (there - way * along).Length() / (LegReach + Beyond));
        }
        return space;
    }
}
