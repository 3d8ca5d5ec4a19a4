/*
 * Gathers the game's content into one object with a property per JSON file. Load finds the
 * properties that carry an Asset attribute by reflection, has Read parse each file in the
 * background, and stores the results from the calling thread. A property whose file cannot be read
 * keeps the empty catalogue it was initialised with, so users need not check for null.
 */
using System.Reflection;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// All catalogues. They are read once per process and shared by every host, so they must never be modified.
/// A new catalogue needs a line here and one in <see cref="Database"/>.
/// </summary>
public sealed record Catalogues
{
    /// <summary>
    /// Lazy runs Load for the first caller and makes concurrent callers wait. It also keeps an
    /// exception that escapes Load and throws it again at every later access.
    /// </summary>
    private static readonly Lazy<Catalogues> s_shipped = new(Load);

    /// <summary>
    /// A property has to be public to be found by GetProperties, and its declared type decides how
    /// the file is parsed.
    /// </summary>
    [Asset("players_v2")] public PlayerDatabase Players { get; init; } = new();
    [Asset("teams_v3")] public TeamDatabase Teams { get; init; } = new();
    [Asset("nationalities")] public NationalityDatabase Nationalities { get; init; } = new();
    [Asset("faces")] public FaceDatabase Faces { get; init; } = new();
    [Asset("stadiums")] public StadiumDatabase Stadiums { get; init; } = new();

    [Asset("careerPratcises")] public PratciseDatabase Pratcises { get; init; } = new();
    [Asset("career")] public CareerDatabase Career { get; init; } = new();
    [Asset("dailyChallenges")] public DailyChallengeDatabase DailyChallenges { get; init; } = new();
    [Asset("ladderNames")] public LadderNameDatabase LadderNames { get; init; } = new();
    [Asset("copaLevels2020")] public CopaDatabase Copa { get; init; } = new();
    [Asset("LocLevels")] public LoCDatabase LoC { get; init; } = new();
    [Asset("euroLevels")] public EuroDatabase Euro { get; init; } = new();
    [Asset("qatarLevels")] public QatarDatabase Qatar { get; init; } = new();

    /// <summary>
    /// These share one type, so only the asset name tells them apart.
    /// </summary>
    [Asset("copaTeams2020")] public DefaultTeamGroups CopaGroups { get; init; } = new();
    [Asset("locTeams2022")] public DefaultTeamGroups LoCGroups { get; init; } = new();
    [Asset("euroTeams2020")] public DefaultTeamGroups EuroGroups { get; init; } = new();
    [Asset("euroDrawTeams2020")] public DefaultTeamGroups EuroDrawGroups { get; init; } = new();
    [Asset("qatarTeams2022")] public DefaultTeamGroups QatarGroups { get; init; } = new();
    [Asset("realCareerTeams")] public DefaultTeamGroups RealCareerGroups { get; init; } = new();

    [Asset("trophies")] public TrophyDatabase Trophies { get; init; } = new();
    [Asset("achievements")] public AchievementDatabase Achievements { get; init; } = new();
    [Asset("leveling")] public LevelingSettings Leveling { get; init; } = new();
    [Asset("shopDatabase")] public ShopDatabase Shop { get; init; } = new();
    [Asset("dailyQuestsDatabase")] public DailyQuestsDatabase DailyQuests { get; init; } = new();
    [Asset("seasonObjectivesDatabase")] public RealCareerSeasonObjectivesDatabase SeasonObjectives { get; init; } = new();

    /// <summary>The catalogues shipped with the game.</summary>
    public static Catalogues Shipped => s_shipped.Value;

    private static Catalogues Load()
    {
        var all = new Catalogues();
        // ToArray starts every read before the loop below waits for the first. Without it the
        // query would run lazily, one file after another.
        var reads = typeof(Catalogues).GetProperties()
            .Where(entry => entry.IsDefined(typeof(AssetAttribute)))
            .Select(entry => (entry, Read: Host.Current.RunInBackground(() => Read(entry))))
            .ToArray();
        foreach (var (entry, read) in reads)
        {
            // Reflection can set an init property after construction. GetResult blocks until the
            // read is done and rethrows its exception unwrapped.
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
        catch (ContentException fault)
        {
            // If Abort returns, null tells Load to leave the default in place. Only a
            // ContentException is handled here.
            Host.Current.Abort("A catalogue stays empty.", fault);
            return null;
        }
    }
}
