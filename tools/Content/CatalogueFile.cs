/*
 * Turns a catalogue object into JSON and lays it out by hand. Write builds a tree of nodes and
 * walks its top level, giving the entries of a list their own lines, and Line calls itself to put
 * whatever lies deeper on one line.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>Writes a catalogue in a form people can read and edit: one line per entry.</summary>
internal static class CatalogueFile
{
    public static void Write(string name, object catalogue)
    {
        var root = JsonSerializer.SerializeToNode(catalogue, catalogue.GetType(), ContentJson.Options)!.AsObject();
        var text = new StringBuilder("{\n");
        foreach (var (key, value) in root)
        {
            // The opening brace and line break take two characters, so a longer text means that a
            // part precedes this one and needs a comma.
            if (text.Length > 2) text.Append(",\n");
            text.Append($"  \"{key}\": ");
            if (value is JsonArray entries) text.Append("[\n").AppendJoin(",\n", entries.Select(entry => $"    {Line(entry)}")).Append("\n  ]");
            else text.Append(Line(value));
        }
        text.Append("\n}\n");
        File.WriteAllText(Path.Combine(Content.Folder, "Databases", name + ".json"), text.ToString());
        Console.WriteLine($"{name}: {string.Join(", ", root.Select(part => part.Value is JsonArray entries ? $"{entries.Count} {part.Key}" : part.Key))}");
    }

    /// <summary>
    /// Leaves out parts of an object that are empty strings, but keeps nulls and empty strings in
    /// lists.
    /// </summary>
    private static string Line(JsonNode? node) => node switch
    {
        JsonObject parts => "{ "
            + string.Join(", ", parts.Where(part => part.Value?.ToString() != "").Select(part => $"\"{part.Key}\": {Line(part.Value)}")) + " }",
        JsonArray entries => "[" + string.Join(", ", entries.Select(Line)) + "]",
        null => "null",
        _ => node.ToJsonString(ContentJson.Options),
    };
}
