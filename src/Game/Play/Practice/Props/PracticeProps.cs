using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The visible objects on the training ground. Colliders and rules come from the level that places them.</summary>
public static class PracticeProps
{
    /// <summary>Slightly above the grass, to prevent flickering.</summary>
    private const float Above = 0.05f;
    private const int Marks = 1, Words = 2;
    /// <summary>Distance between neighbouring dummies in a wall.</summary>
    public const float DummyStep = 1.8f;
    public static readonly SKColor Green = new(68, 231, 76), Red = new(200, 19, 19), Ghost = new(0xFF00FFFF);

    private static readonly Material s_solid = Solid(), s_glowing = Glowing(),
        s_net = new("View/solid") { Fragment = "Stadium/net", Blend = Blend.Transparent, TwoSided = true };

    public static GameObject Dummy(bool isStruck = false) => Thing("dummy", isStruck ? PropShapes.Struck : PropShapes.Standing);
    /// <summary>A dummy that has been hit stays red until it is put back up. Other objects keep their look.</summary>
    public static void Paint(GameObject thing, bool isStruck)
    {
        if (thing.GetInChildren<MeshRenderer>(inactive: true) is { } look && (look.Mesh == PropShapes.Standing || look.Mesh == PropShapes.Struck))
        {
            look.Mesh = isStruck ? PropShapes.Struck : PropShapes.Standing;
        }
    }

    public static GameObject Cone() => Thing("cone", PropShapes.Cone);
    public static GameObject Skittle() => Thing("skittle", PropShapes.Skittle);
    public static GameObject Target(int value) => Thing("target", PropShapes.Target(value));
    public static GameObject Barrier(float length) => Thing("barrier", PropShapes.Barrier(length));
    public static GameObject Beam(float length) => Thing("beam", PropShapes.Beam(length));

    /// <param name="size">Length of its edges. Its origin is at its centre.</param>
    public static GameObject Crate(float size, bool glows = false)
    {
        var crate = Thing("crate", PropShapes.Crate);
        crate.Scale = new(size / 2);
        if (glows) LetGlow(crate.Need<MeshRenderer>(), true);
        return crate;
    }

    /// <summary>Makes a crate glow, or turns it back into an ordinary one.</summary>
    public static void LetGlow(MeshRenderer crate, bool glows) =>
        (crate.Mesh, crate.Material) = glows ? (PropShapes.GlowingCrate, s_glowing) : (PropShapes.Crate, s_solid);

    public static GameObject MiniGoal()
    {
        var goal = Thing("mini goal", PropShapes.MiniGoal);
        goal.Add(new MeshRenderer { Mesh = PropShapes.MiniGoalNet, Material = s_net });
        return goal;
    }

    /// <summary>A coin floating above its shadow.</summary>
    /// <param name="isFalse">Whether it is one to stay away from.</param>
    public static GameObject Coin(bool isGhost = false, bool isFalse = false)
    {
        var body = isGhost
            ? new GameObject("body") { Components = [new MeshRenderer { Mesh = PropShapes.Coin, Material = Ghostly() }] }
            : Thing("body", isFalse ? PropShapes.FalseCoin : PropShapes.Coin);
        body.Position = new(0, 1.9f, 0);
        return new("coin") { Children = [body, GroundMark.Shadow("shadow", 2)] };
    }

    /// <summary>Two cones and the line between them.</summary>
    public static GameObject Gate(float width, SKColor color, ZoneLook look = ZoneLook.Field)
    {
        var line = Zone(new(width, 1.1f), color, look);
        GameObject left = Cone(), right = Cone();
        (left.Position, right.Position) = (new(-width / 2, 0, 0), new(width / 2, 0, 0));
        return new("gate") { Children = [line, left, right] };
    }

