/*
 * Works out the pay of a career match, fills the panel with it and runs the offer of a video.
 * SetCareerValues starts AdLoading, which looks for a connection and a clip and writes the result
 * on the button; OnFrame repeats that while the offer stands. A click runs DoubleCoinsRoutine,
 * which calls PayBonus only if the video was watched to its end. The flags for asking, doubling
 * and claiming decide which of these may start.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

// The coins earned in a career match, which were paid with its result, and the video that doubles them.
public sealed partial class GameResultWindow
{
    private const float AsksAgainAfter = 5, ClipPatience = 5, ConnectionPatience = 10, LongestClip = 180;
    /// <summary>Reported when the video has been watched.</summary>
    private const int MatchCoins = 9;

    private CareerPay _pay = CareerPay.None;
    private float _sinceAsked;
    private bool _isAsking, _canConnect, _isDoubling, _isAdBonusClaimed;

    private static IVideoService Videos => Host.Current.Services.Videos;

    private void SetCareerValues(GameResultTeamStats home, GameResultTeamStats away, int myTeamId,
        int theirTeamId, int motmID, int myScore, int theirScore, bool homeStadium)
    {
        var best = Database.Players.GetTeamPlayerById(motmID, myTeamId, theirTeamId);
        bool isOwnMan = best?.TeamId == myTeamId;
        _pay = CareerPay.Of(myScore, theirScore, isOwnMan, homeStadium);
        RealCareerResults.Set(home, away, _pay);
        if (best != null) Portray(best);
        AdButton.Text = _pay.Total < _pay.LeastBonus ? $"+{Loc.Fill(Loc.Get("coins_x"), _pay.LeastBonus)}" : Loc.Get("coins_double");
        _isAdBonusClaimed = false;
        // A check that is still running writes the state itself when it ends, so no second one is
        // started.
        if (!_isAsking) StartRoutine(AdLoading(withLoading: true));
    }

    private void Portray(TeamPlayerDefinition best)
    {
        RealCareerResults.SetBest(GivenNames.Of(best).Loud);
        // The portrait is taken from the look of the figure on the pitch, so both teams are
        // searched; if neither has him, the look is null.
        var player = GameBase.Current.TeamA?.GetPlayerByID(best.PlayerId) ?? GameBase.Current.TeamB?.GetPlayerByID(best.PlayerId);
        Photographer.GetMugShot(player?.Object.Get<Figure>()?.Look, picture => RealCareerResults.SetPortrait(Sprite.Of(picture.ToImage())));
    }

    // ---- The video -------------------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        // The clock stands still during a check, so the next one starts five seconds after the
        // last has ended.
        if (IsHidden || !_isCareerFulltime || _isAdBonusClaimed || _isAsking || _isDoubling) return;
        _sinceAsked += Time.Delta;
        if (_sinceAsked >= AsksAgainAfter) StartRoutine(AdLoading(withLoading: false));
    }

    private IEnumerator<Wait> AdLoading(bool withLoading)
    {
        (_sinceAsked, _isAsking) = (0, true);
        if (withLoading) AdState.Text = Loc.Get("label_loading");
        yield return Wait.For(Connect());
        float patience = ClipPatience;
        while (_canConnect && !Videos.IsReady(VideoKind.Rewarded) && patience > 0 && !IsHidden)
        {
            patience -= Time.Delta;
            yield return Wait.Frame;
        }
        // Cleared before the early exit below, or OnFrame would never ask again. The bonus may
        // have been paid during the wait, and then the text is left alone.
        _isAsking = false;
        if (_isAdBonusClaimed) yield break;
        AdState.Text = Loc.Get(!_canConnect ? "label_nointernet" : Videos.IsReady(VideoKind.Rewarded) ? "watch_ad" : "pratcise_skip_noad");
    }

    private IEnumerator<Wait> Connect()
    {
        bool isAnswered = false;
        _canConnect = false;
        Host.Current.Services.Reachability.Check(reached => (isAnswered, _canConnect) = (true, reached));
        // Gives up after ten seconds, with _canConnect still false from above.
        for (float waited = 0; !isAnswered && waited < ConnectionPatience; waited += Time.UnscaledDelta) yield return Wait.Frame;
    }

    public void DoubleCoinsClicked()
    {
        if (!_isDoubling && !_isAdBonusClaimed) StartRoutine(DoubleCoinsRoutine());
    }

    private IEnumerator<Wait> DoubleCoinsRoutine()
    {
        _isDoubling = true;
        yield return Wait.For(Connect());
        // Stays null if no video could be shown or none has reported its end within LongestClip;
        // that pays nothing and looks for a clip again.
        VideoEnd? end = null;
        if (_canConnect && Videos.Show(VideoKind.Rewarded, how => end = how))
        {
            for (float waited = 0; end == null && waited < LongestClip; waited += Time.UnscaledDelta) yield return Wait.Frame;
        }
        if (end == VideoEnd.Watched) Utils.AfterRewardedAdComplete(MatchCoins);
        if (end is VideoEnd.Watched or VideoEnd.ClosedEarly) Utils.HandleAdShowResult();
        if (end == VideoEnd.Watched) PayBonus();
        else StartRoutine(AdLoading(withLoading: false));
        // Falls only after PayBonus has set _isAdBonusClaimed, so no click in between can pay
        // twice.
        _isDoubling = false;
    }

    private void PayBonus()
    {
        _isAdBonusClaimed = true;
        string total = Loc.Get("label_total");
        // With a least bonus of 50, a pay of 80 reads "(80x2)" and a pay of 30 reads "(30+50)".
        RealCareerResults.SetTotal(_pay.Total < _pay.LeastBonus ? $"{total} ({_pay.Total}+{_pay.LeastBonus})" : $"{total} ({_pay.Total}x2)",
            _pay.Total + _pay.Bonus);
        (Offer.Active, Claimed.Active) = (false, true);
        // Only the bonus is paid here, while CoinsToAdd gets the whole sum.
        ProgressManager.Instance.Get<RealCareerProgress>().Pay(_pay.Bonus);
        GameInfo.Instance.CoinsToAdd = _pay.Total + _pay.Bonus;
        if (Game.Instance is { } match) match.SkipAfterMatchAd = true;
    }
}
