namespace Vantrel.Kickvale;

/// <summary>The meshes of a figure for one level of detail.</summary>
/// <param name="Hair">By style; null if painting the hair is enough.</param>
public sealed record FigureModel(FigureMesh Head, FigureMesh Body, IReadOnlyList<FigureMesh?> Hair)
{
    internal static FigureModel Build(float body, float hair)
    {
        var styles = Enum.GetValues<HairStyle>();
        var locks = new FigureMesh?[styles.Length];
        FigureMesh? head = null, rest = null;
        Parallel.Invoke(
        [
            () => head = BodyMesh.BuildHead(body),
            () => rest = BodyMesh.BuildBody(body),
            .. styles.Select(style => (Action)(() => locks[(int)style] = HairMesh.Build(style, hair))),
        ]);
        return new(head!, rest!, locks);
    }
}
