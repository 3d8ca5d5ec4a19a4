/*
 * Builds a small physics scene: a ball falls onto a bouncy ground in front of a row of boxes, with
 * a frame time display on top. Solid makes each visible object from a mesh and a colour, and
 * appends the collider or body it is given.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Shapes = Vantrel.Engine.View.Shapes;

namespace Vantrel.Stage.Scenes.View;

/// <summary>A green field in the sun, boxes, and a ball that falls and rolls.</summary>
public sealed class FieldScene : IStageScene
{
    public string Name => "field";

    /// <summary>
    /// The ground collider is 2 high with its centre at -1, so its top lies at y = 0, level with
    /// the visible plane. The boxes have size 3 and stand at y = 1.5, half their height, with x
    /// running from -12 to 12 in steps of 6. They have colliders but no Body; only the ball has
    /// one.
    /// </summary>
    public GameObject Build(StageOptions options) => new("field")
    {
        Children =
        [
            new("camera") { Position = new(0, 14, -34), Angles = new(18, 0, 0), Components = [new Camera()] },
            new("sky") { Components = [new SkyRenderer(Daylight.At(TimeOfDay.Day))] },
            FrameTime.Create(),
            new("sun") { Angles = new(50, -40, 0), Components = [new Sun()] },
            Solid("grass", Shapes.Plane, new(0.25f, 0.48f, 0.16f), Vector3.Zero, new(200, 1, 130),
                new BoxCollider { Size = new(1, 2, 1), Center = new(0, -1, 0), Material = new() { Bounciness = 0.7f } }),
            .. Enumerable.Range(0, 5)
                .Select(i => Solid("box", Shapes.Box, new(0.9f, 0.25f + i * 0.12f, 0.2f), new(i * 6 - 12, 1.5f, 8), new(3), new BoxCollider())),
            Solid("ball", Shapes.Ball, new(0.95f, 0.95f, 0.92f), new(-8, 12, -4), new(3), new SphereCollider { Material = new() { Bounciness = 0.8f } },
                new Body { Velocity = new(6, 0, 1), Interpolates = true }),
        ],
    };

    private static GameObject Solid(string name, Mesh mesh, Vector3 colour, Vector3 at, Vector3 size, params ReadOnlySpan<Component> more)
    {
        // Each call makes a new material, so setting a colour affects one object only. The flat
        // ground gets no shadow shader.
        var material = new Material("View/solid") { Shadow = mesh == Shapes.Plane ? null : "View/plain" };
        material.Values.Set("colour", colour);
        return new(name) { Position = at, Scale = size, Components = [new MeshRenderer { Mesh = mesh, Material = material }, .. more] };
    }
}
