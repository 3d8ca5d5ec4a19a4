/*
 * Measures how often a winger gets within shooting distance with the ball, and how free he is
 * there. Play repeats each situation with consecutive seeds, two runs at a time, and turns the
 * counts into percentages. Run sets up a match, places both teams, steers the winger frame by
 * frame and judges the opponents once, in the first frame in which he is near enough.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The user's winger has just got a pass on the wing, sprints up the touchline and turns towards the goal. Measures how often he still has the ball when he could shoot,
/// and whether any opponent is in his way then. The places of all players are from matches in which people did this again and again.
/// </summary>
internal sealed class WingDrill : MatchDrill
{
    private const int Rounds = 16, Longest = 420;
    /// <summary>
    /// Distances on the pitch, except Reaction, which is in seconds. TurnsInAt is compared with X
    /// in the direction of attack, ShootsFrom with the distance left to the goal.
    /// </summary>
    private const float TurnsInAt = 60, ShootsFrom = 38, InTheWay = 9, Beside = 3.5f, Jitter = 2, Reaction = 0.4f;

    /// <summary>
    /// Mine and Theirs hold eleven places each. Winger counts from 0: in the first case, 9 stands
    /// for (38, -51), out at the side.
    /// </summary>
    private readonly record struct Case(string Name, int Winger, Vector2[] Mine, Vector2[] Theirs);

    private static readonly Case[] s_cases =
    [
        new("full-back in front of him", 9, [new(-93, -2), new(-42, 44), new(-37, 10), new(-42, -22), new(-34, -44), new(21, 18), new(-7, -7), new(13, -26), new(38, 54), new(38, -51), new(40, -5)],
            [new(94, -4), new(40, -44), new(48, -8), new(47, -2), new(30, 32), new(-5, -29), new(15, -22), new(-9, -3), new(-30, -27), new(-30, 25), new(-31, -4)]),
        new("full-back inside", 9, [new(-93, -3), new(-46, 42), new(-57, 4), new(-57, -21), new(-29, -51), new(17, 15), new(-9, -10), new(3, -38), new(30, 25), new(17, -52), new(33, -2)],
            [new(93, -4), new(21, -57), new(12, -34), new(41, -0), new(40, 20), new(-2, -41), new(8, -16), new(4, 24), new(-35, -40), new(-46, 24), new(-48, -16)]),
        new("counter-attack", 9, [new(-93, -4), new(-63, 46), new(-69, 5), new(-67, -28), new(-42, -39), new(0, 33), new(-22, 2), new(-8, -31), new(19, 42), new(19, -52), new(20, 0)],
            [new(93, -2), new(15, -49), new(6, -34), new(30, 2), new(30, 22), new(-23, -28), new(0, -27), new(-13, 8), new(-35, -31), new(-57, 34), new(-50, -13)]),
        new("between full-back and centre back", 10, [new(-93, 1), new(4, 27), new(-45, 27), new(-45, -25), new(-39, -46), new(15, 9), new(8, -1), new(30, -37), new(33, 15), new(32, -14), new(35, 34)],
            [new(93, 4), new(37, -31), new(34, -11), new(34, 13), new(31, 26), new(17, 2), new(15, 19), new(22, 28), new(-36, -34), new(-30, 22), new(-25, 4)]),
    ];

    public override void Play(int seed)
    {
        int rounds = Repeats(Rounds);
        foreach (var situation in s_cases)
        {
            int kept = 0, free = 0, open = 0;
            Parallel.For(0, rounds, new() { MaxDegreeOfParallelism = 2 }, round =>
            {
                // Null ends the round here, so it counts in none of the three figures but still in
                // the rounds they are divided by.
                if (Run(seed + round, situation) is not var (blocked, pressed)) return;
                // Rounds run side by side and share these locals, hence the atomic increments.
                Interlocked.Increment(ref kept);
                if (!blocked) Interlocked.Increment(ref open);
                if (!blocked && !pressed) Interlocked.Increment(ref free);
            });
            // Shares of all rounds, not of those he kept the ball in, rounded down: 7 of 16 gives
            // 43 %. Each figure includes the next, so they can only fall from left to right.
            Figures[situation.Name] = $"could shoot {100 * kept / rounds} %, nobody in his way {100 * open / rounds} %, nor next to him {100 * free / rounds} %";
        }
    }

    /// <summary>Null if he loses the ball before he could shoot.</summary>
    private static (bool IsBlocked, bool IsPressed)? Run(int seed, Case situation)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(false);
        var match = StartMatch(host);
        // The same seed drives the match, the jitter of the places and the reaction time, so a
        // round can be repeated by its seed.
        var random = new Random(seed);
        var (mine, theirs) = (match.HumanTeam!, match.OtherTeam(match.HumanTeam!)!);
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1;
        var man = Arrange(match, situation.Mine, situation.Theirs, situation.Winger, Jitter, random);
        // Between 12 and 35 frames: 60 * 0.4 = 24, times 0.5 up to just under 1.5.
        int waits = (int)(60 * Reaction * (0.5f + random.NextSingle()));
        for (int frame = 0; frame < Longest; frame++)
        {
            bool runs = frame >= waits;
            // He stands until he has reacted, then runs parallel to the touchline up to X = 60 and
            // from there at the goal. Multiplying by ahead makes the same limit work for both
            // directions of play.
            Steer(host, !runs ? default : man.Position.X * ahead < TurnsInAt ? new Vector3(ahead, 0, 0) : mine.Goal - man.Position);
            host.Input.ReportKey(Key.L, runs);
            host.Frame();
            if (!man.HasBall) return null;
            var way = (mine.Goal - man.Position) with { Y = 0 };
            float left = way.Length();
            if (left > ShootsFrom) continue;
            way /= left;
            bool isBlocked = false, isPressed = false;
            foreach (var opponent in theirs.Players)
            {
                if (opponent is null or { Type: FieldObjectType.Goalkeeper }) continue;
                var there = (opponent.Position - man.Position) with { Y = 0 };
                float along = Vector3.Dot(there, way), beside = (there - way * along).Length();
                // The space he needs widens towards the goal. An opponent 8 ahead and 2.5 beside
                // the line blocks it, as 2.5 < 1 + 8 / 4, but at 8.4 away does not press him. One
                // 2 behind him presses without blocking.
                isBlocked |= along is > 0 and < InTheWay && beside < 1 + along / 4;
                isPressed |= there.Length() < Beside;
            }
            return (isBlocked, isPressed);
        }
        // He kept the ball for all 420 frames without getting near enough, which counts like
        // losing it.
        return null;
    }
}
