namespace Vantrel.Engine;

/// <summary>All sound in a host. Sounds last their full length even if inaudible, so the game runs the same on a machine without audio output.</summary>
public sealed class SoundSystem : HostSystem
{
    // Read by the audio thread, so it is replaced rather than modified.
    private Voice[] _voices = [];

    /// <summary>Whether there is an audio output, and generating sounds is worthwhile.</summary>
    public bool HasOutput { get; set; }

    public bool IsPlaying(AudioClip clip) => Array.Exists(_voices, voice => voice.Clip == clip && !voice.IsGone);

    internal Voice Start(AudioClip clip, float volume, bool loop)
    {
        if (HasOutput) clip.Make();
        var voice = new Voice(clip, volume, loop);
        Volatile.Write(ref _voices, [.. _voices.Where(static known => !known.IsGone), voice]);
        return voice;
    }

    /// <summary>Mixes the next section: two interleaved channels, from -1 to 1. Called on the audio thread.</summary>
    public void Mix(Span<float> stretch)
    {
        stretch.Clear();
        foreach (var voice in Volatile.Read(ref _voices)) voice.AddTo(stretch);
        foreach (ref float sample in stretch) sample = Math.Clamp(sample, -1, 1);
    }

    protected internal override void OnLayout()
    {
        foreach (var voice in _voices) voice.Advance(Time.UnscaledDelta);
    }
}
