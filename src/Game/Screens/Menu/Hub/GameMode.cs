namespace Vantrel.Kickvale.UI;

/// <summary>
/// The window of a mode: its map, table or tree. It is built on the first visit and, except for quick match, destroyed when another mode is entered.
/// </summary>
public abstract class GameMode(MenuView view) : MenuPage(view)
{
    public override MenuContext Context => MenuContext.GameMode;
    public abstract GameModeType Type { get; }

    /// <summary>The record that stores the kit of the player's team here; null for modes without a kit of their own.</summary>
    public virtual IGameModeProgress? KitRecord => null;
    /// <summary>The player's team in this mode; 0 for none.</summary>
    public virtual int TeamId => 0;

    /// <summary>The question shown first if the mode cannot continue without a team; otherwise null.</summary>
    public virtual TeamQuestion? FirstQuestion => null;

    public (KitType Type, int Id) CurrentKit
    {
        get
        {
            if (KitRecord == null) return (KitType.Home, 0);
            KitRecord.GetCurrentKit(out var type, out int id);
            return (type, id);
        }
    }

    /// <summary>Called once, after the window has been added to the menu and before it is first shown.</summary>
    public virtual void SetupMode()
    {
        if (!PresetupDone) PreSetup();
    }

    /// <summary>Resets the window to its initial state.</summary>
    public virtual void ResetWindow() { }

    /// <summary>Goes back to the list of competitions; the house next to the arrow goes home.</summary>
    public override void BackClicked() => MainMenu.Instance?.EventsClicked();

    /// <summary>
    /// For words that a <see cref="Vantrel.Engine.Interface.Text"/> cannot express. Called when the window is enabled and when the language
    /// changes.
    /// </summary>
    public virtual void UpdateTexts() { }

    protected override void OnEnabled()
    {
        Listen(Loc.LanguageChanged, UpdateTexts);
        UpdateTexts();
    }
}
