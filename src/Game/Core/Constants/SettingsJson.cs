/*
 * Lets the settings records be read from JSON with metadata generated at build time; a further
 * type needs its own JsonSerializable line.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Generated readers for the files in content/Settings/.</summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata, UseStringEnumConverter = true)]
[JsonSerializable(typeof(CoreSettings))]
[JsonSerializable(typeof(CryptoPrefsSettings))]
[JsonSerializable(typeof(LocalizationManager))]
[JsonSerializable(typeof(PublisherSettings))]
internal sealed partial class SettingsJson : JsonSerializerContext
{
    /// <summary>
    /// Takes its options from ContentJson, whereas the generated Default instance would use those
    /// of the attribute.
    /// </summary>
    public static readonly SettingsJson Content = new(ContentJson.NewOptions());
}
