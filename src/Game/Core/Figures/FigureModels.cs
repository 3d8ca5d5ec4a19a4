namespace Vantrel.Kickvale;

/// <summary>All meshes and pictures that figures are drawn with. They are the same for everybody, so they are made once.</summary>
public sealed class FigureModels
{
    private static readonly Lazy<Task<FigureModels>> s_made = new(() => Task.Run(() => new FigureModels()));

    private FigureModels()
    {
        byte[] relief = [], cloth = [];
        var hair = Enum.GetValues<HairStyle>();
        var (near, far) = (new FigureMesh?[hair.Length], new FigureMesh?[hair.Length]);
        FigureMesh? body = null, farBody = null;
        Action[] jobs =
        [
            () => relief = FaceRelief.Paint(),
            () => cloth = ClothRelief.Paint(),
            () => body = BodyMesh.Build(1),
            () => farBody = BodyMesh.Build(BodyMesh.Far),
            .. hair.Select(style => (Action)(() => (near[(int)style], far[(int)style]) = (HairMesh.Build(style, 1), HairMesh.Build(style, HairMesh.Far)))),
        ];
        Parallel.Invoke(jobs);
        (Relief, Cloth, Body, FarBody, Hair, FarHair) = (relief, cloth, body!, farBody!, near, far);
    }

    /// <summary>Begins the work where nobody has yet.</summary>
    public static Task<FigureModels> Ready => s_made.Value;

    public FigureMesh Body { get; }
    public FigureMesh FarBody { get; }

    /// <summary>By style; none where paint will do.</summary>
    public IReadOnlyList<FigureMesh?> Hair { get; }
    public IReadOnlyList<FigureMesh?> FarHair { get; }

    public byte[] Relief { get; }
    public byte[] Cloth { get; }
}
