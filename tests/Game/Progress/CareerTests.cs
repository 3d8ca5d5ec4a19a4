/*
 * Plays through the career's progress on a saved game of its own, without any scenes. The tests
 * start the game, load or create the progress, and then complete levels to see which ones open,
 * what counts as trained and what is paid out. The last test swaps the database for a tiny map,
 * which it must do before the progress is created.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class CareerTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_map_leads_from_its_first_level_to_its_last_trophy()
    {
        using var host = _game.Start();
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.LoadOrCreate();
        var levels = Database.Career.AllLevels.Where(level => level.IsUsed).ToList();
        // Takes any open level until none is left. A level that refuses to be completed fails the
        // assertion, so the loop cannot hang on it.
        while (levels.Find(level => career.GetProgressById(level.Id, out var node) && node is { Open: true, Completed: false }) is { } next)
        {
            Assert.True(career.CompleteLevel(next.Id));
        }

        // Lists the ids of levels that no path reached, so a failure names them.
        Assert.Empty(levels.Where(level => !career.GetProgressById(level.Id, out var node) || !node.Completed).Select(level => level.Id));
        Assert.True(career.GetStats(out int total, out int completed) && total == completed);
        // Each completed level is worth one point of experience.
        Assert.Equal(completed, Leveling.Instance.CurrentXp);
        Assert.True(career.LastTrophyIsClaimed);
    }

    [Fact]
    public void Special_levels_that_are_still_closed_count_as_well()
    {
        using var host = _game.Start();
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.LoadOrCreate();
        int[] specials = [.. Database.Career.AllPratcisesOfTypeComplete(BasicsPracticeType.Special).Select(level => level.Id)];
        foreach (int id in specials)
        {
            // Checked before each level is added, so the last one alone must tip the result.
            Assert.False(career.IsTrained(BasicsPracticeType.Special));
            career.AddAndCompleteNode(id);
        }
        Assert.True(specials.Length > 1 && career.IsTrained(BasicsPracticeType.Special));
    }

    [Fact]
    public void A_level_opens_when_all_before_it_are_done()
    {
        using var host = _game.Start();
        // Level 3 also names level 99, which is not on the map and must not block it. Level 4
        // needs both 2 and 3.
        Database.All = new()
        {
            Career = new()
            {
                Levels =
                [
                    new() { Id = 1, NextNodeId = 2 }, new() { Id = 2, PreviousNodes = [1] }, new() { Id = 3, PreviousNodes = [1, 99] },
                    new() { Id = 4, PreviousNodes = [2, 3] },
                ],
            },
        };
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.LoadOrCreate();
        Assert.False(career.CompleteLevel(2));
        Assert.True(career.CompleteLevel(1));
        Assert.True(career.CompleteLevel(2) && !career.CompleteLevel(2));
        // The node may be missing or closed here. It is kept and read again below without another
        // lookup, so it must be the live node that later changes.
        Assert.False(career.GetProgressById(4, out var last) && last.Open);
        career.CompleteLevel(3);
        Assert.True(last!.Open);
    }
}
