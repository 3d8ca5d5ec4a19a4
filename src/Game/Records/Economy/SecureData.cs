using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The purse file behind coins and energy.</summary>
internal sealed class SecureData
{
    private static readonly HostLocal<SecureData> s_instance = new(() => new());

    private readonly CryptoPrefsFile _file = CryptoPrefs.MainFile;

    private SecureData() => LoadResponse = _file.Load();

    public static SecureData Instance => s_instance.Value;

    public DataEncryptorResponse LoadResponse { get; }
    public bool LoadSuccessful => LoadResponse is DataEncryptorResponse.OK or DataEncryptorResponse.NewFile;

    public bool HasKey(string key) => _file.HasKey(key);
    public int GetInt(string key, int defaultValue = 0) => _file.Get(key, defaultValue);
    /// <summary>Written to disk at the end of the frame, or with the next save of anything else.</summary>
    public void SetInt(string key, int value) => _file.Set(key, value);
    /// <summary>There are unsaved changes.</summary>
    public bool IsDirty => _file.Dirty;
    public bool Save() => !_file.Dirty || _file.Save();

    /// <summary>Reads a value from the purse, or migrates it from where older versions stored it. Never negative: nobody should start with debts.</summary>
    public bool Find(string key, out int value)
    {
        value = Math.Max(0, GetInt(key));
        if (LoadSuccessful && HasKey(key)) return true;
        string oldName = Utils.EnergyHash(key);
        if (!GameData.GetInt(oldName, out value)) return false;
        SetInt(key, value);
        if (Save()) GameData.RemoveKey(oldName);
        return true;
    }
}
