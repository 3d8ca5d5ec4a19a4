using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>What has been earned, before the menu goes on.</summary>
public sealed partial class MainMenu
{
    /// <summary>Shows a trophy that the player has just taken, and after it whatever that has ended.</summary>
    public void RewardScreen(TrophyDefinition trophy)
    {
        if (!BlockButtons) StartRoutine(ShowReward(trophy));
    }

    private IEnumerator<Wait> ShowReward(TrophyDefinition trophy)
    {
        yield return Wait.For(Present(() => new RewardScreen(trophy)));
        if (CupFinished.Arrival.IsDue()) yield return Wait.For(CupFinished.Arrival.Show(this));
    }

    /// <summary>Clears the window for it and comes back to the page that was open. Also the way in which arrivals are shown.</summary>
    internal IEnumerator<Wait> Present(Func<Presentation> make)
    {
        var page = _page.Value;
        using (Blocks.By(this))
        {
            TopLeftMenu.Hide();
            MainButtonsWindow.Hide();
            page?.Hide();
            var shown = Tree.Place(make());
            yield return Wait.Until(() => shown.IsOver);
            shown.Destroy();
        }
        if (page != null) Open(page, audio: false);
    }
}
