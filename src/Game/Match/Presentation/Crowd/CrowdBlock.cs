using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Spectators who sit together and are drawn together.</summary>
public readonly record struct CrowdBlock(int First, int Count, Vector3 Centre, float Radius);
