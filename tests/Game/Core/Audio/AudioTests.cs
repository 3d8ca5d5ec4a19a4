/*
 * Checks which sounds AudioManager starts, how AudioMusic fades, and what SoundBook generates.
 * Time is counted in frames of the Host, so each wait is a loop over Host.Frame. Some tests place
 * the complete manager, others build one from a source and a short sound list to control exactly
 * what can be picked.
 */
using Vantrel.Engine;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale.Tests;

public class AudioTests
{
    [Fact]
    public void A_sound_is_not_repeated_within_a_tenth_of_a_second_or_played_while_sounds_are_off()
    {
        using var host = new Host();
        Tree.Place(AudioManager.Create());
        var audio = AudioManager.Instance!;
        // Attempts come at frames 0, 5, 10 and 15. The refused one at 5 must not restart the wait,
        // or the one at 10 would be refused too.
        Assert.Equal([true, false, true, false], Enumerable.Range(0, 4).Select(_ => Plays(audio, 5)));

        // The last sound started 10 frames ago, long enough to play again, so only the setting can
        // cause the silence.
        Settings.ToggleSounds(false);
        Assert.False(Plays(audio, 60));
        Settings.ToggleSounds(true);
        Assert.True(Plays(audio, 60));

        // Reports whether the sound was started, and waits.
        bool Plays(AudioManager manager, int frames)
        {
            // Stopping first makes IsClipPlaying tell about this call alone, not about a clip
            // still running from the one before.
            manager.Stop();
            manager.PlayRandomSoundOfType(SoundType.CupFinished, oneShot: false);
            bool plays = manager.Source.IsClipPlaying;
            for (int i = 0; i < frames; i++) host.Frame();
            return plays;
        }
    }

    [Fact]
    public void A_silenced_entry_silences_its_type()
    {
        using var host = new Host();
        var clip = new AudioClip("any", 1);
        var source = new AudioSource();
        // Only the first entry is muted, yet a random pick must stay silent whichever of the two
        // it lands on.
        var audio = new AudioManager { Source = source, Sounds = [new(SoundType.Kick, clip) { Muted = true }, new(SoundType.Kick, clip)] };
        Tree.Place(new GameObject { Components = [source, audio] });
        audio.PlayRandomSoundOfType(SoundType.Kick);
        audio.PlaySoundOfType(SoundType.Kick, 0);
        Assert.False(audio.IsPlaying);
    }

    [Fact]
    public void Sounds_do_not_affect_the_random_numbers_of_the_game()
    {
        using var silent = new Host(new HostOptions { Seed = 5 });
        // These are the first numbers both generators give for seed 5 when nothing has been
        // played. A sound that drew from either would shift the values compared at the end.
        var expected = (silent.GameRandom.Value, silent.ShowRandom.Value);
        using var host = new Host(new HostOptions { Seed = 5 });
        Tree.Place(AudioManager.Create());
        for (int i = 0; i < 20; i++)
        {
            AudioManager.Instance!.PlayKick(0.5f);
            AudioManager.Instance.PlayGoalCheer(i % 2 == 0 ? TeamSide.Home : TeamSide.Away);
            // Ten frames are enough for the same sound to be allowed again, so the calls are not
            // just refused as repeats.
            for (int wait = 0; wait < 10; wait++) host.Frame();
        }
        Assert.Equal(expected, (host.GameRandom.Value, host.ShowRandom.Value));
    }

    [Fact]
    public void Music_fades_in_and_out_even_if_it_changes_direction_halfway()
    {
        using var host = new Host();
        var tree = Tree.Place(AudioMusic.Create(SoundBook.MenuMusic));
        var music = tree.Get<AudioMusic>()!;
        music.FadeIn();
        for (int i = 0; i < 61; i++) host.Frame();
        Assert.Equal((1, false), (music.Source.Volume, music.IsFading));
        music.FadeOut();
        // The fade out is broken off after 30 frames. The 40 frames that follow are fewer than the
        // 61 given to a full fade, but suffice when the fade in continues from the volume reached.
        for (int i = 0; i < 30; i++) host.Frame();
        music.FadeIn();
        for (int i = 0; i < 40; i++) host.Frame();
        Assert.Equal((1, true), (music.Source.Volume, music.Source.IsPlaying));
        music.FadeOut();
        for (int i = 0; i < 61; i++) host.Frame();
        Assert.False(music.Source.IsPlaying);
    }

    [Fact]
    public void Music_that_is_still_being_generated_delays_nothing()
    {
        using var host = new Host();
        host.System<SoundSystem>().HasOutput = true;
        // The generator callback does nothing, so the clip stays pending. The fade in must then
        // wait at volume 0, and a fade out has nothing to lower and ends within one frame.
        var music = Tree.Place(AudioMusic.Create(new("pending", 1, loops: true, static _ => { }))).Get<AudioMusic>()!;
        music.FadeIn();
        for (int i = 0; i < 61; i++) host.Frame();
        Assert.Equal((0, true), (music.Source.Volume, music.IsFading));
        music.FadeOut();
        host.Frame();
        Assert.False(music.IsFading);
    }

    [Theory]
    [InlineData("ButtonClick")]
    [InlineData("KickSoft")]
    [InlineData("KickHard")]
    [InlineData("WhistleShort")]
    [InlineData("PratciseCheckpoint")]
    public void A_sound_is_as_long_as_the_book_says_and_can_be_heard(string name)
    {
        SoundBook.Make(name);
        foreach (var clip in SoundBook.Clips[name])
        {
            // Samples holds the values of all channels together, so dividing by Channels and then
            // by Rate gives seconds: two channels with 2 * Rate samples last 1 second. The cast
            // keeps the division from dropping the fraction.
            Assert.Equal(clip.Length, clip.Samples.Length / (float)clip.Channels / AudioClip.Rate, 0.001f);
            Assert.True(clip.Samples.ToArray().Max() > 3000);
        }
    }

    [Fact]
    public void The_whole_stadium_only_cheers_for_the_home_team()
    {
        using var host = new Host();
        var cheer = new AudioClip("cheer", 1);
        var source = new AudioSource();
        var audio = new AudioManager { Source = source, Sounds = [new(SoundType.GoalCheer, cheer)] };
        Tree.Place(new GameObject { Components = [source, audio] });
        audio.PlayGoalCheer(TeamSide.Away);
        Assert.False(host.System<SoundSystem>().IsPlaying(cheer));
        // The wait rules out the repeat limit, so the two results differ only by the team.
        for (int i = 0; i < 10; i++) host.Frame();
        audio.PlayGoalCheer(TeamSide.Home);
        Assert.True(host.System<SoundSystem>().IsPlaying(cheer));
    }
}
