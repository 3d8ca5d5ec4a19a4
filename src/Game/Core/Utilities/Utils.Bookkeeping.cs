using Vantrel.Engine;

namespace Vantrel.Kickvale;

public static partial class Utils
{
    /// <summary>Has the menu ask for a rating, unless the player gave one.</summary>
    public static void HandleRateDialog()
    {
        if (GameData.GetInt(Core.RateDialogSubmittedKey) != 0) return;
        if (GameData.GetInt(Core.SessionsStartedSinceRate) >= Core.FirstRateDialogSessionNum) GameData.SetInt(Core.ShowRateDialogKey, 1);
    }

    /// <summary>A break was shown: the next one is counted from here.</summary>
    public static void HandleAdShowResult()
    {
        GameData.SetInt(Core.LastAdTimeKey, (int)TimeInSeconds);
        GameData.SetInt(Core.PratciseCountSinceLastAdKey, 0);
    }

    /// <summary>The player watched a video to its end and gets what it promised.</summary>
    public static void AfterRewardedAdComplete(int contentType)
    {
        if (contentType > 0)
        {
            Host.Current.Services.Analytics.Send("ad_complete", ("rewarded", true), ("placement", Core.RewardAdPlacementId), ("type", contentType));
        }
        GameData.SetInt(Core.LastRewardedAdTimeKey, (int)TimeInSeconds);
    }
}
