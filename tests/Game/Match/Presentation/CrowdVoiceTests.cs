/*
 * Checks the crowd's sounds by reading volumes and clips after simulated time has passed. The
 * constructor places a CrowdPicture and a CrowdVoice in the tree. Tests cheer or gasp on the
 * picture only, so what the voice does shows that it follows the picture. xUnit makes a new
 * instance for each test, so songs and moods don't carry over.
 */
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

public sealed class CrowdVoiceTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the host exists before the picture and its
    /// texture are made.
    /// </summary>
    private readonly Host _host = new(new HostOptions { Seed = 3 });
    private readonly CrowdPicture _picture = new(Texture.Data(1, 1), default);
    private readonly CrowdVoice _voice;

    public CrowdVoiceTests()
    {
        Tree.Place(new GameObject { Components = [_picture] });
        _voice = Tree.Place(CrowdVoice.Create()).Get<CrowdVoice>()!;
    }

    private void Seconds(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) _host.Frame();
    }

    [Fact]
    public void No_song_comes_back_within_ten_minutes()
    {
        var sung = new Dictionary<string, float>();
        AudioClip? last = null;
        // 40 * 60 * 60 frames are forty minutes at sixty frames a second, long enough for songs to
        // become free again after their ten minutes.
        for (int i = 0; i < 40 * 60 * 60; i++)
        {
            _host.Frame();
            // An occasional goal brings the next song forward.
            if (i % 5000 == 0) _picture.Cheer(i % 10000 == 0 ? TeamSide.Home : TeamSide.Away, 6);
            // A song that is still playing is seen again in each frame and must not count as a
            // repeat.
            if (_voice.Song.Clip is not { } song || song == last) continue;
            last = song;
            Assert.True(!sung.TryGetValue(song.Name, out float before) || Time.Now - before >= 600, $"{song.Name} at {before} and at {Time.Now}");
            sung[song.Name] = Time.Now;
        }
        // Without this, a crowd that hardly sings would pass.
        Assert.True(sung.Count > 15);
    }

    [Fact]
    public void A_goal_lifts_the_ground_and_a_goal_against_silences_it()
    {
        // The murmur gets four seconds to settle, because the later checks compare with this
        // volume.
        Seconds(4);
        float usual = _voice.Murmur.Volume;
        _picture.Cheer(TeamSide.Home, 6);
        Seconds(2);
        Assert.True(_voice.Murmur.Volume > usual && _voice.Tension.Volume > 0.5f);
        Seconds(20);
        _picture.Cheer(TeamSide.Away, 6);
        Seconds(2);
        Assert.True(_voice.Murmur.Volume < usual / 2 && _voice.Tension.Volume < 0.1f);
        // The silence has to wear off by itself: ten seconds later the murmur is back above half
        // its usual volume.
        Seconds(10);
        Assert.True(_voice.Murmur.Volume > usual / 2);
    }

    [Fact]
    public void Supporters_who_had_jumped_up_sit_down_when_the_others_score()
    {
        _picture.Gasp(TeamSide.Home);
        Seconds(0.5f);
        Assert.True(_picture.Mood.X > 0.5f);
        _picture.Cheer(TeamSide.Away, 6);
        Seconds(1.5f);
        // The gasp had lifted X above 0.5; the goal against must pull it below zero and not just
        // let it fade.
        Assert.True(_picture.Mood is { X: < 0, Y: > 0.9f });
    }

    [Fact]
    public void With_sounds_off_the_crowd_is_silent()
    {
        Seconds(1);
        Assert.True(_voice.Murmur.IsPlaying);
        Settings.ToggleSounds(false);
        Seconds(60);
        Assert.False(_voice.Murmur.IsPlaying || _voice.Tension.IsPlaying || _voice.Song.IsPlaying || _voice.Answers.IsPlaying);
        // A crowd created while sounds are off has to be silent from the start, not only when the
        // switch is thrown.
        var nextMatch = Tree.Place(CrowdVoice.Create()).Get<CrowdVoice>()!;
        Seconds(1);
        Assert.False(nextMatch.Murmur.IsPlaying);
        Settings.ToggleSounds(true);
        Seconds(1);
        // The first crowd has to start again without being created anew.
        Assert.True(_voice.Murmur.IsPlaying);
    }

    public void Dispose() => _host.Dispose();
}
