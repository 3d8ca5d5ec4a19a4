using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

public sealed class NationalityDefinition
{
    private readonly Sprite? _flag;

    public string Name { get; init; } = "";
    /// <summary>The same as the id of the national team.</summary>
    [JsonPropertyName("id")] public int ID { get; init; }
    /// <summary>The list with the names of its people.</summary>
    public int NameDictionaryId { get; init; }

    [JsonPropertyName("flag")]
    public string FlagWords
    {
        get;
        init => (field, _flag) = (value, Heraldry.SmallSprite(value));
    } = "";

    [JsonIgnore] public Sprite? Flag => _flag;
}
