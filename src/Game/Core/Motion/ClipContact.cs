using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A moment of a clip that play waits for, and where the ball is then: metres on the ground where the clip starts.</summary>
public readonly record struct ClipContact(string Name, float Time, Vector3? Ball);
