using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Users who are stuck in the career can watch a video, and the level counts as won.
public partial class PratciseGame
{
    private const int SkippedLevel = 1;

    private bool _skipClicked;

    /// <summary>Whether this is an open career level that has never been won.</summary>
    public bool CanSkip => GameType == GameType.Pratcise && Career.GetProgressById(LevelId, out var node) && node is { Open: true, Completed: false };

    public void SkipClicked()
    {
        if (!_skipClicked) StartRoutine(SkipRoutine());
    }

    private IEnumerator<Wait> SkipRoutine()
    {
        _skipClicked = true;
        CanConnect = false;
        yield return Wait.For(WaitForConnection());
        VideoEnd? end = null;
        if (!CanConnect) Screen!.Result.ShowNote("label_nointernet");
        else if (!Host.Current.Services.Videos.Show(VideoKind.Rewarded, how => end = how)) Screen!.Result.ShowNote("pratcise_skip_noad");
        else yield return Wait.Until(() => end != null);
        _skipClicked = false;
        if (end == VideoEnd.Failed) Screen!.Result.ShowNote("label_error");
        if (end is not (VideoEnd.Watched or VideoEnd.ClosedEarly)) yield break;
        Utils.HandleAdShowResult();
        if (end == VideoEnd.ClosedEarly) yield break;
        HandleRateDialog();
        Utils.AfterRewardedAdComplete(SkippedLevel);
        if (!CompleteProgress(win: true)) yield break;
        _phase = Phase.Finished;
        ResultClicked(quit: true);
    }
}
