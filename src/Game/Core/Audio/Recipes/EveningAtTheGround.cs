/*
 * Builds a looping score by placing synthesised sounds at times counted in seconds from its start.
 * Compose makes a private instance, lets four steps add to its shared _score, and hands out just
 * that score. AddBand goes bar by bar, turning a chord name into notes and letting the part choose
 * rhythm and loudness, while the melodies and the sung tune are read from text. The band and
 * melody sounds go through Once, which keeps them in _made and puts off their synthesis; the
 * crowd's voices come straight from the Terrace.
 */
namespace Vantrel.Kickvale.Audio;

/// <summary>
/// The menu music: 32 bars in D at 100 beats per minute. The walk to the ground (A), the same walk with friends (B), the floodlights (C),
/// the singing behind the stand (D), and back to the walk.
/// </summary>
internal sealed class EveningAtTheGround
{
    /// <summary>
    /// The order matters: AddBand casts bar / BarsInPart to this type, so bar 17 gives 2, which is
    /// Lights.
    /// </summary>
    private enum Part { Way, Friends, Lights, Singing }

    private const double Beat = .6, Bar = 4 * Beat;

    /// <summary>The loop starts this long before its first note, where no other note starts: a seam in silence can't click.</summary>
    private const double Lead = .04;

    /// <summary>
    /// BrassFrom and SingingFrom are the first bars of Lights and Singing (2 * 8 and 3 * 8), so
    /// they have to move along with BarsInPart.
    /// </summary>
    private const int Bars = 32, BarsInPart = 8, BrassFrom = 16, SingingFrom = 24;

    /// <summary>
    /// One line per part and one chord per bar. AddBand indexes the flattened list by bar, so it
    /// needs at least 32 names, and each must be known to Chord, which throws otherwise.
    /// </summary>
    private static readonly string[] Harmony =
    [
        "D  D/F# G  A   Bm F#m G  Asus",
        "D  D/F# G  A   Bm F#m G  A",
        "G  A    F#m Bm Em Asus D  D",
        "G  G  D/F# D/F#  Em Em Asus A",
    ];

    /// <summary>The bass has a root and a leading note; the other instruments share the upper notes.</summary>
    private static (string Bass, string Upper) Chord(string name) => name switch
    {
        "D" => ("D2 A2", "F#3 A3 D4 E4"),
        "D/F#" => ("F#2 A2", "A3 D4 E4 A4"),
        "G" => ("G2 D3", "F#3 B3 D4 A4"),
        "A" => ("A2 E3", "E3 C#4 E4 B4"),
        "Asus" => ("A2 E3", "E3 B3 D4 G4"),
        "Bm" => ("B2 F#3", "F#3 A3 D4 F#4"),
        "F#m" => ("F#2 C#3", "E3 A3 C#4 E4"),
        "Em" => ("E2 B2", "G3 B3 D4 F#4"),
        _ => throw new ArgumentException(name),
    };

    /// <summary>
    /// Each entry is a pitch and its length in beats, and every bar adds up to 4. These 16 bars
    /// span Way and Friends.
    /// </summary>
    private static readonly string Wood =
        "A4:.5 D5:.5 E5:.5 F#5:2.5 | E5:.5 D5:.5 A4:2 -:1 | B4:1 D5:.5 E5:1.5 D5:1 | C#5:.5 D5:.5 E5:2 -:1 | " +
        "A4:.5 D5:.5 E5:.5 F#5:1.5 A5:1 | F#5:.5 E5:.5 C#5:2 -:1 | B4:.5 D5:.5 E5:1 D5:.5 B4:1.5 | A4:2.5 -:1.5 | " +
        "F#5:1.5 E5:.5 D5:1 A4:1 | B4:.5 D5:1 A4:1.5 -:1 | G5:1.5 F#5:.5 E5:1 D5:1 | E5:.5 F#5:1 E5:1.5 -:1 | " +
        "A4:.5 D5:.5 E5:.5 F#5:2.5 | A5:1 F#5:.5 E5:1.5 -:1 | D5:.5 E5:.5 F#5:.5 D5:1 B4:1.5 | A4:3 -:1 | ";

    private static readonly string Brass =
        "B3:1.5 D4:.5 F#4:2 | E4:1.5 D4:.5 C#4:2 | A3:1.5 C#4:.5 E4:2 | D4:1.5 C#4:.5 B3:2 | " +
        "G3:.5 B3:.5 D4:1 E4:2 | D4:1.5 E4:.5 G4:2 | F#4:3 -:1 | A3:.5 D4:.5 E4:.5 F#4:2.5 | ";

    private static readonly string Singing =
        "D3:2 E3:1 F#3:1 | F#3:3 -:1 | A3:2 F#3:1 E3:1 | D3:3 -:1 | E3:2 F#3:1 G3:1 | B3:2 A3:1 G3:1 | A3:4 | -:4 | ";

