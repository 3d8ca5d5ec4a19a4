using static Vantrel.Kickvale.Audio.Pitch;

namespace Vantrel.Kickvale.Audio;

/// <summary>Sounds for small successes and small failures.</summary>
internal static class Progress
{
    /// <summary>Checkpoint reached: two steps of the motif, never the same two in a row.</summary>
    public static Score PratciseCheckpoint(int take)
    {
        var (first, second) = take switch { 0 => (A(5), D(6)), 1 => (D(6), Fs(6)), _ => (E(6), A(6)) };
        return new(.95, Room.Lounge, .44)
        {
            { .000, Mallet.Strike(first / 2, hard: .7, ring: .35), .7, -.15 },
            { .075, Mallet.Strike(second / 2, hard: .8, ring: .7), .9, .15 },
            { .000, Chime.Strike(first, ring: .2), .4, -.2 },
            { .075, Chime.Strike(second, ring: .45), .6, .2 },
        };
    }

    /// <summary>Checkpoint missed: the ball deflates. It should sound like a shrug, not a scolding.</summary>
    public static Score PratciseCheckpointFail(int take) => new(.85, Room.Lounge, .26)
    {
        { .00, Mallet.Strike(A(4), hard: .2, ring: .28), .7 },
        { .13, Mallet.Strike(F(4), hard: .15, ring: .6), .9 },
        { .13, Body.Drop(F(3) * 1.06, F(3) * (.94 - .02 * take), .16, .5, attack: .01), .55 },
        { .00, Body.Puff(340, .9, .09, seed: 8 + take), .5 },
    };

    /// <summary>The complete motif; the second ending climbs one step higher.</summary>
    public static Score PratciseSuccess(int take) => new(2.5, Room.Hall, .32)
    {
        { .00, Rise(A(4)), .8, -.3 },
        { .13, Rise(D(5)), .85, -.1 },
        { .26, Rise(E(5)), .9, .1 },
        { .39, Rise(take == 0 ? Fs(5) : A(5)), 1, .25 },
        { .39, Chime.Strike(take == 0 ? Fs(6) : A(6), ring: .7), .5, .3 },
        { .39, Horn.Blow(D(4), .95, bright: .45, attack: .03), .55, -.3 },
        { .39, Horn.Blow(A(4), .95, bright: .45, attack: .03), .45, 0 },
        { .39, Horn.Blow(Fs(4), .95, bright: .4, attack: .03), .42, .3 },
        { .39, Drum.Bass(), .5 },
        { .39, Drum.Cymbal(1.3), .16, .2 },
        { .65, Chime.Strike(D(7), ring: .3), .18, -.5 },
        { .75, Chime.Strike(A(6), ring: .3), .16, .5 },
    };

    private static float[] Rise(double hz) => Body.Blend((Mallet.Strike(hz, hard: .8, ring: .6), 1), (Mallet.Strike(hz / 2, hard: .4, ring: .4), .4));

    /// <summary>A bar that fills in 0.5 to 1.33 s: many short steps upwards, so that it can stop after any of them.</summary>
    public static Score CareerXpProgress()
    {
        const double Fill = 1.33, Tick = .0475;
        var score = new Score(1.65, Room.Lounge, .18);
        for (int i = 0; i * Tick < Fill; i++)
        {
            double share = i * Tick / Fill;
            double hz = Step((int)(share * 10) + i % 2 * 2, 4);
            score.Add(i * Tick, Mallet.Strike(hz, hard: .3 + .5 * share, ring: .12), .45 + .4 * share, i % 2 * .5 - .25);
        }
        for (int third = 1; third <= 3; third++)
            score.Add(third * Fill / 3, Chime.Strike(third switch { 1 => A(5), 2 => D(6), _ => A(6) }, ring: .15 + .04 * third), .35 + .1 * third);
        return score;
    }

    /// <summary>A path opens on the map: a bubble bursts and light comes out.</summary>
    public static Score CareerOpenNode() => new(1.3, Room.Lounge, .48)
    {
        { .00, Body.Drop(170, 620, .05, .13, attack: .004), .8 },
        { .07, Body.Puff(2400, .9, .03, seed: 9), .7 },
        { .07, Mallet.Strike(D(5), hard: .7, ring: .5), .8 },
        { .07, Chime.Strike(D(6), ring: .5), .5, -.2 },
        { .15, Chime.Strike(A(6), ring: .4), .38, .3 },
        { .22, Chime.Strike(Fs(6), ring: .35), .24, -.5 },
        { .29, Chime.Strike(D(7), ring: .3), .2, .5 },
    };

    /// <summary>Coins dropping into a hand, with a rising chord.</summary>
    public static Score AchievementClaim(int take)
    {
        var dice = new SynthRandom(20 + take);
        var score = new Score(1.5, Room.Lounge, .40)
        {
            { .00, Mallet.Strike(D(5), hard: .7, ring: .4), .7, -.2 },
            { .06, Mallet.Strike(Fs(5), hard: .7, ring: .4), .7, 0 },
            { .12, Mallet.Strike(A(5), hard: .8, ring: .6), .8, .2 },
            { .18, Chime.Strike(D(6), ring: .5), .55 },
        };
        for (int i = 0; i < 9; i++)
            score.Add(.10 + .055 * i + .02 * dice.Next(), Chime.Coin(dice.Pick(D(7), Fs(7), A(7)) * dice.Between(.98, 1.02)), .5 - .035 * i, dice.Noise() * .6);
        return score;
    }

    /// <summary>Three arrows shoot up past the shield.</summary>
    public static Score LevelUpArrows()
    {
        var score = new Score(1.2, Room.Lounge, .40);
        for (int i = 0; i < 3; i++)
        {
            double at = i * .12, pan = i * .5 - .5;
            score.Add(at, Body.Rush(.26, new((0, 700 + 200 * i), (.26, 4200 + 900 * i)), new((0, 0), (.07, .9), (.26, 0)), 1.6, 12 + i), .7, pan);
            score.Add(at, Mallet.Strike(Step(i * 2, 5), hard: .8, ring: .35), .6 + .15 * i, pan);
            score.Add(at + .02, Chime.Strike(Step(i * 2, 6), ring: .3), .3 + .08 * i, pan);
        }
        return score;
    }

    /// <summary>The new shield lands: a thud, then ringing steel, then horns.</summary>
    public static Score LevelUpShield() => new(2.0, Room.Hall, .28)
    {
        { .00, Body.Drop(150, 52, .05, .5), 1 },
        { .00, Body.Puff(1700, .8, .05, seed: 14), .9 },
        {
            .00,
            Body.Ring(new(D(4) * 1.004, .4, 1.1), new(467, .26, .8), new(742, .24, .7), new(1175, .22, .9),
                new(1873, .14, .5), new(2790, .1, .35), new(4230, .07, .2)),
            .8
        },
        { .02, Horn.Blow(D(3), .7, bright: .6, attack: .03), .5, -.2 },
        { .02, Horn.Blow(A(3), .7, bright: .5, attack: .03), .42, .2 },
        { .10, Chime.Strike(A(5), ring: .6), .3, .3 },
        { .18, Chime.Strike(D(6), ring: .6), .3, -.3 },
    };
}
