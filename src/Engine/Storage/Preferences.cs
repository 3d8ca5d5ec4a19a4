using System.Globalization;
using System.Text;

namespace Vantrel.Engine;

/// <summary>
/// Small values by name. They are written to two files with the same content. Each value has its own line with a checksum, so that what
/// one file has lost can be taken from the other. Other threads may read while the game writes, since scenes are built from these values.
/// </summary>
public sealed class Preferences
{
    public const string FileName = "preferences.txt", CopyName = "preferences-1.txt";
    /// <summary>The first line has no name and counts the others, so that a file that was cut between two lines is noticed.</summary>
    private const string CountKey = "";

    private readonly StorageFolder _storage;
    private readonly SortedDictionary<string, string> _values = new(StringComparer.Ordinal);

    /// <summary>Defers writing while a group of changes is in progress.</summary>
    public bool IsHeld { get; set; }
    /// <summary>There are unsaved changes.</summary>
    public bool IsChanged { get; private set; }
    /// <summary>The file exists but could not be read. Then it is never overwritten, so nothing can be saved in this run.</summary>
    public bool IsUnread { get; private set; }
    public bool CanFlush => !IsHeld && !IsUnread;
    /// <summary>Both files were damaged, so some values may have been lost.</summary>
    public bool HasLosses { get; private set; }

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
            foreach (var (name, content) in Pack()) _storage.Write(name, content);
            return true;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The preferences can't be written: {fault.Message}");
            IsChanged = true;
            return false;
        }
    }

    /// <summary>
    /// Both files, for callers that write them themselves, in this order: only the last one makes a save current. Call <see cref="Touch"/>
    /// if that fails.
    /// </summary>
    public (string Name, byte[] Content)[] Pack()
    {
        IsChanged = false;
        var text = new StringBuilder();
        Add(CountKey, _values.Count.ToString(CultureInfo.InvariantCulture));
        foreach (var (key, value) in _values) Add(key, value);
        byte[] content = Encoding.UTF8.GetBytes(text.ToString());
        return [(CopyName, content), (FileName, content)];

        void Add(string key, string value)
        {
            string line = $"{Escape(key)}\t{Escape(value)}";
            text.Append(Checksum(line)).Append('\t').Append(line).Append('\n');
        }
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
        var first = Take(FileName);
        if (first == Condition.Whole) return;
        IsUnread = first == Condition.Locked;
        var second = Take(CopyName);
        if (first == Condition.Missing && second == Condition.Missing) return;

        if (first == Condition.Damaged) _storage.SetAside(FileName);
        if (second == Condition.Damaged) _storage.SetAside(CopyName);
        HasLosses = second != Condition.Whole;
        string rest = HasLosses ? $"Only {_values.Count} values could be recovered." : "Their copy is used.";
        Log.Warn($"The preferences are {first.ToString().ToLowerInvariant()}. {rest}");
        IsChanged = true;
    }

    private enum Condition { Whole, Missing, Damaged, Locked }

    /// <summary>Adds the values of a file that are not known yet.</summary>
    private Condition Take(string file)
    {
        byte[]? content;
        try
        {
            content = _storage.Read(file);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"\"{file}\" can't be read: {fault.Message}");
            return Condition.Locked;
        }
        if (content == null) return Condition.Missing;

        string[] lines = Encoding.UTF8.GetString(content).Split('\n');
        bool isWhole = lines.Length > 1 && lines[^1].Length == 0;        // a complete file ends with a line break
        foreach (string line in lines.AsSpan(0, lines.Length - 1))
        {
            string[] parts = line.Split('\t');
            if (parts.Length != 3 || parts[2].Length == 0 || parts[0] != Checksum($"{parts[1]}\t{parts[2]}")) isWhole = false;
            // Files of older versions have no count.
            else if (parts[1] == CountKey) isWhole &= parts[2] == (lines.Length - 2).ToString(CultureInfo.InvariantCulture);
            else _values.TryAdd(Unescape(parts[1]), Unescape(parts[2]));
        }
        return isWhole ? Condition.Whole : Condition.Damaged;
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
