/*
 * Runs the menu with the publisher's settings empty or filled in, and follows the rating question
 * and the promotion of other games up to the page they would open. Start launches a run whose
 * OpenPage service appends to _opened, so a test reads there what a browser would have been given.
 * Settings have to be in place before Open builds the menu. Calling Start again on the same _game
 * stands for the player's next run.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class PublisherPagesTests : MenuTest
{
    private readonly List<string> _opened = [];

    /// <summary>A new run of the game, in its menu.</summary>
    private MainMenu Start(PublisherSettings? settings = null)
    {
        _host?.Dispose();
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        _host.Services.OpenPage = _opened.Add;
        SavedGame.FinishBasics(Core.RealCareerTutorialFinished);
        GameData.SetInt(Core.CrossPromoThisSession, 0);
        if (settings != null) PublisherSettings.Current = settings;
        return Open();
    }

    /// <summary>
    /// Opening the scene under the same name again replaces the menu, so callers take the instance
    /// returned here. The forty frames let it finish building.
    /// </summary>
    private MainMenu Open()
    {
        _host.Scenes.Open("menu", () => MainMenuScene.Create([], []));
        Frames(40);
        return MainMenu.Instance!;
    }

    /// <summary>
    /// With(2) promotes "game 0" and "game 1", which lead to "page 0" and "page 1".
    /// </summary>
    private static PublisherSettings With(int games) => PublisherSettings.Current with
    {
        RatePage = "rate",
        Promotions = [.. Enumerable.Range(0, games).Select(i => new PromotedGame { Name = $"game {i}", Line = "menu_season", Page = $"page {i}" })],
    };

    private static Button? Named(string name)
    {
        var all = new List<Button>();
        Find.All(all);
        return all.Find(button => button.Name == name);
    }

    [Fact]
    public void The_game_as_shipped_neither_promotes_nor_asks_to_be_rated()
    {
        Start();
        GameData.SetInt(Core.ShowRateDialogKey, 1);
        var menu = Open();
        menu.OpenCrossPromo();
        Frames(30);
        Assert.Equal((null, null, null), (Find.Any<RatePopup>(), Find.Any<CrossPromo>(), Named(Loc.Get("menu_promotion"))));
    }

    [Fact]
    public void Any_star_opens_the_page_to_rate_on_and_the_question_never_returns()
    {
        Start();
        PublisherSettings.Current = With(games: 0);
        Utils.HandleRateDialog();
        Assert.Null(Find.Any<RatePopup>());
        // The question needs a session counted since the last one: the call before this left no
        // popup. Escape then resets the count to 0 without marking the rating as submitted, so the
        // question can return.
        GameData.SetInt(Core.SessionsStartedSinceRate, 1);
        Utils.HandleRateDialog();
        Open();
        Press(Key.Escape);
        Frames(30);
        Assert.Null(Find.Any<RatePopup>());
        Assert.Equal((0, 0, 0), (_opened.Count, GameData.GetInt(Core.SessionsStartedSinceRate), GameData.GetInt(Core.RateDialogSubmittedKey)));

        GameData.SetInt(Core.SessionsStartedSinceRate, 1);
        Utils.HandleRateDialog();
        var menu = Open();
        Named("star")!.Click();
        Frames(300);
        Assert.Null(Find.Any<RatePopup>());
        Assert.Equal(["rate"], _opened);
        Assert.Equal((1, false), (GameData.GetInt(Core.RateDialogSubmittedKey), menu.MainButtonsWindow.IsHidden));
        GameData.SetInt(Core.SessionsStartedSinceRate, 1);
        // The same steps that brought the question up before now show nothing, because the
        // submitted key is 1.
        Utils.HandleRateDialog();
        Open();
        Assert.Null(Find.Any<RatePopup>());
    }

    [Fact]
    public void Each_run_opens_on_the_next_game_and_the_pages_turn_in_a_circle()
    {
        Start();
        var settings = With(games: 4);
        PublisherSettings.Current = settings;
        Assert.Equal([2, 1], CrossPromo.Products());

        void OpensOn(string page)
        {
            MainMenu.Instance!.OpenCrossPromo();
            Frames(30);
            Press(Key.Enter);
            Assert.Equal(page, _opened[^1]);
        }

        Open();
        OpensOn("page 2");
        // With two products the circle is short: next turns from page 2 to page 1, next again to
        // page 2, and Right back to page 1. That gives page 2, page 1, page 1.
        Named("next")!.Click();
        Frames(60);
        Press(Key.Enter);
        Named("next")!.Click();
        Frames(60);
        Press(Key.Right);
        Frames(60);
        Press(Key.Enter);
        Assert.Equal(["page 2", "page 1", "page 1"], _opened);
        Press(Key.Escape);
        Assert.Null(Find.Any<CrossPromo>());
        // Closing and reopening within a run stays on page 2. The next run starts on page 1, and
        // the one after it is back at page 2.
        OpensOn("page 2");
        Start(settings);
        OpensOn("page 1");
        Start(settings);
        OpensOn("page 2");
    }
}
