/*
 * Runs the start of the game from the loader scene to the title and beyond, on a folder that lasts
 * over several runs. Start replaces the catalogues with two levels and loads the scene, Arrive
 * waits for the title, and Press answers it and returns the scene that follows. Later runs see
 * only what earlier ones saved, so the order of the blocks within a test matters.
 */
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class SplashTests : IDisposable
{
    /// <summary>
    /// Two linked levels are enough to show progress: completing level 1 opens level 2.
    /// </summary>
    private static readonly Catalogues s_twoLevels = new()
    {
        Career = new() { Levels = [new() { Id = 1, PratciseId = 1, NextNodeId = 2 }, new() { Id = 2, PreviousNodes = [1] }] },
        Pratcises = new() { Pratcises = [new() { Id = 1, Data = "Movement" }] },
    };

    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    private Host Start()
    {
        var host = _game.Start();
        // Set before the loader scene is loaded, so that the start already works with these
        // levels.
        Database.All = s_twoLevels;
        host.Scenes.Load(Core.SceneLoader);
        return host;
    }

    /// <summary>Runs until a question or the prompt to start appears.</summary>
    private static ConfirmWindow Arrive(Host host)
    {
        for (int i = 0; i < 200; i++) host.Frame();
        return Find.Any<ConfirmWindow>()!;
    }

    /// <summary>
    /// Press and release are both reported before the next frame, as in a very short tap. The 60
    /// frames leave time for the change of scene.
    /// </summary>
    private static int Press(Host host, Key key)
    {
        host.Input.ReportKey(key, true);
        host.Input.ReportKey(key, false);
        for (int i = 0; i < 60; i++) host.Frame();
        return host.Scenes.Active.Index;
    }

    [Fact]
    public void Energy_refills_as_fast_as_the_publisher_wants()
    {
        using var host = _game.Start();
        Database.All = s_twoLevels;
        // Also set before loading. The value arrives as text and must replace the usual cycle of
        // 600 seconds.
        PublisherSettings.Current = new() { Values = new Dictionary<string, string> { [Energy.RefillKey] = "20" } };
        host.Scenes.Load(Core.SceneLoader);
        Arrive(host);
        Assert.Equal(20, Energy.Instance.EnergyRefillCycle);
    }

    [Fact]
    public void A_new_player_is_asked_once_and_then_stands_on_the_pitch()
    {
        using (var host = Start())
        {
            // The window is up for the question in the first run, and no longer in the second.
            Assert.True(Arrive(host).IsUp);
            Assert.Equal(Core.ScenePratcise, Press(host, Key.Enter));
            Assert.Equal((GameType.Pratcise, 1), (GameInfo.Instance.GameType, GameInfo.Instance.PratciseId));
            Assert.Equal(3, GameData.GetInt(Core.SelectedCareerTeamIDKey));
            Assert.NotNull(ProgressManager.Instance.Get<AchievementProgress>().Save);
            Assert.Empty(host.Faults);
        }
        using (var host = Start())
        {
            Assert.False(Arrive(host).IsUp);
            Assert.Equal(2, GameData.GetInt(Core.SessionsStartedSinceRate));
            var career = ProgressManager.Instance.Get<CareerProgress>();
            // Level 2 has a record from the beginning but is closed until level 1 is completed.
            Assert.True(career.GetProgressById(1, out var first) && career.GetProgressById(2, out var second) && !second!.Open);
            first!.Completed = true;
            career.SaveProgress();
        }
        using (var host = Start())
        {
            Arrive(host);
            // With level 1 completed and saved, the same key press leads to the menu instead of
            // back to the practice.
            Assert.Equal(Core.SceneMainMenu, Press(host, Key.Space));
        }
    }

    [Fact]
    public void The_title_can_be_skipped()
    {
        using (var host = Start())
        {
            Arrive(host);
            Press(host, Key.Enter);
        }
        using (var host = Start())
        {
            // Far fewer frames than Arrive runs, so the key comes while the title is still
            // appearing.
            for (int i = 0; i < 12; i++) host.Frame();
            Assert.Equal(Core.ScenePratcise, Press(host, Key.Space));
        }
    }

    [Fact]
    public void A_career_of_an_older_version_goes_on_and_is_kept_aside()
    {
        using (_game.Start())
        {
            var career = ProgressManager.Instance.Get<CareerProgress>();
            career.LoadOrCreate();
            // Makes the save look like one of an older version, with level 1 completed and no
            // record of level 2 at all.
            career.Save!.Version = 2;
            career.Save.Progress = new() { [1] = new() { Open = true, Completed = true } };
            career.SaveProgress();
        }
        using var host = Start();
        Arrive(host);
        var now = ProgressManager.Instance.Get<CareerProgress>();
        // By now the update has been dealt with, so the flag is down again. Level 2 has gained a
        // record and is open because level 1 was completed.
        Assert.False(now.WasUpdated);
        Assert.True(now.GetProgressById(1, out var first) && first.Completed && now.GetProgressById(2, out var second) && second.Open);
        Assert.True(_game.Has("careerProgress.save.outdated"));
    }

    /// <summary>
    /// Six files by five kinds of damage make 30 cases. Spoil reads a file before changing it, so
    /// the first run has to have created all six.
    /// </summary>
    public static TheoryData<string, string> Damage()
    {
        var all = new TheoryData<string, string>();
        foreach (string file in (string[])["preferences.txt", "device.id", "careerProgress.save", "careerProgress-1.save", "purse.cpt", "purse-1.cpt"])
        {
            foreach (string how in (string[])["cut", "empty", "noise", "missing", "read-only"]) all.Add(file, how);
        }
        return all;
    }

    [Theory]
    [MemberData(nameof(Damage))]
    public void With_any_one_file_damaged_it_starts_and_keeps_what_was_good(string file, string how)
    {
        using (var host = Start())
        {
            Arrive(host);
            Press(host, Key.Enter);
            var career = ProgressManager.Instance.Get<CareerProgress>();
            career.GetProgressById(1, out var first);
            first!.Completed = true;
            career.SaveProgress();
            // Saving twice puts the completed level into both career files, so that either may be
            // lost.
            career.SaveProgress();
            // The 500 are saved at once and the further 20 only when the run ends, so one purse
            // file holds 500 and the other 520.
            Currency.Instance.UpdateByValue(500);
            Currency.Instance.Save();
            Currency.Instance.UpdateByValue(20);
        }
        if (how == "read-only") File.SetAttributes(_game.PathOf(file), FileAttributes.ReadOnly);
        else _game.Spoil(file, how);

        using (var host = Start())
        {
            Arrive(host);
            Assert.True(ProgressManager.Instance.Get<CareerProgress>().GetProgressById(1, out var first) && first!.Completed);
            // 520 if the newest purse file survived, 500 if the older one had to serve. Anything
            // else means that more than the last change was lost.
            Assert.Contains(Currency.Instance.Coins, (int[])[520, 500]);
            Currency.Instance.UpdateByValue(1);
            // Starting is not enough: saving must work again too, even where a file was made
            // read-only.
            Assert.True(Currency.Instance.Save());
            Assert.Empty(host.Faults);
        }
    }
}
