namespace Vantrel.Engine;

/// <summary>Shows one of the game's own clips to players who want its reward. It sells nothing, so there are no videos between matches.</summary>
public sealed class HouseVideos : IVideoService
{
    private bool _showing;

    /// <summary>Plays a clip in the window and reports how it ended.</summary>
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
