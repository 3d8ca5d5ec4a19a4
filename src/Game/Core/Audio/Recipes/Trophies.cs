/*
 * Builds the scores for trophy and reward moments: each public method returns a new Score, and
 * nothing is mixed until its Play runs. Fixed cues stand in initializers, which call Score.Add,
 * while loops add the runs, rolls and crowds. None of these scores loops, so whatever lasts beyond
 * the length given to the constructor is cut off.
 */
using static Vantrel.Kickvale.Audio.Pitch;

namespace Vantrel.Kickvale.Audio;

/// <summary>
/// Sounds for rewards and trophies. The five reward sounds form one phrase in one key: a question (G), a breath (A), a held chord (A with
/// D), the answer when the player taps (D), and a closing door.
/// </summary>
internal static class Trophies
{
    /// <summary>The lights go on in a room full of silver.</summary>
    public static Score TrophyRoom() => new(3.2, Room.Hall, .52)
    {
        { .00, Pad.Hold(D(3), 1.3, .30), .8 },
        { .00, Pad.Hold(A(3), 1.3, .35), .6, -.4 },
        { .00, Pad.Hold(E(4), 1.3, .45), .5, .4 },
        { .00, Pad.Hold(Fs(4), 1.3, .55), .5, -.2 },
        { .02, Chime.Strike(A(5)), .45, -.5 },
        { .16, Chime.Strike(D(6)), .42, -.2 },
        { .27, Chime.Strike(E(6)), .40, .2 },
        { .38, Chime.Strike(Fs(6)), .42, .5 },
        { .00, Mallet.Strike(D(4), hard: .4), .7 },
    };

    /// <summary>
    /// A G major chord under a rush of air that starts at .10 s. The rush is loudest .9 s later, at
    /// 1.0 s, where Body.Rush squares the .65 to about .42, and it is silent by 1.3 s.
    /// </summary>
    public static Score RewardStart() => new(2.2, Room.Hall, .40)
    {
        { .00, Drum.Kettle(G(2)), .5 },
        { .00, Pad.Hold(G(3), 1.1, .25), .8, -.3 },
        { .00, Pad.Hold(D(4), 1.1, .35), .7, .3 },
        { .00, Pad.Hold(B(3), 1.1, .45), .6 },
        { .10, Body.Rush(1.2, new((0, 380), (1.2, 2600)), new((0, 0), (.9, .65), (1.2, 0)), 1.5), .5 },
        { .00, Mallet.Strike(D(5), hard: .5), .6, -.2 },
        { .15, Mallet.Strike(B(4), hard: .5), .5, .2 },
    };

    /// <summary>
    /// The chord moves up to A major. The mallets climb A, C#, E from left to right in steps of .11
    /// s, and a chime doubles the last note an octave higher.
    /// </summary>
    public static Score RewardStart2() => new(2.0, Room.Hall, .40)
    {
        { .00, Drum.Kettle(A(2)), .5 },
        { .00, Horn.Blow(A(3), .8, bright: .3, attack: .08), .45, -.3 },
        { .00, Horn.Blow(E(4), .8, bright: .3, attack: .08), .40, .3 },
        { .00, Mallet.Strike(A(4), hard: .6), .6, -.3 },
        { .11, Mallet.Strike(Cs(5), hard: .6), .6, 0 },
        { .22, Mallet.Strike(E(5), hard: .6), .7, .3 },
        { .22, Chime.Strike(E(6), ring: .6), .25, .3 },
    };

    /// <summary>Suspense: the glow is held, waiting to be tapped.</summary>
    public static Score RewardStart3()
    {
        // A, D and E contain neither C# nor F#, so the chord settles on neither A major nor D
        // major until the tap resolves it.
        var score = new Score(2.8, Room.Hall, .48)
        {
            { .00, Drum.Kettle(A(2)), .45 },
            { .00, Pad.Hold(A(3), 1.6, .2), .7, -.4 },
            { .00, Pad.Hold(D(4), 1.6, .3), .7, .4 },
            { .00, Pad.Hold(E(4), 1.6, .4), .6, -.2 },
            { .00, Pad.Hold(A(4), 1.6, .5), .5, .2 },
            { .00, Drum.Cymbal(1.1, swell: 1), .16 },
        };
        // Thirteen chimes from .05 to 1.37 s alternate between A on the left and D on the right.
        // Using i + 1 over 14 keeps both ends audible: the gain starts at .07, reaches .30 at i =
        // 6 and returns to .07.
        for (int i = 0; i < 13; i++)
            score.Add(.05 + .11 * i, Chime.Strike(i % 2 == 0 ? A(5) : D(6), ring: .35), .30 * Math.Sin(Math.PI * (i + 1) / 14), i % 2 * .8 - .4);
        return score;
    }

    /// <summary>The answer: everything in D, and the crowd joins in.</summary>
    public static Score RewardTap(Terrace people)
    {
        var score = new Score(3.4, Room.Hall, .40)
        {
            { .00, Drum.Bass(1.3), .55 },
            { .00, Drum.Kettle(D(2)), .45 },
            { .00, Drum.Cymbal(2.4), .26, .1 },
            { .00, Horn.Blow(D(3), 1.2, bright: .6, attack: .02), .60 },
            { .00, Horn.Blow(A(3), 1.2, bright: .6, attack: .02), .54, -.4 },
            { .00, Horn.Blow(D(4), 1.2, bright: .55, attack: .02), .52, .4 },
            { .00, Horn.Blow(Fs(4), 1.2, bright: .55, attack: .02), .52, -.2 },
            { .00, Horn.Blow(A(4), 1.2, bright: .5, attack: .02), .44, .2 },
        };
        // Climbs D5 E5 F#5 A5 B5 D6 E6 F#6 while the pan moves from -.7 to .7.
        for (int i = 0; i < 8; i++)
            score.Add(.05 + .06 * i, Chime.Strike(Step(i, 5), ring: .6), .34, i * .2 - .7);
        var dice = new SynthRandom(9);
        // One dice supplies the start, the voice, the gain, the pan and the speed in this order,
        // so reordering the arguments changes the whole crowd.
        for (int i = 0; i < 60; i++)
            score.Add(.04 + .35 * dice.Next(), people.Yeller(dice), dice.Between(.02, .07), dice.Noise(), Voice.Speed * dice.Between(.9, 1.1));
        return score;
    }

