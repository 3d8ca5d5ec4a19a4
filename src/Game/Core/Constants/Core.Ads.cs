namespace Vantrel.Kickvale;

/// <summary>Pacing of the breaks between levels and matches. Most are only what holds while no remote value says otherwise.</summary>
public static partial class Core
{
    public const string BaseAdPlacementId = "DefaultInterstitial";
    public const string RewardAdPlacementId = "DefaultRewardedVideo";

    /// <summary>Seconds between two breaks after levels.</summary>
    public const int AdTimeout = 120;
    public const int PratciseCountSinceLastAd = 2;
    public const int UniquePratcisesBeforeAd = 1;
    public const bool MatchHalfTimeAdOn = true;
    public const int MatchCountSinceLastAd = 1;
    /// <summary>Seconds without breaks after a video that the player chose to watch.</summary>
    public const int RewardedAdImmunityTimeout = 600;
    public const int BillboardAdRequestTimeout = 15;

    /// <summary>Application key of the service that provides videos.</summary>
    public static string MediationAppKey => CoreSettings.Current.MediationAppKey;
    /// <summary>What the service for stadium billboards knows this game by.</summary>
    public static string BillboardAdsAuthId => CoreSettings.Current.BillboardAdsAuthId;
    public static string PrivacyPolicyUrl => CoreSettings.Current.PrivacyPolicyUrl;
}
