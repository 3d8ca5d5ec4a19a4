using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>The match ball as an object.</summary>
public static class BallTemplate
{
    // Heavier balls fall faster. Tuned so that a shot from the edge of the box takes as long as in a real match.
    private const float Mass = 2.2f, Drag = 0.28f, AngularDrag = 1.2f;
    private const float Radius = 0.25f, Reach = 0.9f, Grip = 0.5f;

    public static GameObject Create(float mass = Mass)
    {
        var skin = new SphereCollider { Radius = Radius, Material = new() { Bounciness = 0.9f, Friction = Grip } };
        var reach = new SphereCollider { Radius = Reach, IsTrigger = true };
        return new GameObject("Ball")
        {
            Layer = Layers.Ball,
            Position = new(0, Core.BallZeroY, 0),
            Components =
            [
                new Body { Mass = mass, Drag = Drag, AngularDrag = AngularDrag, IsFast = true, Interpolates = true },
                skin,
                reach,
                new PhysicsBallMovement { DefaultY = Core.BallZeroY },
                new Ball { ObtainCollider = reach },
            ],
            Children = [new("skin") { Scale = new(2 * Radius), Components = [new BallRenderer()] }],
        };
    }
}
