using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Corners and triangles as the graphics card takes them.</summary>
public sealed record FigureMesh(FigureVertex[] Vertices, ushort[] Indices)
{
    public int Triangles => Indices.Length / 3;

    public Mesh ToMesh() => Mesh.Of<FigureVertex>(Vertices, Indices, FigureVertex.Layout);
}
