/*
 * Plays a batch of whole matches in parallel, each in a host of its own with its own seed and
 * kind, and gathers what went wrong. Each run steps its host until it wants to quit, which
 * MatchWatch asks for at the end of the match, or until the frame limit is reached. The stoppages
 * that MatchWatch recorded are then held against a limit for their reason. Totals are shared
 * between the runs, so they are changed only through Interlocked and the concurrent collections.
 */
using System.Collections.Concurrent;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Match.Whole;

/// <summary>
/// "run match --set matches=200 --set kinds=all": matches of every kind and rule. Reports those that did not end, logged an error or were
/// stopped for too long. "crew" is the number running in parallel.
/// </summary>
internal static class WholeSeries
{
    /// <summary>
    /// Counted in frames: 54,000, which is 15 minutes at the 60 frames a second by which the played
    /// time is worked out below.
    /// </summary>
    private const int LongestMatch = 60 * 60 * 15;

    // The longest acceptable wait until the ball is in play again.
    private static readonly Dictionary<Stoppage, float> s_patience = new()
    {
        [Stoppage.KickOff] = 6,
        [Stoppage.ThrowIn] = 7,
        [Stoppage.GoalKick] = 8,
        [Stoppage.Corner] = 9,
        [Stoppage.Goal] = 9,
        [Stoppage.Whistle] = 8,
        [Stoppage.Shootout] = 400,
    };

    private static readonly string[][] s_kinds =
    [
        ["type=QuickMatch"], ["type=Season"], ["type=RealCareer"], ["type=QuickMatch", "mode=NoGoalies"], ["type=QuickMatch", "mode=FastPlayers"],
        ["type=QuickMatch", "mode=BouncyBall"], ["type=Copa", "level=16"], ["type=Copa", "level=11"], ["type=LoC", "level=9", "stage=0"],
        ["type=LoC", "level=10", "stage=1"], ["type=Euro", "level=16"], ["type=Tournament", "round=3"], ["type=Pratcise", "level=2"],
        ["type=Pratcise", "level=3"], ["type=DailyChallenge", "level=4", "mode=NoGoalies"],
    ];

    public static int Run(StageOptions options)
    {
        // Defaults to 0, so no match is played unless the option is given.
        int matches = (int)options.Get("matches", 0f);
        var faults = new ConcurrentQueue<string>();
        var longest = new ConcurrentDictionary<Stoppage, float>();
        int goals = 0, drawn = 0, seconds = 0;
        double started = Environment.TickCount64;
        Parallel.For(0, matches, new() { MaxDegreeOfParallelism = (int)options.Get("crew", 2f) }, number =>
        {
            // The kinds take turns, and the seed grows with the number, so a reported match can be
            // set up again from its seed and kind. With 15 kinds, number 17 takes index 2,
            // "type=RealCareer".
            string[] kind = s_kinds[number % s_kinds.Length];
            using var host = StageScenes.Open(options.With(options.Seed + number, kind));
            int frames = 0;
            while (frames++ < LongestMatch && !host.WantsToQuit) host.Frame();
            // The return leaves only this match; the others go on.
            if (Find.Any<MatchWatch>() is not { } watch) { faults.Enqueue($"{number} {string.Join(' ', kind)}: no match"); return; }
            string name = $"seed {options.Seed + number} {string.Join(' ', kind)}";
            if (!watch.Match.IsFinished) faults.Enqueue($"{name}: never ended, {watch.Match.Stopped} in minute {watch.Match.UIGameTime.GameMinutes}");
            foreach (var fault in host.Faults) faults.Enqueue($"{name}: {fault}");
            foreach (var (why, minute, length) in watch.Stoppages)
            {
                longest.AddOrUpdate(why, length, (_, most) => Math.Max(most, length));
                // Each reason that MatchWatch can record needs an entry in s_patience, because the
                // indexer throws for a missing key.
                if (length > s_patience[why]) faults.Enqueue($"{name}: {why} in minute {minute} took {length:0.0} s");
            }
            Interlocked.Add(ref goals, watch.Match.Result.Home + watch.Match.Result.Away);
            Interlocked.Add(ref seconds, frames / 60);
            if (watch.Match.Result.IsLevel) Interlocked.Increment(ref drawn);
        });
        Console.WriteLine($"{matches} matches, {goals / (float)matches:0.00} goals each, {drawn} level, "
            + $"{seconds} s played in {(Environment.TickCount64 - started) / 1000:0} s");
        foreach (var (why, length) in longest.OrderBy(l => l.Key)) Console.WriteLine($"{why,-10} at most {length:0.0} s");
        foreach (string fault in faults) Console.WriteLine(fault);
        // One fault in any match is enough for the result 1.
        return faults.IsEmpty ? 0 : 1;
    }
}
