using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>
/// Generated readers for every catalogue. They would overwrite the default of an "init" property that a file leaves out, which is why
/// definitions have setters.
/// </summary>
[JsonSourceGenerationOptions(GenerationMode = JsonSourceGenerationMode.Metadata, UseStringEnumConverter = true)]
[JsonSerializable(typeof(Catalogues))]
[JsonSerializable(typeof(NameDictionary))]
public sealed partial class CatalogueJson : JsonSerializerContext
{
    public static readonly CatalogueJson Content = new(ContentJson.NewOptions());
}
