using System.Numerics;

namespace Vantrel.Kickvale;

/// <param name="Size">How far its glow reaches when it is on.</param>
public readonly record struct Lamp(Vector3 Place, float Size);
