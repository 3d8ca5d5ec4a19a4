using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's purse as his coins and his energy see it.</summary>
public sealed class SecureData
{
    private static readonly HostLocal<SecureData> s_instance = new(() => new());

    private readonly CryptoPrefsFile _file = CryptoPrefs.MainFile;

    private SecureData() => LoadResponse = _file.Load();

    public static SecureData Instance => s_instance.Value;

    public DataEncryptorResponse LoadResponse { get; }
    public bool LoadSuccessful => LoadResponse is DataEncryptorResponse.OK or DataEncryptorResponse.NewFile;

    public bool HasKey(string key) => _file.HasKey(key);
    public int GetInt(string key, int defaultValue = 0) => _file.Get(key, defaultValue);
    /// <summary>Reaches the disk when the frame ends, or with the next save of anything.</summary>
    public void SetInt(string key, int value) => _file.Set(key, value);
    /// <summary>Not all of it lies on the disk yet.</summary>
    public bool IsDirty => _file.Dirty;
    public bool Save() => !_file.Dirty || _file.Save();

    /// <summary>Finds a value in the purse, or where older versions kept it, and then brings it here.</summary>
    public bool Find(string key, out int value)
    {
        value = GetInt(key);
        if (LoadSuccessful && HasKey(key)) return true;
        string oldName = Utils.EnergyHash(key);
        if (!GameData.GetInt(oldName, out value)) return false;
        SetInt(key, value);
        if (Save()) GameData.RemoveKey(oldName);
        return true;
    }
}
