/*
 * Checks that preferences, saves and the installation id outlast restarts, failed writes and
 * damaged files. Each test has a temporary folder, and Start opens a host on it; disposing that
 * host and starting another stands for a restart, and disposal is also what writes the preferences
 * out. The tests spoil files between two hosts, then compare what the next one reads and what it
 * kept under a name with ".damaged". Preferences exist in two copies, preferences.txt and
 * preferences-1.txt, and the id in device.id as well as in the preferences.
 */
using System.Text;
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Saving;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so no case sees another's
    /// files.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("kickvale").FullName;

    /// <summary>
    /// Runs after the test method has ended and its hosts are disposed, so none of them writes into
    /// a deleted folder.
    /// </summary>
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private Host Start() => new(new HostOptions { DataFolder = _folder });

    private string PreferencesFile => Path.Combine(_folder, "preferences.txt");

    /// <summary>
    /// There is no call to Flush: leaving the method disposes the host, and that saves the values.
    /// The text has a tab, a line break, a backslash and a letter outside ASCII, which a file made
    /// of lines must escape or encode to give back unchanged.
    /// </summary>
    private void Fill()
    {
        using var host = Start();
        for (int i = 0; i < 20; i++) host.Storage.Preferences.SetInt($"number{i}", i);
        host.Storage.Preferences.SetString("text", "tab\t line\n back\\slash Ж");
        host.Storage.Preferences.SetFloat("share", 0.1f);
    }

    [Fact]
    public void Values_come_back_after_a_restart()
    {
        Fill();
        using var host = Start();
        var kept = host.Storage.Preferences;
        Assert.Equal("tab\t line\n back\\slash Ж", kept.GetString("text"));
        Assert.Equal(0.1f, kept.GetFloat("share"));
        Assert.Equal(19, kept.GetInt("number19"));
        // Asking for a number where a text is stored gives the fallback and does not throw.
        Assert.Equal(-1, kept.GetInt("text", -1));
    }

    [Fact]
    public void Values_are_written_again_after_a_failed_write()
    {
        using (var host = Start())
        {
            host.Storage.Preferences.SetInt("goals", 3);
            // A folder with the name of the temporary file makes the write fail on every platform.
            // Flush has to return false and keep the value as unsaved, or the second call would
            // have nothing to write.
            string blocked = Path.Combine(_folder, "preferences-1.txt.new");
            Directory.CreateDirectory(blocked);
            Assert.False(host.Storage.Preferences.Flush());
            Directory.Delete(blocked);
            Assert.True(host.Storage.Preferences.Flush());
        }
        using (var host = Start()) Assert.Equal(3, host.Storage.Preferences.GetInt("goals"));
    }

    /// <summary>
    /// A reader with the old file open keeps reading the old content: the file is replaced, not overwritten, so one of the two is always
    /// intact after a kill.
    /// </summary>
    [Fact]
    public void A_save_replaces_the_old_file()
    {
        var storage = new StorageFolder(_folder);
        storage.Write("save", "the old one"u8);
        // Sharing for deletion lets the file be replaced on Windows while it is open. Nothing is
        // read until ReadToEnd, after the second write, so the text comes from the file as it was
        // when opened.
        using var old = new StreamReader(new FileStream(Path.Combine(_folder, "save"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        storage.Write("save", "the new"u8);
        Assert.Equal("the old one", old.ReadToEnd());
        Assert.Equal("the new"u8, storage.Read("save")!);
    }

    [Fact]
    public void A_folder_with_the_name_of_a_save_is_moved_out_of_the_way()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "save"));
        File.WriteAllText(Path.Combine(_folder, "save", "inside"), "kept");
        var storage = new StorageFolder(_folder);
        storage.Write("save", "goals"u8);
        Assert.Equal("goals"u8, storage.Read("save")!);
        Assert.Equal("kept", File.ReadAllText(Path.Combine(_folder, "save.damaged", "inside")));
    }

    [Fact]
    public void A_damaged_file_that_stays_is_kept_aside_once()
    {
        string file = Path.Combine(_folder, "career.sav");
        using var host = Start();
        File.WriteAllText(file, "noise");
        // Setting the same content aside twice leaves one copy. Different content gets a second
        // one under another name and does not overwrite the first.
        host.Storage.SetAside("career.sav");
        host.Storage.SetAside("career.sav");
        Assert.Single(Directory.GetFiles(_folder, "*.damaged*"));
        File.WriteAllText(file, "other noise");
        host.Storage.SetAside("career.sav");
        Assert.Equal(2, Directory.GetFiles(_folder, "*.damaged*").Length);
    }

    [Theory]
    [InlineData("preferences.txt", true)]
    [InlineData("preferences.txt", false)]
    [InlineData("preferences-1.txt", true)]
    [InlineData("preferences-1.txt", false)]
    public void Either_copy_of_the_preferences_is_enough(string spoiled, bool isMissing)
    {
        Fill();
        string file = Path.Combine(_folder, spoiled);
        // Since the lines that remain are intact, checking them one by one would not reveal the
        // loss. The gap has to be noticed for the file as a whole, so that the other copy is used.
        if (isMissing) File.Delete(file);
        else File.WriteAllLines(file, File.ReadAllLines(file).Where(line => !line.Contains("number7")));       // each remaining line is intact
        // The second start shows that the first did not spread the damage when it saved. The
        // fallback is -1 because number0 really holds 0.
        for (int start = 0; start < 2; start++)
        {
            using var host = Start();
            for (int i = 0; i < 20; i++) Assert.Equal(i, host.Storage.Preferences.GetInt($"number{i}", -1));
            Assert.False(host.Storage.Preferences.HasLosses);
        }
    }

    [Fact]
    public void A_file_of_absurd_size_is_moved_aside_unread()
    {
        Fill();
        // Three times 2^30 bytes is more than one array can hold. The L matters, as 3 << 30
        // overflows an int and turns negative. The values then come from the other copy.
        using (var file = new FileStream(PreferencesFile, FileMode.Open)) file.SetLength(3L << 30);       // takes no space on the disk
        using var host = Start();
        Assert.Equal(7, host.Storage.Preferences.GetInt("number7"));
        Assert.Equal(3L << 30, new FileInfo(PreferencesFile + ".damaged").Length);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("noise")]
    [InlineData("flipped")]
    public void Without_a_copy_a_damaged_file_gives_what_can_be_saved_and_is_kept(string damage)
    {
        Fill();
        File.Delete(Path.Combine(_folder, "preferences-1.txt"));
        byte[] file = File.ReadAllBytes(PreferencesFile);
        if (damage == "cut") file = file[..(file.Length / 2)];
        else if (damage == "noise") new Random(3).NextBytes(file.AsSpan(file.Length / 2));
        else file[Encoding.UTF8.GetString(file).IndexOf("i7", StringComparison.Ordinal) + 1] = (byte)'8';
        File.WriteAllBytes(PreferencesFile, file);

        using var host = Start();
        var kept = host.Storage.Preferences;
        Assert.Equal(1, kept.GetInt("number1"));
        // Either the true value or none is acceptable, but never the altered 8. HasLosses must be
        // set in all three cases, as no second copy can fill the gap.
        Assert.Contains(kept.GetInt("number7", -1), (int[])[7, -1]);
        Assert.True(kept.HasLosses);
        // The damaged file is kept byte for byte, although the host goes on with what it could
        // save.
        Assert.Equal(file, File.ReadAllBytes(PreferencesFile + ".damaged"));
    }

    [Fact]
    public void The_installation_id_survives_the_loss_of_either_copy()
    {
        string id;
        using (var host = Start()) id = host.Storage.DeviceId;
        Assert.Equal(40, id.Length);
        string file = Path.Combine(_folder, "device.id");
        File.WriteAllText(file, (id[0] == 'a' ? 'b' : 'a') + id[1..]);         // a flipped bit results in another valid id
        using (var host = Start()) Assert.Equal(id, host.Storage.DeviceId);
        Assert.True(File.Exists(file + ".damaged"));
        // The next start has to take the id from the preferences and write device.id again.
        // Otherwise the last start, with both preferences files gone, would find no id at all.
        File.Delete(file);
        using (var host = Start()) Assert.Equal(id, host.Storage.DeviceId);
        File.Delete(PreferencesFile);
        File.Delete(Path.Combine(_folder, "preferences-1.txt"));
        using (var host = Start()) Assert.Equal(id, host.Storage.DeviceId);
    }

    [Fact]
    public void A_folder_that_can_not_be_written_keeps_the_game_running()
    {
        string taken = Path.Combine(_folder, "file");
        File.WriteAllText(taken, "");
        var lines = new List<LogLine>();
        // A folder cannot be created below a regular file, so nothing can reach the disk. Saves
        // are then kept in memory: Write does not throw, Read returns the data, and IsLasting and
        // a log line tell that it will not last.
        using var host = new Host(new HostOptions { DataFolder = Path.Combine(taken, "below"), Log = lines.Add });
        host.Storage.Write("a.save", [1, 2]);
        Assert.Equal([1, 2], host.Storage.Read("a.save")!);
        Assert.False(host.Storage.IsLasting);
        Assert.Contains(lines, l => l.Text.Contains("won't be saved", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("../a")]
    [InlineData("")]
    [InlineData("a/b")]
    public void Only_plain_file_names_are_accepted(string name)
    {
        using var host = Start();
        // Assert.Throws wants exactly this type; a class derived from ArgumentException would fail
        // the test.
        Assert.Throws<ArgumentException>(() => host.Storage.Write(name, [1]));
    }

    [Fact]
    public void A_missing_game_file_is_named_and_a_failed_load_still_calls_back()
    {
        using var host = new Host();
        Exception? told = null;
        // The loader throws, yet the callback still runs, with the fault as its second argument
        // and by the end of the next frame. If it did not run, told would stay null and the last
        // check would fail.
        host.Assets.Load(() => Content.ReadText("Databases/no_such.json"), (_, fault) => told = fault);
        host.Frame();
        Assert.Contains("content/Databases/no_such.json", told?.Message);
    }
}
