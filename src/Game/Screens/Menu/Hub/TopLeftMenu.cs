using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the top bar up to date: its back buttons, its title, and the player's coins and energy.</summary>
public sealed class TopLeftMenu : Component
{
    private int _shownSeconds = -1;

    public TopLeftMenu()
    {
        Bar.Add(this);
        Bar.Back.Clicked = () => MainMenu.Instance?.BackClicked(true);
        Bar.Home.Clicked = () => MainMenu.Instance?.ResetWindows(true);
        Bar.Settings.Clicked = () => MainMenu.Instance?.SettingsClicked();
        // Escape first closes whatever is on top of the page.
        Bar.Leave.Clicked = () =>
        {
            if (Host.Current.Input.ByKeys) MainMenu.Instance?.BackClicked(true);
            else MainMenu.Instance?.ShowQuitConfirmWindow();
        };
        Bar.Energy.Clicked = () => MainMenu.Instance?.ShopClicked(0);
        Bar.Coins.Clicked = () => MainMenu.Instance?.ShopClicked(1);
    }

    public MenuBar Bar { get; } = new() { IsShown = false };

    /// <summary>Sets the page's title. During the basics, home is the career map, and only the settings can be opened from it.</summary>
    public void Show(MenuPage page, bool isBeginner)
    {
        bool isMap = isBeginner && page is GameMode { Type: GameModeType.Career_Basics };
        if (!Bar.IsShown) Count();
        Bar.Show(page.Title, page.Accent, home: !isBeginner, back: !isMap, settings: isMap);
        AchievementPopup.Instance.SetHeaderPosition(true);
    }

    /// <summary>For pages whose title changes as the player moves through them.</summary>
    public void HeaderActive(Text title) => Bar.Title.Text = title;

    public void Hide()
    {
        Bar.IsShown = false;
        AchievementPopup.Instance.SetHeaderPosition(false);
    }

    public void UpdateCurrency(int change) => Bar.Coins.Change(change);
    public void UpdateEnergy(int change) => Bar.Energy.Change(change);

    /// <summary>There is news on the home screen.</summary>
    public void ExclamationPoint(bool active) => Bar.HasNews = active;

    /// <summary>Coins earned in a match or level are counted up the next time the bar is visible.</summary>
    private void Count()
    {
        var info = GameInfo.Instance;
        Bar.Coins.Value = Currency.Instance.Coins - info.CoinsToAdd;
        Bar.Coins.Change(info.CoinsToAdd);
        info.CoinsToAdd = 0;
        Bar.Energy.Value = Energy.Instance.EnergyCount;
    }

    protected override void OnDestroyed() => AchievementPopup.Instance.SetHeaderPosition(false);

    protected override void OnFrame()
    {
        if (MainMenu.IsRefilling(out int seconds, out int count)) UpdateEnergy(count);
        if (seconds == _shownSeconds) return;
        _shownSeconds = seconds;
        Bar.Energy.Note.Text = seconds == 0 ? "" : $"+1  {seconds / 60:D2}:{seconds % 60:D2}";
    }
}
