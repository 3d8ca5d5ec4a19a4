namespace Vantrel.Kickvale.Audio;

/// <summary>The resonances of a mouth that forms a vowel, in Hz for a grown man.</summary>
public readonly record struct Vowel(double First, double Second, double Third)
{
    public static readonly Vowel Ah = new(740, 1180, 2550), Oh = new(500, 860, 2450), Oo = new(340, 800, 2300),
        Eh = new(560, 1720, 2500), Ee = new(310, 2150, 2950), Uh = new(600, 1230, 2450);
}
