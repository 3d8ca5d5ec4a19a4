/*
 * Builds the JSON description of the game's own classes by reflection and leaves other types to
 * the base resolver. GetTypeInfo picks the types and their properties, Describe connects each
 * property's getter and setter, and EnumWord translates enum values to and from words.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Vantrel.Kickvale;

/// <summary>
/// Describes our types to the JSON reader. The library's default compiles code for each property and each enum, which takes longer than
/// reading all catalogues; here, values are set by plain reflection.
/// </summary>
internal sealed class ContentTypes : DefaultJsonTypeInfoResolver
{
    public override JsonTypeInfo GetTypeInfo(Type type, JsonSerializerOptions options)
    {
        // Only concrete classes with a public parameterless constructor qualify, since Activator
        // has to create them. Types with a converter of their own must keep it, so they go to the
        // base class too.
        if (type.Namespace?.StartsWith(typeof(ContentTypes).Namespace!, StringComparison.Ordinal) != true || !type.IsClass || type.IsAbstract
            || type.GetConstructor(Type.EmptyTypes) is null || type.IsDefined(typeof(JsonConverterAttribute))
            || options.Converters.Any(converter => converter.CanConvert(type)))
        {
            return base.GetTypeInfo(type, options);
        }
        var info = JsonTypeInfo.CreateJsonTypeInfo(type, options);
        // Classes that the serializer treats as collections, for example, have no properties to
        // describe.
        if (info.Kind != JsonTypeInfoKind.Object) return base.GetTypeInfo(type, options);

        info.CreateObject = () => Activator.CreateInstance(type)!;
        // Metadata built by hand needs this callback set explicitly, or OnDeserialized would not
        // run.
        if (type.IsAssignableTo(typeof(IJsonOnDeserialized))) info.OnDeserialized = made => ((IJsonOnDeserialized)made).OnDeserialized();
        foreach (var property in type.GetProperties())
        {
            // Properties without a public setter are left out, so a file that names one is treated
            // as having an unknown member.
            bool isRead = property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0
                && !property.IsDefined(typeof(JsonIgnoreAttribute));
            if (isRead) info.Properties.Add(Describe(info, property));
        }
        return info;
    }

    private static JsonPropertyInfo Describe(JsonTypeInfo info, PropertyInfo property)
    {
        string name = property.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name ?? JsonNamingPolicy.CamelCase.ConvertName(property.Name);
        // Enums are declared as object because EnumWord is a JsonConverter<object>, one class for
        // all enum types.
        var described = info.CreateJsonPropertyInfo(property.PropertyType.IsEnum ? typeof(object) : property.PropertyType, name);
        described.Get = property.GetValue;
        described.Set = property.SetValue;
        if (property.PropertyType.IsEnum)
        {
            object usual = Enum.ToObject(property.PropertyType, 0);
            // The zero value is passed on as null, so that WhenWritingDefault omits it; as a boxed
            // enum it would not count as the default of object.
            described.Get = owner => property.GetValue(owner) is { } value && !value.Equals(usual) ? value : null;
            described.CustomConverter = new EnumWord(property.PropertyType);
        }
        return described;
    }

    private sealed class EnumWord(Type type) : JsonConverter<object>
    {
        public override object Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            // A token that isn't a string, such as 3, leaves the word null, which fails to parse
            // and ends in the JsonException.
            string? word = reader.TokenType == JsonTokenType.String ? reader.GetString() : null;
            return Enum.TryParse(type, word, ignoreCase: true, out object? value) ? value! : throw new JsonException($"\"{word}\" is not a valid {type.Name}.");
        }

        public override void Write(Utf8JsonWriter writer, object value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
    }
}
