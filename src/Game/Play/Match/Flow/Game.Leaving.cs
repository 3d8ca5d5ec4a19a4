using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Ad breaks at half-time and after matches, and the return to the menu.
public partial class Game
{
    private const int BeforeSecondHalf = 2, AfterMatch = 3;

    /// <summary>The user has just chosen to watch a video.</summary>
    public bool SkipAfterMatchAd { get; set; }

    private IEnumerator<Wait> BreakAtHalfTime()
    {
        if (HumanTeam == null || IsFreeOfBreaks || RemoteConfig.Instance.GetInt("match_ad_halftime_on", Core.MatchHalfTimeAdOn ? 1 : 0) != 1) yield break;
        yield return Wait.For(Break(BeforeSecondHalf));
    }

    protected override IEnumerator<Wait> BeforeLoadScene(bool finished)
    {
        if (!finished || SkipAfterMatchAd || HumanTeam == null || IsFreeOfBreaks) yield break;
        int played = GameData.GetInt(Core.MatchCountSinceLastAdKey) + 1;
        if (played < RemoteConfig.Instance.GetInt("match_ad_fulltime_interval", Core.MatchCountSinceLastAd))
        {
            GameData.SetInt(Core.MatchCountSinceLastAdKey, played);
            yield break;
        }
        yield return Wait.For(Break(AfterMatch));
        // If no ad could be shown, the next match tries again.
        if (LastAdWasShown) GameData.SetInt(Core.MatchCountSinceLastAdKey, 0);
    }

    private IEnumerator<Wait> Break(int type)
    {
        yield return Wait.For(WaitForAd(rewarded: false));
        if (LastAdWasShown) Host.Current.Services.Analytics.Send("ad_complete", ("rewarded", false), ("placement", Core.BaseAdPlacementId), ("type", type));
    }

    protected override void BeforeLoadingMenu(bool finished)
    {
        TeamA!.ForceStopAllPlayers();
        TeamB!.ForceStopAllPlayers();
        if (!finished) TrackQuit();
    }
}
