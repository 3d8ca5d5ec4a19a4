namespace Vantrel.Engine;

/// <summary>The external services that a game uses. Each has a local stand-in that always answers.</summary>
public sealed class OnlineServices
{
    public IVideoService Videos { get; set; } = new HouseVideos();
    public IRemoteValues RemoteValues { get; set; } = new BuiltInValues();
    public IAnalytics Analytics { get; set; } = new NoAnalytics();
    public IBillboardService Billboards { get; set; } = new HouseBillboards();
    public IReachability Reachability { get; set; } = new AlwaysReachable();
    /// <summary>Opens a page in the player's browser. Does nothing without a window.</summary>
    public Action<string> OpenPage { get; set; } = static _ => { };
}
