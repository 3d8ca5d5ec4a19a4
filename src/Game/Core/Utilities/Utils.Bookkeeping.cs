using Vantrel.Engine;

namespace Vantrel.Kickvale;

public static partial class Utils
{
    /// <summary>Makes the menu ask for a rating, unless the player has already given one.</summary>
    public static void HandleRateDialog()
    {
        if (GameData.GetInt(Core.RateDialogSubmittedKey) != 0) return;
        if (GameData.GetInt(Core.SessionsStartedSinceRate) >= Core.FirstRateDialogSessionNum) GameData.SetInt(Core.ShowRateDialogKey, 1);
    }

    /// <summary>Records that a break has been shown; the next one is counted from here.</summary>
    public static void HandleAdShowResult()
    {
        GameData.SetInt(Core.LastAdTimeKey, (int)TimeInSeconds);
        GameData.SetInt(Core.PratciseCountSinceLastAdKey, 0);
    }

    /// <summary>Records that the player has watched a rewarded video to the end.</summary>
    public static void AfterRewardedAdComplete(int contentType)
    {
        if (contentType > 0)
        {
            Host.Current.Services.Analytics.Send("ad_complete", ("rewarded", true), ("placement", Core.RewardAdPlacementId), ("type", contentType));
        }
        GameData.SetInt(Core.LastRewardedAdTimeKey, (int)TimeInSeconds);
    }

    /// <summary>The time since the moment stored under this key. If the clock was set back since then, it is counted from now on.</summary>
    public static int SecondsSince(string key)
    {
        int now = (int)TimeInSeconds, since = now - GameData.GetInt(key);
        if (since >= 0) return since;
        GameData.SetInt(key, now);
        return 0;
    }
}
