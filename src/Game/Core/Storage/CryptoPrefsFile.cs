/*
 * Keeps the records in a dictionary and turns them into file bytes only for saving. The setters
 * pack a value with DataForm, replace the record of that name and ask Slots for a save, for which
 * ToBytes supplies the bytes. Load gives Slots a callback that puts a file through Read and
 * FromBytes, and a file that parses to its end replaces the dictionary. The getters look only in
 * memory, so before Load they know just what has been set since.
 */
using System.Text;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Typed values by name, stored in one encrypted file: a header of 25 bytes, then all records. It contains the player's purse.</summary>
public sealed class CryptoPrefsFile(string fileName, string encryptionKey)
{
    public const string FILE_EXTENSION = "cpt";
    public const int VERSION_NUMBER = 1;

    /// <summary>
    /// The mark fills bytes 0 to 4, the version starts at 5, the place of the records at 9, the
    /// time at 13 and the encryption flag at 21, which makes 25. ToBytes writes in this order and
    /// FromBytes reads at these places, so they must change together.
    /// </summary>
    private const int HeaderLength = 25, BlockPlace = 9, EncryptionPlace = 21, Unlocked = 0, Locked = 1;
    private static readonly byte[] s_mark = "ZVBCP"u8.ToArray();

    private Dictionary<string, DataRecord> _records = [];

    /// <summary>
    /// Created on first use, because a field initializer can't refer to the instance method
    /// ToBytes.
    /// </summary>
    private SaveSlots Slots => field ??= new(fileName, FILE_EXTENSION, Core.CryptoPrefsSaveIndexKey, ToBytes);

    /// <summary>Whether there are unsaved changes.</summary>
    public bool Dirty => Slots.IsDirty;

    /// <summary>
    /// Ignores the type, so a key can exist while a getter for another type still returns its
    /// default.
    /// </summary>
    public bool HasKey(string key) => _records.ContainsKey(key);

    // All changes in a frame are written together when it ends.

    public void DeleteKey(string key)
    {
        if (_records.Remove(key)) Slots.SaveSoon();
    }

    public void DeleteAll()
    {
        _records.Clear();
        Slots.SaveSoon();
    }

    // A record of another type is never converted; the default is returned instead.

    public T Get<T>(string key, T defaultValue = default) where T : unmanaged =>
        Find(key, DataForm.Of<T>()) is { HasValue: true } record ? DataForm.Unpack(record.Payload, defaultValue) : defaultValue;

    /// <summary>
    /// Adding 1 to the type of a single value gives that of its array. The default also replaces an
    /// array whose floats don't fill whole values.
    /// </summary>
    public T[]? GetArray<T>(string key, T[]? defaultValue = null) where T : unmanaged =>
        Find(key, DataForm.Of<T>() + 1) is { HasValue: true } record ? DataForm.UnpackArray<T>(record.Payload) ?? defaultValue : defaultValue;

    public string GetString(string key, string defaultValue = "") =>
        Find(key, DataType.String) is { HasValue: true } record ? DataForm.UnpackText(record.Payload) : defaultValue;

    public string[]? GetStringArray(string key, string[]? defaultValue = null) =>
        Find(key, DataType.StringArray) is { HasValue: true } record ? DataForm.UnpackTexts(record.Payload) : defaultValue;

    public void Set<T>(string key, T value) where T : unmanaged => Put(new(DataForm.Of<T>(), key, DataForm.Pack(value)));
    public void SetArray<T>(string key, T[] values) where T : unmanaged => Put(new(DataForm.Of<T>() + 1, key, DataForm.PackArray<T>(values)));
    public void SetString(string key, string value) => Put(new(DataType.String, key, DataForm.PackText(value)));
    public void SetStringArray(string key, string[] values) => Put(new(DataType.StringArray, key, DataForm.PackTexts(values)));

