using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.Audio;

namespace Vantrel.Kickvale;

/// <summary>
/// The sound of the crowd. It murmurs while nothing happens, gets louder when a goal is near, reacts to shots, saves and long waits, and
/// sings when there is time.
/// </summary>
internal sealed class CrowdVoice : Component
{
    /// <summary>Minimum time before a song is repeated, in seconds.</summary>
    private const float SongRests = 600;

    /// <summary>Attacks by the away team give the home crowd little to shout about, but something to fear.</summary>
    private const float Fear = 0.55f;
    private const float RisesWithin = 0.5f, CalmsDownWithin = 1.6f, FadesWithin = 0.3f;
    private const float Joy = 4, Silence = 5, GoesQuietTo = 0.22f, FindsWordsWithin = 4, Patience = 7, Standstill = 3;
    private const float ShortestPause = 12, LongestPause = 34, AfterGoal = 7;
    /// <summary>A shot off the post that then goes out is answered once.</summary>
    private const float GaspLasts = 3;

    private readonly float[] _sungAt = [.. Enumerable.Repeat(-SongRests, Songbook.Count)];
    private readonly Dictionary<TeamSide, (int Saves, int Misses)> _seen = new() { [TeamSide.Home] = default, [TeamSide.Away] = default };
    private float _mood, _change, _joy, _hush, _gasped, _voice = 1, _breath = 1, _breathes = 1, _untilBreath,
        _untilSong = LongestPause / 3, _untilShout, _waited, _patience = Patience;
    private Vector3 _ballWas;
    private GameState _state;
    private bool _guestsSing, _isOn, _breaksOff;

    public required AudioSource Murmur { get; init; }
    public required AudioSource Talk { get; init; }
    public required AudioSource Tension { get; init; }
    public required AudioSource Song { get; init; }
    public required AudioSource Answers { get; init; }

    private static RandomSource Random => Host.Current.SoundRandom;

    public static GameObject Create()
    {
        AudioSource murmur = Layer("Crowd"), talk = Layer("CrowdTalk"), tension = Layer("CrowdTension"), song = new(), answers = new();
        return new("voices")
        {
            Components =
            [
                murmur, talk, tension, song, answers, new CrowdVoice { Murmur = murmur, Talk = talk, Tension = tension, Song = song, Answers = answers },
            ],
        };

        static AudioSource Layer(string sound) => new() { Clip = SoundBook.Clips[sound][0], Volume = 0 };
    }

    /// <summary>Sounds that have to be played without any delay. Applause may come a moment late.</summary>
    protected override void OnCreated() => SoundBook.MakeWhereHeard("Crowd", "CrowdTalk", "CrowdTension", "CrowdOoh", "GoalCheer", "GoalAgainst");

    protected override void OnEnabled()
    {
        Listen(Settings.SoundsToggled, ToggleSounds);
        Listen(GameBase.Leaving, () => ToggleSounds(false));
        if (CrowdPicture.Instance is not { } picture) return;
        Listen(picture.Cheered, OnGoal);
        Listen(picture.Gasped, OnNearMiss);
    }

    protected override void OnStart() => ToggleSounds(Settings.Sounds);

    public void ToggleSounds(bool on)
    {
        _isOn = on;
        foreach (var source in (AudioSource[])[Murmur, Talk, Tension])
        {
            if (on) source.Play();
            else source.Stop();
        }
        if (!on) Song.Stop();
    }

    protected override void OnFrame()
    {
        if (!_isOn || Time.Delta == 0) return;
        _joy -= Time.Delta;
        _hush -= Time.Delta;
        _gasped -= Time.Delta;
        float hope = _joy > 0 ? 1 : Hope();
        _mood = Geometry.SmoothDamp(_mood, hope, ref _change, hope > _mood ? RisesWithin : CalmsDownWithin, Time.Delta);
        _voice = _hush > 0 ? GoesQuietTo : MathF.Min(1, _voice + Time.Delta / FindsWordsWithin);
        float voice = _voice * Breathe();
        Fade(Murmur, voice * (0.68f + 0.5f * _mood));
        // No one chats with his neighbour when a goal is near.
        Fade(Talk, voice * (0.9f - 0.7f * _mood));
        Fade(Tension, voice * _mood * MathF.Sqrt(_mood));
        Watch();
        Wait();
        Call();
        Sing();
    }

    /// <summary>If the attackers have the ball near a goal, the crowd gets excited; if the defenders have it, much less so.</summary>
    private static float Hope()
    {
        if (Ball.Instance is not { } ball || TeamGame.Instance is not { BallIsLocked: false } game) return 0;
        bool homeAttacks = game.TeamOf(ball.Position.X < 0 ? FieldSide.Left : FieldSide.Right)?.TeamSide == TeamSide.Away;
        bool attackersHaveIt = (ball.Owner ?? ball.PreviousOwner)?.ParentTeam?.TeamSide == (homeAttacks ? TeamSide.Home : TeamSide.Away);
        return CrowdPicture.Hope * (homeAttacks ? 1 : Fear) * (attackersHaveIt ? 1 : 0.4f);
    }

