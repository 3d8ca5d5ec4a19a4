using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

/// <param name="Place">Position on the net, in meshes.</param>
/// <param name="Slack">0 where the net is tied to the frame, 1 where it gives way fully.</param>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
internal record struct NetVertex(Vector3 Position, Vector2 Place, float Slack);