    /// <param name="size">Along x and z.</param>
    public static GameObject Zone(Vector2 size, SKColor color, ZoneLook look = ZoneLook.Field) => new("zone")
    {
        Position = new(0, Above, 0),
        Components = [new ZonePanel { Size = size, Outline = color.WithAlpha(230), Fill = color.WithAlpha(110), Look = look, Layer = Marks }],
    };

    /// <summary>An upright zone in a goal mouth, to be hit from the middle of the pitch.</summary>
    public static GameObject Panel(float width, float height, SKColor color, ZoneLook look = ZoneLook.Field)
    {
        var panel = Zone(new(height, width), color, look);
        (panel.Position, panel.Angles) = (Vector3.Zero, new(0, 0, 90));
        return panel;
    }

    /// <summary>The same for a mini goal, facing the same way as the goal.</summary>
    public static GameObject Mouth(float width, float height, SKColor color, ZoneLook look = ZoneLook.Field)
    {
        var panel = Zone(new(width, height), color, look);
        (panel.Position, panel.Angles) = (Vector3.Zero, new(90, 0, 0));
        return panel;
    }

    /// <summary>What hitting it is worth, readable from the front.</summary>
    public static GameObject Worth(string text, float height) => new("worth")
    {
        Position = new(0, 0, Above),
        Angles = new(0, 180, 0),
        Components = [new Text3D(Lettering.Score) { Text = text, Height = height, Layer = Words }],
    };

    /// <summary>Red ground that swallows the pitch, with the roller at its front.</summary>
    public static GameObject Curtain(Vector2 size)
    {
        var front = Thing("roller", PropShapes.Roller(size.Y));
        front.Position = new(size.X / 2 - PropShapes.RollerRadius, PropShapes.RollerRadius, 0);
        return new("curtain") { Children = [Zone(size, Red, ZoneLook.Lava), front] };
    }

    /// <summary>Shows where the next gate will be.</summary>
    public static GameObject GhostGate(float width)
    {
        GameObject Cone(float x) => new("ghost") { Position = new(x, 0, 0), Components = [new MeshRenderer { Mesh = PropShapes.Cone, Material = Ghostly() }] };
        return new("ghost gate") { Children = [Zone(new(width, 1.1f), Ghost), Cone(-width / 2), Cone(width / 2)] };
    }

    public static GameObject Rail(float length) => Thing("rail", PropShapes.Rail(length));

    /// <summary>A counter or a word on a post, readable from the near touchline.</summary>
    public static GameObject Sign(string text)
    {
        var words = new GameObject("words")
        {
            Position = new(0, 4.4f, -0.16f),
            Components = [new Text3D(Lettering.Score) { Text = text, Height = 1.5f, Layer = Words }],
        };
        return new("sign") { Children = [Thing("board", PropShapes.Board), words] };
    }

    /// <summary>Text on the grass, readable from the near touchline.</summary>
    public static GameObject Number(string text, float height) => new("number")
    {
        Position = new(0, Above * 1.5f, 0),
        Angles = new(90, 0, 0),
        Components = [new Text3D(Lettering.Score) { Text = text, Height = height, Layer = Words }],
    };

    private static GameObject Thing(string name, Mesh mesh) => new(name) { Components = [new MeshRenderer { Mesh = mesh, Material = s_solid }] };

    private static Material Solid()
    {
        var material = new Material("View/solid") { Shadow = "View/plain" };
        material.Values.Set("colour", Vector3.One);
        return material;
    }

    private static Material Glowing()
    {
        var material = new Material("View/solid") { Fragment = "Practice/glow", Shadow = "View/plain" };
        material.Values.Set("_Color", Gradient.ToVector(SKColors.Lime));
        material.Values.Set("_GlowPower", 0.5f);
        return material;
    }

    private static Material Ghostly()
    {
        var material = new Material("View/solid") { Fragment = "Practice/ghost", Blend = Blend.Transparent };
        material.Values.Set("_Color", Gradient.ToVector(Ghost.WithAlpha(180)));
        return material;
    }
}
