using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

/// <summary>One corner of a stadium's mesh.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct StadiumVertex
{
    public Vector3 Position, Normal;
    /// <summary>Red, green, blue, and how much skylight reaches it.</summary>
    public uint Color;
    public Vector2 Place;
    public Surface Surface;
    /// <summary>How much sunlight reaches it.</summary>
    public byte Sunlit;
    public ushort Spare;
}
