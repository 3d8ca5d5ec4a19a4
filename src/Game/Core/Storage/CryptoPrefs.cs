using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The one locked file of the game.</summary>
public static class CryptoPrefs
{
    private static readonly HostLocal<CryptoPrefsFile> s_mainFile = new(Open);

    /// <summary>Holds nothing until it is loaded.</summary>
    public static CryptoPrefsFile MainFile => s_mainFile.Value;

    private static CryptoPrefsFile Open()
    {
        var settings = CryptoPrefsSettings.GetSettingsAsset();
        var file = new CryptoPrefsFile(settings.DefaultFileName, settings.CryptographyKey);
        // A save that failed before gets a last chance.
        Host.Current.Quitting.Add(() => { if (file.Dirty) file.Save(); });
        return file;
    }
}
