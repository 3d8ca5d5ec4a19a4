namespace Vantrel.Kickvale.UI;

/// <summary>A mode whose window is a map. Clicking a place opens its card; clicking the landscape or going back closes it.</summary>
public abstract class MapMode(MenuView view, LivingMap map) : GameMode(view)
{
    protected LivingMap Map => map;

    /// <summary>Places opened by the last game or trophy and not shown yet.</summary>
    protected int[] Opened { get; set; } = [];
    /// <summary>The place of a game just lost, where the player can retry at once; 0 for none.</summary>
    protected int Lost { get; set; }

    /// <param name="id">The place whose card opens; 0 for none.</param>
    protected abstract void Select(int id);

    /// <summary>The first newly opened place has appeared on the map.</summary>
    protected virtual void Arrive(int id) => Select(id);

    /// <summary>Goes back when no card is open.</summary>
    protected virtual void Leave() => base.BackClicked();

    public override void SetupMode()
    {
        base.SetupMode();
        map.Opened.Add(NodeOpened);
        map.Picked.Add(id =>
        {
            if (id > 0 || map.Selected > 0) MainMenu.Click();
            Select(id);
        });
    }

    /// <summary>Shows what has changed since the player left: opened places, the one he had selected, or the game he lost.</summary>
    protected void ShowNews()
    {
        int remembered = MainMenu.Instance?.PreviousSelectedContext.Id ?? 0;
        if (Opened.Length > 0) map.Open(Opened);
        else if (map.Plan.Places.Any(place => place.Id == remembered)) Select(remembered);
        else if (Lost > 0) Select(Lost);
        Lost = 0;
    }

    private void NodeOpened(int id)
    {
        AudioManager.Instance?.PlaySoundOfType(SoundType.CareerOpenNode, 0);
        if (Opened.Length == 0 || id != Opened[0]) return;
        Opened = [];
        Arrive(id);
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
