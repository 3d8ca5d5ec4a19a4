/*
 * Runs the content rules on the shipped catalogues, and proves that they notice damage. Shipped
 * loads the catalogues, and ContentRules.Findings turns them into a list of faults, which must be
 * empty for sound content. The spoiling test changes one piece of text in a database file, reads
 * that file again and expects a matching fault. The last test compares achievements with the
 * trophies and with the source code of the game.
 */
using System.Reflection;
using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class ContentTests
{
    [Fact]
    public void The_content_is_in_order()
    {
        var findings = ContentRules.Findings(Shipped());
        // The message shows at most 100 findings, so that one widespread fault doesn't flood the
        // output.
        Assert.True(findings.Count == 0, string.Join('\n', findings.Take(100)));
    }

    /// <summary>Corrupts one entry in its file and expects the report to name it.</summary>
    [Theory]
    [InlineData("teams_v3", "\"id\": 5,", "\"id\": 4,", "teams_v3, 4, id: appears 2 times")]
    [InlineData("teams_v3", "\"name\": \"Saltmere Harbour\"", "\"name\": \"Saltmere Arsenal\"", "teams_v3, 90, name: \"Saltmere Arsenal\" sounds like a real club")]
    [InlineData("players_v2", "\"playerId\": 1,", "\"playerId\": 90000,", "players_v2, 4, playerId: there is no player 90000")]
    [InlineData("copaLevels2020", "\"id\": 16,", "\"id\": 16, \"previousNode\": 15,", "copaLevels2020, 16, previousNode: the bracket is never drawn")]
    [InlineData("euroLevels", "{ \"threshold\": 32 }", "{ \"threshold\": 32, \"reward\": 160 }", "euroLevels, 8, ranks: the coins of star 2 are taken for those of star 1")]
    [InlineData("career", "\"previousNodes\": [1]", "\"previousNodes\": [36]", "career, 4, previousNodes: can't be reached from node 1")]
    [InlineData("trophies", "urn #D9E4FF", "urn #D9E4FF unicorn", "trophies")]
    public void A_spoiled_entry_is_named(string file, string sound, string spoiled, string finding)
    {
        using var host = new Host(new HostOptions());
        string text = Content.ReadText($"Databases/{file}.json");
        // Only the first occurrence is replaced. Turning the first id 5 into 4, for example,
        // leaves two teams with id 4, hence "appears 2 times".
        int at = text.IndexOf(sound, StringComparison.Ordinal);
        // An edit to the content can remove the text, and then the test data has to follow.
        Assert.True(at >= 0, $"\"{sound}\" is not in {file} any more.");
        text = text[..at] + spoiled + text[(at + sound.Length)..];

        // The copy keeps the shared catalogues intact: SetValue below replaces one property of the
        // copy, and the other properties still refer to the same databases.
        var all = Shipped() with { };
        // The file name must belong to exactly one property, or Single throws.
        var entry = typeof(Catalogues).GetProperties().Single(property => property.GetCustomAttribute<AssetAttribute>()?.Name == file);
        try
        {
            entry.SetValue(all, JsonSerializer.Deserialize(text, entry.PropertyType, ContentJson.Options));
        }
        catch (JsonException fault)
        {
            // Some damage is already refused while reading. The message must then quote the
            // spoiled text, and the expected finding isn't looked at.
            Assert.Contains(spoiled, fault.Message);
            return;
        }
        // Other findings may appear as well, because one change can break several rules.
        Assert.Contains(ContentRules.Findings(all), found => found.StartsWith(finding, StringComparison.Ordinal));
    }

    /// <summary>It is awarded by a trophy, or the code counts it by name.</summary>
    [Fact]
    public void Every_achievement_can_be_reached()
    {
        using var host = new Host();
        // Fields of Core with this prefix must be constants, since GetRawConstantValue throws for
        // others. The lookup allows several names for one id and gives an empty group for an
        // unknown id.
        var names = typeof(Core).GetFields()
            .Where(field => field.Name.StartsWith("Achievement", StringComparison.Ordinal) && field.GetRawConstantValue() is int)
            .ToLookup(field => (int)field.GetRawConstantValue()!, field => field.Name);
        // The file left out doesn't count as a use, so a name has to occur somewhere else in the
        // game's code.
        string code = string.Concat(from file in Directory.GetFiles(Path.Combine(Content.Folder, "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
                                    where Path.GetFileName(file) != "Core.Achievements.cs"
                                    select File.ReadAllText(file));
        // The code is searched as plain text for the name with "Core." before it, so a use without
        // that prefix isn't found.
        Assert.Empty(from achievement in Database.Achievements.AllAchievements(activeOnly: true)
                     where Array.TrueForAll(Database.Trophies.Trophies, trophy => trophy.AchievementId != achievement.Id)
                     where !names[achievement.Id].Any(name => code.Contains($"Core.{name}", StringComparison.Ordinal))
                     select achievement.Name);
    }

    /// <summary>
    /// The host is open only while the catalogues are fetched, as ContentRules.Findings opens one
    /// of its own.
    /// </summary>
    private static Catalogues Shipped()
    {
        using var host = new Host(new HostOptions());
        return Catalogues.Shipped;
    }
}
