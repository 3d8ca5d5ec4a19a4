using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A piece of parapet over which a cloth can hang, from left to right as the pitch sees it.</summary>
public readonly record struct Rail(Vector3 Left, Vector3 Right);
