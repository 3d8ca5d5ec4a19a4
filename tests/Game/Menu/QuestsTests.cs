/*
 * Plays through a day of quests on the real menu: finishing them, claiming coins and gifts, and
 * letting the day turn by moving _game.Now. Open starts a run on the saved data of _game, Finish
 * completes the quests and reopens their page, and Claim presses a button by its label. The
 * expected sums are built from 25, 50 and 75 coins for the three quests and 100 for the first
 * gift. Payment is checked on the saved coins, which may be ahead of what the screen shows.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class QuestsTests : MenuTest
{
    /// <summary>
    /// Looked up at each use, so a test that opens the game twice does not go on reading a record
    /// it took from the first run.
    /// </summary>
    private static DailyQuestsProgress Quests => ProgressManager.Instance.Get<DailyQuestsProgress>();

    private void Open()
    {
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        HouseClip.Install();
        GameData.SetInt(Core.MainMenuTutorialDailyQuests, 1);
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.DailyQuests, () => new DailyQuestsUI())], []));
        Frames(30);
        MainMenu.Instance!.DailyQuestsClicked();
        Frames(30);
    }

    /// <summary>
    /// Forces progress on each slot until the call returns false, which means nothing is left to
    /// add. The window is then reset and opened again so that the page has claim buttons for the
    /// finished quests.
    /// </summary>
    private void Finish()
    {
        for (int i = 0; i < DailyQuestsProgress.Slots; i++)
        {
            while (Quests.UpdateProgressByValue(i, 0, 0, force: true)) { }
        }
        MainMenu.Instance!.ResetWindows(false);
        MainMenu.Instance.DailyQuestsClicked();
        Frames(30);
    }

    /// <summary>
    /// Presses the first button that has the label and is interactable, so repeated calls work
    /// through the quests in order; First throws if none is left. Fewer frames mean leaving before
    /// the payment has finished playing.
    /// </summary>
    private void Claim(string how, int frames = 150)
    {
        var buttons = new List<Button>();
        Find.All(buttons);
        buttons.First(button => button.Name == Loc.Get(how) && button.Interactable).Click();
        Frames(frames);
    }

    [Fact]
    public void Quests_are_paid_once_advance_the_reward_track_and_continue_after_a_restart()
    {
        Open();
        Finish();
        Assert.Equal("3", DailyQuestsUI.News());
        Claim("mainmenu_reward_claim");
        // The doubled claim runs a clip first, hence the longer wait. The second quest then brings
        // 100 instead of 50, 125 in all.
        Claim("quest_claim_double", frames: 500);
        Assert.Equal(25 + 50 * 2, MainMenu.GetCoins());
        Claim("mainmenu_reward_claim", frames: 1);          // the third opens the first gift, and the player leaves at once
        Assert.Equal(25 + 50 * 2 + 75 + 100, MainMenu.GetCoins());
        _host.Dispose();

        Open();
        // 125 + 75 + 100 = 300: the gift was saved although the player left one frame after
        // claiming.
        Assert.Equal((300, ""), (MainMenu.GetCoins(), DailyQuestsUI.News()));
        int[] before = [.. Quests.Save!.AvailableQuests.Select(quest => quest.Id)];
        _game.Now = _game.Now.AddDays(1);
        Frames(2);
        Assert.Empty(before.Intersect(Quests.Save!.AvailableQuests.Select(quest => quest.Id)));
        Assert.Equal(2, Quests.Save!.AllRewards.First(reward => !reward.Claimed).Id);
    }

    [Fact]
    public void What_was_finished_and_not_claimed_is_paid_when_the_day_turns()
    {
        Open();
        Finish();
        _game.Now = _game.Now.AddDays(1);
        Frames(2);
        Assert.Equal((25 + 50 + 75 + 100, ""), (MainMenu.GetCoins(), DailyQuestsUI.News()));
        Frames(120);
        // The counter on the bar runs after the saved coins and needs the extra frames to catch
        // up.
        Assert.Equal(MainMenu.GetCoins(), MainMenu.Instance!.TopLeftMenu.Bar.Coins.Value);
    }

    [Fact]
    public void New_quests_count_before_their_page_was_opened()
    {
        Open();
        Finish();
        MainMenu.Instance!.ResetWindows(false);
        Frames(30);
        int coins = MainMenu.GetCoins();
        _game.Now = _game.Now.AddDays(1);
        // The menu is built anew and the quests page is not opened, so both the payment of 250 and
        // the new quests have to come from loading the menu.
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.DailyQuests, () => new DailyQuestsUI())], []));
        Frames(30);
        Assert.DoesNotContain(Quests.Save!.AvailableQuests, quest => quest.Completed);
        Assert.Equal(coins + 25 + 50 + 75 + 100, MainMenu.GetCoins());
    }

    [Theory]
    [InlineData(Core.CareerSaveFileName)]
    [InlineData(Core.AchievementSaveFileName)]
    public void The_file_of_another_record_is_set_aside_and_there_are_new_quests(string other)
    {
        // This run has to end before the copy, so that the other record's file is written. The
        // next run then finds a save that exists but holds the wrong kind of data.
        using (_game.Start())
        {
            SavedGame.FinishBasics();
            ProgressManager.Instance.Get<CareerProgress>().SaveProgress();
            ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
        }
        File.Copy(_game.PathOf($"{other}-1.save"), _game.PathOf($"{Core.DailyQuestsSaveFileName}.save"));
        Open();
        Assert.Equal([0, 1, 2], Quests.Save!.Progress.Keys);
        Assert.True(_game.Has($"{Core.DailyQuestsSaveFileName}.save.damaged"));
    }

    [Fact]
    public void The_day_may_end_during_a_clip()
    {
        Open();
        Finish();
        Claim("quest_claim_double", frames: 30);
        // The clip is still running when the day turns. The first quest must still be doubled and
        // the other two paid once: 50 + 50 + 75 + 100 = 275.
        _game.Now = _game.Now.AddDays(1);
        Frames(500);
        Assert.Equal(25 * 2 + 50 + 75 + 100, MainMenu.GetCoins());
    }

    [Fact]
    public void A_shirt_is_owned_before_it_is_shown()
    {
        Open();
        var shirt = Quests.Save!.AllRewards.First(reward => reward.Type == DailyQuestRewardType.Kit);
        // Marks the rewards before the shirt as done and leaves the shirt one point short, so the
        // first claim below completes it.
        foreach (var reward in Quests.Save.AllRewards.TakeWhile(reward => reward != shirt)) (reward.Completed, reward.Claimed) = (true, true);
        shirt.CurrentProgress = shirt.MaxProgress - 1;
        Finish();
        Claim("mainmenu_reward_claim", frames: 60);
        // Checked while the popup is still open: ownership must not depend on the player closing
        // it.
        Assert.True(ProgressManager.Instance.Get<CosmeticsProgress>().IsPurchased(shirt.KitId));
        Find.Any<KitWonPopup>()!.Go.Click();
        Frames(200);
        Assert.Null(Find.Any<KitWonPopup>());
    }
}
