using System.Numerics;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>Colliders of the props. Without a body they are fixed; with one they can be knocked over.</summary>
internal static class PropBody
{
    public static readonly Vector3 DummySize = new(1.7f, 5.4f, 0.85f);
    private const float Post = 0.4f;

    public static Collider Dummy() => Standing(DummySize);
    public static Collider Barrier(float length) => Standing(new(length, 2.4f, 0.4f));
    public static Collider Cone() => Standing(new(1.2f, 2.4f, 1.2f));
    public static Collider Skittle() => new CapsuleCollider { Radius = 0.68f, Height = 4.06f, Center = new(0, 2.03f, 0) };
    /// <summary>The origin of a crate is at its centre.</summary>
    public static Collider Crate(float size) => new BoxCollider { Size = new(size) };

    /// <summary>The disc and its foot.</summary>
    public static Collider[] Target(int value)
    {
        float radius = PropShapes.TargetRadius(value);
        return [Box(new(0, PropShapes.TargetHeight(value), 0), new(2 * radius, 2 * radius, 0.3f)), Box(new(0, 0.06f, 0), new(1.6f * radius, 0.12f, 1.2f))];
    }

    /// <summary>Two posts, the bar, and the net that stops the ball.</summary>
    public static Collider[] MiniGoal()
    {
        const float half = PropShapes.MiniGoalWidth / 2, high = PropShapes.MiniGoalHeight, deep = PropShapes.MiniGoalDepth;
        return
        [
            Box(new(-half, high / 2, 0), new(Post, high, Post)), Box(new(half, high / 2, 0), new(Post, high, Post)),
            Box(new(0, high, 0), new(2 * half, Post, Post)),
            Box(new(-half, high / 4, -deep / 2), new(0.2f, high / 2, deep)), Box(new(half, high / 4, -deep / 2), new(0.2f, high / 2, deep)),
            Box(new(0, high / 2, -deep), new(2 * half, high, 0.2f)),
        ];
    }

    private static BoxCollider Standing(Vector3 size) => Box(new(0, size.Y / 2, 0), size);
    private static BoxCollider Box(Vector3 middle, Vector3 size) => new() { Size = size, Center = middle };
}
