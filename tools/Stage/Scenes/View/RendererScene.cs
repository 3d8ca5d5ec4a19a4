/*
 * Builds a scene that exercises the renderer: lit solids, instanced boxes, text, particles, a
 * ground mark, an overlay and a picture within the picture. The helper methods create the objects,
 * and small nested components bring them to life. Circling leads the virtual camera around the
 * centre, Facing turns the text to the main camera, Starter sets off the particles, and Portrait
 * hangs up an image taken by a second camera.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Shapes = Vantrel.Engine.View.Shapes;

namespace Vantrel.Stage.Scenes.View;

/// <summary>One of everything that can be drawn. "--set time=night", "--set quality=low|medium|high", "--set broken=1" for a missing shader.</summary>
public sealed class RendererScene : IStageScene
{
    /// <summary>
    /// Written as alpha, red, green, blue; the leading FF makes them opaque.
    /// </summary>
    private static readonly SKColor s_coral = new(0xFFFF5F45), s_lime = new(0xFFB6F02B), s_sky = new(0xFF3FD9FF);

    public string Name => "renderer";

    /// <summary>
    /// The "broken" box is part of the tree in any case, but active only if the setting is above 0,
    /// so its missing shader is left out of normal runs.
    /// </summary>
    public GameObject Build(StageOptions options)
    {
        // One source for sun, sky and haze, so that they match each other.
        var light = StadiumTemplate.Daylight;
        var eye = new Camera { FieldOfView = 36 };
        return new("renderer")
        {
            Children =
            [
                new("camera") { Components = [eye, new CameraBrain()] },
                new("round") { Components = [new VirtualCamera { BlendTime = 0 }, new Circling()] },
                new("sun")
                {
                    Rotation = Geometry.LookAlong(-light.TowardsSun),
                    Components = [new Sun
                    {
                        // Light, sky, bounce and fog come from the same daylight that the
                        // SkyRenderer below gets.
                        Light = light.Sun, Sky = light.Sky, Ground = light.Bounce, Haze = new(light.Fog, light.FogMost), ShadowRadius = 30,
                    }],
                },
                new("sky") { Components = [new SkyRenderer(light) { Layer = 90 }] },
                Solid("ground", Shapes.Plane, new(0.30f, 0.44f, 0.24f), Vector3.Zero, new(400)),
                .. Stairs(),
                Solid("glass", Shapes.Ball, new(0.96f, 0.96f, 0.93f), new(0, 3, 0), new(6)),
                new("words") { Position = new(0, 10.5f, 0), Components = [new Text3D { Text = "Kickvale", Height = 2, Color = s_lime }, new Facing()] },
                Fountain(new(-11, 0, -2),
                    new()
                    {
                        Rate = 60, Loops = true, Speed = new(11, 13), Spread = 9, Lifetime = new(1.6f, 2), Size = new(0.5f, 0.9f), Color = s_sky, Glows = true,
                    }),
                Fountain(new(11, 0, -2),
                    new()
                    {
                        Rate = 26, Loops = true, Speed = new(1.5f, 3), Gravity = -0.12f, Lifetime = new(2, 3), Size = new(1.6f, 2.4f),
                        Growth = 2.6f, ColorOverLife = new((0, s_coral), (0.5f, new(0xCC888888)), (1, new(0x00808080))),
                    }),
                GroundMark.Ring("mark", s_lime, 9),
                new("broken")
                {
                    Active = options.Get("broken", 0) > 0, Position = new(6, 1, -7), Scale = new(2),
                    Components = [new MeshRenderer { Mesh = Shapes.Box, Material = new("View/missing") }],
                },
                new("portrait")
                {
                    Position = new(0, 4, -9), Rotation = Geometry.LookAlong(new(0, -0.1f, 1)),
                    Components = [new Camera { FieldOfView = 50, Priority = -1 }, new Portrait()],
                },
                new Canvas("overlay")
                {
                    Children = [new Label("One of everything") { Frame = Frame.TopLeft(48, 40), Style = Lettering.Title, Color = SKColors.White }],
                },
            ],
        };
    }

    private static GameObject Solid(string name, Mesh mesh, Vector3 colour, Vector3 at, Vector3 size)
    {
        // A new material for each call keeps the colours apart. Planes get no shadow shader, other
        // meshes do.
        var material = new Material("View/solid") { Shadow = mesh == Shapes.Plane ? null : "View/plain" };
        material.Values.Set("colour", colour);
        return new(name) { Position = at, Scale = size, Components = [new MeshRenderer { Mesh = mesh, Material = material }] };
    }

    /// <summary>Many boxes of one material, drawn as instances.</summary>
    private static IEnumerable<GameObject> Stairs()
    {
        // Created once outside the loop: sharing the mesh and this material is what lets the boxes
        // be drawn as instances.
        var material = new Material("View/solid") { Shadow = "View/plain" };
        material.Values.Set("colour", new Vector3(0.95f, 0.76f, 0.30f));
        for (int i = 0; i < 60; i++)
        {
            // Sixty steps of 6 degrees close the circle.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 60);
            // The sine keeps the height between 0.2 and 2.2, so it stays positive. Placing each
            // box at half its height puts its foot on the ground.
            float height = 1.2f + MathF.Sin(i * 0.42f);
            // The turn of -6 degrees per step follows the place on the circle, so each box keeps
            // one side towards the centre.
            yield return new("step")
            {
                Position = new(cos * 17, height / 2, sin * 17),
                Scale = new(1.2f, height, 1.2f),
                Angles = new(0, i * -6, 0),
                Components = [new MeshRenderer { Mesh = Shapes.Box, Material = material }],
            };
        }
    }

    private static GameObject Fountain(Vector3 at, ParticleStyle style)
    {
        // The same instance goes into the components and to the Starter, which must play the very
        // system that is drawn.
        var particles = new ParticleSystem(style);
        return new("fountain") { Position = at, Components = [particles, new Starter { Particles = particles }] };
    }

    private sealed class Starter : Component
    {
        public required ParticleSystem Particles { get; init; }
        /// <summary>
        /// Playing waits for the start of the component instead of happening while the tree is
        /// still being built.
        /// </summary>
        protected override void OnStart() => Particles.Play();
    }

    /// <summary>Slowly circles the centre.</summary>
    private sealed class Circling : Component
    {
        protected override void OnFrame()
        {
            // At 0.15 radians per second a round takes about 42 seconds; 0.35 shifts the starting
            // point by about 20 degrees.
            var (sin, cos) = MathF.SinCos(Time.Now * 0.15f + 0.35f);
            Object.WorldPosition = new(sin * 36, 13, -cos * 36);
            // Needs the position set just before, since the direction to the point 4.2 above the
            // centre is worked out from it.
            Object.WorldRotation = Geometry.LookAlong(new Vector3(0, 4.2f, 0) - Object.WorldPosition);
        }
    }

    private sealed class Facing : Component
    {
        /// <summary>
        /// Turns in the late step, so that movements made in OnFrame, such as Circling's, come
        /// first.
        /// </summary>
        protected override void OnLateFrame()
        {
            // The direction runs from the camera to the text, and without its Y part the text
            // stays upright. With no main camera the last rotation remains.
            if (Camera.Main is { } camera) Object.WorldRotation = Geometry.LookAlong((Object.WorldPosition - camera.Eye) with { Y = 0 });
        }
    }

    /// <summary>Shows a rendered image of the scene inside the scene.</summary>
    private sealed class Portrait : Component
    {
        /// <summary>
        /// The card is created only in the callback, once there is a picture to show. It is placed
        /// in the tree by itself, not under the portrait camera. Its size of 12 by 9 has the same
        /// 4:3 shape as the 256 by 192 image, which therefore isn't stretched.
        /// </summary>
        protected override void OnStart() => Object.Need<Camera>().RenderToTexture(256, 192, picture =>
        {
            // Two-sided, because the circling camera also passes behind the card.
            var material = new Material("View/mark") { Fragment = "View/picture", TwoSided = true };
            material.Values.Set("picture", picture);
            Tree.Place(new GameObject("hung up")
            {
                Position = new(0, 4, 13),
                Scale = new(12, 9, 1),
                Components = [new MeshRenderer { Mesh = Shapes.Card, Material = material }],
            });
        });
    }
}
