/*
 * Stages duels with a dribbler for three starting positions and five timings of the tap, and
 * reports how the ring behaves and how the taps end. Play gives each of the fifteen combinations
 * its own Tally and spreads them over parallel matches. Duel places both players, then feeds input
 * and advances the match frame by frame, noting when he arrives, when the ring lights up and when
 * he taps; the outcome is worked out from these after the loop. Walk, Click and HoldMouse turn
 * what he wants in a frame into keys, mouse and finger. Duel has to let go of them at its end,
 * because the next duel goes on in the same match.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Comes up to a dribbler in a whole match and taps the key for tackles some frames after the ring has lit up, as people do. Most of these taps
/// should win the ball, and the ring should light up soon after he has arrived.
/// </summary>
/// <param name="key">What he presses. Null if he clicks the dribbler: first to run at him, and then to tackle.</param>
/// <param name="holds">Whether he runs at the dribbler with the key or the mouse held until then. With the key, he also keeps steering at him.</param>
internal sealed class RingDrill(Key? key, bool holds = false) : MatchDrill
{
    /// <summary>
    /// Never and Any take the place of a delay. Both are negative, so delay &gt;= 0 picks out the
    /// runs that tap a fixed number of frames after the light.
    /// </summary>
    private const int Duels = 40, InMatch = 50, Longest = 150, Outcome = 50, Rests = 50, Tap = 5, FirstClick = 3, Decides = 12, ClicksAgain = 8, Never = -1, Any = -2;
    /// <summary>
    /// How close to the ball he has arrived, where he stops to wait, and how close he can reach it with his leg. How
    /// high up people click on a player.
    /// </summary>
    private const float Arrives = 7, Stops = 5.5f, ArmsLength = 4.5f, Chest = 2.7f;

    /// <summary>Where he holds the mouse.</summary>
    private static readonly Vector2 Grass = new(640, 480);

    private enum From { Front, Side, Chases }

    private sealed class Tally
    {
        /// <summary>
        /// Taps is the sum of Won, Fooled, Passed, NoLunge and Missed, as Duel puts a tap into
        /// exactly one of them. Unlit grows only in the runs that never tap, Dark only in those
        /// that tap at any time.
        /// </summary>
        public int Unlit, PassedUnlit, Duels, Arrived, Lit, LitSoon, Taps, Won, Kept, Dark, DarkWon, Fooled, Passed, NoLunge, Missed, NearFrames, NearLit;
        /// <summary>
        /// Waits holds seconds from arrival to light, Lasts holds frames for which the ring stayed
        /// lit without a break.
        /// </summary>
        public readonly List<float> Waits = [], Lasts = [];
    }

    public override void Play(int seed)
    {
        // The five delays of one way lie next to each other, and i / 5 below relies on it: whoever
        // adds a delay must change that 5 too.
        var runs = Enum.GetValues<From>().SelectMany(way => new[] { Never, 0, 8, 15, Any }.Select(delay => (way, delay))).ToArray();
        var tallies = runs.Select(_ => new Tally()).ToArray();
        Parallel.For(0, runs.Length, new() { MaxDegreeOfParallelism = 4 }, i =>
        {
            int left = Repeats(Duels);
            // One match serves for at most InMatch duels: 120 duels would take three matches with
            // 50, 50 and 20.
            for (int match = 0; left > 0; match++, left -= InMatch)
            {
                // The timings of one way share their seeds, so they start from the same draws:
                // runs 5 to 9 get seed + 1 for the first match and seed + 101 for the second. The
                // run with Any draws one number more per duel, so its draws differ from the second
                // duel on.
                int own = seed + i / 5 + 100 * match;
                using var host = new Host(new() { Seed = own, FixedLoadTimes = true });
                Settings.ToggleSwipe(key is null);
                var game = StartMatch(host);
                var random = new Random(own);
                for (int duel = 0; duel < Math.Min(left, InMatch); duel++) Duel(host, game, random, runs[i].way, runs[i].delay, tallies[i]);
            }
        });
        for (int i = 0; i < runs.Length; i++)
        {
            var (way, delay) = runs[i];
            var t = tallies[i];
            if (delay == Never)
            {
                Figures[$"{way}: ring"] =
                    $"arrived {t.Arrived} of {t.Duels}, lit {100 * t.Lit / Math.Max(1, t.Arrived)} %, never lit {t.Unlit} (of them passed {t.PassedUnlit}), "
                    + $"within 1 s {100 * t.LitSoon / Math.Max(1, t.Arrived)} %, after {Median(t.Waits):F2} s, "
                    + $"for {Median(t.Lasts):F0} frames (quarter below {Quarter(t.Lasts):F0}), "
                    + $"lit {100 * t.NearLit / Math.Max(1, t.NearFrames)} % of the time at arm's length";
            }
            else
            {
                Figures[$"{way}: {(delay == Any ? "tap at any time" : $"tap {delay,2} frames after the light")}"] =
                    $"won {100 * t.Won / Math.Max(1, t.Taps)} % of {t.Taps}, of which his team kept {100 * t.Kept / Math.Max(1, t.Won)} %; stepped past {t.Fooled}, passed {t.Passed}, no lunge {t.NoLunge}, missed {t.Missed}"
                    + (delay == Any ? $"; of them {t.Dark} without the light, of which {100 * t.DarkWon / Math.Max(1, t.Dark)} % won" : "");
            }
        }
    }

    /// <summary>
    /// With an even count this takes the upper of the two middle values: of four, the third
    /// smallest. An empty list gives 0, which looks the same in the report as a real 0.
    /// </summary>
    private static float Median(List<float> all) => all.Count == 0 ? 0 : all.Order().ElementAt(all.Count / 2);
    private static float Quarter(List<float> all) => all.Count == 0 ? 0 : all.Order().ElementAt(all.Count / 4);

    private void Duel(Host host, Kickvale.Game match, Random random, From kind, int delay, Tally tally)
    {
        for (int i = 0; i < 3000 && (!match.IsInPlay || match.LockedByKickoff); i++)
        {
            host.Input.ReportKey(Key.J, host.Clock.Frame % 20 == 0);
            host.Input.ReportKey(Key.Enter, host.Clock.Frame % 40 == 0);
            host.Frame();
        }
        host.Input.ReportKey(Key.J, false);
        host.Input.ReportKey(Key.Enter, false);
        Team mine = match.HumanTeam!, theirs = match.OtherTeam(mine)!;
        SoccerPlayer man = mine.Players[2 + random.Next(6)]!, opponent = theirs.Players[5 + random.Next(6)]!;
        float ahead = theirs.FieldSide == FieldSide.Left ? 1 : -1, side = random.Next(2) == 0 ? 1 : -1;
        var ball = Ball.Instance!;
        Put(opponent, new(ahead * (50 * random.NextSingle() - 10), 0, 60 * (random.NextSingle() - 0.5f)), ahead);
        GiveTo(opponent);
        // Offsets from the dribbler: 11 to 15 units ahead of him and at most 4 aside, 2 to 8 ahead
        // and 7 to 9 aside, or 2 behind and 5 aside.
        var from = kind switch
        {
            From.Front => new Vector3(ahead * (11 + 4 * random.NextSingle()), 0, side * 4 * random.NextSingle()),
            From.Side => new Vector3(ahead * (2 + 6 * random.NextSingle()), 0, side * (7 + 2 * random.NextSingle())),
            _ => new Vector3(-ahead * 2, 0, side * 5),
        };
        Put(man, opponent.Position + from, kind == From.Front ? -ahead : ahead);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        tally.Duels++;
        int arrived = -1, lit = -1, since = 0, pressed = -1, at = delay == Any ? 20 + random.Next(60) : -1;
        bool hasLunged = false, isFooled = false, hasPassed = false, isDark = false;
        // A tap at the end also has its outcome.
        for (int frame = 0; frame < Longest || pressed >= 0; frame++)
        {
            var way = (ball.Position - man.Position) with { Y = 0 };
            float away = way.Length();
            // He changes his mind about the direction only every Decides frames, and the keys stay
            // as they are in between. Against a dribbler from the front he heads for the ball and,
            // unless he holds, stops near it; otherwise he aims ahead of it, by what RunsOn gives
            // for the opponent.
            if (frame % Decides == 0 && key is not null) Walk(host, kind == From.Front && away < Stops && !holds ? default : kind == From.Front ? way : way + opponent.RunsOn(0.25f));
            if (arrived < 0 && away < Arrives) arrived = frame;
            bool isLit = PlayerInputManager.Instance!.HasChance;
            if (away < ArmsLength && pressed < 0)
            {
                tally.NearFrames++;
                if (isLit) tally.NearLit++;
            }
            if (isLit && lit < 0) lit = frame;
            if (isLit) since++;
            else if (since > 0)
            {
                // Only runs that never tap collect this, so a tap can't cut the time short.
                if (delay == Never) tally.Lasts.Add(since);
                since = 0;
            }
            if (delay >= 0 && lit >= 0 && pressed < 0 && frame >= lit + delay) pressed = frame;
            if (delay == Any && arrived >= 0 && pressed < 0 && frame >= at) (pressed, isDark) = (frame, !isLit);
            // With the key already held, it has to come up before it can go down again: it is up
            // in the frame of the tap and down in the five after it. Otherwise it is down from the
            // frame of the tap on, also for five.
            if (key is { } tackles) host.Input.ReportKey(tackles, pressed < 0 ? holds : frame - pressed - (holds ? 1 : 0) is >= 0 and < Tap);
            else if (holds) HoldMouse(host, opponent, frame, pressed);
            else if (kind != From.Front && frame < FirstClick + Tap + 1 && pressed < 0) Click(host, opponent, frame - FirstClick);
            else if (pressed >= 0) Click(host, opponent, frame - pressed);
            host.Frame();
            hasLunged |= pressed >= 0 && man.State == PlayerState.Tackling;
            isFooled |= hasLunged && opponent.Controller!.IsSpecialMove;
            if (pressed >= 0 && frame - pressed > Outcome) break;
            // The duel goes on while the dribbler has the ball and the user still controls the
            // same man in play. If the dribbler has lost the ball, hasPassed is set however that
            // came about, by a tackle too; isWon tells the two apart later.
            if (opponent.HasBall && match.ControlledPlayer == man && match.IsInPlay) continue;
            if (opponent.HasBall) break;
            hasPassed = true;
            break;
        }
        // The ring may still be lit when the loop ends, and this last stretch would otherwise be
        // left out.
        if (since > 0 && delay == Never) tally.Lasts.Add(since);
        if (arrived >= 0) tally.Arrived++;
        if (delay == Never && arrived >= 0 && lit < 0)
        {
            tally.Unlit++;
            if (hasPassed) tally.PassedUnlit++;
        }
        if (arrived >= 0 && lit >= 0)
        {
            tally.Lit++;
            if (lit - arrived <= 60) tally.LitSoon++;
            // The ring can light up before he counts as arrived; that is a wait of 0. Arrived in
            // frame 40 and lit in frame 70 gives 0.5 s.
            tally.Waits.Add(Math.Max(0, lit - arrived) / 60f);
        }
        if (delay >= 0 && lit >= 0 && pressed < 0)
        {
            // He has passed between the light and the tap.
            tally.Taps++;
            tally.Passed++;
        }
        bool isWon = pressed >= 0 && hasPassed && (ball.PreviousOwner == man || ball.Owner == man);
        if (pressed >= 0)
        {
            tally.Taps++;
            if (isDark) tally.Dark++;
            if (isDark && isWon) tally.DarkWon++;
            // The order decides where several are true: a won ball counts as won even if the
            // dribbler also made a special move, and hasPassed is true for won balls as well, so
            // it must come after isWon.
            if (isWon) tally.Won++;
            else if (isFooled) tally.Fooled++;
            else if (hasPassed) tally.Passed++;
            else if (!hasLunged) tally.NoLunge++;
            else tally.Missed++;
        }
        // Passing Tap as the frame makes Click report the end of the touch, so no finger stays
        // down for the next duel.
        if (key is { } held) host.Input.ReportKey(held, false);
        else Click(host, opponent, Tap);
        Walk(host, default);
        if (isWon)
        {
            if (Keep(host, match) is not null) tally.Kept++;
            host.Input.ReportStick(default);
        }
        for (int i = 0; i < Rests; i++) host.Frame();
    }

    /// <summary>Holds the mouse on the grass until he taps: then he first has to let go of it.</summary>
    private static void HoldMouse(Host host, SoccerPlayer opponent, int frame, int pressed)
    {
        // The touch on the grass begins in frame FirstClick and ends in the frame of the tap. The
        // click on the opponent follows ClicksAgain frames later: for a tap in frame 30, it goes
        // from 38 to 43.
        if (pressed >= 0 && frame - pressed >= ClicksAgain) Click(host, opponent, frame - pressed - ClicksAgain);
        else if (frame >= FirstClick && (pressed < 0 || frame == pressed))
        {
            var phase = frame == pressed ? TouchPhase.Ended : frame == FirstClick ? TouchPhase.Began : TouchPhase.Moved;
            host.Input.ReportMouse(Grass);
            host.Input.ReportFinger(0, phase, Grass);
        }
    }

    /// <param name="frame">How many frames ago the mouse button went down.</param>
    private static void Click(Host host, SoccerPlayer player, int frame)
    {
        // Frames outside the click do nothing, so callers can pass a plain difference. The place
        // is worked out anew in each frame, so the mouse follows the player as he moves.
        if (frame is < 0 or > Tap) return;
        var seen = Engine.View.Camera.Main!.WorldToScreen(player.Position + new Vector3(0, Chest, 0));
        host.Input.ReportMouse(new(seen.X, seen.Y));
        host.Input.ReportFinger(0, frame == 0 ? TouchPhase.Began : frame < Tap ? TouchPhase.Moved : TouchPhase.Ended, new(seen.X, seen.Y));
    }

    private static void Walk(Host host, Vector3 way)
    {
        foreach (var (key, side) in ((Key, Vector3)[])[(Key.D, Vector3.UnitX), (Key.A, -Vector3.UnitX), (Key.W, Vector3.UnitZ), (Key.S, -Vector3.UnitZ)])
        {
            // 0.38 is about the sine of 22.5 degrees, which splits the circle into eight equal
            // parts: 10 degrees off the X axis presses D alone, 30 degrees presses D and W.
            host.Input.ReportKey(key, way != default && Vector3.Dot(way, side) > 0.38f * way.Length());
        }
    }
}
