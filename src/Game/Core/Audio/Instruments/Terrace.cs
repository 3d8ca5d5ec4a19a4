namespace Vantrel.Kickvale.Audio;

/// <summary>The people in the stands. Each voice is generated once and then used in many places.</summary>
public sealed class Terrace
{
    private readonly Lazy<float[][]> _talk = Cast(28, Talk), _yells = Cast(44, Yell), _calls = Cast(20, Call),
        _gasps = Cast(24, Gasp), _hands = Cast(24, Clap), _talkers, _yellers;

    public Terrace()
    {
        _talkers = Flock(_talk, 16);
        _yellers = Flock(_yells, 14);
    }

    /// <summary>A dozen neighbours talking at once; thousands are built from groups like this.</summary>
    public float[] Talkers(SynthRandom dice) => dice.Pick(_talkers.Value);

    /// <summary>A dozen neighbours shouting, each in his own time.</summary>
    public float[] Yellers(SynthRandom dice) => dice.Pick(_yellers.Value);

    /// <summary>Someone who gasps because he saw it coming.</summary>
    public float[] Gasper(SynthRandom dice) => dice.Pick(_gasps.Value);

    /// <summary>Someone talking to a neighbour.</summary>
    public float[] Talker(SynthRandom dice) => dice.Pick(_talk.Value);

    /// <summary>Someone who has just seen a goal.</summary>
    public float[] Yeller(SynthRandom dice) => dice.Pick(_yells.Value);

    /// <summary>Someone shouting at a player.</summary>
    public float[] Caller(SynthRandom dice) => dice.Pick(_calls.Value);

    /// <summary>Someone clapping once.</summary>
    public float[] Clapper(SynthRandom dice) => dice.Pick(_hands.Value);

    private static Lazy<float[][]> Cast(int count, Func<SynthRandom, float[]> voice) => new(() =>
    {
        var cast = new float[count][];
        Parallel.For(0, count, Studio.Hands, i => cast[i] = voice(new SynthRandom((i + 1) * 977)));
        return cast;
    });

    /// <summary>Eight groups, each lasting a few seconds, with this many voices at a time that fade in and out.</summary>
    private static Lazy<float[][]> Flock(Lazy<float[][]> cast, int voices) => Cast(8, dice =>
    {
        const double Seconds = 5, Fade = 1.1;
        var group = new float[(int)(Seconds * Wave.Rate * Voice.Speed)];
        int fade = (int)(Fade * Wave.Rate * Voice.Speed);
        for (int filled = 0; filled < voices * group.Length;)
        {
            float[] voice = dice.Pick(cast.Value);
            float gain = (float)dice.Between(.1, .45);
            int at = (int)(dice.Next() * group.Length);
            // Anything beyond the end continues at the beginning.
            for (int i = 0; i < voice.Length; i++, at = at + 1 == group.Length ? 0 : at + 1) group[at] += voice[i] * gain;
            filled += voice.Length;
        }
        for (int i = 0; i < fade; i++)
        {
            float share = MathF.Sin(MathF.PI / 2 * i / fade);
            group[i] *= share;
            group[^(i + 1)] *= share;
        }
        return group;
    });

    private static float[] Talk(SynthRandom dice)
    {
        var who = Person.Meet(dice);
        var phrase = new List<Syllable>();
        while (phrase.Sum(s => s.Seconds) < 3.2)
        {
            int count = (int)dice.Between(3, 9);
            double tune = who.Hz * dice.Between(1.15, 1.6);
            for (int i = 0; i < count; i++)
            {
                double hz = tune * (1 - .25 * i / count) * dice.Between(.92, 1.12);
                phrase.Add(new(dice.Between(.09, .21), hz, hz * dice.Between(.88, 1.06), dice.Between(.5, 1), AnyVowel(dice), AnyVowel(dice)));
                phrase.Add(new(dice.Between(.03, .08), hz, hz, .08, Vowel.Uh, Vowel.Uh, Hiss: dice.Next() < .45 ? dice.Between(.1, .5) : 0));
            }
            phrase.Add(new(dice.Between(.15, .6), tune, tune, 0, Vowel.Uh, Vowel.Uh));
        }
        return Voice.Say(dice, who, dice.Between(.2, .55), [.. phrase]);
    }