    private readonly Score _score = new(Bars * Bar, Room.Hall, .28, loops: true);
    /// <summary>
    /// The key must hold everything that varies in the recipe, because the first recipe stored
    /// under a key serves all later requests. The third value is therefore not always a length: the
    /// guitar puts its openness there, the brush and shaker their variant.
    /// </summary>
    private readonly Dictionary<(string Instrument, double Hz, double Length), Lazy<float[]>> _made = [];

    private EveningAtTheGround() { }

    public static Score Compose(Terrace people)
    {
        var music = new EveningAtTheGround();
        music.AddBand();
        music.AddMelodies();
        music.AddSingers();
        music.AddCrowd(people);
        return music._score;
    }

    private void AddBand()
    {
        var chords = Harmony.SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)).Select(Chord).ToArray();
        for (int bar = 0; bar < Bars; bar++)
        {
            double at = Lead + bar * Bar;
            double[] upper = Notes(chords[bar].Upper), bass = Notes(chords[bar].Bass);
            var part = (Part)(bar / BarsInPart);
            AddPad(at, upper, part);
            AddPiano(at, upper, part);
            AddGuitar(at, upper, part);
            // The last bar of each part (7, 15, 23 and 31) gets a bass line that leads onward.
            AddBass(at, bass[0], bass[1], part, isLast: bar % BarsInPart == BarsInPart - 1);
            AddDrums(at, bar, part);
        }
    }

    private void AddMelodies()
    {
        foreach (var note in Sheetmusic.Read(Wood))
        {
            double at = Lead + note.Beat * Beat;
            // The last argument of Strike grows with the note: half a beat gives .525, while 2.5
            // beats would give 1.025 and is capped at 1. Notes on a whole beat are slightly
            // louder.
            _score.Add(at, Once("wood", note.Hz, note.Beats, () => Mallet.Strike(note.Hz, .45, Math.Min(1, .4 + .25 * note.Beats))),
                note.Beat % 1 == 0 ? .46 : .40, .18);
            // From beat 32, where Friends begins, a quiet chime doubles the melody an octave
            // higher. Its recipe ignores the note's length, so the key uses 0 and long and short
            // notes share one sound.
            if (note.Beat >= BarsInPart * 4) _score.Add(at, Once("chime", note.Hz, 0, () => Chime.Strike(note.Hz * 2, .35)), .07, -.35);
        }
        foreach (var note in Sheetmusic.Read(Brass, fromBar: BrassFrom))
        {
            _score.Add(Lead + note.Beat * Beat, Once("brass", note.Hz, note.Beats, () => Horn.Blow(note.Hz, note.Beats * Beat * .94, .22, .08)), .48, -.12);
        }
    }

    private void AddSingers()
    {
        const int singers = 8;
        var tune = Sheetmusic.Read(Singing).Select(n => (n.Hz, n.Beats * Beat)).ToArray();
        for (int i = 0; i < singers; i++)
        {
            var singer = Terrace.Singer(200 + i, i % 2 == 0 ? Vowel.Oo : Vowel.Oh, tune);
            // Each singer is generated once but placed twice, so eight voices sound like sixteen.
            // The copies differ in delay and speed and sit at mirrored positions: singer 0 at -1
            // and 1, singer 7 at 1 and -1.
            _score.Add(Lead + SingingFrom * Bar + .015 * i, singer, .17, i / 3.5 - 1, Voice.Speed * .997);
            _score.Add(Lead + SingingFrom * Bar + .07 - .009 * i, singer, .17, 1 - i / 3.5, Voice.Speed * 1.003);
        }
    }

    /// <summary>In the background, the stadium fills up.</summary>
    private void AddCrowd(Terrace people)
    {
        const int words = 110;
        var random = new SynthRandom(5);
        for (int i = 0; i < words; i++)
        {
            double share = random.Next();
            // The sine makes the voices swell and fade: silent at bar 24, loudest at 27.5, almost
            // silent again near 31. Talker reads its cast at once, so these voices are synthesised
            // during Compose if they don't exist yet. The order of the calls on random decides the
            // result.
            _score.Add(Lead + (SingingFrom + 7 * share) * Bar, people.Talker(random), .045 * Math.Sin(Math.PI * share),
                random.Noise(), Voice.Speed * random.Between(.9, 1.1));
        }
    }

    // ---- The band, bar by bar --------------------------------------------------------------------------------------

    private void AddPad(double at, double[] upper, Part part)
    {
        double side = -.75;
        foreach (double hz in upper)
        {
            _score.Add(at, Once("pad", hz, Bar, () => Pad.Hold(hz, Bar, .7, .8)), part == Part.Singing ? .29 : .19, side);
            // Four notes spread evenly from -.75 to .75.
            side += .5;
        }
    }

    /// <summary>The piano stresses the second beat and releases before the fourth.</summary>
    private void AddPiano(double at, double[] upper, Part part)
    {
        (double Beat, double Beats)[] rhythm = part == Part.Singing ? [(0, 3.8)] : [(0, 1.4), (1.5, 2)];
        // In Singing, 3.8 beats are 2.28 s, and the .12 s release in Strings.Piano brings the
        // chord to exactly one bar.
        foreach (var (beat, beats) in rhythm)
        {
            for (int i = 0; i < upper.Length; i++)
            {
                // Copied inside the loop because the recipe may run after the loop has ended, when
                // i has moved on.
                double hz = upper[i];
                _score.Add(at + beat * Beat + .007 * i, Once("piano", hz, beats, () => Strings.Piano(hz, beats * Beat, .5)),
                    beat == 0 ? .20 : .16, .3 - .2 * i);
            }
        }
    }

    /// <summary>The guitar never pauses: it stands for the walking.</summary>
    private void AddGuitar(double at, double[] upper, Part part)
    {
        // Indices into the chord's upper notes, one per half beat; the 3 means that every chord
        // needs four of them.
        int[] order = [0, 2, 1, 3, 2, 1, 3, 2];
        for (int i = 0; i < order.Length; i++)
        {
            // The openness cycles through three values, such as .25, .30 and .35, so that repeated
            // notes differ while the number of sounds to generate stays small.
            double hz = upper[order[i]], open = (part == Part.Lights ? .5 : .25) + .05 * (i % 3);
            // Every second stroke comes 12 ms late and softer, which gives the pattern a slight
            // swing.
            _score.Add(at + i * Beat / 2 + (i % 2) * .012, Once("guitar", hz, open, () => Strings.Guitar(hz, open)),
                (i % 2 == 0 ? .46 : .33) * (part == Part.Singing ? .8 : 1), -.5);
        }
    }

    private void AddBass(double at, double root, double lead, Part part, bool isLast)
    {
        (double Beat, double Beats, double Hz)[] steps = part == Part.Singing ? [(0, 3.5, root)]
            : isLast ? [(0, 1.4, root), (1.5, .45, root), (2, .9, lead), (3, .45, root * 2), (3.5, .45, lead)]
            : [(0, 1.4, root), (1.5, .45, root), (2.5, .9, root), (3.5, .45, lead)];
        // No step overlaps the next in written length; only the short release added by
        // Strings.Bass can reach into it.
        foreach (var (beat, beats, hz) in steps) _score.Add(at + beat * Beat, Once("bass", hz, beats, () => Strings.Bass(hz, beats * Beat)), .31);
    }

    /// <summary>While the stand sings, there is only a bass drum, until the others lead back to the beginning.</summary>
    private void AddDrums(double at, int bar, Part part)
    {
        bool isFull = part is Part.Friends or Part.Lights, isFill = bar % BarsInPart == BarsInPart - 1, isSinging = part == Part.Singing;
        Beats(isSinging ? "x..............." : "x.........x.....", .52, 0, _ => Once("drum", 0, 0, () => Drum.Bass()));
        if (!isSinging || bar >= Bars - 2)
        {
            // In Singing the brush returns for bars 30 and 31, two bars after the shaker, so the
            // band builds up in stages towards the loop.
            Beats(isFill ? "....x.......x.xx" : "....x.......x...", isFull ? .60 : .40, .1, i => Once("brush", 0, i % 3, () => Drum.Brush(i % 3)));
        }
        if (!isSinging || bar >= Bars - 4) Beats("x.o.x.o.x.o.x.oo", isFull ? .48 : .30, .45, i => Once("shaker", 0, i % 4, () => Drum.Shaker(i % 4)));
        // Claps fall on the fourth beat of odd bars. The remainder is both seed and key, so at
        // most five different claps are made.
        if (isFull && bar % 2 == 1) Beats("............x...", .9, -.3, i => Once("clap", 0, bar % 5, () => Terrace.Clap(new SynthRandom(bar % 5))));
        if (bar % BarsInPart == 0) _score.Add(at, Once("cymbal", 0, 0, () => Drum.Cymbal(2.2)), .08, .3);

        // Each character is a quarter of a beat, .15 s, so 16 fill a bar. A dot is silent, x plays
        // at full gain, and any other character at 55 %.
        void Beats(string pattern, double gain, double pan, Func<int, Lazy<float[]>> sound)
        {
            for (int i = 0; i < pattern.Length; i++)
            {
                if (pattern[i] != '.') _score.Add(at + i * Beat / 4, sound(i), pattern[i] == 'x' ? gain : gain * .55, pan);
            }
        }
    }

    private static double[] Notes(string names) => [.. names.Split(' ').Select(name => Pitch.Of(name))];

    /// <summary>Identical notes are generated only once, however often they are played.</summary>
    private Lazy<float[]> Once(string instrument, double hz, double length, Func<float[]> make)
    {
        // On a hit the new recipe is dropped unused. On a miss it is only stored, and runs when
        // the sound's value is first read.
        if (!_made.TryGetValue((instrument, hz, length), out var sound)) _made[(instrument, hz, length)] = sound = new Lazy<float[]>(make);
        return sound;
    }
}
