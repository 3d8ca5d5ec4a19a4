/*
 * Prints a table of single taps, with a row for each pairing of what the man and the dribbler do
 * and an entry for each distance. Try plays one entry in a fresh Meadow: a run-up, a shift of the
 * dribbler to the exact distance, then the tap and its outcome as a short text. Its local Go
 * repeats the movement of both in each frame.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Taps the key for tackles once at an opponent on the ball, from near and far. For each distance to the ball, tells when he lunges, when he wins the
/// ball, and how much closer he has come after a third of a second.
/// </summary>
internal sealed class TapDrill : Drill
{
    private const int Tap = 5, Watches = 60, Soon = 20, RunsUp = 60, Stumbles = 12;
    private static readonly int[] s_distances = [2, 3, 4, 5, 6, 8, 10, 12, 16];

    private enum Dribbler { Stands, Comes, GoesAway, Crosses, Turns }

    private enum Man { Waits, RunsIn, LooksAway, Stumbles }

    public override void Play(int seed)
    {
        foreach (var man in Enum.GetValues<Man>())
        {
            foreach (var dribbler in Enum.GetValues<Dribbler>())
            {
                Figures[$"{man}, {dribbler}"] = string.Join("  ", s_distances.Select(away => $"{away}: {Try(seed, man, dribbler, away)}"));
            }
        }
    }

    /// <summary>
    /// An entry such as "*4 won 9-15" means that CanWinBall was true before the tap, he lunged in
    /// frame 4, the opponent lost the ball in frame 9 and the man had it in frame 15. Without a
    /// lunge it shows how much closer he came.
    /// </summary>
    private static string Try(int seed, Man kind, Dribbler dribbler, float away)
    {
        using var meadow = new Meadow(seed, [default], [new(40, 0)]);
        SoccerPlayer man = meadow.Played, opponent = meadow.Others[0]!;
        meadow.GiveBall(opponent);
        var way = dribbler switch { Dribbler.Comes => -Vector3.UnitX, Dribbler.Crosses => Vector3.UnitZ, Dribbler.Turns => new(-0.7f, 0, 0.7f), _ => Vector3.UnitX };
        Meadow.Put(man, default, kind == Man.LooksAway ? -90 : 90);
        for (int i = 0; i < RunsUp; i++) Go();
        if (kind == Man.Stumbles)
        {
            man.Controller!.Stagger(slide: false);
            for (int i = 0; i < Stumbles; i++) Go();
        }
        // Moves the opponent so that the ball, and not he, is at the wanted distance. With the man
        // at 0, the opponent at 40, the ball at 38 and a distance of 5, he goes to 7, which puts a
        // ball 2 before him at 5.
        opponent.SetPosition(opponent.Position + man.Position + away * Vector3.UnitX - meadow.Ball.Position with { Y = opponent.Position.Y }, useDefaultY: true);
        meadow.Run(1);
        if (dribbler == Dribbler.Turns) way = Vector3.UnitX;
        float before = Apart();
        string sign = man.CanWinBall ? "*" : "";
        int? lunges = null, wins = null, has = null;
        float closer = 0, from = 0;
        // Watches 60 frames for the ball to be lost, and after that up to frame 120 for the man to
        // get it.
        for (int frame = 0; frame < 2 * Watches && (wins == null ? frame < Watches : has == null); frame++)
        {
            meadow.Hold(Key.K, frame < Tap);
            Go();
            if (man.State == PlayerState.Tackling && lunges == null) (lunges, from) = (frame, Apart());
            if (!opponent.HasBall) wins ??= frame;
            if (man.HasBall) has = frame;
            if (frame == Soon) closer = before - Apart();
        }
        return lunges is { } at ? $"{sign}{at}{(wins is { } won ? $" won {won}-{has}" : " miss")}" : $"{sign}- ({closer:F1})";

        float Apart() => Vector3.Distance(man.Position with { Y = 0 }, meadow.Ball.Position with { Y = 0 });

        void Go()
        {
            // Without the ball the opponent gets no more orders to run, so he doesn't go on along
            // his way after a tackle.
            if (dribbler != Dribbler.Stands && opponent.HasBall) opponent.Controller!.RunTowards(way, allowSprint: false);
            meadow.Steer(kind == Man.RunsIn ? Vector3.UnitX : default);
            meadow.Run(1);
        }
    }
}
