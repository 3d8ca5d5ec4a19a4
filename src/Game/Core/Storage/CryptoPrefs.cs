using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The game's only encrypted file.</summary>
public static class CryptoPrefs
{
    private static readonly HostLocal<CryptoPrefsFile> s_mainFile = new(Open);

    /// <summary>Empty until it is loaded.</summary>
    public static CryptoPrefsFile MainFile => s_mainFile.Value;

    private static CryptoPrefsFile Open()
    {
        var settings = CryptoPrefsSettings.GetSettingsAsset();
        return new(settings.DefaultFileName, settings.CryptographyKey);
    }
}
