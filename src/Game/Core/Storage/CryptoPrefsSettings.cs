namespace Vantrel.Kickvale;

/// <summary>Where the purse is stored, and the key that encrypts it.</summary>
internal sealed record CryptoPrefsSettings
{
    private static readonly Lazy<CryptoPrefsSettings> s_asset = new(() => ContentJson.Read<CryptoPrefsSettings>("Settings/CryptoPrefsSettings.json"));

    public required string DefaultFileName { get; init; }
    public required string CryptographyKey { get; init; }

    public static CryptoPrefsSettings GetSettingsAsset() => s_asset.Value;
}
