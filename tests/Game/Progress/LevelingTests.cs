/*
 * Checks how experience points turn into levels and how unclaimed points and achievement pop-ups
 * outlast a restart. The level arithmetic runs on a small table of its own, while one test
 * compares the real career with the real level table. The restart tests open a host on the same
 * SavedGame several times, so later hosts can know only what was stored.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class LevelingTests
{
    /// <summary>
    /// XpNeeded is the cost of leaving a level, not a running total, so levels begin at 0, 3, 8, 16
    /// and 28 points. The last level has no cost because nothing follows it.
    /// </summary>
    private static readonly LevelingSettings s_levels = new()
    {
        Levels =
        [
            new() { LevelNum = 1, XpNeeded = 3 }, new() { LevelNum = 2, XpNeeded = 5 }, new() { LevelNum = 3, XpNeeded = 8 },
            new() { LevelNum = 4, XpNeeded = 12 }, new() { LevelNum = 5 },
        ],
    };

    /// <summary>
    /// With up set, a total that lies exactly on a threshold shows the finished level as full: 16
    /// points are level 4 with 0 in it, or 8 of 8 from level 3. Elsewhere both readings agree, as
    /// with 15 - 8 = 7, and beyond the last threshold the points go on counting: 99 - 28 = 71.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2, 2)]
    [InlineData(3, 2, 0, 3)]
    [InlineData(15, 3, 7, 7)]
    [InlineData(16, 4, 0, 8)]
    [InlineData(99, 5, 71, 71)]
    public void Points_add_up_to_levels(int xp, int level, int inLevel, int inFullLevel) =>
        Assert.Equal((level, inLevel, inFullLevel),
            (s_levels.GetLevel(xp), s_levels.GetCurrentLevelXp(xp, up: false), s_levels.GetCurrentLevelXp(xp, up: true)));

    [Fact]
    public void The_skill_levels_of_the_career_lead_to_the_highest_level()
    {
        using var host = new Engine.Host();
        int points = Database.Career.AllLevels.Count(level => level.Type == CareerNodeType.Pratcise),
            needed = Database.Leveling.Levels.Sum(level => level.XpNeeded);
        // Each node of this type counts as one point, so a change to either data file must be
        // matched in the other, or the top level is reached too early or not at all.
        Assert.True(points == needed, $"The career has {points} skill levels, but leveling.json asks for {needed} points.");
    }

    [Fact]
    public void A_point_is_saved_together_with_the_level_that_earned_it()
    {
        using var game = new SavedGame();
        using (game.Start())
        {
            Leveling.Instance.AddXp();
            ProgressManager.Instance.Get<CareerProgress>().LoadOrCreate();
        }
        using (game.Start()) Assert.Equal((1, 0, true), (Leveling.Instance.CurrentXp, Leveling.Instance.ClaimedXp, Leveling.Instance.HasUnclaimedXP));
    }

    [Fact]
    public void Finished_stages_are_shown_one_after_another_even_if_the_game_is_closed_in_between()
    {
        using var game = new SavedGame();
        using (game.Start())
        {
            var progress = ProgressManager.Instance.Get<AchievementProgress>();
            progress.Create();
            var goals = Database.Achievements.GetAchievementDefinition(Core.AchievementGeneralGoalsId, false)!;
            // Starting at 1 stops one step short of the first stage's target, so the next update
            // is the one that completes it.
            for (int i = 1; i < goals.GetValue(0, true); i++) progress.UpdateAchievementProgress(goals.Id);
            Assert.Null(AchievementPopup.Instance.Current);
            progress.UpdateAchievementProgress(goals.Id);
            var shown = AchievementPopup.Instance.Current!;
            Assert.Equal((goals.Id, 0, goals.GetRewardValue(0)), (shown.Achievement.Id, shown.Stage, shown.Reward));
            progress.UpdateAchievementProgress(Core.AchievementSeasonEnterId);
            // Only the first pop-up is dismissed, which leaves the second waiting when the game
            // closes.
            AchievementPopup.Instance.RemoveAndCheckNext();
        }
        using (game.Start())
        {
            ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
            Assert.Equal(Core.AchievementSeasonEnterId, AchievementPopup.Instance.Current!.Achievement.Id);
            AchievementPopup.Instance.RemoveAndCheckNext();
            Assert.Null(AchievementPopup.Instance.Current);
        }
        using (game.Start())
        {
            ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
            // A dismissed pop-up must be forgotten in storage too, or it would return at each
            // start.
            Assert.Null(AchievementPopup.Instance.Current);
        }
    }
}