    private static float[] Yell(SynthRandom dice)
    {
        var who = Person.Meet(dice);
        who = who with { Rough = who.Rough * 2.2, Breath = who.Breath * 2 };
        double top = who.Hz * dice.Between(2.0, 3.1) / (who.Size > 1.08 ? 1.25 : 1), length = dice.Between(.8, 2.1);
        double effort = dice.Between(.8, 1);
        double howl = Math.Min(top * 1.6, dice.Between(480, 760));
        var open = dice.Pick(Vowel.Eh, Vowel.Ah, Vowel.Oh, Vowel.Ee);
        return dice.Next() switch
        {
            // one long cry that drops as the breath runs out
            < .62 => Voice.Say(dice, who, effort,
                new(.10, top * .78, top, 1, open, Vowel.Ah),
                new(length * .6, top, top * dice.Between(.92, 1.08), 1, Vowel.Ah, Vowel.Ah),
                new(length * .4, top * .97, top * .62, .6, Vowel.Ah, dice.Pick(Vowel.Uh, Vowel.Ah))),
            // short ones, again and again
            < .90 => Voice.Say(dice, who, effort,
                new(.22, top * .9, top * 1.05, 1, open, Vowel.Ah), new(.07, top, top, .1, Vowel.Uh, Vowel.Uh),
                new(.26, top, top * .95, 1, open, Vowel.Ah), new(.09, top, top, .1, Vowel.Uh, Vowel.Uh),
                new(.45, top * 1.05, top * .7, 1, open, Vowel.Ah)),
            // a rising howl
            _ => Voice.Say(dice, who, effort * .8,
                new(.25, howl * .55, howl * .9, .8, Vowel.Oo, Vowel.Oo), new(length * .5, howl * .9, howl * 1.15, 1, Vowel.Oo, Vowel.Oh),
                new(.3, howl * 1.1, howl * .6, .7, Vowel.Oh, Vowel.Oh)),
        };
    }

    private static float[] Call(SynthRandom dice)
    {
        var who = Person.Meet(dice);
        double hz = who.Hz * dice.Between(1.7, 2.4);
        var vowel = AnyVowel(dice);
        return Voice.Say(dice, who, .85,
            new(dice.Between(.10, .2), hz * .9, hz, .8, vowel, vowel),
            new(.04, hz, hz, .1, vowel, vowel),
            new(dice.Between(.25, .6), hz * 1.15, hz * .75, 1, AnyVowel(dice), Vowel.Ah));
    }

    /// <summary>Rises while the ball is in the air, and falls when it has missed.</summary>
    private static float[] Gasp(SynthRandom dice)
    {
        var who = Person.Meet(dice);
        double top = who.Hz * dice.Between(1.45, 1.95), up = dice.Between(.12, .3), hold = dice.Between(.25, .6);
        var open = dice.Pick(Vowel.Oh, Vowel.Ah, Vowel.Uh, Vowel.Oh);
        return Voice.Say(dice, who, dice.Between(.6, .9),
            new(up, top * .8, top, .9, open, open), new(hold, top, top * .95, 1, open, open),
            new(dice.Between(.5, 1.1), top * .93, top * .58, .55, open, Vowel.Oo));
    }

    private static Vowel AnyVowel(SynthRandom dice) => dice.Pick(Vowel.Ah, Vowel.Oh, Vowel.Eh, Vowel.Uh, Vowel.Ee, Vowel.Oo);

    /// <summary>A whistle with two fingers in the mouth.</summary>
    public static float[] Fingers(int seed)
    {
        var dice = new SynthRandom(seed);
        double hz = dice.Between(1500, 2300), first = dice.Between(.12, .3), second = dice.Between(.25, .6), phase = 0;
        var pitch = new Curve((0, .75), (first * .7, 1.15), (first, 1.1), (first + .03, .9), (first + .2, 1.25), (first + second, .8));
        var level = new Curve((0, 0), (.03, 1), (first - .03, .9), (first, .1), (first + .05, 1), (first + second - .1, .8), (first + second, 0));
        var air = new Filter(hz, 3);
        var sound = new float[Wave.Samples(first + second)];
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Wave.Rate;
            phase += hz * pitch.At(time) / Wave.Rate;
            sound[i] = (float)((Wave.Sine(phase) + .05 * Wave.Sine(2 * phase) + .25 * air.Band(dice.Noise())) * level.At(time) * .14);
        }
        return sound;
    }

    /// <summary>One of many singing a tune without words: late, slightly off-key, and gliding into every note.</summary>
    /// <param name="tune">Pitches with their durations in seconds.</param>
    public static Lazy<float[]> Singer(int seed, Vowel vowel, params (double Hz, double Seconds)[] tune) => new(() =>
    {
        var dice = new SynthRandom(seed * 131);
        var who = Person.Meet(dice);
        double own = Math.Pow(2, dice.Lean() * .022) * (who.Size > 1.2 ? 2 : 1);
        var notes = new List<Syllable>();
        foreach (var (hz, seconds) in tune)
        {
            double sung = hz * own * Math.Pow(2, dice.Lean() * .01), breath = Math.Min(.09, seconds * .2);
            notes.Add(new(seconds - breath, sung * .988, sung, 1, vowel, vowel));
            notes.Add(new(breath, sung, sung, .25, vowel, vowel));
        }
        return Voice.Say(dice, who, .55, [.. notes]);
    });

    /// <summary>A single clap; cupped hands sound lower than flat ones.</summary>
    public static float[] Clap(SynthRandom dice)
    {
        double hz = dice.Between(850, 2100);
        int seed = (int)(hz * 100);
        return Body.Blend(
            (Body.Puff(hz, 1.4, .045, seed), 1), (Body.Puff(hz * 2.3, .8, .014, seed + 1), .6), (Body.Ring(new Body.Mode(hz * .55, .3, .03)), .5));
    }
}
