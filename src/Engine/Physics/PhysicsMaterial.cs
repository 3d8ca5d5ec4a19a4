namespace Vantrel.Engine.Physics;

/// <summary>How a surface bounces and grips. Colliders can share a material; changes apply from their next contact.</summary>
public sealed class PhysicsMaterial
{
    /// <summary>The fraction of its speed that a body keeps when it bounces off.</summary>
    public float Bounciness { get; set; }
    public float Friction { get; set; } = 0.6f;
    public BounceCombine Combine { get; set; }

    internal static float BounceOf(PhysicsMaterial a, PhysicsMaterial b) =>
        a.Combine == BounceCombine.Maximum || b.Combine == BounceCombine.Maximum
            ? Math.Max(a.Bounciness, b.Bounciness)
            : (a.Bounciness + b.Bounciness) / 2;

    internal static float GripOf(PhysicsMaterial a, PhysicsMaterial b) => MathF.Sqrt(a.Friction * b.Friction);
}
