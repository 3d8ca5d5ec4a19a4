using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Tests.Game.Levels;

public class LevelRulesTests
{
    [Fact]
    public void Every_skill_level_of_the_career_can_be_played()
    {
        using var host = new Host();
        Assert.Empty(from level in Database.Career.Levels
                     let practice = Database.Pratcises.GetPratciseById(level.PratciseId)
                     where practice is { MatchId: 0 } && !LevelTemplate.CanPlace(practice)
                     select level.Name);
    }
}
