namespace Vantrel.Engine.Physics;

/// <summary>How a surface bounces and grips. Colliders may share one, and feel its changes at their next contact.</summary>
public sealed class PhysicsMaterial
{
    /// <summary>The share of its speed that keeps a body that bounces off.</summary>
    public float Bounciness { get; set; }
    public float Friction { get; set; } = 0.6f;
    public BounceCombine Combine { get; set; }

    internal static float BounceOf(PhysicsMaterial a, PhysicsMaterial b) =>
        a.Combine == BounceCombine.Maximum || b.Combine == BounceCombine.Maximum
            ? Math.Max(a.Bounciness, b.Bounciness)
            : (a.Bounciness + b.Bounciness) / 2;

    internal static float GripOf(PhysicsMaterial a, PhysicsMaterial b) => MathF.Sqrt(a.Friction * b.Friction);
}
