/*
 * Lays the replay controls over the picture: shaded borders, a sign, and a glass row with the play
 * button, two sliders and the button to leave. The constructor builds everything and connects only
 * the click on the picture, which is passed on to Leave. The controls are public properties,
 * through which the code running the replay can read and set them; ShowPlaying updates the icon of
 * the play button.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Controls for the replay: a sign in the corner, and at the bottom, sliders for position and speed and the way back to the match. So does a click
/// anywhere else.
/// </summary>
public sealed class ReplayBar : Canvas
{
    private const float Tall = 108, Narrowest = 1560;

    public ReplayBar() : base("replay")
    {
        // Looked up once, since both the width of the sign and its painting use the same text.
        Text title = Loc.Get("match_replay");
        (SortingOrder, LeastWidth, TakesKeys) = (30, Narrowest, false);
        Moment = new("moment") { Grow = 1, Value = 1, Color = Palette.Primary };
        // The least value is above zero, so this slider can slow the replay to a tenth but not
        // stop it; Play is there for that.
        Speed = new("speed") { Width = 180, Min = 0.1f, Value = 1 };
        Play = new(Icon.Play, name: "play") { Width = Sizes.Button, Height = Sizes.Button };
        Leave = new(Loc.Get("button_resume")) { Key = Key.R, PadKey = Key.PadSelect };
        // Order matters: the picture button fills the whole canvas, so it comes before the row,
        // which lies on top of it. The row catches the pointer itself, so a click between two
        // controls doesn't count as a click on the picture and end the replay.
        Children =
        [
            new Art(Borders) { Frame = Frame.Fill(), Reach = 0 },
            new Button("picture") { Frame = Frame.Fill(), Clicked = () => Leave.Click() },
            new Art((canvas, box) => Sign(canvas, box, title)) { Frame = Frame.TopLeft(Space.Margin, 42, TextPainter.Measure(title, s_title) + 132, 72) },
            new GlassRow
            {
                Frame = Frame.Bottom(Tall, Space.Margin), Padding = new(54, 0), Spacing = Space.L, Across = Across.Center, CatchesPointer = true,
                Children =
                [
                    new Keyed(PlayKeys.ReplayStop, Play), new Keyed(PlayKeys.ReplayMoment, Moment),
                    new Label(Loc.Get("match_speed")) { Style = Lettering.Label, Color = Palette.TextSoft }, new Keyed(PlayKeys.ReplaySpeed, Speed),
                    new Keyed(PlayKeys.GoOn, Leave),
                ],
            },
        ];
    }

    private static readonly TextStyle s_title = Lettering.Heading.At(39);

    public IconButton Play { get; }
    public ActionButton Leave { get; }
    /// <summary>The frame being shown.</summary>
    public SlideBar Moment { get; }
    public SlideBar Speed { get; }

    /// <summary>
    /// The icon shows what a click would do, not the current state: pause while it plays.
    /// </summary>
    public void ShowPlaying(bool plays) => Play.Icon = plays ? Icon.Pause : Icon.Play;

    /// <summary>A replay has a border, so that it isn't mistaken for the game.</summary>
    private static void Borders(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box.TakeTop(210), 0, Palette.Night.Alpha(0.55f), Palette.Night.Alpha(0));
        canvas.Fill(box.TakeBottom(300), 0, Palette.Night.Alpha(0), Palette.Night.Alpha(0.7f));
        canvas.Fill(box.TakeTop(9), 0, Brush.Across(box, Palette.Primary, Palette.Energy));
        canvas.Fill(box.TakeBottom(9), 0, Brush.Across(box, Palette.Energy, Palette.Primary));
    }

    /// <summary>
    /// The box is 132 units wider than the title: the text starts after 99, which leaves 33 at its
    /// right.
    /// </summary>
    private static void Sign(SKCanvas canvas, SKRect box, string title)
    {
        canvas.Glass(box);
        using (var slab = Shapes.Slab(box, 0.18f, 11))
        {
            canvas.Within(slab, () => canvas.Fill(box.TakeLeft(78), 0, Palette.Primary.Lighter(0.2f), Palette.Primary));
        }
        // Two arrows pointing left, 17 units apart. Each is 17 units long, from x - 8 to x + 9, so
        // the tip of the first touches the base of the second.
        for (int i = 0; i < 2; i++)
        {
            float x = box.Left + 45 - i * 17;
            using var arrow = Shapes.Polygon(2, new(x + 9, box.MidY - 13), new(x + 9, box.MidY + 13), new(x - 8, box.MidY));
            canvas.Fill(arrow, Palette.Ink);
        }
        canvas.Text(title, box.CutLeft(99), s_title, Palette.Text);
    }

    /// <summary>
    /// A row with glass behind its children, which also reaches a little beyond its own box when
    /// painted.
    /// </summary>
    private sealed class GlassRow : Row
    {
        protected override float Overflow => 40;
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Glass(box, 0.18f, 16);
    }
}
