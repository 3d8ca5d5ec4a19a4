/*
 * Reads the references of the assemblies and the source text of the game to find code that reaches
 * into a layer it must not know. The text rules share WhoNames, which searches a folder with one
 * of the patterns below and returns the files that break the rule. They need the src folder beside
 * the content folder at run time. Another test compares the achievements in the database with the
 * trophies and the code that award them.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Vantrel.Kickvale.Tests;

/// <summary>Rules that keep the layers of the code apart.</summary>
public partial class HouseRulesTests
{
    private static readonly string s_source = Path.Combine(Vantrel.Engine.Content.Folder, "..", "src");

    [Theory]
    [InlineData("Kickvale.Screens", "Kickvale.Window")]
    [InlineData("Kickvale.Screens", "Raylib-cs")]
    [InlineData("Kickvale.Engine", "Raylib-cs")]
    public void Arrows_point_one_way(string from, string to) =>
        Assert.DoesNotContain(to, Assembly.Load(from).GetReferencedAssemblies().Select(a => a.Name));

    [Fact]
    public void The_game_reads_no_clock_and_rolls_no_dice_of_its_own() => Assert.Empty(WhoNames(ForeignClocks(), "Game"));

    /// <summary>They ask the current play scene, whatever it is.</summary>
    [Theory]
    [InlineData("Pitch")]
    [InlineData("Control")]
    [InlineData("Ai")]
    [InlineData("Coaching")]
    [InlineData("Scene")]
    public void Ball_players_and_input_know_neither_match_nor_level(string room) => Assert.Empty(WhoNames(Referees(), "Game", "Play", "Match", room));

    /// <summary>What the player owns or has renamed is up to the records that save it.</summary>
    [Theory]
    [InlineData("Catalogue")]
    [InlineData("Content")]
    public void Catalogues_do_not_ask_for_progress(string folder) => Assert.Empty(WhoNames(Progress(), "Game", "Records", folder));

    /// <summary>It is awarded by a trophy, or the code counts it by name.</summary>
    [Fact]
    public void Every_achievement_can_be_reached()
    {
        using var host = new Vantrel.Engine.Host();
        // A lookup, because several constants may have the same number, and because a number
        // without a constant yields an empty group and not an exception.
        var names = typeof(Core).GetFields()
            .Where(field => field.Name.StartsWith("Achievement", StringComparison.Ordinal) && field.GetRawConstantValue() is int)
            .ToLookup(field => (int)field.GetRawConstantValue()!, field => field.Name);
        // The file left out would otherwise count as a use of the names it mentions.
        string code = string.Concat(from file in Directory.GetFiles(Path.Combine(s_source, "Game"), "*.cs", SearchOption.AllDirectories)
                                    where Path.GetFileName(file) != "Core.Achievements.cs"
                                    select File.ReadAllText(file));
        Assert.Empty(from achievement in Database.Achievements.AllAchievements(activeOnly: true)
                     where Array.TrueForAll(Database.Trophies.Trophies, trophy => trophy.AchievementId != achievement.Id)
                     where !names[achievement.Id].Any(name => code.Contains($"Core.{name}", StringComparison.Ordinal))
                     select achievement.Name);
    }

    /// <summary>
    /// Comments and strings are removed first, so a rule is not broken by merely mentioning a name.
    /// File names are returned so that a failed test shows where to look. A folder that does not
    /// exist throws, so a renamed one cannot pass unnoticed.
    /// </summary>
    private static IEnumerable<string?> WhoNames(Regex what, params string[] room) =>
        from file in Directory.GetFiles(Path.Combine([s_source, .. room]), "*.cs", SearchOption.AllDirectories)
        where what.IsMatch(Comments().Replace(File.ReadAllText(file), ""))
        select Path.GetFileName(file);

    /// <summary>
    /// Whichever starts first is matched whole: in "a//b" the slashes belong to the string and do
    /// not begin a comment.
    /// </summary>
    [GeneratedRegex(@"//.*|""(?:[^""\\]|\\.)*""")]
    private static partial Regex Comments();

    /// <summary>
    /// Only reading the clock counts; DateTime as a type is allowed.
    /// </summary>
    [GeneratedRegex(@"\bDateTime(Offset)?\.(Utc)?Now\b|\bStopwatch\b|\bnew Random\(|\bRandom\.Shared\b|\bEnvironment\.TickCount")]
    private static partial Regex ForeignClocks();

    [GeneratedRegex(@"\bProgressManager\b")]
    private static partial Regex Progress();

    /// <summary>
    /// Matches access to a member, such as Game.Score or TeamGame?.Score, but not GameData.GetInt,
    /// where the word goes on.
    /// </summary>
    [GeneratedRegex(@"\b(Team|Pratcise)?Game\b[.?]")]
    private static partial Regex Referees();
}
