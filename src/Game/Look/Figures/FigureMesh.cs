using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Vertices and triangles in the format of the graphics card.</summary>
public sealed record FigureMesh(FigureVertex[] Vertices, ushort[] Indices)
{
    public int Triangles => Indices.Length / 3;

    public Mesh ToMesh() => Mesh.Of<FigureVertex>(Vertices, Indices, FigureVertex.Layout);
}
