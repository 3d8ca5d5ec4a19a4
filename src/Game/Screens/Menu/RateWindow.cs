using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Occasionally asks, after a success, how the player likes the game, and opens the page where he can rate it. It asks again only if he
/// declined to answer, and never in an edition without such a page.
/// </summary>
internal static class RateWindow
{
    private const float ThanksTime = 2;

    public static bool IsDue => PublisherSettings.Current.RatePage.Length > 0 && GameData.GetInt(Core.ShowRateDialogKey) == 1;

    /// <summary>Ends once the window has closed, whatever the answer.</summary>
    public static IEnumerator<Wait> Ask()
    {
        int rating = -1;
        bool isOver = false;
        var popup = new RatePopup();
        var analytics = Host.Current.Services.Analytics;
        popup.Rated.Add(stars =>
        {
            if (rating < 0) rating = stars;
        });
        popup.Window.Closed = () => rating = Math.Max(rating, 0);
        popup.OpenOnce();
        analytics.Send("rate_dialog_show");
        yield return Wait.Until(() => rating >= 0);

        MainMenu.Click();
        GameData.SetInt(Core.ShowRateDialogKey, 0);
        GameData.SetInt(Core.RateDialogSubmittedKey, rating);
        GameData.SetInt(Core.SessionsStartedSinceRate, 0);
        if (rating > 0)
        {
            analytics.Send("rate_dialog", ("numstars", rating));
            popup.Given = rating;
            Host.Current.Services.OpenPage(PublisherSettings.Current.RatePage);
            yield return Wait.Seconds(Timing.Reward);
            popup.IsThanking = true;
            yield return Wait.Seconds(ThanksTime);
        }
        else
        {
            analytics.Send("rate_dialog_cancel");
        }
        popup.Close(() => isOver = true);
        yield return Wait.Until(() => isOver);
    }
}
