using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Reads and writes values that content files store as a few words, such as a kit.</summary>
public abstract class WordsJson<T>(Func<string, T> parse, Func<T, string> write) : JsonConverter<T>
{
    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        string words = reader.GetString() ?? "";
        try
        {
            return parse(words);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException)
        {
            throw new JsonException($"\"{words}\" can't be understood: {fault.Message}");
        }
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(write(value));
}
