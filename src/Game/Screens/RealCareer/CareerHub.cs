/*
 * Builds the start page of the career from the records as they stand when Build runs: the next
 * match or the season's result above three page buttons, and beside them the league pyramid with
 * the club's figures. The buttons are made once with the hub and only placed by Build, so a caller
 * that takes Play, Squad or Statistics, as the tutorial does, holds the very objects on the page.
 * WayTo finds the button for a page and gives null for the hub itself. PaintShirt and PaintMarks
 * read the records when they paint, not when the buttons are made.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The page between matches: the next opponent, the club's position, and the buttons to everything else.</summary>
internal sealed class CareerHub(Action play, Action newSeason, Action<RealCareerSubscenes> open) : CareerPage
{
    private const float Flag = 186;

    public ActionButton Play { get; } = new(Loc.Get("label_play"), icon: Icon.Play) { Width = 600, Height = Sizes.Play, Clicked = play };
    public HubButton Squad { get; } = new(Loc.Get("realcareer_my_team"), Loc.Get("realcareer_team_desc"),
        PaintShirt, () => open(RealCareerSubscenes.TeamManagement));
    public HubButton Statistics { get; } = new(Loc.Get("label_statistics"), Loc.Get("realcareer_statistics_desc"),
        PaintBars, () => open(RealCareerSubscenes.Statistics));

    /// <summary>
    /// The count is taken once, when the hub is constructed, and becomes fixed text such as "2 /
    /// 3". Claimed objectives stay in it, since claiming leaves Completed as it was.
    /// </summary>
    private HubButton Objectives { get; } = new(Loc.Get("label_season_objectives"),
        $"{Pyramid.AvailableSeasonObjectives.Count(objective => objective.Completed)} / {Pyramid.AvailableSeasonObjectives.Count()}",
        PaintMarks, () => open(RealCareerSubscenes.SeasonObjectives));

    /// <summary>The button that leads to a page.</summary>
    public HubButton? WayTo(RealCareerSubscenes page) => page switch
    {
        RealCareerSubscenes.TeamManagement => Squad,
        RealCareerSubscenes.Statistics => Statistics,
        RealCareerSubscenes.SeasonObjectives => Objectives,
        _ => null,
    };

    public override Text Title => Loc.Get("label_career");

    public override RectTransform Build()
    {
        // The page needs a loaded save and a selected club that GetTeamById can find; neither is
        // checked for null here.
        var league = Pyramid.Save!;
        return new Columns(upper: 0.7f)
        {
            Frame = Frame.Fill(),
            Spacing = Space.Columns,
            Children =
            [
                new Column
                {
                    // While there is a next game, the board offers Play. When NextGame is null,
                    // SeasonResult takes its place and receives the league's standings and the
                    // newSeason action, so the career can go on from here.
                    Grow = 1, Spacing = Space.Columns,
                    Children =
                    [
                        Schedule.NextGame is { } next
                            ? NextMatch(next)
                            : SeasonResult.Of(Pyramid, Team(Club), Standings(league.MyLeagueId), Accent, newSeason), Buttons(),
                    ],
                },
                new Panel("league")
                {
                    Width = 510, Corner = Radius.Window, Padding = new(Space.Columns, Space.L), Spacing = Space.L,
                    Children =
                    [
                        new LeaguePyramid(league.LeaguesLength, league.MyLeagueId, Heraldry.SmallSprite(Team(Club).FlagWords), Accent) { Grow = 1 },
                        new Row
                        {
                            Height = 108, Spacing = Space.M,
                            Children =
                            [
                                Figure("label_league", league.MyLeagueId), Figure("label_place", Pyramid.GetPosition(Club)),
                                Figure("table_points", Pyramid.GetTeamById(Club)!.NumPoints),
                            ],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// The name does two jobs: it names the element and is the key of the caption, so changing it
    /// changes the text that is looked up.
    /// </summary>
    private static Inlay Figure(string name, int value) => new(name)
    {
        Grow = 1,
        Padding = new(Space.Xs, Space.S),
        Children = [new Column
        {
            Grow = 1, Spread = Spread.Center,
            Children =
            [
                new Label(Loc.Get(name)) { Style = Lettering.Label, Color = Palette.TextFaint, Align = TextAlign.Center },
                new Label($"{value}") { Style = Lettering.Score.At(48), Align = TextAlign.Center },
            ],
        }],
    };

    /// <summary>
    /// The home club stands on the left whether or not it is the player's. The title is filled with
    /// the round and the number of games, in that order.
    /// </summary>
    private TintedPanel NextMatch(SeasonScheduleGame next) => Board(Loc.Fill(Loc.Get("season_round"), next.Round, Schedule.NumGames),
        new Row
        {
            Grow = 1,
            Across = Across.Center,
            Children =
            [
                Side(next.HomeTeamId), new Label("–") { Style = Lettering.Giant.At(84), Color = Palette.Ink, Width = 120, Align = TextAlign.Center },
                Side(next.AwayTeamId),
            ],
        },
        Play);

    private static TintedPanel Board(Text title, RectTransform content, ActionButton button) => new(Accent.Base, "next")
    {
        Grow = 1,
        Padding = Space.Xl,
        Children =
        [
            new Label(title) { Style = Lettering.Heading, Color = Palette.Ink, Align = TextAlign.Center, Height = 45 },
            content, new Row { Height = Sizes.Play, Spread = Spread.Center, Children = [button] },
        ],
    };

    /// <summary>
    /// Both clubs get the same fixed width and height for the name, so a long name doesn't push the
    /// two sides out of balance.
    /// </summary>
    private static Column Side(int club) => new()
    {
        Grow = 1,
        Spacing = Space.M,
        Across = Across.Center,
        Spread = Spread.Center,
        Children =
        [
            Sign(club), new Label(NameOf(club)) { Style = Lettering.Heading.At(45), Color = Palette.Ink, Align = TextAlign.Center, Width = 480, Height = 54 },
            new FormPlate(FormOf(club)),
        ],
    };

    private static Image Sign(int club) => new(new Sprite(Flag, Flag, (canvas, box) => canvas.Sign(Team(club).FlagWords, box))) { Width = Flag, Height = Flag };

    private Row Buttons() => new()
    {
        Height = 234,
        Spacing = Space.Gap,
        Children = [Squad, Statistics, Objectives],
    };

    private static void PaintShirt(SKCanvas canvas, SKRect box)
    {
        // Asking for the kit at paint time lets the button follow a change made on the squad page
        // without being rebuilt.
        Pyramid.GetCurrentKit(out var kit, out int kitId);
        canvas.Shirt(Team(Club).Jersey(kit, kitId).Kit, box.Inset(-9));
    }

    private static void PaintBars(SKCanvas canvas, SKRect box)
    {
        for (int i = 0; i < 4; i++)
        {
            // Each bar starts 24 higher and is 24 taller than the one before, so all four stand on
            // the bottom of the box with heights of 24, 48, 72 and 96. They start 28 apart, and
            // the last ends at 12 + 84 + 21 = 117, within the 120 that HubButton gives the
            // picture.
            canvas.Fill(Area.Box(box.Left + 12 + i * 28, box.Bottom - 24 - i * 24, 21, 24 + i * 24),
                5, i == 3 ? Palette.Primary : Palette.Energy.Shade(0.1f * (3 - i)));
        }
    }

    /// <summary>The medals of the season objectives, marked when they are decided. A coin waits on those that can be claimed.</summary>
    private static void PaintMarks(SKCanvas canvas, SKRect box)
    {
        int i = 0;
        foreach (var objective in Pyramid.AvailableSeasonObjectives)
        {
            // Fills two columns row by row. The increment sits in y because x is worked out first
            // and needs the same i: items 0, 1 and 2 land at offsets (30, 24), (96, 24) and (30,
            // 87).
            float x = box.Left + 30 + i % 2 * 66, y = box.Top + 24 + i++ / 2 * 63;
            var state = CareerObjectives.StateOf(objective);
            CareerObjectives.DefinitionOf(objective).Icon.Paint(canvas, Area.Around(x, y, 66, 66));
            // A running objective keeps its bare medal. A completed one gets the coin and skips
            // the disc, so only claimed and failed ones reach the disc and sign below.
            if (state == ObjectiveState.Running) continue;
            if (state == ObjectiveState.Completed)
            {
                canvas.Coin(x + 21, y + 18, 16);
                continue;
            }
            canvas.Disc(x + 21, y + 18, 16, ObjectiveCard.ColorOf(state));
            canvas.Icon(ObjectiveCard.SignOf(state), x + 21, y + 18, 21, Palette.Ink);
        }
    }
}
