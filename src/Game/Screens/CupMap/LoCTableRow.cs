/*
 * Builds one team's line in a group table: place, flag, short name, then one cell for each entry
 * that Figures yields. Figures pairs each value function with its heading key, so headings made
 * from the same list and the same isDetailed stay in step with the cells. The constructor sets all
 * texts once; Paint only draws the body behind them.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A team's line in the table of its group.</summary>
internal sealed class LoCTableRow : Row
{
    public const float High = 39;
    private const float Wide = 57;

    private readonly int _num;
    private readonly Accent? _own;

    /// <param name="num">Its place, counted from 1.</param>
    /// <param name="own">The accent colour for the player's team.</param>
    public LoCTableRow(int num, SeasonProgressTeam team, TeamDefinition data, Accent? own, bool isDetailed) : base(data.Name)
    {
        (_num, _own) = (num, own);
        // Only the player's team gets a non-null accent, which also selects the strong name style
        // and the tint in Paint.
        var ink = own != null ? Palette.Text : Palette.TextSoft;
        (Height, Spacing, Across, Padding) = (High, Space.S, Across.Center, new(Space.S, 0, Space.S + 24, 0));
        // Only the name grows, so the other columns line up from row to row. The detailed table
        // has eight figures, 456 wide before spacing, the short one two, 114 wide. A goal
        // difference of 3 reads "+3", and -2 is written with a real minus sign.
        Children =
        [
            new Label($"{num}") { Style = Lettering.Figures.At(21), Color = ink, Width = 24, Align = TextAlign.Center },
            new Image(Heraldry.SmallSprite(data.FlagWords)) { Width = 36, Height = 36 },
            new Label(data.ShortName) { Style = (own != null ? Lettering.Strong : Lettering.Body).At(22), Color = ink, Grow = 1 },
            .. Figures(isDetailed).Select(figure => Cell(figure.Of(team), Lettering.Figures.At(21), ink)),
        ];
    }

    /// <summary>The columns of a group, with the keys of their headings.</summary>
    internal static (string Head, Func<SeasonProgressTeam, string> Of)[] Figures(bool isDetailed) =>
    [
        ("table_played", static team => $"{team.NumMatches}"),
        .. isDetailed ? (ReadOnlySpan<(string, Func<SeasonProgressTeam, string>)>)
        [
            ("table_won", static team => $"{team.NumWins}"),
            ("table_drawn", static team => $"{team.NumDraws}"),
            ("table_lost", static team => $"{team.NumLoses}"),
            ("table_goals_for", static team => $"{team.GoalsForward}"),
            ("table_goals_against", static team => $"{team.GoalsAgainst}"),
            ("table_goal_difference", static team => (team.GoalDiff > 0 ? $"+{team.GoalDiff}" : $"{team.GoalDiff}").Replace('-', '−')),
        ] : [],
        ("table_points", static team => $"{team.NumPoints}"),
    ];

    /// <summary>
    /// The width is fixed, whatever the text, because each row is laid out on its own.
    /// </summary>
    internal static Label Cell(Text text, TextStyle style, SKColor color) => new(text) { Style = style, Color = color, Width = Wide, Align = TextAlign.Center };

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.RowBody(box, _num, _own?.Base);
}
