namespace Vantrel.Engine;

/// <summary>What a game asks of the world outside. Each has a local stand-in that always answers.</summary>
public sealed class OnlineServices
{
    public IVideoService Videos { get; set; } = new HouseVideos();
    public IRemoteValues RemoteValues { get; set; } = new BuiltInValues();
    public IAnalytics Analytics { get; set; } = new NoAnalytics();
    public IBillboardService Billboards { get; set; } = new HouseBillboards();
    public IReachability Reachability { get; set; } = new AlwaysReachable();
    /// <summary>Shows a page in the player's browser. Without a window nobody sees it.</summary>
    public Action<string> OpenPage { get; set; } = static _ => { };
}
