namespace Vantrel.Kickvale.UI;

/// <summary>The small marks that say where something new waits.</summary>
public sealed partial class MainMenu
{
    /// <summary>Call it whenever something was won, claimed or looked at. The mark on the house sums up all places but the one that is open.</summary>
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
    }

    /// <summary>A won trophy waits to be looked at.</summary>
    public static bool AnyTrophyNotSeen()
    {
        var career = ProgressManager.Instance.Get<CareerProgress>();
        return Database.Trophies.Trophies.Any(trophy =>
            !trophy.Hidden && trophy.CareerId > 0 && career.GetProgressById(trophy.CareerId, out var node) && node is { Completed: true, Seen: false });
    }
}
