namespace Vantrel.Engine;

/// <summary>Plays its own clip, and any number of one-shot sounds. Those play to the end even if the source is gone.</summary>
public sealed class AudioSource : Component
{
    private readonly List<Voice> _shots = [];
    private Voice? _voice;

    public AudioClip? Clip { get; set; }

    public float Volume
    {
        get;
        set
        {
            field = value;
            _voice?.Volume = value;
        }
    } = 1;

    /// <summary>Whether anything is playing, based on the length of the clips.</summary>
    public bool IsPlaying => IsClipPlaying || _shots.Exists(static shot => !shot.IsOver);
    public bool IsClipPlaying => _voice is { IsOver: false, IsPaused: false };

    /// <summary>Whether the clip is still being generated and will be audible.</summary>
    public bool IsAwaited => Clip is { IsMade: false } && Sounds.HasOutput;

    /// <summary>Plays the clip from its beginning.</summary>
    public void Play()
    {
        Stop();
        if (Clip != null && IsLive) _voice = Sounds.Start(Clip, Volume, Clip.Loops);
    }

    public void PlayOneShot(AudioClip clip, float volume = 1)
    {
        _shots.RemoveAll(static shot => shot.IsOver);
        if (IsLive) _shots.Add(Sounds.Start(clip, Volume * volume, loop: false));
    }

    public void Stop()
    {
        _voice?.IsStopped = true;
        _voice = null;
    }

    public void Pause(bool pause) => _voice?.IsPaused = pause;

    protected internal override void OnDisabled() => Stop();

    private static SoundSystem Sounds => Host.Current.System<SoundSystem>();
}
