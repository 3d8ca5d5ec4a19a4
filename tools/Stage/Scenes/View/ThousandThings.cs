/*
 * Fills a grid with a thousand turning boxes and balls to draw many objects with few materials.
 * Build creates the twenty materials first and shares them among the things, and each thing has
 * its own Turning component.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Shapes = Vantrel.Engine.View.Shapes;

namespace Vantrel.Stage.Scenes.View;

/// <summary>A thousand small rotating objects in twenty colours and two shapes.</summary>
public sealed class ThousandThings : IStageScene
{
    private const int Colours = 20;

    public string Name => "thousand-things";

    public GameObject Build(StageOptions options)
    {
        var materials = new Material[Colours];
        for (int i = 0; i < Colours; i++)
        {
            materials[i] = new("View/solid") { Shadow = "View/plain" };
            // Three sines with shifted phases give red, green and blue different values, each
            // between 0.05 and 0.95.
            materials[i].Values.Set("colour", new Vector3(0.5f + 0.45f * MathF.Sin(i), 0.5f + 0.45f * MathF.Sin(i + 2.1f), 0.5f + 0.45f * MathF.Sin(i + 4.2f)));
        }
        var ground = new Material("View/solid");
        ground.Values.Set("colour", new Vector3(0.3f, 0.4f, 0.3f));
        // The things form 40 columns and 25 rows centred on the origin: i = 85 is column 5, row 2.
        // Since 7 and 20 have no common factor, i * 7 % 20 goes through all colours. An even i
        // gives a box and an even colour, an odd one a ball and an odd colour, so each material is
        // used with one shape, fifty times.
        return new("thousand things")
        {
            Children =
            [
                new("camera") { Position = new(0, 30, -50), Angles = new(32, 0, 0), Components = [new Camera()] },
                new("sun") { Angles = new(50, -40, 0), Components = [new Sun()] },
                new("ground") { Scale = new(300), Components = [new MeshRenderer { Mesh = Shapes.Plane, Material = ground }] },
                .. Enumerable.Range(0, 1000).Select(i => new GameObject("thing")
                {
                    Position = new((i % 40 - 19.5f) * 1.5f, 0.6f, (i / 40 - 12) * 1.8f),
                    Components = [new MeshRenderer { Mesh = i % 2 == 0 ? Shapes.Box : Shapes.Ball, Material = materials[i * 7 % Colours] }, new Turning()],
                }),
            ],
        };
    }

    private sealed class Turning : Component
    {
        /// <summary>
        /// The angle comes from the clock alone, so all things turn in step.
        /// </summary>
        protected override void OnFrame() => Object.Rotation = Geometry.Yaw(Time.Now * 90);
    }
}
