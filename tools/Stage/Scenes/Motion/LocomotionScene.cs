/*
 * Builds a small pitch with one footballer, a ball, a camera and a text of live values. Pilot
 * moves the player and feeds his animator, while Follow reads both in the late frame step and
 * places the camera, the ball and the text. The ball is not a child of the player, so it can leave
 * him: Follow puts it at his anchor or, after a kick, where Pilot says it is flying.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Scenes.Figures;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>A footballer on a pitch, controlled by keys. "side" and "above" set the viewing angle, "far" the distance.</summary>
public sealed class LocomotionScene : IStageScene
{
    /// <summary>
    /// Width of a strip of grass and also the distance between strips. The 40 strips have their
    /// centres from x = -300 to 285, light and dark in turn.
    /// </summary>
    private const float Stripe = 15;

    public string Name => "locomotion";

    public GameObject Build(StageOptions options)
    {
        var animator = new Animator { Machine = PlayerMachines.FieldPlayer };
        var pilot = new Pilot();
        var values = new Label { Frame = Frame.TopLeft(48, 40), Style = Lettering.Figures, Wraps = true };
        var ball = new GameObject("ball")
        {
            Scale = new(0.6f),
            Components = [new MeshRenderer { Mesh = Engine.View.Shapes.Ball, Material = new("Ball/ball") { Shadow = "View/plain" } }],
        };
        // Pilot looks up the Animator on its own object, so both belong here together. The anchor
        // has to stay the first child, because Follow finds the ball's place through Children[0].
        var player = new GameObject("player")
        {
            Components = [pilot, animator, new Figure { Look = Eleven.Wearing("stripes #D8232F #F7F5F0 #15203A")[9] }, new Carriage()],
            Children = [new("anchor") { Components = [new BallAnchor()], Children = [new("spot")] }],
        };
        return new("locomotion")
        {
            Children =
            [
                player,
                ball,
                new("camera")
                {
                    Angles = new(options.Get("above", 12f), options.Get("side", 0f), 0),
                    Components =
                    [
                        new Camera { FieldOfView = 22 }, new Follow { Player = player, Ball = ball, Values = values, Distance = options.Get("far", 27f) },
                    ],
                },
                new("sun") { Angles = new(48, 30, 0), Components = [new Sun { ShadowRadius = 30 }] },
                .. Enumerable.Range(-20, 40).Select(i => Grass(i * Stripe, i % 2 == 0 ? 1 : 0.86f)),
                new Canvas("words")
                {
                    Children =
                    [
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

    /// <summary>
    /// Each strip gets a material of its own, since the colour is set on the material and differs
    /// with the light factor.
    /// </summary>
    private static GameObject Grass(float x, float light)
    {
        var material = new Material("View/solid");
        material.Values.Set("colour", new Vector3(0.25f, 0.48f, 0.16f) * light);
        return new("grass")
        {
            Position = new(x, 0, 0),
            Scale = new(Stripe, 1, 600),
            Components = [new MeshRenderer { Mesh = Engine.View.Shapes.Plane, Material = material }],
        };
    }

    /// <summary>Keeps him in view and the ball where he has it, or where he has sent it.</summary>
    private sealed class Follow : Component
    {
        public required GameObject Player { get; init; }
        public required GameObject Ball { get; init; }
        public required Label Values { get; init; }
        public required float Distance { get; init; }

        /// <summary>
        /// The point the camera looks after, which trails behind the player's real position.
        /// </summary>
        private Vector3 _seen;

        protected override void OnLateFrame()
        {
            var (animator, pilot) = (Player.Need<Animator>(), Player.Need<Pilot>());
            // In the first frames the factor is 1, so the camera starts at the player instead of
            // gliding in from the origin. Later it closes a share of the gap that depends on the
            // time passed, not on the number of frames: about 6.4 % in a frame of 1/60 s.
            _seen += (Player.WorldPosition - _seen) * (Time.Frame < 3 ? 1 : 1 - MathF.Exp(-4 * Time.Delta));
            // The camera's angles stay as Build set them. Stepping back along its own forward
            // direction therefore keeps the point 2.6 above _seen in the middle of the picture at
            // any angle.
            Object.Position = _seen + new Vector3(0, 2.6f, 0) - Object.Forward * Distance;
            // LooseBall is null unless a kick is in flight, and the ball then returns to the
            // anchor.
            Ball.Position = pilot.LooseBall ?? Player.Children[0].WorldPosition;
            Values.Text = $"speed {animator.Parameters[PlayerParameters.Speed]:0.00}\n{animator.Doing(0)}  {animator.Doing(1)}  {animator.Doing(2)}\n{pilot.Heard}";
        }
    }
}
