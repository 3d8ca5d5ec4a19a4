using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The landscape of a cup, with a button that returns to the next open place.</summary>
internal sealed class CupView : MenuView
{
    // Keeps clear of the buttons in the corner when the last group match is next, even with its card open.
    private const float Button = 84, GroupTop = 714, GroupAside = 330;
    /// <summary>From a match to the middle of the table, so that the open card of the match doesn't cover it.</summary>
    private const float BesideMatch = 425;
    private static readonly string[] s_regions = ["copa_stage_qualify", "tournament_group", "tournament_knockout"];

    private readonly float _groupAt;

    public CupView(Cup cup, CupCards cards) : base("cup")
    {
        ComesFrom = 0;
        Map = new(cup.Plan(), cards.LookOf) { Ties = cards.LookOf, Regions = [.. s_regions.Select(key => Loc.Get(key))] };
        if (cup.Regions.Length > 1) Map.Stand(Group = new(cup.Accent) { Active = false }, _groupAt = cup.Regions[1].X + GroupAside, GroupTop);
        Children = [Map, MenuArea.Corners(new Row { Frame = Frame.BottomLeft(0, Space.Margin, 400, Button), Spacing = Space.S, Children = [Focus, Kit] })];
    }

    public LivingMap Map { get; }
    /// <summary>The group of the player's team, in a cup with groups. It takes the place of their heading.</summary>
    public LoCGroup? Group { get; }

    /// <param name="match">The next group match; 0 if there is none.</param>
    public void PlaceGroup(int match) => Group!.AnchoredPosition = Group.AnchoredPosition with
    {
        X = match > 0 ? Math.Min(_groupAt, Map.Plan[match].X + BesideMatch) : _groupAt,
    };

    /// <summary>Moves to the next open place.</summary>
    public IconButton Focus { get; } = new(Icon.Target, name: "focus") { Width = Button, Height = Button };
    /// <summary>Opens the kit chooser for this mode.</summary>
    public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Width = Button, Height = Button };
}
