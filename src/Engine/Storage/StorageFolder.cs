using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Vantrel.Engine;

/// <summary>The folder that contains all saved data. If it isn't writable, the game continues and tells the player.</summary>
public sealed class StorageFolder
{
    /// <summary>How long to retry a file locked by another program, in milliseconds.</summary>
    private const int RetryTime = 1000;
    /// <summary>Far more than any save needs, in bytes. A file that has grown beyond it is damaged, and could fill the memory.</summary>
    private const long MaxFileSize = 32 << 20;

    /// <summary>Files that can't be written to disk.</summary>
    private readonly Dictionary<string, byte[]> _memory = [];
    /// <summary>A write in progress on another thread. All file access waits for it.</summary>
    private Task _work = Task.CompletedTask;
    /// <summary>Files that another program kept locked for the whole time. They are not waited for again.</summary>
    private readonly ConcurrentDictionary<string, bool> _held = [];
    /// <summary>Files of which a damaged version was kept in this run.</summary>
    private readonly ConcurrentDictionary<string, bool> _aside = [];
    private readonly Lazy<Preferences> _preferences;
    private readonly Lazy<string> _deviceId;

    public StorageFolder(string? folder)
    {
        Folder = folder;
        _preferences = new(() => new Preferences(this));
        _deviceId = new(FindDeviceId);
        if (folder == null) return;
        try
        {
            Directory.CreateDirectory(folder);
            string probe = Path.Combine(folder, ".writable");
            File.WriteAllBytes(probe, []);
            File.Delete(probe);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            IsLasting = false;
            Log.Warn($"The data folder can't be written, so progress won't be saved: {fault.Message}");
        }
    }

    /// <summary>Null keeps everything in memory.</summary>
    public string? Folder { get; }
    /// <summary>Whether saved data will still be there after a restart.</summary>
    public bool IsLasting { get; } = true;
    public Preferences Preferences => _preferences.Value;
    /// <summary>A long random ID for this installation that never changes.</summary>
    public string DeviceId => _deviceId.Value;

    /// <summary>
    /// The content of a file, or null if there is no such file. A file that is far too large is moved out of the way and counts as empty.
    /// Throws if the file exists but still can't be read after a second of retries; other programs may lock files briefly.
    /// </summary>
    public byte[]? Read(string name)
    {
        if (_memory.TryGetValue(name, out byte[]? kept)) return kept;
        _work.Wait();
        for (long begun = Environment.TickCount64; ; Thread.Sleep(20))
        {
            try
            {
                bool isThere = Folder != null && File.Exists(PathOf(name)), isTooLarge = isThere && IsTooLarge(name);
                if (isTooLarge) SetAside(name);
                byte[]? content = isTooLarge ? [] : isThere ? File.ReadAllBytes(PathOf(name)) : null;
                _held.TryRemove(name, out _);
                return content;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                if (Environment.TickCount64 - begun < RetryTime && !_held.ContainsKey(name)) continue;
                _held[name] = true;
                throw;
            }
        }
    }

    /// <summary>When a file was last written; <see cref="DateTime.MinValue"/> if there is no such file.</summary>
    public DateTime WrittenAt(string name)
    {
        _work.Wait();
        return Folder != null && File.Exists(PathOf(name)) ? File.GetLastWriteTimeUtc(PathOf(name)) : DateTime.MinValue;
    }

    /// <summary>
    /// Replaces a file atomically, so that the old or the new one is complete even if the game is killed: writes a new file next to it,
    /// flushes that to disk and renames it. Throws if that fails.
    /// </summary>
    public void Write(string name, ReadOnlySpan<byte> content)
    {
        if (Folder == null || !IsLasting)
        {
            _memory[name] = content.ToArray();
            return;
        }
        _work.Wait();
        WriteNow(name, content);
    }

