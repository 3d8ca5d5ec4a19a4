using System.Numerics;

namespace Vantrel.Engine;

/// <summary>A source of chance that gives the same rolls for the same seed.</summary>
public sealed class Dice(int seed)
{
    private readonly Random _random = new(seed);

    /// <summary>From 0 to below 1.</summary>
    public float Value => _random.NextSingle();
    public int Range(int from, int toExclusive) => toExclusive <= from ? from : _random.Next(from, toExclusive);
    public float Range(float from, float to) => from + (to - from) * _random.NextSingle();
    public T Pick<T>(IReadOnlyList<T> of) => of[_random.Next(of.Count)];

    /// <summary>An evenly spread point of the unit disc.</summary>
    public Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        return new Vector2(cos, sin) * MathF.Sqrt(_random.NextSingle());
    }
}
