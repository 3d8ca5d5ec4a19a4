namespace Vantrel.Kickvale.Audio;

/// <summary>Sounds from the stands. Nothing in the loops stands out, so that their restarts go unnoticed.</summary>
internal static class Stands
{
    // Two of these loops take half an hour to start at the same moment again, all three take days.
    public const double MurmurSeconds = 16.1, TalkSeconds = 12.7, TensionSeconds = 11.3;

    /// <summary>Where the away fans sit, as seen by the cameras.</summary>
    public const double Guests = .62;

    /// <summary>A stadium waiting for something to happen.</summary>
    public static Score Murmur(Terrace people)
    {
        var dice = new SynthRandom(77);
        var score = new Score(MurmurSeconds, Room.Ground, .45, loops: true)
        {
            { 0, Air(MurmurSeconds, 480, 21), .5, -.5 }, { 0, Air(MurmurSeconds, 480, 22), .5, .5 },
        };
        for (int i = 0; i < 76; i++)
        {
            score.Add(dice.Next() * MurmurSeconds, people.Talkers(dice), dice.Between(.25, .8), dice.Noise(), Voice.Speed * dice.Between(.88, 1.14));
        }
        for (int i = 0; i < 50; i++)
        {
            score.Add(dice.Next() * MurmurSeconds, people.Talker(dice), dice.Between(.05, .25), dice.Noise(), Voice.Speed * dice.Between(.88, 1.14));
        }
        return score;
    }

    /// <summary>The rows close by, where individual voices can almost be made out.</summary>
    public static Score Talk(Terrace people)
    {
        var dice = new SynthRandom(79);
        var score = new Score(TalkSeconds, Room.Ground, .35, loops: true);
        for (int i = 0; i < 150; i++)
        {
            score.Add(dice.Next() * TalkSeconds, people.Talker(dice), dice.Between(.1, .4), dice.Noise(), Voice.Speed * dice.Between(.86, 1.16));
        }
        for (int i = 0; i < 12; i++)
        {
            score.Add(dice.Next() * TalkSeconds, people.Talkers(dice), dice.Between(.2, .5), dice.Noise(), Voice.Speed * dice.Between(.9, 1.16));
        }
        return score;
    }

    /// <summary>The same people on the edge of their seats: they shout, and more and more of them hold one long vowel.</summary>
    public static Score Tension(Terrace people)
    {
        var dice = new SynthRandom(78);
        var score = new Score(TensionSeconds, Room.Ground, .5, loops: true)
        {
            { 0, Air(TensionSeconds, 900, 23), 1.2, -.4 }, { 0, Air(TensionSeconds, 900, 24), 1.2, .4 },
        };
        for (int i = 0; i < 80; i++)
        {
            score.Add(dice.Next() * TensionSeconds, people.Yellers(dice), dice.Between(.2, .7), dice.Noise(), Voice.Speed * dice.Between(.74, .98));
        }
        for (int i = 0; i < 130; i++)
        {
            score.Add(dice.Next() * TensionSeconds, people.Caller(dice), dice.Between(.08, .5), dice.Noise(), Voice.Speed * dice.Between(.88, 1.1));
        }
        return score;
    }

    /// <summary>One or two people who can't contain themselves.</summary>
    public static Score Shout(Terrace people, int take)
    {
        var dice = new SynthRandom(900 + take);
        double pan = dice.Noise();
        var score = new Score(1.9, Room.Ground, .9) { { .02, people.Caller(dice), 1, pan, Voice.Speed * dice.Between(.9, 1.1) } };
        if (take % 3 == 1) score.Add(dice.Between(.2, .5), people.Caller(dice), .5, -pan, Voice.Speed * dice.Between(.9, 1.1));
        if (take % 4 == 3) score.Add(dice.Between(.1, .4), Terrace.Fingers(90 + take), .5, pan);
        return score;
    }

    /// <summary>A near miss: everyone gasps at once and breathes out again.</summary>
    public static Score Ooh(Terrace people, int take)
    {
        var dice = new SynthRandom(400 + take);
        var score = new Score(3.2, Room.Ground, .55);
        Gasp(score, people, dice, 0, 240, Voice.Speed * (1 + .03 * (take - 1.5)));
        Applaud(people, score, dice, from: 1.2, to: 3.1, hands: 26, loud: .5);
        return score;
    }

    /// <summary>Clapping, with a few shouts.</summary>
    public static Score Applause(Terrace people, int take)
    {
        var dice = new SynthRandom(500 + take);
        var score = new Score(4.4, Room.Ground, .5);
        Applaud(people, score, dice, from: 0, to: 4.3, hands: 260, loud: 1);
        for (int i = 0; i < 26; i++)
        {
            score.Add(.1 + 2.5 * dice.Next(), people.Caller(dice), dice.Between(.1, .6), dice.Noise(), Voice.Speed * dice.Between(.9, 1.1));
        }
        return score;
    }

    /// <summary>Whistling at a delay or a bad decision.</summary>
    public static Score Whistles(Terrace people, int take)
    {
        var dice = new SynthRandom(600 + take);
        var score = new Score(3.4, Room.Ground, .7);
        for (int i = 0; i < 26; i++) score.Add(2.3 * dice.Next() * dice.Next(), Terrace.Fingers(130 + i + 26 * take), dice.Between(.05, .5), dice.Noise());
        for (int i = 0; i < 70; i++)
        {
            score.Add(.1 + 1.1 * dice.Next(), people.Gasper(dice), dice.Between(.1, .5), dice.Noise(), Voice.Speed * dice.Between(.62, .72));
        }
        return score;
    }

