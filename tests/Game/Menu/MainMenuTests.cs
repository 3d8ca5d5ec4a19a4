/*
 * Tests the main menu inside a running game: its pages, windows, hints, achievement toasts,
 * currencies and game modes. xUnit creates the class anew for each case, so every case gets its
 * own saved game and host from the constructor, and the base class compares the number of faults
 * and disposes both at the end. A test opens the menu scene with the pages and modes it needs,
 * calls the menu or presses keys, runs frames so that transitions can finish, and then reads the
 * state. MainMenu.Instance and the progress objects must be read after the host has started.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class MainMenuTests : MenuTest
{
    public MainMenuTests()
    {
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        SavedGame.FinishBasics(Core.MainMenuTutorialEvents, Core.RealCareerTutorialFinished);
    }

    /// <summary>
    /// The least a mode needs to be entered and left: a type, a title, an accent and an empty view.
    /// The tests that use it are about the menu around the mode.
    /// </summary>
    private sealed class Cup() : GameMode(new View())
    {
        private sealed class View() : MenuView("cup");

        public override GameModeType Type => GameModeType.Copa;
        public override Text Title => "Cup";
        public override Accent Accent => Accent.Copa;
    }

    /// <summary>
    /// Only the Events and Settings pages are registered here. A test that visits another page has
    /// to open the scene itself with that page in the list. It may be called more than once in a
    /// test, and the frames let the menu come up before the instance is handed out.
    /// </summary>
    private MainMenu Open(params GameModeWrapper[] modes)
    {
        _host.Scenes.Open("menu",
            () => MainMenuScene.Create([new(MenuContext.Events, () => new ModesUI()), new(MenuContext.Settings, () => new SettingsPage())], modes));
        Frames(40);
        return MainMenu.Instance!;
    }

    [Fact]
    public void Claiming_everything_pays_every_finished_stage()
    {
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.Achievements, () => new AchievementUI())], []));
        Frames(40);
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.Create();
        var goals = Database.Achievements.GetAchievementDefinition(Core.AchievementGeneralGoalsId, false)!;
        // One call per unit up to the value of the second stage finishes stages 0 and 1 of this
        // achievement. The single call after the loop finishes the first stage of the season
        // achievement.
        for (int i = 0; i < goals.GetValue(1, true); i++) achievements.UpdateAchievementProgress(goals.Id);
        achievements.UpdateAchievementProgress(Core.AchievementSeasonEnterId);
        // Three rewards are due: two stages of the general goals and one of the season. Reading
        // them from the definitions keeps the test valid when the amounts are changed.
        int due = goals.GetRewardValue(0) + goals.GetRewardValue(1)
            + Database.Achievements.GetAchievementDefinition(Core.AchievementSeasonEnterId, false)!.GetRewardValue(0);
        MainMenu.Instance!.AchievementsClicked();
        Frames(40);
        Find.Any<AchievementsView>()!.ClaimAll.Click();
        Frames(40);
        Assert.Equal(due, MainMenu.GetCoins());
        // These coins have been counted, so later messages must not announce them again.
        AchievementPopup.Instance.RemoveAndCheckNext();
        Assert.Null(AchievementPopup.Instance.Current);
    }

    [Fact]
    public void Achievements_wait_while_the_tutorial_is_shown()
    {
        var menu = Open();
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.Create();
        var toasts = Tree.Place(AchievementToasts.Create());
        achievements.UpdateAchievementProgress(Core.AchievementSeasonEnterId);
        Frames(30);
        Assert.Single(toasts.Children);
        menu.Tutorial.SetButton(menu.TopLeftMenu.Bar.Settings, "here");
        Frames(20);
        Assert.Empty(toasts.Children);
        menu.Tutorial.Hide();
        // The wait is long on purpose: the toast has to come back and then stay up long enough to
        // count as read. The second interruption below relies on that, because this time the toast
        // must not return.
        Frames(90);
        Assert.Single(toasts.Children);
        // By now, the player has read it.
        menu.Tutorial.SetButton(menu.TopLeftMenu.Bar.Settings, "here");
        menu.Tutorial.Hide();
        Frames(20);
        Assert.Empty(toasts.Children);
    }

    [Theory]
    [InlineData(1280, 720, "Settings")]
    [InlineData(800, 930, "Settings")]
    [InlineData(1280, 720, "Tages-Challenges")]
    [InlineData(800, 930, "Tages-Challenges")]
    [InlineData(1280, 720, "Tages-Challenges", true)]
    public void An_achievement_does_not_cover_the_title_of_the_page(int width, int height, string words, bool isLeaving = false)
    {
        _host.Screen.Resize(new(width, height));
        var menu = Open();
        menu.SettingsClicked();
        Frames(40);
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.Create();
        var toasts = (Canvas)Tree.Place(AchievementToasts.Create());
        achievements.UpdateAchievementProgress(Core.AchievementSeasonEnterId);
        Frames(60);
        var title = menu.TopLeftMenu.Bar.Title;
        title.Text = words;
        // The bar is on its way out.
        if (isLeaving) menu.TopLeftMenu.Hide();
        Frames(2);
        var toast = Assert.IsType<AchievementToast>(Assert.Single(toasts.Children));
        // Both corners are measured from the pivot, with Y growing upwards. The lower right end
        // uses the preferred width of the words, not the width of the label. With a size of 400 x
        // 60, a pivot in the middle and words 250 wide, low is (-200, -30) and the words end at X
        // = 50.
        var low = -title.Size * title.Pivot;
        var end = title.Canvas!.ToScreen(low with { X = low.X + title.PreferredSize(float.PositiveInfinity).X }, title);
        // Two arrangements are fine: the words end to the left of the toast's left edge, or they
        // lie above its upper edge. The first suits wide windows, the second narrow ones.
        Assert.True(end.X <= toasts.ToScreen(-toast.Size * toast.Pivot, toast).X
            || end.Y >= toasts.ToScreen(toast.Size * (Vector2.One - toast.Pivot), toast).Y);
    }

    /// <summary>It appears while the bar is still sliding in.</summary>
    [Fact]
    public void In_a_tall_window_the_first_hint_is_below_the_bar()
    {
        _host.Screen.Resize(new(800, 1000));
        var menu = Open();
        // The constructor has marked this hint as done. Without the reset, opening the events page
        // would show no bubble and there would be nothing to measure.
        GameData.SetInt(Core.MainMenuTutorialEvents, 0);
        menu.EventsClicked();
        Frames(60);
        var bubble = Assert.IsType<SpeechBubble>(Assert.Single(Find.Any<HintView>()!.Children));
        var bar = menu.TopLeftMenu.Bar;
        // Compares the upper edge of the bubble with the lower edge of the bar on the screen. Y
        // grows upwards, so the bubble is below when its value is the smaller one.
        Assert.True(bubble.Canvas!.ToScreen(bubble.Size * (Vector2.One - bubble.Pivot), bubble).Y <= bar.ToScreen(-bar.Size * bar.Pivot, bar).Y);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 930)]
    public void The_coins_can_be_read_next_to_those_that_are_still_locked(int width, int height)
    {
        _host.Screen.Resize(new(width, height));
        var coins = Open().TopLeftMenu.Bar.Coins;
        (coins.Value, coins.Locked) = (1_234_567, 12_345);
        // A label narrower than its preferred width can't show its whole text. Up to one unit less
        // is tolerated.
        Assert.All((Label[])[coins.Amount, coins.Note], static label => Assert.True(label.Size.X >= label.PreferredWidth - 1));
    }

    [Fact]
    public void Trophies_leave_the_screen_with_their_shelf()
    {
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.Trophies, () => new Trophies3())], []));
        Frames(40);
        MainMenu.Instance!.TrophiesClicked();
        Frames(40);
        Find.Any<Tabs>()!.Chosen = 1;
        Frames(2);
        var places = new List<TrophyPlace>();
        Find.All(places);
        // Assert.All also passes on an empty list, so there must be something to look at first.
        Assert.NotEmpty(places);
        // After changing tabs, only the trophies of the second shelf may be found. One left over
        // from the first shelf would have another type or no parent.
        Assert.All(places, place => Assert.True(place is { Parent: not null, Trophy.Type: GameType.DailyChallenge }));
    }

    [Fact]
    public void The_keys_reach_the_last_trophy_on_the_shelf()
    {
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.Trophies, () => new Trophies3())], []));
        Frames(40);
        // Marks the hint of the trophy room as done before the page opens, so that it doesn't come
        // between the keys and the shelf.
        GameData.SetInt(Core.MainMenuTutorialTrophyroom, 1);
        MainMenu.Instance!.TrophiesClicked();
        Frames(40);
        Press(Key.Down);
        Press(Key.Down);
        for (int i = 0; i < 20; i++) Press(Key.Right);
        // A normalized position of 1 is the far right end of the shelf. Focus that moved on
        // without the view scrolling along would leave the value near 0.
        Assert.InRange(Find.Any<TrophiesView>()!.Scroll.NormalizedPosition.X, 0.9f, 1);
    }

    [Fact]
    public void Escape_closes_what_lies_on_top_then_leaves_the_page_then_asks_whether_to_leave_the_game()
    {
        var menu = Open(new GameModeWrapper(GameModeType.Copa, () => new Cup()));
        menu.EventsClicked();
        Frames(30);
        menu.GameModeClicked(GameModeType.Copa);
        Frames(30);
        Assert.Equal((MenuContext.GameMode, GameModeType.Copa), (menu.CurrentContext, menu.CurrentGameMode));
        // There aren't enough coins, so this fails and puts a window on top of the mode. The first
        // Escape closes just that window, which is why the context stays the same.
        Assert.False(menu.UseCoins(1));
        Frames(30);
        Press(Key.Escape);
        Assert.Equal(MenuContext.GameMode, menu.CurrentContext);
        Press(Key.Escape);
        Assert.Equal(MenuContext.Events, menu.CurrentContext);
        Press(Key.Escape);
        Assert.Equal((MenuContext.None, false), (menu.CurrentContext, menu.MainButtonsWindow.IsHidden));
        Press(Key.Escape);
        Assert.True(menu.ConfirmWindow.IsUp);
        Press(Key.Escape);
        Assert.Equal((false, false), (menu.ConfirmWindow.IsUp, _host.WantsToQuit));
        Press(Key.Escape);
        // Enter takes the answer that is focused when the window opens, and that is to stay.
        // Leaving takes a deliberate Right first, as the last three presses show.
        Press(Key.Enter);
        Assert.Equal((false, false), (menu.ConfirmWindow.IsUp, _host.WantsToQuit));
        Press(Key.Escape);
        Press(Key.Right);
        Press(Key.Enter);
        Assert.True(_host.WantsToQuit);
    }

    [Fact]
    public void Help_shows_every_licence_and_leads_back_to_the_settings()
    {
        _host.Scenes.Open("menu",
            () => MainMenuScene.Create([new(MenuContext.Settings, () => new SettingsPage()), new(MenuContext.Help, () => new Help())], []));
        Frames(40);
        var menu = MainMenu.Instance!;
        menu.HelpClicked();
        Frames(30);
        var credits = new List<ListRow>();
        Find.All(credits);
        // Sorting both sides makes the order irrelevant, but a licence file without a row, a row
        // without a file or a duplicate row still fails.
        Assert.Equal(Content.Files("Licences", "*.txt").Select(Path.GetFileNameWithoutExtension).Order(), credits.Select(credit => credit.Name).Order());
        foreach (var credit in credits)
        {
            credit.Click();
            Frames(30);
            var text = Find.Any<LicencePopup>()!.GetInChildren<ScrollView>()!;
            Press(Key.Down);
            // Down must scroll exactly when part of the text is hidden. A short licence has
            // nothing hidden and has to stay at offset 0, so both sides are false.
            Assert.Equal(text.Hidden.Y > 0, text.Offset.Y > 0);
            Press(Key.Escape);
            Assert.Null(Find.Any<LicencePopup>());
        }
        Press(Key.Escape);
        Assert.Equal(MenuContext.Settings, menu.CurrentContext);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Help_explains_the_gestures_only_to_those_who_have_chosen_them(bool swipe)
    {
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.Help, () => new Help())], []));
        Frames(40);
        // Set before the page is opened, so the help has to take the setting into account when it
        // shows its text.
        Settings.ToggleSwipe(swipe);
        MainMenu.Instance!.HelpClicked();
        Frames(30);
        string words = Loc.Get("help_mouse_tackle").ToString();
        Assert.Equal(swipe, ScreenText.All(_host).Any(text => text.Text.Contains(words, StringComparison.Ordinal)));
    }

    [Fact]
    public void The_chosen_language_is_kept_for_next_time()
    {
        Open().SettingsClicked();
        Frames(30);
        Find.Any<SettingsView>()!.Language.Stepped.Raise(1);
        var chosen = Loc.CurrentLanguage;
        // The second game runs on a copy of the data folder, so it starts from what the first one
        // has stored by now. Assert.Same asks for the very same language object, not just an equal
        // one.
        using var copy = _game.Copy();
        using (copy.Start()) Assert.Same(chosen, Loc.CurrentLanguage);
    }

    [Fact]
    public void Music_that_was_switched_off_stays_off()
    {
        var music = Open().BgMusic.Source;
        Assert.True(music.IsPlaying);
        MainMenu.Instance!.SettingsClicked();
        Frames(30);
        Find.Any<SettingsView>()!.Music.Click();
        Frames(120);
        Assert.False(music.IsPlaying);
        // Opening the menu again builds the scene anew. The choice therefore has to outlast the
        // source on which the music was switched off.
        Assert.False(Open().BgMusic.Source.IsPlaying);
    }

    [Fact]
    public void The_menu_also_says_that_nothing_can_be_saved()
    {
        var menu = Open();
        // A folder that occupies the name of a file keeps that file from being written. Both names
        // have to be blocked for saving to fail.
        string[] blocked = [_game.PathOf("purse.cpt.new"), _game.PathOf("purse-1.cpt.new")];
        foreach (string file in blocked) Directory.CreateDirectory(file);
        menu.GiveCoins(50);
        Frames(60);
        Assert.True(menu.ConfirmWindow.IsUp);
        // Enter tries again. The folders are still there, so the window has to come back; only
        // after they are deleted does the next Enter get rid of it.
        Press(Key.Enter);
        Frames(60);
        Assert.True(menu.ConfirmWindow.IsUp);

        foreach (string file in blocked) Directory.Delete(file);
        Press(Key.Enter);
        Frames(60);
        Assert.False(menu.ConfirmWindow.IsUp);
        using var copy = _game.Copy();
        // Reads the coins in a second game on copied data, which shows that they were really
        // written and not just held in memory.
        using (copy.Start()) Assert.Equal(50, Currency.Instance.Coins);
    }

    [Fact]
    public void The_flash_of_a_gain_ends_when_the_amount_is_set()
    {
        var purse = Open().TopLeftMenu.Bar.Energy;
        // Takes the last child with this name and throws if there is none. A child that isn't a
        // label counts as 1, which would pass the first check below but not the second.
        float Flash() => purse.Children.Last(part => part.Name == "flash") is Label flash ? flash.Alpha : 1;
        purse.Change(2);
        Frames(12);
        // Assigning the amount it already has must leave the flash at 1, whereas the real change
        // of 3 further down must leave it at 0.
        purse.Value = purse.Value;
        Assert.Equal(1, Flash());
        purse.Value += 3;
        Assert.Equal(0, Flash());
    }

    [Fact]
    public void For_beginners_the_career_map_is_home_and_leads_out_of_the_game()
    {
        ProgressManager.Instance.Get<CareerProgress>().Create();
        var menu = Open(new GameModeWrapper(GameModeType.Career_Basics, () => new Career()));
        // No key or click came before this: with fresh career progress the menu opens on the map
        // by itself, and Escape from the settings leads back there instead of to the main buttons.
        Assert.Equal(GameModeType.Career_Basics, menu.CurrentGameMode);
        menu.SettingsClicked();
        Frames(30);
        Press(Key.Escape);
        Assert.Equal((GameModeType.Career_Basics, true), (menu.CurrentGameMode, menu.MainButtonsWindow.IsHidden));
        Press(Key.Escape);
        // The first Escape may be used up by something else on the map. The second is only pressed
        // if the window isn't up yet, because Escape would also close it again.
        if (!menu.ConfirmWindow.IsUp) Press(Key.Escape);
        Assert.True(menu.ConfirmWindow.IsUp);
    }

    [Fact]
    public void The_menu_is_unblocked_even_if_the_routine_that_blocked_it_is_interrupted()
    {
        var menu = Open();
        var owner = Tree.Place(new GameObject("owner") { Components = [new Owner()] }).Get<Owner>()!;
        var routine = owner.StartRoutine(Hold(menu, owner));
        menu.SettingsClicked();
        // While the block is held, a click on the settings has no effect and Escape, pressed next,
        // doesn't bring up the question about leaving.
        Assert.Equal((true, MenuContext.None), (menu.BlockButtons, menu.CurrentContext));
        Press(Key.Escape);
        Assert.False(menu.ConfirmWindow.IsUp);

        // Hold is still waiting in its using block at this point and never reaches the end by
        // itself. Stopping the routine has to release the block all the same.
        routine.Stop();
        Frames(2);
        Assert.False(menu.BlockButtons);
        // The second way to lose a block: nothing disposes this one, but its owner is switched
        // off. The block must stop counting at once, as no frame runs before the next click.
        menu.Blocks.By(owner);
        owner.Object.Active = false;
        menu.SettingsClicked();
        Assert.Equal(MenuContext.Settings, menu.CurrentContext);
    }

    private sealed class Owner : Component;

    /// <summary>
    /// The block lasts as long as the iterator stays inside the using. It ends when the wait is
    /// over or when the iterator is disposed while suspended.
    /// </summary>
    private static IEnumerator<Wait> Hold(MainMenu menu, Owner owner)
    {
        using (menu.Blocks.By(owner)) yield return Wait.Seconds(1000);
    }

    [Fact]
    public void A_mode_that_cannot_be_built_leads_home_and_blocks_nothing()
    {
        // The exception thrown by the mode's factory is reported as a fault. The base class
        // expects exactly this number at the end, so one more or one fewer fails the test.
        _faults = 1;
        var menu = Open(new GameModeWrapper(GameModeType.Copa, () => throw new InvalidOperationException("spoilt")));
        menu.EventsClicked();
        menu.GameModeClicked(GameModeType.Copa);
        Frames(30);
        Assert.Equal((false, MenuContext.None, false, false),
            (menu.BlockButtons, menu.CurrentContext, menu.GameModeLoadingAnim.Active, menu.MainButtonsWindow.IsHidden));
    }

    [Fact]
    public void A_quick_match_is_played_as_it_was_chosen_and_a_preview_leads_back_to_its_mode()
    {
        var menu = Open(new(GameModeType.QuickMatch, () => new QuickMatchNew()), new(GameModeType.Copa, () => new Cup()));
        menu.GameModeClicked(GameModeType.Copa);
        Frames(30);
        // Both teams start as 0, so the 2 and 127 checked at the end can only come from the
        // preview.
        GameInfo.Instance.SetCopaGame(1);
        GameInfo.Instance.SetAwayTeamId(0, isPc: true, KitType.Home, 0);
        GameInfo.Instance.SetHomeTeamId(0, isPc: false, KitType.Home, 0);
        menu.ShowMatchPreview(GameType.Copa, 2, 127, "Final", stadiumID: 1, playCost: 2);
        Frames(30);
        Assert.Equal(GameModeType.Copa, menu.CurrentGameMode);
        // Leaving the preview must show the mode again and not the main buttons. The same preview
        // is then opened a second time to be played.
        Press(Key.Escape);
        Assert.Equal((GameModeType.Copa, false), (menu.CurrentGameMode, menu.GetModeByType<Cup>(GameModeType.Copa)!.IsHidden));

        menu.ShowMatchPreview(GameType.Copa, 2, 127, "Final", stadiumID: 1, playCost: 2);
        Frames(30);
        Press(Key.Enter);
        Press(Key.Enter);
        Frames(5);
        var info = GameInfo.Instance;
        // The energy is the initial 30 less the playCost of 2, which makes 28. Had the abandoned
        // preview been charged as well, it would be 26.
        Assert.Equal((2, false, 127, true, GameType.Copa, 1, 28),
            (info.HomeTeamId, info.HomeTeamIsPc, info.AwayTeamId, info.AwayTeamIsPc, info.GameType, info.StadiumID, MainMenu.GetCurrentEnergy()));
    }

    [Fact]
    public void The_opponents_never_play_in_a_kit_too_much_like_that_of_the_players_team()
    {
        ProgressManager.Instance.Get<CosmeticsProgress>().SetCosmetic(Database.Shop.GetKitById(1)!);
        var menu = Open(new GameModeWrapper(GameModeType.QuickMatch, () => new QuickMatchNew()));
        menu.GameModeClicked(GameModeType.QuickMatch);
        Frames(30);
        var view = Find.Any<QuickMatchPages>()!.LineUps;
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        var worn = new HashSet<KitType>();
        for (int i = 0; i < 16; i++)
        {
            (i % 5 == 4 ? view.HomePlayer : view.AwayPlayer).Swap.Click();
            // Kits that are too close are accepted only while one of the two models shows a locked
            // kit.
            Assert.True(models[0].CurrentKit!.Kit.DistanceTo(models[1].CurrentKit!.Kit) >= Kit.Distinct || models.Exists(model => model.IsOnLockedKit));
            worn.Add(models.Single(model => model.Stand == view.AwayPlayer).CurrentKitType);
        }
        // The opponent must have worn three different kinds of kit. Otherwise a swap button that
        // does nothing could pass the check on distance.
        Assert.Equal(3, worn.Count);
    }

    [Fact]
    public void Locked_rules_can_be_looked_at_but_are_not_offered_again()
    {
        var menu = Open(new GameModeWrapper(GameModeType.QuickMatch, () => new QuickMatchNew()));
        var rules = Database.DailyChallenges.GetSpecialModeById(1)!;
        // Locks the rules by closing their career node. If there is no entry for them, nothing is
        // changed here.
        if (ProgressManager.Instance.Get<CareerProgress>().GetProgressById(rules.UniqueID, out var node)) node!.Open = false;
        menu.GameModeClicked(GameModeType.QuickMatch);
        Frames(30);
        var view = Find.Any<QuickMatchPages>()!.Options;
        view.Rules.Stepped.Raise(1);
        Assert.False(view.Play.Interactable);
        // Locked rules must not be stored as the choice for the next visit. Having no stored setup
        // counts as 0 too, and opening the mode again must offer something playable.
        Assert.Equal(0, QuickMatchSetUp.Load()?.Rules ?? 0);
        menu.GameModeClicked(GameModeType.QuickMatch);
        Frames(30);
        Assert.True(view.Play.Interactable);
    }

    [Fact]
    public void Coins_and_energy_are_only_taken_if_there_are_enough_and_the_bar_counts_them()
    {
        var menu = Open();
        // The same 500 are noted here and paid by GiveCoins. The bar has to show 500 and not 1000,
        // so they must not be counted twice.
        GameInfo.Instance.CoinsToAdd = 500;
        menu.GiveCoins(500, animate: false);
        menu.SettingsClicked();
        Assert.Equal(500, menu.TopLeftMenu.Bar.Coins.Value);
        Frames(60);
        // The value of the bar is right at once, but its text is only compared after 60 frames,
        // when it has finished counting.
        Assert.Equal("500", menu.TopLeftMenu.Bar.Coins.Amount.Text);
        // With checkOnly nothing is taken, so the next call can still spend all 500. After that
        // even a single coin is refused.
        Assert.True(menu.UseCoins(500, checkOnly: true));
        Assert.True(menu.UseCoins(500));
        Assert.False(menu.UseCoins(1));
        // The purse starts with 30 energy: 31 is refused and takes nothing, which is why exactly
        // 30 can still be used afterwards.
        Assert.False(menu.UseEnergy(31));
        Assert.True(menu.UseEnergy(30));
        Frames(60);
        Assert.Equal((0, 0, 0, 0), (MainMenu.GetCoins(), MainMenu.GetCurrentEnergy(), menu.TopLeftMenu.Bar.Coins.Value, menu.TopLeftMenu.Bar.Energy.Value));
    }
}
