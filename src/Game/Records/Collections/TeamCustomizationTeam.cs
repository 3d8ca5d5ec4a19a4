using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>What the player changed about a team.</summary>
/// <param name="CaptainId">0 if the player has not chosen one.</param>
public sealed record TeamCustomizationTeam(int Id, int CaptainId = 0, string? TeamName = null, string? TeamAbbreviation = null)
{
    /// <summary>The team's full name or abbreviation was edited.</summary>
    [JsonIgnore] public bool HasName => TeamName is { Length: > 0 } || TeamAbbreviation is { Length: > 0 };
}
