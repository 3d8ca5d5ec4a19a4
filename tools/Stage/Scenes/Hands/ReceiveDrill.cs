using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// Passes of all kinds to a team-mate who stands or runs, repeated with each direction held. Measures how much later he gets the ball than without
/// steering, and how soon he then runs in that direction.
/// </summary>
internal sealed class ReceiveDrill : Drill
{
    private const int Passes = 60, Directions = 8, Longest = 240, Slowest = 90;
    private const float Shortest = 10, Farthest = 50, Late = 0.15f, Runs = 6, SameWay = 0.8f;

    /// <summary>A pass that can be repeated exactly.</summary>
    /// <param name="Run">The direction in which the receiver is running; null if he stands.</param>
    /// <param name="Reacts">Frames from the kick until the user steers.</param>
    private readonly record struct Pass(int Seed, Vector3 Mate, float Looks, float? Run, int Held, int Reacts);

    public override void Play(int seed)
    {
        PlayWith(seed, "", sprints: false);
        PlayWith(seed, "sprinting: ", sprints: true);
    }

    private void PlayWith(int seed, string name, bool sprints)
    {
        var random = new Random(seed);
        List<float> delays = [], turns = [];
        int lost = 0;
        for (int i = 0; i < Repeats(Passes); i++)
        {
            float distance = Geometry.Lerp(Shortest, Farthest, random.NextSingle());
            var pass = new Pass(seed + i, distance * Way(random.Next(360)), random.Next(360), random.Next(3) == 0 ? null : random.Next(360),
                (int)distance + random.Next(12), random.Next(25));
            if (Receive(pass, null, sprints: false) is not (var usual, _)) continue;
            for (int direction = 0; direction < Directions; direction++)
            {
                if (Receive(pass, Way(360f / Directions * direction), sprints) is not (var taken, var turned))
                {
                    lost++;
                    continue;
                }
                delays.Add((taken - usual) / 60f);
                turns.Add(turned / 60f);
            }
        }
        Tell($"{name}passes that he never gets", lost, 0);
        Tell($"{name}passes that he gets clearly later than without steering, %", 100.0 * delays.Count(d => d > Late) / delays.Count);
        Tell($"{name}seconds later on average", delays.Average(), 2);
        Tell($"{name}seconds later at most", delays.Max(), 2);
        Tell($"{name}seconds until he runs in that direction with the ball", turns.Average(), 2);
    }

    /// <summary>Returns in how many frames he has the ball, and in how many more he runs in the direction held. Null if he never gets it.</summary>
    private static (int Taken, int Turned)? Receive(in Pass pass, Vector3? held, bool sprints)
    {
        using var meadow = new Meadow(pass.Seed, [new(0, 0), new(pass.Mate.X, pass.Mate.Z)]);
        SoccerPlayer man = meadow.Played, mate = meadow.Mine[1]!;
        mate.SetAngle(pass.Looks);
        meadow.GiveBall(man);
        if (pass.Run is { } yaw) mate.Controller!.MovePlayerTo(mate.Position + 60 * Way(yaw), allowSprint: false, isDirection: false);
        meadow.Run(20);
        meadow.Steer(mate.Position - man.Position);
        meadow.Tap(Key.J, pass.Held);
        meadow.LetGo();
        meadow.Until(() => !man.HasBall, Longest);
        meadow.Run(pass.Reacts);
        if (held is { } way) meadow.SteerByKeys(way);
        meadow.Hold(Key.L, sprints);
        if (meadow.Until(() => mate.HasBall, Longest) is not { } taken) return null;
        return (taken, meadow.Until(() => mate.Controller!.RealAvgSpeed > Runs && Vector3.Dot(mate.Object.Forward, held ?? default) > SameWay,
            held is null ? 0 : Slowest) ?? Slowest);
    }
}
