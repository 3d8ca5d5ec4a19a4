using System.Text.Json;
using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The JSON format of content files: names start with a lower-case letter, enum values are words, and comments are allowed.</summary>
public static class ContentJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        TypeInfoResolver = new ContentTypes(),
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Converters = { new JsonStringEnumConverter(), new ColorJson() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        IgnoreReadOnlyProperties = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        WriteIndented = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Reads a file below content/. If that fails, throws an exception that names the file.</summary>
    public static T Read<T>(string path) => (T)Read(path, typeof(T));

    public static object Read(string path, Type type)
    {
        using var file = Content.Open(path);
        try
        {
            return JsonSerializer.Deserialize(file, type, Options) ?? throw new JsonException("It is empty.");
        }
        catch (JsonException fault)
        {
            throw new ContentException(path, $"is damaged: {fault.Message}", fault);
        }
    }
}
