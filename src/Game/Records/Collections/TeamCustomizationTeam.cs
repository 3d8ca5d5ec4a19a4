using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>What the player changed about a team.</summary>
/// <param name="CaptainId">0 for nobody of his own choice.</param>
public sealed record TeamCustomizationTeam(int Id, int CaptainId = 0, string? TeamName = null, string? TeamAbbreviation = null)
{
    /// <summary>It is called something else, in full or in its three letters.</summary>
    [JsonIgnore] public bool HasName => TeamName is { Length: > 0 } || TeamAbbreviation is { Length: > 0 };
}
