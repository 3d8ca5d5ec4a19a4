namespace Vantrel.Kickvale.UI;

/// <summary>A mode whose window is a map. Clicking a place opens its card; clicking another place or going back closes it.</summary>
public abstract class MapMode(MenuView view, LivingMap map) : GameMode(view)
{
    protected LivingMap Map => map;

    /// <param name="id">The place whose card opens; 0 for none.</param>
    protected abstract void Select(int id);

    /// <summary>Goes back when no card is open.</summary>
    protected virtual void Leave() => base.BackClicked();

    public override void SetupMode()
    {
        base.SetupMode();
        map.Picked.Add(id =>
        {
            if (id > 0 || map.Selected > 0) MainMenu.Click();
            Select(id == map.Selected ? 0 : id);
        });
    }

    public override void Hide()
    {
        map.Finish();
        base.Hide();
    }

    public override void ResetWindow() => Select(0);

    public override void BackClicked()
    {
        if (map.Selected > 0) Select(0);
        else Leave();
    }
}
