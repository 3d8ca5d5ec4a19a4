namespace Vantrel.Engine;

/// <summary>
/// All that sounds in a host. Sounds have their length whether or not anybody hears them, so the game runs the same on a
/// machine without a loudspeaker.
/// </summary>
public sealed class SoundSystem : HostSystem
{
    // Read by the loudspeaker's thread, so it is never changed but replaced.
    private Voice[] _voices = [];

    /// <summary>There is a loudspeaker, so it is worth making sounds.</summary>
    public bool IsHeard { get; set; }

    public bool IsPlaying(AudioClip clip) => Array.Exists(_voices, voice => voice.Clip == clip);

    internal Voice Start(AudioClip clip, float volume, bool loop)
    {
        if (IsHeard) clip.Make();
        var voice = new Voice(clip, volume, loop);
        Volatile.Write(ref _voices, [.. _voices, voice]);
        return voice;
    }

    /// <summary>Mixes the next stretch: two channels side by side, from -1 to 1. Comes from the loudspeaker's thread.</summary>
    public void Mix(Span<float> stretch)
    {
        stretch.Clear();
        foreach (var voice in Volatile.Read(ref _voices)) voice.AddTo(stretch);
        foreach (ref float sample in stretch) sample = Math.Clamp(sample, -1, 1);
    }

    protected internal override void OnLayout()
    {
        bool gone = false;
        foreach (var voice in _voices)
        {
            voice.Advance(Time.UnscaledDelta);
            gone |= voice.IsGone;
        }
        if (gone) Volatile.Write(ref _voices, Array.FindAll(_voices, static voice => !voice.IsGone));
    }
}
