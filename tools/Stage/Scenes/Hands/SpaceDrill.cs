/*
 * Replays four arranged situations with slightly shifted places and reports how a pass into space
 * ends. For each situation, Play runs the rounds two at a time and sums their results; Run starts
 * a match for one round, arranges the players, orders the pass and watches the ball until somebody
 * has it. The pass is ordered by calling PassBall with the place, so no click on the screen is
 * involved. Rounds with the same number use the same seed in every situation.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// The user passes to a place ahead of a forward by clicking on the grass there. Measures who gets the ball, how long it takes and how high it flies. The places of all
/// players are from matches in which people did this.
/// </summary>
internal sealed class SpaceDrill : MatchDrill
{
    private const int Rounds = 24, Settles = 6, Longest = 300;
    private const float Jitter = 6;

    /// <summary>
    /// Places are written for a team on the left side, attacking towards positive X. Runner is an
    /// index into the team's Players.
    /// </summary>
    private readonly record struct Case(string Name, int Passer, int Runner, Vector2 Place, Vector2[] Mine, Vector2[] Theirs);

    private static readonly Case[] s_cases =
    [
        new("across the pitch, between the centre backs", 8, 10, new(33, 4),
            [new(-94, 5), new(-42, 43), new(-65, 32), new(-65, 6), new(-60, -28), new(-31, 39), new(-20, 5), new(-10, -25), new(0, 57), new(6, -38), new(14, -11)],
            [new(93, 2), new(19, -26), new(22, -4), new(22, 25), new(10, 48), new(-35, -14), new(-18, 19), new(-30, 37), new(-57, -35), new(-32, 41), new(-53, 26)]),
        new("behind the centre back", 8, 10, new(48, -6),
            [new(-93, 2), new(-22, 42), new(-38, 18), new(-37, -10), new(-27, -42), new(1, 27), new(-5, -10), new(15, -23), new(25, 36), new(29, -25), new(23, -2)],
            [new(93, 3), new(30, -20), new(39, -8), new(41, 19), new(28, 35), new(22, -27), new(18, 7), new(20, 33), new(-2, -34), new(7, 26), new(-6, 2)]),
        new("from the other wing", 9, 10, new(32, -18),
            [new(-93, -4), new(-49, 42), new(-69, 2), new(-70, -17), new(-42, -45), new(-4, 35), new(-10, 0), new(-43, -30), new(14, 52), new(0, -54), new(14, 1)],
            [new(93, -2), new(10, -55), new(25, -24), new(20, 2), new(12, 22), new(-46, -30), new(-31, -17), new(-26, 22), new(-46, -38), new(-58, 39), new(-58, -11)]),
        new("ahead of a free winger", 5, 8, new(24, 50),
            [new(-93, 0), new(-42, 43), new(-60, 22), new(-62, 2), new(-55, -28), new(-43, 36), new(-20, 5), new(-12, -25), new(4, 51), new(6, -38), new(10, -11)],
            [new(93, 2), new(19, -26), new(24, -4), new(24, 22), new(10, 36), new(-35, -14), new(-18, 12), new(-50, 28), new(-57, 20), new(-32, 20), new(-53, 2)]),
    ];

    public override void Play(int seed)
    {
        int rounds = Repeats(Rounds);
        foreach (var situation in s_cases)
        {
            int mine = 0, runners = 0;
            float seconds = 0, height = 0;
            Parallel.For(0, rounds, new() { MaxDegreeOfParallelism = 2 }, round =>
            {
                var (owner, isRunners, took, highest) = Run(seed + round, situation);
                // The four sums are shared by the parallel rounds and have to change together
                // under one lock; Figures merely serves as the object to lock.
                lock (Figures) (mine, runners, seconds, height) = (mine + (owner ? 1 : 0), runners + (isRunners ? 1 : 0), seconds + took, height + highest);
            });
            // The counts are divided as whole numbers, so the percentages are cut off: 17 of 24
            // gives 70 %. The invariant format keeps the decimal point the same on every machine.
            Figures[situation.Name] = FormattableString.Invariant(
                $"his team gets {100 * mine / rounds} %, the runner {100 * runners / rounds} %, after {seconds / rounds:F1} s, {height / rounds / PitchSize.PerMetre:F1} m high");
        }
    }

    private static (bool IsMine, bool IsRunners, float Seconds, float Height) Run(int seed, Case situation)
    {
        using var host = new Host(new() { Seed = seed, FixedLoadTimes = true });
        Settings.ToggleSwipe(true);
        var match = StartMatch(host);
        var random = new Random(seed);
        // The same random goes on to shift the place of the pass below, so changing the order of
        // these calls changes every round.
        var man = Arrange(match, situation.Mine, situation.Theirs, situation.Passer, Jitter, random);
        var mine = man.ParentTeam!;
        var runner = mine.Players[situation.Runner]!;
        for (int i = 0; i < Settles; i++) host.Frame();
        var ball = Ball.Instance!;
        // On the right side the place is turned around the middle of the pitch: (33, 4) becomes
        // about (-33, -4).
        var place = About(situation.Place, Jitter, random) * (mine.FieldSide == FieldSide.Left ? 1 : -1);
        man.PassBall(runner, overridePassPosition: true, place, 1, isChosen: true);
        // The time is counted from when the ball has left him, so the frames of his kick are
        // waited out first.
        for (int i = 0; i < Longest && man.HasBall; i++) host.Frame();
        int frames = 0;
        float highest = 0;
        // Ends when somebody has the ball, when play stops or after Longest frames. If nobody has
        // it then, the round counts neither for the team nor for the runner.
        for (; frames < Longest && !ball.HasOwner && match.IsPlaying; frames++)
        {
            host.Frame();
            highest = Math.Max(highest, ball.Position.Y);
        }
        return (ball.Owner?.ParentTeam == mine, ball.Owner == runner, frames / 60f, highest);
    }
}