    /// <summary>
    /// The chimes step down F#, E, D, then A falls to a low D at .36 s, where the short pads join
    /// in to close the phrase.
    /// </summary>
    public static Score RewardEnd() => new(1.9, Room.Hall, .36)
    {
        { .00, Chime.Strike(Fs(6), ring: .4), .40, .4 },
        { .08, Chime.Strike(E(6), ring: .4), .40, .2 },
        { .16, Chime.Strike(D(6), ring: .4), .42, -.1 },
        { .24, Mallet.Strike(A(4), hard: .4), .6, -.3 },
        { .36, Mallet.Strike(D(4), hard: .4), .9 },
        { .36, Pad.Hold(D(3), .5, .08), .7 },
        { .36, Pad.Hold(A(3), .5, .10), .5 },
    };

    /// <summary>Colour fills the cup for 0.8 s, then it shines.</summary>
    public static Score TrophyComplete()
    {
        // The horns swell on A and E until the D major chord lands at .80 s. That moment is
        // written into the horn lengths, the cymbal, the later cues and the mallet run below, so
        // move them together.
        var score = new Score(2.9, Room.Hall, .40)
        {
            { .00, Horn.Blow(A(3), .78, bright: .35, attack: .7), .5, -.2 },
            { .00, Horn.Blow(E(4), .78, bright: .35, attack: .7), .42, .2 },
            { .00, Drum.Cymbal(.8, swell: 1), .22 },
            { .80, Drum.Bass(), .9 },
            { .80, Horn.Blow(D(4), .7, bright: .5, attack: .02), .42, -.3 },
            { .80, Horn.Blow(Fs(4), .7, bright: .5, attack: .02), .38, .3 },
            { .80, Horn.Blow(A(4), .7, bright: .5, attack: .02), .34 },
            { .80, Chime.Strike(D(6)), .45, -.3 },
            { .86, Chime.Strike(Fs(6)), .38, 0 },
            { .92, Chime.Strike(A(6)), .34, .3 },
        };
        // Twelve notes rise from D4 to E6, growing harder and louder. The last starts at .73 s,
        // one step before the chord at .80 s.
        for (int i = 0; i < 12; i++)
            score.Add(i * .8 / 12, Mallet.Strike(Step(i, 4), hard: .4 + .03 * i, ring: .35), .3 + .04 * i, i * .1 - .55);
        return score;
    }

    /// <summary>A competition is over, won or not: a salute that suits both.</summary>
    public static Score CupFinished(Terrace people)
    {
        var score = new Score(5.6, Room.Hall, .48);
        // G, A and D major lead home to the key. The first two chords last .75 s but start .84 s
        // apart, which leaves a short gap before the next.
        Chord(.00, .75, "G2 D3 B3 G4");
        Chord(.84, .75, "A2 E3 C#4 A4");
        Chord(1.68, 2.2, "D2 A3 D4 F#4");
        (double At, double Hz, double Seconds)[] tune =
        [
            (0, D(4), .40), (.42, B(4), .40), (.84, A(4), .26), (1.12, D(5), .26), (1.40, E(5), .26), (1.68, Fs(5), 2.1),
        ];
        // Each note but the last is written to stop .02 s before its successor, so that repeated
        // attacks stay distinct.
        foreach (var (at, hz, seconds) in tune) score.Add(at, Horn.Blow(hz, seconds, bright: .6, attack: .03), .46, .1);
        score.Add(0, Drum.Kettle(G(2)), .8);
        score.Add(.84, Drum.Kettle(A(2)), .8);
        // A drum roll on A: five strokes grow from .20 to .52, and a sixth step of .056 s would
        // fall on 1.68 s, exactly where the D stroke lands.
        for (int i = 0; i < 5; i++) score.Add(1.40 + .056 * i, Drum.Kettle(A(2), .4), .2 + .08 * i);
        score.Add(1.68, Drum.Kettle(D(2)), 1);
        score.Add(1.68, Drum.Cymbal(2.8), .24);
        var dice = new SynthRandom(14);
        for (int i = 0; i < 320; i++)
        {
            // The square root makes the applause thicken: a draw of .25 already gives 3.35 s,
            // halfway through the 2.9 s, so early claps are sparse.
            score.Add(1.9 + 2.9 * Math.Sqrt(dice.Next()), people.Clapper(dice), dice.Between(.01, .05), dice.Noise(), dice.Between(.85, 1.15));
        }
        for (int i = 0; i < 60; i++)
        {
            // These draws continue the sequence the claps used, so changing the number of claps
            // changes the yells too.
            score.Add(1.75 + 1.3 * dice.Next(), people.Yeller(dice), dice.Between(.01, .035), dice.Noise(), Voice.Speed * dice.Between(.85, 1));
        }
        return score;

        void Chord(double at, double seconds, string notes)
        {
            double pan = -.5;
            // The pan is raised before it is passed on, so four notes sit at -.3, -.1, .1 and .3.
            // Exactly one space must separate the notes, because Of can't read an empty one.
            foreach (var note in notes.Split(' '))
                score.Add(at, Horn.Blow(Of(note), seconds, bright: .4, attack: .04), .34, pan += .2);
        }
    }
}
