/*
 * Plays one path from the home menu through the quick match pages into a running match, then
 * compares the choices with GameInfo, the teams on the pitch, the weather and the loaded stadium.
 * The local helpers drive the host: Frames runs a fixed number of frames, Until runs them until a
 * condition holds. Each click relies on the page that the one before it opened, so the steps can't
 * change places.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class KickOffTests
{
    [Fact]
    public void Three_clicks_lead_from_home_onto_the_pitch_and_there_is_what_was_chosen()
    {
        using var game = new SavedGame();
        using var host = game.Start(SceneTable.Create());
        host.Screen.Resize(Canvas.Reference);
        SavedGame.FinishBasics(Core.MainMenuTutorialQuickMatch, Core.RealCareerTutorialFinished);
        host.Scenes.LoadAsync(Core.SceneMainMenu);
        Until(() => MainMenu.Instance is { BlockButtons: false, MainButtonsWindow.IsHidden: false });

        ((HomeView)MainMenu.Instance!.MainButtonsWindow.Object).QuickMatch.Click();
        Until(() => MainMenu.Instance!.CurrentGameMode == GameModeType.QuickMatch);
        Frames(30);
        var pages = Find.Any<QuickMatchPages>()!;
        // A team picked while browsing is the starting point for the next visit.
        pages.LineUps.Nations.Click();
        Frames(10);
        pages.LineUps.Continue.Click();
        Assert.True(pages.ShowsOptions);
        Frames(10);

        // Not needed for a match, but still on the pitch.
        pages.Options.HomePlayer.Swap.Click();
        pages.Options.Stadium.Stepped.Raise(1);
        pages.Options.Weather.Stepped.Raise(2);
        pages.Options.Length.Stepped.Raise(2);
        Frames(10);
        pages.Options.Play.Click();
        Until(() => Game.Instance is { TeamA.Jersey: not null, TeamB.Jersey: not null } && Weather.Instance != null);
        Frames(30);

        var (info, match) = (GameInfo.Instance, Game.Instance!);
        var (home, away) = (Database.Teams.GetTeamById(info.HomeTeamId)!, Database.Teams.GetTeamById(info.AwayTeamId)!);
        // The stadium and the weather end at the number raised, 1 and 2, while raising 2 on the
        // length ends at 3.
        Assert.Equal((KitType.Away, 1, 2, 3), (info.HomeTeamKitType, info.StadiumID, info.WeatherID, info.MatchLength));
        Assert.Equal((home.ID, away.ID), (match.TeamA!.ID, match.TeamB!.ID));
        Assert.Equal(home.AwayJersey.Kit, match.TeamA.Jersey);
        Assert.Equal(Weather.GetWeatherTypeByID(1), Weather.Instance!.StadionWeather);
        Assert.True(host.Scenes.IsLoaded(Core.SceneStadionKingdom));
        Assert.Empty(host.Faults);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++) host.Frame();
        }

        void Until(Func<bool> holds)
        {
            // Runs no frame if the condition already holds. After 3000 frames it gives up, so that
            // a condition that is never met fails the assertion below instead of hanging the test.
            for (int i = 0; i < 3000 && !holds(); i++) host.Frame();
            Assert.True(holds());
        }
    }
}
