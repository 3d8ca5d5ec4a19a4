/*
 * Shows how a career season ended and offers the button for the next one. Of works out what
 * depends on the standings: the place, the league to come, the slice of the table and the colour
 * of the panel. The constructor then arranges heading, outcome, table and earnings. Nothing here
 * changes the save: the league it holds is the one just played, and the next step is left to the
 * newSeason callback.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The end of a career season: the final position, the league the club will play in, its part of the table, and what the season has earned.</summary>
internal sealed class SeasonResult : TintedPanel
{
    private const float Picture = 210;

    private readonly SKColor _ink;

    private SeasonResult(RealCareerProgress pyramid, TeamDefinition club, int place, int to, SKColor meaning, LeagueTable table, Action newSeason)
        : base(meaning, "result")
    {
        // Set before Children, because Line and Earned colour their labels with it.
        _ink = meaning.On();
        Grow = 1;
        Padding = Space.Xl;
        int league = pyramid.Save!.MyLeagueId;
        Children =
        [
            Line($"{Loc.Get("season_complete")} · {LeagueName(league)}", Lettering.Heading, 45),
            new Row
            {
                Grow = 1, Spacing = Space.Xl,
                Children = [Outcome(club, league, place, to), new Panel("table") { Width = 600, Corner = Radius.Card, Padding = Space.M, Children = [table] }],
            },
            new Row
            {
                Height = Sizes.Play, Spacing = Space.L, Across = Across.Center,
                Children =
                [
                    .. Earned(pyramid.Save.EarnedCoins),
                    new ActionButton(Loc.Get("season_new"), icon: Icon.Next) { Width = 600, Height = Sizes.Play, Clicked = newSeason },
                ],
            },
        ];
    }

    private Column Outcome(TeamDefinition club, int league, int place, int to)
    {
        // Only a champion gets a trophy, looked up by the number of the league; otherwise the
        // club's own sign fills the same square.
        var trophy = place == 1 ? Database.Trophies.GetTrophyByCareerId(league, GameType.RealCareer) : null;
        var picture = trophy?.Picture ?? new Sprite(Picture, Picture, (canvas, box) => canvas.Sign(club.FlagWords, box));
        // A move outranks the title: the champion of league 2 reads as promoted, while the
        // champion of league 1 cannot rise and gets the winner's text.
        string outcome = to < league ? "season_league_promoted"
            : to > league ? "season_league_demoted"
            : place == 1 ? "season_won"
            : "season_league_same";
        return new()
        {
            Grow = 1,
            Spacing = Space.S,
            Spread = Spread.Center,
            Children =
            [
                new Row
                {
                    Height = Picture, Spacing = Space.L, Across = Across.Center,
                    Children =
                    [
                        new Image(picture) { Width = Picture, Height = Picture, Fill = ImageFill.Fit },
                        new Column
                        {
                            Grow = 1,
                            Children = [Line(Loc.Get("season_finish_prefix"), Lettering.Strong, 36, 0.8f), Line($"{place}", Lettering.Giant.At(132), 126)],
                        },
                    ],
                },
                Line(Loc.Fill(Loc.Get(outcome), LeagueName(to)), Lettering.Heading.At(42), 54),
                Line(trophy?.Title ?? "", Lettering.Strong, trophy == null ? 0 : 33, 0.8f),
            ],
        };
    }

    /// <summary>
    /// Something in the row has to grow in both cases, the empty element or the last label, so that
    /// the button keeps its place at the end.
    /// </summary>
    private RectTransform[] Earned(int coins) => coins <= 0
        ? [new RectTransform { Grow = 1 }]
        :
        [
            new CoinImage(48), new Label($"+{Loc.Number(coins)}") { Style = Lettering.Score.At(48), Color = _ink },
            new Label(Loc.Get("season_earned")) { Style = Lettering.Strong, Color = _ink, Grow = 1, Wraps = true },
        ];

    private Label Line(Text text, TextStyle style, float height, float share = 1) => new(text)
    {
        Style = style,
        Color = _ink.Alpha(share),
        Height = height,
        Down = 1,
    };

    /// <param name="standings">The whole league in its final order.</param>
    public static SeasonResult Of(RealCareerProgress pyramid, TeamDefinition club, IReadOnlyList<Standing> standings, Accent accent, Action newSeason)
    {
        var save = pyramid.Save!;
        int league = save.MyLeagueId, place = pyramid.GetPosition(club.ID), clubs = standings.Count, movers = RealCareerProgressSave.Movers;
        // With 10 clubs and 3 movers, places 1 to 3 are high and 8 to 10 low. League 1 has no way
        // up and the last league no way down, so the number stays there.
        bool isHigh = place <= movers, isLow = place > clubs - movers;
        int to = isHigh && league > 1 ? league - 1 : isLow && league < save.LeaguesLength ? league + 1 : league;
        // The slice shown is the zone the club finished in: with 10 clubs and 3 movers, place 5
        // shows places 4 to 7. That middle slice cannot be empty, since a club that is neither
        // high nor low lies inside it.
        var table = new LeagueTable(accent, standings, club.ID, league > 1 ? movers : 1, league < save.LeaguesLength ? movers : 0, Loc.Get("label_team"),
            LeagueTable.Number(Loc.Get("table_goal_difference"), s => s.Difference, isSigned: true), LeagueTable.Points(Loc.Get("table_points")))
        { Grow = 1, Shown = isHigh ? ..movers : isLow ? ^movers.. : movers..^movers };
        return new(pyramid, club, place, to, to < league || place == 1 ? Palette.Success : to > league ? Palette.Danger : accent.Base, table, newSeason);
    }

    private static Text LeagueName(int id) => Loc.Fill(Loc.Get("label_league_x"), id);
}
