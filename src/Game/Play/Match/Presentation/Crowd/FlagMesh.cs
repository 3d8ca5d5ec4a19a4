/*
 * Collects the flags, poles and banners of a stadium in one mesh. Wave and Hang are called once
 * for each flag or banner, and both go through Cloth, which appends a strip of quads to the shared
 * lists. ToMesh comes last and turns what has gathered into a Mesh.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Flags that people wave and banners that hang from the parapet, in the colours of their team.</summary>
internal sealed class FlagMesh
{
    private const int Columns = 6, Patterns = 5;
    private const float PoleHeight = 9.5f, FlagWidth = 6.4f, FlagHeight = 4.2f, ClothHeight = 2.5f;

    /// <summary>
    /// The offsets follow FlagVertex: Position takes 12 bytes, Place 8, and Traits starts at 20.
    /// Change both together.
    /// </summary>
    private static readonly VertexPart[] s_layout = [new(0, 3, NumberFormat.Float, 0), new(1, 2, NumberFormat.Float, 12), new(2, 3, NumberFormat.Float, 20)];
    private readonly RandomSource _dice = new(12);
    private readonly List<FlagVertex> _vertices = [];
    private readonly List<ushort> _indices = [];

    public Mesh ToMesh() => Mesh.Of(CollectionsMarshal.AsSpan(_vertices), CollectionsMarshal.AsSpan(_indices), s_layout);

    public void Wave(Seat seat, bool isAway)
    {
        Vector3 right = new(seat.Away.Z, 0, -seat.Away.X), top = seat.Point + new Vector3(0, PoleHeight, 0) - seat.Away * 0.8f;
        // A negative width flies the flag to the other side, but its free end is still the one
        // away from the pole.
        Cloth(top, right * (_dice.Value < 0.5f ? FlagWidth : -FlagWidth), new(0, -FlagHeight, 0), isAway, _dice.Range(0, Patterns), isFree: true);
        // The pole is a very narrow piece of cloth that doesn't move.
        Cloth(top, right * 0.16f, seat.Point + new Vector3(0, 3, 0) - top, isAway, Patterns, isFree: false);
    }

    /// <param name="left">The left end on the parapet, as seen from the pitch.</param>
    public void Hang(Vector3 left, Vector3 right, bool isAway) =>
        Cloth(left, right - left, new(0, -ClothHeight, 0), isAway, _dice.Range(0, Patterns), isFree: false);

    private void Cloth(Vector3 corner, Vector3 across, Vector3 down, bool isAway, int pattern, bool isFree)
    {
        int first = _vertices.Count;
        for (int i = 0; i <= Columns; i++)
        {
            float share = i / (float)Columns;
            var traits = new Vector3(isAway ? 1 : 0, pattern, isFree ? share : 0);
            _vertices.Add(new(corner + across * share, new(share, 0), traits));
            _vertices.Add(new(corner + across * share + down, new(share, 1), traits));
        }
        for (int i = 0; i < Columns; i++)
        {
            // Upper vertices have even numbers and lower ones odd, so the second column of the
            // first cloth (i = 1) uses 2, 3, 5 and 2, 5, 4.
            foreach (int at in (ReadOnlySpan<int>)[0, 1, 3, 0, 3, 2]) _indices.Add((ushort)(first + i * 2 + at));
        }
    }
}
