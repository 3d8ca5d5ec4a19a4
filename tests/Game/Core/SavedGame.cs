using System.Text;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>A data folder on which the game can be started repeatedly, with a clock the test controls.</summary>
public sealed class SavedGame : TimeProvider, IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("kickvale").FullName;
    public DateTimeOffset Now { get; set; } = new(2030, 5, 4, 18, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;
    public override TimeZoneInfo LocalTimeZone => Zone;

    /// <summary>Starts a run. By default only the splash scene is registered.</summary>
    public Host Start(SceneCatalogue? scenes = null) => new(new HostOptions
    {
        DataFolder = Folder,
        Calendar = this,
        Scenes = scenes ?? new SceneCatalogue().Add(Core.SceneLoader, "loader", Bootstrap.Create).Add(Core.SceneSplash, "splash", SplashScene.Create),
        Seed = 1,
    });

    /// <summary>In the current run, completes the basics career, which opens the menu.</summary>
    /// <param name="told">Hints to mark as read.</param>
    public static void FinishBasics(params string[] told)
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.Create();
        career.Save!.Progress[Database.Trophies.GetTrophyById(Core.LastBasicsTrophyId)!.CareerId] = new() { Open = true, Completed = true, Seen = true };
        foreach (string note in told) GameData.SetInt(note, 1);
    }

    /// <summary>A snapshot of the folder for another run. Another thread may be writing, so it is read until two reads are identical.</summary>
    public SavedGame Copy()
    {
        var seen = Look();
        for (var again = Look(); !Same(seen, again); again = Look()) seen = again;
        var copy = new SavedGame { Now = Now };
        foreach (var (name, content) in seen!) File.WriteAllBytes(copy.PathOf(name), content);
        return copy;

        static bool Same(List<(string Name, byte[] Content)>? one, List<(string Name, byte[] Content)>? other) =>
            one != null && other != null && one.Count == other.Count
                && one.Zip(other).All(static pair => pair.First.Name == pair.Second.Name && pair.First.Content.AsSpan().SequenceEqual(pair.Second.Content));

        List<(string Name, byte[] Content)>? Look()
        {
            try { return [.. Directory.GetFiles(Folder).Order().Select(static file => (Path.GetFileName(file), File.ReadAllBytes(file)))]; }
            catch (IOException) { return null; }
        }
    }

    public string PathOf(string file) => Path.Combine(Folder, file);
    public bool Has(string file) => File.Exists(PathOf(file));

    /// <summary>Damages a file the way disks and people do.</summary>
    public void Spoil(string file, string how)
    {
        byte[] content = File.ReadAllBytes(PathOf(file));
        switch (how)
        {
            case "cut": content = content[..(content.Length / 2)]; break;
            case "empty": content = []; break;
            // Still readable, but with different content.
            case "lie":
                content = Encoding.ASCII.GetBytes(Convert.ToBase64String(Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(Convert.FromBase64String(Encoding.ASCII.GetString(content)))
                .Replace("\"goals\":", "\"goals\":1")))); break;
            case "noise": new Random(7).NextBytes(content); break;
            case "missing": File.Delete(PathOf(file)); return;
        }
        File.WriteAllBytes(PathOf(file), content);
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
