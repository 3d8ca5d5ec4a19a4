namespace Vantrel.Engine;

public sealed class HostOptions
{
    /// <summary>Where everything saved lives; none keeps it in memory only.</summary>
    public string? DataFolder { get; init; }
    public int Seed { get; init; }
    public TimeProvider Calendar { get; init; } = TimeProvider.System;
    public SceneCatalogue Scenes { get; init; } = new();
    /// <summary>Loads take a fixed number of frames, so that a run without a display is the same every time.</summary>
    public bool FixedLoadTimes { get; init; } = true;
    /// <summary>Hears each line of the log.</summary>
    public Action<LogLine>? Log { get; init; }
}
