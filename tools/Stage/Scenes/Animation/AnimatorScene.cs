/*
 * Shows the figure on a scrolling pitch, with a panel beside it for the state machine, its
 * parameters and its events. The Animator plays BoxManMotion.Machine on the joints that
 * BoxMan.Build makes. BoxMan adds up the root motion in Way, from which PaintPitch works out where
 * the stripes are. Readings copies parameters and events into the two labels.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Animation;

/// <summary>A figure made of boxes, next to the state machine that moves it: layers, parameters and events.</summary>
public sealed class AnimatorScene : IStageScene
{
    private const float StripeWidth = 240, GroundHeight = 250;

    public string Name => "animator";

    public GameObject Build(StageOptions options)
    {
        // The painter of the pitch captures this variable, while BoxMan needs the finished pitch.
        // The null therefore stands until both exist, and has to be replaced before the pitch is
        // first painted.
        BoxMan man = null!;
        // Size and place repeat what BoxMan starts from: a radius of 26, resting 26 above the
        // ground at BallSpot.
        var ball = new Image { Frame = Frame.Center(52, 52, BoxMan.BallSpot, 26), Radius = 26, Color = SKColors.White };
        var pitch = new Art((canvas, box) => PaintPitch(canvas, box, man.Way)) { Frame = Frame.Fill() };
        man = new() { Ball = ball, Pitch = pitch };
        var animator = new Animator { Machine = BoxManMotion.Machine };
        var figure = BoxMan.Build(animator, man, new Conductor());
        // BoxMan moves the ball in coordinates relative to the figure, so it has to be a child of
        // the figure.
        ball.SetParent(figure);

        var heard = new Label { Style = Lettering.Figures, Color = Palette.TextSoft, Wraps = true, Down = 0 };
        var values = new Label { Style = Lettering.Figures, Color = Palette.TextSoft, Wraps = true, Down = 0 };
        return new Canvas("animator")
        {
            Components = [new Readings { Animator = animator, Man = man, Heard = heard, Values = values }],
            Children =
            [
                pitch,
                figure,
                new Image
                {
                    Frame = Frame.Right(880, 48),
                    Radius = 30,
                    Color = Palette.Panel.WithAlpha(235),
                    Children =
                    [
                        new Column
                        {
                            Frame = Frame.Fill(36),
                            Spacing = 30,
                            Children =
                            [
                                new Label("Animator") { Style = Lettering.Title },
                                new MachineView(animator).Panel,
                                new Row { Spacing = 24, Grow = 1, Children = [Block("Parameters", values), Block("Events", heard)] },
                                new Label("Right: walk   Shift: run   Space: kick   W: wave   F: fall") { Style = Lettering.Small, Color = Palette.TextFaint },
                            ],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Sets Grow on the label it is given and wraps that same object, so Readings can go on writing
    /// to it.
    /// </summary>
    private static Column Block(string title, Label content)
    {
        content.Grow = 1;
        return new() { Grow = 1, Spacing = 12, Children = [new Label(title) { Style = Lettering.Label, Color = Palette.TextSoft }, content] };
    }

    private static void PaintPitch(SKCanvas canvas, SKRect box, float way)
    {
        var (sky, grass) = (box.CutBottom(GroundHeight), box.TakeBottom(GroundHeight));
        canvas.Fill(sky, 0, Palette.Night, Palette.Dusk);
        canvas.Fill(grass, 0, new SKColor(0xFF2E9E52), new SKColor(0xFF1F7A44));
        // Light and dark stripes repeat every 480, so only the remainder of the way matters: at
        // 500 the first light stripe starts at -20, the next at 460. Growing Way moves them left,
        // as if he went right.
        float from = way % (StripeWidth * 2);
        using var light = Brush.Solid(SKColors.White.WithAlpha(26));
        for (float x = -from; x < box.Width; x += StripeWidth * 2)
        {
            using var stripe = Shapes.Polygon(0, new(x, grass.Top), new(x + StripeWidth, grass.Top),
                new(x + StripeWidth - 90, grass.Bottom), new(x - 90, grass.Bottom));
            canvas.DrawPath(stripe, light);
        }
    }

    private sealed class Readings : Component
    {
        public required Animator Animator { get; init; }
        public required BoxMan Man { get; init; }
        public required Label Heard { get; init; }
        public required Label Values { get; init; }

        /// <summary>
        /// Polls the values, so neither the animator nor the man has to know about the labels.
        /// BoxMan limits its notes to nine lines.
        /// </summary>
        protected override void OnLateFrame()
        {
            var parameters = Animator.Parameters;
            Heard.Text = string.Join('\n', Man.Heard);
            Values.Text = $"speed  {parameters[BoxManMotion.Speed]:0.00}\nwaving  {(parameters[BoxManMotion.Waving] ? "yes" : "no")}\nway  {Man.Way:0}";
        }
    }
}
