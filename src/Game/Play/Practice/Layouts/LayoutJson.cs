/*
 * Supplies the generated JSON metadata for reading a LevelLayout, through one shared context that
 * takes its options from ContentJson.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Generated readers for the files in content/Levels/.</summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata, UseStringEnumConverter = true)]
[JsonSerializable(typeof(LevelLayout))]
internal sealed partial class LayoutJson : JsonSerializerContext
{
    public static readonly LayoutJson Content = new(ContentJson.NewOptions());
}
