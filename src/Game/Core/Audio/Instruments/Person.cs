namespace Vantrel.Kickvale.Audio;

/// <summary>Someone in the crowd. <paramref name="Size"/> scales the resonances of the mouth: 1 is a man, 1.17 a woman, 1.3 a child.</summary>
internal sealed record Person(double Hz, double Size, double Rough, double Breath)
{
    public static Person Meet(SynthRandom dice) => dice.Next() switch
    {
        < .62 => new(dice.Between(98, 150), dice.Between(.94, 1.06), dice.Between(.01, .04), dice.Between(.03, .12)),
        < .90 => new(dice.Between(175, 240), dice.Between(1.10, 1.22), dice.Between(.008, .025), dice.Between(.05, .16)),
        _ => new(dice.Between(250, 330), dice.Between(1.24, 1.38), dice.Between(.008, .02), dice.Between(.04, .12)),
    };
}
