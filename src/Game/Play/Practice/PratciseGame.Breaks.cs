/*
 * Decides, before the next scene loads, whether to wait for an unrewarded ad, using the time since
 * the last one and a count kept in GameData.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Occasional ad breaks on the way out of a level.
public partial class PratciseGame
{
    protected override IEnumerator<Wait> BeforeLoadScene(bool finished)
    {
        if (!IsBreakDue()) yield break;
        yield return Wait.For(WaitForAd(rewarded: false));
    }

    private bool IsBreakDue()
    {
        static int Value(string key, int usual) => RemoteConfig.Instance.GetInt(key, usual);
        if (IsFreeOfBreaks) return false;
        // No ads for beginners.
        if (GameType == GameType.Pratcise && Career.GetStats(out _, out int completed)
            && completed <= Value("pratcise_first_ad_count", Core.UniquePratcisesBeforeAd))
        {
            return false;
        }

        // This exit counts only if the seconds are above zero: a stored 2 then becomes 3.
        int since = Utils.SecondsSince(Core.LastAdTimeKey), levels = GameData.GetInt(Core.PratciseCountSinceLastAdKey) + (since > 0 ? 1 : 0);
        bool toShop = GameInfo.Instance.GoToShop;
        if (!toShop && (since > Value("pratcise_ad_timeout", Core.AdTimeout) || levels >= Value("pratcise_count_since_last_ad", Core.PratciseCountSinceLastAd)))
        {
            return true;
        }
        // A trip to the shop also ends here and still counts; a due break leaves the stored count
        // untouched.
        GameData.SetInt(Core.PratciseCountSinceLastAdKey, levels);
        return false;
    }
}
