using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A piece of surface: points with normals, connected by triangles.</summary>
internal sealed class Patch
{
    public readonly List<Vector3> Points = [], Normals = [];
    public readonly List<int> Triangles = [];

    public int Add(Vector3 point, Vector3 normal)
    {
        Points.Add(point);
        Normals.Add(normal);
        return Points.Count - 1;
    }

    /// <summary>Connects three points counter-clockwise as seen from the side that their normals face.</summary>
    public void Join(int a, int b, int c)
    {
        var face = Vector3.Cross(Points[b] - Points[a], Points[c] - Points[a]);
        if (face.LengthSquared() < 1e-16f) return;
        if (Vector3.Dot(face, Normals[a] + Normals[b] + Normals[c]) > 0) (b, c) = (c, b);
        Triangles.AddRange([a, b, c]);
    }

    public void Join(int a, int b, int c, int d)
    {
        // The shorter diagonal bends the surface less.
        if (Vector3.DistanceSquared(Points[a], Points[c]) <= Vector3.DistanceSquared(Points[b], Points[d])) { Join(a, b, c); Join(a, c, d); }
        else { Join(b, c, d); Join(b, d, a); }
    }
}
