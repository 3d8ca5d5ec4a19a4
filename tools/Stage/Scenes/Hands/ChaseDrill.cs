using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>
/// A loose ball lies, rolls or lands nearby, and the key is held. Measures how much later he has it than if he turned to it on the spot and
/// sprinted there in a straight line.
/// </summary>
internal sealed class ChaseDrill : Drill
{
    private const int Balls = 100, Longest = 300, RunsUp = 40;
    private const float Nearest = 2, Farthest = 12, Touching = 1.7f, Highest = 5.3f, TurnSpeed = 450, Late = 0.4f;
    // As after a tackle.
    private const float Rolls = 8, Push = 0.15f;

    private enum Kind { Lies, Rolls, Lands, Drops }

    /// <param name="Way">Where it rolls to, or comes from.</param>
    /// <param name="Runs">Whether he is running where he looks when the key goes down.</param>
    private readonly record struct Chance(int Seed, Kind Kind, Vector3 Place, Vector3 Way, float Looks, bool Runs);

    public override void Play(int seed)
    {
        float[] sprint = Sprint(seed);
        foreach (var kind in Enum.GetValues<Kind>())
        {
            var random = new Random(seed);
            List<float> times = [], delays = [];
            int never = 0;
            for (int i = 0; i < Repeats(Balls); i++)
            {
                var place = Geometry.Lerp(Nearest, Farthest, random.NextSingle()) * Way(random.Next(360));
                var chance = new Chance(seed + i, kind, place, random.Next(25, 60) * Way(random.Next(360)), random.Next(360), random.Next(2) == 0);
                if (Chase(chance) is not { } taken)
                {
                    never++;
                    continue;
                }
                times.Add(taken / 60f);
                delays.Add((taken - Soonest(chance, sprint)) / 60f);
            }
            Tell($"{kind}: balls that he never gets", never, 0);
            Tell($"{kind}: seconds until he has it", times.Average(), 2);
            Tell($"{kind}: clearly later than by a straight sprint, %", 100.0 * delays.Count(d => d > Late) / delays.Count, 0);
        }
    }

    /// <summary>How far he has come after each frame of a straight sprint from standing.</summary>
    private static float[] Sprint(int seed)
    {
        using var meadow = Begin(new(seed, Kind.Lies, new(0, 0, 90), default, 0, false), isThere: true);
        meadow.Hold(Key.K, true);
        float[] covered = new float[Longest];
        for (int i = 1; i < Longest; i++)
        {
            meadow.Run(1);
            covered[i] = Math.Max(covered[i - 1], meadow.Played.Position.Z);
        }
        return covered;
    }

    /// <summary>The first frame in which he could have it.</summary>
    private static int Soonest(in Chance chance, float[] sprint)
    {
        using var meadow = Begin(chance, isThere: false);
        for (int i = 0; i < Longest; i++)
        {
            var ball = meadow.Ball.Position;
            int turn = (int)(60 * MathF.Abs(Geometry.AngleBetween(chance.Looks, Geometry.YawOf(ball))) / TurnSpeed);
            if (ball.Y < Highest && (ball with { Y = 0 }).Length() < Touching + sprint[Math.Max(0, i - turn)]) return i;
            meadow.Run(1);
        }
        return Longest;
    }

    private static int? Chase(in Chance chance)
    {
        using var meadow = Begin(chance, isThere: true);
        meadow.Hold(Key.K, true);
        return meadow.Until(() => meadow.Played.HasBall, Longest);
    }

    /// <param name="isThere">Whether he is there, and not far away, where he doesn't touch the ball.</param>
    private static Meadow Begin(in Chance chance, bool isThere)
    {
        var meadow = new Meadow(chance.Seed, [default], [new(-80, -50)]);
        var place = isThere ? default : new Vector2(80, -50);
        Meadow.Put(meadow.Played, place, chance.Looks);
        if (chance.Runs)
        {
            meadow.Steer(Way(chance.Looks));
            meadow.Run(RunsUp);
            meadow.Steer(default);
            meadow.Played.SetPosition(new(place.X, 0, place.Y), useDefaultY: true);
        }
        var ball = meadow.Ball;
        // An opponent has played it.
        ball.UpdateOwnership(meadow.Others[0], force: true);
        ball.UpdateOwnership(null, force: true);
        bool flies = chance.Kind is Kind.Lands or Kind.Drops;
        ball.SetPosition(chance.Place + (flies ? chance.Way : default), useDefaultY: true);
        if (chance.Kind == Kind.Lies) return meadow;
        ball.PassTo(flies ? chance.Place : chance.Place + Rolls * Vector3.Normalize(chance.Way), flies ? 1 : Push,
            isThrow: chance.Kind == Kind.Drops, updateMarker: true, updateStats: false);
        ball.SetIsPassed(flies);
        return meadow;
    }
}
