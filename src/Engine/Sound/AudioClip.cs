namespace Vantrel.Engine;

/// <summary>
/// A sound. Its length is known from the start; what is heard may be made later, in the background, and is silence until then.
/// </summary>
/// <param name="maker">Begins to make the sound; asked when somebody wants to hear it, and again after it was forgotten.</param>
public sealed class AudioClip(string name, float length, bool loops = false, Action<AudioClip>? maker = null)
{
    /// <summary>Samples a second, for each channel.</summary>
    public const int Rate = 44100;

    private short[]? _samples;
    private int _isAsked;
    private bool _stays;

    public string Name => name;
    /// <summary>In seconds.</summary>
    public float Length => length;
    /// <summary>Its end runs on into its beginning.</summary>
    public bool Loops => loops;

    public bool IsMade => Volatile.Read(ref _samples) != null;
    public int Channels { get; private set; } = 1;
    /// <summary>All channels side by side.</summary>
    public ReadOnlySpan<short> Samples => Volatile.Read(ref _samples);

    /// <summary>Has the sound made in advance, and keeps it. What is played asks by itself, but may then begin a little late.</summary>
    public void Prepare()
    {
        _stays = true;
        Make();
    }

    internal void Make()
    {
        if (Interlocked.Exchange(ref _isAsked, 1) == 0) maker?.Invoke(this);
    }

    /// <summary>Lets go what was only heard in passing. Loops take long to make, and everybody comes back to them.</summary>
    public void Forget()
    {
        if (Loops || _stays || !IsMade) return;
        Volatile.Write(ref _samples, null);
        Volatile.Write(ref _isAsked, 0);
    }

    /// <summary>Hands over what is to be heard. May come from any thread, once.</summary>
    public void Fill(short[] samples, int channels)
    {
        Channels = channels;
        Volatile.Write(ref _samples, samples);
    }
}
