namespace Vantrel.Kickvale;

/// <summary>An entry of a catalogue.</summary>
public class BaseDatabaseDefinition
{
    /// <summary>For people editing the catalogue; never shown to the player.</summary>
    public string Name { get; init; } = "";
    public int Id { get; init; }
}
