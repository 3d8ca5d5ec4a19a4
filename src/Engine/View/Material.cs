namespace Vantrel.Engine.View;

/// <summary>How a surface looks: shaders from content/Shaders and their values. Materials can be shared; copy one before changing it.</summary>
/// <param name="shader">The name shared by a .vs and a .fs file.</param>
public sealed class Material(string shader)
{
    public string Vertex { get; init; } = shader;
    public string Fragment { get; init; } = shader;
    /// <summary>The .vs file that draws its shadow; null if it doesn't cast one.</summary>
    public string? Shadow { get; init; }
    public Blend Blend { get; init; }
    /// <summary>Whether it is visible from behind as well.</summary>
    public bool TwoSided { get; init; }
    public ShaderValues Values { get; } = new();
}
