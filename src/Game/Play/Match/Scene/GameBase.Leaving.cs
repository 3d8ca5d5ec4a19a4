using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// Leaving a play scene.
public abstract partial class GameBase
{
    private static readonly HostLocal<Signal> s_leaving = new(() => new());

    private bool _isLoading;

    /// <summary>The user leaves the scene: nothing should be heard from it any more.</summary>
    public static Signal Leaving => s_leaving.Value;

    /// <summary>No ad is being shown.</summary>
    protected bool AdFinished { get; private set; } = true;
    /// <summary>The last ad was actually shown.</summary>
    protected bool LastAdWasShown { get; private set; }
    /// <summary>The last check found a connection.</summary>
    protected bool CanConnect { get; set; }

    /// <summary>Covers the scene change.</summary>
    protected virtual LevelCurtain? Curtain => null;

    /// <summary>Whether the player has recently watched a rewarded video, which spares him other advertisements.</summary>
    protected static bool IsFreeOfBreaks =>
        GameData.GetInt(Core.LastRewardedAdTimeKey) > 0
        && Utils.SecondsSince(Core.LastRewardedAdTimeKey) < RemoteConfig.Instance.GetInt("ad_immunity_timeout", Core.RewardedAdImmunityTimeout);

    /// <param name="finished">Whether the match or level was played to the end.</param>
    public virtual void QuitClicked(bool finished)
    {
        if (!_isLoading) StartRoutine(LoadScene(finished, Core.SceneMainMenu));
    }

    protected virtual IEnumerator<Wait> LoadScene(bool finished, int scene)
    {
        _isLoading = true;
        AudioManager.Instance?.Stop();
        var scenes = Host.Current.Scenes;
        Curtain?.Fall();
        Leaving.Raise();
        yield return Wait.For(BeforeLoadScene(finished));
        BeforeLoadingMenu(finished);
        GameData.ApplyChanges();
        var load = scenes.LoadAsync(scene);
        Curtain?.Follow(load);
        yield return load.Finished;
    }

    /// <summary>Shows an ad after a finished match or level, if one is available.</summary>
    protected virtual IEnumerator<Wait> BeforeLoadScene(bool finished)
    {
        if (finished) yield return Wait.For(WaitForAd(rewarded: false));
    }

    protected virtual void BeforeLoadingMenu(bool finished) { }

    protected IEnumerator<Wait> WaitForAd(bool rewarded)
    {
        VideoEnd? end = null;
        AdFinished = false;
        if (Host.Current.Services.Videos.Show(rewarded ? VideoKind.Rewarded : VideoKind.Interstitial, e => end = e))
        {
            while (end == null) yield return Wait.Frame;
            if (!rewarded && end != VideoEnd.Failed) Utils.HandleAdShowResult();
        }
        LastAdWasShown = end is not (null or VideoEnd.Failed);
        AdFinished = true;
    }

    /// <summary>Checks for a network connection; the result is in <see cref="CanConnect"/>.</summary>
    protected IEnumerator<Wait> WaitForConnection()
    {
        bool isAnswered = false;
        Host.Current.Services.Reachability.Check(reached =>
        {
            CanConnect |= reached;
            isAnswered = true;
        });
        while (!isAnswered) yield return Wait.Frame;
    }
}
