using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>The window of a mode: its map, its table or its tree. It is built when the player first goes there, and goes when he enters another mode.</summary>
public abstract class GameMode(MenuView view) : MenuPage(view)
{
    public override MenuContext Context => MenuContext.GameMode;
    public abstract GameModeType Type { get; }

    /// <summary>The record that knows what the player's team wears here; none for modes without a kit of their own.</summary>
    public virtual IGameModeProgress? KitRecord => null;
    /// <summary>The player's team in this mode; 0 for none.</summary>
    public virtual int TeamId => 0;

    /// <summary>While the mode can't go on without a team: the question that the player meets first.</summary>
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

    /// <summary>Comes once, when the window stands in the menu and before it is shown.</summary>
    public virtual void SetupMode()
    {
        if (!PresetupDone) PreSetup();
    }

    /// <summary>Back to how it looks when one enters.</summary>
    public virtual void ResetWindow() { }

    /// <summary>To the list of competitions; the house beside the arrow leads home.</summary>
    public override void BackClicked() => MainMenu.Instance?.EventsClicked();

    /// <summary>For words that are more than a <see cref="Vantrel.Engine.Interface.Text"/>. Comes when the window is enabled and when the player changes his language.</summary>
    public virtual void UpdateTexts() { }

    protected override void OnEnabled()
    {
        Listen(Loc.LanguageChanged, UpdateTexts);
        UpdateTexts();
    }
}
