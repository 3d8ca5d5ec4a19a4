namespace Vantrel.Kickvale.Audio;

/// <summary>Sounds from the pitch: boot, ball and whistle.</summary>
internal static class Pitchside
{
    /// <param name="power">0 a touch, .5 a pass, 1 a shot.</param>
    public static Score Kick(double power, int take)
    {
        double tune = 1 + .03 * (take - 2);
        int seed = 40 + take * 7;
        var ball = Body.Blend(
            // the ball is compressed
            (Body.Drop((200 + 90 * power) * tune, (122 - 20 * power) * tune, .02, .10 + .08 * power, attack: .002), .5 + .3 * power),
            // its shell rings
            (Body.Ring(new(236 * tune, .5, .09), new(411 * tune, .46, .07), new(655 * tune, .36, .055), new(985 * tune, .26, .04)), .9),
            // leather on leather
            (Body.Puff(1000 + 600 * power, .9, .04 + .045 * power, seed, attack: .0015), 1 + 1.8 * power),
            (Body.Puff(3800, .7, .010 + .012 * power, seed + 1, attack: .001), .25 + .9 * power));
        return new Score(.26 + .34 * power, Room.Ground, .06 + .10 * power)
        {
            { 0, Body.Press(.7 + 1.3 * power, ball) },
            // a shot drags the air along
            { .012, Body.Rush(.22, new((0, 900), (.22, 2300)), new((0, 0), (.03, .5), (.22, 0)), 1.1, seed), .4 * power * power },
        };
    }

    /// <summary>The ball slaps against a goalkeeper's gloves: shorter and brighter than a boot, without the thump.</summary>
    public static Score Parry(int take)
    {
        double tune = 1 + .05 * (take - 1);
        int seed = 90 + take * 7;
        var slap = Body.Blend(
            (Body.Drop(330 * tune, 190 * tune, .015, .07, attack: .001), .45),
            (Body.Ring(new(290 * tune, .4, .05), new(520 * tune, .3, .04)), .5),
            (Body.Puff(1900 * tune, .8, .06, seed, attack: .001), 2.2),
            (Body.Puff(4600, .7, .02, seed + 1, attack: .001), 1.1));
        return new Score(.4, Room.Ground, .12) { { 0, Body.Press(1.6, slap) } };
    }

    public static Score WhistleShort(int take) => new(1.15, Room.Ground, .35)
    {
        { 0, Whistle(.27 + .05 * take, 1 + .004 * take, 3 + take) },
    };

    /// <summary>The end of a match: a short whistle, then a long one.</summary>
    public static Score WhistleShortLong() => new(2.9, Room.Ground, .35)
    {
        { 0, Whistle(.24, 1, 11) },
        { .40, Whistle(1.25, 1.004, 12) },
    };

    /// <summary>Energy builds up for a second, getting higher and faster.</summary>
    public static Score CrateCharge()
    {
        const double seconds = 1;
        var score = new Score(1.1, Room.Ground, .2)
        {
            { 0, Body.Rush(seconds, new((0, 300), (seconds, 5200)), new((0, .1), (.8, .7), (seconds, 1)), 2.4, seed: 60), .9 },
        };
        double at = 0;
        while (at < seconds)
        {
            double hz = 180 * Math.Pow(6, at / seconds);
            score.Add(at, Body.Drop(hz, hz * 1.25, .04, .12, attack: .004), .35 + .5 * at);
            at += .15 - .11 * at / seconds;
        }
        return score;
    }

    /// <summary>Crates explode: with a thump, or with all the energy that has built up.</summary>
    public static Score CrateBlast(int take)
    {
        double power = take == 0 ? .3 : 1;
        var score = new Score(2.4, Room.Ground, .2 + .15 * power)
        {
            {
                0,
                Body.Press(1 + 2 * power,
                    Body.Blend((Body.Drop(190, 38, .07, .3 + .9 * power), 1), (Body.Puff(900, .6, .12 + .3 * power, seed: 61), 1.4),
                        (Body.Puff(3600, .5, .06, seed: 62), .8))),
                .5 + .5 * power
            },
            { .02, Body.Rush(.4 + 1.2 * power, new((0, 1400), (1.6, 160)), new((0, 1), (.3, .5), (1.6, 0)), .7, seed: 63), .3 + .7 * power },
        };
        // Pieces of wood fall back down.
        var dice = new SynthRandom(64);
        for (int i = 0; i < 12 * power; i++)
        {
            double hz = dice.Between(240, 520);
            score.Add(.5 + 1.2 * dice.Next(), Body.Ring(new(hz, .6, .09), new(hz * 1.9, .4, .06), new(hz * 2.7, .25, .04)), dice.Between(.1, .3), dice.Noise());
        }
        return score;
    }

    /// <summary>Air splits at an edge above two small chambers, with a pea rattling in between.</summary>
    private static float[] Whistle(double seconds, double tune, int seed)
    {
        var dice = new SynthRandom(seed);
        var sound = new float[Wave.Samples(seconds)];
        double hz = Pitch.Fs(7) * tune, low = 0, high = 0, pea = .5, pace = 41;
        var breath = new Curve((0, 0), (.012, .8), (.04, 1), (seconds - .05, .93), (seconds - .022, .7), (seconds, 0));
        var air = new Filter(hz, 2.5);
        for (int i = 0; i < sound.Length; i++)
        {
            double blow = breath.At((double)i / Wave.Rate);
            pea += pace / Wave.Rate;
            if (pea >= 1)
            {
                pea--;
                pace = 41 * (1 + .16 * dice.Lean()) * (.85 + .15 * blow);
            }
            double shut = .5 - .5 * Wave.Sine(pea + .25), now = hz * (.90 + .10 * blow) * (1 - .016 * shut);
            low += now / Wave.Rate;
            high += now * 1.031 / Wave.Rate;
            double tone = Wave.Sine(low) + .55 * Wave.Sine(high) + .07 * Wave.Sine(low * 2) + .03 * Wave.Sine(low * 3);
            sound[i] = (float)((tone * (1 - .62 * shut) + air.Band(dice.Noise()) * .5) * blow * blow * .5);
        }
        return sound;
    }
}
