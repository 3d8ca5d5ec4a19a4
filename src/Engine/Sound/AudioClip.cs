namespace Vantrel.Engine;

/// <summary>A sound. Its length is known from the start; its samples may be generated later, in the background, and it is silent until then.</summary>
/// <param name="maker">Starts generating the sound; called when it is first needed, and again after it has been forgotten.</param>
public sealed class AudioClip(string name, float length, bool loops = false, Action<AudioClip>? maker = null)
{
    /// <summary>Samples per second, for each channel.</summary>
    public const int Rate = 44100;

    private short[]? _samples;
    private int _isAsked;
    private bool _stays;

    public string Name => name;
    /// <summary>In seconds.</summary>
    public float Length => length;
    /// <summary>Whether its end leads seamlessly into its beginning.</summary>
    public bool Loops => loops;

    public bool IsMade => Volatile.Read(ref _samples) != null;
    public int Channels { get; private set; } = 1;
    /// <summary>The channels are interleaved.</summary>
    public ReadOnlySpan<short> Samples => Volatile.Read(ref _samples);

    /// <summary>Generates the sound in advance and keeps it. Playing a sound also generates it, but it may then start slightly late.</summary>
    public void Prepare()
    {
        _stays = true;
        Make();
    }

    internal void Make()
    {
        if (Interlocked.Exchange(ref _isAsked, 1) == 0) maker?.Invoke(this);
    }

    /// <summary>Frees the samples of one-off sounds. Loops are kept: they take long to generate and are always needed again.</summary>
    public void Release()
    {
        if (Loops || _stays || !IsMade) return;
        Volatile.Write(ref _samples, null);
        Volatile.Write(ref _isAsked, 0);
    }

    /// <summary>Delivers the samples. Can be called from any thread, once.</summary>
    public void Fill(short[] samples, int channels)
    {
        Channels = channels;
        Volatile.Write(ref _samples, samples);
    }
}
