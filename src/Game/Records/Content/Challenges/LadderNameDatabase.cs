using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Names for the player's rivals on the ladder.</summary>
public sealed class LadderNameDatabase
{
    public string[] Names { get; init; } = [];

    public int Size => Names.Length;
    public string GetRandomName() => Chance.Pick(Names);
}
