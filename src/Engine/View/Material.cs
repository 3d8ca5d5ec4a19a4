namespace Vantrel.Engine.View;

/// <summary>How a surface looks: shaders from content/Shaders and their values. Many may share one; whoever changes it makes a copy first.</summary>
/// <param name="shader">The name of a .vs and a .fs file.</param>
public sealed class Material(string shader)
{
    public string Vertex { get; init; } = shader;
    public string Fragment { get; init; } = shader;
    /// <summary>The .vs file that draws its shadow; none for what casts none.</summary>
    public string? Shadow { get; init; }
    public Blend Blend { get; init; }
    /// <summary>Seen from behind as well.</summary>
    public bool TwoSided { get; init; }
    public ShaderValues Values { get; } = new();
}
