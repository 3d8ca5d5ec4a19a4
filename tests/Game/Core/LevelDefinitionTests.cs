/*
 * Checks the level definitions as they are read from JSON: the pay and thresholds of their stars,
 * the lookup of levels, and their titles. Most tests read a short JSON text with the game's own
 * options, so property names and default values are tested along with the logic.
 */
using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class LevelDefinitionTests
{
    private static T Read<T>(string json) => JsonSerializer.Deserialize<T>(json, ContentJson.Options)!;

    [Fact]
    public void Stars_are_found_by_what_they_pay()
    {
        var level = Read<EuroDefinition>("""{ "ranks": [{ "threshold": 3 }, { "reward": 200 }, { }] }""");

        // Ranks count from 0. The first and third name no reward and pay the defaults 80 and 240,
        // while the second pays its own 200.
        Assert.Equal([80, 200, 240], Enumerable.Range(0, 3).Select(rank => BaseChallengeDefinition.GetRankScore(level, rank)));
        // Stars count from 1, and 0 means that no star pays this. Besides its own 200, the second
        // star is also recognised by 160.
        Assert.Equal([1, 2, 2, 3, 0], new[] { 80, 200, 160, 240, 100 }.Select(score => BaseChallengeDefinition.GetRankByScore(level, score)));
        Assert.Null(level.GetRank(-1));
        Assert.Null(level.GetRank(3));
    }

    /// <summary>
    /// A new game has swipes on, so altThreshold applies, unless it is 0, which falls back to the
    /// ordinary threshold.
    /// </summary>
    [Theory]
    [InlineData(20, 20, 30)]
    [InlineData(0, 30, 30)]
    public void Swipes_have_a_threshold_of_their_own(int altThreshold, int withSwipes, int withButtons)
    {
        using var host = new Host();
        var rank = Read<LevelChallengeRank>($$"""{ "threshold": 30, "altThreshold": {{altThreshold}} }""");

        Assert.Equal(withSwipes, rank.Threshold);
        host.Storage.Preferences.SetInt(Core.SwipeToggleKey, 0);
        // The same rank object answers differently now, so the setting is looked up when the
        // threshold is read.
        Assert.Equal(withButtons, rank.Threshold);
    }

    [Fact]
    public void A_level_is_found_by_the_first_entry_that_fits()
    {
        var levels = Read<CareerDatabase>("""{ "levels": [{ "id": 5, "name": "first", "pratciseId": 0 }, null, { "id": 3, "pratciseId": 9 }, { "id": 5 }] }""");

        Assert.Equal("first", levels.GetLevelDataById(5)!.Name);
        Assert.Null(levels.GetLevelDataById(4));
        // Size counts the null entry, while AllLevels leaves it out. Of the two levels with id 5
        // the first is found.
        Assert.Equal(4, levels.Size);
        Assert.Equal(3, levels.AllLevels.Count());
        Assert.Equal(3, levels.GetCareerByPratcise(9)!.Id);
        // The first level has pratciseId 0, yet asking for 0 finds nothing: 0 means that a level
        // has none.
        Assert.Null(levels.GetCareerByPratcise(0));
    }

    [Fact]
    public void Titles_come_from_the_vocabulary_or_stand_as_they_are()
    {
        using var host = new Host();
        Loc.ChangeLanguage(SystemLanguage.English, save: false);
        Database.All = new()
        {
            Career = Read<CareerDatabase>("""{ "levels": [{ "id": 7, "title": "label_yes", "isLocalized": true }, { "id": 8, "title": "Run" }] }"""),
        };

        Assert.Equal("Yes", Database.Career.GetLevelDataById(7)!.LocalizedTitle);
        // Without isLocalized the title is not looked up, but is still put in capitals.
        Assert.Equal("RUN", Database.Career.GetLevelDataById(8)!.LocalizedTitle);
        // The title of the source level, here career level 7, goes before the definition's own.
        // Source 99 doesn't exist, so the next line expects its own title.
        Assert.Equal("Yes", new CopaDefinition { IsLocalized = true, SourceType = LevelSourceType.Basics, SourceId = 7, Title = "Own" }.LocalizedTitle);
        Assert.Equal("Own", new CopaDefinition { IsLocalized = true, SourceType = LevelSourceType.Basics, SourceId = 99, Title = "Own" }.LocalizedTitle);
        Assert.Equal("Own", new CopaDefinition { Title = "Own" }.LocalizedTitle);
    }
}
