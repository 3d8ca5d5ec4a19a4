using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A part of a stadium's walls and its bounding box.</summary>
public sealed record StadiumPart(Mesh Mesh, Vector3 Min, Vector3 Max);
