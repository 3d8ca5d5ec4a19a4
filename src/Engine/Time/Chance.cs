namespace Vantrel.Engine;

/// <summary>Random numbers that affect gameplay: a seeded match always goes the same way.</summary>
public static class Chance
{
    public static RandomSource Source => Host.Current.GameRandom;
    public static float Value => Source.Value;
    public static int Range(int from, int toExclusive) => Source.Range(from, toExclusive);
    public static float Range(float from, float to) => Source.Range(from, to);
    public static T Pick<T>(IReadOnlyList<T> of) => Source.Pick(of);
}
