using System.Globalization;
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>
/// The JSON format of progress records: no whitespace, names as in the record's
/// fields, enums as numbers, and a decimal point in every floating-point number.
/// </summary>
public static class SaveJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        IgnoreReadOnlyProperties = true,
        RespectNullableAnnotations = true,
        IncludeFields = true,
        Converters = { new PointedNumber<float>(), new PointedNumber<double>() },
    };

    /// <summary>Writes 1 as 1.0. JSON has no infinity and no NaN, so a number that is too large is not read either.</summary>
    private sealed class PointedNumber<T> : JsonConverter<T> where T : struct, IFloatingPointIeee754<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            (T)(typeof(T) == typeof(float) ? reader.GetSingle() : (object)reader.GetDouble()) is var value && T.IsFinite(value)
                ? value
                : throw new JsonException("A number is too large.");

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
        {
            if (!T.IsFinite(value)) throw new JsonException($"{value} can't be written.");
            string text = value.ToString("R", CultureInfo.InvariantCulture);
            writer.WriteRawValue(text.AsSpan().ContainsAnyExcept("-0123456789") ? text : text + ".0");
        }
    }
}
