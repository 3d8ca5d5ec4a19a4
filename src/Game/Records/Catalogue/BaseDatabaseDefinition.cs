namespace Vantrel.Kickvale;

/// <summary>An entry of a catalogue.</summary>
public class BaseDatabaseDefinition
{
    /// <summary>For whoever edits the catalogue; the player never reads it.</summary>
    public string Name { get; init; } = "";
    public int Id { get; init; }
}
