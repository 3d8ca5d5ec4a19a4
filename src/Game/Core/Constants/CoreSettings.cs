namespace Vantrel.Kickvale;

/// <summary>
/// Values that belong to an edition of the game rather than to its code. Changing
/// a salt makes everything that players have saved with the old one unreadable.
/// </summary>
internal sealed record CoreSettings
{
    private static readonly Lazy<CoreSettings> s_current = new(() => ContentJson.Read<CoreSettings>("Settings/core.json"));

    public static CoreSettings Current => s_current.Value;

    /// <summary>Salt for the digests of <see cref="GameData"/>.</summary>
    public required string HashSalt { get; init; }
    public required string EnergySalt { get; init; }
    public required string UserIdSalt { get; init; }
    public required string MediationAppKey { get; init; }
    public required string BillboardAdsAuthId { get; init; }
}
