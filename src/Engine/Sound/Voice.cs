namespace Vantrel.Engine;

/// <summary>A clip that is being played. The game decides what should be audible; the audio thread follows a moment later.</summary>
internal sealed class Voice(AudioClip clip, float volume, bool loop)
{
    /// <summary>Number of samples in which the volume rises from silence to full: fast, but without a click.</summary>
    private const float Ramp = 400;

    /// <summary>The audio output lags slightly, so finished clips are kept for this many more seconds.</summary>
    private const float Echo = 0.5f;

    private int _at;
    private float _heard = volume, _overFor;

    public AudioClip Clip => clip;
    public float Volume = volume;
    public bool IsPaused;
    public bool IsStopped;

    /// <summary>Seconds played so far, without pauses, by the game's clock.</summary>
    public float Age { get; private set; }

    public bool IsOver => IsStopped || (!loop && Age >= clip.Length);
    public bool IsGone => _overFor > Echo;

    public void Advance(float delta)
    {
        if (!IsPaused) Age += delta;
        if (IsOver) _overFor += delta;
    }

    /// <summary>Adds the next section to a stereo mix.</summary>
    public void AddTo(Span<float> mix)
    {
        float wanted = IsPaused || IsStopped ? 0 : Volume;
        if (wanted == 0 && _heard == 0 && (IsPaused || IsStopped)) return;

        var samples = clip.Samples;
        int channels = clip.Channels, right = channels - 1;
        for (int i = 0; i + 1 < mix.Length; i += 2)
        {
            if (_at >= samples.Length)
            {
                if (!loop || samples.Length == 0) return;
                _at = 0;
            }
            _heard += Math.Clamp(wanted - _heard, -1 / Ramp, 1 / Ramp);
            float gain = _heard / short.MaxValue;
            mix[i] += samples[_at] * gain;
            mix[i + 1] += samples[_at + right] * gain;
            _at += channels;
        }
    }
}
