using SkiaSharp;

namespace Vantrel.Window;

public sealed record WindowOptions
{
    public string Title { get; init; } = "Kickvale";
    public int Width { get; init; } = 1280;
    public int Height { get; init; } = 720;
    public bool FullScreen { get; init; }
    /// <summary>Paints the program's icon for the title bar and the taskbar, into a square of the given size.</summary>
    public Action<SKCanvas, int>? Icon { get; init; }
    /// <summary>Runs one game frame per rendered frame, however long it took: for screenshots and benchmarks.</summary>
    public bool OneFrameEach { get; init; }
    /// <summary>Never defers any part of the UI to a later frame: for screenshots.</summary>
    public bool IsComplete { get; init; }
}
