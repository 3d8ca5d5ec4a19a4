/*
 * Opens the window only while input is free, no earlier one is still there and there are products;
 * the news mark is hidden first.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>The window with the publisher's other games.</summary>
public sealed partial class MainMenu
{
    private Ref<CrossPromo> _crossPromo;

    public void OpenCrossPromo()
    {
        if (BlockButtons || _crossPromo.Value != null || CrossPromo.Products().Count == 0) return;
        Click();
        MainButtonsWindow.CrossPromoNotifHide();
        var window = new CrossPromo();
        _crossPromo = window;
        window.Show();
    }
}
