/*
 * Checks how long sounds play, how they are mixed and when their samples are generated. Clip makes
 * a clip of constant level and Place puts a source for it into the current host's tree. Running
 * frames moves playback on without any output device, while the mixing tests call SoundSystem.Mix
 * themselves and look at the samples. A clip built with a maker has no samples until the maker is
 * asked for them.
 */
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Hearing;

public class SoundTests
{
    private static AudioClip Clip(float length, bool loops = false)
    {
        var clip = new AudioClip("tone", length, loops);
        short[] samples = new short[(int)(length * AudioClip.Rate)];
        // 16384 is half of the 16-bit range, so the clip has a constant level of 0.5 and a mix can
        // be worked out by hand.
        Array.Fill(samples, (short)16384);
        clip.Fill(samples, 1);
        return clip;
    }

    private static AudioSource Place(AudioClip clip)
    {
        var source = new AudioSource { Clip = clip };
        Tree.Place(new GameObject { Components = [source] });
        return source;
    }

    [Fact]
    public void A_sound_lasts_its_length_without_a_loudspeaker_and_in_a_frozen_game()
    {
        using var host = new Host();
        var source = Place(Clip(0.5f));
        Time.Scale = 0;
        source.Play();
        // Half a second is 30 frames. The sound must still play after 29 and be over after 31,
        // which leaves a frame for rounding.
        for (int i = 0; i < 29; i++) host.Frame();
        Assert.True(source.IsPlaying);
        host.Frame();
        host.Frame();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_pause_does_not_shorten_a_sound_and_a_loop_never_ends()
    {
        using var host = new Host();
        var once = Place(Clip(0.5f));
        var loop = Place(Clip(0.1f, loops: true));
        once.Play();
        loop.Play();
        once.Pause(true);
        // Sixty frames are twice the length of the one sound and ten rounds of the other. A paused
        // source says it is not playing, yet carries on once the pause is lifted.
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.False(once.IsPlaying);
        once.Pause(false);
        Assert.True(once.IsPlaying);
        Assert.True(loop.IsPlaying);
        loop.Enabled = false;
        Assert.False(loop.IsPlaying);
    }

    [Fact]
    public void The_mix_adds_sounds_keeps_within_bounds_and_ends_without_a_click()
    {
        using var host = new Host();
        var source = Place(Clip(0.02f, loops: true));
        source.Volume = 0.5f;
        source.Play();
        var mix = new float[2 * 2048];
        var sounds = host.System<SoundSystem>();
        sounds.Mix(mix);
        // The sample level of 0.5 times the volume of 0.5 gives 0.25 on both channels.
        Assert.All(mix, sample => Assert.Equal(0.25f, sample, 3));

        // Nine more sounds push the sum well past 1, even at 0.25 each, and the mix has to stop at
        // 1.
        for (int i = 0; i < 9; i++) source.PlayOneShot(Clip(1));
        sounds.Mix(mix);
        Assert.Equal(1, mix.Max());

        // From here on Tree.Place uses the newer host, although the first is not yet disposed. The
        // buffer still holds old samples, so Mix must overwrite them and not add to them.
        using var second = new Host();
        source = Place(Clip(1));
        source.Play();
        second.System<SoundSystem>().Mix(mix);
        source.Stop();
        second.System<SoundSystem>().Mix(mix);
        Assert.Equal(0, mix[^1]);
        // The channels alternate, so neighbours on one channel are two apart. Cutting the sound
        // off would show as a jump of 0.5; a fade keeps each step below 0.01.
        for (int i = 2; i < mix.Length; i += 2) Assert.True(MathF.Abs(mix[i] - mix[i - 2]) < 0.01f);
    }

    [Fact]
    public void A_sound_is_generated_once_and_only_if_it_can_be_heard()
    {
        using var host = new Host();
        int asked = 0;
        // This maker counts but never fills the clip, so the single request also shows that a clip
        // still waiting for its samples is not asked for again.
        var source = Place(new AudioClip("wanted", 1, maker: _ => asked++));
        source.Play();
        Assert.Equal(0, asked);
        host.System<SoundSystem>().HasOutput = true;
        source.Play();
        source.PlayOneShot(source.Clip!);
        Assert.Equal(1, asked);
    }

    [Fact]
    public void Sounds_are_released_and_generated_again_but_prepared_ones_stay()
    {
        using var host = new Host();
        host.System<SoundSystem>().HasOutput = true;
        int made = 0;
        var passing = new AudioClip("shout", 1, maker: Make);
        var prepared = new AudioClip("kick", 1, maker: Make);
        prepared.Prepare();
        var source = Place(passing);
        source.Play();
        foreach (var clip in (AudioClip[])[passing, prepared]) clip.Release();
        Assert.Equal((false, true), (passing.IsMade, prepared.IsMade));
        source.Play();
        // The three are the preparation, the first Play and the Play after the release. The
        // prepared clip keeps its samples through Release and adds nothing.
        Assert.Equal((true, 3), (passing.IsMade, made));

        void Make(AudioClip clip)
        {
            made++;
            clip.Fill([1], 1);
        }
    }

    [Fact]
    public void A_sound_that_is_still_being_made_is_silence()
    {
        using var host = new Host();
        var clip = new AudioClip("later", 0.1f, loops: true);
        var source = Place(clip);
        source.Play();
        var mix = new float[64];
        host.System<SoundSystem>().Mix(mix);
        Assert.Equal(0, mix.Max());
        // The source was started before there were samples and becomes audible without another
        // Play.
        clip.Fill(Enumerable.Repeat((short)9000, 4410).ToArray(), 1);
        host.System<SoundSystem>().Mix(mix);
        Assert.True(mix.Max() > 0);
    }
}
