namespace Vantrel.Kickvale;

/// <summary>All that figures are drawn with. It is the same for everybody, so it is made once.</summary>
public sealed class FigureModels
{
    private static readonly Lazy<Task<FigureModels>> s_made = new(() => Task.Run(() => new FigureModels()));

    private FigureModels()
    {
        FigureModel? near = null, far = null, shade = null;
        byte[] relief = [], cloth = [];
        Parallel.Invoke(
            () => near = FigureModel.Build(1, 1),
            () => relief = FaceRelief.Paint(),
            () => cloth = ClothRelief.Paint(),
            () => far = FigureModel.Build(BodyMesh.Far, HairMesh.Far),
            () => shade = FigureModel.Build(BodyMesh.Shade, HairMesh.Far));
        (Near, Far, Shade, Relief, Cloth) = (near!, far!, shade!, relief, cloth);
    }

    /// <summary>Begins the work where nobody has yet.</summary>
    public static Task<FigureModels> Ready => s_made.Value;

    public FigureModel Near { get; }
    public FigureModel Far { get; }
    /// <summary>What throws the shadows of those far away.</summary>
    public FigureModel Shade { get; }
    public byte[] Relief { get; }
    public byte[] Cloth { get; }
}
