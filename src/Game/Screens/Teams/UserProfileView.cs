/*
 * Builds the element tree of the team page once, in the constructor, with the parts that depend on
 * the team left empty. Show then fills them from a TeamRecord: it sets some texts in place and
 * replaces the children of the squad, record and strength containers, so it can run again for
 * another team without leaving old rows behind. Click actions and the player's kit are not set
 * here; UserProfile does that through the public elements.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The squad on the left, the captain in the middle, the record on the right.</summary>
internal sealed class UserProfileView : MenuView
{
    /// <summary>
    /// Player gets no width in the layout: its row is Middle, a gap and Side wide, and the column
    /// beside it takes Side, so Middle is what remains for it. A larger Side therefore widens the
    /// whole row and leaves the player's share alone.
    /// </summary>
    private const float Middle = 330, Side = 486, Column = 123;
    private readonly Column _squad = new("squad") { Grow = 1 };
    private readonly TeamHead _head = new();
    private readonly Label _stage = new("", "stage") { Style = Lettering.Heading, Height = 54, Down = 1 };
    private readonly Row _record = new("record") { Height = 132, Spacing = Space.S };
    private readonly Column _strength = new("strength") { Spacing = Space.S };

    public UserProfileView() : base("profile") => Children =
    [
        MenuArea.Content(new Columns(upper: 0.36f)
        {
            Frame = Frame.Fill(), Spacing = Space.Gap,
            Children =
            [
                _squad,
                new Row
                {
                    Width = Middle + Space.Gap + Side, Spacing = Space.Gap,
                    Children =
                    [
                        Player,
                        new Column
                        {
                            Width = Side, Spacing = Space.Gap,
                            Children =
                            [
                                new Panel("record") { Grow = 1, Corner = Radius.Window, Spacing = Space.M, Children = [_head, _stage, _record, _strength] },
                                Restart, Continue,
                            ],
                        },
                    ],
                },
            ],
        }),
    ];

    public PlayerStand Player { get; } = new() { Grow = 1, ChangesKit = false };
    public ActionButton Continue { get; } = new(Loc.Get("label_continue"), icon: Icon.Next) { Height = Sizes.Play };
    public ActionButton Restart { get; } = new("", ButtonKind.Secondary, Icon.Swap) { Name = "restart" };

    public void Show(TeamRecord record)
    {
        _head.Show(record.Team);
        (_stage.Text, Restart.Text) = (record.Stage, record.Restart);
        // The table takes its team and figures through its constructor, so a new record needs a
        // new table.
        _squad.ReplaceChildren([new SquadTable(record.Team.ID, record.Stats, Column) { Grow = 1 }]);
        _record.ReplaceChildren([Count("label_wins", record.Wins), Count("label_draws", record.Draws), Count("label_losses", record.Losses)]);
        var strength = record.Team.Stats;
        _strength.ReplaceChildren([Bar("label_attack", strength.Attack), Bar("label_midfield", strength.Midfield), Bar("label_defence", strength.Defense)]);
    }

    /// <summary>
    /// The name serves both as the name of the box and as the key of its translated caption. Equal
    /// Width and Grow keep the boxes alike, however many digits or letters they hold.
    /// </summary>
    private static Inlay Count(string name, int value) => new(name)
    {
        Grow = 1,
        Width = 1,
        Padding = new(Space.Xs, Space.S),
        Children = [new Column
        {
            Grow = 1, Spread = Spread.Center,
            Children =
            [
                new Label($"{value}") { Style = Lettering.Score.At(54), Align = TextAlign.Center },
                new Label(Loc.Get(name)) { Style = Lettering.Small, Color = Palette.TextFaint, Align = TextAlign.Center },
            ],
        }],
    };

    /// <summary>
    /// Expects a value on a scale of 100. The float divisor matters: 73 fills 0.73 of the bar,
    /// while an integer division would give 0 for everything below 100.
    /// </summary>
    private static Column Bar(string name, int value) => new()
    {
        Spacing = Space.Xs,
        Children =
        [
            new Row
            {
                Height = 33, Children =
                [
                    new Label(Loc.Get(name)) { Style = Lettering.Strong, Color = Palette.TextSoft, Grow = 1 },
                    new Label($"{value}") { Style = Lettering.Figures },
                ],
            },
            new ProgressBar(value / 100f, Palette.Energy),
        ],
    };
}
