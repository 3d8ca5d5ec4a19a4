using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The match ball as an object.</summary>
public static class BallTemplate
{
    // Heavier balls fall faster. Tuned so that a shot from the edge of the box takes as long as in a real match.
    private const float Mass = 3f, Drag = 0.28f, AngularDrag = 0.3f;
    private const float Radius = 0.25f, Reach = 0.9f, Grip = 0.5f;
    // Drawn larger than its collider, so that it can be followed from the stands, and lifted so that it still rests on the grass.
    private const float SeenRadius = 0.42f, Lift = SeenRadius - Radius, RingSize = 2.2f, MarkerSize = 3.4f, ShadowSize = 1.3f;

    /// <summary>Size of the ring that shows where a shot will go, as a multiple of the marker's.</summary>
    private const float AimSize = 1.6f;

    /// <summary>How clearly it is seen through players from the stands. Among many legs, it would be lost.</summary>
    private const float Through = 0.65f;

    private static readonly Lazy<Material> s_leather = new(static () => Leather(through: 0)), s_ghost = new(static () => Leather(Through));

    /// <summary>The ball with its markers on the grass.</summary>
    /// <param name="drivesPasses">
    /// Whether passes stay low, so that only long ones fly over opponents. In levels, where soft passes have to stop on a spot, they don't.
    /// </param>
    public static GameObject[] CreateSet(float mass = Mass, bool drivesPasses = true)
    {
        var ring = GroundMark.Ring("focus", Palette.Energy, RingSize);
        var marker = GroundMark.BrokenRing("landing", Palette.Energy, MarkerSize);
        ring.Add(new FollowShadowBall { Color = Palette.Energy, MinAlpha = 1 });
        var shadow = GroundMark.Shadow("ball's shadow", ShadowSize);
        shadow.Add(new FollowShadowBall { MinAlpha = 0.7f, Growth = 2.2f });
        var landing = GroundMark.Ring("landing soon", Palette.Energy, MarkerSize);
        landing.Add(new LandingRing { Marker = marker });
        var early = GroundMark.BrokenRing("first-time shot", Palette.Energy, MarkerSize);
        var aim = AddAim(marker);
        AddAim(early);
        ring.Active = marker.Active = aim.Active = early.Active = false;
        return [Create(mass, ring, marker, aim, early, drivesPasses), shadow, ring, marker, landing, early];
    }

    /// <summary>A shot's target is far away from the kicker, where the user looks, and often behind the goalkeeper.</summary>
    private static GameObject AddAim(GameObject marker)
    {
        var aim = GroundMark.LitRing("shot", Palette.Energy, AimSize, onTop: true);
        aim.SetParent(marker, keepWorld: false);
        return aim;
    }

    public static GameObject Create(
        float mass = Mass, GameObject? ring = null, GameObject? marker = null, GameObject? aim = null, GameObject? early = null, bool drivesPasses = true)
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
                drivesPasses ? Driven() : new PhysicsBallMovement { DefaultY = Core.BallZeroY },
                new Ball { ObtainCollider = reach, Koliesko = ring, BallTargetMarker = marker, AimMarker = aim, EarlyAimMarker = early },
            ],
            Children = [Skin("skin", s_leather), Skin("seen through players", s_ghost, new HiddenBall())],
        };
    }

    // The spot below the ball is its shadow; a real one would give a high ball two.
    private static Material Leather(float through)
    {
        var leather = new Material("Ball/ball") { Blend = through > 0 ? Blend.Transparent : Blend.Solid };
        leather.Values.Set("lift", Lift);
        leather.Values.Set("through", through);
        return leather;
    }

    private static GameObject Skin(string name, Lazy<Material> material, params Component[] others) =>
        new(name) { Scale = new(2 * SeenRadius), Components = [new MeshRenderer { Mesh = Engine.View.Shapes.Ball, Material = material.Value }, .. others] };

    private static PhysicsBallMovement Driven() => new()
    {
        DefaultY = Core.BallZeroY,
        PassLowMaxAngleByDistance = 6,
        MinPassDistanceForMult = 32,
        MaxPassDistanceForMult = 64,
        PassHighMaxAngleByDistance = 22,
    };
}
