/*
 * Runs the main menu in a host, frame by frame, and checks how its career map reacts to keys,
 * clicks, finished levels and restarts. A test usually prepares the progress first, then calls
 * OpenMenu, sends input, lets some frames pass and compares the selected place, the energy, the
 * coins or the stored progress. The progress lives in shared managers and in the files of the
 * game's folder, while _host is replaced by Restart. Waiting is counted in frames, so a check that
 * follows input too early sees the map still moving.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>The map of the basics career, as a new player sees it.</summary>
public sealed class CareerMapTests : MenuTest
{
    public CareerMapTests() => _host = _game.Start();

    /// <summary>
    /// Career and Map are looked up at each use, so a test doesn't go on with an object from before
    /// a Restart or from a menu that has since been opened again.
    /// </summary>
    private static CareerProgress Career => ProgressManager.Instance.Get<CareerProgress>();
    private static LivingMap Map => (LivingMap)MainMenu.Instance!.Object.FindChild("map")!;

    /// <summary>The program is killed at an arbitrary moment and restarted with what was on disk.</summary>
    private void Restart()
    {
        // The files are read before Dispose, so whatever shutting down writes is lost. Then the
        // folder is emptied and the earlier contents are put back, which leaves what a sudden end
        // would have left.
        var left = Directory.GetFiles(_game.Folder).Select(path => (path, File.ReadAllBytes(path))).ToArray();
        _host.Dispose();
        foreach (string path in Directory.GetFiles(_game.Folder)) File.Delete(path);
        foreach (var (path, content) in left) File.WriteAllBytes(path, content);
        _host = _game.Start();
    }

    private void OpenMenu()
    {
        _host.Screen.Resize(Canvas.Reference);
        // Empty scenes stand in for the level and the match, so that pressing play has somewhere
        // to go. The check lets OpenMenu run repeatedly on one host, and keeps the real scenes
        // where the host was started with SceneTable.
        if (!_host.Scenes.Catalogue.Has(Core.ScenePratcise))
        {
            _host.Scenes.Catalogue.Add(Core.ScenePratcise, "level", () => new("level")).Add(Core.SceneMain, "match", () => new("match"));
        }
        _host.Scenes.Open("menu", MainMenuScene.Create);
        Frames(60);
    }

    /// <summary>From the level to the first view of the map.</summary>
    private void ComeBack()
    {
        // Unlike OpenMenu with its fixed 60 frames, this stops as soon as the career is the
        // current mode, so the caller can still see the map opening a place. After 300 frames it
        // gives up without failing, and the caller's checks have to notice.
        _host.Scenes.Open("menu", MainMenuScene.Create);
        Frames(2);
        for (int i = 0; i < 300 && MainMenu.Instance?.CurrentGameMode != GameModeType.Career_Basics; i++) _host.Frame();
    }

    private static Label Condition => (Label)Map.FindChild("card")!.FindChild("condition")!;

    /// <summary>
    /// Clicks a button of the open card directly, without a pointer, so its position on the screen
    /// doesn't matter. Callers pass the caption in the current language, because that is the name
    /// the button is found by.
    /// </summary>
    private void Press(string name)
    {
        ((Button)Map.FindChild("card")!.FindChild(name)!).Click();
        Frames(40);
    }

    /// <summary>What energy is, and then why the first coins are locked. Each is explained once.</summary>
    [Fact]
    public void The_purses_are_explained_when_they_first_matter()
    {
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.LoadOrCreate();
        var hints = new List<string>();
        for (int visit = 0; visit < 4; visit++)
        {
            // Before the third visit the achievement moves on, which is what makes the locked
            // coins matter. The second and fourth visits follow without any change and must stay
            // without a hint.
            if (visit == 2) achievements.UpdateAchievementProgress(Core.AchievementBasicsPickClubId);
            OpenMenu();
            // A visit without a hint adds an entry as well, so the position in the list is the
            // number of the visit.
            hints.Add(Find.Any<HintView>() is { } hint ? ((SpeechBubble)hint.Children[0]).Words.Text.Read() : "");
        }
        Assert.Equal([Loc.Get("info_energy").Read(), "", Loc.Get("info_lockedcoins").Read(), ""], hints);
    }

    [Fact]
    public void Enter_picks_the_next_place_and_then_plays_it()
    {
        OpenMenu();
        Map.Select(0);
        Frames(30);
        Press(Key.Enter);
        Assert.Equal(1, Map.Selected);
        Press(Key.Escape);
        Assert.Equal(0, Map.Selected);
        // Escape has led back to 0, so it takes two presses again: the first selects place 1 and
        // the second starts its level.
        Press(Key.Enter);
        Press(Key.Enter);
        Frames(30);
        Assert.Equal(1, GameInfo.Instance.PratciseId);
    }

    /// <summary>The card of the next lesson opens by itself, so it isn't in the way back.</summary>
    [Fact]
    public void One_key_leads_back_from_the_training_ground()
    {
        OpenMenu();
        MainMenu.Instance!.GameModeClicked(GameModeType.Training);
        Frames(60);
        // A place is already selected here without any click. If Escape merely closed its card,
        // the mode checked below would still be Training.
        Assert.True(Map.Selected > 0);
        Press(Key.Escape);
        Assert.Equal(GameModeType.Career_Basics, MainMenu.Instance.CurrentGameMode);
    }

    [Fact]
    public void The_first_level_is_paid_for_when_it_starts_and_its_successor_opens_once()
    {
        OpenMenu();
        Assert.Equal((GameModeType.Career_Basics, 1), (MainMenu.Instance!.CurrentGameMode, Map.Next));
        int energy = Energy.Instance.EnergyCount;
        // Raising Picked selects a place as a click on it would, without depending on where the
        // map has scrolled to. Level 4 comes after level 1 and is still locked, so its card names
        // level 1 as the condition and play must not take any energy.
        Map.Picked.Raise(4);
        Frames(30);
        Assert.Contains(Database.Career.GetLevelDataById(1)!.LocalizedTitle, Condition.Text.Read(), StringComparison.Ordinal);
        Press(Loc.Get("pratcise_play").Read());      // locked
        Assert.Equal(energy, Energy.Instance.EnergyCount);
        Map.Picked.Raise(1);
        Frames(30);
        Press(Loc.Get("pratcise_play").Read());
        Assert.Equal((energy - 1, 1, GameType.Pratcise), (Energy.Instance.EnergyCount, GameInfo.Instance.PratciseId, GameInfo.Instance.GameType));

        Assert.True(Career.CompleteLevel(1));
        // Completing the level and setting CareerAnim is what the way back from a won level
        // amounts to here. The flag has to be set before the menu opens.
        GameInfo.Instance.CareerAnim = true;
        ComeBack();
        Assert.True(Map.IsOpening);
        Frames(200);
        // When the opening has ended, 4 is both the next and the selected place, and its condition
        // is hidden because level 1 is done.
        Assert.Equal((false, 4, 4, false), (Map.IsOpening, Map.Next, Map.Selected, Condition.Active));
        // CareerAnim isn't set again, so a second return must not repeat the opening.
        ComeBack();
        Assert.False(Map.IsOpening);

        // Playing it again costs twice as much.
        Map.Picked.Raise(1);
        Frames(30);
        Press(Loc.Get("pratcise_play_again").Read());
        // The first play took 1 and the second takes 2, which makes 3 less than at the start.
        Assert.Equal(energy - 3, Energy.Instance.EnergyCount);
    }

    [Fact]
    public void A_won_match_keeps_the_club_it_was_won_with()
    {
        const int lastMinutes = 2, first = 5, later = 7;
        OpenMenu();
        Career.Save!.Progress[lastMinutes].Open = true;
        GameData.SetInt(Core.SelectedCareerTeamIDKey, first);
        Assert.True(Career.CompleteLevel(lastMinutes));
        // The selection moves on to another club after the win. Reading the first one after the
        // restart proves that it was stored with the level and isn't taken from the current
        // selection.
        GameData.SetInt(Core.SelectedCareerTeamIDKey, later);
        Restart();
        Assert.Equal(first, Career.Save!.Progress[lastMinutes].TeamId);
    }

    /// <summary>
    /// The first row pulls the map by 300, from x 900 to 600, and the card of place 1 stays. The
    /// second clicks without moving after 60 frames, which closes it and leaves 0. The third clicks
    /// after just 3 frames, when the card has hardly appeared, so the click must not close it.
    /// </summary>
    [Theory]
    [InlineData(300, 60, 1)]
    [InlineData(0, 60, 0)]
    [InlineData(0, 3, 1)]
    public void A_card_stays_open_while_the_map_is_pulled_and_closes_with_a_click_next_to_it_once_it_can_be_seen(float way, int seen, int selected)
    {
        OpenMenu();
        Map.Picked.Raise(0);
        Frames(60);
        Map.Picked.Raise(1);
        Frames(seen);
        for (int i = 0; i <= 10; i++)
        {
            _host.Input.ReportMouse(new(900 - way * i / 10, 250));
            // Mouse and finger are reported at the same point in each frame. The finger goes down
            // in the first of the eleven frames and up in the last, and the nine between them
            // carry the movement.
            _host.Input.ReportFinger(0, i == 0 ? TouchPhase.Began : i == 10 ? TouchPhase.Ended : TouchPhase.Moved, new(900 - way * i / 10, 250));
            _host.Frame();
        }
        Assert.Equal(selected, Map.Selected);
    }

    /// <summary>The player aimed at what was there a moment before.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_click_does_nothing_while_the_map_is_still_gliding_to_a_place(bool onPlace)
    {
        OpenMenu();
        // The place furthest to the right gives a long glide, so the map is still moving 15 frames
        // later when the first click comes.
        int far = Map.Plan.Places.MaxBy(static place => place.X)!.Id;
        Map.Picked.Raise(far);
        Frames(15);
        Click();
        Frames(120);
        Assert.Equal((far, true), (Map.Selected, Map.IsInView(far)));
        // The same kind of click works once the map has come to rest, so the first one was ignored
        // because of the movement and not because it missed.
        Click();
        Assert.NotEqual(far, Map.Selected);

        // The target is worked out again for each click, since the buttons move with the map. The
        // limits on x pick a place that is within view, and leaving out the far one means that a
        // click that counts changes the selection.
        void Click() => ClickAt(onPlace ? OnScreen(button => button.Place.Id != far).First(static at => at.X is > 100 and < 1200) : new(900, 250));
    }

    /// <summary>
    /// Gives the screen position of each matching place at this moment. Nothing is filtered by
    /// visibility, so a place that is scrolled away yields a point outside the screen.
    /// </summary>
    private static IEnumerable<Vector2> OnScreen(Func<PlaceButton, bool> isMeant)
    {
        var places = new List<PlaceButton>();
        Map.GetAllInChildren(places);
        return places.Where(isMeant).Select(static button => button.Canvas!.ToScreen(default, button));
    }

    /// <summary>
    /// Holds still at one point for six frames: down in the first, up in the last. Press and
    /// release fall into different frames, as the input of a real click would.
    /// </summary>
    private void ClickAt(Vector2 at)
    {
        for (int i = 0; i <= 5; i++)
        {
            _host.Input.ReportMouse(at);
            _host.Input.ReportFinger(0, i == 0 ? TouchPhase.Began : i == 5 ? TouchPhase.Ended : TouchPhase.Moved, at);
            _host.Frame();
        }
    }

    [Fact]
    public void After_a_click_on_a_place_Enter_plays_it()
    {
        OpenMenu();
        Map.Select(0);
        Frames(60);
        ClickAt(OnScreen(static button => button.Place.Id == 1).First());
        Frames(40);
        Assert.Equal(1, Map.Selected);
        Press(Key.Enter);
        Frames(30);
        Assert.Equal(1, GameInfo.Instance.PratciseId);
    }

    /// <summary>From the map into the real level, through it and back.</summary>
    [Fact]
    public void A_level_that_was_won_leads_back_to_the_map()
    {
        // The host from the constructor has no real level, so it is replaced by one with the full
        // scene table before the menu opens.
        _host.Dispose();
        _host = _game.Start(SceneTable.Create());
        OpenMenu();
        Press(Loc.Get("pratcise_play").Read());
        PratciseGame? level = null;
        // The level object can be there before its Data is, and a success can't be reported until
        // both are.
        Until(() => (level = Find.Any<PratciseGame>()) is { Data: not null });
        // One success need not end the level, so it is reported again until the result is shown.
        // The limit of 20 keeps a level that never ends from hanging the test.
        for (int i = 0; i < 20 && level!.IsResultUIHidden(); i++)
        {
            level.PratciseSuccess(0, checkpoint: false, forceWin: true);
            Frames(120);
        }
        level!.ResultClicked(quit: true);
        Until(() => MainMenu.Instance?.CurrentGameMode == GameModeType.Career_Basics);
        Frames(300);
        Assert.True(Career.GetProgressById(1, out var node) && node.Completed);
        // Winning through the real level gives one point of experience, opens level 4 and selects
        // it, with the opening already over after the 300 frames.
        Assert.Equal((false, 4, 4, 1), (Map.IsOpening, Map.Next, Map.Selected, Leveling.Instance.CurrentXp));
        Assert.Empty(_host.Faults);
    }

    /// <summary>
    /// Runs frames until the condition holds and fails after 2000 instead of waiting forever. The
    /// condition is asked once more at the end, so it must stay true when it is evaluated again.
    /// </summary>
    private void Until(Func<bool> holds)
    {
        for (int i = 0; i < 2000 && !holds(); i++) _host.Frame();
        Assert.True(holds());
    }

    /// <summary>Wins every level at once, with a program that keeps being killed.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(3)]
    [InlineData(1)]
    public void The_whole_way_can_be_walked_and_nothing_opens_twice(int killedEvery)
    {
        var opened = new List<int>();
        int steps = 0;
        // Each round deals with one place of the map. The limit of 100 ends the walk if progress
        // gets stuck, and the checks on level and trophies then fail.
        for (; !Career.LastTrophyIsClaimed && steps < 100; steps++)
        {
            // With 3 the restarts come before rounds 2, 5 and 8, counted from zero, and with 1
            // before each round.
            if (steps % killedEvery == killedEvery - 1) Restart();
            OpenMenu();
            // A newly reached level is presented in place of the map, so it has to be continued
            // before the map can be used.
            if (Shown() is { } presentation) GoOn(presentation);
            // The menu was opened anew in this round, so its map needs the listener again. The
            // list outlives the rounds and thus catches a place that opens a second time after a
            // restart.
            Map.Opened.Add(opened.Add);
            for (int i = 0; i < 300 && Map.IsOpening; i++) _host.Frame();
            var level = Database.Career.GetLevelDataById(Map.Next)!;
            if (Map.Selected != level.Id) Map.Picked.Raise(level.Id);
            Frames(2);
            ((Button)Map.FindChild("card")!.FindChild(Loc.Get(level.Type switch
            {
                CareerNodeType.Reward => "mainmenu_reward_claim",
                CareerNodeType.Interactive => "season_choose",
                _ => "pratcise_play",
            })
                .Read())!).Click();
            Frames(5);
            if (level.Type == CareerNodeType.Interactive) Accept();
            // Rewards and choices are settled by their own buttons. A level or special level was
            // merely started by the click, so its win has to be entered by hand below.
            if (level.Type is not (CareerNodeType.Pratcise or CareerNodeType.Special)) continue;
            using (ProgressManager.Instance.Together())
            {
                if (level.Type == CareerNodeType.Pratcise) Leveling.Instance.AddXp();
                Assert.True(Career.CompleteLevel(level.Id));
                // Gives back the unit of energy that starting the level took, so the walk doesn't
                // stop for lack of it.
                Energy.Instance.UpdateByValue(1);
            }
            GameInfo.Instance.SetPratciseGame(level.Id);
            GameInfo.Instance.CareerAnim = true;
        }
        Assert.Equal(opened.Distinct(), opened);
        Assert.Equal(Database.Leveling.MaxLevel, Leveling.Instance.CurrentLevel);
        Assert.All(Database.Trophies.AllTrophies.Where(trophy => trophy.Type == GameType.Pratcise), trophy => Assert.True(Career.IsTrophyClaimed(trophy.ID)));
    }

    /// <summary>Also to the matches beside the roads, and back.</summary>
    [Theory]
    [InlineData(false, new[] { 10, 39, 10 }, new[] { Key.Down, Key.Up })]
    [InlineData(false, new[] { 39, 13, 39, 10 }, new[] { Key.Right, Key.Left, Key.Up })]
    [InlineData(false, new[] { 6, 13 }, new[] { Key.Down })]
    [InlineData(false, new[] { 9, 37 }, new[] { Key.Right })]
    [InlineData(true, new[] { 30, 40, 24, 40, 16 }, new[] { Key.Down, Key.Right, Key.Left, Key.Left })]
    [InlineData(true, new[] { 22, 41, 3, 41, 22 }, new[] { Key.Right, Key.Down, Key.Up, Key.Left })]
    public void Arrows_lead_to_open_places_first(bool isFinished, int[] places, Key[] arrows)
    {
        Complete(isFinished ? [.. Database.Career.AllLevels.Select(static level => level.Id).Where(static id => id != 11)] : [1, 4, 12, 2, 10]);
        OpenMenu();
        Map.Select(0);
        Press(Key.F1);
        var buttons = new List<PlaceButton>();
        Map.GetAllInChildren(buttons);
        buttons.Single(place => place.Place.Id == places[0]).Focus();
        int[] walked = [places[0], .. arrows.Select(arrow =>
        {
            Press(arrow);
            // Zero stands for no focused place. It occurs in none of the rows, so losing the focus
            // fails the test.
            return buttons.Find(place => place.IsFocused)?.Place.Id ?? 0;
        })];
        Assert.Equal(places, walked);
    }

    [Fact]
    public void Hints_wait_until_the_player_does_nothing_and_come_one_at_a_time()
    {
        Complete([1, 4, 12, 2, 10]);
        // Complete has just turned the hints off, so this has to come after it.
        _host.Storage.Preferences.SetInt(UI.Career.HintNote, 0);
        OpenMenu();
        var tutorial = MainMenu.Instance!.Tutorial;
        Map.Select(0);
        Map.Show(Core.BasicsLastTrophyNodeId);
        // The mouse moves by one pixel every 30 frames, for 600 frames in all. That is far longer
        // than the 240 quiet frames that suffice afterwards, so it is the movement that holds the
        // hint back.
        for (int i = 0; i < 20; i++)
        {
            _host.Input.ReportMouse(new(100 + i, 100));
            Frames(30);
        }
        Assert.False(tutorial.IsShown);
        Frames(240);
        Assert.True(tutorial.IsShown);
        // A key takes the hint away, and another 240 quiet frames must not bring the next one.
        Press(Key.F1);
        Frames(240);
        Assert.False(tutorial.IsShown);
        Assert.Equal(1, _host.Storage.Preferences.GetInt(UI.Career.HintNote));
    }

    /// <summary>
    /// Builds fresh progress in which exactly the given levels are completed, and is meant to run
    /// before OpenMenu. The two settings keep hints and the explanation of energy from getting in
    /// the way of a test.
    /// </summary>
    private void Complete(int[] done)
    {
        _host.Storage.Preferences.SetInt(UI.Career.HintNote, int.MaxValue);
        GameData.SetInt(Core.MainMenuTutorialEnergy, 1);
        Career.Create();
        foreach (var (id, node) in Career.Save!.Progress)
        {
            node.Completed = done.Contains(id);
            // One completed predecessor is enough to open a level, even if it has several. After
            // 1, 4, 12, 2 and 10, the levels that directly follow any of these are open and those
            // further on stay locked.
            node.Open = node.Completed || Database.Career.GetLevelDataById(id)!.PreviousNodes.Any(done.Contains);
        }
    }

    /// <summary>
    /// The first card is that of the match that has opened next to three skill levels. Its focused button is far from its place, so the arrow keys must not
    /// start from it.
    /// </summary>
    [Fact]
    public void While_a_card_is_open_arrows_lead_on_from_its_place_and_Enter_plays_what_they_reach()
    {
        Complete([1, 4, 12, 2, 10]);
        OpenMenu();
        Press(Key.F1);
        // The elements are evaluated in order, so the place selected at the start is read before
        // the first arrow is pressed.
        int[] walked = [Map.Selected, .. new[] { Key.Right, Key.Left, Key.Right }.Select(arrow =>
        {
            Press(arrow);
            return Map.Selected;
        })];
        Assert.Equal([39, 13, 39, 13], walked);
        Press(Key.Enter);
        Frames(30);
        Assert.Equal(13, GameInfo.Instance.PratciseId);
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(800, 800)]
    [InlineData(1280, 720)]
    public void The_buttons_of_the_map_have_room_for_their_texts_in_every_language(int width, int height)
    {
        Complete([.. Database.Career.AllLevels.Select(static level => level.Id).Where(static id => id != Core.BasicsLastTrophyNodeId)]);
        OpenMenu();
        // OpenMenu sets the screen to the reference size, so the size under test has to be set
        // after it.
        _host.Screen.Resize(new(width, height));
        foreach (var language in LocalizationManager.GetManager().Localizations)
        {
            Loc.ChangeLanguage(language.SystemLanguage, save: false);
            Frames(2);
            var view = (CareerView)Map.Parent!;
            Assert.True(view.Kit.Active);
            // A label needs at least the width its text asks for. More room is fine, hence no
            // upper limit.
            Assert.All([view.Training.Label, view.QuickMatch.Label], static label => Assert.InRange(label.Size.X, label.PreferredWidth, float.MaxValue));
        }
    }

    /// <summary>Text that is squeezed much more than this is cut off.</summary>
    [Fact]
    public void No_message_about_an_achievement_is_cut_off_in_any_language()
    {
        // A single line may shrink to just above 0.8 of its width: a text that asks for 200 needs
        // more than 160. Wrapped text is measured at 0.8 of its size but not below 18, so size 30
        // is tried at 24 and size 20 at 18, and the height must still suffice.
        const float squeezed = 0.8f, smallest = 18;
        OpenMenu();
        var layer = Tree.Place(new Canvas("achievements") { TallReference = MenuArea.Tall });
        foreach (var language in LocalizationManager.GetManager().Localizations)
        {
            Loc.ChangeLanguage(language.SystemLanguage, save: false);
            foreach (var achievement in Database.Achievements.Achievements)
            {
                var toast = Tree.Place(new AchievementToast(new(achievement, 0), static () => { }), layer);
                Frames(2);
                var texts = new List<Label>();
                toast.GetAllInChildren(texts);
                Assert.All(texts, static text => Assert.True(!text.Active || (text.Wraps
                    ? TextBlock.Wrapped(RichText.Parse(text.Text), text.Style.At(Math.Max(smallest, squeezed * text.Style.Size)), text.Size.X).Height <= text.Size.Y
                    : text.Size.X > squeezed * text.PreferredWidth), text.Text.Read()));
                // Removed before the next one is placed, so toasts don't pile up in the layer.
                toast.Destroy();
            }
        }
    }

    [Fact]
    public void The_locked_quick_match_leads_to_the_trophy_that_unlocks_it_and_a_cancelled_question_does_not_lead_away()
    {
        OpenMenu();
        var button = (Button)Map.Parent!.FindChild(Loc.Get("menu_quickmatch").Read())!;
        // Goes through the pointer, at the middle of the button, so the test also notices if
        // something else covers it.
        ClickAt(button.Canvas!.ToScreen(button.Size / 2, button));
        Frames(60);
        Assert.Equal(Core.BasicsLastTrophyNodeId, Map.Selected);
        var words = new List<Label>();
        Map.FindChild("card")!.GetAllInChildren(words);
        Assert.Contains(Loc.Get("career_opens_soon").Read(), words.Select(static label => label.Text.Read()));
        MainMenu.Instance!.ShowQuitConfirmWindow();
        Frames(30);
        // Escape has to end with the question. If it reached the map as well, the trophy would no
        // longer be selected.
        Press(Key.Escape);
        Frames(30);
        Assert.Equal((false, Core.BasicsLastTrophyNodeId), (MainMenu.Instance.ConfirmWindow.IsUp, Map.Selected));
    }

    /// <summary>Takes the selected club.</summary>
    private void Accept()
    {
        // The choice of clubs needs some frames to appear after the click on the card before its
        // button can be used.
        Frames(40);
        ((Button)MainMenu.Instance!.Object.FindChild("teams")!.FindChild(Loc.Get("label_choose").Read())!).Click();
        Frames(20);
    }

    /// <summary>
    /// Null when no loaded scene contains a presentation, which is the usual case on the way to the
    /// map.
    /// </summary>
    private Presentation? Shown() => _host.Scenes.Loaded.SelectMany(scene => scene.Objects).OfType<Presentation>().FirstOrDefault();

    private void GoOn(Presentation presentation)
    {
        ((Button)presentation.FindChild(Loc.Get("label_continue").Read())!).Click();
        // Leaves the loop at the first frame that shows the career, so an opening on the map can
        // still be followed from its start.
        for (int i = 0; i < 300 && MainMenu.Instance?.CurrentGameMode != GameModeType.Career_Basics; i++) _host.Frame();
    }

    [Fact]
    public void Every_trophy_is_taken_once_and_the_special_levels_follow_theirs()
    {
        Career.Create();
        ProgressManager.Instance.Get<AchievementProgress>().Create();
        // Opens the rewards and nothing else, so each trophy can be claimed without playing the
        // way to it.
        foreach (var node in Career.Save!.Progress) node.Value.Open = Database.Career.GetLevelDataById(node.Key)!.Type == CareerNodeType.Reward;
        var opened = new Dictionary<int, int[]>();
        // Claimed out of order, so no trophy may depend on the one with the number before it. The
        // expected texts below follow the same order, and "2: 29" means that trophy 2 opens
        // special level 29.
        foreach (int trophy in (int[])[3, 2, 4, 5, 6, 1, 7])
        {
            int node = Database.Trophies.GetTrophyById(trophy)!.CareerId;
            Assert.True(CareerRewards.Claim(node, out _, out var followers));
            opened[trophy] = [.. followers.Where(id => Database.Career.GetLevelDataById(id)!.Type == CareerNodeType.Special)];
            Restart();
            // The second claim comes after a restart, so it is refused because of what is on disk
            // and not because of something still in memory.
            Assert.False(CareerRewards.Claim(node, out _, out _));
        }
        Assert.Equal(["3: ", "2: 29", "4: 35", "5: 17", "6: 23", "1: ", "7: "], opened.Select(trophy => $"{trophy.Key}: {string.Join(",", trophy.Value)}"));
        Assert.Equal(ResultType.Pratcise, PlayResults.Finished);
    }

    [Fact]
    public void A_new_level_is_shown_once_and_then_the_map()
    {
        Career.Create();
        for (int i = 0; i < 2; i++) Leveling.Instance.AddXp();
        Career.SaveProgress();
        OpenMenu();
        // The level counts as claimed while it is still being presented. That is why a restart at
        // this point, without pressing continue, leads straight to the map.
        Assert.Equal((true, MenuContext.None, 2), (MainMenu.Instance!.BlockButtons, MainMenu.Instance.CurrentContext, Leveling.Instance.ClaimedLevel));
        Restart();
        OpenMenu();
        Assert.Equal((false, GameModeType.Career_Basics), (MainMenu.Instance!.BlockButtons, MainMenu.Instance.CurrentGameMode));
    }

    [Fact]
    public void Every_new_level_counts_towards_its_achievement()
    {
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.Create();
        Career.Create();
        while (Leveling.Instance.CurrentLevel < Database.Leveling.MaxLevel) Leveling.Instance.AddXp();
        Career.SaveProgress();
        OpenMenu();
        Assert.True(achievements.GetProgressById(Core.AchievementBasicsReachLevelId, out var reached) && reached!.Completed);
        // The coins are already part of what the new level has earned.
        Assert.Null(AchievementPopup.Instance.Current);
    }

    [Fact]
    public void Coins_of_an_achievement_are_paid_once()
    {
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.Create();
        var goals = Database.Achievements.GetAchievementDefinition(Core.AchievementGeneralGoalsId, false)!;
        // Reports exactly as many goals as the first stage asks for, so its reward is ready but
        // not yet claimed.
        for (int i = 0; i < goals.GetValue(0, true); i++) achievements.UpdateAchievementProgress(goals.Id);
        foreach (var node in Database.Career.AllLevels) Career.SetProgress(node.Id, new() { Open = true });
        // With each level open, completed and seen, the map has nothing left to present when the
        // menu opens.
        foreach (var node in Career.Save!.Progress.Values) (node.Open, node.Completed, node.Seen) = (true, true, true);
        OpenMenu();
        MainMenu.Instance!.AchievementsClicked();
        Frames(30);
        // Read just before the claim, so coins that came in earlier don't distort the sum.
        int coins = Currency.Instance.Coins, reward = goals.GetRewardValue(0);
        var row = (Achievement)MainMenu.Instance.Object.FindChild($"achievement {goals.Id}")!;
        var claim = (Button)row.FindChild(Loc.Fill(Loc.Get("label_claim_x"), $"{reward:N0}").Read())!;
        claim.Click();
        // The second click uses the button object from before the first, as a fast double click
        // would. The total after the restart must contain the reward once.
        claim.Click();
        Restart();
        Assert.Equal(coins + reward, Currency.Instance.Coins);
        Assert.Equal("", AchievementUI.News());
    }
}
