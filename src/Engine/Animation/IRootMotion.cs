using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>A component that applies the animation's root motion itself. Without one, the animator does it.</summary>
public interface IRootMotion
{
    /// <summary>Called each frame after the animator has advanced: movement in world units and rotation in degrees to the right.</summary>
    void OnRootMotion(Vector3 move, float turn);
}
