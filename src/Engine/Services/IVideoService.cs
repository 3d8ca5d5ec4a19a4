namespace Vantrel.Engine;

public enum VideoKind { Interstitial, Rewarded }

public enum VideoEnd { Watched, ClosedEarly, Failed }

/// <summary>Shows videos between matches, and those that pay the player for watching.</summary>
public interface IVideoService
{
    /// <summary>Comes once, before anything is asked.</summary>
    void SetUp(string application, bool consent);

    bool IsReady(VideoKind kind);

    /// <summary>Starts a video. Says no where none can be shown; otherwise tells how it ended.</summary>
    bool Show(VideoKind kind, Action<VideoEnd> ended);
}
