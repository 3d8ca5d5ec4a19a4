namespace Vantrel.Engine;

/// <summary>The game shows a clip of its own; without a player for it there is no video.</summary>
public sealed class HouseVideos : IVideoService
{
    private bool _showing;

    /// <summary>Plays a clip in the window and tells how it ended.</summary>
    public Action<VideoKind, Action<VideoEnd>>? Player { get; set; }

    public void SetUp(string application, bool consent) { }

    public bool IsReady(VideoKind kind) => Player != null && !_showing;

    public bool Show(VideoKind kind, Action<VideoEnd> ended)
    {
        if (!IsReady(kind)) return false;
        _showing = true;
        Player!(kind, end =>
        {
            _showing = false;
            ended(end);
        });
        return true;
    }
}
