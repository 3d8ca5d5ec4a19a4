/*
 * Tests how an achievement counts through its stages, pays for them and is saved. Most tests wrap
 * one three-stage definition and step it with Update or UpdateF, which return true when a stage is
 * finished; the last stage caps the count.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class AchievementTests
{
    /// <summary>
    /// Values are the sizes of the stages, not running totals: 5, 10 and 20 put the stage ends at
    /// 5, 15 and 35.
    /// </summary>
    private static readonly AchievementDefinition s_shots = new() { Id = 7, Values = [5, 10, 20], RewardValues = [50, 100, 200] };

    private static AchievementWrapper Begun(int progress = 0, int claimed = 0) =>
        new(s_shots, new() { Id = 7, CurrentProgress = progress, FractionalProgress = progress, ClaimedProgress = claimed });

    [Theory]
    [InlineData(0, 0, false)]
    [InlineData(4, 0, false)]
    [InlineData(5, 0, true)]      // just finished: still shown as this stage, full
    [InlineData(6, 1, false)]
    [InlineData(15, 1, true)]
    [InlineData(35, 2, true)]
    [InlineData(99, 2, true)]
    public void A_count_belongs_to_a_stage(int count, int stage, bool complete)
    {
        Assert.Equal(stage, s_shots.StageByValue(count, out bool isComplete));
        Assert.Equal(complete, isComplete);
    }

    [Fact]
    public void Each_stage_is_announced_once_and_counting_ends_with_the_last()
    {
        var shots = Begun();
        // The query is lazy, so each count is read right after the Update that returned true,
        // before the next one runs.
        int[] told = [.. Enumerable.Range(1, 50).Where(_ => shots.Update()).Select(_ => shots.ProgressItem!.CurrentProgress)];
        Assert.Equal([5, 15, 35], told);
        Assert.True(shots.ProgressItem!.Completed);
        Assert.Equal(35, shots.ProgressItem.CurrentProgress);
    }

    [Fact]
    public void A_distance_that_jumps_over_an_end_finishes_the_stage()
    {
        var run = Begun();
        Assert.False(run.UpdateF(4.9f));
        // 4.9 + 3.4 steps over 5 without landing on it, and the jump of 500 passes both 15 and 35
        // but reports once and stops at 35.
        Assert.True(run.UpdateF(3.4f));
        Assert.False(run.UpdateF(0.2f));
        Assert.True(run.UpdateF(500));
        Assert.Equal(35, run.ProgressItem!.CurrentProgress);
    }

    [Fact]
    public void Coins_are_taken_stage_by_stage_and_only_for_finished_ones()
    {
        // 17 lies past the ends 5 and 15 but short of 35, so two claims succeed and the third has
        // to wait. ClaimedProgress holds the count at the end of the claimed stage, not a stage
        // number.
        var shots = Begun(progress: 17);
        Assert.True(shots.Claim());
        Assert.Equal(5, shots.ProgressItem!.ClaimedProgress);
        Assert.True(shots.Claim());
        Assert.False(shots.Claim());
        while (!shots.ProgressItem.Completed) shots.Update();
        Assert.True(shots.Claim());
        Assert.False(shots.Claim());
    }

    [Theory]
    [InlineData(9, 5)]
    [InlineData(5, 5)]      // just finished, with coins to claim
    [InlineData(3, 0)]
    [InlineData(16, 15)]
    public void Restarting_a_stage_keeps_the_finished_ones(int before, int after)
    {
        var row = Begun(before);
        // The count falls back to the last stage end it has reached, so 9 becomes 5 and 3 becomes
        // 0. The fractional count has to drop with it.
        row.ResetStage();
        Assert.Equal(after, row.ProgressItem!.CurrentProgress);
        Assert.Equal(after, row.ProgressItem.FractionalProgress);
    }

    [Fact]
    public void Progress_is_saved()
    {
        using var game = new SavedGame();
        int id;
        using (game.Start())
        {
            // A first value above 1 means that a single step cannot finish the stage, hence the
            // false below.
            id = Database.Achievements.AllAchievements(false).First(achievement => achievement.GetValue(0, true) > 1).Id;
            var progress = new AchievementProgress();
            progress.Create();
            Assert.False(progress.UpdateProgress(id, save: true));
        }
        using (game.Start())
        {
            // A new object in a second session can only know the count from what was saved.
            var progress = new AchievementProgress();
            Assert.True(progress.LoadProgress());
            Assert.True(progress.GetProgressById(id, out var item));
            Assert.Equal(1, item!.CurrentProgress);
        }
    }

    [Fact]
    public void Short_runs_add_up()
    {
        var run = Begun();
        // Each step is far below 1, so the fractions must be kept between calls. The extra step,
        // 4.01 in all, keeps float rounding from leaving the sum just under 4.
        for (int i = 0; i < 401; i++) run.UpdateF(0.01f);
        Assert.Equal(4, run.ProgressItem!.CurrentProgress);
    }
}
