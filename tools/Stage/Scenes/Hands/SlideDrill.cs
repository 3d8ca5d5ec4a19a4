/*
 * Tries slides at a dribbler from five angles and five distances, and reports how they end and
 * whether the team keeps the balls it wins. Play runs the 25 combinations in parallel, each in its
 * own match, and adds up totals across them. Slide sets up one attempt, holds the key briefly
 * while steering at the ball, and watches until the dribbler loses it or time runs out. It leaves
 * through the local Leave, which lets go of the input and lets the match run on before the next
 * attempt.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Runs at the ball of a computer player and slides from different places. Coming from ahead or the side, a slide near the ball should mostly win
/// it; one from too far away or from behind should not. A ball that is won should usually stay in the team.
/// </summary>
internal sealed class SlideDrill : MatchDrill
{
    private const int Slides = 24, Settles = 40, Lasts = 80;

    private static readonly (string Name, float Angle)[] s_sides = [("ahead", 0), ("ahead and aside", 45), ("the side", 90), ("behind and aside", 135), ("behind", 180)];
    private static readonly float[] s_distances = [3, 5, 7, 9, 12];

    /// <summary>
    /// The values serve as indexes into the counters, and the sums over 0 to 2 leave out
    /// NotPossible, so it has to stay last.
    /// </summary>
    private enum End { Won, Passed, Kept, NotPossible }

    public override void Play(int seed)
    {
        var combinations = s_sides.SelectMany(side => s_distances.Select(distance => (side, distance))).ToArray();
        string[] results = new string[combinations.Length];
        int[] all = new int[4];
        List<int> waits = [];
        int lost = 0;
        Parallel.For(0, combinations.Length, new() { MaxDegreeOfParallelism = 3 }, i =>
        {
            using var host = new Host(new() { Seed = seed + i, FixedLoadTimes = true });
            Settings.ToggleSwipe(false);
            var match = StartMatch(host);
            var random = new Random(seed + i);
            int[] ends = new int[4];
            for (int slide = 0; slide < Repeats(Slides); slide++)
            {
                var (end, taken) = Slide(host, match, random, combinations[i].side.Angle, combinations[i].distance);
                ends[(int)end]++;
                // The lock on waits also guards all and lost, which the parallel runs share. The
                // array ends belongs to one run, and results gets one slot per run.
                lock (waits)
                {
                    all[(int)end]++;
                    if (taken is { } frames) waits.Add(frames);
                    else if (end == End.Won) lost++;
                }
            }
            // Attempts that couldn't be set up don't count as tried. With 20 tried and 7 won, this
            // gives 35 %.
            int tried = Math.Max(1, ends[0] + ends[1] + ends[2]);
            results[i] = $"won {100 * ends[0] / tried} %, passed {100 * ends[1] / tried} %, kept {100 * ends[2] / tried} % of {tried}";
        });
        Tell("won from anywhere, %", 100.0 * all[0] / Math.Max(1, all[0] + all[1] + all[2]), 0);
        Tell("balls won that the team keeps, %", 100.0 * waits.Count / Math.Max(1, waits.Count + lost), 0);
        Tell("seconds until it has them", waits.Select(static frames => frames / 60f));
        for (int i = 0; i < combinations.Length; i++) Figures[$"from {combinations[i].side.Name}, {combinations[i].distance,2} units"] = results[i];
    }

    /// <returns>How it ended, and after how many frames a player of the team had a ball that was won; null if an opponent or nobody got it.</returns>
    private static (End End, int? Taken) Slide(Host host, Kickvale.Game match, Random random, float angle, float distance)
    {
        while (!match.IsInPlay || match.LockedByKickoff)
        {
            host.Input.ReportKey(Key.J, host.Clock.Frame % 20 == 0);
            host.Frame();
        }
        host.Input.ReportKey(Key.J, false);
        Team mine = match.HumanTeam!, theirs = match.OtherTeam(mine)!;
        SoccerPlayer man = mine.Players[5 + random.Next(5)]!, opponent = theirs.Players[5 + random.Next(6)]!;
        float ahead = theirs.FieldSide == FieldSide.Left ? 1 : -1;
        Put(opponent, new(60 * (random.NextSingle() - 0.5f), 0, 60 * (random.NextSingle() - 0.5f)), ahead);
        GiveTo(opponent);
        for (int i = 0; i < Settles; i++) host.Frame();
        // The angle is measured from where the dribbler faces, 0 being straight ahead of him, and
        // falls on his left or right at random.
        var way = Vector3.Transform(opponent.Object.Forward, Geometry.Yaw(random.Next(2) == 0 ? angle : -angle));
        man.Controller!.StopCharacter(stopNav: true, force: true);
        // The distance is from the ball and not from the opponent, who is a little away from it.
        man.SetPosition(Ball.Instance!.Position + way * distance, useDefaultY: true);
        man.Controller.LookAt(opponent.Position);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        // During the frames of settling the dribbler may have lost the ball, and the switch to
        // this man may not have happened; such an attempt would say nothing about the slide.
        if (!opponent.HasBall || opponent.IsLocked || match.ControlledPlayer != man) return Leave(End.NotPossible);
        host.Input.ReportKey(Key.L, true);
        for (int i = 0; i < Lasts; i++)
        {
            // The key is down for frames 0 to 2 only, while the steering goes on until the end.
            if (i == 3) host.Input.ReportKey(Key.L, false);
            Steer(host, Ball.Instance.Position - man.Position);
            host.Frame();
            if (opponent.HasBall) continue;
            bool isWon = Ball.Instance.PreviousOwner == man || Ball.Instance.Owner == man;
            // Keep runs before Leave is entered, so the frames that Leave lets pass are not part
            // of its result.
            return isWon ? Leave(End.Won, Keep(host, match)) : Leave(End.Passed);
        }
        return Leave(End.Kept);

        (End End, int? Taken) Leave(End end, int? taken = null)
        {
            host.Input.ReportKey(Key.L, false);
            host.Input.ReportStick(default);
            for (int i = 0; i < Lasts; i++) host.Frame();
            return (end, taken);
        }
    }
}
