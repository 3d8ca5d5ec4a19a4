/*
 * Keeps the corners of the part's box from the constructor and tests them before drawing. If the
 * camera doesn't see them, no instance is drawn.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A part of the walls, only drawn while it may be visible.</summary>
internal sealed class WallRenderer : MeshRenderer
{
    private readonly Vector3[] _corners = new Vector3[8];

    [SetsRequiredMembers]
    public WallRenderer(StadiumPart part, Material material)
    {
        (Mesh, Material) = (part.Mesh, material);
        for (int i = 0; i < _corners.Length; i++)
        {
            // Bits 0, 1 and 2 choose X, Y and Z: corner 5 has the greatest X and Z and the least
            // Y.
            _corners[i] = new((i & 1) > 0 ? part.Max.X : part.Min.X, (i & 2) > 0 ? part.Max.Y : part.Min.Y, (i & 4) > 0 ? part.Max.Z : part.Min.Z);
        }
    }

    protected override void BeforeDrawing(Camera camera) => Instances = camera.Sees(_corners) ? 1 : 0;
}
