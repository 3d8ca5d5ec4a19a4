using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The way out of a play scene.
public abstract partial class GameBase
{
    private bool _isLoading;

    /// <summary>No break is being shown.</summary>
    protected bool AdFinished { get; private set; } = true;
    /// <summary>The last break was really shown.</summary>
    protected bool LastAdWasShown { get; private set; }
    /// <summary>The last check found a connection.</summary>
    protected bool CanConnect { get; set; }

    /// <summary>Hides the change of scenes.</summary>
    protected virtual LevelCurtain? Curtain => null;

    /// <param name="finished">The match or level was played to its end.</param>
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
        BaseCrowd.Instance?.ToggleSounds(false);
        yield return Wait.For(BeforeLoadScene(finished));
        BeforeLoadingMenu(finished);
        GameData.ApplyChanges();
        var load = scenes.LoadAsync(scene);
        Curtain?.Follow(load);
        yield return load.Finished;
    }

    /// <summary>After a match or level there is a break, if there is one to show.</summary>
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

    /// <summary>Asks whether the world can be reached; <see cref="CanConnect"/> has the answer.</summary>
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
