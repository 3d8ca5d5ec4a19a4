using System.Reflection;
using System.Text.RegularExpressions;

namespace Vantrel.Tests.Game.House;

/// <summary>What keeps the rooms of the house apart.</summary>
public partial class HouseRulesTests
{
    private static readonly string s_source = Path.Combine(Vantrel.Engine.Content.Folder, "..", "src");

    [Theory]
    [InlineData("Kickvale.Game", "Kickvale.Window")]
    [InlineData("Kickvale.Game", "Raylib-cs")]
    [InlineData("Kickvale.Engine", "Kickvale.Game")]
    [InlineData("Kickvale.Engine", "Raylib-cs")]
    public void Arrows_point_one_way(string from, string to) =>
        Assert.DoesNotContain(to, Assembly.Load(from).GetReferencedAssemblies().Select(a => a.Name));

    [Fact]
    public void The_pitch_never_looks_into_the_menu_rooms()
    {
        string[] playing = ["Match", "Practice", "Levels"], menus = ["Menu", "Teams", "League", "Cups", "Daily", "CareerMap", "DevTools"];
        var menuTypes = Files(menus).SelectMany(f => TypeNames().Matches(File.ReadAllText(f)).Select(m => m.Groups[1].Value)).ToHashSet();
        if (menuTypes.Count == 0) return;
        var seen = from file in Files(playing)
                   from word in Words().Matches(Comments().Replace(File.ReadAllText(file), "")).Select(m => m.Value).Distinct()
                   where menuTypes.Contains(word)
                   select $"{Path.GetFileName(file)} names {word}";
        Assert.Empty(seen);
    }

    [Fact]
    public void The_game_reads_no_clock_and_rolls_no_dice_of_its_own()
    {
        var seen = from file in Directory.GetFiles(Path.Combine(s_source, "Game"), "*.cs", SearchOption.AllDirectories)
                   where ForeignClocks().IsMatch(Comments().Replace(File.ReadAllText(file), ""))
                   select Path.GetFileName(file);
        Assert.Empty(seen);
    }

    private static IEnumerable<string> Files(string[] rooms) =>
        from room in rooms
        let folder = Path.Combine(s_source, "Game", room)
        where Directory.Exists(folder)
        from file in Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories)
        select file;

    [GeneratedRegex(@"^public [\w ]*\b(?:class|struct|record|interface|enum) (\w+)", RegexOptions.Multiline)]
    private static partial Regex TypeNames();

    [GeneratedRegex(@"\b[A-Z]\w+\b")]
    private static partial Regex Words();

    [GeneratedRegex(@"//.*|""(?:[^""\\]|\\.)*""")]
    private static partial Regex Comments();

    [GeneratedRegex(@"\bDateTime(Offset)?\.(Utc)?Now\b|\bStopwatch\b|\bnew Random\(|\bRandom\.Shared\b|\bEnvironment\.TickCount")]
    private static partial Regex ForeignClocks();
}
