/*
 * Builds the chants and clapping patterns of the crowd as audio clips that are composed when first
 * needed. Sing draws the tempo from the seed and hands the clip to SoundBook.Later, whose callback
 * runs Compose. The same SynthRandom continues from there, so the number and order of its draws
 * shape everything that follows. Compose adds the voices first, if there is a tune, and then drum
 * and claps on the same beat grid.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Audio;

/// <summary>What the stands sing and clap in quiet phases. No song sounds the same twice.</summary>
public static class Songbook
{
    /// <summary>Two bars for the voices, and the beats on which drum and claps fall.</summary>
    private sealed record Song(string Tune, double[] Beats);

    private static readonly double[] s_march = [0, 2, 4, 5, 6], s_push = [0, 1.5, 2, 4, 5.5, 6], s_slow = [0, 4], s_run = [0, 1, 2, 3, 4, 5, 6];

    /// <summary>
    /// Each tune fills eight beats, the length of a round. Sheetmusic.Read checks a bar only at its
    /// "|", so a wrong length in the second bar goes unnoticed. An empty tune means clapping only.
    /// </summary>
    private static readonly Song[] s_songs =
    [
        new("A3 D4 E4 F#4 | E4:1.5 D4:.5 A3:2", s_march),
        new("D4 F#4 E4 D4 | B3:1.5 D4:.5 A3:2", s_push),
        new("A3 A3 D4:2 | E4 D4 B3:2", s_slow),
        new("F#4:1.5 E4:.5 D4 B3 | D4:3 -", s_march),
        new("D4:.5 D4:.5 D4 B3 A3 | E4:3 -", s_run),
        new("A4 F#4 E4 F#4 | D4:2 B3:2", s_slow),
        new("B3 D4 E4:2 | G4 F#4 D4:2", s_march),
        new("E4 E4 F#4 E4 | D4 B3 A3:2", s_push),
        new("D4:2 A3:2 | B3 D4 E4 D4", s_slow),
        new("F#4 F#4 E4:2 | D4 D4 B3:2", s_run),
        new("A3:.5 B3:.5 D4 D4 D4 | E4 D4 F#4:2", s_march),
        new("G4 F#4 E4 D4 | A3:1.5 B3:.5 D4:2", s_push),
        new("A4:1.5 F#4:.5 A4 F#4 | E4 D4 E4:2", s_run),
        new("B3 A3 B3 D4 | E4:3 -", s_slow),
        // clapping only
        new("", [0, 1, 2, 2.5, 3, 4, 5, 6, 6.5, 7]),
        new("", [0, .5, 1, 2, 2.5, 3, 4, 4.5, 5, 5.5, 6]),
        new("", [0, 1, 1.5, 2, 4, 5, 5.5, 6]),
        new("", [0, 1.5, 3, 4, 5.5, 6.5, 7]),
        new("", [0, 1, 2, 3, 4, 4.5, 5, 5.5, 6, 6.5, 7]),
        new("", [0, .75, 1.5, 2, 4, 4.75, 5.5, 6]),
        new("", [0, 2, 3, 4, 6, 6.5, 7]),
        new("", [0, 1, 2, 3, 3.5, 4, 5, 6]),
    ];

    public static int Count => s_songs.Length;

    /// <param name="guests">Sung by the few away fans in the far corner.</param>
    /// <param name="seed">Determines the tempo, pitch and singers of this performance.</param>
    public static AudioClip Sing(int song, bool guests, int seed)
    {
        var dice = new SynthRandom(seed);
        bool isSung = s_songs[song].Tune.Length > 0;
        double beat = isSung ? dice.Between(.44, .58) : dice.Between(.36, .47);
        int rounds = isSung ? 3 : 4;
        // The length has to match the Score in Compose: a sung beat of .5 s gives 3 * 8 * .5 + 2.5
        // = 14.5 s.
        return SoundBook.Later($"Song {song}", rounds * 8 * beat + 2.5, (guests ? -22 : -18.5) - (isSung ? 0 : 1.5),
            loops: false, people => Compose(people, s_songs[song], dice, beat, rounds, guests));
    }

    private static Score Compose(Terrace people, Song song, SynthRandom dice, double beat, int rounds, bool guests)
    {
        // The key shifts the tune by -2.5 to 2 semitones, a factor of about .87 to 1.12.
        double pan = guests ? Stands.Guests : dice.Between(-.7, .2), wide = guests ? .25 : .75, key = Math.Pow(2, dice.Between(-2.5, 2) / 12);
        var score = new Score(rounds * 8 * beat + 2.5, Room.Ground, guests ? 1.2 : .7);
        bool isSung = song.Tune.Length > 0;
        if (isSung) AddVoices();
        AddBeats();
        return score;

        double Pan() => Math.Clamp(pan + wide * dice.Lean(), -1, 1);

        // Singers get only pitch and duration, not the start beat, so a rest leaves no gap between
        // notes. The tunes therefore have rests only at their end.
        void AddVoices()
        {
            (double, double)[] tune = [.. Sheetmusic.Read(song.Tune).Select(note => (note.Hz * key, note.Beats * beat))];
            var (first, second) = (dice.Pick(Vowel.Oh, Vowel.Ah, Vowel.Eh), dice.Pick(Vowel.Oh, Vowel.Oo));
            var singers = Enumerable.Range(0, 14).Select(i => Terrace.Singer((int)(dice.Next() * 9999), i % 3 == 0 ? first : second, tune)).ToArray();
            for (int round = 0; round < rounds; round++)
            {
                // A few people start, and everyone knows it the second time.
                int voices = (guests ? 34 : 70) * (round + 3) / 5;
                // Integer division gives 42, 56 and 70 voices at home, and 20, 27 and 34 for
                // guests. They share 14 rendered singers, told apart by timing, gain, pan and
                // speed.
                for (int i = 0; i < voices; i++)
                {
                    score.Add(round * 8 * beat + .05 + .09 * dice.Lean() + .05 * dice.Next(), singers[i % singers.Length],
                        dice.Between(.12, .6), Pan(), Voice.Speed * (1 + .014 * dice.Lean()));
                }
            }
        }

        void AddBeats()
        {
            // Guests and songs without a tune always have a drum.
            bool hasDrum = guests || dice.Next() < .6 || !isSung;
            double drum = dice.Between(92, 128);
            int hands = (guests ? 14 : 40) / (isSung ? 4 : 1);
            for (int round = 0; round < rounds; round++)
            {
                foreach (double at in song.Beats)
                {
                    double when = (round * 8 + at) * beat + .05;
                    // The drum skips fractional beats such as 2.5, which are only clapped.
                    if (hasDrum && at % 1 == 0)
                    {
                        score.Add(when + .012 * dice.Lean(), Drum.Terrace(drum), dice.Between(.12, .2) * (isSung ? 1 : .5), pan, dice.Between(.98, 1.02));
                    }
                    // Clapping swells to full strength in the last round: 40 hands over four
                    // rounds give 16, 24, 32 and 40.
                    for (int i = 0; i < hands * (round + 2) / (rounds + 1); i++)
                    {
                        score.Add(when + .02 + .05 * dice.Lean(), people.Clapper(dice), dice.Between(.15, .8), Pan(), dice.Between(.85, 1.15));
                    }
                }
            }
        }
    }
}
