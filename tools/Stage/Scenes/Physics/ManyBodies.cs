/*
 * Fills a scene with a fixed load for the physics step: one ground box, 60 trigger zones, 24
 * kinematic runners and 6 bouncing balls. The runners are moved by code in each frame and the
 * balls by the physics, so the load does not come to rest.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>As many moving bodies as in a match, among sixty zones, to measure the cost of a physics step.</summary>
public sealed class ManyBodies : IStageScene
{
    public string Name => "many-bodies";

    public GameObject Build(StageOptions options)
    {
        var ground = new GameObject("ground") { Position = new(0, -0.5f, 0), Components = [new BoxCollider { Size = new(220, 1, 150) }] };
        // Ten columns and six rows, 20 apart, centred on the origin: x from -90 to 90 and z from
        // -50 to 50.
        var zones = Enumerable.Range(0, 60).Select(i => new GameObject("zone")
        {
            Position = new(i % 10 * 20 - 90, 1, i / 10 * 20 - 50),
            Components = [new BoxCollider { Size = new(12, 4, 12), IsTrigger = true }],
        });
        var runners = Enumerable.Range(0, 24).Select(i => new GameObject("runner")
        {
            Position = new(i * 7 - 80, 0, 0),
            Components = [new Body { IsKinematic = true }, new CapsuleCollider { Radius = 0.75f, Height = 5.4f, Center = new(0, 2.7f, 0) }, new Runner(i)],
        });
        // Full bounciness, combined by the maximum, wins over the ground's own value, so the balls
        // keep bouncing.
        var balls = Enumerable.Range(0, 6).Select(i => new GameObject("ball")
        {
            Position = new(i * 20 - 50, 10, 20),
            Components =
            [
                new Body { IsFast = true }, new SphereCollider { Radius = 0.25f, Material = new() { Bounciness = 1, Combine = BounceCombine.Maximum } },
            ],
        });
        return new("bodies") { Children = [ground, .. zones, .. runners, .. balls] };
    }

    private sealed class Runner(int number) : Component
    {
        private Body? _body;

        protected override void OnStart() => _body = Get<Body>();

        protected override void OnFrame()
        {
            // The number shifts the phase, so the runners head in different directions. At 11
            // units a second and half a radian a second, each runs a circle of radius 22.
            float angle = Time.Now * 0.5f + number;
            _body!.Slide(new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * 11 * Time.Delta);
        }
    }
}
