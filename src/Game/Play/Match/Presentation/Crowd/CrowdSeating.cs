using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Fills the seats of a stadium. Each spectator has four numbers: his position, and one with a random value after the decimal point and
/// flags before it: whether the sun reaches him (1), and whether he came with the away team (2).
/// </summary>
internal sealed class CrowdSeating
{
    private const float BlockSize = 56, UpperTier = 30, BenchHeight = 1.3f;
    private const int Sunny = 1, Away = 2;

    public Vector4[] People { get; }
    public IReadOnlyList<CrowdBlock> Blocks { get; }

    /// <param name="filled">Fraction of seats that are taken.</param>
    public CrowdSeating(IReadOnlyList<Seat> seats, SunBlocks blocks, Daylight daylight, float filled = 0.94f)
    {
        var random = new RandomSource(4);
        var taken = seats.Where(_ => random.Value < filled).GroupBy(BlockOf).OrderBy(g => g.Key).ToArray();
        var people = new List<Vector4>();
        var found = new List<CrowdBlock>();
        foreach (var block in taken)
        {
            int first = people.Count;
            foreach (var seat in block)
            {
                int traits = IsAway(seat.Point) ? Away : 0;
                people.Add(new(seat.Point, traits + random.Value * 0.998f));
            }
            found.Add(new(first, [.. block.Select(s => s.Point)]));
        }
        People = [.. people];
        Blocks = found;
        if (daylight.IsFloodlit) return;
        Parallel.For(0, People.Length, i =>
        {
            ref var person = ref People[i];
            if (blocks.Reaches(new Vector3(person.X, person.Y + 3.5f, person.Z), daylight.TowardsSun)) person.W += Sunny;
        });
    }

    /// <summary>The away supporters sit together in a far corner, and the away substitutes on the right bench.</summary>
    public static bool IsAway(Vector3 seat) => (seat.X < -62 && seat.Z > 40) || (seat.Y < BenchHeight && seat.X > 0 && seat.Z > 0);

    private static (int, int, bool) BlockOf(Seat seat) =>
        ((int)MathF.Floor(seat.Point.X / BlockSize), (int)MathF.Floor(seat.Point.Z / BlockSize), seat.Point.Y > UpperTier);
}
