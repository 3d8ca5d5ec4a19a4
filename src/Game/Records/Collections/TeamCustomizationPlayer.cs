namespace Vantrel.Kickvale;

/// <summary>How the player renamed a footballer.</summary>
public sealed record TeamCustomizationPlayer(int Id, string FirstName, string LastName, int JerseyNumber, int TeamId);
