/*
 * Lets balls, walkers and props move in small worlds and compares them with a calculated path or a
 * range. Ball and Box build the usual objects, and host.Frame advances the physics, by a number of
 * steps that may differ from frame to frame. Tests that calculate a path therefore count the steps
 * with Stepper, while Hearer collects the contacts of the object it is added to. Velocities and
 * impulses are mostly given after a first frame, so that they start from a known state.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Tests.Engine.PhysicalWorld;

public class BodyTests
{
    /// <summary>
    /// Both have the same bounciness, so their average is 0.8 as well.
    /// </summary>
    private static readonly PhysicsMaterial s_ball = new() { Bounciness = 0.8f }, s_ground = new() { Bounciness = 0.8f };

    /// <summary>
    /// The radius is 0.25, so a ball at that height just touches ground whose surface is at 0. It
    /// is placed as a fast body, and a test that needs the other kind switches IsFast afterwards.
    /// </summary>
    private static Body Ball(Vector3 at, float drag = 0, PhysicsMaterial? material = null)
    {
        var body = new Body { IsFast = true, Drag = drag, Mass = 0.5f };
        Tree.Place(new GameObject("ball") { Position = at, Components = [body, new SphereCollider { Radius = 0.25f, Material = material ?? s_ball }] });
        return body;
    }

    /// <summary>
    /// Has a collider but no body, so it stays where it is put. The object is returned for tests
    /// that change its layer.
    /// </summary>
    private static GameObject Box(Vector3 at, Vector3 size, PhysicsMaterial? material = null) =>
        Tree.Place(new GameObject("box") { Position = at, Components = [new BoxCollider { Size = size, Material = material ?? s_ground }] });

    [Fact]
    public void Free_flight_matches_the_prediction()
    {
        using var host = new Host();
        var start = new Vector3(0, 0.25f, 0);
        var ball = Ball(start, drag: 0.3f);
        host.Frame();
        // Gravity may already have moved the ball in the first frame, so it is put back where the
        // prediction starts.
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
            // Repeats the steps that the frame has just taken, be it none or several.
            for (int s = before; s < steps; s++)
            {
                // The order matters: drag first, then gravity, and the place moves with the new
                // velocity. Moving with the old one would lead away from the simulated path step
                // by step.
                velocity = velocity * (1 - step * 0.3f) + PhysicsWorld.Gravity * step;
                place += velocity * step;
            }
            // Keeps the largest gap of the whole flight, so a deviation in the middle counts even
            // if the ends agree.
            farthest = Math.Max(farthest, Vector3.Distance(place, ball.Object.Position));
        }
        // Makes sure that the flight was long enough for small errors to add up.
        Assert.True(place.X > 60, $"{place}");
        Assert.True(farthest < 0.01f, $"{farthest} apart");
    }

    /// <summary>A kick must not get lost at the very moment when the ball falls asleep.</summary>
    [Fact]
    public void A_kick_out_of_any_moment_of_rest_flies_as_predicted()
    {
        // Sixteen lengths of rest, one frame apart, each in a new host.
        for (int rest = 56; rest < 72; rest++)
        {
            using var host = new Host();
            Box(new(0, -0.5f, 0), new(300, 1, 50));
            var ball = Ball(new(0, 0.25f, 0), drag: 0.3f);
            int steps = 0;
            Tree.Place(new GameObject { Components = [new Stepper(() => steps++)] });
            for (int i = 0; i < rest; i++) host.Frame();
            // Starts from where the ball really lies, which may differ a little from where it was
            // placed.
            Vector3 place = ball.Object.Position, velocity = new(40, 15, 6);
            // An impulse is divided by the mass, so this one changes the speed by exactly the
            // predicted velocity. With a mass of 0.5 it is (20, 7.5, 3).
            ball.AddImpulse(velocity * ball.Mass);
            // Steps up to here belong to the rest. The kick has to work from the very next one.
            int known = steps;
            for (int i = 0; i < 120; i++)
            {
                host.Frame();
                for (; known < steps; known++)
                {
                    velocity = velocity * (1 - Time.PhysicsStep * 0.3f) + PhysicsWorld.Gravity * Time.PhysicsStep;
                    place += velocity * Time.PhysicsStep;
                }
            }
            // The prediction knows no ground, so it holds as long as the ball is in the air.
            Assert.True(place.X > 50 && Vector3.Distance(place, ball.Object.Position) < 0.01f, $"After {rest} frames: {ball.Object.Position}, not {place}");
        }
    }

    [Theory]
    [InlineData(5, 0.8f, 0.8f, BounceCombine.Average, 0.8f)]
    [InlineData(5, 0.9f, 0.5f, BounceCombine.Average, 0.7f)]
    [InlineData(5, 1f, 0f, BounceCombine.Maximum, 1f)]
    [InlineData(1, 0.8f, 0.8f, BounceCombine.Average, 0.8f)]
    [InlineData(0.4f, 0.8f, 0.8f, BounceCombine.Average, 0.8f)]
    public void A_dropped_ball_bounces_as_high_as_both_materials_allow(float drop, float ball, float ground, BounceCombine rule, float bounce)
    {
        // Fast bodies and ordinary ones must bounce to the same height.
        foreach (bool isFast in (bool[])[true, false])
        {
            using var host = new Host();
            Box(new(0, -0.5f, 0), new(50, 1, 50), new() { Bounciness = ground });
            // The radius is added so that the gap below the ball is exactly the drop.
            var body = Ball(new(0, drop + 0.25f, 0), material: new() { Bounciness = ball, Combine = rule });
            body.IsFast = isFast;
            float highest = 0;
            bool bounced = false;
            for (int i = 0; i < 150; i++)
            {
                host.Frame();
                // Heights count from the first upward movement, or else the start of the fall
                // would be the highest point. The loop ends when the ball sinks again, before a
                // second bounce.
                bounced |= body.Velocity.Y > 0;
                if (bounced) highest = Math.Max(highest, body.Object.Position.Y - 0.25f);
                if (bounced && body.Velocity.Y < 0) break;
            }
            // The speed after the bounce is the bounciness times the speed before, and height goes
            // with the square of speed. A drop of 5 with 0.7 gives 5 * 0.49 = 2.45, which allows
            // about 2.31 to 2.59.
            float expected = drop * bounce * bounce;
            Assert.InRange(highest, expected * 0.95f - 0.02f, expected * 1.05f + 0.02f);
        }
    }

    [Fact]
    public void No_shot_leaves_a_room_with_thin_walls()
    {
        // A fixed seed lets the same shots come again in each run.
        using var host = new Host(new HostOptions { Seed = 3 });
        const float thin = 0.1f;
        foreach (int side in (int[])[-1, 1])
        {
            // Six walls, 0.1 thick, close a room that reaches from -10 to 10 along each axis.
            Box(new(side * 10, 0, 0), new(thin, 20, 20));
            Box(new(0, side * 10, 0), new(20, thin, 20));
            Box(new(0, 0, side * 10), new(20, 20, thin));
        }
        var ball = Ball(Vector3.Zero);
        for (int shot = 0; shot < 400; shot++)
        {
            // At a speed of 120 a ball covers twelve times the thickness of a wall in a hundredth
            // of a second. The ball isn't put back, so a shot begins where the last one ended,
            // perhaps right at a wall.
            ball.Velocity = new Vector3(Chance.Range(-1f, 1), Chance.Range(-1f, 1), Chance.Range(-1f, 1)) * 120;
            for (int i = 0; i < 20; i++) host.Frame();
            Assert.True(Vector3.Abs(ball.Object.Position) is { X: < 10, Y: < 10, Z: < 10 }, $"{ball.Object.Position}");
        }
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
        // Slightly beside the middle of the post, so the hit isn't perfectly straight.
        var ball = Ball(new(0, 2, 0.02f));
        ball.Object.Add(new Hearer(contacts));
        ball.UseGravity = false;
        host.Frame();
        ball.Velocity = new(speed, 0, 0);
        for (int i = 0; i < 60; i++) host.Frame();
        // It has to come back with at least half its speed and must not gain any.
        Assert.InRange(ball.Velocity.X, -speed, -speed * 0.5f);
        // One hit is one contact, even at the highest speed.
        Assert.Single(contacts);
        // The surface of the post that faces the ball is at 10 - 0.12 = 9.88.
        Assert.InRange(contacts[0].Point.X, 9.7f, 10);
    }

    [Fact]
    public void A_resting_ball_falls_asleep_and_an_impulse_wakes_it()
    {
        using var host = new Host();
        Box(new(0, -0.5f, 0), new(50, 1, 50));
        // Starts 0.01 above the ground, so it has to settle first.
        var ball = Ball(new(0, 0.26f, 0));
        // Ends as soon as the ball sleeps. The 300 frames are a limit and not a waiting time.
        for (int i = 0; i < 300 && !ball.IsAsleep; i++) host.Frame();
        Assert.True(ball.IsAsleep);
        ball.AddImpulse(new(1, 0, 0));
        for (int i = 0; i < 30; i++) host.Frame();
        Assert.True(ball.Object.Position.X > 0.5f);
        // A kinematic body ignores impulses, and the speed left from the first one no longer
        // carries it either.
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
            Tree.Place(new GameObject
            {
                Position = new(0, 0, z),
                Components = [body, new CapsuleCollider { Radius = 0.75f, Height = 5, Center = new(0, 2.5f, 0) }],
            });
            walkers.Add(body);
        }
        for (int i = 0; i < 120; i++)
        {
            host.Frame();
            walkers[0].Slide(new(0.1f, 0, 0.05f));
        }
        // The wall begins at 4.5, and the radius of 0.75 stops the walker at 3.75.
        Assert.InRange(walkers[0].Object.Position.X, 3.6f, 3.8f);
        // 120 times 0.05 makes 6: the wall takes the movement towards it and leaves the one along
        // it whole.
        Assert.Equal(6, walkers[0].Object.Position.Z, 1);
        Assert.Equal(new(0, 0, 3), walkers[1].Object.Position);
    }

    /// <summary>A gate has a body that cannot tip over and blocks the way. A skittle is pushed aside.</summary>
    [Theory]
    [InlineData(FrozenAxes.Turn, true)]
    [InlineData(FrozenAxes.None, false)]
    public void A_prop_that_cannot_fall_stops_a_walker(FrozenAxes frozen, bool stops)
    {
        using var host = new Host();
        Box(new(0, -0.5f, 0), new(50, 1, 50));
        var prop = new Body { Frozen = frozen };
        // With a height of 3 and its centre at 1.5 it stands exactly on the ground.
        Tree.Place(new GameObject("prop") { Position = new(4, 1.5f, 0), Components = [prop, new BoxCollider { Size = new(0.5f, 3, 3) }] });
        var walker = new Body { IsKinematic = true };
        Tree.Place(new GameObject("walker") { Components = [walker, new CapsuleCollider { Radius = 0.75f, Height = 5, Center = new(0, 2.5f, 0) }] });
        for (int i = 0; i < 60; i++)
        {
            host.Frame();
            walker.Slide(new(0.2f, 0, 0));
        }
        // The prop's front is at 3.75, so a blocked walker stops at about 3. Without a hindrance
        // it would get to 12.
        Assert.Equal(stops, walker.Object.Position.X < 3.1f);
        // The gate must not have moved either, and the skittle must have been pushed away.
        Assert.Equal(stops, Vector3.Distance(prop.Object.Position, new(4, 1.5f, 0)) < 0.05f);
    }

    [Fact]
    public void A_body_asleep_in_the_air_stays_there_until_it_is_woken()
    {
        using var host = new Host();
        // There is no ground here, so nothing but sleep can hold the ball.
        var body = Ball(new(0, 5, 0));
        host.Frame();
        body.Sleep();
        Assert.True(body.IsAsleep);
        var place = body.Object.Position;
        for (int i = 0; i < 30; i++) host.Frame();
        // Gravity alone doesn't wake a sleeping body.
        Assert.True(body.IsAsleep);
        Assert.Equal(place, body.Object.Position);
        body.WakeUp();
        for (int i = 0; i < 30; i++) host.Frame();
        Assert.True(body.Object.Position.Y < 4);
    }

    /// <summary>A goalkeeper's arms move relative to his body.</summary>
    [Fact]
    public void A_ball_bounces_off_a_part_where_it_is_now()
    {
        using var host = new Host();
        // The arm has a collider but no body of its own. The body belongs to its parent.
        var arm = new GameObject("arm") { Position = new(0, 1, 0), Components = [new BoxCollider { Size = new(0.5f, 0.5f, 0.5f) }] };
        Tree.Place(new GameObject("keeper") { Position = new(6, 0, 0), Components = [new Body { IsKinematic = true }], Children = [arm] });
        var ball = Ball(new(0, 3, 0));
        ball.UseGravity = false;
        host.Frame();
        // Raises the arm to the height of the ball after the physics has already seen it lower
        // down. At its old place it would reach up to 1.25, and the ball at 3 would fly over it.
        arm.Position = new(0, 3, 0);
        host.Frame();
        ball.Velocity = new(20, 0, 0);
        for (int i = 0; i < 40; i++) host.Frame();
        // Without a hit the ball would keep its speed of 20.
        Assert.True(ball.Velocity.X < -5, $"{ball.Velocity}");
    }

    [Fact]
    public void An_explosion_lifts_and_scatters_what_is_near()
    {
        using var host = new Host();
        // With a radius of 10 the first two are within reach and the third is outside.
        Body near = Ball(new(1, 0.25f, 0)), far = Ball(new(4, 0.25f, 0)), beyond = Ball(new(12, 0.25f, 0));
        host.Frame();
        // The frame may have given the balls some speed, which would blur the comparison.
        foreach (var body in (Body[])[near, far, beyond]) body.Velocity = Vector3.Zero;
        foreach (var body in (Body[])[near, far, beyond]) body.AddExplosion(Vector3.Zero, impulse: 10, radius: 10, upwards: 2);
        // An explosion changes the velocity at once, without a frame. Close by, the lift is
        // stronger than the push outwards.
        Assert.True(near.Velocity.X > 0 && near.Velocity.Y > near.Velocity.X, $"{near.Velocity}");
        // The effect gets weaker with the distance but is still noticeable at 4.
        Assert.InRange(far.Velocity.Length(), 1, near.Velocity.Length());
        Assert.Equal(Vector3.Zero, beyond.Velocity);
    }

    [Fact]
    public void Rays_only_hit_the_given_layers()
    {
        using var host = new Host();
        // The box is 1 wide, so a ray from the origin meets its front at 4.5, and that of the
        // other one at 8.5.
        Box(new(5, 0, 0), Vector3.One).Layer = 3;
        Box(new(9, 0, 0), Vector3.One).Layer = 4;
        Assert.True(PhysicsWorld.Ray(Vector3.Zero, Vector3.UnitX, 20, out var hit));
        Assert.Equal(4.5f, hit.Distance, 3);
        // Layers are given as bits. With only bit 4 set, the ray passes through the nearer box on
        // layer 3.
        Assert.True(PhysicsWorld.Ray(Vector3.Zero, Vector3.UnitX, 20, out hit, 1 << 4));
        Assert.Equal(8.5f, hit.Distance, 3);
        // The ray is 4 long and ends before the first box.
        Assert.False(PhysicsWorld.Ray(Vector3.Zero, Vector3.UnitX, 4, out _));
    }

    /// <summary>
    /// Runs an action in each physics step, which tells a test how many steps a frame has taken.
    /// </summary>
    private sealed class Stepper(Action step) : Component
    {
        protected override void OnPhysicsStep() => step();
    }

    /// <summary>
    /// Has to be added to an object that takes part in the contact, as the test with the post does
    /// with the ball.
    /// </summary>
    private sealed class Hearer(List<Contact> into) : Component, IContactListener
    {
        public void OnContact(in Contact contact) => into.Add(contact);
    }
}
