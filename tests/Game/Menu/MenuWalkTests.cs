/*
 * Walks through the menu like a player: it presses each open button on the home page, checks the
 * page behind it and goes back. Every_way_leads_somewhere_and_back prepares the saved game with
 * Live, opens the scene and then uses Press and GoBack, which turn a control into finger, keyboard
 * or gamepad input depending on _keys. On the way it looks for controls beyond the window's edge
 * and, with the gamepad, for those the directions don't reach. _keys has to be set before the
 * first press.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>Visits every window of the menu and returns, with each input device and different saved games.</summary>
public sealed class MenuWalkTests : MenuTest
{
    /// <summary>
    /// Null stands for the mouse. Press and GoBack then aim at positions on the screen instead of
    /// moving the focus.
    /// </summary>
    private (Key Left, Key Right, Key Up, Key Down, Key Yes, Key Back)? _keys;

    [Theory]
    [InlineData("mouse", "new")]
    [InlineData("mouse", "finished")]
    [InlineData("mouse", "under way")]
    [InlineData("keys", "new")]
    [InlineData("keys", "finished")]
    [InlineData("keys", "under way")]
    [InlineData("pad", "new")]
    [InlineData("pad", "finished")]
    [InlineData("pad", "under way")]
    [InlineData("mouse", "under way", 800, 800)]
    [InlineData("pad", "under way", 720, 1280)]
    public void Every_way_leads_somewhere_and_back(string hands, string life, int width = 1920, int height = 1080)
    {
        _keys = hands switch
        {
            "keys" => (Key.Left, Key.Right, Key.Up, Key.Down, Key.Enter, Key.Escape),
            "pad" => (Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.PadSouth, Key.PadEast),
            _ => null,
        };
        _host = _game.Start();
        _host.Screen.Resize(new(width, height));
        // The progress has to be in place before the scene opens, because it decides whether the
        // menu starts on the career map or on the home page.
        Live(life);
        _host.Scenes.Open("menu", MainMenuScene.Create);
        Frames(60);
        var menu = MainMenu.Instance!;
        if (life == "new")
        {
            Assert.Equal(GameModeType.Career_Basics, menu.CurrentGameMode);
            var bar = menu.TopLeftMenu.Bar;
            foreach (var (way, page) in ((Control, MenuContext)[])[(bar.Settings, MenuContext.Settings), (bar.Energy, MenuContext.Shop), (bar.Coins, MenuContext.Shop)])
            {
                Press(way);
                Assert.Equal(page, menu.CurrentContext);
                GoBack(menu);
                // With keys, the focus must return to the button that opened the page. With the
                // mouse, that button must not be focused afterwards.
                Assert.Equal((GameModeType.Career_Basics, _keys != null), (menu.CurrentGameMode, way.IsFocused));
            }
            return;
        }

        Assert.Equal(MenuContext.None, menu.CurrentContext);
        var home = (HomeView)menu.MainButtonsWindow.Object;
        Button[] ways =
        [
            home.Events, home.QuickMatch, home.RealCareer, home.Quests, home.Achievements, home.Trophies, home.Editor, home.Shop, home.Settings, home.Career,
        ];
        int open = 0;
        // Where is evaluated lazily, so each button is asked whether it is interactable only when
        // its turn comes, after the pages before it have been visited.
        foreach (var way in ways.Where(way => way.Interactable))
        {
            Press(way);
            Assert.True(menu.CurrentContext != MenuContext.None, $"\"{way.Name}\" leads nowhere.");
            open++;
            var cut = All<Control>().Where(IsCutOff).Select(static control => control.Name);
            Assert.True(!cut.Any(), $"Beyond the window after \"{way.Name}\": {string.Join(", ", cut)}.");
            // The map follows its road instead: see RoadTests.
            if (hands == "pad" && way != home.Career) Assert.Empty(OutOfReach().Select(control => $"{control.Name} after {way.Name}"));
            if (way == home.Events) Competitions(menu);
            GoBack(menu);
            Assert.True(menu is { CurrentContext: MenuContext.None, MainButtonsWindow.IsHidden: false, BlockButtons: false },
                $"No way back from \"{way.Name}\": {menu.CurrentContext}.");
        }
        // If most buttons were locked, the loop would pass without having tested much.
        Assert.True(open >= 6);
        Assert.Empty(_host.Faults);
    }

    private void Competitions(MainMenu menu)
    {
        // The list of cards is taken once, before the first press.
        foreach (var card in All<ModeCard>().Where(card => card.Interactable))
        {
            Press(card);
            Assert.Equal(MenuContext.GameMode, menu.CurrentContext);
            GoBack(menu);
            // Back may lead from a mode straight to the home page. The events page is then opened
            // again, so that the next card can be pressed.
            if (menu.CurrentContext == MenuContext.None) menu.EventsClicked();
            Frames(30);
        }
    }

    private static void Live(string life)
    {
        // Marks the hints as done, so that none of them gets in the way of the walk.
        foreach (string note in (string[])
        [
            Core.MainMenuTutorialEvents, Core.MainMenuTutorialQuickMatch, Core.MainMenuTutorialShop, Core.MainMenuTutorialAchievements,
            Core.MainMenuTutorialDailyQuests, Core.MainMenuTutorialTrophyroom, Core.RealCareerTutorialFinished,
        ])
            GameData.SetInt(note, 1);
        var career = ProgressManager.Instance.Get<CareerProgress>();
        career.Create();
        // The cases build on each other: "new" stops here, "finished" opens and completes the
        // career, and "under way" also begins a season, a career and a tournament and adds coins.
        if (life == "new") return;
        foreach (var node in career.Save!.Progress.Values) (node.Open, node.Completed, node.Seen) = (true, true, true);
        foreach (var trophy in Database.Trophies.Trophies.Where(trophy => trophy.Type == GameType.Pratcise))
        {
            career.Save.Progress[trophy.CareerId] = new() { Open = true, Completed = true, Seen = true };
        }
        ProgressManager.Instance.Get<DailyChallengeProgress>().Begin("Wren");
        if (life != "under way") return;
        ProgressManager.Instance.Get<SeasonSchedule>().Begin(4, KitType.Home, 0);
        ProgressManager.Instance.Get<RealCareerSchedule>().BeginCareer();
        ProgressManager.Instance.Get<TournamentProgress>().Begin(2, KitType.Away, 0);
        Currency.Instance.UpdateByValue(1234567);
    }

    // ---- Input -----------------------------------------------------------------------------------------------------

    private void GoBack(MainMenu menu)
    {
        if (_keys is { } keys) Tap(keys.Back);
        else Press(menu.TopLeftMenu.Bar.Back);
    }

    private void Press(Control control)
    {
        if (_keys is not { } keys)
        {
            // A finger can only hit what is visible, so a control in a scrolled list is brought to
            // the middle first. Its position is measured two frames later, once the list has
            // moved.
            control.Parent?.GetInParents<ScrollView>()?.CenterOn(control);
            Frames(2);
            var at = MiddleOf(control);
            _host.Input.ReportMouse(at);
            _host.Input.ReportFinger(0, TouchPhase.Began, at);
            // A frame must pass between touching and lifting, so that the menu sees both phases of
            // the press.
            _host.Frame();
            _host.Input.ReportFinger(0, TouchPhase.Ended, at);
            Frames(40);
            return;
        }
        for (int i = 0; i < 40 && !control.IsFocused; i++)
        {
            // Points from the focused control to the target, or to the right if nothing is focused
            // yet. For (300, 100) the greater distance is across, so Right is tapped; in every
            // fifth round the other axis is used, which gives Up.
            var way = All<Control>().FirstOrDefault(known => known.IsFocused) is { } from ? MiddleOf(control) - MiddleOf(from) : new(1, 0);
            // Change direction occasionally, so that nothing in between stops it.
            bool isAcross = MathF.Abs(way.X) > MathF.Abs(way.Y) != (i % 5 == 4);
            Tap(isAcross ? (way.X < 0 ? keys.Left : keys.Right) : way.Y < 0 ? keys.Down : keys.Up);
        }
        Assert.True(control.IsFocused, $"The keys don't reach \"{control.Name}\".");
        Tap(keys.Yes);
        Frames(30);
    }

    /// <summary>What a mouse could press now, but the directions don't lead to.</summary>
    private IEnumerable<Control> OutOfReach()
    {
        var (keys, all) = (_keys!.Value, All<Control>());
        var offered = all.Where(control => control is { Interactable: true } and not ScrollBar && IsUnderPointer(control)).ToList();
        var reached = all.Where(static control => control.IsFocused).ToList();
        // The list grows while it is being walked: each newly focused control is appended and
        // later tries its own directions. The search ends early once everything on offer has been
        // reached.
        for (int i = 0; i < reached.Count && offered.Except(reached).Any(); i++)
        {
            foreach (var key in (Key[])[keys.Left, keys.Right, keys.Up, keys.Down])
            {
                // Its arrows change the value.
                if (reached[i] is Stepper && (key == keys.Left || key == keys.Right)) continue;
                // The previous key may have moved the focus, so each direction has to start from
                // the same control again.
                reached[i].Focus();
                Frames(12);
                Tap(key);
                if (All<Control>().Find(static control => control.IsFocused) is { } next && !reached.Contains(next)) reached.Add(next);
            }
        }
        return offered.Except(reached);
    }

    private bool IsUnderPointer(Control control)
    {
        // The topmost element is often a part of the control, such as its label, so the search
        // climbs through the parents. If something else covers the middle, the climb ends at null
        // and the control doesn't count.
        GameObject? at = _host.System<InterfaceSystem>().ElementAt(MiddleOf(control));
        while (at != null && at != control) at = at.Parent;
        return at != null;
    }

    private void Tap(Key key)
    {
        // Unlike Press(Key) in the base class, this runs a frame while the key is down.
        _host.Input.ReportKey(key, true);
        _host.Frame();
        _host.Input.ReportKey(key, false);
        Frames(12);
    }

    /// <summary>
    /// Positions are relative to the pivot. With a size of 200 x 100, a pivot of (0, 0) gives (100,
    /// 50) and a central pivot gives (0, 0), which is then converted to the screen.
    /// </summary>
    private static Vector2 MiddleOf(RectTransform element) => element.Canvas!.ToScreen(element.Size * (new Vector2(0.5f) - element.Pivot), element);

    private bool IsCutOff(Control control)
    {
        for (GameObject? at = control; at != null; at = at.Parent)
        {
            // What is hidden can't be cut off, and what lies in a scroll view may extend beyond
            // the window because it can be scrolled into sight.
            if (!at.Active || at is Canvas { Enabled: false } or ScrollView) return false;
        }
        var (middle, half, window) = (MiddleOf(control), control.Size * control.Canvas!.PixelsPerUnit / 2, _host.Screen.Size);
        // Takes the smallest distance to the four edges. In a window of 1920 x 1080, a middle of
        // (1900, 500) and a half size of (40, 20) leave 1860 and 480 on one side, -20 and 560 on
        // the other. The least is -20, so the control sticks out.
        return Vector2.Min(middle - half, window - middle - half) is var left && Math.Min(left.X, left.Y) < 0;
    }

    private static List<T> All<T>() where T : class
    {
        var all = new List<T>();
        Find.All(all);
        return all;
    }
}
