/*
 * Moves the volume of an AudioSource a little in each frame, towards TargetVolume or silence.
 * FadeIn and FadeOut only choose the direction, so either can reverse a running fade from its
 * current volume. OnFrame does the work, and at the end of a fade it clears the direction and,
 * after fading out, stops the source.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Music that fades in and out. Fading stops while the game is paused.</summary>
public sealed class AudioMusic : Component
{
    /// <summary>
    /// 1 while rising, -1 while falling, 0 at rest.
    /// </summary>
    private int _direction;

    public required AudioSource Source { get; init; }
    public float TargetVolume { get; init; } = 1;
    /// <summary>Change in volume per second.</summary>
    public float FadeInSpeed { get; init; } = 1;
    public float FadeOutSpeed { get; init; } = 1;

    public bool IsFading => _direction != 0;

    public static GameObject Create(AudioClip music, float fadeOutSpeed = 1)
    {
        var source = new AudioSource { Clip = music };
        return new GameObject("Music") { Components = [source, new AudioMusic { Source = source, FadeOutSpeed = fadeOutSpeed }] };
    }

    protected override void OnCreated() => Source.Volume = 0;

    /// <summary>Music that is fading out fades back in.</summary>
    public void FadeIn()
    {
        if (Source.IsPlaying && _direction >= 0) return;
        if (!Source.IsPlaying) Source.Play();
        _direction = 1;
    }

    public void FadeOut()
    {
        if (Source.IsPlaying) _direction = -1;
    }

    protected override void OnFrame()
    {
        if (_direction == 0 || (_direction > 0 && Source.IsAwaited)) return;
        float volume = Source.Volume + Time.Delta * (_direction > 0 ? FadeInSpeed : -FadeOutSpeed);
        Source.Volume = Math.Clamp(volume, 0, TargetVolume);
        // Tests the unclamped sum: with a target of 1, .99 + .02 = 1.01 is past the end, so the
        // volume stays at 1 and the fade is over.
        if (volume > 0 && volume < TargetVolume) return;
        if (_direction < 0) Source.Stop();
        _direction = 0;
    }
}
