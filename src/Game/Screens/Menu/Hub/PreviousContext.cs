namespace Vantrel.Kickvale.UI;

/// <summary>Where the player was before he went to the shop, and what he had chosen there. Mode windows note it while he moves around.</summary>
public sealed class PreviousContext
{
    /// <summary>The node, level or team that was chosen.</summary>
    public int Id { get; set; }
    public MenuContext MenuContext { get; private set; }
    public GameModeType GameModeType { get; private set; }
    /// <summary>0 the mode's own screen, 1 the next match, 2 its options, 3 the teams of a quick match.</summary>
    public int ModeLayer { get; set; }
    public bool IsTeamSelection { get; set; }

    public void SetIDs(int selectorId, int layer) => (Id, ModeLayer) = (selectorId, layer);
    public void SetContext(MenuContext context, GameModeType modeType) => (MenuContext, GameModeType) = (context, modeType);

    /// <summary>Forgets the choice, but not the page.</summary>
    public void Default() => (Id, ModeLayer, IsTeamSelection) = (0, 0, false);
}