    /// <summary>
    /// Writes files on another thread, one after another. The result is true if all were written; it stops at the first failure.
    /// </summary>
    public Task<bool> WriteLater((string Name, byte[] Content)[] files)
    {
        if (Folder == null || !IsLasting)
        {
            foreach (var (name, content) in files) Write(name, content);
            return Task.FromResult(true);
        }
        _work.Wait();
        // A dedicated thread, since all pool threads may be busy for seconds.
        var work = Task.Factory.StartNew(() =>
        {
            try
            {
                foreach (var (name, content) in files) WriteNow(name, content);
                return true;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        _work = work;
        return work;
    }

    private void WriteNow(string name, ReadOnlySpan<byte> content)
    {
        string target = PathOf(name), beside = target + ".new";
        try
        {
            using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            if (Directory.Exists(target)) MoveAside(target);
            File.Move(beside, target, overwrite: true);
        }
        catch (IOException)
        {
            // On a full disk, a half-written file would use up the space that smaller files still need.
            File.Delete(beside);
            throw;
        }
    }

    /// <summary>A folder with the name of a file would make every save fail.</summary>
    private static void MoveAside(string folder)
    {
        string aside = $"{folder}.damaged";
        for (int i = 2; Path.Exists(aside); i++) aside = $"{folder}.damaged{i}";
        Directory.Move(folder, aside);
        Log.Warn($"\"{Path.GetFileName(folder)}\" is a folder; it is kept as \"{Path.GetFileName(aside)}\".");
    }

    /// <summary>A damaged version of this file was found and kept in this run.</summary>
    public bool WasSetAside(string name) => _aside.ContainsKey(name);

    /// <summary>Keeps an unusable file under another name, so that anything recoverable in it isn't overwritten.</summary>
    public void SetAside(string name, string why = "damaged")
    {
        _work.Wait();
        if (Folder == null || !IsLasting || !File.Exists(PathOf(name))) return;
        string aside = $"{name}.{why}";
        try
        {
            bool isTooLarge = IsTooLarge(name);
            for (int i = 2; Path.Exists(PathOf(aside)); i++)
            {
                // It may stay damaged through many launches; one copy is enough.
                if (!isTooLarge && HaveSameContent(PathOf(name), PathOf(aside))) return;
                aside = $"{name}.{why}{i}";
            }
            if (isTooLarge) File.Move(PathOf(name), PathOf(aside));
            else Copy(PathOf(name), PathOf(aside));
            if (why == "damaged") _aside[name] = true;
            Log.Warn($"\"{name}\" is {why}; it is kept as \"{aside}\".");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"\"{name}\" is {why} and can't be kept aside: {fault.Message}");
        }
    }

    private bool IsTooLarge(string name) => new FileInfo(PathOf(name)) is { Exists: true, Length: > MaxFileSize };

    private static void Copy(string from, string to)
    {
        try { File.Copy(from, to); }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // An unreadable file can still be moved out of the way. So can any file on a full disk, where part of a copy may have been written.
            File.Delete(to);
            File.Move(from, to);
        }
    }

    private static bool HaveSameContent(string one, string other)
    {
        try
        {
            return new FileInfo(one).Length == new FileInfo(other).Length && File.ReadAllBytes(one).AsSpan().SequenceEqual(File.ReadAllBytes(other));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private string PathOf(string name)
    {
        if (name.Length == 0 || name != Path.GetFileName(name)) throw new ArgumentException($"\"{name}\" isn't a plain file name.", nameof(name));
        return Path.Combine(Folder!, name);
    }

    private string FindDeviceId()
    {
        const string file = "device.id", key = "deviceUniqueIdentifier";
        string written = "", id = Preferences.GetString(key);
        try
        {
            written = System.Text.Encoding.ASCII.GetString(Read(file) ?? []);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The ID of this installation can't be read: {fault.Message}");
        }
        // Stored twice, since anything encrypted with it is lost without it. The preferences know when their copy is damaged.
        if (!IsId(id)) id = written;
        if (!IsId(id)) id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(20));
        try
        {
            if (written.Length > 0 && written != id) SetAside(file);
            if (written != id) Write(file, System.Text.Encoding.ASCII.GetBytes(id));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The ID of this installation can't be saved: {fault.Message}");
        }
        if (Preferences.GetString(key) != id)
        {
            Preferences.SetString(key, id);
            Preferences.Flush();
        }
        return id;

        static bool IsId(string text) => text.Length == 40 && text.All(char.IsAsciiHexDigit);
    }
}
