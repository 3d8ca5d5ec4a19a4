using SkiaSharp;

namespace Vantrel.Window;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Kickvale";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool FullScreen { get; init; }
    /// <summary>Paints what stands for the program in the title bar and among the running ones, into a square of the given side.</summary>
    public Action<SKCanvas, int>? Icon { get; init; }
    /// <summary>Runs a game frame for each picture, however long it took: for pictures and measurements.</summary>
    public bool OneFrameEach { get; init; }
    /// <summary>Nothing on the interface comes a picture later: for those who take pictures.</summary>
    public bool IsComplete { get; init; }
}
