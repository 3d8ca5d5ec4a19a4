namespace Vantrel.Window;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Kickvale";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool FullScreen { get; init; }
    /// <summary>Runs a game frame for each picture, however long it took: for pictures and measurements.</summary>
    public bool OneFrameEach { get; init; }
}
