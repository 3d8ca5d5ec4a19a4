/*
 * Breaks into throw-ins, corners and goal kicks with a replay or the Escape key, then checks that
 * play still resumes. Interruptions supplies the timings, and a negative one falls before the kick
 * is allowed, others count from pressing K. Each interruption is a pair of Interrupt calls, the
 * second ending what the first began.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class InterruptionTests
{
    public static TheoryData<Moment, int, bool> Interruptions
    {
        get
        {
            var all = new TheoryData<Moment, int, bool>();
            foreach (var what in (Moment[])[Moment.ThrowIn, Moment.Corner, Moment.GoalKick])
            {
                for (int after = -90; after < 70; after += 10)
                {
                    all.Add(what, after, true);
                    // Escape gets only multiples of 30, from -90 to 60, so each restart has 16
                    // replay cases and 6 Escape cases.
                    if (after % 30 == 0) all.Add(what, after, false);
                }
            }
            return all;
        }
    }

    /// <summary>Before the players are in position, while power is building up, and during the run-up.</summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_replay_at_any_moment_of_a_restart_does_not_stop_the_match(Moment what, int after, bool replay)
    {
        using var match = new WholeMatch(played: true, shown: true);
        var game = match.Game;
        match.UntilPlay();
        match.Run(120);
        match.PutOut(game.TeamB!, what, what == Moment.Corner ? game.TeamB!.FieldSide : game.TeamA!.FieldSide);
        if (after < 0)
        {
            match.Run(100 + after);
            Interrupt();
            match.Run(30);
            Interrupt();
        }
        match.Until(() => game.SetPiece is { MayKick: true }, 5);
        match.Run(20);
        if (after >= 0)
        {
            match.Host.Input.ReportKey(Key.K, true);
            // K is held for 15 at most: 40 splits into 15 held and 25 released, while 10 leaves
            // the key down throughout the interruption.
            match.Run(Math.Min(after, 15));
            if (after > 15) match.Host.Input.ReportKey(Key.K, false);
            match.Run(Math.Max(0, after - 15));
            Interrupt();
            match.Run(30);
            Interrupt();
            match.Host.Input.ReportKey(Key.K, false);
            match.Run(60);
        }
        // The interruption may have cancelled the kick, so up to four fresh presses are allowed
        // before the restart counts as stuck.
        for (int i = 0; i < 4 && !game.IsInPlay; i++)
        {
            match.Press(Key.K, 12);
            match.Run(90);
        }
        Assert.True(game is { IsInPlay: true, BallIsLocked: false }, $"{game.Stopped} {game.SetPiece} {game.SetPiece?.Taker?.State}");

        void Interrupt()
        {
            // Replay mode is toggled from its current state, so calls must come in pairs.
            if (replay) game.Show!.ReplayManager.ReplayMode(!game.Show.ReplayManager.IsReplaying);
            else match.Press(Key.Escape, 3);
        }
    }
}
