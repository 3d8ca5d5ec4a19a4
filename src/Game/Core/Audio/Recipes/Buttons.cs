using static Vantrel.Kickvale.Audio.Pitch;

namespace Vantrel.Kickvale.Audio;

/// <summary>The sounds of buttons. Going forward rises from A to D, going back falls from D to A: the first step of the motif.</summary>
internal static class Buttons
{
    /// <summary>A ball tapped with the toe, tuned to D.</summary>
    public static Score ButtonClick(int take) => new(.16, Room.Lounge, .07)
    {
        { 0, Mallet.Strike(Cents(D(5), 9 * (take - 1)), hard: .45 + .1 * take, ring: .11) },
        { 0, Body.Drop(260, 120, .012, .05), .45 },
    };

    public static Score BackButton() => new(.42, Room.Lounge, .18)
    {
        { .00, Mallet.Strike(D(5), hard: .35, ring: .12), .8 },
        { .06, Mallet.Strike(A(4), hard: .25, ring: .22) },
    };

    /// <summary>The whole motif in a quick run, ending with a kick of the ball.</summary>
    public static Score PlayClick() => new(1.0, Room.Lounge, .35)
    {
        { .000, Mallet.Strike(A(4), hard: .7, ring: .3), .6, -.2 },
        { .065, Mallet.Strike(D(5), hard: .7, ring: .3), .7, -.1 },
        { .130, Mallet.Strike(E(5), hard: .7, ring: .3), .8, .1 },
        { .195, Mallet.Strike(Fs(5), hard: .8, ring: .6), 1, .2 },
        { .195, Drum.Bass(.8), .9 },
        { .195, Body.Puff(1500, 1, .05, seed: 3), .5 },
        { .195, Horn.Blow(D(4), .30, bright: .55, attack: .02), .42, -.25 },
        { .195, Horn.Blow(A(4), .30, bright: .55, attack: .02), .34, .25 },
    };

    public static Score OpenTopLeftMenu() => new(.55, Room.Lounge, .26)
    {
        { .00, Mallet.Strike(A(4), hard: .4, ring: .18), .7, -.4 },
        { .07, Mallet.Strike(D(5), hard: .5, ring: .30), 1, -.2 },
        { .00, Body.Rush(.24, new((0, 500), (.24, 2800)), new((0, .2), (.10, .8), (.24, 0))), .5, -.5 },
    };

    public static Score CloseTopLeftMenu() => new(.50, Room.Lounge, .22)
    {
        { .00, Mallet.Strike(D(5), hard: .4, ring: .18), .8, -.2 },
        { .07, Mallet.Strike(A(4), hard: .3, ring: .22), .9, -.4 },
        { .03, Body.Rush(.22, new((0, 2300), (.22, 420)), new((0, 0), (.05, .7), (.22, 0))), .45, -.5 },
    };
}
