using System.Globalization;
using System.Text;

namespace Vantrel.Engine;

/// <summary>
/// Small values by name. Each has its own line with a checksum, so that the intact lines can be recovered whatever happens to the file.
/// Other threads may read while the game writes, since scenes are built from these values.
/// </summary>
public sealed class Preferences
{
    public const string FileName = "preferences.txt";
    private readonly StorageFolder _storage;
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);
    private bool _isUnread;

    /// <summary>Defers writing while a group of changes is in progress.</summary>
    public bool IsHeld { get; set; }
    /// <summary>There are unsaved changes.</summary>
    public bool IsChanged { get; private set; }
    /// <summary>Whether changes may be written. A file that could not be read is never overwritten.</summary>
    public bool CanFlush => !IsHeld && !_isUnread;

    internal Preferences(StorageFolder storage)
    {
        _storage = storage;
        Load();
    }

    public int GetInt(string key, int fallback = 0) =>
        Find(key) is { } text && text[0] == 'i' && int.TryParse(text.AsSpan(1), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        Find(key) is { } text && text[0] == 'f' && float.TryParse(text.AsSpan(1), CultureInfo.InvariantCulture, out float value) ? value : fallback;

    public string GetString(string key, string fallback = "") =>
        Find(key) is { } text && text[0] == 's' ? text[1..] : fallback;

    public void SetInt(string key, int value) => Set(key, "i" + value.ToString(CultureInfo.InvariantCulture));
    public void SetFloat(string key, float value) => Set(key, "f" + value.ToString("R", CultureInfo.InvariantCulture));
    public void SetString(string key, string value) => Set(key, "s" + value);

    public bool Has(string key) => Find(key) != null;

    public void Delete(string key)
    {
        lock (_values) IsChanged |= _values.Remove(key);
    }

    private string? Find(string key)
    {
        lock (_values) return _values.GetValueOrDefault(key);
    }

    /// <summary>Writes all changes to disk. Returns whether that succeeded.</summary>
    public bool Flush()
    {
        if (!IsChanged) return true;
        if (!CanFlush) return false;
        try
        {
            _storage.Write(FileName, Pack());
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The preferences can't be written: {fault.Message}");
            IsChanged = true;
            return false;
        }
    }

    /// <summary>The file's content, for callers that write it themselves. Call <see cref="Touch"/> if that fails.</summary>
    public byte[] Pack()
    {
        IsChanged = false;
        var text = new StringBuilder();
        foreach (var (key, value) in _values)
        {
            string line = $"{Escape(key)}\t{Escape(value)}";
            text.Append(Checksum(line)).Append('\t').Append(line).Append('\n');
        }
        return Encoding.UTF8.GetBytes(text.ToString());
    }

    /// <summary>Marks everything to be written with the next flush.</summary>
    public void Touch() => IsChanged = true;

    private void Set(string key, string value)
    {
        if (Find(key) == value) return;
        lock (_values) _values[key] = value;
        IsChanged = true;
    }

    private void Load()
    {
        byte[]? content;
        try
        {
            content = _storage.Read(FileName);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The preferences can't be read, so nothing is kept in this run: {fault.Message}");
            _isUnread = true;
            return;
        }
        if (content == null) return;

        string text = Encoding.UTF8.GetString(content);
        string[] lines = text.Split('\n');
        int lost = lines[^1].Length > 0 ? 1 : 0;        // a complete file ends with a line break
        foreach (string line in lines.AsSpan(0, lines.Length - 1))
        {
            string[] parts = line.Split('\t');
            if (parts.Length == 3 && parts[2].Length > 0 && parts[0] == Checksum($"{parts[1]}\t{parts[2]}")) _values[Unescape(parts[1])] = Unescape(parts[2]);
            else lost++;
        }
        if (lost == 0) return;
        _storage.SetAside(FileName);
        Log.Warn($"The preferences are damaged: {_values.Count} values could be saved, {lost} lines could not.");
        IsChanged = true;
    }

    private static string Checksum(string line) => NameHash.Of(line).ToString("x8", CultureInfo.InvariantCulture);

    private static string Escape(string text) => text.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    private static string Unescape(string text)
    {
        if (!text.Contains('\\')) return text;
        var plain = new StringBuilder(text.Length);
        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\' || i + 1 == text.Length) { plain.Append(text[i]); continue; }
            plain.Append(text[++i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var other => other });
        }
        return plain.ToString();
    }
}
