using System.Numerics;
using System.Runtime.InteropServices;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A vertex of a figure's mesh, on the body at rest.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct FigureVertex
{
    public Vector3 Position, Normal;

    /// <summary>Four joints, and how much each of them moves this vertex.</summary>
    public uint Bones, Weights;

    public byte Region;

    /// <summary>How much skylight reaches it.</summary>
    public byte Open;

    /// <summary>Body: how much a strong build expands it. Hair: its position across its lock.</summary>
    public byte Girth;

    /// <summary>Hair: its position along its lock, from root to tip.</summary>
    public byte Along;

    public static VertexPart[] Layout { get; } =
    [
        new(0, 3, NumberFormat.Float, 0), new(1, 3, NumberFormat.Float, 12), new(2, 4, NumberFormat.Byte, 24),
        new(3, 4, NumberFormat.ByteShare, 28), new(4, 4, NumberFormat.Byte, 32),
    ];
}
