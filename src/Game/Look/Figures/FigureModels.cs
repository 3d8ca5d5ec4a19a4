namespace Vantrel.Kickvale;

/// <summary>The models that figures are drawn with. They are the same for every player, so they are only built once.</summary>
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

    /// <summary>Starts building the models if that hasn't been done yet.</summary>
    public static Task<FigureModels> Ready => s_made.Value;

    public FigureModel Near { get; }
    public FigureModel Far { get; }
    /// <summary>The model that casts the shadows of distant figures.</summary>
    public FigureModel Shade { get; }
    public byte[] Relief { get; }
    public byte[] Cloth { get; }
}
