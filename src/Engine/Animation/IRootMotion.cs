using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>A component that moves its object itself by what the animation moved. Without one the animator does it.</summary>
public interface IRootMotion
{
    /// <summary>Comes each frame after the animator has moved on: world units, and degrees to the right.</summary>
    void OnRootMotion(Vector3 move, float turn);
}
