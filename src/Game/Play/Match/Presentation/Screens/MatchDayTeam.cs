/*
 * Shows one team as a card with a coloured head and a fixed set of player rows. The constructor
 * lays everything out once, mirrored for the away team, and Set fills it later with the team's
 * badge, name, statistics and players. The shirt colour passed to Set is kept for the band behind
 * the head and is also handed to the rows for their numbers.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One team's half of the line-up: badge, name and strength on the colour of its shirts, with the players below.</summary>
public sealed class MatchDayTeam : RectTransform
{
    public const float Wide = 468, RowTall = 60, Head = 150;

    private readonly TeamLogo _logo = new(108);
    private readonly Label _name;
    private readonly TeamStatsUI _stats = new();
    private readonly MatchDayPlayer[] _rows;
    private SKColor _color = Palette.Lifted;

    public MatchDayTeam(bool isHome) : base(isHome ? "home" : "away")
    {
        Frame = Frame.Fill();
        _name = new() { Style = Lettering.Heading.At(39), Height = 60, Align = isHome ? TextAlign.Left : TextAlign.Right };
        var words = new Column { Grow = 1, Spacing = 6, Spread = Spread.Center, Children = [_name, _stats] };
        // Rows are placed by hand below the head: row 2, for example, starts at 150 + 2 * 60 = 270
        // units.
        _rows = [.. Enumerable.Range(0, Game.NumPlayersPerTeam).Select(i => new MatchDayPlayer(isHome) { Frame = Frame.Top(RowTall, Head + i * RowTall, 0) })];
        Children =
        [
            new Row("head")
            {
                Frame = Frame.Top(Head, 0), Padding = new(18, 0), Spacing = 15, Across = Across.Center, Children = isHome ? [_logo, words] : [words, _logo],
            },
            .. _rows,
        ];
    }

    public void Set(TeamDefinition team, int captainId, SKColor color)
    {
        _color = color;
        _logo.Show(team);
        _name.Text = GivenNames.Of(team);
        _name.Color = color.Shade(0.12f).On();
        _stats.SetStats(team.Stats);
        int pos = 0;
        // Take stops at the number of rows, so a larger squad can't run past the end of the array.
        // The order from the database decides who is listed and who gets position 0, the
        // goalkeeper's colour.
        foreach (var player in Database.Players.GetPlayersByTeamId(team.ID).Take(_rows.Length))
        {
            // The index is read before pos++ runs, and the argument receives the old value, so row
            // 0 gets position 0.
            _rows[pos].SetPlayer(pos++, GivenNames.Of(player), player.PlayerId == captainId, color);
        }
        Repaint();
    }

    protected override float Overflow => 60;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, Radius.Card, 45, 18, 0.5f);
        canvas.Within(box, Radius.Card, () =>
        {
            canvas.Fill(box, 0, Palette.Night.Alpha(0.80f));
            canvas.Band(box.TakeTop(Head), _color, 60);
        });
        canvas.Edge(box, Radius.Card, 2, 0.4f, 0.08f);
    }
}
