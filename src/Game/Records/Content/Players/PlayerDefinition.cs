using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A footballer.</summary>
public sealed record PlayerDefinition
{
    [JsonPropertyName("id")] public int ID { get; init; }
    public int FaceId { get; init; }
    public PlayerDefinitionName? DefName { get; init; }
    /// <summary>In metres.</summary>
    public float Height { get; init; } = 1.8f;
    /// <summary>-1 slim, 1 strong.</summary>
    public float Build { get; init; }

    [JsonIgnore] public string FirstName => DefName?.FirstName ?? "";
    [JsonIgnore] public string LastName => DefName?.LastName ?? "";
    /// <summary>The id of his national team, 0 if unknown.</summary>
    [JsonIgnore] public int Nationality => DefName?.Nationality ?? 0;
}
