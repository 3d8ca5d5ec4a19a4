using Vantrel.Engine;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale;

/// <summary>Plays the sounds of a scene, unless the player has turned sounds off.</summary>
public sealed class AudioManager : Component
{
    private static readonly Slot<AudioManager> s_instance = new();

    private readonly Dictionary<SoundType, float> _lastPlayed = [];
    private bool _useSounds;
    private int _lastKick;

    public static AudioManager? Instance => s_instance.Value;

    public required AudioSource Source { get; init; }
    public IReadOnlyList<GameSound> Sounds { get; init; } = GameSound.All;
    /// <summary>Mutes everything here.</summary>
    public bool MuteSounds { get; set; }
    public float VolumeMod { get; set; } = 1;
    /// <summary>Minimum number of seconds between two plays of one type, regardless of the time scale.</summary>
    public float PlayTimeout { get; init; } = 0.1f;

    public bool IsPlaying => Source.IsPlaying;

    /// <summary>An object that plays sounds, for any scene.</summary>
    public static GameObject Create()
    {
        var source = new AudioSource();
        return new GameObject("Sounds") { Components = [source, new AudioManager { Source = source }] };
    }

    protected override void OnCreated()
    {
        s_instance.Claim(this);
        _useSounds = Settings.Sounds;
        SoundBook.BeginScene();
    }

    protected override void OnEnabled() => Listen(Settings.SoundsToggled, ToggleSounds);

    public void ToggleSounds(bool t) => _useSounds = t;

    /// <param name="oneShot">Plays alongside other sounds instead of replacing the last one.</param>
    public void PlayRandomSoundOfType(SoundType type, bool oneShot = true)
    {
        if (SoundOf(type) is not { } sound || IsTooSoon(type)) return;
        if (sound.GetRandomClip() is { } clip) Play(sound, clip, oneShot);
        _lastPlayed[type] = Time.UnscaledNow;
    }

    public void PlaySoundOfType(SoundType type, int index)
    {
        if (SoundOf(type) is { } sound && sound.GetClip(index) is { } clip) Play(sound, clip, oneShot: true);
    }

    /// <summary>A kick sound for the given strength, 0 to 1. No variant is played twice in a row.</summary>
    public void PlayKick(float power)
    {
        if (SoundOf(SoundType.Kick) is not { Clips.Count: > 0 } kick || IsTooSoon(SoundType.Kick)) return;
        int takes = kick.Clips.Count / 3, strength = Math.Clamp((int)(power * 3), 0, 2);
        _lastKick = takes > 1 ? (_lastKick + Host.Current.SoundRandom.Range(1, takes)) % takes : 0;
        PlaySoundOfType(SoundType.Kick, strength * takes + _lastKick);
        _lastPlayed[SoundType.Kick] = Time.UnscaledNow;
    }

    /// <summary>A goal: the whole stadium cheers for the home team, one corner for the away team.</summary>
    public void PlayGoalCheer(TeamSide scorers)
    {
        if (scorers == TeamSide.Home) PlayRandomSoundOfType(SoundType.GoalCheer);
        else if (SoundOf(SoundType.GoalCheer) is { } cheer && !IsTooSoon(SoundType.GoalCheer))
        {
            Play(cheer, Host.Current.SoundRandom.Pick(SoundBook.Clips["GoalAgainst"]), oneShot: true);
            _lastPlayed[SoundType.GoalCheer] = Time.UnscaledNow;
        }
    }

    public void Stop()
    {
        if (!MuteSounds) Source.Stop();
    }

    /// <summary>The sound for a type, or null if it is muted.</summary>
    private GameSound? SoundOf(SoundType type)
    {
        if (MuteSounds || !_useSounds) return null;
        foreach (var sound in Sounds)
        {
            if (sound.Type == type) return sound.Muted ? null : sound;
        }
        return null;
    }

    private bool IsTooSoon(SoundType type) => _lastPlayed.TryGetValue(type, out float last) && Time.UnscaledNow - last < PlayTimeout;

    private void Play(GameSound sound, AudioClip clip, bool oneShot)
    {
        if (oneShot)
        {
            Source.PlayOneShot(clip, VolumeMod * sound.VolumeMod);
            return;
        }
        Source.Clip = clip;
        Source.Play();
    }
}
