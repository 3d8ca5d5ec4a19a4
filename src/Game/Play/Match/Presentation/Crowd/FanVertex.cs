/*
 * Packs to 28 bytes: two vectors, two byte codes and Spare as filler.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal record struct FanVertex(Vector3 Position, Vector3 Normal, byte Part, byte Joint, ushort Spare);
