using System.Numerics;

namespace Vantrel.Engine;

/// <summary>A random source that returns the same values for the same seed.</summary>
public sealed class RandomSource(int seed)
{
    private readonly Random _random = new(seed);

    /// <summary>How many values have been drawn. If two runs from one seed differ in this, they have diverged.</summary>
    public long Rolls { get; private set; }

    /// <summary>From 0 to below 1.</summary>
    public float Value => Roll().NextSingle();
    public int Range(int from, int toExclusive) => toExclusive <= from ? from : Roll().Next(from, toExclusive);
    public float Range(float from, float to) => from + (to - from) * Roll().NextSingle();
    public T Pick<T>(IReadOnlyList<T> of) => of[Roll().Next(of.Count)];

    private Random Roll()
    {
        Rolls++;
        return _random;
    }

    /// <summary>A uniformly distributed point in the unit disc.</summary>
    public Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(Roll().NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(Roll().NextSingle());
    }
}
