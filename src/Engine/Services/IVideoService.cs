namespace Vantrel.Engine;

public enum VideoKind { Interstitial, Rewarded }

public enum VideoEnd { Watched, ClosedEarly, Failed }

/// <summary>Shows videos between matches, and videos that reward the player for watching.</summary>
public interface IVideoService
{
    /// <summary>Called once, before anything else.</summary>
    void SetUp(string application, bool consent);

    bool IsReady(VideoKind kind);

    /// <summary>Starts a video. Returns false if none can be shown; otherwise the callback reports how it ended.</summary>
    bool Show(VideoKind kind, Action<VideoEnd> ended);
}
