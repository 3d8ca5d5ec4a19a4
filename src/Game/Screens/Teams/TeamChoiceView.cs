using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Teams on the left, the selected one on the right, and its captain between them.</summary>
internal sealed class TeamChoiceView : MenuView
{
    private const float Side = 618;

    /// <param name="accept">Chooses the team or opens its editor. Only one of them is shown at a time.</param>
    /// <param name="kinds">Tabs above the teams for nations and clubs, if the player can choose either.</param>
    public TeamChoiceView(FaceButton[] accept, Tabs? kinds = null) : base("teams")
    {
        foreach (var button in accept) button.Height = Sizes.Play;
        RectTransform[] above = kinds == null ? [] : [kinds];
        Children =
        [
            MenuArea.Content(new Columns(upper: 0.65f)
            {
                Frame = Frame.Fill(), Spacing = Space.Gap,
                Children =
                [
                    new Panel("list") { Width = Side, Corner = Radius.Window, Children = [.. above, Teams] },
                    Player,
                    new Column
                    {
                        Width = Side, Spacing = Space.Gap,
                        Children = [new Panel("chosen") { Grow = 1, Corner = Radius.Window, Children = [Head, Squad] }, .. accept],
                    },
                ],
            }),
        ];
    }

    public TeamGrid Teams { get; } = new() { Grow = 1 };
    public PlayerStand Player { get; } = new() { Grow = 1 };
    public TeamHead Head { get; } = new();
    public SquadList Squad { get; } = new() { Grow = 1 };
}
