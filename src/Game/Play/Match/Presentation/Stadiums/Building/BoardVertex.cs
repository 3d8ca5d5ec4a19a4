/*
 * Packs a board corner's position and texture coordinates into 20 bytes, in that order.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

[StructLayout(LayoutKind.Sequential, Pack = 4)]
public record struct BoardVertex(Vector3 Position, Vector2 Place);