    /// <summary>Reads the newest readable file.</summary>
    public DataEncryptorResponse Load()
    {
        var result = DataEncryptorResponse.NewFile;
        Slots.Load(file =>
        {
            var response = Read(file);
            // The first answer other than NewFile stays until a file is readable. A damaged file
            // followed by a good one gives OK; followed by a missing one, it remains damaged.
            if (result == DataEncryptorResponse.NewFile || response is DataEncryptorResponse.OK or DataEncryptorResponse.Unknown) result = response;
            return response switch
            {
                DataEncryptorResponse.OK or DataEncryptorResponse.Unknown => SlotState.Good,
                DataEncryptorResponse.NewFile => SlotState.Missing,
                DataEncryptorResponse.FileNotFound => SlotState.Locked,
                _ => SlotState.Damaged,
            };
        });
        return result;
    }

    /// <summary>Writes immediately.</summary>
    public bool Save() => Slots.Save();

    private DataRecord? Find(string key, DataType type) => _records.TryGetValue(key, out var record) && record.Type == type ? record : null;

    /// <summary>
    /// A name has one record whatever its type: storing a text under the name of an int removes the
    /// int.
    /// </summary>
    private void Put(DataRecord record)
    {
        _records[record.Name] = record;
        Slots.SaveSoon();
    }

    /// <summary>
    /// Turns exceptions into answers, so that Load can tell damage from a file that is only
    /// inaccessible now and may be intact.
    /// </summary>
    private DataEncryptorResponse Read(string file)
    {
        try
        {
            if (Host.Current.Storage.Read(file) is not { } data) return DataEncryptorResponse.NewFile;
            return FromBytes(data);
        }
        catch (InvalidDataException fault)
        {
            Log.Warn($"\"{file}\" can't be understood: {fault.Message}");
            return DataEncryptorResponse.UnknownException;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"\"{file}\" can't be read: {fault.Message}");
            return DataEncryptorResponse.FileNotFound;
        }
    }

    private DataEncryptorResponse FromBytes(byte[] data)
    {
        if (data.Length < HeaderLength) throw new InvalidDataException("Invalid file size.");
        int place = BitConverter.ToInt32(data, BlockPlace);
        if (!data.AsSpan().StartsWith(s_mark) || place < HeaderLength || place > data.Length) throw new InvalidDataException("Invalid file header.");

        bool locked = BitConverter.ToInt32(data, EncryptionPlace) == Locked;
        // The flag in the file decides, not the current key, so a file written without encryption
        // stays readable after a key is introduced.
        byte[]? block = locked ? DataEncryptor.DecryptBytes(encryptionKey, data.AsSpan(place)) : data[place..];
        if (block == null) return DataEncryptorResponse.CryptoException;

        var records = new Dictionary<string, DataRecord>();
        // No number of records is stored. Each call cuts one record off the front, and the block
        // must end exactly where a record does; an empty block is a valid, empty purse.
        for (ReadOnlySpan<byte> rest = block; rest.Length > 0;)
        {
            var record = DataRecord.Read(ref rest);
            if (!records.TryAdd(record.Name, record)) throw new InvalidDataException($"\"{record.Name}\" appears twice.");
        }
        // Replaced only after the last record was read, so a file that fails halfway leaves the
        // values in memory as they were.
        _records = records;
        return locked ? DataEncryptorResponse.OK : DataEncryptorResponse.Unknown;
    }

    private byte[] ToBytes()
    {
        var records = new MemoryStream();
        using (var writer = new BinaryWriter(records, Encoding.UTF8, leaveOpen: true))
        {
            foreach (var record in _records.Values) record.Write(writer);
        }
        // An empty key means that the records are written as they are.
        bool locked = encryptionKey.Length > 0;

        var file = new MemoryStream();
        using (var writer = new BinaryWriter(file))
        {
            writer.Write(s_mark);
            writer.Write(VERSION_NUMBER);
            writer.Write(HeaderLength);
            writer.Write(Time.Local.DateTime.Ticks);
            writer.Write(locked ? Locked : Unlocked);
            writer.Write(locked ? DataEncryptor.EncryptBytes(encryptionKey, records.ToArray()) : records.ToArray());
        }
        // The writer has closed the stream by now, but a MemoryStream still gives out its bytes.
        return file.ToArray();
    }
}
