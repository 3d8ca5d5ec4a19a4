using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Vantrel.Engine;

/// <summary>The one folder in which everything saved lives. Where it can't be written the game runs on, and says so.</summary>
public sealed class StorageFolder
{
    /// <summary>For how many milliseconds a file that another program holds is tried again.</summary>
    private const int Patience = 1000;

    /// <summary>What could not be written; nothing where a file has been deleted.</summary>
    private readonly Dictionary<string, byte[]?> _memory = [];
    /// <summary>What another thread writes. Everybody else waits for it before he looks at a file.</summary>
    private Task _work = Task.CompletedTask;
    /// <summary>Files that another program held all the time. Nobody waits for them again.</summary>
    private readonly ConcurrentDictionary<string, bool> _held = [];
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
            Log.Warn($"The data folder can't be written, so progress is not kept: {fault.Message}");
        }
    }

    /// <summary>None keeps everything in memory.</summary>
    public string? Folder { get; }
    /// <summary>What is written will still be there after a restart.</summary>
    public bool IsLasting { get; } = true;
    public Preferences Preferences => _preferences.Value;
    /// <summary>A long random name for this installation that stays the same.</summary>
    public string DeviceId => _deviceId.Value;

    public bool Exists(string name) => _memory.TryGetValue(name, out byte[]? kept) ? kept != null : WrittenAt(name) > DateTime.MinValue;

    /// <summary>
    /// The content of a file, or none if there is no such file. Throws where there is one that can't be read, also not a second
    /// later: other programs look into files for a moment.
    /// </summary>
    public byte[]? Read(string name)
    {
        if (_memory.TryGetValue(name, out byte[]? kept)) return kept;
        _work.Wait();
        for (long begun = Environment.TickCount64; ; Thread.Sleep(20))
        {
            try
            {
                byte[]? content = Folder != null && File.Exists(PathOf(name)) ? File.ReadAllBytes(PathOf(name)) : null;
                _held.TryRemove(name, out _);
                return content;
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                if (Environment.TickCount64 - begun < Patience && !_held.ContainsKey(name)) continue;
                _held[name] = true;
                throw;
            }
        }
    }

    /// <summary>When a file was last written; the beginning of time if there is no such file.</summary>
    public DateTime WrittenAt(string name)
    {
        _work.Wait();
        return Folder != null && File.Exists(PathOf(name)) ? File.GetLastWriteTimeUtc(PathOf(name)) : DateTime.MinValue;
    }

    /// <summary>
    /// Replaces a file so that a kill at any moment leaves the old or the new one whole: it is written beside its target,
    /// brought to the disk and renamed over it. Throws where that fails.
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

    /// <summary>Has another thread write files, one after the other. The answer tells whether all are there; the first that fails is the last.</summary>
    public Task<bool> WriteLater((string Name, byte[] Content)[] files)
    {
        if (Folder == null || !IsLasting)
        {
            foreach (var (name, content) in files) Write(name, content);
            return Task.FromResult(true);
        }
        _work.Wait();
        // A thread of its own, since those of the pool may all be busy for seconds.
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
            File.Move(beside, target, overwrite: true);
        }
        catch (IOException)
        {
            // On a full disk the half of it would take the room that smaller files still have.
            File.Delete(beside);
            throw;
        }
    }

    public void Delete(string name)
    {
        _work.Wait();
        if (Folder == null || !IsLasting) _memory[name] = null;
        else File.Delete(PathOf(name));
    }

    /// <summary>Keeps a file that can't be used under another name, so that nothing is written over what may still be saved of it.</summary>
    public void SetAside(string name, string why = "damaged")
    {
        _work.Wait();
        if (Folder == null || !IsLasting || !File.Exists(PathOf(name))) return;
        string aside = $"{name}.{why}";
        try
        {
            for (int i = 2; File.Exists(PathOf(aside)); i++)
            {
                // It may lie there unmended for many a start; once is enough.
                if (HaveSameContent(PathOf(name), PathOf(aside))) return;
                aside = $"{name}.{why}{i}";
            }
            try { File.Copy(PathOf(name), PathOf(aside)); }
            // What can't be read can still be moved out of the way.
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException) { File.Move(PathOf(name), PathOf(aside)); }
            Log.Warn($"\"{name}\" is {why}; it is kept as \"{aside}\".");
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"\"{name}\" is {why} and can't be kept aside: {fault.Message}");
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
        if (name.Length == 0 || name != Path.GetFileName(name)) throw new ArgumentException($"\"{name}\" is no plain file name.", nameof(name));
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
            Log.Warn($"The name of this installation can't be read: {fault.Message}");
        }
        // It stands twice, since losing it loses what is locked with it. The preferences know when theirs is damaged.
        if (!IsId(id)) id = written;
        if (!IsId(id)) id = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(20));
        try
        {
            if (written != id) Write(file, System.Text.Encoding.ASCII.GetBytes(id));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The name of this installation can't be kept: {fault.Message}");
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
