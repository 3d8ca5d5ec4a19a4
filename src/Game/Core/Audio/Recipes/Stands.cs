using static Vantrel.Kickvale.Audio.Pitch;

namespace Vantrel.Kickvale.Audio;

/// <summary>What comes from the stands.</summary>
public static class Stands
{
    /// <summary>A stadium explodes: half a breath, then everybody at once, then hands.</summary>
    public static Score GoalCheer(Terrace people, int take)
    {
        const double Seconds = 6.6;
        var dice = new Dice(300 + take);
        var score = new Score(Seconds, Room.Ground, .6)
        {
            // thousands further away, and the stand under their feet
            { 0, Far(50 + take), .5, -.35 },
            { 0, Far(60 + take), .5, .35 },
            { 0, Body.Rush(Seconds, new((0, 95), (Seconds, 70)), new((0, 0), (.18, .9), (1.6, .8), (4, .3), (Seconds, 0)), 1.2, 70 + take), 3 },
        };
        for (int i = 0; i < 320; i++) Shout(.01 + .14 * dice.Next() * dice.Next(), 1.5);
        for (int i = 0; i < 520; i++) Shout(.8 + 4.3 * Math.Pow(dice.Next(), 1.1), 1);
        // a few stand so near that they are heard alone
        for (int i = 0; i < 22; i++) score.Add(.03 + .2 * i + .1 * dice.Next(), people.Yeller(dice), dice.Between(.8, 2.2) * (1 - .03 * i), dice.Noise(), Voice.Speed * dice.Between(.9, 1.1));
        for (int i = 0; i < 9; i++) score.Add(.7 + 4 * dice.Next(), Terrace.Fingers(i + take * 9), dice.Between(.1, .45), dice.Noise());
        for (int i = 0; i < 520; i++)
        {
            double at = 1.2 + 5.2 * Math.Sqrt(dice.Next());
            Clap(people, score, dice, at, dice.Noise(), .6 * Math.Min(1, (Seconds - at) / 2.4));
        }
        return score;

        static float[] Far(int seed) => Body.Rush(Seconds, new((0, 800), (.4, 1700), (2.5, 1400), (Seconds, 800)),
            new((0, .3), (.12, 1), (.8, 1), (2.6, .9), (4.6, .6), (Seconds, 0)), .5, seed);

        void Shout(double at, double loud)
        {
            double near = Math.Pow(dice.Next(), 7);
            score.Add(at, people.Yeller(dice), loud * (.08 + 1.3 * near) * Math.Clamp(1.25 - at / 6.5, .15, 1), dice.Noise() * .95, Voice.Speed * dice.Between(.9, 1.12));
        }
    }

    /// <summary>A ground that waits for something to happen. It breathes twice, sings once and claps once in each round.</summary>
    public static Score Crowd(Terrace people)
    {
        const double Seconds = 38.4;
        var dice = new Dice(77);
        var score = new Score(Seconds, Room.Ground, .4, loops: true);

        for (int i = 0; i < 1000; i++)
        {
            double at = dice.Next() * Seconds, near = Math.Pow(dice.Next(), 10);
            score.Add(at, people.Talker(dice), (.045 + 1.3 * near) * Mood(at), dice.Noise(), Voice.Speed * dice.Between(.88, 1.14));
        }
        for (int i = 0; i < 60; i++)
        {
            double at = dice.Next() * Seconds;
            score.Add(at, people.Caller(dice), dice.Between(.15, .9) * Mood(at), dice.Noise(), Voice.Speed * dice.Between(.9, 1.1));
        }
        for (int i = 0; i < 3; i++) score.Add(4 + 13.1 * i, Terrace.Fingers(90 + i), .16, dice.Noise());

        Chant(score, dice, at: 9.6, pan: -.45);
        Clapping(people, score, dice, at: 27, pan: .4);
        return score;

        static double Mood(double at) => .78 + .24 * Math.Sin(Math.Tau * (2 * at / Seconds - .15)) + .10 * Math.Sin(Math.Tau * 7 * at / Seconds);
    }

    /// <summary>One stand sings the motif of the game, twice, behind its drum.</summary>
    private static void Chant(Score score, Dice dice, double at, double pan)
    {
        const double Beat = .6;
        (double, double)[] call = [(A(3), Beat), (D(4), Beat), (E(4), Beat), (Fs(4), 3 * Beat), (E(4), Beat), (D(4), Beat), (A(3), 3.6 * Beat)];
        var singers = Enumerable.Range(1, 20).Select(i => Terrace.Singer(i, i % 3 == 0 ? Vowel.Ah : Vowel.Oh, call)).ToArray();
        for (int round = 0; round < 2; round++)
        {
            double start = at + round * 12 * Beat;
            for (int i = 0; i < 130; i++)
                score.Add(start + .10 * dice.Lean() + .04 * dice.Next(), singers[i % singers.Length], dice.Between(.15, .5) * (round == 0 ? .75 : 1),
                    Math.Clamp(pan + dice.Lean() * .7, -1, 1), Voice.Speed * (1 + .012 * dice.Lean()));
            for (int beat = 0; beat < 12; beat += beat % 4 == 2 ? 1 : 2)
                score.Add(start + beat * Beat, Drum.Terrace(), .7, pan);
        }
    }

    private static void Clapping(Terrace people, Score score, Dice dice, double at, double pan)
    {
        const double Beat = .48;
        double[] rhythm = [0, 1, 2, 2.5, 3, 4, 5, 6, 6.5, 7, 8, 9, 10, 10.5, 11, 12];
        foreach (double beat in rhythm)
            for (int i = 0; i < 60; i++)
                Clap(people, score, dice, at + beat * Beat + .055 * dice.Lean(), pan + dice.Lean(), Math.Min(1, .5 + beat / 6));
        for (int i = 0; i < 110; i++) Clap(people, score, dice, at + 12.6 * Beat + 2.6 * dice.Next(), pan + dice.Lean(), .7);
    }

    private static void Clap(Terrace people, Score score, Dice dice, double at, double pan, double loud) =>
        score.Add(at, people.Clapper(dice), dice.Between(.2, 1) * loud, Math.Clamp(pan, -1, 1), dice.Between(.85, 1.15));
}
