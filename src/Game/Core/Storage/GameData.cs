using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Stored values that a player might be tempted to edit. Each is stored with a
/// digest; reading returns the value in any case, and whether the two match.
/// </summary>
public static class GameData
{
    public const string IntegrityKeyFormat = "{0}_integrity";

    private static Preferences Store => Host.Current.Storage.Preferences;

    public static void SetInt(string key, int value)
    {
        Store.SetInt(key, value);
        Store.SetString(Companion(key), Digest(value.ToString(CultureInfo.InvariantCulture)));
    }

    public static bool GetInt(string key, out int ret)
    {
        ret = Store.GetInt(key);
        return Agrees(key, ret.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The stored number, or the fallback if it doesn't match its digest.</summary>
    public static int GetInt(string key, int fallback = 0) => GetInt(key, out int value) ? value : fallback;

    public static void SetString(string key, string value)
    {
        Store.SetString(key, value);
        Store.SetString(Companion(key), Digest(value));
    }

    /// <summary>An empty text never matches.</summary>
    public static bool GetString(string key, out string ret)
    {
        ret = Store.GetString(key);
        return ret.Length > 0 && Agrees(key, ret);
    }

    public static void SetTime(string key, DateTimeOffset value) => SetString(key, value.ToFileTime().ToString(CultureInfo.InvariantCulture));

    /// <summary>Returns false if the value is not a valid time.</summary>
    public static bool GetTime(string key, out DateTimeOffset ret)
    {
        bool isTime = GetString(key, out string text) & long.TryParse(text, CultureInfo.InvariantCulture, out long time)
            && time >= 0 && time <= DateTime.MaxValue.ToFileTimeUtc();
        ret = isTime ? DateTimeOffset.FromFileTime(time) : default;
        return isTime;
    }

    public static bool HasKey(string key) => Store.Has(key);

    public static bool RemoveKey(string key)
    {
        if (!HasKey(key)) return false;
        Store.Delete(key);
        Store.Delete(Companion(key));
        return true;
    }

    /// <summary>Writes all preferences to disk, together with the records and coins that belong to them.</summary>
    public static bool ApplyChanges() => SaveQueue.Current.Write();

    private static string Companion(string key) => string.Format(IntegrityKeyFormat, key);
    private static bool Agrees(string key, string value) => Store.GetString(Companion(key)) == Digest(value);
    private static string Digest(string value) => Utils.Md5Sum(value + CoreSettings.Current.HashSalt + CoreSettings.Current.HashSalt);
}
