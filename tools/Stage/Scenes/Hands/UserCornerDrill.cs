/*
 * Plays corners for the user by feeding keys and a direction into a running match, and reports for
 * each key and holding time how they end. Play hands the entries of s_corners to TakeAll, three at
 * a time. For each corner TakeAll lets WinCorner bring it about, holds the key to take it, and
 * leaves the header and the later shots to Finish. A host serves one corner after another until a
 * goal falls or play stops; then the next corner gets a new one.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The user's corners: with the key for passes, and with the one for shots, by how many frames he holds it. Then he charges a header and goes on shooting. Counts who
/// gets the ball first, and how many become goals. Without markers, his headers are free.
/// </summary>
internal sealed class UserCornerDrill : MatchDrill
{
    /// <summary>
    /// Apart from Rounds these are frame counts. Side, habit and direction repeat every 2 * 3 * 3 =
    /// 18 rounds, so 108 rounds meet each combination six times.
    /// </summary>
    private const int Rounds = 108, Settles = 60, Longest = 2000, Lasts = 300, Reacts = 12, Held = 26, Pause = 20;
    private const float Clear = 12, HeadHeight = 6, Late = 0.15f;
    private static readonly (Key Key, int Held, bool IsMarked)[] s_corners =
    [
        (Key.J, 5, true), (Key.K, 5, true), (Key.K, 12, true), (Key.K, 18, true), (Key.K, 24, true), (Key.K, 32, true), (Key.K, 60, true),
        (Key.K, 18, false), (Key.K, 24, false),
    ];

    /// <summary>When the user presses the key for a header: until the ball is there, for a moment while it is on its way, or only as it arrives.</summary>
    private enum Habit { Holds, LetsGo, PressesLate }

    public override void Play(int seed)
    {
        var headers = new HeaderCount();
        Parallel.ForEach(s_corners, new() { MaxDegreeOfParallelism = 3 }, corner =>
        {
            var (key, held, isMarked) = corner;
            // Each setup fills its own count, so the lock is needed only to merge it and to write
            // to Figures.
            var mine = new HeaderCount();
            string line = TakeAll(seed, key, held, isMarked, mine);
            lock (Figures)
            {
                Figures[$"{key} for {held:00} frames{(isMarked ? "" : ", no markers")}"] = line;
                headers.Add(mine);
            }
        });
        Figures["headers"] = headers.ToString();
    }

    private string TakeAll(int seed, Key key, int held, bool isMarked, HeaderCount headers)
    {
        int corners = Repeats(Rounds), goals = 0, mates = 0, keepers = 0, defenders = 0;
        Host? host = null;
        Kickvale.Game match = null!;
        for (int round = 0; round < corners; round++)
        {
            // Only a new host takes a seed. A corner in a match that goes on therefore also
            // depends on the corners before it.
            if (host is null)
            {
                host = new(new() { Seed = seed + round, FixedLoadTimes = true });
                Settings.ToggleSwipe(false);
                match = StartMatch(host, isShown: true);
                headers.Watch(match);
            }
            WinCorner(host, match, round % 2 * 60 - 30);
            for (int i = 0; i < Longest && match.Moment == Moment.Corner; i++)
            {
                host.Input.ReportKey(key, i < held);
                host.Frame();
            }
            // The corner can be over before the held frames are; without this the key would still
            // be down when the header begins.
            host.Input.ReportKey(key, false);
            int before = Score(match);
            // In round 9 the corner comes from side 30, 9 / 2 % 3 = 1 is LetsGo, and 9 / 6 % 3 - 1
            // = 0 steers straight on.
            var first = Finish(host, match, (Habit)(round / 2 % 3), aside: round / 6 % 3 - 1, isMarked, headers);
            // The team is asked before the type, so the user's own goalkeeper counts as a
            // team-mate. If nobody gets the ball, no count grows, and the three add up to less
            // than the corners.
            if (first?.ParentTeam == match.HumanTeam) mates++;
            else if (first?.Type == FieldObjectType.Goalkeeper) keepers++;
            else if (first is not null) defenders++;
            if (Score(match) > before) goals++;
            if (match.IsInPlay && Score(match) == before) continue;
            host.Dispose();
            host = null;
        }
        host?.Dispose();
        return $"{corners} corners, {goals} goals; first a team-mate {mates}, a defender {defenders}, the goalkeeper {keepers}";
    }

    /// <returns>Who gets the corner.</returns>
    private static BallOwner? Finish(Host host, Kickvale.Game match, Habit habit, int aside, bool isMarked, HeaderCount headers)
    {
        var ball = Ball.Instance!;
        BallOwner? first = null;
        int before = Score(match), pressed = 0;
        for (int frame = 0; frame < Lasts && match.IsInPlay && Score(match) == before; frame++)
        {
            // PressesLate waits until the ball is at most 0.15 seconds from head height, or no
            // such drop is found. The other habits, and everyone once the ball has an owner, start
            // after frame 12.
            bool begins = habit == Habit.PressesLate && first is null ? ball.DropsTo(HeadHeight) is not { Seconds: > Late } : frame > Reacts;
            if (pressed > 0 || begins) pressed++;
            // After the first touch this repeats a shot: 26 frames down, 20 up, then from 1 again.
            if (first is not null && pressed > Held + Pause) pressed = 1;
            host.Input.ReportKey(Key.K, pressed > 0 && (pressed <= Held || (habit == Habit.Holds && first is null)));
            Steer(host, aside * Vector3.UnitZ + Vector3.Normalize(match.HumanTeam!.Goal));
            if (!isMarked && first is null) Unmark(match);
            host.Frame();
            first ??= ball.Owner;
            headers.Follow(Score(match) > before);
        }
        host.Input.ReportKey(Key.K, false);
        Steer(host, default);
        return first;
    }

    private static int Score(Kickvale.Game match) => match.HumanTeam == match.HomeTeam ? match.UIGameScore.HomeScore : match.UIGameScore.AwayScore;

    private static void Unmark(Kickvale.Game match)
    {
        var player = match.ControlledPlayer!;
        foreach (var opponent in match.OtherTeam(match.HumanTeam!)!.Players)
        {
            if (opponent is not { Type: FieldObjectType.FieldPlayer }) continue;
            var way = (opponent.Position - player.Position) with { Y = 0 };
            // Pushes him straight away from the user's player to a distance of 12: from 3 away
            // along X to 12 along X. Below 0.1 the direction is too short to normalize reliably.
            if (way.Length() is > 0.1f and < Clear) opponent.SetPosition(player.Position + Vector3.Normalize(way) * Clear, useDefaultY: true);
        }
    }

    /// <summary>A defender puts the ball behind his own goal.</summary>
    private static void WinCorner(Host host, Kickvale.Game match, float aside)
    {
        Team mine = match.HumanTeam!, others = match.OtherTeam(mine)!;
        var ball = Ball.Instance!;
        match.UIGameTime.SetGameTime(0, 0);
        // A defender must have had the ball last for a corner. It is then put 1 inside the goal
        // line the user attacks and passed 20 further along X, across it.
        GiveTo(others.Players[3]!);
        others.Players[3]!.GiveBall(null);
        ball.SetPosition(new(MathF.CopySign(PitchSize.GoalLine - 1, mine.Goal.X), 0, aside), useDefaultY: true);
        ball.PassTo(ball.Position + new Vector3(MathF.CopySign(20, mine.Goal.X), 0, 0), 1, isThrow: false, updateMarker: false, updateStats: false);
        // Waits until the corner may be taken, but no longer than 2000 frames, then gives the
        // players 60 more to settle.
        for (int i = 0; i < Longest && !(match.Moment == Moment.Corner && match.MayKick); i++) host.Frame();
        for (int i = 0; i < Settles; i++) host.Frame();
    }
}
