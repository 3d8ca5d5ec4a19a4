using System.Runtime.CompilerServices;

namespace Vantrel.Kickvale.Audio;

/// <summary>Returns its input after a delay.</summary>
internal struct Delay(double seconds)
{
    private readonly float[] _line = new float[Math.Max(1, Wave.Samples(seconds))];
    private int _at;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next(float x)
    {
        float late = _line[_at];
        Store(x);
        return late;
    }

    /// <summary>Passes all frequencies at the same volume but smears them in time.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Smear(float x)
    {
        const float Share = .62f;
        float y = _line[_at] - Share * x;
        Store(x + Share * y);
        return y;
    }

    private void Store(float x)
    {
        _line[_at] = x;
        if (++_at == _line.Length) _at = 0;
    }
}
