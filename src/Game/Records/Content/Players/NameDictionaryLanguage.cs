/*
 * Draws random first names and surnames from the lists of one language. An empty list gives an
 * empty string instead of a draw, so callers must expect blank names.
 */
using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>First names and surnames of one language.</summary>
public sealed class NameDictionaryLanguage
{
    public string Name { get; init; } = "";
    [JsonPropertyName("id")] public int ID { get; init; }
    public string[] FirstNames { get; init; } = [];
    public string[] LastNames { get; init; } = [];

    public string GetRandomFirstName() => FirstNames.Length > 0 ? Chance.Pick(FirstNames) : "";
    public string GetRandomLastName() => LastNames.Length > 0 ? Chance.Pick(LastNames) : "";
}
