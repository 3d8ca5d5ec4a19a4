/*
 * Turns a path into a single mesh of small octahedra and marks its last point with a ring on the
 * ground. The constructor sets up the material, an empty mesh and a hidden ring; each call of Draw
 * replaces the whole mesh, then shows and moves the ring. Ring is a separate object, which the
 * owner reaches through the property.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Draws a flight as a string of beads, with a ring where it lands.</summary>
internal sealed class Trail : MeshRenderer
{
    private const float Apart = 1.3f, Bead = 0.42f, RingSize = 4, Above = 0.04f;
    /// <summary>
    /// The order matters: s_faces refers to these corners by index, 0 being the top, 1 to 4 the
    /// middle and 5 the bottom.
    /// </summary>
    private static readonly Vector3[] s_corners = [Vector3.UnitY, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitY];
    private static readonly ushort[] s_faces = [0, 2, 1, 0, 3, 2, 0, 4, 3, 0, 1, 4, 5, 1, 2, 5, 2, 3, 5, 3, 4, 5, 4, 1];

    [SetsRequiredMembers]
    public Trail(SKColor colour)
    {
        Material = new("View/solid");
        Material.Values.Set("colour", new Vector3(colour.Red, colour.Green, colour.Blue) / 255);
        Mesh = String([]);
        Ring = GroundMark.Ring("landing", colour, RingSize);
        Ring.Active = false;
    }

    public GameObject Ring { get; }

    public void Draw(IReadOnlyList<Vector3> way)
    {
        // The path needs at least one point, as its last one places the ring.
        Mesh = String(way);
        Ring.Active = true;
        Ring.WorldPosition = way[^1] with { Y = Above };
    }

    private static Mesh String(IReadOnlyList<Vector3> way)
    {
        var vertices = new List<SceneVertex>();
        var indices = new List<ushort>();
        // So far away that the first point gets a bead wherever it lies.
        var last = new Vector3(float.MaxValue);
        foreach (var point in way)
        {
            // Measured from the last bead, not from the last point, so closely spaced points are
            // skipped until they add up to the gap.
            if (Vector3.Distance(point, last) < Apart) continue;
            last = point;
            // Has to run before the vertices are added, while their count is still the index of
            // this bead's first corner: 12 for the third bead.
            foreach (ushort corner in s_faces) indices.Add((ushort)(vertices.Count + corner));
            foreach (var corner in s_corners) vertices.Add(new(point + corner * Bead, corner, SceneVertex.White, default));
        }
        return Mesh.Of([.. vertices], [.. indices]);
    }
}
