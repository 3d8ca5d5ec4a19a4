/*
 * Lays out the squad editor: the name rows and the armband in one panel, and beside it the club
 * row, the 3D player's stand and the two buttons. The layout is built once in the constructor, and
 * its controls are exposed as properties so that the page using it can attach handlers. The rows
 * are made first, because the armband takes their count and both then go into the same column.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Eleven editable rows, and the footballer of the row being edited, who shows his back.</summary>
internal sealed class SquadSheet : Columns
{
    private const float Side = 558, Heads = 42;
    /// <summary>The position of each of a team's players, in catalogue order.</summary>
    public static readonly IReadOnlyList<string> Positions = ["GK", "DL", "DC", "DC", "DR", "ML", "MC", "MC", "MR", "FC", "FC"];

    public SquadSheet() : base(upper: 0.53f, "squad")
    {
        Frame = Frame.Fill();
        Spacing = Space.Gap;
        // One row for each entry of Positions, numbered from 0: row 0 is the GK and row 10 the
        // last FC.
        Rows = [.. Positions.Select((position, i) => new EditorRow(i, position) { Grow = 1 })];
        Armband = new(Rows.Count);
        static Label Head(string key) => new(Loc.Get(key)) { Style = Lettering.Label, Color = Palette.TextFaint };
        static Label Wide(string key, float grow) { var head = Head(key); head.Grow = grow; return head; }
        // The left padding is worked out from EditorRow.Band, so the headings move along if that
        // width changes.
        var heads = new Row
        {
            Height = Heads,
            Spacing = Space.S,
            Padding = new(EditorRow.Band + 60 + Space.S * 3, 0, Space.S, 0),
            Across = Across.Center,
            Children = [Wide("label_firstname", 1), Wide("label_surname", 1.25f), new Row { Width = 105, Children = [Head("label_number")] }],
        };
        Children =
        [
            new Panel("names")
            {
                Grow = 1, Corner = Radius.Window, Padding = new(Space.M, 3, Space.M, Space.S), Spacing = 0,
                Children = [heads, new Column { Grow = 1, Children = [.. Rows, Armband] }],
            },
            new Column
            {
                Width = Side, Spacing = Space.M, Children = [Club, Player, new Row { Height = Sizes.Play, Spacing = Space.M, Children = [RestoreAll, Done] }],
            },
        ];
    }

    public IReadOnlyList<EditorRow> Rows { get; }
    public Armband Armband { get; }
    /// <summary>Only the real career's club can be renamed.</summary>
    public ClubRow Club { get; } = new() { Active = false };
    public PlayerStand Player { get; } = new() { Grow = 1, ChangesKit = false };
    public ActionButton RestoreAll { get; } = new(Loc.Get("label_default"), ButtonKind.Danger, Icon.Restore) { Grow = 1, Height = Sizes.Play };
    public ActionButton Done { get; } = new(Loc.Get("label_done"), icon: Icon.Check) { Grow = 1, Height = Sizes.Play };
}
