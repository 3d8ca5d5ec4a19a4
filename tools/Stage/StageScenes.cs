using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage;

/// <summary>
/// Everything that can be opened: the stage's own scenes and the game's. These settings work with all of them: "language=de", "swipe=0" for the
/// on-screen stick and buttons instead of gestures, "quality" low, medium or high, "resolution=2" for twice as many pixels each way, "time" the
/// time of day in stadiums (<see cref="TimeOfDay"/>), "date=2026-12-31" the first day, and "heard=1" to synthesise sounds even without a window.
/// </summary>
public static class StageScenes
{
    public static IReadOnlyList<IStageScene> Own { get; } = typeof(StageScenes).Assembly.GetTypes()
        .Where(t => t.IsAssignableTo(typeof(IStageScene)) && !t.IsAbstract && t.GetConstructor(Type.EmptyTypes) != null)
        .Select(t => (IStageScene)Activator.CreateInstance(t)!)
        .OrderBy(s => s.Name, StringComparer.Ordinal).ToArray();

    public static IEnumerable<string> Names =>
        Own.Select(s => s.Name).Union(SceneTable.Create().All.Select(s => s.Name));

    /// <summary>Starts a host with the scene loaded.</summary>
    public static Host Open(StageOptions options, bool fixedLoadTimes = true)
    {
        // With someone watching, use the real clock.
        var calendar = fixedLoadTimes ? new GameCalendar(DateTime.Parse(options.Get("date", "2030-05-04 18:00"), CultureInfo.InvariantCulture)) : null;
        var host = new Host(new HostOptions
        {
            Calendar = calendar ?? TimeProvider.System,
            DataFolder = options.Data,
            Seed = options.Seed,
            Scenes = SceneTable.Create(),
            FixedLoadTimes = fixedLoadTimes,
            Log = static line => Console.Error.WriteLine(line),
        });
        calendar?.Host = host;
        if (options.Get("course", "") is { Length: > 0 } file) host.System<Course>().Begin(file);
        host.Screen.Resize(new(options.Width, options.Height));
        if (options.Get("language", "") is { Length: > 0 } name)
        {
            var language = LocalizationManager.GetManager().Localizations.FirstOrDefault(l => l.VocabularyName == name);
            Loc.ChangeLanguage(language?.SystemLanguage ?? throw new FormatException($"The game does not speak \"{name}\"."), save: false);
        }
        if (options.Get("swipe", -1) is >= 0 and var swipe) Settings.ToggleSwipe(swipe > 0);
        if (options.Settings.TryGetValue("quality", out string? quality))
        {
            host.System<ViewSystem>().FixedQuality = Enum.Parse<Quality>(quality, ignoreCase: true);
        }
        if (options.Settings.TryGetValue("time", out string? time) && Enum.TryParse<TimeOfDay>(time, ignoreCase: true, out var hour))
        {
            (StadiumTemplate.Daylight, Weather.ClearHours) = (Daylight.At(hour), [hour]);
        }
        // Sounds are only synthesised if someone can hear them.
        if (options.Get("heard", 0) > 0) host.System<SoundSystem>().HasOutput = true;
        if (options.Settings.ContainsKey("resolution")) host.System<ViewSystem>().Resolution = options.Get("resolution", 1f);
        if (options.Input != null) host.System<InputScript>().Read(File.ReadAllText(options.Input));
        if (Own.FirstOrDefault(s => s.Name == options.Scene) is { } own) host.Scenes.Open(own.Name, () => own.Build(options));
        else if (host.Scenes.Catalogue.All.FirstOrDefault(s => s.Name == options.Scene) is { } scene)
        {
            HouseClip.Install();
            host.Scenes.Load(scene.Index);
        }
        else throw new FormatException($"There is no scene \"{options.Scene}\". Try: {string.Join(", ", Names)}");
        return host;
    }
}
