namespace Vantrel.Kickvale;

/// <summary>What the player changed about a team.</summary>
/// <param name="CaptainId">0 for nobody of his own choice.</param>
public sealed record TeamCustomizationTeam(int Id, int CaptainId = 0, string? TeamName = null, string? TeamAbbreviation = null);
