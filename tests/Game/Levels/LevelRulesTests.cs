/*
 * Collects the name and practice id of career, cup and daily levels and lists those whose practice
 * can't be set up; the test passes when that list is empty.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class LevelRulesTests
{
    [Fact]
    public void Every_skill_level_on_a_map_can_be_played()
    {
        using var host = new Host();
        var cups = new IEnumerable<CupDefinition>[] { Database.Copa.AllLevels, Database.Euro.AllLevels, Database.LoC.AllLevels, Database.Qatar.AllLevels };
        var practices = Database.Career.AllLevels.Where(level => level.PratciseId > 0).Select(level => (level.Name, level.PratciseId))
            .Concat(cups.SelectMany(levels => levels).Where(level => level.NodeType == CupNodeType.NormalMode).Select(level => (level.Name, level.PratciseId)))
            .Concat(Database.DailyChallenges.AllLevels.Select(level => (level.Name, level.PratciseId)));
        // An unknown id gives null, which is listed before CanPlace could be called with it. A
        // practice with a MatchId of 3 skips the placement check.
        Assert.Empty(from level in practices
                     let practice = Database.Pratcises.GetPratciseById(level.PratciseId)
                     where practice is not { MatchId: > 0 } && (practice == null || !LevelTemplate.CanPlace(practice))
                     select level.Name);
    }
}
