/*
 * Draws from the current host's ShowRandom, while Chance uses GameRandom. Every draw advances its
 * source, so a cosmetic roll through Chance would shift later gameplay rolls.
 */
using System.Numerics;

namespace Vantrel.Engine;

/// <summary>Random numbers that only affect how something looks or sounds.</summary>
public static class ShowChance
{
    public static RandomSource Source => Host.Current.ShowRandom;
    public static float Value => Source.Value;
    public static int Range(int from, int toExclusive) => Source.Range(from, toExclusive);
    public static float Range(float from, float to) => Source.Range(from, to);
    public static T Pick<T>(IReadOnlyList<T> of) => Source.Pick(of);
    public static Vector2 InDisc() => Source.InDisc();
}
