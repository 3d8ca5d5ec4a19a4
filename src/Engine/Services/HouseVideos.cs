namespace Vantrel.Engine;

/// <summary>The game shows a clip of its own to whoever wants its reward. It sells nothing, so nobody is made to wait between matches.</summary>
public sealed class HouseVideos : IVideoService
{
    private bool _showing;

    /// <summary>Plays a clip in the window and tells how it ended.</summary>
    public Action<Action<VideoEnd>>? Player { get; set; }

    public void SetUp(string application, bool consent) { }

    public bool IsReady(VideoKind kind) => kind == VideoKind.Rewarded && Player != null && !_showing;

    public bool Show(VideoKind kind, Action<VideoEnd> ended)
    {
        if (!IsReady(kind)) return false;
        _showing = true;
        Player!(end =>
        {
            _showing = false;
            ended(end);
        });
        return true;
    }
}
