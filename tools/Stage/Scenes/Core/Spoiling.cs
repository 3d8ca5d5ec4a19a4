/*
 * Tests how saved games survive damage, all within Build; the object it returns is empty and one
 * frame is enough. The files are held in memory, and Look writes them to a temporary folder,
 * starts a host on it and returns each record as text. Build first collects the texts that are
 * acceptable, then flips bits and compares. LosePreferences and MissCount follow with the unharmed
 * files and stricter rules: there, no older state is accepted.
 */
using System.Globalization;
using System.Reflection;
using System.Text.Json;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Core;

/// <summary>
/// Changes single bytes in copies of a data folder and checks how the game reacts: "run spoiling --data DIR --set times=2000". It may fall
/// back to the previous save, but must never read anything that was not saved. Losing "preferences.txt" must change nothing, and NaN must
/// cost only the record that contains it. Without a folder it uses a career that has just begun.
/// </summary>
public sealed class Spoiling : IStageScene
{
    /// <summary>
    /// Found by reflection, so a new record type is tested without being listed here. It needs a
    /// public property "Save", which Look and MissCount read by name.
    /// </summary>
    private static readonly Type[] s_records = typeof(CareerProgress).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsAssignableTo(typeof(IGameModeProgressNoKit))).ToArray();
    /// <summary>
    /// The open generic method; MakeGenericMethod closes it for each record type, which is known
    /// only at run time.
    /// </summary>
    private static readonly MethodInfo s_get = typeof(ProgressManager).GetMethod(nameof(ProgressManager.Get))!;

    public string Name => "spoiling";
    public int RunFrames => 1;

    public GameObject Build(StageOptions options)
    {
        var files = options.Data is { } folder ? FilesOf(folder) : BeginCareer();
        // The same seed gives the same choices, so a failure can be repeated with the same files.
        var chance = new Random(options.Seed);
        // For each record, the texts that count as right. It starts with what the undamaged files
        // give.
        var known = Look(files).ToDictionary(pair => pair.Key, pair => new HashSet<string> { pair.Value });
        // What is read if a file is missing.
        foreach (string file in files.Keys)
        {
            // Leaving out one file at a time shows what the game falls back to, and that is
            // accepted too. Each Look starts a host, so this costs one start per file.
            foreach (var (record, content) in Look(files.Where(other => other.Key != file))) known[record].Add(content);
        }
        int times = (int)options.Get("times", 20), lost = 0;
        for (int i = 0; i < times; i++)
        {
            string file = files.Keys.ElementAt(chance.Next(files.Count));
            byte[] good = files[file], spoiled = (byte[])good.Clone();
            int at = chance.Next(good.Length);
            // Flips one of the eight bits, so the byte is sure to differ: 65 with bit 1 flipped is
            // 65 ^ 2 = 67.
            spoiled[at] ^= (byte)(1 << chance.Next(8));
            files[file] = spoiled;
            foreach (var (record, content) in Look(files))
            {
                if (known[record].Contains(content)) continue;
                // Counts records, not bytes: one bad byte can spoil several.
                lost++;
                Log.Error($"{record} is read wrongly when byte {at} of \"{file}\" is {spoiled[at]} instead of {good[at]}: {content[..Math.Min(content.Length, 200)]}");
            }
            // Puts the good bytes back, so that only one byte is wrong in each round and the later
            // tests get whole files.
            files[file] = good;
        }
        Console.WriteLine($"{times} bytes spoiled, {lost} times something wrong was read");
        LosePreferences(files);
        MissCount(files);
        return new("spoiling");
    }

    /// <summary>
    /// Compares with the undamaged state only, unlike the loop in Build. The files must include the
    /// preferences, or the lookup below throws.
    /// </summary>
    private static void LosePreferences(Dictionary<string, byte[]> files)
    {
        var whole = Look(files);
        byte[] good = files[Preferences.FileName];
        int lost = 0;
        // The four ways: no file, an empty one, the first half, and zeros at full length.
        foreach (byte[]? content in (byte[]?[])[null, [], good[..(good.Length / 2)], new byte[good.Length]])
        {
            var spoiled = files.Where(file => file.Key != Preferences.FileName);
            if (content != null) spoiled = spoiled.Append(new(Preferences.FileName, content));
            foreach (var (record, text) in Look(spoiled))
            {
                if (text == whole[record]) continue;
                lost++;
                Log.Error($"{record} is different when \"{Preferences.FileName}\" has {content?.Length.ToString(CultureInfo.InvariantCulture) ?? "no"} bytes: {text[..Math.Min(text.Length, 200)]}");
            }
        }
        Console.WriteLine($"preferences lost in 4 ways, {lost} records changed");
    }

    /// <summary>Puts NaN and infinity into one number of each record, earns a coin, and starts again.</summary>
    private static void MissCount(Dictionary<string, byte[]> files)
    {
        var whole = Look(files);
        int tried = 0, lost = 0;
        foreach (var type in s_records)
        {
            foreach (float value in (float[])[float.NaN, float.PositiveInfinity])
            {
                bool isThere = false;
                // Changes the record in one host, closes it, and reads the folder with a second
                // one. The comparison therefore sees what reached the disk, not what was still in
                // memory.
                var after = InFolder(folder =>
                {
                    foreach (var (name, content) in files) File.WriteAllBytes(Path.Combine(folder, name), content);
                    using (new Host(new HostOptions { DataFolder = folder, Calendar = Host.Current.Calendar }))
                    {
                        var record = (IGameModeProgressNoKit)s_get.MakeGenericMethod(type).Invoke(ProgressManager.Instance, null)!;
                        // False if the record has no number to spoil. Nothing is saved then, and
                        // the result is skipped below.
                        if (isThere = Spoil(type.GetProperty("Save")!.GetValue(record), value))
                        {
                            // Held open over both changes, so the coin and the spoiled record
                            // belong together. It is disposed at the end of this block, before the
                            // host.
                            using var together = ProgressManager.Instance.Together();
                            Currency.Instance.UpdateByValue(1);
                            record.SaveProgress();
                        }
                    }
                    return Look(FilesOf(folder));
                });
                if (!isThere) continue;
                tried++;
                foreach (var (record, text) in after)
                {
                    // The coin must have been kept, so 250 has to read 251. The rest must be as
                    // before, including the spoiled record, which may lose just this change.
                    if (text == (record == "coins" ? $"{int.Parse(whole[record], CultureInfo.InvariantCulture) + 1}" : whole[record])) continue;
                    lost++;
                    Log.Error($"{record} is different after {value} in {type.Name}: {text[..Math.Min(text.Length, 200)]}");
                }
            }
        }
        Console.WriteLine($"{tried} records with NaN or infinity, {lost} times more than the record's last change was lost");
    }

    /// <summary>Changes the first floating-point number in a record. Returns whether there is one.</summary>
    private static bool Spoil(object? part, float value)
    {
        // Ends the recursion. A bare float in a list ends here as well, since only properties of
        // type float are changed.
        if (part is null or string || part.GetType().IsPrimitive) return false;
        // Must come before the test for lists: a dictionary would be listed as key and value
        // pairs, whose properties cannot be written and would be passed over.
        if (part is System.Collections.IDictionary map) return map.Values.Cast<object?>().Any(item => Spoil(item, value));
        // Any stops at the first success, so one number is changed and the rest stay as they are.
        if (part is System.Collections.IEnumerable list) return list.Cast<object?>().Any(item => Spoil(item, value));
        // Indexers are left out because GetValue without an index would throw.
        foreach (var property in part.GetType().GetProperties()
            .Where(property => property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0))
        {
            if (property.PropertyType == typeof(float))
            {
                property.SetValue(part, value);
                return true;
            }
            if (Spoil(property.GetValue(part), value)) return true;
        }
        return false;
    }

    private static Dictionary<string, byte[]> FilesOf(string folder) =>
        Directory.GetFiles(folder).ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);

    private static Dictionary<string, byte[]> BeginCareer() => InFolder(folder =>
    {
        using (new Host(new HostOptions { DataFolder = folder }))
        {
            var career = ProgressManager.Instance.Get<CareerProgress>();
            career.Create();
            career.SaveProgress();
            ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
            ProgressManager.Instance.Get<RealCareerSchedule>().BeginCareer();
            // Each record needs its second file, as after some play.
            ProgressManager.Instance.Get<AchievementProgress>().SaveProgress();
            ProgressManager.Instance.Get<RealCareerSchedule>().SaveProgress();
            ProgressManager.Instance.Get<RealCareerProgress>().SaveProgress();
            Currency.Instance.UpdateByValue(100);
            career.SetCurrentKit(KitType.Away, 0, doSave: true);
        }
        // Read after the host is disposed, so that what it writes on closing is included.
        return FilesOf(folder);
    });

    /// <summary>
    /// Deletes the folder even if the job throws. The job must return data that no longer needs the
    /// folder, such as files already read.
    /// </summary>
    private static T InFolder<T>(Func<string, T> job)
    {
        string folder = Directory.CreateTempSubdirectory("kickvale").FullName;
        try { return job(folder); }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>What a game started with these files reads.</summary>
    private static Dictionary<string, string> Look(IEnumerable<KeyValuePair<string, byte[]>> files) => InFolder(folder =>
    {
        foreach (var (name, content) in files) File.WriteAllBytes(Path.Combine(folder, name), content);
        // Takes over the calendar of the running host, so that the looks being compared share one.
        // It is disposed before InFolder deletes the folder.
        using var host = new Host(new HostOptions { DataFolder = folder, Calendar = Host.Current.Calendar });
        var found = s_records.ToDictionary(type => type.Name, type =>
        {
            object record = s_get.MakeGenericMethod(type).Invoke(ProgressManager.Instance, null)!;
            // Records are compared as JSON text, so any difference in a serialized value counts.
            return JsonSerializer.Serialize(type.GetProperty("Save")!.GetValue(record), SaveJson.Options);
        });
        found["coins"] = $"{Currency.Instance.Coins}";
        found["energy"] = $"{Energy.Instance.EnergyCount}";
        // Faults are logged but not counted; a test fails only by what was read.
        foreach (var fault in host.Faults) Log.Error(fault.ToString());
        return found;
    });
}
