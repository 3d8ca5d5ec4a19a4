using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>A footballer on a pitch, steered by keys. "side" and "above" say from where he is seen.</summary>
public sealed class LocomotionScene : IStageScene
{
    public string Name => "locomotion";

    public GameObject Build(StageOptions options)
    {
        var figure = new Figure { Look = new() { Kit = Kit.Parse("plain #E8434F #F4F1EA") } };
        var animator = new Animator { Machine = PlayerMachines.FieldPlayer };
        var pilot = new Pilot();
        var values = new Label { Frame = Frame.TopLeft(48, 40), Style = Lettering.Figures, Wraps = true };
        var view = new PitchView(figure, pilot, animator, values) { Side = options.Get("side", 180f), Above = options.Get("above", 20f), Scale = options.Get("scale", 190f) };
        return new("locomotion")
        {
            Children =
            [
                new("player") { Components = [pilot, animator, figure, new Carriage()] },
                new Canvas("pitch")
                {
                    Components = [view],
                    Children =
                    [
                        view.Art,
                        values,
                        new Label("Arrows: run   Shift: sprint   Space: pass   K: shoot   T: trick   C: tackle   X: slide   F: fall")
                        {
                            Frame = Frame.BottomLeft(48, 36), Style = Lettering.Small, Color = SKColors.White,
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>Looks after the player from the stand.</summary>
    private sealed class PitchView : Component
    {
        private readonly Mannequin _doll = new();
        private readonly float[] _pose = new float[BodyPose.Length];
        private readonly (Figure Figure, Pilot Pilot, Animator Animator, Label Values) _shown;
        private Vector3 _eye;

        public PitchView(Figure figure, Pilot pilot, Animator animator, Label values)
        {
            _shown = (figure, pilot, animator, values);
            figure.Adjust += pose => pose.Channels.CopyTo(_pose);
            Art = new(Paint) { Frame = Frame.Fill() };
        }

        public required float Side { get; init; }
        public required float Above { get; init; }
        /// <summary>Points for a metre.</summary>
        public required float Scale { get; init; }
        public Art Art { get; }

        protected override void OnLateFrame()
        {
            var (figure, pilot, animator, values) = _shown;
            var place = figure.Object.WorldPosition / figure.Size;
            _eye += (place - _eye) * (Time.Frame < 2 ? 1 : 1 - MathF.Exp(-4 * Time.Delta));
            // Brings the pose up to date, carriage and all.
            figure.PlaceOf(Bone.Hips);
            values.Text = $"speed {animator.Parameters[PlayerParameters.Speed]:0.00}\n{NameOf(animator, 0)}  {NameOf(animator, 1)}  {NameOf(animator, 2)}\n{pilot.Heard}";
            Art.Repaint();
        }

        private static string NameOf(Animator animator, int layer)
        {
            var playing = animator.NextState(layer).Hash != 0 ? animator.NextState(layer) : animator.State(layer);
            return animator.Machine.Layers[layer].States.First(state => state.Hash == playing.Hash).Name;
        }

        private void Paint(SKCanvas canvas, SKRect box)
        {
            var (figure, pilot, _, _) = _shown;
            var view = Mannequin.View(Side, Above);
            var middle = new SKPoint(box.MidX, box.MidY + box.Height * 0.22f);
            canvas.Fill(box, 0, new SKColor(0xFF2F8F4E));

            // Stripes of 5 metres run across the pitch, wherever he gets to, with a line every 10.
            float first = MathF.Floor(_eye.X / 10) * 10;
            for (float x = first - 30; x <= first + 30; x += 10)
            {
                Stripe(x, x + 5, new(0xFF2A8347));
                Stripe(x - 0.05f, x + 0.05f, SKColors.White.WithAlpha(70));
            }

            var place = figure.Object.WorldPosition / figure.Size;
            float facing = Geometry.YawOf(figure.Object.Forward);
            var pose = new BodyPose(_pose);
            Vector3 led = new(pose[BodyChannel.BallX], pose[BodyChannel.BallY], pose[BodyChannel.BallZ]);
            if (pilot.LooseBall is { } loose)
            {
                var ball = Seen(loose / figure.Size);
                canvas.Disc(ball.X, ball.Y, BodyPose.BallRadius * Scale, SKColors.White);
            }
            _doll.Paint(canvas, pose, Seen(place), Side - facing, Scale, pilot.LooseBall == null ? led : null, Above);

            SKPoint Seen(Vector3 spot)
            {
                var seen = Vector3.Transform(spot - _eye, view) * Scale;
                return new(middle.X - seen.X, middle.Y - seen.Y);
            }

            void Stripe(float from, float to, SKColor color)
            {
                using var path = Shapes.Polygon(0, Seen(new(from, 0, _eye.Z - 30)), Seen(new(to, 0, _eye.Z - 30)), Seen(new(to, 0, _eye.Z + 30)), Seen(new(from, 0, _eye.Z + 30)));
                canvas.Fill(path, color);
            }
        }
    }
}