    /// <summary>No crowd stays equally loud for long.</summary>
    private float Breathe()
    {
        _untilBreath -= Time.Delta;
        if (_untilBreath <= 0) (_untilBreath, _breathes) = (Random.Range(3f, 9), Random.Range(0.72f, 1.2f));
        return _breath += (_breathes - _breath) * Time.Delta / 2;
    }

    private static void Fade(AudioSource source, float volume)
    {
        if (!source.IsAwaited) source.Volume += (volume - source.Volume) * MathF.Min(1, Time.Delta / FadesWithin);
    }

    // ---- Reactions -------------------------------------------------------------------------------------------------

    private void OnGoal(TeamSide scorers)
    {
        _waited = 0;
        (_joy, _hush) = scorers == TeamSide.Home ? (Joy, 0f) : (0f, Silence);
        _breaksOff = true;
        _untilSong = AfterGoal;
        _guestsSing = scorers == TeamSide.Away;
    }

    /// <summary>Reacts to what goalkeepers and shooters have done since the last frame, and to the referee.</summary>
    private void Watch()
    {
        if (GameStats.Instance is not { } stats || TeamGame.Instance is not { } game) return;
        foreach (var side in (ReadOnlySpan<TeamSide>)[TeamSide.Home, TeamSide.Away])
        {
            var (saves, misses) = _seen[side];
            var now = stats.Stats(side);
            _seen[side] = (now.GetGkSavesTotal, now.ShotsOffTarget);
            if (now.GetGkSavesTotal > saves) Answer(side == TeamSide.Home ? "CrowdApplause" : "CrowdOoh");
            if (now.ShotsOffTarget > misses && _gasped <= 0) AnswerMiss(side);
        }
        var before = _state;
        _state = game.State;
        if (_state == before || _state is not (GameState.FreeKick or GameState.PenaltyAttacking or GameState.PenaltyDefending)) return;
        if (game.TeamOf(game.StandardSide)?.TeamSide == TeamSide.Home) Answer("CrowdWhistles");
    }

    private void OnNearMiss(TeamSide shooters)
    {
        _gasped = GaspLasts;
        if (_isOn) AnswerMiss(shooters);
    }

    private void AnswerMiss(TeamSide shooters) =>
        Answer(shooters == TeamSide.Home ? "CrowdOoh" : "CrowdApplause", shooters == TeamSide.Home ? 1 : 0.5f);

    /// <summary>People want to see the ball move. After a while they give up.</summary>
    private void Wait()
    {
        if (Ball.Instance is not { } ball) return;
        _waited += Time.Delta;
        if (Vector3.Distance(ball.Position, _ballWas) > Standstill) (_waited, _patience, _ballWas) = (0, Patience, ball.Position);
        if (_waited < _patience) return;
        (_waited, _patience) = (0, 2 * _patience);
        Answer("CrowdWhistles", 0.6f);
    }

    /// <summary>There is always someone shouting something.</summary>
    private void Call()
    {
        _untilShout -= Time.Delta * (1 + 2 * _mood);
        if (_untilShout > 0) return;
        _untilShout = Random.Range(0.6f, 5);
        if (_hush <= 0) Answer("CrowdShout", Random.Range(0.15f, 0.9f));
    }

    private void Answer(string sound, float volume = 1) => Answers.PlayOneShot(Random.Pick(SoundBook.Clips[sound]), volume);

    // ---- Songs -----------------------------------------------------------------------------------------------------

    private void Sing()
    {
        if (Song.IsClipPlaying)
        {
            // The singing stops when something happens, but usually resumes.
            Fade(Song, _breaksOff ? 0 : 1 - 0.8f * _mood);
            if (Song.Volume < 0.01f) Song.Stop();
            return;
        }
        _untilSong -= Time.Delta;
        if (_untilSong > 0 || _mood > 0.3f) return;
        _untilSong = Random.Range(ShortestPause, LongestPause);
        int[] rested = [.. Enumerable.Range(0, _sungAt.Length).Where(song => Time.Now - _sungAt[song] >= SongRests)];
        if (rested.Length == 0) return;
        int song = Random.Pick(rested);
        _sungAt[song] = Time.Now;
        Song.Clip = Songbook.Sing(song, _guestsSing, Random.Range(0, int.MaxValue));
        Song.Volume = 1;
        Song.Play();
        (_guestsSing, _breaksOff) = (Random.Value < 0.25f, false);
    }
}
