using System.Numerics;

namespace Vantrel.Engine;

/// <summary>Random numbers that only affect how something looks or sounds.</summary>
public static class ShowChance
{
    public static Dice Dice => Host.Current.Show;
    public static float Value => Dice.Value;
    public static int Range(int from, int toExclusive) => Dice.Range(from, toExclusive);
    public static float Range(float from, float to) => Dice.Range(from, to);
    public static T Pick<T>(IReadOnlyList<T> of) => Dice.Pick(of);
    public static Vector2 InDisc() => Dice.InDisc();
}
