namespace Vantrel.Engine;

public sealed class HostOptions
{
    /// <summary>The folder for all saved data; null keeps it in memory only.</summary>
    public string? DataFolder { get; init; }
    public int Seed { get; init; }
    public TimeProvider Calendar { get; init; } = TimeProvider.System;
    public SceneCatalogue Scenes { get; init; } = new();
    /// <summary>Loading takes a fixed number of frames, so that a run without a display is always the same.</summary>
    public bool FixedLoadTimes { get; init; } = true;
    /// <summary>Receives each line of the log.</summary>
    public Action<LogLine>? Log { get; init; }
}
