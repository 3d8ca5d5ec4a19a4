namespace Vantrel.Kickvale.UI;

/// <summary>The small badges that mark something new.</summary>
public sealed partial class MainMenu
{
    /// <summary>Call this whenever something was won, claimed or viewed. The badge on the house covers all pages except the open one.</summary>
    public void UpdateMarks()
    {
        bool any = false;
        foreach (var place in Places)
        {
            string news = place.News();
            MainButtonsWindow.SetMark(place.Context, news);
            any |= news.Length > 0 && place.Context is not (MenuContext.Events or MenuContext.Settings) && place.Context != CurrentContext;
        }
        TopLeftMenu.ExclamationPoint(any);
        // They can only be claimed on a page that opens after the basics.
        TopLeftMenu.Bar.Coins.Locked = IsBeginner ? AchievementStage.WaitingCoins : 0;
    }

    /// <summary>There is a trophy the player has not seen yet.</summary>
    public static bool AnyTrophyNotSeen()
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        return Database.Trophies.Trophies.Any(trophy =>
            !trophy.Hidden && trophy.CareerId > 0 && career.GetProgressById(trophy.CareerId, out var node) && node is { Completed: true, Seen: false });
    }
}
