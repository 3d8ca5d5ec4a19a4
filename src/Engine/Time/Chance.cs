namespace Vantrel.Engine;

/// <summary>Random numbers that affect gameplay: a seeded match always goes the same way.</summary>
public static class Chance
{
    public static Dice Dice => Host.Current.Play;
    public static float Value => Dice.Value;
    public static int Range(int from, int toExclusive) => Dice.Range(from, toExclusive);
    public static float Range(float from, float to) => Dice.Range(from, to);
    public static T Pick<T>(IReadOnlyList<T> of) => Dice.Pick(of);
}
