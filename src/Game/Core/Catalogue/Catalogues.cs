using System.Reflection;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// All catalogues together. They are read once for the whole program and shared by everybody, so nobody may change them.
/// A new catalogue needs a line here and one in <see cref="Database"/>.
/// </summary>
public sealed record Catalogues
{
    private static readonly Lazy<Catalogues> s_shipped = new(Load);

    [Asset("career")] public CareerDatabase Career { get; init; } = new();
    [Asset("dailyChallenges")] public DailyChallengeDatabase DailyChallenges { get; init; } = new();
    [Asset("copaLevels2020")] public CopaDatabase Copa { get; init; } = new();
    [Asset("LocLevels")] public LoCDatabase LoC { get; init; } = new();
    [Asset("euroLevels")] public EuroDatabase Euro { get; init; } = new();
    [Asset("qatarLevels")] public QatarDatabase Qatar { get; init; } = new();

    /// <summary>What the game brings along.</summary>
    public static Catalogues Shipped => s_shipped.Value;

    /// <summary>Where a file can't be read its catalogue stays empty, and the log says why.</summary>
    private static Catalogues Load()
    {
        var all = new Catalogues();
        var reads = typeof(Catalogues).GetProperties()
            .Where(entry => entry.IsDefined(typeof(AssetAttribute)))
            .Select(entry => (entry, Read: Host.Current.Work(() => Read(entry))))
            .ToArray();
        foreach (var (entry, read) in reads)
        {
            if (read.GetAwaiter().GetResult() is { } catalogue) entry.SetValue(all, catalogue);
        }
        return all;
    }

    private static object? Read(PropertyInfo entry)
    {
        string path = string.Format(Core.DatabasesPathFormat, entry.GetCustomAttribute<AssetAttribute>()!.Name) + ".json";
        try
        {
            return ContentJson.Read(path, entry.PropertyType);
        }
        catch (FileNotFoundException missing)
        {
            Log.Warn(missing.Message);
        }
        catch (InvalidDataException spoiled)
        {
            Log.Error("A catalogue stays empty.", spoiled);
        }
        return null;
    }
}
