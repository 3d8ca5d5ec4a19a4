namespace Vantrel.Kickvale.UI;

/// <summary>Where the player was, and what was selected, before he went to the shop. Mode windows keep it up to date.</summary>
public sealed class PreviousContext
{
    /// <summary>The selected node, level or team.</summary>
    public int Id { get; set; }
    public MenuContext MenuContext { get; private set; }
    public GameModeType GameModeType { get; private set; }
    /// <summary>0 for the mode's own screen, 1 for the next match, 2 for its options, 3 for the teams of a quick match.</summary>
    public int ModeLayer { get; set; }
    public bool IsTeamSelection { get; set; }

    public void SetIDs(int selectorId, int layer) => (Id, ModeLayer) = (selectorId, layer);
    public void SetContext(MenuContext context, GameModeType modeType) => (MenuContext, GameModeType) = (context, modeType);

    /// <summary>Clears the selection but not the page.</summary>
    public void Default() => (Id, ModeLayer, IsTeamSelection) = (0, 0, false);
}