    /// <summary>The stadium explodes: half a breath, then everyone at once, then applause.</summary>
    public static Score GoalCheer(Terrace people, int take)
    {
        const double Seconds = 8;
        var dice = new SynthRandom(300 + take);
        var score = new Score(Seconds, Room.Ground, .6)
        {
            // the stand shaking under their feet
            { 0, Body.Rush(Seconds, new((0, 95), (Seconds, 70)), new((0, 0), (.5, .9), (1.8, .8), (4, .3), (Seconds, 0)), 1.2, 70 + take), 1.6 },
            { 0, Far(50 + take), .5, -.35 }, { 0, Far(60 + take), .5, .35 },
        };
        for (int i = 0; i < 200; i++) Shout(people.Yeller(dice), .01 + .6 * dice.Next() * dice.Next(), 1);
        for (int i = 0; i < 80; i++) Shout(people.Yellers(dice), .15 + 2.6 * Math.Pow(dice.Next(), 1.4), 1.6);
        // a few are so close that they can be heard individually
        for (int i = 0; i < 22; i++)
        {
            score.Add(.03 + .2 * i + .1 * dice.Next(), people.Yeller(dice), dice.Between(.4, 1.1) * (1 - .03 * i),
                dice.Noise(), Voice.Speed * dice.Between(.9, 1.1));
        }
        for (int i = 0; i < 9; i++) score.Add(.7 + 4 * dice.Next(), Terrace.Fingers(i + take * 9), dice.Between(.1, .45), dice.Noise());
        Applaud(people, score, dice, from: 1.4, to: 7.8, hands: 60, loud: .35);
        return score;

        static float[] Far(int seed) => Body.Rush(Seconds, new((0, 700), (.4, 1150), (2.5, 950), (Seconds, 700)),
            new((0, .2), (.5, 1), (1, 1), (2.6, .9), (4.8, .55), (Seconds, 0)), .9, seed);

        void Shout(float[] voice, double at, double loud)
        {
            double near = Math.Pow(dice.Next(), 7);
            score.Add(at, voice, loud * (.14 + .7 * near) * Math.Clamp(1.25 - at / 6.5, .15, 1), dice.Noise() * .95, Voice.Speed * dice.Between(.9, 1.12));
        }
    }

    /// <summary>The away team has scored: the stadium groans and falls silent, and only one corner celebrates.</summary>
    public static Score GoalAgainst(Terrace people, int take)
    {
        const double Seconds = 7.8;
        var dice = new SynthRandom(700 + take);
        var score = new Score(Seconds, Room.Ground, 1.1);
        score.Add(.2, Body.Rush(Seconds - .2, new((0, 1100), (Seconds, 800)), new((0, 0), (.2, .6), (2.4, .45), (Seconds - .2, 0)), .7, 80 + take), .2, Guests);
        Gasp(score, people, dice, .05, 130, Voice.Speed * .78);
        for (int i = 0; i < 60; i++) Shout(people.Yeller(dice), .15 + .25 * dice.Next() * dice.Next());
        for (int i = 0; i < 44; i++) Shout(people.Yellers(dice), .3 + 2.4 * dice.Next());
        return score;

        void Shout(float[] voice, double at) =>
            score.Add(at, voice, dice.Between(.15, .45) * Math.Clamp(1.4 - at / 6, .3, 1), Guests + .25 * dice.Lean(), Voice.Speed * dice.Between(.88, 1.08));
    }

    /// <summary>Thousands of people, each too far away to be heard individually.</summary>
    private static float[] Air(double seconds, double hz, int seed) => Body.Rush(seconds, new((0, hz)), new((0, .3)), .7, seed);

    private static void Gasp(Score score, Terrace people, SynthRandom dice, double at, int count, double speed)
    {
        for (int i = 0; i < count; i++)
        {
            double near = Math.Pow(dice.Next(), 6);
            score.Add(at + .34 * dice.Next() * dice.Next(), people.Gasper(dice), .12 + .9 * near, dice.Noise() * .95, speed * dice.Between(.9, 1.1));
        }
    }

    /// <summary>Each pair of hands has its own tempo, and stops in its own time.</summary>
    private static void Applaud(Terrace people, Score score, SynthRandom dice, double from, double to, int hands, double loud)
    {
        for (int i = 0; i < hands; i++)
        {
            var clap = people.Clapper(dice);
            double pace = 1 / dice.Between(2.8, 4.9), pan = dice.Noise(), gain = loud * (.2 + .5 * Math.Pow(dice.Next(), 4)), tune = dice.Between(.85, 1.15);
            double end = to - (to - from) * .75 * dice.Next() * dice.Next();
            for (double at = from + .6 * dice.Next(); at < end; at += pace * (1 + .12 * dice.Lean()))
                score.Add(at, clap, gain * dice.Between(.6, 1) * Math.Min(1, (end - at) / .8), pan, tune * dice.Between(.96, 1.04));
        }
    }
}
