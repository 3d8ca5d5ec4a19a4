/*
 * Walks through the guided tour of the real career by keyboard and pointer, checking which step is
 * saved and whether the coach is on screen. The constructor starts a game with the basics
 * finished, Enter brings the menu into the real career mode, and Agree confirms its way to a given
 * step. Steps live in GameData, so they outlast the menu. At step 7 the squad page is open, at
 * step 8 the first match waits, and 0 is the value after the end.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class RealCareerTutorialTests : MenuTest
{
    public RealCareerTutorialTests()
    {
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        SavedGame.FinishBasics();
    }

    private static int Step => GameData.GetInt(Core.RealCareerTutorialCurrent);

    /// <summary>
    /// The mode is clicked only if the menu did not open in it already, since a second click on the
    /// current mode could act differently from the first.
    /// </summary>
    private MainMenu Enter()
    {
        _host.Scenes.Open("menu", MainMenuScene.Create);
        Frames(60);
        if (MainMenu.Instance!.CurrentGameMode != GameModeType.RealCareer) MainMenu.Instance.GameModeClicked(GameModeType.RealCareer);
        Frames(60);
        return MainMenu.Instance;
    }

    /// <summary>Confirms everything.</summary>
    private void Agree(int until)
    {
        // The cap of forty presses turns a tour that is stuck into a failed assertion instead of
        // an endless loop.
        for (int i = 0; i < 40 && Step != until; i++) Press(Key.Enter);
        Assert.Equal(until, Step);
    }

    [Fact]
    public void One_key_leads_to_a_free_first_match_and_onwards_after_it()
    {
        var menu = Enter();
        Agree(until: 7);
        Press(Key.Escape);
        Assert.Equal(8, Step);
        Press(Key.Enter);
        Frames(60);
        Assert.Equal(GameModeType.RealCareer, menu.CurrentGameMode);
        int energy = Energy.Instance.EnergyCount;
        // The match has been chosen and the energy is still what it was before, which is what
        // makes the first one free.
        for (int i = 0; i < 3; i++) Press(Key.Enter);
        Assert.Equal((GameType.RealCareer, energy), (GameInfo.Instance.GameType, Energy.Instance.EnergyCount));
        Assert.True(menu.BlockButtons);

        // Takes the place of playing the match: a 2-0 result is entered directly. The tour then
        // resumes at step 10 when the menu is opened again.
        ProgressManager.Instance.Get<RealCareerSchedule>().ContinueProgress(1, Core.RealCareerDefaultTeamID, 2, 0, keepSides: false, isSkip: true);
        Enter();
        Assert.Equal(10, Step);
        Agree(until: 0);
        Assert.Equal(1, GameData.GetInt(Core.RealCareerTutorialFinished));
    }

    [Fact]
    public void Before_the_first_match_everything_else_is_open_too()
    {
        var menu = Enter();
        Agree(until: 7);
        Press(Key.Escape);
        Assert.True(menu.Tutorial.IsShown);
        // The first arrow key dismisses the coach; the keys after it reach the menu beneath. Step
        // 8 must survive the detour to the squad page.
        Press(Key.Down);
        Assert.False(menu.Tutorial.IsShown);
        foreach (var key in (Key[])[Key.Down, Key.Left, Key.Enter]) Press(key);
        Assert.NotNull(Find.Any<SquadSheet>());
        Press(Key.Escape);
        Assert.Equal((8, false), (Step, menu.Tutorial.IsShown));
    }

    [Fact]
    public void An_incomplete_abbreviation_is_refused_with_a_reason()
    {
        var menu = Enter();
        Agree(until: 7);
        // Hidden first, so that IsShown at the end can only mean that the coach came back to give
        // the reason.
        menu.Tutorial.Hide();
        var field = Find.Any<SquadSheet>()!.Club.Letters;
        string before = field.Text;
        field.Text = "AB";
        // Setting Text alone does not finish the entry. Raising Ended does, and there the two
        // letters are refused and the earlier ones put back.
        field.Ended.Raise("AB");
        Assert.Equal((before, true), (field.Text, menu.Tutorial.IsShown));
    }

    [Fact]
    public void The_tutorial_continues_at_the_next_visit()
    {
        var menu = Enter();
        Agree(until: 7);
        // Naming the club is optional.
        Press(Key.Escape);
        Assert.Equal(8, Step);
        // The second Escape leaves the mode altogether and the coach goes with it. Choosing the
        // mode again must bring him back.
        Press(Key.Escape);
        Assert.Equal((MenuContext.None, false), (menu.CurrentContext, menu.Tutorial.IsShown));
        menu.GameModeClicked(GameModeType.RealCareer);
        Frames(40);
        Assert.True(menu.Tutorial.IsShown);
    }

    [Fact]
    public void Matches_of_other_modes_are_not_part_of_the_tour()
    {
        var menu = Enter();
        Agree(until: 7);
        Press(Key.Escape);
        Press(Key.Escape);
        // The tour is still waiting at step 8 for its own match, and the preview of a season match
        // must not bring up the coach.
        menu.ShowMatchPreview(GameType.Season, 3, 4, Loc.Get("menu_season"), 1, Core.MatchEnergyCost);
        Frames(60);
        Assert.Equal((MenuContext.GameMode, false), (menu.CurrentContext, menu.Tutorial.IsShown));
    }

    /// <summary>The coach says that he may go back, and the button to do so is right there.</summary>
    [Fact]
    public void After_typing_a_name_one_click_leaves_the_page()
    {
        var menu = Enter();
        Agree(until: 7);
        Frames(40);
        Click(Find.Any<SquadSheet>()!.Done);
        Assert.Equal(8, Step);
        Assert.True(menu.Tutorial.IsShown);
    }

    [Fact]
    public void A_manager_who_clicks_elsewhere_need_not_look_at_his_squad_first()
    {
        Enter();
        Agree(until: 2);
        Frames(40);
        List<ActionButton> buttons = [];
        Find.All(buttons);
        // More than one button may carry this label, so the last one found is taken.
        var play = buttons.Last(button => button.Text == Loc.Get("label_play"));
        Click(play);
        // Clicking play jumps from step 2 straight to 8 without starting anything; the second
        // click goes on to the match.
        Assert.Equal(8, Step);
        Click(play);
        Frames(60);
        Assert.Equal(GameType.RealCareer, GameInfo.Instance.GameType);
    }

    /// <summary>
    /// Goes through the pointer rather than calling the button, so anything lying over the element
    /// gets the press instead. The offset leads from the pivot to the middle: a 200 by 100 element
    /// with pivot (0, 0) is hit at (100, 50). Frames between the reports let the game see began and
    /// ended separately.
    /// </summary>
    private void Click(RectTransform element)
    {
        var at = element.Canvas!.ToScreen(element.Size * (new Vector2(0.5f) - element.Pivot), element);
        _host.Input.ReportMouse(at);
        Frames(2);
        _host.Input.ReportFinger(0, TouchPhase.Began, at);
        Frames(2);
        _host.Input.ReportFinger(0, TouchPhase.Ended, at);
        Frames(20);
    }
}
