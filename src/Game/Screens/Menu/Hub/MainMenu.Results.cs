using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Rewards shown before the menu continues.</summary>
public sealed partial class MainMenu
{
    /// <summary>Shows a trophy the player has just claimed, followed by any competition that this has ended.</summary>
    public void RewardScreen(TrophyDefinition trophy)
    {
        if (!BlockButtons) StartRoutine(ShowReward(trophy));
    }

    private IEnumerator<Wait> ShowReward(TrophyDefinition trophy)
    {
        yield return Wait.For(Present(() => new RewardScreen(trophy)));
        if (CupFinished.Arrival.IsDue()) yield return Wait.For(CupFinished.Arrival.Show(this));
    }

    /// <summary>Hides the window, shows the reward, and returns to the page that was open. Also used for rewards shown on arrival.</summary>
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
