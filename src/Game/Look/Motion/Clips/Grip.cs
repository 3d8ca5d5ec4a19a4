using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Hands on a spot at a given time: 'L', 'R' or both; with or without the ball.</summary>
internal readonly record struct Grip(float Time, char Hand, bool HasBall, Vector3 Spot, float Apart, float Elbows);
