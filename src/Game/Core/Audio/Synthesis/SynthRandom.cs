using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Random numbers and noise that are the same on every machine.</summary>
public sealed class SynthRandom
{
    private ulong _state;

    public SynthRandom(int seed)
    {
        _state = ((ulong)seed + 1) * 0x9E3779B97F4A7C15UL;
        for (int i = 0; i < 8; i++) Next();
    }

    /// <summary>0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public double Next()
    {
        _state ^= _state << 13;
        _state ^= _state >> 7;
        _state ^= _state << 17;
        return (_state >> 11) * (1.0 / (1UL << 53));
    }

    /// <summary>White noise, -1 to 1.</summary>
    public double Noise() => Next() * 2 - 1;

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>Mostly near 0, and at most 1 away from it.</summary>
    public double Lean() => (Noise() + Noise() + Noise()) / 3;

    public T Pick<T>(params ReadOnlySpan<T> choices) => choices[(int)(Next() * choices.Length)];
}
