/*
 * Drives the game's menu as a player would, with clicks, keys and passing frames, and checks which
 * competition, team, kit and match come out of it. A test usually prepares saved progress through
 * ProgressManager, lets Open build the menu scene and enter a mode, then acts through Click, Press
 * or an event and reads the outcome from the menu, the progress or GameInfo. Progress and match
 * info are reached through shared instances, so what a test writes there is what the menu shows.
 * Nearly every action needs frames to pass before its result can be read. The cup tests add
 * PlayLevels, which earns stars without playing, and Map, which finds the map on show.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>
/// xUnit creates a new instance for each test case, so the constructor runs again for every
/// InlineData row and no case inherits the host of another.
/// </summary>
public sealed class CompetitionWindowTests : MenuTest
{
    /// <summary>
    /// Club is begun in the season and Nation in the tournament. Club + 1 also serves as an
    /// opponent in a preview, so it has to be an existing team too.
    /// </summary>
    private const int Club = 3, Nation = 104;

    /// <summary>
    /// The host is started first because the screen and the saved data are used through it. The
    /// listed tutorials are marked as finished so that their hints don't get in the way; the shop's
    /// isn't among them, so tests that go shopping set it themselves.
    /// </summary>
    public CompetitionWindowTests()
    {
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        SavedGame.FinishBasics(Core.MainMenuTutorialEvents, Core.MainMenuTutorialQuickMatch, Core.RealCareerTutorialFinished);
    }

    /// <summary>
    /// Builds a new menu scene and enters the mode. The first wait gives MainMenu.Instance time to
    /// exist, the second lets the page settle. Opening the scene again replaces the menu, so a
    /// reference returned earlier must not be used after that.
    /// </summary>
    private MainMenu Open(GameModeType mode)
    {
        _host.Scenes.Open("menu", MainMenuScene.Create);
        Frames(40);
        MainMenu.Instance!.GameModeClicked(mode);
        Frames(40);
        return MainMenu.Instance;
    }

    /// <summary>
    /// Presses a button by its name, which is either a localized label or a fixed name such as
    /// "kit", and waits for the page that may follow.
    /// </summary>
    private void Click(string button)
    {
        var buttons = new List<Button>();
        Find.All(buttons);
        // Several pages can hold a button of the same name, so hidden ones are skipped and the
        // last match is taken. Last throws when there is none, which makes a missing button fail
        // the test.
        buttons.Last(found => found.Name == button && IsSeen(found)).Click();
        Frames(40);
    }

    /// <summary>
    /// Walks up the parents and stops at the first disabled canvas; running out of parents counts
    /// as seen. A button on an enabled canvas inside a disabled one is therefore not seen. Only
    /// canvases are asked, not whether an object is active.
    /// </summary>
    private static bool IsSeen(GameObject? at) => at is null || (at is not Canvas { Enabled: false } && IsSeen(at.Parent));

    [Theory]
    [InlineData(GameModeType.Season)]
    [InlineData(GameModeType.Tournament)]
    public void Without_a_team_it_asks_for_one_and_without_an_answer_it_leads_back(GameModeType mode)
    {
        var menu = Open(mode);
        Assert.True(menu.PreviousSelectedContext.IsTeamSelection);
        // Nothing has been chosen yet, so going back must lead to the list of events and not to a
        // page of a competition without a team.
        Press(Key.Escape);
        Assert.Equal(MenuContext.Events, menu.CurrentContext);

        menu.GameModeClicked(mode);
        Frames(30);
        // One swap moves the shirt from home to away, which is how the check below can tell that
        // the kit on show is taken over together with the team.
        Find.Any<TeamChoiceView>()!.Player.Swap.Click();
        Click(Loc.Get("label_choose"));
        Assert.True(menu.FindMode(mode)!.Mode is { IsHidden: false, TeamId: > 0, FirstQuestion: null, CurrentKit.Type: KitType.Away });
        Press(Key.Escape);
        Assert.Equal(MenuContext.Events, menu.CurrentContext);
    }

    [Fact]
    public void The_first_season_suggests_the_club_of_the_basics()
    {
        const int club = 9;
        // Has to be stored before Open, because the suggestion is made when the page asks for a
        // team.
        GameData.SetInt(Core.SelectedCareerTeamIDKey, club);
        Open(GameModeType.Season);
        var cells = new List<TeamCell>();
        Find.All(cells);
        // Comparing whole lists checks two things at once: the suggested club is chosen, and no
        // other cell is.
        Assert.Equal([club], cells.Where(cell => cell.IsChosen).Select(cell => cell.Team.ID));
    }

    /// <summary>The first press is often only meant to look at the team.</summary>
    [Fact]
    public void With_keys_a_team_is_chosen_and_then_confirmed()
    {
        var menu = Open(GameModeType.Season);
        var teams = Find.Any<TeamChoiceView>()!.Teams;
        // Focus is put on the cell that is already chosen. Even so, the first Enter may not
        // confirm it, and the question stays open.
        teams.FocusChosen();
        Press(Key.Enter);
        Assert.True(menu.PreviousSelectedContext.IsTeamSelection);
        // Moving the focus must not choose by itself. The next Enter chooses the neighbour, and
        // only the one after it confirms.
        Press(Key.Right);
        var next = Assert.IsType<TeamCell>(_host.System<InterfaceSystem>().Focus);
        Assert.False(next.IsChosen);
        Press(Key.Enter);
        Assert.True(next.IsChosen && menu.PreviousSelectedContext.IsTeamSelection);
        Press(Key.Enter);
        Frames(40);
        Assert.Equal((false, next.Team.ID), (menu.PreviousSelectedContext.IsTeamSelection, menu.FindMode(GameModeType.Season)!.Mode!.TeamId));
    }

    [Fact]
    public void The_next_match_of_a_season_is_played_where_the_schedule_says()
    {
        var season = ProgressManager.Instance.Get<SeasonSchedule>();
        season.Begin(Club, KitType.Home, 0);
        // Round 1 ends 1:0, so the game the menu offers next is that of round 2.
        season.ContinueProgress(1, Club, 1, 0, keepSides: false);
        var menu = Open(GameModeType.Season);
        Click(Loc.Get("label_play"));
        var (next, info) = (season.NextGame!, GameInfo.Instance);
        // The last pair compares the side the schedule gives the club with the side the player
        // controls, so the test holds whether the club is at home or away.
        Assert.Equal((GameType.Season, 2, next.HomeTeamId, next.AwayTeamId, next.HomeTeamId == Club),
            (info.GameType, info.Round, info.HomeTeamId, info.AwayTeamId, info.HomeTeamIsPc));
        Press(Key.Escape);
        Assert.Equal((GameModeType.Season, MenuContext.GameMode), (menu.CurrentGameMode, menu.CurrentContext));
    }

    /// <summary>
    /// Rows without a size use the defaults of the parameters, 1920 by 1080; the last row repeats
    /// the first on a screen that is taller than wide.
    /// </summary>
    [Theory]
    [InlineData("done")]
    [InlineData("home")]
    [InlineData("done", 800, 1000)]
    public void Nothing_covers_the_player_while_his_kit_is_chosen(string end, int width = 1920, int height = 1080)
    {
        _host.Screen.Resize(new(width, height));
        ProgressManager.Instance.Get<SeasonSchedule>().Begin(Club, KitType.Home, 0);
        var menu = Open(GameModeType.Season);
        var page = (Canvas)menu.FindMode(GameModeType.Season)!.Mode!.Object;
        // Kept to compare with later: the page may hang under another root while the kit is
        // chosen, but it has to be back under this one afterwards.
        var screens = page.Root;
        Click("kit");
        // The root is read afresh from the page. It must be drawn by a camera, and the page must
        // keep the scale of its first root, or its layout would change while the kit is chosen.
        Assert.Equal((CanvasMode.Camera, screens.PixelsPerUnit), (page.Root.Mode, page.PixelsPerUnit));
        // The second way out skips the done button: the player leaves through the house button
        // with the kit page still open, and the page must be whole when he enters the mode again.
        if (end == "done") Click(Loc.Get("label_done"));
        else
        {
            menu.TopLeftMenu.Bar.Home.Click();
            Frames(40);
            menu.GameModeClicked(GameModeType.Season);
            Frames(40);
        }
        Assert.Same(screens, page.Root);
        Click(Loc.Get("label_play"));
        Assert.Equal(GameType.Season, GameInfo.Instance.GameType);
    }

    [Fact]
    public void A_kit_bought_from_a_mode_is_put_on_there()
    {
        const int kit = 1;
        // The constructor doesn't finish this tutorial, and its hint could take the clicks meant
        // for the shop.
        GameData.SetInt(Core.MainMenuTutorialShop, 1);
        ProgressManager.Instance.Get<SeasonSchedule>().Begin(Club, KitType.Home, 0);
        var menu = Open(GameModeType.Season);
        menu.GiveCoins(1200);
        menu.ShopClicked(2);
        Frames(40);
        var cards = new List<ShopCard>();
        Find.All(cards);
        cards.First(card => card.Product.ID == kit).Price.Click();
        Frames(30);
        Find.Any<PurchasePopup>()!.Buy.Click();
        Frames(30);
        // Nothing is clicked after the purchase, so buying alone has to put the kit on in the mode
        // the shop was opened from.
        Assert.Equal((KitType.Alternative, kit), menu.FindMode(GameModeType.Season)!.Mode!.CurrentKit);
    }

    [Fact]
    public void A_season_under_way_only_ends_when_there_is_a_club_for_the_next()
    {
        var season = ProgressManager.Instance.Get<SeasonSchedule>();
        season.Begin(Club, KitType.Home, 0);
        season.ContinueProgress(1, Club, 1, 0, keepSides: false);
        var menu = Open(GameModeType.Season);
        Click(Loc.Get("season_new"));
        Assert.True(menu.ConfirmWindow.IsUp);
        menu.ConfirmWindow.Confirm();
        Frames(60);
        // Confirming only leads to the choice of a club. Leaving it without an answer must keep
        // the running season, which is still at round 2.
        Press(Key.Escape);
        Assert.Equal((2, GameModeType.Season), (season.NextGame!.Round, menu.CurrentGameMode));

        // The same way again, this time with a club chosen at the end: only now does the schedule
        // start over at round 1.
        Click(Loc.Get("season_new"));
        menu.ConfirmWindow.Confirm();
        Frames(60);
        Click(Loc.Get("label_choose"));
        Assert.Equal(1, season.NextGame!.Round);
    }

    [Fact]
    public void The_second_leg_of_a_tournament_is_played_at_the_other_ground()
    {
        var cup = ProgressManager.Instance.Get<TournamentProgress>();
        cup.Begin(Nation, KitType.Home, 0);
        // The pairing is fetched while its first leg is open, since its two teams say who has to
        // be at home in the second.
        var tie = cup.GetMatch(0, Nation, open: true)!;
        cup.ContinueProgress(0, Nation, 1, 0);
        Open(GameModeType.Tournament);
        Click(Loc.Get("label_play"));
        var info = GameInfo.Instance;
        // The stage is still 0 after one leg, and the sides are reversed: the tie's second team is
        // now at home. The nation can be either of the two, so the player's side is derived as
        // well.
        Assert.Equal((GameType.Tournament, 0, tie.SecondTeamId, tie.FirstTeamId, tie.SecondTeamId == Nation),
            (info.GameType, info.Round, info.HomeTeamId, info.AwayTeamId, info.HomeTeamIsPc));
    }

    [Fact]
    public void A_tournament_shows_its_end_and_leads_into_the_next()
    {
        var cup = ProgressManager.Instance.Get<TournamentProgress>();
        // Begun here and then won to the end: each pass wins a game of the open stage 3:0, and
        // GetStage falls below zero when the nation has no open match left, which ends the loop.
        cup.Begin(Nation, KitType.Home, 0);
        while (cup.GetStage(Nation, open: true) is >= 0 and var stage) cup.ContinueProgress(stage, Nation, 3, 0);
        (PlayResults.Finished, PlayResults.Reward) = (default, default);
        var menu = Open(GameModeType.Tournament);
        Click(Loc.Get("label_restart"));
        // Unlike a competition under way, a finished one has nothing to lose, so the restart asks
        // no confirmation.
        Assert.False(menu.ConfirmWindow.IsUp);
        Click(Loc.Get("label_choose"));
        // Asks with the team the cup now has and not with Nation, because the choice may have
        // suggested another one.
        Assert.Equal(0, cup.GetStage(cup.TeamId, open: true));
    }

    [Theory]
    [InlineData(GameModeType.Season, GameType.Season, "season_new")]
    [InlineData(GameModeType.Tournament, GameType.Tournament, "label_restart")]
    public void With_keys_a_new_competition_leads_to_its_first_match_and_not_to_another_restart(GameModeType mode, GameType match, string restart)
    {
        // Both competitions are begun whatever the mode, which keeps the setup the same for both
        // rows.
        ProgressManager.Instance.Get<SeasonSchedule>().Begin(Club, KitType.Home, 0);
        ProgressManager.Instance.Get<TournamentProgress>().Begin(Nation, KitType.Home, 0);
        var menu = Open(mode);
        Press(Key.F1);
        var buttons = new List<Button>();
        Find.All(buttons);
        // Focused instead of clicked, so that the whole way is walked with keys and the focus is
        // left to the pages that open from here on.
        buttons.Last(found => found.Name == Loc.Get(restart) && IsSeen(found)).Focus();
        Press(Key.Enter);
        menu.ConfirmWindow.Confirm();
        Frames(60);
        // The team, and that it's the one.
        Press(Key.Enter);
        Press(Key.Enter);
        Frames(30);
        // Lands on whatever the page has focused after the choice. If that were the restart
        // button, the confirm window would be up again and no match would have been set.
        Press(Key.Enter);
        Assert.Equal((match, false), (GameInfo.Instance.GameType, menu.ConfirmWindow.IsUp));
    }

    [Fact]
    public void A_card_shows_whether_its_competition_is_new_under_way_or_over()
    {
        var cup = ProgressManager.Instance.Get<TournamentProgress>();
        // The menu stays on the season page throughout, and Status asks the tournament's card anew
        // each time, so it has to follow progress that changes while the menu is open.
        var menu = Open(GameModeType.Season);
        (bool, bool) Status() => menu.FindMode(GameModeType.Tournament)!.Status() is var status ? (status.IsNew, status.IsComplete) : default;
        Assert.Equal((true, false), Status());
        // The pair reads new, then complete: (true, false) before the start, (false, false) under
        // way, (false, true) when no match is left. Beginning again gives (false, false), not new.
        cup.Begin(Nation, KitType.Home, 0);
        Assert.Equal((false, false), Status());
        while (cup.GetStage(Nation, open: true) is >= 0 and var stage) cup.ContinueProgress(stage, Nation, 3, 0);
        Assert.Equal((false, true), Status());
        cup.Begin(Nation, KitType.Home, 0);
        Assert.Equal((false, false), Status());
    }

    [Fact]
    public void A_competition_lights_up_once_after_it_has_opened()
    {
        CareerMode.UnlockAll();
        var menu = Open(GameModeType.Unknown);
        // Counts the modes still waiting to light up, by their stored marks. "DailyChallenges" is
        // also a name in the enum, so Distinct keeps it from being counted twice; "LoC" differs
        // from LOC in case and remains a name of its own.
        int Lit() =>
            Enum.GetNames<GameModeType>().Append("LoC").Append("DailyChallenges").Distinct()
                .Count(mode => _host.Storage.Preferences.GetInt($"unlock{mode}") == 1);
        Assert.Equal(7, Lit());
        // Showing the events uses up all the marks, so nothing is left to light up on a later
        // visit.
        menu.EventsClicked();
        Assert.Equal(0, Lit());
    }

    [Fact]
    public void A_kit_that_is_seen_before_a_match_can_be_bought_and_worn_in_it()
    {
        ProgressManager.Instance.Get<SeasonSchedule>().Begin(Club, KitType.Home, 0);
        GameData.SetInt(Core.MainMenuTutorialShop, 1);
        var menu = Open(GameModeType.Season);
        menu.GiveCoins(5000);
        Click(Loc.Get("label_play"));
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        // Several models can show the same club, so the one whose stand is on a visible canvas is
        // taken. The loop after this ends only if the club has a kit that is still locked.
        var player = models.First(model => model.Team?.ID == Club && IsSeen(model.Stand));
        while (!player.IsOnLockedKit) player.Stand.Swap.Click();
        player.Stand.Shop.Click();
        Frames(40);
        Assert.Equal(MenuContext.Shop, menu.CurrentContext);

        var cards = new List<ShopCard>();
        Find.All(cards);
        var card = cards.First(card => card.Product.ID == 1);
        card.Price.Click();
        Frames(30);
        // The purchase is confirmed with the key alone, and Escape then has to lead from the shop
        // back to the match that was being prepared.
        Press(Key.Enter);
        Press(Key.Escape);
        // The same model must still be on show and wear the kit, no longer locked, without another
        // swap.
        Assert.Equal((GameModeType.Season, true, false, KitType.Alternative),
            (menu.CurrentGameMode, IsSeen(player.Stand), player.IsOnLockedKit, player.CurrentKitType));
        Find.Any<QuickMatchPages>()!.LineUps.Continue.Click();
        Frames(10);
        Find.Any<QuickMatchPages>()!.Options.Play.Click();
        Frames(40);
        // The club may play on either side, so the kit is read from the side that the player
        // controls.
        Assert.Equal(player.AlternativeKitId, GameInfo.Instance.HomeTeamIsPc ? GameInfo.Instance.HomeTeamKitId : GameInfo.Instance.AwayTeamKitId);
        // The kit must also be kept in the season's progress, not just be worn in this one match.
        ProgressManager.Instance.Get<SeasonProgress>().GetCurrentKit(out var kept, out int keptId);
        Assert.Equal((KitType.Alternative, player.AlternativeKitId), (kept, keptId));
    }

    [Fact]
    public void Arrow_keys_begin_at_the_chosen_team_and_pressing_it_again_accepts_it()
    {
        var menu = Open(GameModeType.Season);
        var view = Find.Any<TeamChoiceView>()!;
        var chosen = new List<TeamDefinition>();
        // Records what the list announces. Single fails on none as well as on two, so the two
        // presses of Enter together may accept a team only once.
        view.Teams.Chosen.Add(chosen.Add);
        foreach (var key in (Key[])[Key.Right, Key.Enter, Key.Enter])
        {
            Press(key);
            Frames(20);
        }
        Assert.Equal(Assert.Single(chosen).ID, menu.FindMode(GameModeType.Season)!.Mode!.TeamId);
    }

    [Fact]
    public void Another_team_can_be_chosen_after_looking_at_a_locked_kit()
    {
        var menu = Open(GameModeType.Season);
        var view = Find.Any<TeamChoiceView>()!;
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        var player = models.First(model => model.Stand == view.Player);
        while (!player.IsOnLockedKit) player.Stand.Swap.Click();
        // Stepping to another region changes the team while a locked kit is on show. The lock
        // belongs to the kit looked at before and must not block the choice that follows.
        view.Teams.Region.Stepped.Raise(1);
        // Read before the click, while the model still shows the team that is about to be chosen.
        int chosen = player.Team!.ID;
        Click(Loc.Get("label_choose"));
        Assert.Equal(chosen, menu.FindMode(GameModeType.Season)!.Mode!.TeamId);
    }

    [Theory]
    [InlineData(false, KitType.Away)]
    [InlineData(true, KitType.Home)]
    public void A_kit_can_be_changed_on_the_map_but_not_for_one_that_was_only_looked_at(bool isLocked, KitType worn)
    {
        ProgressManager.Instance.Get<SeasonSchedule>().Begin(Club, KitType.Home, 0);
        var menu = Open(GameModeType.Season);
        menu.ChooseKitWindowClicked(GameModeType.Season);
        Frames(40);
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        // Other pages may have models too; the stand tells which one belongs to the kit chooser.
        var player = models.First(model => model.Stand == Find.Any<KitChooserView>()!.Player);
        // The first arrow after the mouse only shows the focus.
        Press(Key.Right);
        // Moves at least once before it looks. The home kit isn't locked, so a loop that tested
        // first would stop on it at once, and the row that expects the away kit would fail.
        do Press(Key.Right);
        while (player.IsOnLockedKit != isLocked);
        Press(Key.Escape);
        Assert.Equal(worn, menu.FindMode(GameModeType.Season)!.Mode!.CurrentKit.Type);
    }

    [Theory]
    [InlineData(6, true)]
    [InlineData(60, false)]
    public void A_page_works_while_it_shows_its_first_hint(int after, bool staysReadable)
    {
        Open(GameModeType.QuickMatch);
        MainMenu.Instance!.ResetWindows(false);
        // Takes back what the constructor marked as finished, so that the hint appears when the
        // page is entered again.
        GameData.SetInt(Core.MainMenuTutorialQuickMatch, 0);
        Frames(40);
        MainMenu.Instance.GameModeClicked(GameModeType.QuickMatch);
        // After 6 frames the hint has only just come, so a touch may work the page but not close
        // it; after 60 frames the same touch does both.
        Frames(after);
        var pages = Find.Any<QuickMatchPages>()!;
        var go = pages.LineUps.Continue;
        // The middle of the button, measured from its pivot: with a pivot of 0 that is half the
        // size further on, with 0.5 nothing, with 1 half the size back.
        var at = go.Canvas!.ToScreen(go.Size * (new Vector2(0.5f) - go.Pivot), go);
        _host.Input.ReportMouse(at);
        _host.Input.ReportFinger(0, TouchPhase.Began, at);
        // The touch needs a frame of its own between its beginning and its end, or both would
        // arrive together.
        _host.Frame();
        _host.Input.ReportFinger(0, TouchPhase.Ended, at);
        Frames(10);
        Assert.Equal((true, staysReadable), (pages.ShowsOptions, MainMenu.Instance.Tutorial.IsShown));
    }

    [Fact]
    public void The_list_of_teams_opens_at_the_chosen_one_and_closes_before_the_page()
    {
        var menu = Open(GameModeType.QuickMatch);
        var match = Find.Any<QuickMatchPages>()!.LineUps;
        var away = match.Away;
        away.Change.Focus();
        Press(Key.Enter);
        var chosen = new List<TeamCell>();
        Find.All(chosen);
        // Single looks through the cells of both sides, so it also proves that opening one list
        // puts no focus into the other.
        var focused = Assert.Single(chosen, static cell => cell.IsFocused);
        Assert.Equal((true, away), (focused.IsChosen, focused.Parent!.GetInParents<QuickMatchSide>()));
        Press(Key.PadEast);
        // The first press closes just the list and hands the focus to the button that leads on;
        // the page itself is left with the second.
        Assert.Equal((GameModeType.QuickMatch, false, true), (menu.CurrentGameMode, away.Teams.Active, match.Continue.IsFocused));
        Press(Key.PadEast);
        Assert.Equal(MenuContext.None, menu.CurrentContext);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.PadSouth)]
    [InlineData(Key.PadStart)]
    public void With_a_key_choosing_a_team_twice_leads_on_to_the_match(Key key)
    {
        Open(GameModeType.QuickMatch);
        var match = Find.Any<QuickMatchPages>()!.LineUps;
        match.Away.Change.Focus();
        Press(key);
        // A cell other than the chosen one, so that the first press has something to change.
        var other = match.Away.Teams.Scroll.FindChild("cells")!.Children.OfType<TeamCell>().First(static cell => !cell.IsChosen);
        other.Focus();
        Press(key);
        // The first press only chooses; the focus has to stay in the list, or the second press
        // would already start the next step.
        Assert.Equal((true, false), (other.IsChosen, match.Continue.IsFocused));
        Press(key);
        Assert.True(match.Continue.IsFocused);
    }

    [Fact]
    public void The_first_quick_match_is_even()
    {
        Open(GameModeType.QuickMatch);
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        Assert.NotEqual(models[0].Team, models[1].Team);
        // The teams differ but may be at most one point apart: 80 against 81 passes, 80 against 82
        // doesn't.
        Assert.InRange(models[0].Team!.Stats.Overall - models[1].Team!.Stats.Overall, -1, 1);
    }

    [Fact]
    public void A_quick_match_stays_as_it_was_set_up_and_only_its_length_is_taken_over_by_other_matches()
    {
        // The kit is owned from the start, so that two swaps lead from the home kit over the away
        // kit to the alternative one.
        ProgressManager.Instance.Get<CosmeticsProgress>().SetCosmetic(Database.Shop.GetKitById(1)!);
        var menu = Open(GameModeType.QuickMatch);
        var pages = Find.Any<QuickMatchPages>()!;
        pages.LineUps.Random.Click();
        for (int i = 0; i < 2; i++) pages.LineUps.HomePlayer.Swap.Click();
        pages.Options.Length.Stepped.Raise(2);
        pages.Options.Weather.Stepped.Raise(1);
        var chosen = Offered();
        Assert.Equal(KitType.Alternative, chosen.Kit);

        menu.ShowMatchPreview(GameType.Season, Club, Club + 1, "", 1, 0);
        Frames(40);
        // Teams, kit and weather come from the season's match, and the length alone is carried
        // over. The opponent's kit is compared with itself, which leaves it out of the check.
        Assert.Equal(Offered(), (Club, KitType.Home, Club + 1, Offered().OtherKit, chosen.Length, 0));
        Press(Key.Escape);
        menu.GameModeClicked(GameModeType.QuickMatch);
        Frames(40);
        Assert.Equal(chosen, Offered());

        // Starts a second host from the same game, so only what was saved can bring the setup
        // back. The field has to be replaced before Open, which works on it.
        _host.Dispose();
        _host = _game.Start();
        SavedGame.FinishBasics();
        Open(GameModeType.QuickMatch);
        Assert.Equal(chosen, Offered());

        // Sums up the page as one value that can be compared. The page and models are looked up on
        // each call, and the stands tell which model is on which side.
        static (int Team, KitType Kit, int Other, KitType OtherKit, int Length, int Weather) Offered()
        {
            var pages = Find.Any<QuickMatchPages>()!;
            var models = new List<QuickMatchPlayerModel>();
            Find.All(models);
            var (own, other) = (models.First(model => model.Stand == pages.LineUps.HomePlayer), models.First(model => model.Stand == pages.LineUps.AwayPlayer));
            return (own.Team!.ID, own.CurrentKitType, other.Team!.ID, other.CurrentKitType, pages.Options.Length.Place.Chosen, pages.Options.Weather.Place.Chosen);
        }
    }

    [Fact]
    public void The_opponent_gives_way_to_the_players_shirt_but_not_to_his_own_choice()
    {
        Open(GameModeType.QuickMatch);
        var view = Find.Any<QuickMatchPages>()!.LineUps;
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        var (own, other) = (models.First(model => model.Stand == view.HomePlayer), models.First(model => model.Stand == view.AwayPlayer));
        for (int i = 0; i < 100; i++)
        {
            view.Random.Click();
            Assert.NotEqual(own.Team, other.Team);
            // The swap stands in the loop's step and so runs after the check: the kit that was
            // drawn is tested first, then the one after it. The opponent has to give way again
            // after that swap.
            for (int kit = 0; kit < 2; kit++, own.Stand.Swap.Click()) Assert.True(own.CurrentKit!.Kit.DistanceTo(other.CurrentKit!.Kit) > 28);
        }
        // From here on the opponent's kit is the player's own choice, and no swap of his own shirt
        // may change it, even if the two come close.
        other.Stand.Swap.Click();
        var chosen = other.CurrentKitType;
        for (int kit = 0; kit < 3; kit++)
        {
            own.Stand.Swap.Click();
            Assert.Equal(chosen, other.CurrentKitType);
        }
    }

    [Fact]
    public void Opponents_in_red_or_white_wear_a_third_kit_against_red_and_white_stripes()
    {
        const int Striped = 20, Red = 46;
        Open(GameModeType.QuickMatch).ShowMatchPreview(GameType.Season, Striped, Red, "", 1, 0);
        Frames(40);
        var models = new List<QuickMatchPlayerModel>();
        Find.All(models);
        var other = models.First(static model => model.Team!.ID == Red);
        // The third kit has to be worn without anyone having swapped, and its colours are checked
        // along with its type.
        Assert.Equal((KitType.Third, Kit.Parse("plain #16275C #F8F7F2 #F8F7F2 shorts #16275C")), (other.CurrentKitType, other.CurrentKit!.Kit));
        other.Stand.Swap.Click();
        // Swapping by hand must not lead to a kit too close to the stripes either.
        Assert.True(models.First(static model => model.Team!.ID == Striped).CurrentKit!.Kit.DistanceTo(other.CurrentKit!.Kit) >= Kit.Distinct);
    }

    // ---- Cups --------------------------------------------------------------------------------------------------------

    private static void PlayLevels(CupProgress cup, int count, int stars = 3)
    {
        // Wins levels without playing them. Every pass looks again for the first one that is open
        // and not completed, because completing a level can open the next. First throws when fewer
        // than count are available.
        for (int i = 0; i < count; i++)
        {
            var level = cup.Rules.Levels()
                .First(level => level.NodeType == CupNodeType.NormalMode && cup.GetProgressById(level.Id, out var node)
                    && node is { Open: true, Completed: false });
            // Ranks count from zero and stars from one: three stars ask for the score of rank 2,
            // one star for that of rank 0.
            cup.CompleteProgress(level, win: true, BaseChallengeDefinition.GetRankScore(level, stars - 1), client: null, out _);
        }
    }

    /// <summary>
    /// The last visible map, looked up on every call because a page that is opened again may have a
    /// new one. Throws when no map is on show.
    /// </summary>
    private static LivingMap Map()
    {
        var maps = new List<LivingMap>();
        Find.All(maps);
        return maps.Last(IsSeen);
    }

    [Theory]
    [InlineData(GameModeType.Copa)]
    [InlineData(GameModeType.Euro)]
    [InlineData(GameModeType.Qatar)]
    [InlineData(GameModeType.LOC)]
    public void A_cup_is_played_from_its_first_level_to_its_trophy(GameModeType mode)
    {
        var menu = Open(mode);
        var cup = (CupProgress)menu.FindMode(mode)!.Mode!.KitRecord!;
        // A new cup starts with its first level selected and without a team; an ID of 0 means that
        // none has been chosen.
        Assert.Equal((1, 0), (Map().Selected, menu.FindMode(mode)!.Mode!.TeamId));
        PlayLevels(cup, 1);
        // The level was completed behind the page's back, so the mode is left and entered again to
        // show it.
        menu.EventsClicked();
        Frames(30);
        menu.GameModeClicked(mode);
        Frames(30);

        // The team has to be chosen first.
        Click(Loc.Get("tournament_choose"));
        Click(Loc.Get("label_choose"));
        Assert.True(cup.TeamId > 0);

        // All normal levels but the one played above.
        PlayLevels(cup, cup.Rules.Levels().Count(level => level.NodeType == CupNodeType.NormalMode) - 1);
        Assert.True(cup.IsQualified);
        foreach (var match in cup.Save!.MatchNodes.Where(match => match.Stage != CupMatchStage.Trophy))
        {
            Press(Key.Escape);
            // Escape may have led only as far as the mode's page or beyond it; the mode is entered
            // again only in the second case.
            if (menu.CurrentContext != MenuContext.GameMode) menu.GameModeClicked(mode);
            Frames(40);
            // Zero means no place. Raising it first clears the selection, as the map may already
            // have selected the match by itself.
            Map().Picked.Raise(0);
            Map().Picked.Raise(match.LevelId);
            Frames(40);
            Click(Loc.Get("match_preview"));
            var info = GameInfo.Instance;
            Assert.Equal((match.LevelId, match.EnemyTeamId), (info.PratciseId, info.HomeTeamIsPc ? info.AwayTeamId : info.HomeTeamId));
            // Exactly one side may belong to the player.
            Assert.NotEqual(info.HomeTeamIsPc, info.AwayTeamIsPc);
            cup.RecordMatch(match.LevelId, 3, 0, null, out _);
        }
        (PlayResults.Finished, PlayResults.Reward) = (default, default);
        Assert.True(cup.TrophyIsOpenNotClaimed);
        // Leaves the page, so that it is opened anew with the trophy ready to be claimed.
        menu.ResetWindows(sound: false);
        menu.GameModeClicked(mode);
        Frames(40);
        Map().Picked.Raise(0);
        Map().Picked.Raise(cup.Rules.TrophyLevel);
        Frames(40);
        Click(Loc.Get("mainmenu_reward_claim"));
        Assert.True(cup.TrophyIsClaimed);
        Assert.Empty(_host.Faults);
    }

    [Fact]
    public void The_stars_of_the_last_level_run_into_the_gate_and_open_the_first_match()
    {
        var cup = ProgressManager.Instance.Get<EuroProgress>();
        cup.Create();
        PlayLevels(cup, 1);
        cup.ChooseTeam(107);
        PlayLevels(cup, 6);
        GameInfo.Instance.ResetGame();
        // Names the level the player comes from, which the menu needs in order to return to the
        // cup and show what has changed.
        GameInfo.Instance.SetEuroGame(9);
        PlayLevels(cup, 1);
        // The menu returns to where the player was.
        _host.Scenes.Open("menu", MainMenuScene.Create);
        // Waits up to 100 frames for the menu to enter the cup by itself and begin the opening.
        // The mode is tested first because Map throws while no map is on show.
        for (int i = 0; i < 100 && (MainMenu.Instance?.CurrentGameMode != GameModeType.Euro || !Map().IsOpening); i++) _host.Frame();
        Assert.True(Map().IsOpening);
        Frames(200);
        Assert.Equal((false, 11), (Map().IsOpening, Map().Next));
        // The flag must be cleared once the opening has been shown, or it would be shown again.
        Assert.False(GameInfo.Instance.CareerAnim);
    }

    [Fact]
    public void The_table_of_the_group_is_next_to_the_card_of_each_of_its_matches()
    {
        var cup = ProgressManager.Instance.Get<EuroProgress>();
        cup.Create();
        PlayLevels(cup, 1);
        cup.ChooseTeam(107);
        PlayLevels(cup, 7);
        foreach (var match in cup.Save!.MatchNodes.Where(match => match.Stage == CupMatchStage.Group))
        {
            // A new scene for every match, so that the map selects the one that has become next
            // after the result recorded below.
            Open(GameModeType.Euro);
            Frames(60);
            Assert.Equal(match.LevelId, Map().Selected);
            RectTransform table = (RectTransform)Map().FindChild("group")!, card = (RectTransform)Map().FindChild("card")!;
            float left = EdgeOf(table, 0), right = EdgeOf(table, 1);
            // The table has to begin on the screen and end before the card does; the message gives
            // the positions when it doesn't.
            Assert.True(left > 0 && right < EdgeOf(card, 0), $"{left} {right} {EdgeOf(card, 0)}");
            cup.RecordMatch(match.LevelId, 3, 0, null, out _);
        }

        // Gives the horizontal place on the screen of a point along the part's width, 0 for the
        // left edge and 1 for the right. With a width of 200 and a pivot of 0.5 these lie 100
        // before and 100 after the pivot.
        static float EdgeOf(RectTransform part, float share) => part.Canvas!.ToScreen(part.Size * (new Vector2(share, 0) - part.Pivot), part).X;
    }

    [Fact]
    public void With_too_few_stars_the_last_level_leads_past_the_gate_back_to_the_others()
    {
        var cup = ProgressManager.Instance.Get<EuroProgress>();
        cup.Create();
        // Same way as with full stars, but with one star a level the sum doesn't reach what the
        // gate asks for.
        PlayLevels(cup, 1, stars: 1);
        cup.ChooseTeam(107);
        PlayLevels(cup, 6, stars: 1);
        GameInfo.Instance.ResetGame();
        GameInfo.Instance.SetEuroGame(9);
        PlayLevels(cup, 1, stars: 1);
        _host.Scenes.Open("menu", MainMenuScene.Create);
        for (int i = 0; i < 100 && (MainMenu.Instance?.CurrentGameMode != GameModeType.Euro || !Map().IsOpening); i++) _host.Frame();
        // The opening begins at the gate, place 10, with the first level out of view. At its end
        // the map must have moved back, since level 1 is where stars can still be earned.
        Assert.Equal((true, false), (Map().IsInView(10), Map().IsInView(1)));
        Frames(200);
        Assert.Equal((false, 1, true), (Map().IsOpening, Map().Next, Map().IsInView(1)));
    }

    /// <param name="road">The places in order, from left to right; by default, all of them.</param>
    [Theory]
    [InlineData(GameModeType.Copa)]
    [InlineData(GameModeType.Euro)]
    [InlineData(GameModeType.Qatar)]
    [InlineData(GameModeType.LOC)]
    [InlineData(GameModeType.Training)]
    [InlineData(GameModeType.Career_Basics, 1, 4, 12, 2, 10, 5, 6, 7, 8, 30, 31, 32, 33, 34, 36, 3, 11)]
    public void Arrows_follow_the_road_of_a_map_from_place_to_place(GameModeType mode, params int[] road)
    {
        _host.Storage.Preferences.SetInt(Career.HintNote, int.MaxValue);
        Open(mode);
        Map().Select(0);
        if (road.Length == 0) road = [.. Map().Plan.Places.Select(place => place.Id)];
        var places = new List<PlaceButton>();
        Map().GetAllInChildren(places);
        // The first arrow after the mouse only shows the focus. Another key goes first, so that
        // every arrow in Walk moves.
        Press(Key.F1);
        places.Find(place => place.Place.Id == road[0])!.Focus();
        Assert.Equal(road, Walk(Key.Right));
        // Starts where the walk to the right has ended, on the last place, and so depends on
        // running after it.
        Assert.Equal(road.Reverse(), Walk(Key.Left));

        // Lists the places that had the focus. The first is read without a press, so a road of 18
        // places takes 17 arrows; 0 stands for no focused place and fails the comparison.
        int[] Walk(Key arrow) => [.. road.Select((_, i) =>
        {
            if (i > 0) Press(arrow);
            return places.Find(place => place.IsFocused)?.Place.Id ?? 0;
        })];
    }

    [Fact]
    public void After_the_house_button_the_next_page_does_not_begin_in_the_bar()
    {
        var menu = Open(GameModeType.Euro);
        Press(Key.F1);
        // Leaves the focus in the bar on purpose. The pages that follow must take it over, or the
        // second Enter would press the house button again.
        menu.TopLeftMenu.Bar.Home.Focus();
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal((MenuContext.Events, false), (menu.CurrentContext, menu.TopLeftMenu.Bar.Home.IsFocused));
    }

    [Fact]
    public void No_place_stays_behind_the_open_card_when_the_arrows_reach_it()
    {
        Open(GameModeType.Qatar);
        var places = new List<PlaceButton>();
        Map().GetAllInChildren(places);
        places.Find(place => place.Place.Id == Map().Selected)!.Focus();
        for (int i = 1; i < places.Count; i++)
        {
            Press(Key.Right);
            // Gives the map time to move the focused place out from behind the card before its
            // position is judged.
            Frames(30);
            Assert.True(Map().IsInView(places.Single(place => place.IsFocused).Place.Id));
        }
    }

    [Fact]
    public void The_real_career_goes_from_match_to_match_and_into_the_next_season()
    {
        var menu = Open(GameModeType.RealCareer);
        var (schedule, pyramid) = (ProgressManager.Instance.Get<RealCareerSchedule>(), ProgressManager.Instance.Get<RealCareerProgress>());
        int club = menu.FindMode(GameModeType.RealCareer)!.Mode!.TeamId;
        Click(Loc.Get("label_play"));
        var info = GameInfo.Instance;
        Assert.Equal((GameType.RealCareer, 1, schedule.NextGame!.HomeTeamId), (info.GameType, info.Round, info.HomeTeamId));
        Press(Key.Escape);
        Click(Loc.Get("label_statistics"));
        // The clicks are the test here: each fails if its tab isn't on show, and errors on the way
        // are caught by the check of the faults at the end.
        foreach (string tab in (string[])["realcareer_my_matches", "realcareer_best_players", "realcareer_table"]) Click(Loc.Get(tab));
        Click("higher");
        Press(Key.Escape);
        Click(Loc.Get("label_season_objectives"));
        Press(Key.Escape);

        while (schedule.NextGame is { } game) schedule.ContinueProgress(game.Round, club, 3, 0, keepSides: false);
        // The title is celebrated when the player comes from the last match.
        info.SetCareerGame(18);
        _host.Scenes.Open("menu", MainMenuScene.Create);
        // Nobody clicks the mode this time; the menu has to enter it by itself within 300 frames.
        for (int i = 0; i < 300 && MainMenu.Instance?.CurrentGameMode != GameModeType.RealCareer; i++) _host.Frame();
        Frames(30);
        // The scene was opened again, so the earlier menu is no longer the current one.
        menu = MainMenu.Instance!;
        Assert.NotNull(((RectTransform)menu.FindMode(GameModeType.RealCareer)!.Mode!.Object).FindChild("confetti"));
        Assert.Equal(ResultType.None, PlayResults.Finished);
        // Counted before anything is claimed. If three objectives were reached, one is paid by
        // hand below and the other two with the new season, so the total grows by three payments
        // and not by four.
        int coins = MainMenu.GetCoins(), reached = pyramid.AvailableSeasonObjectives.Count(objective => objective.Completed),
            each = RealCareerProgress.SeasonObjectivesCoins(0);
        Click(Loc.Get("label_season_objectives"));
        Click("claim");
        Assert.Equal((coins + each, 1), (MainMenu.GetCoins(), pyramid.AvailableSeasonObjectives.Count(objective => objective.IsClaimed)));
        Press(Key.Escape);
        Click(Loc.Get("season_new"));
        Click(Loc.Get("label_continue"));
        Assert.Equal((9, 1, 0), (pyramid.Save!.MyLeagueId, schedule.NextGame!.Round, pyramid.Save.EarnedCoins));
        // What was claimed is not paid again.
        Assert.Equal(coins + reached * each, MainMenu.GetCoins());
        // The bar keeps its own number, which must match the coins paid without a click on claim.
        Assert.Equal(MainMenu.GetCoins(), menu.TopLeftMenu.Bar.Coins.Value);
        Press(Key.Escape);
        Assert.Equal(MenuContext.None, menu.CurrentContext);
        Assert.Empty(_host.Faults);
    }

    [Fact]
    public void The_club_of_the_real_career_is_called_what_the_player_writes()
    {
        var menu = Open(GameModeType.RealCareer);
        var club = Database.Teams.GetTeamById(menu.FindMode(GameModeType.RealCareer)!.Mode!.TeamId)!;
        (string, string) Called() => (GivenNames.ShortOf(club), GivenNames.LettersOf(club));
        var before = Called();
        Click(Loc.Get("realcareer_my_team"));
        var sheet = Sheet();
        // A digit isn't accepted in the letters, so the field has to fall back to what it showed
        // before.
        Write(sheet.Club.Letters, "mr7");
        Assert.Equal(before.Item2, sheet.Club.Letters.Text);
        Write(sheet.Club.Letters, "mrv");
        // Text being edited when the page closes is saved too.
        sheet.Club.Name.Focus();
        Press(Key.Enter);
        // Ends in a space, which must be gone from the saved name. No Enter follows, so the text
        // is still being edited when the page closes.
        foreach (char letter in "Mara Rovers ") _host.Input.ReportText(letter);
        Frames(2);
        menu.BackClicked(true);
        Frames(30);
        Assert.Equal(("Mara Rovers", "MRV"), Called());

        Click(Loc.Get("realcareer_my_team"));
        // The page was opened again, so its sheet is looked up anew.
        sheet = Sheet();
        Assert.Equal("Mara Rovers", sheet.Club.Name.Text);
        sheet.RestoreAll.Click();
        Frames(30);
        menu.ConfirmWindow.Confirm();
        Frames(30);
        // Both names are back to those from before, and with nothing left to restore the button is
        // switched off.
        Assert.Equal((before, false), (Called(), sheet.RestoreAll.Interactable));

        // Enter begins the editing and ends it again. What is typed replaces the old text instead
        // of being added to it.
        void Write(InputField field, string text)
        {
            field.Focus();
            Press(Key.Enter);
            foreach (char letter in text) _host.Input.ReportText(letter);
            Press(Key.Enter);
        }

        static SquadSheet Sheet()
        {
            var sheets = new List<SquadSheet>();
            Find.All(sheets);
            return sheets.Last(IsSeen);
        }
    }

    // ---- Daily challenges --------------------------------------------------------------------------------------------

    [Fact]
    public void One_press_accepts_the_suggested_name()
    {
        Open(GameModeType.DailyChallenges);
        Frames(40);
        // The suggestion is only the field's hint, not its text, so Enter has to accept it
        // although nothing was typed.
        string suggested = Find.Any<NamePopup>()!.Field.Hint;
        Press(Key.Enter);
        Frames(60);
        Assert.Equal(suggested, ProgressManager.Instance.Get<DailyChallengeProgress>().Save!.PlayerName);
    }

    [Fact]
    public void A_round_of_challenges_begins_with_a_name_and_leads_into_the_next_division()
    {
        var menu = Open(GameModeType.DailyChallenges);
        Press(Key.Escape);
        Frames(30);
        Assert.Equal(MenuContext.Events, menu.CurrentContext);
        menu.GameModeClicked(GameModeType.DailyChallenges);
        Frames(40);
        Assert.NotNull(Find.Any<NamePopup>());
        // Typed without focusing the field, so the popup must be ready to take letters as soon as
        // it opens.
        foreach (char letter in "Mara") _host.Input.ReportText(letter);
        Press(Key.Enter);
        Frames(60);
        var progress = ProgressManager.Instance.Get<DailyChallengeProgress>();
        Assert.True(progress.HasName);

        // After a challenge, the ladder shows what it was worth; the next one's card would cover it.
        progress.AddResult(progress.Save!.Cycle!.Items[0].LevelId, BaseChallengeDefinition.GetBaseReward(2), won: true);
        // Makes it look as if the player came from this challenge; together with the flag below,
        // this calls for the animation on the ladder.
        GameInfo.Instance.SetChallengeGame(progress.Save.Cycle.Items[0].LevelId, SpecialMode.None);
        GameInfo.Instance.CareerAnim = true;
        menu.EventsClicked();
        // Drops the page that was already built, so that it is made anew with the result.
        menu.FindMode(GameModeType.DailyChallenges)!.Unload();
        menu.GameModeClicked(GameModeType.DailyChallenges);
        Frames(200);
        // No card may be open while the ladder shows the result. Enter then moves on to the second
        // challenge.
        Assert.Equal(0, Find.Any<LivingMap>()!.Selected);
        Press(Key.Enter);
        Assert.Equal(2, Find.Any<LivingMap>()!.Selected);

        // All stars in every challenge is the best possible result.
        foreach (var item in progress.Save!.Cycle!.Items) progress.AddResult(item.LevelId, 10 * BaseChallengeDefinition.GetBaseReward(2), won: true);
        menu.EventsClicked();
        menu.GameModeClicked(GameModeType.DailyChallenges);
        Frames(40);
        // Exactly the price on the button, so a balance of 0 afterwards proves that it was paid
        // once.
        menu.GiveCoins(300);
        Click("300");
        Assert.Equal((0, true, 1), (MainMenu.GetCoins(), progress.Save.DoubleRewards, progress.Save.Ladder!.CurrentDivision));
        // The trophy, the promotion and the new round.
        for (int i = 0; i < 3; i++) Click(Loc.Get("label_continue"));
        Assert.Equal((GameModeType.DailyChallenges, false), (menu.CurrentGameMode, menu.BlockButtons));

        // Coming back within a day of the end doubles the next round.
        int round = progress.Save.CycleNum;
        // With rounds of a day, 1.9 days after the start is 0.9 days after the end and still
        // doubles; 2.1 days is 1.1 after it and doesn't. The clock goes on from the previous step,
        // where the new round began.
        foreach (var (days, isDouble) in new[] { (1.9, true), (2.1, false) })
        {
            _game.Now = _game.Now.AddDays(days);
            Frames(5);
            // The number grows by one in both cases, so the longer absence doesn't count as a
            // further round.
            Assert.Equal((++round, isDouble), (progress.Save.CycleNum, progress.Save.DoubleRewards));
            Frames(60);
            Click(Loc.Get("label_continue"));
        }
        Assert.Empty(_host.Faults);
    }
}
