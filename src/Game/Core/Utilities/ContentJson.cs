using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The JSON format of content files: names start with a lower-case letter, enum values are words, and comments are allowed.</summary>
public static class ContentJson
{
    /// <summary>For a generated context, which can't share its options with another one.</summary>
    public static JsonSerializerOptions NewOptions() => new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Converters = { new ColorJson() },
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        IgnoreReadOnlyProperties = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        WriteIndented = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Reads a file below content/. If that fails, throws an exception that names the file.</summary>
    public static T Read<T>(string path, JsonTypeInfo<T> type) => (T)Read(path, (JsonTypeInfo)type);

    public static object Read(string path, JsonTypeInfo type)
    {
        using var file = Content.Open(path);
        try
        {
            return JsonSerializer.Deserialize(file, type) ?? throw new JsonException("It holds nothing.");
        }
        catch (JsonException fault)
        {
            throw new ContentException(path, $"is damaged: {fault.Message}", fault);
        }
    }
}
