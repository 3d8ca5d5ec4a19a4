using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

/// <param name="Place">Position on the cloth, from its upper left corner.</param>
/// <param name="Traits">The side it belongs to, its pattern, and how freely this corner moves.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal record struct FlagVertex(Vector3 Position, Vector2 Place, Vector3 Traits);
