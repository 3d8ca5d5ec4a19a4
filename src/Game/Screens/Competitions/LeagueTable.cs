/*
 * Builds a heading row and one row per standing, in the order given, which is taken as the final
 * ranking. Cells makes the column part for both, so the figures line up under their heads; Line
 * adds the zone bar, position and badge. The columns are descriptions, made by Number and Points
 * or by the caller, that turn a standing into text. The figures are read once during construction,
 * so new results need a new table.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The table of a league or group. Its rows share the available height, so ten clubs and four nations both fill it.
/// A bar next to the position marks promotion and relegation.
/// </summary>
internal sealed class LeagueTable : Column
{
    private const float HeadHeight = 42, Widest = 84;
    private readonly IReadOnlyList<TableColumn> _columns;

    /// <param name="own">The player's team, highlighted.</param>
    /// <param name="up">Number of teams that are promoted or qualify.</param>
    /// <param name="down">Number of teams that are relegated.</param>
    public LeagueTable(Accent accent, IReadOnlyList<Standing> standings, int own, int up, int down, Text teams, params TableColumn[] columns) : base("table")
    {
        // Must be set before the children are built, because Cells reads it for the heading and
        // the rows.
        _columns = columns;
        Spacing = 4;
        // The heading has to stay the first child, as Shown skips one element to reach the rows.
        // With ten teams, two up and two down, indexes 0 and 1 are marked as promoted and 8 and 9
        // as relegated. Promotion is tested first and wins if the zones overlap.
        Children =
        [
            Cells(new Label(teams) { Style = Lettering.Label, Color = Palette.TextFaint }, 114, HeadHeight,
                column => new Label(column.Head) { Style = Lettering.Label, Color = Palette.TextFaint, Align = TextAlign.Right }),
            .. standings.Select((standing, i) => Line(standing, i, standing.Team.ID == own ? accent : null,
                i < up ? Palette.Success : i >= standings.Count - down ? Palette.Danger : SKColors.Transparent)),
        ];
    }

    /// <summary>Only these positions are listed.</summary>
    public Range Shown
    {
        init
        {
            // An init accessor runs after the constructor, so the rows exist by now. Without the
            // heading, index 0 is first place.
            var rows = Children.Skip(1).ToArray();
            // The other rows are switched off, not rebuilt, so the visible ones keep the positions
            // and zones of the full table: 2..5 shows places 3, 4 and 5. A range beyond the number
            // of teams throws.
            foreach (var row in rows.Except(rows[value])) row.Active = false;
        }
    }

    private Row Cells(RectTransform name, float indent, float height, Func<TableColumn, RectTransform> cell)
    {
        // The name takes the width that the fixed columns leave.
        name.Grow = 1;
        return new()
        {
            Height = height,
            Padding = new(indent, 0, Space.L, 0),
            Children = [name, .. _columns.Select(column => { var element = cell(column); element.Width = column.Width; return element; })],
        };
    }

    private ListRow Line(Standing standing, int index, Accent? own, SKColor zone)
    {
        var ink = own != null ? Palette.Text : Palette.TextSoft;
        // A form column is painted from the right edge of its cell; the others become labels.
        // Strong columns are larger and bold, and keep the full text colour in other teams' rows
        // too.
        var cells = Cells(new Label(standing.Name) { Style = own != null ? Lettering.Strong : Lettering.Body }, Space.M, float.NaN, column => column.IsForm
            ? new Art((canvas, box) => canvas.Form(box.Right, box.MidY, standing.Form)) { Reach = 0 }
            : new Label(column.Figure(standing))
            {
                Style = column.IsStrong ? Lettering.Figures.At(28) with { Weight = FontWeight.Bold } : Lettering.Figures.At(24),
                Color = column.IsStrong ? Palette.Text : ink,
                Align = TextAlign.Right,
            });
        cells.Grow = 1;
        return new(standing.Team.Name)
        {
            Index = index,
            Own = own,
            Grow = 1,
            Height = float.NaN,
            Interactable = false,
            Children =
            [
                new Row
                {
                    // A team outside the zones still gets its bar, in a transparent colour, so the
                    // positions and badges stay in line.
                    Frame = Frame.Fill(9, 0, 0, 0), Spacing = 9, Across = Across.Center,
                    Children =
                    [
                        new Image { Color = zone, Radius = 3, Width = 6, Height = 36 },
                        new Label($"{index + 1}") { Style = Lettering.Figures, Color = ink, Width = 39, Align = TextAlign.Center },
                        new Image(Heraldry.SmallSprite(standing.Team.FlagWords)) { Width = 45, Height = 45 }, cells,
                    ],
                },
            ],
        };
    }

    /// <summary>A column wide enough for its figures.</summary>
    public static TableColumn Number(Text head, Func<Standing, int> figure, bool isSigned = false) =>
        new(head, isSigned ? Widest : 66, standing => isSigned && figure(standing) > 0 ? $"+{figure(standing)}" : $"{figure(standing)}".Replace('-', '−'));

    /// <summary>
    /// IsStrong makes Line set these figures larger and bold.
    /// </summary>
    public static TableColumn Points(Text head) => new(head, Widest, static standing => $"{standing.Points}") { IsStrong = true };
}
