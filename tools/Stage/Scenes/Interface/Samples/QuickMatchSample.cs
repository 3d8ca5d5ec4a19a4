/*
 * Builds the screen for choosing a quick match: two teams face each other over a ground split into
 * their colours, with the match facts and the start button below. Sides paints the ground, Side
 * builds one team's column with badge, shirt and ratings, and Versus fills the gap between the
 * two. Facts makes the lower panel, where GroundButton paints a small evening scene behind the
 * stadium's name. The same two teams are named in Parts, in the colour fields and in the glows of
 * Sides, so a change of team has to reach all of these.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

public sealed class QuickMatchSample : SampleScreen
{
    /// <summary>
    /// Darkened shirt colours for the two halves of the ground; Sides shades them further towards
    /// the ends of each gradient.
    /// </summary>
    private static readonly SKColor s_home = SampleTeam.Vale.Home.Body.Shade(0.28f), s_away = SampleTeam.Harbour.Home.Body.Shade(0.30f);

    public override string Name => "sample-quickmatch";

    protected override IEnumerable<RectTransform> Parts() =>
    [
        new StillGround(Sides),
        MenuArea.Corners(Bar("Quick match", Accent.QuickMatch)),
        MenuArea.Content(new Column
        {
            Frame = Frame.Fill(),
            Spacing = Space.Columns,
            Children =
            [
                new Row { Grow = 1, Spread = Spread.Between, Children = [Side(SampleTeam.Vale, "9"), Versus(), Side(SampleTeam.Harbour, "10")] },
                Facts(),
            ],
        }),
    ];

    /// <summary>Two fields of colour meet on a slanted line of light.</summary>
    private static void Sides(SKCanvas canvas, SKRect all)
    {
        // Half the sideways run of the dividing line. At a height of 1080 it is about 119, so the
        // line starts that far right of the middle at the top and ends that far left of it at the
        // bottom.
        float lean = all.Height * 0.11f;
        // The home colour fills the whole area, and the away polygon then covers its right part.
        // This way no gap can open along the slant.
        canvas.Fill(all, 0, Brush.Linear(new(all.Left, all.Top), new(all.MidX, all.Bottom), [s_home.Shade(0.55f), s_home.Lighter(0.08f), s_home.Shade(0.4f)]));
        // Goes 9 past the right edge, so that its outer side stays out of view. The slanted side
        // uses the same two points as the light lines below, which therefore hide the seam.
        using var right = Shapes.Polygon(0, new(all.MidX + lean, all.Top), new(all.Right + 9, all.Top), new(all.Right + 9, all.Bottom), new(all.MidX - lean, all.Bottom));
        canvas.Fill(right, Brush.Linear(new(all.Right, all.Top), new(all.MidX, all.Bottom), [s_away.Shade(0.55f), s_away.Lighter(0.08f), s_away.Shade(0.4f)]));
        canvas.Mown(all, 111, SKColors.White.Alpha(0.035f), 0.22f);
        // Both glows lie 501 from the middle, one behind each team; in a width of 1920 that is at
        // 459 and 1461.
        canvas.Glow(all.MidX - 501, all.MidY - 75, 495, SampleTeam.Vale.Home.Body.Lighter(0.12f).Alpha(0.75f));
        canvas.Glow(all.MidX + 501, all.MidY - 75, 495, SampleTeam.Harbour.Home.Body.Lighter(0.12f).Alpha(0.75f));
        // The wide blurred stroke makes the shine and has to come before the thin sharp one, which
        // forms its core.
        using (var light = Brush.Pen(SKColors.White.Alpha(0.5f), 39))
        {
            light.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 21);
            canvas.DrawLine(all.MidX + lean, all.Top, all.MidX - lean, all.Bottom, light);
        }
        using (var line = Brush.Pen(SKColors.White.Alpha(0.95f), 6)) canvas.DrawLine(all.MidX + lean, all.Top, all.MidX - lean, all.Bottom, line);
        // Laid over everything to darken the top for the bar and the bottom for the facts. At a
        // height of 1080 it fades out by 216, stays clear to about 713 and then deepens to 0.7.
        canvas.Fill(all, 0, Brush.Linear(new(0, all.Top), new(0, all.Bottom), [Palette.Night.Alpha(0.78f), Palette.Night.Alpha(0), Palette.Night.Alpha(0), Palette.Night.Alpha(0.7f)], [0, 0.2f, 0.66f, 1]));
    }

    /// <summary>
    /// Draws the word twice: a dark copy first, then the bright one 3 further left and 9 higher,
    /// which gives a drop shadow. The glow of 180 passes the sides of the 150 wide box by 105,
    /// within the Reach of 120.
    /// </summary>
    private static Art Versus() => new((canvas, box) =>
    {
        float y = box.MidY - 15;
        canvas.Glow(box.MidX, y, 180, SKColors.White.Alpha(0.35f));
        canvas.Text("vs", box.MidX - 3, y + 4, Lettering.Giant.At(126), Palette.Night.Alpha(0.5f));
        canvas.Text("vs", box.MidX - 6, y - 5, Lettering.Giant.At(126), Palette.Text);
    })
    { Width = 150, Reach = 120 };

    private Column Side(SampleTeam team, string number) => new(team.Name)
    {
        Width = 822,
        Spacing = Space.M,
        Children =
        [
            new Row { Height = 84, Spacing = Space.L, Spread = Spread.Center, Across = Across.Center, Children = [BadgeOf(team, 84), new Label(team.Name) { Style = Lettering.Heading.At(45) }] },
            new Row
            {
                Grow = 1, Spread = Spread.Center, Spacing = Space.Columns,
                Children = [new IconButton(Icon.Back), new Art((canvas, box) => Shirt(canvas, box, team, number)) { Width = 510 }, new IconButton(Icon.Next)],
            },
            new Row { Spread = Spread.Center, Children = [new Ratings { Width = 648, Height = 99, Padding = new(27, Space.M), Spacing = Space.Xl, Children = [Rating("Attack", team.Attack), Rating("Midfield", team.Midfield), Rating("Defence", team.Defence)] }] },
        ],
    };

    private static void Shirt(SKCanvas canvas, SKRect box, SampleTeam team, string number)
    {
        // The shorter side decides, so the shirt stays square and whole. A box of 510 by 600 gives
        // 486, with 12 free at the left and right.
        float size = Math.Min(box.Width, box.Height) - 24;
        // The ground shadow is drawn before the shirt and centred 9 above its lower end, so the
        // shirt covers part of it.
        canvas.Oval(box.MidX, box.MidY + size / 2 - 9, size * 0.38f, 18, Palette.Night.Alpha(0.35f));
        canvas.Shirt(team.Home, Area.Around(box.MidX, box.MidY, size, size), number, team.Badge);
    }

    /// <summary>
    /// Expects a value from 0 to 100. Dividing by 100f keeps the fraction, so 84 fills 0.84 of the
    /// bar; a whole-number division would give 0 for anything below 100.
    /// </summary>
    private Column Rating(string label, int value) => new(label)
    {
        Grow = 1,
        Spacing = Space.S,
        Children =
        [
            new Row { Spacing = 9, Children = [new Label(Say(label)) { Style = Lettering.Small with { Weight = FontWeight.SemiBold }, Color = Palette.TextSoft, Grow = 1 }, new Label($"{value}") { Style = Lettering.Figures.At(30) with { Weight = FontWeight.Bold } }] },
            new ProgressBar(value / 100f) { Height = 12 },
        ],
    };

    private Panel Facts() => new("facts")
    {
        Height = 168,
        Corner = Radius.Window,
        Children =
        [
            new Row
            {
                // Stadium, spacer and start button have fixed widths; the three facts grow and
                // share what remains.
                Grow = 1, Spacing = Space.M, Across = Across.Center,
                Children =
                [
                    new GroundButton(Say("Stadium"), "Hollow Lane") { Width = 450, Height = 120 },
                    new Fact(Icon.Rain, Palette.Energy, Say("Weather"), Say("Light rain")) { Grow = 1, Height = 108 }, new Fact(Icon.Clock, Palette.Coins, Say("Half"), Say("3 minutes")) { Grow = 1, Height = 108 },
                    new Fact(Icon.Target, Palette.Danger, Say("Rival"), Say("Strong")) { Grow = 1, Height = 108 }, new RectTransform { Width = 9 },
                    new ActionButton(Say("Kick off"), icon: Icon.Play) { Width = 396, Height = Sizes.Play },
                ],
            },
        ],
    };

    private sealed class Ratings : Row
    {
        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Fill(box, Radius.Control, Palette.Night.Alpha(0.52f));
            canvas.Edge(box, Radius.Control, 1.5f, 0.2f, 0.06f);
        }
    }

    /// <summary>
    /// The name goes to the base class and is read back as Name when painting, while the label is
    /// kept here for the small line above it.
    /// </summary>
    private sealed class GroundButton(string label, string name) : Button(name)
    {
        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Within(box, Radius.Control, () =>
            {
                // Negative cuts enlarge the box: the scene is laid out 90 higher and 45 lower than
                // the button, so a button 120 high shows a slice of a picture 255 high. Within
                // trims the rest.
                canvas.Evening(box.CutTop(-90).CutBottom(-45), horizon: 0.72f, lights: true);
                // Darkest at the left, where the two texts stand, and clear at the right.
                canvas.Fill(box, 0, Brush.Across(box, Palette.Night.Alpha(0.62f), Palette.Night.Alpha(0)));
            });
            // Hover brightens the edge, from 0.4 at 0 to 0.7 at 1.
            canvas.Edge(box, Radius.Control, 2, 0.4f + 0.3f * Hover, 0.12f);
            canvas.Text(label, Area.Box(box.Left + 24, box.Top + 24, 270, 24), Lettering.Label.At(18), Palette.TextSoft);
            canvas.Text(Name, Area.Box(box.Left + 24, box.Top + 51, 330, 39), Lettering.Tile, Palette.Text);
            canvas.Icon(Icon.Next, box.Right - 33, box.MidY, 33, Palette.Text);
        }
    }
}
