using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Tests.Engine.PhysicalWorld;

public class BodyTests
{
    private static readonly PhysicsMaterial s_ball = new() { Bounciness = 0.8f }, s_ground = new() { Bounciness = 0.8f };

    private static Body Ball(Vector3 at, float drag = 0, PhysicsMaterial? material = null)
    {
        var body = new Body { IsFast = true, Drag = drag, Mass = 0.5f };
        Tree.Place(new GameObject("ball") { Position = at, Components = [body, new SphereCollider { Radius = 0.25f, Material = material ?? s_ball }] });
        return body;
    }

    private static GameObject Box(Vector3 at, Vector3 size, PhysicsMaterial? material = null) =>
        Tree.Place(new GameObject("box") { Position = at, Components = [new BoxCollider { Size = size, Material = material ?? s_ground }] });

    [Fact]
    public void Free_flight_is_what_a_prediction_by_steps_says()
    {
        using var host = new Host();
        var start = new Vector3(0, 0.25f, 0);
        var ball = Ball(start, drag: 0.3f);
        host.Frame();
        ball.Object.Position = start;
        ball.Velocity = new(40, 25, 6);
        Vector3 place = start, velocity = ball.Velocity;
        float farthest = 0, step = Time.PhysicsStep;
        int steps = 0;
        Tree.Place(new GameObject { Components = [new Stepper(() => steps++)] });
        for (int i = 0; i < 240; i++)
        {
            int before = steps;
            host.Frame();
            for (int s = before; s < steps; s++)
            {
                velocity = velocity * (1 - step * 0.3f) + PhysicsWorld.Gravity * step;
                place += velocity * step;
            }
            farthest = Math.Max(farthest, Vector3.Distance(place, ball.Object.Position));
        }
        Assert.True(place.X > 60, $"{place}");
        Assert.True(farthest < 0.01f, $"{farthest} apart");
    }

    [Theory]
    [InlineData(0.8f, 0.8f, BounceCombine.Average, 0.64f)]
    [InlineData(0.9f, 0.5f, BounceCombine.Average, 0.49f)]
    [InlineData(1f, 0f, BounceCombine.Maximum, 1f)]
    public void A_dropped_ball_comes_back_as_high_as_both_materials_say(float ball, float ground, BounceCombine rule, float share)
    {
        using var host = new Host();
        Box(new(0, -0.5f, 0), new(50, 1, 50), new() { Bounciness = ground });
        var body = Ball(new(0, 5.25f, 0), material: new() { Bounciness = ball, Combine = rule });
        float highest = 0;
        bool bounced = false;
        for (int i = 0; i < 150; i++)
        {
            host.Frame();
            bounced |= body.Velocity.Y > 0;
            if (bounced) highest = Math.Max(highest, body.Object.Position.Y - 0.25f);
            if (bounced && body.Velocity.Y < 0) break;
        }
        Assert.InRange(highest, 5 * share - 0.45f, 5 * share + 0.45f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(120)]
    [InlineData(250)]
    public void A_shot_comes_back_from_a_thin_post_however_hard(float speed)
    {
        using var host = new Host();
        Tree.Place(new GameObject("post") { Position = new(10, 2, 0), Components = [new CapsuleCollider { Radius = 0.12f, Height = 6, Material = s_ground }] });
        var contacts = new List<Contact>();
        var ball = Ball(new(0, 2, 0.02f));
        ball.Object.Add(new Hearer(contacts));
        ball.UseGravity = false;
        host.Frame();
        ball.Velocity = new(speed, 0, 0);
        for (int i = 0; i < 60; i++) host.Frame();
        Assert.InRange(ball.Velocity.X, -speed, -speed * 0.5f);
        Assert.Single(contacts);
        Assert.InRange(contacts[0].Point.X, 9.7f, 10);
    }

    [Fact]
    public void A_resting_ball_falls_asleep_and_an_impulse_wakes_it()
    {
        using var host = new Host();
        Box(new(0, -0.5f, 0), new(50, 1, 50));
        var ball = Ball(new(0, 0.26f, 0));
        for (int i = 0; i < 300 && !ball.IsAsleep; i++) host.Frame();
        Assert.True(ball.IsAsleep);
        ball.AddImpulse(new(1, 0, 0));
        for (int i = 0; i < 30; i++) host.Frame();
        Assert.True(ball.Object.Position.X > 0.5f);
        ball.IsKinematic = true;
        ball.AddImpulse(new(10, 0, 0));
        var held = ball.Object.Position;
        for (int i = 0; i < 10; i++) host.Frame();
        Assert.Equal(held, ball.Object.Position);
    }

    [Fact]
    public void A_walker_is_stopped_by_walls_but_not_by_other_walkers()
    {
        using var host = new Host();
        Box(new(5, 2, 0), new(1, 4, 20));
        var walkers = new List<Body>();
        foreach (float z in (float[])[0, 3])
        {
            var body = new Body { IsKinematic = true };
            Tree.Place(new GameObject { Position = new(0, 0, z), Components = [body, new CapsuleCollider { Radius = 0.75f, Height = 5, Center = new(0, 2.5f, 0) }] });
            walkers.Add(body);
        }
        for (int i = 0; i < 120; i++)
        {
            host.Frame();
            walkers[0].Slide(new(0.1f, 0, 0.05f));
        }
        Assert.InRange(walkers[0].Object.Position.X, 3.6f, 3.8f);
        Assert.Equal(6, walkers[0].Object.Position.Z, 1);
        Assert.Equal(new(0, 0, 3), walkers[1].Object.Position);
    }

    [Fact]
    public void Rays_and_spheres_ask_only_the_layers_they_are_told_to()
    {
        using var host = new Host();
        Box(new(5, 0, 0), Vector3.One).Layer = 3;
        Box(new(9, 0, 0), Vector3.One).Layer = 4;
        Assert.True(PhysicsWorld.Ray(Vector3.Zero, Vector3.UnitX, 20, out var hit));
        Assert.Equal(4.5f, hit.Distance, 3);
        Assert.True(PhysicsWorld.Ray(Vector3.Zero, Vector3.UnitX, 20, out hit, 1 << 4));
        Assert.Equal(8.5f, hit.Distance, 3);
        Assert.False(PhysicsWorld.Ray(Vector3.Zero, Vector3.UnitX, 4, out _));
        var found = new List<Collider>();
        PhysicsWorld.OverlapSphere(new(7, 0, 0), 1.6f, found, 1 << 3);
        Assert.Equal(3, Assert.Single(found).Object.Layer);
    }

    private sealed class Stepper(Action step) : Component
    {
        protected override void OnPhysicsStep() => step();
    }

    private sealed class Hearer(List<Contact> into) : Component, IContactListener
    {
        public void OnContact(in Contact contact) => into.Add(contact);
    }
}
